using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Tomoshibi.Engine;

/// <summary>Draws everything: cameras by depth, then canvases.</summary>
public static class Display
{
    static readonly Roster<Camera> cameras = new();
    static readonly Roster<Renderer> renderers = new();
    static readonly Roster<Canvas> canvases = new();
    /// <summary>One is filled while the other still holds the last picture.</summary>
    static Batch batch = new(), lastBatch = new();
    static readonly Batch extraBatch = new();
    /// <summary>Everything is drawn here first: software devices blend faster in a texture than in a window.</summary>
    static readonly RenderTexture picture = new((int)Window.CanvasWidth, (int)Window.CanvasHeight);
    static readonly Material plainCopy = new(Shader.Default) { Blend = Blend.Opaque };
    static readonly StillPart still = new(picture);
    static int drawnFrame = -1, drawnSession;
    static readonly List<Camera> ordered = [];
    static readonly List<Layer> layers = [];
    static readonly Comparison<Layer> layerOrder = static (left, right) => Layer.Compare(left, right);
    static readonly Comparison<Camera> cameraOrder = static (left, right) =>
        left.Target is null != right.Target is null ? (left.Target is null ? 1 : -1)
        : left.Depth != right.Depth ? left.Depth.CompareTo(right.Depth) : left.Number.CompareTo(right.Number);

    /// <summary>
    /// One thing to be drawn: a canvas, or a renderer with its own place in the order.
    /// What lies below an overlay is ordered within it, whatever its own layer says.
    /// </summary>
    readonly record struct Layer(Component Source, int Rank, int Order, float Distance, Canvas? Overlay = null)
    {
        internal static int Compare(in Layer left, in Layer right) =>
            !ReferenceEquals(left.Overlay, right.Overlay) ? Canvas.CompareOverlays(left.Overlay!, right.Overlay!)
            : left.Rank != right.Rank ? left.Rank.CompareTo(right.Rank)
            : left.Order != right.Order ? left.Order.CompareTo(right.Order)
            : left.Distance != right.Distance ? right.Distance.CompareTo(left.Distance)
            : left.Source.Number.CompareTo(right.Source.Number);
    }

    /// <summary>What the graphics device calls itself.</summary>
    public static string DeviceName => Gpu.Name;

    internal static List<Canvas> Canvases => canvases.Members;
    /// <summary>Rises with every change of what is shown and in which order.</summary>
    internal static int TreeVersion { get; private set; }

    internal static Camera? MainCamera
    {
        get
        {
            Camera? main = null;
            foreach (var camera in cameras.Members)
                if (camera.Target is null && (main is null || Earlier(camera, main)))
                    main = camera;
            return main;

            static bool Earlier(Camera camera, Camera other) =>
                camera.Sees("Default") != other.Sees("Default") ? camera.Sees("Default") : camera.Number < other.Number;
        }
    }

    /// <summary>Draws one picture and shows it. Without an open window, or with one that is put away, it does nothing.</summary>
    public static void Draw()
    {
        if (!Window.IsOpen || Window.IsMinimized)
            return;
        try
        {
            if (Compose() || Window.IsUncovered)
                Show();
        }
        catch (Exception exception)
        {
            // Nothing can be built on half a picture.
            still.Forget();
            Frame.Fail(null, "picture", exception);
        }
    }

    /// <summary>The last picture as PNG bytes.</summary>
    public static byte[] Capture() => Window.IsOpen ? CaptureTexture().EncodePng() : [];

    /// <summary>The last picture as a texture. Where frames pass without being drawn, it is drawn now.</summary>
    public static Texture CaptureTexture()
    {
        if (!Window.IsOpen)
            return new(Window.Width, Window.Height);
        if (drawnFrame < Clock.FrameCount - 1 || drawnSession != Gpu.Session)
            Compose();
        Gpu.Api.BindFramebuffer(FramebufferTarget.Framebuffer, picture.BindFrame());
        var pixels = ReadPixels(0, 0, picture.Width, picture.Height);
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return Texture.FromPixels(picture.Width, picture.Height, pixels);
    }

    internal static void TreeChanged() => TreeVersion++;

    internal static void Enter(Component component)
    {
        switch (component)
        {
            case Renderer renderer: renderers.Add(renderer); break;
            case Canvas canvas: canvases.Add(canvas); break;
            case Camera camera: cameras.Add(camera); break;
            case Collider collider: Collider.Active.Add(collider); break;
        }
        TreeVersion++;
    }

    internal static void Leave(Component component)
    {
        switch (component)
        {
            case Renderer renderer: renderers.Remove(renderer); break;
            case Canvas canvas: canvases.Remove(canvas); break;
            case Camera camera: cameras.Remove(camera); break;
            case Collider collider: Collider.Active.Remove(collider); break;
        }
        TreeVersion++;
    }

    /// <summary>Rows from the top, of the framebuffer that is bound.</summary>
    internal static unsafe byte[] ReadPixels(int x, int y, int width, int height)
    {
        var read = new byte[width * height * 4];
        Gpu.Api.PixelStore(PixelStoreParameter.PackAlignment, 4);
        fixed (byte* start = read)
            Gpu.Api.ReadPixels(x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        var row = new byte[width * 4];
        for (int top = 0, bottom = height - 1; top < bottom; top++, bottom--)
        {
            var upper = read.AsSpan(top * row.Length, row.Length);
            var lower = read.AsSpan(bottom * row.Length, row.Length);
            upper.CopyTo(row);
            lower.CopyTo(upper);
            row.CopyTo(lower);
        }
        return read;
    }

    /// <summary>One camera's picture now, outside the order of the frame.</summary>
    internal static void Render(Camera camera)
    {
        if (!Window.IsOpen)
            return;
        Gpu.FreeReleased();
        extraBatch.Reset();
        PrepareRenderers(extraBatch);
        Draw(extraBatch, camera);
        Painter.Send(extraBatch, picture);
        foreach (var pass in extraBatch.Passes)
        {
            Painter.Paint(pass, picture);
            if (pass.Target is { } target)
                target.Version++;
        }
        still.Forget();
    }

    /// <summary>False when the picture is the last one again.</summary>
    static bool Compose()
    {
        Gpu.FreeReleased();
        (batch, lastBatch) = (lastBatch, batch);
        batch.Reset();
        Canvas.PlaceAll();
        picture.Resize(Window.Width, Window.Height);
        PrepareRenderers(batch);

        // Black wherever nothing is drawn.
        var ground = batch.BeginPass(null, new(0, 0, Window.Width, Window.Height), Matrix4x4.Identity);
        (ground.Clear, ground.ClearsDepth) = (Color.Black, true);
        batch.Leave();

        ordered.Clear();
        foreach (var camera in cameras.Members)
            if (!camera.Destroyed)
                ordered.Add(camera);
        ordered.Sort(cameraOrder);
        foreach (var camera in ordered)
            Draw(batch, camera);
        DrawOverlay(batch);

        (drawnFrame, drawnSession) = (Clock.FrameCount, Gpu.Session);
        var isChanged = still.Paint(batch);
        // Only now: after a window was put away, this picture is the first chance for all that has waited meanwhile.
        Texture.FreeUnseen();
        return isChanged;
    }

    /// <summary>
    /// Draws the picture into the window; beside it is black.
    /// The device goes on with it while the next frame begins, which a plain copy would not allow.
    /// </summary>
    static void Show()
    {
        extraBatch.Reset();
        var window = extraBatch.BeginPass(null, new((int)Window.Corner.X, (int)Window.Corner.Y, picture.Width, picture.Height), Matrix4x4.Identity);
        extraBatch.Draw(new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1), Matrix4x4.Identity, picture, plainCopy, Color.White);
        extraBatch.Leave();
        Painter.Send(extraBatch, null);
        if (Window.FullSize != Window.Size)
        {
            Gpu.Api.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            Gpu.Api.ClearColor(0, 0, 0, 1);
            Gpu.Api.Clear(ClearBufferMask.ColorBufferBit);
        }
        Painter.Paint(window, null);
        Window.Show();
    }

    static void PrepareRenderers(Batch batch)
    {
        foreach (var renderer in renderers.Members)
            if (!renderer.Destroyed)
                renderer.Prepare(batch);
    }

    static void Draw(Batch batch, Camera camera)
    {
        var area = camera.Area;
        var viewport = new ClipArea((int)area.X, (int)area.Y, (int)MathF.Round(area.Width), (int)MathF.Round(area.Height));
        var view = camera.ViewMatrix;
        var pass = batch.BeginPass(camera.Target, viewport, view * camera.Projection);
        pass.Clear = camera.Clear == CameraClear.Color ? camera.Background : null;
        pass.ClearsDepth = camera.Clear != CameraClear.Nothing;
        batch.Camera = camera;

        layers.Clear();
        foreach (var renderer in renderers.Members)
            if (!renderer.Destroyed && camera.Sees(renderer.Node) && BelongsTo(renderer, camera))
                layers.Add(new(renderer, SortingLayers.Rank(renderer.SortingLayer), renderer.SortingOrder, Distance(renderer.Middle, view)));
        foreach (var canvas in canvases.Members)
            if (!canvas.Destroyed && canvas.IsDrawnApart && canvas.IsSeenBy(camera))
                layers.Add(new(canvas, SortingLayers.Rank(canvas.SortingLayer), canvas.SortingOrder, Distance(canvas.Node.Position, view)));
        SortLayers();

        batch.WritesDepth = true;
        foreach (var layer in layers)
            if (layer.Source is Renderer renderer)
                renderer.DrawSolid(batch);
        batch.WritesDepth = false;
        DrawLayers(batch);
        batch.Leave();
        batch.Camera = null;
    }

    static void DrawOverlay(Batch batch)
    {
        layers.Clear();
        foreach (var canvas in canvases.Members)
            if (!canvas.Destroyed && canvas.IsDrawnApart && canvas.Root.IsOverlay)
                layers.Add(new(canvas, SortingLayers.Rank(canvas.SortingLayer), canvas.SortingOrder, 0f, canvas.Root));
        foreach (var renderer in renderers.Members)
            if (!renderer.Destroyed && renderer.HasOwnOrder && Canvas.Around(renderer) is { } around && around.Root.IsOverlay)
                layers.Add(new(renderer, SortingLayers.Rank(renderer.SortingLayer), renderer.SortingOrder, 0f, around.Root));
        if (layers.Count == 0)
            return;
        SortLayers();

        var width = Window.Size.X / Window.Size.Y * Window.CanvasHeight;
        var projection = new Matrix4x4(2f / width, 0, 0, 0, 0, 2f / Window.CanvasHeight, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1);
        batch.BeginPass(null, new(0, 0, Window.Width, Window.Height), projection);
        DrawLayers(batch);
        batch.Leave();
    }

    /// <summary>From one picture to the next the order rarely changes.</summary>
    static void SortLayers()
    {
        var sorted = CollectionsMarshal.AsSpan(layers);
        for (var i = 1; i < sorted.Length; i++)
            if (Layer.Compare(sorted[i - 1], sorted[i]) > 0)
            {
                sorted.Sort(layerOrder);
                return;
            }
    }

    static void DrawLayers(Batch batch)
    {
        foreach (var layer in layers)
        {
            batch.Alpha = 1f;
            if (layer.Source is Canvas canvas)
                CanvasPainter.Draw(canvas, batch);
            else
                ((Renderer)layer.Source).Draw(batch);
        }
    }

    /// <summary>Without a canvas around it every camera draws it; with one, only the canvas's own, and only if it has its own order.</summary>
    static bool BelongsTo(Renderer renderer, Camera camera) =>
        Canvas.Around(renderer) is not { } canvas || (renderer.HasOwnOrder && canvas.Root.IsSeenBy(camera));

    static float Distance(Vector3 point, in Matrix4x4 view) => point.X * view.M13 + point.Y * view.M23 + point.Z * view.M33 + view.M43;
}
