namespace Tomoshibi.Backend;

/// <summary>What can be counted. The names stand in saves.</summary>
public enum Deed { Quest, Request, Enemy, Story, Gacha, Coop, Gift, Help, SkillPowerUp, SkillLimitOver, EquipPowerUp,
    EquipLimitOver, GiftReturn, Care, Lord, Excellent, FreeDraw, Race, Event, OwnRoom, RaceWon, ShadowsBeaten, RaceBest }

/// <summary>How often a player has done what. Every feature adds its own.</summary>
public sealed class Deeds
{
    public Dictionary<string, int> Counts = [];
    /// <summary>Shades by their ids.</summary>
    public Dictionary<string, int> Kills = [];
    /// <summary>Fulfilled requests, by the ids of their type and their own together.</summary>
    public Dictionary<string, int> Requests = [];

    public int Of(Deed deed) => Counts.GetValueOrDefault(deed.ToString());

    public static void Add(Player player, Deed deed, int count = 1)
    {
        var deeds = player.Get<Deeds>();
        deeds.Counts[deed.ToString()] = deeds.Of(deed) + count;
        player.Set(deeds);
    }
}
