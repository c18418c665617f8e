/*
 * Gathers the waves under one node of a stage and holds the rules by which the fight there is won
 * or lost. Init has to come first: until then WaveParams is empty and IsGimmickOnly stands at its
 * default. In a race the two Pvp methods write over the time limit, and Clear, which passes on to
 * the waves, leaves that limit as it is.
 */
namespace Tomoshibi;

/// <summary>One place to fight at: who comes in waves, and what it takes to go on.</summary>
public sealed class BattleMapParam : Component
{
    public enum RareEnemyProductionStatus { POWERFUL_ENEMY = 2, CHANCE_ENEMY }

    [Wired(Optional = true)] public CLEAR_CONDITION m_ClearCondition;
    /// <summary>What must fall, or must not, where things decide.</summary>
    [Wired(Optional = true)] public BattleWave? m_ClearConditionWaveParam;
    [Wired(Optional = true)] public FAILED_CONDITION m_FailedCondition;
    [Wired(Optional = true)] float m_LimmitTime;
    /// <summary>The story wants this fight to be lost.</summary>
    [Wired(Optional = true)] public bool m_ForceLoseBattle;
    [Wired(Optional = true)] bool m_IsEnemyNumView, m_IsRareEnemyAppear;
    [Wired(Optional = true)] RareEnemyProductionStatus m_RareEnemyProductionStatus = RareEnemyProductionStatus.POWERFUL_ENEMY;
    /// <summary>
    /// Measured from the node. For a node at X 10 and Z 2, the default makes MoveArea go from 6 to
    /// 14 in X and from -2 to 6 in Z.
    /// </summary>
    [Wired(Optional = true)] Rect m_MoveArea = new(-4f, -4f, 8f, 8f);

    public BattleWave[] WaveParams { get; set; } = [];
    public bool IsGimmickOnly { get; private set; } = true;
    public float LimitTime => m_LimmitTime;
    public bool IsEnemyNumView => m_IsEnemyNumView;
    public bool IsRareEnemyAppear => m_IsRareEnemyAppear;
    /// <summary>Seen from above: its y is the depth.</summary>
    public Rect MoveArea => m_MoveArea with { X = m_MoveArea.X + Node.Position.X, Y = m_MoveArea.Y + Node.Position.Z };
    public bool HasTimeUp => m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE || m_FailedCondition == FAILED_CONDITION.TIME_LIMIT;

    public void Init(QuestVO? vo)
    {
        WaveParams = [.. Node.GetAll<BattleWave>()];
        foreach (var wave in WaveParams)
            wave.Init(vo);
        // Has to follow the waves' own Init, which fills EnemyParams. All is true for an empty
        // list, so a map without waves counts as gimmicks alone.
        IsGimmickOnly = WaveParams.All(static wave => wave.EnemyParams.All(static placement => placement.IsGimmick));
    }

    public void Clear()
    {
        foreach (var wave in WaveParams)
            wave.Clear();
    }

    public string GetRareWaveEffectName() =>
        m_RareEnemyProductionStatus == RareEnemyProductionStatus.CHANCE_ENEMY ? Define.RARE_ENEMY_APPEAR_EFFECT_CHANCE : Define.RARE_ENEMY_APPEAR_EFFECT;
    public string GetRareWaveSEName() => m_RareEnemyProductionStatus == RareEnemyProductionStatus.CHANCE_ENEMY
        ? Define.RARE_CHANCE_ENEMY_APPEAR_JINGLE : Define.RARE_ENEMY_APPEAR_JINGLE;

    public void SetPvpDefaultLimitTime()
    {
        if (SQ_BattleCtrl.Instance!.PvpManager.Alive() is { } race)
            m_LimmitTime = race.DefaultLimitTime;
    }

    /// <summary>The first at the goal leaves the others little time.</summary>
    public void SetPvpGoalLimitTime()
    {
        var battle = SQ_BattleCtrl.Instance!;
        // Min lets the limit shrink but not grow: a limit of 180, with 100 on the clock and 30
        // granted, becomes 130. The next one in at 110 would get 140, which changes nothing.
        if (battle.PvpManager.Alive() is { } race)
            m_LimmitTime = Math.Min(m_LimmitTime, battle.Map.GameTime + race.GoalLimitTime);
    }
}
