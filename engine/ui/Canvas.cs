using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Draws the interface elements below it. One inside another may have its own order.</summary>
public sealed class Canvas : Component
{
    int rootVersion = -1;
    Canvas? root;

    public CanvasMode Mode { get; set; }
    public Camera? Camera { get; set; }
    public float PlaneDistance { get; set; } = 100f;
    [SortingLayer] public string SortingLayer { get; set; } = "Default";
    public int SortingOrder { get; set; }
    /// <summary>A nested canvas is drawn by its own order, not by its place in the tree.</summary>
    public bool OverridesOrder { get; set; }
    /// <summary>Elements below it can be touched.</summary>
    public bool TakesTouches { get; set; } = true;
    /// <summary>On a root canvas: every tap below it counts, also one so soon after another that a menu would take it for the same.</summary>
    public bool TakesFastTaps { get; set; }
    /// <summary>Window pixels for one unit.</summary>
    public float ScaleFactor => Window.Size.Y / Window.CanvasHeight;

    /// <summary>The outermost canvas around this one: it decides how all of them are seen.</summary>
    public Canvas Root
    {
        get
        {
            if (rootVersion == Display.TreeVersion && root is not null)
                return root;
            root = this;
            for (var node = Node.Parent; node is not null; node = node.Parent)
                if (node.Get<Canvas>() is { } above)
                    root = above;
            rootVersion = Display.TreeVersion;
            return root;
        }
    }

    /// <summary>What lies below it may measure the screen as soon as it is made.</summary>
    protected internal override void OnEnable()
    {
        if (ReferenceEquals(Root, this))
            Place();
    }

    /// <summary>It lies over everything that cameras draw; without its camera, a canvas for one does so too.</summary>
    internal bool IsOverlay => Mode == CanvasMode.Overlay || (Mode == CanvasMode.Camera && Camera == null);

    /// <summary>It has its own place in the order, instead of one among the elements around it.</summary>
    internal bool IsDrawnApart => OverridesOrder || ReferenceEquals(Root, this);

    internal bool IsSeenBy(Camera camera)
    {
        var outer = Root;
        return !outer.IsOverlay && camera.Sees(outer.Node) && (outer.Mode == CanvasMode.World || ReferenceEquals(outer.Camera, camera));
    }

    /// <summary>Where a world point of this canvas is seen, in window pixels from the lower left.</summary>
    public Vector2 ToScreen(Vector3 world)
    {
        var outer = Root;
        if (outer.IsOverlay)
            return new Vector2(world.X, world.Y) * ScaleFactor + Window.Size / 2f;
        var camera = outer.Camera != null ? outer.Camera : Engine.Camera.Main;
        if (camera == null)
            return default;
        var screen = camera.WorldToScreen(world);
        return new(screen.X, screen.Y);
    }

    /// <summary>The point of an object's own plane that is seen at a window point; null when the plane is seen from its edge.</summary>
    public Vector2? ToLocal(Node node, Vector2 screen)
    {
        var outer = Root;
        if (!Matrix4x4.Invert(node.ToWorld, out var inverse))
            return null;
        Vector3 origin, direction;
        if (outer.IsOverlay)
        {
            origin = new((screen - Window.Size / 2f) / ScaleFactor, 0f);
            direction = Vector3.UnitZ;
        }
        else
        {
            var camera = outer.Camera != null ? outer.Camera : Engine.Camera.Main;
            if (camera == null)
                return null;
            (origin, direction) = camera.ScreenToRay(screen);
        }
        origin = Vector3.Transform(origin, inverse);
        direction = Vector3.TransformNormal(direction, inverse);
        if (MathF.Abs(direction.Z) < 1e-9f)
            return null;
        var local = origin - direction * (origin.Z / direction.Z);
        return new(local.X, local.Y);
    }

    /// <summary>The nearest canvas around a renderer, or null.</summary>
    internal static Canvas? Around(Renderer renderer)
    {
        if (renderer.CanvasVersion != Display.TreeVersion)
        {
            renderer.CanvasAround = renderer.Node.GetInParents<Canvas>();
            renderer.CanvasVersion = Display.TreeVersion;
        }
        return renderer.CanvasAround;
    }

    /// <summary>The order of two outermost canvases over everything that cameras draw.</summary>
    internal static int CompareOverlays(Canvas left, Canvas right)
    {
        var (layer, other) = (SortingLayers.Rank(left.SortingLayer), SortingLayers.Rank(right.SortingLayer));
        return layer != other ? layer.CompareTo(other)
            : left.SortingOrder != right.SortingOrder ? left.SortingOrder.CompareTo(right.SortingOrder)
            : left.Number.CompareTo(right.Number);
    }

    /// <summary>All canvases that touches can reach, in the order in which they are drawn.</summary>
    internal static void CollectInOrder(List<Canvas> target)
    {
        target.Clear();
        foreach (var canvas in Display.Canvases)
            if (!canvas.Destroyed && canvas.IsDrawnApart)
                target.Add(canvas);
        target.Sort(static (left, right) =>
        {
            var (a, b) = (left.Root, right.Root);
            if (a.IsOverlay != b.IsOverlay)
                return a.IsOverlay ? 1 : -1;
            if (!a.IsOverlay && DepthOf(a) != DepthOf(b))
                return DepthOf(a).CompareTo(DepthOf(b));
            if (a.IsOverlay && !ReferenceEquals(a, b))
                return CompareOverlays(a, b);
            var (layer, other) = (SortingLayers.Rank(left.SortingLayer), SortingLayers.Rank(right.SortingLayer));
            return layer != other ? layer.CompareTo(other)
                : left.SortingOrder != right.SortingOrder ? left.SortingOrder.CompareTo(right.SortingOrder)
                : !a.IsOverlay && a.PlaneDistance != b.PlaneDistance ? b.PlaneDistance.CompareTo(a.PlaneDistance)
                : left.Number.CompareTo(right.Number);
        });

        static float DepthOf(Canvas canvas) => canvas.Camera != null ? canvas.Camera.Depth : 0f;
    }

    /// <summary>Gives every outermost canvas the size of the picture, and its place before its camera.</summary>
    internal static void PlaceAll()
    {
        foreach (var canvas in Display.Canvases)
            if (!canvas.Destroyed && ReferenceEquals(canvas.Root, canvas))
                canvas.Place();
    }

    void Place()
    {
        if (Mode == CanvasMode.World)
            return;
        var aspect = Window.Size.X / Window.Size.Y;
        var (position, rotation, scale) = (Vector3.Zero, Quaternion.Identity, 1f);
        if (!IsOverlay)
        {
            var camera = Camera!;
            aspect = camera.Aspect;
            rotation = camera.Node.Rotation;
            position = camera.Node.Position + Vector3.Transform(new(0, 0, PlaneDistance), rotation);
            scale = camera.HeightAt(PlaneDistance) / Window.CanvasHeight;
        }
        var size = new Vector2(aspect * Window.CanvasHeight, Window.CanvasHeight);
        if (Node.Pivot != new Vector2(0.5f))
            Node.Pivot = new(0.5f);
        if (Vector2.DistanceSquared(Node.Size, size) > 1e-6f)
            Node.SetSize(size.X, size.Y);
        if (Vector3.DistanceSquared(Node.WorldScale, new(scale)) > 1e-12f)
            Node.WorldScale = new(scale);
        if (MathF.Abs(Quaternion.Dot(Node.Rotation, rotation)) < 0.9999999f)
            Node.Rotation = rotation;
        if (Vector3.DistanceSquared(Node.Position, position) > 1e-8f)
            Node.Position = position;
    }
}
