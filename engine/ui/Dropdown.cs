/*
 * Copies Template when shown, gives the copy a row for each option and lays a clear, stretched
 * button beneath it. A row's toggle leads to Choose, which sets Value and then calls Hide; the
 * button calls Hide directly. The fields list and blocker hold the two made objects from Show
 * until Hide, and IsOpen keeps a second Show from making another pair. Value is an index into
 * Options, and its setter refreshes the caption through ShowValue.
 */
namespace Tomoshibi.Engine;

/// <summary>
/// A choice from a list. The list is copied from a hidden template on opening, its first <see cref="Toggle"/> once for each option;
/// an object named "Blocker" behind it closes it.
/// </summary>
public class Dropdown : Selectable, IPointerClick, ICancel, ISelect
{
    /// <summary>Over everything else that is on a canvas.</summary>
    const int ListOrder = 30000;

    Node? list, blocker;
    int value;

    public List<DropdownOption> Options { get; set; } = [];
    public Text? Caption { get; set; }
    public Image? CaptionPicture { get; set; }
    public Node? Template { get; set; }
    public bool IsOpen { get; protected set; }
    /// <summary>The open list.</summary>
    public Node? List => list != null ? list : null;

    public int Value
    {
        get => value;
        set
        {
            // Clamped only when there are options: with three, 7 becomes 2 and -1 becomes 0. While
            // Options is empty the number is kept as given, so it can be set before the options
            // are.
            var next = Options.Count == 0 ? value : Math.Clamp(value, 0, Options.Count - 1);
            var changed = next != this.value;
            this.value = next;
            ShowValue();
            if (changed)
                RaiseValueChanged();
        }
    }

    public event Action<int>? ValueChanged;

    /// <summary>Shows the chosen option again, after the options changed.</summary>
    public void ShowValue()
    {
        // An index outside Options gives null, and Fill then empties the caption and switches the
        // picture off.
        var option = value >= 0 && value < Options.Count ? Options[value] : null;
        Fill(Caption, CaptionPicture, option);
    }

    /// <summary>Replaceable: what a press and a cancel do.</summary>
    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            Show();
    }

    public virtual void OnCancel()
    {
        if (!IsOpen)
            return;
        Input.Use(Key.Escape);
        Hide();
    }
    public virtual void OnSelect() { }
    public virtual void OnDeselect() { }

    public virtual void Show()
    {
        if (IsOpen || Template == null)
            return;
        IsOpen = true;
        var template = Template;
        list = Node.Copy(template, template.Parent);
        list.Name = "Dropdown List";
        var canvas = list.Ensure<Canvas>();
        canvas.OverridesOrder = true;
        canvas.SortingOrder = ListOrder;
        list.Active = true;
        if (list.GetInChildren<Toggle>(withInactive: true) is { } row)
            AddRows(list, row.Node);
        AddBlocker();
    }

    public virtual void Hide()
    {
        IsOpen = false;
        Destroy(list);
        Destroy(blocker);
        list = blocker = null;
    }

    protected internal override void Start()
    {
        base.Start();
        if (Options.Count > 0)
            ShowValue();
    }

    protected internal override void OnDisable()
    {
        // The blocker hangs under the root found by AddBlocker, so disabling this object alone
        // would leave it there to take touches.
        if (IsOpen)
            Hide();
        base.OnDisable();
    }

    protected void RaiseValueChanged() => ValueChanged?.Invoke(Value);

    void AddRows(Node list, Node template)
    {
        var content = template.Parent!;
        var (height, start) = (template.Size.Y, template.AnchoredPosition);
        for (var i = 0; i < Options.Count; i++)
        {
            // The lambda needs its own copy: i is one variable for the whole loop and would equal
            // Options.Count by the time a row is tapped.
            var index = i;
            var row = Node.Copy(template, content);
            row.Name = $"Item {i}: {Options[i].Text}";
            row.AnchoredPosition = start - new System.Numerics.Vector2(0f, height * i);
            var parts = row.Get<DropdownRow>();
            Fill(parts is not null ? parts.Caption : row.GetInChildren<Text>(withInactive: true), parts?.Picture, Options[i]);
            var choice = row.Get<Toggle>()!;
            // Set before the handler is attached, or marking the current row would already count
            // as a choice.
            choice.IsOn = i == value;
            // A tap on the chosen row puts it out, which is an answer too.
            choice.ValueChanged += _ => Choose(index);
            row.Active = true;
        }
        template.Active = false;

        var all = height * Options.Count;
        if (!ReferenceEquals(content, list))
            content.SetSize(height: all);
        var scroll = list.GetInChildren<ScrollView>(withInactive: true);
        // The rim is the list's height outside the scroll view. With a list of 200, a view of 180
        // and three rows of 30, the list shrinks to 90 + 20 = 110; it is not enlarged for longer
        // content.
        var rim = scroll != null && scroll.View != null ? list.Size.Y - scroll.View.Size.Y : 0f;
        if (all + rim < list.Size.Y)
            list.SetSize(height: all + rim);
        // Runs from 1 at the first option to 0 at the last, so index 2 of five gives 0.5. A single
        // option would divide by zero.
        if (scroll != null && Options.Count > 1)
            scroll.NormalizedPosition = new(0f, 1f - (float)Math.Max(0, value) / (Options.Count - 1));
    }

    void AddBlocker()
    {
        var root = GetInParents<Canvas>() is { } canvas ? canvas.Root.Node : Node.Root;
        blocker = new Node("Blocker", root) { AnchorMin = System.Numerics.Vector2.Zero, AnchorMax = System.Numerics.Vector2.One, Layer = Node.Layer };
        var order = blocker.Add<Canvas>();
        order.OverridesOrder = true;
        order.SortingOrder = ListOrder - 1;
        // Needs the canvas that Show put on the list, so AddBlocker must come after that step.
        order.SortingLayer = list!.Get<Canvas>()!.SortingLayer = root.Get<Canvas>()?.SortingLayer ?? order.SortingLayer;
        blocker.Add<Image>().Color = Color.Clear;
        blocker.Add<Button>().Clicked = Hide;
    }

    /// <summary>
    /// ValueChanged is raised while the list is still open. Tapping the current option raises
    /// nothing, but closes the list as well.
    /// </summary>
    void Choose(int index)
    {
        Value = index;
        Hide();
    }

    static void Fill(Text? caption, Image? picture, DropdownOption? option)
    {
        if (caption != null)
            caption.Value = option?.Text ?? "";
        if (picture == null)
            return;
        picture.Sprite = option?.Picture;
        picture.Enabled = option?.Picture is not null;
    }
}
