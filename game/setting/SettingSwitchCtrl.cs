namespace Tomoshibi;

/// <summary>A row with a switch: what it is for, how it stands, and the area that a tap turns it by.</summary>
public sealed class SettingSwitchCtrl : Component
{
    [Wired] Text m_Text = null!;
    [Wired] Text m_Description = null!;
    [Wired] Slider m_Slider = null!;
    [Wired] Text m_OnOffText = null!;
    [Wired] ClickAllCtrl m_TapArea = null!;

    public Text Text => m_Text;
    public Text Description => m_Description;
    /// <summary>0 is off, 1 on. It is never dragged: taps turn it.</summary>
    public Slider Slider => m_Slider;
    public Text OnOffText => m_OnOffText;

    public int Value => (int)m_Slider.Value;

    /// <summary>The name stands in the middle of a row without a description.</summary>
    public void Init(string text, string description, Action? tapped)
    {
        m_Text.Value = text;
        m_Description.Value = description;
        if (description.Length == 0)
            (m_Text.Node.AnchorMin, m_Text.Node.OffsetMin) = (Vector2.Zero, m_Text.Node.OffsetMin with { Y = -m_Text.Node.OffsetMax.Y });
        m_TapArea.SetOnPointerClickCallback(tapped);
    }

    public void Flip() => m_Slider.Value = m_Slider.Value >= 1f ? 0f : 1f;

    public static void SetOnOffText(Text? text, bool isOn)
    {
        if (text == null)
            return;
        text.Value = text_mast_Proxy.Get_string(isOn ? "SETTING_SWITCH_LABEL_ON" : "SETTING_SWITCH_LABEL_OFF");
        text.Place = isOn ? TextPlace.MiddleLeft : TextPlace.MiddleRight;
        text.Color = isOn ? OutGameConst.settingSwitchTextColor_On : OutGameConst.settingSwitchTextColor_Off;
    }
}
