namespace Tomoshibi.Engine;

/// <summary>An on-off switch; of those with the same group name under one parent only one is on.</summary>
public class Toggle : Selectable
{
    public bool IsOn { get; set; }
    public Graphic? Mark { get; set; }
    public string Group { get; set; } = "";
    public event Action<bool>? ValueChanged;
    protected void RaiseValueChanged() => ValueChanged?.Invoke(IsOn);
}
