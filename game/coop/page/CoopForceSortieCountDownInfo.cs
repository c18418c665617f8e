namespace Tomoshibi;

/// <summary>How long the others of a room still have once somebody is ready.</summary>
public sealed class CoopForceSortieCountDownInfo
{
    DateTime exit_time;
    int remaining_old = -1;

    public bool is_running { get; private set; }

    /// <param name="isReset">Only a count that runs begins anew.</param>
    public void StartCoopForceSortieCountDown(bool isReset)
    {
        exit_time = TimeUtil.GetNowDateTimeForSv().AddSeconds(CoopPartyVO.MAX_WAIT_TIME);
        remaining_old = -1;
        is_running |= !isReset;
    }

    public void ResetCoopForceSortieCountDownInfo() => (is_running, remaining_old) = (false, -1);

    /// <summary>The whole seconds that are left, whenever they have changed. At 0 the count has ended.</summary>
    public int? UpdateForceSortieTime()
    {
        var left = (exit_time - TimeUtil.GetNowDateTimeForSv()).TotalSeconds;
        is_running &= left > 0.0;
        var seconds = (int)Math.Max(left, 0.0);
        if (seconds == remaining_old)
            return null;
        return remaining_old = seconds;
    }
}
