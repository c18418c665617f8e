/*
 * Holds a step of a gacha, keyed by gacha_control_id and step_no together. Prices, discounts and
 * weight ids come in two sets, ending in 1 and n, and the weight ids lead straight to
 * gacha_weight_mast_VO without a gacha_mast_VO row between.
 */
namespace Tomoshibi.Tables;

/// <summary>A step of a gacha.</summary>
public sealed class gacha_step_mast_VO
{
    [Key, IdOf<gacha_control_mast_VO>] public string gacha_control_id = "";
    [Key] public uint step_no;
    public string image_id = ""; // joined by ","
    [ItemInfo(IsPrice = true)] public string consume_item_info_1 = "";
    [ItemInfo(IsPrice = true)] public string discount_item_info_1 = "";
    [IdOf<gacha_weight_mast_VO>] public string gacha_weight_id_1 = "";
    [ItemInfo(IsPrice = true)] public string consume_item_info_n = "";
    [ItemInfo(IsPrice = true)] public string discount_item_info_n = "";
    [IdOf<gacha_weight_mast_VO>] public string gacha_weight_id_n = "";
    public uint step_disp;
    public uint rate_type;
    /// <summary>
    /// Exists for the n set only; the set ending in 1 has no such field.
    /// </summary>
    [ItemInfo(IsPrice = true)] public string k_discount_item_info_n = "";
    public string exchange_id = "";
}
