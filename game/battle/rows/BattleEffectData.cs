/*
 * Wraps one row of the effect table and answers what it is and where it goes. The constructor
 * copies the columns and sets IsCamera and IsGimmick from Type or from the command's name in
 * EffectId. The other questions are worked out on each call, most of them from Kind and Place, the
 * two halves of Type. Some compare the whole Type instead and so fail as soon as a place is added,
 * which matters when a new type number is chosen. BattleEffect.Load creates the rows and registers
 * the co-op bullets among them with the battle.
 */
using System.Collections.Frozen;

namespace Tomoshibi;

/// <summary>
/// One timed command of an action: something to show, something to send out, or an order to camera, stage or actor.
/// The last two digits of its <see cref="Type"/> say what it is, those before them where it goes.
/// </summary>
public sealed class BattleEffectData : IBattleRow
{
    /// <summary>Kinds, in the last two digits.</summary>
    public enum EFFECT_TYPE
    {
        COPY_PARENT_ANIM_SIGN = 33,
        /// <summary>
        /// Compared with the whole Type, unlike the other kinds listed here, so 145 does not count.
        /// </summary>
        ALL_CHILD_BULLET_TO_WORLD = 45,
        NO_WAVE_DELETE_BULLET = 54,
        NO_TIME_SCALE_BULLET = 55,
        IS_SELF_EFFECT = 56,
    }

    /// <summary>Places, in the hundreds.</summary>
    public enum EFFECT_TYPE_HIGH
    {
        /// <summary>
        /// Matches types 2000 to 2099, since Place drops the last two digits.
        /// </summary>
        IS_ONE_FRAME_UPDATE = 20,
        IS_ONE_FRAME_UPDATE_TO_CHILD = 21,
    }

    const int CameraCommand = 41;
    const int StageCommand = 42;

    /// <summary>
    /// A row whose EffectId is listed here is a camera order whatever its Type. A new command has
    /// to be added here, or its rows need type 41, or IsCamera stays false.
    /// </summary>
    static readonly FrozenSet<string> s_CameraCommands = FrozenSet.Create(
        Define.CAMERA_VIB_EFFECT, Define.CAMERA_VIB_EFFECT2, Define.CAMERA_ZOOM_EFFECT, Define.CAMERA_ZOOM_EFFECT2, Define.CAMERA_OFFSET_EFFECT,
        Define.CAMERA_ROT_EFFECT2, Define.CAMERA_ZOOM_RESET_EFFECT, Define.CAMERA_ZOOM_RESET_EFFECT2, Define.CAMERA_OFFSET_RESET_EFFECT,
        Define.CAMERA_ROT_RESET_EFFECT2, Define.CAMERA_HEIGHT_EFFECT, Define.CAMERA_HEIGHT_RESET_EFFECT, Define.CAMERA_LIMIT_OFFSET_EFFECT,
        Define.CAMERA_LIMIT_OFFSET_RESET_EFFECT, Define.CAMERA_LOOK_AT_EFFECT, Define.CAMERA_LOOK_AT_RESET_EFFECT, Define.CAMERA_LOOK_SPEED_EFFECT,
        Define.CAMERA_LOOK_SPEED_RESET_EFFECT, Define.CAMERA_BOSS_LENS_EFFECT, Define.CAMERA_BOSS_ZOOM_EFFECT,
        Define.CAMERA_BOSS_LENS_RESET_EFFECT, Define.CAMERA_BOSS_ZOOM_RESET_EFFECT, Define.CAMERA_BOSS_MOVE_EFFECT);

    /// <summary>
    /// The same for IsGimmick, with type 42 as the other way in. Orders about damage numbers and
    /// throw targets belong here too.
    /// </summary>
    static readonly FrozenSet<string> s_StageCommands = FrozenSet.Create(
        Define.GIMMICK_ADD_ENEMY_EFFECT, Define.GIMMICK_ADD_ELEMENT_PILLAR, Define.GIMMICK_SHADOW_HIDE, Define.GIMMICK_MAP_EFFECT, Define.GIMMICK_MAP_DISP_ON,
        Define.GIMMICK_MAP_DISP_OFF, Define.GIMMICK_MAP_SHADER, Define.GIMMICK_MAP_LEVEL1_EFFECT, Define.GIMMICK_MAP_LEVEL2_EFFECT,
        Define.GIMMICK_AREA_USED_FLAG_NO, Define.GIMMICK_AREA_USED_FLAG_ON, Define.GIMMICK_AREA_USED_FLAG_OFF, Define.GIMMICK_TIME_STOP_ON,
        Define.GIMMICK_TIME_STOP_OFF, Define.GIMMICK_SET_TIME_SCALE, Define.GIMMICK_CLEAR_CHILD_EFFECT, Define.GIMMICK_REMOVE_CHILD_BULLET,
        Define.GIMMICK_PLAY_ADV_EVENT, Define.GIMMICK_BG_COLOR, Define.GIMMICK_BG_COLOR_RESET, Define.GIMMICK_BG_GRD_COLOR, Define.GIMMICK_BG_GRD_COLOR_RESET,
        Define.GIMMICK_SCREEN_COLOR, Define.GIMMICK_SCREEN_BLEND_ALPHA, Define.GIMMICK_SCREEN_BLEND_ADD, Define.GIMMICK_SCREEN_BLEND_SUB,
        Define.GIMMICK_SCREEN_BLEND_NEGA, Define.GIMMICK_START_FORMATION, Define.GIMMICK_FAKE_CLONE_SUICIDE, Define.GIMMICK_MODE_CHANGE_TO_FAKE_CLONE,
        Define.GIMMICK_RESET_PLAYER_TARGET, Define.GIMMICK_SET_POSITION, Define.GIMMICK_HIDE_BUFF_EFFECT, Define.GIMMICK_SHOW_BUFF_EFFECT,
        Define.GIMMICK_COMBO_COUNT_EFFECT, Define.GIMMICK_CUTIN_DESTROY, Define.GIMMICK_CHANGE_FORM, Define.GIMMICK_DRAW_ORDER,
        Define.GIMMICK_RESET_DAMAGE_COUNT, Define.GIMMICK_SKIN, Define.DAMAGE_NUMBER_ONTO_TOP,
        Define.DAMAGE_NUMBER_ONTO_TOP_RESET, Define.DURATION_TIME_COUNTER_START, Define.RELEASE_THROW_TARGET);

    public readonly effect_VO m_Vo;

    /// <summary>
    /// BattleEffect.Load passes the table position for this and for UqId. An effect made without a
    /// row has 0 in both, just like the row at position 0, so 0 alone does not identify a row.
    /// </summary>
    public int Index { get; }
    /// <summary>Place in the whole table, by which players tell each other of the row.</summary>
    public int UqId { get; }
    public int Id { get; }
    public int Type { get; }
    public string? EffectId { get; }
    public string EffectParam { get; }
    public string? AnimeId { get; }
    public float AnimeSpeed { get; }
    public float AnimeTime { get; }
    public EFFECT_TURN_TYPE TurnType { get; }
    /// <summary>
    /// The column as it stands. GetStartMode gives the mode to use, since for place 11 this is only
    /// a base and an index.
    /// </summary>
    public int StartMode { get; }
    public Vector3 Offset { get; }
    public Vector3 Angle { get; }
    public Vector3 Scale { get; }
    public Color Color { get; }
    /// <summary>
    /// Set by the constructor that takes a row. The one for an effect without a row clears it and
    /// IsGimmick afterwards, so even a command's name given there stays a plain effect.
    /// </summary>
    public bool IsCamera { get; set; }
    /// <summary>An order to the stage or to the actor.</summary>
    public bool IsGimmick { get; set; }

    public float EndTime => m_Vo.end_time;
    public float AnimeOffsetTime => m_Vo.offset_time;

    /// <summary>An effect that no row describes.</summary>
    public BattleEffectData(int id, string effectId) : this(new effect_VO { id = id, effect_id = effectId }, 0, 0) => IsCamera = IsGimmick = false;

    public BattleEffectData(effect_VO row, int index, int uqId)
    {
        m_Vo = row;
        (Index, UqId, Id, Type) = (index, uqId, row.id, (int)row.type);
        EffectId = row.effect_id.NullIfNullString();
        EffectParam = row.effect_param;
        AnimeId = row.anime_id.NullIfNullString();
        (AnimeSpeed, AnimeTime, TurnType, StartMode) = (row.anime_speed, row.anime_time, (EFFECT_TURN_TYPE)row.turn_type, row.start_mode);
        Offset = new(row.x, row.y, row.z);
        Angle = new(row.angle_x, row.angle_y, row.angle_z);
        Scale = new(row.scale_x, row.scale_y, row.scale_z);
        Color = new(row.color_r, row.color_g, row.color_b, row.color_a);
        // Either test is enough. Type is compared whole, so 41 is an order by itself, while 141 is
        // one only if its EffectId is in the set.
        IsCamera = Type == CameraCommand || EffectId is not null && s_CameraCommands.Contains(EffectId);
        IsGimmick = Type == StageCommand || EffectId is not null && s_StageCommands.Contains(EffectId);
    }

    /// <summary>
    /// For example, 1602 has kind 2 and place 16: a bullet that hits those whom its owner spares.
    /// </summary>
    int Kind => Type % 100;
    /// <summary>
    /// Types below 100 give 0, which none of the places tested below uses.
    /// </summary>
    int Place => Type / 100;

    // What it is, wherever it goes
    public bool IsEffect => Kind is 1 or 8 or 56 || IsCutIn;
    public bool IsSelfEffect => Kind == (int)EFFECT_TYPE.IS_SELF_EFFECT;
    /// <summary>
    /// A new kind of bullet must be added to this list as well as getting its own property. Kind
    /// 31, the shadow, is not counted.
    /// </summary>
    public bool IsBullet => Kind is 2 or 30 or 32 or 33 or 52 or 53 or 54 or 55;
    public bool IsBulletBrelvanRacesDice => Kind == 53;
    public bool IsNoWaveDeleteBullet => Kind == (int)EFFECT_TYPE.NO_WAVE_DELETE_BULLET;
    public bool IsNoTimeScaleBullet => Kind == (int)EFFECT_TYPE.NO_TIME_SCALE_BULLET;
    public bool IsCopyParentAnim => Kind == 30;
    public bool IsCopyLeaderSkillCharaAnim => Kind == 32;
    public bool IsCopyParentAnimSign => Kind == (int)EFFECT_TYPE.COPY_PARENT_ANIM_SIGN;
    public bool IsShadowAvater => Kind == 31;
    public bool IsTrap => Kind is 4 or 9;
    public bool IsBreakableBox => Kind == 9;
    public bool IsSpecifyNoScaleTimeEffect => Kind == 5;
    public bool IsSpecifyTimeEffect => Kind is 6 or 7;
    /// <summary>
    /// These endings overlap with other groups: kinds 6 and 7 are also IsSpecifyTimeEffect, and
    /// kind 8 is also IsEffect and ends with the parent's attack as well.
    /// </summary>
    public bool IsEndWithParentDamage => Kind is 6 or 8;
    public bool IsEndWithRootParentDamage => Kind == 7;
    public bool IsEndWithParentAttack => Kind == 8;

    // What it is, if it names no place
    public bool IsCutIn => Type is >= 10 and <= 15;
    /// <summary>
    /// True for types 10, 11, 13, 14 and 15, but not for 12.
    /// </summary>
    public bool IsCutInTimeStop => IsCutIn && !IsSignCutIn;
    /// <summary>
    /// Type 14 is also IsCutInFadeStart, so both hold for it.
    /// </summary>
    public bool IsSuperCutIn => Type is 10 or 14;
    public bool IsBreakCutIn => IsBreakCutIn1 || IsBreakCutIn2;
    public bool IsBreakCutIn1 => Type == 13;
    public bool IsBreakCutIn2 => Type == 11;
    public bool IsSignCutIn => Type == 12;
    /// <summary>
    /// Only type 12 can shake, and it does so unless EffectParam is exactly that constant.
    /// </summary>
    public bool IsVib => IsSignCutIn && EffectParam != Define.CAMEARA_NO_VIB;
    public bool IsCutInFadeStart => Type == 14;
    /// <summary>The animation calls for it.</summary>
    public bool IsSpineEffect => Type == 20;
    public bool IsChildEffectToWorld => Type is 40 or 43;
    /// <summary>
    /// Type 43 also answers true to IsChildEffectToWorld, so a caller that treats them differently
    /// must test this one first.
    /// </summary>
    public bool IsAllChildEffectToWorld => Type == 43;
    public bool IsAllStopChildParticleEffect => Type == 44;
    public bool IsAllChildBulletToWorld => Type == (int)EFFECT_TYPE.ALL_CHILD_BULLET_TO_WORLD;
    /// <summary>
    /// Needs the bare type: 152 is still IsBullet, but BattleEffect.Load does not register it with
    /// the battle.
    /// </summary>
    public bool IsCoopSyncBullet => Type == 52;

    // Where it goes
    public bool IsChild => Place == 1;
    public bool IsSpeedAngle => Place == 2;
    public bool IsTargetPos => Place == 3;
    public bool IsTargetChild => Place == 4;
    public bool IsGroundEffect => Place == 5;
    public bool IsCenterZBaseEffect => Place == 6;
    public bool IsLastSpecifyTimeEffectPos => Place == 7;
    public bool IsMoveEndPos => Place == 8;
    public bool IsSpineBonePos => Place == 9;
    public bool IsAnimChild => Place == 10;
    /// <summary>
    /// GetStartMode then keeps the hundreds of StartMode and takes the rest as an index, wrapped to
    /// the table's length. With four numbers, 203 gives 200 + randomTable[3] and 206 gives 200 +
    /// randomTable[2]. The table must not be empty, or the remainder throws.
    /// </summary>
    public bool IsRandomStartMode => Place == 11;
    public bool IsRandomCannon => Place == 12;
    /// <summary>
    /// A single such row makes BattleEffect.IsFakeClone true for the whole set.
    /// </summary>
    public bool IsFakeClone => Place == 13;
    public bool IsAnimSpineChild => Place == 14;
    /// <summary>
    /// The same place as IsAnimSpineChild, so types 1400 to 1499 answer true to both.
    /// </summary>
    public bool IsBoneTraceEffect => Place == 14;
    public bool IsAttackTargetChild => Place == 15;
    /// <summary>It hits those whom its owner spares.</summary>
    public bool IsReverseRegion => Place == 16 || IsBreakableBox;
    public bool IsMapCenterEffect => Place == 17;
    public bool IsHomingTargetPosAndAngle => Place == 18;
    public bool IsMotionCenterPos => Place == 19;
    public bool IsOneFrameUpdateEffect => Place == (int)EFFECT_TYPE_HIGH.IS_ONE_FRAME_UPDATE;
    public bool IsOneFrameUpdateEffectToChild => Place == (int)EFFECT_TYPE_HIGH.IS_ONE_FRAME_UPDATE_TO_CHILD;

    /// <summary>
    /// Told by the name alone. These names are not listed in s_CameraCommands, so they do not set
    /// IsCamera.
    /// </summary>
    public bool IsScreenCaptureEffect => EffectId is Define.CAMERA_SCREEN_BREAK or Define.CAMERA_SCREEN_SLASH or Define.CAMERA_SCREEN_THREE_SLASH;

    /// <summary>The mode in which what it sends out begins; some rows let the actor's shuffled numbers choose.</summary>
    public int GetStartMode(int[] randomTable) => IsRandomStartMode ? StartMode / 100 * 100 + randomTable[StartMode % 100 % randomTable.Length] : StartMode;
}
