/*
 * Checks which notices LocalPushManager hands to Notifications when the game goes into the
 * background, and what it remembers afterwards. Begin puts a manager into the scene, and Frame
 * plays the device that pauses, returns or quits. The list, the Preferences and the Notifications
 * are static, so they are cleared before and after each test.
 */
namespace Tomoshibi.Tests;

/// <summary>What the device is given to tell while the game lies in the background.</summary>
public sealed class LocalPushTests : Stage
{
    readonly SetClock clock = new("2026-12-22 00:00");

    public LocalPushTests()
    {
        // Device and server clock are set ten minutes apart. The nearest notices lie closer than
        // that, so a mix-up of the two clocks would misjudge them.
        Clock.Use(clock);
        (SVO.isReadyTimeGapForSv, SVO.timeGapForSv) = (true, TimeSpan.FromMinutes(10));
        Clear();
    }

    public override void Dispose()
    {
        Clear();
        (SVO.isReadyTimeGapForSv, SVO.timeGapForSv) = (false, default);
        base.Dispose();
    }

    static void Clear()
    {
        Preferences.DeleteAll();
        Notifications.CancelAll();
        LocalPushManager.m_NotificationDatas.Clear();
    }

    /// <summary>
    /// The manager reads its stored list when it begins, so Preferences must be filled before this
    /// call.
    /// </summary>
    static void Begin() => new Node("Managers").Add<LocalPushManager>();

    /// <summary>Minutes from now by the server's clock.</summary>
    static long In(double minutes) => TimeUtil.GetNowUnixTimeStamp() + (long)(minutes * 60_000);

    [Fact]
    public void Only_what_is_wanted_and_still_to_come_is_scheduled_and_a_return_takes_it_back()
    {
        Begin();
        LocalPushManager.Add("ID_REQUEST_SLOT_1", "先の便り", In(5));
        LocalPushManager.Add("ID_REQUEST_SLOT_1", "ミオが帰ってきました", In(0));
        LocalPushManager.Add("ID_REQUEST_SLOT_2", "おそい", In(0) - 1);
        LocalPushManager.Add(LocalPushManager.ID_ACTION_RECOVER, "油が満ちました", In(30));
        LocalPushManager.Add("other", "そのほか", In(30));
        Preferences.Set(OutGameConst.settingPushSwitchActRecoverKey, 0);

        Frame.Pause(true);
        // Four ids were given and three stay: SLOT_1 is one entry though added twice, and SLOT_2
        // is a millisecond late. The recovery notice stays in the list, but its switch is off, so
        // two are scheduled.
        Assert.Equal((3, 2), (LocalPushManager.m_NotificationDatas.Count, Notifications.Count));
        Frame.Pause(false);
        Assert.Equal((3, 0), (LocalPushManager.m_NotificationDatas.Count, Notifications.Count));
    }

    [Fact]
    public void An_account_that_has_left_the_device_takes_its_notices_along()
    {
        Begin();
        LocalPushManager.Add("ID_REQUEST_SLOT_1", "ミオが帰ってきました", In(5));
        // This must reach the manager's list too, or the pause would schedule the notice that it
        // still holds.
        OutGameUtility.DeletePlayerPrefs();
        Frame.Pause(true);
        Assert.Equal(0, Notifications.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_program_that_was_ended_in_the_background_or_closed_remembers_and_starts_clean(bool closed)
    {
        Begin();
        LocalPushManager.Add("a", "一", In(5));
        LocalPushManager.Add("b", "二", In(6));
        if (closed)
            Frame.Quit();
        else
            Frame.Pause(true);
        Frame.Reset();
        // The static list would outlive the reset. Emptied here, it can be filled again only from
        // what was stored.
        LocalPushManager.m_NotificationDatas.Clear();

        Begin();
        Assert.Equal((2, 0, "二"), (LocalPushManager.m_NotificationDatas.Count, Notifications.Count, LocalPushManager.m_NotificationDatas["b"].Message));
    }

    /// <summary>
    /// In the last case "a" is read, the number at "b" ends the reading, and "c" is lost, which
    /// makes one.
    /// </summary>
    [Theory]
    [InlineData("null", 0)]
    [InlineData("{]", 0)]
    [InlineData("""{"a":{"Message":"一","Unixtime":5},"b":7,"c":{"Message":"三","Unixtime":5}}""", 1)]
    public void An_unreadable_list_gives_what_comes_before_the_fault(string stored, int count)
    {
        PlayerPrefsEx.SetString("key_local_push_list", stored);
        Begin();
        Assert.Equal(count, LocalPushManager.m_NotificationDatas.Count);
    }
}
