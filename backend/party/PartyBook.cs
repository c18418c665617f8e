namespace Tomoshibi.Backend;

/// <summary>A player's parties.</summary>
public sealed class PartyBook
{
    public int Default = 1;
    public int LastUsed = 1;
    /// <summary>By number from 1 on; each names the groups of its leader and two others.</summary>
    public List<string[]> Parties = [Empty(), Empty(), Empty(), Empty(), Empty()];
    /// <summary>That of the battle room.</summary>
    public string[] Room = Empty();

    static string[] Empty() => ["", "", ""];
}
