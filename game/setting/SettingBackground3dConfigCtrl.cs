/*
 * Runs the row for the home page's background with depth, which counts as on until the player
 * stores something else. Tap flips the slider and renews the label; sound and storing hang on the
 * slider's ValueChanged handler, which Init adds only after loading the value, so that opening the
 * settings stays silent.
 */
namespace Tomoshibi;

/// <summary>Whether the home page has a background with depth.</summary>
public sealed class SettingBackground3dConfigCtrl : Component
{
    [Wired] SettingSwitchCtrl m_Switch = null!;

    /// <summary>
    /// May be null; then the switch still works and stores its value, but its label is left as it
    /// is.
    /// </summary>
    Action<Text, bool>? setOnOffText;

    public void Init(Action<Text, bool>? setOnOffTextCallback)
    {
        setOnOffText = setOnOffTextCallback;
        m_Switch.Init(text_mast_Proxy.Get_string("SETTING_BACKGROUND3D_TITLE"), text_mast_Proxy.Get_string("SETTING_BACKGROUND3D_DESCRIPTION"), Tap);
        m_Switch.Slider.Value = Preferences.GetInt(OutGameConst.Background3dKey, 1);
        setOnOffText?.Invoke(m_Switch.OnOffText, m_Switch.Value > 0);
        m_Switch.Slider.ValueChanged += static value =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
            Preferences.Set(OutGameConst.Background3dKey, (int)value);
        };
    }

    void Tap()
    {
        m_Switch.Flip();
        setOnOffText?.Invoke(m_Switch.OnOffText, m_Switch.Value > 0);
    }
}
