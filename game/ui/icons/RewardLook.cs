/*
 * Looks up a reward's master row by id and boils it down to the icon type, rarity, element and
 * character type that the icon takes. Of chooses by the type string; Show passes its answer on to
 * the icon.
 */
using static Tomoshibi.cItemIconController;

namespace Tomoshibi;

/// <summary>What an icon needs to know of a reward.</summary>
public readonly record struct RewardLook(int Type, RarityType Rarity, Element Element = Element.NON, CharacterType CharaType = CharacterType.UNDEFINED)
{
    public static RewardLook Of(string id, string type)
    {
        switch (type)
        {
            case OutGameConst.gold_coin or OutGameConst.silver_coin or OutGameConst.copper_coin or OutGameConst.exchange_ticket:
                return new(TYPE_CURRENCY, RarityType.N);
            // The row is part of the condition: an id without one doesn't match and falls to the
            // default, a plain item of rarity N. Accessories and items work the same way.
            case OutGameConst.rewardtype_chara when chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id) is { } row:
                return new(TYPE_CHARA, (RarityType)row.rarity, (Element)row.element_type, chara_sort_mast_Proxy.GetMainTypeFromCharaType(row.chara_type));
            case OutGameConst.rewardtype_accessory when accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id) is { } row:
                // A skill accessory leaves the character type UNDEFINED; others take it from their
                // group.
                return row.accessory_type == "skl" ? new(TYPE_ACCESSORY_SKILL, (RarityType)row.rarity, (Element)row.element_type)
                    : new(TYPE_ACCESSORY_EQUIP, (RarityType)row.rarity, (Element)row.element_type, (CharacterType)row.chara_type_group);
            case OutGameConst.rewardtype_item when item_mast_Proxy.GetItemMasterFromID(id) is { } row:
                // Items have no element or character type here, so both keep their defaults.
                return new(GetIconType(row.icon_type, false), (RarityType)row.rarity);
            case OutGameConst.rewardtype_award: return new(TYPE_AWARD, RarityType.N);
            default:
                return new(TYPE_ITEM_OTHER, RarityType.N);
        }
    }

    /// <summary>Shows a reward in an icon of the pool.</summary>
    public static void Show(cItemIconController icon, string id, string type, Action? loaded = null)
    {
        var look = Of(id, type);
        icon.Initialize(look.Type, id, loaded, look.Rarity, look.Element, look.CharaType, CharacterStatusType.None, "", "normal", false);
    }
}
