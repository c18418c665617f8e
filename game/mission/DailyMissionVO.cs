/*
 * Carries one daily mission from the server's answer to the page and settles from its counts and
 * receive time how it stands: open, attained or received. The constructor fixes clear_state, while
 * IsReceivable is worked out anew at each reading.
 */
namespace Tomoshibi;

/// <summary>A daily mission and how far the player is.</summary>
public sealed class DailyMissionVO
{
    public DailyMissionVO(string daily_mission_id, string daily_mission_type, int target_times,
        int clear_times, long receive_time, List<string> reward_order, RewardBase? daily_mission_reward)
    {
        (this.daily_mission_id, this.daily_mission_type, this.target_times, this.clear_times) =
            (daily_mission_id, daily_mission_type, target_times, clear_times);
        (this.receive_time, this.reward_order, this.daily_mission_reward) = (receive_time, reward_order, daily_mission_reward);
        // With a target of 3, 3 clears and receive_time 0 give ATTAINED, and a positive time gives
        // RECEIVED. With 2 clears, or a negative time, clear_state keeps the default value of its
        // enum.
        if (clear_times >= target_times && receive_time >= 0)
            clear_state = receive_time > 0 ? eDailyMissionContentClearState.RECEIVED : eDailyMissionContentClearState.ATTAINED;
    }

    public string daily_mission_id { get; set; }
    public string daily_mission_type { get; set; }
    public int target_times { get; set; }
    public int clear_times { get; set; }
    /// <summary>Unix milliseconds; 0 while the reward waits.</summary>
    public long receive_time { get; set; }
    public List<string> reward_order { get; set; }
    public RewardBase? daily_mission_reward { get; set; }
    public eDailyMissionContentClearState clear_state { get; set; }

    public bool IsReceivable => clear_times >= target_times && receive_time == 0;

    public eDailyMissionType DailyMissionType => daily_mission_type switch
    {
        "main" => eDailyMissionType.MAIN_QUEST,
        "pwrup" => eDailyMissionType.ACC_LEVEL_UP,
        "slv" => eDailyMissionType.REQUEST,
        "gft" => eDailyMissionType.GIFTING,
        "fgch" => eDailyMissionType.FREE_GACHA,
        "coop" => eDailyMissionType.COOP,
        "pvp" => eDailyMissionType.PVP,
        _ => eDailyMissionType.NONE,
    };

    /// <summary>
    /// Only the time changes: IsReceivable turns false for any _dt but 0, while clear_state stays
    /// as it was.
    /// </summary>
    public void UpdateReceiveDt(long _dt) => receive_time = _dt;
}
