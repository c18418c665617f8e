/*
 * Lists the exchange offers that are open now and carries out trades. Both operations read the
 * player's weekly counts through BookOf, so counts of an earlier week fall away by themselves.
 * Execute checks offer and amount, takes the price in Pay, notes the count and only then hands out
 * the goods. Goods that find no room go to the presents.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>The exchange counter: what each offer gives and takes stands in the tables, how often it can be had counts by the week.</summary>
static class ExchangeOperations
{
    const int DaysOfTerm = 7, MostAtOnce = 99;

    [Operation("/api/exchange/list")]
    static JsonObject List(Request request)
    {
        var book = BookOf(request);
        return new()
        {
            ["events"] = new JsonArray(),
            ["events_summon"] = new JsonArray(),
            ["goods_summon"] = new JsonArray(),
            ["goods"] = new JsonArray([.. request.Server.Masters.Rows<exchange_mast_VO>().Where(offer => IsOpen(offer, request.Now)).Select(offer => new JsonObject
            {
                ["exchange_id"] = offer.id,
                ["consume_item_info"] = offer.item_info,
                ["goods_info"] = offer.goods_info,
                ["goods_type"] = offer.goods_type,
                ["term_times"] = book.Taken.GetValueOrDefault(offer.id),
                ["stock_num_per_term"] = offer.stock_num,
                ["term_reset_time"] = GameDay.StartOf((book.Week + 1) * DaysOfTerm).ToUnixTimeMilliseconds(),
                ["validation_from_time"] = TimeOf(offer.exchangeable_from_time)?.ToUnixTimeMilliseconds() ?? 0,
                ["validation_to_time"] = TimeOf(offer.exchangeable_to_time)?.ToUnixTimeMilliseconds() ?? 0,
                ["event_achievement_control_id"] = "",
            })]),
        };
    }

    [Operation("/api/exchange/execute")]
    static JsonObject Execute(Request request)
    {
        var id = request.Text("exchange_id");
        var count = request.Number("num");
        var book = BookOf(request);
        if (request.Server.Masters.Find<exchange_mast_VO>(row => row.id == id) is not { } offer || !IsOpen(offer, request.Now))
            throw new Refusal("errors.exchange.expired");
        // A stock_num of 0 sets no weekly limit. With a stock of 5 and 3 taken, 2 more pass, but 3
        // are refused since 6 is over 5. The bounds also keep the casts to int below from losing
        // anything.
        if (count is < 1 or > MostAtOnce || (offer.stock_num > 0 && book.Taken.GetValueOrDefault(id) + count > offer.stock_num))
            throw new Refusal("errors.parameter.invalid");
        var paid = Pay(request, Times(offer.item_info, (int)count));
        book.Taken[id] = book.Taken.GetValueOrDefault(id) + (int)count;
        request.Player.Set(book);

        var grants = new Grants(request);
        var presents = new Presents(request);
        var told = new JsonArray();
        foreach (var reward in Times(offer.goods_info, (int)count))
            if (grants.HasRoomFor(reward))
                grants.Give(reward).ForEach(told.Add);
            else
            {
                presents.Add(offer.name, [reward]);
                told.Add(reward.Describe(request.Server.Masters, present: true));
            }
        presents.Save();
        var answer = new JsonObject { ["item"] = paid, ["reward_order"] = new JsonArray("exchange"), ["exchange"] = told };
        grants.Tell(answer);
        return answer;
    }

    /// <summary>
    /// Multiplies the amount of each part and leaves its kind and id alone: 2 of an item, taken 3
    /// times, become 6.
    /// </summary>
    static IEnumerable<Reward> Times(string info, int count) => Reward.Read(info).Select(one => one with { Count = one.Count * count });

    /// <summary>Returns what is left of each item.</summary>
    static JsonArray Pay(Request request, IEnumerable<Reward> price)
    {
        var member = new Members(request);
        var items = request.Player.Get<ItemBox>();
        var left = new JsonArray();
        foreach (var part in price)
        {
            // Each arm lowers the balance and then tests it, so a price that names the same item
            // twice is measured against what the first part left. From 5 held, parts of 3 and 3
            // leave 2, then -1, which is refused. An unknown kind is refused too.
            var isPaid = part.Kind switch
            {
                'G' => (member.Purse.Gold -= part.Count) >= 0,
                'S' => (member.Purse.Silver -= part.Count) >= 0,
                'C' => (member.Purse.Copper -= part.Count) >= 0,
                'E' => (member.Purse.Tickets -= part.Count) >= 0,
                'I' => (items.Counts[part.Id] = items.Counts.GetValueOrDefault(part.Id) - part.Count) >= 0,
                _ => false,
            };
            if (!isPaid)
                throw new Refusal("errors.parameter.invalid");
            if (part.Kind == 'I')
                left.Add(new JsonObject { ["item_id"] = part.Id, ["cnt_after"] = items.Counts[part.Id] });
        }
        // Reached only when every part was covered; a refusal in the loop skips both saves.
        member.Save();
        request.Player.Set(items);
        return left;
    }

    /// <summary>
    /// Game days 14 to 20 are week 2. A book of another week gives way to an empty one, which is
    /// stored only when Execute sets it, so listing writes nothing.
    /// </summary>
    static ExchangeBook BookOf(Request request)
    {
        var week = GameDay.Of(request.Now) / DaysOfTerm;
        var book = request.Player.Get<ExchangeBook>();
        return book.Week == week ? book : new() { Week = week };
    }

    /// <summary>
    /// The start belongs to the term, the end doesn't. A comparison with null is false, so a time
    /// that can't be read leaves its side open.
    /// </summary>
    static bool IsOpen(exchange_mast_VO offer, DateTimeOffset now) => !(TimeOf(offer.exchangeable_from_time) > now) && !(TimeOf(offer.exchangeable_to_time) <= now);

    /// <summary>
    /// A text without an offset counts as UTC.
    /// </summary>
    static DateTimeOffset? TimeOf(string text) => DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? time : null;
}
