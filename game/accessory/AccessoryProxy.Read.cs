/*
 * Folds the answers of the accessory operations into the session. Growth and sales go in two
 * steps: a Deserialize method stores the answer in a shared response object of SVO and updates the
 * player's balance, then an AfterNormalize method reads that object to change the accessory and
 * drop the used-up ones from the list. The second step takes no answer of its own, so it must
 * follow the first at once, before another answer overwrites the shared object. Checks are
 * simpler: their answer is stored on the accessory itself.
 */
namespace Tomoshibi;

public static partial class AccessoryProxy
{
    /// <summary>
    /// Replaces the whole list but keeps the list object, so holders of
    /// SVO.accessory_list.accessory see the new content. Null entries are skipped. Records fetched
    /// before this call are no longer the ones in the list.
    /// </summary>
    public static void ListDeserialize(Dictionary<string, object?> answer)
    {
        SVO.accessory_list.sort_order = DictionaryUtil.GetInt(answer, "sort_order");
        SVO.accessory_list.accessory.Clear();
        foreach (var entry in DictionaryUtil.GetListDictionary(answer, "accessory"))
            if (entry is not null)
                SVO.accessory_list.accessory.Add(ListDeserialize_accessory(entry));
    }

    /// <summary>An accessory in any answer.</summary>
    public static AccessoryVO ListDeserialize_accessory(Dictionary<string, object?> answer)
    {
        var accessory = AnswerReader.Read<AccessoryVO>(answer);
        // The answer gives only the player's own values, so the master data is fetched once these
        // are filled in.
        accessory.GetClientMaster();
        return accessory;
    }

    /// <summary>
    /// The stored check is what PowerUp and GainedExp later take the coin cost and element bonus
    /// from.
    /// </summary>
    public static void PowerUpCheckDeserialize(AccessoryVO accessory, Dictionary<string, object?> answer) =>
        accessory.m_AccessoryPowerUpCheckVO = AnswerReader.Read<AccessoryPowerUpCheckVO>(answer);

    public static void LimitOverCheckDeserialize(AccessoryVO accessory, Dictionary<string, object?> answer) =>
        accessory.m_AccessoryLimitOverCheckVO = AnswerReader.Read<AccessoryLimitOverCheckVO>(answer);

    /// <summary>
    /// Only records the result and the coin balance; the accessory itself still has its old level
    /// and experience until PowerUpAfterNormalize runs.
    /// </summary>
    public static void PowerUpDeserialize(Dictionary<string, object?> answer)
    {
        var result = SVO.m_AccessoryPowerUpResponseVO;
        // Taken before the first write: a missing accessory throws here, while the result and the
        // balance are still untouched.
        var accessory = AccessoryOf(answer);
        result.success_degree = DictionaryUtil.GetString(answer, "success_degree");
        result.copper_coin_before = DictionaryUtil.GetLong(answer, "copper_coin_before");
        // One value goes to both the result and the session's balance, so the two can't differ.
        result.copper_coin_after = SVO.user_data.copper_coin = DictionaryUtil.GetLong(answer, "copper_coin_after");
        result.accessory_uqid = DictionaryUtil.GetLong(accessory, "accessory_uqid");
        result.accessory_id = DictionaryUtil.GetString(accessory, "accessory_id");
        result.level_before = DictionaryUtil.GetInt(accessory, "level_before");
        result.level_after = DictionaryUtil.GetInt(accessory, "level_after");
        result.exp_before = DictionaryUtil.GetLong(accessory, "exp_before");
        result.exp_after = DictionaryUtil.GetLong(accessory, "exp_after");
        result.material_exp = DictionaryUtil.GetULong(accessory, "material_exp");
        result.max_level = DictionaryUtil.GetInt(accessory, "max_level");
        result.exp_table = DictionaryUtil.GetListLong(accessory, "exp_table");
    }

    /// <summary>
    /// Needs PowerUpDeserialize to have run for this same accessory, since the new values come from
    /// the shared result and not from the arguments.
    /// </summary>
    public static void PowerUpAfterNormalize(AccessoryVO accessory, List<AccessoryVO> materials)
    {
        var result = SVO.m_AccessoryPowerUpResponseVO;
        SaleAfterNormalize(materials);
        accessory.accessory_uqid = result.accessory_uqid;
        accessory.accessory_id = result.accessory_id;
        accessory.level = result.level_after;
        accessory.exp = result.exp_after;
        accessory.material_exp = result.material_exp;
        accessory.max_level = result.max_level;
        // Comes last because Renew copies the level to the slots and finds them by the unique id
        // set above. The flag tells whether the top level is reached: level 40 of 40 gives true,
        // 39 of 40 gives false.
        Renew(accessory, OutGameUtility.GetReachedExpTable(result.exp_table, result.level_after >= result.max_level));
    }

    public static void LimitOverDeserialize(Dictionary<string, object?> answer)
    {
        var result = SVO.m_AccessoryLimitOverResponseVO;
        // As in PowerUpDeserialize, this may throw and so stands before the writes.
        var accessory = AccessoryOf(answer);
        result.copper_coin_before = DictionaryUtil.GetLong(answer, "copper_coin_before");
        result.copper_coin_after = SVO.user_data.copper_coin = DictionaryUtil.GetLong(answer, "copper_coin_after");
        result.accessory_uqid = DictionaryUtil.GetLong(accessory, "accessory_uqid");
        result.accessory_id = DictionaryUtil.GetString(accessory, "accessory_id");
        result.max_level_before = DictionaryUtil.GetInt(accessory, "max_level_before");
        result.max_level_after = DictionaryUtil.GetInt(accessory, "max_level_after");
        result.limit_over_before = DictionaryUtil.GetUInt(accessory, "limit_over_before");
        result.limit_over_after = DictionaryUtil.GetUInt(accessory, "limit_over_after");
        result.exp_table = DictionaryUtil.GetListLong(accessory, "exp_table");
    }

    /// <summary>
    /// Raises the cap and the limit-over count; level and experience are left alone, as a limit
    /// over does not change them here. Needs LimitOverDeserialize first.
    /// </summary>
    public static void LimitOverAfterNormalize(AccessoryVO accessory, List<AccessoryVO> materials)
    {
        var result = SVO.m_AccessoryLimitOverResponseVO;
        SaleAfterNormalize(materials);
        accessory.accessory_uqid = result.accessory_uqid;
        accessory.accessory_id = result.accessory_id;
        accessory.max_level = result.max_level_after;
        accessory.limit_over = result.limit_over_after;
        // The answer's table is taken whole, without the step for a reached top level that a
        // power-up goes through.
        Renew(accessory, result.exp_table);
    }

    public static void SaleDeserialize(Dictionary<string, object?> answer)
    {
        var result = SVO.m_AccessorySaleResponseVO;
        // Fills the session's existing object instead of making a new one, so the result dialog
        // can read the same object afterwards. The balances below are taken from it and so must
        // come after.
        AnswerReader.Fill(result, answer);
        (SVO.user_data.copper_coin, SVO.user_data.exchange_ticket) = (result.copper_coin_after, result.exchange_ticket_after);
    }

    /// <summary>
    /// Also used for materials of a power-up or limit over, which leave the list just as sold
    /// accessories do. One that is no longer in the list is passed over.
    /// </summary>
    public static void SaleAfterNormalize(List<AccessoryVO> sold)
    {
        foreach (var accessory in sold)
            SVO.accessory_list.accessory.Remove(accessory);
    }

    /// <summary>An answer without its accessory can't be folded in: the call ends as failed, and nothing has changed.</summary>
    static Dictionary<string, object?> AccessoryOf(Dictionary<string, object?> answer) =>
        DictionaryUtil.GetDictionary(answer, "accessory") ?? throw new FormatException("The answer names no accessory.");

    /// <summary>The new thresholds, and the slots of who wears it.</summary>
    static void Renew(AccessoryVO accessory, List<long> expTable)
    {
        // The numbers are copied into the accessory's own list, so it shares no list with the
        // response object, which the next answer changes.
        accessory.exp_table.Clear();
        accessory.exp_table.AddRange(expTable);
        // Slots hold their own copies of level and limit over, which would go stale without this.
        // The search is narrowed to the wearer's character group first, then to the slots that
        // name this accessory.
        foreach (var character in SVO.chara_list.chara.Where(character => character.chara_group_id == accessory.equip_chara_group_id))
            foreach (var slot in character.slot.Where(slot => slot.accessory_uqid == accessory.accessory_uqid))
                (slot.level, slot.limit_over, slot.accessory_vo) = (accessory.level, (int)accessory.limit_over, accessory);
    }
}
