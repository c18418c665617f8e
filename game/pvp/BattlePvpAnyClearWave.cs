/*
 * Clears groups of waves in a race. UpdateManual counts the dead waves of each open group and
 * calls Clear when there are enough; Clear marks the group and brings down its extra wave. The
 * queries read the same groups to tell which gimmicks are still targets.
 */
namespace Tomoshibi;

/// <summary>So many of a group must break, whichever.</summary>
public sealed class BattlePvpAnyClearWave : BattlePvpGimmickWave
{
    public sealed class ClearCondition
    {
        [Wired] public List<BattleWave> m_ConditionWaves = [];
        /// <summary>
        /// With 2 in a group of three waves, any two that are all dead clear it. Zero or less is
        /// met at the first UpdateManual.
        /// </summary>
        [Wired(Optional = true)] public int m_AnyClearCount = -1;
        /// <summary>Falls with the group.</summary>
        [Wired(Optional = true)] public BattleWave? m_SuicideWave;
        /// <summary>What is left of the group is no target any more.</summary>
        [Wired(Optional = true)] public bool m_IsIgnoreClearedWave = true;
        public bool m_IsCleared;
    }

    [Wired] public List<ClearCondition> m_ClearConditions = [];

    public override bool IsAnyCleared => m_ClearConditions.Exists(static group => group.m_IsCleared);

    public override bool IsIgnoreWave(BattleCharacterBase _gimick) =>
        m_ClearConditions.Exists(group => group is { m_IsCleared: true, m_IsIgnoreClearedWave: true }
            && group.m_ConditionWaves.Exists(wave => Holds(wave, _gimick)));

    public override bool IsClearContidionWave(BattleWave _wave) => m_ClearConditions.Exists(group => group.m_ConditionWaves.Contains(_wave));
    /// <summary>
    /// A wave that is all dead holds no targets, even while its group is still open.
    /// </summary>
    public override bool IsClearTarget(BattleCharacterBase _target) =>
        m_ClearConditions.Exists(group => group.m_ConditionWaves.Exists(wave => !wave.IsAllDead && Holds(wave, _target)));

    public override void UpdateManual()
    {
        for (var i = 0; i < m_ClearConditions.Count; i++)
            if (!m_ClearConditions[i].m_IsCleared
                && m_ClearConditions[i].m_ConditionWaves.Count(static wave => wave.IsAllDead) >= m_ClearConditions[i].m_AnyClearCount)
                Clear(i);
    }

    public void Clear(int index)
    {
        var group = m_ClearConditions[index];
        // Stays set, so UpdateManual clears each group once.
        group.m_IsCleared = true;
        if (group.m_SuicideWave != null)
            group.m_SuicideWave.AllGimmickSuicideForPvp(isForceSuicide: true);
    }
}
