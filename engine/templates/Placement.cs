/*
 * Turns the attributes of an object element into the layout values of its node. Apply walks the
 * known attributes in a fixed order and hands each one present to Set, which picks a case by the
 * name and the form of the value and reads numbers through PlainValue.Floats. It then looks for
 * attributes it does not know. A bad value does not stop the rest, so a node may be partly set
 * when Apply returns false.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>The attributes of an object itself: where it stands, how large it is, and whether it is shown.</summary>
static class Placement
{
    /// <summary>
    /// Fractions of the parent area, with x from left to right and y from bottom to top. Equal Min
    /// and Max pin the node to a point; where they differ, it stretches with the parent along that
    /// axis.
    /// </summary>
    static readonly Dictionary<string, (Vector2 Min, Vector2 Max)> anchors = new(StringComparer.Ordinal)
    {
        ["top-left"] = At(0, 1), ["top"] = At(0.5f, 1), ["top-right"] = At(1, 1),
        ["left"] = At(0, 0.5f), ["center"] = At(0.5f, 0.5f), ["right"] = At(1, 0.5f),
        ["bottom-left"] = At(0, 0), ["bottom"] = At(0.5f, 0), ["bottom-right"] = At(1, 0),
        ["fill"] = (new(0, 0), new(1, 1)),
        ["fill-top"] = (new(0, 1), new(1, 1)), ["fill-middle"] = (new(0, 0.5f), new(1, 0.5f)), ["fill-bottom"] = (new(0, 0), new(1, 0)),
        ["fill-left"] = (new(0, 0), new(0, 1)), ["fill-center"] = (new(0.5f, 0), new(0.5f, 1)), ["fill-right"] = (new(1, 0), new(1, 1)),
    };

    /// <summary>Sets what the element says; false with the attribute's name when a value can't be read or an attribute is unknown.</summary>
    public static bool Apply(Node node, Markup element, out string wrong)
    {
        wrong = "";
        // In this order whatever the order in the file: offsets and places count from the anchors and the pivot.
        foreach (var attribute in (string[])["layer", "active", "anchor", "pivot", "size", "at", "offsets", "turn", "scale"])
            if (element[attribute] is { } value && !Set(node, attribute, value))
                wrong = $"{attribute}=\"{value}\" can't be read";
        // The names name and partial are let through here but set nothing on the node. With
        // several faults, the last one found is the one reported.
        foreach (var attribute in element.Attributes.Keys)
            if (attribute is not ("name" or "layer" or "active" or "anchor" or "pivot" or "size" or "at" or "offsets" or "turn" or "scale" or "partial"))
                wrong = $"an object has no attribute {attribute}";
        return wrong.Length == 0;
    }

    /// <summary>
    /// The order of the cases matters, because Floats lets a single number stand for all. A value
    /// that fits no case ends in the default and counts as unreadable.
    /// </summary>
    static bool Set(Node node, string attribute, string value)
    {
        switch (attribute)
        {
            case "layer":
                node.Layer = value;
                return true;
            case "active" when value is "true" or "false":
                node.Active = value == "true";
                return true;
            case "anchor" when anchors.TryGetValue(value, out var preset):
                (node.AnchorMin, node.AnchorMax) = preset;
                return true;
            // The parts are counted first, so a lone number is refused as an anchor instead of
            // filling both axes.
            case "anchor" when value.Split(',').Length == 2 && PlainValue.Floats(value, 2) is { } point:
                node.AnchorMin = node.AnchorMax = new(point[0], point[1]);
                return true;
            case "anchor" when value.Split(',').Length == 4 && PlainValue.Floats(value, 4) is { } area:
                (node.AnchorMin, node.AnchorMax) = (new(area[0], area[1]), new(area[2], area[3]));
                return true;
            // Only presets that are a point can be a pivot; "fill" goes on to the next case, is no
            // number and fails.
            case "pivot" when anchors.TryGetValue(value, out var preset) && preset.Min == preset.Max:
                node.Pivot = preset.Min;
                return true;
            case "pivot" when PlainValue.Floats(value, 2) is { } pivot:
                node.Pivot = new(pivot[0], pivot[1]);
                return true;
            case "size" when PlainValue.Floats(value, 2) is { } size:
                node.SizeDelta = new(size[0], size[1]);
                return true;
            case "at" when value.Split(',').Length == 3 && PlainValue.Floats(value, 3) is { } place:
                // This writes zeros to x and y, so it must come before the anchored position,
                // which then sets them.
                node.LocalPosition = new(0, 0, place[2]);
                node.AnchoredPosition = new(place[0], place[1]);
                return true;
            case "at" when PlainValue.Floats(value, 2) is { } place:
                node.AnchoredPosition = new(place[0], place[1]);
                return true;
            // Distances inward from left, bottom, right and top, hence the minus for the far
            // corner: "10,20,30,40" gives OffsetMin (10, 20) and OffsetMax (-30, -40), and "8"
            // insets each side by 8.
            case "offsets" when PlainValue.Floats(value, 4) is { } inward:
                node.OffsetMin = new(inward[0], inward[1]);
                node.OffsetMax = new(-inward[2], -inward[3]);
                return true;
            // A lone number turns about z only. It must be caught before the next case, where "90"
            // would become 90 about all three axes.
            case "turn" when value.Split(',').Length == 1 && PlainValue.Floats(value, 1) is { } degrees:
                node.LocalEulerAngles = new(0, 0, degrees[0]);
                return true;
            case "turn" when PlainValue.Floats(value, 3) is { } angles:
                node.LocalEulerAngles = new(angles[0], angles[1], angles[2]);
                return true;
            // Two numbers leave z at 1, while a single one goes to the next case and scales all
            // three axes.
            case "scale" when value.Split(',').Length == 2 && PlainValue.Floats(value, 2) is { } scale:
                node.LocalScale = new(scale[0], scale[1], 1f);
                return true;
            case "scale" when PlainValue.Floats(value, 3) is { } scale:
                node.LocalScale = new(scale[0], scale[1], scale[2]);
                return true;
            default:
                return false;
        }
    }

    static (Vector2, Vector2) At(float x, float y) => (new(x, y), new(x, y));
}
