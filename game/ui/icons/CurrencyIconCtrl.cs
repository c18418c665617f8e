namespace Tomoshibi;

/// <summary>The icon of a currency.</summary>
public sealed class CurrencyIconCtrl : Component
{
    [Wired] Image m_Image = null!;
    Action? m_LoadCompletedCallback;

    /// <param name="a_callback">Runs when the load has answered, with or without a picture.</param>
    public void Init(string a_CurrencyType, float a_IconSize, Action? a_callback)
    {
        m_LoadCompletedCallback = a_callback;
        ResourceUtil.LoadItemIconSprite(a_CurrencyType, sprite =>
        {
            if (this == null)
                return;
            if (sprite is not null)
                m_Image.Sprite = sprite;
            m_Image.Node.SetSize(a_IconSize, a_IconSize);
            m_LoadCompletedCallback?.Invoke();
        }, "", true);
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_Image);
}
