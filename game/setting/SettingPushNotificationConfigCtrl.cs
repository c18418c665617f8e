/*
 * Runs three notification switches in two ways. A tap on the remote one only calls the caller's
 * callback, and its slider and label are handed out so that the caller can set them once the
 * answer is known. The two local ones are complete in themselves: InitLocal loads, shows, flips
 * and stores them.
 */
namespace Tomoshibi;

/// <summary>Messages that come while the game is closed. The first switch is the scene's: it turns only when the platform has agreed.</summary>
public sealed class SettingPushNotificationConfigCtrl : Component
{
    [Wired] Text m_Title = null!;
    [Wired] SettingSwitchCtrl m_RemoteSwitch = null!;
    [Wired] SettingSwitchCtrl m_ActRecoverSwitch = null!;
    [Wired] SettingSwitchCtrl m_RequestSwitch = null!;

    Action<Text, bool> setOnOffText = null!;

    /// <summary>
    /// Init doesn't give the remote switch a value or a label state, so whoever owns the callback
    /// must set both through these two properties.
    /// </summary>
    public Slider switchSlider => m_RemoteSwitch.Slider;
    public Text onOffText => m_RemoteSwitch.OnOffText;

    public void Init(Action callback, Action<Text, bool> setOnOffTextCallback)
    {
        setOnOffText = setOnOffTextCallback;
        m_Title.Value = text_mast_Proxy.Get_string("PUSH_SETTING_TITLE");
        m_RemoteSwitch.Init(text_mast_Proxy.Get_string("SETTING_PUSH_REMOTE_SWITCH_TITLE"), text_mast_Proxy.Get_string("PUSH_SETTING_DESC"), callback);
        InitLocal(m_ActRecoverSwitch, "SETTING_LOCALPUSH_ACT_RECOVER_SWITCH_TITLE", OutGameConst.settingPushSwitchActRecoverKey);
        InitLocal(m_RequestSwitch, "SETTING_LOCALPUSH_REQUEST_SWITCH_TITLE", OutGameConst.settingPushSwitchRequestKey);
    }

    /// <summary>
    /// The callback holds on to this row and key, so each switch writes only its own preference. A
    /// missing value counts as 1, on; the first tap then stores 0.
    /// </summary>
    void InitLocal(SettingSwitchCtrl row, [TextKey] string textKey, string key)
    {
        row.Init(text_mast_Proxy.Get_string(textKey), "", () =>
        {
            var value = 1 - row.Value;
            Show(row, value);
            Preferences.Set(key, value);
            Preferences.Save();
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
        });
        Show(row, Preferences.GetInt(key, 1));
    }

    /// <summary>
    /// Needs setOnOffText, which is why Init assigns that before it calls InitLocal.
    /// </summary>
    void Show(SettingSwitchCtrl row, int value)
    {
        row.Slider.Value = value;
        setOnOffText(row.OnOffText, value != 0);
    }
}
