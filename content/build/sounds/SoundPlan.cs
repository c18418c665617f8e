namespace Tomoshibi.Content.Sounds;

/// <summary>A sound that is still to be rendered. The same recipe is the same sound, whatever cues and sheets use it.</summary>
sealed record SoundPlan(string Recipe, Func<MadeWave> Render)
{
    public bool Equals(SoundPlan? other) => other?.Recipe == Recipe;
    public override int GetHashCode() => Recipe.GetHashCode(StringComparison.Ordinal);
}
