using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's achievements with their rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Achievements
{
    readonly Request request;
    readonly AchievementBook book;
    readonly Dictionary<Series, int> counts;

    public Achievements(Request request)
    {
        this.request = request;
        book = request.Player.Get<AchievementBook>();
        var books = new Series.Books(request);
        counts = Series.All.ToDictionary(static series => series, series => series.Count(books));
        foreach (var (row, series) in Rows)
            if (counts[series] >= series.Steps[(int)row.level - 1].Count)
                book.Reached.TryAdd(row.achievement_id, request.Now.ToUnixTimeMilliseconds());
    }

    public int ToReceive => book.Reached.Keys.Count(id => !book.Received.ContainsKey(id));

    /// <summary>Those that belong to no event.</summary>
    IEnumerable<(achievement_mast_VO Row, Series Series)> Rows =>
        from row in request.Server.Masters.Rows<achievement_mast_VO>()
        where row.event_achievement_control_id.Length == 0
        from series in Series.All
        where series.Category == row.achievement_category && series.Number == row.achievement_category_num && row.level <= series.Steps.Length
        select (row, series);

    public void Save() => request.Player.Set(book);

    [Operation("/api/achievement/list")]
    static JsonObject List(Request request)
    {
        var achievements = new Achievements(request);
        achievements.Save();
        var platform = request.Flag("gpgs");
        return new()
        {
            ["banner_image_url"] = "",
            ["moddt"] = 0,
            ["achievements"] = new JsonArray([.. achievements.Rows.Where(entry => !platform || entry.Row.gpgs_type > 0).Select(entry => achievements.Describe(entry.Row, entry.Series))]),
            ["awards"] = new JsonArray(),
        };
    }

    /// <summary>Those of events, by the event's group.</summary>
    [Operation("/api/achievement/eventlist")]
    static JsonObject EventList(Request request) => new() { ["event_achievement_list"] = new JsonArray() };

    [Operation("/api/achievement/receive")]
    static JsonObject Receive(Request request) => Receive(request, [request.Text("achievement_id")]);

    [Operation("/api/achievement/receiveall")]
    static JsonObject ReceiveAll(Request request) =>
        Receive(request, request.Data["achievement_ids"] is JsonArray { Count: > 0 and <= 200 } ids ? [.. ids.Select(static id => id?.ToString() ?? "").Distinct()] : throw new Refusal("errors.parameter.invalid"));

    /// <summary>The rewards wait in the present box.</summary>
    static JsonObject Receive(Request request, string[] ids)
    {
        var achievements = new Achievements(request);
        var presents = new Presents(request);
        var got = new List<Reward>();
        foreach (var id in ids)
        {
            if (!achievements.book.Reached.ContainsKey(id) || achievements.Rows.FirstOrDefault(entry => entry.Row.achievement_id == id) is not ({ } row, { } series)
                || !achievements.book.Received.TryAdd(id, request.Now.ToUnixTimeMilliseconds()))
                throw new Refusal("errors.parameter.invalid");
            var reward = Reward.Read(series.PayOf((int)row.level));
            presents.Add(row.desc, reward);
            got.AddRange(reward);
        }
        achievements.Save();
        presents.Save();
        return new() { ["incentive"] = Reward.DescribeAll(got, request.Server.Masters, present: true), ["reward_order"] = new JsonArray("incentive") };
    }

    JsonObject Describe(achievement_mast_VO row, Series series)
    {
        var needed = series.Steps[(int)row.level - 1].Count;
        return new()
        {
            ["achievement_id"] = row.achievement_id,
            ["current_times"] = Math.Min(counts[series], needed),
            ["times"] = needed,
            ["incentive"] = series.PayOf((int)row.level),
            ["expired_at"] = 0,
            ["achievement_dt"] = book.Reached.GetValueOrDefault(row.achievement_id),
            ["incentive_receive_dt"] = book.Received.GetValueOrDefault(row.achievement_id),
            ["gpgs_type"] = row.gpgs_type,
        };
    }
}
