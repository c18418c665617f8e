/*
 * Runs the enemy's thinking as a state machine. Where this client leads the enemy, Update calls
 * Think before base.Update, so the tick's input is set by then. Think advances the clocks, settles
 * the target, steers and presses buttons by the current row, and lets ChooseNext pick a following
 * state. ChangeAI enters a state by loading its row, timers, cooldown and target rules. The row
 * stays in m_BattleEnemyAiData, which nearly all of this reads.
 */
using static Tomoshibi.BattleDefine.ENEMY_AI;

namespace Tomoshibi;

/// <summary>What it thinks: a state at a time, whose row says where to go, what to press and what may come next.</summary>
public partial class BattleEnemy
{
    const float NewTargetTime = 10f;
    const float UnreachableRange = 999f;
    /// <summary>
    /// Compared with a squared distance, so 10000 reaches 100 units.
    /// </summary>
    const float HealRange = 10000f;

    /// <summary>
    /// The conditions that lead to a strike; ChangeAIRandomAttack draws from entries that carry one
    /// of them.
    /// </summary>
    static readonly List<ENEMY_AI_CONDITION> RandomAttackCondition =
        [ENEMY_AI_CONDITION.ATTACK_OK, ENEMY_AI_CONDITION.READY_ATTACK_OK, ENEMY_AI_CONDITION.READY_TO_ATTACK_IN_RANGE_OK,
            ENEMY_AI_CONDITION.READY_TO_ATTACK_LAST_ENEMY, ENEMY_AI_CONDITION.READY_TO_ATTACK_NONE_GIMMICK];

    ENEMY_AI m_Ai;
    internal BattleCharacterBase? m_AiTarget;
    float m_AiTime, m_AiTimeWithoutHitStop, m_AiEndTime, m_AiTargetTime, m_AiPutAttackTime;
    readonly BattleEnemyAI m_BattleEnemyAi = new();
    BattleEnemyAiData? m_BattleEnemyAiData, m_BattleEnemyAiAttackData;
    readonly Dictionary<ENEMY_AI, float> m_AICoolTime = [];
    bool m_IsStayAir;
    float m_StayTime;

    public ENEMY_AI Ai => m_Ai;
    public BattleCharacterBase? TargetCharacter { get => m_AiTarget; set => m_AiTarget = value; }
    public Vector3 MoveTargetPos => m_MoveTargetPos;
    /// <summary>What it presses.</summary>
    public new BattleInputDummy Input => (BattleInputDummy)m_Input;
    /// <summary>A lord in a room is led by the room's first.</summary>
    public bool IsAiEnable => !Battle.IsCoop || !IsBossEnemy || IsMasterClient;
    public bool IsAiActive => m_Ai != NO_ACTIVE;
    public REGION AiTargetRegion => GroupAi?.AiTargetRegion ?? REGION.PLAYER | REGION.PLAYER_GIMMICK;
    /// <summary>Nobody else decides when it may strike, or it has been given a turn.</summary>
    bool MayStrike => GroupAi is null || OnAttackEnd is not null;

    void ForgetMind()
    {
        (m_AiTarget, m_BattleEnemyAiData) = (null, null);
        m_AiTime = m_AiTimeWithoutHitStop = m_AiEndTime = m_AiTargetTime = m_AiPutAttackTime = m_StayTime = 0f;
        m_IsStayAir = OldIsNavMeshMove = false;
        m_AICoolTime.Clear();
        m_MoveTargetOffsetPos = m_FixedMoveDir = default;
        DamageReversalSATime = 0f;
        // Whoever waits for this attack to finish is told, even when the enemy is reset in the
        // middle of it.
        EndAttack();
    }

    void EndAttack() => OnAttackEnd?.Invoke(this);

    protected override void Update()
    {
        if (!IsInit)
            return;
        var time = GameDeltaTime;
        // Being hit cancels the rest of this time at once; otherwise it runs down, and a value
        // just below zero counts as over.
        if (DamageReversalSATime > 0f)
            DamageReversalSATime = IsDamage ? 0f : DamageReversalSATime - time;
        m_BlinkCount = IsInvalidAllColorBlink ? m_BlinkCount + 1 : 0;
        if (IsAiEnable)
            Think(time);
        base.Update();
    }

    void Think(float time)
    {
        // Cleared before the early return below, so nothing stays pressed during an event or a hit
        // stop. The skill index rests at -1 because 0 already means the first skill.
        m_Input.StickInput = default;
        m_Input.IsAttackButtonPressNow = m_Input.IsAttackButtonPress = false;
        Input.SkillButtonPressIndex = -1;
        m_AiTime += time;
        if (!IsHitStop)
            m_AiTimeWithoutHitStop += time;
        m_AiTargetTime += time;
        m_AiPutAttackTime += time;
        // An enemy without a group gets this on each tick. In a group it is true for one tick when
        // the time passes PutAttackTime, and then the count restarts.
        var isPutAttack = GroupAi is null || m_AiPutAttackTime > GroupAi.PutAttackTime;
        if (isPutAttack)
            m_AiPutAttackTime = 0f;
        if (Battle.IsEvent || IsHitStop || time <= 0f)
            return;

        // ANY_TIME is enough alone, while the others also need their event: damage, a body hit, or
        // more than 10 seconds since the target was last chosen.
        Retarget(condition => condition.HasFlag(ENEMY_AI_TARGET_CONDITION.ANY_TIME) || condition.HasFlag(ENEMY_AI_TARGET_CONDITION.ON_DAMAGE) && IsDamage
            || condition.HasFlag(ENEMY_AI_TARGET_CONDITION.ON_BODY) && (IsDamage || BodyCollider?.IsBodyHit == true)
            || condition.HasFlag(ENEMY_AI_TARGET_CONDITION.ON_TIME) && m_AiTargetTime > NewTargetTime);
        // Noted before a replacement is sought, so ON_DEAD_TARGET still sees the loss in this tick
        // although a new target may already be set.
        var isTargetLost = m_AiTarget == null || m_AiTarget.IsDead;
        if (isTargetLost)
            ChangeTarget(ENEMY_AI_TARGET.LOW_RANGE, REGION.NON);
        // A target of type PLAYER that is no longer the battle's current player is exchanged for
        // the one who is.
        if (m_AiTarget is BattlePlayer { CharacterType: CHARACTER_TYPE.PLAYER } && m_AiTarget != Battle.Player)
            m_AiTarget = Battle.Player;

        var (isOrbiting, isNavMeshMove) = (false, false);
        if (m_BattleEnemyAiData is { } row && m_AiTarget != null)
        {
            (isOrbiting, isNavMeshMove) = Steer(row, m_AiTarget, time);
            Press(row, m_AiTarget);
        }
        OldIsNavMeshMove = isNavMeshMove;
        // Positive cooldowns stop at exactly 0, which IsOpen reads as ready: 0.5 left and a tick
        // of 0.6 give 0, not -0.1. This runs before ChooseNext, so a state that becomes ready now
        // can be chosen in the same tick.
        foreach (var state in m_AICoolTime.Keys.ToArray())
            if (m_AICoolTime[state] > 0f)
                m_AICoolTime[state] = Math.Max(m_AICoolTime[state] - time, 0f);
        if (m_BattleEnemyAiData is not null && GameTimeScale > 0f)
            ChooseNext(new(time, isTargetLost, isOrbiting, isPutAttack));
        // m_StayTime counts since the last change between air and ground, and the stay conditions
        // in IsMet compare it with their seconds.
        if (IsAir != m_IsStayAir)
            (m_IsStayAir, m_StayTime) = (IsAir, 0f);
        else
            m_StayTime += time;
    }

    void Press(BattleEnemyAiData row, BattleCharacterBase target)
    {
        if (row.InputType is < ENEMY_MOVE.ATTACK or > ENEMY_MOVE.SKILL8)
            return;
        var way = target.Node.LocalPosition - Node.LocalPosition;
        // A state that doesn't move has nothing else to turn it, so the stick points to a target
        // behind it.
        if (row.MoveType == ENEMY_MOVE.NON && row.TurnFlag && way.X * MoveSign < 0f)
            m_Input.StickInput = new Vector2(way.X, way.Z).Direction();
        if (row.InputType == ENEMY_MOVE.ATTACK)
            m_Input.IsAttackButtonPressNow = m_Input.IsAttackButtonPress = true;
        else
            Input.SkillButtonPressIndex = ((int)row.InputType - (int)ENEMY_MOVE.SKILL1) / 100;
    }

    void Retarget(Predicate<ENEMY_AI_TARGET_CONDITION> isMet)
    {
        // The first matching rule wins. Without a row or a match, the default rule comes back and
        // the NON test keeps the present target.
        var rule = Array.Find(m_BattleEnemyAiData?.ConditiionTargets ?? [], rule => isMet(rule.TargetCond));
        if (rule.TargetCond != ENEMY_AI_TARGET_CONDITION.NON)
            ChangeTarget(rule.TargetSelectType, rule.Region);
    }

    public void SetAiCoolTime(ENEMY_AI ai, float coolTime) => m_AICoolTime[ai] = coolTime;

    public void ChangeAI(ENEMY_AI ai)
    {
        // Going back to waiting or walking gives up the turn to strike.
        if (ai is WAIT_START or WALK)
            EndAttack();
        // Must come before the row is replaced, since ON_END_AI rules belong to the state being
        // left; the START rules at the end are read from the row entered.
        Retarget(static condition => condition.HasFlag(ENEMY_AI_TARGET_CONDITION.ON_END_AI));
        m_Ai = ai;
        m_AiTime = m_AiTimeWithoutHitStop = 0f;
        m_IsEscapeFromCorner = m_IsMoveEnd = false;
        // A state without a row of its own keeps working with the previous row, while m_Ai still
        // shows the new state.
        m_BattleEnemyAiData = m_BattleEnemyAi.Get(ai) ?? m_BattleEnemyAiData;
        if (m_BattleEnemyAiData is not { } row)
            return;
        m_AiEndTime = row.MoveEndTime;
        // The cooldown starts on entering the state, not on leaving it, and a co-op boss passes it
        // on.
        if (row.CoolTime is > 0f or Define.ENEMY_ETERNAL_COOLTIME)
        {
            SetAiCoolTime(ai, row.CoolTime);
            if (m_CoopBossCore != null)
                m_CoopBossCore.OnAiCoolTime(ai, row.CoolTime);
        }
        ResetTargetPos();
        // Where this client doesn't lead the enemy, Think never runs to choose a strike, so one is
        // drawn here through a nested ChangeAI.
        if (ai == RANDOM_ATTACK_START && !IsAiEnable)
            ChangeAIRandomAttack();
        Retarget(static condition => condition.HasFlag(ENEMY_AI_TARGET_CONDITION.START));
    }

    public bool ChangeAIRandomAttack()
    {
        // If nothing can be drawn the state stays as it is, and the result is true all the same.
        if (m_BattleEnemyAiData?.GetRandomAi(RandomAttackCondition) is { } next and not NON)
            ChangeAI(next);
        return true;
    }

    /// <summary>Where it strolls while others strike.</summary>
    public ENEMY_AI SelectWaitMoveAi() => m_BattleEnemyAiData?.Draw(static next => next.Conditiion == ENEMY_AI_CONDITION.MOVE_OK && next.Weight > 0) ?? NON;

    public bool IsWaitMoveSignal => m_BattleEnemyAiData?.ConditiionAis.Any(static next => next.Conditiion == ENEMY_AI_CONDITION.MOVE_OK) == true;
    public bool IsWaitAttackSignal => CheckWaitAttackSignal();

    /// <summary>It would strike if it were given a turn.</summary>
    public bool CheckWaitAttackSignal()
    {
        // Asks the same questions as IsMet but leaves out MayStrike, since it is used to find out
        // whether a turn is wanted. ATTACK_OK needs no target; the others do.
        foreach (var row in m_BattleEnemyAi.ChainFrom(m_BattleEnemyAiData))
            foreach (var next in row.ConditiionAis)
                if (next.Conditiion == ENEMY_AI_CONDITION.ATTACK_OK || m_AiTarget != null && next.Conditiion switch
                {
                    ENEMY_AI_CONDITION.READY_ATTACK_OK => CheckConditionInArea(row) && IsNextInArea(next.Ai),
                    ENEMY_AI_CONDITION.READY_TO_ATTACK_IN_RANGE_OK => CheckConditionInArea(row),
                    ENEMY_AI_CONDITION.READY_TO_ATTACK_LAST_ENEMY => CheckLastEnemy(),
                    ENEMY_AI_CONDITION.READY_TO_ATTACK_NONE_GIMMICK => CheckNoneGimmick(),
                    _ => false,
                })
                    return true;
        return false;
    }

    /// <summary>
    /// A state without a row sets no limit and counts as in reach.
    /// </summary>
    bool IsNextInArea(ENEMY_AI next) => m_BattleEnemyAi.Get(next) is not { } row || CheckConditionInArea(row);

    /// <summary>
    /// The way to the nearest point of the attack's shape, not to the target itself; without a
    /// target or an attack row it is 999, which sorts as out of reach.
    /// </summary>
    public float GetAttackRange() => m_AiTarget == null || m_BattleEnemyAiAttackData is not { } row ? UnreachableRange
        : Vector3.Distance(Node.LocalPosition,
            BattleCollisionUtil.GetNearPos(Node.Position, row.Shape, BattleUtili.GetShapeTargetPos(this, row.ShapeTarget, m_AiTarget)));

    public void ChangeTarget(ENEMY_AI_TARGET targetType, REGION region)
    {
        // NON stands for the default region, which a group may set for its members.
        if (region == REGION.NON)
            region = AiTargetRegion;
        // Restarted even if nobody is found, so the ON_TIME rule waits its full time again.
        m_AiTargetTime = 0f;
        // The HIGH choices negate the score so that the same search for the lowest serves them:
        // squared distances 4 and 9 become -4 and -9, and -9 wins. A type not listed clears the
        // target.
        m_AiTarget = targetType switch
        {
            >= ENEMY_AI_TARGET.ANY_HEALABLE_ENEMY_HP_LESS_00 and <= ENEMY_AI_TARGET.ANY_HEALABLE_ENEMY_HP_LESS_90 =>
                FindHealableEnemy((targetType - ENEMY_AI_TARGET.ANY_HEALABLE_ENEMY_HP_LESS_00) * 0.1f),
            ENEMY_AI_TARGET.RANDOM => FindLowest(region, static _ => Dice.Range(0f, 10000f)),
            ENEMY_AI_TARGET.LOW_RANGE => FindLowest(region, DistanceTo),
            ENEMY_AI_TARGET.HIGH_RANGE => FindLowest(region, target => -DistanceTo(target)),
            ENEMY_AI_TARGET.LOW_HP => FindLowest(region, static target => target.Hp),
            ENEMY_AI_TARGET.HIGH_HP => FindLowest(region, static target => -target.Hp),
            _ => null,
        };
    }

    float DistanceTo(BattleCharacterBase other) => Vector3.DistanceSquared(Node.Position, other.Node.Position);

    /// <summary>Of equals the last.</summary>
    BattleCharacterBase? FindLowest(REGION region, Func<BattleCharacterBase, float> scoreOf) =>
        BattleUtili.FindTarget_Old(region, (BattleCharacterBase target, ref float lowest, BattleCharacterBase? best) =>
        {
            if (!CheckTargetEnable(target))
                return false;
            var score = scoreOf(target);
            // The first allowed target is taken whatever lowest holds at the start; from then on a
            // higher score loses.
            if (best != null && score > lowest)
                return false;
            lowest = score;
            return true;
        });

    public static bool CheckTargetEnable(BattleCharacterBase chara) => !chara.IsDead && !chara.HasBuff(BUFF_ID.INVALID_MELEE);

    public BattleCharacterBase? FindHealableEnemy(float checkHpRate)
    {
        var (found, nearest) = (default(BattleCharacterBase), HealRange);
        foreach (var other in Battle.Enemies)
        {
            // The health limit itself still qualifies. At equal distance the one found first
            // stays, as a later one must be strictly nearer.
            if (other == null || other == this || other.IsDead || other.HasBuff(BUFF_ID.INVALID_HEAL)
                || other.HpRate > checkHpRate || DistanceTo(other) >= nearest)
                continue;
            (found, nearest) = (other, DistanceTo(other));
        }
        return found;
    }
}
