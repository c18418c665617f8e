/*
 * Lets the player choose the size of damage numbers by slider or by tapping one of the size
 * labels. Both ways end in the slider's ValueChanged handler, the one place that plays the sound
 * and stores the size.
 */
namespace Tomoshibi;

/// <summary>How large the damage numbers of a battle are.</summary>
public sealed class SettingDamageSizeCtrl : Component
{
    public enum DamageSize { NON = -1, NOTHING, SMALL, LARGE }

    /// <summary>
    /// Indexed by DamageSize from NOTHING = 0 to LARGE = 2, so the order must match the enum; NON =
    /// -1 has no text and lies below the slider's range.
    /// </summary>
    [TextKey] static readonly string[] sizeKeys = ["SETTING_DAMAGE_SIZE_TEXT_SIZE_NOTHING",
        "SETTING_DAMAGE_SIZE_TEXT_SIZE_SMALL", "SETTING_DAMAGE_SIZE_TEXT_SIZE_LARGE"];

    [Wired] Text m_Text = null!;
    [Wired] Text m_Description = null!;
    [Wired] Slider m_Slider = null!;
    [Wired] SettingDamageSizeElement[] m_Elements = [];

    public void Init()
    {
        m_Text.Value = text_mast_Proxy.Get_string("SETTING_DAMAGE_SIZE_TEXT");
        m_Description.Value = text_mast_Proxy.Get_string("SETTING_DAMAGE_SIZE_DESC_TEXT");
        (m_Slider.Min, m_Slider.Max, m_Slider.WholeSteps) = ((int)DamageSize.NOTHING, (int)DamageSize.LARGE, true);
        m_Slider.Value = Preferences.GetInt(OutGameConst.key_SettingDamageSize, (int)DamageSize.LARGE);
        m_Slider.ValueChanged += static value =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
            Preferences.Set(OutGameConst.key_SettingDamageSize, (int)value);
        };
        for (var i = 0; i < m_Elements.Length; i++)
        {
            // Each callback needs its own copy: all would share i, which equals m_Elements.Length
            // once the loop is over. A tap on the second element thus sets 1, SMALL.
            var size = i;
            m_Elements[i].Init(text_mast_Proxy.Get_string(sizeKeys[i]), () => m_Slider.Value = size);
        }
    }
}
