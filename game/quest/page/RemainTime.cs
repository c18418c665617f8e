namespace Tomoshibi;

/// <summary>How long something runs yet. The server's time stands still between two answers, so the minutes since then are counted here.</summary>
public sealed class RemainTime(long end)
{
    const float Minute = 60f;

    float m_ElapseTime;
    int m_UpdateMinutes;
    long m_CountedFrom = SVO.server_time;

    /// <summary>What ends after this time runs for good.</summary>
    public bool IsShown { get; } = end < game_const_mast_Proxy.Get_long("EVENT_QUEST_TIME_STAMP_TO_HIDE_RECEIVE_TIME_LIMIT");
    public TimeSpan Left => TimeUtil.GetRemainTimeFromNowTime(end) - TimeSpan.FromMinutes(m_UpdateMinutes);

    /// <summary>True when a minute has passed, or an answer has told the time since.</summary>
    public bool Advance(float seconds)
    {
        m_ElapseTime += seconds;
        if (m_CountedFrom != SVO.server_time)
            (m_CountedFrom, m_UpdateMinutes) = (SVO.server_time, 0);
        else if (m_ElapseTime < Minute)
            return false;
        else
            m_UpdateMinutes++;
        m_ElapseTime = 0f;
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
