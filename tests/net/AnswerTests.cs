/*
 * Checks what the game makes of good, broken, lost and refused answers, and what the player sees
 * meanwhile. Server.Trouble prepares the next answer for a path or drops it. Ask then makes the
 * call and returns the code it ended with, where an empty text means success, and Retries tells
 * how often a call was repeated. Tests about the dialog itself wait with Stage.Until, so that it
 * is still open when the wait ends. Version limits, restrictions and messages lie in static SVO
 * fields, which Dispose puts back.
 */
using System.Globalization;

namespace Tomoshibi.Tests;

/// <summary>What becomes of each kind of answer of the game API.</summary>
public sealed class AnswerTests : ServerStage
{
    /// <summary>
    /// The path behind CommonProxy.GetStaticData. Trouble is prepared by path, so the two have to
    /// agree.
    /// </summary>
    const string Path = "/api/common/getstaticdata";

    /// <summary>
    /// These fields decide whether later answers are let through, so a value left behind would
    /// change the outcome of other tests.
    /// </summary>
    public override void Dispose()
    {
        (SVO.requiredAppVersion, SVO.fileListName, SVO.prevFileListName, SVO.m_MaintenanceMessage) = (null!, null, null, null!);
        SVO.user_data = new();
        base.Dispose();
    }

    /// <summary>
    /// The status field decides, not words found in the text: the first case speaks of a bad
    /// gateway inside its data and is still good. A time that cannot be read spoils the answer.
    /// Without a usable body the HTTP status gives the code, 500 or 502.
    /// </summary>
    [Theory]
    [InlineData("""{"status":"0","data":{"store_url":"502 Bad Gateway, internal server error"}}""", 200, "")]
    [InlineData("""{"status":"0","time":"soon"}""", 200, "errors.server.500error")]
    [InlineData("""{"status":"errors.session.expired","data":{}}""", 200, "errors.session.expired")]
    [InlineData("""{"status":"errors.maintenance","message":"夜明けまで\\nお待ちください"}""", 200, "errors.maintenance")]
    [InlineData("""{"error":"internal server error"}""", 200, "errors.server.500error")]
    [InlineData("", 500, "errors.server.500error")]
    [InlineData("", 502, "errors.server.502error")]
    public void Answers_are_sorted(string text, int status, string code)
    {
        Server.Trouble.AnswerNext(Path, text, status);
        Assert.Equal(code, Ask(CommonProxy.m_GetStaticData, CommonProxy.GetStaticData));
        Assert.Equal(0, Retries);
        // The raw literal holds two backslashes, which JSON reads as a backslash and an "n". The
        // game has to turn that pair into a real line break.
        if (code == "errors.maintenance")
            Assert.Equal("夜明けまで\nお待ちください", SVO.m_MaintenanceMessage);
    }

    [Fact]
    public void A_server_that_cannot_prove_itself_is_not_asked_again()
    {
        // The test server speaks plain HTTP, so a call over HTTPS fails before a request is made.
        // That gives a code of its own, unlike a lost answer.
        ServerSettings.Set("api.live", Server.Url.Replace("http:", "https:", StringComparison.Ordinal));
        Assert.Equal("errors.sslcertificate.invalid", Ask(CommonProxy.m_GetStaticData, CommonProxy.GetStaticData));
    }

    /// <summary>The player hears of it and tries again; whoever asked only hears of the end.</summary>
    [Theory]
    [InlineData("no answer at all")]
    [InlineData("""{"data":{}}""")]
    [InlineData("""{"status":"errors.timeout"}""")]
    [InlineData(null)]
    public void A_lost_answer_is_asked_for_again(string? text)
    {
        // Null stands for a connection that is dropped. Text that is no JSON, a missing status and
        // a timeout are treated alike: one retry, then success. An "error" field without a status,
        // as in the test above, ends at once instead.
        if (text is null)
            Server.Trouble.DropNext(Path);
        else
            Server.Trouble.AnswerNext(Path, text);
        Assert.Equal("", Ask(CommonProxy.m_GetStaticData, CommonProxy.GetStaticData));
        Assert.Equal(1, Retries);
    }

    /// <summary>Each goes again under the id of its own first attempt, so that the server carries out two calls and no more.</summary>
    [Fact]
    public void Two_answers_lost_at_once_are_both_asked_for_again()
    {
        LogIn();
        // Counts the rows of the table of stored answers, while the server is held still. A
        // repeated call under its first id adds no row.
        long Carried() => Server.Exclusively(() => (long)Server.Store.One("SELECT count(*) FROM answer")!);
        // Taken after the login, whose own calls may have stored answers.
        var before = Carried();
        Server.Trouble.DropNext("/api/member/setname");
        Server.Trouble.DropNext("/api/member/dailylogin");
        MemberProxy.SetName("ヨル");
        MemberProxy.DailyLogin();
        // Both slots must finish, for the calls run side by side and either may come back first.
        Until(static () => MemberProxy.m_SetName.m_callback_task_finish && MemberProxy.m_DailyLogin.m_callback_task_finish);
        Assert.True(Retries >= 2, $"{Retries} retries");
        Assert.Equal(before + 2, Carried());
    }

    /// <summary>Whoever asked waits for the answer, and would wait for ever.</summary>
    [Fact]
    public void An_open_question_is_answered_before_an_error_is_told()
    {
        var answers = new List<string>();
        var dialog = SA.m_CommonDialogCtrl;
        dialog.OpenRq(CommonDialogCtrl.TYPE_SMALL, "", "", false, "", null, false, "", null, true, "", () =>
        {
            answers.Add("yes");
            dialog.CloseRq();
        }, true, false);
        // The question has to be on the screen before the error comes, or there would be nothing
        // to answer.
        Stage.Until(dialog.IsOpen);
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(APIErrorDialogCtrl.ERROR_CODE_TIMEOUT, _ => answers.Add("again"), "", true);
        Until(() => answers.Contains("again"));
        // The order matters: the open question is settled first, and the error's own answer
        // follows.
        Assert.Equal(["yes", "again"], answers);
    }

    /// <summary>As in a fight whose time has run out.</summary>
    [Fact]
    public void An_error_is_told_where_the_time_of_the_game_stands_still()
    {
        // With a scale of 0 game time does not advance, so a dialog that waited on it would not
        // open within the 60 steps.
        Clock.TimeScale = 0f;
        SA.m_APIErrorDialogCtrl.HandleError(APIErrorDialogCtrl.ERROR_CODE_TIMEOUT);
        Step(60);
        Assert.True(SA.m_CommonDialogCtrl.IsOpen());
    }

    [Fact]
    public void An_error_that_waits_to_be_told_does_not_follow_the_player_to_the_title()
    {
        SA.m_APIErrorDialogCtrl.HandleError(APIErrorDialogCtrl.ERROR_CODE_TIMEOUT);
        // The first error takes the dialog and the second has to wait behind it. That waiting one
        // is what the return to the title must discard.
        SA.m_APIErrorDialogCtrl.HandleError(APIErrorDialogCtrl.ERROR_CODE_TIMEOUT);
        Stage.Until(SA.m_CommonDialogCtrl.IsOpen);
        SA.m_SQManager.ReturnTitle();
        Stage.Until(SA.m_CommonDialogCtrl.IsClose);
        // Gives a waiting error the chance to open before the check.
        Step(2);
        Assert.False(SA.m_CommonDialogCtrl.IsOpenRq());
    }

    /// <summary>Nobody would take it away again.</summary>
    [Fact]
    public void A_lost_call_that_nobody_waits_for_does_not_bring_the_sign_of_waiting()
    {
        LogIn();
        var sign = SA.m_APILoadingCtrl;
        Server.Trouble.DropNext("/api/member/dailylogin");
        Server.Trouble.DropNext("/api/member/setname");
        // The sign is asked for by this test, as by somebody who waits for the daily login.
        // Whoever opens it also has to close it.
        sign.OpenRq();
        MemberProxy.DailyLogin();
        Stage.Until(SA.m_CommonDialogCtrl.IsOpen);
        // This call is lost while the dialog for the first is still open, so its retry begins
        // under somebody else's sign.
        MemberProxy.SetName("ヨル");
        AwaitJobs();
        Step();
        Until(sign.IsProcessing);
        Until(static () => MemberProxy.m_DailyLogin.m_callback_task_finish);
        // From here nobody is left to close the sign. When the second call ends, it must not have
        // opened it again.
        sign.CloseRq();
        Until(static () => MemberProxy.m_SetName.m_callback_task_finish);
        Assert.False(sign.IsProcessing());
    }

    [Fact]
    public void Who_left_the_game_open_for_nights_gets_the_gifts_of_the_morning()
    {
        // Three days pass without a new login. The call must succeed at the first attempt, with no
        // error shown, and bring a sheet at its first day.
        LogIn();
        ((SetClock)Server.Options.Time).Time += TimeSpan.FromDays(3);
        Assert.Equal("", Ask(MemberProxy.m_DailyLogin, MemberProxy.DailyLogin));
        Assert.Equal(("day1", 0), (SVO.user_data.loginBonusVo.loginBonusSheet.progress, Retries));
    }

    [Fact]
    public void An_answer_without_time_or_salt_leaves_what_is_known()
    {
        // The login supplies the time and salt that the next answer leaves out.
        LogIn();
        var (now, salt) = (TimeUtil.GetNowDateTimeForSv(), PlayerPrefsEx.GetString("salt", ""));
        // The answer holds a session and nothing else. The session is replaced, the salt stays,
        // and the time runs on from what was known.
        Server.Trouble.AnswerNext("/api/auth/session", """{"status":"0","data":{"session":"next"}}""");
        Assert.Equal("", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
        Assert.Equal("next", SVO.session);
        Assert.Equal(salt, PlayerPrefsEx.GetString("salt", ""));
        Assert.InRange(TimeUtil.GetNowDateTimeForSv(), now, now.AddMinutes(5));
    }

    [Fact]
    public void A_good_answer_is_held_back_from_who_may_not_go_on()
    {
        LogIn();
        // The same harmless call serves for each condition. It succeeds first without one, so a
        // later error comes from the condition and not from the call.
        string Favorite() => Ask("SetFavorite", new() { ["chara_group_id"] = "c01630", ["favorite_type"] = 0, ["favorite_element_type"] = 0 });
        Assert.Equal("", Favorite());

        // Each obstacle is taken away before the next is set up, so that one code cannot hide
        // another.
        SVO.requiredAppVersion = "5.7.0";
        Assert.Equal("errors.appversion.update", Favorite());
        SVO.requiredAppVersion = "5.6.0";

        // The game knows file list "one" while the server reports "two", so the assets have to be
        // updated first.
        SVO.prevFileListName = "one";
        Server.AssetVersion = "two";
        Assert.Equal("errors.assetbundle.need.update", Favorite());
        Server.AssetVersion = "one";

        // The times name the span in which playing is allowed. With a span that begins in an hour
        // the call is held back; with one from an hour ago to an hour ahead it passes.
        var now = TimeUtil.GetNowDateTimeForSv();
        string At(int minutes) => now.AddMinutes(minutes).ToString("HH:mm", CultureInfo.InvariantCulture);
        SVO.user_data.accountBanVo = new() { status = 2, play_time_restriction_start = At(60), play_time_restriction_end = At(120) };
        Assert.Equal("errors.playtime.restriction", Favorite());
        SVO.user_data.accountBanVo = new() { status = 2, play_time_restriction_start = At(-60), play_time_restriction_end = At(60) };
        Assert.Equal("", Favorite());
    }

    /// <summary>
    /// The name is not found among the operations, and the caller still gets an end to wait for.
    /// </summary>
    [Fact]
    public void An_unknown_operation_ends_with_an_error() => Assert.Equal("errors.server.connect", Ask("NoSuchOperation", []));

    /// <summary>It is a page most often, which goes with all its pictures. What it asks through stays.</summary>
    [Fact]
    public void Whoever_has_his_answer_is_let_go()
    {
        var slot = new BaseProxy();
        // The list stands for a page. The slot holds it through the callback answers.Add until the
        // answer has come.
        var page = AskAndLeave();
        Until(() => slot.m_callback_task_finish);
        GC.Collect();
        Assert.False(page.IsAlive);

        // A method of its own, so that no local variable of the test keeps the list alive when the
        // collector runs.
        WeakReference AskAndLeave()
        {
            var answers = new List<object>();
            slot.Ask("GetStaticData", [], answers.Add);
            return new(answers);
        }
    }

    [Fact]
    public void A_thousand_requests_leave_nothing_behind()
    {
        LogIn();
        long Measure(int rounds)
        {
            for (var i = 0; i < rounds; i++)
            {
                Ask(CommonProxy.m_GetStaticData, CommonProxy.GetStaticData);
                Ask(GlimmetAPIProxy.GetInquiryResponsesNumber);
            }
            return GC.GetTotalMemory(forceFullCollection: true);
        }

        // The first 100 rounds fill caches and serve as the baseline. With the next 400 that makes
        // 500 rounds of two requests, the thousand of the name.
        var before = Measure(100);
        var waiting = GlimmetCallbackRegistry.Count;
        var grown = Measure(400) - before;
        // 300,000 bytes over 400 rounds allow 750 bytes a round, which leaves room for noise but
        // not for a kept answer.
        Assert.True(grown < 300_000, $"{grown} bytes more");
        // Callbacks still registered must not grow in number either, which a small leak could hide
        // from the memory check.
        Assert.Equal(waiting, GlimmetCallbackRegistry.Count);
    }
}
