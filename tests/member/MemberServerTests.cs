/*
 * Checks what the backend keeps of a player: the starting state, the daily login, the name and the
 * session. Calls go out through the static proxies, Until waits for the answer, and the result is
 * read from SVO. One SetClock serves both Clock and the PlayerSession, so setting m_Clock.Time
 * moves the day for both.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class MemberServerTests : Stage
{
    readonly SetClock m_Clock = new("2026-12-22 18:59:00"); // one minute before four in the morning in Japan

    public MemberServerTests() => Clock.Use(m_Clock);

    static void OpenSession(PlayerSession session)
    {
        AuthProxy.CreateSession_Call();
        session.Until(AuthProxy.m_CreateSession);
    }

    [Theory]
    [InlineData(AccountStart.New, "", 1, false, 0, "a00001-q00001")]
    [InlineData(AccountStart.Ready, "旅人", 1, true, 0, "a00002-q00001")]
    [InlineData(AccountStart.Advanced, "旅人", 80, true, 5000, "")]
    public void An_account_begins_where_it_should(AccountStart start, string name, int rank, bool taught, int gold, string next)
    {
        using var session = new PlayerSession(start, m_Clock);
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        var player = SVO.user_data;
        Assert.Equal((name, rank, taught, gold, next),
            (player.user_name, player.rank, player.IsFinishedMyPageTutorial(), player.gold_coin, player.next_quest_id));
        // The keys at the start follow the rank: 60 + 1 = 61 for the first two accounts and 60 +
        // 80 = 140 for the advanced one.
        Assert.Equal((60 + rank, 0L), (player.quest_key!.curr, player.quest_key.first_recovery_time));
        Assert.NotNull(player.favorite.Main);

        ItemBoxProxy.List();
        session.Until(ItemBoxProxy.m_List);
        // Only a new account has a count of 1 for all its items; each other start holds at least
        // one item with another count.
        Assert.Equal(start == AccountStart.New, SVO.item_list.items.TrueForAll(static item => item.cnt == 1));
        MemberProxy.GetMypageData();
        session.Until(MemberProxy.m_GetMypage);
        Assert.NotEmpty(SVO.mypageDataVo.marqueeDatas);
    }

    [Fact]
    public void The_day_changes_at_four_and_brings_one_present()
    {
        using var session = new PlayerSession(time: m_Clock);
        void LogIn()
        {
            // Emptied first, so that a login without a bonus shows "" and not the progress of the
            // login before.
            SVO.user_data.loginBonusVo = new();
            MemberProxy.DailyLogin();
            session.Until(MemberProxy.m_DailyLogin);
        }
        (string, int) Shown() => (SVO.user_data.loginBonusVo.loginBonusSheet.progress, SVO.user_data.present_cnt);

        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        LogIn();
        Assert.Equal(("day1", 1), Shown());
        LogIn();
        Assert.Equal(("", 1), Shown());
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        RequestProxy.Start(1, "rt00001", "01", "c01630", null);
        session.Until(RequestProxy.m_Start);
        // This goes from 03:59 to 04:01 in Japan: two minutes are enough for day2 and a second
        // present, whereas the repeated login before left the count at 1.
        m_Clock.Time += TimeSpan.FromMinutes(2);
        LogIn();
        Assert.Equal(("day2", 2, "c02350"), (Shown().Item1, Shown().Item2, SVO.user_data.today_fatigue_chara_id));
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        Assert.Equal([SVO.user_data.today_fatigue_chara_id],
            SVO.chara_list.chara.Where(static person => person.status == CharaVO.STATUS_FATIGUE).Select(static person => person.chara_id));
        // The tired person is also made the substitute, so that the check after day7 covers
        // substitute_chara_status as well as the list.
        SVO.user_data.SetCharaVOToSubstituteChara(SVO.chara_list.chara.Find(static person => person.status == CharaVO.STATUS_FATIGUE));

        for (var day = 3; day <= 7; day++)
        {
            m_Clock.Time += TimeSpan.FromDays(1);
            OpenSession(session);
            LogIn();
        }
        Assert.Equal(("day7", "lb0002"), (Shown().Item1, SVO.user_data.loginBonusVo.nextLoginBonusSheet.sheet_id));
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        Assert.All([.. SVO.chara_list.chara.Select(static person => person.status), SVO.user_data.substitute_chara_status],
            static status => Assert.Equal(CharaVO.STATUS_NORMAL, status));
        m_Clock.Time += TimeSpan.FromDays(20);
        OpenSession(session);
        // LogIn replaces loginBonusVo but not this list, so it is cleared here for Single to see
        // just what this login brings.
        SVO.user_data.parallelLoginBonusVoList.Clear();
        LogIn();
        var (usual, welcome) = (SVO.user_data.loginBonusVo, Assert.Single(SVO.user_data.parallelLoginBonusVoList).loginBonusSheet);
        // After the 20 days away lb0002 begins at day1 as announced, and a second sheet, lb0003,
        // runs beside it.
        Assert.Equal(("lb0002", "day1", "lb0003", "day1", 3),
            (usual.loginBonusSheet.sheet_id, usual.loginBonusSheet.progress, welcome.sheet_id, welcome.progress, usual.comebackBonusReward.Count));
    }

    /// <summary>Ten letters with their marks, all of them seen.</summary>
    [Theory]
    [InlineData("夜の 旅人", true)]
    [InlineData("あいうえおかきくけこ", true)]
    [InlineData("あいうえおかきくけこさ", false)]
    [InlineData("あ\u0301\u0301\u0301\u0301\u0301\u0301\u0301\u0301\u0301\u0301", false)]
    [InlineData("\u200B\u3164", false)]
    [InlineData("あ\u2800", false)]
    public void A_name_can_be_read(string name, bool isTaken)
    {
        // Marks count towards the limit of ten: one あ with ten accents makes eleven characters and
        // is refused. A space between letters is allowed, but characters that draw nothing, such
        // as U+2800, are refused even beside a visible letter.
        using var session = new PlayerSession(time: m_Clock);
        MemberProxy.SetName(name);
        session.Until(MemberProxy.m_SetName, isTaken ? null : "errors.parameter.invalid");
    }

    [Fact]
    public void Of_two_clients_of_one_account_the_later_one_plays()
    {
        using var session = new PlayerSession(time: m_Clock);
        var earlier = SVO.session;
        OpenSession(session);
        var later = SVO.session;
        MemberProxy.SetName("ヨル");
        session.Until(MemberProxy.m_SetName);

        // The earlier session is put back by hand to act as the other client; its call must fail
        // and leave the name ヨル that the later one has set.
        SVO.session = earlier;
        MemberProxy.SetName("アサ");
        session.Until(MemberProxy.m_SetName, "errors.session.invalid");
        SVO.session = later;
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        Assert.Equal("ヨル", SVO.user_data.user_name);
    }
}
