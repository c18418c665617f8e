using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A cloud of small pictures. Its live members can be read and written.</summary>
public sealed class ParticleSystem : Renderer
{
    /// <summary>Path of the effect's data.</summary>
    public string Effect { get; set; } = "";
    public float Speed { get; set; } = 1f;
    public Color StartColor { get; set; } = Color.White;
    public float StartSize { get; set; } = 1f;
    public float StartDelay { get; set; }
    public float Duration { get; set; } = 5f;
    public float Gravity { get; set; }
    public bool Loops { get; set; }
    public bool PlaysOnAwake { get; set; } = true;
    public int MaximumCount { get; set; } = 1000;
    public int BurstCount { get; set; }
    /// <summary>Emitting, or able to emit.</summary>
    public bool IsPlaying => false;
    /// <summary>Nothing is emitted and nothing lives any more, here or below.</summary>
    public bool IsStopped => true;
    public bool IsAlive => false;
    public int Count => 0;
    public void Play(bool withChildren = true) { }
    public void Pause() { }
    /// <summary>Ends the emission; what lives goes on unless it is cleared.</summary>
    public void Stop(bool clear = false, bool withChildren = true) { }
    public void Emit(int count, Vector3? at = null) { }
    /// <summary>The live particles, the newest last; changes count from the next step.</summary>
    public Span<Particle> Particles => [];
}
