/*
 * Keeps one achievement's counts, times and link to the next step, and derives its state from two
 * time stamps. Both achievement_dt and incentive_receive_dt start at 0, which means not yet;
 * together they take it from open to receivable to received. Titles become entries of the same
 * kind through InstanceAward.
 */
namespace Tomoshibi;

/// <summary>An achievement and how far the player is. Whether it is achieved is for the server to say, not for the counts.</summary>
public sealed class AchievementVO
{
    [Answered] public string achievement_id { get; set; } = "";
    [Answered] public int current_times { get; set; }
    [Answered] public int times { get; set; }
    [Answered] public string incentive { get; set; } = "";
    [Answered] public long expired_at { get; set; }
    [Answered] public long achievement_dt { get; set; }
    [Answered] public long incentive_receive_dt { get; set; }
    [Answered] public int gpgs_type { get; set; }
    /// <summary>The step of its series that shows once this one's reward has been taken.</summary>
    public AchievementVO? next_achievement_vo { get; set; }
    public eAchievementType m_AchievementType { get; set; } = eAchievementType.UNDEFINED;

    /// <summary>
    /// Compares the counts, which the state below does not use; with times at 0 it is true from the
    /// start.
    /// </summary>
    public bool IsCompleted => current_times >= times;
    public bool IsAchieved => achievement_dt != 0;
    public bool IsReceived => incentive_receive_dt != 0;
    public bool IsReceivable => IsAchieved && !IsReceived;

    public eAchievementType AchievementType
    {
        get
        {
            // UNDEFINED means not looked up yet. The result is kept, and an unknown category or a
            // missing master row becomes NONE, so that the lookup is not repeated.
            if (m_AchievementType == eAchievementType.UNDEFINED)
                m_AchievementType = achievement_mast_proxy.GetById(achievement_id)?.achievement_category switch
                {
                    "general" => eAchievementType.GENERAL,
                    "quest" => eAchievementType.QUEST,
                    "request" => eAchievementType.REQUEST,
                    "powerup" => eAchievementType.POWERUP,
                    "collect" => eAchievementType.COLLECT,
                    "crusade" => eAchievementType.CRUSADE,
                    "level" => eAchievementType.LEVEL,
                    "books" => eAchievementType.BOOKS,
                    "gacha" => eAchievementType.GACHA,
                    "sns" => eAchievementType.SNS,
                    "coop" => eAchievementType.COOP,
                    "reference" => eAchievementType.REFERENCE,
                    _ => eAchievementType.NONE,
                };
            return m_AchievementType;
        }
    }

    /// <summary>
    /// A value other than 0 makes IsReceived true, which takes the achievement out of the
    /// receivable counts; a list already sorted keeps its order until it is sorted anew.
    /// </summary>
    public void UpdateIncentiveReceiveDt(long dt) => incentive_receive_dt = dt;

    /// <summary>A title may come without counts: then it is reached or not.</summary>
    public static AchievementVO InstanceAward(Dictionary<string, object?> data)
    {
        var award = AnswerReader.Read<AchievementVO>(data);
        // One missing count is enough to replace both: an achieved title becomes 1 of 1, an open
        // one 0 of 1.
        if (!data.ContainsKey("current_times") || !data.ContainsKey("times"))
            (award.current_times, award.times) = (award.IsAchieved ? 1 : 0, 1);
        return award;
    }
}
