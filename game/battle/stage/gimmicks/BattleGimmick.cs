/*
 * Gives a stage object the health, hits and motions of a BattleCharacterBase, with a
 * BattleInputDummy for its input. Init collects the optional scaler, stretch and habit components,
 * then InitActor builds the actor from its enemy row; without a row it gets only a bare status and
 * buff list. After that ModeChange keeps m_Model and m_Animator in step with the motion row, and
 * Update sets the animator's speed. Hits come in through DamageModeChange and SetHitStop.
 * OnDeadEnd and OnDestroy both call ResetGimmickBuff, so a subclass has one place to undo what it
 * did to others.
 */
namespace Tomoshibi;

/// <summary>A thing of a stage that can be hit or hits: it has health and motions, but no mind.</summary>
[Order(20)]
public class BattleGimmick : BattleCharacterBase
{
    [Wired(Optional = true)] protected float m_BodySize, m_BodySizeWeight, m_DamageBodySize, m_DamageBodyHeight;
    [Wired(Optional = true)] float m_ShadowSize = 0.5f, m_ShadowHideHeight = 2f, m_MiniHpHeight = 1.1f;
    /// <summary>Stands in place of a figure that moves.</summary>
    [Wired(Optional = true)] protected Node? m_Model;
    [Wired(Optional = true)] Animator? m_Animator;
    /// <summary>Every blow that it feels ends it.</summary>
    [Wired(Optional = true)] bool m_NotUseDamageMotion;
    [Wired(Optional = true)] bool m_IsFieldDisp;

    /// <summary>
    /// State that SetDisp saves on hiding; 0 means there is nothing to resume.
    /// </summary>
    int m_LastAnimatorHash;
    string m_TerritorySuffix = "";
    BattleCharacterBase? m_RootParent;
    string[]? m_Races;
    enemy_resist_mast_VO? m_EnemyResistMastVo;
    Dictionary<string, int>? m_ExResist;
    BattleGimmickScaleParam? m_Scaler;
    BattleGimmickStretchParam? m_Stretch;
    BattleGimmickAdditionalParam? m_AdditionalParam;
    /// <summary>
    /// Counts the Updates spent blinking and falls back to 0 as soon as blinking is off.
    /// </summary>
    int m_BlinkCount;

    public string NameRuby { get; set; } = "";
    /// <summary>How wide it is for the map of a race.</summary>
    public float ViewSizeX { get; set; } = 1f;
    public bool IsIgnoreViewRange { get; set; }
    public bool IsFieldDisp => m_IsFieldDisp;
    /// <summary>
    /// A thing without the flag answers true; with it, the map decides.
    /// </summary>
    public bool FieldDisp => !m_IsFieldDisp || Battle.Map.FieldDisp;
    public string TerritorySuffix => m_TerritorySuffix;
    public BattleGimmickScaleParam? Scaler => m_Scaler;
    public BattleGimmickStretchParam? Stretch => m_Stretch;
    public BattleGimmickAdditionalParam? AdditionalParam => m_AdditionalParam;

    public override string[]? Races => m_Races;
    public override enemy_resist_mast_VO? EnemyResistMastVo => m_EnemyResistMastVo;
    public override Dictionary<string, int>? ExResist => m_ExResist;
    /// <summary>
    /// A damage body of size 0, which is the default, leaves nothing to strike, so the thing then
    /// answers ALL whatever the base says.
    /// </summary>
    public override INVALID_TYPE Invalid => m_DamageBodySize <= 0f ? INVALID_TYPE.ALL : base.Invalid;
    public override float MiniHpHeight => m_MiniHpHeight;
    /// <summary>
    /// Answers itself when it has no parent, so callers need no null check.
    /// </summary>
    public override BattleCharacterBase RootParent => m_RootParent == null ? this : m_RootParent;
    public override REGION TargetRegion => Region switch
    {
        REGION.ENEMY_GIMMICK => REGION.PLAYER | REGION.PLAYER_GIMMICK,
        REGION.PLAYER_GIMMICK => REGION.ENEMY | REGION.ENEMY_GIMMICK,
        _ => REGION.PLAYER | REGION.PLAYER_GIMMICK | REGION.ENEMY | REGION.ENEMY_GIMMICK,
    };
    /// <summary>
    /// Goes transparent at even counts while it blinks: 1 shows, 2 hides, 3 shows. Once dead it
    /// keeps the base colour.
    /// </summary>
    public override Color StatusColor =>
        !IsDead && Invalid == INVALID_TYPE.ALL && IsInvalidAllColorBlink && m_BlinkCount % 2 == 0 ? base.StatusColor.WithAlpha(0f) : base.StatusColor;

    /// <summary>Whose rows it follows: the own come first.</summary>
    public static string[] GetMotionIdArray(string enemyId, string? motionId) =>
        [enemyId, .. string.IsNullOrEmpty(motionId) ? (string[])[] : [motionId], "enemy_gimmick", Define.MOTION_TYPE_GIMMICK];

    /// <summary>Once, on the template.</summary>
    public virtual void PreInit() { }

    /// <summary>
    /// Order matters here: m_RootParent and m_AdditionalParam must be set before InitActor, which
    /// takes shader, time scale and races from them. The first motion starts last, when status,
    /// buffs and scale are in place.
    /// </summary>
    public virtual void Init(ushort unitId, BattleCharacterBase? rootParent, string? enemy_id, int lv, BattleBuff buff, REGION region, bool isLeft,
        Vector3 angle, Vector3 scale, string? gimmickParam, int attackLinkId, string territorySuffix, CHARA_MODE motionId)
    {
        (m_Scaler, m_Stretch, m_AdditionalParam, m_RootParent) =
            (Get<BattleGimmickScaleParam>(), Get<BattleGimmickStretchParam>(), Get<BattleGimmickAdditionalParam>(), rootParent);
        if (m_Scaler != null)
            m_Scaler.Init(scale);
        if (m_Stretch != null)
            m_Stretch.Init(angle, scale);
        // Each Init with this habit adds the handler again, so call Init once for an instance.
        if (m_AdditionalParam is { IsOnDeadFromationRemove: true })
            OnDeadEvent += OnDeadFormationRemove;

        if (!string.IsNullOrEmpty(enemy_id) && enemy_mast_Proxy.Get_enemy_mast_VO_From_enemy_id(enemy_id) is { } row)
            InitActor(row, unitId, lv, buff, region);
        else
        {
            // With an empty or unknown enemy id, the level, region and buff list passed in go
            // unused, and a fresh list holds THROUGH alone.
            UnitId = unitId;
            m_Status = new();
            m_Buff = new(this);
            m_Buff.AttachBuffFromID(BUFF_ID.THROUGH, 1f, -1f);
        }
        IsLeft = isLeft;
        ShadowHideHeight = m_ShadowHideHeight;
        m_TerritorySuffix = territorySuffix;
        // Joins the hit list of the first map gimmick whose collider carries the same link id; 0
        // means no link. When none is found, null is handed over along with the id, so LinkHitList
        // has to accept null.
        if (attackLinkId != 0 && m_AttackCollider.Alive() is { } own)
            own.LinkHitList(Battle.Map.Gimmicks.Find(other => other != null && other.m_AttackCollider.Alive() is { } linked && linked.LinkId == attackLinkId)
                .Alive()?.m_AttackCollider, attackLinkId);
        if (m_Scaler != null)
            m_Scaler.InitAfter(this);
        if (Battle.IsOsd)
            ViewSizeX = WidthForRace();
        ModeChange(motionId);
    }

    void InitActor(enemy_mast_VO row, ushort unitId, int lv, BattleBuff buff, REGION region)
    {
        // These and the row's buffs are attached before status.Init, which receives the same list
        // and would otherwise see it without them.
        foreach (var own in (BUFF_ID[])[BUFF_ID.THROUGH, BUFF_ID.HEAVY_COLLISION, BUFF_ID.INVALID_BUFF])
            buff.AttachBuffFromID(own, 1f, -1f);
        buff.AttachBuffFromList(row.buff);
        var status = new BattleStatus();
        status.Init(row, lv, buff);
        NameRuby = row.enemy_ruby;
        // The first match wins: NO_TIME_SCALE, then the parent, then the world. A thing under a
        // parent running at 0.5 starts at 0.5 too, but with NO_TIME_SCALE it starts at 1 and in
        // the normal shader.
        var (shader, timeScale) = buff.IsBuff(BUFF_ID.NO_TIME_SCALE) ? (SHADER_TYPE.NORMAL, 1f)
            : m_RootParent != null
            ? (m_RootParent.HasBuff(BUFF_ID.BODY_MONOCHROME) ? SHADER_TYPE.MONOCHROME : SHADER_TYPE.NORMAL, m_RootParent.GameTimeScaleSelf)
            : (Battle.ShaderManager.WorldShaderType, Battle.Map.FieldTimeScale);
        var arg = new CharacterBaseInitArg();
        arg.SetGimmick(CHARACTER_TYPE.GIMMICK, region, unitId, row.enemy_name, lv, status, buff,
            new BattleInputDummy(), null, null, shader, GetMotionIdArray(row.enemy_id, row.motion_id), null,
            m_DamageBodySize, m_DamageBodyHeight, m_BodySize, m_BodySizeWeight, 1f, m_ShadowSize, 1f, timeScale, null);
        Init(arg);
        m_EnemyResistMastVo = enemy_resist_mast_Proxy.GetOrDefault(row.enemy_id, false);
        if (m_EnemyResistMastVo is not null)
            BattleUtili.ConvResistCharacteristic(m_EnemyResistMastVo.ex_resist, out m_ExResist);
        // Races stay null unless the habit asks for them and the row has some; "a,b" becomes two
        // entries, with no trimming of spaces.
        if (m_AdditionalParam is { IsUseReces: true } && !row.races.IsNullOrNullStringOrEmpty())
            m_Races = row.races.Split(',');
    }

    float WidthForRace()
    {
        // The wall must run its Init before WallSize is read. Without a wall the scaler's X
        // counts, and without either the width is 1.
        if (Get<BattleWallCollision>() is not { } wall)
            return m_Scaler == null ? 1f : m_Scaler.Scale.X;
        wall.Init();
        return wall.WallSize.X;
    }

    public void SetNavMeshObstacle(BattleNavMeshObstacleParam? param)
    {
        // Call it after Init: until then m_Scaler and m_Stretch are null and the size would be
        // built on a scale of one.
        if (!Battle.IsOsd || param == null)
            return;
        IsIgnoreViewRange = param.IgnoreViewRange;
        var obstacle = Node.Ensure<NavMeshObstacle>();
        obstacle.Center = param.Center;
        // The offset is added to the scale, not multiplied: an offset of 0.5 with a scale of 2
        // gives 2.5. The scaler goes before the stretch when both exist.
        obstacle.Size = param.OffsetSize + (m_Scaler != null ? m_Scaler.Scale : m_Stretch != null ? m_Stretch.Scale : Vector3.One);
    }

    /// <summary>Takes back what it gave to others: nobody keeps it when the thing is gone.</summary>
    public virtual void ResetGimmickBuff() { }

    public override bool OnDeadEnd()
    {
        // May run here and again in OnDestroy, so an override of ResetGimmickBuff must bear a
        // second call.
        ResetGimmickBuff();
        return base.OnDeadEnd();
    }

    protected override void OnDestroy()
    {
        ResetGimmickBuff();
        base.OnDestroy();
    }

    public virtual void GimmickSuicide(bool isOnDead) => Suicide(isOnDead);

    protected override void Update()
    {
        if (m_Animator != null)
            m_Animator.Speed = IsHitStop ? 0f : GameTimeScale;
        m_BlinkCount = IsInvalidAllColorBlink ? m_BlinkCount + 1 : 0;
        base.Update();
    }

    public override void ModeChange(CHARA_MODE mode)
    {
        base.ModeChange(mode);
        // The pattern with var always matches and only binds the name. The model is left as it is
        // when there is no motion row, when the row says to continue, or when there is no model.
        if (m_BattleMotionData?.AnimeId is var name && m_BattleMotionData is null || name == Define.MOTION_ANIM_CONTINUE || m_Model == null)
            return;
        if (m_Animator == null)
        {
            // Without an animator the model shows only for the special model name; any other name
            // hides it and leaves the picture to the skeleton.
            m_Model.Active = name == Define.MOTION_ANIM_MODEL;
            return;
        }
        // With an animator the motion's name is also the trigger, and the model is made active
        // before the trigger is set.
        m_Model.Active = !name.IsNullOrNullStringOrEmpty();
        if (m_Model.Active)
            m_Animator.SetTrigger(name!);
    }

    public override void GetMotionAndAnyData(CHARA_MODE id, float time, out BattleMotionData? motionData, ref BattleChainData? chainData,
        out BattleMoveData? moveData, BattleAttackData? attackData, ref List<BattleAttackData>? attackDatas,
        BattleEffectData? effectData, out List<BattleEffectData>? effectDatas,
        out BattleColorData? colorData, ref BattleRotData? rotData, out BattleSeData? seData, out BattleSkill? skill)
    {
        // Scaling wraps the base call: the attack data is converted on its way in, the resulting
        // list on its way out. The parameter is passed by value, so a replaced attackData reaches
        // the base but not the caller.
        if (m_Scaler != null)
            m_Scaler.ConvOriginAttackData(ref attackData);
        base.GetMotionAndAnyData(id, time, out motionData, ref chainData, out moveData, attackData,
            ref attackDatas, effectData, out effectDatas, out colorData, ref rotData, out seData, out skill);
        if (m_Scaler != null)
            m_Scaler.ConvReviceAttackData(ref attackDatas);
    }

    public override void SetHitStop(float time, Vector3 vibVec)
    {
        // Cut before it is used, so the formation gets the shortened time too: with a limit of
        // 0.1, a stop of 0.3 is passed on as 0.1.
        if (m_AdditionalParam is { IsMaxHitStopTime: true })
            time = Math.Min(time, m_AdditionalParam.MaxHitStopTime);
        base.SetHitStop(time, vibVec);
        if (IsFakeClone && m_AdditionalParam is { IsHitStopSync: true } && RootParent is BattleEnemy { FormationCtrl: { } formation })
            formation.HitStopSync(this, time);
    }

    /// <summary>Another image has been hit.</summary>
    public void OverrideHitStop(float time)
    {
        // Goes straight to the base, since its own SetHitStop would cap the time and could report
        // it to the formation again. A shake under way keeps its direction; otherwise there is
        // none.
        if (m_AdditionalParam is { IsHitStopSync: true })
            base.SetHitStop(time, IsHitStop ? m_VibVector : default);
    }

    void OnDeadFormationRemove(BattleCharacterBase actor)
    {
        if (RootParent is BattleEnemy { FormationCtrl: { } formation })
            formation.Remove(this);
    }

    public override void OnChangeTimeScale(bool enableNoTimeScaleFlag)
    {
        base.OnChangeTimeScale(enableNoTimeScaleFlag);
        // Holds until the next Update, which sets the speed anew and makes it 0 during a hit stop.
        if (m_Animator != null)
            m_Animator.Speed = GameTimeScaleSelf;
    }

    public override bool DamageModeChange(DamageArg arg, out bool isUpperBlocked)
    {
        isUpperBlocked = false;
        // With the flag set the base is not asked, and the end motion starts whether or not health
        // is left.
        if (!m_NotUseDamageMotion)
            return base.DamageModeChange(arg, out isUpperBlocked);
        ModeChange(CHARA_MODE.DEAD_FLY);
        return true;
    }

    /// <summary>Only its end shows.</summary>
    protected bool FallIfDead()
    {
        // Subclasses call this first in DamageModeChange: a living thing keeps its motion and gets
        // false back.
        if (IsDead)
            ModeChange(CHARA_MODE.DEAD_FLY);
        return IsDead;
    }

    public override void DestroyFakeClone()
    {
        if (m_AdditionalParam is not { IsNoAutoDestroy: true })
            base.DestroyFakeClone();
    }

    /// <summary>
    /// The model name belongs to no skeleton; ModeChange has already dealt with it, so it counts as
    /// played.
    /// </summary>
    public override bool SetAnim(Skeleton? anim, string? name, BattleEventObjectColor? eventObj) =>
        name == Define.MOTION_ANIM_MODEL || base.SetAnim(anim, name, eventObj);

    public void SetDisp(bool disp)
    {
        // Hidden already, it has no state to remember.
        if (disp == Node.Active)
            return;
        // The state is read while the node is still active, and played again only after the node
        // is back.
        if (!disp && m_Animator != null)
            m_LastAnimatorHash = m_Animator.State.Hash;
        Node.Active = disp;
        if (disp && m_Animator != null && m_LastAnimatorHash != 0)
            m_Animator.Play(m_LastAnimatorHash, 0f);
    }
}
