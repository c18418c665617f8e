namespace Tomoshibi.Engine;

/// <summary>Plays a movie of ours into a texture.</summary>
public sealed class MoviePlayer : Component
{
    public Texture? Picture => null;
    public float Volume { get; set; } = 1f;
    public bool IsPaused { get; set; }
    /// <summary>The first picture is there.</summary>
    public bool IsReady => false;
    public bool HasEnded => false;
    /// <summary>False when there is no such movie.</summary>
    public bool Prepare(string path) => false;
    public void Play() { }
    public void Stop() { }
}
