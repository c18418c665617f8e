/*
 * Chooses how a reward looks and sets up an icon with it. Show asks LookOf for type, rarity and
 * element, which come from the master table that fits the kind of reward, and then adds id and
 * count.
 */
using static Tomoshibi.cItemIconController;

namespace Tomoshibi;

/// <summary>How a reward for a rank is shown. One that no table knows is a plain thing.</summary>
static class Pvp2RewardIcon
{
    public static void Show(cItemIconController icon, RewardBase reward)
    {
        var (type, rarity, element) = LookOf(reward.reward_type, reward.m_RewardId);
        // Coins are told apart by their reward type, so that stands in as the icon's id;
        // everything else uses its own id.
        var id = type == TYPE_CURRENCY ? reward.reward_type : reward.m_RewardId;
        icon.Initialize(type, id, null, rarity, element, CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
        // A reward without a count is shown as one piece.
        icon.SetItemCount(reward.m_RewardCount ?? 1, false);
    }

    public static (int Type, RarityType Rarity, Element Element) LookOf(string reward_type, string id)
    {
        switch (reward_type)
        {
            case OutGameConst.gold_coin or OutGameConst.silver_coin or OutGameConst.copper_coin:
                return (TYPE_CURRENCY, RarityType.N, Element.NON);
            case OutGameConst.rewardtype_chara:
                // An unknown id gives a null row: the icon is still of the character type, but
                // with rarity N and element NON.
                var chara = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id);
                return (TYPE_CHARA, RarityOf(chara?.rarity), ElementOf(chara?.element_type));
            case OutGameConst.rewardtype_accessory:
                // An accessory that the table lacks has no accessory_type either, so it ends as
                // TYPE_ITEM_OTHER.
                var accessory = accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id);
                var type = accessory?.accessory_type switch
                {
                    AccessoryVO.TYPE_SKL => TYPE_ACCESSORY_SKILL,
                    AccessoryVO.TYPE_EQU => TYPE_ACCESSORY_EQUIP,
                    _ => TYPE_ITEM_OTHER
                };
                return (type, RarityOf(accessory?.rarity), ElementOf(accessory?.element_type));
            // The guard is part of the case: an item without a row falls through to the default
            // look.
            case OutGameConst.rewardtype_item when item_mast_Proxy.GetItemMasterFromID(id) is { } item:
                return (ExchangeIcon.TypeOf(item.icon_type, TYPE_ITEM_OTHER), (RarityType)item.rarity, (Element)item.element_type);
            default:
                return (TYPE_ITEM_OTHER, RarityType.N, Element.NON);
        }
    }

    /// <summary>
    /// A null stays null through the cast, and a number that the enum doesn't define fails the
    /// test; both end as N.
    /// </summary>
    static RarityType RarityOf(uint? rarity) => (RarityType?)rarity is { } known && Enum.IsDefined(known) ? known : RarityType.N;
    static Element ElementOf(uint? element) => (Element?)element is { } known && Enum.IsDefined(known) ? known : Element.NON;
}
