/*
 * Tints the icon. Dimming and the resonance sign's own grey are kept as two flags, so that either
 * can change without losing the other.
 */
namespace Tomoshibi;

public partial class cItemIconController
{
    /// <summary>Greys out the icon.</summary>
    public void SetDisabledColor(bool _isDisabled)
    {
        DimParts(_isDisabled);
        m_IsDisabled = _isDisabled;
        // Has to follow the new flag, because the sign's colour is worked out from it.
        SetResonanceEnabled(m_IsResonanceEnabled);
    }

    /// <summary>Whether the accessory resonates with who wears it.</summary>
    public void SetResonanceEnabled(bool _isEnabled)
    {
        m_IsResonanceEnabled = _isEnabled;
        var color = _isEnabled ? Color.White : new(0.5f, 0.5f, 0.5f);
        m_ResonanceIcon.Color = m_IsDisabled ? Darken(color) : color;
    }

    public void SetColor(Color color)
    {
        if (m_ImageList.Count > 0)
            m_ImageList[0].Color = color;
    }
}
