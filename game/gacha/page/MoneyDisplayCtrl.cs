namespace Tomoshibi;

/// <summary>An amount with the sign of its currency.</summary>
public sealed class MoneyDisplayCtrl : Component
{
    [Wired] Image m_MoneyIcon = null!;
    [Wired] Text m_MoneyText = null!;
    /// <summary>Holds long amounts to its width; short ones have their own.</summary>
    [Wired] LayoutElement m_MoneyTextLayoutElement = null!;
    /// <summary>By the number of the currency.</summary>
    [Wired] Sprite[] m_IconArry = [];

    /// <summary>A ticket brings its own sign.</summary>
    public void Init(GachaButtonType a_GachaButtonType, string a_MoneyText, Sprite? currencyIcon)
    {
        m_MoneyIcon.Sprite = currencyIcon ?? m_IconArry[(int)GachaFunctionPresenter.ConvertGachaButtonTypeIntoCurrencyType(a_GachaButtonType)];
        m_MoneyText.Value = a_MoneyText;
        m_MoneyTextLayoutElement.Enabled = m_MoneyText.PreferredWidth >= m_MoneyTextLayoutElement.PreferredWidth;
    }
}
