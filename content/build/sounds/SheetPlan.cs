namespace Tomoshibi.Content.Sounds;

/// <summary>A sheet as its source texts describe it.</summary>
sealed record SheetPlan(string Name, int Category, bool HasCompanion)
{
    public List<string> Sources { get; } = [];
    public List<CuePlan> Cues { get; } = [];
}
