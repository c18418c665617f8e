/*
 * Loads the stages, the place and the actors in coroutines, which LoadStage and then LoadEnemy
 * have to go through in that order. LoadStage fetches all stages of the quest the first time,
 * makes one current and loads its place. LoadEnemy hands out unit ids, preloads what the
 * placements and their drops need, fills the enemy pool and starts the first map. It relies on
 * m_BattleStageParam being set, so it must not run after a LoadStage that found no stage.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Everything of a stage is fetched before anybody fights.</summary>
public sealed partial class BattleMap
{
    readonly HashSet<BattleMapEnemyParam> counted = [];

    /// <summary>A stage of the quest is there, and nobody on it yet.</summary>
    public event Action<BattleStageParam>? StageLoaded;

    /// <summary>Leaves <see cref="FieldParam"/> or <see cref="BattleStageParam"/> empty where one could not be had.</summary>
    public IEnumerator LoadStage(QuestVO quest, int stageNo)
    {
        // Stages stay in the list, so moving to another one neither loads them again nor deals out
        // the drops a second time.
        if (m_BattleStageParams.Count == 0)
        {
            for (var number = 1; number <= Battle.StageCount; number++)
                yield return LoadOneStage(quest, number);
            InitResultDropRarity();
        }
        // Stage numbers begin at 1: number 1 is element 0. A number beyond the list gives null,
        // and loading ends here.
        m_BattleStageParam = m_BattleStageParams.ElementAtOrDefault(stageNo - 1);
        if (m_BattleStageParam == null)
            yield break;
        // All stages hang below this node, and only the current one may be active.
        foreach (var stage in m_BattleStageParams)
            stage.Node.Active = stage == m_BattleStageParam;
        ResetAreaUsedFlags();

        var isLoaded = false;
        // The id is filled up to five digits: 12 loads "Battle/Field/Field00012".
        ResourceUtil.LoadBattleFieldPrefab("Battle/Field/Field" + m_BattleStageParam.m_FieldId.ToString("D5", CultureInfo.InvariantCulture), template =>
        {
            // Set before the template is looked at, so that a missing prefab ends the wait below
            // instead of holding it forever.
            isLoaded = true;
            if (template != null && Node.Copy(template, Node).Get<BattleFieldParam>() is { } field)
                (m_FieldParam = field).Init();
        });
        while (!isLoaded)
            yield return null;
        if (!Battle.IsOsd)
            yield break;
        if (Battle.PvpUICtrl.Alive() is { } race)
            race.MiniMap!.MapInit(this);
        // Made once and kept for later stages.
        if (m_PvpMapCtrl is null)
            (m_PvpMapCtrl = new()).Init(this);
    }

    IEnumerator LoadOneStage(QuestVO quest, int number)
    {
        var isLoaded = false;
        ResourceUtil.LoadBattleMapEnemyPrefab(quest.GetBattleMapFileName(), number, template =>
        {
            isLoaded = true;
            if (template == null || Node.Copy(template, Node).Get<BattleStageParam>() is not { } stage)
                return;
            // The stage is set up before the event goes out, and listeners hear of it before it
            // joins the list.
            stage.Init(quest);
            StageLoaded?.Invoke(stage);
            m_BattleStageParams.Add(stage);
        });
        while (!isLoaded)
            yield return null;
    }

    public IEnumerator LoadEnemy()
    {
        // Everything loaded below lies between StartPreLoad and EndPreLoad of both managers.
        var (enemies, effects) = (Battle.EnemyManager, Battle.EffectManager);
        enemies.StartPreLoad();
        effects.StartPreLoad();
        (EnemyUnitId, GimmickUnitId) = (Define.UNIT_ID_START_ENEMY, Define.UNIT_ID_START_GIMMICK);
        foreach (var map in m_BattleStageParam!.MapParams)
            foreach (var placement in map.WaveParams.SelectMany(static wave => wave.EnemyParams))
            {
                // Somebody whom the party meets again after a fall counts once.
                if (!map.m_ForceLoseBattle && counted.Add(placement))
                    SVO.m_QuestRegisterBattleVO.AddEnemy(placement.m_EnemyId);
                // Ids follow the order of maps, waves and placements and start afresh with each
                // stage. They are stored on the placement, where AddEnemy and AddGimmick read them
                // later.
                placement.UnitId = placement.IsEnemy ? IssueEnemyUnitId() : IssueGimmickUnitId();
                yield return LoadActor(placement.m_EnemyId, placement.IsEnemy ? placement.Buff : null);
                foreach (var drop in placement.DropItemList)
                    yield return LoadActor(drop.m_EnemyId, null);
            }
        enemies.EndPreLoad();
        effects.EndPreLoad();

        // The pool's size is the most enemies that can stand at once. The bodies begin inactive,
        // which is how TakeFromPool knows a free one.
        for (var i = 0; i < Battle.GameConstEnemyMaxNum; i++)
        {
            var enemy = Node.Copy(m_BattleEnemyPrefab.Node, Battle.Node).Get<BattleEnemy>()!;
            enemy.Node.Active = false;
            m_BattleEnemyPool.Add(enemy);
        }
        m_EnemyIndex.Clear();
        m_GroupAi.Clear();
        foreach (var row in enemy_group_ai_Proxy.Get_enemy_group_ai_VOs()?.elements ?? [])
        {
            // Several rows may share an id; each is added to the same group through Init.
            if (!m_GroupAi.TryGetValue(row.id, out var group))
                m_GroupAi.Add(row.id, group = new());
            group.Init(row);
        }
        (m_MapIndex, m_Time) = (0, 0f);
        // Comes after pool, ids, index and groups, because enabling waves can call for enemies and
        // AddEnemy draws on all of these.
        StartMap(m_BattleStageParam.MapParams[0]);

        foreach (var wall in Node.GetAll<BattleWallCollision>())
        {
            wall.Init();
            Walls.Add(wall);
        }
        // A second pass, so that each wall meets others that are already initialised. It walks a
        // copy because the list itself is handed to InitMapWall.
        foreach (var wall in Walls.ToArray())
            wall.InitMapWall(Walls);
        // Only bosses that stand right after StartMap get their saved HP. Remove takes the entry
        // out, so it serves one boss once.
        foreach (var boss in BossEnemies)
            if (m_BackupBossHp.Remove(boss.Id, out var hp))
                boss.Hp = hp;
        // The groups and enemies are told last, when walls and boss HP are settled.
        foreach (var group in m_GroupAi.Values)
            group.TerritoryCtrl.OnStartMap();
        foreach (var enemy in m_BattleEnemies)
            enemy.OnStartMap();
    }

    static IEnumerator LoadActor(string id, BattleBuff? buff)
    {
        var manager = Battle.EnemyManager;
        // Gimmicks and enemies have separate caches. Either way a preload that succeeds needs no
        // wait, and only otherwise is the actor loaded. The buff matters for enemies alone.
        if (enemy_mast_Proxy.IsGimmickId(id))
        {
            if (!manager.PreLoadGimmick(id, CACHE_FLAG.STAGE))
                yield return manager.LoadOneGimmick(id, CACHE_FLAG.STAGE);
        }
        else if (!manager.PreLoad(id))
            yield return manager.LoadOne(id, buff);
    }
}
