namespace Tomoshibi;

/// <summary>How long something can be had yet, minute by minute.</summary>
public sealed class QuestTimeLimitView : Component
{
    [Wired] Text m_TimeLimit = null!, m_TimeLimitValue = null!;
    RemainTime? remain;

    /// <summary>What runs for good shows nothing.</summary>
    public void Set(long to_time, string prefixStr)
    {
        remain = new(to_time);
        m_TimeLimit.Value = prefixStr;
        Node.Active = remain.IsShown;
        m_TimeLimitValue.Value = remain.GetLimitTime();
    }

    protected override void Update()
    {
        if (remain?.Advance(Clock.SmoothDelta) == true)
            m_TimeLimitValue.Value = remain.GetLimitTime();
    }
}
