/*
 * Runs groups of waves that have to be broken in list order, and settles each group as a success
 * or a failure. UpdateManual sees on this device that a wave has fallen, marks it SEND and tells
 * the room; GetClearWave takes the room's word, marks the wave GET and judges the order by GET
 * alone. The targeting queries read the same statuses but already count SEND as broken, so the
 * next wave is open to this device before the answer comes. Both steps work only while this wave's
 * map is the current one.
 */
namespace Tomoshibi;

/// <summary>Things that must break in their order. The room's server says what broke first, so that everybody sees the same.</summary>
public sealed class BattlePvpOrderInClearWave : BattlePvpGimmickWave
{
    public enum CLEAR_STATUS { NON, SUCCESS, FAILURE }
    /// <summary>Seen broken here and told; told by the room.</summary>
    public enum PHOTON_STATUS { NON, SEND, GET }

    public sealed class ClearCondition
    {
        /// <summary>
        /// The place in this list is the order in which the waves must fall.
        /// </summary>
        [Wired] public List<BattleWave> m_ConditionWaves = [];
        /// <summary>Who finds his way walks round what isn't next, and doesn't wait at it.</summary>
        [Wired(Optional = true)] public bool m_CarvingNavMesh;
        [Wired(Optional = true)] public BattleWave? m_SuccessWave, m_FailureWave;
        /// <summary>
        /// Runs parallel to m_ConditionWaves, index for index. Awake sizes it, so a wave added to
        /// the list later would have no status.
        /// </summary>
        public PHOTON_STATUS[] m_PhotonStatuses = [];
        /// <summary>
        /// Once this leaves NON the group is settled: UpdateManual and OnClearMap pass it over, and
        /// GetClearWave still notes GET but judges no more.
        /// </summary>
        public CLEAR_STATUS m_ClearStatus;

        public bool IsCleared => m_ClearStatus != CLEAR_STATUS.NON;
    }

    public const int FAILURE_BOMB_MODE = (int)CHARA_MODE.DEAD_BOUND;

    [Wired] public List<ClearCondition> m_ClearConditions = [];

    BattleMapParam? m_MapParam;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    bool IsCurrent => m_MapParam != null && Battle.Map.CurrentMapParam == m_MapParam;

    protected override void Awake()
    {
        m_MapParam = Get<BattleMapParam>();
        foreach (var group in m_ClearConditions)
            group.m_PhotonStatuses = new PHOTON_STATUS[group.m_ConditionWaves.Count];
    }

    public ClearCondition? GetClearCondition(BattleWave _wave) => m_ClearConditions.Find(group => group.m_ConditionWaves.Contains(_wave));

    /// <summary>
    /// Skips waves that are all dead, so a target from a fallen wave gives null and the queries
    /// below treat it as unrestricted.
    /// </summary>
    public BattleWave? GetWave(BattleCharacterBase _target) =>
        m_ClearConditions.SelectMany(static group => group.m_ConditionWaves).FirstOrDefault(wave => !wave.IsAllDead && Holds(wave, _target));

    public bool IsNextClearCondition(BattleWave _wave) => GetClearCondition(_wave) is { } group && IsNextClearCondition(group, _wave);

    /// <summary>Everything before it has been seen broken.</summary>
    public static bool IsNextClearCondition(ClearCondition _cond, BattleWave _wave)
    {
        // A wave from elsewhere has index -1 and is never next. With GET, SEND, NON, NON the third
        // wave is next and the fourth isn't, because a NON stands before it; the first wave has
        // nothing before it and always passes.
        var index = _cond.m_ConditionWaves.IndexOf(_wave);
        return index >= 0 && !_cond.m_PhotonStatuses.Take(index).Contains(PHOTON_STATUS.NON);
    }

    /// <summary>
    /// False for null and for whatever no standing wave here holds, so IsClearTarget is true for
    /// such characters.
    /// </summary>
    public bool IsIgnoreTarget(BattleCharacterBase? _target) => _target != null && GetWave(_target).Alive() is { } wave && !IsNextClearCondition(wave);

    public bool IsIgnoreAndWaitTarget(BattleCharacterBase? _target) =>
        _target != null && GetWave(_target).Alive() is { } wave
        && GetClearCondition(wave) is { m_CarvingNavMesh: false } group && !IsNextClearCondition(group, wave);

    public override bool IsIgnoreWave(BattleCharacterBase _gimick) => IsIgnoreTarget(_gimick);
    public override bool IsClearTarget(BattleCharacterBase _target) => !IsIgnoreTarget(_target);
    public override bool IsClearContidionWave(BattleWave _wave) => GetClearCondition(_wave) is not null;

    public override void AddGimmick(BattleGimmick gimmickObj)
    {
        if (gimmickObj is not BattleGimmickBlock block || GetWave(gimmickObj).Alive() is not { } wave || GetClearCondition(wave) is not { } group)
            return;
        // A block that joins late has to be given the state its wave is in. Without carving, a
        // block whose turn hasn't come keeps the setting it has.
        if (IsNextClearCondition(group, wave))
            block.SetAutoTargetEnable(true);
        else if (group.m_CarvingNavMesh)
            block.SetAutoTargetEnable(false);
    }

    public override void UpdateManual()
    {
        if (!IsCurrent)
            return;
        foreach (var group in m_ClearConditions.Where(static group => !group.IsCleared))
            for (var i = 0; i < group.m_ConditionWaves.Count; i++)
            {
                // Only NON is reported: SEND has been told already, and GET means that the room's
                // news came before this device saw the wave fall.
                if (group.m_PhotonStatuses[i] != PHOTON_STATUS.NON || !group.m_ConditionWaves[i].IsAllDead)
                    continue;
                group.m_PhotonStatuses[i] = PHOTON_STATUS.SEND;
                SA.m_PhotonNetworkCtrl.SendOrderInClearWave(Battle.Map.GetMapIndex(m_MapParam), group.m_ConditionWaves[i].WaveId);
            }
    }

    /// <summary>The room says that it has broken. Each device tells it; the first counts.</summary>
    public void GetClearWave(BattleWave _wave)
    {
        if (!IsCurrent || GetClearCondition(_wave) is not { } group)
            return;
        var (states, index) = (group.m_PhotonStatuses, group.m_ConditionWaves.IndexOf(_wave));
        // News of the same wave can come from several devices; stopping here keeps a repeat from
        // playing the sound or judging the order again.
        if (states[index] == PHOTON_STATUS.GET)
            return;
        states[index] = PHOTON_STATUS.GET;
        if (group.IsCleared)
            return;
        // For waves A, B, C: news of A opens B, and then news of C finds B not yet GET, so the
        // group fails. A wave that is only SEND counts as missing here, since the order is the
        // room's and not this device's.
        if (states.Take(index).Any(static state => state != PHOTON_STATUS.GET))
        {
            // Failure passes over waves that are GET, and this one has just become so; its
            // gimmicks must be changed here or they would be left out.
            GimmickBombModeChange(_wave);
            Failure(group);
            Battle.SoundManager.PlaySe2D("se_osd_02", 1f, 1f);
        }
        else if (Array.TrueForAll(states, static state => state == PHOTON_STATUS.GET))
        {
            Success(group);
            Battle.SoundManager.PlaySe2D("se_osd_03", 1f, 1f);
        }
        else
        {
            Battle.SoundManager.PlaySe2D("se_osd_01", 1f, 1f);
            // The next index exists: everything up to this one is GET, so if this were the last
            // wave the success branch would have been taken.
            foreach (var block in group.m_ConditionWaves[index + 1].Gimmicks.OfType<BattleGimmickBlock>())
                block.SetAutoTargetEnable(true);
        }
    }

    public static void Success(ClearCondition condition)
    {
        condition.m_ClearStatus = CLEAR_STATUS.SUCCESS;
        if (condition.m_SuccessWave != null)
            condition.m_SuccessWave.SetActive();
    }

    public static void Failure(ClearCondition condition)
    {
        condition.m_ClearStatus = CLEAR_STATUS.FAILURE;
        if (condition.m_FailureWave != null)
            condition.m_FailureWave.SetActive();
        // Waves confirmed before the failure are left alone; all the others go into bomb mode.
        for (var i = 0; i < condition.m_ConditionWaves.Count; i++)
            if (condition.m_PhotonStatuses[i] != PHOTON_STATUS.GET)
                GimmickBombModeChange(condition.m_ConditionWaves[i]);
    }

    public static void GimmickBombModeChange(BattleWave _wave)
    {
        // Walks a copy, so a gimmick that leaves the wave during its mode change can't upset the
        // loop. Those already in the mode aren't put into it a second time.
        foreach (var gimmick in _wave.Gimmicks.ToArray())
            if (gimmick != null && (int)gimmick.Mode != FAILURE_BOMB_MODE)
                gimmick.ModeChange((CHARA_MODE)FAILURE_BOMB_MODE);
    }

    public override void OnClearMap(BattleMapParam mapParam)
    {
        if (mapParam != m_MapParam)
            return;
        // Clears away what was left unbroken when the map ended without a verdict. Waves marked
        // SEND or GET have fallen already and are skipped.
        foreach (var group in m_ClearConditions.Where(static group => !group.IsCleared))
            for (var i = 0; i < group.m_ConditionWaves.Count; i++)
                if (group.m_PhotonStatuses[i] == PHOTON_STATUS.NON)
                    foreach (var gimmick in group.m_ConditionWaves[i].Gimmicks.ToArray())
                        gimmick.GimmickSuicide(isOnDead: false);
    }

    public BattleCharacterBase? GetNearGimmick(Vector3 pos)
    {
        // Looks through the standing waves of all groups, whether or not their turn has come. Null
        // if none is left; at equal distance the first one found stays.
        BattleCharacterBase? nearest = null;
        foreach (var gimmick in m_ClearConditions.SelectMany(static group => group.m_ConditionWaves)
            .Where(static wave => !wave.IsAllDead).SelectMany(static wave => wave.Gimmicks))
            if (gimmick != null
                && (nearest == null || Vector3.DistanceSquared(gimmick.Node.Position, pos) < Vector3.DistanceSquared(nearest.Node.Position, pos)))
                nearest = gimmick;
        return nearest;
    }
}
