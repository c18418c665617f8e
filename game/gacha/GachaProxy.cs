/*
 * Sends the requests of the draws and passes on what comes back. Each operation has its own
 * BaseProxy and gives Ask a name, the parameters and a handler for the answer. GachaList leaves
 * its result in SVO.m_GachaList, while the box check, the spin and the history hand theirs to a
 * callback. The ids of draws whose help was seen go through StoredIds, not through a request.
 */
namespace Tomoshibi;

/// <summary>The operations of the draws. What they change is in the session before anybody hears of an answer.</summary>
public static partial class GachaProxy
{
    public static readonly BaseProxy m_GachaList = new();
    public static readonly BaseProxy m_GachaBoxCheck = new();
    public static readonly BaseProxy m_GachaBoxReset = new();
    public static readonly BaseProxy m_GachaSpin = new();
    public static readonly BaseProxy m_GachaHistory = new();

    /// <summary>
    /// Takes no callback: the result is in SVO.m_GachaList once the answer has been handled.
    /// a_default_consume is passed down to the GachaVO of each step.
    /// </summary>
    public static void GachaList(Dictionary<CurrencyType, int> a_default_consume) =>
        m_GachaList.Ask("GachaList", [], data => GachaListDeserialize(data, a_default_consume));

    public static void GachaBoxCheck(string a_gacha_control_id, Action<GachaBoxResponseVO> callback) =>
        m_GachaBoxCheck.Ask("GachaBoxCheck", new() { ["gacha_control_id"] = a_gacha_control_id }, data => callback(new(
            DictionaryUtil.GetString(data, "gacha_control_id"), GachaBoxItemListDeserialize(DictionaryUtil.GetObjects(data, "item")),
            GachaBoxItemListDeserialize(DictionaryUtil.GetObjects(data, "rarity")))));

    /// <summary>
    /// The handler takes nothing from the answer, so the new contents of the box come from a
    /// further GachaBoxCheck.
    /// </summary>
    public static void GachaBoxReset(string a_gacha_control_id) =>
        m_GachaBoxReset.Ask("GachaBoxReset", new() { ["gacha_control_id"] = a_gacha_control_id }, static _ => { });

    public static void GachaSpin(GachaSpinStruct a_GachaSpinStruct, Action<GachaResultResponseVO> a_CallBack) => m_GachaSpin.Ask("GachaSpin", new()
    {
        ["gacha_control_id"] = a_GachaSpinStruct.gacha_control_id,
        ["step_no"] = a_GachaSpinStruct.step_no,
        ["times"] = a_GachaSpinStruct.times,
        ["currency"] = a_GachaSpinStruct.currency,
        ["is_one_spin"] = a_GachaSpinStruct.is_one_spin,
        ["is_discount"] = a_GachaSpinStruct.is_discount,
        ["is_fixed"] = a_GachaSpinStruct.is_fixed,
    }, data =>
    {
        // These updates must stay above a_CallBack, or a callback that reads the session would
        // find the state from before the draw.
        PresentBoxProxy.TakeGranted(data);
        ItemBoxProxy.SyncUserdataFromReward(data);
        // Runs only when the spin names an item and the answer has an "item" entry. The count
        // after the spin comes from the answer, so nothing is subtracted here.
        if (!a_GachaSpinStruct.item_id.IsNullOrNullStringOrEmpty() && DictionaryUtil.GetDictionary(data, "item") is { } ticket)
            ItemBoxProxy.AfterCountInList(a_GachaSpinStruct.item_id, DictionaryUtil.GetInt(ticket, "cnt_after"));
        var result = GachaResultResponseDeserialize(data);
        // What a person brings along is known to the whole list only.
        if (result.gacha.Exists(static reward => reward is CharaRewardVO))
            SVO.m_CallCharaProxyList = false;
        a_CallBack(result);
    });

    /// <summary>Pages count from 1.</summary>
    public static void GachaHistory(int pageIndex, Action<int, List<GachaHistoryVO>> callback) =>
        m_GachaHistory.Ask("GachaHistory", new() { ["page"] = pageIndex },
            data => callback(DictionaryUtil.GetInt(data, "total_count"), GachaHistoryDeserialize(data)));

    /// <summary>Draws whose help the player has seen.</summary>
    public static List<string> LoadViewedHelpGacha(string loadKey) => StoredIds.Load(loadKey, ':');
    /// <summary>
    /// Must use the same separator as LoadViewedHelpGacha, or the saved ids would not read back as
    /// the same list.
    /// </summary>
    public static void SaveViewedHelpGachaIds(List<string> ids, string saveKey) => StoredIds.Save(saveKey, ids, ':');
}
