/*
 * Lists the day's missions and pays for those fulfilled. Progress is not stored: it is the
 * difference between the player's running totals in Deeds and the totals that DailyBook kept when
 * the day began. The book must therefore have been opened for the current day before this class
 * reads it. Only the receiving of a reward is written down, and a new day's book starts without
 * such marks.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A few things to do each day, counted since four in the morning.</summary>
public sealed class DailyMissions(Request request)
{
    const int MostAtOnce = 200;

    /// <summary>What each mission counts.</summary>
    public static readonly IReadOnlyDictionary<string, Deed[]> Counted = new Dictionary<string, Deed[]>
    {
        ["dm001"] = [Deed.Quest],
        ["dm002"] = [Deed.SkillPowerUp, Deed.EquipPowerUp],
        ["dm003"] = [Deed.Request],
        ["dm004"] = [Deed.Gift],
        ["dm005"] = [Deed.FreeDraw],
        ["dm006"] = [Deed.Enemy],
        ["dm007"] = [Deed.Coop],
        ["dm008"] = [Deed.Race],
    };

    readonly DailyBook book = request.Player.Get<DailyBook>();
    readonly Deeds deeds = request.Player.Get<Deeds>();

    /// <summary>Nobody is asked for what isn't open to him yet.</summary>
    readonly bool mayFightTogether = new Members(request).Rank >= Events.CompanyRank(request.Server.Masters);

    /// <summary>
    /// Rows whose id is missing from Counted are left out, which lets CountOf look up each
    /// remaining one without failing. Missions that count Coop stay hidden until the player's rank
    /// is high enough, and can't be received before then either.
    /// </summary>
    IEnumerable<daily_mission_mast_VO> Rows => request.Server.Masters.Rows<daily_mission_mast_VO>()
        .Where(row => Counted.TryGetValue(row.daily_mission_id, out var deeds) && (mayFightTogether || !deeds.Contains(Deed.Coop)));

    public int ToReceive => Rows.Count(IsWaiting);

    /// <summary>
    /// With 12 skill and 5 equipment improvements in all, and 10 and 4 when the day began, "dm002"
    /// stands at 3. A deed that the book doesn't know counts from zero.
    /// </summary>
    int CountOf(daily_mission_mast_VO row) => Counted[row.daily_mission_id].Sum(deed => deeds.Of(deed) - book.Before.GetValueOrDefault(deed.ToString()));

    bool IsWaiting(daily_mission_mast_VO row) => CountOf(row) >= row.times && !book.Received.ContainsKey(row.daily_mission_id);

    [Operation("/api/dailymission/list")]
    static JsonObject List(Request request)
    {
        var missions = new DailyMissions(request);
        return new()
        {
            ["to_time"] = GameDay.StartOf(missions.book.Day + 1).ToUnixTimeMilliseconds(),
            ["banner_image_url"] = ContentOffers.AddressOf(request, "mission/daily"),
            ["moddt"] = 0,
            ["daily_mission"] = new JsonArray([.. missions.Rows.Select(missions.Describe)]),
        };
    }

    [Operation("/api/dailymission/receive")]
    static JsonObject Receive(Request request) => Receive(request, [request.Text("daily_mission_id")]);

    [Operation("/api/dailymission/receiveall")]
    static JsonObject ReceiveAll(Request request) => Receive(request, Ids(request, "daily_mission_ids"));

    /// <summary>Of both kinds, or nothing at all.</summary>
    [Operation("/api/mission/receiveall")]
    static JsonObject ReceiveEverything(Request request)
    {
        var answer = Achievements.Receive(request, Ids(request, "achievement_ids"));
        // The answer of the daily missions still owns this node, so it is cloned before it joins
        // the other answer.
        answer["daily_mission_reward"] = Receive(request, Ids(request, "daily_mission_ids"))["daily_mission_reward"]!.DeepClone();
        return answer;
    }

    /// <summary>The rewards wait in the present box. Whoever asks for one that isn't there looks at yesterday's list.</summary>
    static JsonObject Receive(Request request, string[] ids)
    {
        var missions = new DailyMissions(request);
        var presents = new Presents(request);
        var got = new List<Reward>();
        foreach (var id in ids)
        {
            // After the day has changed, the counts start again from zero, so an id from the old
            // list usually fails here. Unknown, hidden, unfinished and already received missions
            // get the same refusal, before anything below is saved.
            if (missions.Rows.FirstOrDefault(row => row.daily_mission_id == id) is not { } row || !missions.IsWaiting(row))
                throw new Refusal("errors.receivedailymissionreward.expired");
            missions.book.Received[id] = request.Now.ToUnixTimeMilliseconds();
            var reward = Reward.Read(row.clear_item_info);
            presents.Add(row.complete_cinditon, reward);
            got.AddRange(reward);
        }
        request.Player.Set(missions.book);
        presents.Save();
        return new()
        {
            ["daily_mission_reward"] = Reward.DescribeAll(got, request.Server.Masters, present: true),
            ["reward_order"] = new JsonArray("daily_mission_reward")
        };
    }

    /// <summary>
    /// The limit applies to the list as sent, before duplicates are removed. A missing value or one
    /// that isn't a list is refused, while an empty list passes and pays nothing. A null entry
    /// becomes an empty text, which matches no mission.
    /// </summary>
    public static string[] Ids(Request request, string name) => request.Data[name] is JsonArray { Count: <= MostAtOnce } ids
        ? [.. ids.Select(static id => id?.ToString() ?? "").Distinct()]
        : throw new Refusal("errors.parameter.invalid");

    /// <summary>
    /// Progress is capped at the target, so 7 of 5 is told as 5. The time of receiving is 0 until
    /// the reward was taken.
    /// </summary>
    JsonObject Describe(daily_mission_mast_VO row) => new()
    {
        ["daily_mission_id"] = row.daily_mission_id,
        ["daily_mission_type"] = row.daily_mission_type,
        ["target_times"] = row.times,
        ["clear_times"] = Math.Min(CountOf(row), row.times),
        ["receive_time"] = book.Received.GetValueOrDefault(row.daily_mission_id),
        ["reward_order"] = new JsonArray("daily_mission_reward"),
        ["daily_mission_reward"] = Reward.DescribeAll(Reward.Read(row.clear_item_info), request.Server.Masters, present: true),
    };
}
