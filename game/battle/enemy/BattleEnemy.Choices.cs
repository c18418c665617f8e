/*
 * Decides which AI state follows the current one. ChooseNext walks the chain of rows from the
 * current row, gives the entries whose conditions hold a share of a running sum, and draws a
 * number that falls into one share. GoOn then turns the stick if needed and calls ChangeAI. IsMet
 * answers the conditions from the battle, the map, the enemy itself and the Moment that Think
 * builds for this tick.
 */
using static Tomoshibi.BattleDefine.ENEMY_AI_CONDITION;

namespace Tomoshibi;

/// <summary>Of all that may come next, one is drawn; the weights say how often.</summary>
public partial class BattleEnemy
{
    /// <summary>What this moment is like, beyond what it remembers.</summary>
    readonly record struct Moment(float Time, bool IsTargetLost, bool IsOrbiting, bool IsPutAttack);

    static BattleMap Map => Battle.Map;

    /// <summary>
    /// True when at least one stick axis is below the threshold, so a stick at rest counts too.
    /// </summary>
    bool IsAxisesInput => m_Input.StickInput.Direction() is var stick
        && (MathF.Abs(stick.X) < Define.MOVE_RETURN_THRESHOLD || MathF.Abs(stick.Y) < Define.MOVE_RETURN_THRESHOLD);

    void ChooseNext(Moment moment)
    {
        var sum = 0;
        var isDecided = false;
        foreach (var row in m_BattleEnemyAi.ChainFrom(m_BattleEnemyAiData))
        {
            // Cleared even for rows that are skipped below, because the drawing loop visits the
            // whole chain and would otherwise match shares left from an earlier tick.
            row.ClearTempWeight();
            if (isDecided)
                continue;
            var before = sum;
            foreach (ref var next in row.ConditiionAis.AsSpan())
                if (next.TempRandWeight < 1 && IsOpen(row, next))
                    AddShare(row, ref next, moment, ref sum);
            // A FIRST_HIT_RECORD row that added anything to the sum shuts out the rows after it;
            // one that added nothing lets the search go on.
            isDecided = row.CondCheckType == COND_CHECK_TYPE.FIRST_HIT_RECORD && sum > before;
        }
        // With no share given, the enemy stays in its present state and asks again on a later
        // tick.
        if (sum < 1)
            return;
        // An entry owns the numbers from TempRandWeight - Weight up to, but not including,
        // TempRandWeight. If weights 30 and 70 end at 30 and 100, a drawn 45 misses the first (45
        // < 30 fails) and takes the second (30 <= 45 < 100).
        var drawn = Dice.Range(0, sum);
        foreach (var row in m_BattleEnemyAi.ChainFrom(m_BattleEnemyAiData))
            foreach (var next in row.ConditiionAis)
                if (next.TempRandWeight - next.Weight <= drawn && drawn < next.TempRandWeight)
                {
                    GoOn(next.Ai);
                    return;
                }
    }

    /// <summary>
    /// A state without a noted cooldown reads as 0 and is open; a positive or eternal one closes it
    /// before its area is looked at.
    /// </summary>
    bool IsOpen(BattleEnemyAiData row, BattleEnemyAiData.ConditionAi next) =>
        m_AICoolTime.GetValueOrDefault(next.Ai) is not (> 0f or Define.ENEMY_ETERNAL_COOLTIME) && next.AreaConditiion switch
        {
            ENEMY_AI_AREA_CONDITION.IN_AREA_OFFSET => CheckConditionInArea(row),
            ENEMY_AI_AREA_CONDITION.OUT_AREA_OFFSET => !CheckConditionInArea(row),
            _ => true,
        };

    void AddShare(BattleEnemyAiData row, ref BattleEnemyAiData.ConditionAi next, Moment moment, ref int sum)
    {
        // INPUT_WAIT gets one share for each attack or skill input that the current chain data
        // accepts: ON_ATTACK and two skills give 3, and no chain data gives 0. Other conditions
        // give one share or none.
        var count = next.Conditiion != INPUT_WAIT ? IsMet(row, next, moment) ? 1 : 0
            : m_BattleChainData?.NextConditionTypes.Count(static condition =>
                condition is CONDITION.ON_ATTACK or CONDITION.OSD_COIN_LOST_ON_ATTACK or >= CONDITION.ON_SKILL1 and <= CONDITION.ON_SKILL8) ?? 0;
        for (var i = 0; i < count; i++)
            row.SetTempWeight(next, ref sum);
    }

    void GoOn(ENEMY_AI next)
    {
        // A next state without a row turns as well, just like one with TurnFlag.
        if (m_AiTarget != null && m_BattleEnemyAi.Get(next) is null or { TurnFlag: true })
        {
            var way = m_AiTarget.Node.LocalPosition - Node.LocalPosition;
            // Turns when the target is behind, so that the product is negative: way.X of -3 with a
            // MoveSign of 1 gives -3. With ANY_TIME_MOVE, a stick pointing away from the target is
            // enough.
            if (way.X * MoveSign < 0f || way.X * m_Input.StickInput.X < 0f && m_BattleMoveData?.Return == RETURN_TYPE.ANY_TIME_MOVE)
                m_Input.StickInput = new Vector2(way.X, way.Z).Direction();
        }
        // Kept because ChangeAI overwrites m_Ai, and the test below is about the state being left.
        var old = m_Ai;
        ChangeAI(next);
        // Leaving a state whose number ends in 2, within ATTACK_WAIT to SKILL8_WAIT, ends the
        // attack.
        if ((int)old is >= (int)ENEMY_AI.ATTACK_WAIT and <= (int)ENEMY_AI.SKILL8_WAIT && (int)old % 10 == 2)
            EndAttack();
    }

    /// <summary>
    /// A condition without a case counts as not met, so its entry gets no share.
    /// </summary>
    bool IsMet(BattleEnemyAiData row, BattleEnemyAiData.ConditionAi next, Moment moment)
    {
        var condition = next.Conditiion;
        switch (condition)
        {
            case ENTER_PLAYER_IN_SHAPE: return Battle.FieldPlayers.Exists(player => player != null && IsInShape(row, player));
            case ATTACK_OK: return MayStrike;
            case MOVE_END: return HasArrived(moment);
            case TIME_END: return m_AiTime > m_AiEndTime;
            case MOTION_START: return !IsDamage && !IsCommon;
            case MOTION_END: return IsDamage || IsCommon;
            case READY_ATTACK_OK: return MayStrike && CheckConditionInArea(row) && IsNextInArea(next.Ai);
            case OUT_WAIT_AREA: return m_BattleEnemyAi.Get(ENEMY_AI.WAIT_START) is { } waiting && !CheckConditionInArea(waiting);
            case OUT_AREA: return !CheckConditionInArea(row);
            case ON_DAMAGE: return IsDamage;
            case IN_AREA: return CheckConditionInArea(row);
            case READY_TO_ATTACK_IN_RANGE_OK: return MayStrike && CheckConditionInArea(row);
            case READY_TO_ATTACK_LAST_ENEMY: return CheckLastEnemy();
            case ON_STAND: return m_Mode.IsWait();
            case READY_TO_ATTACK_NONE_GIMMICK: return CheckNoneGimmick();
            case ON_COMMON_MOTION: return IsCommon;
            case NO_MOVE_DATA: return m_BattleMoveData is null;
            case HAVE_MOVE_DATA: return m_BattleMoveData is not null;
            case ON_DEAD_TARGET: return moment.IsTargetLost;
            case ENTER_BULLET_IN_SHAPE:
                return Battle.Bullets.Exists(bullet => bullet != null && bullet.TargetRegion.HasFlag(REGION.ENEMY)
                    && bullet.BattleAttackData is { Power: > 0f } && IsInShape(row, bullet));
            case ENEMY_IN_MAP: return Map.IsInMoveArea(Node.Position);
            case ENEMY_OUT_MAP: return !Map.IsInMoveArea(Node.Position);
            case TIME_END_WITHOUT_HITSTOP: return m_AiEndTime < m_AiTimeWithoutHitStop;
            case WAVE_COND_OK:
                return Map.CurrentMapParam != null
                    && Map.CurrentMapParam.WaveParams.Any(static wave => wave is { IsEvent: true, IsActive: false, IsReady: true });
            case >= PUT_ATTACK_TIME_0 and <= PUT_ATTACK_TIME_10:
                // The offset is the chance in tenths: offset 3 passes when the dice show 0.3 or
                // less. For an enemy in a group the roll comes once per PutAttackTime, as
                // moment.IsPutAttack is false in between.
                return moment.IsPutAttack && CheckConditionInArea(row) && Dice.Value <= (condition - PUT_ATTACK_TIME_0) / 10f;
            case >= ANY_HEALABLE_ENEMY_HP_LESS_00 and <= ANY_HEALABLE_ENEMY_HP_LESS_90:
                // Offset 3 looks for another enemy with at most 0.3 of its health.
                return FindHealableEnemy((condition - ANY_HEALABLE_ENEMY_HP_LESS_00) * 0.1f) != null;
            case >= EVENT_ENEMY_NUM_LESS_THAN_0 and <= EVENT_ENEMY_NUM_LESS_THAN_9: return Map.EventEnemyNum <= condition - EVENT_ENEMY_NUM_LESS_THAN_0;
            // The three ranges overlap by a thousandth of the width, so a position on a border
            // lies in both neighbours.
            case VODOVEVOZI_NOT_EXIST_MAP_LEFT: return !CheckInMap(0f, 0.334f);
            case VODOVEVOZI_NOT_EXIST_MAP_CENTER: return !CheckInMap(0.333f, 0.667f);
            case VODOVEVOZI_NOT_EXIST_MAP_RIGHT: return !CheckInMap(0.666f, 1f);
            case DEVORO_METEOR_LV1: return Map.Level == 0 && HpRate <= 0.6f;
            case DEVORO_METEOR_LV2: return Map.Level == 1 && HpRate <= 0.3f;
            case RODIZOZUVO_STAY_AIR_0SEC: return IsCommon && m_IsStayAir;
            case RODIZOZUVO_STAY_GROUND_0SEC: return IsCommon && !m_IsStayAir;
            case RODIZOZUVO_STAY_AIR_30SEC: return IsCommon && m_IsStayAir && m_StayTime >= 30f;
            case RODIZOZUVO_STAY_GROUND_15SEC: return IsCommon && !m_IsStayAir && m_StayTime >= 15f;
            case DUDUZEZAVURO_ALIVE_FAKE_CLONE: return m_FormationCtrl?.IsAliveAnyMember(this) == true;
            case DUDUZEZAVURO_NOTALIVE_FAKE_CLONE: return m_FormationCtrl?.IsAliveAnyMember(this) != true;
            case >= HP_LESS_THAN_00 and <= HP_LESS_THAN_90_FORM2:
                // The last digit gives the health in tenths, and the tens above HP_LESS_THAN_00
                // give the form, where 0 fits any form. An offset of 13 from a base that ends in 0
                // means form 1 with a HpRate of at most 0.3.
                return HpRate <= (int)condition % 10 / 10f && ((int)condition - (int)HP_LESS_THAN_00) / 10 is var form && (form == 0 || form == Form);
            // Each step is ten seconds, so offset 3 asks for 30 seconds of the map's time.
            case >= TIME_ELAPSED_00_SEC and <= TIME_ELAPSED_90_SEC: return CheckElapsedTime((condition - TIME_ELAPSED_00_SEC) * 10);
            case >= FORM_GREATER_00 and <= FORM_GREATER_09: return Form >= condition - FORM_GREATER_00;
            default: return false;
        }
    }

    bool HasArrived(Moment moment)
    {
        // A negative end time switches the time limit off, leaving nearness to the goal and the
        // walls below.
        if (m_AiEndTime >= 0f && m_AiEndTime < m_AiTime || Vector3.DistanceSquared(Node.Position, m_MoveTargetPos) < Define.ENEMY_AI_MOVE_END_SQR)
            return true;
        // ChangeAI sets m_AiTime to 0 and Think adds the tick before asking, so on a state's first
        // tick both are equal and walls don't yet end the move.
        if (m_AiTime <= moment.Time)
            return false;
        var isStraight = !moment.IsOrbiting || IsAxisesInput;
        // A front wall ends a straight move, or an orbit with the stick along an axis, unless the
        // enemy is just escaping from a corner. A corner ahead ends an orbit.
        return isStraight && IsFrontWall && !m_IsEscapeFromCorner || moment.IsOrbiting && IsFrontCornerWall;
    }

    bool IsInShape(BattleEnemyAiData row, BattleCharacterBase actor)
    {
        var center = BattleUtili.GetShapeTargetPos(this, row.ShapeTarget, m_AiTarget, out var sign);
        // The actor's body size and height count here, whereas CheckConditionInArea tests a bare
        // point.
        return IsInRange(actor.Node.Position, actor.DamageBodySize, actor.DamageBodyHeight, row.Shape, center, sign);
    }

    bool IsInRange(Vector3 pos, float size, float height, BattleShape shape, Vector3 center, int sign) =>
        BattleCollisionUtil.CheckInRangeWithPoint(this, pos, size, height, shape, center, center, sign, null).IsHit;

    public bool CheckConditionInArea(BattleEnemyAiData row)
    {
        var (center, checkedPos, signs) = Look(row);
        // The shape may be tried facing more than one way, and one hit is enough.
        return Array.Exists(signs, sign => IsInRange(checkedPos, 0f, 0f, row.Shape, center, sign));
    }

    (Vector3 Center, Vector3 Checked, int[] Signs) Look(BattleEnemyAiData row)
    {
        var center = BattleUtili.GetShapeTargetPos(this, row.ShapeTarget, m_AiTarget, out var sign);
        var checkedPos = BattleUtili.GetShapeTargetToTargetPos(this, row.ShapeCheckTarget, m_AiTarget);
        return (center, checkedPos, BattleUtili.GetShapeSign(this, row.ShapeSign, row.IsWallReverse, row.Shape, sign, center, checkedPos));
    }

    public bool CheckInMap(float startXRate, float endXRate)
    {
        var area = Map.MoveArea;
        var x = Node.LocalPosition.X;
        // Both edges belong to the range. An area from -10 with width 30 and rates 0.333 to 0.667
        // covers x from -0.01 to 10.01.
        return x >= area.X + area.Width * startXRate && x <= area.X + area.Width * endXRate;
    }

    public bool CheckLastEnemy() => !Battle.Enemies.Exists(other => other != null && other != this && !other.IsDead);
    public static bool CheckNoneGimmick() => Map.EnemyGimmicks.Count == 0;
    public static bool CheckElapsedTime(float sec) => Map.GameTime >= sec;
}
