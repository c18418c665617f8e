/*
 * Writes one common shift, plus an offset for each node, into local positions. ShiftToUpdate notes
 * the run and UpdateManual advances it; when no run is active, it leaves the nodes alone.
 */
namespace Tomoshibi;

/// <summary>Moves several objects together over time; each keeps an offset of its own.</summary>
public sealed class BattleEventObjectShift
{
    Node[] m_SelfObject = [];
    Vector3[] m_Offsets = [];
    Vector3 m_RotStart, m_RotEnd;
    float m_Time, m_EndTime, m_Accele;

    /// <summary>Where the first object stands, its offset included.</summary>
    public Vector3 Current => m_SelfObject.Length > 0 ? m_SelfObject[0].LocalPosition : default;

    /// <summary>
    /// Makes fresh zero offsets, so SetOffset has to come after it.
    /// </summary>
    public void Init(Node[] transforms) => (m_SelfObject, m_Offsets) = (transforms, new Vector3[transforms.Length]);
    public void SetOffset(int index, Vector3 offset) => m_Offsets[index] = offset;

    public void Set(Vector3 shift)
    {
        for (var i = 0; i < m_SelfObject.Length; i++)
            m_SelfObject[i].LocalPosition = shift + m_Offsets[i];
    }

    public void ShiftToUpdate(Vector3 shift, float time, float accele)
    {
        (m_RotStart, m_RotEnd, m_Time, m_EndTime, m_Accele) = (Current, shift, 0f, time, accele);
        if (time <= 0f)
            Set(shift);
    }

    public void UpdateManual(float deltaTime)
    {
        if (m_Time >= m_EndTime)
            return;
        m_Time += deltaTime;
        // The last update writes the target itself, however far the frame went past the end. With
        // accele 0.5, a quarter of the time covers half the way.
        Set(m_Time >= m_EndTime ? m_RotEnd : Vector3.Lerp(m_RotStart, m_RotEnd, MathF.Pow(m_Time / m_EndTime, m_Accele)));
    }
}
