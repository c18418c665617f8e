/*
 * Lets the placements of a running wave in as its clock passes their times, and follows the actors
 * until they are dead. UpdateAddEnemy picks who is due, AddEnemy makes the actor and hooks its
 * death events, and those take it out of the lists and see whether the map is cleared or a lesson
 * starts. In a room the first goes by the clock and the others are told through
 * UpdateAddEnemyForCoop, except while loading, when each lets them in by itself. Once nobody is
 * left to come, UpdateAddEnemyAfter ends the mode and may start another round of the next wave.
 */
namespace Tomoshibi;

/// <summary>Who of a wave comes when, and what their end brings about.</summary>
public sealed partial class BattleWave
{
    const int MostAttempts = 31;
    const float JustAfter = 0.001f;

    public void UpdateAddEnemy(float oldTime)
    {
        var isLoading = Battle.IsLoadingOrWaveInOut;
        if (!isLoading && SVO.battle_coop_party is { IsMasterClient: false })
            return;
        for (short i = 0; i < EnemyParams.Length; i++)
        {
            var placement = EnemyParams[i];
            // Open at the old time and closed at the new one, so that nobody comes twice or is
            // missed between two frames. With a start at 10 and the clock going from 12 to 12.5,
            // those with a time above 2 and up to 2.5 are due.
            if (placement.RandomEnable && placement.m_Time > oldTime - m_ActiveStartTime && placement.m_Time <= m_TimeCount - m_ActiveStartTime)
                AddEnemy(placement, i, null, !isLoading);
        }
        m_OldTimeCount = m_TimeCount;
        UpdateAddEnemyAfter();
    }

    public BattleCharacterBase? AddEnemy(BattleMapEnemyParam placement, short enemyIndex, Vector3? pos, bool isSend)
    {
        BattleCharacterBase? actor;
        if (placement.IsEnemy)
        {
            // Counted before the map is asked, so one that the map does not make counts as well.
            AddedEnemyNum++;
            var enemy = Map.AddEnemy(placement, pos);
            if (enemy != null)
            {
                enemy.OnDeadEvent += OnEnemyDead;
                m_Enemies.Add(enemy);
            }
            actor = enemy;
        }
        else
        {
            var gimmick = Map.AddGimmick(placement);
            if (gimmick != null)
                TakeGimmick(gimmick);
            actor = gimmick;
        }
        if (Battle.IsCoop)
            Announce(placement, enemyIndex, actor, isSend);
        return actor;
    }

    void TakeGimmick(BattleGimmick gimmick)
    {
        gimmick.OnDeadEvent += OnGimmickDead;
        gimmick.OnDeadEndEvent += OnGimmickDeadEnd;
        Gimmicks.Add(gimmick);
        gimmick.IsBattleConditionGimmick = Map.CurrentMapParam.Alive() is { } map && map.m_ClearConditionWaveParam == this
            && map.m_ClearCondition is CLEAR_CONDITION.GIMMICK_KILL or CLEAR_CONDITION.GIMMICK_ALIVE;
        if (!Battle.IsOsd || Map.PvpMapCtrl is not { } race)
            return;
        if (IsPvpAutoTarget(race.CurrentBranchWave) || IsPvpAutoTarget(race.CurrentAnyClearWave) || IsPvpAutoTarget(race.CurrentOrderInClearWave))
            gimmick.IsBattleConditionGimmick = true;
        race.AddGimmick(gimmick);
    }

    void Announce(BattleMapEnemyParam placement, short index, BattleCharacterBase? actor, bool isSend)
    {
        var net = SA.m_PhotonNetworkCtrl;
        if (actor != null)
            net.OnAddEnemy(actor);
        // Whoever was told of the actor, or adds it while loading, registers it but does not tell
        // the others again.
        if (!isSend)
            return;
        if (actor is BattleEnemy { IsTerritoryEnable: true })
            net.SendAddEnemyAndPos(WaveId, index, (short)placement.UnitId, actor.Node.Position);
        else
            net.SendAddEnemy(WaveId, index, (short)placement.UnitId, actor != null);
    }

    public void UpdateAddEnemyAfter()
    {
        // Those that the draw left out are not waited for, and a wave without placements ends at
        // once.
        if (EnemyParams.Any(placement => placement.RandomEnable && placement.m_Time > m_TimeCount - m_ActiveStartTime))
            return;
        m_Mode = MODE.ACTIVE_END;
        if (m_NextWave is { IsActive: true })
            m_NextWave.SetLoop();
    }

    /// <summary>The room's first has let somebody in.</summary>
    public void UpdateAddEnemyForCoop(short enemyIndex, ushort unitID, bool isAppear, Vector3? pos)
    {
        if (enemyIndex < 0 || enemyIndex >= EnemyParams.Length)
            return;
        var placement = EnemyParams[enemyIndex];
        if (isAppear)
            AddEnemy(placement, enemyIndex, pos, false);
        // Moves the clock just past this placement, so that rounding cannot leave it among those
        // still to come: a start at 10 and a time of 2 give 12.001. A message about an earlier
        // placement leaves the clock as it is.
        var time = placement.m_Time + m_ActiveStartTime + JustAfter;
        if (m_OldTimeCount < time)
            m_TimeCount = m_OldTimeCount = time;
        UpdateAddEnemyAfter();
    }

    void OnEnemyDead(BattleCharacterBase enemyObj)
    {
        enemyObj.OnDeadEvent -= OnEnemyDead;
        // Out of the list before the checks that follow, since they ask whether any enemy of the
        // wave is left.
        m_Enemies.Remove((BattleEnemy)enemyObj);
        OnEnemyAndGimmickDead(enemyObj);
    }

    void OnGimmickDead(BattleCharacterBase gimmickObj)
    {
        gimmickObj.OnDeadEvent -= OnGimmickDead;
        OnEnemyAndGimmickDead(gimmickObj);
    }

    void OnGimmickDeadEnd(BattleCharacterBase enemyObj)
    {
        enemyObj.OnDeadEndEvent -= OnGimmickDeadEnd;
        // Only now, not at its death, so that a breaking gimmick still counts for waves that wait
        // on the length of this list.
        Gimmicks.Remove((BattleGimmick)enemyObj);
    }

    void OnEnemyAndGimmickDead(BattleCharacterBase enemyObj)
    {
        if (Battle.IsOsd)
            Map.PvpMapCtrl?.OnEnemyDead(enemyObj);
        var mapNo = Map.CurrentMapIndex + 1;
        if (Map.CurrentMapParam.Alive() is { } map && map.m_ClearCondition.IsDeadCondition(enemyObj)
            && Map.IsAllWaveEnd && Battle.m_Mode == SQ_BattleCtrl.MODE.BATTLE_LOOP)
            Battle.ClearMap(enemyObj);
        if (m_IsTutorialTriggerWave && m_Enemies.Count == 0 && SVO.battle_quest is { } quest
            && tutorial_battle_mast_Proxy.GetTutorialBattle(quest.chapter_id, quest.quest_id, mapNo, EndOfLesson) is { } lesson)
            Battle.StartTutorialFromExternal(lesson);
    }

    /// <summary>Pillars stand somewhere else each time.</summary>
    public void SetElementPillarRamdomPostion(Vector3 a_rootPos, Vector3 a_posOffset, Vector3 a_scale)
    {
        if (!m_RandomPostionFlg)
            return;
        foreach (var placement in EnemyParams)
            placement.Node.Position = GetRandomPos(a_rootPos, a_posOffset, a_scale.X * 0.5f);
    }

    /// <summary>A free spot, from the root towards the middle of the map.</summary>
    public static Vector3 GetRandomPos(Vector3 a_rootPos, Vector3 a_posOffset, float a_size)
    {
        var area = Map.MoveArea;
        for (var attempt = 0; attempt < MostAttempts; attempt++)
        {
            var spot = new Vector3(Draw(a_rootPos.X, a_posOffset.X, area.X, area.Width), 0f, Draw(a_rootPos.Z, a_posOffset.Z, area.Y, area.Height));
            if (Map.IsInMoveAreaAndOutWall(spot, a_size))
                return spot;
        }
        // No free spot in 31 tries: the root is taken without being tested.
        return a_rootPos;

        static float Draw(float root, float reach, float from, float length)
        {
            var way = Dice.Range(0f, reach);
            // With an area from -4 to 4, a root of 3 and a reach of 2, the middle lies below the
            // root, so the way is taken off and the result is between 1 and 3. The clamp keeps a
            // long reach inside the area.
            return Math.Clamp(root + (from + length * 0.5f < root ? -way : way), from, from + length);
        }
    }

    public void AllGimmickSuicide()
    {
        if (!m_SuicideFlg || !Node.ActiveInScene || m_ElementPillarType == Element.NON)
            return;
        // Goes over a copy, because a gimmick whose end comes at once takes itself out of Gimmicks
        // during the loop.
        foreach (var gimmick in Gimmicks.ToArray())
            gimmick.Suicide(false);
    }

    public void AllGimmickSuicideForPvp(bool isForceSuicide)
    {
        if (!isForceSuicide && (!m_SuicideFlg || !Node.ActiveInScene))
            return;
        foreach (var gimmick in Gimmicks.ToArray())
        {
            gimmick.Node.Active = true;
            gimmick.Suicide(false);
        }
    }
}
