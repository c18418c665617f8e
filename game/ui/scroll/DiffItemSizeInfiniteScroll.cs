using System.Collections;

namespace Tomoshibi;

/// <summary>A recycling list whose rows have heights of their own: each is filled, measured and then put behind its neighbour.</summary>
public class DiffItemSizeInfiniteScroll : InfiniteScroll
{
    Routine? m_UpdateItemListCoroutine;
    bool m_IsUpdatedItemList;

    public bool IsUpdatedItemList => m_IsUpdatedItemList;
    /// <summary>The number of rows, told by the owner. With fewer rows than objects nothing is ever moved.</summary>
    public int MaxViewContentNum { get; set; }

    protected override float m_DiffPreFramePosition => ItemPos(m_ItemList[0]);

    public float ItemPos(Node item) => direction == Direction.Horizontal ? item.AnchoredPosition.X : item.AnchoredPosition.Y;
    public float ItemOriginScale(Node item) => direction == Direction.Horizontal ? item.Size.X : item.Size.Y;

    public void InitForLimited(IInfiniteScrollSetup source, ScrollView scrollView, float rectSize)
    {
        scrollView.Movement = ScrollMovement.Elastic;
        SetLength(rectSize);
        InitList(source, scrollView);
    }

    /// <summary>Fills one object a frame, so that each can be measured after it was arranged.</summary>
    public void UpdateList(IInfiniteScrollSetup source, Node content, float rectSize, bool updateScrollPosition)
    {
        StopUpdateItemList();
        m_IsUpdatedItemList = false;
        m_CurrentItemNo = 0;
        if (updateScrollPosition)
            ToStart(content);
        m_UpdateItemListCoroutine = StartRoutine(_updateListItems(source, rectSize));
    }

    public void StopUpdateItemList()
    {
        StopRoutine(m_UpdateItemListCoroutine);
        m_UpdateItemListCoroutine = null;
    }

    protected override void OnDestroy()
    {
        StopUpdateItemList();
        base.OnDestroy();
    }

    IEnumerator _updateListItems(IInfiniteScrollSetup source, float rectSize)
    {
        SetLength(rectSize);
        yield return null;
        var offset = 0f;
        for (var i = 0; i < m_ItemList.Count; i++)
        {
            var item = m_ItemList[i];
            source.OnUpdateItem(i, item);
            if (i > 0)
                offset += ItemOriginScale(m_ItemList[i - 1]);
            item.LocalPosition = Vector3.Zero;
            item.AnchoredPosition = At(offset);
            yield return null;
        }
        m_IsUpdatedItemList = true;
    }

    protected override bool CanRecycle => m_IsUpdatedItemList && m_ItemList.Count > 2 && MaxViewContentNum >= m_ItemList.Count;

    protected override void _updateItems() => Recycle(onUpdateItem);

    /// <summary>Rows without any height can't carry the list on for ever.</summary>
    protected override bool IsFirstLineBehind() => m_CurrentItemNo < MaxViewContentNum && AnchoredPosition < ItemPos(m_ItemList[2]);
    protected override bool IsRoomBeforeFirstLine() => m_CurrentItemNo > -m_ItemList.Count && base.IsRoomBeforeFirstLine();

    protected override void Show(Node item, int index, OnItemPositionChange? fill)
    {
        Fill(item, index, fill);
        var place = m_ItemList.IndexOf(item);
        item.AnchoredPosition = place > 0 ? m_ItemList[place - 1].AnchoredPosition + At(ItemOriginScale(m_ItemList[place - 1])) : Vector2.Zero;
    }

    protected override void ShowFirst(Node item, int index, OnItemPositionChange? fill)
    {
        Fill(item, index, fill);
        item.AnchoredPosition = m_ItemList[1].AnchoredPosition - At(ItemOriginScale(item));
    }

    /// <summary>A row that fits itself to what it holds has its new size at once.</summary>
    static void Fill(Node item, int index, OnItemPositionChange? fill)
    {
        fill?.Invoke(index, item);
        if (item.Get<ContentFitter>() is not null)
            Layouts.Now(item);
    }
}
