using System.Globalization;

namespace Tomoshibi;

/// <summary>What an account may not do, and at which hours it may play.</summary>
[Answered]
public sealed class AccountBanVO
{
    public enum STATUS { INJUSTICE = 1, TIME_RESTRICTION = 2, FUNCTION_RESTRICTION = 3, PLAY_NOT_POSSIBLE = 4 }

    public long memid { get; set; }
    public int status { get; set; }
    public string play_time_restriction_start { get; set; } = "";
    public string play_time_restriction_end { get; set; } = "";
    public int play_function_restriction { get; set; }
    public string reason { get; set; } = "";
    public long regdt { get; set; }
    public long moddt { get; set; }
    public string title { get; set => field = value.ToCorrectLine(); } = "";
    public string message { get; set => field = value.ToCorrectLine(); } = "";

    public bool IsCannotPlay() => status == (int)STATUS.PLAY_NOT_POSSIBLE;

    /// <summary>Play is allowed from the start up to the end, also across midnight. The title is free of it.</summary>
    public bool IsTimeRestriction()
    {
        if (SA.m_SQManager.IsSameScene(SQ.GAME_START) || status != (int)STATUS.TIME_RESTRICTION
            || !TimeSpan.TryParse(play_time_restriction_start, CultureInfo.InvariantCulture, out var start)
            || !TimeSpan.TryParse(play_time_restriction_end, CultureInfo.InvariantCulture, out var end))
            return false;
        var now = TimeUtil.GetNowDateTimeForSv();
        return !IsAllowed(new(now.Hour, now.Minute, 0), start, end);
    }

    public static bool IsAllowed(TimeSpan now, TimeSpan start, TimeSpan end) =>
        start <= end ? now >= start && now < end : now >= start || now < end;
}
