/*
 * Sells three fixed services for gold or silver coins. Each operation hands Sell its price record
 * and an action that changes the member; Sell checks and takes the coins, runs the action, saves,
 * and answers with the new balances. Going on with a battle first needs a quest number that the
 * player's own books confirm.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Services for coins. A battle is gone on with only while it runs.</summary>
static class GoldShopOperations
{
    sealed record Service(string Category, int Gold, int Silver, int Adds);

    static readonly Service s_Continue = new("continuegame", 10, 100, 1), s_Boost = new("expboost", 20, 200, 1), s_Key = new("questkey", 30, 300, 1);

    [Operation("/api/goldshop/list")]
    static JsonObject List(Request request) => new()
    {
        ["goldshop"] = new JsonArray([.. new[] { s_Continue, s_Boost, s_Key }.Select(static service =>
            new JsonObject { ["category"] = service.Category, ["gold_coin"] = service.Gold, ["silver_coin"] = service.Silver, ["apply_num"] = service.Adds })]),
    };

    [Operation("/api/goldshop/continuegame")]
    static JsonObject Continue(Request request) => Continue(request, request.Text("quest_no"));

    [Operation("/api/goldshop/continuecoopgame")]
    static JsonObject ContinueTogether(Request request) => Continue(request, request.Text("coop_quest_no"));

    /// <summary>
    /// Both routes end here, and either accepts the battle of the quest book or the trial of the
    /// event book. The action is empty, so a sale changes nothing but the purse.
    /// </summary>
    static JsonObject Continue(Request request, string number) =>
        new Quests(request).Book.Battle?.No == number || request.Player.Get<EventBook>().Trial?.No == number
            ? Sell(request, s_Continue, static _ => { }) : throw new Refusal("errors.register.nosuchquestno");

    [Operation("/api/goldshop/expboost")]
    static JsonObject Boost(Request request) => Sell(request, s_Boost, static member => member.Profile.Boosts.Points++);

    /// <summary>
    /// Adds a full load on top of what is left, without a cap here: 12 points with a maximum of 50
    /// become 62.
    /// </summary>
    [Operation("/api/goldshop/questkey")]
    static JsonObject Key(Request request) => Sell(request, s_Key, static member => member.Profile.ActionPoints.Points += member.MaxActionPoints);

    static JsonObject Sell(Request request, Service service, Action<Members> deliver)
    {
        var member = new Members(request);
        switch (request.Text("coin_type"))
        {
            // A purse that is too small fails the guard and falls through to the shortcoin case: 9
            // gold for a service of 10, for example. That unguarded case must stay below these
            // two. All refusals come before anything is changed.
            case "gold_coin" when member.Purse.Gold >= service.Gold: member.Purse.Gold -= service.Gold; break;
            case "silver_coin" when member.Purse.Silver >= service.Silver: member.Purse.Silver -= service.Silver; break;
            case "gold_coin" or "silver_coin": throw new Refusal("errors.goldshop.shortcoin");
            default: throw new Refusal("errors.parameter.invalid");
        }
        deliver(member);
        member.Save();
        var answer = new JsonObject { ["quest_key"] = member.ActionPoints, ["exp_boost"] = member.Boosts };
        member.Purse.Tell(answer);
        return answer;
    }
}
