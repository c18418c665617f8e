namespace Tomoshibi;

/// <summary>How fast something moves, in a picture and in a step of the world.</summary>
public sealed class BattleDebugSpeed : Component
{
    public Vector3 m_Speed, m_SpeedParSec, m_Pos, m_Velocity;
    public float m_DeltaTime;
    public Vector3 m_FixedSpeed, m_FixedSpeedParSec, m_FixedPos, m_FixedVelocity;
    public float m_FixedDeltaTime;
}