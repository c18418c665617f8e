/*
 * Follows daily missions through the change of day, which falls at 19:00 UTC, four in the morning
 * at UTC+9. The long test draws once, receives the reward, moves the clock past that hour and
 * draws again, using List and Ring for the calls. The other two check the end of the day and the
 * state of a mission on plain objects.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The missions of a day, by the game's own calls.</summary>
public sealed class DailyMissionServerTests : Stage
{
    static void List(PlayerSession session)
    {
        DailyMissionProxy.DailyMissionListCall();
        session.Until(DailyMissionProxy.DailyMissionListProxy);
    }

    /// <summary>
    /// One draw from daily01 is the deed that brings dm005 to its goal in the test below.
    /// </summary>
    static void Ring(PlayerSession session)
    {
        GachaProxy.GachaSpin(new("daily01", "1", 1, "S", "", true, false, false), static _ => { });
        session.Until(GachaProxy.m_GachaSpin);
    }

    /// <summary>What was done yesterday counts yesterday, also where nobody looked at the list then.</summary>
    [Fact]
    public void A_mission_is_paid_once_and_begins_anew_at_four()
    {
        // One minute before the day ends. Game and server share this clock object, so moving it
        // once moves both.
        var time = new SetClock("2026-05-13 18:59:00");
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        Ring(session);
        List(session);
        Assert.Equal(["dm005"], SVO.dailyMission_list.GetCleardMissionIdList());

        // Daily missions and achievements are received by one call, and their three rewards wait
        // as separate presents.
        DailyMissionProxy.ALLMissionReceiveAllRewardCall(["dm005"], ["ac_gacha_1_1", "ac_ea00001_1_1"]);
        session.Until(DailyMissionProxy.ALLMissionReceiveAllProxy);
        Assert.Equal(["C:1000", "C:1000", "C:500"], new Player(session.Server.Store, 1).Get<PresentBox>().Waiting.Select(static present => present.Reward));
        // A second attempt on the same mission must be refused with this code.
        DailyMissionProxy.DailyMissionReceiveRewardCall("dm005");
        session.Until(DailyMissionProxy.DailyMissionReceiveProxy, "errors.receivedailymissionreward.expired");

        Assert.False(SVO.dailyMission_list.IsOver);
        // Two minutes lead to 19:01. IsOver turns true with no new answer, because it compares the
        // end of the list with the clock.
        time.Time += TimeSpan.FromMinutes(2);
        Assert.True(SVO.dailyMission_list.IsOver);
        Ring(session);
        List(session);
        // The count is 1 and not 2, and the time of receipt is back at 0, so yesterday's draw and
        // payment do not carry over.
        Assert.Equal((1, 0L), SVO.dailyMission_list.mission_list.Where(static mission => mission.daily_mission_id == "dm005")
            .Select(static mission => (mission.clear_times, mission.receive_time)).Single());
    }

    /// <summary>Whether a day is over depends on no time zone.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(0)]
    [InlineData(-8)]
    public void Days_end_everywhere_at_once(double zone)
    {
        // The clock stands two seconds after the end in UTC, whatever zone it reports. The flag is
        // static and may have been set by an earlier test.
        Clock.Use(new SetClock("2026-05-13 19:00:02", zone));
        SVO.isReadyTimeGapForSv = false;
        var end = new DateTimeOffset(2026, 5, 13, 19, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
        Assert.True(new DailyMissionListVO { to_time = end }.IsOver);
        // An end one minute later is still 58 seconds away.
        Assert.False(new DailyMissionListVO { to_time = end + 60_000 }.IsOver);
        // The clock is shared, so the next tests get the system's again.
        Clock.Use(TimeProvider.System);
    }

    /// <summary>
    /// Reaching the goal is needed first: 3 of 5 stays open even with a time of receipt. Once
    /// reached, 0 means not yet received and a positive time means received. A negative time makes
    /// the mission count as not attained, even at 7 of 5.
    /// </summary>
    [Theory]
    [InlineData(3, 5, 9, eDailyMissionContentClearState.NOATTAIN)]
    [InlineData(5, 5, 0, eDailyMissionContentClearState.ATTAINED)]
    [InlineData(7, 5, 9, eDailyMissionContentClearState.RECEIVED)]
    [InlineData(7, 5, -1, eDailyMissionContentClearState.NOATTAIN)]
    public void A_mission_is_open_reached_or_received(int done, int wanted, long received, eDailyMissionContentClearState state) =>
        Assert.Equal(state, new DailyMissionVO("", "", wanted, done, received, [], null).clear_state);
}
