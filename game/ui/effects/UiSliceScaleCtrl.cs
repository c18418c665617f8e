/*
 * Shifts the inner lines of the corner grid, one axis at a time, and leaves the outer lines where
 * they are. Modify skips an axis whose scale is about 1; Scale first finds the lines, then moves
 * each corner that lies on an inner one.
 */
namespace Tomoshibi;

/// <summary>Makes the borders of a nine-sliced picture wider or narrower while its outline stays. Works while it is disabled too.</summary>
public sealed class UiSliceScaleCtrl : MeshEffect
{
    [Wired(Optional = true)] float m_EdgeScaleX = 1f;
    [Wired(Optional = true)] float m_EdgeScaleY = 1f;

    protected override bool WorksDisabled => true;

    protected override void Modify(QuadMesh mesh)
    {
        if (!IsNear(m_EdgeScaleX, 1f))
            Scale(mesh.Corners, 0, m_EdgeScaleX);
        if (!IsNear(m_EdgeScaleY, 1f))
            Scale(mesh.Corners, 1, m_EdgeScaleY);
    }

    /// <summary>Moves the second lowest and the second highest line away from the outer ones.</summary>
    static void Scale(Span<Vertex> corners, int axis, float scale)
    {
        // Corners at 0, 10, 90 and 100 give exactly these four values. A scale of 2 then moves 10
        // to 20 and 90 to 80; a scale of 0.5 moves them to 5 and 95.
        float? lowest = null, low = null, high = null, highest = null;
        foreach (ref readonly var corner in corners)
        {
            var place = corner.Position[axis];
            // Many corners share a line. Without this skip a second corner at 0 would be taken for
            // the second lowest line.
            if (IsNear(place, lowest) || IsNear(place, low) || IsNear(place, high) || IsNear(place, highest))
                continue;
            if (lowest is null || place < lowest)
                (lowest, low) = (place, lowest);
            else if (low is null || place < low)
                low = place;
            if (highest is null || place > highest)
                (highest, high) = (place, highest);
            else if (high is null || place > high)
                high = place;
        }
        if (low is null || high is null)
            return;

        foreach (ref var corner in corners)
        {
            var position = corner.Position;
            if (IsNear(position[axis], low))
                position[axis] = lowest!.Value + (low.Value - lowest.Value) * scale;
            if (IsNear(position[axis], high))
                position[axis] = highest!.Value + (high.Value - highest.Value) * scale;
            corner.Position = position;
        }
    }

    /// <summary>
    /// A line that was not found yet is near nothing, so the first corner is not skipped.
    /// </summary>
    static bool IsNear(float a, float? other) => other is { } b && MathUtil.IsNear(a, b);
}
