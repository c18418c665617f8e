/*
 * Answers which graphics lie under a window point. Collect walks the ordered canvases from the
 * last to the first, and Search goes down each tree, carrying the canvas in force and whether the
 * groups so far let touches through. A true from Search ends the whole walk. The canvas list is
 * static and shared between calls, so two searches must not overlap.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Finds what lies under a window point: the picture's own order, from the front to the back.</summary>
static class TouchSearch
{
    static readonly List<Canvas> canvases = [];

    internal static void Collect(Vector2 screen, List<Graphic> found, bool onlyFirst)
    {
        found.Clear();
        Canvas.CollectInOrder(canvases);
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            // Search begins at the canvas itself, so what the groups above it allow is worked out
            // beforehand.
            if (Search(canvases[i].Node, canvases[i], canvases[i], screen, TakesTouches(canvases[i].Node.Parent), found, onlyFirst))
                return;
        }
    }

    /// <summary>The groups of this object and of all above it let touches through to it.</summary>
    static bool TakesTouches(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<CanvasGroup>() is not { Enabled: true } group)
                continue;
            if (!group.BlocksTouches)
                return false;
            if (group.IgnoresParentGroups)
                return true;
        }
        return true;
    }

    /// <summary>Children lie before their parent, later ones before earlier ones. True when nothing more is wanted.</summary>
    static bool Search(Node node, Canvas apart, Canvas canvas, Vector2 screen, bool takes, List<Graphic> found, bool onlyFirst)
    {
        if (!node.Active || node.Destroyed)
            return false;
        Graphic? graphic = null;
        ITouchFilter? filter = null;
        var components = node.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Enabled || component.Destroyed)
                continue;
            if (component is ITouchFilter own)
                filter = own;
            switch (component)
            {
                case Graphic seen: graphic = seen; break;
                // A group that ignores its parents starts afresh: takes may come in false and
                // still turn true here, for this object and all below it.
                case CanvasGroup group: takes = group.BlocksTouches && (group.IgnoresParentGroups || takes); break;
                case Mask when !Contains(node, canvas, screen, null): return false;
                case Canvas nested:
                    // A canvas with its own order is passed over inside another's tree, or it
                    // would be met at the wrong depth; apart is the one this walk began with.
                    if (nested.OverridesOrder && !ReferenceEquals(nested, apart))
                        return false;
                    canvas = nested;
                    break;
            }
        }

        var children = node.ChildList;
        for (var i = children.Count - 1; i >= 0; i--)
            if (Search(children[i], apart, canvas, screen, takes, found, onlyFirst))
                return true;

        if (graphic is not { TakesTouches: true } || !takes || !canvas.TakesTouches || !Contains(node, canvas, screen, filter))
            return false;
        found.Add(graphic);
        return onlyFirst;
    }

    /// <summary>
    /// A point that ToLocal can't place counts as outside. With no filter, null != false holds and
    /// the rectangle alone decides.
    /// </summary>
    static bool Contains(Node node, Canvas canvas, Vector2 screen, ITouchFilter? filter) =>
        canvas.ToLocal(node, screen) is { } local && node.Rect.Contains(local) && filter?.Accepts(local) != false;
}
