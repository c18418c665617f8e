/*
 * Shows a check box by switching between two nodes, one of them active at a time; the owner sets
 * the tap through Button and decides the state.
 */
namespace Tomoshibi;

public sealed class AccessorySortCheckBoxCtrl : Component
{
    [Wired(Optional = true)] Text? m_Label;
    [Wired] Node m_On = null!, m_Off = null!;
    [Wired] SimpleButtonCtrl m_Button = null!;

    public SimpleButtonCtrl Button => m_Button;

    public void SetOn(bool on)
    {
        m_On.Active = on;
        m_Off.Active = !on;
    }

    public void SetLabel(string text)
    {
        // A box without a wired label ignores the text.
        if (m_Label != null)
            m_Label.Value = text;
    }
}
