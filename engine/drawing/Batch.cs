/*
 * Gathers the triangles of a whole picture in two shared arrays, corners and indices, while passes
 * hold draw calls that only point to ranges in them. BeginPass or Begin saves the drawing state
 * and opens a pass; Leave or End must follow to restore it. Each draw goes through Dress for
 * texture and tint, Reserve for room, then writes its corners and indices, raises the counts and
 * calls Add, which extends the last call or starts a new one. Begin places its pass before the one
 * it interrupts, so list order is drawing order. Reset empties it all and keeps passes, masks and
 * arrays for reuse.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Tomoshibi.Engine;

/// <summary>
/// Collects everything that a picture consists of: triangles of any kind go into one stream, and what can be drawn together is.
/// The device sees nothing of it before the picture is whole.
/// </summary>
public sealed class Batch
{
    /// <summary>
    /// Texture pixels per picture pixel, along an edge, above which WatchSize asks for a smaller
    /// texture.
    /// </summary>
    const float ShrunkFrom = 2f;
    const int SmallestToShrink = 16;

    readonly List<DrawPass> passes = [];
    readonly Stack<DrawPass> spare = new();
    /// <summary>
    /// What Enter sets aside and Leave brings back; its depth is the number of open passes.
    /// </summary>
    readonly Stack<(DrawPass Pass, float Alpha, ClipArea Clip, int MaskDepth, MaskPicture? Mask)> outer = new();
    readonly List<MaskPicture> masks = [];
    /// <summary>
    /// How many of the pooled masks this picture has taken; those from here on are free for
    /// TryMask.
    /// </summary>
    int maskCount;
    /// <summary>
    /// Reserve may replace both arrays by larger ones, so take spans and references to them only
    /// after calling it.
    /// </summary>
    internal BatchCorner[] Corners = new BatchCorner[4096];
    internal int[] Indices = new int[8192];
    internal int CornerCount, IndexCount;
    /// <summary>
    /// Null until a pass is entered. Begin allows for that, but Add does not, so a pass must be
    /// open before anything is drawn.
    /// </summary>
    DrawPass pass = null!;

    internal Batch() { }

    /// <summary>The camera that is drawing; null on a canvas that lies over everything.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>Multiplied into the opacity of all that is drawn: the groups around an element set it.</summary>
    public float Alpha { get; set; } = 1f;

    internal List<DrawPass> Passes => passes;
    internal DrawPass Pass => pass;
    internal ClipArea Clip { get; set; } = ClipArea.None;
    internal int MaskDepth { get; set; }
    internal MaskStep MaskStep { get; set; }
    internal MaskPicture? Mask { get; set; }
    internal bool WritesDepth { get; set; }

    /// <summary>Draws a mesh: three entries of <paramref name="triangles"/> for each triangle, texture coordinates from the lower left.</summary>
    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> triangles, in Matrix4x4 toWorld, Texture? texture, Material? material, Color tint) =>
        Draw(vertices, triangles, toWorld, texture, material, tint, hasNoHoles: false);

    /// <summary>
    /// The parameter is scoped so that it may be pointed at the stack memory below. With hasNoHoles
    /// the caller vouches that the part shown is opaque, even if the texture as a whole is not.
    /// </summary>
    void Draw(scoped ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> triangles,
        in Matrix4x4 toWorld, Texture? texture, Material? material, Color tint, bool hasNoHoles)
    {
        if (triangles.IsEmpty || vertices.IsEmpty)
            return;
        if (!Dress(ref texture, material, ref tint))
            return;

        // A plain quad of a render texture is cut down to what was painted in it. The four corners
        // keep their order, so the triangle indices still fit.
        Span<Vertex> part = stackalloc Vertex[4];
        if (texture is RenderTexture picture && vertices.Length == 4 && material is null && MaskStep == MaskStep.None && Crop(picture.Painted, vertices, part))
            vertices = part;

        // The counts stay as they are until the corners prove visible; after an early return the
        // next draw simply writes over these entries.
        var start = Reserve(vertices.Length, triangles.Length);
        // X and Y scale the texture coordinates, Z and W shift them, which leads from 0..1 to the
        // texture's place in a larger one.
        var map = texture.UvMap;
        var add = material?.Blend == Blend.Add;
        var solid = tint.A >= 1f;
        // Corner opacity decides only for ordinary blending with the default shader. Mask steps,
        // other blends and other shaders can have an effect even where it is zero, so they count
        // as seen from the start.
        var isSeen = MaskStep != MaskStep.None
            || (material is not null && (material.Blend != Blend.Alpha || !ReferenceEquals(material.Shader, Shader.Default)));
        for (var i = 0; i < vertices.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            ref var corner = ref Corners[start + i];
            corner.Place = Vector3.Transform(vertex.Position, toWorld);
            corner.Uv = vertex.Uv * new Vector2(map.X, map.Y) + new Vector2(map.Z, map.W);
            corner.Uv2 = vertex.Uv2;
            corner.Color = Pack(vertex.Color, tint, add);
            solid &= vertex.Color.A >= 1f;
            isSeen |= vertex.Color.A > 0f;
        }
        // Many elements only catch touches.
        if (!isSeen)
            return;
        // Indices arrive counted from the mesh's own first corner: with start at 100, index 2
        // becomes 102.
        for (var i = 0; i < triangles.Length; i++)
            Indices[IndexCount + i] = start + triangles[i];

        // Both counts have to rise before Add, which finds the first index and corner by counting
        // back from them.
        CornerCount += vertices.Length;
        IndexCount += triangles.Length;
        Add(texture, material, triangles.Length, vertices.Length, solid && (hasNoHoles || texture.IsOpaque));
    }

    /// <summary>Draws an upright rectangle of a texture; <paramref name="uv"/> counts from 0 to 1.</summary>
    public void Draw(Rect place, Rect uv, in Matrix4x4 toWorld, Texture? texture, Material? material, Color tint)
    {
        if (!Dress(ref texture, material, ref tint))
            return;

        var start = Reserve(4, 6);
        var corners = Corners.AsSpan(start, 4);
        var origin = Vector3.Transform(new Vector3(place.X, place.Y, 0f), toWorld);
        // A row of the matrix is where one unit along that axis leads, so one transformed corner
        // and two edges give the other three. This holds as long as the matrix has no perspective.
        var right = new Vector3(toWorld.M11, toWorld.M12, toWorld.M13) * place.Width;
        var up = new Vector3(toWorld.M21, toWorld.M22, toWorld.M23) * place.Height;
        var map = texture.UvMap;
        var (left, bottom) = (uv.X * map.X + map.Z, uv.Y * map.Y + map.W);
        var (across, high) = (uv.Width * map.X, uv.Height * map.Y);
        var color = Pack(Color.White, tint, material?.Blend == Blend.Add);
        corners[0] = new() { Place = origin, Color = color, Uv = new(left, bottom) };
        corners[1] = new() { Place = origin + up, Color = color, Uv = new(left, bottom + high) };
        corners[2] = new() { Place = origin + up + right, Color = color, Uv = new(left + across, bottom + high) };
        corners[3] = new() { Place = origin + right, Color = color, Uv = new(left + across, bottom) };
        var indices = Indices.AsSpan(IndexCount, 6);
        (indices[0], indices[1], indices[2], indices[3], indices[4], indices[5]) = (start, start + 1, start + 2, start + 2, start + 3, start);
        CornerCount += 4;
        IndexCount += 6;
        Add(texture, material, 6, 4, tint.A >= 1f && texture.IsOpaque);
    }

    /// <summary>Draws a whole texture square by square: first those without holes, then those that blend; the empty ones not at all.</summary>
    internal void DrawCells(Rect place, TextureCells cells, in Matrix4x4 toWorld, Texture texture, Material? material, Color tint)
    {
        // The full squares go first, so that they can join into opaque calls instead of
        // alternating with blended ones.
        foreach (var full in (ReadOnlySpan<bool>)[true, false])
            for (var row = 0; row < cells.Rows; row++)
                for (var column = 0; column < cells.Columns; column++)
                {
                    if (cells.IsFull(column, row) != full || cells.IsEmpty(column, row))
                        continue;
                    // Neighbours have to meet in the very same points.
                    float X(int line) => Math.Min(1f, line * TextureCells.Size / (float)texture.Width);
                    float Y(int line) => 1f - Math.Min(1f, line * TextureCells.Size / (float)texture.Height);
                    ReadOnlySpan<Vertex> corners = [Corner(X(column), Y(row + 1)), Corner(X(column), Y(row)),
                        Corner(X(column + 1), Y(row)), Corner(X(column + 1), Y(row + 1))];
                    // In the first round the flag is true, so these squares may be opaque even if
                    // the texture has holes elsewhere.
                    Draw(corners, [0, 1, 2, 2, 3, 0], toWorld, texture, material, tint, full);
                }

        Vertex Corner(float x, float y) => new(new(place.X + place.Width * x, place.Y + place.Height * y, 0f), Color.White, new(x, y));
    }

    /// <summary>
    /// What follows, up to <see cref="End"/>, goes into a texture that is ready before anything else of this picture is drawn.
    /// Without a colour the old content stays. The projection leads to -1..1 on every axis.
    /// </summary>
    public void Begin(RenderTexture target, in Matrix4x4 projection, Color? clear)
    {
        // The new pass goes directly before the one being drawn. If the window pass W draws into A
        // and then B, and B into C on the way, the list becomes A, C, B, W, and each texture is
        // ready when it is needed.
        var inner = NewPass(target, new(0, 0, target.Width, target.Height), projection);
        inner.Clear = clear;
        inner.ClearsDepth = true;
        passes.Insert(pass is null ? passes.Count : passes.IndexOf(pass), inner);
        Enter(inner);
    }

    public void End()
    {
        // Only a pass that wipes to full transparency is measured, since only then is all outside
        // its corners known to be empty. Without a clear colour old content may lie anywhere. This
        // has to happen before Leave, while the pass is still current.
        if (pass is { Target: { } target, Clear.A: <= 0f })
            NotePainted(target);
        Leave();
    }

    /// <summary>A person fills a small part of his picture: the rest need not be wiped again, nor shown.</summary>
    void NotePainted(RenderTexture target)
    {
        // The limits start crossed over, so the first point sets both. Without any calls the later
        // Max keeps the area from getting a negative size.
        var size = new Vector2(target.Width, target.Height);
        Vector2 min = size, max = Vector2.Zero;
        foreach (ref readonly var call in CollectionsMarshal.AsSpan(pass.Calls))
            for (var i = call.FirstCorner; i < call.FirstCorner + call.CornerCount; i++)
            {
                var point = pass.ToPixels(Corners[i].Place);
                min = Vector2.Min(min, point);
                max = Vector2.Max(max, point);
            }
        // One pixel is added on each side for soft edges, then pixels become fractions: corners
        // from 33 to 63 in a width of 128 give 0.25 to 0.5.
        min = Vector2.Clamp(min - Vector2.One, Vector2.Zero, size) / size;
        max = Vector2.Max(min, Vector2.Clamp(max + Vector2.One, Vector2.Zero, size) / size);
        var before = target.Painted;
        target.Painted = new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

        // The area to wipe joins the old painted part with the new one, or remains of the former
        // picture would show. With 0.125 to 0.375 before and 0.25 to 0.5 now, a width of 128 is
        // wiped from 16 to 64. Rounding goes outwards.
        var low = Vector2.Min(min, new(before.X, before.Y)) * size;
        var high = Vector2.Max(max, new(before.XMax, before.YMax)) * size;
        pass.Wiped = new((int)low.X, (int)low.Y, (int)MathF.Ceiling(high.X) - (int)low.X, (int)MathF.Ceiling(high.Y) - (int)low.Y);
    }

    /// <summary>The part of an upright picture in which something was drawn.</summary>
    static bool Crop(Rect painted, ReadOnlySpan<Vertex> whole, Span<Vertex> part)
    {
        // Corners are expected as lower left, upper left, upper right, lower right; the checks on
        // the texture coordinates reject any other order, as well as mirrored or turned pictures
        // and colour gradients. It is also false when the whole texture is painted and nothing
        // could be saved.
        var (first, third) = (whole[0], whole[2]);
        var (from, across) = (first.Uv, third.Uv - first.Uv);
        if (across.X <= 0f || across.Y <= 0f || painted is { X: <= 0f, Y: <= 0f, Width: >= 1f, Height: >= 1f }
            || whole[1].Uv != new Vector2(from.X, third.Uv.Y) || whole[3].Uv != new Vector2(third.Uv.X, from.Y)
            || whole[1].Color != first.Color || third.Color != first.Color || whole[3].Color != first.Color)
            return false;
        // Turns the painted part into fractions of this quad. If it shows 0 to 0.5 of the texture
        // and 0.25 to 0.5 is painted, the result is 0.5 to 1. A painted part outside the quad
        // shrinks to zero size.
        var low = Vector2.Clamp((new Vector2(painted.X, painted.Y) - from) / across, Vector2.Zero, Vector2.One);
        var high = Vector2.Clamp((new Vector2(painted.XMax, painted.YMax) - from) / across, Vector2.Zero, Vector2.One);
        var (right, up) = (whole[3].Position - first.Position, whole[1].Position - first.Position);
        Vertex At(float x, float y) => new(first.Position + right * x + up * y, first.Color, from + across * new Vector2(x, y));
        (part[0], part[1], part[2], part[3]) = (At(low.X, low.Y), At(low.X, high.Y), At(high.X, high.Y), At(high.X, low.Y));
        return true;
    }

    /// <summary>
    /// Call it only when the passes have been used: their calls are cleared and the counts go back
    /// to zero, so later draws overwrite the corners. The arrays keep the size they have grown to.
    /// </summary>
    internal void Reset()
    {
        foreach (var old in passes)
        {
            old.Calls.Clear();
            old.Target = null;
            spare.Push(old);
        }
        passes.Clear();
        outer.Clear();
        pass = null!;
        CornerCount = IndexCount = 0;
        Alpha = 1f;
        Clip = ClipArea.None;
        MaskDepth = 0;
        MaskStep = MaskStep.None;
        Mask = null;
        // Swapping in the white texture keeps the pool from holding on to textures that are no
        // longer used.
        while (maskCount > 0)
            masks[--maskCount].Texture = Texture.White;
        WritesDepth = false;
        Camera = null;
    }

    /// <summary>
    /// Limits what follows by the opacity of an upright picture. False when one does so already, or the picture is no single
    /// rectangle: then the mask has to be drawn.
    /// </summary>
    internal bool TryMask(ReadOnlySpan<Vertex> corners, in Matrix4x4 toWorld, Texture? texture)
    {
        // There is room for one mask at a time, and Leave puts back the one that was set when the
        // pass began.
        if (Mask is not null || corners.Length != 4 || texture is null)
            return false;
        var (low, high) = (corners[0], corners[2]);
        var size = high.Position - low.Position;
        // A side of length zero would divide by zero below, and without an inverse no world point
        // can be led back to the picture.
        if (size.X == 0f || size.Y == 0f || !Matrix4x4.Invert(toWorld, out var inverse))
            return false;
        if (maskCount == masks.Count)
            masks.Add(new());
        var mask = masks[maskCount++];
        var map = texture.UvMap;
        mask.Texture = texture;
        // Leads from the world to the picture's own space, then moves its low corner to zero and
        // scales its size to one. With the corner at 100 and a width of 50, a local x of 125
        // becomes 0.5.
        mask.FromWorld = inverse * Matrix4x4.CreateTranslation(-low.Position) * Matrix4x4.CreateScale(1f / size.X, 1f / size.Y, 1f);
        var start = low.Uv * new Vector2(map.X, map.Y) + new Vector2(map.Z, map.W);
        var end = high.Uv * new Vector2(map.X, map.Y) + new Vector2(map.Z, map.W);
        // The part of the texture that the 0..1 range above corresponds to, already in mapped
        // coordinates.
        mask.Area = new(start, end.X - start.X, end.Y - start.Y);
        Mask = mask;
        return true;
    }

    /// <summary>A pass after all others; null is the window.</summary>
    internal DrawPass BeginPass(RenderTexture? target, in ClipArea viewport, in Matrix4x4 viewProjection)
    {
        var next = NewPass(target, viewport, viewProjection);
        passes.Add(next);
        Enter(next);
        return next;
    }

    /// <summary>
    /// Needs one Enter before it for each call; on an empty stack Pop throws.
    /// </summary>
    internal void Leave() => (pass, Alpha, Clip, MaskDepth, Mask) = outer.Pop();

    void Enter(DrawPass next)
    {
        // A new pass starts neutral, so opacity, clipping and masks of the interrupted drawing do
        // not reach into it.
        outer.Push((pass, Alpha, Clip, MaskDepth, Mask));
        (pass, Alpha, Clip, MaskDepth, Mask) = (next, 1f, ClipArea.None, 0, null);
    }

    DrawPass NewPass(RenderTexture? target, in ClipArea viewport, in Matrix4x4 viewProjection)
    {
        // A spare pass still carries its former settings, so they are all set anew here. Its calls
        // were already cleared when it was handed back.
        var next = spare.Count > 0 ? spare.Pop() : new DrawPass();
        next.Target = target;
        next.Viewport = viewport;
        next.ViewProjection = viewProjection;
        next.Clear = null;
        next.ClearsDepth = false;
        next.Wiped = ClipArea.None;
        next.UsesDepth = next.UsesMasks = false;
        next.IsDone = false;
        return next;
    }

    /// <summary>One picture over the whole window, to be painted before anything else. It is no part of the others, which it must not hide.</summary>
    internal DrawPass Ground(Texture picture, Material material)
    {
        var ground = NewPass(null, new(0, 0, picture.Width, picture.Height), Matrix4x4.Identity);
        ground.ClearsDepth = true;
        // It stands first in the list while it is drawn because Uncover walks the list up to the
        // current pass: from here it stops at once and clears no other pass.
        passes.Insert(0, ground);
        Enter(ground);
        // With identity matrices the rectangle from -1 to 1 fills the viewport exactly.
        Draw(new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1), Matrix4x4.Identity, picture, material, Color.White);
        Leave();
        passes.RemoveAt(0);
        return ground;
    }

    /// <summary>
    /// Meant for a pass from Ground, which is in no list and so is missed by Reset. One still in
    /// the list would be put among the spares twice and later serve as two passes at once.
    /// </summary>
    internal void GiveBack(DrawPass taken)
    {
        taken.Calls.Clear();
        spare.Push(taken);
    }

    /// <summary>Finds the texture and the colour that it is multiplied by. False when nothing of it would be seen.</summary>
    bool Dress([NotNull] ref Texture? texture, Material? material, ref Color tint)
    {
        // The given texture wins, then the material's own, then plain white, which leaves just the
        // colour.
        texture = texture ?? material?.MainTexture ?? Texture.White;
        if (material is not null)
            tint *= material.Tint;
        tint.A *= Alpha;
        // An opaque material ignores its opacity, so it is drawn even at zero.
        return tint.A > 0f || material?.Blend == Blend.Opaque;
    }

    /// <summary>
    /// Makes room without claiming it and returns the first free corner. Sizes double unless more
    /// is needed: with 4000 of 4096 corners used, 200 more lead to 8192, but 10000 more to 14000.
    /// </summary>
    int Reserve(int corners, int indices)
    {
        if (CornerCount + corners > Corners.Length)
            Array.Resize(ref Corners, Math.Max(Corners.Length * 2, CornerCount + corners));
        if (IndexCount + indices > Indices.Length)
            Array.Resize(ref Indices, Math.Max(Indices.Length * 2, IndexCount + indices));
        return CornerCount;
    }

    void Add(Texture texture, Material? material, int indices, int corners, bool solid)
    {
        if (!texture.IsShrunk && texture.Width > SmallestToShrink)
            WatchSize(texture, IndexCount - indices);
        var shader = material?.Shader ?? Shader.Default;
        // Only a material with values of its own has to keep its calls apart. Tints are already in
        // the corners, so other materials can share a call if shader, texture and blend agree.
        var values = material is { HasOwnValues: true } ? material : null;
        var blend = material?.Blend ?? Blend.Alpha;
        // Pack has given additive corners an opacity of zero, which makes premultiplied blending
        // add them. So they can share calls with ordinary ones.
        if (blend == Blend.Add)
            blend = Blend.Alpha;
        else if (solid && blend == Blend.Alpha && Mask is null && ReferenceEquals(shader, Shader.Default))
            blend = Blend.Opaque;
        pass.UsesDepth |= WritesDepth;
        pass.UsesMasks |= MaskStep != MaskStep.None;

        var first = IndexCount - indices;
        var calls = CollectionsMarshal.AsSpan(pass.Calls);
        if (calls.Length > 0)
        {
            // Only the last call may grow; joining an earlier one would change the drawing order.
            // The indices must also adjoin, which fails when a nested pass has written its own in
            // between. Negative, Monochrome and Sepia are never joined.
            ref var last = ref calls[^1];
            if (ReferenceEquals(last.Texture, texture) && last.Blend == blend && last.First + last.Count == first
                && ReferenceEquals(last.Shader, shader) && ReferenceEquals(last.Values, values) && last.Clip == Clip && last.MaskDepth == MaskDepth
                && last.MaskStep == MaskStep && ReferenceEquals(last.Mask, Mask)
                && last.WritesDepth == WritesDepth && blend is < Blend.Negative or Blend.Opaque)
            {
                last.Count += indices;
                last.CornerCount += corners;
                return;
            }
        }

        var call = new DrawCall
        {
            Shader = shader,
            Values = values,
            Texture = texture,
            Blend = blend,
            Clip = Clip,
            MaskDepth = MaskDepth,
            MaskStep = MaskStep,
            Mask = Mask,
            WritesDepth = WritesDepth,
            First = first,
            Count = indices,
            FirstCorner = CornerCount - corners,
            CornerCount = corners,
        };
        // Clearing comes before adding, or the covering picture would remove itself. The hidden
        // corners stay in the arrays, but no call refers to them.
        if (blend == Blend.Opaque && indices == 6 && Covers(call))
            Uncover();
        pass.Calls.Add(call);
    }

    /// <summary>Looks at one edge: how many pixels of the texture fall on one of the picture?</summary>
    void WatchSize(Texture texture, int first)
    {
        ref var start = ref Corners[Indices[first]];
        ref var end = ref Corners[Indices[first + 1]];
        // Lengths stay squared to save the roots. An edge of 256 texture pixels on 100 picture
        // pixels compares 65536 with 40000 and shrinks the texture; on 128 both sides are equal
        // and it stays. Edges of up to 4 texture pixels are too short to judge by.
        var own = ((end.Uv - start.Uv) * new Vector2(texture.Width, texture.Height)).LengthSquared();
        if (own > 16f && own > Vector2.DistanceSquared(pass.ToPixels(start.Place), pass.ToPixels(end.Place)) * (ShrunkFrom * ShrunkFrom))
            texture.Shrink();
    }

    /// <summary>Forgets what would be hidden: here, and in what was drawn before into the same area.</summary>
    void Uncover()
    {
        pass.Calls.Clear();
        foreach (var earlier in passes)
        {
            if (ReferenceEquals(earlier, pass))
                return;
            // Only window passes lose their calls, and only if their viewport lies within this
            // one. Passes into textures stay, since their result may be shown elsewhere.
            if (pass.Target is null && earlier.Target is null && earlier.Viewport.Inside(pass.Viewport) == earlier.Viewport)
                earlier.Calls.Clear();
        }
    }

    /// <summary>A picture without holes over the whole area hides all that was drawn before.</summary>
    bool Covers(in DrawCall call)
    {
        if (call.Mask is not null || call.MaskDepth > 0 || call.MaskStep != MaskStep.None || call.WritesDepth || call.Clip != ClipArea.None)
            return false;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 6; i++)
        {
            var clip = Vector4.Transform(new Vector4(Corners[Indices[call.First + i]].Place, 1f), pass.ViewProjection);
            if (clip.W <= 0f)
                return false;
            var point = new Vector2(clip.X, clip.Y) / clip.W;
            // Each point must lie at or beyond a corner of the picture, with a little tolerance
            // for rounding: (1, 1) passes, (1, 0.5) does not.
            var onEdge = MathF.Abs(point.X) > 0.9999f && MathF.Abs(point.Y) > 0.9999f;
            if (!onEdge)
                return false;
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        // The points must also lie on both sides of the middle, or a rectangle wholly off to one
        // side, say from 2 to 3, would pass.
        return min.X < 0f && min.Y < 0f && max.X > 0f && max.Y > 0f;
    }

    /// <summary>Colours travel premultiplied; without an own opacity they only add light.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Pack(Color color, Color tint, bool add)
    {
        // Reads the four floats of a colour as one vector, so it relies on their order R, G, B, A.
        // Clamping comes first, which keeps each part within its byte.
        var mixed = Vector128.Min(Vector128.Max(
            Unsafe.BitCast<Color, Vector128<float>>(color) * Unsafe.BitCast<Color, Vector128<float>>(tint), Vector128<float>.Zero), Vector128<float>.One);
        var alpha = mixed[3];
        mixed *= Vector128.Create(alpha, alpha, alpha, 1f);
        if (add)
            mixed = mixed.WithElement(3, 0f);
        // Adding a half before the cut rounds to the nearest step. White at opacity 0.5 gives 128
        // in each byte, 0x80808080, and 0x00808080 when it only adds; red is the lowest byte.
        var whole = Vector128.ConvertToInt32(mixed * 255f + Vector128.Create(0.5f));
        return (uint)(whole[0] | whole[1] << 8 | whole[2] << 16 | whole[3] << 24);
    }
}
