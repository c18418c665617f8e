namespace Tomoshibi.Backend;

/// <summary>The titles that a player may wear.</summary>
public sealed class TitleBook
{
    public HashSet<string> Owned = [];
}
