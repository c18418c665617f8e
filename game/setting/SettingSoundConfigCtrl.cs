/*
 * Runs the three volume sliders. The public Init goes through the categories and sets up each with
 * its text, stored volume and handler; from then on each movement sets the volume and stores it at
 * once. Logging waits until OnDestroy, with isChanged remembering which sliders were moved.
 */
using System.Globalization;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>The volumes of music, effects and voices; heard at once.</summary>
public sealed class SettingSoundConfigCtrl : Component
{
    /// <summary>
    /// Names for the log, indexed by CATEGORY like the texts, sliders and preference keys; BGM, SE
    /// and VOICE must therefore stay 0, 1 and 2.
    /// </summary>
    static readonly string[] names = ["bgm", "se", "voice"];
    [TextKey] static readonly string[] textKeys = ["SOUND_SETTING_BGM", "SOUND_SETTING_SE", "SOUND_SETTING_VOICE"];

    [Wired] Text m_Title = null!;
    /// <summary>Music, effects, voices.</summary>
    [Wired] Text[] m_Texts = [];
    [Wired] Slider[] m_Sliders = [];
    [Wired(Optional = true)] Text? m_ShutterSoundText;

    readonly bool[] isChanged = new bool[names.Length];

    public void Init()
    {
        m_Title.Value = text_mast_Proxy.Get_string("SOUND_SETTING_TITLE");
        if (m_ShutterSoundText != null)
            m_ShutterSoundText.Value = text_mast_Proxy.Get_string("SHUTTER_SOUND_SETTING_DESC");
        for (var category = CATEGORY.BGM; category <= CATEGORY.VOICE; category++)
            Init(category, m_Texts[(int)category], m_Sliders[(int)category]);
        // Only movements after loading are to count as changes.
        Array.Clear(isChanged);
    }

    void Init(CATEGORY category, Text text, Slider slider)
    {
        var key = OutGameConst.settingSoundPrefsKeys[(int)category];
        text.Value = text_mast_Proxy.Get_string(textKeys[(int)category]);
        // Set before the handler is added, so loading doesn't itself set the main volume or write
        // the preference.
        slider.Value = Preferences.GetFloat(key, OutGameConst.settingSoundDefaultValues[(int)category]);
        slider.ValueChanged += value =>
        {
            isChanged[(int)category] = true;
            SA.m_SoundManagerCtrl.SetMainVolume(category, value);
            Preferences.Set(key, value);
        };
        // The sample on release is optional; a slider without this component still changes its
        // volume.
        var release = slider.Get<SettingSliderDrag>();
        if (release != null)
            release.Init(category);
    }

    protected override void OnDestroy()
    {
        // Logs one entry per moved slider with its final value: dragging voices through 0.8 and
        // 0.5 to 0.3 logs only "voice" with 0.3.
        for (var i = 0; i < names.Length; i++)
            if (isChanged[i])
                SA.m_HadoopLogManager.Add("SETTING_CHANGE_SOUND", "category", names[i], "value", m_Sliders[i].Value.ToString(CultureInfo.InvariantCulture));
    }
}
