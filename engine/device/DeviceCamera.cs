using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A camera of the machine. Without one, the list is empty and nothing starts.</summary>
public sealed class DeviceCamera
{
    public static IReadOnlyList<string> Names => [];
    public Texture? Picture { get; private set; }
    public bool IsMirrored { get; private set; }
    public int Angle { get; private set; }
    public bool Start(string name) => false;
    public void Stop() { }
}
