namespace Tomoshibi.Engine;

/// <summary>Shows what lies below it only inside its own picture, or its rectangle.</summary>
public sealed class Mask : Component
{
    public bool ByRectangle { get; set; } = true;
    public bool ShowsItself { get; set; } = true;
}
