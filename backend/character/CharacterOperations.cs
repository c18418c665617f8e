/*
 * Answers the calls by which a player looks at his people and changes them: favourites, clothes,
 * background, trust, stories, accessories and form. Each call builds its own Characters from the
 * request, finds the person by group or by form, and checks the wish before it changes anything;
 * what doesn't fit ends in a Refusal. Calls that change something save before they answer, and
 * most answers carry the new state back to the client.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

static class CharacterOperations
{
    [Operation("/api/chara/list")]
    static JsonObject List(Request request)
    {
        var characters = new Characters(request);
        var favorite = characters.Find(characters.Favorites[Characters.MainFavorite]);
        return new()
        {
            ["chara"] = new JsonArray([.. characters.All.Select(characters.Describe)]),
            ["favorite_chara_id"] = favorite?.Id ?? "",
            ["favorite_chara_group_id"] = favorite?.Group ?? "",
        };
    }

    /// <summary>Tells that the player looks after somebody.</summary>
    [Operation("/api/chara/visit")]
    static JsonObject? Visit(Request request)
    {
        // Only the check matters: an unknown group is refused, and nothing is stored.
        Wanted(new(request), request.Text("chara_group_id"));
        return null;
    }

    /// <summary>Nobody clears a seat; only the one of the home page is never empty.</summary>
    [Operation("/api/chara/setfavorite")]
    static JsonObject SetFavorite(Request request)
    {
        var characters = new Characters(request);
        var group = request.Text("chara_group_id");
        // An empty group means nobody, while one that isn't found is refused.
        var person = group.Length > 0 ? Wanted(characters, group) : null;
        var (kind, element) = (request.Number("favorite_type"), request.Number("favorite_element_type"));
        // Favorites is one row of seats: the main one, the helper at 1, then the elements 1 to 5
        // at 2 to 6, so kind 1 with element 3 gives seat 4. The main seat needs a person, and an
        // element's seat takes only somebody of that element, or nobody.
        var place = (kind, element) switch
        {
            (0, _) when person is not null => Characters.MainFavorite,
            (2, _) => 1,
            (1, >= 1 and <= 5) when person is null || characters.RowOf(person.Id)?.element_type == element => (int)element + 1,
            _ => throw new Refusal("errors.parameter.invalid"),
        };
        // Has to come before the seat is overwritten, or the one who sat there could no longer be
        // found to note the day.
        if (characters.Find(characters.Favorites[place]) is { } before)
            before.ReplacedOn = GameDay.Of(request.Now);
        characters.Favorites[place] = group;
        characters.Save();
        return new()
        {
            ["favorite_type"] = kind, ["favorite_element_type"] = element,
            ["favorite_chara_id"] = person?.Id ?? "", ["favorite_chara_group_id"] = group
        };
    }

    [Operation("/api/chara/setcostume")]
    static JsonObject SetCostume(Request request)
    {
        var characters = new Characters(request);
        // Looked up by chara_id, the id of a form, and not by group as Wanted does.
        var person = characters.FindForm(request.Text("chara_id")) ?? throw new Refusal("errors.member.nosuchchara");
        var wanted = request.Text("costume_id");
        if (!characters.CanWear(person, wanted))
            throw new Refusal("errors.parameter.invalid");
        person.Costume = wanted;
        characters.Save();
        return new() { ["chara"] = new JsonObject { ["chara_id"] = person.Id, ["costume_id"] = wanted } };
    }

    [Operation("/api/chara/setbackground")]
    static JsonObject? SetBackground(Request request)
    {
        var characters = new Characters(request);
        var person = characters.FindForm(request.Text("chara_id")) ?? throw new Refusal("errors.member.nosuchchara");
        var wanted = request.Text("item_id");
        if (!characters.CanStandBefore(person, wanted))
            throw new Refusal("errors.parameter.invalid");
        person.Background = wanted;
        characters.Save();
        return null;
    }

    /// <summary>0 lets the person go with the trust again.</summary>
    [Operation("/api/chara/settruststate")]
    static JsonObject SetTrustState(Request request)
    {
        var characters = new Characters(request);
        var person = Wanted(characters, request.Text("chara_group_id"));
        var state = (int)request.Number("user_trust_state");
        // Trust sets the upper limit: if TrustStateOf gives 2, then 0, 1 and 2 are accepted and 3
        // is refused.
        if (state < 0 || state > Characters.TrustStateOf(person))
            throw new Refusal("errors.parameter.invalid");
        person.ChosenTrust = state;
        characters.Save();
        return new() { ["chara_group_id"] = person.Group, ["user_trust_state"] = state };
    }

    [Operation("/api/chara/csread")]
    static JsonObject ReadStory(Request request)
    {
        var characters = new Characters(request);
        var person = characters.FindForm(request.Text("chara_id")) ?? throw new Refusal("errors.member.nosuchchara");
        var scenario = request.Text("scenario_id");
        // Compared with the person's present id, so a story that belongs to another form isn't
        // found until ChangeForm has switched to it.
        var story = request.Server.Masters.Find<chara_story_condition_mast_VO>(row => row.chara_id == person.Id && row.scenario_id == scenario);
        if (story is null || !characters.IsOpen(person, story))
            throw new Refusal("errors.parameter.invalid");
        // Keeps each scenario in ReadStories once; a second reading is an error to the client, not
        // a silent success.
        if (person.ReadStories.Contains(scenario))
            throw new Refusal("errors.csread.alreadyreadscenario");
        person.ReadStories.Add(scenario);
        characters.Save();
        return new() { ["chara_story"] = characters.Stories(person) };
    }

    /// <summary>Ids in the order of the slots. What somebody else wears changes hands, and both are told.</summary>
    [Operation("/api/chara/setslot")]
    static JsonObject SetSlot(Request request)
    {
        var characters = new Characters(request);
        var person = Wanted(characters, request.Text("chara_group_id"));
        // Up to six entries; a missing list or a longer one is refused. An entry of null or 0
        // leaves its slot empty.
        var wanted = request.Data["slot_accessory_uqid"] is JsonArray { Count: <= 6 } array
            ? array.Select(Id).ToArray() : throw new Refusal("errors.parameter.invalid");
        if (!characters.CanWear(person, wanted))
            throw new Refusal("errors.parameter.invalid");

        // Without the zeros, or everybody with an empty slot would seem to wear something that is
        // wanted here.
        var worn = wanted.Where(static id => id != 0).ToHashSet();
        // ToList is needed: the loop below empties the very slots that this query looks at, so a
        // later run would no longer find the others, and the answer would leave them out. The
        // person comes first, which is why the loop skips one.
        var changed = characters.All.Where(other => other != person && other.Slots.Any(worn.Contains)).Prepend(person).ToList();
        // Only the wanted ids are taken away: with 9 wanted, slots 7, 9 become 7, 0.
        foreach (var other in changed.Skip(1))
            other.Slots = Array.ConvertAll(other.Slots, id => worn.Contains(id) ? 0 : id);
        // Slots that the list doesn't reach are emptied, not kept: two ids for six slots give
        // those two and four zeros.
        person.Slots = [.. wanted, .. new long[person.Slots.Length - wanted.Length]];
        characters.Save();
        return new()
        {
            ["chara"] = new JsonArray([.. changed.Select(other => new JsonObject { ["chara_group_id"] = other.Group, ["slot"] = characters.Slots(other) })])
        };

        // Runs while the array is read, so an entry that is no whole number is refused before
        // anybody's slots change.
        static long Id(JsonNode? entry) =>
            entry is null ? 0 : entry is JsonValue value && value.TryGetValue<long>(out var id) ? id : throw new Refusal("errors.parameter.invalid");
    }

    [Operation("/api/chara/getidlist")]
    static JsonObject GetIdList(Request request) =>
        new() { ["chara_ids"] = new JsonArray([.. Wanted(new(request), request.Text("chara_group_id")).Forms]) };

    [Operation("/api/chara/changechara")]
    static JsonObject ChangeForm(Request request)
    {
        var characters = new Characters(request);
        var person = Wanted(characters, request.Text("chara_group_id"));
        var form = request.Text("chara_id");
        if (!person.Forms.Contains(form))
            throw new Refusal("errors.member.nosuchchara");
        // Another form starts in the costume that bears its own id. Asking for the present form
        // must not come in here, or it would take off the costume that is worn.
        if (form != person.Id)
            (person.Id, person.Costume) = (form, form);
        characters.Save();
        return new() { ["chara"] = new JsonArray(characters.Describe(person)) };
    }

    static Person Wanted(Characters characters, string group) => characters.Find(group) ?? throw new Refusal("errors.member.nosuchchara");
}
