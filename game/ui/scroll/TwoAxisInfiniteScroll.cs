namespace Tomoshibi;

/// <summary>A recycling list with several objects side by side, which move as one line.</summary>
public class TwoAxisInfiniteScroll : InfiniteScroll
{
    const float ANCHORED_POSITION_THRESHOLD = 0.0001f;

    public enum ICON_VIEWPORT_STATE { NONE, IN, OUT }

    [Wired(Optional = true)] int m_InstantateSubAxisItemCount = 9;
    [Wired(Optional = true)] Node? m_ViewportTransform;
    [Wired(Optional = true)] float m_ViewItemSizeOffsetRate = 0.1f;

    /// <summary>What was moved in this step with its last index: each is filled once, however far the list flew.</summary>
    readonly OrderedDictionary<Node, int> m_UpdateItemList = [];
    OnItemPositionChange? remember;

    public override int SubAxisItemCount => m_InstantateSubAxisItemCount;
    public Vector2 m_ItemScale => CellSize;
    public float ItemScaleX => CellSize.X;
    public float ItemScaleY => CellSize.Y;
    public bool IsViewportConfig => m_ViewportTransform != null;
    protected int m_CurrentRowNo => m_CurrentItemNo / SubAxisItemCount;

    protected override int LinesBeforeView => 1;
    /// <summary>The list's own count is one of lines here.</summary>
    protected override int WantedItems => Math.Max(m_instantateItemCount, (m_ItemList.Count + SubAxisItemCount - 1) / SubAxisItemCount) * SubAxisItemCount;
    protected override float ScrollPosition => MathF.Abs(AnchoredPosition) <= ANCHORED_POSITION_THRESHOLD ? 0f : AnchoredPosition;

    /// <summary>Back to the first line, with the objects.</summary>
    public void ResetScrollPos(ScrollView scrollView)
    {
        ToStart(scrollView.Content!);
        RefreshItemList();
    }

    public Node? GetItemBase() => m_ItemBase;

    /// <summary>Whether an object at a place of the world can be seen, but for a small part of it.</summary>
    public ICON_VIEWPORT_STATE GetIconViewportState(Vector3 position)
    {
        if (m_ViewportTransform == null)
            return ICON_VIEWPORT_STATE.NONE;
        var height = m_ItemBase!.Size.Y * (IsCalculateScale ? m_ItemBase.LocalScale.Y : 1f);
        var offset = height * m_ViewItemSizeOffsetRate;
        var y = m_ViewportTransform.InverseTransformPoint(position).Y;
        var top = y - offset;
        var bottom = y - (height - offset);
        var view = m_ViewportTransform.Rect;
        if (view.YMax < top || view.Y > bottom)
            return ICON_VIEWPORT_STATE.OUT;
        return view.Y < bottom || view.YMax > top ? ICON_VIEWPORT_STATE.IN : ICON_VIEWPORT_STATE.NONE;
    }

    protected override void _updateItems()
    {
        SkipUnseen();
        Recycle(remember ??= (index, item) => m_UpdateItemList[item] = index);
        for (var i = 0; i < m_UpdateItemList.Count; i++)
        {
            var (item, index) = m_UpdateItemList.GetAt(i);
            onUpdateItem?.Invoke(index, item);
        }
        m_UpdateItemList.Clear();
    }

    protected override void Place(Node item, int index)
    {
        var place = index % SubAxisItemCount;
        if (place < 0)
            place += SubAxisItemCount;
        var (along, across) = direction == Direction.Horizontal ? (ItemScaleX, ItemScaleY) : (ItemScaleY, ItemScaleX);
        item.AnchoredPosition = At((index - place) / SubAxisItemCount * along, place * across);
    }
}
