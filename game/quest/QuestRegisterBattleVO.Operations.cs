/*
 * Fills the battle record while the fight runs and answers small questions about it. AddParty,
 * AddEnemy and AddBreak find or create a dictionary by id through Entry and write into it; AddPvp
 * does the same for racers by user id. RecordReset clears the running figures for another try.
 */
namespace Tomoshibi;

public sealed partial class QuestRegisterBattleVO
{
    /// <summary>
    /// Sets the count rather than adding to it, so callers pass the total so far.
    /// </summary>
    public void AddParty(string char_id, int super_skill_count) => Entry(m_Party, "chara_id", char_id)["special_attack_cnt"] = super_skill_count;

    public void AddEnemy(string enemy_id)
    {
        var entry = Entry(m_Enemy, "enemy_id", enemy_id);
        // A new entry has no count, which must read as 0 for the first defeat to give 1.
        entry["kill_cnt"] = DictionaryUtil.GetInt(entry, "kill_cnt") + 1;
    }

    /// <summary>A blow went through the armour in which that shade stood.</summary>
    public void AddBreak(string enemy_id)
    {
        // Shares the entry with AddEnemy. If the armour breaks first, the entry exists without
        // "kill_cnt" until the defeat.
        var entry = Entry(m_Enemy, "enemy_id", enemy_id);
        entry["break_cnt"] = DictionaryUtil.GetInt(entry, "break_cnt") + 1;
    }

    public void AddPvp(long user_id, string char_id, BattlePvpPlayerCtrl state, int order)
    {
        var ranking = (m_PvpVo ??= new()).m_Pvp;
        // One row per user: a repeated call overwrites the figures, but chara_id stays as first
        // given.
        if (ranking.Find(racer => racer.user_id == user_id) is not { } entry)
            ranking.Add(entry = new() { user_id = user_id, chara_id = char_id });

        entry.damage = (int)state.TotalDamage;
        entry.attack_count = state.TotalAttackHitCount;
        entry.kill = state.TotalKill;
        entry.get_coin = state.TotalGetCoin;
        entry.lost_coin = state.TotalLostCoin;
        entry.damage_lost_coin = state.TotalLostCoins[(int)BattlePvpPlayerCtrl.ADD_COIN_TYPE.DAMAGE];
        entry.move = state.TotalMoveDistance;
        entry.warp = state.TotalWarpCount;
        entry.distance = state.TotalDistance;
        entry.item_use = state.TotalItemUseCount;
        entry.goal_order = order;
        // The order is a zero-based index into the coin table. With coins 100,50, order 1 gives 50
        // and order 2, past the end, gives 0.
        entry.bonus = order == NotArrived ? 0 : game_const_mast_Proxy.Get_IntArray("PVP_RESULT_COIN_BY_ORDER", ',').ElementAtOrDefault(order);
        entry.coin = state.Coin;
        // Must follow both coin and bonus, which it adds.
        entry.final_score = entry.coin + entry.bonus;
    }

    public int GetTotalMaxHp() => m_PartyMaxHP?.Values.Sum() ?? 0;
    /// <summary>
    /// The first entry counts as the player's own character, so that one has to be added before the
    /// others.
    /// </summary>
    public int GetSpecialAttackCountToMyChara() => m_Party is [var own, ..] ? DictionaryUtil.GetInt(own, "special_attack_cnt") : 0;
    public int GetCharaForm(string charId) => m_PartyCharaForm?.GetValueOrDefault(charId) ?? 0;
    public int GetRecordCnt(long userId) => m_PartyRecordCnt?.GetValueOrDefault(userId) ?? 0;

    /// <summary>For another try at the same battle.</summary>
    public void RecordReset()
    {
        // As many flags as before, now false. The party, drops and race results are left alone.
        m_MissionClear = [.. new bool[m_MissionClear.Count]];
        m_QuestContinue = m_MaxCombo = m_Score = m_ReachWaveNum = m_TotalDamageCount = m_UseSwitchButtonCount = 0;
        m_ClearTime = 0L;
        m_GaveDamage = m_ReceiveDamage = 0f;
        m_IsUseAutoMode = false;
        // Taken from the running battle instead of zeroed; 0 when there is none.
        m_CurrentAutoMode = SQ_BattleCtrl.Instance != null ? (int)SQ_BattleCtrl.Instance.AutoMode : 0;
        m_PartyUseCount = [];
        // The entries and their kill counts stay; the next break counts from 1 again.
        foreach (var entry in m_Enemy)
            entry.Remove("break_cnt");
    }

    /// <summary>
    /// Returns the dictionary that sits in the list, not a copy, so what the caller writes lands in
    /// the record. New ones go to the end, which keeps the order of first mention.
    /// </summary>
    static Dictionary<string, object?> Entry(List<Dictionary<string, object?>> list, string key, string id)
    {
        if (list.Find(entry => DictionaryUtil.GetString(entry, key) == id) is { } known)
            return known;
        var entry = new Dictionary<string, object?> { [key] = id };
        list.Add(entry);
        return entry;
    }
}
