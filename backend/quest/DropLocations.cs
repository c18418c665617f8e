/*
 * Answers where an item can be found. It gathers the quests that may hold it, keeps the forms open
 * to the player, and adds the open requests of which some choice contains the item.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

static class DropLocations
{
    /// <summary>Where an item lies: in quests that the player has reached, and in what comes back from requests.</summary>
    [Operation("/api/drop/list")]
    static JsonObject List(Request request)
    {
        var id = request.Text("drop_id");
        var quests = new Quests(request);
        // An event's things are asked for first, because Drops.Possible leaves them out and they
        // would seem to lie nowhere. Ordinary materials point to every quest of the open chapters,
        // whatever their boxes hold; any other id gives no quests, but requests are still
        // searched.
        IEnumerable<battle_quest_mast_VO> places = Events.IsFind(id) ? new Events(request, quests).QuestsWith(id)
            : Drops.Possible(request.Server.Masters).Exists(drop => drop.Reward.Id == id) ? quests.OpenChapters().SelectMany(static chapter => chapter.Quests)
            : [];
        // Nobody goes for tickets where they are the price.
        var open = places.SelectMany(quests.Open).Where(form => form.chapter_id != Quests.Prologue && Events.PriceOf(form)?.Id != id);
        var requests = new Requests(request);
        return new()
        {
            ["quest"] = new JsonArray([.. open.Select(static form => new JsonObject
            {
                ["chapter_id"] = form.chapter_id, ["quest_id"] = form.quest_id, ["dificality"] = form.dificality, ["rarity"] = 1,
            })]),
            ["request"] = new JsonArray(
                [.. requests.Open.Where(row => requests.Choices(row.request_type_id, row).Exists(choice => choice.Exists(reward => reward.Id == id)))
                    .Select(static row => new JsonObject
                    {
                        ["request_type_id"] = row.request_type_id, ["request_id"] = row.request_id,
                    })]),
        };
    }
}
