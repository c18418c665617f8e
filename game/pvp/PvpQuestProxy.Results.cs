/*
 * Reports a finished race and takes in what it brought. Both kinds of race go through Register,
 * which asks the server only if Describe could build the parameters from the battle's record in
 * SVO. Each kind adds its own "pvp_party" part through a lambda. The answer is narrowed to the
 * keys in the set, read into a result, and stored in SVO by TakeResult. The battle's record and
 * the start response must therefore be in SVO before either register method is called.
 */
namespace Tomoshibi;

public static partial class PvpQuestProxy
{
    /// <summary>For a race whose record lacks the player: the server could make nothing of it.</summary>
    const string NoRecord = "errors.register.nosuchosdquest";

    /// <summary>All that a race changes. Whatever else a battle brings, it doesn't.</summary>
    static readonly HashSet<string> changed =
    [
        "quest_key", "fastest_clear_time_before", "fastest_clear_time_after", "highest_max_combo_before", "highest_max_combo_after",
        "highest_score_before", "highest_score_after", "helper_can_follow", "reward_order", "drop_copper_coin", "drop_copper_coin_buff",
        "first_clear", "rank_before", "rank_after", "exp", "exp_before", "exp_after", "exp_table", "max_party_cnt_before", "max_party_cnt_after",
        "max_salvage_cnt_before", "max_salvage_cnt_after", "event_point_before", "event_point_after",
        "general_event_point", "special_effect_event_point", "add_round_cnt", "curr_follow_cnt", "max_follow_cnt",
        "next_quest_id",
    ];

    /// <summary>After a race against each other.</summary>
    public static void PvpQuestRegister() =>
        Register(m_PvpQuestRegister, "PvpQuestResult", GetPvpQuestRegisterParam, static data => TakeResult(PvpQuestRegisterDeserialize(data), data));

    /// <summary>After a race together.</summary>
    public static void Pvp2QuestRegister() => Register(m_Pvp2QuestRegister, "Pvp2QuestResult", GetPvp2QuestRegisterParam, static data =>
    {
        (var result, SVO.m_Pvp2QuestRegisterResponseVO) = Pvp2QuestRegisterDeserialize(data);
        // The race's own response is already in SVO here, so it is there before the shared result
        // is stored and the rewards are handed on.
        TakeResult(result, data);
    });

    /// <summary>
    /// The parameters are built first. If they come back null, nothing is sent and the slot is
    /// refused with NoRecord, so whoever watches the slot still gets an outcome.
    /// </summary>
    static void Register(BaseProxy slot, string apiName, Func<Dictionary<string, object?>?> describe, Action<Dictionary<string, object?>> take)
    {
        if (describe() is { } param)
            slot.Ask(apiName, param, take);
        else
            slot.Refuse(NoRecord);
    }

    /// <summary>Null when the player is not in the race's record.</summary>
    public static Dictionary<string, object?>? GetPvpQuestRegisterParam() => Describe(static (race, own) => new()
    {
        ["chara_id"] = own.chara_id,
        ["coin"] = own.coin,
        ["rank"] = race.GetOrderFromUserID(own.user_id) + 1,
        ["item_use"] = own.item_use,
    });

    /// <inheritdoc cref="GetPvpQuestRegisterParam"/>
    public static Dictionary<string, object?>? GetPvp2QuestRegisterParam() => Describe(static (race, own) => new()
    {
        ["chara_id"] = own.chara_id,
        ["coin_self"] = own.coin,
        ["rank"] = race.GetPvp2OrderFromUserID(own.user_id) + 1,
        ["item_use"] = own.item_use,
        ["coin_each"] = race.m_Pvp.ConvertAll(static racer => new Dictionary<string, object?> { ["chara_id"] = racer.chara_id, ["coin"] = racer.coin }),
    });

    /// <summary>
    /// Builds what both kinds of race send and leaves "pvp_party" to the lambda. The lambda runs
    /// only when the player was found in m_Pvp, and the order methods sort that same list, so their
    /// index is at least 0 here: the winner's 0 is sent as rank 1.
    /// </summary>
    static Dictionary<string,
        object?>? Describe(Func<PvpQuestRegisterBattleVO, PvpQuestRegisterBattleVO.PvpCategoryRankingData, Dictionary<string, object?>> describeParty)
    {
        var battle = SVO.m_QuestRegisterBattleVO;
        if (battle.m_PvpVo is not { } race || race.GetPvpCategoryDataFromUserID(SVO.user_id) is not { } own)
            return null;
        // The quest number is read from the start response, which PvpQuestStart writes, and not
        // from the battle's record.
        return new()
        {
            ["pvp_quest_no"] = SVO.m_QuestStartResponseVO.coop_quest_no,
            ["result"] = battle.m_QuestResult,
            ["enemy"] = battle.m_Enemy,
            ["special_attack_cnt"] = battle.GetSpecialAttackCountToMyChara(),
            ["clear_time"] = battle.m_ClearTime,
            ["max_combo"] = battle.m_MaxCombo,
            ["ttl_damage"] = (int)battle.m_GaveDamage,
            ["ttl_damage_get"] = (int)battle.m_ReceiveDamage,
            ["use_auto"] = battle.m_IsUseAutoMode ? 1 : 0,
            ["current_auto"] = battle.m_CurrentAutoMode,
            ["distance"] = own.distance,
            ["pvp_party"] = describeParty(race, own),
        };
    }

    /// <summary>Nobody grows in a race, but the result shows who ran.</summary>
    public static QuestRegisterResponseVO PvpQuestRegisterDeserialize(Dictionary<string, object?> answer)
    {
        // Keys outside the set are dropped before reading, so their fields keep the defaults of a
        // new result. A field that a race should start to change needs its key in the set, or has
        // to be filled by hand as below.
        var result = AnswerReader.Read<QuestRegisterResponseVO>(new(answer.Where(static entry => changed.Contains(entry.Key))));
        result.event_point_reward = ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(answer, "event_point_reward"),
            true, false, false, false);
        // Taken from the party and not from the answer. Only the two ids are set; a racer without
        // a character gets empty ids, and without a party the list is empty.
        result.party = [.. (SVO.battle_coop_party?.PvpPlayerList ?? [])
            .Select(static racer =>
                new CharaGrowthPatternResponseVO { chara_id = racer.chara?.chara_id ?? "", chara_group_id = racer.chara?.chara_group_id ?? "" })];
        return result;
    }

    public static (QuestRegisterResponseVO Result, Pvp2QuestRegisterResponseVO Race) Pvp2QuestRegisterDeserialize(Dictionary<string, object?> answer)
    {
        // Final coins are matched to racers by position, so they must come in the order of m_Pvp,
        // which is also the order of "coin_each" in the request. Final coins of 120 and 80 for
        // racers who held 100 and 90 give differences of 20 and -10. Zip stops at the shorter
        // list, so without a race there are no differences.
        var final = DictionaryUtil.GetListInt(answer, "coin_final_each");
        var racers = SVO.m_QuestRegisterBattleVO.m_PvpVo?.m_Pvp ?? [];
        return (PvpQuestRegisterDeserialize(answer),
            new(DictionaryUtil.GetString(answer, "rank"), DictionaryUtil.GetInt(answer, "next_rank"),
                final, DictionaryUtil.GetInt(answer, "coin_bonus_magnification"),
                [.. final.Zip(racers, static (coins, racer) => coins - racer.coin)],
                ItemBoxProxy.DeserializeRewardListGroupingForPvp(DictionaryUtil.GetListDictionary(answer, "coin_rank_reward"))));
    }

    /// <summary>
    /// Gets the raw answer beside the result, because the keys that PresentBoxProxy and
    /// ItemBoxProxy look at needn't be among those that the result keeps.
    /// </summary>
    static void TakeResult(QuestRegisterResponseVO result, Dictionary<string, object?> data)
    {
        SVO.m_QuestRegisterResponseVO = result;
        // Whoever gave up has paid, too, and nothing has told him yet.
        QuestProxy.TakeActionPoints(result.quest_key);
        // What a place brings is given at once.
        PresentBoxProxy.TakeGranted(data);
        ItemBoxProxy.SyncUserdataFromReward(data);
    }
}
