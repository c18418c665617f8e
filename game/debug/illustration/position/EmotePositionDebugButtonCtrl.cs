/*
 * Switches three debug panels, all closed at the start. The script viewer opens and closes on its
 * own, while the two position panels go through Switch.
 */
namespace Tomoshibi;

/// <summary>Opens the tool's panels; of the two that move something, one at a time.</summary>
public sealed class EmotePositionDebugButtonCtrl : Component
{
    [Wired] Node m_ScriptViewer = null!, m_EmoteImagePosCtrl = null!, m_EmotePlayerPosCtrl = null!;

    protected override void Start() => m_ScriptViewer.Active = m_EmoteImagePosCtrl.Active = m_EmotePlayerPosCtrl.Active = false;

    public void ListPosChange() => m_ScriptViewer.Active = !m_ScriptViewer.Active;
    public void EmoteImagePosButtonsChange() => Switch(m_EmoteImagePosCtrl, m_EmotePlayerPosCtrl);
    public void EmotePlayerPosButtonsChange() => Switch(m_EmotePlayerPosCtrl, m_EmoteImagePosCtrl);

    /// <summary>
    /// Only opening closes the other panel; closing leaves it as it is. So both may be closed, but
    /// these buttons don't leave both open.
    /// </summary>
    static void Switch(Node panel, Node other)
    {
        panel.Active = !panel.Active;
        if (panel.Active)
            other.Active = false;
    }
}
