/*
 * Brings players together and carries a shared fight from search to result. Search offers fitting
 * rooms or notes that the player is about to make one; Create puts a room's notice on the board,
 * and ChangeOwner puts it there again under a new leader. Begin turns the notice into a numbered
 * fight with one common set of boxes, Enter writes that fight into each player's own quest book
 * against payment, and Finish settles it from there. The board holds notices, scopes and fights
 * between these calls, while leadership is asked of the relay's rooms.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Rooms, and fights together. Who is in a room, and who leads it, the relay knows; what a game says about it is only a claim.</summary>
static class CoopOperations
{
    /// <summary>
    /// A scope other than 0 asks for friendship with the room's owner; 2 asks for it in the sense
    /// that races use.
    /// </summary>
    const int Anybody = 0, RaceFriends = 2;
    const string NoRoom = "errors.battlestart.nosuchroom", NoFight = "errors.register.nosuchcoopquest";

    [Operation("/api/coopquest/searchquest"), Operation("/api/pvpquest/searchquest")]
    static JsonObject Search(Request request)
    {
        // Read also stores this player's scope, which MayJoin then looks up along with the
        // members' scopes. Number, room and owner are levelled out before comparing, so that
        // event, quest and difficulty decide. One member with scope 2 is enough to require race
        // friendship between the searcher and the owner, even if everybody else has 0.
        var (wanted, follows, board) = (Read(request, ""), new Follows(request), request.Server.Board);
        // Whoever wants only friends also joins one who lets anybody in. From then on, nobody follows but friends of that room's owner.
        bool MayJoin(RoomBoard.Notice notice, IReadOnlyList<long> members) => notice with { No = 0, Room = "", Owner = wanted.Owner } == wanted
            && notice.Owner != request.Player.Id && members.All(follows.MayMeet)
            && members.Append(request.Player.Id).Select(id => board.Scopes.GetValueOrDefault(id))
                .All(scope => scope == Anybody || follows.AreFriends(notice.Owner, inRaces: scope == RaceFriends));
        var names = board.Search(notice => MayJoin(notice, request.Server.Rooms.AccountsIn(notice.Room)), request.Server.Rooms);
        // Two who search in the same moment would each make a room and wait there for the other.
        if (names.Count == 0 && board.IsExpected(notice => MayJoin(notice, [notice.Owner]), request.Came, request.Now))
            throw new NotYet();
        // Noted only when the search ends empty without waiting. Whoever was told NotYet left
        // before this line and isn't expected to make a room by that request.
        if (names.Count == 0)
            board.Expect(wanted, request.Now);
        return new() { ["room"] = new JsonArray([.. names.Select(static name => new JsonObject { ["room_id"] = name })]) };
    }

    [Operation("/api/coopquest/create"), Operation("/api/pvpquest/create")]
    static JsonObject Create(Request request)
    {
        var notice = Read(request, request.Text("room_id"));
        if (!Leads(request, notice.Room))
            throw new Refusal(NoRoom);
        // The number is drawn after the leader check, so a refused call uses none up.
        notice = notice with { No = request.Server.Store.Next("room") };
        // Forgetting goes by room name, which the new notice shares, so it has to come before Put.
        request.Server.Board.Forget(notice.Room);
        request.Server.Board.Put(notice);
        return new() { ["room_no"] = notice.No };
    }

    [Operation("/api/coopquest/changeowner"), Operation("/api/pvpquest/changeowner")]
    static JsonObject? ChangeOwner(Request request)
    {
        // Find accepts only the account that the relay lists first, so the change must have
        // happened there before the notice can follow.
        var notice = Find(request);
        request.Server.Board.Put(notice with { Owner = request.Player.Id });
        return null;
    }

    [Operation("/api/coopquest/start")]
    static JsonObject Start(Request request) => new() { ["coop_quest_no"] = Begin(request) };

    /// <summary>The number under which everybody of the room sets out.</summary>
    public static long Begin(Request request)
    {
        var notice = Find(request);
        // The quest reads chapter, hyphen, quest; the first part is needed for the drops.
        var (ids, there) = (notice.Quest.Split('-'), request.Server.Rooms.AccountsIn(notice.Room));
        // Maps each account to the group it brings. Entries are read through a Request of their
        // own, accounts that aren't in the room are passed over, and of two entries for one
        // account the later wins.
        var groups = new Dictionary<long, string>();
        foreach (var member in request.Data["members"] as JsonArray ?? [])
            if (member is JsonObject entry && new Request(request.Server, request.Player, entry, request.Now) is var claim
                && there.Contains(claim.Number("memid")))
                groups[claim.Number("memid")] = claim.Text("chara_group_id");
        // The leader's own entry is needed below, where the boxes are drawn for that group.
        if (!groups.ContainsKey(request.Player.Id))
            throw new Refusal("errors.member.nouser");
        // A repeated start gets the number already given, so the room isn't split over two fights.
        if (notice.Fight != 0)
            return notice.Fight;

        var number = request.Server.Store.Next("battle");
        // Drawn once for the whole fight, so all who enter get the same boxes. Tokens join number
        // and position: the first box of fight 12 is "12-0".
        request.Server.Board.Begin(number,
            new(notice, groups, Drops.Draw(request, ids[0], Drops.Boxes, groups[request.Player.Id])
                .Select((drop, index) => (Token: $"{number}-{index}", drop.Box, drop.Reward))
                .ToDictionary(static drop => drop.Token, static drop => (drop.Box, drop.Reward.ToString()))));
        return number;
    }

    /// <summary>
    /// Tells the rarity and token of each box, but not the reward inside.
    /// </summary>
    [Operation("/api/coopquest/ready")]
    static JsonObject Prepare(Request request) =>
        new() { ["drop"] = new JsonArray([.. Enter(request, request.Number("coop_quest_no"), request.Flag("use_exp_boost"),
            NoFight).Boxes.Select(static box => new JsonObject { ["rarity"] = box.Value.Box, ["drop_token"] = box.Key })]) };

    /// <summary>Everybody pays for himself. Whoever asks twice pays once.</summary>
    public static RoomBoard.Fight Enter(Request request, long number, bool wantsBoost, string notThere)
    {
        // Only accounts that Begin took into the fight get further.
        if (request.Server.Board.FightOf(number) is not { } fight || !fight.Groups.ContainsKey(request.Player.Id))
            throw new Refusal(notThere);
        var quests = new Quests(request);
        // The number in the player's book marks who has already entered: when it matches, nothing
        // is checked, paid or written again.
        if (quests.Book.Battle?.No != number.ToString())
        {
            var ids = fight.Room.Quest.Split('-');
            var form = quests.Find(ids[0], ids[1], fight.Room.Difficulty) ?? throw new Refusal("errors.battlestart.nosuchquest");
            var group = request.Text("chara_group_id");
            var person = new Characters(request).Find(group) ?? throw new Refusal("errors.member.nosuchchara");
            if (!Events.MayGo(request.Server.Masters, fight.Room.Quest, person.Id))
                throw new Refusal(Events.IsRace(request.Server.Masters, ids[0]) ? "errors.chara.osdnotavailable" : "errors.chara.coopnotavailable");
            // Pay runs after the refusals above and while the new battle is still being built, so
            // if it throws, the book keeps its former battle. Rewards and box kinds are copied
            // under the same tokens, which lets the result be settled from the book.
            quests.Book.Battle = new()
            {
                No = number.ToString(), Chapter = form.chapter_id, Quest = form.quest_id,
                Difficulty = form.dificality, Began = request.Now.ToUnixTimeMilliseconds(), Party = [group],
                Boosted = BattleOperations.Pay(new(request), form, request.Now, wantsBoost),
                Drops = fight.Boxes.ToDictionary(static box => box.Key, static box => box.Value.Reward),
                Boxes = fight.Boxes.ToDictionary(static box => box.Key, static box => box.Value.Box),
            };
            quests.Save();
        }
        return fight;
    }

    [Operation("/api/coopquest/register")]
    static JsonObject Finish(Request request)
    {
        var quests = new Quests(request);
        // The battle in the book must carry the number that is reported, and races aren't settled
        // here.
        if (quests.Book.Battle is not { } battle || battle.No != request.Number("coop_quest_no").ToString()
            || Events.IsRace(request.Server.Masters, battle.Chapter))
            throw new Refusal(NoFight);
        // An aborted fight counts for no deed but is still handed on to be finished.
        if (request.Text("result") != "abort")
        {
            Deeds.Add(request.Player, Deed.Coop);
            // If the board no longer has the fight, the comparison fails and only the common deed
            // counts.
            if (request.Server.Board.FightOf(request.Number("coop_quest_no"))?.Room.Owner == request.Player.Id)
                Deeds.Add(request.Player, Deed.OwnRoom);
        }
        return BattleOperations.Finish(request, quests, battle);
    }

    /// <summary>What the player wants. Whom he wants to meet is kept: it also holds for those who come after him.</summary>
    static RoomBoard.Notice Read(Request request, string room)
    {
        // Stored before the quest is checked, so the scope stays even if the request is then
        // refused.
        request.Server.Board.Scopes[request.Player.Id] = (int)request.Number("scope");
        var (quest, difficulty) = (request.Text("quest_id"), (int)request.Number("difficulty"));
        // Exactly two parts are required, which Begin and Enter rely on when they split the quest
        // again.
        var ids = quest.Split('-');
        if (ids.Length != 2 || new Quests(request).Find(ids[0], ids[1], difficulty) is null)
            throw new Refusal("errors.battlestart.notavailablequest");
        return new(0, room, request.Text("event_id"), quest, difficulty, request.Player.Id);
    }

    /// <summary>
    /// An unknown number and a room led by somebody else get the same refusal.
    /// </summary>
    static RoomBoard.Notice Find(Request request) =>
        request.Server.Board.Find(request.Number("room_no")) is { } notice && Leads(request, notice.Room) ? notice : throw new Refusal(NoRoom);

    /// <summary>
    /// The leader is the first account in the relay's list; an empty room has none.
    /// </summary>
    static bool Leads(Request request, string room) => request.Server.Rooms.AccountsIn(room) is [var first, ..] && first == request.Player.Id;
}
