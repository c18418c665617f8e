/*
 * Draws a canvas by walking its nodes depth first: a node's graphic, then its renderers, then its
 * children, so later ones lie on top. Opacity, clip and mask depth travel in the shared Batch
 * instead of in parameters; each method that changes them for a subtree must put them back before
 * it returns, or the siblings that follow inherit them. Masks take one of three ways: a pixel
 * clip, a mask that the batch takes on itself, or a shape drawn before and after the children.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Draws the elements of one canvas in the order of the tree, with the groups and masks around them.</summary>
static class CanvasPainter
{
    internal static void Draw(Canvas canvas, Batch batch)
    {
        // Starts at the parent, because the walk multiplies in the group on the canvas's own node
        // itself.
        batch.Alpha = AlphaAround(canvas.Node.Parent);
        Draw(canvas.Node, batch, canvas);
    }

    /// <summary>Opacity that the groups of this object and of all above it leave.</summary>
    static float AlphaAround(Node? node)
    {
        var alpha = 1f;
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<CanvasGroup>() is not { Enabled: true } group)
                continue;
            // A group that ignores its parents still counts itself: 0.5 below such a group of 0.8
            // gives 0.4, whatever lies above.
            alpha *= group.Alpha;
            if (group.IgnoresParentGroups)
                break;
        }
        return alpha;
    }

    static void Draw(Node node, Batch batch, Canvas canvas)
    {
        if (!node.Active || node.Destroyed)
            return;
        var before = batch.Alpha;
        Mask? mask = null;
        Graphic? graphic = null;
        var hasRenderer = false;
        var components = node.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Enabled || component.Destroyed)
                continue;
            switch (component)
            {
                case Graphic found: graphic = found; break;
                case Renderer: hasRenderer = true; break;
                case CanvasGroup group: batch.Alpha = group.IgnoresParentGroups ? group.Alpha : batch.Alpha * group.Alpha; break;
                case Mask found: mask = found; break;
                // A nested canvas with its own order is left out here with its whole subtree. A
                // group earlier in the list may have changed the opacity already, so it is reset
                // before leaving. The canvas being drawn is exempt, or it would stop at its own
                // node.
                case Canvas nested when nested.OverridesOrder && !ReferenceEquals(nested, canvas):
                    batch.Alpha = before;
                    return;
            }
        }

        // A picture mask that does not show itself hides its graphic here, yet the graphic still
        // gives the shape for the children below.
        if (graphic is not null && (mask is null || mask.ByRectangle || mask.ShowsItself))
            Draw(graphic, batch);
        if (hasRenderer)
            DrawRenderers(components, batch);

        var children = node.ChildList;
        if (children.Count > 0)
        {
            // A picture mask without an enabled graphic has no shape, and its children are not
            // drawn.
            if (mask is null)
                DrawChildren(children, batch, canvas);
            else if (mask.ByRectangle)
                DrawInRectangle(node, children, batch, canvas);
            else if (graphic is not null)
                DrawInPicture(graphic, children, batch, canvas);
        }
        batch.Alpha = before;
    }

    static void DrawChildren(List<Node> children, Batch batch, Canvas canvas)
    {
        for (var i = 0; i < children.Count; i++)
            Draw(children[i], batch, canvas);
    }

    static void Draw(Graphic graphic, Batch batch)
    {
        // Opacity is tested first, so an invisible graphic is not asked for its mesh.
        if (batch.Alpha > 0f && graphic.Mesh() is { Triangles.Count: > 0 } && !IsOutside(graphic, batch))
            graphic.Draw(batch);
    }

    static void DrawRenderers(List<Component> components, Batch batch)
    {
        // Renderers with an order of their own are passed over, even though they set hasRenderer.
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Renderer { Enabled: true, Destroyed: false, HasOwnOrder: false } renderer)
                renderer.Draw(batch);
    }

    /// <summary>An upright rectangle cuts by whole pixels and costs nothing; a turned one is a mask like any other.</summary>
    static void DrawInRectangle(Node node, List<Node> children, Batch batch, Canvas canvas)
    {
        var rect = node.Rect;
        var first = batch.Pass.ToPixels(node.TransformPoint(new(rect.X, rect.Y, 0)));
        var second = batch.Pass.ToPixels(node.TransformPoint(new(rect.X, rect.YMax, 0)));
        var third = batch.Pass.ToPixels(node.TransformPoint(new(rect.XMax, rect.YMax, 0)));
        // Two neighbouring sides must run along the pixel axes within 0.1 pixel; the second case
        // lets quarter turns through.
        var isUpright = (MathF.Abs(first.X - second.X) < 0.1f && MathF.Abs(second.Y - third.Y) < 0.1f)
            || (MathF.Abs(first.Y - second.Y) < 0.1f && MathF.Abs(second.X - third.X) < 0.1f);
        if (!isUpright)
        {
            ReadOnlySpan<Vertex> plate =
            [
                new(new(rect.X, rect.Y, 0), Color.White, default),
                new(new(rect.X, rect.YMax, 0), Color.White, default),
                new(new(rect.XMax, rect.YMax, 0), Color.White, default),
                new(new(rect.XMax, rect.Y, 0), Color.White, default),
            ];
            // Beginning and end draw the same plate, so that the second takes back just what the
            // first marked.
            BeginMask(batch, plate, [0, 1, 2, 2, 3, 0], node.ToWorld, Texture.White);
            DrawChildren(children, batch, canvas);
            EndMask(batch, plate, [0, 1, 2, 2, 3, 0], node.ToWorld, Texture.White);
            return;
        }

        var before = batch.Clip;
        // Opposite corners are sorted, since a mirrored or quarter-turned rectangle swaps them.
        var min = Vector2.Min(first, third);
        var max = Vector2.Max(first, third);
        var (left, bottom) = ((int)MathF.Round(min.X), (int)MathF.Round(min.Y));
        // Edges are rounded, not the width: 10.4 to 20.6 becomes 10 to 21, so rectangles that
        // share an edge also share the pixel border.
        batch.Clip = new ClipArea(left, bottom, (int)MathF.Round(max.X) - left, (int)MathF.Round(max.Y) - bottom).Inside(before);
        if (!batch.Clip.IsEmpty)
            DrawChildren(children, batch, canvas);
        batch.Clip = before;
    }

    static void DrawInPicture(Graphic graphic, List<Node> children, Batch batch, Canvas canvas)
    {
        var mesh = graphic.Mesh();
        // If the batch takes the picture as its mask, no shape is drawn and the depth stays. The
        // mask is cleared afterwards so that it does not reach later siblings.
        if (batch.TryMask(mesh.Corners, graphic.Node.ToWorld, graphic.Texture))
        {
            DrawChildren(children, batch, canvas);
            batch.Mask = null;
            return;
        }
        BeginMask(batch, mesh.Corners, mesh.Indices, graphic.Node.ToWorld, graphic.Texture);
        DrawChildren(children, batch, canvas);
        EndMask(batch, mesh.Corners, mesh.Indices, graphic.Node.ToWorld, graphic.Texture);
    }

    static void BeginMask(Batch batch, ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangles, in Matrix4x4 toWorld, Texture? texture)
    {
        DrawMask(batch, MaskStep.Deeper, corners, triangles, toWorld, texture);
        // The depth rises after the shape is drawn and falls after it is drawn again in EndMask,
        // so the children and the closing shape see the same depth.
        batch.MaskDepth++;
    }

    static void EndMask(Batch batch, ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangles, in Matrix4x4 toWorld, Texture? texture)
    {
        DrawMask(batch, MaskStep.Flatter, corners, triangles, toWorld, texture);
        batch.MaskDepth--;
    }

    static void DrawMask(Batch batch, MaskStep step, ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangles, in Matrix4x4 toWorld, Texture? texture)
    {
        var alpha = batch.Alpha;
        // The shape is drawn at full opacity, so a faded group does not alter its mask; its own
        // opacity returns for the children.
        batch.Alpha = 1f;
        batch.MaskStep = step;
        batch.Draw(corners, triangles, toWorld, texture, null, Color.White);
        batch.MaskStep = MaskStep.None;
        batch.Alpha = alpha;
    }

    /// <summary>Rows of a long list that are scrolled away cost nothing.</summary>
    static bool IsOutside(Graphic graphic, Batch batch)
    {
        if (batch.Clip == ClipArea.None)
            return false;
        var bounds = graphic.Bounds;
        var node = graphic.Node;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            // Bit 0 of i picks the side and bit 1 the height, so i = 2 is the upper left corner.
            // All four are needed, because a turned graphic may reach furthest with any of them.
            var point = batch.Pass.ToPixels(node.TransformPoint(new((i & 1) == 0 ? bounds.X : bounds.XMax, (i & 2) == 0 ? bounds.Y : bounds.YMax, 0)));
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        var clip = batch.Clip;
        // Only a box wholly beyond one side is skipped; one that just touches the clip is still
        // drawn.
        return max.X < clip.X || max.Y < clip.Y || min.X > clip.X + clip.Width || min.Y > clip.Y + clip.Height;
    }
}
