namespace Tomoshibi;

/// <summary>How long something runs yet. The server's time stands still between two answers, so the minutes since then are counted here.</summary>
public sealed class RemainTime(long end)
{
    const float Minute = 60f;

    float m_ElapseTime;
    int m_UpdateMinutes;

    /// <summary>What ends after this time runs for good.</summary>
    public bool IsShown { get; } = end < game_const_mast_Proxy.Get_long("EVENT_QUEST_TIME_STAMP_TO_HIDE_RECEIVE_TIME_LIMIT");
    public TimeSpan Left => TimeUtil.GetRemainTimeFromNowTime(end) - TimeSpan.FromMinutes(m_UpdateMinutes);

    /// <summary>True when a minute has passed.</summary>
    public bool Advance(float seconds)
    {
        m_ElapseTime += seconds;
        if (m_ElapseTime < Minute)
            return false;
        m_ElapseTime = 0f;
        m_UpdateMinutes++;
        return true;
    }

    /// <summary>In the largest unit of which there is a whole one.</summary>
    public string GetLimitTime()
    {
        var (key, count) = Left switch
        {
            { TotalDays: >= 1 } left => ("DAY", left.Days),
            { TotalHours: >= 1 } left => ("HOUR", left.Hours),
            var left => ("MINUTES", Math.Max(left.Minutes, 0)),
        };
        return text_mast_Proxy.Format($"QUEST_EVENT_LIMIT_{key}", count);
    }
}
