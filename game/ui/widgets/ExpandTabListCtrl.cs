namespace Tomoshibi;

/// <summary>A row of tabs in which the chosen one and its neighbours are wide.</summary>
public sealed class ExpandTabListCtrl : CommonTabListBaseCtrl
{
    [Wired(Optional = true)] Vector2 m_SizeExpand;
    bool m_IsExpand;

    public IReadOnlyList<CommonTabButtonCtrl> TabList => m_TabButtonList;

    public void Init(List<string> buttonTexts, int defaultID, Action<int>? callback, bool isExpand)
    {
        m_IsExpand = isExpand && m_SizeExpand != Vector2.Zero && m_SizeNormal != Vector2.Zero;
        Init(buttonTexts, defaultID, callback);
    }

    public void SetTabNormalSize(Vector2 size) => m_SizeNormal = size;

    public override void ChangeSelectedTab(int index)
    {
        base.ChangeSelectedTab(index);
        if (!m_IsExpand)
            return;
        // Three are always wide: at an end of the row, the two beside it.
        var previous = index == 0 ? index + 2 : index - 1;
        var next = index == m_TabButtonList.Count - 1 ? index - 2 : index + 1;
        for (var i = 0; i < m_TabButtonList.Count; i++)
            m_TabButtonList[i].RectTransform.SizeDelta = i == index || i == previous || i == next ? m_SizeExpand : m_SizeNormal;
    }
}
