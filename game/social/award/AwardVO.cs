namespace Tomoshibi;

/// <summary>A title that the player has earned.</summary>
public sealed class AwardVO(string award_id, int rarity, int category, long get_time, bool is_set)
{
    public enum RARITY { PLATINUM, GOLD, SILVER, COPPER, MAX }
    public enum CATEGORY { CHARA, ENEMY, QUEST, SPECIAL, MAX }

    public string award_id { get; set; } = award_id;
    /// <summary>The lower, the rarer.</summary>
    public int rarity { get; set; } = rarity;
    public int category { get; set; } = category;
    /// <summary>In Unix milliseconds.</summary>
    public long get_time { get; set; } = get_time;
    /// <summary>It stands beside the player's name.</summary>
    public bool is_set { get; set; } = is_set;
}
