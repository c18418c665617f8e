/*
 * Loads and keeps what a battle shows, by name and with a flag for how long it stays. The public
 * loaders walk the master rows through the Ask methods, which start loads without waiting for
 * them, and then wait once in Arrive until m_UnderWay is back at zero. Loading a stage runs from
 * StartPreLoad, which marks the last stage's entries, through the loads, which renew what is
 * wanted again, to EndPreLoad, which drops the rest. During the fight GetInstance hands out
 * effects from rings or as fresh copies.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>
/// Everything visible that a battle makes from data: templates of effects and bullets, and the icons of buffs. It is filled while a stage loads;
/// in the fight itself nothing is loaded, and an effect with a ring of instances makes nothing anew.
/// </summary>
public sealed class BattleEffectManager
{
    /// <summary>A template, and the instances that wait for their turn.</summary>
    public sealed class EffectData
    {
        /// <summary>
        /// Null until the template has arrived, and for good if there was none.
        /// </summary>
        public BattleEffectBase? m_Prefab;
        /// <summary>
        /// Null means no ring, and GetInstance then makes a copy each time.
        /// </summary>
        public List<BattleEffectBase>? m_Pool;
        /// <summary>
        /// The place of the instance to hand out next, which is also the one handed out longest
        /// ago.
        /// </summary>
        public int m_PoolIndex;
    }

    readonly Dictionary<string, (CACHE_FLAG Flag, EffectData Item)> m_EffectMap = [];
    readonly Dictionary<string, (CACHE_FLAG Flag, BattleBullet? Item)> m_BulletPrefabMap = [];
    readonly Dictionary<string, (CACHE_FLAG Flag, Sprite? Item)> m_BuffIconMap = [];
    /// <summary>
    /// Buffs whose effects, icon and bullets have been asked for, so that a walk can skip them.
    /// </summary>
    readonly List<(CACHE_FLAG Flag, string Id)> m_BuffList = [];
    bool m_IsExistScreenCaptureEffect;
    /// <summary>Asked for and not here yet.</summary>
    int m_UnderWay;

    /// <summary>Somebody here can shatter the picture.</summary>
    public bool IsExistScreenCaptureEffect => m_IsExistScreenCaptureEffect;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void LoadOne(string? name, Action<BattleEffectBase?>? onComp) => LoadOne(name, CACHE_FLAG.PLAYER, onComp);

    public void LoadOne(string? name, CACHE_FLAG flag, Action<BattleEffectBase?>? onComp)
    {
        // The callback gets null for an empty name. A known name answers at once with what is
        // there, which is null while the template is still on its way.
        if (string.IsNullOrEmpty(name))
            onComp?.Invoke(null);
        else if (CheckAndSetCache(m_EffectMap, name, flag))
            onComp?.Invoke(m_EffectMap[name].Item.m_Prefab);
        else
        {
            var data = new EffectData();
            // Entered before the load starts, so a second request for the name meanwhile finds it
            // and loads nothing.
            m_EffectMap.Add(name, (flag, data));
            m_UnderWay++;
            ResourceUtil.LoadBattleEffectPrefab(name, (_, template) =>
            {
                m_UnderWay--;
                // A missing template leaves its entry with a null prefab. It still counts as
                // arrived, or Arrive would wait for ever.
                data.m_Prefab = template.Alive()?.Get<BattleEffectBase>();
                if (data.m_Prefab != null)
                    FillPool(data);
                else
                    Log.Error($"no battle effect \"{name}\"");
                // Called after the ring is filled, so the callback can already use GetInstance.
                onComp?.Invoke(data.m_Prefab);
            }, false);
        }
    }

    /// <summary>Asks for all of them in their order, and waits once.</summary>
    public IEnumerator LoadAll(IEnumerable<string> names, CACHE_FLAG flag)
    {
        foreach (var name in names)
            LoadOne(name, flag, null);
        yield return Arrive();
    }

    /// <summary>Until all that was asked for is here, or known to be missing.</summary>
    IEnumerator Arrive()
    {
        // The count is shared, so this also waits for loads that others have started.
        while (m_UnderWay > 0)
            yield return null;
    }

    static void FillPool(EffectData data)
    {
        // Leaves m_Pool null, which is how GetInstance tells a kind without a ring.
        if (data.m_Prefab!.PoolNum <= 0)
            return;
        data.m_Pool = [];
        for (var i = 0; i < data.m_Prefab.PoolNum; i++)
        {
            var effect = Node.Copy(data.m_Prefab.Node, Battle.EffectParent).Get<BattleEffectBase>()!;
            effect.Node.Active = false;
            data.m_Pool.Add(effect);
        }
    }

    public IEnumerator LoadPlayer(BattleCharacterBase player, CACHE_FLAG flag)
    {
        // Asks for all his sets first and waits once, so that their loads overlap.
        foreach (var rows in player.AllMaster)
            yield return Ask(player, rows, player.Id, player.Buff, flag);
        yield return Arrive();
    }

    /// <summary>All that one set of actions can show. What a blow inflicts may land on anybody and stays for the whole battle.</summary>
    public IEnumerator Load(BattleCharacterBase? player, BattleMasterData master, string id, BattleBuff? buff, CACHE_FLAG flag)
    {
        yield return Ask(player, master, id, buff, flag);
        yield return Arrive();
    }

    IEnumerator Ask(BattleCharacterBase? player, BattleMasterData master, string id, BattleBuff? buff, CACHE_FLAG flag)
    {
        foreach (var row in master.m_BattleAttack.GetAll())
        {
            LoadOne(row.HitEffect, flag, null);
            LoadOne(row.GuardInvalidHitEffect, flag, null);
            // The known ones are skipped here, which also stops buffs and actions that lead back
            // to each other.
            foreach (var inflicted in row.Buffs ?? [])
                if (inflicted?.BuffVo is { } inflictedRow && !CheckCache(m_BuffList, inflictedRow.id))
                    yield return Ask(inflictedRow, CACHE_FLAG.PLAYER);
        }
        foreach (var row in master.m_BattleEffect.GetAll())
        {
            // Read before the camera and gimmick rows are passed over, so that they count too.
            m_IsExistScreenCaptureEffect |= row.IsScreenCaptureEffect;
            if (string.IsNullOrEmpty(row.EffectId) || row.IsCamera || row.IsGimmick)
                continue;
            // A bullet row that names the very id whose rows are walked asks for the template
            // only, so a bullet that fires its own kind does not walk itself again.
            if (row.IsEffect || row.IsSpecifyNoScaleTimeEffect || row.IsSpecifyTimeEffect || row.IsSpineEffect)
                LoadOne(row.EffectId, flag, null);
            else if (row.IsBullet)
                yield return LoadBullet(player, row.EffectId, row.EffectId != id, flag);
            else if (row.IsTrap)
            {
                yield return LoadGimmick(row.EffectId, flag);
                // The parameter lists what the box may hold: "a:1,b:2" loads a and b. An entry
                // without a colon is taken whole.
                if (row.IsBreakableBox)
                    foreach (var entry in row.EffectParam.Split(',', StringSplitOptions.RemoveEmptyEntries))
                        yield return LoadGimmick(entry.Split(':')[0], flag);
            }
        }
        if (buff is not null)
            yield return Ask(buff, flag);
    }

    static IEnumerator LoadGimmick(string id, CACHE_FLAG flag)
    {
        if (!Battle.EnemyManager.PreLoadGimmick(id, flag))
            yield return Battle.EnemyManager.LoadOneGimmick(id, flag);
    }

    public IEnumerator LoadBuff(BattleBuff buff, CACHE_FLAG flag)
    {
        yield return Ask(buff, flag);
        yield return Arrive();
    }

    public IEnumerator LoadBuff(battle_buff_mast_VO vo, CACHE_FLAG flag)
    {
        yield return Ask(vo, flag);
        yield return Arrive();
    }

    IEnumerator Ask(BattleBuff buff, CACHE_FLAG flag)
    {
        // Walks a copy, because the walk pauses between entries and the live list may change
        // meanwhile, which would break the loop.
        foreach (var entry in buff.BuffList.ToArray())
            if (entry.BuffVo is { } row && !CheckCache(m_BuffList, row.id))
                yield return Ask(row, flag);
    }

    /// <summary>One that a former stage knew goes through all of it again: whatever is still there answers at once and stays.</summary>
    IEnumerator Ask(battle_buff_mast_VO vo, CACHE_FLAG flag)
    {
        LoadOne(vo.start_effect_id.NullIfNullString(), flag, null);
        LoadOne(vo.effect_id.NullIfNullString(), flag, null);
        if (!vo.icon_id.IsNullOrNullStringOrEmpty() && vo.icon_id is var icon && !CheckAndSetCache(m_BuffIconMap, icon, flag))
            AskIcon(icon, flag);
        // The first parameter names an effect, a bullet or both, depending on the buff's type.
        if (BattleParamCtrl.From(vo.param)?.TryGetStringParam(0, null) is { } named)
        {
            if (((BUFF_ID)vo.type).IsLoadEffectBuff())
                LoadOne(named, flag, null);
            if (((BUFF_ID)vo.type).IsBulletBuff())
                yield return LoadBullet(null, named, true, flag);
        }
        // Entered before the attached buff is followed, so that two buffs that attach each other
        // end the walk. An old entry gets the new flag, or EndPreLoad would drop it.
        var known = m_BuffList.FindIndex(entry => entry.Id == vo.id);
        if (known < 0)
            m_BuffList.Add((flag, vo.id));
        else
            m_BuffList[known] = (flag, vo.id);
        if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(vo.attach_buff_id.NullIfNullString()) is { } attached && !CheckCache(m_BuffList, attached.id))
            yield return Ask(attached, flag);
    }

    void AskIcon(string icon, CACHE_FLAG flag)
    {
        m_BuffIconMap[icon] = (flag, null);
        m_UnderWay++;
        ResourceUtil.LoadBuffIconImage(icon, sprite =>
        {
            m_UnderWay--;
            // The flag is read anew, because another request may have changed it while the icon
            // was loading.
            m_BuffIconMap[icon] = (m_BuffIconMap[icon].Flag, sprite);
        });
    }

    /// <summary>The bullet is entered before its actions load, so bullets that fire each other come to an end.</summary>
    IEnumerator LoadBullet(BattleCharacterBase? player, string bulletId, bool isEffectLoad, CACHE_FLAG flag)
    {
        if (m_BulletPrefabMap.TryGetValue(bulletId, out var known))
        {
            // The template is known, but this player's ReviseCtrl may not have had the bullet's
            // rows yet.
            if (isEffectLoad)
                Revise(player, BattleMasterData.Load(BattleBullet.GetMotionIdArray(bulletId), null, null));
            // These flags mean that its actions were already walked for this stage or for longer.
            // An entry marked by StartPreLoad goes on instead, so that what its actions use is
            // renewed as well.
            if (known.Flag is CACHE_FLAG.PLAYER or CACHE_FLAG.STAGE)
                yield break;
            m_BulletPrefabMap[bulletId] = (flag, known.Item);
        }
        else
        {
            m_BulletPrefabMap[bulletId] = (flag, null);
            m_UnderWay++;
            ResourceUtil.LoadBattleEffectPrefab(bulletId, (_, template) =>
            {
                m_UnderWay--;
                m_BulletPrefabMap[bulletId] = (m_BulletPrefabMap[bulletId].Flag, template.Alive()?.Get<BattleBullet>());
            }, false);
        }
        // Only the template was wanted, because the caller is already walking these rows.
        if (!isEffectLoad)
            yield break;
        var rows = BattleMasterData.Load(BattleBullet.GetMotionIdArray(bulletId), null, null);
        yield return Ask(player, rows, bulletId, null, flag);
        Revise(player, rows);
    }

    /// <summary>
    /// Does nothing for a null player, or for a character that is not a BattlePlayer.
    /// </summary>
    static void Revise(BattleCharacterBase? player, BattleMasterData rows) => (player as BattlePlayer).Alive()?.ReviseCtrl?.InitForRevise(rows);

    public BattleEffectBase? GetPrefab(string key) => m_EffectMap.TryGetValue(key, out var entry) ? entry.Item.m_Prefab : null;

    /// <summary>An active one. The ring hands out its oldest, whether or not somebody still shows it.</summary>
    public BattleEffectBase? GetInstance(string key)
    {
        if (!m_EffectMap.TryGetValue(key, out var entry))
            return null;
        var data = entry.Item;
        if (data.m_Pool is { } pool)
        {
            // A ring of 3 gives 0, 1, 2 and then 0 again. Nothing is reset here: the next Init
            // unhooks the instance from its last owner and tells whoever still lists it.
            var next = pool[data.m_PoolIndex];
            data.m_PoolIndex = (data.m_PoolIndex + 1) % pool.Count;
            next.Node.Active = true;
            return next;
        }
        // A copy without a ring belongs to the caller, and its DestroySelf destroys it.
        return data.m_Prefab == null ? null : Node.Copy(data.m_Prefab.Node).Get<BattleEffectBase>();
    }

    /// <summary>The one handed out last, if it still shows. The next one asked for is the same again.</summary>
    public BattleEffectBase? GetLastPool(string key)
    {
        if (!m_EffectMap.TryGetValue(key, out var entry) || entry.Item.m_Pool is not { } pool)
            return null;
        // Adding the count first keeps the index from going below zero: in a ring of 4, index 0
        // goes back to 3. The step back stays even when null is returned.
        entry.Item.m_PoolIndex = (entry.Item.m_PoolIndex + pool.Count - 1) % pool.Count;
        var last = pool[entry.Item.m_PoolIndex];
        return last.IsEnd ? null : last;
    }

    public BattleBullet? GetBulletPrefab(string key) => m_BulletPrefabMap.TryGetValue(key, out var entry) ? entry.Item : null;
    public Sprite? GetBuffIcon(string key) => m_BuffIconMap.TryGetValue(key, out var entry) ? entry.Item : null;

    /// <summary>Before a stage loads: what only the last one needed goes at the end, unless it is asked for again.</summary>
    public void StartPreLoad()
    {
        SetCheckFlag(m_EffectMap);
        SetCheckFlag(m_BulletPrefabMap);
        SetCheckFlag(m_BuffIconMap);
        // Only STAGE entries are marked; those with the PLAYER flag stay through the change of
        // stage.
        for (var i = 0; i < m_BuffList.Count; i++)
            if (m_BuffList[i].Flag == CACHE_FLAG.STAGE)
                m_BuffList[i] = (CACHE_FLAG.CACHE, m_BuffList[i].Id);
    }

    public void EndPreLoad()
    {
        // The keys come as an array of their own, so entries can be removed inside the loop.
        foreach (var key in GetRemoveList(m_EffectMap))
        {
            // The instances live under EffectParent and would stay there if only the entry were
            // removed. Some may have been destroyed already.
            foreach (var effect in m_EffectMap[key].Item.m_Pool ?? [])
                if (effect != null)
                    EngineObject.Destroy(effect.Node);
            m_EffectMap.Remove(key);
        }
        foreach (var key in GetRemoveList(m_BulletPrefabMap))
            m_BulletPrefabMap.Remove(key);
        foreach (var key in GetRemoveList(m_BuffIconMap))
            m_BuffIconMap.Remove(key);
        m_BuffList.RemoveAll(static entry => entry.Flag == CACHE_FLAG.CACHE);
    }

    /// <summary>False if it is not there. A lower flag lives longer and wins.</summary>
    static bool CheckAndSetCache<T>(Dictionary<string, (CACHE_FLAG Flag, T Item)> map, string key, CACHE_FLAG flag)
    {
        if (!map.TryGetValue(key, out var entry))
            return false;
        // Rests on the numeric order of CACHE_FLAG, so reordering that enum changes what survives
        // a stage. An equal or higher flag leaves the entry as it is.
        if (flag < entry.Flag)
            map[key] = (flag, entry.Item);
        return true;
    }

    /// <summary>
    /// Find gives a default entry with a null Id when nothing matches, hence the test for null. An
    /// entry marked CACHE counts as unknown, so that its buff is walked again.
    /// </summary>
    static bool CheckCache(List<(CACHE_FLAG Flag, string Id)> list, string key) =>
        list.Find(entry => entry.Id == key) is { Id: not null, Flag: CACHE_FLAG.PLAYER or CACHE_FLAG.STAGE };

    static void SetCheckFlag<T>(Dictionary<string, (CACHE_FLAG Flag, T Item)> map) => BattleCacheManager<T>.SetCacheFlag(map);
    static string[] GetRemoveList<T>(Dictionary<string, (CACHE_FLAG Flag, T Item)> map) => BattleCacheManager<T>.GetRemoveList(map);
}
