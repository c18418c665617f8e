/*
 * Fills an actor from its CharacterBaseInitArg and builds the two figures it is drawn with, one
 * for the body and one for effects. Init runs the steps in a fixed order, because later ones read
 * what earlier ones made. PreInitAnim may build the figures beforehand, and InitAnim then skips
 * the work when Init reaches it. PostInitEffectAfterEffect needs the master data that Init loads.
 * The remaining methods change a living actor: its place, its own time scale, its visibility, its
 * skin and who controls it.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How an actor comes to be.</summary>
public partial class BattleCharacterBase
{
    public void Init(CharacterBaseInitArg arg)
    {
        CharacterType = arg.type;
        IsBattleConditionGimmick = false;
        Region = arg.region;
        UnitId = arg.unitId;
        Id = arg.chara_ids[0];
        CharaName = arg.name;
        Level = arg.level;
        m_Status = arg.status;
        m_Hp = m_Status.MaxHp;
        IsDeadly = IsCountered = false;
        m_DamageMoveWeight = arg.damageMoveWeight;
        m_GameTimeScaleSelf = arg.gameTimeScale;
        (m_TimeScaleCtrl ??= new()).Init(this);
        m_VoiceResourceKey = BattleSoundManager.CreateVoiceResourceKey(Id);
        // The table starts as 0, 1, 2 and so on, so after the shuffle it still holds each index
        // exactly once.
        for (var i = 0; i < m_RandomTable.Length; i++)
            m_RandomTable[i] = i;
        m_RandomTable.Shuffle();
        m_Input = arg.input;
        m_BattleMaster = BattleMasterData.Load(arg.chara_ids, arg.voice_path, null);
        InitAnim(arg.animPrefab, arg.skin_name, arg.shaderType, null);
        // Must follow InitAnim, since it collects the figures and the m_AnimParent set there.
        InitRot();
        UpdateObjectName();
        // Clears m_HitStopTime among others; a stop left over from earlier use would make the
        // OnChangeTimeScale below return without setting any speed.
        ForgetDamage();
        m_Buff = arg.buff;
        InitMiniHp();
        (m_ChildEffects, m_Effects, m_BulletList, m_Gimmicks) = ([], [], [], []);
        IsLeft = false;
        m_NoGameTimeScaleType = NO_TIME_SCALE_TYPE.NON;
        // Either a size or the explicit flag is enough for a collider; with neither, BodyCollider
        // is left untouched.
        if (arg.bodySize > 0f || arg.bodyEnable)
            BodyCollider = new(this, arg.bodySize, arg.bodyWeight, arg.bodyAdhesion);
        DamageBodySize = arg.damageBodySize;
        DamageBodyHeight = arg.damageBodyHeight;
        DefaultShadowSize = ShadowSize = arg.shadowSize;
        ShadowHideHeight = 2f;
        if (m_Shadow != null)
        {
            m_Shadow.LocalScale = new(ShadowSize);
            m_Shadow.Active = true;
        }
        OnDeadEndEvent = arg.OnDeadEndEvent;
        // A scale of about 1 needs no push. For any other, the figures and the fresh effect and
        // bullet lists must exist by now, as OnChangeTimeScale walks them.
        if (!MathUtil.IsNear(m_GameTimeScaleSelf, 1f))
            OnChangeTimeScale(true);
        if (HasBuff(BUFF_ID.CAMERA_LOOK_STAGE_SIDE))
            Battle.BattleCamera.m_IsLookStageSide = true;
        if (HasBuff(BUFF_ID.CAMERA_LOOK_STAGE_HEIGHT))
            Battle.BattleCamera.m_IsLookStageHeight = true;
        // Set last, when every step above has run.
        IsInit = true;
    }

    void ForgetDamage()
    {
        m_HitStopTime = m_DamageTime = m_DamageTimeRevGround = m_DamageTimeRevAir = m_DamageTimeRevUpper = m_DamageCount = m_DamageTotalTime = m_VibCount = 0f;
        m_DamageRootAttacker = m_DamageAttacker = null;
        m_DamageAttackerSkill = null;
        m_DamageData = null;
        m_DamageResult = null;
        m_DamageVector = m_DamageMove = m_VibVector = default;
    }

    void InitMiniHp()
    {
        // An existing bar is bound to the actor again instead of making a second one. Bullets
        // never get one created here.
        if (m_BattleUiMiniHp != null)
        {
            m_BattleUiMiniHp.Init(this);
            m_BattleUiMiniHp.ShowBuffIcon(true);
        }
        else if (BattleUI.Instance != null && this is not BattleBullet)
            m_BattleUiMiniHp = BattleUI.Instance.CreateMiniHp(this);
    }

    /// <summary>Builds the figure before the actor is needed; the one that <see cref="Init"/> names then no longer counts.</summary>
    public void PreInitAnim(Node? animPrefab, string? skin_name)
    {
        // The text "null" is not empty, so InitAnim does assign it as AnimationName; Init passes a
        // real null, which leaves the name alone. The skin test, in contrast, treats the text like
        // a missing name.
        InitAnim(animPrefab, skin_name, SHADER_TYPE.NORMAL, "null");
        m_IsPreInitAnim = true;
    }

    public void InitAnim(Node? animPrefab, string? skin_name, SHADER_TYPE shaderType, string? anim_name)
    {
        // Figures from PreInitAnim stay as they are, so the shader type that Init passes is
        // ignored along with its prefab and skin.
        if (m_IsPreInitAnim)
            return;
        if (m_AnimParent == null)
            m_AnimParent = Node;
        m_StatusColor = Color.White;
        if (animPrefab != null)
        {
            var body = animPrefab;
            // A player takes over the given node itself, while others get a copy and leave the
            // prefab where it was. Whoever calls this for a player must therefore hand over a node
            // that nothing else uses. The effect figure is a copy in both cases.
            if (this is BattlePlayer)
                body.SetParent(m_AnimParent, keepWorldPlace: false);
            else
                body = Node.Copy(animPrefab, m_AnimParent);
            m_Anim = FigureOf(body);
            m_EffectAnim = FigureOf(Node.Copy(animPrefab, m_AnimParent));
            foreach (var anim in (Skeleton?[])[m_Anim, m_EffectAnim])
            {
                if (anim == null)
                    continue;
                if (!string.IsNullOrEmpty(anim_name))
                    anim.AnimationName = anim_name;
                if (!skin_name.IsNullOrNullStringOrEmpty())
                    anim.InitialSkin = skin_name;
            }
        }
        if (m_Anim != null)
        {
            m_Anim.Reset();
            Listen(m_Anim);
        }
        (m_AnimEventObject, var bodyColor) = Dress(m_Anim, m_IsBillBoard);
        (m_EffectAnimEventObject, var effectColor) = Dress(m_EffectAnim, m_IsEffectBillBoard);
        // Index 0 is the body and index 1 the effect figure; an entry is null when its figure is
        // missing.
        m_AnimColor = [bodyColor, effectColor];
        if (shaderType != SHADER_TYPE.NORMAL)
        {
            InitAnimShader();
            m_AnimShader!.SetShader(Battle.ShaderManager.WorldShaderType);
        }
        // SetAnimSkin does nothing on a missing figure or one without a "normal" skin, so no check
        // is needed here.
        SetAnimSkin(m_Anim, "normal");
        SetAnimSkin(m_EffectAnim, "normal");
        // Collected once and then kept, inactive systems included, so that OnChangeTimeScale also
        // reaches those that are switched on later.
        m_EffectParticles ??= [.. m_AnimParent.GetAll<ParticleSystem>(withInactive: true)];
        m_IsShowBuffInNextMotion = false;
    }

    /// <summary>
    /// A skeleton on the node itself wins; otherwise the one that BattleEnemyImageParam refers to
    /// is taken. The result is null if the node has neither.
    /// </summary>
    static Skeleton? FigureOf(Node figure) => figure.Get<Skeleton>() is { } own ? own : figure.Get<BattleEnemyImageParam>()?.m_Anim;

    static (BattleBillboard?, BattleEventObjectColor?) Dress(Skeleton? anim, bool isBillBoard)
    {
        if (anim == null)
            return (null, null);
        BattleBillboard? billboard = null;
        if (isBillBoard)
        {
            billboard = anim.Get<BattleBillboard>();
            // A billboard that the figure brings along keeps its own update setting; only one
            // added here is set to AUTO_UPDATE_ROT_X.
            if (billboard == null)
            {
                billboard = anim.Node.Add<BattleBillboard>();
                billboard.AutoUpdateFlag = BattleBillboard.AUTO_UPDATE.AUTO_UPDATE_ROT_X;
            }
        }
        var color = new BattleEventObjectColor();
        color.Init(anim.Node);
        return (billboard, color);
    }

    public void InitAnimShader()
    {
        m_AnimShader = new();
        if (this is BattlePlayer)
            m_AnimShader.Init(m_Anim, m_EffectAnim);
        else
            m_AnimShader.Init(Node);
    }

    public void InitRot()
    {
        Node[] figures = [.. ((Skeleton?[])[m_Anim, m_EffectAnim]).Where(static anim => anim != null).Select(static anim => anim!.Node)];
        // The first row that asks for rotation or shift creates the helper, and the null checks
        // keep later rows and later calls from replacing it.
        foreach (var rows in AllMaster)
        {
            if (m_AnimParentRot is null && rows.m_BattleRot.IsRot)
                (m_AnimParentRot = new()).Init(m_AnimParent!);
            if (m_AnimShift is null && rows.m_BattleRot.IsShift)
            {
                // The inverse shift acts on the parent of the figures, so it is left out when that
                // parent is the actor's own Node.
                if (m_AnimParent != Node)
                    (m_AnimShiftInv = new()).Init([m_AnimParent!]);
                (m_AnimShift = new()).Init(figures);
            }
        }
    }

    public void UpdateObjectName() => Name = string.Create(CultureInfo.InvariantCulture, $"{CharaName}:{UnitId}");

    public void InitNavMeshAgent() => (m_NavMesh ??= new()).InitNavMeshAgent(this);

    public virtual void PostInitAfterEffect() => PostInitEffectAfterEffect();

    public void PostInitEffectAfterEffect()
    {
        // Bullets get no pool of their own, and an existing pool is kept. Init must have loaded
        // m_BattleMaster before.
        if (m_BattleBulletPool == null && this is not BattleBullet)
            (m_BattleBulletPool = new()).Init(m_BattleMaster!, this);
    }

    /// <summary>Puts it somewhere else, and the points of its running move with it.</summary>
    public void SetPos(Vector3 pos, Vector3 moveVec = default)
    {
        Node.Position = pos;
        // The path moves by moveVec, not by the distance to pos. With the default moveVec the
        // actor jumps while its start, end and curve points stay put.
        if (m_MoveEndPos is { } end)
        {
            m_MoveEndPos = end + moveVec;
            m_MoveStartPos += moveVec;
            for (var i = 0; i < m_BezierPoints?.Count; i++)
                m_BezierPoints[i] += moveVec;
        }
        m_BoneMoveAnimCenterPos += moveVec;
        if (m_AnimParent != null && IsSelfBoneTrace && m_BattleMoveData?.Characteristic.HasFlag(MOVE_CHARACTERISTIC.SELF_AND_BULLET_ATTACH_BONE) == true)
            m_AnimParent.Position = m_BoneMoveAnimCenterPos;
        m_NavMesh?.SetNextPos(pos);
    }

    /// <summary>Its own time, and that of everything it sent out.</summary>
    public void SetTimeScaleSelf(float scale)
    {
        // Negative scales become 0, so -0.5 stops the actor instead of running it backwards.
        m_GameTimeScaleSelf = Math.Max(scale, 0f);
        OnChangeTimeScale(true);
        // Works on a snapshot, so bullets may leave the list during the loop. Each bullet passes
        // the scale on to what it sent out itself.
        foreach (var bullet in m_BulletList.ToArray())
            if (bullet != null)
                bullet.SetTimeScaleSelf(m_GameTimeScaleSelf);
        foreach (var gimmick in m_Gimmicks.ToArray())
            if (gimmick != null)
                gimmick.SetTimeScaleSelf(m_GameTimeScaleSelf);
        foreach (var effect in m_Effects)
            if (effect != null)
                effect.TimeScale = m_GameTimeScaleSelf;
    }

    public void SetAnimActive(bool isShow)
    {
        if (m_Anim != null)
            m_Anim.Node.Active = isShow;
        if (m_EffectAnim != null)
            m_EffectAnim.Node.Active = isShow;
    }

    /// <summary>False if the figure has no such skin or wears it already.</summary>
    public bool SetAnimSkin(Skeleton? anim, string skinName)
    {
        if (anim == null || !anim.HasSkin(skinName) || anim.InitialSkin == skinName)
            return false;
        anim.InitialSkin = skinName;
        return true;
    }

    /// <summary>Somebody has left the room; the computer goes on for him.</summary>
    public void SetNpc()
    {
        // Only a PHOTON_PLAYER changes type, but the buffs are told in every case.
        if (CharacterType == CHARACTER_TYPE.PHOTON_PLAYER)
            CharacterType = CHARACTER_TYPE.PHOTON_NPC;
        m_Buff?.OnSetNpcFromChara();
    }
}
