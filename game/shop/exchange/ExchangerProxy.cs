/*
 * Sends the requests of the counter and writes the answers into the shared session, SVO. List
 * fills the lists of tabs and offers through Deserialize. Execute and ExecuteSummon differ in how
 * they name the offer, but share ExecuteSuccessResponce, which brings items, rewards and balances
 * up to date. That method does not itself renew the offers; Deserialize does.
 */
namespace Tomoshibi;

/// <summary>The operations of the exchange counter. Offers and balances are in the session before anybody hears of an answer.</summary>
public static partial class ExchangerProxy
{
    const string NewExchangerItemIds = "NewExchangerItemIds";

    public static readonly BaseProxy m_ExchangerList = new();
    /// <summary>Both kinds of exchange: only one can be on its way.</summary>
    public static readonly BaseProxy m_ExchangerExecute = new();

    public static void List() => m_ExchangerList.Ask("ExchangerList", [], Deserialize);

    public static void Execute(string a_ExchangerID, int a_Num) =>
        m_ExchangerExecute.Ask("ExchangerExecute", new() { ["exchange_id"] = a_ExchangerID, ["num"] = a_Num }, ExecuteSuccessResponce);

    /// <summary>
    /// Names the offer by ticket and character, because Deserialize gives such offers no
    /// exchange_id.
    /// </summary>
    public static void ExecuteSummon(string itemID, string charaID, int num) =>
        m_ExchangerExecute.Ask("ExchangerExecuteSummon", new() { ["item_id"] = itemID, ["chara_id"] = charaID, ["num"] = num }, ExecuteSuccessResponce);

    /// <summary>
    /// Without an answer the lists keep their former contents.
    /// </summary>
    public static void Deserialize(Dictionary<string, object?>? answer)
    {
        if (answer is null)
            return;
        Renew(SVO.m_ExchangerEventList, AnswerReader.ReadList<ExchangerEventVO>(answer, "events"));
        Renew(SVO.m_CharaSurpriseTicketExchangerEventList, AnswerReader.ReadList<CharaSurpriseTicketExchangerEventVO>(answer, "events_summon"));
        var offers = AnswerReader.ReadList<ExchangerVO>(answer, "goods");
        // Each offer looks up its table rows before it enters the session, since its tab depends
        // on them. The tables therefore have to be loaded before the list is read.
        offers.ForEach(static offer => offer.GetClientMaster());
        Renew(SVO.m_ExchangerList, offers);
        // These offers skip GetClientMaster and so have no table rows; ExchangerType still finds
        // Special for them through IsCharaSurpriseTicket.
        Renew(SVO.m_CharaSurpriseTicketExchangerList,
            DictionaryUtil.GetObjects(answer, "goods_summon").Select(static entry => new CharaSurpriseTicketExchangerVO
            {
                gacha_control_id = DictionaryUtil.GetString(entry, "gacha_control_id"),
                consume_item_info = DictionaryUtil.GetString(entry, "consume_item_info"),
                chara_id = DictionaryUtil.GetString(entry, "chara_id"),
                limit_break_cnt = DictionaryUtil.GetInt(entry, "limit_break_cnt"),
                validation_from_time = DictionaryUtil.GetLong(entry, "validation_from_time"),
                validation_to_time = DictionaryUtil.GetLong(entry, "validation_to_time"),
            }).ToList());

        // Refills the list instead of replacing it, so whoever holds a reference to it sees the
        // new entries.
        static void Renew<T>(List<T> list, List<T> entries)
        {
            list.Clear();
            list.AddRange(entries);
        }
    }

    public static void ExecuteSuccessResponce(Dictionary<string, object?> answer)
    {
        // The count after the exchange is passed on as it stands, not as a difference.
        foreach (var paid in DictionaryUtil.GetObjects(answer, "item"))
            ItemBoxProxy.AfterCountInList(DictionaryUtil.GetString(paid, "item_id"), DictionaryUtil.GetInt(paid, "cnt_after"));
        // Holds the rewards of the latest exchange alone. The names in reward_order are keys of
        // the same answer, and their order becomes the order of the rewards.
        SVO.m_ExchangeRewardList.Clear();
        foreach (var name in DictionaryUtil.GetListString(answer, "reward_order"))
            SVO.m_ExchangeRewardList.AddRange(ItemBoxProxy.DeserializeRewardList(answer, name));
        PresentBoxProxy.TakeGranted(answer);
        // A character among the exchanged goods clears this flag; other goods leave it as it is.
        if (ItemBoxProxy.DeserializeRewardList(answer, "exchange").Exists(static reward => reward is CharaRewardVO))
            SVO.m_CallCharaProxyList = false;

        // A balance that the answer does not mention keeps its old value, hence the test for each
        // key.
        var user = SVO.user_data;
        if (answer.ContainsKey("gold_coin_after"))
            user.gold_coin = DictionaryUtil.GetInt(answer, "gold_coin_after");
        if (answer.ContainsKey("silver_coin_after"))
            user.silver_coin = DictionaryUtil.GetInt(answer, "silver_coin_after");
        if (answer.ContainsKey("copper_coin_after"))
            user.copper_coin = DictionaryUtil.GetLong(answer, "copper_coin_after");
        if (answer.ContainsKey("exchange_ticket_after"))
            user.exchange_ticket = DictionaryUtil.GetLong(answer, "exchange_ticket_after");
    }

    /// <summary>Offers that the player has opened; the others count as new.</summary>
    public static List<string> LoadNewItemIds() => StoredIds.Load(NewExchangerItemIds);
    public static void SaveNewItemIds(List<string> newIds) => StoredIds.Save(NewExchangerItemIds, newIds);
}
