/*
 * Converts between favourite slots and elements, and tests flags of battle characteristics. The
 * conversions rely on the slots SUB_JIN to SUB_SHIN running in the same order as the elements JIN
 * to SHIN, each numbered one higher.
 */
namespace Tomoshibi;

public static class EnumExtension
{
    public static FavoriteType ToFavoriteType(this FavoriteCharaIndex slot) => slot switch
    {
        FavoriteCharaIndex.MAIN => FavoriteType.MAIN,
        FavoriteCharaIndex.SUB_DEFAULT => FavoriteType.SUB_DEFAULT,
        >= FavoriteCharaIndex.SUB_JIN and <= FavoriteCharaIndex.SUB_SHIN => FavoriteType.SUB_ELEMENT,
        _ => FavoriteType.INVALID,
    };

    /// <summary>
    /// Subtracting one undoes that offset; a slot outside the range has no element and gives NON.
    /// </summary>
    public static Element ToElement(this FavoriteCharaIndex slot) =>
        slot is >= FavoriteCharaIndex.SUB_JIN and <= FavoriteCharaIndex.SUB_SHIN ? (Element)(slot - 1) : Element.NON;

    /// <summary>
    /// The inverse of ToElement within the range; other elements give MAX.
    /// </summary>
    public static FavoriteCharaIndex ToFavoriteCharaIndex(this Element element) =>
        element is >= Element.JIN and <= Element.SHIN ? (FavoriteCharaIndex)(element + 1) : FavoriteCharaIndex.MAX;

    public static CharacterType ToCharacterType(this FavoriteCharaIndex slot) => CharacterType.UNDEFINED;

    /// <summary>Every bit of the characteristic is set; none always is.</summary>
    public static bool Exists(this BattleDefine.ATTACK_CHARACTERISTIC value, BattleDefine.ATTACK_CHARACTERISTIC characteristic) =>
        (value & characteristic) == characteristic;
    /// <summary>
    /// With value 0b0101, asking for 0b0100 is true, but 0b0110 is false because one of its bits is
    /// missing.
    /// </summary>
    public static bool Exists(this BattleDefine.ATTACK_CHARACTERISTIC_2 value, BattleDefine.ATTACK_CHARACTERISTIC_2 characteristic) =>
        (value & characteristic) == characteristic;
    public static bool Exists(this BattleDefine.MOVE_CHARACTERISTIC value, BattleDefine.MOVE_CHARACTERISTIC characteristic) =>
        (value & characteristic) == characteristic;
}
