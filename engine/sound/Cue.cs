namespace Tomoshibi.Engine;

/// <summary>A name under which a sound is played, and how.</summary>
public sealed record Cue(string Name, Wave Wave)
{
    public int Category { get; init; }
    public float Gain { get; init; } = 1f;
    /// <summary>Heard from where it happens, when its source has a place.</summary>
    public bool IsPositioned { get; init; }
    /// <summary>Starting it ends what its source still plays of the same category: nobody speaks over himself.</summary>
    public bool IsAlone { get; init; }
}
