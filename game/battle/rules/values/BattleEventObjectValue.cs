/*
 * Runs a value from start to end at the pace of a BattleAcceleFlip and hands each result to a
 * setter. Init supplies the setter, AcceleTo begins a run, and UpdateManual advances it;
 * subclasses only say how to mix two values.
 */
namespace Tomoshibi;

/// <summary>A value that changes over time and is written where it belongs. Its owner advances it.</summary>
public abstract class BattleEventObjectValue<T> where T : struct
{
    readonly BattleAcceleFlip m_Accele = new();
    /// <summary>
    /// Does nothing, so Set works before Init.
    /// </summary>
    Action<T> m_SetFunc = static _ => { };
    T m_Start, m_End, m_Current;

    public T Current => m_Current;
    public T Start => m_Start;
    public T End => m_End;
    public float CurrentRate => m_Accele.CurrentRate;
    public float CurrentTime => m_Accele.Time;
    public bool IsMoving => m_Accele.Time < m_Accele.EndTime;

    protected abstract T Between(T start, T end, float rate);

    public void Init(T defVal, Action<T> func) => (m_Current, m_SetFunc) = (defVal, func);

    public void Set(T value)
    {
        m_Current = value;
        m_SetFunc(value);
    }

    public void AcceleTo(T start, T end, float time, float accele, float step, BattleAcceleFlip.ACCELE_TYPE accType)
    {
        (m_Start, m_End, m_Current) = (start, end, start);
        // A timed run doesn't call the setter yet; that happens at the first UpdateManual. Without
        // time, Clear ends any earlier run and the end is written at once.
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
        if (!IsMoving)
            return;
        m_Accele.Update(deltaTime);
        Set(Between(m_Start, m_End, m_Accele.CurrentRate));
    }
}
