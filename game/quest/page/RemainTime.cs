namespace Tomoshibi;

/// <summary>How long something runs yet. The server's time stands still between two answers, so the minutes since then are counted here.</summary>
public sealed class RemainTime(long end)
{
    const float Minute = 60f;

    float elapsed;
    int minutes;

    /// <summary>What ends after this time runs for good.</summary>
    public bool IsShown { get; } = end < game_const_mast_Proxy.Get_long("EVENT_QUEST_TIME_STAMP_TO_HIDE_RECEIVE_TIME_LIMIT");
    public TimeSpan Left => TimeUtil.GetRemainTimeFromNowTime(end) - TimeSpan.FromMinutes(minutes);

    /// <summary>True when a minute has passed.</summary>
    public bool Advance(float seconds)
    {
        elapsed += seconds;
        if (elapsed < Minute)
            return false;
        elapsed = 0f;
        minutes++;
        return true;
    }

    /// <summary>In the largest unit of which there is a whole one.</summary>
    public override string ToString()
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
