namespace Tomoshibi;

/// <summary>Lends small figures of people to screens and keeps a few that nobody uses for the next one.</summary>
public partial class MiniCharaManagerCtrl : Component
{
    const int CacheMaxNum = 4;
    static readonly Vector3 CharaResetSize = new(0.6f, 0.6f, 1f);

    readonly Dictionary<string, CacheInfo> m_Caches = [];
    /// <summary>Hidden; those under it wait for their next use.</summary>
    Node m_Pool = null!;
    uint m_CurrentPriority;

    public static MiniCharaManagerCtrl? Instance { get; private set; }

    protected override void Awake()
    {
        if (Instance != null)
        {
            Destroy(this);
            return;
        }
        Instance = this;
        m_Pool = new("MiniCharaPool", Node) { Active = false };
    }

    protected override void OnDestroy()
    {
        foreach (var info in m_Caches.Values)
            if (IsManaged(info))
                Destroy(info.Chara);
        m_Caches.Clear();
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    public void OnChangeSQ() => ReturnAll();

    /// <summary>A whole model serves for both kinds, a light one for its own.</summary>
    public bool HasCached(string charaId, bool isFull) => GetModel(charaId, isFull, true) != null;

    /// <summary>What is in use already is copied.</summary>
    public Node? GetModel(string charaId, bool isFull, bool isCheckOnly)
    {
        if (!m_Caches.TryGetValue(charaId, out var info))
            return null;
        if (info.Chara == null)
        {
            m_Caches.Remove(charaId);
            return null;
        }
        if (isFull && !info.IsFull)
            return null;
        if (isCheckOnly)
            return info.Chara;
        info.Priority = m_CurrentPriority++;
        return IsManaged(info) ? info.Chara : Node.Copy(info.Chara);
    }

    /// <summary>Remembers a new figure, unless there is one that serves as well.</summary>
    public void Cache(string charaId, Node? miniCharaObject, bool isFull)
    {
        if (miniCharaObject == null)
            return;
        if (!m_Caches.TryGetValue(charaId, out var info))
        {
            m_Caches.Add(charaId, new() { Chara = miniCharaObject, IsFull = isFull, Priority = m_CurrentPriority });
            Trim();
        }
        else
        {
            if (isFull && !info.IsFull)
            {
                if (IsManaged(info))
                    Destroy(info.Chara);
                info.Chara = miniCharaObject;
                info.IsFull = true;
            }
            info.Priority = m_CurrentPriority;
        }
        m_CurrentPriority++;
    }

    /// <summary>What is in use stays, however many that are.</summary>
    void Trim()
    {
        while (m_Caches.Count > CacheMaxNum
            && m_Caches.Where(pair => IsManaged(pair.Value)).OrderBy(static pair => pair.Value.Priority).FirstOrDefault() is { Key: not null } oldest)
        {
            Destroy(oldest.Value.Chara);
            m_Caches.Remove(oldest.Key);
        }
    }

    /// <summary>Gives a figure back from wherever it stands, also while the program ends and nobody takes it any more.</summary>
    public static void GiveBack(Node? miniChara)
    {
        if (Instance != null)
            Instance.Return(miniChara);
    }

    /// <summary>Takes a figure back; a copy is destroyed.</summary>
    public void Return(Node? miniChara)
    {
        if (miniChara == null)
            return;
        var info = m_Caches.Values.FirstOrDefault(info => ReferenceEquals(info.Chara, miniChara));
        if (info is null)
            Destroy(miniChara);
        else if (!IsManaged(info))
            Park(info.Chara);
    }

    public void ReturnAll()
    {
        foreach (var (id, info) in m_Caches)
            if (info.Chara == null)
            {
                Log.Warning($"the small figure {id} was destroyed outside its cache");
                m_Caches.Remove(id);
            }
            else if (!IsManaged(info))
                Park(info.Chara);
    }

    /// <summary>It waits in the pool.</summary>
    public bool IsManaged(CacheInfo cacheInfo) => cacheInfo.Chara != null && ReferenceEquals(cacheInfo.Chara.Parent, m_Pool);

    void Park(Node chara)
    {
        chara.SetParent(m_Pool);
        chara.LocalPosition = Vector3.Zero;
        chara.LocalRotation = Quaternion.Identity;
        chara.LocalScale = CharaResetSize;
        chara.Layer = OutGameConst.LAYER_NAME_BATTLE_CHAR;
        var skeleton = chara.Get<Skeleton>();
        if (skeleton == null)
            return;
        skeleton.SortingLayer = "Default";
        skeleton.SortingOrder = 0;
        skeleton.Color = Color.White;
        skeleton.Speed = 1f;
        skeleton.Reset();
    }
}
