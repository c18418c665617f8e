/*
 * Scales a point about the pivot, turns it by Rotation plus its share of Bend, then shifts it by
 * Offset. Angles are in degrees. ToMatrix takes the same steps in the same order but leaves Bend
 * out.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A layer's movement at one moment; moves canvas points.</summary>
public struct LayerWarp(LayerData layer)
{
    readonly Vector2 m_Pivot = new(layer.PivotX, layer.PivotY);
    readonly Vector2 m_ToTip = new(layer.TipX - layer.PivotX, layer.TipY - layer.PivotY);

    public Vector2 Offset { get; set; }
    public float Rotation { get; set; }
    /// <summary>
    /// Needs the constructor: default(LayerWarp) skips this and has a scale of 0.
    /// </summary>
    public Vector2 Scale { get; set; } = Vector2.One;
    public float Bend { get; set; }

    public readonly Vector2 Apply(Vector2 point)
    {
        var arm = (point - m_Pivot) * Scale;
        var angle = Rotation;
        // Bend grows along the way to the tip: halfway there, a Bend of 10 adds 5 degrees. It adds
        // nothing behind the pivot and at most 12.5 past the tip.
        if (Bend != 0f && m_ToTip != Vector2.Zero)
            angle += Bend * Math.Clamp(Vector2.Dot(arm, m_ToTip) / m_ToTip.LengthSquared(), 0f, 1.25f);
        if (angle != 0f)
        {
            var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180f));
            arm = new(arm.X * cos - arm.Y * sin, arm.X * sin + arm.Y * cos);
        }
        return m_Pivot + arm + Offset;
    }

    /// <summary>The same movement in one piece, while nothing bends.</summary>
    public readonly Matrix3x2 ToMatrix() =>
        Matrix3x2.CreateTranslation(-m_Pivot) * Matrix3x2.CreateScale(Scale)
        * Matrix3x2.CreateRotation(Rotation * (MathF.PI / 180f)) * Matrix3x2.CreateTranslation(m_Pivot + Offset);
}
