/*
 * Works out which achievements a player has reached, lists them and pays their rewards. Each
 * request builds the object anew: it counts the series from the player's records, joins them to
 * the rows of the master table and dates in the book what is newly reached. The lists save these
 * dates and then describe the rows group by group. Receiving checks each id against the same book,
 * hands out titles and presents, and saves everything at the end. The counts live only as long as
 * the object; the dates stay.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's achievements with their rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Achievements
{
    readonly Request request;
    readonly AchievementBook book;
    /// <summary>
    /// Counted once in the constructor. The whole series is the key, because category and number
    /// repeat between groups: "general" 3 stands both in the common list and among the first
    /// missions.
    /// </summary>
    readonly Dictionary<Series, int> counts;

    public Achievements(Request request)
    {
        this.request = request;
        book = request.Player.Get<AchievementBook>();
        var books = new Series.Books(request);
        counts = Series.All.ToDictionary(static series => series, series => series.Count(books));
        // Levels start at 1, places in Steps at 0. Seven days of play reach the levels for 1, 3
        // and 7 of the first series in one pass. TryAdd keeps the earliest date for those that
        // were reached before.
        foreach (var (row, series) in Rows)
            if (counts[series] >= series.Steps[(int)row.level - 1].Count)
                book.Reached.TryAdd(row.achievement_id, request.Now.ToUnixTimeMilliseconds());
    }

    /// <summary>Of each series the player sees one at a time.</summary>
    public int ToReceive => Rows.Where(entry => IsWaiting(entry.Row)).DistinctBy(static entry => entry.Series).Count();
    public bool CanAwaken => Rows.Any(entry => entry.Series.Group == Series.Awakening && IsWaiting(entry.Row));

    /// <summary>What can be done already, those of events too.</summary>
    IEnumerable<(achievement_mast_VO Row, Series Series)> Rows =>
        from row in request.Server.Masters.Rows<achievement_mast_VO>()
        from series in Series.All
        where series.Group == row.event_achievement_control_id && series.Category == row.achievement_category && series.Number == row.achievement_category_num
            && row.level <= series.Steps.Length
        select (row, series);

    /// <summary>Beyond it, the client shows no end.</summary>
    long Never =>
        long.Parse(request.Server.Masters.Find<game_const_mast_VO>(static row => row.id == "MISSION_TIME_STAMP_TO_HIDE_RECEIVE_TIME_LIMIT")?.param ?? "0",
            CultureInfo.InvariantCulture);

    /// <summary>
    /// Asks only the book and not the counts, so a reward stays due even if a count should fall
    /// after the level was reached.
    /// </summary>
    bool IsWaiting(achievement_mast_VO row) => book.Reached.ContainsKey(row.achievement_id) && !book.Received.ContainsKey(row.achievement_id);

    public void Save() => request.Player.Set(book);

    [Operation("/api/achievement/list")]
    static JsonObject List(Request request)
    {
        var achievements = new Achievements(request);
        // Without this, dates just set by the constructor would be lost, and the next request
        // would date the same achievements later.
        achievements.Save();
        // With this flag, only rows with a gpgs_type above zero are listed.
        var platform = request.Flag("gpgs");
        return achievements.Describe("", achievements.Never, row => !platform || row.gpgs_type > 0, new()
        {
            ["banner_image_url"] = ContentOffers.AddressOf(request, "mission/achievement"),
            ["moddt"] = 0,
        });
    }

    /// <summary>
    /// By group. Those of an event stand there while it runs, and until what was reached has been taken;
    /// an awakening, once its first thread is woven.
    /// </summary>
    [Operation("/api/achievement/eventlist")]
    static JsonObject EventList(Request request)
    {
        var achievements = new Achievements(request);
        achievements.Save();
        var events = new Events(request, new(request));
        var list = new JsonArray();
        foreach (var group in request.Server.Masters.Rows<event_achievement_control_mast_VO>())
        {
            var id = group.event_achievement_control_id;
            var isOfEvent = group.relation_event_id.Length > 0;
            var running = isOfEvent ? events.Open(group.relation_event_id) : null;
            // A missing run alone doesn't decide, because groups without an event have none either
            // and must not be skipped.
            if (isOfEvent && running is null && !achievements.Rows.Any(entry => entry.Series.Group == id && achievements.IsWaiting(entry.Row)))
                continue;
            // An ended event with rewards still waiting takes the far date here, just like a group
            // without an event, so its rewards are not shown as expired.
            var end = running?.To.ToUnixTimeMilliseconds() ?? achievements.Never;
            // Once an event is over, only its reached rows are shown, those already received among
            // them.
            var described = achievements.Describe(id, end,
                row => !isOfEvent || running is not null || achievements.book.Reached.ContainsKey(row.achievement_id), new()
                {
                    ["event_achievement_control_id"] = id,
                    ["event_id"] = group.relation_event_id,
                    ["disp_end"] = end,
                    ["banner_image_url"] = ContentOffers.AddressOf(request, "mission/" + id),
                    ["moddt"] = 0,
                    ["mission_category"] = id == Series.Awakening ? AwakeCategory : isOfEvent ? EventCategory : TitleCategory,
                });
            // A group may turn out empty, such as the awakenings while all their counts are zero,
            // and is then not sent.
            if (described["achievements"]!.AsArray().Count + described["awards"]!.AsArray().Count > 0)
                list.Add(described);
        }
        return new() { ["event_achievement_list"] = list };
    }

    /// <summary>
    /// Sent as mission_category. The awakening group is tested first, so it keeps its own number
    /// whether or not it names an event.
    /// </summary>
    const int EventCategory = 1, TitleCategory = 2, AwakeCategory = 3;

    [Operation("/api/achievement/receive")]
    static JsonObject Receive(Request request) => Receive(request, [request.Text("achievement_id")]);

    /// <summary>
    /// Ids removes duplicates. A repeated id would be refused on its second turn, because the first
    /// has already marked it as received.
    /// </summary>
    [Operation("/api/achievement/receiveall")]
    static JsonObject ReceiveAll(Request request) => Receive(request, DailyMissions.Ids(request, "achievement_ids"));

    /// <summary>Titles can be worn at once; all else waits in the present box. Who awakens tells a story.</summary>
    public static JsonObject Receive(Request request, string[] ids)
    {
        var achievements = new Achievements(request);
        var presents = new Presents(request);
        var titles = request.Player.Get<TitleBook>();
        var told = new JsonArray();
        foreach (var id in ids)
        {
            // For an unknown id, FirstOrDefault gives a pair of nulls, which the pattern turns
            // away; one not reached or already received is refused as well. The exception leaves
            // before the three saves below, so one bad id stops the whole batch.
            if (achievements.Rows.FirstOrDefault(entry => entry.Row.achievement_id == id) is not ({ } row, { } series) || !achievements.IsWaiting(row))
                throw new Refusal("errors.parameter.invalid");
            achievements.book.Received[id] = request.Now.ToUnixTimeMilliseconds();
            // One level can pay several things: level 3 of the first series reads "W:aw0006;S:50",
            // a title and then its pay.
            foreach (var reward in Reward.Read(series.PayOf((int)row.level)))
            {
                if (reward.Kind == 'W')
                    titles.Add(reward.Id, request.Now);
                else
                    presents.Add(row.desc, [reward]);
                // A JSON node can have only one parent, so each is cloned before it moves from its
                // own array into the common one.
                foreach (var form in Reward.DescribeAll([reward], request.Server.Masters, present: reward.Kind != 'W'))
                    told.Add(form!.DeepClone());
            }
        }
        achievements.Save();
        presents.Save();
        request.Player.Set(titles);
        var characters = new Characters(request);
        // AwakenedBy gives null for an achievement that awakens nobody, and OfType drops these, so
        // most batches open no story.
        return new()
        {
            ["incentive"] = told,
            ["chara_story_open"] = new JsonArray([.. ids.Select(characters.AwakenedBy).OfType<(Person Person, chara_story_condition_mast_VO Story)>()
                .Select(awakened => characters.Describe(awakened.Person, awakened.Story))]),
            ["reward_order"] = new JsonArray("incentive"),
        };
    }

    /// <summary>
    /// Adds a group's missions to what is told of it. Titles for a single deed come apart from the rest, and with them those that lie further on.
    /// </summary>
    JsonObject Describe(string group, long end, Predicate<achievement_mast_VO> isShown, JsonObject list)
    {
        // Made a list because it is walked several times below.
        var shown = Rows.Where(entry => entry.Series.Group == group && (group != Series.Awakening || counts[entry.Series] > 0) && isShown(entry.Row)).ToList();
        list["achievements"] = Tell(shown.Where(static entry => !entry.Series.IsForTitle));
        // With one day of play, the first series has the steps 3, 7, 30 and 100 ahead. The next is
        // 3, so the title at 7 is added here. After three days 7 itself is next and is not
        // repeated. This relies on the rows coming in order of level. Series for a single title
        // drop out of the addition the same way, so they don't appear twice.
        list["awards"] = Tell(shown.Where(static entry => entry.Series.IsForTitle).Concat(TitlesAhead(shown)));
        return list;

        JsonArray Tell(IEnumerable<(achievement_mast_VO Row, Series Series)> entries) => [.. entries.Select(entry => Describe(entry.Row, entry.Series, end))];
    }

    /// <summary>The next title of each series, unless it is the very next step, which stands in the list anyway.</summary>
    IEnumerable<(achievement_mast_VO Row, Series Series)> TitlesAhead(IEnumerable<(achievement_mast_VO Row, Series Series)> shown) =>
        from entry in shown
        where !book.Reached.ContainsKey(entry.Row.achievement_id)
        group entry by entry.Series into steps
        from title in steps.Where(static step => step.Series.Steps[(int)step.Row.level - 1].Title.Length > 0).Take(1)
        where title != steps.First()
        select title;

    JsonObject Describe(achievement_mast_VO row, Series series, long end)
    {
        // Progress is told against this number: 4 of 10 while on the way, and the full 10 once the
        // book holds a date, whatever the count says now.
        var needed = series.Steps[(int)row.level - 1].Count;
        var form = new JsonObject
        {
            ["achievement_id"] = row.achievement_id,
            ["incentive"] = series.PayOf((int)row.level),
            ["expired_at"] = end,
            ["achievement_dt"] = book.Reached.GetValueOrDefault(row.achievement_id),
            ["incentive_receive_dt"] = book.Received.GetValueOrDefault(row.achievement_id),
            ["gpgs_type"] = row.gpgs_type,
        };
        // A title for a single deed has nothing to count. What was reached stays so, also where an older version counted more.
        if (!series.IsForTitle || needed > 1)
            (form["current_times"], form["times"]) = (book.Reached.ContainsKey(row.achievement_id) ? needed : Math.Min(counts[series], needed), needed);
        return form;
    }
}
