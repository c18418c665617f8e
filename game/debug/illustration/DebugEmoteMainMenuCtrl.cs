/*
 * Holds the main menu's buttons for the scene controller to bind, and turns the state of touch
 * input into a two-line label.
 */
namespace Tomoshibi;

public sealed class DebugEmoteMainMenuCtrl : DebugEmotePanel
{
    [Wired] public ButtonCtrl m_CharaSelectButton = null!, m_AnimSelectButton = null!, m_EffectSelectButton = null!, m_SetInputEnableButton = null!,
        m_ResetCharacterTransformButton = null!, m_SceneCloseButton = null!;
    [Wired] Text m_InputEnableText = null!;

    public void SetInputEnableText(bool isEnabled) => m_InputEnableText.Value = isEnabled ? "Input\nON" : "Input\nOFF";
}
