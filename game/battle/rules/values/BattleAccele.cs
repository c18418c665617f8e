/*
 * Init fixes the speed of the first step so that the steps add up to 1, Update adds finished steps
 * to m_Range, and CurrentRate adds the running one in proportion. Init needs a time above zero.
 */
namespace Tomoshibi;

/// <summary>Turns elapsed time into a rate from 0 to 1 that grows in steps, each <c>accele</c> times as large as the one before.</summary>
public sealed class BattleAccele
{
    float m_Step = 1f, m_Speed = 1f, m_Range, m_Time, m_EndTime, m_Acceleration = 1f;

    public float Time => m_Time;
    public float EndTime => m_EndTime;
    public float Acceleration => m_Acceleration;
    public float Step => m_Step;

    public float CurrentRate => m_Time < m_EndTime ? m_Range + m_Speed * (m_Time % m_Step) / m_Step : 1f;

    public void Init(float accele, float step, float time)
    {
        m_Acceleration = accele;
        // Without acceleration one step spans the whole time, which makes the rate linear.
        m_Step = MathF.Abs(accele - 1f) < 1e-5f ? time : step;
        var steps = time / m_Step;
        var whole = (int)steps;
        float sum = 0f, next = 1f;
        for (var i = 0; i < whole; i++, next *= accele)
            sum += next;
        // With accele 2, step 1 and time 2.5 the sum is 1 + 2 + 0.5 * 4 = 5, so the rate passes
        // 0.2 and 0.6 and ends at 1.
        m_Speed = 1f / (sum + (steps - whole) * (whole < 2 ? accele : next));
        (m_Time, m_Range, m_EndTime) = (0f, 0f, time);
    }

    public void Update(float deltaTime)
    {
        var before = (int)(m_Time / m_Step);
        m_Time += deltaTime;
        if (m_EndTime < m_Time)
        {
            m_Range = 1f;
            return;
        }
        // A long frame can cross several steps, and each must add its own speed before that grows.
        for (var crossed = (int)(m_Time / m_Step) - before; crossed > 0; crossed--)
        {
            m_Range += m_Speed;
            m_Speed *= m_Acceleration;
        }
    }

    /// <summary>No change runs any more.</summary>
    public void Clear() => (m_Time, m_EndTime, m_Acceleration, m_Speed, m_Step) = (0f, 0f, 1f, 1f, 1f);
}
