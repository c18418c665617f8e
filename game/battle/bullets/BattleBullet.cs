/*
 * Runs a projectile as an actor of its own, on behalf of the one who fired it. InitByEffect and
 * InitByEffectCopyAnim work out the skill from the attacker and end in InitByBuff, which a caller
 * may also use directly with a skill of his choice. InitByBuff copies target layer, region, skill
 * and root parent into fields, and the overrides answer from these, so it has to run before they
 * are used. BattleBulletPool makes copies of bullets with a PoolNum above 0; these go through
 * InitByBuff again for every shot, so state left from the last one must be overwritten there or
 * cleared in OnDeadEnd.
 */
namespace Tomoshibi;

/// <summary>
/// Something that another actor lets go, which then moves and strikes by rows of its own.
/// One from a ring waits hidden with its owner until it is needed again.
/// </summary>
[Order(30)]
public sealed class BattleBullet : BattleCharacterBase
{
    /// <summary>
    /// Body size given in a race to a bullet that has none but may not pass through others.
    /// </summary>
    const float SmallestRaceBody = 0.5f;

    [Wired(Optional = true)] float m_ShadowSize, m_ShadowHideHeight = 2f;
    [Wired(Optional = true)] int m_PoolNum;
    [Wired(Optional = true)] bool m_IsAnimReset = true, m_BodyEnable;
    [Wired(Optional = true)] float m_BodySize;
    [Wired(Optional = true)] List<BattleLightningLine> m_LineList = [];
    [Wired(Optional = true)] BattleBoneTrace[] m_BoneTraceList = [];
    int m_AttackTargetLayer;
    REGION m_TargetRegion;
    BattleSkill? m_ParentBattleSkill;
    string m_MotionAnimId = "";
    /// <summary>
    /// The creator is whoever fired directly, perhaps another bullet; the root parent is the one
    /// that creator answers to. When a player's bullet fires a second one, its creator is the first
    /// bullet and its root parent the player.
    /// </summary>
    BattleCharacterBase? m_RootParent, m_CreatorObject;
    bool m_IsSuperSkillBullet;

    /// <summary>How many its owner keeps; below 1 it is made for one shot.</summary>
    public int PoolNum { get => m_PoolNum; set => m_PoolNum = value; }
    /// <summary>It flies on while the next place loads.</summary>
    public bool IsNoWaveDelete { get; set; }
    public bool IsSuperSkillBullet => m_IsSuperSkillBullet;
    public BattleBulletBuffCtrl? BattleBulletBuffCtrl { get; set; }
    /// <summary>The bullet comes from a buff; this player's great art put that buff there.</summary>
    public BattlePlayer? SuperSkillBuffAttachPlayer { get; set; }
    public Vector3 InitializedRootParentPosition { get; set; }
    /// <summary>Its figure moves as fast as its creator's.</summary>
    public bool IsCopyAnimSyncTimeScale { get; set; }
    /// <summary>
    /// Can be set but not read, and does nothing on a bullet without a figure.
    /// </summary>
    public float TimeScale
    {
        set
        {
            if (m_Anim != null)
                m_Anim.Speed = value;
        }
    }
    public new BattleInputDummy? Input => m_Input as BattleInputDummy;

    public override string MotionAnimId { get => m_MotionAnimId; set => m_MotionAnimId = value; }
    public override bool IsSkill => m_ParentBattleSkill is not null;
    public override bool IsSuperSkill => m_IsSuperSkillBullet;
    /// <summary>
    /// In a race, a skill for which IsIgnoreThroughMotion holds takes away the passage that the
    /// base class would allow.
    /// </summary>
    public override bool IsWallThrough => !(Battle.IsOsd && BattlePvpManager.IsIgnoreThroughMotion(m_BattleSkill)) && base.IsWallThrough;
    public override int AttackTargetLayer => m_AttackTargetLayer;
    public override REGION TargetRegion => m_TargetRegion;
    public override BattleCharacterBase RootParent => m_RootParent!;
    public override BattleCharacterBase? CreatorObject => m_CreatorObject;
    public override bool IsResetOnChangeAnim => m_IsAnimReset;
    /// <summary>All that one person sends out is counted together.</summary>
    public override int SyncBulletCount { get => m_RootParent!.SyncBulletCount; set => m_RootParent!.SyncBulletCount = value; }
    /// <summary>
    /// In a race the bullet is held to a strip around the place where its root parent stood at
    /// launch, and the strip does not follow him. A start at 10 with a range of 6 allows X from 4
    /// to 16; the height stays that of the map.
    /// </summary>
    public override Rect LimitMoveArea
    {
        get
        {
            var area = Battle.Map.MoveArea;
            return Battle.IsOsd
                ? area with
                {
                    X = InitializedRootParentPosition.X - Battle.PvpManager!.SuperSkillLimitRange,
                    Width = 2f * Battle.PvpManager.SuperSkillLimitRange
                }
                : area;
        }
    }

    public static string[] GetMotionIdArray(string bulletId) => [bulletId];

    public void InitByEffect(CHARACTER_TYPE type, BattleCharacterBase attacker, Node? animPrefab, bool isLeft,
        Vector3 pos, string bulletId, CHARA_MODE mode, Action<BattleCharacterBase>? onDeadEndEvent) =>
        InitByEffectCopyAnim(type, attacker, animPrefab, isLeft, pos, bulletId, mode, onDeadEndEvent, bulletId);

    /// <summary>
    /// The motion id may differ from the bullet id, so that a bullet can move by the rows of
    /// another figure; InitByEffect passes the bullet id for both.
    /// </summary>
    public void InitByEffectCopyAnim(CHARACTER_TYPE type, BattleCharacterBase attacker, Node? animPrefab, bool isLeft, Vector3 pos, string bulletId,
        CHARA_MODE mode, Action<BattleCharacterBase>? onDeadEndEvent, string motionId)
    {
        // A bullet hands on the skill it was fired with. Attackers of other kinds give null, and
        // IsSkill is then false.
        var skill = attacker switch
        {
            BattlePlayer player => player.CurrentSkill,
            BattleBullet bullet => bullet.m_ParentBattleSkill,
            _ => null,
        };
        var root = attacker.RootParent;
        // A bullet fired by a great art's bullet counts as part of that art, even if the root
        // parent has left the mode by then.
        var isSuperSkill = root != null
            && (root.Mode.IsSuperSkillAndEnd() || root.Mode.IsNoStopSuperSkill() || attacker is BattleBullet { IsSuperSkillBullet: true });
        InitByBuff(type, attacker, skill, isSuperSkill, animPrefab, isLeft, pos, bulletId, mode, onDeadEndEvent, motionId);
    }

    public void InitByBuff(CHARACTER_TYPE type, BattleCharacterBase attacker, BattleSkill? battleSkill, bool isSuperSkillFlag, Node? animPrefab,
        bool isLeft, Vector3 pos, string bulletId, CHARA_MODE mode, Action<BattleCharacterBase>? onDeadEndEvent, string motionId)
    {
        // Has to come before SetBullet, which takes over both body fields. A size of 0 becomes
        // 0.5, while 0.8 stays.
        if (Battle.IsOsd && BattlePvpManager.IsIgnoreThroughMotion(battleSkill))
        {
            m_BodyEnable = true;
            if (m_BodySize <= 0f)
                m_BodySize = SmallestRaceBody;
        }
        // These fields are set ahead of Init, so that overrides called from there already answer
        // for this shot and not for the last one.
        m_MotionAnimId = motionId;
        var root = m_RootParent = attacker.RootParent;
        m_CreatorObject = attacker;
        (m_AttackTargetLayer, m_TargetRegion) = (attacker.AttackTargetLayer, attacker.TargetRegion);
        // Cleared because a bullet from a pool may still carry the last shot's values. Whoever
        // wants either of them must set it after this method.
        SuperSkillBuffAttachPlayer = null;
        IsNoWaveDelete = false;

        var arg = new CharacterBaseInitArg();
        // Two names are handed over, the narrower one first: bullet "arrow" of attacker 7 gives
        // "arrow-7" and then "arrow". A root parent with the monochrome buff also takes the colour
        // out of his bullets.
        arg.SetBullet(type, attacker.Region, Define.UNIT_ID_UNDEFINE, bulletId, attacker.Level, attacker.Status, animPrefab,
            root != null && root.HasBuff(BUFF_ID.BODY_MONOCHROME) ? SHADER_TYPE.MONOCHROME : SHADER_TYPE.NORMAL,
            [$"{bulletId}-{attacker.Id}", bulletId], m_BodyEnable, m_BodySize, m_ShadowSize, attacker.GameTimeScaleSelf, onDeadEndEvent);
        Init(arg);
        IsLeft = isLeft;
        ShadowHideHeight = m_ShadowHideHeight;
        Node.Position = pos;
        // Needed by LimitMoveArea and by the line offsets below; without a root parent the
        // bullet's own start stands in.
        InitializedRootParentPosition = root != null ? root.Node.Position : pos;
        m_ParentBattleSkill = battleSkill;
        if (root != null)
            NoGameTimeScale = root.NoGameTimeScale;
        m_IsSuperSkillBullet = isSuperSkillFlag;
        // The offset is the way from root parent to bullet at launch, so the line starts at the
        // muzzle and moves along with him. With him at 2 and the bullet at 5 the offset is 3; when
        // he walks to 4, the line starts at 7. The bullet's position must be set before this.
        foreach (var line in m_LineList)
            line.Init(root != null ? root.Node : null, Node.Position - InitializedRootParentPosition, Node, default, default);
        PostInitAfterEffect();
        ModeChange(mode);
        if (m_Anim != null)
            foreach (var trace in m_BoneTraceList)
                trace.Init(m_Anim);
        if (Get<BattleSyncBodyColor>() is { } color && root != null)
            color.Init(this, root);
        BattleBulletBuffCtrl = Get<BattleBulletBuffCtrl>();
    }

    /// <summary>
    /// A bullet that will be used again drops its animations and its homing target, so that the
    /// next shot does not begin with those of the last. One made for a single shot skips this.
    /// </summary>
    public override bool OnDeadEnd()
    {
        if (m_PoolNum > 0)
        {
            if (m_Anim != null)
                m_Anim.AnimationName = "null";
            if (m_EffectAnim != null)
                m_EffectAnim.AnimationName = "null";
            m_HomingTarget = null;
        }
        return base.OnDeadEnd();
    }

    /// <summary>A lantern-bearer's own rows may be better than those of the tables.</summary>
    public override void GetMotionAndAnyData(CHARA_MODE id, float time, out BattleMotionData? motionData, ref BattleChainData? chainData,
        out BattleMoveData? moveData, BattleAttackData? attackData, ref List<BattleAttackData>? attackDatas,
        BattleEffectData? effectData, out List<BattleEffectData>? effectDatas,
        out BattleColorData? colorData, ref BattleRotData? rotData, out BattleSeData? seData, out BattleSkill? skill)
    {
        // The player's corrections stand on both sides of the base call: first the attack row that
        // goes in is exchanged, then the list that comes out is revised. Under a root parent who
        // is no living player both steps fall away.
        var revision = (m_RootParent as BattlePlayer).Alive()?.ReviseCtrl;
        revision?.ConvOriginAttackData(ref attackData);
        base.GetMotionAndAnyData(id, time, out motionData, ref chainData, out moveData, attackData,
            ref attackDatas, effectData, out effectDatas, out colorData, ref rotData, out seData, out skill);
        // Replaces whatever skill the base call found with the one the bullet was fired with.
        skill = m_ParentBattleSkill;
        revision?.ConvReviceAttackData(ref attackDatas);
    }
}
