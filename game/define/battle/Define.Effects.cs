/*
 * Collects the names by which battle code asks for effects, animations, sounds, music and voices.
 * Each value has to match the name of its asset letter for letter, and the spelling follows no
 * single pattern, so a value cannot be derived from its constant's name. Being constants, the
 * values are compiled into the code that uses them; another assembly has to be rebuilt to see a
 * change.
 */
namespace Tomoshibi.BattleDefine;

public static partial class Define
{
    // Effects and their animations.
    public const string GUARD_EFFECT = "SpineGuard";
    public const string EX_GUARD_EFFECT = "ExGuard";
    /// <summary>
    /// A pattern for string.Format with one argument: 3 gives "slice3". Used unformatted, it would
    /// still contain the braces.
    /// </summary>
    public const string EX_GUARD_ANIME_FORMAT = "slice{0}";
    public const string CRITICAL_EFFECT = "CriticalHit";
    public const string GRAB_EFFECT = "GrabGuide";
    public const string GUARD_BREAK_EFFECT = "GuardBreak";
    public const string ROUND_CALL_EFFECT = "RoundCall";
    /// <summary>
    /// One effect carries two animations: this one and the boss variant below are both action names
    /// for ROUND_CALL_EFFECT.
    /// </summary>
    public const string ROUND_CALL_ACTION_NAME_START = "round_call";
    public const string ROUND_CALL_ACTION_NAME_BOSS = "boss_round_call";
    public const string RARE_ENEMY_APPEAR_EFFECT = "RareEnemyAppear";
    /// <summary>
    /// A separate effect from the plain one, while only one action name is listed for the pair.
    /// </summary>
    public const string RARE_ENEMY_APPEAR_EFFECT_CHANCE = "RareEnemyAppear02";
    public const string RARE_ENEMY_APPEAR_ACTION_NAME_START = "rare_enemy_Appear";
    public const string BOSS_APPEAR_EFFECT = "CutInBossAppear";
    /// <summary>
    /// The boss entrance has two effects, this and BOSS_APPEAR_EFFECT, whose values are spelled in
    /// different styles.
    /// </summary>
    public const string BOSS_APPEAR_BACK_EFFECT = "Boss_Appear";
    public const string DEFENSE_APPEAR_EFFECT = "DefenseAppear";
    public const string FOCUS_LINE_EFFECT = "Focus_line";
    public const string DROP_EFFECT = "Drop";
    public const string PVP_GOAL_EFFECT = "PvpGoal";
    public const string PVP_CONFETTI_EFFECT = "PvpConfetti";
    public const string PVP_GOAL_FIREWORKS_EFFECT = "PvpGoalFireworks";
    public const string PVP_ROUND_CALL_EFFECT = "PvpRoundCall";
    /// <summary>
    /// Start and end are two action names for the one effect PVP_ROUND_CALL_EFFECT.
    /// </summary>
    public const string PVP_ROUND_CALL_ACTION_NAME_START = "start_call";
    public const string PVP_ROUND_CALL_ACTION_NAME_END = "end_call";

    // Sounds, music and keys of voices.
    public const string ROUND_CALL_SE_A = "se004_a";
    public const string ROUND_CALL_SE_B = "se004_b";
    public const string FOCUS_LINE_SE = "se003";
    public const string GUARD_SE = "se011";
    public const string EX_GUARD_SE = "se289_1";
    public const string ARMOR_SE = "Armor";
    public const string CRITICAL_SE = "se017";
    public const string MISS_SE = "se451";
    public const string GUARD_BREAK_SE = "se005";
    /// <summary>
    /// Both time-up sounds have the same values as the round call sounds, but are constants of
    /// their own: changing one pair leaves the other as it is.
    /// </summary>
    public const string TIME_UP_SE_A = "se004_a";
    public const string TIME_UP_SE_B = "se004_b";
    public const string SKILL_CHARGE_SE = "s015";
    public const string SPECIAL_SKILL_CHARGE_SE = "se074";
    public const string SPECIAL_SKILL_BREAK_SE = "se513";
    public const string SWAMP_SE = "se055";
    public const string GO_SIGN_SE = "se048";
    public const string ITEM_DROP_SE = "se056";
    public const string BOSS_APPEAR_SE = "se087";
    public const string BOSS_APPEAR_JINGLE = "jingle004014";
    public const string RARE_ENEMY_APPEAR_JINGLE = "jingle004016";
    public const string RARE_CHANCE_ENEMY_APPEAR_JINGLE = "jingle004017";
    /// <summary>
    /// A sound name like its neighbours, though the constant does not end in SE; the same goes for
    /// PVP_COIN_BOMB_TIME and the OSD_GIMMICK names.
    /// </summary>
    public const string ERROR = "se028";
    public const string AUTOBUTTON_SE = "se274";
    public const string DEFENSE_APPEAR_JINGLE = "jingle004015";
    public const string DEFENSE_APPEAR_NAME_SE = "se282";
    public const string PVP_GOAL_SE = "se_pvp_01";
    public const string PVP_COIN_CREATE_SE = "se_pvp_02";
    public const string PVP_COIN_GET_SE = "se_pvp_03";
    public const string PVP_COIN_BOMB_TIME = "se_pvp_04";
    public const string OSD_GIMMICK_SUCCESS = "se_osd_01";
    public const string OSD_GIMMICK_FAILED = "se_osd_02";
    public const string OSD_GIMMICK_COMP = "se_osd_03";
    /// <summary>
    /// From here to VOICE_PINCH the values are keys of voice lines, not sound names of the "se"
    /// kind.
    /// </summary>
    public const string VOICE_RETIRE = "Retire";
    public const string VOICE_NEED_CONTINUE = "NeedContinue";
    public const string VOICE_SWITCH_IN = "SwitchIn";
    public const string VOICE_SWITCH_OK = "SwitchOk";
    public const string VOICE_DAMAGE = "Damage";
    public const string VOICE_WAKE = "Wake";
    public const string VOICE_WEAK = "Weak";
    public const string VOICE_PINCH = "Pinch";
    public const string BGM_CLEAR = "bgm004003";
    public const string BGM_RETIRE = "bgm004009";
    /// <summary>
    /// The tutorial tracks are the normal names with "t_" in front: "bgm004003" becomes
    /// "t_bgm004003".
    /// </summary>
    public const string TUTORIAL_BGM_CLEAR = "t_bgm004003";
    public const string TUTORIAL_BGM_RETIRE = "t_bgm004009";
}
