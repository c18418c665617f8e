/*
 * Numbers the kinds of icon and maps the type names of rewards and items onto them; a name that
 * isn't listed counts as TYPE_ITEM_CONSUME.
 */
namespace Tomoshibi;

public partial class cItemIconController
{
    /// <summary>
    /// The order matters: 0 to 3 are tested as one range for frames and for rarity and element
    /// marks, and 3 to 7 as one for loading item pictures. A new type must not land inside a range
    /// by accident.
    /// </summary>
    public const int TYPE_CHARA = 0;
    public const int TYPE_ACCESSORY_SKILL = 1;
    public const int TYPE_ACCESSORY_EQUIP = 2;
    public const int TYPE_ITEM_OTHER = 3;
    public const int TYPE_ITEM_GIFT = 4;
    public const int TYPE_ITEM_COSTUME = 5;
    public const int TYPE_ITEM_BG = 6;
    public const int TYPE_ITEM_CONSUME = 7;
    public const int TYPE_CURRENCY = 8;
    public const int TYPE_AWARD = 9;
    public const int TYPE_RARITY = 10;
    public const int TYPE_ELEMENT = 11;
    public const int TYPE_CHARA_TYPE = 12;
    public const int TYPE_MAX = 13;

    /// <summary>The icon type of a reward's type or an item's icon type.</summary>
    public static int GetIconType(string type, bool isEquipAccessory) => type switch
    {
        OutGameConst.rewardtype_chara => TYPE_CHARA,
        OutGameConst.rewardtype_accessory => isEquipAccessory ? TYPE_ACCESSORY_EQUIP : TYPE_ACCESSORY_SKILL,
        OutGameConst.item_icon_other => TYPE_ITEM_OTHER,
        OutGameConst.item_icon_gift => TYPE_ITEM_GIFT,
        OutGameConst.item_icon_costume => TYPE_ITEM_COSTUME,
        OutGameConst.item_icon_bg => TYPE_ITEM_BG,
        OutGameConst.gold_coin or OutGameConst.silver_coin or OutGameConst.copper_coin => TYPE_CURRENCY,
        OutGameConst.rewardtype_award => TYPE_AWARD,
        _ => TYPE_ITEM_CONSUME,
    };
}
