/*
 * Answers what pages ask about events: point rewards, rooms and what people wear there, and trial
 * battles. Most operations only read the request and leave the work to Events. A trial has two
 * steps: the start hands out a number, and the report has to bring it back before a victory is
 * recorded.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class EventOperations
{
    static Events EventsOf(Request request) => new(request, new(request));

    [Operation("/api/quest/eventrewardlist"), Operation("/api/pvpquest/eventrewardlist")]
    static JsonObject ListRewards(Request request) => EventsOf(request).DescribePoints(request.Text("event_id"));

    [Operation("/api/continuousbattle/status")]
    static JsonObject TellRooms(Request request) => EventsOf(request).DescribeRooms(request.Text("event_id"));

    /// <summary>
    /// An empty chapter stands for all rooms, so reset_all wins over any chapter_id sent with it.
    /// </summary>
    [Operation("/api/continuousbattle/resetstatus")]
    static JsonObject ResetRooms(Request request) =>
        EventsOf(request).ResetRooms(request.Text("event_id"), request.Flag("reset_all") ? "" : request.Text("chapter_id"));

    [Operation("/api/continuousbattle/setslot")]
    static JsonObject Dress(Request request) =>
        EventsOf(request).Dress(request.Text("event_id"), request.Text("chara_group_id"), request.Flag("sync"), [.. request.Numbers("accessory_uqids")]);

    /// <summary>Somebody else fights, so it costs nothing and nobody grows.</summary>
    [Operation("/api/quest/trialstart")]
    static JsonObject StartTrial(Request request)
    {
        var quests = new Quests(request);
        var ids = request.Text("quest_id").Split('-');
        // A quest that doesn't exist and one for which BeginTrial gives no trial end in the same
        // refusal.
        return ids.Length == 2 && quests.Find(ids[0], ids[1], (int)request.Number("dificality")) is { } form
            && new Events(request, quests).BeginTrial(form) is { } trial
            ? new() { ["quest_no"] = trial.No }
            : throw new Refusal("errors.battlestart.nosuchquest");
    }

    [Operation("/api/quest/trialregister")]
    static JsonObject FinishTrial(Request request)
    {
        var quests = new Quests(request);
        if (new Events(request, quests).EndTrial(request.Text("quest_no")) is not { } trial || quests.FormOf(trial) is not { } form)
            throw new Refusal("errors.register.nosuchquestno");
        var grants = new Grants(request);
        var answer = new JsonObject
        {
            ["first_clear_reward"] = new JsonArray(), ["mission_reward"] = new JsonArray(), ["quest_key"] = grants.Member.ActionPoints
        };
        // Any other result is answered too, with the empty lists from above and nothing recorded.
        if (request.Text("result") == "clear")
        {
            // Asked before Record, which marks the quest as won.
            var first = quests.MarkOf(form) is null;
            quests.Record(form, request, answer);
            answer["first_clear"] = first;
            var (masters, gifts) = (request.Server.Masters, first ? Reward.Read(form.first_clear_item_info) : []);
            answer["first_clear_reward"] = Reward.DescribeAll(gifts, masters, present: true);
            // The result has no boxes that would show them.
            var presents = new Presents(request);
            // The gifts are put among the presents and not given through grants, so the player
            // gets them once, from there. After a repeated victory the list is empty.
            presents.Add(Events.NameOf(masters, trial.Chapter), gifts);
            presents.Save();
            quests.Save();
        }
        grants.Tell(answer);
        return answer;
    }
}
