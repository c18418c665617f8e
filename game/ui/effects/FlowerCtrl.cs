/*
 * Multiplies a small turn about the Z axis onto the rotation at each fixed step; m_AngleSpeed is
 * in degrees a second.
 */
namespace Tomoshibi;

/// <summary>Turns an element at an even speed.</summary>
public sealed class FlowerCtrl : Component
{
    [Wired] Node m_CacheRectTransform = null!;
    [Wired] float m_AngleSpeed;

    protected override void FixedUpdate() =>
        m_CacheRectTransform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, m_AngleSpeed * Clock.FixedDelta * (MathF.PI / 180f));
}
