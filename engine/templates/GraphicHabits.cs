using System.Globalization;
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>What a screen file need not say: a picture with borders is sliced, and without a size it has its own; a text without one runs on.</summary>
static class GraphicHabits
{
    const string Slice = "slice";

    /// <summary>Attributes that are no fields.</summary>
    public static bool Knows(object owner, string attribute) => owner is Image && attribute == Slice;

    public static void Apply(Graphic graphic, Markup element, Markup place)
    {
        var node = graphic.Node;
        var isFree = place["size"] is null && place["offsets"] is null && node.AnchorMin == node.AnchorMax;
        if (graphic is Text text)
            text.OverflowsWidth |= isFree && element["overflowsWidth"] is null;
        if (graphic is not Image { Sprite: { } sprite } image)
            return;

        if (element[Slice] is { } width && float.TryParse(width, CultureInfo.InvariantCulture, out var border))
            image.Sprite = sprite = new(sprite.Texture, sprite.Area, sprite.Pivot, new Vector4(border * sprite.PixelsPerUnit), sprite.PixelsPerUnit)
            {
                Name = sprite.Name, FullSize = sprite.FullSize, TrimOffset = sprite.TrimOffset
            };
        if (sprite.Border != Vector4.Zero && element["kind"] is null)
            image.Kind = ImageKind.Sliced;
        if (isFree)
            node.SizeDelta = sprite.Size;
    }
}
