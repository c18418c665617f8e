using System.Globalization;

namespace Tomoshibi;

/// <summary>What the server granted for a battle.</summary>
public sealed class QuestStartResponseVO
{
    public QuestStartResponseVO() { }

    public QuestStartResponseVO(MandateVO? exp_boost, MandateVO? quest_key, string quest_no, int rarity, List<DropVO> drop) =>
        (this.exp_boost, this.quest_key, this.quest_no, this.rarity, this.drop) = (exp_boost, quest_key, quest_no, rarity, drop);

    /// <summary>With other players.</summary>
    public QuestStartResponseVO(long coop_quest_no, List<DropVO> drop) => (this.coop_quest_no, this.drop) = (coop_quest_no, drop);

    [Answered] public MandateVO? exp_boost { get; set; }
    [Answered] public MandateVO? quest_key { get; set; }
    /// <summary>The server's number for this battle; it goes back with the result.</summary>
    [Answered] public string? quest_no { get; set; }
    [Answered] public int rarity { get; set; }
    public List<DropVO>? drop { get; set; }
    public long coop_quest_no { get; set; }

    public int GoldDropNum => drop?.Count(static box => box.IsGold) ?? 0;
    public int BronzeDropNum => drop?.Count(static box => box.IsBronze) ?? 0;

    /// <summary>Boxes of the same chest appear once, with the token of the last.</summary>
    public List<DropVO>? GetDropListInBattle()
    {
        if (drop is null)
            return null;
        var shown = new List<DropVO>();
        foreach (var box in drop)
        {
            var same = shown.FindIndex(other => !other.chest_id.IsNullOrNullStringOrEmpty() && other.chest_id == box.chest_id
                && other.rarity == box.rarity && other.reward_id == box.reward_id && other.reward_type == box.reward_type);
            if (same < 0)
                shown.Add(new(box));
            else
                shown[same] = new(box);
        }
        return shown;
    }

    /// <summary>For the others in the room: rarity and token of each box.</summary>
    public string[]? GetDropParamToCoopQuest() =>
        drop?.SelectMany(static box => new[] { ((int)box.rarity).ToString(CultureInfo.InvariantCulture), box.drop_token }).ToArray();
}
