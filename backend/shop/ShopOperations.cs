/*
 * Sells a fixed list of goods for gold, silver or copper, with contents and stock looked up in the
 * tables. List shows prices and what is left and stores the time in ShopBook; Buy reads that time
 * again to settle the festival price, checks stock with the same LeftOf, takes the payment, counts
 * the purchase and passes the contents to Deliver. Deliver enlarges a box through Extend or gives
 * the item through Grants.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>The shop for the game's own coins. Names, contents and stock of the goods stand in the tables.</summary>
static class ShopOperations
{
    const int Things = 1, Clothes = 2;
    const int MostAtOnce = 99, SilverForGold = 10, BoxStep = 5;
    const string SkillBox = "spw", EquipBox = "spe", Dress = "cos";
    /// <summary>Costs a fifth less during the festival.</summary>
    const string FestivalOffer = "g0002";

    /// <summary>0 is not sold for that coin. What costs silver can be had for a tenth in gold.</summary>
    sealed record Price(int Silver, int Copper)
    {
        /// <summary>
        /// Whole division: 300 silver make 30 gold, and the festival's 240 make 24. A silver price
        /// under 10 would come to 0 and so not be sold for gold at all.
        /// </summary>
        public int Gold => Silver / SilverForGold;

        /// <summary>
        /// An unknown letter costs 0 like a coin that isn't taken, which lets Buy refuse both with
        /// one test.
        /// </summary>
        public int In(char coin) => coin switch { 'G' => Gold, 'S' => Silver, 'C' => Copper, _ => 0 };

        /// <summary>
        /// Leaves out coins with price 0: 100 silver and 20,000 copper give G 10, S 100 and C
        /// 20000.
        /// </summary>
        public JsonObject Describe()
        {
            var told = new JsonObject();
            foreach (var coin in "GSC")
                if (In(coin) > 0)
                    told[coin.ToString()] = In(coin);
            return told;
        }
    }

    /// <summary>The shelf names copper where nothing else is taken; else the description in the tables does.</summary>
    static readonly (string Id, Price Price, int Shelf)[] goods =
    [
        ("g0001", new(100, 0), Things), ("g0002", new(300, 0), Things), ("g0003", new(100, 20_000), Things),
        ("g0004", new(100, 20_000), Things), ("g0005", new(0, 3_000), Things), ("g0006", new(0, 5_000), Things),
        ("g0007", new(0, 50_000), Clothes), ("g0008", new(0, 50_000), Clothes), ("g0009", new(0, 50_000), Clothes), ("g0010", new(0, 50_000), Clothes),
    ];

    static readonly (string Id, bool IsForMoney)[] recommended = [(FestivalOffer, false), ("g0005", false), ("g0003", false), ("gold500", true)];

    [Operation("/api/shop/list")]
    static JsonObject List(Request request)
    {
        var book = request.Player.Get<ShopBook>();
        // Renewed with each listing, because Buy asks whether the festival was on at this moment.
        book.Told = request.Now;
        request.Player.Set(book);
        var sale = Festival.Describe(request.Now);
        return new()
        {
            ["shop"] = new JsonArray([.. goods.Select(offer =>
            {
                // Goods without a row in the tables become null here and are dropped by OfType
                // below, so a new entry in the list stays unseen until its row exists.
                var (row, isCheaper) = (RowOf(request, offer.Id), sale is not null && offer.Id == FestivalOffer);
                return row is null ? null : new JsonObject
                {
                    ["goods_id"] = offer.Id, ["reward_order"] = new JsonArray("shop_reward"), ["display_category"] = offer.Shelf,
                    ["price"] = PriceOf(offer.Id, offer.Price, isCheaper).Describe(), ["original_price"] = offer.Price.Describe(),
                    ["stock_num"] = LeftOf(request, book, row), ["max_stock_num"] = row.stock_num,
                    ["discount"] = isCheaper, ["discount_rate"] = isCheaper ? 20 : 0,
                    ["discount_from"] = isCheaper ? (long)sale!["campaign_from_time"]! : 0, ["discount_to"] = isCheaper ? (long)sale!["campaign_to_time"]! : 0,
                    ["validation_from_time"] = 0, ["validation_to_time"] = 0,
                };
            }).OfType<JsonObject>()]),
            ["shop_banners"] = Banners(request),
            ["recommended_products_id"] =
                new JsonArray([.. recommended.Select(static offer =>
                    new JsonObject { ["product_id"] = offer.Id, ["is_glimmet_unique_key"] = offer.IsForMoney })]),
        };
    }

    /// <summary>Nothing is taken unless all of it can be given.</summary>
    [Operation("/api/shop/buy")]
    static JsonObject Buy(Request request)
    {
        var (id, count) = (request.Text("goods_id"), request.Number("num"));
        // Exactly one character is a coin. Anything longer or empty becomes a blank, which has
        // price 0 and is refused below.
        var coin = request.Text("currency") is [var letter] ? letter : ' ';
        // Without a match Find returns the default tuple, whose Price is null; the next step
        // relies on that to spot unknown goods.
        var offer = Array.Find(goods, offer => offer.Id == id);
        // Who was told the festival's price pays it, also when the festival ends meanwhile.
        var book = request.Player.Get<ShopBook>();
        var price = offer.Price is null ? 0 : PriceOf(id, offer.Price, Festival.IsOn(request.Now) || Festival.IsOn(book.Told)).In(coin);
        // Price 0 covers unknown goods, unknown coins and coins not taken for these goods. The
        // range of count is checked before it is cast and multiplied, so the dearest purchase, 99
        // times 50,000, is 4,950,000 and fits an int.
        if (price == 0 || count is < 1 or > MostAtOnce || RowOf(request, id) is not { } row)
            throw new Refusal("errors.parameter.invalid");
        // Negative stock means no limit. It has to be tested first, since LeftOf returns that
        // negative number as it is and any count would exceed it.
        if (row.stock_num >= 0 && count > LeftOf(request, book, row))
            throw new Refusal("errors.shop.overlimit");
        // Stands after the checks and before the book and the goods, so a refusal here leaves both
        // untouched.
        Payment.Take(request, [new(coin, "", price * (int)count)], coin == 'G' ? "errors.member.shortgoldcoin" : "errors.itembox.shortitem");
        book.Bought[id] = book.Bought.GetValueOrDefault(id) + (int)count;
        request.Player.Set(book);
        // Each content is multiplied by the number bought: a pack of 3, bought twice, gives 6.
        return Deliver(request, Reward.Read(row.item_info).Select(content => content with { Count = content.Count * (int)count }));
    }

    /// <summary>A word about the shop, as the home page and the menu show it too.</summary>
    public static JsonArray Banners(Request request)
    {
        const int toThings = 1, toCoins = 2;
        var banners = new JsonArray();
        if (Festival.IsOn(request.Now))
            Add("festival", toThings, "夜市の特売中");
        Add("things", toThings, "油もお菓子も");
        Add("coins", toCoins, "金貨の棚");
        return banners;

        // The priority follows the order of the calls, as the count is read before the banner is
        // added: 1 to 3 during the festival, 1 and 2 otherwise.
        void Add(string picture, int kind, string text) => banners.Add(new JsonObject
        {
            ["shop_type"] = kind, ["priority"] = banners.Count + 1, ["text"] = text,
            ["image_url"] = ContentOffers.AddressOf(request, "shop/" + picture), ["validation_from_time"] = 0,
        });
    }

    /// <summary>
    /// The type in the item table decides. Box items are not put among the player's things but
    /// raise a limit; everything else, also an item without a row, goes to Grants. Tell comes last
    /// so that it covers all that was given.
    /// </summary>
    static JsonObject Deliver(Request request, IEnumerable<Reward> contents)
    {
        var grants = new Grants(request);
        var told = new JsonArray();
        foreach (var content in contents)
            switch (request.Server.Masters.Find<item_mast_VO>(row => row.item_id == content.Id)?.item_type)
            {
                case (SkillBox or EquipBox) and var type: told.Add(Extend(grants, type, content.Count)); break;
                default: grants.Give(content).ForEach(told.Add); break;
            }
        var answer = new JsonObject { ["reward_order"] = new JsonArray("shop_reward"), ["shop_reward"] = told };
        grants.Tell(answer);
        return answer;
    }

    static JsonObject Extend(Grants grants, string type, int times)
    {
        var (box, purse) = (grants.Member.Profile, grants.Purse);
        var before = type == SkillBox ? box.SkillBox : box.EquipBox;
        // Five places a time, cut off at the limit: 3 places below it, one step adds only 3.
        // LeftOf rounds up so that this last, smaller step can still be bought.
        var after = Math.Min(before + times * BoxStep, Members.BoxLimit);
        if (type == SkillBox)
            box.SkillBox = after;
        else
            box.EquipBox = after;
        var name = type == SkillBox ? "max_skl_accessory_cnt" : "max_equ_accessory_cnt";
        return new()
        {
            ["item_type"] = type, [name + "_before"] = before, [name + "_after"] = after, [name + "_limit"] = Members.BoxLimit,
            ["gold_coin_after"] = purse.Gold, ["silver_coin_after"] = purse.Silver,
        };
    }

    /// <summary>
    /// Takes a fifth off one offer only, in whole numbers: 300 silver become 240, and a copper
    /// price of 0 stays 0. Gold follows from the new silver price.
    /// </summary>
    static Price PriceOf(string id, Price usual, bool isFestival) =>
        isFestival && id == FestivalOffer ? new(usual.Silver * 4 / 5, usual.Copper * 4 / 5) : usual;

    /// <summary>Nobody needs the same clothes twice, nor a box that can't grow.</summary>
    static int LeftOf(Request request, ShopBook book, shop_mast_VO row)
    {
        // Unlimited goods leave here, so the rules below for clothes and boxes apply only to goods
        // with a stock.
        if (row.stock_num < 0)
            return row.stock_num;
        // Max keeps the number from going negative when the table's stock is lower than what the
        // player already bought.
        var left = Math.Max(row.stock_num - book.Bought.GetValueOrDefault(row.goods_id), 0);
        // Only the first content is looked at, so the item that decides the type must stand first,
        // and the row must have at least one.
        var item = Reward.Read(row.item_info)[0].Id;
        return request.Server.Masters.Find<item_mast_VO>(row => row.item_id == item)?.item_type switch
        {
            Dress when request.Player.Get<ItemBox>().Counts.GetValueOrDefault(item) > 0 => 0,
            SkillBox => Math.Min(left, StepsTo(new Members(request).Profile.SkillBox)),
            EquipBox => Math.Min(left, StepsTo(new Members(request).Profile.EquipBox)),
            _ => left,
        };

        // Rounds up: 7 missing places give (7 + 4) / 5 = 2 steps, and a full box gives 4 / 5 = 0.
        static int StepsTo(int box) => (Members.BoxLimit - box + BoxStep - 1) / BoxStep;
    }

    static shop_mast_VO? RowOf(Request request, string id) => request.Server.Masters.Find<shop_mast_VO>(row => row.goods_id == id);
}
