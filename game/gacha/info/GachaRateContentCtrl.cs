namespace Tomoshibi;

/// <summary>The way to the page of chances, below everything that may come.</summary>
public sealed class GachaRateContentCtrl : Component
{
    [Wired] Text m_ForwardText = null!, m_MiddleText = null!, m_BackText = null!, m_NotProbabilityText = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;

    /// <summary>Without an action there is no such page.</summary>
    public void Init(Action? open)
    {
        m_ButtonCtrl.SetOnPointerClickCallback(open);
        foreach (var (text, key) in ((Text, string)[])[(m_ForwardText, "GACHA_LEAD_TO_PROBABILITY_0"),
            (m_MiddleText, "GACHA_LEAD_TO_PROBABILITY_1"), (m_BackText, "GACHA_LEAD_TO_PROBABILITY_2")])
        {
            text.Value = text_mast_Proxy.Get_string(key);
            text.Node.Active = open is not null;
        }
        m_NotProbabilityText.Value = text_mast_Proxy.Get_string("GACHA_NOT_LEAD_TO_PROBABILITY");
        m_NotProbabilityText.Node.Active = open is null;
    }
}
