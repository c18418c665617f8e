/*
 * Builds one dot per page and lights the one for the current page. Init adds the dots and passes
 * the start page to SetPageDisplayFromIndex, which switches their sprites and then lets
 * ChangePager store the index and play the sound. ChangePager called alone leaves the dots as they
 * are.
 */
namespace Tomoshibi;

/// <summary>The dots below something with pages: one is lit.</summary>
public sealed class Pager : Component
{
    [Wired(Optional = true)] Node? PointerPrefab;
    [Wired] Node PointerGrid = null!;
    [Wired(Optional = true)] bool m_IsPlayPageChangeSE = true;
    readonly List<Pointer> PointerList = [];
    int m_CurrentIndex;

    public int currentIndex => m_CurrentIndex;

    /// <summary>Adds that many dots; who builds anew calls <see cref="Reset"/> before.</summary>
    public void Init(int a_PageCount, int a_StartPageIndex)
    {
        // Loads the common dot when none is wired, or after Release has dropped it.
        if (PointerPrefab == null)
            PointerPrefab = Resources.Load<Node>("CommonUI/PointerPrefab");
        for (var i = 0; i < a_PageCount; i++)
            PointerList.Add(PrefabHolder.InstantiatePrefabTo<Pointer>(PointerPrefab!, PointerGrid));
        SetPageDisplayFromIndex(a_StartPageIndex);
    }

    public void SetPageDisplayFromIndex(int a_PageIndex)
    {
        // An index outside the list leaves no dot lit, yet is still stored as the current one.
        for (var i = 0; i < PointerList.Count; i++)
        {
            if (i == a_PageIndex)
                PointerList[i].SetActive();
            else
                PointerList[i].SetInActive();
        }
        ChangePager(a_PageIndex);
    }

    public void ChangePager(int a_PageIndex)
    {
        // Compared before the new index is stored. After Reset the index is 0, so Init with start
        // page 0 is silent, while start page 2 sounds if the flag is on.
        if (a_PageIndex != m_CurrentIndex && m_IsPlayPageChangeSE)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_PAGE_CHANGE);
        m_CurrentIndex = a_PageIndex;
    }

    public void Reset()
    {
        foreach (var pointer in PointerList)
            Destroy(pointer.Node);
        PointerList.Clear();
        m_CurrentIndex = 0;
    }

    public void SetPlaySEFlag(bool flag) => m_IsPlayPageChangeSE = flag;
    public void SetSpace(float value) => PointerGrid.Get<HorizontalLayout>()!.Spacing = value;
    public void Release() => PointerPrefab = null;

    protected override void OnDestroy() => Release();
}
