/*
 * Shows one size's name and passes a tap on to the callback from SettingDamageSizeCtrl, which
 * moves the slider; it keeps no state about which size is chosen.
 */
namespace Tomoshibi;

/// <summary>One of the sizes to choose from.</summary>
public sealed class SettingDamageSizeElement : Component
{
    [Wired] Text m_SizeText = null!;
    [Wired] ButtonCtrl m_Button = null!;

    public void Init(string text, Action chosen)
    {
        m_SizeText.Value = text;
        m_Button.enableDownUpChangeColor = false;
        m_Button.SetOnPointerClickCallback(chosen);
    }
}
