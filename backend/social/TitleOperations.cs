/*
 * Lists the titles a player owns and changes the one he wears. Ownership and times are read from
 * the TitleBook, the worn title from Profile.Award. Attach and Remove both end in Wear, which
 * writes the profile alone, so taking a title off doesn't lose it.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>The titles that a player has earned; one of them stands beside his name.</summary>
static class TitleOperations
{
    [Operation("/api/award/list")]
    static JsonObject List(Request request)
    {
        var (titles, worn) = (request.Player.Get<TitleBook>(), request.Player.Get<Profile>().Award);
        return new()
        {
            ["award"] = new JsonArray([.. request.Server.Masters.Rows<award_mast_VO>()
                .Where(row => titles.Owned.Contains(row.award_id)).Select(row => new JsonObject
                {
                    ["award_id"] = row.award_id,
                    ["rarity"] = row.rarity,
                    ["category"] = row.award_category,
                    ["get_time"] = titles.Times.GetValueOrDefault(row.award_id),
                    ["is_set"] = row.award_id == worn,
                })]),
        };
    }

    /// <summary>
    /// An id that isn't in TitleBook.Owned is refused before Wear is reached, so the profile stays
    /// as it was.
    /// </summary>
    [Operation("/api/award/attach")]
    static JsonObject? Attach(Request request) =>
        Wear(request, request.Text("award_id") is var id && request.Player.Get<TitleBook>().Owned.Contains(id) ? id
            : throw new Refusal("errors.parameter.invalid"));

    [Operation("/api/award/remove")]
    static JsonObject? Remove(Request request) => Wear(request, "");

    static JsonObject? Wear(Request request, string id)
    {
        var profile = request.Player.Get<Profile>();
        profile.Award = id;
        request.Player.Set(profile);
        return null;
    }
}
