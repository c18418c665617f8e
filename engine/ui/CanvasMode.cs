namespace Tomoshibi.Engine;

public enum CanvasMode
{
    /// <summary>Over everything, in window units.</summary>
    Overlay,
    /// <summary>Before a camera, at a distance, sorted with its other pictures.</summary>
    Camera,
    World,
}
