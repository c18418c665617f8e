namespace Tomoshibi.Engine;

/// <summary>Shows which part of something long is seen, and moves it.</summary>
public sealed class ScrollBar : Selectable, IDrag
{
    const float ShortestHandle = 0.08f, AllSeen = 0.999f;

    float position, share = 1f, grip;
    Node? handle;

    public bool Vertical { get; set; } = true;
    /// <summary>Fills the seen part of its parent.</summary>
    public Node? Handle { get => handle; set { handle = value; Show(); } }
    /// <summary>0 is left and bottom, 1 right and top.</summary>
    public float Position { get => position; set { position = value; Show(); } }
    /// <summary>The part that is seen at once, from 0 to 1; where all of it is seen, there is no bar.</summary>
    public float Share { get => share; set { share = value; ShowIf(share < AllSeen); Show(); } }

    /// <summary>The player moved it.</summary>
    public event Action<float>? Moved;

    float Length => Math.Clamp(share, ShortestHandle, 1f);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (Place(pointer) is not { } place)
            return;
        var start = Math.Clamp(position, 0f, 1f) * (1f - Length);
        grip = place >= start && place <= start + Length ? place - start : Length / 2f;
        Follow(place);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (Place(pointer) is { } place)
            Follow(place);
    }

    void Follow(float place)
    {
        if (!IsPressed || Length >= 1f)
            return;
        Position = Math.Clamp((place - grip) / (1f - Length), 0f, 1f);
        Moved?.Invoke(position);
    }

    float? Place(PointerEvent pointer)
    {
        var track = handle?.Parent ?? Node;
        if (GetInParents<Canvas>()?.ToLocal(track, pointer.Position) is not { } point)
            return null;
        var rect = track.Rect;
        return Vertical ? (point.Y - rect.Y) / rect.Height : (point.X - rect.X) / rect.Width;
    }

    void ShowIf(bool isNeeded)
    {
        if (handle is not null)
            handle.Active = isNeeded;
        if (Get<Image>() is { } rail)
            rail.Enabled = isNeeded;
    }

    /// <summary>Pulled over the end, the handle gets shorter there.</summary>
    void Show()
    {
        if (handle is null)
            return;
        var start = position * (1f - Length);
        var end = Math.Clamp(start + Length, ShortestHandle / 2f, 1f);
        start = Math.Clamp(start, 0f, 1f - ShortestHandle / 2f);
        handle.AnchorMin = Vertical ? handle.AnchorMin with { Y = start } : handle.AnchorMin with { X = start };
        handle.AnchorMax = Vertical ? handle.AnchorMax with { Y = end } : handle.AnchorMax with { X = end };
    }
}
