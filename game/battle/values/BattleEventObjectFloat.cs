/*
 * Takes a number from a start to an end along the curve of a BattleAcceleFlip and passes each new
 * value to a callback. Init sets the value and callback, AcceleTo begins a move, and UpdateManual
 * must be called for it to go on.
 */
namespace Tomoshibi;

/// <summary>A number that changes over time and is written where it belongs. Its owner advances it.</summary>
public sealed class BattleEventObjectFloat
{
    readonly BattleAcceleFlip m_Accele = new();
    Action<float> m_SetFunc = static _ => { };
    float m_Start, m_End, m_Current;

    public float Current => m_Current;
    public float Start => m_Start;
    public float End => m_End;
    public float CurrentRate => m_Accele.CurrentRate;
    public float CurrentTime => m_Accele.Time;
    public bool IsMoving => m_Accele.Time < m_Accele.EndTime;

    /// <summary>
    /// Only stores the value; the callback first runs with the next Set.
    /// </summary>
    public void Init(float defVal, Action<float> func) => (m_Current, m_SetFunc) = (defVal, func);

    public void Set(float value)
    {
        m_Current = value;
        m_SetFunc(value);
    }

    public void AcceleTo(float start, float end, float time, float accele, float step, BattleAcceleFlip.ACCELE_TYPE accType)
    {
        (m_Start, m_End, m_Current) = (start, end, start);
        if (time > 0f)
        {
            m_Accele.Init(accele, step, time, accType);
            return;
        }
        // Otherwise an earlier move still under way would go on with the new ends.
        m_Accele.Clear();
        Set(end);
    }

    public void UpdateManual(float deltaTime)
    {
        if (!IsMoving)
            return;
        m_Accele.Update(deltaTime);
        // From 10 to 20 a rate of 0.25 gives 12.5.
        Set(m_Start + (m_End - m_Start) * m_Accele.CurrentRate);
    }
}
