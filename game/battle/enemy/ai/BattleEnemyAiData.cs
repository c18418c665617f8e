/*
 * Turns one enemy_ai_VO row into typed settings and picks the state that may follow it. The
 * constructor takes the packed decimal columns apart, so the other methods work with enums and not
 * with raw numbers. BattleEnemyAI builds one object per row and keeps them in order. What may come
 * next sits in ConditiionAis, whose entries carry a fixed Weight and a scratch TempRandWeight. A
 * draw over several conditions clears the scratch values first and then hands them out with one
 * running sum, while Draw works from Weight alone and leaves the scratch values untouched.
 */
namespace Tomoshibi;

/// <summary>One state of a shade's mind: where it goes, what it presses, whom it looks at, and what it may do next.</summary>
public sealed class BattleEnemyAiData
{
    public readonly record struct ConditionTarget(ENEMY_AI_TARGET_CONDITION TargetCond, ENEMY_AI_TARGET TargetSelectType, REGION Region);

    public struct ConditionAi
    {
        public ENEMY_AI_CONDITION Conditiion;
        public ENEMY_AI_AREA_CONDITION AreaConditiion;
        public ENEMY_AI Ai;
        public int Weight;
        /// <summary>Where its share of one draw ends.</summary>
        public int TempRandWeight;
    }

    /// <summary>
    /// One condition column holds two conditions: the remainder by this unit is the plain one, the
    /// quotient the area one.
    /// </summary>
    const int AreaUnit = (int)ENEMY_AI_CONDITION.SECOND_OFFSET;

    public BattleEnemyAiData(enemy_ai_VO row)
    {
        Ai = (ENEMY_AI)row.ai;
        // Decimal digits of shape_center, from the right: two for the target, one for the second
        // target, one for the sign, and the rest for the wall rule. 1203 gives target 3, check
        // target 2, sign 1 and IsWallReverse true, because nothing is left above the fourth digit;
        // 11203 gives the same with IsWallReverse false.
        ShapeTarget = (SHAPE_TARGET)(row.shape_center % 100);
        ShapeCheckTarget = (SHAPE_TARGET_TO_TARGET)(row.shape_center / 100 % 10);
        ShapeSign = (SHAPE_SIGN)(row.shape_center / 1000 % 10);
        IsWallReverse = row.shape_center / 10000 == 0;
        Shape = new((ATTACK_SHAPE)row.shape_type, row.range, row.size1, row.size2);
        // The last two digits are the movement, and the hundreds stay whole as the input: 312
        // gives MoveType 12 and InputType 300.
        MoveType = (ENEMY_MOVE)(row.move % 100);
        InputType = (ENEMY_MOVE)(row.move / 100 * 100);
        MoveEndTime = row.end_time;
        CoolTime = row.cooltime;
        TurnFlag = row.turn != 0;
        CondCheckType = (COND_CHECK_TYPE)row.cond_check_type;
        ConditiionTargets =
        [
            new((ENEMY_AI_TARGET_CONDITION)row.target_cond1, (ENEMY_AI_TARGET)row.target1, (REGION)row.target_region1),
            new((ENEMY_AI_TARGET_CONDITION)row.target_cond2, (ENEMY_AI_TARGET)row.target2, (REGION)row.target_region2),
            new((ENEMY_AI_TARGET_CONDITION)row.target_cond3, (ENEMY_AI_TARGET)row.target3, (REGION)row.target_region3),
            new((ENEMY_AI_TARGET_CONDITION)row.target_cond4, (ENEMY_AI_TARGET)row.target4, (REGION)row.target_region4),
        ];
        ConditiionAis = [Next(row.cond_1, row.next_ai_1, row.weight_1), Next(row.cond_2, row.next_ai_2, row.weight_2),
            Next(row.cond_3, row.next_ai_3, row.weight_3), Next(row.cond_4, row.next_ai_4, row.weight_4)];

        static ConditionAi Next(int condition, int ai, int weight) => new()
        {
            Conditiion = (ENEMY_AI_CONDITION)(condition % AreaUnit),
            AreaConditiion = (ENEMY_AI_AREA_CONDITION)(condition / AreaUnit),
            Ai = (ENEMY_AI)ai,
            Weight = weight,
        };
    }

    public ENEMY_AI Ai { get; }
    public SHAPE_TARGET ShapeTarget { get; }
    public SHAPE_TARGET_TO_TARGET ShapeCheckTarget { get; }
    public SHAPE_SIGN ShapeSign { get; }
    /// <summary>Its shape turns round where it would leave the stage.</summary>
    public bool IsWallReverse { get; }
    public BattleShape Shape { get; }
    public ENEMY_MOVE MoveType { get; }
    public ENEMY_MOVE InputType { get; }
    public float MoveEndTime { get; }
    /// <summary>-1: once and never again.</summary>
    public float CoolTime { get; }
    public bool TurnFlag { get; }
    public COND_CHECK_TYPE CondCheckType { get; }
    public ConditionTarget[] ConditiionTargets { get; }
    public ConditionAi[] ConditiionAis { get; }

    public void ClearTempWeight()
    {
        // The entries are structs, so they are taken by reference; writing to copies would leave
        // the array as it was.
        foreach (ref var next in ConditiionAis.AsSpan())
            next.TempRandWeight = 0;
    }

    /// <summary>All that share a condition get their shares together.</summary>
    public void SetTempWeight(ConditionAi cond, ref int sumWeight)
    {
        // Weights 30 and 50 with a sum of 0 end at 30 and 80, and the caller goes on from 80 with
        // its next condition. Entries of other conditions keep their values.
        foreach (ref var next in ConditiionAis.AsSpan())
            if (next.Conditiion == cond.Conditiion && next.AreaConditiion == cond.AreaConditiion)
                next.TempRandWeight = sumWeight += next.Weight;
    }

    /// <summary>NON if there is nothing to choose.</summary>
    public ENEMY_AI GetRandomAi(List<ENEMY_AI_CONDITION> conds) => Draw(next => conds.Contains(next.Conditiion));

    public ENEMY_AI Draw(Func<ConditionAi, bool> isWanted)
    {
        // With weights 30 and 50 a draw of 29 gives the first and 30 the second, since each weight
        // is taken off until the rest falls below zero. With no match, or weights that are all 0,
        // nothing falls below zero and NON comes back.
        var wanted = Array.FindAll(ConditiionAis, next => isWanted(next));
        var total = wanted.Sum(static next => next.Weight);
        var drawn = total > 0 ? Dice.Range(0, total) : 0;
        foreach (var next in wanted)
            if ((drawn -= next.Weight) < 0)
                return next.Ai;
        return ENEMY_AI.NON;
    }
}
