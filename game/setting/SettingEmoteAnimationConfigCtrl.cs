namespace Tomoshibi;

/// <summary>Whether illustrations move smoothly. Off, they change in steps, which costs a weak device less.</summary>
public sealed class SettingEmoteAnimationConfigCtrl : Component
{
    [Wired] Text m_Title = null!;
    [Wired] SettingSwitchCtrl m_Switch = null!;

    EmoteCtrl[] m_EmoteCtrls = [];

    /// <summary>Told whether the shake of the device has nothing to move any more.</summary>
    public Action<bool>? m_setAccelerometerLockCallback { get; set; }

    public void Init()
    {
        m_Title.Value = text_mast_Proxy.Get_string("EMOTE_ANIMATION_SETTING_TITLE");
        m_Switch.Init(text_mast_Proxy.Get_string("EMOTE_ANIMATION_SETTING_MESSAGE"), text_mast_Proxy.Get_string("EMOTE_ANIMATION_SETTING_DESC"), Tap);
        m_Switch.Slider.ValueChanged -= Change;
        m_Switch.Slider.Value = Preferences.GetInt(OutGameConst.settingEmoteAnimationSwitchKey, 1);
        SettingSwitchCtrl.SetOnOffText(m_Switch.OnOffText, m_Switch.Value == 1);
        m_Switch.Slider.ValueChanged += Change;
    }

    /// <summary>In a story the change is seen at once, on everybody who is there.</summary>
    public void InitAdventure(EmoteCtrl[] emoteCtrls)
    {
        m_EmoteCtrls = emoteCtrls;
        Init();
    }

    void Change(float value)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
        SVO.m_EmoteStepUpdate = !SVO.m_EmoteStepUpdate;
        foreach (var illustration in m_EmoteCtrls)
            illustration.SetStepUpdate(SVO.m_EmoteStepUpdate, false);
        Preferences.Set(OutGameConst.settingEmoteAnimationSwitchKey, (int)value);
        m_setAccelerometerLockCallback?.Invoke(value == 0f);
    }

    void Tap()
    {
        m_Switch.Flip();
        SettingSwitchCtrl.SetOnOffText(m_Switch.OnOffText, m_Switch.Value == 1);
    }
}
