using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's achievements with their rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Achievements
{
    /// <summary>How much each level of a series asks for.</summary>
    static readonly Dictionary<string, int[]> steps = new()
    {
        ["general"] = [1, 3, 7],
        ["quest"] = [1, 5, 10],
        ["request"] = [1, 10],
        ["powerup"] = [1, 10],
        ["collect"] = [5, 10],
        ["crusade"] = [50, 300, 1000],
        ["level"] = [5, 10],
        ["books"] = [1, 5],
        ["gacha"] = [1],
        ["coop"] = [1],
    };

    static readonly string[] rewards = ["S:30", "S:50", "S:100"];

    readonly Request request;
    readonly AchievementBook book;
    readonly Dictionary<string, int> counts;

    public Achievements(Request request)
    {
        this.request = request;
        book = request.Player.Get<AchievementBook>();
        var deeds = request.Player.Get<Deeds>();
        var characters = new Characters(request);
        counts = new()
        {
            ["general"] = request.Player.Get<Profile>().Days,
            ["quest"] = deeds.Of(Deed.Quest),
            ["request"] = deeds.Of(Deed.Request),
            ["powerup"] = deeds.Of(Deed.SkillPowerUp) + deeds.Of(Deed.EquipPowerUp),
            ["collect"] = characters.All.Count,
            ["crusade"] = deeds.Of(Deed.Enemy),
            ["level"] = new Members(request).Rank,
            ["books"] = deeds.Of(Deed.Story) + characters.All.Sum(static person => person.ReadStories.Count),
            ["gacha"] = deeds.Of(Deed.Gacha),
            ["coop"] = deeds.Of(Deed.Coop),
        };
        foreach (var row in Rows)
            if (counts[row.achievement_category] >= Needed(row))
                book.Reached.TryAdd(row.achievement_id, request.Now.ToUnixTimeMilliseconds());
    }

    public int ToReceive => book.Reached.Keys.Count(id => !book.Received.ContainsKey(id));

    IEnumerable<achievement_mast_VO> Rows =>
        request.Server.Masters.Rows<achievement_mast_VO>().Where(static row => row.event_achievement_control_id.Length == 0 && steps.ContainsKey(row.achievement_category));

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
            ["achievements"] = new JsonArray([.. achievements.Rows.Where(row => !platform || row.gpgs_type > 0).Select(achievements.Describe)]),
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
            if (!achievements.book.Reached.ContainsKey(id) || achievements.Rows.FirstOrDefault(row => row.achievement_id == id) is not { } row
                || !achievements.book.Received.TryAdd(id, request.Now.ToUnixTimeMilliseconds()))
                throw new Refusal("errors.parameter.invalid");
            var reward = Reward.Read(RewardOf(row));
            presents.Add(row.desc, reward);
            got.AddRange(reward);
        }
        achievements.Save();
        presents.Save();
        return new() { ["incentive"] = Reward.DescribeAll(got, request.Server.Masters, present: true), ["reward_order"] = new JsonArray("incentive") };
    }

    JsonObject Describe(achievement_mast_VO row) => new()
    {
        ["achievement_id"] = row.achievement_id,
        ["current_times"] = Math.Min(counts[row.achievement_category], Needed(row)),
        ["times"] = Needed(row),
        ["incentive"] = RewardOf(row),
        ["expired_at"] = 0,
        ["achievement_dt"] = book.Reached.GetValueOrDefault(row.achievement_id),
        ["incentive_receive_dt"] = book.Received.GetValueOrDefault(row.achievement_id),
        ["gpgs_type"] = row.gpgs_type,
    };

    static int Needed(achievement_mast_VO row) => steps[row.achievement_category] is var series && row.level <= series.Length ? series[row.level - 1] : int.MaxValue;
    static string RewardOf(achievement_mast_VO row) => rewards[Math.Min((int)row.level, rewards.Length) - 1];
}
