/*
 * Feeds an infinite scroll with one cell per character row, followed by one per costume id if the
 * caller wants them. Init collects the ids, then creates the scroll the first time and only
 * refreshes it later. The scroll asks OnUpdateItem to fill a cell by its index, and a tap hands
 * the cell's id to the callback.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Everybody, with the level that the player's own copy has, and all costumes where they are wanted.</summary>
public sealed class DebugCharaListCtrl : Component, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;

    readonly List<string> m_CostumeIdList = [];
    IReadOnlyList<chara_mast_VO> rows = [];
    Action<string>? m_CallbackContent;
    bool m_LoadFlg, isMade;

    int m_ContentCnt => rows.Count + m_CostumeIdList.Count;

    public void Init(Action<string> callback, bool plusCostume)
    {
        m_CallbackContent = callback;
        rows = chara_mast_Proxy.Asset?.elements ?? [];
        m_CostumeIdList.Clear();
        // costume_id may hold several ids separated by commas, and each becomes an entry of its
        // own.
        if (plusCostume)
            m_CostumeIdList.AddRange(rows.Where(static row => !row.costume_id.IsNullOrNullStringOrEmpty()).SelectMany(static row => row.costume_id.Split(',')));
        // InitForLimited is for the first time only; isMade also keeps Update from refreshing a
        // scroll that does not exist yet.
        if (isMade)
            UpdateList();
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_ContentCnt);
        isMade = true;
    }

    public void UpdateList() => m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_ContentCnt, true);

    /// <summary>The names that were changed are read again.</summary>
    public void Forget() => m_LoadFlg = false;

    /// <summary>Levels are known once the player's people are.</summary>
    protected override void Update()
    {
        // Refreshes once and then rests until Forget clears the flag.
        if (m_LoadFlg || !isMade || !CharaProxy.m_List.m_callback_task_finish)
            return;
        m_LoadFlg = true;
        UpdateList();
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = itemIndex >= 0 && itemIndex < m_ContentCnt;
        if (!obj.Active)
            return;
        // Characters come first, then costumes: with 100 rows, index 99 is the last character and
        // index 102 is m_CostumeIdList[2].
        var name = itemIndex < rows.Count ? rows[itemIndex].chara_id : m_CostumeIdList[itemIndex - rows.Count];
        // A costume shows the name and level of the character whose row lists it.
        var row = itemIndex < rows.Count ? rows[itemIndex] : rows.First(row => row.costume_id.Split(',').Contains(name));
        var owned = SVO.chara_list?.GetCharaVOByCharaId(row.chara_id);
        obj.Name = name;
        // Someone the player does not own has no level or rank, and gets -- for both.
        obj.GetInChildren<Text>()!.Value = $"{name}\n{row.chara_name}: LV{Number(owned?.level)}/ Rank {Number(owned?.chara_rank)}";
        obj.Get<ButtonCtrl>()!.SetOnPointerClickCallback(() => m_CallbackContent?.Invoke(name));

        static string Number(int? value) => value?.ToString(CultureInfo.InvariantCulture) ?? "--";
    }
}
