/*
 * Serves the requests on which characters are sent away for a time: listing, proposing, starting,
 * fetching, hurrying, calling off and answering the story on the way. The rules lie in Requests;
 * the methods here check what the client sent, call them and then Save, without which the changes
 * would be lost. PickUp and Hurry both end in Finish, which hands out trust and parcel and removes
 * the errand. An abort removes it without either.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class RequestOperations
{
    /// <summary>
    /// Multiplied by the minutes of the request, and doubled for an excellent one.
    /// </summary>
    const long TrustPerMinute = 1;
    /// <summary>
    /// The number a client sends for skipping the story, just below the first answer.
    /// </summary>
    const int Skipped = -1;
    /// <summary>
    /// Goes with each reward to GiveOrStore.
    /// </summary>
    const string Parcel = "依頼のおみやげ";
    /// <summary>The answers of a story on the way are counted from 0.</summary>
    const int Answers = 2;

    [Operation("/api/request/check")]
    static JsonObject Check(Request request) => new() { ["slots"] = new Requests(request).Slots() };

    [Operation("/api/request/list")]
    static JsonObject List(Request request)
    {
        var requests = new Requests(request);
        return new() { ["slots"] = requests.Slots(), ["ready_list"] = requests.List() };
    }

    /// <summary>Once a day, somebody who has time offers to go where they like to be.</summary>
    [Operation("/api/request/proposal")]
    static JsonObject Propose(Request request)
    {
        // Null, when nobody asks, becomes an empty answer. The day is marked in the book just when
        // there is a proposal, so an empty answer doesn't use it up.
        var requests = new Requests(request);
        var proposal = requests.Propose();
        requests.Save();
        return proposal is null ? [] : new() { ["proposal"] = proposal };
    }

    [Operation("/api/request/start")]
    static JsonObject Start(Request request)
    {
        // Begin refuses what isn't allowed before it changes anything. StandIn is read after it,
        // because the departure may have put somebody else at the door.
        var requests = new Requests(request);
        var errand = requests.Begin((int)request.Number("slot_no"), request.Text("request_type_id"),
            request.Text("request_id"), request.Text("chara_group_id"));
        requests.Save();
        return new() { ["slot"] = requests.Describe(errand), ["substitute_chara_group_id"] = requests.Book.StandIn };
    }

    [Operation("/api/request/pickup")]
    static JsonObject PickUp(Request request)
    {
        var requests = new Requests(request);
        var errand = requests.Find(request.Number("request_no"));
        // The purse is read before Finish gives anything, for the answer's amounts from before.
        return requests.IsDone(errand) ? Finish(request, requests, errand, new Members(request).Purse) : throw new Refusal("errors.parameter.invalid");
    }

    /// <summary>Costs what is left of the way now, which is never more than the player was told before.</summary>
    [Operation("/api/request/timereduction")]
    static JsonObject Hurry(Request request)
    {
        var requests = new Requests(request);
        var errand = requests.Find(request.Number("request_no"));
        // Read before the payment, so that the answer shows the coins as they were before both
        // price and rewards.
        var before = new Members(request).Purse;
        switch (request.Text("currency"))
        {
            // The price is worked out from the time left at this moment, not from a sum the client
            // sends. An errand that is done costs 0 and is finished in the same way.
            case "G": Payment.Take(request, [new('G', "", requests.Gold(errand))], "errors.member.shortgoldcoin"); break;
            case "S": Payment.Take(request, [new('S', "", requests.Silver(errand))], "errors.itembox.shortitem"); break;
            default: throw new Refusal("errors.parameter.invalid");
        }
        return Finish(request, requests, errand, before);
    }

    [Operation("/api/request/abort")]
    static JsonObject Abort(Request request)
    {
        var requests = new Requests(request);
        var errand = requests.Find(request.Number("request_no"));
        // Whoever is back already keeps what was brought.
        if (requests.IsDone(errand))
            throw new Refusal("errors.parameter.invalid");
        // No trust, no parcel and no count in the deeds, but the request stays in Known and so is
        // no longer new.
        requests.End(errand);
        requests.Save();
        return [];
    }

    /// <summary>Whoever answers the story on the way finds a thank-you in the parcel. Whoever skips it has heard it, too.</summary>
    [Operation("/api/request/support")]
    static JsonObject Support(Request request)
    {
        var requests = new Requests(request);
        // Searched directly and not with Requests.Find, which would refuse an unknown number with
        // another code.
        var (errand, answer) = (requests.Book.Errands.Find(errand => errand.No == request.Number("request_no")), request.Number("request_support_id"));
        if (errand is null || requests.IsDone(errand))
            throw new Refusal("errors.request.failed_support_already_completed");
        // Must come before the next check: TaleOnTheWay is empty for a heard story too, and the
        // code would be the wrong one.
        if (errand.Heard)
            throw new Refusal("errors.request.already_supported");
        // Lets -1, 0 and 1 through, and those just if this errand has a story on the way.
        if (answer is < Skipped or >= Answers || requests.TaleOnTheWay(errand).Length == 0)
            throw new Refusal("errors.request.nosuch_supportid");
        (errand.Heard, errand.Answered) = (true, answer != Skipped);
        requests.Save();
        return [];
    }

    /// <summary>
    /// Ends an errand whose time is up or paid for; the callers have checked that. The purse is the
    /// one from before any payment.
    /// </summary>
    static JsonObject Finish(Request request, Requests requests, Errand errand, Purse before)
    {
        var grants = new Grants(request);
        // Asked once and kept: for somebody who doesn't like the request each call draws anew, and
        // trust, parcel and count could disagree.
        var (isExcellent, minutes) = (requests.IsExcellent(errand), requests.RowOf(errand).duration_minute);
        var answer = new JsonObject
        {
            ["success_degree"] = isExcellent ? "excellent" : "success",
            ["gold_coin_before"] = before.Gold,
            ["silver_coin_before"] = before.Silver,
            ["copper_coin_before"] = before.Copper,
        };
        var order = new JsonArray();
        // 240 minutes bring 240 trust, or 480 when excellent. A request that is gone from the
        // tables has 0 minutes and brings none.
        var (growth, _) = grants.GrowTrust(errand.Group, TrustPerMinute * minutes * (isExcellent ? 2 : 1), answer, order);
        answer["chara"] = growth;
        answer["pickup_reward"] = new JsonArray([.. requests.Parcel(errand, isExcellent).SelectMany(reward => grants.GiveOrStore(reward, Parcel))]);
        // The names already belong to the array order, and a JsonNode can have just one parent, so
        // they are cloned. The parcel comes last.
        answer["reward_order"] = new JsonArray([.. order.Select(static name => name!.DeepClone()), "pickup_reward"]);
        if (requests.TaleOnReturn(errand) is { Length: > 0 } tale)
        {
            answer["trust_up_event"] = new JsonObject { ["scenario_id"] = tale };
            // Remembered so that TaleOnReturn is empty for it the next time. The Save below keeps
            // it.
            requests.Book.Tales.Add(tale);
        }

        // Frees slot, person and request, and may change who greets at home.
        requests.End(errand);
        requests.Save();
        var letters = new Newsbox(request);
        // The letter about this errand has no purpose once it is fetched.
        letters.Remove(errand);
        letters.Save();
        Count(request.Player, errand, isExcellent);
        grants.Tell(answer);
        return answer;
    }

    static void Count(Player player, Errand errand, bool isExcellent)
    {
        var deeds = player.Get<Deeds>();
        // The key is type and id joined, as Requests.CountOf reads it. The first entry here is
        // also what allows proposals to begin.
        deeds.Requests[errand.Type + errand.Id] = deeds.Requests.GetValueOrDefault(errand.Type + errand.Id) + 1;
        player.Set(deeds);
        Deeds.Add(player, Deed.Request);
        Deeds.Add(player, Deed.Excellent, isExcellent ? 1 : 0);
    }
}
