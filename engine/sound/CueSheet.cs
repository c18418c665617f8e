namespace Tomoshibi.Engine;

/// <summary>A registered sheet of named sounds.</summary>
public sealed class CueSheet
{
    internal CueSheet(string name) => Name = name;

    public string Name { get; }
    /// <summary>False when the file was missing or unreadable.</summary>
    public bool HasData { get; internal set; }
    public IReadOnlyList<string> Cues => [];
    public bool Has(string cue) => false;
}
