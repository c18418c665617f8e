/*
 * Switches a button on or off in several looks, sharing the flag and the remembered colours with
 * the press handling. Public setters make sure that Prepare has run before they write
 * m_Interactive, because the first Prepare records the colours and turns the flag on, which would
 * undo an earlier switch-off. They differ in what else they touch: colour, text, child pictures,
 * material or position.
 */
namespace Tomoshibi;

public partial class ButtonCtrl
{
    /// <summary>Grey, and offset where the button does that.</summary>
    public void SetInteractive(bool flag)
    {
        Prepare();
        m_Interactive = flag;
        SetColor(flag ? m_OrgColor : grey);
        if (flag)
            RemoveOffset();
        else
            ApplyOffset();
        // Both looks are worked out from the remembered colour, so switching off twice does not
        // darken the sign twice.
        if (m_Sign != null)
            m_Sign.Color = flag ? m_OriginalSignColor : Half(m_OriginalSignColor);
        if (m_Gradation == null)
            return;
        m_Gradation.ColorLeft = flag ? m_OriginalGradationColorLeft : Half(m_OriginalGradationColorLeft);
        m_Gradation.ColorRight = flag ? m_OriginalGradationColorRight : Half(m_OriginalGradationColorRight);
    }

    /// <summary>
    /// Offset, sign and gradation stay as they are; a type other than blue or red changes only the
    /// flag and the image colour.
    /// </summary>
    public void SetInteractiveWithText(int type, bool enabled)
    {
        Prepare();
        m_Interactive = enabled;
        SetColor(enabled ? m_OrgColor : grey);
        switch (type)
        {
            case BUTTON_COLOR_TYPE_BLUE:
                SetTextColor(enabled ? BLUE_BUTTON_TEXT_COLOR_ON : BLUE_BUTTON_TEXT_COLOR_OFF);
                SetTextOutlineColor(enabled ? BLUE_BUTTON_COLOR_ON : BLUE_BUTTON_COLOR_OFF);
                break;
            case BUTTON_COLOR_TYPE_RED:
                SetTextColor(enabled ? RED_BUTTON_TEXT_COLOR_ON : RED_BUTTON_TEXT_COLOR_OFF);
                SetTextOutlineColor(enabled ? RED_BUTTON_COLOR_ON : RED_BUTTON_COLOR_OFF);
                break;
        }
    }

    /// <summary>The pictures on the button follow; nothing happens when the state is the same.</summary>
    public void SetInteractiveWithChild(bool enabled)
    {
        Prepare();
        // Prepare has already turned a fresh button on, so a first call with true ends here and
        // leaves the child pictures alone.
        if (enabled == m_Interactive)
            return;
        SetInteractive(enabled);
        foreach (var image in m_Image!.Node.GetAll<Image>())
            if (!ReferenceEquals(image, m_Image))
                image.Color = enabled ? Color.White : grey;
    }

    public void SetInteractiveExceptColor(bool enabled)
    {
        Prepare();
        m_Interactive = enabled;
    }

    public void SetInteractiveNoChangeColor(bool enabled)
    {
        Prepare();
        m_Interactive = enabled;
        // This also clears a pressed colour that is still showing.
        SetColor(m_OrgColor);
    }

    public void SetInteractiveWithShadowAndColor(bool enabled)
    {
        SetInteractiveWithShadow(enabled);
        SetColor(enabled ? m_OrgColor : grey);
    }

    public void SetInteractiveWithShadow(bool enabled)
    {
        Prepare();
        m_Interactive = enabled;
        // Only the material changes here; unlike ApplyOffset, this does not move the button.
        m_Image!.Material = enabled ? null : SA.m_MaterialManager.GetAlphaDismissMaterial();
    }

    /// <summary>
    /// Alpha is kept, so (0.8, 0.6, 0.4, 1) becomes (0.4, 0.3, 0.2, 1).
    /// </summary>
    static Color Half(Color color) => new(color.R / 2f, color.G / 2f, color.B / 2f, color.A);
}
