namespace Tomoshibi.Engine;

/// <summary>Text that the player types, with the system's Japanese input method.</summary>
public class InputField : Selectable
{
    public Text? Shown { get; set; }
    public Text? Placeholder { get; set; }
    public string Value { get; set; } = "";
    /// <summary>0 takes any number.</summary>
    public int CharacterLimit { get; set; }
    public bool DigitsOnly { get; set; }
    public bool IsSecret { get; set; }
    public bool ManyLines { get; set; }
    public bool IsFocused { get; protected set; }
    public event Action<string>? ValueChanged;
    public event Action<string>? EndEdit;
    public virtual void Activate() { }
    public virtual void Deactivate() { }
    protected void RaiseValueChanged() => ValueChanged?.Invoke(Value);
    protected void RaiseEndEdit() => EndEdit?.Invoke(Value);
}
