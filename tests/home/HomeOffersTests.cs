namespace Tomoshibi.Tests;

/// <summary>What the stand-in server has going on in town.</summary>
public sealed class HomeOffersTests : Stage
{
    readonly SetClock clock = new("2026-05-17 18:59:00"); // one minute before four on Monday morning in Japan

    public HomeOffersTests() => Clock.Use(clock);

    [Fact]
    public void A_festival_ends_by_itself()
    {
        using var session = new PlayerSession(time: clock);
        // Two minutes later it is 04:01 on Monday in Japan, and banner, campaign and discount must
        // all be gone.
        Assert.Equal((true, 1, true), Ask());
        clock.Time += TimeSpan.FromMinutes(2);
        Assert.Equal((false, 0, false), Ask());

        // Its banner, its campaign, and cheaper roads.
        (bool, int, bool) Ask()
        {
            MemberProxy.GetMypageData();
            session.Until(MemberProxy.m_GetMypage);
            QuestProxy.List(null, null);
            session.Until(QuestProxy.m_List);
            // A road that costs more than 1 leaves room for a lower price.
            var road = SVO.main_quests.SelectMany(static part => part.quests).SelectMany(static chapter => chapter.quest.Values)
                .SelectMany(static quests => quests).First(static quest => quest.cost > 1);
            var page = SVO.mypageDataVo;
            // While the campaign runs, it must end exactly at four, one minute after the starting
            // time; afterwards there is no campaign to look at.
            if (page.campaignData.Count > 0)
                Assert.Equal(clock.Time.AddMinutes(1).ToUnixTimeMilliseconds(), SVO.main_quests[0].quests[0].actPointCampaignVO!.campaign_to_time);
            return (page.bannerDatas.Exists(static banner => banner.image_path == "festival"), page.campaignData.Count, road.campaign_cost < road.cost);
        }
    }

    [Fact]
    public void The_free_bell_comes_first_until_it_was_rung()
    {
        using var session = new PlayerSession(time: clock);
        Assert.Equal("daily01", Ask());
        GachaProxy.GachaSpin(new("daily01", "1", 1, "S", "", true, false, false), static _ => { });
        session.Until(GachaProxy.m_GachaSpin);
        Assert.NotEqual("daily01", Ask());
        // Passing four o'clock begins a new day, which makes the bell free again.
        clock.Time += TimeSpan.FromMinutes(2);
        Assert.Equal("daily01", Ask());

        string Ask()
        {
            MemberProxy.GetMypageData();
            session.Until(MemberProxy.m_GetMypage);
            // The lowest priority number stands first.
            return SVO.mypageDataVo.bannerDatas.MinBy(static banner => banner.priority)!.gacha_control_id;
        }
    }

    [Fact]
    public void A_letter_that_came_under_a_clock_that_was_ahead_can_be_read()
    {
        using var session = new PlayerSession(time: clock);
        MemberProxy.DailyLogin();
        session.Until(MemberProxy.m_DailyLogin);
        // Fetched once before the clock goes back; the letters then bear a date a year ahead, yet
        // must still count as unread and be cleared by reading all.
        Ask();
        clock.Time = clock.Time.AddYears(-1);
        Assert.NotEqual(0, Ask());
        NewsboxProxy.NoticeReadAllCall();
        session.Until(NewsboxProxy.NoticeReadAllProxy);
        Assert.Equal(0, Ask());

        int Ask()
        {
            MemberProxy.GetMypageData();
            session.Until(MemberProxy.m_GetMypage);
            return SVO.m_NewsCnt;
        }
    }
}
