namespace Tomoshibi;

/// <summary>Several ways on: the first that is broken open is taken.</summary>
public sealed class BattlePvpMapBranchWave : BattlePvpGimmickWave
{
    public sealed class ClearCondition
    {
        [Wired] public BattleWave m_ConditionWave = null!;
        /// <summary>Falls when this way is taken.</summary>
        [Wired(Optional = true)] public BattleWave? m_SuicideWave;
        /// <summary>No target any more once this way is taken.</summary>
        [Wired(Optional = true)] public BattleWave? m_IgnoreWave;
        public bool m_IsCleared;
    }

    [Wired] public List<ClearCondition> m_ClearConditions = [];

    public override bool IsAnyCleared => m_ClearConditions.Exists(static way => way.m_IsCleared);
    public override bool IsIgnoreWave(BattleCharacterBase _gimick) => m_ClearConditions.Exists(way => way.m_IsCleared && Holds(way.m_IgnoreWave, _gimick));
    public override bool IsClearContidionWave(BattleWave _wave) => m_ClearConditions.Exists(way => way.m_ConditionWave == _wave);
    public override bool IsClearTarget(BattleCharacterBase _target) =>
        m_ClearConditions.Exists(way => !way.m_ConditionWave.IsAllDead && Holds(way.m_ConditionWave, _target));

    public override void UpdateManual()
    {
        for (var i = 0; i < m_ClearConditions.Count; i++)
            if (!m_ClearConditions[i].m_IsCleared && m_ClearConditions[i].m_ConditionWave.IsAllDead)
                Clear(i);
    }

    public void Clear(int index)
    {
        var way = m_ClearConditions[index];
        way.m_IsCleared = true;
        if (way.m_SuicideWave != null)
            way.m_SuicideWave.AllGimmickSuicideForPvp(isForceSuicide: true);
    }
}
