/*
 * Lists what accessories a player owns, each with its wearer and whether a room shows it, and
 * switches the protection of one. Every call loads them anew from the request; only Protect
 * changes one and saves it.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class AccessoryOperations
{
    [Operation("/api/accessory/list")]
    static JsonObject List(Request request)
    {
        var accessories = new Accessories(request);
        var wearers = new Characters(request).Wearers();
        // Built once as a set, because it is asked again for each accessory.
        var inRooms = request.Player.Get<EventBook>().WornInRooms().ToHashSet();
        return new()
        {
            ["sort_order"] = 0,
            ["accessory"] = new JsonArray([.. accessories.All.Select(owned =>
            {
                var described = accessories.Describe(owned, wearers.GetValueOrDefault(owned.Id));
                described["is_kept"] = inRooms.Contains(owned.Id);
                return described;
            })]),
        };
    }

    [Operation("/api/accessory/protect")]
    static JsonObject? Protect(Request request)
    {
        var accessories = new Accessories(request);
        // An id that isn't owned ends here, before anything changes.
        var owned = accessories.Find(request.Number("accessory_uqid")) ?? throw new Refusal("errors.parameter.invalid");
        owned.Protected = request.Flag("protect");
        accessories.Save();
        return null;
    }
}
