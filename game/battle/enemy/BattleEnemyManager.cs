/*
 * Loads figures and gimmicks with their motion rows, effects and sounds in coroutines, so that
 * GetPrefab and GetGimmickPrefab can answer at once later. A change of stage goes from
 * StartPreLoad, which sets the old figures aside, through LoadOne and LoadOneGimmick, which take
 * what is kept or load it, to EndPreLoad, which lets go of the rest. A missing row or template is
 * logged and its entry left out.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Fetches what a stage's shades and things need, before anybody fights. What two stages share is fetched once.</summary>
public sealed class BattleEnemyManager
{
    Dictionary<string, BattleEnemyImageParam> m_EnemyPrefabMap = [];
    /// <summary>
    /// Set only between StartPreLoad and EndPreLoad; outside of that LoadOne loads the template of
    /// any figure it is asked for.
    /// </summary>
    Dictionary<string, BattleEnemyImageParam>? m_CacheEnemyMap;
    readonly BattleCacheManager<BattleGimmick> m_GimmickPrefabMap = new();

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void StartPreLoad()
    {
        (m_CacheEnemyMap, m_EnemyPrefabMap) = (m_EnemyPrefabMap, []);
        m_GimmickPrefabMap.StartPreLoad();
    }

    public void EndPreLoad()
    {
        // Figures that LoadOne hasn't moved over by now are forgotten with it.
        m_CacheEnemyMap = null;
        m_GimmickPrefabMap.EndPreLoad();
    }

    /// <summary>True if there is nothing to load.</summary>
    public bool PreLoad(string? enemyId) => string.IsNullOrEmpty(enemyId) || m_EnemyPrefabMap.ContainsKey(enemyId);
    public bool PreLoadGimmick(string? gimmickId, CACHE_FLAG flag) => string.IsNullOrEmpty(gimmickId) || flag >= m_GimmickPrefabMap.GetCacheFlag(gimmickId);

    /// <summary>Null for one that could not be had; a wave does without it.</summary>
    public BattleEnemyImageParam? GetPrefab(string key)
    {
        if (m_EnemyPrefabMap.TryGetValue(key, out var found))
            return found;
        Log.Error("エネミーがロードされていません:" + key);
        return null;
    }

    public BattleGimmick? GetGimmickPrefab(string key) => m_GimmickPrefabMap.Get(key);
    public bool ExistsSignboard() => m_GimmickPrefabMap.ObjectMap.Values.Any(static entry => entry.Item is BattleGimmickSignboard);

    /// <param name="buff">What it has from the start; a lord moves in other ways.</param>
    public IEnumerator LoadOne(string enemyId, BattleBuff? buff)
    {
        if (RowOf(enemyId) is not { } row)
            yield break;
        // Only the figure is reused; the rows below are loaded in either case, as they depend on
        // the buff too.
        if (m_CacheEnemyMap?.TryGetValue(enemyId, out var kept) == true)
            m_EnemyPrefabMap[enemyId] = kept;
        else
            yield return LoadTemplate<BattleEnemyImageParam>(ResourceUtil.LoadBattleEnemyImagePrefab, row.anime_id,
                figure => m_EnemyPrefabMap[enemyId] = figure);
        yield return LoadRows(BattleEnemy.GetMotionIdArray(enemyId, row.motion_id, buff), row, buff, CACHE_FLAG.STAGE);
    }

    public IEnumerator LoadOneGimmick(string gimmickId, CACHE_FLAG flag)
    {
        if (RowOf(gimmickId) is not { } row)
            yield break;
        // One that is cached already isn't loaded again; it just gets the new flag.
        if (m_GimmickPrefabMap.GetCacheFlag(gimmickId) != CACHE_FLAG.NON)
            m_GimmickPrefabMap.SetFlag(gimmickId, flag);
        else
            yield return LoadTemplate<BattleGimmick>(ResourceUtil.LoadBattleGimmickPrefab, row.anime_id, thing =>
            {
                // Runs before the template enters the cache, so nobody fetches one that isn't
                // prepared.
                thing.PreInit();
                m_GimmickPrefabMap.Add(gimmickId, flag, thing);
            });
        yield return LoadRows(BattleGimmick.GetMotionIdArray(gimmickId, row.motion_id), row, null, flag);
    }

    static enemy_mast_VO? RowOf(string id)
    {
        var row = enemy_mast_Proxy.Get_enemy_mast_VO_From_enemy_id(id);
        if (row is null)
            Log.Error(id + " のマスター読み込みに失敗しました");
        return row;
    }

    static IEnumerator LoadTemplate<T>(Action<string, Action<Node?>?> load, string anime_id, Action<T> took) where T : Component
    {
        var isLoaded = false;
        load(anime_id, template =>
        {
            // Set on failure too, or the loop below would wait for ever. If load answers at once,
            // the loop isn't entered.
            isLoaded = true;
            if (template != null && template.Get<T>() is { } found)
                took(found);
            else
                Log.Error(anime_id + " の読み込み読み込みに失敗しました");
        });
        while (!isLoaded)
            yield return null;
    }

    /// <summary>
    /// The ids in row.buff stand before a colon: abc:5 loads abc, and an id without a row is
    /// skipped. These buffs go under CACHE_FLAG.STAGE, whatever flag the rest has.
    /// </summary>
    static IEnumerator LoadRows(string[] owners, enemy_mast_VO row, BattleBuff? buff, CACHE_FLAG flag)
    {
        var rows = BattleMasterData.Load(owners, null, null);
        yield return Battle.EffectManager.Load(null, rows, row.enemy_id, buff, flag);
        // Nobody is there yet who could refuse one.
        foreach (var item in row.buff.NullIfNullString()?.Split(',') ?? [])
            if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(item.Split(':')[0]) is { } own)
                yield return Battle.EffectManager.LoadBuff(own, CACHE_FLAG.STAGE);
        Battle.SoundManager.Load(rows, row.enemy_id);
    }
}
