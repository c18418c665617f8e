using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>The events with their rules: each opens at four in the morning on its day of the week and closes some days later.</summary>
public sealed partial class Events(Request request, Quests quests)
{
    const string Story = "E1", Person = "E2", Growing = "E5", Rooms = "E6", Tickets = "C", Guest = "G",
        Threads = "S", Run = "T1", Practice = "T3", Company = "U", Race = "P", RaceTogether = "P2";
    const string Ticket = "itm70003", Proof = "itm70002", Trefoil = "itm70004";
    const int LeaveIt = 2;
    const string Purses = "coin";
    const int CoinsOfABreak = 50, MostBreaks = 24;
    public const int MaxTickets = 3;
    const int WholeLesson = 14;
    /// <summary>Beyond the time from which on the game shows no end.</summary>
    static readonly DateTimeOffset never = new(2100, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>By kind: the first day and how many.</summary>
    static readonly Dictionary<string, (DayOfWeek First, int Days)[]> week = new()
    {
        [Story] = [(DayOfWeek.Monday, 6)],
        [Person] = [(DayOfWeek.Wednesday, 5)],
        ["E3"] = [(DayOfWeek.Monday, 4)],
        ["E4"] = [(DayOfWeek.Friday, 3)],
        [Growing] = [(DayOfWeek.Tuesday, 4)],
        [Rooms] = [(DayOfWeek.Monday, 7)],
        [Threads] = [(DayOfWeek.Monday, 1), (DayOfWeek.Wednesday, 1), (DayOfWeek.Saturday, 1)],
        [Tickets] = [(DayOfWeek.Wednesday, 2)],
        [Guest] = [(DayOfWeek.Monday, 3)],
        [Run] = [(DayOfWeek.Monday, 5)],
        ["T2"] = [(DayOfWeek.Monday, 7)],
        [Company] = [(DayOfWeek.Monday, 7)],
        [Race] = [(DayOfWeek.Monday, 7)],
        [RaceTogether] = [(DayOfWeek.Monday, 7)],
    };

    /// <summary>Whom an event is about, by kind.</summary>
    static readonly (string Kind, string Person)[] people = [(Story, "c00440"), (Growing, "c01630"), (Person, "c00850")];

    /// <summary>What lies in the plain boxes of the day of threads.</summary>
    static readonly Dictionary<DayOfWeek, Reward> threads = new()
    {
        [DayOfWeek.Monday] = new('I', "itm10001", 3),
        [DayOfWeek.Wednesday] = new('I', "itm10002", 2),
        [DayOfWeek.Saturday] = new('I', "itm10003", 1),
    };

    public static bool IsOfOne(string chapter) => chapter[0] == 'e';

    readonly EventBook book = request.Player.Get<EventBook>();

    /// <summary>An event from when it opens until it closes.</summary>
    public sealed record Running(event_control_mast_VO Row, DateTimeOffset From, DateTimeOffset To)
    {
        public string Key => $"{Row.event_id}-{GameDay.Of(From)}";
    }

    Masters Masters => request.Server.Masters;

    public int TicketsLeft => MaxTickets - (book.TicketDay == GameDay.Of(request.Now) ? book.TicketsUsed : 0);

    public void Save() => request.Player.Set(book);

    IEnumerable<Running> Calendar(DateTimeOffset time)
    {
        var (today, weekday) = (GameDay.Of(time), (int)GameDay.WeekdayOf(time));
        foreach (var row in Masters.Rows<event_control_mast_VO>())
            if (row.event_type == Practice)
                yield return new(row, DateTimeOffset.UnixEpoch, never);
            else
                foreach (var (first, days) in row.event_id == book.Called ? [((DayOfWeek)weekday, 1)] : week.GetValueOrDefault(row.event_type, []))
                    if ((weekday - (int)first + 7) % 7 is var passed && passed < days)
                        yield return new(row, GameDay.StartOf(today - passed), GameDay.StartOf(today - passed + days));
    }

    /// <summary>On the day on which an event opens, whom it is about stands on the title.</summary>
    public static JsonArray DescribeTitle(DateTimeOffset time)
    {
        var (today, weekday) = (GameDay.Of(time), GameDay.WeekdayOf(time));
        return new([.. people.Where(about => week[about.Kind].Any(opening => opening.First == weekday)).Select(about => new JsonObject
        {
            ["chara_id"] = about.Person, ["start_time"] = GameDay.StartOf(today)
                .ToUnixTimeMilliseconds(), ["end_time"] = GameDay.StartOf(today + 1).ToUnixTimeMilliseconds(),
        })]);
    }

    /// <summary>
    /// Lets a chapter's event run today, whatever its days are, with all tickets there and nobody who keeps a room. False when it belongs to none.
    /// </summary>
    public bool Call(string chapter)
    {
        if (RowOf(Masters, chapter) is not { } row)
            return false;
        if (Find(chapter, request.Now) is null)
            book.Called = row.event_id;
        book.TicketsUsed = 0;
        book.Rooms.Clear();
        Save();
        return true;
    }

    /// <summary>What has to be won before that chapter opens, and it.</summary>
    public IEnumerable<battle_chapter_mast_VO> WayTo(string chapter) =>
        RowOf(Masters, chapter) is { } row
            ? ChaptersOf(row).Where(other => other.chapter_id == chapter || row.event_type == Rooms && string.CompareOrdinal(other.chapter_id, chapter) < 0)
            : [];

    /// <summary>The event that a chapter belongs to, if it runs then.</summary>
    Running? Find(string chapter, DateTimeOffset time) =>
        Calendar(time).FirstOrDefault(running => ChaptersOf(running).Exists(row => row.chapter_id == chapter));

    /// <summary>The event with that id, while it runs.</summary>
    public Running? Open(string id) => Calendar(request.Now).FirstOrDefault(running => running.Row.event_id == id);

    List<battle_chapter_mast_VO> ChaptersOf(Running running) => ChaptersOf(running.Row);

    List<battle_chapter_mast_VO> ChaptersOf(event_control_mast_VO row) =>
        [.. row.chapter_id.Split(',').Select(id => Masters.Find<battle_chapter_mast_VO>(row => row.chapter_id == id)).OfType<battle_chapter_mast_VO>()];

    /// <summary>Those that run, and those that open tomorrow, so that nobody has to come back for them.</summary>
    IEnumerable<Running> Announced => Calendar(request.Now).Concat(Calendar(request.Now.AddDays(1))).DistinctBy(static running => running.Key);

    public JsonObject Describe()
    {
        var answer = new JsonObject();
        foreach (var kind in Announced.GroupBy(static running => running.Row.event_type))
            answer[kind.Key] = new JsonArray([.. kind.Select(Describe)]);
        return answer;
    }

    /// <summary>What events tell can be read again once it was won, whether they run or not; the rest is named too.</summary>
    public JsonArray DescribeStories() =>
        new([.. Masters.Rows<event_control_mast_VO>().Where(static row => row.event_type is Story or Person or Guest).Select(row => new JsonObject
        {
            ["event_id"] = row.event_id,
            ["chapter_image_url"] = ContentOffers.AddressOf(request, $"event/{row.event_id}"),
            ["moddt"] = 0,
            ["chapter"] = new JsonArray([.. ChaptersOf(row).Select(chapter => new JsonObject
            {
                ["chapter_id"] = chapter.chapter_id,
                ["quest"] = new JsonArray([.. quests.QuestsOf(chapter).Where(Quests.TellsStory)
                    .Select(quest => new JsonObject { ["quest_id"] = quest.quest_id, ["clear_flag"] = quests.IsCleared(quest) })]),
            })]),
        })]);

    JsonObject Describe(Running running)
    {
        var (row, chapters) = (running.Row, ChaptersOf(running));
        return new()
        {
            ["event_id"] = row.event_id,
            ["from_time"] = running.From.ToUnixTimeMilliseconds(),
            ["to_time"] = running.To.ToUnixTimeMilliseconds(),
            ["quest_key_campaign"] = Festival.Describe(request.Now),
            ["chapter_image_url"] = ContentOffers.AddressOf(request, $"event/{row.event_id}"),
            ["bg_image_url"] = ContentOffers.AddressOf(request, $"event/place_{row.event_type}"),
            ["boss_image_url"] = row.event_type is Story or Growing ? ContentOffers.AddressOf(request, "event/place_lord") : "",
            ["help_image_url"] = string.Join(':', HelpOf(row.event_type).Select(static page => $"help/{page}.png")),
            ["moddt"] = 0,
            ["featured_item"] = new JsonArray([.. FamousFor(chapters).Select(static item => (JsonNode)item)]),
            ["chapter"] = new JsonArray([.. chapters.Select((chapter, index) =>
            {
                var described = quests.Describe(chapter, OpenQuests(row, chapter));
                if (row.event_type == Rooms && index > 0 && !IsDone(chapters[index - 1]))
                    described["flag"] = "locked";
                if (row.event_type is Company or Race or RaceTogether)
                    TellWhoMayGo(running, described);
                return described;
            })]),
        };
    }

    static string[] HelpOf(string type) => type switch
    {
        Story => ["troupe_1", "troupe_2"], Person => ["sweets_1"], "E3" => ["letters_1"], "E4" => ["lords_1"], Growing => ["patches_1"], Rooms => ["towers_1"],
        Tickets => ["coins_1"], Guest => ["night_1"], Run => ["run_1"], "T2" => ["tools_1"],
        Company => ["company_1", "company_2"], Race => ["race_1", "race_2"], RaceTogether => ["carry_1", "race_2"], _ => [],
    };

    /// <summary>Up to three of the first victories' gifts.</summary>
    IEnumerable<string> FamousFor(List<battle_chapter_mast_VO> chapters) =>
        chapters.SelectMany(quests.QuestsOf).SelectMany(quests.FormsOf).SelectMany(static form => Reward.Read(form.first_clear_item_info))
            .Where(static reward => reward.Id.Length > 0).Select(static reward => $"{reward.Kind}:{reward.Id}").Distinct().Take(3);

    bool IsDone(battle_chapter_mast_VO chapter) => quests.QuestsOf(chapter).All(quests.IsCleared);

    /// <summary>Where a story is told, one quest leads to the next.</summary>
    List<battle_quest_mast_VO> OpenQuests(event_control_mast_VO row, battle_chapter_mast_VO chapter)
    {
        var all = quests.QuestsOf(chapter).ToList();
        return row.event_type is Story or Person && all.FindIndex(quest => !quests.IsCleared(quest)) is >= 0 and var reached ? all[..(reached + 1)] : all;
    }

    /// <summary>The quest if its event runs and it is the player's turn.</summary>
    public battle_quest_mast_VO? FindQuest(string chapter, string quest)
    {
        if (Find(chapter, request.Now) is not { } running || new Members(request).Rank < RankFor(chapter))
            return null;
        var chapters = ChaptersOf(running);
        var place = chapters.FindIndex(row => row.chapter_id == chapter);
        return running.Row.event_type == Rooms && place > 0 && !IsDone(chapters[place - 1]) ? null
            : OpenQuests(running.Row, chapters[place]).Find(row => row.quest_id == quest);
    }

    /// <summary>
    /// Per cent of a level that a won battle of somebody's own level teaches; the first, short roads teach less. Each quest of the story recommends
    /// about two levels more than the one before, so whoever wins each once and looks in on the events keeps up. Practice costs no oil.
    /// </summary>
    public int LearningIn(battle_quest_dificality_mast_VO form) =>
        TypeOf(Masters, form.chapter_id) switch { null => 170, Run => 300, Practice => 25, _ => 100 }
        * (int)Math.Min(form.recommended_level, WholeLesson) / WholeLesson;

    /// <summary>
    /// Per cent of the small change that a battle brings otherwise.
    /// At the wedding it falls out of the guests: whenever an armour breaks, and in a minute no more than so many do.
    /// </summary>
    /// <param name="breaks">As the client tells.</param>
    public int CoinsIn(battle_quest_dificality_mast_VO form, IEnumerable<(enemy_mast_VO Shade, long Count)> breaks) => TypeOf(Masters, form.chapter_id) switch
    {
        Tickets => 100 + CoinsOfABreak * (int)breaks.Where(static one => one.Shade.races == Purses)
            .Aggregate(0L, static (sum, one) => Math.Min(sum + Math.Min(one.Count, MostBreaks), MostBreaks)),
        Practice => 0,
        _ => 100,
    };

    /// <summary>Free and at any time: it teaches, and pays nothing.</summary>
    public static bool IsPractice(Masters masters, string chapter) => TypeOf(masters, chapter) == Practice;

    /// <summary>Somebody else fights there for the player.</summary>
    public static bool IsTrial(Masters masters, string chapter) => TypeOf(masters, chapter) == Guest;

    public static bool IsEvent(Masters masters, string chapter) => TypeOf(masters, chapter) is not null;

    /// <summary>Also of an event that has ended during a battle; null for the story.</summary>
    static string? TypeOf(Masters masters, string chapter) => RowOf(masters, chapter)?.event_type;

    static event_control_mast_VO? RowOf(Masters masters, string chapter) =>
        masters.Find<event_control_mast_VO>(row => row.chapter_id.Contains(chapter, StringComparison.Ordinal));

    /// <summary>What is found in this event alone.</summary>
    public static Reward? FindOf(Request request, string chapter) =>
        TypeOf(request.Server.Masters, chapter) switch
        {
            Story => new('I', Ticket, 1),
            Company => new('I', Trefoil, 1),
            Threads => threads.GetValueOrDefault(GameDay.WeekdayOf(request.Now)) is { Count: > 0 } thread ? thread : null,
            _ => null,
        };

    /// <summary>A thing that only lies in the boxes of events.</summary>
    public static bool IsFind(string item) => item is Ticket or Trefoil;

    /// <summary>Where such a thing lies today, for this player.</summary>
    public IEnumerable<battle_quest_mast_VO> QuestsWith(string item) =>
        from running in Calendar(request.Now)
        from chapter in ChaptersOf(running)
        where FindOf(request, chapter.chapter_id)?.Id == item && new Members(request).Rank >= RankFor(chapter.chapter_id)
        from quest in OpenQuests(running.Row, chapter)
        select quest;

    /// <summary>What a battle uses up beside oil; nothing for most.</summary>
    public static Reward? PriceOf(battle_quest_dificality_mast_VO form) => form.quest_id[0] == 'f' ? new('I', Ticket, 2 + form.dificality) : null;

    /// <summary>Takes what a battle uses up, and says who may go.</summary>
    public void Enter(battle_quest_dificality_mast_VO form, string[] party)
    {
        var running = Find(form.chapter_id, request.Now);
        var type = running?.Row.event_type;
        if (type == Tickets)
        {
            if (TicketsLeft == 0)
                throw new Refusal("errors.battlestart.shortitem");
            (book.TicketsUsed, book.TicketDay) = (MaxTickets - TicketsLeft + 1, GameDay.Of(request.Now));
        }
        else if (type == Rooms)
        {
            var room = RoomOf(form.chapter_id, form.quest_id);
            // Once all are won, anybody may go anywhere again.
            if (!ChaptersOf(running!).TrueForAll(IsDone))
            {
                if (book.Rooms.Values.SelectMany(static room => room.Keepers).Intersect(party.Where(static group => group.Length > 0)).Any())
                    throw new Refusal("errors.battlestart.chara_unavailable");
                if (room.Keepers.Length > 0)
                    throw new Refusal("errors.battlestart.notavailablequest");
            }
            room.Last = party;
            book.LastRoom = $"{form.chapter_id}-{form.quest_id}";
        }
        if (PriceOf(form) is { } price)
        {
            var items = request.Player.Get<ItemBox>();
            if (items.Counts.GetValueOrDefault(price.Id) < price.Count)
                throw new Refusal("errors.battlestart.shortitem");
            items.Counts[price.Id] -= price.Count;
            request.Player.Set(items);
        }
        Save();
    }

    /// <summary>Tells what a battle used up, and what its victory counts for. Whoever set out in time may come back after the event.</summary>
    public void Leave(battle_quest_dificality_mast_VO form, Battle battle, bool won, Grants grants, JsonObject answer)
    {
        var running = Find(form.chapter_id, battle.Began == 0 ? request.Now : DateTimeOffset.FromUnixTimeMilliseconds(battle.Began));
        var type = running?.Row.event_type;
        answer["challenge_ticket_before"] = TicketsLeft + (type == Tickets && TicketsLeft < MaxTickets ? 1 : 0);
        answer["challenge_ticket_after"] = TicketsLeft;
        if (PriceOf(form) is { } price)
        {
            var left = grants.Held(price.Id);
            answer["item"] = new JsonObject { ["item_id"] = price.Id, ["cnt_before"] = left + price.Count, ["cnt_after"] = left };
        }
        if (!won || running is null)
            return;
        if (type == Story)
            Score(running, form, battle.Party, answer);
        else if (type == Growing)
            answer["add_round_cnt"] = quests.MarkOf(form) is { IsAtRest: false } mark
                && (form.limit_add_lv_clear_cnt == 0 || mark.Count - mark.Rests <= form.limit_add_lv_clear_cnt) ? 1 : 0;
        else if (type == Rooms && RoomOf(form.chapter_id, form.quest_id).Keepers.Length == 0)
            Keep(running, form, battle.Party, grants, answer);
        Save();
    }

    /// <summary>What a player answers after a victory over a lord that is mended each time. False where nobody asks.</summary>
    public bool Hear(string chapter, string story, int answer)
    {
        if (TypeOf(Masters, chapter) != Growing
            || Masters.Find<battle_quest_mast_VO>(row => row.chapter_id == chapter && row.scenario_id.Contains(story)) is not { } quest)
            return false;
        foreach (var mark in quests.FormsOf(quest).Select(quests.MarkOf).OfType<QuestMark>())
        {
            // Whoever wants it stronger again meets it so the next time.
            if (mark.IsAtRest && answer != LeaveIt)
                mark.Rests--;
            mark.IsAtRest = answer == LeaveIt;
        }
        return true;
    }

    /// <summary>Null unless somebody else fights that quest for the player, and the event runs.</summary>
    public Battle? BeginTrial(battle_quest_dificality_mast_VO form)
    {
        if (Find(form.chapter_id, request.Now)?.Row.event_type != Guest)
            return null;
        book.Trial = new()
        {
            No = request.Server.Store.Next("battle").ToString(), Chapter = form.chapter_id, Quest = form.quest_id, Difficulty = form.dificality
        };
        Save();
        return book.Trial;
    }

    public Battle? EndTrial(string number)
    {
        if (book.Trial is not { } trial || trial.No != number)
            return null;
        book.Trial = null;
        Save();
        return trial;
    }
}
