/*
 * Walks a simulated player through the home page against a server of its own and checks who
 * speaks, which sheets open and what the server remembers. A test prepares the account or the next
 * answers first, then starts a Play, waits for scene and text, and taps on. Begin has to run
 * before server.Change where no Play has been started yet, since Change works on an account that
 * exists. Settle clears the two sheets of a first visit, so what follows starts from the free
 * page. The device folder is the state shared between one Play and the next within a test.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The home page as a player meets it.</summary>
public sealed class HomeWalk : IDisposable
{
    /// <summary>
    /// A Wednesday at an offset of nine hours. Tests reach other hours and days by adding to it, so
    /// changing it moves the weekday of the festival and the distance to four in the morning.
    /// </summary>
    static readonly DateTimeOffset noon = new(2026, 5, 13, 12, 0, 0, TimeSpan.FromHours(9));

    /// <summary>
    /// xUnit builds a new instance for each test case, so accounts don't leak from one case into
    /// another.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>The first visit shows the news, that of a month warns; then somebody speaks.</summary>
    static Play Settle(Play play) => play.UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("引きつぎ").Tap("Paper/Close").UntilGone("Paper/Close").Step(12);

    /// <summary>Gives the device its account.</summary>
    void Begin(OwnServer server)
    {
        // The Play ends with this method, while the account stays with the server and the device
        // folder. The next Play on the same folder is therefore the same player.
        using var play = server.Play(device, "SQ_Party");
        play.UntilScene("SQ_Party");
    }

    /// <summary>
    /// Sets the server's clock before the client starts, so the first requests already fall at that
    /// hour, then gives the device the same time. The caller owns the returned Play and has to
    /// dispose it.
    /// </summary>
    Play Visit(OwnServer server, DateTimeOffset now)
    {
        server.SetTime(now);
        var play = server.Play(device, "SQ_MyPage");
        play.SetDeviceTime(now);
        return Settle(play.UntilScene("SQ_MyPage"));
    }

    /// <summary>Everybody greets by the hour in their own words, before the street of that hour.</summary>
    [Theory]
    [InlineData("c00570", 12, "おなかすいた！")]
    [InlineData("c01630", 12, "まず食え。")]
    [InlineData("c02350", 22, "夜の海は")]
    [InlineData("c00210", 22, "夜はこれからだよ。")]
    [InlineData("c01001", 22, "こんばんは。灯り")]
    public void The_favourite_greets_by_the_hour(string person, int hour, string words)
    {
        using var server = new OwnServer(AccountStart.Advanced);
        Begin(server);
        // The favourite is stored as the person's Group, not as the Id. An id the roster lacks
        // makes Find return null and ends the test here.
        server.Change<Roster>(OwnServer.First, roster => roster.Favorites[0] = roster.People.Find(one => one.Id == person)!.Group);
        // The difference to twelve is added: hour 22 gives ten hours more and so 22:00 of the same
        // day, hour 12 adds nothing.
        using var play = Visit(server, noon.AddHours(hour - noon.Hour));
        play.UntilShows(words).Picture($"home-{person}");
    }

    /// <summary>Nobody has to hear it twice.</summary>
    [Fact]
    public void The_festival_opens_with_a_story()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        Begin(server);
        // With the read stories gone the opening counts as new, which is what makes it play on the
        // way in.
        server.Change<QuestBook>(OwnServer.First, static book => book.ReadStories.Clear());
        // Three days after Wednesday the 13th is Saturday the 16th.
        var saturday = noon.AddDays(3);
        server.SetTime(saturday);
        using var play = server.Play(device, "SQ_MyPage").SetDeviceTime(saturday).UntilScene("SQ_MyPage");
        Settle(play).UntilShows("みなさま、お待ちかね！").Picture("home-festival");
        // The first Skip runs only as far as the question, which needs an answer; the second runs
        // to the end. Reading is reported to the server, so the last wait asks the server instead
        // of the screen.
        play.Tap("Skip").Until("Answers").Tap("手を叩く").UntilShows("拍手が").Tap("Skip").Until(IsRead, "the story counts as read");

        // Change hands the book to a callback and the result is carried out through the captured
        // variable. Until calls this again and again, so it must not alter the book.
        bool IsRead()
        {
            var isRead = false;
            server.Change<QuestBook>(OwnServer.First, book => isRead = book.ReadStories.Contains(Festival.Opening));
            return isRead;
        }
    }

    /// <summary>
    /// One long visit, in which each block relies on the state the one before it leaves: a silent
    /// page, no open sheet, and the home scene in front.
    /// </summary>
    [Fact]
    public void From_the_login_bonus_to_the_page_which_answers_touches_and_leads_on()
    {
        using var server = new OwnServer();
        server.SetTime(noon);
        using var play = server.Play(device, "SQ_LoginBonus").SetDeviceTime(noon);
        // One tap completes the words, the next one goes on.
        play.Heard();
        play.UntilScene("SQ_LoginBonus").Until("Message/Parent").Step(2).Tap("Screen").Step(3).Tap("Screen");
        Settle(play.UntilScene("SQ_MyPage"));
        Assert.Contains("bgm002001", play.Heard());
        // The greeting has to be over first, or its balloon would pass for the answer to the
        // touch.
        Quiet(play);
        play.Tap("Touch").Until(() => IsSpeaking(play), "an answer").Picture("home-touched", always: true);
        // A second touch comes while the answer is still showing; the balloon must close after
        // that too.
        play.Tap("Touch");
        Quiet(play);

        // Whoever comes close has a word for who looks them in the face.
        play.Heard();
        play.Hold("Touch", -60f).Drag("Touch", 300f, 0f).LetGo().Until(() => IsSpeaking(play), "a word for who looks").Picture("home-near");
        // Either of the two cues will do, and whatever else sounded in the meantime doesn't
        // matter.
        Assert.Contains(play.Heard(), static cue => cue is "v0118" or "v0122");

        // Each way out is followed by the way back, and each return has to bring a balloon.
        // Waiting for ChangeCover to go keeps Back from being pressed while the scenes still
        // change.
        foreach (var (button, scene) in new[] { ("Request", "SQ_Request"), ("Present", "SQ_PresentBox"), ("Content/0", "SQ_Gacha") })
        {
            play.Tap(button).UntilScene(scene).UntilGone("ChangeCover").Step(20).Back()
                .UntilScene("SQ_MyPage").Until(() => IsSpeaking(play), "a word of welcome");
            // The sheets closed by Settle belong to the first arrival and must not return with
            // each homecoming.
            Assert.False(play.IsShown("Paper/Close"));
        }
        // Back comes only two steps after the tap, and the gold sheet has to open all the same.
        play.Step(10).Tap("AddGold").Step(2).Back().UntilShows("金貨を買う");
        // This is the button of the question about leaving, so its absence shows that the early
        // Back didn't ask to end the game.
        Assert.False(play.IsShown("いいえ"));
        play.Back().UntilGone("金貨を買う");
        // With no sheet left, Back asks whether to stop for today. Declining has to leave the home
        // page as it was.
        play.Step(10).Back().UntilShows("今日はここまでにしますか").Tap("いいえ").Step(15).Shows("旅に出る");

        static bool IsSpeaking(Play play) => play.IsShown("Balloon");
        static void Quiet(Play play) => play.Until(() => !IsSpeaking(play), "silence");
    }

    /// <summary>A question waits for its answer. Then all comes as on any way home: the gifts, who is tired, and the page with its badges.</summary>
    [Fact]
    public void Whoever_sits_at_home_at_four_finds_the_new_day()
    {
        using var server = new OwnServer();
        // Noon plus 15.9 hours is 03:54 of the next morning, six minutes before the day changes.
        using var play = Visit(server, noon.AddHours(15.9));
        // An empty box makes the badge a sign of the new day: it is missing before four and can
        // only come from gifts that arrive afterwards.
        server.Change<PresentBox>(OwnServer.First, static box => box.Waiting.Clear());
        // Leaving and returning lets the page learn of the emptied box. The balloon has to come
        // and go so that nothing is being said when Back is pressed.
        play.Tap("Request").UntilScene("SQ_Request").UntilShows("依頼をえらぶ").Step(60).Back().UntilScene("SQ_MyPage").Until("Balloon").UntilGone("Balloon");
        play.Back().UntilShows("今日はここまでにしますか");
        Assert.False(play.IsShown("Present/Badge"));

        // Noon plus 16.1 hours is 04:06, so four o'clock passes while the question is open. The
        // running client is handed over together with the new time.
        server.SetTime(noon.AddHours(16.1), play);
        // After sixty steps the question must still be there to be answered. Only then does the
        // login bonus come, followed by the greeting, which takes one tap for its letters and one
        // to end.
        play.Step(60).Tap("いいえ").PassLoginBonus().UntilScene("SQ_MyPage").UntilShows("ガンテツ").Tap("Greeting/Screen").Step(5).Tap("Greeting/Screen");
        play.Until("Balloon").UntilGone("Balloon").Step(60).Picture("home-new-day");
        Assert.Equal(("SQ_MyPage", true), (play.Scene, play.IsShown("Present/Badge")));
    }

    [Fact]
    public void A_lost_answer_is_asked_for_again_and_the_visit_goes_on()
    {
        using var server = new OwnServer();
        using var play = Visit(server, noon);
        play.Tap("Request").UntilScene("SQ_Request").UntilShows("依頼をえらぶ").Step(60);
        // The broken answer is ordered before Back, because the home page asks for it as soon as
        // it is entered. It spoils one answer, so the repeated request gets a proper one.
        server.Game.Trouble.GarbleNext("/api/request/check");
        // Paper/Close now belongs to the notice about the failure. Closing it leads to the second
        // attempt, and the Quest button shows that the page was finished after all.
        play.Back().UntilScene("SQ_MyPage").Until("Paper/Close").Step(12).Tap("Paper/Close").Until("Quest");
    }

    /// <summary>Two people have a word in the morning; the first tap ends the letters, the second the greeting.</summary>
    [Fact]
    public void Who_is_tired_and_who_was_left_alone_speak_before_the_favourite_returns()
    {
        using var server = new OwnServer();
        server.SetTime(noon);
        // The login answer names one tired person and one who was left alone. It has to be in
        // place before the client starts, as it is fetched on the way to the page.
        server.Game.Trouble.AnswerNext("/api/member/dailylogin",
            """{"status":"0","data":{"today_fatigue_chara_id":"c01630","today_left_chara_id":"c02350"}}""");
        using var play = Settle(server.Play(device, "SQ_MyPage").SetDeviceTime(noon).UntilScene("SQ_MyPage"));
        // The order is part of the test: c01630, who is tired, speaks before c02350, who was left
        // alone.
        foreach (var (person, words) in new[] { ("ガンテツ", "腰がな"), ("シズク", "三つ潮が変わった") })
        {
            play.UntilShows(person);
            // The page's buttons stay hidden until the last greeting is over.
            Assert.False(play.IsShown("Quest"));
            play.Tap("Greeting/Screen").Step(5).Shows(words).Picture($"home-greeting-{person}");
            play.Tap("Greeting/Screen");
        }
        play.Until("Quest").UntilShows("おなかすいた！");
        Assert.False(play.IsShown("Greeting/Screen"));
    }

    /// <summary>Each step is the server's before the page closes; the next visit goes on from there.</summary>
    [Fact]
    public void A_new_player_is_led_from_button_to_button()
    {
        using var server = new OwnServer();
        Begin(server);
        // The lesson of this page starts only while its number is missing from the profile. The
        // account is otherwise the usual one.
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials.Remove((int)TutorialManager.CATEGORY.MY_PAGE));
        using var play = server.Play(device, "SQ_MyPage");
        Settle(play.UntilScene("SQ_MyPage"));
        Listen(play).Picture("home-guide-quest");
        // The refused tap comes first and the same button is tapped again, which now has to lead
        // to the quests. Coming home then opens the next part of the lesson.
        Refuse("Quest").Tap("Quest").UntilQuestsListen().Back().UntilScene("SQ_MyPage");

        Listen(play).Picture("home-guide-menu");
        play.Tap("Common/Menu").Step(40).Picture("home-guide-character");
        Refuse("Character").Tap("Character").UntilScene("SQ_CharacterList").Until("Top/Sort").Step(40).Back().UntilScene("SQ_MyPage");
        Listen(play).Picture("home-guide-daily");
        play.Tap("Mission").UntilScene("SQ_DailyMission").Until("Content/0/Line/Words").Step(60).Back().UntilScene("SQ_MyPage");
        Listen(play).Picture("home-guide-accessory");
        // The night doesn't end a lesson.
        server.SetTime(noon.AddDays(1), play);
        // A running client that passes into a new day is otherwise sent to the login bonus; during
        // the lesson it has to remain here.
        Assert.Equal("SQ_MyPage", play.Step(60).Scene);

        // A refused step leaves the same button to tap.
        Play Refuse(string button)
        {
            // One step of progress is turned down. The error sheet is closed and the play returned
            // with the button untapped, so the caller can try it again.
            server.Game.Trouble.AnswerNext("/api/member/tutorialprogress", """{"status":"errors.parameter.invalid"}""");
            return play.Tap(button).Until("Paper/Close").Step(12).Tap("Paper/Close").Step(20);
        }

        static Play Listen(Play play)
        {
            // The number of pages isn't fixed: it taps as long as TouchScreen is shown and stops
            // when the guide waits for a button instead. The steps after each tap give the next
            // page time to appear.
            for (play.Until("TutorialManager(Clone)").Step(30); play.IsShown("TouchScreen"); play.Step(25))
                play.Tap("TouchScreen");
            return play;
        }
    }

    /// <summary>Somebody has come back, somebody else has a request, and a story lies ahead: all of it is over before the page rests.</summary>
    [Fact]
    public void What_has_happened_is_told_before_the_page_rests()
    {
        using var server = new OwnServer();
        using var play = Visit(server, noon);
        // Leaving first makes the return ask the server anew, and that return is the one that
        // meets the prepared answers.
        play.Tap("Request").UntilScene("SQ_Request").UntilShows("依頼をえらぶ").Step(60);
        var trouble = server.Game.Trouble;
        // These are chosen for their edges: 120 presents are more than the badge can count, and
        // 1.25 has one decimal more than the page shows.
        trouble.AnswerNext("/api/home",
            """{"status":"0","data":{"present_cnt":120,"news_cnt":7,"awake_notification_flag":true,"campaigns":[{"campaign_type":1,"value":0.5},{"campaign_type":2,"value":1.25}],"event_scenario_unread_list":[{"event_id":"e1","opening_scenario_id":"ev00001001"}]}}""");
        trouble.AnswerNext("/api/request/check",
            """{"status":"0","data":{"slots":[{"slot_no":1,"status":"completed","request_no":5,"chara":{"chara_id":"c00570"}}]}}""");
        trouble.AnswerNext("/api/request/proposal",
            """{"status":"0","data":{"proposal":{"request_no":6,"chara":{"chara_id":"c01630"},"scenario_id":"c0100120101","request_type_id":"rt00001","request_id":"01"}}}""");
        // The story comes from the prepared home answer, so the report of having read it gets a
        // prepared answer as well.
        trouble.AnswerNext("/api/quest/scenarioread", """{"status":"0","data":{}}""");
        play.Back().UntilScene("SQ_MyPage").UntilShows("みなさま、お待ちかね！").Tap("Skip").Tap("手を叩く").Tap("Skip");
        // The request is put off with the second reply, after which its story still has words to
        // skip. The balloon is the sign that nothing else is waiting.
        play.UntilShows("あの、すこしだけ").Tap("Skip").Until("Replies").Shows("花屋の鍵").Tap("またこんど")
            .Tap("Skip").Until("Balloon", 40f).Step(10).Picture("home-campaigns");
        // 120 presents become 99+, and the factor 1.25 is cut to 1.2.
        play.Shows("99+").Shows("きずな1.2倍！").Shows("油が少なくてすむ！");
    }
}
