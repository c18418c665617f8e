/*
 * Holds the state that an actor's methods and subclasses share: mode and mode time, the rows in
 * force, the last hit, the centres of movement and attack, and what the actor has sent out.
 * UpdateMotion moves m_ModeTime on and replaces the rows, and the other methods read them to
 * paint, sound, strike or judge a blow. Many fields are null until something needs them, so test
 * them before use. Battle assumes that a battle is running; code that may run without one has to
 * test SQ_BattleCtrl.Instance, as IsLeft does.
 */
namespace Tomoshibi;

/// <summary>
/// Whoever acts in a battle: lantern-bearers, shades, things and bullets. Its mode is the id of the motion that it plays; the rows of that motion
/// say how it looks, moves, strikes and sounds, and what may follow.
/// </summary>
public abstract partial class BattleCharacterBase : Component
{
    /// <summary>
    /// The type decides what this program works out for the actor. A PHOTON_PLAYER has neither its
    /// hits nor its next steps computed here, a PHOTON_BULLET lacks only the hits, and a PHOTON_NPC
    /// has both where this program is the master. The base rules treat PHOTON_ENEMY like a local
    /// actor.
    /// </summary>
    public enum CHARACTER_TYPE { PLAYER, ENEMY, SHADOW_AVATER, BULLET, GIMMICK, PHOTON_ENEMY, PHOTON_PLAYER, PHOTON_BULLET, PHOTON_NPC, NPC }

    /// <summary>Whether the actor follows the battle's time, never, or only while nothing hits it.</summary>
    public enum NO_TIME_SCALE_TYPE { NON, NO_SCALE, DAMAGE }

    protected const float SPEED_TO_LOCK_ANGLE_MIN = 45f;

    [Wired(Optional = true)] protected Node? m_Shadow;
    [Wired(Optional = true)] protected Node? m_AnimParent;
    /// <summary>
    /// May be missing; UpdateMotion then leaves out Strike and the ending of attacks.
    /// </summary>
    [Wired(Optional = true)] protected BattleAttackCollider? m_AttackCollider;
    [Wired(Optional = true)] protected ParticleSystem[]? m_EffectParticles;
    [Wired(Optional = true)] protected bool m_IsBillBoard = true, m_IsEffectBillBoard = true, m_IsChildEffectSyncTimeScale = true;

    // What it does
    protected CHARA_MODE m_Mode;
    protected int m_DebugMode;
    /// <summary>
    /// Time spent in the current mode. Animate and FindFollowUp take 0 as its very start, so a new
    /// mode has to begin from 0.
    /// </summary>
    protected internal float m_ModeTime;
    protected float m_GameTimeScaleSelf = 1f;
    protected BattleCharacterTimeScaleCtrl? m_TimeScaleCtrl = new();
    /// <summary>
    /// Both are set at a change of chain row: the start to 0 or to the end of the previous window,
    /// the random value to a new draw between 0 and 1.
    /// </summary>
    protected float m_ChainStartTime, m_ChainDataRandom;
    protected bool m_ChainEnable;
    /// <summary>
    /// Starts with a dummy, so input can be read without a null test before a real source is put
    /// in.
    /// </summary>
    protected IBattleInput m_Input = new BattleInputDummy();
    protected BattleMasterData? m_BattleMaster;
    protected BattleMotionData? m_BattleMotionData;
    protected BattleChainData? m_BattleChainData;
    /// <summary>
    /// The blow handled last; while Strike goes through several, it changes from one to the next.
    /// </summary>
    protected BattleAttackData? m_BattleAttackData;
    protected BattleColorData? m_BattleColorData;
    protected BattleSeData? m_BattleSeData;
    protected BattleEffectData? m_BattleEffectData;
    protected BattleMoveData? m_BattleMoveData;
    protected BattleRotData? m_BattleRotData;
    protected internal BattleSkill? m_BattleSkill;
    protected readonly int[] m_RandomTable = new int[16];
    protected bool m_IsTimerActive;
    protected float m_DurationTime, m_DurationTimeLimit;
    protected ushort m_CurrentplayerUnitId;
    protected int m_UsedAreaNo = -1;

    // How it looks
    /// <summary>A thing brings its own; everybody else is given one.</summary>
    [Wired(Optional = true)] protected internal Skeleton? m_Anim;
    protected internal Skeleton? m_EffectAnim;
    /// <summary>
    /// Index 0 colours the body and index 1 the second layer; either may be null.
    /// </summary>
    protected BattleEventObjectColor?[] m_AnimColor = [null, null];
    protected BattleBillboard? m_AnimEventObject, m_EffectAnimEventObject;
    protected BattleEventObjectShader? m_AnimShader;
    protected BattleEventObjectRot? m_AnimParentRot;
    protected BattleEventObjectShift? m_AnimShift, m_AnimShiftInv;
    /// <summary>
    /// Set by Animate: -1 for a loop or no motion, otherwise the time until the animation ends.
    /// </summary>
    protected float m_IsEndAnimCount = -1f;
    /// <summary>
    /// The two ShowBuff flags are promises that Animate keeps at the next motion with an animation.
    /// </summary>
    protected bool m_IsPreInitAnim, m_IsShowBuffInNextMotion, m_IsShowBuffIconInNextMotion;
    protected Color m_StatusColor = Color.White;

    // What it is worth, and what was done to it
    protected float m_Hp = 100f;
    /// <summary>
    /// Has to be filled before use, since Spd reads it without a null test.
    /// </summary>
    protected BattleStatus m_Status = null!;
    protected BattleBuff? m_Buff;
    protected float m_HitStopTime, m_VibCount;
    protected Vector3 m_VibVector;
    /// <summary>
    /// FindFollowUp asks the root attacker whether its hits are computed here; Strike credits the
    /// follow-up to m_DamageAttacker and falls back to the root.
    /// </summary>
    protected BattleCharacterBase? m_DamageRootAttacker, m_DamageAttacker;
    protected BattleSkill? m_DamageAttackerSkill;
    /// <summary>
    /// The row of the hit taken, from which FindFollowUp draws the wall, field, camera, ground and
    /// body blows.
    /// </summary>
    protected BattleAttackData? m_DamageData;
    protected BattleDamageUtili.DamageResult? m_DamageResult;
    /// <summary>
    /// m_DamageCount runs down and may pass below 0, while m_DamageTotalTime adds up.
    /// </summary>
    protected float m_DamageTime, m_DamageTimeRevGround, m_DamageTimeRevAir, m_DamageTimeRevUpper, m_DamageCount, m_DamageTotalTime, m_DamageMoveWeight;
    protected Vector3 m_DamageVector, m_DamageMove;
    protected bool m_IsReceiveDamageDuringMotion;
    protected BattleUIMiniHp? m_BattleUiMiniHp;
    protected BattleCharacterBase? m_ThrowParent, m_ThrowChild;
    protected readonly List<BattleCharacterBase> m_ThrowChildren = [];

    // Whom it means
    protected BattleCharacterBase? m_LastTarget;
    protected internal BattleCharacterBase? m_HomingTarget;

    // What it sounds like
    protected Adx2Player? m_AudioPlayer;
    /// <summary>
    /// An empty name means that there is nothing to stop.
    /// </summary>
    protected string m_LastPlayLoopSe = "", m_LastPlayVoice = "", m_VoiceResourceKey = "";

    // What it sent out
    protected List<BattleEffectBase> m_Effects = [], m_ChildEffects = [];
    protected float m_CutinOldTimeScale;
    protected BattleEffectBase? m_CutInEffect, m_BGCutInEffect;
    /// <summary>
    /// Set while the chain's arrows are shown; the ring's own callback sets it back to null.
    /// </summary>
    protected BattleUIComboRing? m_EffectComboRing;
    protected Vector3 m_LastSpecifyTimeEffectPos;
    protected internal List<BattleBullet> m_BulletList = [];
    protected internal List<BattleGimmick> m_Gimmicks = [];
    protected BattleBulletPool? m_BattleBulletPool;

    // Where it goes
    protected readonly BattleAcceleFlip m_MoveAccele = new();
    protected float m_MoveStartTime, m_MoveHeight;
    /// <summary>
    /// Of the centres, m_MotionCenterPos moves with a change of motion row unless the row forbids
    /// it, and m_BoneMoveAnimCenterPos only with a new motion id.
    /// </summary>
    protected Vector3 m_Speed, m_MotionCenterPos, m_BoneMoveAnimCenterPos, m_MoveStartPos, m_MoveMidPos, m_TempPos, m_LastAttackCenterPos;
    protected Vector3? m_MoveEndPos;
    protected string? m_AttachParentBone;
    protected Skeleton? m_AttachParentBoneAnime;
    protected List<Vector3>? m_BezierPoints;
    protected BattleSatellite? m_BattleSatellite;
    protected BattleNavMesh? m_NavMesh;
    protected NO_TIME_SCALE_TYPE m_NoGameTimeScaleType;

    public event Action<BattleCharacterBase>? OnDamageMotionEvent;
    public event Action<BattleCharacterBase>? OnDeadEvent;
    public event Action<BattleCharacterBase>? OnDeadEndEvent;
    public event Action<BattleCharacterBase>? OnSwitchInEndEvent;
    public event Action<BattleCharacterBase>? OnSwitchOutEndEvent;
    public event Action<CHARA_MODE>? OnMotionChanged;

    /// <summary>The battle that everybody here belongs to.</summary>
    protected static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
}
