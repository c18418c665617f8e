/*
 * Numbers the kinds of item icon from 0 upwards without a gap.
 */
namespace Tomoshibi;

public partial class cItemIconController : Component
{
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
    /// <summary>
    /// One past the last kind, so kinds run from 0 to 12; it has to rise with each kind that is
    /// added.
    /// </summary>
    public const int TYPE_MAX = 13;
}
