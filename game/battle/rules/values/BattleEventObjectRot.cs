/*
 * Drives a node's local angles from a stored start to a stored end. RotateToUpdate only notes the
 * run; UpdateManual has to be called with the elapsed time to advance it, and does nothing once
 * the end is reached.
 */
namespace Tomoshibi;

/// <summary>Turns one object over time. Angles are plain numbers: from 350 to 10 it goes the long way round.</summary>
public sealed class BattleEventObjectRot
{
    Node? m_SelfObject;
    Vector3 m_RotStart, m_RotEnd, m_CurrentRot;
    float m_Time, m_EndTime, m_Accele;

    public Vector3 CurrentRot => m_CurrentRot;

    public void Init(Node transform) => m_SelfObject = transform;

    public void SetRotate(Vector3 angles)
    {
        m_CurrentRot = angles;
        if (m_SelfObject != null)
            m_SelfObject.LocalEulerAngles = angles;
    }

    /// <summary>
    /// Starts from the last angles set here, not from those of the node, so they are zero before
    /// the first SetRotate.
    /// </summary>
    public void RotateToUpdate(Vector3 angles, float time, float accele)
    {
        (m_RotStart, m_RotEnd, m_Time, m_EndTime, m_Accele) = (m_CurrentRot, angles, 0f, time, accele);
        if (time <= 0f)
            SetRotate(angles);
    }

    public void UpdateManual(float deltaTime)
    {
        if (m_Time >= m_EndTime)
            return;
        m_Time += deltaTime;
        // The end is written exactly. With accele 2, half the time gives a quarter of the turn.
        SetRotate(m_Time >= m_EndTime ? m_RotEnd : Vector3.Lerp(m_RotStart, m_RotEnd, MathF.Pow(m_Time / m_EndTime, m_Accele)));
    }
}
