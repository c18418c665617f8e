/*
 * Plays simulated accounts for thirty days against real servers within this process and prints how
 * far they come on average. Run starts one Month per seed in parallel; Live moves its clock, calls
 * Day and notes a Standing on the days asked for. Decisions read the server's store through fresh
 * objects, while actions go through Call or Try as encrypted requests; the platform token, the
 * session's expiry and the party are written straight into the store. Each Month owns its folder,
 * server, clock and session, and its steps must run one after another.
 */
using System.Globalization;
using System.Net.Http;
using System.Text.Json.Nodes;
using Tomoshibi.Backend;
using Tomoshibi.Content;
using Tomoshibi.Tables;

namespace Tomoshibi.Bench;

/// <summary>
/// A player's first month by the real server's calls: half an hour a day, nine fights that are answered as won, and whatever waits at home.
/// Shows what has come together after a day, a week and the month. Nothing is bought with money.
/// </summary>
sealed class Month : IAsyncDisposable
{
    /// <summary>
    /// Forge stops below 5,000 copper, and Draws spends copper only above twice that.
    /// </summary>
    const int Days = 30, FightsOfADay = 9, KeptCopper = 5_000;
    /// <summary>What a first victory achieves of the three missions, and the later ones.</summary>
    const double FirstTime = 0.5, Later = 0.25;

    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-month-").FullName;
    readonly SetTime time = new();
    readonly HttpClient http = new();
    readonly Dictionary<string, string> settings = new() { ["api.aesKey"] = "017084042003091069118065021108009070088027055112", ["api.passcode"] = "x" };
    readonly BodyCipher cipher;
    readonly Random random;
    readonly GameServer server;
    /// <summary>
    /// Empty until Arrive has asked for one; LogIn reads it back from the store on the later days.
    /// </summary>
    string session = "";
    long transaction;
    /// <summary>Prizes that silver, gold or tickets brought: free ones, and those for copper and from boxes, aren't chosen.</summary>
    int draws;

    Month(int seed)
    {
        cipher = new(settings["api.aesKey"], settings["api.passcode"]);
        random = new(seed);
        // The packed tables must lie in the folder before the server starts, since it is given
        // that folder for its tables as well as its data.
        foreach (var table in TableReader.ReadAll(Path.Combine(Sources.Around(AppContext.BaseDirectory).Folder, "tables"), []).Values)
            File.WriteAllBytes(Path.Combine(folder, table.Name + "_VOs"), table.Pack());
        server = GameServer.Start(new()
        {
            DataFolder = folder, TableFolder = folder, Settings = settings, Start = AccountStart.New, Time = time, Seed = seed,
        }).GetAwaiter().GetResult();
    }

    /// <summary>What the player has.</summary>
    readonly record struct Standing(int People, int Rank, int Draws, int Threads, double Tools, Purse Purse);

    /// <summary>
    /// Lives one month for each seed from 1 up and keeps two processors free where there are more
    /// than two. At least one seed is needed, because the averages below throw on an empty list.
    /// </summary>
    public static void Run(int seeds)
    {
        var days = new[] { 1, 7, Days };
        var all = Enumerable.Range(1, seeds).AsParallel().AsOrdered()
            .WithDegreeOfParallelism(Math.Max(1, Environment.ProcessorCount - 2)).Select(seed => Live(seed, days)).ToList();
        Console.WriteLine("| after | people of 12, fewest | level | draws | threads woven | mean tool | silver left |");
        Console.WriteLine("|---|---|---|---|---|---|---|");
        for (var i = 0; i < days.Length; i++)
        {
            // Entry i belongs to days[i], as Live adds one standing for each listed day while it
            // counts upwards. The days must therefore be in rising order and none beyond Days.
            var then = all.ConvertAll(standings => standings[i]);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"| day {days[i]} | {then.Average(static s => s.People):0.0}, {then.Min(static s => s.People)} | {then.Average(static s => s.Rank):0} | {then.Average(static s => s.Draws):0} | {then.Average(static s => s.Threads):0} | {then.Average(static s => s.Tools):0} | {then.Average(static s => s.Purse.Silver):0} |"));
        }
    }

    /// <summary>
    /// The clock stands still during a day and jumps 24 hours to the next. The seed moves the start
    /// by its remainder of 7, so seeds 1 and 8 begin on the same weekday and differ by their dice.
    /// </summary>
    static List<Standing> Live(int seed, int[] days)
    {
        var month = new Month(seed);
        try
        {
            var standings = new List<Standing>();
            for (var day = 1; day <= Days; day++)
            {
                // Each begins on another day of the week, since every event has its own.
                month.time.Now = new DateTimeOffset(2026, 5, 10, 11, 0, 0, TimeSpan.Zero).AddDays(day + seed % 7);
                month.Day(day);
                if (days.Contains(day))
                    standings.Add(month.Stand());
            }
            return standings;
        }
        finally
        {
            // Runs also when a call has thrown, so that the server ends and its folder goes. It
            // waits here because Live itself isn't asynchronous.
            month.DisposeAsync().AsTask().GetAwaiter().GetResult();
        }
    }

    /// <summary>
    /// Made anew at each use, with the clock's present time, for account 1. Take a fresh one after
    /// a call that changes something, as the methods below do, rather than decide by what was read
    /// before it.
    /// </summary>
    Request Me => new(server, new Player(server.Store, 1), [], time.Now);

    Standing Stand()
    {
        var (me, characters) = (Me, new Characters(Me));
        var accessories = new Accessories(me);
        // The level is that of the strongest person. Slots for which no tool is found drop out of
        // the mean, but one tool at least must be left, since Average throws on none.
        return new(characters.All.Count, characters.All.Select(characters.LevelOf).Max(), draws, characters.All.Sum(static person => person.Souls.Count),
            ToolsOfTheParty(characters).Select(accessories.Find).OfType<OwnedAccessory>().Average(accessories.LevelOf), me.Player.Get<Purse>());
    }

    /// <summary>
    /// The order matters: what fights and missions bring is there before Draws spends it, and Forge
    /// and Weave run again on what the draws brought. Requests runs twice under the same clock; the
    /// second round can send out whoever joined during the day, while errands still under way wait
    /// for a later day.
    /// </summary>
    void Day(int day)
    {
        if (day == 1)
            Arrive();
        else
            LogIn();
        Call("/api/member/dailylogin");
        Call("/api/newsbox/readall");
        Unpack();
        Draw("daily01", one: true);
        // It costs less once a day.
        Draw("standard01", one: true);
        Requests();
        for (var fight = 0; fight < FightsOfADay; fight++)
        {
            Fight(fight);
            Weave();
        }
        Give();
        Forge();
        Missions();
        Unpack();
        Draws();
        Forge();
        Weave();
        Requests();
    }

    void Arrive()
    {
        // Takes the place of a login at the platform: the token is put into the store, and the
        // call below hands it in for a session.
        server.Exclusively(() => { server.Store.Run("INSERT INTO platform_token VALUES ($0, $1, $2)", "me", "1", long.MaxValue); return 0; });
        session = Call("/api/auth/uuid", new() { ["glimmet_player_token"] = "me" })["session"]!.ToString();
        Call("/api/member/setname", new() { ["user_name"] = "ひと月" });
        Call("/api/member/gettutorialskipreward");
        Draw("tutorial01", one: true);
    }

    /// <summary>
    /// The clock has just jumped a day, so the expiry is moved to one day after the new time. The
    /// session itself remains that of the first day.
    /// </summary>
    void LogIn() => session = (string)server.Exclusively(() =>
    {
        server.Store.Run("UPDATE account SET expires = $0", time.Now.AddDays(1).ToUnixTimeMilliseconds());
        return server.Store.One("SELECT session FROM account WHERE id = 1")!;
    });

    /// <summary>The story first, then its harder forms as far as the party has come, then what runs today.</summary>
    void Fight(int number)
    {
        var (me, quests) = (Me, new Quests(Me));
        var form = NextOf(me, quests, number);
        var characters = new Characters(me);
        // Whoever still has to learn goes along with one who knows the way.
        var able = characters.All.Where(person => !Backend.Requests.IsAway(me.Player, person.Group)).OrderByDescending(characters.LevelOf).ToList();
        // The strongest who is at home leads, followed by the two highest who can still learn.
        // OrderBy keeps the order by level among equals: of levels 40, 35 at its limit, 30 and 20,
        // the party is 40, 30 and 20. Those at their limit fill up what is left.
        var party = able.Take(1).Concat(able.Skip(1).OrderBy(person => characters.LevelOf(person) == characters.HighestLevelOf(person)).Take(2))
            .Select(static person => person.Group).ToList();
        while (party.Count < 3)
            party.Add("");
        // Written into the store without a call. Index 0 here is the party that the start below
        // names as number 1.
        server.Exclusively(() =>
        {
            var book = me.Player.Get<PartyBook>();
            book.Parties[0] = [.. party];
            me.Player.Set(book);
            return 0;
        });

        var start = Try("/api/quest/start",
            new() { ["quest_id"] = $"{form.chapter_id}-{form.quest_id}", ["dificality"] = form.dificality, ["party_no"] = 1, ["use_exp_boost"] = false });
        // A refused start uses up this fight of the day and brings nothing.
        if (start is null)
            return;
        // Asked before the result is registered, since the victory may leave a mark. It decides
        // the chance of each mission, 0.5 or 0.25, and whether the stories are read afterwards.
        var first = quests.MarkOf(form) is null;
        Call("/api/quest/register", new()
        {
            ["quest_no"] = start["quest_no"]!.ToString(), ["result"] = "clear", ["clear_time"] = 60_000, ["max_combo"] = 20, ["score"] = 1000,
            ["mission_clear"] = new JsonArray([.. quests.MissionsOf(form).Select(_ => (JsonNode)(random.NextDouble() < (first ? FirstTime : Later)))]),
            ["enemy"] = new JsonArray(new JsonObject { ["enemy_id"] = "o00010", ["kill_cnt"] = 8 },
                new JsonObject { ["enemy_id"] = "o05010", ["kill_cnt"] = 1 }),
        });
        // Several rows of a quest may name the same story or an empty one, so these are filtered
        // before reading. Try lets a refused story pass without ending the month.
        foreach (var story in me.Server.Masters.Rows<battle_quest_mast_VO>().Where(row => row.chapter_id == form.chapter_id && row.quest_id == form.quest_id)
            .SelectMany(static row => row.scenario_id).Where(static id => id.Length > 0).Distinct())
            if (first)
                Try("/api/quest/scenarioread", new() { ["chapter_id"] = form.chapter_id, ["scenario_id"] = story });
    }

    /// <summary>
    /// Picks by the mean level of the two strongest people. Events come first in the last three
    /// fights of a day, numbers 6 to 8, and otherwise or when they offer nothing the open quests
    /// decide.
    /// </summary>
    static battle_quest_dificality_mast_VO NextOf(Request me, Quests quests, int number)
    {
        var characters = new Characters(me);
        var level = characters.All.Select(characters.LevelOf).OrderDescending().Take(2).Average();
        var open = quests.OpenChapters().SelectMany(static chapter => chapter.Quests).SelectMany(quests.Open).OrderBy(static form => form.dificality).ToList();
        var today = new Events(me, quests).Describe();
        // Three fights a day are for the events: what they tell first, then threads on their days.
        if (number >= FightsOfADay - 3)
        {
            var (stories, threads) = (Running("E1", "E2", "E3"), Running("S"));
            // An event form without a mark comes first, the lowest dificality before others and
            // stories before threads when equal. Then follows the thread with the highest
            // recommended level, then such a story whose quest id doesn't begin with f.
            if ((stories.Concat(threads).OrderBy(static form => form.dificality).FirstOrDefault(form => quests.MarkOf(form) is null)
                ?? threads.MaxBy(static form => form.recommended_level)
                ?? stories.Where(static form => form.quest_id[0] != 'f').MaxBy(static form => form.recommended_level)) is { } chosen)
                return chosen;
        }
        // At a mean level of 20 this takes the easiest unmarked form recommended up to 22, then
        // one up to 20 with a mission still missed, then the hardest up to 22. The last resort is
        // the first of the list, so at least one quest must be open.
        return open.Find(form => quests.MarkOf(form) is null && form.recommended_level <= level + 2)
            ?? open.Find(form => quests.MarkOf(form) is { } mark && mark.Missions.Contains(false) && form.recommended_level <= level)
            ?? open.Where(form => form.recommended_level <= level + 2).MaxBy(static form => form.recommended_level) ?? open[0];

        // The events give ids as chapter and quest joined by a hyphen. Forms 1 to 5 of each are
        // looked up; those that don't exist drop out, and so do those more than two levels above
        // the party.
        List<battle_quest_dificality_mast_VO> Running(params string[] kinds) =>
            [.. today.Where(kind => kinds.Contains(kind.Key)).SelectMany(static kind => kind.Value!.AsArray())
                .SelectMany(static one => one!["chapter"]!.AsArray()).SelectMany(static chapter => chapter!["quest"]!.AsArray())
                .Select(static quest => quest!["quest_id"]!.ToString().Split('-'))
                .SelectMany(id => Enumerable.Range(1, 5).Select(form => quests.Find(id[0], id[1], form)))
                .OfType<battle_quest_dificality_mast_VO>().Where(form => form.recommended_level <= level + 2)];
    }

    /// <summary>Everybody who has come back is thanked, and whoever has time sets out again for as long as there is.</summary>
    void Requests()
    {
        foreach (var errand in new Requests(Me).Book.Errands.Where(errand => errand.To <= time.Now.ToUnixTimeMilliseconds()).ToList())
            Call("/api/request/pickup", new() { ["request_no"] = errand.No });
        var (me, requests) = (Me, new Requests(Me));
        // Two stay for the road, and those who can learn no more go first.
        var characters = new Characters(me);
        // True sorts first in a descending order, so those at their highest level lead, and among
        // them whoever has the least trust.
        var people = characters.All.Skip(2).OrderByDescending(person => characters.LevelOf(person) == characters.HighestLevelOf(person))
            .ThenBy(static person => person.TrustExp).ToList();
        for (var slot = 1; slot <= new Members(me).MaxRequests; slot++)
        {
            // Read again for each slot, because the start before it has changed who is away.
            var book = new Requests(Me).Book;
            // A slot is passed over when it is taken, when nobody is free, or when too few would
            // stay: with five people and four errands, 5 - 4 leaves one, and nobody else goes.
            if (book.Errands.Exists(errand => errand.Slot == slot)
                || people.Find(person => !book.Errands.Exists(errand => errand.Group == person.Group)) is not { } free
                || people.Count - book.Errands.Count <= 1)
                continue;
            // The longest errand that isn't already under way, with dice among equals. If there is
            // none, the slot stays empty.
            if (requests.Open.Where(row => !book.Errands.Exists(errand => errand.Type == row.request_type_id && errand.Id == row.request_id))
                .OrderByDescending(static row => row.duration_minute).ThenBy(_ => random.Next()).FirstOrDefault() is { } row)
                Call("/api/request/start",
                    new() { ["slot_no"] = slot, ["request_type_id"] = row.request_type_id, ["request_id"] = row.request_id, ["chara_group_id"] = free.Group });
        }
    }

    void Give()
    {
        var (me, characters) = (Me, new Characters(Me));
        // One of each kind of gift in the box is given, to the person with the least trust. A
        // refusal is passed over.
        foreach (var (item, count) in me.Player.Get<ItemBox>().Counts.Where(entry => entry.Value > 0
            && me.Server.Masters.Find<item_mast_VO>(row => row.item_id == entry.Key) is { item_type: "gft" }).ToList())
            Try("/api/chara/gift",
                new() { ["chara_group_id"] = characters.All.MinBy(static person => person.TrustExp)!.Group, ["item_id"] = item, ["item_cnt"] = 1 });
        foreach (var person in characters.All.Where(person => characters.MoodOf(person) != Characters.Well))
            Try("/api/chara/burnish", new() { ["chara_group_id"] = person.Group });
    }

    /// <summary>A skill and a piece of equipment each, of the three with whom the player travels.</summary>
    static IEnumerable<long> ToolsOfTheParty(Characters characters) => characters.All.Take(3).SelectMany(static person => person.Slots.Take(2));

    /// <summary>Half of the copper goes into the tools that are worn, as long as there is something to make them of.</summary>
    void Forge()
    {
        // Comes first because the loop below skips tools at their highest level; those whose limit
        // is raised here can be improved again at once.
        Reforge();
        for (var times = 0; times < 12; times++)
        {
            // Read anew each time, as the last improvement has used up materials and copper and
            // may have changed which tool is the weakest.
            var (me, accessories, characters) = (Me, new Accessories(Me), new Characters(Me));
            var worn = characters.Wearers();
            var spare = accessories.All.Where(owned => !worn.ContainsKey(owned.Id)).ToList();
            // The weakest tool that can still grow and for which a spare of its type exists. Tools
            // of the subtype rnk don't count as spares, since Reforge uses them to raise limits.
            var improved = ToolsOfTheParty(characters).Select(accessories.Find).OfType<OwnedAccessory>()
                .Where(owned => accessories.LevelOf(owned) < accessories.HighestLevelOf(owned)).OrderBy(accessories.LevelOf)
                .FirstOrDefault(owned => spare.Exists(other => accessories.RowOf(other)?.accessory_type == accessories.RowOf(owned)?.accessory_type
                    && accessories.RowOf(other) is { accessory_sub_type: not "rnk" }));
            if (improved is null || me.Player.Get<Purse>().Copper < KeptCopper)
                return;
            // At most five, those worth the most experience first.
            var materials = spare.Where(other => accessories.RowOf(other) is { accessory_sub_type: not "rnk" } row
                && row.accessory_type == accessories.RowOf(improved)?.accessory_type)
                .OrderByDescending(accessories.MaterialExpOf).Take(5).Select(static owned => (JsonNode)owned.Id);
            Try("/api/accessory/powerup", new() { ["base_accessory_uqid"] = improved.Id, ["material_accessory_uqid"] = new JsonArray([.. materials]) });
        }
    }

    /// <summary>What has reached its limit is forged anew, with another of its kind or what the counter sells for that.</summary>
    void Reforge()
    {
        // The first row is for the type skl, the second for the other; the place within it is the
        // tens digit of the rarity. A skl of rarity 25 gives grade 2 and so x0202.
        string[][] offers = [["x0201", "x0202", "x0203"], ["x0204", "x0205", "x0206"]];
        foreach (var tool in ToolsOfTheParty(new Characters(Me)).ToList())
        {
            var accessories = new Accessories(Me);
            if (accessories.Find(tool) is not { } owned || accessories.RowOf(owned) is not { } row
                || accessories.LevelOf(owned) < accessories.HighestLevelOf(owned) || owned.LimitOver >= row.max_limit_over)
                continue;
            if (row.rarity / 10 is >= 1 and <= 3 and var grade)
                Try("/api/exchange/execute", new() { ["exchange_id"] = offers[row.accessory_type == "skl" ? 0 : 1][grade - 1], ["num"] = 1 });
            // Read after the exchange, so that a piece just bought can serve. If it was refused,
            // an unworn one of the same kind or a fitting rnk may still do. The tool itself is out
            // of the question, being worn.
            var (later, worn) = (new Accessories(Me), new Characters(Me).Wearers());
            if (later.All.FirstOrDefault(other => !worn.ContainsKey(other.Id) && (other.Kind == owned.Kind
                || later.RowOf(other) is { accessory_sub_type: "rnk" } same
                    && same.accessory_type == row.accessory_type && same.rarity == row.rarity)) is { } material)
                Try("/api/accessory/limitover", new() { ["base_accessory_uqid"] = tool, ["material_accessory_uqid"] = new JsonArray(material.Id) });
        }
    }

    /// <summary>Whoever has room for another tool takes the best that lies about.</summary>
    void Wear()
    {
        var (accessories, characters) = (new Accessories(Me), new Characters(Me));
        var free = accessories.All.Where(owned => !characters.Wearers().ContainsKey(owned.Id) && accessories.RowOf(owned) is { accessory_sub_type: "nor" })
            .OrderByDescending(owned => accessories.RowOf(owned)!.rarity).ToList();
        foreach (var person in characters.All)
            for (var slot = 0; slot < Characters.OpenSlotsOf(person); slot++)
                if (person.Slots[slot] == 0 && free.Find(owned => accessories.RowOf(owned)!.accessory_type == Characters.KindOfSlot(slot)) is { } tool)
                {
                    // Taken from the list so that no second person gets it. The slot is filled
                    // here as well, because the call sends all slots of the person, and a later
                    // one must not empty this one again.
                    free.Remove(tool);
                    person.Slots[slot] = tool.Id;
                    Try("/api/chara/setslot",
                        new()
                        {
                            ["chara_group_id"] = person.Group,
                            ["slot_accessory_uqid"] = new JsonArray([.. person.Slots.Select(static id => (JsonNode)id)])
                        });
                }
    }

    void Missions()
    {
        // Received once the target is reached and while the time of receipt is still 0, so nothing
        // is asked for twice.
        foreach (var mission in Call("/api/dailymission/list")["daily_mission"]!.AsArray())
            if ((int)mission!["clear_times"]! >= (int)mission["target_times"]! && (long)mission["receive_time"]! == 0)
                Call("/api/dailymission/receive", new() { ["daily_mission_id"] = mission["daily_mission_id"]!.ToString() });
        // The lasting achievements are put before those of the events, and both go through the
        // same check: achieved, but not yet received.
        foreach (var list in Call("/api/achievement/eventlist")["event_achievement_list"]!.AsArray()
            .Select(static group => group!["achievements"]).Prepend(Call("/api/achievement/list", new() { ["gpgs"] = false })["achievements"]))
            foreach (var achievement in list!.AsArray())
                if ((long)achievement!["achievement_dt"]! > 0 && (long)achievement["incentive_receive_dt"]! == 0)
                    Call("/api/achievement/receive", new() { ["achievement_id"] = achievement["achievement_id"]!.ToString() });
    }

    void Unpack()
    {
        // Asks again until an answer names no present any more, in case one call doesn't empty the
        // box. Only then are the new tools handed out.
        while (Call("/api/presentbox/receiveall")["success_present_id"]!.AsArray().Count > 0)
        {
        }
        Wear();
    }

    void Draws()
    {
        // Each round begins again with the tickets and goes on to the next kind only when the one
        // before fails. The loop ends when all three do.
        while (Draw("ticket01", one: false) || Draw("steps01", one: false) || Draw("standard01", one: false))
        {
        }
        // The box is reset only when nothing is left in it and neither draw has succeeded; after a
        // reset the loop draws from it again.
        while (Draw("ticket01", one: true) || Draw("box01", one: true)
            || new Gachas(Me).BoxOf("box01").Left == 0 && Try("/api/gacha/boxreset", new() { ["gacha_control_id"] = "box01" }) is not null)
        {
        }
        while (Me.Player.Get<Purse>().Copper > 2 * KeptCopper && Draw("copper01", one: true))
        {
        }
        var box = Me.Player.Get<ItemBox>().Counts;
        // First whom no road leads to.
        var gifts = Me.Server.Masters.Rows<battle_quest_dificality_mast_VO>().Select(static form => form.first_clear_item_info).ToHashSet();
        // False sorts before true, so people whom no first victory gives come before those who can
        // be won on the road.
        var missing = Me.Server.Masters.Rows<chara_mast_VO>().Select(static row => row.chara_id)
            .Where(id => new Characters(Me).Find(id) is null).OrderBy(id => gifts.Contains("H:" + id)).FirstOrDefault();
        if (box.GetValueOrDefault("itm60001") > 0 && missing is not null)
            Call("/api/exchange/executesummon", new() { ["item_id"] = "itm60001", ["chara_id"] = missing, ["num"] = 1 });
        // The order is a ranking: each offer is taken until it is refused, and a later one gets
        // what currency remains.
        foreach (var offer in new[] { "x0009", "x0001", "x0104", "x0103", "x0102", "x0101", "x0007", "x0212", "x0213" })
            while (Try("/api/exchange/execute", new() { ["exchange_id"] = offer, ["num"] = 1 }) is not null)
            {
            }
        Unpack();
    }

    /// <summary>
    /// False when the gacha or its step isn't there, when it has no price for this kind of draw, or
    /// when each currency is refused. The loops in Draws end by this.
    /// </summary>
    bool Draw(string gacha, bool one)
    {
        var gachas = new Gachas(Me);
        if (gachas.Find(gacha) is null || gachas.StepOf(gacha) is not { } step
            || (one ? step.consume_item_info_1 : step.consume_item_info_n) is not { Length: > 0 } price)
            return false;
        // A price may name several ways to pay, separated by semicolons, each beginning with the
        // letter of its currency. They are tried from the last to the first.
        foreach (var currency in price.Split(';').Select(static way => way[..1]).Reverse())
        {
            if (Try("/api/gacha/spin", new()
            {
                ["gacha_control_id"] = gacha, ["step_no"] = step.step_no, ["times"] = 1,
                ["currency"] = currency, ["is_one_spin"] = one, ["is_discount"] = false, ["is_fixed"] = false,
            }) is not { } answer)
                continue;
            // Counts the prizes in the answer and not the calls, so a draw of several adds that
            // many.
            draws += gacha is "tutorial01" or "daily01" or "copper01" or "box01" ? 0 : answer["gacha"]!.AsArray().Count;
            return true;
        }
        return false;
    }

    /// <summary>Whatever thread can be woven, and whatever rank the wicks suffice for.</summary>
    void Weave()
    {
        var masters = server.Masters;
        // Those with the most experience choose first, since all share one box of materials.
        foreach (var person in new Characters(Me).All.OrderByDescending(static person => person.Exp).ToList())
        {
            // Needs more than one wick in the box and repeats until the highest rank, too few
            // wicks or a refusal ends it.
            while (new Characters(Me).FindForm(person.Id) is { Rank: < Characters.HighestRank } ranked
                && Me.Player.Get<ItemBox>().Counts.GetValueOrDefault(new Characters(Me).WickOf(ranked)) > 1
                && Try("/api/chara/rankup", new() { ["chara_id"] = person.Id, ["item_id"] = new Characters(Me).WickOf(person) }) is not null)
            {
            }
            // Read after the rises in rank, so that the sheets are checked against the person as
            // he is now. Threads already woven are left out, and the box is read again after each
            // new one, because it has paid for it.
            var (characters, box) = (new Characters(Me), Me.Player.Get<ItemBox>().Counts);
            var now = characters.FindForm(person.Id)!;
            foreach (var soul in masters.Rows<chara_soul_sheet_mast_VO>()
                .Where(sheet => sheet.chara_id == person.Id && characters.IsOpen(now, sheet)).SelectMany(Characters.SoulsOf).Except(now.Souls))
                if (masters.Find<chara_soul_release_mast_VO>(row => row.soul_id == soul) is { } row && row.release_level <= characters.LevelOf(now)
                    && Reward.Read(row.item_info).TrueForAll(price => box.GetValueOrDefault(price.Id) >= price.Count)
                    && Try("/api/chara/revise", new() { ["chara_id"] = person.Id, ["soul_id"] = soul }) is not null)
                    box = Me.Player.Get<ItemBox>().Counts;
        }
    }

    /// <summary>
    /// For steps that must succeed: a refusal ends the whole run with the path and the status.
    /// </summary>
    JsonObject Call(string path, JsonObject? data = null) =>
        Ask(path, data, out var status) ?? throw new InvalidOperationException($"{path}: {status} on {time.Now:d}");

    /// <summary>Null when the server refuses, as it does what the player can't pay.</summary>
    JsonObject? Try(string path, JsonObject data) => Ask(path, data, out _);

    /// <summary>
    /// Sends one encrypted envelope with the next transaction number and waits for the answer.
    /// Success without data gives an empty object, so null always means a status other than 0.
    /// </summary>
    JsonObject? Ask(string path, JsonObject? data, out string status)
    {
        var envelope = new JsonObject { ["session"] = session, ["transaction_id"] = $"{++transaction}", ["data"] = data ?? [] };
        using var body = new FormUrlEncodedContent([new("data", cipher.Write(envelope.ToJsonString()))]);
        using var answer = http.PostAsync(server.Url + path, body).GetAwaiter().GetResult();
        var told = JsonNode.Parse(cipher.Read(answer.Content.ReadAsStringAsync().GetAwaiter().GetResult())!)!;
        status = told["status"]!.ToString();
        return status == "0" ? told["data"] as JsonObject ?? [] : null;
    }

    /// <summary>
    /// The folder goes last, since the server keeps its data there while it runs.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        http.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The server and the player share this one clock, which moves only when Live sets it.
    /// </summary>
    sealed class SetTime : TimeProvider
    {
        public DateTimeOffset Now = DateTimeOffset.UnixEpoch;

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
