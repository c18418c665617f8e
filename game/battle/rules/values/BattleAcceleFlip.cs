namespace Tomoshibi;

/// <summary>An accelerator that can turn round at half time, so that what sped up slows down again.</summary>
public sealed class BattleAcceleFlip
{
    readonly BattleAccele m_Accele = new();
    ACCELE_TYPE m_Type;
    bool m_IsOverHalf;

    public enum ACCELE_TYPE { LINEAR, INOUT }

    public float Time => m_Accele.Time;
    public float EndTime => m_Accele.EndTime;

    public float CurrentRate => m_Type == ACCELE_TYPE.INOUT ? m_Accele.CurrentRate * 0.5f + (m_IsOverHalf ? 0.5f : 0f) : m_Accele.CurrentRate;

    public void Init(float accele, float step, float time, ACCELE_TYPE accType)
    {
        m_IsOverHalf = false;
        m_Type = accType;
        m_Accele.Init(accele, step, accType == ACCELE_TYPE.LINEAR ? time : time / 2f);
    }

    public void Update(float deltaTime)
    {
        // At the very half too: owners stop at the end time, and would leave the value there.
        if (m_Type == ACCELE_TYPE.INOUT && !m_IsOverHalf && m_Accele.EndTime <= m_Accele.Time + deltaTime)
        {
            m_IsOverHalf = true;
            deltaTime = m_Accele.Time + deltaTime - m_Accele.EndTime;
            m_Accele.Init(1f / m_Accele.Acceleration, m_Accele.Step, m_Accele.EndTime);
        }
        m_Accele.Update(deltaTime);
    }

    public void Clear() => m_Accele.Clear();
}
