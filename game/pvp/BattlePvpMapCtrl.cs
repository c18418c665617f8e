namespace Tomoshibi;

/// <summary>What a race adds to the stage: the rules of its maps, the goal, and who has arrived.</summary>
public sealed class BattlePvpMapCtrl
{
    public const float VIEW_RANGE_X = 8f;
    public const string GOAL_TAPE_ID = "o90091";
    public const int GOAL_TAPE_CUT_ANIM_ID = (int)CHARA_MODE.DEAD_FLY;

    BattleMap map = null!;
    bool m_IsGoal;

    /// <summary>In the order in which the room heard of it.</summary>
    public List<BattlePlayer> GoalPlayerList { get; } = [];
    /// <summary>One entry a map; null where it has no such rule.</summary>
    public List<BattlePvpMapBranchWave?> BranchWave { get; } = [];
    public List<BattlePvpAnyClearWave?> AnyClearWave { get; } = [];
    public List<BattlePvpOrderInClearWave?> OrderInClearWave { get; } = [];
    /// <summary>Whose item somebody has already got.</summary>
    public List<short> DropedUnitId { get; } = [];

    public BattlePvpMapBranchWave? CurrentBranchWave => BranchWave.ElementAtOrDefault(map.CurrentMapIndex);
    public BattlePvpAnyClearWave? CurrentAnyClearWave => AnyClearWave.ElementAtOrDefault(map.CurrentMapIndex);
    public BattlePvpOrderInClearWave? CurrentOrderInClearWave => OrderInClearWave.ElementAtOrDefault(map.CurrentMapIndex);

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    IEnumerable<BattlePvpGimmickWave> AllWaves =>
        ((IEnumerable<BattlePvpGimmickWave?>)[.. BranchWave, .. AnyClearWave, .. OrderInClearWave]).Where(static wave => wave != null)!;

    public void Init(BattleMap parent)
    {
        map = parent;
        foreach (var param in parent.BattleStageParam!.MapParams)
        {
            BranchWave.Add(param.Get<BattlePvpMapBranchWave>());
            AnyClearWave.Add(param.Get<BattlePvpAnyClearWave>());
            OrderInClearWave.Add(param.Get<BattlePvpOrderInClearWave>());
        }
    }

    public void UpdateManual()
    {
        if (Battle.IsLoadingOrWaveInOut && Battle.m_Mode != SQ_BattleCtrl.MODE.WAVE_IN_LOOP)
            return;
        ShowWhatIsNear();
        if (Battle.m_Mode != SQ_BattleCtrl.MODE.BATTLE_LOOP)
            return;
        foreach (var wave in (IEnumerable<BattlePvpGimmickWave?>)[.. BranchWave, .. AnyClearWave, CurrentOrderInClearWave])
            if (wave != null)
                wave.UpdateManual();
        if (!map.IsLastMap)
            return;
        if (Battle.GameDeltTime > 0f)
            WatchGoalLine();
        if (GoalPlayerList.Count == Battle.AllPlayer.Count)
            Battle.ClearMap(null);
    }

    void ShowWhatIsNear()
    {
        var center = Battle.BattleCamera.Node.Position.X;
        foreach (var gimmick in map.Gimmicks)
            if (gimmick != null && !gimmick.IsDead && !gimmick.IsIgnoreViewRange)
                gimmick.SetDisp(MathF.Abs(center - gimmick.Node.Position.X) - gimmick.ViewSizeX <= VIEW_RANGE_X);
    }

    void WatchGoalLine()
    {
        var (area, offset) = (map.MoveArea, Battle.PvpManager!.GoalLineOffset);
        foreach (var player in Battle.AllPlayer.ToArray())
        {
            if (player == null || !player.IsCoopChainEnable || player.PvpCtrl is not { IsGoal: false } racer || BattlePvpManager.IsIgnorePositionMotion(player))
                continue;
            var x = player.Node.Position.X;
            if (map.IsReverseScroll ? x > area.X + offset : x < area.XMax - offset)
                continue;
            racer.SetGoal();
            PlayGoalEffect();
            if (player == Battle.Player)
                Battle.m_BattleUI.ScreenCaptureEffect.CapturePvpTexture();
            SA.m_PhotonNetworkCtrl.SendGoal(player);
        }
    }

    /// <param name="_player">Null when the device doesn't know who it was: the others' time runs all the same.</param>
    public void OnGoal(BattlePlayer? _player, float gameTime)
    {
        map.GameTime = gameTime;
        foreach (var param in map.BattleStageParam!.MapParams)
            param.SetPvpGoalLimitTime();
        if (_player != null && !GoalPlayerList.Contains(_player))
            GoalPlayerList.Add(_player);
    }

    /// <summary>For the first at the goal only.</summary>
    public void PlayGoalEffect()
    {
        if (m_IsGoal)
            return;
        m_IsGoal = true;
        GoalTapeCut();
        Battle.PvpGoalFireworks();
    }

    public void GoalTapeCut()
    {
        if (map.Gimmicks.Find(static thing => thing != null && !thing.IsDead && thing.Id == GOAL_TAPE_ID && thing.Mode == CHARA_MODE.WAIT)
            .Alive() is not { } tape)
            return;
        tape.IsIgnoreViewRange = true;
        tape.SetDisp(true);
        tape.ModeChange((CHARA_MODE)GOAL_TAPE_CUT_ANIM_ID);
    }

    public void AddGimmick(BattleGimmick gimmickObj)
    {
        foreach (var wave in AllWaves)
            wave.AddGimmick(gimmickObj);
    }

    public void OnEnemyDead(BattleCharacterBase enemyObj)
    {
        foreach (var wave in AllWaves)
            wave.OnEnemyDead(enemyObj);
    }

    public void OnClearMap(BattleMapParam mapParam)
    {
        foreach (var wave in mapParam.WaveParams)
            wave.AllGimmickSuicideForPvp(isForceSuicide: false);
        foreach (var wave in OrderInClearWave)
            if (wave != null)
                wave.OnClearMap(mapParam);
    }
}
