using static Tomoshibi.BattleCharacterBase;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi;

/// <summary>
/// The blow that an actor is striking. It looks for targets in every picture, hands each hit to whom it meets, tells the attacker,
/// and remembers whom it has hit. A hit can change anything: the lists, the blow, the attacker's life, the battle.
/// </summary>
public sealed partial class BattleAttackCollider : Component
{
    const float ExtraHitDelay = 0.13333334f;
    const float DefaultGaugeReturn = 0.2f;

    BattleCharacterBase? m_AttackPosCharacter, m_Attacker;
    BattleAttackData? m_AttackData, m_OldAttackData;
    /// <summary>Whom it has hit, with the unit id of that moment and the seconds since. A linked collider shares these three lists.</summary>
    List<BattleCharacterBase> m_HitList = [];
    List<int> m_HitListUnitId = [];
    List<float> m_HitTimeCount = [];
    List<BattleCharacterBase> m_OldHitList = [];
    List<BattleCollisionUtil.FindTargetsResult>? m_FindTargetList;
    BattleSkill? m_Skill;
    REGION m_TargetRegion;
    BattleAttackCollider? m_LinkParent;
    int m_LinkId, m_UpdateCount;
    Action<BattleCharacterBase, BattleDamageUtili.DamageResult?, bool>? m_OnHit;
    BattleDelayAttackEntry? m_DelayAttack;

    /// <summary>Set by whoever was hit, as soon as the hit effect shows.</summary>
    public bool IsHitEffectDisplayed { get; set; }
    public bool IsLeft { get; private set; }
    /// <summary>It has looked for targets, whether it found any or not.</summary>
    public event Action? OnAttack;

    public BattleCharacterBase? Attacker => m_Attacker;
    public BattleAttackData? AttackData => m_AttackData;
    public BattleAttackData? OldAttackData => m_OldAttackData;
    public BattleSkill? Skill => m_Skill;
    public int LinkId => m_LinkId;
    public List<BattleCharacterBase> HitList => m_HitList;
    /// <summary>Whom the blow before it hit.</summary>
    public List<BattleCharacterBase> OldHitList => m_OldHitList;
    public int HitNum => m_HitList.Count;
    public ATTACK_CHARACTERISTIC Characteristic => m_Skill?.Characteristic ?? ATTACK_CHARACTERISTIC.NON;
    public bool IsAttackEnableHit => m_HitList.Exists(static hit => hit != null && hit.IsDamage && !hit.IsThrowInvalid);
    public bool HasEnableDamageModeHit => LastRow is { } row && m_HitList.Exists(hit => hit != null && hit.Mode == row.DamageMode);
    /// <summary>Somebody's body strikes, who was thrown.</summary>
    public bool IsDamageAttack => m_Attacker != m_AttackPosCharacter;
    public bool IsFatalHit =>
        LastRow is not null && m_HitList.Exists(hit => hit != null && hit.DamageAttacker == m_Attacker && hit.DamageResultData?.m_IsFatal == true);

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    BattleAttackData? LastRow => m_AttackData ?? m_OldAttackData;

    protected override void Update()
    {
        if (m_DelayAttack is not null && m_Attacker != null)
            m_DelayAttack.Update(m_Attacker.GameDeltaTime);
    }

    /// <summary>Begins a blow. It lies about one actor, but another may answer for it.</summary>
    public void Reset(BattleCharacterBase attackPosCharacter, BattleCharacterBase? attacker, BattleAttackData? attackData, BattleSkill? skill, int targetLayer,
        Action<BattleCharacterBase, BattleDamageUtili.DamageResult?, bool>? onHit)
    {
        m_OldAttackData = m_AttackData;
        m_AttackData = attackData;
        if (attackData is not { Power: >= 0f } row)
            return;
        (m_AttackPosCharacter, m_Attacker, m_Skill, m_OnHit) = (attackPosCharacter, attacker, skill, onHit);
        m_TargetRegion = row.GetTargetRegion(attacker);
        IsLeft = attacker != null && attacker.IsLeft;
        switch (row.Shape.ShapeType)
        {
            case ATTACK_SHAPE.EXTERN: HitAgain(row, m_HitList, default); break;
            case ATTACK_SHAPE.EXTERN_OFFSET_POS: HitAgain(row, m_HitList, row.Shape.OffsetPos); break;
            case ATTACK_SHAPE.ATTACKER_EXTERN:
                if (attacker != null && attacker.RootParent.AttackCollider != null)
                    HitAgain(row, attacker.RootParent.AttackCollider.m_HitList.FindAll(static hit => hit != Battle.SwitchOutPlayer), default);
                break;
            case ATTACK_SHAPE.PARENT_THROWN:
                if (attacker != null && attacker.ThrowChild != null)
                    OnDamage(attacker.ThrowChild, attacker.ThrowChild.Node.Position);
                break;
            case ATTACK_SHAPE.PARENT_PLURAL_THROWN:
                if (attacker != null)
                    HitEach(row, Enumerable.Reverse(attacker.ThrowChildren), isRemembered: false);
                break;
            case ATTACK_SHAPE.BULLET_THROWN:
                ResetHitList();
                if (attacker != null)
                    HitEach(row, attacker.BulletThrowChild, isRemembered: true);
                break;
            case >= ATTACK_SHAPE.ELEMENT_MATCH_SHIN and <= ATTACK_SHAPE.ELEMENT_MATCH_NON:
                ResetHitList();
                var element = (Element)(ATTACK_SHAPE.ELEMENT_MATCH_NON - row.Shape.ShapeType);
                HitElementMacthChara(Battle.Player, element, row.Buffs);
                HitElementMacthChara(Battle.Friend, element, row.Buffs);
                break;
            case ATTACK_SHAPE.PARENT_LOCK_TARGET: break;
            default:
                ResetHitList();
                UpdateManual(isReset: true);
                break;
        }
    }

    /// <summary>Strikes once more those who were hit before.</summary>
    void HitAgain(BattleAttackData row, List<BattleCharacterBase> targets, Vector3 offset)
    {
        foreach (var target in targets.ToArray())
        {
            if (m_AttackData != row)
                return;
            if (target != null
                && (!row.Characteristic.Exists(INVISIBLE_FINISH) || target.IsDeadly || target.IsCountered)
                && (!row.Characteristic.Exists(EXTERN_DAMAGE_MODE) || target.IsDamageMode))
                OnDamage(target, target.Node.Position + offset);
        }
    }

    void HitEach(BattleAttackData row, IEnumerable<BattleCharacterBase> targets, bool isRemembered)
    {
        foreach (var target in targets.ToArray())
        {
            if (m_AttackData != row)
                return;
            if (target == null)
                continue;
            if (isRemembered)
                Remember(target);
            OnDamage(target, target.Node.Position);
        }
    }

    /// <summary>Reaches a lantern-bearer wherever he is, if he has that light and lacks one of the buffs.</summary>
    public void HitElementMacthChara(BattlePlayer? a_Target, Element a_Element, List<BattleAttackData.BattleAttackBuffData>? a_BuffList)
    {
        if (a_Target == null || !Enum.IsDefined(a_Element) || a_Target.CharacterVo?.element != a_Element
            || a_BuffList is not null && a_Target.Buff is { } buffs && a_BuffList.TrueForAll(brought => buffs.IsBuff(brought.BuffVo)))
            return;
        Remember(a_Target);
        OnDamage(a_Target, a_Target.Node.Position);
    }

    /// <summary>Strikes a last time when nothing follows.</summary>
    public void EndAttackData(BattleAttackData? oldAttackData, BattleAttackData? nextAttackData)
    {
        if (nextAttackData is not null || m_AttackData is not { } row || m_OldAttackData?.EndTime == row.EndTime || (m_TargetRegion & REGION.SELF) != 0
            || row.Characteristic.Exists(NO_MOTION_END_HIT) || m_Attacker is BattlePlayer or BattleEnemy && m_Attacker.IsDamage)
            return;
        UpdateManual(isReset: false);
    }

    public void ResetHitList()
    {
        if (m_AttackData?.MaxHitNum == (int)MAX_HIT_NUM.EXTERN_AND_NO_LIMIT)
            return;
        m_OldHitList = [.. m_HitList];
        ForgetHits();
    }

    /// <summary>Both hit nobody twice: what one has hit, the other has.</summary>
    public void LinkHitList(BattleAttackCollider? parent, int linkId)
    {
        m_LinkParent = parent;
        m_LinkId = linkId;
        if (parent != null)
            (m_HitList, m_HitListUnitId, m_HitTimeCount) = (parent.m_HitList, parent.m_HitListUnitId, parent.m_HitTimeCount);
    }

    /// <summary>Somebody else has struck: his blow takes over whom he hit, one by one.</summary>
    public void ClearHitListForCoop() => ForgetHits();
    public void AddHitListForCoop(BattleCharacterBase target) => Remember(target);

    void Remember(BattleCharacterBase target)
    {
        m_HitList.Add(target);
        m_HitListUnitId.Add(target.UnitId);
        m_HitTimeCount.Add(0f);
    }

    void ForgetHits()
    {
        m_HitList.Clear();
        m_HitListUnitId.Clear();
        m_HitTimeCount.Clear();
    }

    /// <summary>An actor that came back as somebody else counts as not hit.</summary>
    bool IsRemembered(BattleCharacterBase target)
    {
        for (var i = 0; i < m_HitList.Count; i++)
            if (m_HitList[i] == target && m_HitListUnitId[i] == target.UnitId)
                return true;
        return false;
    }
}
