/*
 * Chooses and draws the icon of an offer's goods. Given an exchange id, SetIcon reads the offer's
 * row: a named icon goes through GetGoodsData, which turns goods type and id into icon type,
 * rarity and element, while a row without one can be drawn as a currency. The drawing overloads
 * meet in one that holds a single icon borrowed from the shared pool, and OnDestroy gives it back.
 */
using static Tomoshibi.cItemIconController;

namespace Tomoshibi;

public sealed partial class Shop_ExchangerItem
{
    /// <summary>How the goods look as an icon.</summary>
    public sealed class GoodsData
    {
        public int iconType;
        public string iconID = "";
        public uint rarity, element;
    }

    [Wired] Node m_ExchangeIconRootParent = null!;
    cItemIconController? m_ExchangerIcon;

    protected override void OnDestroy()
    {
        // Nothing was borrowed if no icon was ever shown, and without a pool there is nowhere to
        // return it.
        if (m_ExchangerIcon != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_ExchangerIcon);
    }

    /// <summary>Coins and tickets have no icon of their own in the table.</summary>
    public void SetIcon(string id, string goods_type)
    {
        // An unknown id leaves the icon as it was.
        if (ExchangerProxy.Get_exchange_mast_VO(id) is not { } row)
            return;
        // Without an icon in the row, the first goods entry alone decides; if the list is empty or
        // starts with another kind, nothing is redrawn.
        if (!row.icon.IsNullOrNullStringOrEmpty())
            SetIcon(GetGoodsData(row.icon, goods_type));
        else if (ItemInfoUtil.ParseItemInfo(row.goods_info) is [{ UserCurrencyType: ItemInfoUtil.UserCurrencyType.ExchangeTicket
            or ItemInfoUtil.UserCurrencyType.Copper } coins, ..])
            SetIcon(TYPE_CURRENCY, ExchangeIcon.CurrencyOf(coins), RarityType.NON, Element.NON);
    }

    public void SetIcon(int iconType, string iconID, uint iconRarity, uint iconElement) =>
        SetIcon(iconType, iconID, (RarityType)iconRarity, (Element)iconElement);

    public void SetIcon(int iconType, string iconID, RarityType iconRarity, Element iconElement)
    {
        // Requested at the first drawing and reused, so that later calls redraw it instead of
        // taking another from the pool.
        if (m_ExchangerIcon == null)
            m_ExchangerIcon = SA.m_ItemIconPoolCtrl.Request(m_ExchangeIconRootParent);
        ExchangeIcon.Show(m_ExchangerIcon, iconType, iconID, iconRarity, iconElement);
    }

    void SetIcon(GoodsData goods) => SetIcon(goods.iconType, goods.iconID, goods.rarity, goods.element);

    public static GoodsData GetGoodsData(string iconId, string goods_type)
    {
        // The table lookup is part of each match, so a known type with an unknown id also falls to
        // the default: a character icon of rarity N.
        switch (goods_type)
        {
            case "cha" or "chasup" when chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(iconId) is { } chara:
                return new() { iconType = TYPE_CHARA, iconID = chara.chara_id, rarity = chara.rarity, element = chara.element_type };
            case "skl" or "acc" when accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(iconId) is { } accessory:
                return new()
                {
                    iconType = goods_type == "skl" ? TYPE_ACCESSORY_SKILL : TYPE_ACCESSORY_EQUIP,
                    iconID = iconId, rarity = accessory.rarity, element = accessory.element_type
                };
            // Three of these types fix the icon type themselves; "oth" goes by the item's own
            // icon_type.
            case "gft" or "bg" or "sol" or "oth" when item_mast_Proxy.GetItemMasterFromID(iconId) is { } item:
                return new()
                {
                    iconType = goods_type switch
                    {
                        "gft" => TYPE_ITEM_GIFT,
                        "bg" => TYPE_ITEM_BG,
                        "sol" => TYPE_ITEM_CONSUME,
                        _ => ExchangeIcon.TypeOf(item.icon_type, TYPE_ITEM_OTHER)
                    },
                    iconID = iconId, rarity = item.rarity, element = item.element_type,
                };
            default:
                return new() { iconType = TYPE_CHARA, iconID = iconId, rarity = (uint)RarityType.N };
        }
    }
}
