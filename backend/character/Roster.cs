namespace Tomoshibi.Backend;

/// <summary>The people of a player. Somebody of several forms is there once.</summary>
public sealed class Roster
{
    public List<Person> People = [];
    /// <summary>Groups by place: of the home page, the usual helper (the same while this is empty), then one for each element.</summary>
    public string[] Favorites = ["", "", "", "", "", "", ""];
}

public sealed class Person
{
    public string Group = "";
    /// <summary>The present form.</summary>
    public string Id = "";
    public List<string> Forms = [];
    public int Rank = 1;
    public long Exp;
    public long TrustExp;
    public long Time;
    public List<string> Souls = [];
    public string Costume = "";
    public string Background = "";
    /// <summary>Whose face and words the player chose; 0 follows the trust.</summary>
    public int ChosenTrust;
    /// <summary>Ids of the player's accessories, 0 for none.</summary>
    public long[] Slots = new long[6];
    public List<string> ReadStories = [];

    /// <summary>The latest game days on which the person was tired, was left alone, and gave a place among the favourites to somebody else.</summary>
    public int TiredOn, LeftOn, ReplacedOn;
}
