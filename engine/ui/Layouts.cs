using System.Numerics;
using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>Arranges layout groups once a frame, and tells components that their object's size changed.</summary>
public static class Layouts
{
    /// <summary>A group inside another one may need its neighbour's answer; deeper circles settle in the next frame.</summary>
    const int MaximumRounds = 4;

    static readonly List<LayoutGroup> groups = [];
    static readonly List<ContentFitter> fitters = [];
    static readonly List<(Component Component, Vector2 Size)> watching = [];
    static readonly Dictionary<Type, bool> watches = [];
    static float drawnHeight = Window.CanvasHeight;

    /// <summary>Arranges the groups at and below an object at once, also while it is hidden.</summary>
    public static void Now(Node node)
    {
        List<LayoutGroup> below = [];
        List<ContentFitter> fitting = [];
        Collect(node, below, fitting);
        for (var round = 0; round < MaximumRounds; round++)
            if (!Arrange(below, fitting, force: round == 0))
                return;
    }

    static void Collect(Node node, List<LayoutGroup> below, List<ContentFitter> fitting)
    {
        if (node.Get<LayoutGroup>() is { Enabled: true } group)
            below.Add(group);
        if (node.Get<ContentFitter>() is { Enabled: true } fitter)
            fitting.Add(fitter);
        foreach (var child in node.Children)
            if (child.Active)
                Collect(child, below, fitting);
    }

    internal static void Run()
    {
        if (drawnHeight != Window.Size.Y)
        {
            // Characters are drawn at the size at which they are seen.
            drawnHeight = Window.Size.Y;
            Font.RaiseRebuilt();
        }

        SortByDepth();
        for (var round = 0; round < MaximumRounds; round++)
            if (!Arrange(groups, fitters, force: false))
                break;
        TellSizes();
    }

    /// <summary>
    /// Widths first, because heights of texts follow from them.
    /// What fits itself to its content comes from the inside out, groups from the outside in.
    /// </summary>
    static bool Arrange(List<LayoutGroup> groups, List<ContentFitter> fitters, bool force)
    {
        var changed = false;
        for (var axis = 0; axis < 2; axis++)
        {
            for (var i = fitters.Count - 1; i >= 0; i--)
                changed |= fitters[i].Fit(axis == 1);
            for (var i = 0; i < groups.Count; i++)
                changed |= groups[i].Arrange(axis == 1, force);
        }
        return changed;
    }

    internal static void Enter(LayoutGroup group) => groups.Add(group);
    internal static void Leave(LayoutGroup group) => groups.RemoveSame(group);
    internal static void Enter(ContentFitter fitter) => fitters.Add(fitter);
    internal static void Leave(ContentFitter fitter) => fitters.RemoveSame(fitter);

    /// <summary>A component begins to take part in frames; its object's present size is news to it.</summary>
    internal static void Watch(Component component)
    {
        if (Watches(component.GetType()))
            watching.Add((component, new(float.NaN)));
    }

    internal static void Forget(Component component)
    {
        if (!Watches(component.GetType()))
            return;
        for (var i = watching.Count - 1; i >= 0; i--)
        {
            if (!ReferenceEquals(watching[i].Component, component))
                continue;
            watching.RemoveAt(i);
            return;
        }
    }

    static void TellSizes()
    {
        for (var i = 0; i < watching.Count; i++)
        {
            var (component, before) = watching[i];
            var size = component.Node.Size;
            if (size == before)
                continue;
            watching[i] = (component, size);
            Frame.Guard(component, nameof(Component.OnResized), component.OnResized);
        }
    }

    static bool Watches(Type type)
    {
        if (!watches.TryGetValue(type, out var known))
            watches[type] = known = type.GetMethod(nameof(Component.OnResized),
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);
        return known;
    }

    static void SortByDepth()
    {
        foreach (var group in groups)
            group.Depth = DepthOf(group.Node);
        foreach (var fitter in fitters)
            fitter.Depth = DepthOf(fitter.Node);

        // Nearly always sorted already, and this way of sorting allocates nothing.
        for (var i = 1; i < groups.Count; i++)
            for (var j = i; j > 0 && groups[j - 1].Depth > groups[j].Depth; j--)
                (groups[j - 1], groups[j]) = (groups[j], groups[j - 1]);
        for (var i = 1; i < fitters.Count; i++)
            for (var j = i; j > 0 && fitters[j - 1].Depth > fitters[j].Depth; j--)
                (fitters[j - 1], fitters[j]) = (fitters[j], fitters[j - 1]);
    }

    static int DepthOf(Node node)
    {
        var depth = 0;
        for (var above = node.Parent; above is not null; above = above.Parent)
            depth++;
        return depth;
    }
}
