/*
 * Trades items for goods by the rows of the exchange table, and tickets for a person whom the
 * ticket's summons can bring. List and Execute share BookOf and IsOpen, so what is shown and what
 * can be taken follow the same rules. Both ways of trading end in Trade, which takes the price and
 * then gives the goods. Only Execute counts what was taken in the week and stores the book;
 * tickets have no weekly count.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>The exchange counter: what each offer gives and takes stands in the tables, how often it can be had counts by the week.</summary>
static class ExchangeOperations
{
    const int DaysOfTerm = 7, MostAtOnce = 99;
    const string Background = "bg", Source = "取りかえた品";

    /// <summary>Offers that are there only while an event runs, with its group of missions.</summary>
    static readonly Dictionary<string, string> eventOffers = new() { ["x0301"] = "ea00010", ["x0302"] = "ea00011", ["x0303"] = "ea00012" };

    /// <summary>
    /// Offers of one mission group share one entry in events. The weekly count and reset time are
    /// told only for offers with a stock, otherwise both are 0. The reset is the first day of the
    /// next week: in week 10 that is game day 77. Where an event runs, its end goes before the end
    /// in the table.
    /// </summary>
    [Operation("/api/exchange/list")]
    static JsonObject List(Request request)
    {
        var book = BookOf(request);
        return new()
        {
            ["events"] = new JsonArray([.. request.Server.Masters.Rows<exchange_mast_VO>()
                .Where(offer => eventOffers.ContainsKey(offer.id) && IsOpen(offer, request))
                .Select(static offer => eventOffers[offer.id]).Distinct().Select(group => new JsonObject
                {
                    ["event_achievement_control_id"] = group, ["image_url"] = ContentOffers.AddressOf(request, "mission/" + group),
                })]),
            ["events_summon"] = new JsonArray([.. request.Server.Masters.Rows<gacha_exchange_bridge_mast_VO>().Select(ticket => new JsonObject
            {
                ["gacha_control_id"] = ticket.gacha_control_id, ["image_url"] = ContentOffers.AddressOf(request, "mission/" + ticket.item_id),
            })]),
            ["goods_summon"] = new JsonArray([.. from ticket in request.Server.Masters.Rows<gacha_exchange_bridge_mast_VO>()
                                                 from person in PeopleOf(request.Server.Masters, ticket)
                                                 select new JsonObject
                                                 {
                                                     // One entry for each pair of ticket and person, so a
                                                     // ticket that can bring 20 people fills 20 entries,
                                                     // each costing one ticket.
                                                     ["gacha_control_id"] = ticket.gacha_control_id,
                                                     ["consume_item_info"] = $"I:{ticket.item_id}:1",
                                                     ["chara_id"] = person,
                                                     ["limit_break_cnt"] = ticket.limit_break_cnt,
                                                     ["validation_from_time"] = 0,
                                                     ["validation_to_time"] = 0,
                                                     ["event_achievement_control_id"] = "",
                                                 }]),
            ["goods"] = new JsonArray([.. request.Server.Masters.Rows<exchange_mast_VO>().Where(offer => IsOpen(offer, request)).Select(offer => new JsonObject
            {
                ["exchange_id"] = offer.id,
                ["consume_item_info"] = offer.item_info,
                ["goods_info"] = offer.goods_info,
                ["goods_type"] = offer.goods_type,
                ["term_times"] = offer.stock_num > 0 ? book.Taken.GetValueOrDefault(offer.id) : 0,
                ["stock_num_per_term"] = offer.stock_num,
                ["term_reset_time"] = offer.stock_num > 0 ? GameDay.StartOf((book.Week + 1) * DaysOfTerm).ToUnixTimeMilliseconds() : 0,
                ["validation_from_time"] = TimeOf(offer.exchangeable_from_time)?.ToUnixTimeMilliseconds() ?? 0,
                ["validation_to_time"] = (EventOf(offer, request)?.To ?? TimeOf(offer.exchangeable_to_time))?.ToUnixTimeMilliseconds() ?? 0,
                ["event_achievement_control_id"] = eventOffers.GetValueOrDefault(offer.id, ""),
            })]),
        };
    }

    [Operation("/api/exchange/execute")]
    static JsonObject Execute(Request request)
    {
        var id = request.Text("exchange_id");
        var count = request.Number("num");
        var book = BookOf(request);
        // An unknown offer, one outside its time and a background already owned all get the same
        // refusal.
        if (request.Server.Masters.Find<exchange_mast_VO>(row => row.id == id) is not { } offer || !IsOpen(offer, request))
            throw new Refusal("errors.exchange.expired");
        // A stock of 0 or less means no weekly limit. With a stock of 5 and 3 taken, asking for 3
        // more is refused. The range check also makes the casts to int below lossless.
        if (count is < 1 or > MostAtOnce || (offer.stock_num > 0 && book.Taken.GetValueOrDefault(id) + count > offer.stock_num))
            throw new Refusal("errors.parameter.invalid");
        // If this throws, the lines below aren't reached, so a failed trade uses up nothing of the
        // week's stock.
        var answer = Trade(request, Times(offer.item_info, (int)count), Times(offer.goods_info, (int)count));
        book.Taken[id] = book.Taken.GetValueOrDefault(id) + (int)count;
        // Also stores the empty book that BookOf made for a new week, with this trade as its
        // entry; the counts of the earlier week end here.
        request.Player.Set(book);
        return answer;
    }

    /// <summary>A ticket for somebody of the player's choice.</summary>
    [Operation("/api/exchange/executesummon")]
    static JsonObject ExecuteSummon(Request request)
    {
        // The person comes from the request and so must be found among those the ticket can bring.
        // The price is one ticket for each copy.
        var (item, person, count) = (request.Text("item_id"), request.Text("chara_id"), request.Number("num"));
        if (count is < 1 or > MostAtOnce || request.Server.Masters.Find<gacha_exchange_bridge_mast_VO>(row => row.item_id == item) is not { } ticket
            || !PeopleOf(request.Server.Masters, ticket).Contains(person))
            throw new Refusal("errors.parameter.invalid");
        return Trade(request, [new('I', item, (int)count)], [new('H', person, (int)count)]);
    }

    /// <summary>
    /// The price is taken before Grants is created, so nothing is given when payment is refused.
    /// The goods are a lazy sequence that the array runs through once, which must happen before
    /// Tell reports the result.
    /// </summary>
    static JsonObject Trade(Request request, IEnumerable<Reward> price, IEnumerable<Reward> goods)
    {
        var paid = Payment.Take(request, price, "errors.parameter.invalid");
        var grants = new Grants(request);
        var told = new JsonArray([.. goods.SelectMany(reward => grants.GiveOrStore(reward, Source))]);
        var answer = new JsonObject { ["item"] = paid, ["reward_order"] = new JsonArray("exchange"), ["exchange"] = told };
        grants.Tell(answer);
        return answer;
    }

    /// <summary>
    /// Used for price and goods alike, so both grow by the same factor: 3 of an item, traded twice,
    /// become 6.
    /// </summary>
    static IEnumerable<Reward> Times(string info, int count) => Reward.Read(info).Select(one => one with { Count = one.Count * count });

    /// <summary>Everybody whom the ticket's summons can bring.</summary>
    static IEnumerable<string> PeopleOf(Masters masters, gacha_exchange_bridge_mast_VO ticket)
    {
        // Walks from the ticket's control row to its group, its gacha and at last its weight rows,
        // each lookup using the id found before; a missing row passes null on instead of throwing.
        // Prizes of kind H are kept, the kind that ExecuteSummon gives. A person in several rows
        // comes up several times.
        var group = masters.Find<gacha_control_mast_VO>(row => row.gacha_control_id == ticket.gacha_control_id)?.gacha_group_id;
        var gacha = masters.Find<gacha_group_mast_VO>(row => row.gacha_group_id == group)?.gacha_id;
        var weights = masters.Find<gacha_mast_VO>(row => row.gacha_id == gacha)?.gacha_weight_id;
        return masters.Rows<gacha_weight_mast_VO>().Where(row => row.gacha_weight_id == weights)
            .SelectMany(static row => Reward.Read(row.item_info)).Where(static prize => prize.Kind == 'H').Select(static prize => prize.Id);
    }

    static ExchangeBook BookOf(Request request)
    {
        // Whole division numbers the weeks: days 70 to 76 are week 10, day 77 begins week 11. A
        // book of another week is replaced by an empty one in memory only; it is stored when
        // Execute sets it.
        var week = GameDay.Of(request.Now) / DaysOfTerm;
        var book = request.Player.Get<ExchangeBook>();
        return book.Week == week ? book : new() { Week = week };
    }

    /// <summary>
    /// The comparisons are negated on purpose of the nulls: comparing with a missing time gives
    /// false, so a missing time leaves that side open. The start belongs to the period, the end
    /// doesn't.
    /// </summary>
    static bool IsOpen(exchange_mast_VO offer, Request request) =>
        !(TimeOf(offer.exchangeable_from_time) > request.Now) && !(TimeOf(offer.exchangeable_to_time) <= request.Now)
        && (!offer.event_flg || EventOf(offer, request) is not null) && !IsOwned(offer, request);

    /// <summary>Nobody needs the same background twice.</summary>
    static bool IsOwned(exchange_mast_VO offer, Request request) =>
        offer.goods_type == Background && request.Player.Get<ItemBox>().Counts.GetValueOrDefault(Reward.Read(offer.goods_info)[0].Id) > 0;

    /// <summary>
    /// Null when the offer has no group in eventOffers, when the group has no row, or when Open
    /// finds nothing. An offer flagged for an event therefore stays closed until it is entered in
    /// eventOffers.
    /// </summary>
    static Events.Running? EventOf(exchange_mast_VO offer, Request request) =>
        eventOffers.TryGetValue(offer.id, out var group)
        && request.Server.Masters.Find<event_achievement_control_mast_VO>(row => row.event_achievement_control_id == group) is { } missions
            ? new Events(request, new(request)).Open(missions.relation_event_id) : null;

    /// <summary>
    /// A time without an offset is read as UTC. Empty or unreadable text gives null, which IsOpen
    /// takes as no limit.
    /// </summary>
    static DateTimeOffset? TimeOf(string text) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? time : null;
}
