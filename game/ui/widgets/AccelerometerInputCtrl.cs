namespace Tomoshibi;

/// <summary>Turns shakes of the device into a speed. Its user asks once a frame.</summary>
public sealed class AccelerometerInputCtrl : Component
{
    /// <summary>In multiples of gravity: smaller changes are a quiet hand.</summary>
    [Wired(Optional = true)] Vector2 m_vShakeThreshold = new(0.55f);
    [Wired(Optional = true)] float m_fDivisionRatio = 1.5f;
    Vector3 m_vAcceleration, m_vOldAcceleration;

    public Vector3 GetShakeVelocity() => GetShakeVelocity(Input.Acceleration);

    public Vector3 GetShakeVelocity(Vector3 acceleration)
    {
        m_vAcceleration = acceleration;
        var change = m_vAcceleration - m_vOldAcceleration;
        m_vOldAcceleration = m_vAcceleration;
        return new(Speed(change.X, m_vShakeThreshold.X), Speed(change.Y, m_vShakeThreshold.Y), 0f);
    }

    float Speed(float change, float threshold) => MathF.Abs(change) > threshold ? change * m_fDivisionRatio : 0f;
}
