/*
 * Holds the words that battle code compares with text from data rows, and the keys of stored
 * settings. The plain element words fill the table in ATTACK_ELEMENT_Extension, which turns
 * elements into words and back; their order there follows the enum, so the order here is free. A
 * changed word no longer matches rows that carry the old one.
 */
namespace Tomoshibi.BattleDefine;

public static partial class Define
{
    // Words of elements, buffs and races.
    public const string FROST_BITE_STRING = "frost_bite";
    public const string ATTACK_ELEMENT_DARKNESS = "darkness";
    /// <summary>
    /// Each normal-attack word is the plain word plus "_normalattack". These are not in the word
    /// table, so Parse turns them into NON: the search gives -1, which is raised to 0.
    /// </summary>
    public const string NORMAL_ATTACK_ELEMENT_DARKNESS = "darkness_normalattack";
    public const string ATTACK_ELEMENT_LIGHT = "light";
    public const string NORMAL_ATTACK_ELEMENT_LIGHT = "light_normalattack";
    public const string ATTACK_ELEMENT_SOIL = "soil";
    public const string NORMAL_ATTACK_ELEMENT_SOIL = "soil_normalattack";
    public const string ATTACK_ELEMENT_THUNDER = "thunder";
    public const string NORMAL_ATTACK_ELEMENT_THUNDER = "thunder_normalattack";
    public const string ATTACK_ELEMENT_FIRE = "fire";
    public const string NORMAL_ATTACK_ELEMENT_FIRE = "fire_normalattack";
    public const string ATTACK_ELEMENT_TREE = "tree";
    public const string NORMAL_ATTACK_ELEMENT_TREE = "tree_normalattack";
    public const string ATTACK_ELEMENT_ICE = "ice";
    public const string NORMAL_ATTACK_ELEMENT_ICE = "ice_normalattack";
    public const string ATTACK_ELEMENT_METAL = "metal";
    public const string NORMAL_ATTACK_ELEMENT_METAL = "metal_normalattack";
    public const string ATTACK_ELEMENT_WATER = "water";
    public const string NORMAL_ATTACK_ELEMENT_WATER = "water_normalattack";
    public const string ATTACK_ELEMENT_WIND = "wind";
    public const string NORMAL_ATTACK_ELEMENT_WIND = "wind_normalattack";
    /// <summary>
    /// Sword and special have only the plain word, with no normal-attack form.
    /// </summary>
    public const string ATTACK_ELEMENT_SWORD = "sword";
    public const string ATTACK_ELEMENT_SPECIAL = "special";
    /// <summary>
    /// A word, not a member of the BUFF_ID enum, despite the prefix.
    /// </summary>
    public const string BUFF_ID_SWAMP = "swamp";
    public const string KAGE_FERROTAN_CHARA_ID = "c07000";
    public const string CHARM_BUFF_NAME = "kinji_charm";
    public const string BRELVANTO_DICE_RACES_ARMOR = "armor";
    public const string BRELVANTO_DICE_RACES_YINYANG = "yinyang";
    public const string BRELVANTO_DICE_RACES_DOLL = "doll";
    public const string BRELVANTO_DICE_RACES_PLANT = "plant";
    public const string BRELVANTO_DICE_RACES_WARA = "wara";
    public const string BRELVANTO_DICE_RACES_BASTARD = "bastard";
    public const string BRELVANTO_DICE_RACES_HELL = "hell";

    // Owners of rows that many actors share, and names of animation sets.
    public const string MOTION_TYPE_PLAYER = "player";
    /// <summary>
    /// A value apart from "player", so an exact comparison with MOTION_TYPE_PLAYER does not find
    /// these rows.
    /// </summary>
    public const string MOTION_TYPE_PVP_PLAYER = "pvp_player";
    public const string MOTION_TYPE_ENEMY = "enemy";
    public const string MOTION_TYPE_GIMMICK = "gimmick";
    public const string MOTION_TYPE_PET = "pet";
    public const string MOTION_ANIM_MODEL = "model";
    public const string MOTION_ANIM_CONTINUE = "continue";

    // Keys of stored settings.
    public const string BATTLE_AUTOMODE_KEY = "BattleAutoModeKey";
    /// <summary>
    /// Kept apart from the solo key, so each auto mode is remembered by itself. Renaming either key
    /// loses the value already stored under it.
    /// </summary>
    public const string BATTLE_COOP_AUTOMODE_KEY = "BattleCoopAutoModeKey";
}
