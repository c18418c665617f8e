/*
 * Sends the game's server the requests of players who fight together and puts the answers where
 * the game looks for them. Creating a room gives a room number, CoopQuestStart turns that into a
 * quest number, and CoopQuestReady stores the quest number with the drops in SVO.
 * CoopQuestRegister reads it from there, so it must come after CoopQuestReady has been answered.
 * Each request hands Ask one handler for the data, and most also pass callbacks for success and
 * error.
 */
using static Tomoshibi.QuestEventCommonMenuCtrl;

namespace Tomoshibi;

/// <summary>What players who fight together ask the game's server: rooms to enter, the start of all, each one's boxes and result.</summary>
public static class CoopQuestProxy
{
    public static readonly BaseProxy m_SearchRoomList = new();
    public static readonly BaseProxy m_CreateRoom = new();
    public static readonly BaseProxy m_CoopQuestStart = new();
    public static readonly BaseProxy m_CoopQuestReady = new();
    public static readonly BaseProxy m_CoopQuestRegister = new();
    public static readonly BaseProxy m_CoopChangeOwner = new();

    /// <summary>The callback hears of the rooms that wait for somebody; null when none does.</summary>
    public static void SearchRoomList(QuestVO questVO, string eventId, JoinMutual joinType, Action<List<string>?>? success, Action? error)
    {
        // Both lambdas share this local: the first fills it from the answer, the second hands it
        // on. That needs Ask to run the data handler before success.
        List<string>? rooms = null;
        m_SearchRoomList.Ask("CoopSearchRoomList", DescribeRoom(questVO, eventId, joinType),
            data => rooms = RoomListDeserialize(data), () => success?.Invoke(rooms), error);
    }

    /// <summary>Others can find the room that the player has just made.</summary>
    public static void CreateRoom(QuestVO questVO, string eventId, JoinMutual joinType, Action<long>? success, Action? error)
    {
        // The description is copied into a new table and room_id added to it. RoomName is read at
        // the moment of the call, so the room must already have its name by then.
        var number = 0L;
        m_CreateRoom.Ask("CoopCreateRoom", new(DescribeRoom(questVO, eventId, joinType)) { ["room_id"] = SA.m_PhotonNetworkCtrl.RoomName },
            data => number = DictionaryUtil.GetLong(data, "room_no"), () => success?.Invoke(number), error);
    }

    /// <summary>
    /// Names the members as they are now, so battle_coop_party must be set and everybody in place
    /// before the call.
    /// </summary>
    public static void CoopQuestStart(long roomNo, Action<long>? success, Action? error)
    {
        var number = 0L;
        m_CoopQuestStart.Ask("CoopQuestStart", new() { ["room_no"] = roomNo, ["members"] = DescribeMembers() },
            data => number = DictionaryUtil.GetLong(data, "coop_quest_no"), () => success?.Invoke(number), error);
    }

    public static void CoopQuestReady(long questNo, Action? success, Action? error)
    {
        // Needs battle_coop_party to be set. Each player sends only his own person and boost.
        var own = SVO.battle_coop_party!.player;
        // The answer is stored together with questNo, which GetCoopQuestRegisterParam sends back
        // later. Each drop keeps its rarity and token; the other three texts stay empty.
        m_CoopQuestReady.Ask("CoopQuestReady",
            new() { ["coop_quest_no"] = questNo, ["chara_group_id"] = own.chara?.chara_group_id, ["use_exp_boost"] = own.use_exp_boost },
            data => SVO.m_QuestStartResponseVO = new(questNo, [.. DictionaryUtil.GetObjects(data, "drop")
                .Select(static box => new DropVO((BoxRarity)DictionaryUtil.GetInt(box, "rarity"), DictionaryUtil.GetString(box, "drop_token"), "", "", ""))]),
            success, error);
    }

    /// <summary>
    /// Passes no callbacks: what comes of the answer is found in SVO once TakeResult has run.
    /// </summary>
    public static void CoopQuestRegister() => m_CoopQuestRegister.Ask("CoopQuestResult", GetCoopQuestRegisterParam(), TakeResult);

    /// <param name="currentOwner">Whom the server still takes for the owner.</param>
    public static void CoopChangeOwner(long roomNo, long currentOwner, Action? success, Action? error) =>
        m_CoopChangeOwner.Ask("CoopChangeOwner", new() { ["room_no"] = roomNo, ["current_owner"] = currentOwner },
            static _ => SVO.battle_coop_party?.TakeOwnership(), success, error);

    /// <summary>
    /// An empty list becomes null, so a caller has one test for "no room", and a list that does
    /// come has at least one entry.
    /// </summary>
    public static List<string>? RoomListDeserialize(Dictionary<string, object?> answer) =>
        DictionaryUtil.GetObjects(answer, "room").Select(static room => DictionaryUtil.GetString(room, "room_id"))
            .ToList() is { Count: > 0 } rooms ? rooms : null;

    /// <summary>
    /// Searching and creating share this description, so that a room is looked for by the same
    /// values it was made with. Chapter 3 and quest 12 give the quest_id "3-12".
    /// </summary>
    public static Dictionary<string, object?> DescribeRoom(QuestVO quest, string eventId, JoinMutual joinType) => new()
    {
        ["event_id"] = eventId,
        ["quest_id"] = $"{quest.chapter_id}-{quest.quest_id}",
        ["difficulty"] = quest.difficulty,
        ["scope"] = (int)joinType,
    };

    /// <summary>Everybody but computers, by place.</summary>
    public static List<Dictionary<string, object?>> DescribeMembers() => [.. SVO.battle_coop_party!.PlayerList.Where(static member => !member.npc)
        .Select(static member => new Dictionary<string, object?> { ["memid"] = member.user_id, ["chara_group_id"] = member.chara?.chara_group_id })];

    /// <summary>
    /// Starts from the outcome that QuestProxy makes and adds what belongs to a fight in company.
    /// The quest number is the one that CoopQuestReady stored.
    /// </summary>
    public static Dictionary<string, object?> GetCoopQuestRegisterParam()
    {
        var battle = SVO.m_QuestRegisterBattleVO;
        var param = QuestProxy.OutcomeOf(battle);
        param["coop_quest_no"] = SVO.m_QuestStartResponseVO.coop_quest_no;
        param["special_attack_cnt"] = battle.GetSpecialAttackCountToMyChara();
        param["contribution_score"] = 0;
        return param;
    }

    /// <summary>
    /// Only builds the object from the answer; storing it and changing the player's data is left to
    /// TakeResult.
    /// </summary>
    public static QuestRegisterResponseVO CoopQuestRegisterDeserialize(Dictionary<string, object?> answer) => new()
    {
        drop_reward = ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(answer, "drop_reward"), true, true, false, false),
        first_clear_reward = ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(answer, "first_clear_reward"), false, true, false, false),
        drop_copper_coin = DictionaryUtil.GetLong(answer, "drop_copper_coin"),
        drop_copper_coin_buff = DictionaryUtil.GetLong(answer, "drop_copper_coin_buff"),
        highest_score_after = DictionaryUtil.GetInt(answer, "highest_score_after"),
        rank_before = DictionaryUtil.GetInt(answer, "rank_before"),
        rank_after = DictionaryUtil.GetInt(answer, "rank_after"),
        exp = DictionaryUtil.GetLong(answer, "exp"),
        exp_before = DictionaryUtil.GetLong(answer, "exp_before"),
        exp_after = DictionaryUtil.GetLong(answer, "exp_after"),
        exp_table = DictionaryUtil.GetListLong(answer, "exp_table"),
        exp_boost = QuestProxy.DeserializeMandateVO(DictionaryUtil.GetDictionary(answer, "exp_boost")),
        quest_key = QuestProxy.DeserializeMandateVO(DictionaryUtil.GetDictionary(answer, "quest_key")),
        event_key = QuestProxy.DeserializeMandateVO(DictionaryUtil.GetDictionary(answer, "event_key")),
        next_quest_id = DictionaryUtil.GetString(answer, "next_quest_id"),
        party = QuestProxy.DeserializeCharaGrowthPatternResonse(DictionaryUtil.GetObjects(answer, "party")),
        chara_story_open = [.. DictionaryUtil.GetObjects(answer, "chara_story_open")],
    };

    static void TakeResult(Dictionary<string, object?> data)
    {
        // Stored first, so the result is already in SVO while the steps below run.
        var result = SVO.m_QuestRegisterResponseVO = CoopQuestRegisterDeserialize(data);
        QuestProxy.TakeGrowth(result);
        // Looks for new rewards before SyncUserdataFromReward gets the answer. Turned round, the
        // rewards could be compared with data that already holds them.
        SVO.m_IsNewRewardItems = RewardBase.FindNew(result.drop_reward);
        // This step and the next take the raw answer, since they read it for themselves and not
        // through the result object.
        PresentBoxProxy.TakeGranted(data);
        ItemBoxProxy.SyncUserdataFromReward(data);
    }
}
