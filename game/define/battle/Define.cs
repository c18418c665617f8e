/*
 * Gathers the numbers that battle code shares: unit id ranges, loading progress, special end
 * times, movement, combat rates, race rules and display sizes. Several groups only work as a
 * whole: the id ranges must touch without overlapping, the loading rates must not fall, and the
 * negative end times must stay distinct. The other parts of this class add names and words.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>The constants that all battle code shares.</summary>
public static partial class Define
{
    // Sizes and ids. Unit ids name the actors of a battle; an end is the first id outside its range.
    public const int STATUS_DIGIT_NUM_FILTER = 10000;
    public const int MAX_COOP_PLAYER = 3;
    public const ushort UNIT_ID_START_PLAYER = 0;
    /// <summary>
    /// Equals the first enemy id, so players hold 0 to 99 and 100 is already an enemy. Test with
    /// &gt;= start and &lt; end; moving one bound means moving its neighbour.
    /// </summary>
    public const ushort UNIT_ID_END_PLAYER = 100;
    public const ushort UNIT_ID_START_ENEMY = 100;
    public const ushort UNIT_ID_END_ENEMY = 10000;
    public const ushort UNIT_ID_START_GIMMICK = 10000;
    public const ushort UNIT_ID_END_GIMMICK = 11000;
    public const ushort UNIT_ID_START_BULLET = 11000;
    public const ushort UNIT_ID_END_BULLET = 12000;
    /// <summary>
    /// The largest signed 16-bit value, beyond the last bullet id 11999, so it matches none of the
    /// ranges.
    /// </summary>
    public const ushort UNIT_ID_UNDEFINE = 32767;
    public const int SYNC_BULLET_MAX_COUNT = 100;
    public const int UI_BUFF_ICON_NUM = 12;
    public const int AIM_SCORE = 100000;
    public const int SKILL_NUM = 4;
    public const int SWITCH_CHARACTER_NUM = 2;
    /// <summary>
    /// B sorts one step below A, and both are below zero.
    /// </summary>
    public const int ORDER_GROUND_GIMMICK_B = -6;
    public const int ORDER_GROUND_GIMMICK_A = -5;
    public const int RECORD_CNT_MAX = 20;
    public const int FATAL_HP = 99999;

    // How far the loading bar is at each step.
    public const float LOADING_RATE_UI = 0.1f;
    public const float LOADING_RATE_PLAYER = 0.4f;
    public const float LOADING_RATE_FRIEND = 0.45f;
    /// <summary>
    /// The same as LOADING_RATE_MAP, so the bar stands still between these two steps. A rate lower
    /// than the one before it would make the bar run backwards.
    /// </summary>
    public const float LOADING_RATE_PLAYER_EFFECT = 0.5f;
    public const float LOADING_RATE_MAP = 0.5f;
    public const float LOADING_RATE_ENEMY = 0.7f;
    public const float LOADING_RATE_EFFECT = 0.8f;
    public const float LOADING_RATE_SE = 0.9f;
    public const float LOADING_RATE_END = 1f;

    // End times of rows that stand for something else than a time.
    public const float AIR_DAMAGE_DEFAULT_TIME = 0.5f;
    /// <summary>
    /// The markers are negative so that no real duration can equal one. Check for them before
    /// adding or comparing times; -2 would otherwise look like an end that has long passed. The
    /// whole numbers are exact as floats, so == is reliable.
    /// </summary>
    public const float MASTER_INF_END_TIME = -1f;
    public const float MASTER_DAMAGE_END_TIME = -2f;
    public const float MASTER_DAMAGE_END_TIME_GROUND = -3f;
    public const float MASTER_DAMAGE_END_TIME_AIR = -4f;
    public const float MASTER_DAMAGE_END_TIME_UPPER = -5f;
    /// <summary>
    /// The markers jump from -5 to -10; the numbers between have no name here.
    /// </summary>
    public const float MASTER_BODY_BULLET_END_TIME = -10f;
    public const float MASTER_WALL_DAMAGE_END_TIME = -11f;
    public const float MASTER_GROUND_DAMAGE_END_TIME = -12f;
    public const float MASTER_CAMERA_SIDE_DAMAGE_END_TIME = -13f;
    public const float MASTER_WALL_DAMAGE_FIELD_ON_END_TIME = -14f;
    public const float MASTER_WALL_DAMAGE2_END_TIME = -15f;

    // Shapes, movement and map.
    public const float SHAPE_HEIGHT = 0.4f;
    public const float SHAPE_HEIGHT_ONLYXZ = 100f;
    public const float COOP_DAMAGE_HEIGHT = 0.6f;
    /// <summary>
    /// A squared distance, 0.25 * 0.25: compare it with a squared length, which spares the square
    /// root.
    /// </summary>
    public const float ENEMY_AI_MOVE_END_SQR = 0.0625f;
    /// <summary>
    /// The same number as MASTER_INF_END_TIME, but for cooldowns: a marker, not a time to count
    /// down.
    /// </summary>
    public const float ENEMY_ETERNAL_COOLTIME = -1f;
    public const float MOVE_SPEED = 0.04f;
    public const float ACCELE_MOVE_RATE = 0.5f;
    public const float ACCELE_MOVE_RATE_MID = 0.7f;
    public const float ACCELE_MOVE_RATE_LOW = 0.95f;
    /// <summary>
    /// One sixteenth, exact in binary, so sixteen steps add up to 1 without rounding error.
    /// </summary>
    public const float ACCELE_MOVE_STEP = 0.0625f;
    public const float QUINT_ACCELE = 1.8f;
    public const float QUART_ACCELE = 1.5f;
    public const float MOVE_RETURN_THRESHOLD = 0.125f;
    public const float UNTARGETABLE_HEIGHT = 2.5f;
    /// <summary>
    /// Lies outside a full turn of 360 degrees, so it cannot be mistaken for an ordinary angle.
    /// </summary>
    public const float HIT_EFFECT_RANDOM_ANGLE = 999f;
    public const float OUT_MAP_MARGIN = 5f;
    public const float AUTO_OFFSET_JUMP_LIMIT = 4f;
    public const float BODY_FRYING_STEP = 0.5f;
    public const float BLOW_DAMAGE_FORCE_END = 4f;
    public const float DAMAGE_MOVE_ANGLE_15 = 15f;
    public const float ONE_SCREEN_MAP_WIDTH = 6f;
    public const float MAP_WIDTH_OVER_NUM = 20f;
    public const float NAV_MESH_OBSTACLE_SIZE = 0.3f;

    // Seconds, counts and rates.
    public const float FROST_BITE_TIME = 5f;
    public const float SWITCH_COOL_TIME = 10f;
    public const float SWITCH_COOL_TIME_OVER = 20f;
    public const float COOP_TIME_OUT = 30f;
    /// <summary>
    /// Count and rate belong together by their number: 100 goes with 0.05 and 150 with 0.07. Keep
    /// both rising.
    /// </summary>
    public const int COMBO_DAMAGE_NUM1 = 100;
    public const float COMBO_DAMAGE_RATE1 = 0.05f;
    public const int COMBO_DAMAGE_NUM2 = 150;
    public const float COMBO_DAMAGE_RATE2 = 0.07f;
    public const float COUNTER_HITSTOP_TIME = 0.75f;
    public const float COUNTER_CAMERAVIB_Y = 0.7f;
    public const float COUNTER_CAMERAVIB_TIME = 1.25f;
    public const float DOWN_INVALID_TIME = 1f;
    public const float DAMAGE_REVERSAL_SA_TIME = 0.5f;
    public const float BG_COLOR_BUFF_FADE_TIME = 0.2f;
    public const float MAXIMUM_DELTA_TIME_DEFAULT = 0.33333334f;
    /// <summary>
    /// Equals one frame at 5 frames per second; the default of a third of a second equals 3.
    /// </summary>
    public const float MAXIMUM_DELTA_TIME_BATTLE = 0.2f;
    public const float COOP_GAMEOVER_TIMELIMIT = 21f;
    public const float COOP_GAMEOVER_TIMELDELAY = 3f;
    public const float DEFAULT_CAMERA_RESET_ZOOM_TIME = 0.2f;
    public const float ELEMENT_BONUS = 1f;
    /// <summary>
    /// Half of ELEMENT_BONUS, but written out, so it does not follow when that changes.
    /// </summary>
    public const float NORMAL_ATTACK_ELEMENT_BONUS = 0.5f;
    public const float FATAL_HP_RATE = 0.35f;
    public const float COMMON_FATAL_SUCCESS_RATE = 0.2f;
    public const float STARVEL_FATAL_SUCCESS_RATE = 0.2f;

    // Races.
    public const string PVP_ITEM_COIN_BOM = "o91080";
    public const int PVP_ITEM_COIN_BOM_START_MOTION_ID = 19010;
    /// <summary>
    /// Typed long, so arithmetic with it is done in 64 bits.
    /// </summary>
    public const long PVP_COIN_SIGNIFICANT_DIGITS = 100000;
    public const float PVP_ORDAR_GIMMICK_WAIT_TIME_LIMIT = 4f;
    public const float PVP_ATTACK_IGNORE_TARGET_TIME = 1f;
    public const float PVP_AUTO_FIND_TARGET_OFFSET = 4f;

    // Heights of the display and sizes of pictures taken of the screen, in pixels.
    public const float CONDITION_TEXT_BASE_DEFAULT_HEIGHT = 100f;
    /// <summary>
    /// Both level-up heights are 30 more than their defaults (100 to 130, 48 to 78), so the base
    /// and its text grow alike.
    /// </summary>
    public const float CONDITION_TEXT_BASE_LV_UP_HEIGHT = 130f;
    public const float CONDITION_TEXT_DEFAULT_HEIGHT = 48f;
    public const float CONDITION_TEXT_LV_UP_HEIGHT = 78f;
    public const float IPHONEX_ANCHOR_OFFSET = 0.055f;
    public const int BATTLE_SCREEN_CAPTURE_MAX_WIDTH = 1024;
    public const int BATTLE_SCREEN_CAPTURE_MAX_HEIGHT = 512;
    /// <summary>
    /// Twice the normal limit on each side, so a full picture has four times the pixels: 2048 *
    /// 1024 against 1024 * 512.
    /// </summary>
    public const int BATTLE_PVP_SCREEN_CAPTURE_MAX_WIDTH = 2048;
    public const int BATTLE_PVP_SCREEN_CAPTURE_MAX_HEIGHT = 1024;

    // Items that a race hands out, alone against the course and against each other.
    public static readonly List<PVP_ITEM_TYPE> OSD_COOP_ITEM_LIST = [PVP_ITEM_TYPE.COIN_BOM, PVP_ITEM_TYPE.SUPER_SKILL];
    /// <summary>
    /// Adds SPIDER_WEB to the items of the co-op list.
    /// </summary>
    public static readonly List<PVP_ITEM_TYPE> OSD_VS_ITEM_LIST = [PVP_ITEM_TYPE.COIN_BOM, PVP_ITEM_TYPE.SPIDER_WEB, PVP_ITEM_TYPE.SUPER_SKILL];
}
