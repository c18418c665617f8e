/*
 * Answers the home screen's request by bringing presents, achievements, followers' answers and
 * letters up to date first and then putting their counts together with the offers of the day.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class HomeOperations
{
    [Operation("/api/home")]
    static JsonObject Home(Request request)
    {
        var presents = new Presents(request);
        presents.Save();
        var achievements = new Achievements(request);
        achievements.Save();
        new Follows(request).TakeAnswers();
        var letters = new Newsbox(request);
        // Letters that are due are added here, so the unread count below must be read afterwards
        // from this same newsbox to include them.
        letters.Collect();
        letters.Save();
        var offers = new HomeOffers(request);
        return new()
        {
            ["news_cnt"] = letters.Unread,
            ["present_cnt"] = presents.Waiting.Count,
            ["achievement_not_receive_cnt"] = achievements.ToReceive,
            ["daily_mission_attained_cnt"] = new DailyMissions(request).ToReceive,
            ["awake_notification_flag"] = achievements.CanAwaken,
            ["marquees"] = offers.Marquees,
            ["banners"] = offers.Banners,
            ["event_scenario_unread_list"] = offers.Openings,
            ["campaigns"] = offers.Campaigns,
            ["shop_banners"] = ShopOperations.Banners(request),
        };
    }
}
