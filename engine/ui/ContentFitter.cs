namespace Tomoshibi.Engine;

/// <summary>Gives the object the size that its text or its layout group prefers.</summary>
public sealed class ContentFitter : Component
{
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }
}
