/*
 * Answers questions about an actor's state without changing it, apart from a few plain setters.
 * Most answers are worked out at each call from shared fields: the mode, the rows now in force,
 * the buffs, the wall flags and the throw links. They therefore change as soon as those fields do,
 * and a missing row or buff list mostly reads as "no". The time properties build on one another,
 * from NoGameTimeScale through GameTimeScale to GameDeltaTime, which LateUpdateMove steps with.
 * The input properties combine InputEnable, the kind of character, the buffs and, for the local
 * player, the buttons of the battle UI.
 */
namespace Tomoshibi;

/// <summary>What everybody may ask an actor.</summary>
public partial class BattleCharacterBase
{
    public BattleBodyCollider? BodyCollider { get; set; }
    public Vector3 FormationBasePos { get; set; }
    public ANIM_DIR_MODE_OFFSET AnimDirModeOffset { get; set; }
    public string OverWriteVoiceKey { get; set; } = "";
    public ushort UnitId { get; set; } = Define.UNIT_ID_UNDEFINE;
    public CHARACTER_TYPE CharacterType { get; set; }
    /// <summary>A thing on which victory depends.</summary>
    public bool IsBattleConditionGimmick { get; set; }
    public bool IsFakeClone { get; set; }
    public bool IsEndAnime { get; set; }
    public string Id { get; set; } = "";
    public string CharaName { get; set; } = "";
    public string VoicePath { get; set; } = "";
    public int Level { get; set; }
    /// <summary>A deadly amount left it with its last health.</summary>
    public bool IsDeadly { get; set; }
    public bool IsCountered { get; set; }
    /// <summary>
    /// LateUpdateMove does nothing until this is set, and only the class and its subclasses can set
    /// it.
    /// </summary>
    public bool IsInit { get; protected set; }

    public bool IsLeftWall { get; set; }
    public bool IsRightWall { get; set; }
    public bool IsTopWall { get; set; }
    public bool IsBottomWall { get; set; }
    public bool IsCaughtWall { get; set; }
    public bool IsOldCaughtWall { get; set; }
    public bool IsOldLeftWall { get; set; }
    public bool IsOldRightWall { get; set; }
    public bool IsOldTopWall { get; set; }
    public bool IsOldBottomWall { get; set; }
    public bool OldIsBlockBox { get; set; }
    public Vector3 OldBlockBoxPosition { get; set; }
    public bool OldIsGround { get; set; }

    public float DamageBodySize { get; set; }
    public float DamageBodyHeight { get; set; }
    /// <summary>
    /// The shadow's scale at ground level; UpdateAfterPos lowers it from here as the actor rises.
    /// </summary>
    public float ShadowSize { get; set; }
    public float DefaultShadowSize { get; set; }
    /// <summary>So high up its shadow is gone.</summary>
    public float ShadowHideHeight { get; set; }
    public bool BeforeForceAngleLeft { get; set; }

    public float ModeTime => m_ModeTime;
    public CHARA_MODE Mode => m_Mode;
    public float GameTimeScaleSelf => m_GameTimeScaleSelf;
    public BattleCharacterTimeScaleCtrl? TimeScaleCtrl => m_TimeScaleCtrl;
    public Node? AnimParent => m_AnimParent;
    public BattleEventObjectShader? AnimShader => m_AnimShader;
    public IBattleInput Input => m_Input;
    public BattleMasterData? BattleMaster => m_BattleMaster;
    public BattleMotionData? BattleMotionData => m_BattleMotionData;
    public BattleChainData? BattleChainData => m_BattleChainData;
    public BattleAttackData? BattleAttackData => m_BattleAttackData;
    public BattleMoveData? BattleMoveData => m_BattleMoveData;
    public BattleSkill? BattleSkill => m_BattleSkill;
    public Vector3 LastAttackCenterPos => m_LastAttackCenterPos;
    public BattleBuff? Buff => m_Buff;
    public BattleCharacterBase? DamageRootAttacker => m_DamageRootAttacker;
    public BattleCharacterBase? DamageAttacker => m_DamageAttacker;
    public BattleAttackData? DamageData => m_DamageData;
    public BattleDamageUtili.DamageResult? DamageResultData => m_DamageResult;
    public BattleCharacterBase? HomingTarget { get => m_HomingTarget; set => m_HomingTarget = value; }
    public BattleUIMiniHp? BattleUiMiniHp => m_BattleUiMiniHp;
    public BattleBillboard? AnimEventObject => m_AnimEventObject;
    /// <summary>
    /// Only the first entry of the colour array is handed out, so the array must hold at least one.
    /// </summary>
    public BattleEventObjectColor? AnimEventObjectColor => m_AnimColor[0];
    public Skeleton? Anim => m_Anim;
    public Skeleton? EffectAnim => m_EffectAnim;
    public BattleStatus Status => m_Status;
    public BattleNavMesh? NavMesh => m_NavMesh;
    public BattleCharacterBase? ThrowParent { get => m_ThrowParent; set => m_ThrowParent = value; }
    public BattleCharacterBase? ThrowChild { get => m_ThrowChild; set => m_ThrowChild = value; }
    /// <summary>
    /// Hands out the list itself, not a copy. OnDestroy empties it, so whoever needs the entries
    /// for longer must copy them.
    /// </summary>
    public List<BattleCharacterBase> ThrowChildren => m_ThrowChildren;
    public BattleAttackCollider? AttackCollider => m_AttackCollider;
    public Vector3 VibVector => m_VibVector;
    public float DamageCount => m_DamageCount;
    public float DamageTotalTime => m_DamageTotalTime;
    public Vector3 Speed => m_Speed;
    public Vector3 MotionCenterPos => m_MotionCenterPos;
    public Vector3 BoneMoveAnimCenterPos => m_BoneMoveAnimCenterPos;
    /// <summary>
    /// The live array, which PopRandomTable rotates by one at each call: the number at index 0 is
    /// the next to be drawn, and writing here changes the coming draws.
    /// </summary>
    public int[] RandomTable => m_RandomTable;

    /// <summary>
    /// This and the tables below are looked up through the master data at each call, so they are
    /// null as long as it is, and all of them change together when it is replaced.
    /// </summary>
    public BattleMotion? m_BattleMotion => m_BattleMaster?.m_BattleMotion;
    public BattleChain? m_BattleChain => m_BattleMaster?.m_BattleChain;
    public BattleMove? m_BattleMove => m_BattleMaster?.m_BattleMove;
    public BattleAttack? m_BattleAttack => m_BattleMaster?.m_BattleAttack;
    public BattleEffect? m_BattleEffect => m_BattleMaster?.m_BattleEffect;
    public BattleColor? m_BattleColor => m_BattleMaster?.m_BattleColor;
    public BattleRot? m_BattleRot => m_BattleMaster?.m_BattleRot;
    public BattleSe? m_BattleSe => m_BattleMaster?.m_BattleSe;
    public BattleVoice? m_BattleVoice => m_BattleMaster?.m_BattleVoice;

    /// <summary>
    /// Setting it only stores the number: nothing is clamped to MaxHp, no mode changes and OnDead
    /// is not called. IsDead follows at once, so whoever sets 0 must start the dying as well, as
    /// Suicide does.
    /// </summary>
    public float Hp { get => m_Hp; set => m_Hp = value; }
    public float MaxHp => m_Status.MaxHp;
    public float Atk => m_Status.Atk;
    public float MinAtk => m_Status.MinAtk;
    public float Def => m_Status.Def;
    public float MinDef => m_Status.MinDef;
    public float Armor => m_Status.Armor;
    public float SuperArmor => m_Status.SuperArmor;
    public float Critical => m_Status.Critical;

    public bool IsDead => Hp <= 0f;
    public bool IsHitStop => m_HitStopTime > 0f;
    /// <summary>
    /// The sign of the facing along X, -1 for left and 1 for right.
    /// </summary>
    public int MoveSign => IsLeft ? -1 : 1;
    public int ZSign => 1;
    public bool IsHeavy => false;
    /// <summary>
    /// Time since the chain began, measured on the clock of the mode: a mode time of 1.5 with a
    /// chain start of 1 gives 0.5.
    /// </summary>
    public float ChainTime => m_ModeTime - m_ChainStartTime;

    /// <summary>
    /// Relies on the order of the enum: DAMAGE_START belongs to the range and DAMAGE_END does not,
    /// so a new damage mode must get a value between them.
    /// </summary>
    public bool IsDamage => m_Mode is >= CHARA_MODE.DAMAGE_START and < CHARA_MODE.DAMAGE_END;
    public bool IsDownMotion => m_Mode is >= CHARA_MODE.DOWN and < CHARA_MODE.DOWN_END;
    public bool IsCommonAttack => m_Mode.IsCommonAttack();
    /// <summary>
    /// Modes are grouped by number here: 8000 to 8999 count as appearing, and 9010 to 9019 below as
    /// switching out. A mode numbered outside its block is not recognised.
    /// </summary>
    public bool IsAppear => (int)m_Mode is >= 8000 and < 9000;
    public bool IsSwitchOut => (int)m_Mode is >= 9010 and < 9020;
    public bool IsSwitchIn => m_Mode is CHARA_MODE.SWITCH_IN or CHARA_MODE.SWITCH_IN2;
    public bool IsContinue => m_Mode == CHARA_MODE.CONTINUE;
    public bool IsFall => m_Mode == CHARA_MODE.FALL;
    public bool IsFallEnd => m_Mode == CHARA_MODE.FALL_END;
    public bool IsUpperDamage => m_Mode is CHARA_MODE.UPPER_DAMAGE or CHARA_MODE.UPPER_DAMAGE_UNLIMIT or CHARA_MODE.UPPER_DAMAGE_HANABI;
    public bool IsDeadMotion =>
        m_Mode is CHARA_MODE.DEAD_FLY or CHARA_MODE.DEAD_BOUND or CHARA_MODE.DEAD_END or CHARA_MODE.DEAD_FLY_LAST or CHARA_MODE.DEAD_END_LAST;
    /// <summary>
    /// Needs both the empty health and a final mode; an actor that is still flying or bouncing in
    /// its death is dead but not yet at the end.
    /// </summary>
    public bool IsDeadEnd => IsDead && (m_Mode is CHARA_MODE.DEAD_END or CHARA_MODE.DEAD_END_LAST);
    public bool CameraTraceEnable => m_Mode != CHARA_MODE.SIDE_BLOW;
    public bool IsCommon => m_Mode.IsCommon();
    public bool IsSpecialSkillSkipMode => m_Mode.IsSpecialSkillSkipMode();
    /// <summary>
    /// Asks for the kind of invalidity, not for the mode; IsDownMotion asks for the mode, and the
    /// two need not agree.
    /// </summary>
    public bool IsDown => Invalid == INVALID_TYPE.DOWN;
    /// <summary>
    /// True above height 0, but also at height 0 when the invalidity says AIR, so it is no proof of
    /// a positive height.
    /// </summary>
    public bool IsAir => Node.Position.Y > 0f || Invalid == INVALID_TYPE.AIR;
    public bool IsFlyingBuff => HasBuff(BUFF_ID.FLYING) || HasBuff(BUFF_ID.BODY_FRYING);
    public bool IsFlying => IsFlyingBuff || Invalid.IsFlying();

    public bool IsThrowInvalid => HasBuff(BUFF_ID.THROW_INVALID);
    public bool IsStunInvalid => HasBuff(BUFF_ID.STUN_INVALID);
    public bool IsCharmInvalid => HasBuff(BUFF_ID.CHARM_INVALID);
    public bool IsFootPasteInvalid => HasBuff(BUFF_ID.FOOT_PASTE_INVALID);
    public bool IsSlowInvalid => HasBuff(BUFF_ID.SLOW_INVALID);
    public bool IsUpperInvalid => HasBuff(BUFF_ID.UPPER_INVALID);
    public bool IsBlowInvalid => HasBuff(BUFF_ID.BLOW_INVALID);
    public bool IsGuardJinAttack => HasBuff(BUFF_ID.GURAD_FROM_JIN);
    public bool IsGuardGIAttack => HasBuff(BUFF_ID.GURAD_FROM_GI);
    public bool IsGuardReiAttack => HasBuff(BUFF_ID.GURAD_FROM_REI);
    public bool IsGuardChiAttack => HasBuff(BUFF_ID.GURAD_FROM_CHI);
    public bool IsGuardShinAttack => HasBuff(BUFF_ID.GURAD_FROM_SHIN);
    public bool IsBossEnemy => HasBuff(BUFF_ID.BOSS);
    public bool IsShowBossHp => IsBossEnemy || IsBattleConditionGimmick;
    public bool CanGuardBulletCounter => HasBuff(BUFF_ID.GUARD_BULLET_COUNTER);
    public bool CanBulletCounter => HasBuff(BUFF_ID.BULLET_COUNTER);

    /// <summary>The last hit goes on in it: at a wall, on the ground, at the picture's edge, or while it flies into others.</summary>
    public bool IsDamageAttack => m_DamageData is { } hit
        && (hit.m_WallDamage ?? hit.m_WallDamageFieldOn ?? hit.m_GroundDamage ?? hit.m_CameraSideDamage ?? hit.m_BodyBullet) is not null;
    /// <summary>
    /// True only while the mode is the very one that the last hit asked for; without a hit it is
    /// false.
    /// </summary>
    public bool IsDamageMode => m_DamageData is { } hit && m_Mode == hit.DamageMode;

    /// <summary>
    /// The move row in force decides this and the flags below, so without a row they are false,
    /// except that IsThroughCommon alone is enough to pass outer walls and ground.
    /// </summary>
    public bool IsCharaThrough => m_BattleMoveData?.IsCharacterThrough == true;
    public bool IsOuterWallHitWithBodySize => m_BattleMoveData?.IsOuterWallHitWithBodySize == true;
    public bool IsGravityThrough => m_BattleMoveData?.IsGravityThrough == true;
    public bool IsOuterWallThrough => m_BattleMoveData?.IsOuterWallThrough == true || IsThroughCommon;
    public bool IsGroundThrough => m_BattleMoveData?.IsGroundThrough == true || IsThroughCommon;

    public bool IsWall => IsLeftWall || IsRightWall || IsTopWall || IsBottomWall || IsCaughtWall;
    public bool OldIsWall => IsOldLeftWall || IsOldRightWall || IsOldTopWall || IsOldBottomWall || IsOldCaughtWall;
    /// <summary>
    /// A wall counts as in front only if the speed leads towards it. With speed X -3 and Z 0, a
    /// left wall is in front and a right or top wall is not; standing still, none is.
    /// </summary>
    public bool IsFrontWall => IsWallAheadX || IsWallAheadZ;
    /// <summary>
    /// Needs a wall ahead on both axes, so only a diagonal speed can make it true.
    /// </summary>
    public bool IsFrontCornerWall => IsWallAheadX && IsWallAheadZ;
    bool IsWallAheadX => m_Speed.X < 0f && IsLeftWall || m_Speed.X > 0f && IsRightWall;
    bool IsWallAheadZ => m_Speed.Z > 0f && IsTopWall || m_Speed.Z < 0f && IsBottomWall;

    /// <summary>
    /// The chain row must lead from the stick condition to RUN; without a chain row the answer is
    /// false.
    /// </summary>
    public bool CanMoveMotion => m_BattleChainData?.GetContainsMotionId(CONDITION.STICK) == CHARA_MODE.RUN;
    public bool IsInvalidAllColorBlink => m_BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.INVALID_ALL_COLOR_BLINK) == true;
    /// <summary>
    /// The character type alone is not enough: the parent must be there too.
    /// </summary>
    public bool IsShadowAvater => CharacterType == CHARACTER_TYPE.SHADOW_AVATER && ShadowAvaterParent != null;
    public bool IsPVPNoDamage => Battle.IsOsd && this is BattlePlayer;
    public bool IsThrown => m_ThrowParent != null;
    public bool IsThrownChildren => m_ThrowChildren.Count > 0;
    /// <summary>
    /// Builds a new list at each call, with bullets that hold nobody left out. Changing it does not
    /// touch the bullets.
    /// </summary>
    public List<BattleCharacterBase> BulletThrowChild =>
        [.. m_BulletList.Where(static bullet => bullet != null && bullet.ThrowChild != null).Select(static bullet => bullet.ThrowChild!)];

    /// <summary>The battle's time does not touch it.</summary>
    public bool NoGameTimeScale
    {
        // Three separate reasons: a fixed NO_SCALE, DAMAGE only for as long as a damage mode
        // lasts, or the buff. Setting false clears the first two, yet this still reads true while
        // the buff is on.
        get => m_NoGameTimeScaleType == NO_TIME_SCALE_TYPE.NO_SCALE
            || m_NoGameTimeScaleType == NO_TIME_SCALE_TYPE.DAMAGE && IsDamage || HasBuff(BUFF_ID.NO_TIME_SCALE);
        set => SetNoGameTimeScale(value ? NO_TIME_SCALE_TYPE.NO_SCALE : NO_TIME_SCALE_TYPE.NON);
    }

    /// <summary>
    /// The actor's own scale and the battle's multiply: 0.5 and 0.5 give 0.25. An exempt actor gets
    /// 1, so its own scale is left out as well.
    /// </summary>
    public float GameTimeScale => NoGameTimeScale ? 1f : m_GameTimeScaleSelf * Battle.GameTimeScale;
    /// <summary>
    /// Starts from the battle's unscaled time because GameTimeScale already holds the battle's
    /// scale; starting from scaled time would apply it twice.
    /// </summary>
    public float GameDeltaTime => Battle.GameDeltTimeNoScale * GameTimeScale;
    /// <summary>
    /// The buff sum is in percent points and is subtracted, not multiplied: a weight of 1 with a
    /// sum of 30 gives 0.7. With buffs present it stops at 0, so a large sum cannot turn the weight
    /// negative.
    /// </summary>
    public float DamageMoveWeight =>
        m_Buff is null ? m_DamageMoveWeight : Math.Max(0f, m_DamageMoveWeight - m_Buff.GetBuffParamSum(BUFF_ID.DAMAGE_MOVE_WEIGHT_DOWN, 1f) / 100f);
    public float AttackButtonPressTime { get => m_Input.AttackButtonPressTime; set => m_Input.AttackButtonPressTime = value; }

    /// <summary>
    /// Stick input for network enemies and NPCs counts only on the master client, so that one
    /// machine alone steers them. Shadow avatars and network players never take it here.
    /// </summary>
    public bool InputStickEnable => InputEnable && CharacterType switch
    {
        CHARACTER_TYPE.SHADOW_AVATER or CHARACTER_TYPE.PHOTON_PLAYER => false,
        CHARACTER_TYPE.PHOTON_ENEMY or CHARACTER_TYPE.PHOTON_NPC => IsMasterClient,
        _ => true,
    };

    public bool InputAttackEnable => IsButtonEnabled(static ui => ui.IsEnableAttackButton, BUFF_ID.DISABLE_ATTACK);
    public bool InputSkillEnable => IsButtonEnabled(static ui => ui.IsEnableSkillButton, BUFF_ID.DISABLE_SKILL);
    public bool InputSuperSkillEnable => IsButtonEnabled(static ui => ui.IsEnableSuperSkillButton, BUFF_ID.DISABLE_SUPER_SKILL);

    /// <summary>
    /// Without a coop party this is true, so the checks for the master client also pass in a battle
    /// played alone.
    /// </summary>
    protected static bool IsMasterClient => SVO.battle_coop_party?.IsMasterClient ?? true;

    /// <summary>
    /// False as well while there is no buff list, so callers need no null check.
    /// </summary>
    public bool HasBuff(BUFF_ID id) => m_Buff?.IsBuff(id) == true;

    /// <summary>
    /// Every condition must hold. The UI button is asked only for the local PLAYER and only if the
    /// UI exists; other characters skip that test. DISABLE_ANY_ATTACK blocks all three kinds of
    /// button, the given buff only its own.
    /// </summary>
    bool IsButtonEnabled(Func<BattleUI, bool> button, BUFF_ID disabling) =>
        InputEnable
        && (CharacterType != CHARACTER_TYPE.PLAYER || BattleUI.Instance == null || button(BattleUI.Instance))
        && !HasBuff(BUFF_ID.DISABLE_ANY_ATTACK) && !HasBuff(disabling)
        && CharacterType switch
        {
            CHARACTER_TYPE.PHOTON_ENEMY or CHARACTER_TYPE.PHOTON_NPC => IsMasterClient,
            CHARACTER_TYPE.PHOTON_PLAYER => false,
            _ => true,
        };
}
