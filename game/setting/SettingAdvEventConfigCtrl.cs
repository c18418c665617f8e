/*
 * Runs the row that decides whether stories are skipped in quests already won. Init shows the
 * stored value and hooks up the slider; a tap flips the slider, whose ValueChanged handler plays
 * the sound and stores the value, while Tap itself renews the label and logs the change.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Whether stories inside quests that were won before are skipped.</summary>
public sealed class SettingAdvEventConfigCtrl : Component
{
    [Wired] Text m_Title = null!;
    [Wired] SettingSwitchCtrl m_Switch = null!;

    Action<Text, bool> setOnOffText = null!;

    public void Init(Action<Text, bool> setOnOffTextCallback)
    {
        setOnOffText = setOnOffTextCallback;
        m_Title.Value = text_mast_Proxy.Get_string("ADV_SETTING_TITLE");
        m_Switch.Init(text_mast_Proxy.Get_string("ADV_SETTING_TEXT"), text_mast_Proxy.Get_string("ADV_SETTING_DESC"), Tap);
        // Set before the handler is added, so that loading the stored value neither clicks nor
        // writes it back.
        m_Switch.Slider.Value = Preferences.GetInt(OutGameConst.settingAdvEventSwitchKey);
        setOnOffText(m_Switch.OnOffText, m_Switch.Value != 0);
        m_Switch.Slider.ValueChanged += static value =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
            Preferences.Set(OutGameConst.settingAdvEventSwitchKey, (int)value);
        };
    }

    void Tap()
    {
        // Must come first: label and log both read the slider, so after a flip from 0 to 1 they
        // get 1.
        m_Switch.Flip();
        setOnOffText(m_Switch.OnOffText, m_Switch.Value != 0);
        SA.m_HadoopLogManager.Add("SETTING_CHANGE_ADV", "value", m_Switch.Slider.Value.ToString(CultureInfo.InvariantCulture));
    }
}
