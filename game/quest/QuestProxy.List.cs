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
            var campaign = DictionaryUtil.GetDictionary(main, "quest_key_campaign");
            SVO.main_quests = [.. DictionaryUtil.GetObjects(main, "part").Select(part => ListDeserialize_part(part, campaign))];
        }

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
            var before = SVO.event_chapters;
            SVO.event_chapters = [.. eventTypes.SelectMany(type => DictionaryUtil.GetObjects(events, type).Select(entry => ListDeserialize_event(entry, type, before)))];
        }
        return (DictionaryUtil.GetInt(data, "challengeable_level"), DictionaryUtil.GetString(data, "sentence_for_expiration"));
    }

    static QuestPartVO ListDeserialize_part(Dictionary<string, object?> entry, Dictionary<string, object?>? campaign)
    {
        var part = new QuestPartVO
        {
            part_no = DictionaryUtil.GetInt(entry, "part_no"),
            part_image_url = DictionaryUtil.GetString(entry, "part_image_url"),
            data_update_time = DictionaryUtil.GetLong(entry, "part_moddt"),
        };
        part.quests.AddRange(DictionaryUtil.GetObjects(entry, "chapter").Select(chapter => ListDeserialize_chapter(chapter, part.part_no, campaign, "", "")));
        return part;
    }

    /// <summary>With the events of the list before, so that a room that has opened since can be shown opening.</summary>
    static EventChapterListVO ListDeserialize_event(Dictionary<string, object?> entry, string type, List<EventChapterListVO>? before)
    {
        var campaign = DictionaryUtil.GetDictionary(entry, "quest_key_campaign");
        var read = new EventChapterListVO
        {
            event_type = type,
            event_id = DictionaryUtil.GetString(entry, "event_id"),
            from_time = DictionaryUtil.GetLong(entry, "from_time"),
            to_time = DictionaryUtil.GetLong(entry, "to_time"),
            actPointCampaignVO = campaign is null ? null : new(campaign),
            chapter_image_url = DictionaryUtil.GetString(entry, "chapter_image_url"),
            bg_image_url = DictionaryUtil.GetString(entry, "bg_image_url"),
            boss_image_url = DictionaryUtil.GetString(entry, "boss_image_url"),
            help_image_urls = DictionaryUtil.GetString(entry, "help_image_url").Split(':'),
            data_update_time = DictionaryUtil.GetLong(entry, "moddt"),
            featured_item_list = DictionaryUtil.GetListString(entry, "featured_item"),
        };
        foreach (var data in DictionaryUtil.GetObjects(entry, "chapter"))
        {
            var chapter = ListDeserialize_chapter(data, 0, campaign, type, read.event_id);
            if (chapter.from_time == 0)
                chapter.from_time = read.from_time;
            if (chapter.to_time == 0)
                chapter.to_time = read.to_time;
            read.chapter.Add(chapter);
        }

        read.is_unlock_continual_battle_room_chapter = type == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT
            && read.chapter is [.., var last] && !last.IsChapterLocked()
            && before?.Find(known => known.event_id == read.event_id) is { chapter: [.., var lastBefore] } && lastBefore.IsChapterLocked();
        read.GetClientMaster();
        return read;
    }

    static QuestListVO ListDeserialize_chapter(Dictionary<string, object?> entry, int part_no, Dictionary<string, object?>? campaign, string event_type, string event_id)
    {
        var chapter = new QuestListVO
        {
            remain_quest = DictionaryUtil.GetInt(entry, "remain_quest"),
            flag = DictionaryUtil.GetString(entry, "flag"),
            from_time = DictionaryUtil.GetLong(entry, "from_time"),
            to_time = DictionaryUtil.GetLong(entry, "to_time"),
            chapter_id = DictionaryUtil.GetString(entry, "chapter_id"),
            chapter_type = event_type.Length == 0 ? OutGameConst.CHAPTER_TYPE_NORMAL : OutGameConst.CHAPTER_TYPE_SPECIAL,
            event_type = event_type,
            event_id = event_id,
            actPointCampaignVO = campaign is null ? null : new(campaign),
        };
        chapter.chapter_no = IdNumber.Of(chapter.chapter_id);
        chapter.GetClientMaster();
        ListDeserialize_quest(entry, "quest", chapter.quest, part_no, chapter.chapter_type, QuestVO.QUEST_TYPE_NORMAL);
        ListDeserialize_quest(entry, "free_quest", chapter.free_quest, part_no, chapter.chapter_type, QuestVO.QUEST_TYPE_FREE);
        return chapter;
    }

    static void ListDeserialize_quest(Dictionary<string, object?> chapter, string key, Dictionary<int, List<QuestVO>> quests, int part_no, string chapter_type, string quest_type)
    {
        foreach (var entry in DictionaryUtil.GetObjects(chapter, key))
        {
            var ids = DictionaryUtil.GetString(entry, "quest_id").Split('-');
            foreach (var data in DictionaryUtil.GetObjects(entry, "dificality"))
            {
                var quest = new QuestVO
                {
                    part_no = part_no,
                    chapter_id = ids[0],
                    quest_id = ids.ElementAtOrDefault(1) ?? "",
                    chapter_type = chapter_type,
                    quest_type = quest_type,
                    flag = DictionaryUtil.GetString(data, "flag"),
                    difficulty = DictionaryUtil.GetInt(data, "dificality"),
                    cost = DictionaryUtil.GetInt(data, "cost"),
                    campaign_cost = DictionaryUtil.GetInt(data, "campaign_cost"),
                    battle_item_info = DictionaryUtil.GetString(data, "battle_item_info"),
                    clear_cnt = DictionaryUtil.GetInt(data, "clear_cnt"),
                    prev_clear_cnt = DictionaryUtil.GetInt(data, "clear_cnt"),
                    continue_cnt = DictionaryUtil.GetInt(data, "continue_cnt"),
                    mission_clear = DictionaryUtil.GetListBool(data, "mission_clear"),
                    limit_rank = DictionaryUtil.GetInt(data, "limit_rank"),
                    enlist_chara_group_id = DictionaryUtil.GetString(entry, "enlist_chara_group_id"),
                    enlist_chara_group_id_to_time = DictionaryUtil.GetLong(entry, "enlist_chara_group_id_to_time"),
                };
                var lists = DictionaryUtil.GetListString(data, "reward_order");
                if (lists.Contains("drop_reward"))
                    quest.m_RewardList = ItemBoxProxy.DeserializeRewardList(data, "drop_reward");
                if (lists.Contains("first_clear"))
                    quest.m_FirstClearList = ItemBoxProxy.DeserializeRewardList(data, "first_clear");
                if (DictionaryUtil.GetDictionary(entry, "bonus") is { } bonus)
                    ListDeserialize_bonus(bonus, quest.bonus);
                quest.GetClientMaster();

                if (!quests.TryGetValue(quest.difficulty, out var list))
                    quests[quest.difficulty] = list = [];
                list.Add(quest);
            }
        }
    }

    static void ListDeserialize_bonus(Dictionary<string, object?> data, QuestBonusVO bonus)
    {
        bonus.desc = DictionaryUtil.GetString(data, "desc");
        bonus.to_time = DictionaryUtil.GetLong(data, "to_time");
        bonus.bonus_id = DictionaryUtil.GetInt(data, "bonus_id");
        bonus.from_time = DictionaryUtil.GetLong(data, "from_time");
    }
}
