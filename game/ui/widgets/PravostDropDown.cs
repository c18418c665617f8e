namespace Tomoshibi;

/// <summary>A drop-down list whose owner can take over what a tap and a cancel do.</summary>
public sealed class PravostDropDown : Dropdown
{
    [Wired(Optional = true)] Node? m_CancelObject;

    public Action<PointerEvent>? OnPointerClickEvent { get; set; }
    public Action? OnCancelEvent { get; set; }
    public Node? CancelObject => m_CancelObject;

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (OnPointerClickEvent is { } taken)
            taken(pointer);
        else
            base.OnPointerClick(pointer);
    }

    public override void OnCancel()
    {
        if (OnCancelEvent is { } taken)
            taken();
        else
            base.OnCancel();
    }

    /// <summary>The rows of the open list.</summary>
    public List<Node> GetItems() => Node.GetAll<Toggle>().ConvertAll(static toggle => toggle.Node);
    public List<T> GetItems<T>() where T : class => Node.GetAll<T>();
    public ScrollView? GetScrollRect() => GetInChildren<ScrollView>();
    /// <summary>Lies behind an open list and closes it.</summary>
    public Node? GetBlockerObject() => Node.FindAnywhere("Blocker");
}
