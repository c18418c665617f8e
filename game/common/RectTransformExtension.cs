/*
 * Sets a node's anchors from named presets and changes single parts of its position and size. The
 * two combined methods check that the preset is of their kind, let AnchorChange set the anchors,
 * and then place the node.
 */
namespace Tomoshibi;

public static class RectTransformExtension
{
    /// <summary>
    /// Indexed by the number of the AnchorType, so both orders must match: nine points, whose two
    /// corners are equal, then four stretched presets. A height of 1 is the top.
    /// </summary>
    static readonly (Vector2 Min, Vector2 Max)[] presets =
    [
        (new(0f, 1f), new(0f, 1f)), (new(0.5f, 1f), new(0.5f, 1f)), (new(1f, 1f), new(1f, 1f)),
        (new(0f, 0.5f), new(0f, 0.5f)), (new(0.5f, 0.5f), new(0.5f, 0.5f)), (new(1f, 0.5f), new(1f, 0.5f)),
        (new(0f, 0f), new(0f, 0f)), (new(0.5f, 0f), new(0.5f, 0f)), (new(1f, 0f), new(1f, 0f)),
        (new(0f, 1f), new(1f, 1f)), (new(0f, 0.5f), new(1f, 0.5f)), (new(0f, 0f), new(1f, 0f)), (new(0f, 0f), new(1f, 1f)),
    ];

    public static void AnchorChange(this Node rect, AnchorType type)
    {
        // A value outside the presets is ignored and does not reach the array.
        if (type is < AnchorType.TopLeft or > AnchorType.StretchStretch)
            return;
        (rect.AnchorMin, rect.AnchorMax) = presets[(int)type];
    }

    /// <summary>Only for the nine points; a stretched preset changes nothing.</summary>
    public static void AnchorAndPositionChange(this Node rect, AnchorType type, Vector2 position)
    {
        if (type is < AnchorType.TopLeft or > AnchorType.BottomRight)
            return;
        // Anchors first, as the position is meant relative to them.
        rect.AnchorChange(type);
        rect.AnchoredPosition = position;
    }

    /// <summary>Only for the stretched presets; both offsets are distances inward.</summary>
    public static void AnchorAndOffSetChange(this Node rect, AnchorType type, Vector2 offsetMin, Vector2 offsetMax)
    {
        if (type is < AnchorType.TopStretch or > AnchorType.StretchStretch)
            return;
        rect.AnchorChange(type);
        rect.OffsetMin = offsetMin;
        // The far corner's offset points outward, so 10 inward is stored as -10.
        rect.OffsetMax = -offsetMax;
    }

    public static void SetAnchorPosition(this Node rect, float x, float y) => rect.AnchoredPosition = new(x, y);
    /// <summary>
    /// Each single-axis setter copies the present value and replaces one part, leaving the other as
    /// it was.
    /// </summary>
    public static void SetAnchorPositionX(this Node rect, float x) => rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    public static void SetAnchorPositionY(this Node rect, float y) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };
    public static void SetSizeDelta(this Node rect, float width, float height) => rect.SizeDelta = new(width, height);
    public static void SetSizeDeltaWidth(this Node rect, float width) => rect.SizeDelta = rect.SizeDelta with { X = width };
    public static void SetSizeDeltaHeight(this Node rect, float height) => rect.SizeDelta = rect.SizeDelta with { Y = height };
}
