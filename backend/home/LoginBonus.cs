/*
 * Gives the daily log-in present and tells the client how the sheet stands. Login first settles
 * the visit in the player's profile, and a repeated call on the same game day ends there.
 * Otherwise Turn moves the calendar on by one day, a welcome sheet is started or moved on beside
 * it, and both are stored before any reward is handed out. The answer then takes one of two
 * shapes, for one sheet or for two in parallel, and Moods adds to it last.
 */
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
    /// <summary>
    /// Counted as the difference of game days, so a last visit on day 100 and a return on day 114
    /// is just enough.
    /// </summary>
    const int LongAway = 14;
    const string UsualGroup = "default";
    const string WelcomePicture = "bonus/welcome_back";

    /// <summary>A second call on the same day brings nothing.</summary>
    [Operation("/api/member/dailylogin")]
    static JsonObject Login(Request request)
    {
        var today = GameDay.Of(request.Now);
        var profile = request.Player.Get<Profile>();
        profile.LastPlay = profile.LastLogin = request.Now.ToUnixTimeMilliseconds();
        // A first visit has no last day and counts as 0 days away, so it can't pass for a
        // comeback. The check below therefore has to ask for the last day as well, or a newcomer
        // would be taken for a second call.
        var away = profile.LastDay == 0 ? 0 : today - profile.LastDay;
        // A day that lies ahead is that of a wrong clock.
        if (profile.LastDay != 0 && away == 0)
        {
            request.Player.Set(profile);
            return [];
        }
        profile.LastDay = today;
        profile.Days++;
        // Just a gap of one day extends the run. A first visit, a longer gap or a last day that
        // lies ahead starts again at 1.
        profile.DaysInARow = away == 1 ? profile.DaysInARow + 1 : 1;
        profile.MostDaysInARow = Math.Max(profile.MostDaysInARow, profile.DaysInARow);
        request.Player.Set(profile);

        var calendar = request.Player.Get<LoginCalendar>();
        // Turn changes the calendar in place. Without any usual sheet the answer stays empty, yet
        // the visit already counts, as the profile was stored above.
        if (Turn(request, calendar) is not { } sheet)
            return [];
        var welcome = First(request, Comeback);
        // Long absence starts the welcome sheet at day 1, even when one is still running. After
        // that it moves one day per visit and not per day passed: 1 becomes 2, and 7 becomes (7 +
        // 1) % 8 = 0, which ends it.
        if (away >= LongAway)
            calendar.WelcomeDay = 1;
        else if (calendar.WelcomeDay > 0)
            calendar.WelcomeDay = (calendar.WelcomeDay + 1) % (DaysOfASheet + 1);
        request.Player.Set(calendar);

        // The next sheet is shown ahead only on the visit that fills the seventh day.
        var next = calendar.Day == DaysOfASheet ? Following(request, sheet) : null;
        var answer = calendar.WelcomeDay > 0 && welcome is not null
            ? WithWelcome(request, sheet, next, welcome, calendar)
            : Usually(request, sheet, next, calendar.Day);
        Moods.Tell(request, profile.Days, answer);
        return answer;
    }

    /// <summary>The next day, on the next sheet when one is full.</summary>
    static login_bonus_mast_VO? Turn(Request request, LoginCalendar calendar)
    {
        var sheet = request.Server.Masters.Find<login_bonus_mast_VO>(row => row.sheet_id == calendar.Sheet && row.sheet_type == Usual);
        // A full sheet, or one no longer found among the usual rows, gives way to the following
        // one with the day set to 0, so that the step below makes it 1. Day 3 of a known sheet
        // simply becomes day 4.
        if (sheet is null || calendar.Day >= DaysOfASheet)
            (sheet, calendar.Day) = (Following(request, sheet), 0);
        if (sheet is not null)
            (calendar.Sheet, calendar.Day) = (sheet.sheet_id, calendar.Day + 1);
        return sheet;
    }

    /// <summary>
    /// The keys here differ from those of WithWelcome, which answers with arrays of sheets and
    /// rewards marked by group.
    /// </summary>
    static JsonObject Usually(Request request, login_bonus_mast_VO sheet, login_bonus_mast_VO? next, int day)
    {
        var (rewards, more) = Give(request, sheet, day);
        var answer = new JsonObject
        {
            ["login_bonus_sheet"] = Describe(request, sheet, day),
            ["login_bonus_reward"] = Reward.DescribeAll(rewards, request.Server.Masters, present: true),
            ["login_bonus_add_reward"] = Reward.DescribeAll(more, request.Server.Masters, present: true),
        };
        if (next is not null)
            answer["next_login_bonus_sheet"] = Describe(request, next, 1);
        return answer;
    }

    /// <summary>Who comes back after long gets gifts at once, and for seven days a second sheet beside the usual one.</summary>
    static JsonObject WithWelcome(Request request, login_bonus_mast_VO sheet, login_bonus_mast_VO? next, login_bonus_mast_VO welcome, LoginCalendar calendar)
    {
        var masters = request.Server.Masters;
        // The welcome sheet's extra items are told apart as the comeback bonus, while those of the
        // usual sheet go under the added rewards.
        var (own, gifts) = Give(request, welcome, calendar.WelcomeDay);
        var (rewards, more) = Give(request, sheet, calendar.Day);
        var special = InGroup(Describe(request, welcome, calendar.WelcomeDay), welcome.sheet_group_id);
        (special["image_url"], special["text"]) = (ContentOffers.AddressOf(request, WelcomePicture), welcome.campaign_desc);
        var answer = new JsonObject
        {
            ["login_bonus_sheet_parallel"] = new JsonArray(special, InGroup(Describe(request, sheet, calendar.Day), UsualGroup)),
            ["login_bonus_reward_parallel"] = new JsonArray([.. Grouped(own, welcome.sheet_group_id), .. Grouped(rewards, UsualGroup)]),
            ["login_bonus_add_reward_parallel"] = new JsonArray([.. Grouped(more, UsualGroup)]),
            ["comeback_bonus"] = Reward.DescribeAll(gifts, masters, present: true),
        };
        if (next is not null)
            answer["next_login_bonus_sheet_parallel"] = new JsonArray(InGroup(Describe(request, next, 1), UsualGroup));
        return answer;

        IEnumerable<JsonNode> Grouped(List<Reward> list, string group) => list.Select(reward => InGroup(reward.Describe(masters, present: true), group));
    }

    /// <summary>
    /// Marks the form it was given and returns that same object, so that sheets and rewards in the
    /// parallel lists can be matched by group.
    /// </summary>
    static JsonObject InGroup(JsonObject form, string group)
    {
        form["sheet_group_id"] = group;
        return form;
    }

    /// <summary>Everything waits in the present box.</summary>
    static (List<Reward> Rewards, List<Reward> More) Give(Request request, login_bonus_mast_VO sheet, int day)
    {
        // A day has two sets of items, and each goes to the present box under its own title: the
        // bonus name for the regular ones, the campaign name for the extra ones.
        var (rewards, more) = (Reward.Read(Day(sheet, day)), Reward.Read(Extra(sheet, day)));
        var presents = new Presents(request);
        presents.Add(sheet.bonus_name, rewards);
        presents.Add(sheet.campaign_name, more);
        presents.Save();
        return (rewards, more);
    }

    static login_bonus_mast_VO? First(Request request, uint kind) =>
        request.Server.Masters.Rows<login_bonus_mast_VO>().Where(row => row.sheet_type == kind).MinBy(static row => row.order);

    /// <summary>After the last comes the first again.</summary>
    static login_bonus_mast_VO? Following(Request request, login_bonus_mast_VO? sheet) =>
        request.Server.Masters.Rows<login_bonus_mast_VO>()
            .Where(row => row.sheet_type == Usual && row.order > (sheet is { sheet_type: Usual } ? sheet.order : 0)).MinBy(static row => row.order)
        ?? First(request, Usual);

    /// <summary>
    /// Lists the rewards of all seven days, not just today's; the progress, such as "day3", says
    /// which one has been reached.
    /// </summary>
    static JsonObject Describe(Request request, login_bonus_mast_VO sheet, int today)
    {
        var form = new JsonObject { ["sheet_id"] = sheet.sheet_id, ["progress"] = $"day{today}" };
        for (var day = 1; day <= DaysOfASheet; day++)
            form[$"day{day}"] = new JsonArray([.. Reward.Read(Day(sheet, day)).Select(reward => reward.Describe(request.Server.Masters))]);
        return form;
    }

    /// <summary>
    /// Callers pass 1 to 7, so the last arm stands for the seventh day.
    /// </summary>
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
