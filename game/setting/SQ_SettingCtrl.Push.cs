/*
 * Turns push messages on or off in steps that Update drives through m_Mode. A tap notes the wished
 * setting, then a token is fetched, from the platform when switching off and from the device when
 * switching on, and TurnPush sends the change. The slider moves after the platform has agreed; a
 * refusal puts the noted and stored setting back and shows the error.
 */
using System.Globalization;

namespace Tomoshibi;

// Messages from outside. The switch turns, and is stored, when the platform has agreed.
public sealed partial class SQ_SettingCtrl
{
    int m_PrePushSetting;
    int m_NowPushSetting;
    string m_FCMToken = "";

    void InitPush()
    {
        m_PushNotificationConfigCtrl.Init(ButtonTapCallback, SetOnOffText);
        var slider = m_PushNotificationConfigCtrl.switchSlider;
        // Set before the handler is attached, so that loading the stored value is not logged or
        // noted as a change by the player.
        slider.Value = Preferences.GetInt(OutGameConst.settingPushSwitchKey, 1);
        m_NowPushSetting = m_PrePushSetting = (int)slider.Value;
        SetOnOffText(m_PushNotificationConfigCtrl.onOffText, m_NowPushSetting == 1);
        slider.ValueChanged += value =>
        {
            Preferences.Set(OutGameConst.settingPushSwitchKey, (int)value);
            Wish((int)value);
            SA.m_HadoopLogManager.Add("SETTING_CHANGE_PUSH", "value", ((int)value).ToString(CultureInfo.InvariantCulture));
        };
    }

    /// <summary>
    /// The right side is read first, so the old wish becomes the setting to fall back on. From on
    /// (1, 1), a tap gives (1, 0); a refusal makes it (1, 1) again.
    /// </summary>
    void Wish(int setting) => (m_PrePushSetting, m_NowPushSetting) = (m_NowPushSetting, setting);

    void ButtonTapCallback() => page.Take(SoundManagerCtrl.COMMON_SE_SELECT, () =>
    {
        // The slider has not moved yet: it shows what holds now, and the wish is the opposite.
        var isOn = m_PushNotificationConfigCtrl.switchSlider.Value > 0f;
        Wish(isOn ? 0 : 1);
        m_Mode.Change(isOn ? MODE.GET_FCM_TOKEN_GLIMMET_API_INIT : MODE.GET_FCM_TOKEN_FIREBASE_INIT);
    });

    void AskPlatformForPushToken()
    {
        // A token found earlier in this visit is used again, without asking the platform.
        if (!m_FCMToken.IsNullOrNullStringOrEmpty())
        {
            m_Mode.Change(MODE.PUSH_NORTIFICATION_SETTING_INIT);
            return;
        }
        m_Mode.Ask(MODE.GET_FCM_TOKEN_GLIMMET_API_LOOP, GlimmetAPIProxy.GetFCMToken, answer =>
        {
            // A device that the platform has lost names itself, so that it can be switched off all the same.
            m_FCMToken = answer.GetValueOrDefault("fcm_tokens") is List<object?> { Count: > 0 } tokens ? tokens[0] as string ?? "" : "";
            // No list, an empty one, or a first entry that is no usable text leads on to the
            // device's own token.
            m_Mode.Change(m_FCMToken.IsNullOrNullStringOrEmpty() ? MODE.GET_FCM_TOKEN_FIREBASE_INIT : MODE.PUSH_NORTIFICATION_SETTING_INIT);
        }, error => PushRefused(error.ErrorCode));
    }

    void AskDeviceForPushToken()
    {
        // The mode changes before the routine starts, so that an answer given at once is not
        // overwritten by the waiting mode.
        m_Mode.Change(MODE.GET_FCM_TOKEN_FIREBASE_LOOP);
        StartRoutine(PushMessages.AskForToken(token =>
        {
            m_FCMToken = token;
            m_Mode.Change(MODE.PUSH_NORTIFICATION_SETTING_INIT);
        }, () => PushRefused("DEVICE_TOKEN_NOT_READY")));
    }

    void TurnPush()
    {
        m_Mode.Recover = MODE.CLICK_INIT;
        // With no network or nothing to change, the wish is dropped without a message and the
        // buttons are opened again.
        if (!Device.HasNetwork || m_PrePushSetting == m_NowPushSetting)
        {
            SA.m_APILoadingCtrl.CloseRq();
            KeepPushSetting();
            m_Mode.Change(MODE.CLICK_INIT);
            return;
        }
        m_Mode.Ask(MODE.PUSH_NORTIFICATION_SETTING_LOOP, (answered, refused) =>
        {
            if (m_NowPushSetting == 1)
                GlimmetAPIProxy.GetAcceptPushNotificationsV2_Call(m_FCMToken, answered, refused);
            else
                GlimmetAPIProxy.GetBlockPushNotificationsV2(m_FCMToken, answered, refused);
        }, _ =>
        {
            // Nothing here stores the new value; that is left to the slider's ValueChanged handler
            // from InitPush.
            m_PushNotificationConfigCtrl.switchSlider.Value = m_NowPushSetting;
            SetOnOffText(m_PushNotificationConfigCtrl.onOffText, m_NowPushSetting == 1);
            m_Mode.Change(MODE.CLICK_INIT);
        }, error => PushRefused(error.ErrorCode));
    }

    void PushRefused(string code)
    {
        KeepPushSetting();
        HandleError(code);
    }

    /// <summary>The platform has refused the change: the switch and what is stored go back to what still holds there.</summary>
    void KeepPushSetting()
    {
        m_NowPushSetting = m_PrePushSetting;
        Preferences.Set(OutGameConst.settingPushSwitchKey, m_PrePushSetting);
    }
}
