/*
 * Multiplies the node's local rotation by the stored angles in Init, so they must be set before
 * it, and a second call turns further.
 */
namespace Tomoshibi;

/// <summary>Turns its object once, when asked.</summary>
public sealed class RotationObj : Component
{
    [Wired(Optional = true)] float m_XSpeed, m_YSpeed, m_ZSpeed;

    public void SetRotateSpeed(float x, float y, float z) => (m_XSpeed, m_YSpeed, m_ZSpeed) = (x, y, z);
    public void SetRotateSpeed(Vector3 speed) => SetRotateSpeed(speed.X, speed.Y, speed.Z);

    public void Init() => Node.LocalRotation *= Angles.ToRotation(new(m_XSpeed, m_YSpeed, m_ZSpeed));
}
