/*
 * Sorts sprites by texture width into pools of limited size and remembers for each id which pool
 * holds it. Init must run first; until then AddSprite keeps nothing. Callers ask ContainsSprite
 * before GetSprite, and CountDownPoolItems ages the entries at each scene change.
 */
namespace Tomoshibi;

/// <summary>Keeps the sprites of icons and backgrounds for the next screens. What no screen uses for a few scene changes is let go.</summary>
public sealed class PoolDictionaryCtrl
{
    /// <summary>
    /// One limit for each pool, in the order of SPRITE_POOL_TYPE; a new type before MAX needs a
    /// number here, or Init runs past the end.
    /// </summary>
    static readonly int[] SpritePoolMaxCountEachType = [5, 60, 50, 5];

    /// <summary>
    /// Must agree with the pools: GetSprite trusts it to find the entry.
    /// </summary>
    readonly Dictionary<string, int> m_IdToIndexDict = new(StringComparer.Ordinal);
    readonly List<string> m_RemoveIds = [];
    PoolDictionaryBase[]? m_IconSpritePools;

    public void Init()
    {
        m_IdToIndexDict.Clear();
        m_IconSpritePools = new PoolDictionaryBase[(int)SPRITE_POOL_TYPE.MAX];
        for (var i = 0; i < m_IconSpritePools.Length; i++)
        {
            m_IconSpritePools[i] = new PoolDictionaryBase();
            m_IconSpritePools[i].MaxCount(SpritePoolMaxCountEachType[i]);
        }
    }

    public void AddSprite(string id, PoolItem item)
    {
        // A known id keeps its first sprite.
        if (m_IconSpritePools is null || ContainsSprite(id))
            return;
        var index = (int)TypeOf(((Sprite)item.poolItem).Texture.Width);
        // A full pool refuses the item, and the id must then stay unknown.
        if (m_IconSpritePools[index].Add(id, item))
            m_IdToIndexDict[id] = index;
    }

    public bool ContainsSprite(string id) => m_IdToIndexDict.ContainsKey(id);

    /// <summary>Only for an id that <see cref="ContainsSprite"/> knows.</summary>
    public PoolItem GetSprite(string id) => m_IconSpritePools![m_IdToIndexDict[id]][id]!;

    public void RemoveSprite(string id)
    {
        // Before Init no id is known, so the pools are not touched while null.
        if (m_IdToIndexDict.Remove(id, out var index))
            m_IconSpritePools![index].Remove(id);
    }

    public void ClearSprite()
    {
        foreach (var pool in m_IconSpritePools ?? [])
            pool.Clear();
        m_IdToIndexDict.Clear();
    }

    public void Clear() => ClearSprite();

    /// <summary>A scene changes: every entry ages; the battle empties the pools.</summary>
    public void CountDownPoolItems(bool isBattle)
    {
        if (m_IconSpritePools is null)
            return;
        if (isBattle)
        {
            ClearSprite();
            return;
        }

        foreach (var pool in m_IconSpritePools)
        {
            m_RemoveIds.Clear();
            foreach (var id in pool.Keys)
            {
                pool[id]!.DecrementLife();
                // Zero still stays: a life of 2 survives two changes and goes at the third.
                if (pool[id]!.lifespan < 0)
                    m_RemoveIds.Add(id);
            }
            // Removal waits until the walk over the keys is done, so the pool does not change
            // under it.
            m_RemoveIds.ForEach(RemoveSprite);
        }
    }

    /// <summary>
    /// The bounds are inclusive: 128 falls in the first pool, 129 in the second.
    /// </summary>
    static SPRITE_POOL_TYPE TypeOf(int width) => width switch
    {
        <= 128 => SPRITE_POOL_TYPE.LESSTHAN_W128,
        <= 256 => SPRITE_POOL_TYPE.LESSTHAN_W256,
        <= 512 => SPRITE_POOL_TYPE.LESSTHAN_W512,
        _ => SPRITE_POOL_TYPE.OTHER_SIZE,
    };
}
