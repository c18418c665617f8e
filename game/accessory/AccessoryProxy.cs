/*
 * Sends the requests for listing, checking, strengthening, selling and protecting accessories,
 * each through its own BaseProxy. Every operation passes Ask a handler that folds the answer into
 * SVO, along with the caller's success and error callbacks. PowerUp depends on an earlier
 * PowerUpCheck for the same accessory, because its cost and experience are worked out from that
 * stored answer. Grid entries are turned into their records before the request, and the same
 * records are then sent, logged and removed from the list.
 */
namespace Tomoshibi;

/// <summary>The operations on the player's accessories. Each answer is folded into the session before anybody hears of it.</summary>
public static partial class AccessoryProxy
{
    /// <summary>
    /// One proxy for each operation, shared by all callers, so a caller can follow the state of
    /// just the call it made.
    /// </summary>
    public static readonly BaseProxy m_List = new();
    public static readonly BaseProxy m_PowerUpCheck = new();
    public static readonly BaseProxy m_PowerUp = new();
    public static readonly BaseProxy m_LimitOverCheck = new();
    public static readonly BaseProxy m_LimitOver = new();
    public static readonly BaseProxy m_Sale = new();
    public static readonly BaseProxy m_Protect = new();

    /// <summary>Once a session: later answers keep the list in step.</summary>
    public static void List(Action? callback = null, Action? error_callbak = null)
    {
        // The list is already in the session, so no request goes out. The callbacks are handed on
        // only with a real request.
        if (SVO.m_CallAccessoryProxyList)
        {
            m_List.Skip();
            return;
        }

        m_List.Ask("AccessoryList", [], static data =>
        {
            ListDeserialize(data);
            // Set only after the list has been read: if reading throws, the flag stays false and
            // the next call asks again.
            SVO.m_CallAccessoryProxyList = true;
        }, callback, error_callbak);
    }

    public static void PowerUpCheck(AccessoryVO a_AccessoryVO, Action? callback = null, Action? error_callbak = null) =>
        m_PowerUpCheck.Ask("AccessoryPowerUpCheck", new() { ["base_accessory_uqid"] = a_AccessoryVO.accessory_uqid },
            data => PowerUpCheckDeserialize(a_AccessoryVO, data), callback, error_callbak);

    /// <summary>
    /// The request states the coin cost and the gained experience as counted here. With 500 coins
    /// for each material and 3 materials, the cost is 1500. Both figures rest on the check stored
    /// on the accessory, so PowerUpCheck must have been answered for it first.
    /// </summary>
    public static void PowerUp(AccessoryVO a_AccessoryVO, List<AccessoryData> a_PowerUp_Material, Action? callback = null, Action? error_callbak = null)
    {
        // Turned into records once, so what is removed after the answer is what was sent, even if
        // the caller changes its own list in between.
        var materials = Records(a_PowerUp_Material);
        m_PowerUp.Ask("AccessoryPowerup", new()
        {
            ["base_accessory_uqid"] = a_AccessoryVO.accessory_uqid,
            ["material_accessory_uqid"] = Ids(materials),
            ["consume_copper_coin"] = a_AccessoryVO.m_AccessoryPowerUpCheckVO.consume_copper_coin_par_material * materials.Count,
            ["gain_exp"] = GainedExp(a_AccessoryVO, materials),
        }, data =>
        {
            // Logged before the answer is folded in, while the accessory still carries the id it
            // had when the request was made.
            LogGrowth(a_AccessoryVO, materials, a_AccessoryVO.IsSkill() ? "ACCESSORY_SKILL_POWER_UP_LIST_PLAY" : "ACCESSORY_EQUIP_POWER_UP_LIST_PLAY");
            PowerUpDeserialize(data);
            PowerUpAfterNormalize(a_AccessoryVO, materials);
        }, callback, error_callbak);
    }

    public static void LimitOverCheck(AccessoryVO a_AccessoryVO, Action? callback = null, Action? error_callbak = null) =>
        m_LimitOverCheck.Ask("AccessoryLimitOverCheck", new() { ["base_accessory_uqid"] = a_AccessoryVO.accessory_uqid },
            data => LimitOverCheckDeserialize(a_AccessoryVO, data), callback, error_callbak);

    /// <summary>
    /// Unlike PowerUp, this sends no cost and needs nothing from the check; the coins before and
    /// after come with the answer.
    /// </summary>
    public static void LimitOver(AccessoryVO a_AccessoryVO, List<AccessoryData> a_LimitOver_Material, Action? callback = null, Action? error_callbak = null)
    {
        var materials = Records(a_LimitOver_Material);
        m_LimitOver.Ask("AccessoryLimitOver", new()
        {
            ["base_accessory_uqid"] = a_AccessoryVO.accessory_uqid,
            ["material_accessory_uqid"] = Ids(materials),
        }, data =>
        {
            // As with a power-up, the log entry is written before the accessory changes.
            LogGrowth(a_AccessoryVO, materials,
                a_AccessoryVO.IsSkill() ? "ACCESSORY_SKILL_LIMIT_OVER_LIST_SELECT_PLAY" : "ACCESSORY_EQUIP_LIMIT_OVER_LIST_SELECT_PLAY");
            LimitOverDeserialize(data);
            LimitOverAfterNormalize(a_AccessoryVO, materials);
        }, callback, error_callbak);
    }

    public static void Sale(List<AccessoryData> a_SellAccessory, Action? callback = null, Action? error_callbak = null)
    {
        var sold = Records(a_SellAccessory);
        // Needs at least one accessory, or the index throws before anything is sent. The first one
        // chooses the event name for the whole sale, also when both kinds are sold together.
        var eventId = sold[0].IsSkill() ? "ACCESSORY_SKILL_LIST_SALE" : "ACCESSORY_EQUIP_LIST_SALE";
        m_Sale.Ask("AccessorySale", new() { ["accessory_uqid"] = Ids(sold) }, data =>
        {
            SA.m_HadoopLogManager.Add(eventId, "item_ids", MasterIds(sold), "item_names", Names(sold));
            SaleDeserialize(data);
            // Runs after the balances are updated, so the caller's callback finds both coins and
            // list in their new state.
            SaleAfterNormalize(sold);
        }, callback, error_callbak);
    }

    /// <summary>
    /// The flag changes only once the answer has come, and takes the value that was asked for; the
    /// answer's content is not read.
    /// </summary>
    public static void Protect(AccessoryVO a_AccessoryVO, bool a_protect, Action? callback = null, Action? error_callbak = null) =>
        m_Protect.Ask("AccessoryProtect", new() { ["accessory_uqid"] = a_AccessoryVO.accessory_uqid, ["protect"] = a_protect },
            _ => a_AccessoryVO.is_protect = a_protect, callback, error_callbak);

    /// <summary>A reward to be shown.</summary>
    public static AccessoryVO GetAccessoryVO(Tables.accessory_mast_VO vo, int count) => new(vo.accessory_id, count);

    /// <summary>Materials of the accessory's own element give more. Single precision, as the server counts.</summary>
    public static long GainedExp(AccessoryVO accessory, List<AccessoryVO> materials)
    {
        // The bonus is rounded up for each material, not for the sum. At a rate of 1.5, two
        // matching materials worth 101 give 152 each, so 304 and not 303. An accessory of element
        // NON gets no bonus, even from NON materials, and an empty list gives 0.
        var sum = 0f;
        foreach (var material in materials)
            sum += accessory.element != Element.NON && accessory.element == material.element
                ? (long)MathF.Ceiling(accessory.m_AccessoryPowerUpCheckVO.exp_element_bonus_rate * material.material_exp)
                : material.material_exp;
        // The sum stays a float until here. From 16777216 on a float can't hold every whole
        // number, so adding 1 there changes nothing; summing in long would give other totals.
        return (long)sum;
    }

    /// <summary>
    /// Ids and names are two lists in the same order, so an entry in one belongs to the entry at
    /// the same place in the other.
    /// </summary>
    static void LogGrowth(AccessoryVO accessory, List<AccessoryVO> materials, string eventId) => SA.m_HadoopLogManager.Add(eventId,
        "item_id", accessory.accessory_id, "item_name", accessory.accessory_name,
        "material_item_ids", MasterIds(materials), "material_item_names", Names(materials));

    static List<AccessoryVO> Records(List<AccessoryData> entries) => entries.ConvertAll(static entry => entry.AccessoryVo);
    /// <summary>
    /// Boxed as objects because the request's values are untyped.
    /// </summary>
    static List<object?> Ids(List<AccessoryVO> accessories) => accessories.ConvertAll(static accessory => (object?)accessory.accessory_uqid);
    static List<string> MasterIds(List<AccessoryVO> accessories) => accessories.ConvertAll(static accessory => accessory.accessory_id);
    static List<string> Names(List<AccessoryVO> accessories) => accessories.ConvertAll(static accessory => accessory.accessory_name);
}
