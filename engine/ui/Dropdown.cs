namespace Tomoshibi.Engine;

/// <summary>A choice from a list that opens below it. Its list is built on opening, with an object named "Blocker" that closes it.</summary>
public class Dropdown : Selectable
{
    public List<string> Options { get; } = [];
    public int Value { get; set; }
    public Text? Caption { get; set; }
    public Node? Template { get; set; }
    public bool IsOpen { get; protected set; }
    public event Action<int>? ValueChanged;
    /// <summary>Replaceable: what a press and a cancel do.</summary>
    public virtual void Show() { }
    public virtual void Hide() { }
    protected void RaiseValueChanged() => ValueChanged?.Invoke(Value);
}
