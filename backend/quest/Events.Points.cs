/*
 * Adds event points to a total kept in the book under Running.Key, and turns the thresholds it
 * passes into rewards. Leave comes in through Score after a won story battle, while callers of the
 * public Count bring their own points. Both end in the private Count, which changes the book only
 * in memory, so Leave or the public Count must save it afterwards.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Points, and what they bring.</summary>
public sealed partial class Events
{
    const int PointsOfAQuest = 30, PointsOfALord = 100;

    /// <summary>What an event of each kind gives, by the points that it takes.</summary>
    static readonly Dictionary<string, (int Points, string Reward)[]> steps = new()
    {
        [Story] = [(30, "C:1000"), (60, "I:itm10002:2"), (120, "S:30"), (200, "I:itm30001:1"),
            (300, "A:r00901"), (450, "I:itm10003:2"), (600, "S:100"), (1000, "G:10"), (1500, "I:itm50001:2")],
        [Race] = [(30, "C:1000"), (90, "I:itm70002:2"), (200, "S:30"), (400, "I:itm20013:2"), (700, "A:r00902"), (1000, "S:50")],
        [RaceTogether] = [],
    };

    /// <summary>Those who are at home in the event find more. What the points bring waits in the present box.</summary>
    void Score(Running running, battle_quest_dificality_mast_VO form, string[] party, JsonObject answer)
    {
        var got = (form.quest_id[0] == 'f' ? PointsOfALord : PointsOfAQuest) * form.dificality;
        // Multiplies before dividing, so the bonus is rounded down once: a quest of difficulty 2
        // gives 60, and rates that sum to 25 add 60 * 25 / 100 = 15.
        var more = got * Masters.Rows<event_special_effect_mast_VO>()
            .Where(row => row.event_id == running.Row.event_id && party.Contains(row.chara_id)).Sum(static row => (int)row.pointup_rate) / 100;
        var rewards = Count(running, got, more, answer);
        var presents = new Presents(request);
        presents.Add(running.Row.event_name, rewards);
        presents.Save();
        answer["event_point_reward"] = Reward.DescribeAll(rewards, Masters, present: true);
    }

    /// <summary>Answers what the points bring. Whoever set out in time may come back after the event.</summary>
    public List<Reward> Count(Battle battle, int points, JsonObject answer)
    {
        // The start of the battle picks the run whose total grows; if none ran then, the answer
        // stays untouched.
        if (Find(battle.Chapter, DateTimeOffset.FromUnixTimeMilliseconds(battle.Began)) is not { } running)
            return [];
        var rewards = Count(running, points, 0, answer);
        Save();
        return rewards;
    }

    List<Reward> Count(Running running, int got, int more, JsonObject answer)
    {
        var before = book.Points.GetValueOrDefault(running.Key);
        var after = book.Points[running.Key] = before + got + more;
        (answer["event_point_before"], answer["event_point_after"], answer["general_event_point"], answer["special_effect_event_point"]) =
            (before, after, got, more);
        // The old total is left out and the new one included, so no step pays twice in a run: from
        // 30 to 120, a story event brings the steps at 60 and 120. The type must have an entry in
        // the table; an empty one brings nothing.
        return [.. steps[running.Row.event_type].Where(step => step.Points > before && step.Points <= after)
            .SelectMany(static step => Reward.Read(step.Reward))];
    }

    public JsonObject DescribePoints(string id)
    {
        if (Open(id) is not { } running || !steps.TryGetValue(running.Row.event_type, out var own))
            throw new Refusal("errors.parameter.invalid");
        // Whether a step was received follows from this total alone.
        var points = book.Points.GetValueOrDefault(running.Key);
        return new()
        {
            ["event_id"] = id,
            ["total_event_point"] = points,
            ["point"] = new JsonArray([.. own.Select(step => new JsonObject
            {
                ["event_point"] = step.Points,
                ["received"] = points >= step.Points,
                ["reward_order"] = new JsonArray("reward"),
                ["reward"] = Reward.DescribeAll(Reward.Read(step.Reward), Masters),
            })]),
        };
    }
}
