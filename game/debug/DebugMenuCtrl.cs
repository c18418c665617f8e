/*
 * Turns the children of the panels node into a drawer with one button each, named after the panel.
 * Awake copies the buttons from a hidden template, and the handle shows or hides the drawer; a
 * button closes the other open panels and then toggles its own.
 */
namespace Tomoshibi;

/// <summary>The drawer with all panels for those who make the game. It is there only where the program was begun with it.</summary>
public sealed class DebugMenuCtrl : Component
{
    public const string Template = "debug/debug_menu";

    [Wired] Node m_Panels = null!, m_Drawer = null!, m_Buttons = null!, m_Button = null!;
    [Wired] ButtonCtrl m_Handle = null!;

    protected override void Awake()
    {
        SA.m_DebugMenuCtrl = this;
        m_Button.Active = false;
        m_Handle.SetOnPointerClickCallback(() => m_Drawer.Active = !m_Drawer.Active);
        foreach (var panel in m_Panels.Children.ToList())
        {
            var entry = Node.Copy(m_Button, m_Buttons);
            entry.Name = panel.Name;
            entry.Active = true;
            entry.GetInChildren<Text>(true)!.Value = panel.Name;
            entry.Get<ButtonCtrl>()!.SetOnPointerClickCallback(() => Toggle(panel));
        }
        m_Drawer.Active = false;
    }

    /// <summary>One panel at a time.</summary>
    void Toggle(Node panel)
    {
        foreach (var other in m_Panels.Children)
            if (other.Active && !ReferenceEquals(other, panel))
                Close(other);
        // A DebugPanel decides for itself what opening means, as DebugScene does by loading a
        // scene; a plain node is just switched on or off.
        if (panel.Get<DebugPanel>() is { } known)
            known.Toggle();
        else
            panel.Active = !panel.Active;
    }

    static void Close(Node panel)
    {
        if (panel.Get<DebugPanel>() is { } known)
            known.CloseRq();
        else
            panel.Active = false;
    }
}
