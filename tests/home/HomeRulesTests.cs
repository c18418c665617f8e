/*
 * Checks the rules of the home page. Greetings, the store prompt, banner paging and the
 * navigator's offset are plain calls compared with expected values. The news ticker and the flat
 * background are copied from their layouts and stepped frame by frame, after the shared state they
 * read has been set.
 */
namespace Tomoshibi.Tests;

public sealed class HomeRulesTests : Stage
{
    /// <summary>
    /// The cases sit on the edges of the hours. Bands end on a whole second, so 09:59:59.5 falls
    /// between two of them and gets no greeting. The moods "left" and "fatigue" have voices of
    /// their own, here at noon, when "normal" would go by the hour.
    /// </summary>
    [Theory]
    [InlineData("normal", "06:00:00", "v0011")]
    [InlineData("normal", "09:59:59", "v0011")]
    [InlineData("normal", "09:59:59.5", "")]
    [InlineData("normal", "18:59:59", "v0012")]
    [InlineData("normal", "19:00:00", "v0013")]
    [InlineData("normal", "05:59:59", "v0014")]
    [InlineData("left", "12:00:00", "v0015")]
    [InlineData("fatigue", "12:00:00", "v0016")]
    public void A_greeting_belongs_to_the_hour_and_the_mood(string status, string now, string voice) =>
        Assert.Equal(voice, MyPageTalk.GreetingOf(status, TimeSpan.Parse(now)));

    /// <summary>
    /// Due only when asking is on, nothing was answered yet, and the next quest is far enough. A
    /// name needs both a part before the dash and one after it, so "q5" and "-1" don't count.
    /// </summary>
    [Theory]
    [InlineData(true, 0, "q5-1", true)]
    [InlineData(true, 0, "q4-2", false)]
    [InlineData(true, 0, "event-1", true)]
    [InlineData(true, 0, "q5", false)]
    [InlineData(true, 0, "-1", false)]
    [InlineData(true, 1, "q5-1", false)]
    [InlineData(false, 0, "q5-1", false)]
    public void A_word_for_the_store_is_asked_once_of_who_has_come_far(bool isAsked, int answered, string next, bool isDue) =>
        Assert.Equal(isDue, MyPagePrompts.IsReviewDue(isAsked, answered, next));

    /// <summary>
    /// Places below zero count from the end: -4 % 3 is -1 in C#, which must become 2 to be a valid
    /// banner.
    /// </summary>
    [Theory]
    [InlineData(-1, 3, 2)]
    [InlineData(-4, 3, 2)]
    [InlineData(5, 3, 2)]
    [InlineData(3, 3, 0)]
    public void Banners_go_round(int place, int count, int banner) => Assert.Equal(banner, ScrollSelector.PageOf(place, count));

    [Fact]
    public void A_nearer_navigator_keeps_the_face_in_view()
    {
        var person = new CharaVO { m_chara_image_position_mast_VO = new() { stare_position = [10, 20] } };
        Assert.Equal(EmoteRenderImageCtrl.AT_MYPAGE_POSITION, MyPageEmotePosCtrl.ScaleOffset(person, 2.44f), (a, b) => Vector3.Distance(a, b) < 0.001f);
        // The second rectangle is the one used. Its middle is (511, 844), so the offset becomes
        // -35 + 1 - 5 = -39 and -50 - 332 - 10 = -392; the 5 and 10 are half the stare position.
        person.m_chara_touch_rect_mast_VOs = [new(), new() { area_rect = [454, 769, 115, 151] }];
        Assert.Equal(new(-35f - (454 + 57 - 512) - 5f, -50f - (769 + 75 - 512) - 10f, 0f), MyPageEmotePosCtrl.ScaleOffset(person, 2.44f),
            (a, b) => Vector3.Distance(a, b) < 0.001f);
        // At the usual scale nothing is shifted, even with a touch rectangle.
        Assert.Equal(Vector3.Zero, MyPageEmotePosCtrl.ScaleOffset(person, OutGameConst.MypageEmoteScale));
    }

    /// <summary>Two lines take turns for ever; one that fits stands still.</summary>
    [Theory]
    [InlineData(new[] { "短い知らせ" }, new[] { "短い知らせ|" })]
    [InlineData(new[] { "い", "ろ", "は" }, new[] { "い|ろ", "は|ろ", "は|い", "ろ|い", "ろ|は" })]
    public void News_take_turns(string[] lines, string[] shown)
    {
        SVO.mypageDataVo = new() { marqueeDatas = [.. lines.Select(static line => new MarqueeData { message = line })] };
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var ticker = Copy<MyPageTickerCtrl>("home/news_line", canvas);
        Step(10);
        var texts = new[] { "First", "Second" }.Select(name => ticker.Node.Find("View/Bar/" + name)!.Get<Text>()!).ToArray();
        Assert.Equal("", texts[0].Value);

        ticker.Pause(false);
        ticker.StartScroll();
        Step(3);
        var start = texts[0].Node.AnchoredPosition.X;
        Assert.Equal(0f, start);
        var seen = new List<string>();
        // Notes each change of the two texts, not each frame. The limit lets a ticker that stands
        // still fail at the comparison instead of looping for ever.
        for (var frame = 0; frame < 3000 && seen.Count < shown.Length; frame++)
        {
            var now = string.Join('|', texts.Select(static text => text.Value));
            if (seen.LastOrDefault() != now)
                seen.Add(now);
            Step();
        }
        Assert.Equal(shown, seen);
        // Only a single message may still be at its starting place.
        Assert.Equal(lines.Length == 1, texts[0].Node.AnchoredPosition.X == start);
    }

    /// <summary>
    /// In the first second after six the night picture fades out over the day, and after nineteen
    /// it fades in: a quarter second past gives 0.25. Outside these seconds just one picture is
    /// active, and the night's strength is back at 1.
    /// </summary>
    [Theory]
    [InlineData("2026-05-13T05:59:59", false, true, 1f)]
    [InlineData("2026-05-13T06:00:00.500", true, true, 0.5f)]
    [InlineData("2026-05-13T06:00:01", true, false, 1f)]
    [InlineData("2026-05-13T19:00:00.250", true, true, 0.25f)]
    [InlineData("2026-05-13T19:00:01", false, true, 1f)]
    public void Flat_pictures_follow_the_hour(string now, bool day, bool night, float strength)
    {
        Clock.Use(new SetClock(now, 0));
        SVO.isReadyTimeGapForSv = false;
        // Clock and preference outlive the test, so both are put back in the finally block even
        // when the assertion fails.
        Preferences.Set(OutGameConst.Background3dKey, 0);
        try
        {
            var background = Copy("home/background");
            Step();
            var (noon, dark) = (background.Find("Day")!, background.Find("Night")!);
            Assert.Equal((day, night, strength), (noon.Active, dark.Active, dark.Get<Image>()!.Color.A));
        }
        finally
        {
            Clock.Use(TimeProvider.System);
            Preferences.Delete(OutGameConst.Background3dKey);
        }
    }
}
