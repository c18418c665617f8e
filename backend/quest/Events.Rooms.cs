/*
 * Tracks for each quest of a room event which party went last, who won it and what they wore then,
 * in book.Rooms. Enter notes the last party and turns away people and quests that are taken; Leave
 * calls Keep when a quest without keepers is won. An empty Keepers therefore means that the room
 * is open. Clothes for the rooms live in book.RoomSlots, apart from the slots used outside, and
 * Dress changes only the former. Once all chapters are done the locks no longer hold, and
 * ResetRooms opens rooms again.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Quests whose winners stay there with what they wear, until all are won or the player gives them up.</summary>
public sealed partial class Events
{
    Accessories accessories => field ??= new(request);

    /// <summary>
    /// Adds an empty room to the book when there is none, even for callers that only read, so
    /// whoever walks through book.Rooms must expect rooms without keepers.
    /// </summary>
    Room RoomOf(string chapter, string quest)
    {
        var key = $"{chapter}-{quest}";
        return book.Rooms.TryGetValue(key, out var room) ? room : book.Rooms[key] = new();
    }

    /// <summary>
    /// Runs only while the room has no keepers, so a later win doesn't replace them. Leave saves
    /// the book afterwards.
    /// </summary>
    void Keep(Running running, battle_quest_dificality_mast_VO form, string[] party, Grants grants, JsonObject answer)
    {
        var room = RoomOf(form.chapter_id, form.quest_id);
        var characters = new Characters(request);
        room.Keepers = [.. party.Where(static group => group.Length > 0)];
        // Notes the things as worn at the moment of victory. Empty slots are dropped, and Dress
        // relies on that: a 0 in here would make every empty slot count as taken.
        room.Accessories = [.. room.Keepers.SelectMany(group => WornBy(characters, group)).Where(static id => id != 0)];
        answer["locked_chara"] = new JsonArray([.. room.Keepers.Select(static group => (JsonNode)group)]);
        answer["locked_accessory"] = new JsonArray([.. room.Accessories.Select(static id => (JsonNode)id)]);
        // Reads the clear marks, so this victory must be marked before Keep runs. The proof comes
        // with the win that completes the event, and again after a reset once all is won anew.
        if (ChaptersOf(running).TrueForAll(IsDone))
            foreach (var proof in grants.Give(new Reward('I', Proof, 1)))
            {
                answer["first_clear_reward"]!.AsArray().Add(proof);
                answer["drop_reward"]!.AsArray().Insert(0, Drops.Wrap(proof));
            }
    }

    /// <summary>
    /// Clothes chosen for the rooms come first, then those from outside. Things that are gone turn
    /// into 0 in their place, so the other slots don't move: [12, 15] without 15 becomes [12, 0].
    /// </summary>
    long[] WornBy(Characters characters, string group) => StillThere(book.RoomSlots.GetValueOrDefault(group) ?? characters.Find(group)?.Slots ?? []);

    /// <summary>What somebody put on may have been sold or used up since, or have gone from the tables.</summary>
    long[] StillThere(long[] slots) => Array.ConvertAll(slots, worn => accessories.Find(worn)?.Id ?? 0);

    public JsonObject DescribeRooms(string id)
    {
        if (Open(id) is not { Row.event_type: Rooms } running)
            throw new Refusal("errors.parameter.invalid");
        var characters = new Characters(request);
        // The list of kept rooms is drawn up before RoomOf below can add empty ones to the book.
        var (chapters, kept) = (ChaptersOf(running), book.Rooms.Values.Where(static room => room.Keepers.Length > 0).ToList());
        var answer = new JsonObject
        {
            ["chapter"] = new JsonArray([.. chapters.Select(chapter => new JsonObject
            {
                ["chapter_id"] = chapter.chapter_id,
                ["quest"] = new JsonArray([.. quests.QuestsOf(chapter).Select(quest => new JsonObject
                {
                    ["quest_id"] = $"{quest.chapter_id}-{quest.quest_id}",
                    ["party"] = new JsonArray([.. Parties(RoomOf(quest.chapter_id, quest.quest_id))]),
                })]),
            })]),
            ["slots"] = new JsonArray([.. characters.All.Select(person => DescribeSlots(characters, person))]),
            ["accessory"] = new JsonArray([.. kept.SelectMany(static room => room.Accessories).Select(static worn => (JsonNode)worn)]),
            ["last_quest_id"] = book.LastRoom,
        };
        // The first keeper of the last kept room stands as leader; the filter above ensures that
        // there is one. Things that are gone are missing from the list of kinds but still counted
        // in accessory_count.
        if (chapters.TrueForAll(IsDone) && kept.Count > 0 && characters.Find(kept[^1].Keepers[0]) is { } leader)
            answer["cert"] = new JsonObject
            {
                ["accessory"] = new JsonArray([.. kept.SelectMany(static room => room.Accessories).Select(accessories.Find)
                    .Where(static owned => owned is not null).Select(static owned => (JsonNode)owned!.Kind)]),
                ["leader_chara_id"] = leader.Id,
                ["costume_id"] = characters.CostumeOf(leader),
                ["chara_count"] = kept.Sum(static room => room.Keepers.Length),
                ["accessory_count"] = kept.Sum(static room => room.Accessories.Length),
            };
        return answer;

        IEnumerable<JsonNode> Parties(Room room)
        {
            // Last keeps its gaps while Keepers is packed, so of a party [A, empty, B], B is sub2
            // under "last" but sub1 under "clear".
            foreach (var (flag, party) in new[] { ("last", room.Last), ("clear", room.Keepers) })
                if (party.Length > 0)
                    yield return new JsonObject
                    {
                        ["flag"] = flag,
                        ["leader_chara_id"] = IdOf(party, 0),
                        ["sub1_chara_id"] = IdOf(party, 1),
                        ["sub2_chara_id"] = IdOf(party, 2),
                    };
        }

        string IdOf(string[] party, int place) => characters.Find(party.ElementAtOrDefault(place))?.Id ?? "";
    }

    JsonObject DescribeSlots(Characters characters, Person person) =>
        new() { ["chara_group_id"] = person.Group, ["slot"] = characters.Slots(person, WornBy(characters, person.Group)) };

    /// <summary>Lets everybody go who keeps a quest of that chapter, or of all; what was won there is open again.</summary>
    public JsonObject ResetRooms(string id, string chapter)
    {
        if (Open(id) is not { Row.event_type: Rooms } running)
            throw new Refusal("errors.parameter.invalid");
        var released = new JsonArray();
        // An empty chapter stands for all chapters of the event.
        foreach (var quest in ChaptersOf(running).Where(row => chapter.Length == 0 || row.chapter_id == chapter).SelectMany(quests.QuestsOf))
        {
            var room = RoomOf(quest.chapter_id, quest.quest_id);
            foreach (var worn in room.Accessories)
                released.Add(worn);
            (room.Keepers, room.Accessories) = ([], []);
            // The clear marks of all difficulties must go along with the keepers, or IsDone would
            // still hold and Enter would lock nobody.
            foreach (var form in quests.FormsOf(quest))
                quests.Book.Cleared.Remove(Quests.Key(form.chapter_id, form.quest_id, form.dificality));
        }
        // The clear marks and the rooms lie in two different books, so both are saved.
        quests.Save();
        Save();
        return new()
        {
            ["released_accessory"] = released,
            [Rooms] = new JsonArray([.. Announced.Where(other => other.Row == running.Row).Select(Describe)]),
        };
    }

    /// <summary>What somebody wears in the rooms. What those who stay there wear can't be taken from them until all rooms are won.</summary>
    /// <param name="isOwn">The same as outside, as far as it is free.</param>
    public JsonObject Dress(string id, string group, bool isOwn, long[] worn)
    {
        if (Open(id) is not { Row.event_type: Rooms } running)
            throw new Refusal("errors.parameter.invalid");
        var characters = new Characters(request);
        var person = characters.Find(group) ?? throw new Refusal("errors.member.nosuchchara");
        // Rooms that this person keeps are left out, so what they wear there doesn't stand in
        // their own way.
        var kept = ChaptersOf(running).TrueForAll(IsDone) ? []
            : book.Rooms.Values.Where(room => !room.Keepers.Contains(group)).SelectMany(static room => room.Accessories).ToHashSet();
        var own = StillThere(person.Slots);
        // With isOwn the given list is ignored, and what others keep is left off: [5, 8] with 8
        // kept becomes [5, 0].
        var wanted = isOwn ? Array.ConvertAll(own, worn => kept.Contains(worn) ? 0 : worn) : worn;
        if (!characters.CanWear(person, wanted) || wanted.Any(kept.Contains))
            throw new Refusal("errors.parameter.invalid");

        // Fixed as a list before any slots change, because the search reads the same slots that
        // the loop empties. The person comes first, and the loop skips that place.
        var changed = characters.All.Where(other => other != person && WornBy(characters, other.Group).Any(thing => thing != 0 && wanted.Contains(thing)))
            .Prepend(person).ToList();
        foreach (var other in changed.Skip(1))
            book.RoomSlots[other.Group] = Array.ConvertAll(WornBy(characters, other.Group), thing => wanted.Contains(thing) ? 0 : thing);
        // Fills up with zeros to the person's number of slots: [7] for three slots becomes [7, 0,
        // 0].
        book.RoomSlots[group] = [.. wanted, .. new long[person.Slots.Length - wanted.Length]];
        Save();
        return new()
        {
            ["sync_complete"] = !isOwn || wanted.SequenceEqual(own),
            ["chara"] = new JsonArray([.. changed.Select(one => DescribeSlots(characters, one))])
        };
    }
}
