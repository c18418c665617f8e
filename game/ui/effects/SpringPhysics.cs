/*
 * Keeps the velocity between calls but takes the position from the caller, who must pass the last
 * result back in.
 */
namespace Tomoshibi;

/// <summary>A point on a spring, moved on once a frame.</summary>
public sealed class SpringPhysics
{
    readonly Vector2 m_vDefaultPos = Vector2.Zero;
    Vector2 m_vPos;
    Vector2 m_vVelocity;
    readonly Vector2 m_vGravity = Vector2.Zero;
    readonly float m_fMass = 1f;
    readonly float m_fStretchSmoothness = 2f;
    readonly float m_fFriction = 0.1f;

    public Vector2 RecalculateStretchedPos(Vector2 vCurrentPos)
    {
        m_vPos = vCurrentPos;
        // At position 10 and velocity 0 the force is -20, so the velocity becomes -20 and pulls
        // towards zero.
        var force = (m_vDefaultPos - m_vPos) * m_fStretchSmoothness - m_vGravity * m_fMass - m_vVelocity * m_fFriction;
        m_vVelocity += force / m_fMass;
        m_vPos += m_vVelocity * Clock.Delta;
        return m_vPos;
    }
}
