/*
 * Holds the tuning numbers of the battle and the small values derived from them. ReadGameConst
 * copies the game_const_mast table into the properties and takes one player setting from
 * Preferences, so it has to run before anything reads them; until then they are 0. The getters
 * below the constants work live from the battle's current state: time scale, auto mode, combo
 * count and the player's buffs. The debug getters look at the tool menu when asked and answer with
 * a neutral value when there is none.
 */
namespace Tomoshibi;

/// <summary>The battle's numbers, read once at its start, and its clocks.</summary>
public partial class SQ_BattleCtrl
{
    /// <summary>
    /// From here down to ExtinctionWhenDeadSize each property is the bare number of its table key,
    /// with no clamping and no change of unit. A new constant needs both a property here and a line
    /// in ReadGameConst, or it stays 0.
    /// </summary>
    public float GameConstPowerRate { get; set; }
    public float GameConstAtkRate { get; set; }
    public float GameConstPlayerDefRate { get; set; }
    public float GameConstEnemyDefRate { get; set; }
    public float GameConstDamageRate { get; set; }
    public float GameConstRevisionRate { get; set; }
    public int GameConstCriticalRoolNum { get; set; }
    public float GameConstCriticalDamageBaseRate { get; set; }
    public float GameConstCriticalDamageStatusRate { get; set; }
    /// <summary>
    /// Minimum and maximum come from two separate keys and are not compared here, so their order is
    /// up to the table. The same goes for the random rates, the just-input times and the element
    /// rates.
    /// </summary>
    public int GameConstMinDamage { get; set; }
    public int GameConstMaxDamage { get; set; }
    public int GameConstMaxLimitStartDamage { get; set; }
    public int GameConstDamageLimitOverAreaType { get; set; }
    public int GameConstDamageLimitOverDamageType { get; set; }
    public float GameConstRandDamageRateMin { get; set; }
    public float GameConstRandDamageRateMax { get; set; }
    public float GameConstSuperArmerHitStop { get; set; }
    public float GameConstDownArmerHitStopForDamageType { get; set; }
    public float GameConstPinchHpRate { get; set; }
    public float GameConstPreInputTime { get; set; }
    public float GameConstJustInputTimeStart { get; set; }
    public float GameConstJustInputTimeEnd { get; set; }
    public float GameConstComboTime { get; set; }
    public float GameConstPlayerAutoGorillaProba { get; set; }
    public float GameConstPlayerAutoNoTargetHpRate { get; set; }
    public float GameConstPlayerAutoMoveLimitTime { get; set; }
    public int GameConstEnemyMaxNum { get; set; }
    public int GameConstDamageNumberMaxNum { get; set; }
    public int GameConstNoEffectMaxNum { get; set; }
    public int GameConstArmoredMaxNum { get; set; }
    public int GameConstLuckyMaxNum { get; set; }
    public int GameConstSuperSkillAddGaugeAttackHit { get; set; }
    public int GameConstSuperSkillAddGaugeKill { get; set; }
    public int GameConstSuperSkillAddGaugeDamage { get; set; }
    public int GameConstMapEffectAreaMaxNum { get; set; }
    public int GameConstVuverediCannonAreaMaxNum { get; set; }
    public int GameConstHighAttack { get; set; }
    public float GameConstElementRateMin { get; set; }
    public float GameConstElementRateMax { get; set; }
    public float GameConstBuffElementDebuffRate { get; set; }
    public float GameConstEnemyStatusLimit { get; set; }
    /// <summary>
    /// Filled from a DAMAGE_LIMITBREAK key that shares no wording with this name, as is the decline
    /// line below; look in ReadGameConst to find the table row.
    /// </summary>
    public int GameMaxDamageOnceValue { get; set; }
    public int GameMaxDamageOnceDeclineLine { get; set; }
    public float ExtinctionWhenDeadSize { get; set; }
    /// <summary>Technique turned into a chance.</summary>
    public float GameConstCtrRate { get; set; }
    /// <summary>
    /// Kept as a fraction, not as the percent the table holds: 150 there becomes 1.5 here, the unit
    /// that ComboDamageAddRate works in.
    /// </summary>
    public float GameConstComboDamageRateMax { get; set; }
    /// <summary>
    /// The player's own choice as it was when ReadGameConst ran. Display code that must respect
    /// IsOsd should ask SettingDamageSize instead.
    /// </summary>
    public SettingDamageSizeCtrl.DamageSize GameConstDamageNumberSize { get; set; }

    /// <summary>Time of the fight: stands still while the world does.</summary>
    public float GameDeltTime => GameDeltTimeNoScale * m_GameTimeScaleCtrl.GameTimeScale;
    /// <summary>Time of whoever no spell of time can hold.</summary>
    public float GameDeltTimeNoScale => Clock.SmoothDelta;
    /// <summary>Goes on in a pause.</summary>
    public float GameDeltTimeNoPause => Clock.UnscaledDelta;
    /// <summary>
    /// Only the factor of m_GameTimeScaleCtrl, without the double speed of auto mode. GameDeltTime
    /// multiplies by it: a step of 0.02 at a factor of 0.5 counts as 0.01.
    /// </summary>
    public float GameTimeScale => m_GameTimeScaleCtrl.GameTimeScale;
    /// <summary>
    /// SPEED_2 is the one auto mode that doubles the speed; every other mode gives 1. It is worked
    /// out on each read, but the engine's clock follows only when RunAtDefaultSpeed is called.
    /// </summary>
    public float DefaultTimeScale => m_AutoModeCtrl.AutoMode == BattleAutoModeCtrl.AUTO_MODE.SPEED_2 ? 2f : 1f;
    /// <summary>
    /// Stretches the input window along with the engine's speed: a constant of 0.3 becomes 0.6 in
    /// SPEED_2, so that the window does not shrink to half for the player's hand.
    /// </summary>
    public float ScaledPreInputTime => DefaultTimeScale * GameConstPreInputTime;
    /// <summary>
    /// Share of the combo time, for example 1.5 of 3 gives 0.5. The test avoids a division by zero
    /// while the constant is unread or set to 0. The result is not clamped, so it goes as far as
    /// m_ComboTime does.
    /// </summary>
    public float ComboTimeRate => GameConstComboTime > 0f ? m_ComboTime / GameConstComboTime : 0f;
    /// <summary>
    /// IsOsd wins over the saved setting and turns the size to NOTHING, without changing what the
    /// player chose.
    /// </summary>
    public SettingDamageSizeCtrl.DamageSize SettingDamageSize => IsOsd ? SettingDamageSizeCtrl.DamageSize.NOTHING : GameConstDamageNumberSize;

    /// <summary>What a long chain of blows adds to each.</summary>
    public float ComboDamageAddRate
    {
        // Yields a fraction to add, so 0.2 means 20 percent more. It is put together in three
        // steps whose order matters: the step for the chain's length, then the buffs, then the cap
        // over both.
        get
        {
            // The first arm that fits wins, so the thresholds must rise. If they were 30 and 50, a
            // chain of 29 would give 0, 30 to 49 the first rate, and 50 or more the second.
            var rate = m_ComboNum switch
            {
                < Define.COMBO_DAMAGE_NUM1 => 0f,
                < Define.COMBO_DAMAGE_NUM2 => Define.COMBO_DAMAGE_RATE1,
                _ => Define.COMBO_DAMAGE_RATE2
            };
            // Buffs are summed in percent and divided by 100 to match the step rates: a sum of 20
            // adds 0.2. They count even when the chain is too short for a step. Without a player
            // or his buffs, the step alone remains.
            if (m_Player != null && m_Player.Buff is { } buffs)
                rate += buffs.GetBuffParamSum(BUFF_ID.COMBO_DAMAGE_RATE_UP, 1f) / 100f;
            // The cap holds for the sum, not for each part: a step of 0.5 and buffs of 0.7 under a
            // cap of 1 give 1. There is no lower bound here.
            return Math.Min(rate, GameConstComboDamageRateMax);
        }
    }

    /// <summary>They are there only in a game that was begun with tools, and then as long as it runs.</summary>
    static bool HasTools => SA.m_BattleDebugMenuCtrl != null;
    /// <summary>
    /// May be null, so read it only behind HasTools, as the getters below do.
    /// </summary>
    static BattleDebugMenuCtrl Tools => SA.m_BattleDebugMenuCtrl;

    /// <summary>
    /// The &amp;&amp; stops at a missing menu, so the switch reads as off and Tools is not touched.
    /// </summary>
    public bool DebugEnable => HasTools && Tools.DebugEnable;
    public bool DebugSuperMode => HasTools && Tools.DebugSuperMode;
    public bool DebugSlashNoStop => HasTools && Tools.DebugSlashNoStop;
    /// <summary>
    /// Without tools this is NON, the same answer as a menu set to NON; callers need no null check
    /// of their own.
    /// </summary>
    public BattleDebugMenuCtrl.DEBUG_ENEMY_AI DebugEnemyAi => HasTools ? Tools.DebugEnemyAi : BattleDebugMenuCtrl.DEBUG_ENEMY_AI.NON;
    public bool DebugGaugeMax => HasTools && Tools.DebugGaugeMax;
    public REGION DebugInvalid => HasTools ? Tools.DebugInvalid : REGION.NON;
    /// <summary>
    /// The neutral value is 1 here and in the two below, not 0, which as a factor would wipe out
    /// what it is applied to.
    /// </summary>
    public float DebugCameraVib => HasTools ? Tools.DebugCameraVib : 1f;
    public float DebugCharaVib => HasTools ? Tools.DebugCharaVib : 1f;
    public float DebugCharaAnimSpeed => HasTools ? Tools.DebugCharaAnimSpeed : 1f;

    /// <summary>
    /// Writes every constant anew, so a second call simply refreshes them. One is stored as its
    /// inverse: a PARAM_TECH_UNIT of 200 gives a GameConstCtrRate of 0.005, and a unit of 1 or less
    /// gives 1.
    /// </summary>
    public void ReadGameConst()
    {
        // The keys are plain strings, so the compiler will not notice a misspelt one. Nor does it
        // object to Get_int for a float property, since an int converts silently; choose the
        // getter by the property's type.
        GameConstPowerRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_POWER_RATE");
        GameConstAtkRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_ATK_RATE");
        GameConstPlayerDefRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_PLAYER_DEF_RATE");
        GameConstEnemyDefRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_ENEMY_DEF_RATE");
        GameConstDamageRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_DAMAGE_RATE");
        GameConstRevisionRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_REVISION_RATE");
        GameConstCriticalRoolNum = game_const_mast_Proxy.Get_int("BATTLE_DAMAGE_CRITICAL_ROOL_NUM");
        GameConstCriticalDamageBaseRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_CRITICAL_DAMAGE_BASE_RATE");
        GameConstCriticalDamageStatusRate = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_CRITICAL_DAMAGE_STATUS_RATE");
        GameConstMinDamage = game_const_mast_Proxy.Get_int("BATTLE_DAMAGE_MIN_DAMAGE");
        GameConstMaxDamage = game_const_mast_Proxy.Get_int("BATTLE_DAMAGE_MAX_DAMAGE");
        GameConstMaxLimitStartDamage = game_const_mast_Proxy.Get_int("BATTLE_DAMAGE_MAX_LIMIT_START_DAMAGE");
        GameConstDamageLimitOverAreaType = game_const_mast_Proxy.Get_int("BATTLE_DAMAGE_LIMIT_OVER_AREA_TYPE");
        GameConstDamageLimitOverDamageType = game_const_mast_Proxy.Get_int("BATTLE_DAMAGE_LIMIT_OVER_DAMAGE_TYPE");
        GameConstRandDamageRateMin = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_RAND_RATE_MIN");
        GameConstRandDamageRateMax = game_const_mast_Proxy.Get_float("BATTLE_DAMAGE_RAND_RATE_MAX");
        GameConstSuperArmerHitStop = game_const_mast_Proxy.Get_float("BATTLE_SUPER_ARMER_HIT_STOP");
        GameConstDownArmerHitStopForDamageType = game_const_mast_Proxy.Get_float("BATTLE_DOWN_ARMER_HIT_STOP_FOR_DAMAGE_TYPE");
        GameConstPinchHpRate = game_const_mast_Proxy.Get_float("BATTLE_PINCH_HP_RATE");
        GameConstPreInputTime = game_const_mast_Proxy.Get_float("BATTLE_PRE_INPUT_TIME");
        GameConstJustInputTimeStart = game_const_mast_Proxy.Get_float("BATTLE_JUST_INPUT_TIME_START");
        GameConstJustInputTimeEnd = game_const_mast_Proxy.Get_float("BATTLE_JUST_INPUT_TIME_END");
        GameConstComboTime = game_const_mast_Proxy.Get_float("BATTLE_COMBO_TIME");
        GameConstPlayerAutoGorillaProba = game_const_mast_Proxy.Get_float("BATTLE_PLAYER_AUTO_GORILLA_PROBA");
        GameConstPlayerAutoNoTargetHpRate = game_const_mast_Proxy.Get_float("BATTLE_PLAYER_AUTO_NO_TARGET_HP_RATE");
        GameConstPlayerAutoMoveLimitTime = game_const_mast_Proxy.Get_float("BATTLE_PLAYER_AUTO_MOVE_LIMIT_TIME");
        GameConstEnemyMaxNum = game_const_mast_Proxy.Get_int("ENEMY_MAX_NUM");
        GameConstDamageNumberMaxNum = game_const_mast_Proxy.Get_int("DAMAGE_NUMBER_MAX_NUM");
        GameConstNoEffectMaxNum = game_const_mast_Proxy.Get_int("NO_EFFECT_MAX_NUM");
        GameConstArmoredMaxNum = game_const_mast_Proxy.Get_int("ARMORED_MAX_NUM");
        GameConstLuckyMaxNum = game_const_mast_Proxy.Get_int("LUCKY_EFFECT_MAX_NUM");
        GameConstSuperSkillAddGaugeAttackHit = game_const_mast_Proxy.Get_int("SUPER_SKILL_ADD_GAUGE_ATTACK_HIT");
        GameConstSuperSkillAddGaugeKill = game_const_mast_Proxy.Get_int("SUPER_SKILL_ADD_GAUGE_KILL");
        GameConstSuperSkillAddGaugeDamage = game_const_mast_Proxy.Get_int("SUPER_SKILL_ADD_GAUGE_DAMAGE");
        GameConstMapEffectAreaMaxNum = game_const_mast_Proxy.Get_int("MAP_EFFECT_AREA_MAX_NUM");
        GameConstVuverediCannonAreaMaxNum = game_const_mast_Proxy.Get_int("VUVEREDI_CANNON_AREA_MAX_NUM");
        GameConstHighAttack = game_const_mast_Proxy.Get_int("BATTLE_HIGH_ATTACK");
        GameConstElementRateMin = game_const_mast_Proxy.Get_float("BATTLE_ELEMENT_RATE_MIN");
        GameConstElementRateMax = game_const_mast_Proxy.Get_float("BATTLE_ELEMENT_RATE_MAX");
        GameConstBuffElementDebuffRate = game_const_mast_Proxy.Get_float("BATTLE_BUFF_ELEMENT_AND_DEBUFF_RATE");
        GameConstEnemyStatusLimit = game_const_mast_Proxy.Get_float("BATTLE_ENEMY_STATUS_LIMIT");
        GameMaxDamageOnceValue = game_const_mast_Proxy.Get_int("DAMAGE_LIMITBREAK_MAXLINE_c00500");
        GameMaxDamageOnceDeclineLine = game_const_mast_Proxy.Get_int("DAMAGE_LIMITBREAK_DECLINELINE_c00500");
        ExtinctionWhenDeadSize = game_const_mast_Proxy.Get_float("EXTINCTION_WHEN_DEAD_SIZE");
        // A unit of 0 would make every blow a critical one.
        GameConstCtrRate = 1f / Math.Max(game_const_mast_Proxy.Get_float("PARAM_TECH_UNIT"), 1f);
        GameConstComboDamageRateMax = game_const_mast_Proxy.Get_float("BATTLE_COMBO_DAMAGE_RATE_MAX") / 100f;
        // Comes from the player's saved settings, not from the table, with LARGE as the default.
        // The cast accepts any number, even one that has no name in DamageSize.
        GameConstDamageNumberSize = (SettingDamageSizeCtrl.DamageSize)Preferences.GetInt(OutGameConst.key_SettingDamageSize,
            (int)SettingDamageSizeCtrl.DamageSize.LARGE);
    }
}
