/*
 * Fills an item icon with either a currency or an item from the item table. ShowMaterial decides
 * which of the two a cost entry is, translates it through CurrencyOf or TypeOf, and hands the
 * result to Show. Nothing is stored here; the icon belongs to the caller.
 */
using static Tomoshibi.cItemIconController;

namespace Tomoshibi;

/// <summary>How an item icon shows what an offer gives and what it costs.</summary>
static class ExchangeIcon
{
    public static void Show(cItemIconController icon, int iconType, string iconID, RarityType rarity, Element element) =>
        icon.Initialize(iconType, iconID, null, rarity, element, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);

    public static void ShowMaterial(cItemIconController icon, ItemInfoUtil.ItemInfoData material)
    {
        // Currencies are tested first, as they are drawn without a table row. An item id that has
        // no row leaves the icon as it was.
        if (ItemInfoUtil.IsCurrency(material))
            Show(icon, TYPE_CURRENCY, CurrencyOf(material), RarityType.NON, Element.NON);
        else if (item_mast_Proxy.GetItemMasterFromID(material.Id ?? "") is { } row)
            Show(icon, TypeOf(row.icon_type, TYPE_CHARA), row.item_id, (RarityType)row.rarity, (Element)row.element_type);
    }

    /// <param name="other">For a word that no kind has.</param>
    public static int TypeOf(string iconType, int other) => iconType switch
    {
        OutGameConst.item_icon_gift => TYPE_ITEM_GIFT,
        OutGameConst.item_icon_other => TYPE_ITEM_OTHER,
        OutGameConst.item_icon_bg => TYPE_ITEM_BG,
        OutGameConst.item_icon_costume => TYPE_ITEM_COSTUME,
        OutGameConst.item_icon_consume => TYPE_ITEM_CONSUME,
        _ => other,
    };

    /// <summary>
    /// Call it only for a currency: an entry of kind None would also come out as the exchange
    /// ticket.
    /// </summary>
    public static string CurrencyOf(ItemInfoUtil.ItemInfoData entry) => entry.UserCurrencyType switch
    {
        ItemInfoUtil.UserCurrencyType.Gold => OutGameConst.gold_coin,
        ItemInfoUtil.UserCurrencyType.Silver => OutGameConst.silver_coin,
        ItemInfoUtil.UserCurrencyType.Copper => OutGameConst.copper_coin,
        _ => OutGameConst.exchange_ticket,
    };
}
