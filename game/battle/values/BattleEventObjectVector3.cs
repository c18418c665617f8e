/*
 * Takes a vector from a start to an end, all three parts at the same rate, and hands each new
 * value to a callback. Init comes first, AcceleTo begins a move, and the owner's calls of
 * UpdateManual carry it on.
 */
namespace Tomoshibi;

/// <summary>A position or direction that changes over time and is written where it belongs. Its owner advances it.</summary>
public sealed class BattleEventObjectVector3
{
    readonly BattleAcceleFlip m_Accele = new();
    Action<Vector3> m_SetFunc = static _ => { };
    Vector3 m_Start, m_End, m_Current;

    public Vector3 Current => m_Current;
    public Vector3 Start => m_Start;
    public Vector3 End => m_End;
    public float CurrentRate => m_Accele.CurrentRate;
    public bool IsMoving => m_Accele.Time < m_Accele.EndTime;

    public void Init(Vector3 defVal, Action<Vector3> func) => (m_Current, m_SetFunc) = (defVal, func);

    public void Set(Vector3 value)
    {
        m_Current = value;
        m_SetFunc(value);
    }

    /// <summary>
    /// With a time above 0, Current is the start at once, but the callback hears nothing until
    /// UpdateManual. Otherwise the end is written immediately.
    /// </summary>
    public void AcceleTo(Vector3 start, Vector3 end, float time, float accele, float step, BattleAcceleFlip.ACCELE_TYPE accType)
    {
        (m_Start, m_End, m_Current) = (start, end, start);
        if (time > 0f)
        {
            m_Accele.Init(accele, step, time, accType);
            return;
        }
        m_Accele.Clear();
        Set(end);
    }

    public void UpdateManual(float deltaTime)
    {
        // Once the move is over the callback is left alone, so others may write the target.
        if (!IsMoving)
            return;
        m_Accele.Update(deltaTime);
        Set(m_Start + (m_End - m_Start) * m_Accele.CurrentRate);
    }
}
