/*
 * Holds a quest's bonus, filled in place by ListDeserialize_bonus; GetQuestStartParam sends
 * bonus_id unless it is 0.
 */
namespace Tomoshibi;

[Answered]
public sealed class QuestBonusVO
{
    public string desc { get; set; } = "";
    public long to_time { get; set; }
    /// <summary>0 for none.</summary>
    public int bonus_id { get; set; }
    public long from_time { get; set; }
}
