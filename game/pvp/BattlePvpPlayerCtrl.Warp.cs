namespace Tomoshibi;

/// <summary>Who falls behind is fetched; and whom a racer goes for on its own.</summary>
public sealed partial class BattlePvpPlayerCtrl
{
    const float CloseToOthers = 0.1f;
    /// <summary>Who never stops fighting is fetched in the middle of it.</summary>
    const float LongestDelay = 3f;

    float m_WaitIgnoreTargetTime, m_AttackIgnoreTargetTime;
    bool m_isLineOver;

    /// <summary>Seconds behind the line.</summary>
    public float WarpWarningTime { get; set; }
    /// <summary>How often this warp has cost coins.</summary>
    public float WarpLostCount { get; set; }

    public bool CanWarp => WarpWarningTime >= Battle.PvpManager!.WarpStartTime && m_Parent.IsCommon
        || WarpWarningTime >= Battle.PvpManager.WarpStartTime + LongestDelay && m_Parent.Invalid == INVALID_TYPE.NON;

    /// <summary>May strike for a moment what isn't its turn yet, having waited long enough.</summary>
    public bool IsTimeOverWaitIgnoreTarget => m_AttackIgnoreTargetTime > 0f;
    public bool IsOrdarGimmickAutoWait =>
        m_Parent.AutoTarget.Alive() is { IsDead: false } target && CurrentOrder.Alive() is { } order && order.IsIgnoreWave(target);

    static BattlePvpOrderInClearWave? CurrentOrder => Battle.Map.PvpMapCtrl?.CurrentOrderInClearWave;
    static bool IsGuideShown => Battle.m_BattleUI.CurrentGuidGoType != BattleUI.GuidGoType.Close;

    /// <summary>Each frame, after everything else that the racer does.</summary>
    void UpdateWarp()
    {
        if (Battle.PvpManager.Alive() is not { } race)
            return;
        if (!m_Parent.IsAttackEnable)
        {
            // Whoever has to lead the racer on from here goes on paying, too.
            WarpLostCount = IsWarpMoving ? CountDue(race) : 0f;
            return;
        }
        if (Battle.IsOsdCoop && m_Parent.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER && !IsGoal && !Battle.IsLoadingOrWaveInOut)
            WatchFrontLine(race);
        if (IsWarp)
        {
            Travel(race);
            return;
        }
        if (Battle.IsEvent || Battle.GameDeltTime <= 0f || BattlePvpManager.IsIgnorePositionMotion(m_Parent) || IsBehind(race) && !IsFetched(race))
            return;
        WarpWarningTime = 0f;
        if (IsUIEnable && IsGuideShown)
            Battle.m_BattleUI.HideGuidGo();
    }

    /// <summary>In company the first hears that the others are being fetched.</summary>
    void WatchFrontLine(BattlePvpManager race)
    {
        var isOver = m_Parent.Node.Position.X > race.BattlePvpWarpLine.FrontLineX && !BattlePvpManager.IsIgnorePositionMotion(m_Parent);
        if (isOver && !m_isLineOver && race.TopPlayer == m_Parent && IsUIEnable && !IsGuideShown && Battle.PvpUICtrl.Alive() is { } display)
            display.PlayRqFriendWarpTelop((int)race.WarpStartTime);
        m_isLineOver = isOver;
    }

    void Travel(BattlePvpManager race)
    {
        if (IsGoal || m_Parent.Node.Position.X >= race.GetWarpPos(m_Parent).X - CloseToOthers)
            m_Parent.ModeChange(CHARA_MODE.PVP_WARP_STOP);
        else if (IsWarpMoving)
            for (var due = CountDue(race); WarpLostCount < due; WarpLostCount++)
                OnWarpCoinLost();
        m_Parent.SetInvalidTime(race.WarpInvalidTime);
    }

    /// <summary>How often the way so far costs coins.</summary>
    int CountDue(BattlePvpManager race) => (int)(m_Parent.ModeTime / race.WarpLostTimeSpan) + 1;

    bool IsBehind(BattlePvpManager race) => race.BattlePvpWarpLine.LineX > m_Parent.Node.Position.X;

    /// <summary>Warns first. True when the way to the others begins.</summary>
    bool IsFetched(BattlePvpManager race)
    {
        if (WarpWarningTime <= 0f && IsUIEnable && !IsGuideShown)
        {
            if (Battle.PvpUICtrl.Alive() is { } display)
                display.PlayRqWarpTelop((int)race.WarpStartTime);
            Battle.m_BattleUI.ShowGuidGoNoDelay();
        }
        WarpWarningTime += Battle.GameDeltTime;
        if (!CanWarp)
            return false;
        if (m_Parent.ThrowChild != null)
            SA.m_PhotonNetworkCtrl.SendReleaseThrowChild(m_Parent);
        m_Parent.ModeChange(CHARA_MODE.PVP_WARP);
        SA.m_PhotonNetworkCtrl.SendWarp(m_Parent);
        WarpLostCount = 0f;
        return true;
    }

    /// <summary>Each frame, with the racer's other clocks.</summary>
    void UpdateIgnoreTargetTime()
    {
        if (IsOrdarGimmickAutoWait)
        {
            m_WaitIgnoreTargetTime += Battle.GameDeltTime;
            if (m_WaitIgnoreTargetTime > Define.PVP_ORDAR_GIMMICK_WAIT_TIME_LIMIT)
                m_AttackIgnoreTargetTime = Define.PVP_ATTACK_IGNORE_TARGET_TIME;
        }
        else
            m_WaitIgnoreTargetTime = 0f;
        m_AttackIgnoreTargetTime = Math.Max(m_AttackIgnoreTargetTime - Battle.GameDeltTime, 0f);
    }

    /// <summary>Worth going for by itself: what decides this map, or what lies ahead.</summary>
    public bool IsPvpTarget(BattleCharacterBase _enemy)
    {
        if (_enemy.IsBossEnemy)
            return true;
        if (_enemy is BattleGimmick && Battle.Map.PvpMapCtrl is { } map)
        {
            // Nobody goes back into the dark for it.
            if (_enemy.Node.Position.X < Race.BattlePvpWarpLine.LineX)
                return false;
            if (IsCurrentPvpGimmickWaveTarget(map.CurrentBranchWave, _enemy) || IsCurrentPvpGimmickWaveTarget(map.CurrentAnyClearWave, _enemy)
                || IsCurrentPvpGimmickWaveTarget(map.CurrentOrderInClearWave, _enemy))
                return true;
            if (IsPvpGimmickWaveIgnoreTarget(map.BranchWave, _enemy) || IsPvpGimmickWaveIgnoreTarget(map.AnyClearWave, _enemy)
                || !IsTimeOverWaitIgnoreTarget && IsPvpGimmickWaveIgnoreTarget(map.OrderInClearWave, _enemy))
                return false;
        }
        var ahead = _enemy.Node.Position.X - m_Parent.Node.Position.X;
        return Battle.Map.IsReverseScroll ? ahead < 0f : ahead > 0f;
    }

    static bool IsCurrentPvpGimmickWaveTarget(BattlePvpGimmickWave? wave, BattleCharacterBase _enemy) =>
        wave != null && !wave.IsAnyCleared && wave.IsClearTarget(_enemy);
    static bool IsPvpGimmickWaveIgnoreTarget(IEnumerable<BattlePvpGimmickWave?> waves, BattleCharacterBase _enemy) =>
        waves.Any(wave => wave != null && wave.IsIgnoreWave(_enemy));

    /// <summary>Stands before something that isn't its turn yet.</summary>
    public bool UpdateHitWall(BattleCharacterBase? hitWall) =>
        !IsTimeOverWaitIgnoreTarget && !m_Parent.Input.IsAnyInput && CurrentOrder.Alive() is { } order
        && !order.IsIgnoreTarget(m_Parent.AutoTarget) && order.IsIgnoreAndWaitTarget(hitWall);

    /// <summary>Nothing stands between, and nothing that decides this map is nearer.</summary>
    public bool CheckAutoAttack
    {
        get
        {
            if (m_Parent.AutoTarget.Alive() is not { } target)
                return true;
            var (own, other) = (m_Parent.Node.Position, target.Node.Position);
            if (!target.IsPvpAutoAttackThroughWallTarget && Battle.Map.SearchWall(own, other, target) != null)
                return false;
            var nearest = CurrentOrder.Alive()?.GetNearGimmick(own);
            return nearest == null || nearest == target || Vector3.DistanceSquared(own, other) <= Vector3.DistanceSquared(own, nearest.Node.Position);
        }
    }
}
