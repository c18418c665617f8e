/*
 * Lays out a wall from two end pieces and a centre. Init picks the axis from the scale, puts the
 * ends half the length to either side, stretches the centre between them and sizes the box
 * collider to match. The wired fields are only read, so the Get helpers give their answers without
 * Init.
 */
namespace Tomoshibi;

/// <summary>A fence or wall of any length: two ends and a middle between them.</summary>
public sealed class BattleGimmickStretchParam : Component
{
    public enum STRETCH_AXIS { X, Z }

    [Wired(Optional = true)] STRETCH_AXIS m_DefaultStretchAxis;
    [Wired(Optional = true)] Node? m_EdgeMin, m_EdgeMax, m_Center;
    [Wired(Optional = true)] float m_CenterSizeOffset;
    [Wired(Optional = true)] Vector3 m_CollidionSize = Vector3.One;

    public Vector3 Scale { get; private set; } = Vector3.One;

    public void Init(Vector3 angle, Vector3 scale)
    {
        Scale = scale;
        var axis = GetAxis(scale);
        var length = axis == STRETCH_AXIS.X ? scale.X : scale.Z;
        PlaceEdge(m_EdgeMin, -length / 2f, axis, angle);
        PlaceEdge(m_EdgeMax, length / 2f, axis, angle);
        if (m_Center != null)
        {
            // With nothing left between the ends the centre is hidden: length 1 and an offset of
            // -1 give 0.
            m_Center.Active = length + m_CenterSizeOffset > 0f;
            if (m_Center.Active)
            {
                // The centre is always stretched along its default axis; if the wall runs along
                // the other one, the 90 degree turn below brings it there.
                m_Center.LocalScale = GetScale(length + m_CenterSizeOffset, m_DefaultStretchAxis);
                m_Center.LocalEulerAngles = m_Center.LocalEulerAngles with { Y = axis == m_DefaultStretchAxis ? 0f : 90f };
            }
        }
        if (Get<BoxCollider>() is { } box)
            box.Size = GetCollidionSize(scale, axis);
    }

    static void PlaceEdge(Node? edge, float place, STRETCH_AXIS axis, Vector3 angle)
    {
        // An end that is switched off keeps its place and angle.
        if (edge == null || !edge.Active)
            return;
        edge.LocalPosition = GetPosition(place, axis);
        edge.LocalEulerAngles = edge.LocalEulerAngles with { Y = -angle.Y };
    }

    public STRETCH_AXIS GetAxis(Vector3 scale) => scale.X > scale.Z ? STRETCH_AXIS.X : scale.Z > scale.Y ? STRETCH_AXIS.Z : m_DefaultStretchAxis;
    public static Vector3 GetPosition(float pos, STRETCH_AXIS axis) => axis == STRETCH_AXIS.X ? new(pos, 0f, 0f) : new(0f, 0f, pos);
    public static Vector3 GetScale(float scale, STRETCH_AXIS axis) => axis == STRETCH_AXIS.X ? new(scale, 1f, 1f) : new(1f, 1f, scale);
    /// <summary>
    /// Off the default axis X and Z change places before the growth is added: size (2, 1, 0.5) with
    /// scale (1, 1, 4) along Z, default X, becomes (0.5, 1, 5).
    /// </summary>
    public Vector3 GetCollidionSize(Vector3 scale, STRETCH_AXIS axis) =>
        (axis == m_DefaultStretchAxis ? m_CollidionSize : new(m_CollidionSize.Z, m_CollidionSize.Y, m_CollidionSize.X)) + scale - Vector3.One;
}
