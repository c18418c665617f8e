/*
 * Pairs what an offer gives, goods_info, with what it costs, item_info, and adds stock, texts and
 * a time span.
 */
namespace Tomoshibi.Tables;

/// <summary>An offer of the exchange counter.</summary>
public sealed class exchange_mast_VO
{
    [Key] public string id = "";
    [ItemInfo] public string goods_info = "";
    public string icon = "";
    public string name = "";
    public string description = "";
    public string goods_type = "";
    [ItemInfo(IsPrice = true)] public string item_info = "";
    public int stock_num;
    public bool featured_flg;
    public bool event_flg;
    /// <summary>
    /// Both ends of the span are text and must be parsed before they are compared with a time.
    /// </summary>
    public string exchangeable_from_time = "";
    public string exchangeable_to_time = "";
    public int tab_type;
}
