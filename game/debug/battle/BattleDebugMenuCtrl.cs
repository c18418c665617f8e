/*
 * Holds the debug settings of a fight and the figures of its last blow, mostly as plain properties
 * that other code reads and writes. On waking the panel registers itself in SA and makes one
 * button per click handler found by reflection. Two methods do work during a fight: UpdateDPSTime
 * shifts a window of per-second values, and SetLastElements composes a text on the elements of a
 * blow. The defaults matter, since they are what a fight sees until something changes them.
 */
using System.Globalization;
using System.Reflection;
using System.Text;
using Tomoshibi.BattleDefine;

namespace Tomoshibi;

/// <summary>What a fight asks while it runs, and what its last blow consisted of. Without this panel a fight is as it is with a fresh one.</summary>
public sealed partial class BattleDebugMenuCtrl : DebugPanel
{
    public enum DEBUG_PLAYER_MODE { NON, SUPER, WEEK }
    public enum DEBUG_ENEMY_AI { NON, STOP, NO_ATTACK, CONST_RANDOM }
    public enum Homing { NON, FORCE_FRONT_AND_BACK, FORCE_FRONT }
    /// <summary>
    /// Flags in powers of two, so shapes combine: ATTACK with AI is 4 + 8 = 12.
    /// </summary>
    [Flags] public enum GIZMO_TYPE { DAMAGE_BODY = 1, COLLISION_BODY = 2, ATTACK = 4, AI = 8, AI_TARGET = 16 }
    /// <summary>
    /// PLAYER and ENEMY are flags beside the others, so one value can hold both what is shown and
    /// for whom.
    /// </summary>
    [Flags] public enum CHARA_DEBUG_VIEW { MODE = 1, AI = 2, BUFF = 4, STATUS = 8, RACES = 16, BUFF_RESIST = 32, DAMAGE_TIME = 64, PLAYER = 4096, ENEMY = 8192 }
    public enum COMBO_DEBUG { NON, VIEW, UNLIMITED }
    [Flags]
    public enum UI_DEBUG_VIEW
    {
        NON = 0, GAUGE = 1, DPS = 2, GROUP_AI = 4, SCORE = 8, DAMAGE = 16, COOP_LOCK = 32,
        INPUT_INFO = 128, ENEMY_NUM = 256, TOTAL_DAMAGE = 2048, PVP_TOTAL = 4096, TIME_SCALE = 8192,
    }
    public enum CRITICAL_DEBUG { NON, RATE_0, RATE_100 }
    /// <summary>
    /// From RATE_0 on the number is the percentage divided by ten, plus one: RATE_30 is 4 and
    /// RATE_100 is 11. END comes after the last real choice.
    /// </summary>
    public enum MOTION_RANDOM_DEBUG { DEFAULT, RATE_0, RATE_10, RATE_20, RATE_30, RATE_40, RATE_50, RATE_60, RATE_70, RATE_80, RATE_90, RATE_100, END }
    public enum FATAL_DEBUG { DEFAULT, RATE_0, RATE_100 }
    public enum LUCKYHIT_DEBUG { DEFAULT, RATE_0, RATE_100 }

    /// <summary>
    /// Slots 0 to 60, which is the current second and the sixty before it.
    /// </summary>
    const int Seconds = 61;

    [Wired] Node m_Buttons = null!, m_Button = null!;

    /// <summary>
    /// Oldest second first; the last slot belongs to m_CurrentGameTime.
    /// </summary>
    readonly float[] m_DPS = new float[Seconds];
    /// <summary>
    /// Reused between blows, so it has to be cleared before each use.
    /// </summary>
    readonly StringBuilder m_StringBuilder = new();
    /// <summary>
    /// The single field behind DebugSuperMode and DebugWeekMode, so the two can't be on together.
    /// </summary>
    DEBUG_PLAYER_MODE m_DebugPlayerMode;
    int m_CurrentGameTime;

    public bool DebugEnable { get; set; }
    public bool DebugSuperMode
    {
        get => m_DebugPlayerMode == DEBUG_PLAYER_MODE.SUPER;
        // Writing false sets NON whichever mode was on; the same holds for DebugWeekMode.
        set => m_DebugPlayerMode = value ? DEBUG_PLAYER_MODE.SUPER : DEBUG_PLAYER_MODE.NON;
    }
    public bool DebugWeekMode
    {
        get => m_DebugPlayerMode == DEBUG_PLAYER_MODE.WEEK;
        set => m_DebugPlayerMode = value ? DEBUG_PLAYER_MODE.WEEK : DEBUG_PLAYER_MODE.NON;
    }
    /// <summary>Slashes go on while those whom they hit stand still.</summary>
    public bool DebugSlashNoStop { get; set; }
    public DEBUG_ENEMY_AI DebugEnemyAi { get; set; }
    public DEBUG_ENEMY_AI DebugFriendAi { get; set; }
    public REGION DebugInvalid { get; set; }
    public bool DebugGaugeMax { get; set; }
    /// <summary>
    /// Null until set, which keeps "no level chosen" apart from level 0.
    /// </summary>
    public int? DebugChargeLevel { get; set; }
    public int? DebugJustLevel { get; set; }
    /// <summary>
    /// Three states: null for no choice, otherwise a forced true or false.
    /// </summary>
    public bool? DebugDALock { get; set; }
    public bool? DebugSwitchAttackLock { get; set; }
    public bool DebugNoHoming { get; set; }
    public bool DebugNoReturn { get; set; }
    /// <summary>
    /// This and the next two start at 1, not at the type's default of 0.
    /// </summary>
    public float DebugCameraVib { get; set; } = 1f;
    public float DebugCharaVib { get; set; } = 1f;
    public float DebugCharaAnimSpeed { get; set; } = 1f;
    public GIZMO_TYPE DebugGizmo { get; set; }
    public CHARA_DEBUG_VIEW CharDebugGUI { get; set; }
    public COMBO_DEBUG Combo { get; set; }
    public UI_DEBUG_VIEW UIDebugGUI { get; set; }
    public int DebugScore { get; set; }
    public CRITICAL_DEBUG CriticalDebug { get; set; }
    public MOTION_RANDOM_DEBUG MotionRandomDebug { get; set; }
    public FATAL_DEBUG FatalDebug { get; set; }
    public LUCKYHIT_DEBUG LuckyHitDebug { get; set; }
    /// <summary>
    /// Uses the same percentage steps as MotionRandomDebug.
    /// </summary>
    public MOTION_RANDOM_DEBUG WaveRandomDebug { get; set; }
    public PVP_ITEM_TYPE ItemRandomDebug { get; set; }
    public REGION DamageRegion { get; set; } = REGION.ENEMY;
    /// <summary>
    /// Kept apart from DamageRegion, so whoever changes one has to change the other as well.
    /// </summary>
    public string DamageRegionName { get; set; } = "敵";
    public float LoadTimeCount { get; set; }
    public SettingDamageSizeCtrl.DamageSize DamageNumberSize { get; set; } = SettingDamageSizeCtrl.DamageSize.NON;
    public Vector3 GUIPositionOffset { get; set; }

    /// <summary>What the last blow consisted of.</summary>
    public float LastHitRate { get; set; }
    public float LastCriticalRate { get; set; }
    /// <summary>
    /// Composed by SetLastElements, and null until then.
    /// </summary>
    public string? LastElements { get; set; }
    public float LastAtk { get; set; }
    public float LastSkillPower { get; set; }
    public float LastSkillRevision { get; set; }
    public float LastPowerAddUp { get; set; }
    public float LastPowerMulUp { get; set; }
    public float LastMotionPower { get; set; }
    public float LastBasePower { get; set; }
    public float LastDamageRate { get; set; }
    public float LastAttackRate { get; set; }
    public float LastResistRate { get; set; }
    public float LastSubDef { get; set; }
    public float LastRateDef { get; set; }
    public float LastRandomRate { get; set; }
    public float LastConst { get; set; }
    public float LastFinalDamageRate { get; set; }
    public float LastDamageCut { get; set; }
    public int LastDamageLimitStart { get; set; }
    public int LastDamageLimitMax { get; set; }
    public int LastDamage { get; set; }

    /// <summary>
    /// INPUT_INFO is one bit among several, so it is tested as a flag and not by equality.
    /// </summary>
    public bool IsInputInfoDisplay() => UIDebugGUI.HasFlag(UI_DEBUG_VIEW.INPUT_INFO);

    protected override void Awake()
    {
        SA.m_BattleDebugMenuCtrl = this;
        // The template itself stays hidden; each copy is switched on below.
        m_Button.Active = false;
        // DeclaredOnly leaves out handlers inherited from DebugPanel, and the short prefix "OnCli"
        // admits both spellings used in the names.
        foreach (var method in GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(static method => method.Name.StartsWith("OnCli", StringComparison.Ordinal)))
        {
            var entry = Node.Copy(m_Button, m_Buttons);
            entry.Name = method.Name;
            entry.Active = true;
            // The label starts after the first "ck": "OnClickBattleDebugHoming" gives
            // "BattleDebugHoming", then "·Homing". A handler whose name lacks "ck" would be cut
            // after its first character, as IndexOf then gives -1.
            entry.GetInChildren<Text>(true)!.Value = method.Name[(method.Name.IndexOf("ck", StringComparison.Ordinal) + 2)..]
                .Replace("BattleDebug", "·", StringComparison.Ordinal);
            // The handlers differ in their parameters, so the click passes the method's
            // description to a runner instead of calling it directly. Each button captures its own
            // method and entry.
            entry.Get<ButtonCtrl>()!.SetOnPointerClickCallback(() => DebugAction.Run(this, method, entry, ""));
        }
        base.Awake();
    }

    /// <summary>The window of the last minute moves on.</summary>
    public void UpdateDPSTime(int newTime)
    {
        var passed = newTime - m_CurrentGameTime;
        // Calls within the same second, or with an earlier time, change nothing.
        if (passed < 1)
            return;
        // With 3 seconds passed, 58 values are kept: slots 3 to 60 move to 0 to 57, and 58 to 60
        // are cleared. After 61 seconds or more nothing is kept and the whole window is cleared.
        var kept = Math.Max(Seconds - passed, 0);
        // Source and target overlap, which Array.Copy handles as if through a temporary copy.
        Array.Copy(m_DPS, Seconds - kept, m_DPS, 0, kept);
        Array.Clear(m_DPS, kept, Seconds - kept);
        m_CurrentGameTime = newTime;
    }

    /// <summary>
    /// Called with the data of a blow, and stores a readable line on its elements in LastElements.
    /// </summary>
    public void SetLastElements(string[] attack_elements, string[] attack_elements2, BattleElementAttackBuffCtrl elementBuffCtrl, BattleBuffData? elementBuff,
        BattleCharacterBase attacker, BattleAttackData attackData, BattleSkill? skillData, BattlePlayer? superSkillPlayer)
    {
        // Skips the string work unless damage is being viewed; LastElements then keeps its former
        // text.
        if (!UIDebugGUI.HasFlag(UI_DEBUG_VIEW.DAMAGE))
            return;
        m_StringBuilder.Clear();
        // An attack without elements of its own may have null here, which counts as an empty list.
        foreach (var element in attack_elements.Concat(attackData.attack_elements ?? []))
            m_StringBuilder.Append(element).Append(' ');
        if (elementBuff is not null)
        {
            // Param is in percent: 150 becomes 1.5, and with an element rate of 2 the text reads
            // "(3=Sarvek2*加護1.5)". The controller is read only when there is a buff.
            var (rate, blessing) = (elementBuffCtrl.ElementRate, elementBuff.Param / 100f);
            m_StringBuilder.Append(CultureInfo.InvariantCulture,
                $"{elementBuff.BuffId.GetElement().ToAttackElementString()}({rate * blessing}=Sarvek{rate}*加護{blessing}),");
        }
        LastElements = m_StringBuilder.ToString();
    }
}
