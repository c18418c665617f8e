/*
 * Reads the server's answers about rankings, event points and rank rewards into objects. The
 * ranking and the rank rewards are returned to the caller, while an event's points are written
 * straight into the chapter that SVO finds. Rewards are parsed by ItemBoxProxy, and those of a
 * rank then pass through the comparer, which drops repeats.
 */
namespace Tomoshibi;

public static partial class PvpQuestProxy
{
    /// <summary>
    /// The keys have to match those that PvPRankingListDeserialize reads. The tenth place has an
    /// empty chara_id, so the list also holds a place without a racer.
    /// </summary>
    const string FixedRanking = """
        {"last_chara_id":"c00210","current_rank":"1","total_coin":987654321,"ranking":[
        {"chara_id":"c00130","rank":"1","coin":1000},{"chara_id":"c00570","rank":"2","coin":900},{"chara_id":"c00440","rank":"3","coin":800},
        {"chara_id":"c00850","rank":"4","coin":700},{"chara_id":"c01001","rank":"5","coin":600},{"chara_id":"c00690","rank":"6","coin":500},
        {"chara_id":"c02350","rank":"7","coin":400},{"chara_id":"c01630","rank":"8","coin":300},{"chara_id":"c00910","rank":"9","coin":200},
        {"chara_id":"","rank":"10","coin":0}]}
        """;

    /// <summary>Two rewards of the same kind, id and count are one.</summary>
    public sealed class RewardBaseEqualityComparer : IEqualityComparer<RewardBase>
    {
        public bool Equals(RewardBase? x, RewardBase? y) => (x is null && y is null)
            || (x is not null && y is not null && x.m_RewardType == y.m_RewardType && x.m_RewardId == y.m_RewardId && x.m_RewardCount == y.m_RewardCount);

        /// <summary>
        /// Built from the same three fields as Equals and has to stay so: Distinct compares only
        /// rewards whose hashes agree. A null count simply prints as nothing.
        /// </summary>
        public int GetHashCode(RewardBase obj) => $"{obj.m_RewardType}-{obj.m_RewardId}-{obj.m_RewardCount}".GetHashCode(StringComparison.Ordinal);
    }

    public static PvpRankingTop PvPRankingListDeserialize(Dictionary<string, object?> answer) => new()
    {
        myRank = new()
        {
            chara_id = DictionaryUtil.GetString(answer, "last_chara_id"),
            rank = DictionaryUtil.GetString(answer, "current_rank"), coin = DictionaryUtil.GetLong(answer, "total_coin")
        },
        ranking = AnswerReader.ReadList<PvpRankingVo>(answer, "ranking"),
    };

    /// <summary>An event that the player does not know is nobody's.</summary>
    public static void DeserializeEventRewardList(Dictionary<string, object?> answer)
    {
        var event_id = DictionaryUtil.GetString(answer, "event_id");
        if (SVO.FindEvent(event_id) is not { } chapter)
            return;
        chapter.total_event_point = DictionaryUtil.GetInt(answer, "total_event_point");
        // The whole list is replaced, not added to, so asking again for the same event doesn't
        // double its rewards.
        chapter.event_point_rewards = [.. DictionaryUtil.GetObjects(answer, "point").Select(DeserializePvpEventReward)];
    }

    static PvpEventPointRewardVO DeserializePvpEventReward(Dictionary<string, object?> point) => new(
        DictionaryUtil.GetInt(point, "event_point"), DictionaryUtil.GetBool(point, "received"),
        DictionaryUtil.GetListString(point, "reward_order"), ItemBoxProxy.DeserializeRewardList(point, "reward"));

    public static Pvp2RankRewardListResponseVO Pvp2RankRewardListDeserialize(Dictionary<string, object?> answer)
    {
        return new(DictionaryUtil.GetString(answer, "chapter_id"), DictionaryUtil.GetString(answer, "quest_id"), DictionaryUtil.GetInt(answer, "dificality"),
            DictionaryUtil.GetInt(answer, "rarity"), OfRank("a_rank_rewards"), OfRank("b_rank_rewards"), OfRank("c_rank_rewards"));

        // A rank that the answer lacks is read from an empty dictionary instead of null. Distinct
        // removes only full matches: two rewards of 5 of one item become one, but 5 and 10 of it
        // both stay.
        List<RewardBase> OfRank(string key) =>
            [.. ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(DictionaryUtil.GetDictionary(answer, key) ?? [], "coin_rank_reward"),
                true, false, false, false)
                .Distinct(new RewardBaseEqualityComparer())];
    }
}
