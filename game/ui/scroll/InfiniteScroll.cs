using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// A list of any length made of a few objects: what has left the view at one end comes in again at the other and is filled anew.
/// It stands on a scroll view's content and keeps no count of rows: indexes before the first and behind the last are reported too.
/// </summary>
[Order(AfterScrollViews)]
public class InfiniteScroll : Component
{
    /// <summary>What was scrolled in this frame is filled in this frame.</summary>
    const int AfterScrollViews = 1;
    /// <summary>After a jump, each object has surely moved once when so many rounds are left.</summary>
    const int RoundsFilled = 3;

    public enum Direction { Vertical, Horizontal }

    public delegate void OnItemPositionChange(int index, Node item);

    [Wired(Optional = true)] public Node? m_ItemBase;
    [Wired(Optional = true)] protected int m_instantateItemCount = 9;
    [Wired(Optional = true)] public Direction direction;
    [Wired(Optional = true)] public List<Node> m_ItemList = [];
    /// <summary>False: the list lives with the objects that its screen gave it.</summary>
    [Wired(Optional = true)] public bool m_IsAutoCreate = true;
    [Wired(Optional = true)] bool m_IsCalculateScale;
    [Wired(Optional = true)] Vector2 m_Space;
    /// <summary>Free room behind the last row, so that its edge is seen too.</summary>
    [Wired(Optional = true)] float m_Tail;

    /// <summary>An object was moved by scrolling and stands for another row.</summary>
    public OnItemPositionChange? onUpdateItem;

    /// <summary>The row that the first object stands for.</summary>
    protected int m_CurrentItemNo;
    Vector2? m_itemScale;

    public bool isInitListComplete { get; set; }
    public Vector2 Space => m_Space;
    public float Tail => m_Tail;
    public bool IsCalculateScale => m_IsCalculateScale;
    public Node _RectTransform => Node;

    /// <summary>From the start of one row to that of the next; -1 without a template.</summary>
    public float ItemScale => m_ItemBase == null ? -1f : direction == Direction.Horizontal ? CellSize.X : CellSize.Y;

    /// <summary>0 at the start of the list, less and less towards its end.</summary>
    public float AnchoredPosition => direction == Direction.Horizontal ? Node.AnchoredPosition.X : -Node.AnchoredPosition.Y;

    /// <summary>The template's size and the gap behind it.</summary>
    protected Vector2 CellSize
    {
        get
        {
            if (m_itemScale is null && m_ItemBase != null)
                m_itemScale = m_ItemBase.Size * (m_IsCalculateScale ? new(m_ItemBase.LocalScale.X, m_ItemBase.LocalScale.Y) : Vector2.One) + m_Space;
            return m_itemScale ?? -Vector2.One;
        }
    }

    /// <summary>Objects side by side, which are moved together.</summary>
    public virtual int SubAxisItemCount => 1;

    /// <summary>Where the first object begins, as a scroll position.</summary>
    protected virtual float m_DiffPreFramePosition => -m_CurrentItemNo / SubAxisItemCount * ItemScale;

    /// <summary>So many lines may lie before the view's edge before the first of them is taken to the end.</summary>
    protected virtual int LinesBeforeView => 2;

    /// <summary>How many objects the list makes for itself if it has fewer.</summary>
    protected virtual int WantedItems => m_IsAutoCreate ? m_instantateItemCount : 0;

    public void SetInstantateCount(int count) => m_instantateItemCount = count;

    /// <summary>Sets the list up for a number of rows.</summary>
    public void InitForLimited(IInfiniteScrollSetup source, ScrollView scrollView, int max)
    {
        scrollView.Movement = ScrollMovement.Elastic;
        SetLength(ItemScale * max);
        InitList(source, scrollView);
    }

    public void InitList(IInfiniteScrollSetup source, ScrollView scrollView)
    {
        scrollView.Horizontal = direction == Direction.Horizontal;
        scrollView.Vertical = direction == Direction.Vertical;
        scrollView.Content = Node;
        if (m_ItemBase != null)
            m_ItemBase.Active = false;
        _createItems(source);
        isInitListComplete = true;
        source.OnPostSetupItems();
    }

    /// <summary>Begins anew with other rows, or with another number of them.</summary>
    public void UpdateList(IInfiniteScrollSetup source, Node content, int max, bool updateScrollPosition)
    {
        m_itemScale = null;
        m_CurrentItemNo = 0;
        if (updateScrollPosition)
            ToStart(content);
        _updateListItems(source, max);
    }

    /// <summary>Takes objects to where the view is now; happens by itself in each frame.</summary>
    public void RefreshItemList()
    {
        if (isInitListComplete && m_ItemList.Count > 0 && m_ItemBase != null && CanRecycle)
            _updateItems();
    }

    protected virtual bool CanRecycle => ItemScale > 0f;

    protected override void LateUpdate() => RefreshItemList();

    protected override void OnDestroy() => m_ItemBase = null;

    /// <summary>A second set-up takes the objects of the first.</summary>
    protected virtual void _createItems(IInfiniteScrollSetup source)
    {
        for (var missing = WantedItems - m_ItemList.Count; missing > 0 && m_ItemBase != null; missing--)
            m_ItemList.Add(Node.Copy(m_ItemBase, Node));

        m_CurrentItemNo = 0;
        for (var i = 0; i < m_ItemList.Count; i++)
        {
            var item = m_ItemList[i];
            item.SetParent(Node, keepWorldPlace: false);
            item.Name = i.ToString(CultureInfo.InvariantCulture);
            item.Active = true;
            Show(item, i, source.OnUpdateItem);
        }
    }

    protected virtual void _updateListItems(IInfiniteScrollSetup source, int max)
    {
        SetLength(ItemScale * ((max + SubAxisItemCount - 1) / SubAxisItemCount));
        for (var i = 0; i < m_ItemList.Count; i++)
        {
            m_ItemList[i].LocalPosition = Vector3.Zero;
            Show(m_ItemList[i], i, source.OnUpdateItem);
        }
    }

    protected virtual void _updateItems()
    {
        SkipUnseen();
        Recycle(onUpdateItem);
    }

    /// <summary>Moves line after line until the objects lie around the view.</summary>
    protected void Recycle(OnItemPositionChange? fill)
    {
        while (IsFirstLineBehind())
            for (var i = 0; i < SubAxisItemCount; i++)
            {
                var item = m_ItemList[0];
                m_ItemList.RemoveAt(0);
                m_ItemList.Add(item);
                Show(item, m_CurrentItemNo++ + m_ItemList.Count, fill);
            }
        while (IsRoomBeforeFirstLine())
            for (var i = 0; i < SubAxisItemCount; i++)
            {
                var item = m_ItemList[^1];
                m_ItemList.RemoveAt(m_ItemList.Count - 1);
                m_ItemList.Insert(0, item);
                ShowFirst(item, --m_CurrentItemNo, fill);
            }
    }

    /// <summary>After a jump over thousands of rows only the last of them are worth filling.</summary>
    protected void SkipUnseen()
    {
        var lines = m_ItemList.Count / SubAxisItemCount;
        var distance = (int)((m_DiffPreFramePosition - ScrollPosition) / ItemScale);
        var rounds = Math.Abs(distance) / lines - RoundsFilled;
        if (rounds > 0)
            m_CurrentItemNo += Math.Sign(distance) * rounds * m_ItemList.Count;
    }

    protected virtual float ScrollPosition => AnchoredPosition;
    protected virtual bool IsFirstLineBehind() => ScrollPosition - m_DiffPreFramePosition < -LinesBeforeView * ItemScale;
    protected virtual bool IsRoomBeforeFirstLine() => ScrollPosition - m_DiffPreFramePosition > 0f;

    /// <summary>Puts an object to the place of its row and has it filled.</summary>
    protected virtual void Show(Node item, int index, OnItemPositionChange? fill)
    {
        Place(item, index);
        fill?.Invoke(index, item);
    }

    /// <summary>The same for one that now comes before all others.</summary>
    protected virtual void ShowFirst(Node item, int index, OnItemPositionChange? fill) => Show(item, index, fill);

    protected virtual void Place(Node item, int index) => item.AnchoredPosition = At(index * ItemScale);

    /// <summary>The place so far from the start of the list.</summary>
    protected Vector2 At(float distance, float across = 0f) => direction == Direction.Horizontal ? new(distance, -across) : new(across, -distance);

    protected internal void SetLength(float length)
    {
        if (direction == Direction.Horizontal)
            Node.SetSize(width: length + m_Tail);
        else
            Node.SetSize(height: length + m_Tail);
    }

    /// <summary>A list that was flying when it got other rows shows their beginning, and stays there.</summary>
    protected void ToStart(Node content)
    {
        content.AnchoredPosition = direction == Direction.Horizontal ? content.AnchoredPosition with { X = 0f } : content.AnchoredPosition with { Y = 0f };
        if (content.GetInParents<ScrollView>() is { } scrollView)
            scrollView.StopMovement();
    }
}
