/*
 * Moves the node from m_StartPos to m_EndPos and round again. Start works out how far along the
 * way the node was placed; Update adds the speed and sets the position from the share covered.
 */
namespace Tomoshibi;

/// <summary>Slides along a way and begins anew at its end; the farther away, the slower.</summary>
public sealed class BattleMapScroll : Component
{
    [Wired] Vector3 m_StartPos, m_EndPos;
    [Wired] float m_Speed;
    float m_Current, m_End;

    protected override void Start()
    {
        var place = Node.LocalPosition;
        var (passed, ahead) = (Vector3.Distance(place, m_StartPos), Vector3.Distance(place, m_EndPos));
        m_End = Vector3.Distance(m_StartPos, m_EndPos);
        // Distances of 5 and 5 on a way of 8 begin at 4, even off the line.
        m_Current = passed * m_End / (passed + ahead);
        // The depth must not be 0.
        m_Speed /= place.Z;
    }

    protected override void Update()
    {
        m_Current += m_Speed;
        // The remainder keeps the overshoot: 8.3 on a way of 8 goes on at 0.3.
        if (m_Current >= m_End)
            m_Current %= m_End;
        Node.LocalPosition = m_StartPos + (m_EndPos - m_StartPos) * (m_Current / m_End);
    }
}
