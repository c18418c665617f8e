namespace Tomoshibi.Engine;

/// <summary>A booked scene change. It is carried out at the beginning of a frame, never inside the call.</summary>
public sealed class SceneLoad : IWaitable
{
    internal SceneLoad(string name, SceneMode mode, Action? loaded)
    {
        Name = name;
        Mode = mode;
        Loaded = loaded;
    }

    public string Name { get; }
    public SceneMode Mode { get; }
    public bool IsDone { get; internal set; }
    /// <summary>False after the end when no such scene exists.</summary>
    public bool Found { get; internal set; }
    internal Action? Loaded { get; }
}
