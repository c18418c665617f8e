namespace Tomoshibi.Engine;

/// <summary>A sound that was started, as <see cref="SoundEngine.Journal"/> notes it.</summary>
/// <param name="At">Seconds since the program began.</param>
public sealed record HeardSound(double At, string Sheet, string Cue, float Volume, double Speed)
{
    /// <summary>Seconds until it was stopped; 0 for what was heard to its end.</summary>
    public double Length { get; internal set; }
}
