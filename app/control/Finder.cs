using System.Numerics;
using Tomoshibi.Engine;

namespace Tomoshibi.App.Control;

/// <summary>Finds what a player would see: by object name, by the end of a path, or by the text that is shown.</summary>
static class Finder
{
    public static Node? Find(string name)
    {
        foreach (var node in Shown())
            if (Matches(node, name))
                return node;
        foreach (var node in Shown())
            if (node.Get<Text>() is { IsActiveAndEnabled: true } text && text.Value == name)
                return node;
        return null;
    }

    /// <summary>All texts in drawing order, of everything or below one object.</summary>
    public static string[] Texts(string? below)
    {
        var nodes = below is null ? Shown() : Below(Shown(below));
        return [.. from node in nodes let text = node.Get<Text>() where text is { IsActiveAndEnabled: true, Value.Length: > 0 } select text.Value];
    }

    public static object? Describe(Node? node)
    {
        if (node == null)
            return null;
        var (min, max) = ScreenArea(node);
        return new { path = node.Path, text = node.GetInChildren<Text>()?.Value, x = min.X, y = min.Y, width = max.X - min.X, height = max.Y - min.Y };
    }

    /// <summary>The point where a finger reaches the object, or what keeps it from there.</summary>
    public static (Vector2 Point, string? Hindrance) Reach(string name)
    {
        var node = Find(name);
        if (node == null)
            return (default, NotShown(name));
        if (node.GetInParents<Canvas>() == null)
            return WorldPlace.Reach(node);
        var (min, max) = ScreenArea(node);
        var point = (min + max) / 2f;
        var front = Pointers.Under(point).FirstOrDefault();
        if (front == null)
            return (point, $"nothing takes touches at {node.Path}");
        if (!IsAround(front.Node, node) && !IsAround(node, front.Node))
            return (point, $"{node.Path} is covered by {front.Node.Path}");
        return (point, IsOnItsWay(node) ? $"{node.Path} does not come to rest" : null);
    }

    /// <summary>A panel around it is opening or closing; most take no taps then.</summary>
    static bool IsOnItsWay(Node node)
    {
        for (var around = node; around != null; around = around.Parent)
            if (around.Get<Animator>() is { IsActiveAndEnabled: true, State.Name: "Open" or "Close" })
                return true;
        return false;
    }

    public static Node Shown(string name)
    {
        var node = Find(name);
        return node != null ? node : throw new InvalidOperationException(NotShown(name));
    }

    static string NotShown(string name) => $"{name} is not shown; there are {string.Join(", ", Texts(null).Take(40))}";

    static bool IsAround(Node outer, Node inner)
    {
        for (var node = inner; node != null; node = node.Parent)
            if (ReferenceEquals(node, outer))
                return true;
        return false;
    }

    static bool Matches(Node node, string name) =>
        node.Name == name || (name.Contains('/') && ("/" + node.Path).EndsWith("/" + name, StringComparison.Ordinal));

    static (Vector2 Min, Vector2 Max) ScreenArea(Node node)
    {
        var canvas = node.GetInParents<Canvas>();
        if (canvas == null)
            return WorldPlace.Of(node).Area;
        var first = canvas.ToScreen(node.TransformPoint(new(node.Rect.Min, 0)));
        var second = canvas.ToScreen(node.TransformPoint(new(node.Rect.Max, 0)));
        return (Vector2.Min(first, second), Vector2.Max(first, second));
    }

    /// <summary>Active objects, those drawn last first: scenes above the residents' level come as they lie.</summary>
    public static IEnumerable<Node> Shown() =>
        Scenes.Loaded.Append(Scenes.Resident).Reverse().SelectMany(scene => scene.Roots.ToArray()).SelectMany(Below);

    public static IEnumerable<Node> Below(Node node) =>
        !node.ActiveInScene || node.Get<CanvasGroup>() is { Alpha: < 0.05f } ? [] : node.Children.ToArray().SelectMany(Below).Prepend(node);
}
