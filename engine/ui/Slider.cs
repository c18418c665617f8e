using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A value between two bounds. Setting it raises the same event as a drag, and only when it changes.</summary>
public class Slider : Selectable, IDrag
{
    float min, max = 1f, value;
    bool wholeSteps, vertical;
    Node? handle, fillArea;
    /// <summary>Where on the handle the finger took it.</summary>
    float grip;

    public float Min { get => min; set { min = value; Value = this.value; } }
    public float Max { get => max; set { max = value; Value = this.value; } }
    public bool WholeSteps { get => wholeSteps; set { wholeSteps = value; Value = this.value; } }
    /// <summary>Runs from the bottom to the top instead of from left to right.</summary>
    public bool Vertical { get => vertical; set { vertical = value; ShowValue(); } }
    /// <summary>Stands at the value, in its parent's rectangle.</summary>
    public Node? Handle { get => handle; set { handle = value; ShowValue(); } }
    /// <summary>Reaches from the beginning to the value.</summary>
    public Node? FillArea { get => fillArea; set { fillArea = value; ShowValue(); } }

    public float Value
    {
        get => value;
        set
        {
            var next = Math.Min(Math.Max(wholeSteps ? MathF.Round(value) : value, min), Math.Max(min, max));
            if (next == this.value)
                return;
            this.value = next;
            ShowValue();
            RaiseValueChanged();
        }
    }

    /// <summary>The value's place between the bounds, from 0 to 1.</summary>
    public float Ratio
    {
        get => max > min ? (value - min) / (max - min) : 0f;
        set => Value = min + (max - min) * value;
    }

    public event Action<float>? ValueChanged;
    /// <summary>The finger let go.</summary>
    public event Action? Released;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsPressed)
            return;
        grip = 0f;
        if (handle is not null && ToLocal(handle, pointer) is { } onHandle && handle.Rect.Contains(onHandle))
            grip = vertical ? onHandle.Y : onHandle.X;
        Follow(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        var held = IsPressed;
        base.OnPointerUp(pointer);
        if (held)
            RaiseReleased();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsPressed)
            Follow(pointer);
    }

    protected void RaiseValueChanged() => ValueChanged?.Invoke(Value);
    protected void RaiseReleased() => Released?.Invoke();

    void Follow(PointerEvent pointer)
    {
        var track = handle?.Parent ?? Node;
        if (ToLocal(track, pointer) is not { } point)
            return;
        var rect = track.Rect;
        var (length, place) = vertical ? (rect.Height, point.Y - rect.Y) : (rect.Width, point.X - rect.X);
        if (length > 0f)
            Ratio = Math.Clamp((place - grip) / length, 0f, 1f);
    }

    Vector2? ToLocal(Node node, PointerEvent pointer) => GetInParents<Canvas>()?.ToLocal(node, pointer.Position);

    void ShowValue()
    {
        var ratio = Ratio;
        if (handle is not null)
        {
            handle.AnchorMin = vertical ? handle.AnchorMin with { Y = ratio } : handle.AnchorMin with { X = ratio };
            handle.AnchorMax = vertical ? handle.AnchorMax with { Y = ratio } : handle.AnchorMax with { X = ratio };
        }
        if (fillArea is not null)
            fillArea.AnchorMax = vertical ? fillArea.AnchorMax with { Y = ratio } : fillArea.AnchorMax with { X = ratio };
    }
}
