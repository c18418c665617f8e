/*
 * Lists a player's parties, replaces one of them and chooses the default. Each operation loads the
 * PartyBook from the player, and the two that change it finish their checks before they touch it
 * and hand it back with Player.Set. Numbers count from 1 in requests and answers but from 0 in the
 * list of parties. The battle room's party lies outside that list and goes by RoomParty.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

public static class Parties
{
    public const int RoomParty = 10;
    const int OriginIdLength = 5;

    /// <summary>
    /// Looks only through the numbered parties; a group that stands just in the battle room's party
    /// doesn't count.
    /// </summary>
    public static bool IsMember(Player player, string group) => player.Get<PartyBook>().Parties.Exists(party => party.Contains(group));

    [Operation("/api/party/list")]
    static JsonObject List(Request request)
    {
        var book = request.Player.Get<PartyBook>();
        var characters = new Characters(request);
        return request.Flag("is_continuous_battle")
            ? new() { ["party"] = new JsonArray(Describe(characters, RoomParty, book.Room)) }
            : new()
            {
                ["last_use_party_no"] = book.LastUsed,
                ["default_party_no"] = book.Default,
                ["party"] = new JsonArray([.. book.Parties.Select((party, index) => Describe(characters, index + 1, party))]),
            };
    }

    [Operation("/api/party/setparty")]
    static JsonObject? SetParty(Request request)
    {
        var book = request.Player.Get<PartyBook>();
        var characters = new Characters(request);
        string[] party = [request.Text("leader_chara_group_id"), request.Text("sub1_chara_group_id"), request.Text("sub2_chara_group_id")];
        // An empty text is a free place. It is stored as it is but left out of the checks, or two
        // free places would count as a duplicate.
        var members = Array.FindAll(party, static group => group.Length > 0);
        if (Array.Exists(members, group => characters.Find(group) is null))
            throw new Refusal("errors.member.nosuchchara");
        // People whose ids share the first five characters count as the same one: c01001 and
        // c01002 both become c0100, which leaves one id for two members and is refused. Shorter
        // ids are compared whole, since cutting them would throw.
        if (members.Select(group => characters.Find(group)!.Id)
            .DistinctBy(static id => id.Length < OriginIdLength ? id : id[..OriginIdLength]).Count() < members.Length)
            throw new Refusal("errors.party.duplicate");

        switch (request.Number("party_no"))
        {
            case RoomParty: book.Room = party; break;
            // Party 1 lies at index 0. With five parties, 6 to 9 and whatever is above 10 fall
            // through to the refusal.
            case >= 1 and var number when number <= book.Parties.Count: book.Parties[(int)number - 1] = party; break;
            default: throw new Refusal("errors.parameter.invalid");
        }

        request.Player.Set(book);
        return null;
    }

    [Operation("/api/party/setdefault")]
    static JsonObject? SetDefault(Request request)
    {
        var book = request.Player.Get<PartyBook>();
        var number = request.Number("party_no");
        // Compared before the cast to int, so a number too large for an int is refused and can't
        // wrap into the range.
        if (number < 1 || number > book.Parties.Count)
            throw new Refusal("errors.parameter.invalid");
        book.Default = (int)number;
        request.Player.Set(book);
        return null;
    }

    static JsonObject Describe(Characters characters, int number, string[] party) => new()
    {
        ["party_no"] = number,
        ["leader_chara_id"] = characters.Find(party[0])?.Id ?? "",
        ["leader_chara_group_id"] = party[0],
        ["sub1_chara_id"] = characters.Find(party[1])?.Id ?? "",
        ["sub1_chara_group_id"] = party[1],
        ["sub2_chara_id"] = characters.Find(party[2])?.Id ?? "",
        ["sub2_chara_group_id"] = party[2],
    };
}
