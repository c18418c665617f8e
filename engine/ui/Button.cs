namespace Tomoshibi.Engine;

/// <summary>A plain pressable element with a replaceable action.</summary>
public sealed class Button : Selectable, IPointerClick
{
    public Action? Clicked { get; set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            Clicked?.Invoke();
    }
}
