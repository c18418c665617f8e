/*
 * Serves the draws: the list of open gachas, the look into the box and its reset, the draw itself
 * and the history. Each operation makes a Gachas for its request, which holds the rules of terms,
 * steps and limits and the player's GachaBook; changes to that book last only once Save is called.
 * Spin checks the request against the current step, takes the price, draws the rows, gives them
 * out through its local Give and then moves the counters on. The history is read from the draws
 * that Spin put into the book.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

static class GachaOperations
{
    const string Expired = "errors.gacha.expired", Invalid = "errors.parameter.invalid";
    /// <summary>
    /// Goes through the same Give as a drawn prize, so it also stands in the history, under the
    /// number Besides.
    /// </summary>
    const string SureTicket = "I:itm60001:1";
    /// <summary>
    /// The first caps single draws paid with copper in one request, the second those from the box,
    /// where what is left may lower it further.
    /// </summary>
    const int MostOfCopper = 10, MostOfABox = 100;
    /// <summary>The client reads as many on a page.</summary>
    const int PrizesOnPage = 30;
    /// <summary>
    /// Counts draws, not prizes; Spin drops the oldest beyond it.
    /// </summary>
    const int KeptDraws = 200;
    /// <summary>The number of a prize that no table of the draw has.</summary>
    const uint Besides = 0;

    [Operation("/api/gacha/list")]
    static JsonObject List(Request request)
    {
        var gachas = new Gachas(request);
        return new() { ["gacha_control"] = new JsonArray([.. gachas.Open.Select(row => Describe(request, gachas, row.gacha_control_id))]) };
    }

    /// <summary>
    /// The gacha needs at least one step in the tables: once all steps are taken, StepOf gives null
    /// and the last one is shown as current, with is_end_last_step set. A max_time of -1 marks the
    /// box, 0 a gacha without a limit.
    /// </summary>
    static JsonObject Describe(Request request, Gachas gachas, string id)
    {
        var (isBox, steps, now) = (id == Gachas.Bundle, gachas.StepsOf(id), gachas.StepOf(id));
        var term = gachas.TermOf(id);
        return new()
        {
            ["gacha_control_id"] = id,
            ["gacha_type"] = isBox ? "box" : "normal",
            ["max_time"] = isBox ? -1 : Gachas.LimitOf(id),
            ["term_times"] = gachas.PressesOfTerm(id),
            ["term_reset_time"] = gachas.ResetOf(id)?.ToUnixTimeMilliseconds() ?? 0,
            ["publish_fromdt"] = term?.From.ToUnixTimeMilliseconds() ?? 0,
            ["publish_todt"] = term?.To.ToUnixTimeMilliseconds() ?? 0,
            ["current_step_no"] = (now ?? steps[^1]).step_no,
            ["current_step_reset_timing"] = 0,
            ["is_end_last_step"] = now is null,
            ["current_reset_box_count"] = isBox ? gachas.Book.BoxOf(id).Resets : 0,
            ["can_reset_box"] = isBox && gachas.MayReset(id),
            ["ceil_count"] = id == Gachas.Standard ? Gachas.SurePrizes : 0,
            ["current_all_count"] = id == Gachas.Standard ? gachas.Book.TowardsSure : 0,
            ["banner_image_url"] = ContentOffers.AddressOf(request, $"gacha/banner/{id}"),
            ["top_image_url"] = ContentOffers.AddressOf(request, $"gacha/top/{id}"),
            ["detail_image_url"] = string.Join(':', ContentOffers.AddressesOf(request, $"gacha/detail/{id}")),
            ["moddt"] = 0,
            ["gacha"] = new JsonArray([.. steps.Select(step => Describe(request, gachas, step))]),
        };
    }

    /// <summary>
    /// A free step is called free even if it also has a discount price. The count fields say only
    /// whether there is a price for that way of drawing, 1 or 0, and not how many prizes it brings.
    /// </summary>
    static JsonObject Describe(Request request, Gachas gachas, gacha_step_mast_VO step)
    {
        var isDiscounted = gachas.IsDiscounted(step);
        var described = new JsonObject
        {
            ["step_no"] = step.step_no,
            ["step_type"] = "Return",
            ["discount_type"] = IsFree(step) ? "free" : isDiscounted ? "discount" : "normal",
            ["count_1"] = step.consume_item_info_1.Length > 0 ? 1 : 0,
            ["consume_item_info_1"] = step.consume_item_info_1,
            ["gacha_weight_id_1"] = step.gacha_weight_id_1,
            ["count_n"] = step.consume_item_info_n.Length > 0 ? 1 : 0,
            ["consume_item_info_n"] = step.consume_item_info_n,
            ["gacha_weight_id_n"] = step.gacha_weight_id_n,
        };
        // Sent only while today's discount is unused. It runs from the start of this game day to
        // the start of the next and covers the single draw alone, hence the empty price for many.
        if (isDiscounted)
            described["discount"] = new JsonObject
            {
                ["banner_image_url"] = ContentOffers.AddressOf(request, $"gacha/banner/{step.gacha_control_id}_daily"),
                ["consume_item_info_1"] = step.discount_item_info_1,
                ["consume_item_info_n"] = "",
                ["begindt"] = GameDay.StartOf(gachas.Today).ToUnixTimeMilliseconds(),
                ["enddt"] = GameDay.StartOf(gachas.Today + 1).ToUnixTimeMilliseconds(),
                ["limit_spin"] = 1,
                ["reset_time"] = "04:00",
            };
        return described;
    }

    [Operation("/api/gacha/boxcheck")]
    static JsonObject CheckBox(Request request)
    {
        var id = request.Text("gacha_control_id");
        var box = BoxOf(new(request), id);
        // In a box the weight of a row is its number of copies, so include_cnt is the full box and
        // remain_cnt what this player has left. The totals by rarity take in accessories only:
        // rows of 3 and 5 copies with the same rarity give 8.
        return new()
        {
            ["gacha_control_id"] = id,
            ["item"] = new JsonArray([.. box.Rows.Select(row => Row(row, (int)row.weight, box.LeftOf(row)))]),
            ["rarity"] = new JsonArray([.. from row in box.Rows
                                           where row.item_info.StartsWith('A')
                                           group row by row.rarity into same
                                           select new JsonObject
                                           {
                                               ["reward_type"] = "accessory_rarity", ["accessory_rarity"] = same.Key,
                                               ["include_cnt"] = same.Sum(static row => (int)row.weight), ["remain_cnt"] = same.Sum(box.LeftOf),
                                           }]),
        };

        static JsonObject Row(gacha_weight_mast_VO row, int all, int left)
        {
            // Only the first reward of a row is read, so a row should name just one.
            var prize = Reward.Read(row.item_info)[0];
            var kind = prize.Kind switch { 'H' => "chara", 'A' => "accessory", 'I' => "item", 'G' => "gold_coin", 'S' => "silver_coin", _ => "copper_coin" };
            return new()
            {
                ["reward_type"] = kind, ["include_cnt"] = all, ["remain_cnt"] = left,
                [prize.Kind switch { 'H' => "chara_id", 'A' => "accessory_id", _ => "item_info" }] = prize.Kind is 'H' or 'A' ? prize.Id : row.item_info,
            };
        }
    }

    [Operation("/api/gacha/boxreset")]
    static JsonObject? ResetBox(Request request)
    {
        var id = request.Text("gacha_control_id");
        var gachas = new Gachas(request);
        // Called for its check alone: it refuses whatever isn't the open box, before MayReset
        // looks at the prizes.
        BoxOf(gachas, id);
        if (!gachas.MayReset(id))
            throw new Refusal(Invalid);
        // The new box starts with nothing drawn, which puts all prizes back. Only the count of
        // resets is carried over, so it has to be read from the old box here.
        gachas.Book.Boxes[id] = new() { Resets = gachas.Book.BoxOf(id).Resets + 1 };
        gachas.Save();
        return null;
    }

    /// <summary>
    /// Find looks among the open gachas only, so a closed or unknown one is refused as well.
    /// </summary>
    static PrizeTable BoxOf(Gachas gachas, string id) =>
        id == Gachas.Bundle && gachas.Find(id) is not null ? gachas.BoxOf(id) : throw new Refusal(Invalid);

    [Operation("/api/gacha/spin")]
    static JsonObject Spin(Request request)
    {
        var id = request.Text("gacha_control_id");
        var gachas = new Gachas(request);
        // The step sent must be the one the player stands at, so a page left open over an earlier
        // draw can't press its old step again. The limit is looked at only where LimitOf is above
        // 0.
        if (gachas.Find(id) is null || gachas.StepOf(id) is not { } step || step.step_no != request.Number("step_no")
            || Gachas.LimitOf(id) is > 0 and var limit && gachas.PressesOfTerm(id) >= limit)
            throw new Refusal(Expired);

        var (times, isOne, isBox) = (request.Number("times"), request.Flag("is_one_spin"), id == Gachas.Bundle);
        // A page that doesn't know yet of the new day's discount gets it all the same.
        var isDiscounted = isOne && gachas.IsDiscounted(step);
        // Who asks for a discount that is already used is refused rather than charged the full
        // price.
        if (isOne && request.Flag("is_discount") && !isDiscounted)
            throw new Refusal(Expired);
        // A step may have several prices; the client picks one by its kind letter. If none
        // matches, way stays at its default and is refused below.
        var way = Reward.Read(isDiscounted ? step.discount_item_info_1 : isOne ? step.consume_item_info_1 : step.consume_item_info_n)
            .Find(price => $"{price.Kind}" == request.Text("currency"));
        // With 37 prizes left in the box, up to 37 may be drawn at once. Other draws go one press
        // at a time, though one press may bring many prizes.
        var most = way.Kind == 'C' && isOne ? MostOfCopper : isBox ? Math.Min(MostOfABox, gachas.BoxOf(id).Left) : 1;
        if (way == default || times < 1 || times > most || request.Flag("is_fixed"))
            throw new Refusal(Invalid);

        var price = way with { Count = way.Count * (int)times };
        // Read before the payment, because the answer tells the balance before and works out the
        // one after by subtraction: 500 gold and a price of 50 taken 3 times give 500 and 350.
        var (before, held) = (new Members(request).Purse, request.Player.Get<ItemBox>().Counts.GetValueOrDefault(way.Id));
        var left = Payment.Take(request, [price], way.Kind switch { 'G' => "errors.member.shortgoldcoin", _ => "errors.itembox.shortitem" });

        var drawn = new List<gacha_weight_mast_VO>();
        // From the box each round brings one prize. Elsewhere each round goes through the whole
        // weight list of the step, so a list with x10 and x1 brings 11.
        for (var i = 0; i < times; i++)
            drawn.AddRange(isBox ? [gachas.BoxOf(id).Draw(request.Random)] : Draw(request, isOne ? step.gacha_weight_id_1 : step.gacha_weight_id_n));

        var grants = new Grants(request);
        // Must exist before the first call of Give, which writes each prize into it.
        var draw = new PastDraw
        {
            Id = request.Server.Store.Next("draw"), Time = request.Now.ToUnixTimeMilliseconds(),
            Gacha = id, Step = (int)step.step_no, Price = price.ToString()
        };
        var told = new JsonArray([.. drawn.SelectMany(prize => Give(prize.item_info, prize.prize_id))]);
        var sure = new JsonArray();
        // The counter moves only for gachas that count, since the left side is tested first. From
        // 105, a draw of 11 makes 116: one ticket is given and 6 stay for the next.
        if (Gachas.CountsTowardsSure(id) && (gachas.Book.TowardsSure += drawn.Count) >= Gachas.SurePrizes)
        {
            gachas.Book.TowardsSure -= Gachas.SurePrizes;
            sure = [.. Give(SureTicket, Besides)];
        }

        // One request is one press, however many times it drew. This has to come after all calls
        // of Give: the gacha First closes with its first press, and Give would then no longer find
        // its name.
        gachas.Book.Presses[id] = gachas.Book.PressesOf(id) + 1;
        gachas.Book.LastDay[id] = gachas.Today;
        if (isDiscounted)
            gachas.Book.LastDiscount[id] = gachas.Today;
        // The new draw goes in front, and 199 older ones stay behind it.
        gachas.Book.Past = [draw, .. gachas.Book.Past.Take(KeptDraws - 1)];
        gachas.Save();
        // Counts the drawn rows, without the sure ticket.
        Deeds.Add(request.Player, Deed.Gacha, drawn.Count);
        if (id == Gachas.Morning)
            Deeds.Add(request.Player, Deed.FreeDraw);

        var answer = new JsonObject
        {
            ["reward_order"] = sure.Count > 0 ? new JsonArray("gacha", "ceil") : new JsonArray("gacha"),
            ["gacha"] = told, ["bonus"] = new JsonArray(), ["ceil"] = sure,
            ["gold_coin_before"] = before.Gold, ["copper_coin_before"] = before.Copper,
            ["currency"] = $"{way.Kind}",
        };
        grants.Tell(answer);
        // Counted after the prizes were given, so that the new accessories are included.
        var (skills, equipment) = Accessories.Count(request);
        (answer["curr_skl_accessory_cnt"], answer["max_skl_accessory_cnt"], answer["max_skl_accessory_cnt_limit"]) =
            (skills, grants.Member.Profile.SkillBox, Members.BoxLimit);
        (answer["curr_equ_accessory_cnt"], answer["max_equ_accessory_cnt"], answer["max_equ_accessory_cnt_limit"]) =
            (equipment, grants.Member.Profile.EquipBox, Members.BoxLimit);
        // There is one price, so the first entry is enough. It is cloned because a JSON node can
        // have only one parent, and this one already belongs to the array.
        if (left.Count > 0)
            answer["item"] = left[0]!.DeepClone();
        (answer["currency_before"], answer["currency_after"]) = way.Kind switch
        {
            'G' => (before.Gold, before.Gold - price.Count),
            'S' => (before.Silver, before.Silver - price.Count),
            'C' => ((int)Math.Min(before.Copper, int.MaxValue), (int)Math.Min(before.Copper - price.Count, int.MaxValue)),
            _ => (held, held - price.Count),
        };
        return answer;

        List<JsonNode> Give(string info, uint id)
        {
            var prize = Reward.Read(info)[0];
            var given = grants.GiveOrStore(prize, gachas.Find(draw.Gacha)!.name);
            // The prize counts as a copy when the first entry given for it was got as "soul"; an
            // empty answer means it wasn't.
            draw.Prizes.Add(new() { Info = info, Id = id, IsCopy = given is [{ } form, ..] && form["got_method"]?.ToString() == "soul" });
            return given;
        }
    }

    /// <summary>"gw_standard_x10;gw_sure_x1" are ten of the one and one of the other.</summary>
    static IEnumerable<gacha_weight_mast_VO> Draw(Request request, string weights) => weights.Split(';').SelectMany(id =>
    {
        // The table is looked up by the whole id, with its count. The number of draws is what
        // follows the first x, so the id must have no other x before it.
        var table = new PrizeTable(request.Server.Masters, id);
        return Enumerable.Range(0, int.Parse(id.Split('x')[1], CultureInfo.InvariantCulture)).Select(_ => table.Draw(request.Random));
    });

    /// <summary>
    /// Looks only at the first price of the single draw.
    /// </summary>
    static bool IsFree(gacha_step_mast_VO step) => Reward.Read(step.consume_item_info_1) is [{ Count: 0 }, ..];

    /// <summary>A page has so many prizes; a draw may go on over the next.</summary>
    [Operation("/api/gacha/history")]
    static JsonObject History(Request request)
    {
        var masters = request.Server.Masters;
        // Draws are laid out as one row per prize, newest draw first. Place is kept from the draw
        // itself, so the numbering goes on when a draw runs over to the next page.
        var prizes = new Gachas(request).Book.Past.SelectMany(static draw =>
            draw.Prizes.Select((prize, place) => (Draw: draw, Prize: prize, Place: place))).ToList();
        // The upper bound keeps the product below within an int. Page 2 skips 30 prizes and shows
        // the 31st to the 60th.
        var page = Math.Clamp(request.Number("page"), 1, int.MaxValue / PrizesOnPage);
        return new()
        {
            ["total_count"] = prizes.Count,
            ["gacha_history"] = new JsonArray([.. prizes.Skip((int)(page - 1) * PrizesOnPage).Take(PrizesOnPage).GroupBy(static row => row.Draw).Select(rows =>
            {
                var draw = rows.Key;
                var step = masters.Find<gacha_step_mast_VO>(row => row.gacha_control_id == draw.Gacha && row.step_no == draw.Step);
                // Searched in the tables and not among the open gachas, so that a draw keeps its
                // name after its gacha has closed.
                var control = masters.Find<gacha_control_mast_VO>(row => row.gacha_control_id == draw.Gacha);
                // The number of times covers the whole draw, even where this page shows just a
                // part of it, and leaves the sure ticket out.
                return new JsonObject
                {
                    ["id"] = draw.Id, ["regdt"] = draw.Time, ["consume_item_info"] = draw.Price, ["gacha_control_id"] = draw.Gacha, ["step_no"] = draw.Step,
                    ["gacha_name"] = control?.name ?? "",
                    ["gacha_id"] = masters.Find<gacha_group_mast_VO>(row => row.gacha_group_id == control?.gacha_group_id)?.gacha_id ?? "",
                    ["gacha_weight_id_1"] = step?.gacha_weight_id_1 ?? "", ["gacha_weight_id_n"] = step?.gacha_weight_id_n ?? "",
                    ["gacha_times"] = draw.Prizes.Count(static prize => prize.Id != Besides),
                    ["prize_list"] = new JsonArray([.. rows.Select(static row => new JsonObject
                    {
                        ["prize_item_info"] = row.Prize.Info, ["prize_id"] = row.Prize.Id,
                        ["prize_item_name"] = NameOf(row.Prize.Info), ["is_convert_soul"] = row.Prize.IsCopy, ["seq"] = row.Place + 1,
                    })]),
                };
            })]),
        };

        // Only what no table names.
        static string NameOf(string info) => info[0] switch { 'G' => "金貨", 'S' => "銀貨", 'C' => "銅貨", _ => "" };
    }
}
