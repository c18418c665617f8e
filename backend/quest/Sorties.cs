/*
 * Offers a POST route that brings an account into the state in which a chosen battle can begin.
 * Map reads the wish as JSON from a form field, and Prepare turns it into a Request for the
 * account of its session. Open then sees to rank, lessons, stocks and the quest, Gather to the
 * party, and last the random source is replaced. A Refusal on the way becomes a 400 with its code
 * as the text.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>
/// Puts an account in order for whoever enters a battle directly: the quest has come up, its party is the player's last one, there and as strong as
/// wished, and chance takes the course of that dice. What is not wished for stays as it is.
/// </summary>
sealed class Sorties : IServerPart
{
    /// <summary>The step of the first lessons at which their battle is due.</summary>
    const int BattleDue = 24;
    /// <summary>
    /// The key of these lessons in the profile's Tutorials.
    /// </summary>
    const int BattleLessons = 8001;

    public void Map(WebApplication app, GameServer server)
    {
        // Without this option the route doesn't exist at all.
        if (server.Options.PreparesSorties)
            app.MapPost("/sortie", async context =>
            {
                // Null means that all went well, and the response stays as it is, with an empty
                // body.
                if (Prepare(server, JsonNode.Parse(context.Request.Form["sortie"].ToString())!.AsObject()) is not { } refusal)
                    return;
                context.Response.StatusCode = StatusCodes.Status400BadRequest;
                await context.Response.WriteAsync(refusal);
            });
    }

    /// <summary>The code of what can't be, or null.</summary>
    static string? Prepare(GameServer server, JsonObject sortie)
    {
        try
        {
            return server.Exclusively(() =>
            {
                var request = new Request(server, server.PlayerOf(sortie["session"]?.ToString(), needed: true), sortie, server.Options.Time.GetUtcNow());
                Open(request);
                Gather(request, request.Text("party").Split(','), (int)request.Number("level"),
                    (int)request.Number("sheets"), request.Text("tools").Split(',', StringSplitOptions.RemoveEmptyEntries));
                // Set last, so that nothing Open and Gather draw uses up numbers: the same dice
                // gives the same sequence from here on. It replaces the random source of the
                // server, not of one player.
                server.Random = new Random((int)request.Number("dice"));
                return (string?)null;
            });
        }
        catch (Refusal refusal)
        {
            return refusal.Code;
        }
    }

    static void Open(Request request)
    {
        var quests = new Quests(request);
        // The quest comes as chapter and quest id with "-" between them, the form that
        // Quests.Describe gives out.
        var ids = request.Text("quest").Split('-');
        var member = new Members(request);
        // Raises the experience to the start of the needed rank; whoever has more keeps it.
        member.Profile.Exp = Math.Max(member.Profile.Exp, Members.Ranks.StartOf(new Events(request, quests).RankFor(ids[0])));
        member.Profile.Tutorials[BattleLessons] = ids[0] == Quests.Practice ? BattleDue : MemberOperations.Finished;
        member.FillStocks();
        member.Save();

        // The order matters: the length is tested before ids[1] is read, and an event is called
        // before Reach looks for its quest.
        if (ids.Length != 2 || Events.IsOfOne(ids[0]) && !new Events(request, quests).Call(ids[0])
            || !quests.Reach(ids[0], ids[1], (int)request.Number("difficulty")))
            throw new Refusal("errors.battlestart.nosuchquest");
        // Reach has just found this form, so Find can't give null here. If the battle has a price,
        // the account is given it.
        if (Events.PriceOf(quests.Find(ids[0], ids[1], (int)request.Number("difficulty"))!) is { } price)
        {
            var grants = new Grants(request);
            grants.Give(price);
            grants.Tell([]);
        }
        // 0 asks for a battle without boxes, while a negative number becomes null and leaves it to
        // the rules.
        quests.Book.Boxes = request.Number("drops") is >= 0 and var boxes ? (int)boxes : null;
        quests.Save();
    }

    static void Gather(Request request, string[] party, int level, int sheets, string[] tools)
    {
        var (characters, accessories, book) = (new Characters(request), new Accessories(request), request.Player.Get<PartyBook>());
        // Party and tools are both checked before anything is given or changed.
        if (party.Length > 3 || Array.Exists(party, id => characters.RowOf(id) is null))
            throw new Refusal("errors.member.nosuchchara");
        if (Array.Exists(tools, id => request.Server.Masters.Find<accessory_mast_VO>(row => row.accessory_id == id) is null))
            throw new Refusal("errors.parameter.invalid");
        // Writes all three places of the last party, so nobody from an earlier one remains in it.
        for (var place = 0; place < 3; place++)
            book.Parties[^1][place] = place < party.Length ? Ready(party[place]).Group : "";
        // After the loop, since Ready changes characters and accessories.
        accessories.Save();
        characters.Save();
        request.Player.Set(book);

        Person Ready(string id)
        {
            var person = CharacterSeed.GiveReady(characters, accessories, id);
            // 0 leaves the level as GiveReady made it.
            if (level > 0)
                characters.Raise(person, level);
            // Takes the sheets with ids up to the wished number. Except keeps souls that the
            // person already has from being added twice.
            foreach (var sheet in characters.SheetsOf(person).Where(sheet => sheet.sheet_id <= sheets))
                person.Souls.AddRange(Characters.SoulsOf(sheet).Except(person.Souls));
            // Each person gets their own piece of every tool, in the first slot whose kind fits
            // its type.
            foreach (var owned in tools.Select(tool => accessories.Give(tool)))
                person.Slots[Enumerable.Range(0, person.Slots.Length)
                    .First(slot => Characters.KindOfSlot(slot) == accessories.RowOf(owned)!.accessory_type)] = owned.Id;
            return person;
        }
    }
}
