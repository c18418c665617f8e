using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A present for each day on which a player comes: seven on a sheet, then the next sheet.</summary>
static class LoginBonus
{
    const int DaysOfASheet = 7;
    const uint Usual = 1;
    /// <summary>The sheet for who was away for long.</summary>
    const uint Comeback = 2;
    const int LongAway = 14;

    /// <summary>A second call on the same day brings nothing.</summary>
    [Operation("/api/member/dailylogin")]
    static JsonObject Login(Request request)
    {
        var today = GameDay.Of(request.Now);
        var profile = request.Player.Get<Profile>();
        profile.LastPlay = profile.LastLogin = request.Now.ToUnixTimeMilliseconds();
        var away = profile.LastDay == 0 ? 0 : today - profile.LastDay;
        if (profile.LastDay != 0 && away <= 0)
        {
            request.Player.Set(profile);
            return [];
        }
        profile.LastDay = today;
        profile.Days++;
        profile.DaysInARow = away == 1 ? profile.DaysInARow + 1 : 1;
        profile.MostDaysInARow = Math.Max(profile.MostDaysInARow, profile.DaysInARow);
        request.Player.Set(profile);

        var calendar = request.Player.Get<LoginCalendar>();
        var sheet = request.Server.Masters.Find<login_bonus_mast_VO>(row => row.sheet_id == calendar.Sheet);
        if (away >= LongAway && First(request, Comeback) is { } welcome)
            (sheet, calendar.Day) = (welcome, 0);
        else if (sheet is null || calendar.Day >= DaysOfASheet)
            (sheet, calendar.Day) = (Following(request, sheet), 0);
        if (sheet is null)
            return [];
        (calendar.Sheet, calendar.Day) = (sheet.sheet_id, calendar.Day + 1);
        request.Player.Set(calendar);

        var (rewards, more) = (Reward.Read(Day(sheet, calendar.Day)), Reward.Read(Extra(sheet, calendar.Day)));
        var presents = new Presents(request);
        presents.Add(sheet.bonus_name, rewards);
        presents.Add(sheet.campaign_name, more);
        presents.Save();

        var answer = new JsonObject
        {
            ["login_bonus_sheet"] = Describe(request, sheet, calendar.Day),
            ["login_bonus_reward"] = Reward.DescribeAll(rewards, request.Server.Masters, present: true),
            ["login_bonus_add_reward"] = Reward.DescribeAll(more, request.Server.Masters, present: true),
        };
        if (calendar.Day == DaysOfASheet && Following(request, sheet) is { } next)
            answer["next_login_bonus_sheet"] = Describe(request, next, 1);
        return answer;
    }

    static login_bonus_mast_VO? First(Request request, uint kind) =>
        request.Server.Masters.Rows<login_bonus_mast_VO>().Where(row => row.sheet_type == kind).MinBy(static row => row.order);

    /// <summary>After the last comes the first again.</summary>
    static login_bonus_mast_VO? Following(Request request, login_bonus_mast_VO? sheet) =>
        request.Server.Masters.Rows<login_bonus_mast_VO>().Where(row => row.sheet_type == Usual && row.order > (sheet is { sheet_type: Usual } ? sheet.order : 0)).MinBy(static row => row.order)
        ?? First(request, Usual);

    static JsonObject Describe(Request request, login_bonus_mast_VO sheet, int today)
    {
        var form = new JsonObject { ["sheet_id"] = sheet.sheet_id, ["progress"] = $"day{today}" };
        for (var day = 1; day <= DaysOfASheet; day++)
            form[$"day{day}"] = new JsonArray([.. Reward.Read(Day(sheet, day)).Select(reward => reward.Describe(request.Server.Masters))]);
        return form;
    }

    static string Day(login_bonus_mast_VO sheet, int day) => day switch
    {
        1 => sheet.item_info_day1, 2 => sheet.item_info_day2, 3 => sheet.item_info_day3, 4 => sheet.item_info_day4,
        5 => sheet.item_info_day5, 6 => sheet.item_info_day6, _ => sheet.item_info_day7,
    };

    static string Extra(login_bonus_mast_VO sheet, int day) => day switch
    {
        1 => sheet.add_item_info_day1, 2 => sheet.add_item_info_day2, 3 => sheet.add_item_info_day3, 4 => sheet.add_item_info_day4,
        5 => sheet.add_item_info_day5, 6 => sheet.add_item_info_day6, _ => sheet.add_item_info_day7,
    };
}
