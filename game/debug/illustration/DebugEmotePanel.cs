namespace Tomoshibi;

/// <summary>A panel of the illustration scene. Its lists grow out of a button that is their pattern.</summary>
public abstract class DebugEmotePanel : Component
{
    public bool IsOpen => Node.Active;
    public void Open() => Node.Active = true;
    public void Close() => Node.Active = false;

    protected static ButtonCtrl Add(ButtonCtrl pattern, string name, string label, Action tapped)
    {
        var entry = Node.Copy(pattern.Node, pattern.Node.Parent);
        entry.Name = name;
        entry.Active = true;
        var button = entry.Get<ButtonCtrl>()!;
        button.SetOnPointerClickCallback(tapped, label);
        return button;
    }
}
