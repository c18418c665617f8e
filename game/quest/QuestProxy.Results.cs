/*
 * Turns the answers to starting and finishing a battle into response objects. AnswerReader fills
 * the plain properties, then drops, rewards, party and the used item are set by hand. Growth comes
 * from the answer in a normal battle, but prologue and trial battles build it from the party, so
 * nobody gains levels. The code reads the helper, quest, party and player from SVO; it refreshes
 * the chosen helper in place, and the prologue path also replaces SVO.battle_party.
 */
namespace Tomoshibi;

public static partial class QuestProxy
{
    public static MandateVO? DeserializeMandateVO(Dictionary<string, object?>? a_response) => ItemBoxProxy.DeserializeMandateVO(a_response);

    public static QuestStartResponseVO DeserializeQuestStartResponse(Dictionary<string, object?> a_response)
    {
        // Needs both a lent character in the answer and a helper chosen for the battle; otherwise
        // the helper stays untouched. The existing CharaVO is changed, so others who hold it see
        // the new values.
        if (DictionaryUtil.GetDictionary(a_response, "helper_chara") is { } lent && SVO.battle_helper?.m_HelperChara is { } helper)
            RefreshHelper(helper, lent);
        var start = AnswerReader.Read<QuestStartResponseVO>(a_response);
        // This property has no Answered mark, so it is set after the general read.
        start.drop = DeserializeDropVO(DictionaryUtil.GetObjects(a_response, "drop"));
        return start;
    }

    /// <summary>
    /// The arguments go by position, and the last four are strings: token, chest, reward id, reward
    /// type. Swapping two of them would still compile.
    /// </summary>
    public static List<DropVO> DeserializeDropVO(IEnumerable<Dictionary<string, object?>> a_response) => [.. a_response.Select(static box => new DropVO(
        (BoxRarity)DictionaryUtil.GetInt(box, "rarity"), DictionaryUtil.GetString(box, "drop_token"), DictionaryUtil.GetString(box, "chest_id"),
        DictionaryUtil.GetString(box, "reward_id"), DictionaryUtil.GetString(box, "reward_type")))];

    /// <summary>As the owner has them now.</summary>
    static void RefreshHelper(CharaVO helper, Dictionary<string, object?> data)
    {
        helper.level = DictionaryUtil.GetInt(data, "level");
        helper.max_level = DictionaryUtil.GetInt(data, "max_level");
        helper.trust_state = DictionaryUtil.GetInt(data, "trust_state");
        helper.chara_id = DictionaryUtil.GetString(data, "chara_id");
        helper.chara_group_id = DictionaryUtil.GetString(data, "chara_group_id");
        // The answer calls this value "rank", unlike the property.
        helper.chara_rank = DictionaryUtil.GetInt(data, "rank");
        helper.trust_level = DictionaryUtil.GetInt(data, "trust_level");
        helper.costume_id = DictionaryUtil.GetString(data, "costume_id");
        helper.release_soul_id = DictionaryUtil.GetListString(data, "release_soul_id");
        // Replaces the whole slot list, so a slot missing from the answer is gone afterwards.
        helper.slot_normal = [.. DictionaryUtil.GetObjects(data, "slot").Select(slot => new CharaSlotVO
        {
            no = DictionaryUtil.GetInt(slot, "no"),
            limit_over = DictionaryUtil.GetInt(slot, "limit_over"),
            level = DictionaryUtil.GetInt(slot, "level"),
            accessory_id = DictionaryUtil.GetString(slot, "accessory_id"),
            type = DictionaryUtil.GetString(slot, "type"),
        })];
        // Comes last, when the new ids and slots are in place; called earlier it would meet a mix
        // of old and new values.
        helper.GetClientMaster();
    }

    public static QuestRegisterResponseVO QuestRegisterDeserialize(Dictionary<string, object?> a_response)
    {
        var result = AnswerReader.Read<QuestRegisterResponseVO>(a_response);
        // The two reward lists are read with different switches: the second is true for drops and
        // false for event points. Keep them apart when changing either call.
        result.drop_reward = ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(a_response, "drop_reward"), true, true, false, false);
        result.event_point_reward = ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(a_response, "event_point_reward"),
            true, false, false, false);
        result.party = DeserializeCharaGrowthPatternResonse(DictionaryUtil.GetObjects(a_response, "party"));
        // Without an "item" in the answer, the three consume properties keep their defaults.
        result.SetConsumeItem(DictionaryUtil.GetDictionary(a_response, "item"));
        return result;
    }

    public static List<CharaGrowthPatternResponseVO> DeserializeCharaGrowthPatternResonse(IEnumerable<Dictionary<string, object?>> a_response)
    {
        // The prologue path needs a quest with a master row whose battle type isn't scenario only.
        // A prologue quest that is pure scenario therefore falls through to the answer, while a
        // fought one ignores the answer's party entirely.
        if (SVO.battle_quest is { m_battle_quest_mast_VO: not (null or { battle_type: OutGameConst.BATTLE_TYPE_ONLY_SCENARIO }) } quest
            && quest.IsPrologueChapter())
            return CreatePrologueQuestCharaGrowthPatternResponse();
        return [.. a_response.Select(static chara =>
        {
            var growth = AnswerReader.Read<CharaGrowthPatternResponseVO>(chara);
            // The result of a battle shows no trust.
            growth.SetParam(growth.chara_id, 0, 0, 0, 0, []);
            return growth;
        })];
    }

    /// <summary>The prologue is fought by guests, who don't grow.</summary>
    public static List<CharaGrowthPatternResponseVO> CreatePrologueQuestCharaGrowthPatternResponse()
    {
        // The stage id joins chapter and quest, so chapter 1 and quest 2 look up "1-2". No current
        // quest or no row for it gives an empty list.
        if (SVO.battle_quest is not { } quest || tutorial_party_mast_Proxy.GetTutorialPartyByStageId($"{quest.chapter_id}-{quest.quest_id}") is not { } row)
            return [];
        // Besides supplying the members, this makes the tutorial party the current battle party,
        // which callers must expect.
        var party = SVO.battle_party = PartyVO.CreatePrologueParty(row);
        // OfType drops empty places, so the list has up to three entries with the leader first.
        return [.. new[] { party.leader_chara, party.sub1_chara, party.sub2_chara }.OfType<CharaVO>().Select(CreateTrialQuestDummyCharaGrowthPattern)];
    }

    /// <summary>The player and everybody else stay as they are.</summary>
    public static QuestRegisterResponseVO TrialQuestRegisterDeserialize(Dictionary<string, object?> a_response)
    {
        // Rank and experience come from the stored player rather than the answer, so a player of
        // rank 20 shows 20 before and 20 after.
        var player = SVO.user_data;
        // Properties not named here keep their defaults, so drop_reward and event_point_reward are
        // empty lists after a trial.
        return new()
        {
            fastest_clear_time_before = DictionaryUtil.GetLong(a_response, "fastest_clear_time_before"),
            fastest_clear_time_after = DictionaryUtil.GetLong(a_response, "fastest_clear_time_after"),
            highest_max_combo_before = DictionaryUtil.GetInt(a_response, "highest_max_combo_before"),
            highest_max_combo_after = DictionaryUtil.GetInt(a_response, "highest_max_combo_after"),
            highest_score_before = DictionaryUtil.GetLong(a_response, "highest_score_before"),
            highest_score_after = DictionaryUtil.GetLong(a_response, "highest_score_after"),
            first_clear = DictionaryUtil.GetBool(a_response, "first_clear"),
            first_clear_reward = ItemBoxProxy.DeserializeRewardList(a_response, "first_clear_reward"),
            mission_reward = ItemBoxProxy.DeserializeRewardList(a_response, "mission_reward"),
            quest_key = DeserializeMandateVO(DictionaryUtil.GetDictionary(a_response, "quest_key")),
            next_quest_id = DictionaryUtil.GetString(a_response, "next_quest_id"),
            rank_before = player.rank,
            rank_after = player.rank,
            exp = player.exp,
            exp_before = player.exp,
            exp_after = player.exp,
            exp_table = player.exp_table,
            party = CreateTrialQuestCharaGrowthPatternResponse(),
        };
    }

    /// <summary>
    /// A trial shows the leader alone; the subs are left out even if the party has them. No party
    /// or no leader gives an empty list.
    /// </summary>
    public static List<CharaGrowthPatternResponseVO> CreateTrialQuestCharaGrowthPatternResponse() =>
        SVO.battle_party?.leader_chara is { } leader ? [CreateTrialQuestDummyCharaGrowthPattern(leader)] : [];

    /// <summary>
    /// The current level is passed twice, so a character at level 40 goes in as 40 and 40, with
    /// zeros and empty lists for the rest. Null gives a default object instead of failing.
    /// </summary>
    public static CharaGrowthPatternResponseVO CreateTrialQuestDummyCharaGrowthPattern(CharaVO? a_charaVO) =>
        a_charaVO is null ? new() : new(a_charaVO.chara_id, a_charaVO.chara_group_id, a_charaVO.level, a_charaVO.level, 0, 0, 0, 0, 0, 0, [], 0, 0, 0, 0, []);
}
