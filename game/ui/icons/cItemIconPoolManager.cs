namespace Tomoshibi;

/// <summary>
/// Owns all item icons. Screens borrow them and give them back; every scene change takes the rest back and lets go of those that nobody asked for.
/// </summary>
public partial class cItemIconPoolManager : Component
{
    const string TemplatePath = "CommonUI/ItemIconPoolObjectPrefab";
    /// <summary>An icon that came back more often than this without being asked for is destroyed.</summary>
    const int LongestLifetime = 2;

    [Wired(Optional = true)] Node? m_PrefabGO;
    [Wired(Optional = true)] int m_InitialItemCount;
    readonly List<cItemIconController> m_ObjectList = [];

    protected override void Awake()
    {
        SA.m_ItemIconPoolCtrl = this;
        Init(false);
    }

    /// <summary>The battle needs the room: it empties the pool.</summary>
    public void Init(bool isBattle)
    {
        if (isBattle)
        {
            for (var i = m_ObjectList.Count - 1; i >= 0; i--)
                DestroyIcon(i);
            m_PrefabGO = null;
            return;
        }
        LoadTemplate();
        while (m_ObjectList.Count < m_InitialItemCount)
        {
            var icon = Create(Node);
            icon.Node.Active = false;
            icon.IsAlive = false;
            icon.Node.LocalScale = Vector3.One;
        }
    }

    public cItemIconController Request(Node parent)
    {
        var spare = _getSpare();
        var icon = spare == null ? Create(Node) : spare;
        icon.ResetLifetime();
        icon.ResetColors();
        icon.SetActiveRarity(true);
        icon.SetActiveTypeIcon(true);
        icon.SetActiveElementIcon(true);
        // What the last borrower hid.
        icon.SetActiveFrame(true);
        icon.SetExtraStatusActive(true);
        icon.EnablePlate();
        icon.SetBackGroundColor(Color.White);
        icon.Node.Active = true;
        icon.IsAlive = true;
        icon.Node.SetParent(parent, keepWorldPlace: false);
        icon.Node.LocalScale = Vector3.One;
        return icon;
    }

    public void Return(cItemIconController? _iconCtrl)
    {
        if (_iconCtrl == null)
            return;
        _iconCtrl.AddLifetime();
        _iconCtrl.Node.Active = false;
        _iconCtrl.IsAlive = false;
        _iconCtrl.Node.SetParent(Node, keepWorldPlace: false);
        _iconCtrl.Node.LocalScale = Vector3.One;
        _iconCtrl.Node.AnchorChange(AnchorType.MiddleCenter);
        _iconCtrl.Node.LocalPosition = default;
        _iconCtrl.AllSpriteRelease();
    }

    /// <param name="prevSQ">The scene that is being left; those with the most icons take all with them.</param>
    public void ReturnAll(SQ prevSQ)
    {
        ForgetDestroyed();
        foreach (var icon in m_ObjectList)
            Return(icon);
        for (var i = m_ObjectList.Count - 1; i >= 0; i--)
            if (m_ObjectList[i].Lifetime > LongestLifetime || prevSQ is SQ.ACCESSORY or SQ.SHOP or SQ.CHARACTER_INFO)
                DestroyIcon(i);
    }

    cItemIconController? _getSpare()
    {
        ForgetDestroyed();
        return m_ObjectList.Find(static icon => !icon.IsAlive);
    }

    /// <summary>A screen may have ended with an icon that it still had.</summary>
    void ForgetDestroyed() => m_ObjectList.RemoveAll(static icon => icon == null);

    cItemIconController Create(Node parent)
    {
        LoadTemplate();
        var icon = PrefabHolder.InstantiatePrefabTo<cItemIconController>(m_PrefabGO!, parent);
        m_ObjectList.Add(icon);
        return icon;
    }

    void LoadTemplate()
    {
        if (m_PrefabGO == null)
            m_PrefabGO = Resources.Load<Node>(TemplatePath);
    }

    void DestroyIcon(int index)
    {
        var icon = m_ObjectList[index];
        m_ObjectList.RemoveAt(index);
        if (icon == null)
            return;
        icon.IsSafeToDestroy = true;
        Destroy(icon.Node);
    }

    protected override void OnDestroy() => m_PrefabGO = null;
}
