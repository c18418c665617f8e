namespace Tomoshibi.Backend;

/// <summary>A player's way through the quests.</summary>
public sealed class QuestBook
{
    /// <summary>By chapter, quest and difficulty, with "-" between them.</summary>
    public Dictionary<string, QuestMark> Cleared = [];
    public HashSet<string> ReadStories = [];
    /// <summary>The battle that is being fought; null when none is.</summary>
    public Battle? Battle;
    /// <summary>How many boxes lie in the next battle; null leaves it to the rules.</summary>
    public int? Boxes;
}

public sealed class QuestMark
{
    public int Count;
    public bool[] Missions = [];
    public long BestTime;
    public int BestCombo;
    public int BestScore;
    /// <summary>Its lord was told to stay as it is.</summary>
    public bool IsAtRest;
    /// <summary>Victories after which it did.</summary>
    public int Rests;
}

public sealed class Battle
{
    public string No = "";
    public string Chapter = "";
    public string Quest = "";
    public int Difficulty;
    /// <summary>Unix milliseconds; 0 in saves of the first version.</summary>
    public long Began;
    public string[] Party = [];
    public bool Boosted;
    /// <summary>The account that lent somebody; 0 for none.</summary>
    public long Helper;
    /// <summary>What each box holds, by its token.</summary>
    public Dictionary<string, string> Drops = [];
    /// <summary>The boxes in which they lie.</summary>
    public Dictionary<string, int> Boxes = [];
}
