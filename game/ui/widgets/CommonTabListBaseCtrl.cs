namespace Tomoshibi;

/// <summary>A row of tabs made from captions. A tap only tells the owner, who chooses the tab.</summary>
public class CommonTabListBaseCtrl : Component
{
    [Wired] Node m_TabParent = null!;
    [Wired] CommonTabButtonCtrl m_TabButton = null!;
    [Wired(Optional = true)] protected Vector2 m_SizeNormal;
    /// <summary>Sizes of the first tabs, where they differ.</summary>
    [Wired(Optional = true)] List<Vector2> m_UniqueSizeList = [];

    protected readonly List<CommonTabButtonCtrl> m_TabButtonList = [];
    Action<int>? m_Action;

    public void Init(List<string> buttonTexts, int defaultID, Action<int>? callback)
    {
        ClearButtonList();
        m_Action = callback;
        for (var i = 0; i < buttonTexts.Count; i++)
        {
            var tab = Node.Copy(m_TabButton.Node, m_TabParent).Get<CommonTabButtonCtrl>()!;
            m_TabButtonList.Add(tab);
            tab.Node.Active = true;
            tab.Init(i, buttonTexts[i], OnClickTab);
            tab.RectTransform.SizeDelta = i < m_UniqueSizeList.Count ? m_UniqueSizeList[i] : m_SizeNormal;
        }
        ChangeSelectedTab(defaultID);
    }

    /// <summary>The chosen tab takes no taps until another one is chosen.</summary>
    public virtual void ChangeSelectedTab(int index)
    {
        for (var i = 0; i < m_TabButtonList.Count; i++)
        {
            m_TabButtonList[i].SelectButtonChange(i == index);
            m_TabButtonList[i].SetInteractiveExceptColor(i != index);
        }
    }

    public void OnClickTab(int index) => m_Action?.Invoke(index);
    public int GetTabCount() => m_TabButtonList.Count;

    /// <summary>Marks these tabs and no others.</summary>
    public virtual void SetActiveUpdateMark(List<int> toActiveIndex)
    {
        for (var i = 0; i < m_TabButtonList.Count; i++)
            m_TabButtonList[i].SetUpdateMarkActive(toActiveIndex.Contains(i));
    }

    public void ClearButtonList()
    {
        foreach (var tab in m_TabButtonList)
            Destroy(tab.Node);
        m_TabButtonList.Clear();
    }

    protected override void OnDestroy() => ClearButtonList();
}
