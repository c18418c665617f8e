/*
 * Fills three dictionaries of templates from the resident table, one for each kind, and serves
 * them by key. LoadAll runs as a coroutine: it clears, starts the loads and waits until the loaded
 * count has caught up with the request count. ResourceUtil asks the Find methods first and loads
 * for itself when they give null.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Keeps the templates that a table names for the whole run, so that battles and stories need not wait for them.</summary>
public partial class ResidentResourceManager : Component
{
    readonly Dictionary<string, Node?> m_BattleEffectsByKey = [], m_BattleUIsByKey = [], m_AdventureUIsByKey = [];
    int m_RequestCount, m_LoadedCount;

    protected override void Awake() => SA.m_ResidentResourceManager = this;

    public int GetLoadedCount() => m_LoadedCount;
    public int GetRequestCount() => m_RequestCount;

    /// <summary>
    /// Null both for a key that was not loaded and for one whose load brought nothing.
    /// </summary>
    public Node? FindBattleEffect(string effectId) => m_BattleEffectsByKey.GetValueOrDefault(effectId);
    public Node? FindBattleUI(string name) => m_BattleUIsByKey.GetValueOrDefault(name);
    public Node? FindAdventureUI(string name) => m_AdventureUIsByKey.GetValueOrDefault(name);

    public void Clear()
    {
        m_RequestCount = m_LoadedCount = 0;
        m_BattleEffectsByKey.Clear();
        m_BattleUIsByKey.Clear();
        m_AdventureUIsByKey.Clear();
    }

    /// <summary>Loads the rows up to a level, all for 0, side by side; ends when the last is here.</summary>
    public IEnumerator LoadAll(int residentLevel)
    {
        Clear();
        foreach (var row in resident_resource_mast_Proxy.Get_resident_resource_VOs()?.elements ?? [])
        {
            // With level 2, rows of levels 1 and 2 load and a row of level 3 is skipped.
            if (residentLevel >= 1 && row.level > residentLevel)
                continue;
            // A number without a case here is passed over and not counted, so the wait below does
            // not hang on it. The loads are forced, since looking among the resident templates
            // would only search what is being filled.
            switch ((Type)row.type)
            {
                case Type.BattleEffect: ResourceUtil.LoadBattleEffectPrefab(row.key, Expect(m_BattleEffectsByKey), true); break;
                case Type.BattleUI: ResourceUtil.LoadBattlePrefab(row.key, Expect(m_BattleUIsByKey), true); break;
                case Type.AdventureUI: ResourceUtil.LoadAdventurePrefab(row.key, Expect(m_AdventureUIsByKey), true); break;
            }
        }
        while (m_LoadedCount < m_RequestCount)
            yield return null;
    }

    /// <summary>
    /// Counts the request while the loader's arguments are evaluated, so a loader that answers at
    /// once can't put the loaded count ahead.
    /// </summary>
    Action<string, Node?> Expect(Dictionary<string, Node?> templates)
    {
        m_RequestCount++;
        return (key, template) =>
        {
            // A null template is stored and counted too; otherwise one failed load would keep
            // LoadAll waiting forever.
            templates[key] = template;
            m_LoadedCount++;
        };
    }
}
