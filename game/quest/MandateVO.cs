namespace Tomoshibi;

/// <summary>A stock of points that refills with time, up to its maximum.</summary>
public sealed class MandateVO
{
    public MandateVO(int curr, int max, int recovery_speed, long first_recovery_time)
    {
        (this.curr, this.max, this.recovery_speed, this.first_recovery_time) = (curr, max, recovery_speed, first_recovery_time);
        if (first_recovery_time == 0)
            return;
        m_NowRecoveryDateTime = Now;
        m_NextRecoveryDateTime = TimeUtil.UnixTimeToDateTime(first_recovery_time);
    }

    public int curr { get; set; }
    public int max { get; set; }
    /// <summary>Seconds for a point.</summary>
    public int recovery_speed { get; set; }
    /// <summary>Unix milliseconds; 0 when nothing refills.</summary>
    public long first_recovery_time { get; set; }
    public DateTime m_NowRecoveryDateTime { get; set; }
    public DateTime m_NextRecoveryDateTime { get; set; }

    static DateTime Now => TimeUtil.UnixTimeToDateTime(TimeUtil.GetNowUnixTimeStamp());

    /// <summary>Adds the points that are due and returns the time until the next one. For a stock that is not full.</summary>
    public TimeSpan UpdateNextRecoverTime(Action? callback)
    {
        if (first_recovery_time == 0)
            return TimeSpan.Zero;
        m_NowRecoveryDateTime = Now;
        while (m_NowRecoveryDateTime >= m_NextRecoveryDateTime)
        {
            curr++;
            m_NextRecoveryDateTime = m_NextRecoveryDateTime.AddSeconds(recovery_speed);
            first_recovery_time += recovery_speed * 1000L;
            callback?.Invoke();
            if (curr >= max)
            {
                curr = max;
                break;
            }
        }
        return m_NextRecoveryDateTime - m_NowRecoveryDateTime;
    }

    /// <summary>Plans the notice that the stock is full, or takes it back.</summary>
    public void AddRecoverPushNotification(string id)
    {
        if (first_recovery_time == 0)
            LocalPushManager.Remove(id);
        else
            LocalPushManager.Add(id, internal_text_mast_Proxy.Get_string("LOCAL_PUSH_ACTION_RECOVER_MESSAGE"),
                first_recovery_time + (max - curr - 1) * (long)recovery_speed * 1000L);
    }
}
