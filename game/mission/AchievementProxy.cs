/*
 * Asks the server for achievement lists and for their rewards, and writes the answers into SVO.
 * Each Call method hands its proxy a request name, parameters and a method that takes the answer
 * apart. The list answers end in Fill, which joins achievements and awards into one list. The
 * receive answers go through Receive, which first syncs the user data and then builds
 * SVO.achievement_reward.
 */
namespace Tomoshibi;

/// <summary>The achievements: those that stay, those of events, and their rewards.</summary>
public static class AchievementProxy
{
    /// <summary>
    /// Serves both the plain and the platform's list: AchievementListCall picks the reader by its
    /// flag, and the reader decides which list in SVO is filled.
    /// </summary>
    static readonly BaseProxy m_AchievementListProxy = new();
    static readonly BaseProxy m_EventAchievementListProxy = new();
    static readonly BaseProxy m_AchievementReceiveProxy = new();
    static readonly BaseProxy m_AchievementReceiveAllProxy = new();

    public static BaseProxy AchievementListProxy => m_AchievementListProxy;
    public static BaseProxy EventAchievementListProxy => m_EventAchievementListProxy;
    public static BaseProxy AchievementReceiveProxy => m_AchievementReceiveProxy;
    public static BaseProxy AchievementReceiveAllProxy => m_AchievementReceiveAllProxy;

    /// <summary><paramref name="_isGpgs"/> asks for those that the platform's game services know too.</summary>
    public static void AchievementListCall(bool _isGpgs, Action? callback = null, Action? error_callbak = null) =>
        m_AchievementListProxy.Ask("AchievementList", new() { ["gpgs"] = _isGpgs },
            _isGpgs ? DeserializeGpgsAchievementList : DeserializeAchievementList, callback, error_callbak);

    public static void EventAchievementListCall(Action? callback = null, Action? error_callbak = null) =>
        m_EventAchievementListProxy.Ask("EventAchievementList", [], DeserializeEventAchievementList, callback, error_callbak);

    public static void AchievementReceiveRewardCall(string _achievementID, Action? callback = null, Action? error_callbak = null) =>
        m_AchievementReceiveProxy.Ask("AchievementReceive", new() { ["achievement_id"] = _achievementID },
            static data => Receive(data, false), callback, error_callbak);

    public static void AchievementReceiveAllRewardCall(IReadOnlyList<string> _achievementIDList, Action? callback = null, Action? error_callbak = null) =>
        m_AchievementReceiveAllProxy.Ask("AchievementReceiveAll", new() { ["achievement_ids"] = _achievementIDList },
            static data => Receive(data, true), callback, error_callbak);

    public static void DeserializeAchievementList(Dictionary<string, object?> iResponse)
    {
        var achievements = SVO.achievement_list;
        achievements.banner_image_url = DictionaryUtil.GetString(iResponse, "banner_image_url");
        achievements.moddt = DictionaryUtil.GetLong(iResponse, "moddt");
        achievements.mission_category = MissionCategory.DAILY;
        achievements.tab_category = eDailyMission_TabCategory.ACHIEVEMENT;
        // The sorted list is a cache built from the old entries; without this reset
        // GetSortAchieveList(false) would go on returning them after Fill.
        achievements.ResetSortList();
        Fill(achievements, iResponse);
    }

    public static void DeserializeGpgsAchievementList(Dictionary<string, object?> iResponse) => Fill(SVO.gpgs_achievement_list, iResponse);

    /// <summary>Before the events stands a list for every mission of each category.</summary>
    public static void DeserializeEventAchievementList(Dictionary<string, object?> iResponse)
    {
        var lists = SVO.event_achievement_list;
        // The collection is kept and refilled, so an answer without events leaves just the four
        // category lists, at places 0 to 3.
        lists.Clear();
        lists.AddRange(new[] { MissionCategory.AWAKE, MissionCategory.DAILY, MissionCategory.EVENT, MissionCategory.TITLE }.Select(CreateAllAchivementData));
        foreach (var group in DictionaryUtil.GetObjects(iResponse, "event_achievement_list"))
        {
            var achievements = AnswerReader.Read<AchievementListVO>(group);
            // The list member carries no Answered mark, so its entries are read separately here,
            // from the same group.
            Fill(achievements, group);
            lists.Add(achievements);
        }
    }

    public static AchievementListVO CreateAllAchivementData(MissionCategory missionCategory)
    {
        const long Last = 9999;
        return new() { tab_category = eDailyMission_TabCategory.ALL, mission_category = missionCategory, disp_end = Last, moddt = Last };
    }

    /// <summary>The rewards lie in the present box; people and titles among them are shown at once.</summary>
    public static void AchievementReceiveDeserialize(Dictionary<string, object?> iResponse, bool isAllReceive)
    {
        var entries = DictionaryUtil.GetObjects(iResponse, "incentive").ToList();
        var people = new List<CharaRewardVO>();
        var awards = new List<AwardRewardVO>();
        var accessories = 0;
        string? accessory = null;
        foreach (var entry in entries)
        {
            if (DictionaryUtil.GetString(entry, "chara_id").Length > 0)
            {
                if (ItemBoxProxy.DeserializeReward(entry, 1) is CharaRewardVO person)
                    people.Add(person);
            }
            else if (DictionaryUtil.GetString(entry, "award_id").Length > 0)
            {
                if (ItemBoxProxy.DeserializeReward(entry, 1) is AwardRewardVO award)
                    awards.Add(award);
            }
            else if (!isAllReceive)
            {
                var id = DictionaryUtil.GetString(entry, "accessory_id");
                if (id.IsNullOrNullStringOrEmpty())
                {
                    // Compares references, so this asks whether it is the very first entry. If
                    // that one is no accessory, there is nothing to count for the single reward,
                    // and the loop ends with accessories at 0.
                    if (entry == entries[0])
                        break;
                    continue;
                }
                // The first accessory id found sets which one is counted: ids a, a, b give 2,
                // which becomes the amount of the single reward.
                accessory ??= id;
                if (id == accessory)
                    accessories++;
            }
        }

        // Null for a receive of all or an empty answer. Otherwise the first entry stands for the
        // reward, while the raw entries are still passed on whole.
        var single = isAllReceive || entries.Count == 0 ? null : ItemBoxProxy.DeserializeReward(entries[0], accessories);
        var stories = DictionaryUtil.GetObjects(iResponse, "chara_story_open").ToList();
        // Adds to the count, so reading the same answer twice would count its presents twice.
        SVO.user_data.present_cnt += PresentBoxProxy.CountPresents(entries);
        SVO.achievement_reward = new(DictionaryUtil.GetListString(iResponse, "reward_order"), single, entries, stories, people, awards);
        PresentBoxProxy.CharaStoryListDeserialize(stories);
    }

    static void Receive(Dictionary<string, object?> data, bool all)
    {
        // Comes first, so that the presents are added to the user data as the sync left it.
        ItemBoxProxy.SyncUserdataFromReward(data);
        AchievementReceiveDeserialize(data, all);
    }

    static void Fill(AchievementListVO achievements, Dictionary<string, object?> data)
    {
        achievements.list.Clear();
        // The order of the server must survive, because AchievementListVO recognises a series by
        // comparing neighbours. Awards go behind the achievements.
        achievements.list.AddRange(AnswerReader.ReadList<AchievementVO>(data, "achievements"));
        achievements.list.AddRange(DictionaryUtil.GetObjects(data, "awards").Select(AchievementVO.InstanceAward));
    }
}
