namespace Tomoshibi.Engine;

/// <summary>Gives the object the size that its text or its layout group prefers.</summary>
public sealed class ContentFitter : Component
{
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }

    internal int Depth;

    protected internal override void OnEnable() => Layouts.Enter(this);
    protected internal override void OnDisable() => Layouts.Leave(this);

    /// <summary>True when the size was another one.</summary>
    internal bool Fit(bool vertical)
    {
        if (!(vertical ? FitsHeight : FitsWidth))
            return false;
        var size = LayoutWish.Of(Node, vertical).Preferred;
        if (size == (vertical ? Node.Size.Y : Node.Size.X))
            return false;
        Node.SetSize(vertical ? null : size, vertical ? size : null);
        return true;
    }
}
