/*
 * Draws a line through points as a flat band turned toward the viewer, with edges that fade over
 * about a pixel. Draw recomputes the corners from the camera of the batch, four across the band at
 * each point. Resize lays out the triangles, which depend only on the number of points and are
 * kept until that changes.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A band through any number of points that always shows its broad side. Its texture runs along it once.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>Corners at each point: the band's two edges, and half a pixel around each where it fades.</summary>
    const int Across = 4;

    Vertex[] corners = [];
    int[] triangles = [];

    public List<Vector3> Points { get; } = [];
    public float StartWidth { get; set; } = 1f;
    public float EndWidth { get; set; } = 1f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;
    /// <summary>Points are places in the world, not on the object.</summary>
    public bool InWorld { get; set; }
    public Texture? Texture { get; set; }

    protected internal override void Draw(Batch batch)
    {
        var count = Points.Count;
        if (count < 2)
            return;
        if (corners.Length != count * Across)
            Resize(count);

        var toWorld = InWorld ? Matrix4x4.Identity : Node.ToWorld;
        var camera = batch.Camera;
        var away = camera is null ? Vector3.UnitZ : Vector3.Transform(Vector3.UnitZ, camera.Node.Rotation);
        // Stays null for a flat camera or none: the view direction is then the same at every
        // point.
        var eye = camera is { IsFlat: false } ? camera.Node.Position : default(Vector3?);
        var pixels = camera is null ? Window.Size.Y : camera.Area.Height;
        for (var i = 0; i < count; i++)
        {
            var point = Vector3.Transform(Points[i], toWorld);
            // The clamped index makes this zero at the first point, as it makes leaving zero at
            // the last, so the ends follow their only neighbour.
            var arriving = Toward(Vector3.Transform(Points[Math.Max(0, i - 1)], toWorld), point);
            var leaving = Toward(point, Vector3.Transform(Points[Math.Min(count - 1, i + 1)], toWorld));
            var side = Vector3.Cross(arriving + leaving, eye is { } from ? point - from : away);
            // Zero where the line runs straight along the view or turns back on itself;
            // normalizing that would give NaN, so the band has no width there.
            side = side.LengthSquared() < 1e-12f ? Vector3.Zero : Vector3.Normalize(side);
            // Counted by points, not by length: unevenly spaced points stretch the texture and the
            // colours.
            var ratio = i / (count - 1f);
            // The division below uses the cosine of half the bend: a right angle gives 0.71 and
            // widens by 1.41, and the floor of 0.4 stops sharp bends at 2.5 times.
            var half = (StartWidth + (EndWidth - StartWidth) * ratio) / 2f;
            // At a bend the band would grow thin: both its parts meet on the line that halves the bend.
            if (arriving != Vector3.Zero && leaving != Vector3.Zero)
                half /= Math.Max(0.4f, MathF.Sqrt((1f + Vector3.Dot(arriving, leaving)) / 2f));
            // Size of one pixel in world units at this point's depth.
            var soft = (camera is null ? Window.CanvasHeight : camera.HeightAt(Vector3.Dot(point - camera.Node.Position, away))) / pixels;
            var color = Color.Lerp(StartColor, EndColor, ratio);
            var clear = Texture is null ? color.WithAlpha(0f) : color;
            var at = corners.AsSpan(i * Across, Across);
            // With half 2 and soft 1 the corners lie at 2.5 and 1.5 on both sides. In a band
            // thinner than a pixel the inner ones meet in the middle.
            at[0] = new(point + side * (half + soft / 2f), clear, new(ratio, 1f));
            at[1] = new(point + side * Math.Max(0f, half - soft / 2f), color, new(ratio, 1f));
            at[2] = new(point - side * Math.Max(0f, half - soft / 2f), color, new(ratio, 0f));
            at[3] = new(point - side * (half + soft / 2f), clear, new(ratio, 0f));
        }
        batch.Draw(corners, triangles, Matrix4x4.Identity, Texture, Material, Color);
    }

    /// <summary>
    /// Equal points give zero instead of NaN.
    /// </summary>
    static Vector3 Toward(Vector3 from, Vector3 to) => from == to ? Vector3.Zero : Vector3.Normalize(to - from);

    void Resize(int count)
    {
        corners = new Vertex[count * Across];
        // Three strips between neighbouring points, two triangles each: 3 points make 12 corners
        // and 36 indices.
        triangles = new int[(count - 1) * (Across - 1) * 6];
        var next = 0;
        for (var i = 0; i < count - 1; i++)
            for (var strip = 0; strip < Across - 1; strip++, next += 6)
            {
                var here = i * Across + strip;
                ((ReadOnlySpan<int>)[here, here + Across, here + 1, here + 1, here + Across, here + Across + 1]).CopyTo(triangles.AsSpan(next));
            }
    }
}
