namespace Tomoshibi;

/// <summary>The item box, and the readers of everything that the player receives.</summary>
public static partial class ItemBoxProxy
{
    const string SeenItems = "NewItemIds";

    public static readonly BaseProxy m_List = new();
    public static readonly BaseProxy m_QuestKeyRecovery = new();

    /// <summary>Asks once a session; answers of other operations keep the list current.</summary>
    public static void List(string? a_ItemType = null)
    {
        if (SVO.m_CallItemBoxProxyList)
        {
            m_List.Skip();
            return;
        }
        m_List.Ask("ItemList", a_ItemType is null ? [] : new() { ["item_type"] = a_ItemType }, static data =>
        {
            ListDeserialize(data);
            SVO.m_CallItemBoxProxyList = true;
        });
    }

    /// <summary>
    /// The accessories too: whatever is found is new only if the player has none. One after the other, so that a broken line is told of once.
    /// </summary>
    public static void ListEverything()
    {
        if (SVO.m_CallAccessoryProxyList)
            List();
        else
            AccessoryProxy.List(static () => List(), static () => List());
    }

    /// <summary>Both have come, or the player knows that they didn't. An answer that is still on its way would undo what changes meanwhile.</summary>
    public static bool HasEverything => AccessoryProxy.m_List.m_callback_task_finish && m_List.m_callback_task_finish;

    /// <summary>Uses up items that refill action points.</summary>
    public static void QuestKeyRecovery(string itemId, int itemCnt, Action? a_CallBack, Action? error_callbak) =>
        m_QuestKeyRecovery.Ask("ItemboxQuestkey", new() { ["item_id"] = itemId, ["cnt"] = itemCnt }, DeserializeQuestKeyResponse, a_CallBack, error_callbak);

    /// <summary>New items take their places between those that the list has already.</summary>
    public static void ListDeserialize(Dictionary<string, object?> answer)
    {
        var items = SVO.item_list.items;
        var place = 0;
        foreach (var entry in DictionaryUtil.GetObjects(answer, "item"))
        {
            var item = ListDeserializeItem(entry);
            if (GetItemVoInfo(item.item_id) is { } known)
            {
                known.SetCount(item.cnt);
                known.SetParam(item.param);
                SetDueDataInList(item.item_id, item.validation_to_time);
            }
            else
                items.Insert(Math.Min(place, items.Count), item);
            place++;
        }
    }

    public static ItemVO ListDeserializeItem(Dictionary<string, object?> item) => ReadItem(item, "cnt");
    public static ItemVO ListDeserializeItemPresentBox(Dictionary<string, object?> item) => ReadItem(item, "cnt_after");

    public static bool IsSameItemIdInList(string itemId) => GetItemVoInfo(itemId) is not null;
    public static ItemVO? GetItemVoInfo(string item_id) => SVO.item_list.GetItemVoFromId(item_id);
    public static void AfterCountInList(string id, int cnt) => GetItemVoInfo(id)?.SetCount(cnt);

    public static void PlusCountInList(string id, int cnt)
    {
        if (GetItemVoInfo(id) is { } item)
            item.cnt += cnt;
    }

    public static void SetDueDataInList(string id, long due_date)
    {
        if (due_date != 0 && GetItemVoInfo(id) is { } item)
            item.validation_to_time = due_date;
    }

    /// <summary>To show an item that the player may not have.</summary>
    public static ItemVO GetItemVo(item_mast_VO vo, int count) => new(vo) { cnt = count };

    public static MandateVO? DeserializeMandateVO(Dictionary<string, object?>? gauge) => gauge is null ? null : AnswerReader.Read<MandateVO>(gauge);

    public static ItemResultVO DeserializeItemResultVO(Dictionary<string, object?> item) => AnswerReader.Read<ItemResultVO>(item);

    public static void DeserializeQuestKeyResponse(Dictionary<string, object?> answer)
    {
        if (DeserializeMandateVO(DictionaryUtil.GetDictionary(answer, "quest_key")) is not { } gauge
            || DictionaryUtil.GetDictionary(answer, "item") is not { } used)
            return;
        var result = DeserializeItemResultVO(used);
        SVO.user_data.quest_key = gauge;
        SVO.user_data.questkeyResult = result;
        gauge.AddRecoverPushNotification(LocalPushManager.ID_ACTION_RECOVER);
        AfterCountInList(result.itemId, result.cntAfter);
    }

    /// <summary>The items that the player has looked at; all others are marked as new.</summary>
    public static List<string> LoadNewItemIds() => StoredIds.Load(SeenItems);
    public static void SaveNewItemIds(List<string> newIds) => StoredIds.Save(SeenItems, newIds);

    static ItemVO ReadItem(Dictionary<string, object?> item, string count) => new(
        DictionaryUtil.GetString(item, "item_id"), DictionaryUtil.GetString(item, "item_type"), DictionaryUtil.GetInt(item, "param"),
        DictionaryUtil.GetLong(item, "validation_to_time"), DictionaryUtil.GetInt(item, count));
}
