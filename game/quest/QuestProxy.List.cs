/*
 * Turns the server's quest list into the story parts and events kept in SVO. ListDeserialize is
 * the way in: it sends parts through ListDeserialize_part and events through
 * ListDeserialize_event, and both build their chapters with ListDeserialize_chapter, which has
 * ListDeserialize_quest fill the quests. At each level AnswerReader reads the plain properties
 * first, and then the code adds what is nested, inherited or looked up in the master. The event
 * path also needs the previous list, to notice a room that has just been unlocked.
 */
namespace Tomoshibi;

public static partial class QuestProxy
{
    /// <summary>The kinds of events, in the order in which the game has them. One more, "A", is sent but never shown.</summary>
    static readonly string[] eventTypes =
    [
        OutGameConst.EVENT_TYPE_SPECIAL, OutGameConst.EVENT_TYPE_CHALLENGE_EVENT, OutGameConst.EVENT_TYPE_SCENARIO_EVENT, OutGameConst.EVENT_TYPE_CHARA_EVENT,
        OutGameConst.EVENT_TYPE_MARATHON_EVENT, OutGameConst.EVENT_TYPE_HIGHLEVEL_EVENT, OutGameConst.EVENT_TYPE_LEVELUP_EVENT,
        OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT, OutGameConst.EVENT_TYPE_OLD_BREEDING_EVENT, OutGameConst.EVENT_TYPE_COOP,
        OutGameConst.EVENT_TYPE_PVP, OutGameConst.EVENT_TYPE_PVP2, OutGameConst.EVENT_TYPE_GUEST, OutGameConst.EVENT_TYPE_EXP_TRAINING_EVENT,
        OutGameConst.EVENT_TYPE_ACCESSORY_TRIAL_EVENT, OutGameConst.EVENT_TYPE_TRAINING,
    ];

    /// <summary>An answer without the story keeps the story, one without events the events.</summary>
    public static (int ChallengeableLevel, string Expiration) ListDeserialize(Dictionary<string, object?> data)
    {
        if (DictionaryUtil.GetDictionary(data, "main") is { } main)
        {
            // The campaign is sent once for the whole story, so it is passed down to the chapters
            // of each part.
            var campaign = DictionaryUtil.GetDictionary(main, "quest_key_campaign");
            SVO.main_quests = [.. DictionaryUtil.GetObjects(main, "part").Select(part => ListDeserialize_part(part, campaign))];
        }

        // Unlike the story and the events, tickets and button images are not guarded: each call
        // overwrites them.
        SVO.user_data.challenge_ticket = DictionaryUtil.GetInt(data, "challenge_ticket");
        SVO.user_data.max_challenge_ticket = DictionaryUtil.GetInt(data, "max_challenge_ticket");
        SVO.m_NormalQuestButtonUrl = DictionaryUtil.GetString(data, "general_image_url");
        SVO.m_SpecialQuestButtonUrl = DictionaryUtil.GetString(data, "special_image_url");
        SVO.m_EventQuestButtonUrl = DictionaryUtil.GetString(data, "event_image_url");
        SVO.m_NormalQuestButtonUpdateTime = DictionaryUtil.GetLong(data, "general_moddt");
        SVO.m_SpecialQuestButtonUpdateTime = DictionaryUtil.GetLong(data, "special_moddt");
        SVO.m_EventQuestButtonUpdateTime = DictionaryUtil.GetLong(data, "event_moddt");

        if (DictionaryUtil.GetDictionary(data, "event") is { } events)
        {
            // The list from the last answer, null at first, is kept at hand because
            // ListDeserialize_event compares the new rooms with it.
            var before = SVO.event_chapters;
            // The new list follows the order of eventTypes, not that of the answer. A kind missing
            // from the array is not read at all.
            SVO.event_chapters =
                [.. eventTypes.SelectMany(type => DictionaryUtil.GetObjects(events, type).Select(entry => ListDeserialize_event(entry, type, before)))];
        }
        return (DictionaryUtil.GetInt(data, "challengeable_level"), DictionaryUtil.GetString(data, "sentence_for_expiration"));
    }

    static QuestPartVO ListDeserialize_part(Dictionary<string, object?> entry, Dictionary<string, object?>? campaign)
    {
        var part = AnswerReader.Read<QuestPartVO>(entry);
        // The empty event type marks these chapters as story; ListDeserialize_chapter derives the
        // chapter type from it.
        part.quests.AddRange(DictionaryUtil.GetObjects(entry, "chapter").Select(chapter => ListDeserialize_chapter(chapter, part.part_no, campaign, "", "")));
        return part;
    }

    /// <summary>With the events of the list before, so that a room that has opened since can be shown opening.</summary>
    static EventChapterListVO ListDeserialize_event(Dictionary<string, object?> entry, string type, List<EventChapterListVO>? before)
    {
        var campaign = DictionaryUtil.GetDictionary(entry, "quest_key_campaign");
        var read = AnswerReader.Read<EventChapterListVO>(entry);
        read.event_type = type;
        // Several image addresses arrive in one string, parted by colons: "a:b" becomes two
        // entries.
        read.help_image_urls = DictionaryUtil.GetString(entry, "help_image_url").Split(':');
        foreach (var data in DictionaryUtil.GetObjects(entry, "chapter"))
        {
            // Event chapters get part number 0, which belongs to no story part;
            // IsClearedQuestWithADV searches the story only for numbers above 0.
            var chapter = ListDeserialize_chapter(data, 0, campaign, type, read.event_id);
            // A chapter without times of its own takes those of its event. Left at 0 it would
            // count as open without limit, since IsInHeldTime treats 0 as no bound.
            if (chapter.from_time == 0)
                chapter.from_time = read.from_time;
            if (chapter.to_time == 0)
                chapter.to_time = read.to_time;
            read.chapter.Add(chapter);
        }

        // Must run after the loop, because it looks at the last chapter. It is true only if the
        // same event was in the previous list with its last chapter locked and that of the new
        // list is not; on the first answer it is false.
        read.is_unlock_continual_battle_room_chapter = type == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT
            && ListDeserialize_contiualBattleRoomEvent(read, before);
        read.GetClientMaster();
        return read;
    }

    /// <summary>Its last chapter was locked and is so no more.</summary>
    static bool ListDeserialize_contiualBattleRoomEvent(EventChapterListVO room, List<EventChapterListVO>? before) =>
        room.chapter is [.., var last] && !last.IsChapterLocked()
        && before?.Find(known => known.event_id == room.event_id) is { chapter: [.., var lastBefore] } && lastBefore.IsChapterLocked();

    /// <summary>
    /// Builds a chapter for the story or an event. An empty event_type means story and gives the
    /// normal chapter type, any other the special one.
    /// </summary>
    static QuestListVO ListDeserialize_chapter(Dictionary<string, object?> entry, int part_no,
        Dictionary<string, object?>? campaign, string event_type, string event_id)
    {
        var chapter = AnswerReader.Read<QuestListVO>(entry);
        chapter.chapter_type = event_type.Length == 0 ? OutGameConst.CHAPTER_TYPE_NORMAL : OutGameConst.CHAPTER_TYPE_SPECIAL;
        (chapter.event_type, chapter.event_id) = (event_type, event_id);
        // Each chapter gets an object of its own, read from the same data; null means no campaign.
        chapter.actPointCampaignVO = campaign is null ? null : AnswerReader.Read<QuestCampaignVO>(campaign);
        // The number comes from chapter_id, so the reader must have run first; the master lookup
        // below needs the id too. An id without a readable number gives 0.
        chapter.chapter_no = IdNumber.Of(chapter.chapter_id);
        chapter.GetClientMaster();
        ListDeserialize_quest(entry, "quest", chapter.quest, part_no, chapter.chapter_type, QuestVO.QUEST_TYPE_NORMAL);
        ListDeserialize_quest(entry, "free_quest", chapter.free_quest, part_no, chapter.chapter_type, QuestVO.QUEST_TYPE_FREE);
        return chapter;
    }

    /// <summary>
    /// Makes one QuestVO for each difficulty of an entry and files it under that difficulty. A
    /// quest sent with difficulties 1 and 2 thus ends up in two lists and is counted twice by
    /// QuestListVO.
    /// </summary>
    static void ListDeserialize_quest(Dictionary<string, object?> chapter, string key,
        Dictionary<int, List<QuestVO>> quests, int part_no, string chapter_type, string quest_type)
    {
        foreach (var entry in DictionaryUtil.GetObjects(chapter, key))
        {
            // The id joins chapter and quest: "a-b" gives chapter_id "a" and quest_id "b", and
            // without a dash quest_id is empty. GetQuestStartParam joins them again in the same
            // way.
            var ids = DictionaryUtil.GetString(entry, "quest_id").Split('-');
            foreach (var data in DictionaryUtil.GetObjects(entry, "dificality"))
            {
                var quest = AnswerReader.Read<QuestVO>(data);
                (quest.part_no, quest.chapter_id, quest.quest_id) = (part_no, ids[0], ids.ElementAtOrDefault(1) ?? "");
                (quest.chapter_type, quest.quest_type) = (chapter_type, quest_type);
                // Keeps the count as it was when the list was read, so that a later change of
                // clear_cnt can be told from it.
                quest.prev_clear_cnt = quest.clear_cnt;
                // The group and its end time stand on the entry, not on the difficulty, so they
                // are the same for each difficulty of the quest.
                quest.enlist_chara_group_id = DictionaryUtil.GetString(entry, "enlist_chara_group_id");
                quest.enlist_chara_group_id_to_time = DictionaryUtil.GetLong(entry, "enlist_chara_group_id_to_time");
                // reward_order names the reward lists to take. One that is not named is not read,
                // and the quest keeps its initial value for it.
                var lists = DictionaryUtil.GetListString(data, "reward_order");
                if (lists.Contains("drop_reward"))
                    quest.m_RewardList = ItemBoxProxy.DeserializeRewardList(data, "drop_reward");
                if (lists.Contains("first_clear"))
                    quest.m_FirstClearList = ItemBoxProxy.DeserializeRewardList(data, "first_clear");
                // The bonus is read from the entry as well, so the difficulties share its values.
                ListDeserialize_bonus(entry, quest.bonus);
                quest.GetClientMaster();

                // The list for a difficulty is made when its first quest arrives, so a difficulty
                // without quests has no key.
                if (!quests.TryGetValue(quest.difficulty, out var list))
                    quests[quest.difficulty] = list = [];
                list.Add(quest);
            }
        }
    }

    static void ListDeserialize_bonus(Dictionary<string, object?> quest, QuestBonusVO bonus)
    {
        // Fills the quest's existing object instead of replacing it; without a bonus in the answer
        // it stays as it was.
        if (DictionaryUtil.GetDictionary(quest, "bonus") is { } data)
            AnswerReader.Fill(bonus, data);
    }
}
