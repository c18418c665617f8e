namespace Tomoshibi;

/// <summary>Where and how long somebody strikes.</summary>
public sealed class BattleDebugMotion : Component
{
    public int m_AttackId;
    public float m_AttackEndTime;
    public Vector3 m_MotionCenterPos;
}