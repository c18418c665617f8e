namespace Tomoshibi.Engine;

/// <summary>An on-off switch; of those with the same group name under one parent only one is on.</summary>
public class Toggle : Selectable, IPointerClick
{
    bool isOn;
    Graphic? mark;

    public string Group { get; set; } = "";
    /// <summary>Seen while the switch is on.</summary>
    public Graphic? Mark { get => mark; set { mark = value; ShowMark(); ShowState(); } }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            ShowMark();
            if (value && Group.Length > 0 && Node.Parent is { } parent)
                foreach (var sibling in parent.Children.ToArray())
                    if (!ReferenceEquals(sibling, Node) && sibling.Get<Toggle>() is { IsOn: true } other && other.Group == Group)
                        other.IsOn = false;
            RaiseValueChanged();
        }
    }

    public event Action<bool>? ValueChanged;

    /// <summary>The one that is on in a group can't be put out by itself.</summary>
    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable && !(isOn && Group.Length > 0))
            IsOn = !isOn;
    }

    protected void RaiseValueChanged() => ValueChanged?.Invoke(IsOn);

    /// <summary>The mark may cover the picture.</summary>
    protected override void ShowState()
    {
        base.ShowState();
        if (mark is not null && Target is not null)
            mark.Tint = Target.Tint;
    }

    void ShowMark()
    {
        if (mark is not null)
            mark.Enabled = isOn;
    }
}
