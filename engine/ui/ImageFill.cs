/*
 * Adds the visible part of a picture to the mesh, working in a unit square that is mapped onto the
 * rectangle and the texture range alike, so the picture is uncovered and not squeezed. Straight
 * fills go through Slide as one picture. Radial ones go through Turn, which fans triangles out
 * from a centre and asks Edge where each ray meets the border.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Pictures that are shown in part, growing from a side, a corner or around a point.</summary>
static class ImageFill
{
    /// <summary>
    /// Clockwise from the lower left. The order matters, since the origin is the index and the
    /// start angles below step by 90 degrees with it; Turn also uses these points as the square's
    /// corners.
    /// </summary>
    static readonly Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
    static readonly Vector2[] sides = [new(0.5f, 0), new(0, 0.5f), new(0.5f, 1), new(1, 0.5f)];

    internal static void Fill(QuadMesh mesh, Rect rect, Rect uv, FillWay way, int origin, bool clockwise, float amount, Color color)
    {
        if (amount <= 0f)
            return;
        switch (way)
        {
            case FillWay.Horizontal: Slide(mesh, rect, uv, new(amount, 1f), origin == 0 ? 0f : 1f - amount, 0f, color); break;
            case FillWay.Vertical: Slide(mesh, rect, uv, new(1f, amount), 0f, origin == 0 ? 0f : 1f - amount, color); break;
            // Origin 0 turns about the lower left, clockwise from up (90 degrees) to right (0);
            // each further origin starts 90 degrees less. The mask wraps 4 back to 0.
            case FillWay.Radial90: Turn(mesh, rect, uv, corners[origin & 3], 90f - (origin & 3) * 90f, 90f, clockwise, amount, color); break;
            case FillWay.Radial180: Turn(mesh, rect, uv, sides[origin & 3], 180f - (origin & 3) * 90f, 180f, clockwise, amount, color); break;
            default: Turn(mesh, rect, uv, new(0.5f), 270f - (origin & 3) * 90f, 360f, clockwise, amount, color); break;
        }
    }

    static void Slide(QuadMesh mesh, Rect rect, Rect uv, Vector2 part, float x, float y, Color color) => mesh.AddPicture(
        new(rect.X + rect.Width * x, rect.Y + rect.Height * y, rect.Width * part.X, rect.Height * part.Y),
        new(uv.X + uv.Width * x, uv.Y + uv.Height * y, uv.Width * part.X, uv.Height * part.Y), color);

    /// <summary>A wedge from a point of the unit square; <paramref name="start"/> is where a clockwise turn begins, in degrees from the right.</summary>
    static void Turn(QuadMesh mesh, Rect rect, Rect uv, Vector2 center, float start, float whole, bool clockwise, float amount, Color color)
    {
        if (amount >= 1f)
        {
            mesh.AddPicture(rect, uv, color);
            return;
        }
        var direction = clockwise ? -1f : 1f;
        // A counter-clockwise turn begins at the other end of the same range: 90 less a whole of
        // 90 starts at 0 and rises.
        if (!clockwise)
            start -= whole;
        var sweep = whole * amount;
        // Six are enough: the start, the end and at most four corners between them.
        Span<float> turns = stackalloc float[6];
        var count = 0;
        turns[count++] = 0f;
        foreach (var corner in corners)
        {
            // The centre itself has no direction to measure.
            if (corner == center)
                continue;
            var angle = MathF.Atan2(corner.Y - center.Y, corner.X - center.X) * 180f / MathF.PI;
            // Degrees travelled from the start, brought into 0 to 360. Clockwise from 90, a corner
            // at 45 gives (45 - 90) * -1 = 45. Corners inside the sweep become points of the
            // outline, which would otherwise cut straight across them.
            var turn = ((angle - start) * direction % 360f + 360f) % 360f;
            if (turn > 0.001f && turn < sweep - 0.001f)
                turns[count++] = turn;
        }
        turns[count++] = sweep;
        // The corners were met in array order, but the fan must follow the sweep.
        turns[..count].Sort();

        var before = Edge(center, start);
        for (var i = 1; i < count; i++)
        {
            var next = Edge(center, start + turns[i] * direction);
            // A triangle, made by giving the quad its last corner twice.
            mesh.AddQuad(Corner(center), Corner(before), Corner(next), Corner(next));
            before = next;
        }

        Vertex Corner(Vector2 point) => new(
            new(rect.X + rect.Width * point.X, rect.Y + rect.Height * point.Y, 0), color, new(uv.X + uv.Width * point.X, uv.Y + uv.Height * point.Y));
    }

    /// <summary>Where a ray from a point of the unit square leaves it.</summary>
    static Vector2 Edge(Vector2 from, float degrees)
    {
        var (sine, cosine) = MathF.SinCos(degrees * MathF.PI / 180f);
        var length = float.MaxValue;
        // A ray almost parallel to a side would divide by nearly zero, so that side is passed
        // over. The nearer of the remaining two ends the ray: from the middle at 45 degrees, both
        // give 0.5 / 0.707.
        if (MathF.Abs(cosine) > 1e-5f)
            length = Math.Min(length, ((cosine > 0f ? 1f : 0f) - from.X) / cosine);
        if (MathF.Abs(sine) > 1e-5f)
            length = Math.Min(length, ((sine > 0f ? 1f : 0f) - from.Y) / sine);
        return Vector2.Clamp(from + new Vector2(cosine, sine) * length, Vector2.Zero, Vector2.One);
    }
}
