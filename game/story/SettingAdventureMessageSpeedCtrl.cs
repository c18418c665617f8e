using static Tomoshibi.AdventureConst;

namespace Tomoshibi;

/// <summary>How fast the lines of a story come in: slow, normal or high.</summary>
public sealed class SettingAdventureMessageSpeedCtrl : Component
{
    [Wired] Text m_TitleText = null!;
    [Wired] Slider m_MessageSpeedSlider = null!;
    [Wired] Text m_MinSpeedText = null!;
    [Wired] Text m_MiddleSpeedText = null!;
    [Wired] Text m_MaxSpeedText = null!;
    float m_ValuePerSpeedLv;

    public MessageSpeed m_MessageSpeed { get; private set; }

    public void Init(MessageSpeed currentMessageSpeed)
    {
        m_TitleText.Value = text_mast_Proxy.Get_string("ADV_MESSAGE_SPEED_SETTING_TITLE");
        m_MinSpeedText.Value = text_mast_Proxy.Get_string("ADV_MESSAGE_SPEED_SETTING_MIN_TEXT");
        m_MiddleSpeedText.Value = text_mast_Proxy.Get_string("ADV_MESSAGE_SPEED_SETTING_MIDDLE_TEXT");
        m_MaxSpeedText.Value = text_mast_Proxy.Get_string("ADV_MESSAGE_SPEED_SETTING_MAX_TEXT");
        m_ValuePerSpeedLv = 0.5f;
        m_MessageSpeed = currentMessageSpeed;
        SetSliderProperty();
    }

    public void SetSliderValue(float value) => m_MessageSpeedSlider.Value = value;

    void SetSliderProperty()
    {
        m_MessageSpeedSlider.ValueChanged -= LeapSliderValue;
        SetSliderValue(m_ValuePerSpeedLv * (int)m_MessageSpeed);
        m_MessageSpeedSlider.ValueChanged += LeapSliderValue;
    }

    /// <summary>Stops at the nearest speed; in the middle of two it is the lower one.</summary>
    void LeapSliderValue(float value)
    {
        var speed = (MessageSpeed)Math.Clamp((int)MathF.Ceiling(value / m_ValuePerSpeedLv - 0.5f), (int)MessageSpeed.SLOW, (int)MessageSpeed.HIGH);
        // A finger on its way sounds once for each speed that it reaches.
        if (speed != m_MessageSpeed)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        m_MessageSpeed = speed;
        SetSliderProperty();
    }
}
