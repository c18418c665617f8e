/*
 * Numbers the elements; the values double as indexes into the word table and as offsets into buff
 * ranges, so renumbering breaks both.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>The element of an attack.</summary>
public enum ATTACK_ELEMENT
{
    NON = 0,
    DARKNESS = 1,
    SOIL = 2,
    THUNDER = 3,
    FIRE = 4,
    TREE = 5,
    ICE = 6,
    LIGHT = 7,
    METAL = 8,
    WATER = 9,
    WIND = 10,
    SWORD = 11,
    SPECIAL = 12,
    /// <summary>
    /// Lies past the end of the word table, so it has no word.
    /// </summary>
    MULTIPLE = 13,
    max = 14,
}
