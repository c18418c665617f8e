/*
 * Runs a list of switches, one for each little scene of the home page. The row number ties
 * together the switch, its text key and its preference key, so these three arrays must keep the
 * same order. Init and Tap both draw through Show, but only Tap stores, plays the sound and
 * refreshes the shared skip settings.
 */
namespace Tomoshibi;

/// <summary>Which little scenes the home page plays by itself.</summary>
public sealed class SettingPerformanceSkipConfigCtrl : Component
{
    [TextKey] static readonly string[] textKeys = ["SKIP_SETTING_HOMECOMPLETEDREQ", "SKIP_SETTING_HOMEBADMOOD", "SKIP_SETTING_HOMEPROPOSALREQ"];

    [Wired] Text m_Title = null!;
    [Wired] SettingSwitchCtrl[] m_Switches = [];

    Action<Text, bool> setOnOffText = null!;

    public void Init(Action<Text, bool> setOnOffTextCallback)
    {
        setOnOffText = setOnOffTextCallback;
        m_Title.Value = text_mast_Proxy.Get_string("SKIP_SETTING_TITLE");
        for (var i = 0; i < m_Switches.Length; i++)
        {
            // A copy for the callback, because i has moved past the last row by the time of a tap.
            var row = i;
            m_Switches[i].Init(text_mast_Proxy.Get_string(textKeys[i]), "", () => Tap(row));
            Show(row, Preferences.GetInt(OutGameConst.settingPerformancePrefsKeys[i], 1));
        }
    }

    void Tap(int row)
    {
        // Read before Show moves the slider: a row at 1 gives 0, which is then shown and stored
        // alike.
        var value = 1 - m_Switches[row].Value;
        Show(row, value);
        Preferences.Set(OutGameConst.settingPerformancePrefsKeys[row], value);
        Preferences.Save();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
        // Comes last, when the new value is already stored.
        SVO.updateSkipSettingAll();
    }

    void Show(int row, int value)
    {
        m_Switches[row].Slider.Value = value;
        setOnOffText(m_Switches[row].OnOffText, value != 0);
    }
}
