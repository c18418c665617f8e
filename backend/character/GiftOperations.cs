/*
 * Turns gifts and care into trust experience. Both end in the same private steps: trust grows
 * through Grants, which also collects what is to be told in one answer and one reward order, and
 * Finish closes that answer. A gift to somebody who isn't well includes care, so the gift path
 * calls the inner Care after its own growth, while the care request reaches it directly.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Gifts and care: what they are worth to somebody, and what comes back for them.</summary>
static class GiftOperations
{
    /// <summary>
    /// This degree gives the highest worth and is the only one that brings return gifts.
    /// </summary>
    const string Favorite = "marvelous";
    const long CareWorth = 100;

    /// <summary>A favourite thing is answered with one of these.</summary>
    static readonly string[] thanks = ["I:itm10001:1", "I:itm10002:1", "I:itm30001:1", "C:500"];

    [Operation("/api/chara/maxgiftcnt")]
    static JsonObject Limit(Request request)
    {
        var characters = new Characters(request);
        // LimitOf divides rounding up: with 450 trust experience missing and a worth of 200, (450
        // + 199) / 200 allows 3. At full trust the division gives 0 and the limit is still 1.
        return new() { ["item_cnt"] = LimitOf(Wanted(characters, request), WorthOf(DegreeOf(request, Wanted(characters, request)))) };
    }

    [Operation("/api/chara/gift")]
    static JsonObject Give(Request request)
    {
        var (item, count) = (request.Text("item_id"), (int)request.Number("item_cnt"));
        var person = Wanted(new(request), request);
        var degree = DegreeOf(request, person);
        // The limit is worked out again here, since the count comes from the request. These checks
        // stand before the payment, so a refused gift costs nothing.
        if (count < 1 || count > LimitOf(person, WorthOf(degree))
            || request.Server.Masters.Find<item_mast_VO>(row => row.item_id == item) is not { item_type: "gft" })
            throw new Refusal("errors.parameter.invalid");
        var left = Payment.Take(request, [new('I', item, count)], "errors.itembox.shortitem");
        Deeds.Add(request.Player, Deed.Gift, count);

        var grants = new Grants(request);
        // A JSON node can have only one parent, so the item is cloned out of the payment's list.
        var answer = new JsonObject { ["success_degree"] = degree, ["item"] = left[0]!.DeepClone() };
        var order = new JsonArray();
        var (growth, stories) = grants.GrowTrust(person.Group, WorthOf(degree) * count, answer, order);
        answer["chara_after_gift"] = new JsonObject { ["chara"] = growth, ["chara_story_open"] = stories };
        // Care adds its own trust on top of the gift's, in the same answer and order.
        answer["chara_after_care"] = grants.Characters.MoodOf(person) == Characters.Well
            ? new JsonObject() : Care(request, grants, person.Group, answer, order);
        // One draw for each piece given: three favourite things bring three returns, anything less
        // liked an empty list.
        answer["return_gift"] = grants.Give(Enumerable.Range(0, degree == Favorite ? count : 0)
            .Select(_ => Reward.Read(thanks[request.Random.Next(thanks.Length)])[0]));
        Deeds.Add(request.Player, Deed.GiftReturn, ((JsonArray)answer["return_gift"]!).Count);
        return Finish(grants, answer, order);
    }

    /// <summary>Only who is tired or was left alone has need of it.</summary>
    [Operation("/api/chara/burnish")]
    static JsonObject Care(Request request)
    {
        var grants = new Grants(request);
        // The later of both days counts, and yesterday still passes: on day 100, 99 is accepted
        // and 98 refused. Care sets both to 0, so asking again on that day is refused.
        var person = Wanted(grants.Characters, request);
        // The page may have been open since before the morning.
        if (Math.Max(person.TiredOn, person.LeftOn) < GameDay.Of(request.Now) - 1)
            throw new Refusal("errors.parameter.invalid");
        // The empty list must be there because Finish names return_gift in the reward order in any
        // case.
        var (answer, order) = (new JsonObject { ["return_gift"] = new JsonArray() }, new JsonArray());
        answer["chara"] = Care(request, grants, person.Group, answer, order)["chara"]!.DeepClone();
        return Finish(grants, answer, order);
    }

    static JsonObject Care(Request request, Grants grants, string group, JsonObject answer, JsonArray order)
    {
        Deeds.Add(request.Player, Deed.Care);
        // Both callers have already found somebody of this group, so the lookup is expected to
        // succeed.
        var person = grants.Characters.Find(group)!;
        (person.TiredOn, person.LeftOn) = (0, 0);
        var (growth, stories) = grants.GrowTrust(group, CareWorth, answer, order);
        growth["status"] = Characters.Well;
        return new() { ["chara"] = growth, ["chara_story_open"] = stories };
    }

    static JsonObject Finish(Grants grants, JsonObject answer, JsonArray order)
    {
        // The names still belong to the order array and have to be cloned to enter another; return
        // gifts come last.
        answer["reward_order"] = new JsonArray([.. order.Select(static name => name!.DeepClone()), "return_gift"]);
        grants.Tell(answer);
        return answer;
    }

    /// <summary>As many as there is still trust to win with; one is always welcome.</summary>
    static int LimitOf(Person person, long worth) =>
        (int)Math.Max(1, (Characters.TrustLevels.StartOf(Characters.HighestTrust) - person.TrustExp + worth - 1) / worth);

    static long WorthOf(string degree) => degree switch { Favorite => 200, "excellent" => 100, _ => 50 };

    /// <summary>
    /// Looked up by the present form's id, not the group, so another form may like other things. A
    /// thing without a row counts as "success", worth 50.
    /// </summary>
    static string DegreeOf(Request request, Person person)
    {
        var item = request.Text("item_id");
        return request.Server.Masters.Find<chara_gift_mast_VO>(row => row.chara_id == person.Id && row.item_id == item)?.success_degree ?? "success";
    }

    static Person Wanted(Characters characters, Request request) =>
        characters.Find(request.Text("chara_group_id")) ?? throw new Refusal("errors.member.nosuchchara");
}
