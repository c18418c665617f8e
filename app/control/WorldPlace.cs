using System.Numerics;
using Tomoshibi.Engine;

namespace Tomoshibi.App.Control;

/// <summary>Where objects that lie on no canvas are seen.</summary>
static class WorldPlace
{
    /// <summary>Around what the object shows, or the point where it stands if that has no size. Without a distance no camera shows it.</summary>
    public static ((Vector2 Min, Vector2 Max) Area, float? Distance) Of(Node node)
    {
        var camera = CameraFor(node);
        if (camera == null)
            return default;
        var shown = node.GetInChildren<Renderer>();
        var (place, extent) = shown != null && shown.Extent != default ? (shown.Node, shown.Extent) : (node, default);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in (Vector2[])[extent.Min, extent.Max, new(extent.X, extent.YMax), new(extent.XMax, extent.Y)])
        {
            var screen = camera.WorldToScreen(place.TransformPoint(new(corner, 0f)));
            (min, max) = (Vector2.Min(min, new(screen.X, screen.Y)), Vector2.Max(max, new(screen.X, screen.Y)));
        }
        return ((min, max), camera.WorldToScreen(place.Position).Z);
    }

    /// <summary>
    /// The point where a finger meets the object, or what keeps it from there.
    /// A canvas before it is no hindrance: in a fight it takes the touches for the world behind.
    /// </summary>
    public static (Vector2 Point, string? Hindrance) Reach(Node node)
    {
        var ((min, max), distance) = Of(node);
        var point = (min + max) / 2f;
        return (point, distance is null ? $"no camera shows {node.Path}"
            : distance < 0f || !new Rect(0, 0, Window.Size.X, Window.Size.Y).Contains(point) ? $"{node.Path} lies outside of the picture"
            : null);
    }

    /// <summary>The main one if it sees the object, else the one that draws last.</summary>
    static Camera? CameraFor(Node node)
    {
        if (Camera.Main != null && Camera.Main.Sees(node))
            return Camera.Main;
        return Finder.Shown().Select(static other => other.Get<Camera>()).OfType<Camera>()
            .Where(camera => camera.IsActiveAndEnabled && camera.Target is null && camera.Sees(node)).MaxBy(static camera => camera.Depth);
    }
}
