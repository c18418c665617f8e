namespace Tomoshibi.Engine;

/// <summary>A value between two bounds. Setting it raises the same event as a drag, and only when it changes.</summary>
public class Slider : Selectable
{
    public float Min { get; set; }
    public float Max { get; set; } = 1f;
    public bool WholeSteps { get; set; }
    public float Value { get; set; }
    public Node? Handle { get; set; }
    public Node? FillArea { get; set; }
    public event Action<float>? ValueChanged;
    public event Action? Released;
    protected void RaiseValueChanged() => ValueChanged?.Invoke(Value);
    protected void RaiseReleased() => Released?.Invoke();
}
