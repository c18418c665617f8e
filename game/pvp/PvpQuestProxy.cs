/*
 * Sends the requests around a race, each through a BaseProxy slot of its own that callers can
 * watch. The handler given to Ask reads the answer into a local or into SVO, and the success
 * callback then passes the local on. PvpQuestStart leaves the quest number in SVO, where the
 * report after the race finds it, so a start has to come before a register. The ranking is the
 * exception: it is read from a fixed text without a request.
 */
using static Tomoshibi.QuestEventCommonMenuCtrl;

namespace Tomoshibi;

/// <summary>What racers ask the game's server: rooms to enter, the start of all, each one's result, and what an event or a rank gives.</summary>
public static partial class PvpQuestProxy
{
    /// <summary>
    /// Never asked here; GetPVPRanking sets its finish flag by hand so that callers can wait for it
    /// as for the other slots.
    /// </summary>
    public static readonly BaseProxy m_PvpRanking = new();
    public static readonly BaseProxy m_EventRewardListCall = new();
    public static readonly BaseProxy m_PvpQuestStart = new();
    public static readonly BaseProxy m_PvpQuestReady = new();
    public static readonly BaseProxy m_SearchRoomList = new();
    public static readonly BaseProxy m_CreateRoom = new();
    public static readonly BaseProxy m_PvpChangeOwner = new();
    public static readonly BaseProxy m_PvpQuestRegister = new();
    public static readonly BaseProxy m_Pvp2QuestRegister = new();
    public static readonly BaseProxy m_Pvp2RankRewardList = new();

    /// <summary>The callback hears of the rooms that wait for somebody; null when none does.</summary>
    public static void SearchRoomList(QuestVO questVO, string eventId, JoinMutual joinType, Action<List<string>?>? success, Action? error)
    {
        // Shared by two handlers: the answer's handler fills it and the success handler reads it,
        // so the first has to run before the second.
        List<string>? rooms = null;
        m_SearchRoomList.Ask("PvpSearchRoomList", DescribeRoom(questVO, eventId, joinType),
            data => rooms = CoopQuestProxy.RoomListDeserialize(data), () => success?.Invoke(rooms), error);
    }

    /// <summary>Others can find the room that the player has just made.</summary>
    public static void CreateRoom(QuestVO questVO, string eventId, JoinMutual joinType, Action<long>? success, Action? error)
    {
        var number = 0L;
        // The dictionary is built from pairs and throws on a repeated key, so DescribeRoom must
        // not bring a "room_id" itself. RoomName is read at the call, so the network room has to
        // be there already.
        m_CreateRoom.Ask("PvpCreateRoom", new(DescribeRoom(questVO, eventId, joinType).Prepend(new("room_id", SA.m_PhotonNetworkCtrl.RoomName))),
            data => number = DictionaryUtil.GetLong(data, "room_no"), () => success?.Invoke(number), error);
    }

    /// <param name="currentOwner">Whom the server still takes for the owner.</param>
    public static void PvpChangeOwner(long roomNo, long currentOwner, Action? success, Action? error) =>
        m_PvpChangeOwner.Ask("PvpChangeOwner", new() { ["room_no"] = roomNo, ["current_owner"] = currentOwner },
            static _ => SVO.battle_coop_party?.TakeOwnership(), success, error);

    /// <summary>
    /// Needs a party in SVO and throws without one. Only people are reported as members; npc racers
    /// are left out.
    /// </summary>
    public static void PvpQuestStart(long roomNo, Action<long>? success, Action? error)
    {
        var members = new List<Dictionary<string, object?>>();
        foreach (var member in SVO.battle_coop_party!.PlayerList.Where(static member => !member.npc))
            AddRequestParamToPvpPlayerInfo(members, member);
        var number = 0L;
        m_PvpQuestStart.Ask("PvpQuestStart", new() { ["room_no"] = roomNo, ["members"] = members }, data =>
        {
            number = DictionaryUtil.GetLong(data, "pvp_quest_no");
            // Replaces the whole start response. Describe later reads this number as coop_quest_no
            // when the race is reported.
            SVO.m_QuestStartResponseVO = new(number, []);
        }, () => success?.Invoke(number), error);
    }

    /// <summary>
    /// Tells the server the player's own character group and starting coins; it throws if no party
    /// is set. The answer's content is ignored, so only success or error matters.
    /// </summary>
    public static void PvpQuestReady(long questNo, Action? success, Action? error)
    {
        var own = SVO.battle_coop_party!.player;
        m_PvpQuestReady.Ask("PvpQuestReady",
            new() { ["pvp_quest_no"] = questNo, ["chara_group_id"] = own.chara?.chara_group_id, ["start_coin"] = own.default_coin },
            static _ => { }, success, error);
    }

    public static void EventRewardListCall(string eventId) =>
        m_EventRewardListCall.Ask("PvpQuestEventRewardList", new() { ["event_id"] = eventId }, DeserializeEventRewardList);

    /// <summary>
    /// Takes no callback: the rewards land in SVO, and the caller waits on the slot before reading
    /// them there.
    /// </summary>
    public static void Pvp2RankRewardList(string chapterId, string questId, int difficulty, int rarity) =>
        m_Pvp2RankRewardList.Ask("Pvp2RankRewardList",
            new() { ["chapter_id"] = chapterId, ["quest_id"] = questId, ["dificality"] = difficulty, ["rarity"] = rarity },
            static data => SVO.m_Pvp2RankRewardListResponseVO = Pvp2RankRewardListDeserialize(data));

    /// <summary>Answers at once: no server keeps a ranking.</summary>
    public static void GetPVPRanking(string eventId, Action<PvpRankingTop>? success)
    {
        // The callback runs before the flag is set, so whoever polls the flag finds the ranking
        // already delivered.
        success?.Invoke(PvPRankingListDeserialize((Dictionary<string, object?>)JSONUtil.Parse(FixedRanking)!));
        m_PvpRanking.m_callback_task_finish = true;
    }

    static Dictionary<string, object?> DescribeRoom(QuestVO quest, string eventId, JoinMutual joinType) =>
        CoopQuestProxy.DescribeRoom(quest, eventId, joinType);

    static void AddRequestParamToPvpPlayerInfo(List<Dictionary<string, object?>> members, CoopPlayerVO member) =>
        members.Add(new() { ["memid"] = member.user_id, ["chara_group_id"] = member.chara?.chara_group_id });
}
