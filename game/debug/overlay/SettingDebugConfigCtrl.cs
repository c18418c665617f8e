/*
 * Sets up the row that turns the debug menu's node on and off. Init gives the slider its first
 * value before subscribing, so that this doesn't switch the menu. The button only moves the
 * slider, whose handler does the switching.
 */
namespace Tomoshibi;

/// <summary>The settings' row for the drawer. The settings hide it from players.</summary>
public sealed class SettingDebugConfigCtrl : Component
{
    [Wired] Slider m_SwitchSlider = null!;
    [Wired] ButtonCtrl m_Button = null!;
    [Wired] Text m_Title = null!, m_Text = null!, m_DescText = null!;

    public void Init()
    {
        (m_Title.Value, m_Text.Value, m_DescText.Value) = ("デバッグメニュー", "デバッグ機能", "*デバッグメニューのオン/オフを設定します");
        m_SwitchSlider.Value = SA.m_DebugMenuCtrl != null && SA.m_DebugMenuCtrl.Node.Active ? 1f : 0f;
        m_SwitchSlider.ValueChanged += static value =>
        {
            // Values between the ends are ignored: a slider at 0.5 leaves the menu as it was.
            if (SA.m_DebugMenuCtrl != null && value is <= 0f or >= 1f)
                SA.m_DebugMenuCtrl.Node.Active = value >= 1f;
        };
        m_Button.SetOnPointerClickCallback(ButtonTapCallback);
    }

    public void ButtonTapCallback() => m_SwitchSlider.Value = m_SwitchSlider.Value >= 1f ? 0f : 1f;
}
