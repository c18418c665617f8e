namespace Tomoshibi.Engine;

/// <summary>A plain pressable element with a replaceable action.</summary>
public sealed class Button : Selectable
{
    public Action? Clicked { get; set; }
}
