/*
 * Runs the row that turns the shake physics of illustrations on and off, and greys it out while
 * illustrations don't move. Init reads the stored choice (1 on, 0 off), shows it, then takes the
 * lock from the emote animation setting; a tap goes to OnClick, and LockSwitch lets other code
 * move the lock later. Choice and lock are kept apart: locking neither changes nor stores the
 * choice, so unlocking brings it back.
 */
namespace Tomoshibi;

/// <summary>Whether illustrations sway when the device is shaken. Grey while illustrations do not move at all.</summary>
public sealed class SettingAccelerometerInputConfigCtrl : Component
{
    static readonly Color ON_OFF_TEXT_GRAYOUT_COLOR_ON = new(0.5372549f, 0.5137255f, 0.5176471f);
    static readonly Color SLIDER_GRAY_OUT_BG_COLOR = new(0.8156863f, 0.8156863f, 0.8156863f);
    static readonly Color SLIDER_GRAY_OUT_HANDLE_COLOR = new(0.8f, 0.7058824f, 0.7058824f);
    static readonly Color ACTIVE_COLOR = new(0.66015625f, 0.19140625f, 0.44921875f);

    [Wired] SettingSwitchCtrl m_Switch = null!;
    [Wired] Image m_SliderBackground = null!;
    [Wired] Image m_SliderHandle = null!;
    [Wired] Material m_MonochromeMaterial = null!;

    int m_nSwitchButtons = 1;
    bool m_bSwitchLock;
    Action<Text, bool> setOnOffText = null!;
    List<Image> sliderImages = [];

    public void Init(Action<Text, bool> setOnOffTextCallback)
    {
        setOnOffText = setOnOffTextCallback;
        m_Switch.Init(text_mast_Proxy.Get_string("SETTING_ACCELEROMETER_INPUT_TEXT"), text_mast_Proxy.Get_string("SETTING_ACCELEROMETER_INPUT_DESC"), OnClick);
        sliderImages = [.. m_Switch.Slider.Node.GetAll<Image>()];
        m_nSwitchButtons = Preferences.GetInt(OutGameConst.settingAccelerometerShakeSwitchKey, 1);
        UpdateUISettings();
        // Must follow UpdateUISettings, which doesn't look at the lock: run afterwards, it would
        // start the physics again for a choice of 1. A stored 0 for the emote animation means
        // locked, a missing value unlocked.
        LockSwitch(Preferences.GetInt(OutGameConst.settingEmoteAnimationSwitchKey, 1) == 0);
    }

    public void LockSwitch(bool bLock)
    {
        // The lock starts as false, so an unlocked start returns here and keeps what
        // UpdateUISettings has just shown.
        if (bLock == m_bSwitchLock)
            return;
        m_bSwitchLock = bLock;
        SA.m_ShakePhysicsCtrl.SetActive(!bLock && m_nSwitchButtons == 1);
        var material = bLock ? m_MonochromeMaterial : null;
        sliderImages.ForEach(image => image.Material = material);
        m_Switch.Text.Material = m_Switch.Description.Material = material;
        m_SliderHandle.Color = bLock ? SLIDER_GRAY_OUT_HANDLE_COLOR : Color.White;
        m_SliderBackground.Color = bLock ? SLIDER_GRAY_OUT_BG_COLOR : Color.White;
        m_Switch.Description.Color = bLock ? ON_OFF_TEXT_GRAYOUT_COLOR_ON : ACTIVE_COLOR;
        // Only an "on" label changes colour with the lock; an "off" label keeps the one it has.
        if (m_nSwitchButtons == 1)
            m_Switch.OnOffText.Color = bLock ? ON_OFF_TEXT_GRAYOUT_COLOR_ON : OutGameConst.settingSwitchTextColor_On;
    }

    void UpdateUISettings()
    {
        m_Switch.Slider.Value = m_nSwitchButtons;
        SA.m_ShakePhysicsCtrl.SetActive(m_nSwitchButtons == 1);
        setOnOffText(m_Switch.OnOffText, m_nSwitchButtons == 1);
    }

    void OnClick()
    {
        if (m_bSwitchLock)
            return;
        // Turns 1 into 0 and 0 into 1, which holds only while the stored value is one of these
        // two.
        m_nSwitchButtons = 1 - m_nSwitchButtons;
        UpdateUISettings();
        Preferences.Set(OutGameConst.settingAccelerometerShakeSwitchKey, m_nSwitchButtons);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
    }
}
