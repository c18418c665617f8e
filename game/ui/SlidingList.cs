namespace Tomoshibi;

/// <summary>
/// How a list comes and goes: its frame by the machine "frame_two_sides", the rows that are seen one after another. Its owner serves it
/// once a frame and names the rows each time they are about to move.
/// </summary>
public sealed class SlidingList(Animator animator, InfiniteScroll rows, ScrollView view, Action nameRows)
{
    readonly PanelSwitch left = new(animator, "FrameInLoop", "FrameOutLoop"), right = new(animator, "FrameInLoop", "RightFrameOutLoop");

    /// <summary>From the upper one down.</summary>
    public List<SlideContentCtrl> Rows { get; } = [];
    public bool IsOpen => left.IsOpen;
    public bool IsClose => left.IsClose;
    public bool IsRightClose => right.IsClose;
    public bool IsComplete => Rows.TrueForAll(static row => row.IsFInish());

    public void OpenRq() => Come(left);
    public void RightOpenRq() => Come(right);
    public void CloseRq() => Go(left);
    /// <param name="isRowByRow">Otherwise the frame takes them along as they stand.</param>
    public void RightCloseRq(bool isRowByRow = true) => Go(right, isRowByRow);

    /// <summary>Adds the rows that are seen.</summary>
    public void NameRows(Func<Node, SlideContentCtrl> slideOf)
    {
        Rows.Clear();
        if (!view.Node.Active)
            return;
        rows.RefreshItemList();
        Rows.AddRange(rows.m_ItemList.Where(static row => row.Active).Select(slideOf));
    }

    public void SetTime(float time)
    {
        foreach (var row in Rows)
            row.SetTime(time);
    }

    public void Serve()
    {
        left.Serve(() => StartSlide("FrameIn"), () => StartSlide("FrameOut"));
        right.Serve(() => StartSlide("RightIn"), () => StartSlide("RightOut"));
    }

    /// <summary>Brings a row to the upper edge, as far as the list reaches.</summary>
    public void SetScrollPosition(int index, int count)
    {
        var end = Math.Max(rows.ItemScale * count + rows.Tail - (view.View.Alive() ?? view.Node).Size.Y, 0f);
        rows.Node.AnchoredPosition = rows.Node.AnchoredPosition with { Y = Math.Min(rows.ItemScale * Math.Clamp(index, 0, Math.Max(count - 1, 0)), end) };
    }

    /// <summary>Where the list begins and ends in its panel.</summary>
    public void SetOffsets(float bottom, float top)
    {
        view.Node.OffsetMin = view.Node.OffsetMin with { Y = bottom };
        view.Node.OffsetMax = view.Node.OffsetMax with { Y = top };
    }

    /// <summary>Where the camera shows the list; nothing without one.</summary>
    public Vector4? PlaceOnScreen => Camera.Main.Alive() is { } camera ? OutGameUtility.GetScreenPointFromLocalRect(view.Node, animator.Node, camera) : null;

    void Come(PanelSwitch side)
    {
        side.OpenRq();
        Prepare(static (row, place) => row.SlideInSetUp(place));
    }

    void Go(PanelSwitch side, bool isRowByRow = true)
    {
        view.StopMovement();
        side.CloseRq();
        if (isRowByRow)
            Prepare(static (row, place) => row.SlideOutSetUp(place));
        else
            nameRows();
    }

    void Prepare(Action<SlideContentCtrl, int> setUp)
    {
        nameRows();
        for (var i = 0; i < Rows.Count; i++)
            setUp(Rows[i], i);
    }

    void StartSlide(string trigger)
    {
        animator.SetTrigger(trigger);
        foreach (var row in Rows)
            row.OnStartSlide();
    }
}
