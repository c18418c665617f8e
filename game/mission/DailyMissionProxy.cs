/*
 * Asks the server for the daily missions and for their rewards, and carries the answers into the
 * shared SVO state. Each Call method starts one request on a proxy of its own, which the page then
 * awaits, and hands along the method that reads the answer. The list answer refills
 * SVO.dailyMission_list. Reward answers first go through ItemBoxProxy.SyncUserdataFromReward and
 * then raise the present count; only the single receive also leaves a SVO.dailyMission_reward for
 * the dialog to show.
 */
namespace Tomoshibi;

/// <summary>The daily missions and their rewards, and whatever is received of all kinds together.</summary>
public static class DailyMissionProxy
{
    /// <summary>
    /// One proxy per request, so that the page and MissionReceiving can await each answer apart
    /// from the others.
    /// </summary>
    static readonly BaseProxy m_DailyMissionListProxy = new();
    static readonly BaseProxy m_DailyMissionReceiveProxy = new();
    static readonly BaseProxy m_DailyMissionReceiveAllProxy = new();
    static readonly BaseProxy m_ALLMissionReceiveAllProxy = new();

    public static BaseProxy DailyMissionListProxy => m_DailyMissionListProxy;
    public static BaseProxy DailyMissionReceiveProxy => m_DailyMissionReceiveProxy;
    public static BaseProxy DailyMissionReceiveAllProxy => m_DailyMissionReceiveAllProxy;
    public static BaseProxy ALLMissionReceiveAllProxy => m_ALLMissionReceiveAllProxy;

    public static void DailyMissionListCall(Action? callback = null, Action? error_callbak = null) =>
        m_DailyMissionListProxy.Ask("DailyMissionList", [], DeserializeDailyMissionList, callback, error_callbak);

    public static void DailyMissionReceiveRewardCall(string _dailyMissionID, Action? callback = null, Action? error_callbak = null) =>
        m_DailyMissionReceiveProxy.Ask("DailyMissionReceive", new() { ["daily_mission_id"] = _dailyMissionID }, static data =>
        {
            ItemBoxProxy.SyncUserdataFromReward(data);
            DailyMissionReceiveDeserialize(data);
        }, callback, error_callbak);

    public static void DailyMissionReceiveAllRewardCall(IReadOnlyList<string> _dailyMissionIDList, Action? callback = null, Action? error_callbak = null) =>
        m_DailyMissionReceiveAllProxy.Ask("DailyMissionReceiveAll", new() { ["daily_mission_ids"] = _dailyMissionIDList }, static data =>
        {
            ItemBoxProxy.SyncUserdataFromReward(data);
            DailyMissionReceiveAllDeserialize(data);
        }, callback, error_callbak);

    public static void ALLMissionReceiveAllRewardCall(IReadOnlyList<string> _dailyMissionIDList,
        IReadOnlyList<string> _achieveMissionIDList, Action? callback = null, Action? error_callbak = null) =>
        m_ALLMissionReceiveAllProxy.Ask("MissionReceiveAll",
            new() { ["daily_mission_ids"] = _dailyMissionIDList, ["achievement_ids"] = _achieveMissionIDList }, static data =>
            {
                ItemBoxProxy.SyncUserdataFromReward(data);
                // The same answer holds daily missions and achievements, so it is read twice: here
                // for the presents among the daily rewards, then by AchievementProxy for the
                // achievements.
                DailyMissionReceiveAllDeserialize(data);
                AchievementProxy.AchievementReceiveDeserialize(data, true);
            }, callback, error_callbak);

    public static void DeserializeDailyMissionList(Dictionary<string, object?> iResponse)
    {
        var list = SVO.dailyMission_list;
        list.to_time = DictionaryUtil.GetLong(iResponse, "to_time");
        list.banner_image_url = DictionaryUtil.GetString(iResponse, "banner_image_url");
        list.moddt = DictionaryUtil.GetLong(iResponse, "moddt");
        // The list object is kept and refilled, so whoever holds it sees the new missions. OfType
        // drops the nulls that DeserializeDailyMission returns for missions without a reward.
        list.mission_list.Clear();
        list.mission_list.AddRange(DictionaryUtil.GetObjects(iResponse, "daily_mission").Select(DeserializeDailyMission).OfType<DailyMissionVO>());
    }

    /// <summary>Null for a mission without a reward. Of several rewards the first one is shown.</summary>
    public static DailyMissionVO? DeserializeDailyMission(Dictionary<string, object?> iResponse)
    {
        var rewards = RewardsOf(iResponse);
        // Accessories come singly, so for rewards with the accessory ids a, a, b the first one is
        // shown with the count 2; a first reward of another type gets 1.
        return rewards.Count == 0 ? null
            : new(DictionaryUtil.GetString(iResponse, "daily_mission_id"), DictionaryUtil.GetString(iResponse, "daily_mission_type"),
                DictionaryUtil.GetInt(iResponse, "target_times"), DictionaryUtil.GetInt(iResponse, "clear_times"),
                DictionaryUtil.GetLong(iResponse, "receive_time"),
                DictionaryUtil.GetListString(iResponse, "reward_order"), ItemBoxProxy.DeserializeReward(rewards[0], GetAccessoryCnt(rewards)));
    }

    public static void DailyMissionReceiveDeserialize(Dictionary<string, object?> iResponse)
    {
        var rewards = RewardsOf(iResponse);
        SVO.user_data.present_cnt += PresentBoxProxy.CountPresents(rewards);
        // With no rewards in the answer the shown reward is null, while the raw list is still
        // passed on, empty, so readers need no null check for it.
        SVO.dailyMission_reward = new(DictionaryUtil.GetListString(iResponse, "reward_order"),
            rewards.Count == 0 ? null : ItemBoxProxy.DeserializeReward(rewards[0], GetAccessoryCnt(rewards)), rewards);
    }

    /// <summary>
    /// Nothing is kept for display here; MissionReceiving counts the missions itself before it
    /// sends the request.
    /// </summary>
    public static void DailyMissionReceiveAllDeserialize(Dictionary<string, object?> iResponse) =>
        SVO.user_data.present_cnt += PresentBoxProxy.CountPresents(RewardsOf(iResponse));

    /// <summary>How many accessories the first reward stands for: answers name each one singly.</summary>
    public static int GetAccessoryCnt(List<Dictionary<string, object?>> aRewardList) =>
        aRewardList is [var first, ..] && DictionaryUtil.GetString(first, "reward_type") == OutGameConst.rewardtype_accessory
            ? aRewardList.Count(reward => DictionaryUtil.GetString(reward, "accessory_id") == DictionaryUtil.GetString(first, "accessory_id"))
            : 1;

    /// <summary>
    /// Copied into a list, because the callers need its count and its first entry as well as the
    /// whole.
    /// </summary>
    static List<Dictionary<string, object?>> RewardsOf(Dictionary<string, object?> data) => [.. DictionaryUtil.GetObjects(data, "daily_mission_reward")];
}
