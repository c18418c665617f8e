/*
 * Sends the coin shop's requests and carries the answers into the player's data in SVO. Purchases
 * go through Buy, directly or by way of Pay, which adds the coin type and takes over the new
 * balances; Buy and List both end in Ask, which starts the request and returns its slot. The calls
 * return before SVO is up to date, since that happens in the callback that gets the answer.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Services for coins. Each call has a slot of its own, so that none waits for another.</summary>
public static class GoldShopProxy
{
    public static BaseProxy List() => Ask("GoldShopList", [], static data => SVO.gold_shop = AnswerReader.Read<GoldShopListVO>(data));

    /// <summary>
    /// Takes the quest number from the last quest start, so that answer must already be in SVO.
    /// Nothing but the balances is taken from the reply.
    /// </summary>
    public static BaseProxy ContinueGame(bool isGold) => Pay("GoldShopContinueGame", isGold, ("quest_no", SVO.m_QuestStartResponseVO.quest_no));

    public static BaseProxy CoopContinueGame(bool isGold) =>
        Pay("CoopGoldShopContinueGame", isGold, ("coop_quest_no", SVO.m_QuestStartResponseVO.coop_quest_no.ToString(CultureInfo.InvariantCulture)));

    /// <summary>
    /// The answer's quest key replaces the one in the player's data as a whole; no duration is
    /// worked out here.
    /// </summary>
    public static BaseProxy QuestKey(bool isGold) =>
        Buy("GoldShopQuestKey", isGold,
            static data => SVO.user_data.quest_key = MemberProxy.DeserializeMandateVO(DictionaryUtil.GetDictionary(data, "quest_key")));
    public static BaseProxy ExpBoost(bool isGold) =>
        Buy("GoldShopExpBoost", isGold,
            static data => SVO.user_data.exp_boost = MemberProxy.DeserializeMandateVO(DictionaryUtil.GetDictionary(data, "exp_boost")));

    /// <summary>
    /// One flag picks both the API and the fields to update, so skill and equipment boxes can't be
    /// mixed up. Size and limit go into the player's data, and the whole answer is kept as well,
    /// with its figures from before and after.
    /// </summary>
    public static BaseProxy AddAccessoryBox(bool isSkill, bool isGold) =>
        Buy(isSkill ? "GoldShopAddSklAccessoryBox" : "GoldShopAddEquAccessoryBox", isGold, data =>
        {
            if (isSkill)
            {
                SVO.user_data.max_skl_accessory_cnt = DictionaryUtil.GetInt(data, "max_skl_accessory_cnt_after");
                SVO.user_data.max_skl_accessory_cnt_limit = DictionaryUtil.GetInt(data, "max_skl_accessory_cnt_limit");
                SVO.skill_extension_response = AnswerReader.Read<SkillExtensionResponseVO>(data);
            }
            else
            {
                SVO.user_data.max_equ_accessory_cnt = DictionaryUtil.GetInt(data, "max_equ_accessory_cnt_after");
                SVO.user_data.max_equ_accessory_cnt_limit = DictionaryUtil.GetInt(data, "max_equ_accessory_cnt_limit");
                SVO.equip_extension_response = AnswerReader.Read<EquipExtensionResponseVO>(data);
            }
        });

    /// <summary>
    /// For purchases whose answer changes only the coins.
    /// </summary>
    static BaseProxy Pay(string apiName, bool isGold, params (string Key, object? Value)[] param) => Buy(apiName, isGold, null, param);

    static BaseProxy Buy(string apiName, bool isGold, Action<Dictionary<string, object?>>? take, params (string Key, object? Value)[] param)
    {
        Dictionary<string, object?> values = new() { ["coin_type"] = isGold ? OutGameConst.gold_coin : OutGameConst.silver_coin };
        // Extra parameters are written after the coin type, so one named "coin_type" would replace
        // it.
        foreach (var (key, value) in param)
            values[key] = value;
        return Ask(apiName, values, data =>
        {
            // Coins come first, so that take already finds the new balances in SVO.
            TakeCoins(data);
            take?.Invoke(data);
        });
    }

    /// <summary>An answer that says nothing of a coin leaves it alone.</summary>
    static void TakeCoins(Dictionary<string, object?> data)
    {
        // The server's balance replaces the local one and no price is subtracted here. If an
        // answer holds only gold_coin_after = 40, gold becomes 40 and silver stays.
        if (data.ContainsKey("gold_coin_after"))
            SVO.user_data.gold_coin = DictionaryUtil.GetInt(data, "gold_coin_after");
        if (data.ContainsKey("silver_coin_after"))
            SVO.user_data.silver_coin = DictionaryUtil.GetInt(data, "silver_coin_after");
    }

    static BaseProxy Ask(string apiName, Dictionary<string, object?> param, Action<Dictionary<string, object?>> take)
    {
        // A new slot for each call, returned with the request already begun so that the caller can
        // follow it.
        var slot = new BaseProxy();
        slot.Ask(apiName, param, take);
        return slot;
    }
}
