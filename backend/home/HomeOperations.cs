using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class HomeOperations
{
    /// <summary>What the ticker tells everybody.</summary>
    static readonly string[] lines =
    [
        "灯火亭へようこそ。今夜も、あたたかくしてお待ちしています。",
        "朝の四時に、毎日の贈りものが新しくなります。",
    ];

    [Operation("/api/home")]
    static JsonObject Home(Request request)
    {
        var presents = new Presents(request);
        presents.Save();
        var achievements = new Achievements(request);
        achievements.Save();
        return new()
        {
            ["news_cnt"] = 0,
            ["present_cnt"] = presents.Waiting.Count,
            ["achievement_not_receive_cnt"] = achievements.ToReceive,
            ["daily_mission_attained_cnt"] = 0,
            ["awake_notification_flag"] = false,
            ["marquees"] = new JsonArray([.. lines.Select(static (line, index) => new JsonObject { ["type"] = "info", ["marquee_id"] = index + 1, ["message"] = line, ["priority"] = index + 1 })]),
            ["banners"] = new JsonArray(),
            ["event_scenario_unread_list"] = new JsonArray(),
            ["campaigns"] = new JsonArray(),
            ["shop_banners"] = new JsonArray(),
        };
    }
}
