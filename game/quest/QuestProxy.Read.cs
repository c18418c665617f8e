/*
 * Turns answers about helpers, event rewards and the continuous battle room into state held on
 * SVO. Each public reader takes the parsed answer, and the call methods of this class hand them to
 * Ask. The status reader builds a new room and stores it in SVO.continual_battle_room. The reset
 * reader changes that same room in place, then swaps the event's chapters in SVO.event_chapters,
 * so without a loaded room it still refreshes the chapters.
 */
namespace Tomoshibi;

public static partial class QuestProxy
{
    public static void HelperListDeserialize(Dictionary<string, object?> a_response)
    {
        // Emptied first because the loop appends; without this a second answer would list the
        // helpers twice.
        SVO.helper_list.Clear();
        foreach (var entry in DictionaryUtil.GetObjects(a_response, "helper_list"))
        {
            var helper = AnswerReader.Read<HelperVO>(entry);
            // The favourites are read from the same entry into the array that the helper already
            // holds, so this has to follow the general read.
            CharaProxy.DeserializeFavoriteChara(helper.favorite.chara_array, entry);
            SVO.helper_list.Add(helper);
        }
    }

    public static void DeserializeEventRewardList(Dictionary<string, object?> a_response)
    {
        var event_id = DictionaryUtil.GetString(a_response, "event_id");
        // An answer for an event that SVO doesn't hold is dropped and changes nothing.
        if (SVO.FindEvent(event_id) is not { } chapter)
            return;
        chapter.total_event_point = DictionaryUtil.GetInt(a_response, "total_event_point");
        chapter.event_point_rewards = DeserializeEventReward(DictionaryUtil.GetObjects(a_response, "point"));
    }

    public static List<ScenarioEventPointRewardVO> DeserializeEventReward(IEnumerable<Dictionary<string, object?>> a_rewardList) =>
        [.. a_rewardList.Select(AnswerReader.Read<ScenarioEventPointRewardVO>)];

    /// <summary>The last battles in a room, who holds its quests, and what is worn there.</summary>
    public static void DeserializeContinuousBattleStatus(Dictionary<string, object?> a_response, string event_id)
    {
        // Dropped before reading starts, so a failure halfway leaves no room rather than the
        // previous one.
        SVO.continual_battle_room = null;
        // Three maps from chapter to quest to a party of three. The first and third hold chara_id,
        // the second chara_group_id.
        var (last, clear, clearIds) = (new Dictionary<string, Dictionary<string, string?[]>>(),
            new Dictionary<string, Dictionary<string, string?[]>>(), new Dictionary<string, Dictionary<string, string?[]>>());
        foreach (var chapter in DictionaryUtil.GetObjects(a_response, "chapter"))
        {
            var chapter_id = DictionaryUtil.GetString(chapter, "chapter_id");
            // The local names point to the same dictionaries as the outer maps, so adding to them
            // fills the maps. A chapter without parties still gets its empty entries.
            var (lastHere, clearHere, clearIdsHere) = (last[chapter_id] = [], clear[chapter_id] = [], clearIds[chapter_id] = []);
            foreach (var quest in DictionaryUtil.GetObjects(chapter, "quest"))
                foreach (var party in DictionaryUtil.GetObjects(quest, "party"))
                {
                    var quest_id = DictionaryUtil.GetString(quest, "quest_id");
                    // Leader, first sub, second sub, in that order. A character without a master
                    // row leaves null in its place, so the array keeps its length of three.
                    var members = Array.ConvertAll(["leader_chara_id", "sub1_chara_id", "sub2_chara_id"],
                        key => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(DictionaryUtil.GetString(party, key)));
                    var ids = Array.ConvertAll(members, static row => row?.chara_id);
                    var flag = DictionaryUtil.GetString(party, "flag");
                    // TryAdd keeps the first party for a quest; a later one with the same flag is
                    // ignored.
                    if (flag == ContinualBattleRoomVO.LAST_PARTY_FLAG)
                        lastHere.TryAdd(quest_id, ids);
                    else if (flag == ContinualBattleRoomVO.CLEAR_PARTY_FLAG
                        && clearHere.TryAdd(quest_id, Array.ConvertAll(members, static row => row?.chara_group_id)))
                        clearIdsHere.TryAdd(quest_id, ids);
                }
        }

        var equipment = new Dictionary<string, List<CharaSlotVO>>();
        foreach (var entry in DictionaryUtil.GetObjects(a_response, "slots"))
            equipment[DictionaryUtil.GetString(entry, "chara_group_id")] = ContinuousBattleProxy.ReadSlots(entry);

        // Stored before the cert is known; SetCert below then completes this same object.
        var room = SVO.continual_battle_room = new(event_id, DictionaryUtil.GetListLong(a_response, "accessory"),
            equipment, last, clear, clearIds, DictionaryUtil.GetString(a_response, "last_quest_id"));
        if (DictionaryUtil.GetDictionary(a_response, "cert") is { } cert)
            room.SetCert(DictionaryUtil.GetListString(cert, "accessory"),
                DictionaryUtil.GetString(cert, "leader_chara_id"), DictionaryUtil.GetString(cert, "costume_id"),
                DictionaryUtil.GetInt(cert, "chara_count"), DictionaryUtil.GetInt(cert, "accessory_count"));
        else
            room.SetCert(null, "", "", 0, 0);
    }

    public static void DeserializeContinuousBattleResetStatus(Dictionary<string, object?> a_response, string event_id, string chapter_id)
    {
        // The room must be loaded for the answer's released accessories to be applied; the clear
        // parties and their ids are removed together to stay in step.
        if (SVO.continual_battle_room is { } room)
        {
            room.RemoveClearParty(chapter_id);
            room.RemoveClearIds(chapter_id);
            room.RemoveLockedAccessory(DictionaryUtil.GetListLong(a_response, "released_accessory"));
            room.SetCert(null, "", "", 0, 0);
        }
        // Serves both as the key in the answer and as the event type given to the chapter reader.
        const string Room = OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT;
        // Old chapters go before the new ones are appended, or the event would appear twice. The
        // new ones land at the end of the list.
        SVO.event_chapters.RemoveAll(chapter => chapter.event_id == event_id);
        SVO.event_chapters.AddRange(DictionaryUtil.GetObjects(a_response, Room).Select(static entry => ListDeserialize_event(entry, Room, null)));
    }
}
