namespace Tomoshibi.Backend;

/// <summary>A player's account besides what it owns.</summary>
public sealed class Profile
{
    public string Name = "";
    public string Words = "";
    public string Home = "";
    public long Exp;
    public string Award = "";
    public Stock ActionPoints = new();
    public Stock EventKeys = new();
    public Stock Boosts = new();
    /// <summary>Status by category.</summary>
    public Dictionary<int, int> Tutorials = [];
    public bool TookSkipReward;
    /// <summary>1 Twitter, 2 LINE.</summary>
    public HashSet<int> Networks = [];
    public int SkillBox = 100;
    public int EquipBox = 100;
    /// <summary>Game days on which the player came; in all, running, and the longest run.</summary>
    public int Days;
    public int DaysInARow;
    public int MostDaysInARow;
    public int LastDay;
    /// <summary>The latest game day on which somebody lent was thanked for, and how often.</summary>
    public int ThankedOn, ThankedTimes;
    public long LastLogin;
    public long LastPlay;
}
