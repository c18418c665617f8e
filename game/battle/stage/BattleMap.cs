/*
 * Takes the party through the maps of a stage and answers what the battle asks about them.
 * StartMap makes a map current and enables its waves, and Update drives the clock, the AI groups,
 * the colour of the place and the scroll limit. ClearMap ends the waves and names the next map,
 * and CheckNextMap tells when the party has reached it. At most one of m_BattleMapParam and
 * m_NextMapParam is set, and many properties read the state from these two. LoadStage and
 * LoadEnemy come before all this, and Delete takes it down.
 */
namespace Tomoshibi;

/// <summary>The stage of a battle: its place, its maps one after another, and everybody and everything on them.</summary>
public sealed partial class BattleMap : Component
{
    [Wired] BattleEnemy m_BattleEnemyPrefab = null!;

    BattleFieldParam? m_FieldParam;
    /// <summary>
    /// The X behind which the party cannot go back between maps: a lower bound, or an upper one in
    /// reverse scroll.
    /// </summary>
    float m_GoSignXLimit;
    BattleStageParam? m_BattleStageParam;
    readonly List<BattleStageParam> m_BattleStageParams = [];
    /// <summary>
    /// Counts within the current stage, unlike CurrentMapIndex. If the first stage has 3 maps, the
    /// second map of the second stage has 1 here and 4 there.
    /// </summary>
    int m_MapIndex;
    BattleMapParam? m_BattleMapParam, m_NextMapParam;
    readonly List<BattleEnemy> m_BattleEnemies = [], m_BattleEnemyPool = [];
    readonly Dictionary<int, BattleEnemyGroupAi> m_GroupAi = [];
    /// <summary>
    /// How many enemies of each id have appeared on this stage.
    /// </summary>
    readonly Dictionary<string, int> m_EnemyIndex = [];
    float m_Time;
    /// <summary>
    /// HP by boss id, kept from BackupBossHp until LoadEnemy gives it back.
    /// </summary>
    readonly Dictionary<string, float> m_BackupBossHp = [];
    readonly BattleEventObjectStackColorCtrl m_DefaultColorStack = new();
    readonly BattleEventObjectWorldEffectCtrl m_WorldEffectCtrl = new();
    BattlePvpMapCtrl? m_PvpMapCtrl;

    public int RandomWaveIndex { get; set; } = 1;
    public List<BattleEnemy> Enemies => m_BattleEnemies;
    public List<BattleEnemy> EnemyPool => m_BattleEnemyPool;
    public List<BattleEnemy> BossEnemies { get; } = [];
    public List<BattleGimmick> Gimmicks { get; } = [];
    public List<BattleGimmick> PlayerGimmicks { get; } = [];
    public List<BattleGimmick> NpcGimmicks { get; } = [];
    public List<BattleGimmick> EnemyGimmicks { get; } = [];
    public ushort EnemyUnitId { get; set; }
    public ushort GimmickUnitId { get; set; }

    public BattleFieldParam? FieldParam => m_FieldParam;
    public BattleStageParam? BattleStageParam => m_BattleStageParam;
    /// <summary>Null between two maps.</summary>
    public BattleMapParam? CurrentMapParam => m_BattleMapParam;
    /// <summary>Null while one is fought for, and after the last.</summary>
    public BattleMapParam? NextMapParam => m_NextMapParam;
    public BattleEventObjectStackColorCtrl DefaultColorStack => m_DefaultColorStack;
    public BattleEventObjectWorldEffectCtrl WorldEffectCtrl => m_WorldEffectCtrl;
    public BattlePvpMapCtrl? PvpMapCtrl => m_PvpMapCtrl;
    /// <summary>Since this map began; in a race, since the start.</summary>
    public float GameTime { get => m_Time; set => m_Time = value; }
    public int Level => m_Level;
    public bool IsReverseScroll => m_BattleStageParam != null && m_BattleStageParam.m_ReverseScroll;
    public float FieldTimeScale => m_FieldParam == null ? 1f : m_FieldParam.TimeScale;

    IEnumerable<BattleMapParam> AllMaps => m_BattleStageParams.Where(static stage => stage != null).SelectMany(static stage => stage.MapParams);
    public int AllMapNum => AllMaps.Count();
    /// <summary>Over all stages of the quest; behind the last while there is none.</summary>
    public int CurrentMapIndex => GetMapIndex(m_BattleMapParam);
    /// <summary>
    /// With 3 maps this holds for index 2. It holds between maps too, since the index is then 3.
    /// </summary>
    public bool IsLastMap => CurrentMapIndex + 1 >= AllMapNum;
    /// <summary>
    /// Holds after the last map, but also before the first has started and after Delete.
    /// </summary>
    public bool IsAllMapEnd => m_BattleMapParam == null && m_NextMapParam == null;
    public bool IsBoss => BossEnemies.Count > 0;
    public bool IsGimmickWave => m_BattleMapParam != null && m_BattleMapParam.m_ClearCondition is CLEAR_CONDITION.GIMMICK_KILL or CLEAR_CONDITION.GIMMICK_ALIVE;
    public bool IsTimeUpConditionCurrentMap => m_BattleMapParam != null && (m_BattleMapParam.HasTimeUp || Battle.IsOsd);
    public bool IsTimeUpConditionAnyMap => AllMaps.Any(static map => map.HasTimeUp);
    /// <summary>
    /// Enemies still to come: 5 planned with 3 added count 2. A wave that has added more than
    /// planned counts 0 and takes nothing from the others.
    /// </summary>
    public int MapEnemyReadyNum => CurrentWaves.Where(static wave => !wave.IsEvent).Sum(static wave => Math.Max(wave.EnemyNum - wave.AddedEnemyNum, 0));
    public int EventEnemyNum => CurrentWaves.Where(static wave => wave.IsEvent).Sum(static wave => wave.AliveEnemyNum);
    /// <summary>
    /// Waves without a boss do not hold this up.
    /// </summary>
    public bool IsAllBossEnd => CurrentWaves.All(static wave => !wave.IsBoss || wave.IsEnd);

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    IEnumerable<BattleWave> CurrentWaves => m_BattleMapParam == null ? [] : m_BattleMapParam.WaveParams;
    /// <summary>
    /// Empty if the map names no wave. TrueForAll holds for an empty list, while Exists does not.
    /// </summary>
    List<BattleGimmick> DecidingGimmicks => m_BattleMapParam != null && m_BattleMapParam.m_ClearConditionWaveParam.Alive() is { } wave ? wave.Gimmicks : [];
    /// <summary>
    /// The limit itself is already over: with LimitTime 60, a time of 60 is enough.
    /// </summary>
    bool IsTimeOver => m_BattleMapParam != null && m_BattleMapParam.LimitTime - m_Time <= 0f;

    public int GetMapIndex(BattleMapParam? map)
    {
        var maps = AllMaps.ToList();
        // A map that is null or not found gets the count, one past the last index.
        return map == null || maps.IndexOf(map) is not (>= 0 and var index) ? maps.Count : index;
    }

    public List<BattleMapEnemyParam> GetMapBossEnemyParams() => m_BattleStageParam == null ? []
        : [.. m_BattleStageParam.MapParams.SelectMany(static map => map.WaveParams).SelectMany(static wave => wave.GetMapBossEnemyParams())];

    /// <summary>What it takes to go on is done.</summary>
    public bool IsAllWaveEnd => m_BattleMapParam == null || m_BattleMapParam.m_ClearCondition switch
    {
        CLEAR_CONDITION.ALL_KILL => CurrentWaves.All(static wave => wave.IsEnd || wave.IsGimmickOnly),
        CLEAR_CONDITION.BOSS_KILL => BossEnemies.TrueForAll(static boss => boss == null || boss.IsDead),
        CLEAR_CONDITION.GIMMICK_KILL => DecidingGimmicks.TrueForAll(static thing => thing == null || thing.IsDead),
        CLEAR_CONDITION.GIMMICK_ALIVE => IsTimeOver,
        CLEAR_CONDITION.ALL_BOSS_KILL => IsAllBossEnd,
        CLEAR_CONDITION.PVP => false,
        CLEAR_CONDITION.PVP_MAP_BRANCH => m_PvpMapCtrl?.BranchWave.ElementAtOrDefault(m_MapIndex) is { IsAnyCleared: true },
        CLEAR_CONDITION.PVP_MAP_ANY_CLEAR => m_PvpMapCtrl?.AnyClearWave.ElementAtOrDefault(m_MapIndex) is { IsAnyCleared: true },
        _ => true,
    };

    /// <summary>
    /// Only one rule applies, chosen in this order. Where gimmicks must survive, the time limit
    /// plays no part, and the player's death counts only on a forced-loss map that has neither of
    /// the other rules.
    /// </summary>
    public bool IsLose => m_BattleMapParam != null && (
        m_BattleMapParam.m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE ? DecidingGimmicks.TrueForAll(static thing => thing == null || thing.IsDead)
        : m_BattleMapParam.m_FailedCondition == FAILED_CONDITION.TIME_LIMIT ? IsTimeOver
        : m_BattleMapParam.m_ForceLoseBattle && Battle.Player != null && Battle.Player.IsDead);

    public void StartMap(BattleMapParam map)
    {
        (m_BattleMapParam, m_NextMapParam) = (map, null);
        // A race has one clock for all its maps, so it runs on.
        if (!Battle.IsOsd)
            m_Time = 0f;
        // Each wave is told the one before it, and the first gets null.
        for (short i = 0; i < map.WaveParams.Length; i++)
            map.WaveParams[i].SetEnableWave(i > 0 ? map.WaveParams[i - 1] : null, i);
        HoldScroll(map);
        if (Battle.IsOsd)
            map.SetPvpDefaultLimitTime();
        if (Battle.IsCoop)
            SA.m_PhotonNetworkCtrl.OnStartMap();
        Battle.m_BattleUI.OnMapStart(map);
    }

    /// <summary>
    /// Puts the limit at the edge where the party enters: for a map from X 10 to 26 that is 10, or
    /// 26 in reverse scroll.
    /// </summary>
    void HoldScroll(BattleMapParam map) => m_GoSignXLimit = IsReverseScroll ? map.MoveArea.XMax : map.MoveArea.X;

    public void ClearMap()
    {
        // Between maps there is nothing to clear, so a repeated call does not move the index on
        // twice.
        if (m_BattleMapParam.Alive() is not { } map)
            return;
        foreach (var wave in map.WaveParams)
            wave.End();
        // FollowScreen may have moved the limit during the fight. Without this the party could be
        // shut out of part of the map it has just cleared.
        HoldScroll(map);
        Battle.m_BattleUI.OnMapClear(map);
        if (Battle.IsOsd)
            m_PvpMapCtrl?.OnClearMap(map);
        // Past the last map the lookup gives null, and with both maps null IsAllMapEnd becomes
        // true.
        m_MapIndex++;
        (m_BattleMapParam, m_NextMapParam) = (null, m_BattleStageParam!.MapParams.ElementAtOrDefault(m_MapIndex));
        // Walks a copy, since an enemy's end can remove it from m_BattleEnemies, and changing a
        // list during its own loop throws.
        foreach (var enemy in m_BattleEnemies.ToArray())
            if (enemy != null)
                enemy.Suicide(false);
    }

    /// <summary>The party has reached the next map.</summary>
    public bool CheckNextMap()
    {
        // Judged by the leading side alone, and only while the camera follows the player and
        // nobody is being switched.
        if (!Battle.IsLeading || m_NextMapParam == null || Battle.IsSwitching || Battle.Player == null || Battle.BattleCamera.LookTarget != Battle.Player)
            return false;
        // One player who is no NPC is enough, and the edge counts: with the next map starting at X
        // 30, standing at 30 has reached it.
        var area = m_NextMapParam.MoveArea;
        return Battle.FieldPlayers.Exists(player => player != null && !player.IsNpc
            && (IsReverseScroll ? area.XMax >= player.Node.Position.X : area.X <= player.Node.Position.X));
    }

    protected override void Update()
    {
        if (SQ_BattleCtrl.Instance == null)
            return;
        // An event stops only the clock, and with it winning or losing by time. The rest is still
        // updated.
        if (!Battle.IsEvent)
            UpdateClock();
        foreach (var group in m_GroupAi.Values)
            group.Update();
        if (m_FieldParam != null)
            m_FieldParam.UpdateManual();
        FollowScreen();
        m_PvpMapCtrl?.UpdateManual();
    }

    void UpdateClock()
    {
        // In a room, on a map with a time limit, only the leading side counts by itself. The
        // others keep their time until it is set through GameTime.
        if (!Battle.IsCoop || Battle.IsLeading || !IsTimeUpConditionCurrentMap)
            m_Time += Battle.GameDeltTime;
        // Between maps the clock has run on above, but there is no limit to judge.
        if (m_BattleMapParam == null)
            return;
        // Said first: from here on nobody counts any more.
        if (IsTimeUpConditionCurrentMap && IsTimeOver)
            Battle.ShowRemainingTime();
        if (Battle.IsOsd)
        {
            // In a race only the leading side ends it, and does so for all maps at once.
            if (!Battle.IsLeading || !IsTimeOver)
                return;
            Battle.ModeChange(SQ_BattleCtrl.MODE.CLEAR_MAP_COOP_WAIT);
            SA.m_PhotonNetworkCtrl.SendClearAllMap();
        }
        else if (m_BattleMapParam.m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE && IsAllWaveEnd)
            Battle.ClearMap(null);
        else if (m_BattleMapParam.m_FailedCondition == FAILED_CONDITION.TIME_LIMIT && IsLose)
            Battle.LoseMap();
    }

    /// <summary>What has left the picture is behind the party for good.</summary>
    void FollowScreen()
    {
        var camera = Battle.BattleCamera;
        // The limit stays put while the view says nothing about where the party is: when the place
        // is hidden, time stands still, the camera looks at somebody else, or a skill has shifted
        // it.
        if (m_BattleStageParam == null || !FieldDisp || Battle.GameTimeScale <= 0f || camera == null
            || Battle.Player.Alive() is not { } player || camera.LookTarget != player
            || player.IsSkill && camera.LookOffset != camera.DefaultLookOffset)
            return;
        var seen = camera.ScreenRectMoveEnd;
        // Moves one way only: with the limit at 5, a left edge of 7 makes it 7, and a later 6
        // leaves it there. In reverse scroll it can only fall.
        m_GoSignXLimit = IsReverseScroll ? Math.Min(m_GoSignXLimit, seen.XMax) : Math.Max(m_GoSignXLimit, seen.X);
    }

    public void ResetContinue()
    {
        // Only a map lost by time gets its clock back; on others the time runs on.
        if (m_BattleMapParam != null && m_BattleMapParam.m_FailedCondition == FAILED_CONDITION.TIME_LIMIT)
            m_Time = 0f;
    }

    /// <summary>A lord keeps its wounds while the party falls back a stage.</summary>
    public void BackupBossHp()
    {
        // TryAdd keeps the first value: after 300 has been saved, a second call at 200 changes
        // nothing until the entry is used or cleared.
        foreach (var boss in BossEnemies)
            if (boss != null)
                m_BackupBossHp.TryAdd(boss.Id, boss.Hp);
    }

    public void ClearBossHpAndMapBackUp()
    {
        m_BackupBossHp.Clear();
        // Only the number goes back. Which parts show is decided at the next ChangeLevel.
        m_Level = 0;
    }

    /// <summary>
    /// Takes down the running stage. With isReset the stage is cleared but its node is kept for
    /// another try; otherwise the node is destroyed.
    /// </summary>
    public void Delete(bool isReset)
    {
        // The pool holds every body, in use or not, so this covers m_BattleEnemies and BossEnemies
        // too. LoadEnemy fills it anew.
        foreach (var enemy in m_BattleEnemyPool)
            if (enemy != null)
                Destroy(enemy.Node);
        m_BattleEnemyPool.Clear();
        m_BattleEnemies.Clear();
        BossEnemies.Clear();
        foreach (var gimmick in Gimmicks.ToArray())
        {
            if (gimmick == null)
                continue;
            // The gimmicks are destroyed without going through OnDeadEndGimmick, so the panel is
            // closed here and the lists are emptied below.
            CloseBossPanel(gimmick);
            Destroy(gimmick.Node);
        }
        // Only walls of gimmicks are destroyed one by one. The others just leave the list, and
        // LoadEnemy gathers those of the next stage again.
        foreach (var wall in Walls)
            if (wall != null && wall.IsGimmickWall)
                Destroy(wall);
        Gimmicks.Clear();
        PlayerGimmicks.Clear();
        EnemyGimmicks.Clear();
        NpcGimmicks.Clear();
        Walls.Clear();
        if (m_FieldParam != null)
            Destroy(m_FieldParam.Node);
        if (m_BattleStageParam != null)
        {
            if (isReset)
                m_BattleStageParam.Clear();
            else
                Destroy(m_BattleStageParam.Node);
        }
        (m_FieldParam, m_BattleStageParam, m_BattleMapParam, m_NextMapParam) = (null, null, null, null);
    }

    static void CloseBossPanel(BattleCharacterBase actor)
    {
        // The panel may show somebody else by now, and then it stays open.
        if (BattleUI.Instance != null && BattleUI.Instance.ShowDataEnemy == actor)
            BattleUI.Instance.CloseDeadEndBossHp();
    }
}
