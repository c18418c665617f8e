/*
 * Keeps one held item together with its master row, which the constructor looks up by item_id, so
 * that lists can sort and show the item without another search.
 */
namespace Tomoshibi;

/// <summary>How many of one item the player holds.</summary>
public sealed class ItemVO
{
    public ItemVO(string item_id, string item_type, int param, long validation_to_time, int cnt)
    {
        (this.item_id, this.item_type, this.param, this.validation_to_time, this.cnt) = (item_id, item_type, param, validation_to_time, cnt);
        // Can be null, so readers need a fallback; the sort in PresentBoxProxy puts such items
        // last.
        m_item_mast_VO = item_mast_Proxy.GetItemMasterFromID(item_id);
    }

    /// <summary>
    /// For an item known only from its master row: param, expiry and count start at 0.
    /// </summary>
    public ItemVO(item_mast_VO row) : this(row.item_id, row.item_type, 0, 0L, 0) { }

    public string item_id { get; set; }
    public string item_type { get; set; }
    public int param { get; set; }
    /// <summary>Unix milliseconds; 0 never expires.</summary>
    public long validation_to_time { get; set; }
    public int cnt { get; set; }
    public bool IsNew { get; set; }
    public item_mast_VO? m_item_mast_VO { get; set; }

    public void SetParam(int a_param) => param = a_param;
    public void SetCount(int a_cnt) => cnt = a_cnt;
    public void AddItem() => cnt++;
    public void RemoveItem() => cnt--;
}
