/*
 * Runs races from the start to the reward. Start and Prepare hand over to CoopOperations. Both
 * ways of finishing go through the last Finish, which checks that the open battle is the race
 * meant, and passes BattleOperations.Finish a callback that records the run and then calls the
 * reward step of the operation. A race for places pays by place and distance, a race together by
 * coins times a rate that depends on the time. ListRanks shows what the ranks bring.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>
/// Races, for places or together for a rank. Rooms are those of all who play together;
/// a game's word about how it went is checked against what can be.
/// </summary>
static class RaceOperations
{
    const string NoRace = "errors.register.nosuchosdquest";
    /// <summary>The line lies so far before the course's end.</summary>
    const int BehindTheLine = 3;

    /// <summary>The first three, and who didn't arrive.</summary>
    static readonly (int Copper, int Points)[] places = [(600, 30), (500, 20), (400, 15), (300, 10)];

    [Operation("/api/pvpquest/start")]
    static JsonObject Start(Request request) => new() { ["pvp_quest_no"] = CoopOperations.Begin(request) };

    [Operation("/api/pvpquest/ready")]
    static JsonObject? Prepare(Request request)
    {
        CoopOperations.Enter(request, request.Number("pvp_quest_no"), wantsBoost: false, NoRace);
        return null;
    }

    [Operation("/api/pvpquest/register")]
    static JsonObject Finish(Request request) => Finish(request, isTogether: false, (battle, party, grants, answer) =>
    {
        var race = request.Server.Board.FightOf(long.Parse(battle.No));
        // The claimed rank is held between 1 and 3, because the fourth entry of places is kept for
        // who didn't arrive.
        var place = PlaceOf(request, race, (int)Math.Clamp(party.Number("rank"), 1, places.Length - 1));
        // On a course of 100, a distance of 97 is enough.
        var hasArrived = request.Number("distance") >= Events.Courses.GetValueOrDefault($"{battle.Chapter}-{battle.Quest}") - BehindTheLine;
        // Second place takes index 1, which is 500 copper and 20 points. Without arriving it is
        // the last entry, 300 and 10, whatever place was claimed.
        var (copper, points) = places[hasArrived ? place - 1 : ^1];
        if (hasArrived && place == 1)
        {
            Deeds.Add(request.Player, Deed.RaceWon);
            // Only a race known to the board with a single group in it counts here; if the board
            // has none, the pattern doesn't match.
            if (race is { Groups.Count: 1 })
                Deeds.Add(request.Player, Deed.ShadowsBeaten);
        }
        // The copper goes in front of what the event gives for the points.
        var rewards = new Events(request, new(request)).Count(battle, points, answer).Prepend(new('C', "", copper));
        answer["event_point_reward"] =
            new JsonArray([.. rewards.SelectMany(reward =>
                grants.GiveOrStore(reward, Events.NameOf(request.Server.Masters, battle.Chapter)))]);
    });

    /// <summary>
    /// Two who are still in one room can't have the same place: who comes later with it gets the next.
    /// Whoever has lost the others ran on among shadows, as one does alone, and takes no place from anybody.
    /// </summary>
    static int PlaceOf(Request request, RoomBoard.Fight? race, int claimed)
    {
        // Without a fight on the board, or once the player has left its room, the claim stands as
        // it is and isn't written down.
        if (race is null || !request.Server.Rooms.AccountsIn(race.Room.Room).Contains(request.Player.Id))
            return claimed;
        // If others hold 1 and 2, a claim of 1 moves on to 3. It stops at a place the player
        // already holds, so asking again doesn't push them down, and at 3 in any case, which can
        // therefore be shared.
        while (race.Places.TryGetValue(claimed, out var holder) && holder != request.Player.Id && claimed < places.Length - 1)
            claimed++;
        // TryAdd keeps an earlier holder, so sharing the third place doesn't replace who had it
        // first.
        race.Places.TryAdd(claimed, request.Player.Id);
        return claimed;
    }

    [Operation("/api/pvpquest/coopregister")]
    static JsonObject FinishTogether(Request request) => Finish(request, isTogether: true, (battle, party, _, answer) =>
    {
        var rate = RaceRanks.RateOf(request.Number("clear_time"));
        // A missing list counts as no coins, and entries that aren't objects are skipped. Each
        // racer is wrapped in a Request of its own so that Number can read it, and the coins are
        // held between 0 and the most that the masters allow.
        var coins = (party.Data["coin_each"] as JsonArray ?? []).OfType<JsonObject>().Take(RaceRanks.Racers)
            .Select(racer => (int)Math.Clamp(new Request(request.Server, request.Player, racer, request.Now).Number("coin"),
                0, RaceRanks.MostCoins(request.Server.Masters))).ToList();
        // The rank goes by the sum after the rate: 10 and 20 coins at a rate of 2 are ranked as
        // 60, and told below as 20 and 40.
        var rank = RaceRanks.Of(coins.Sum() * rate);
        var rewards = rank.Rewards;
        if (rank.Name == RaceRanks.Best)
            Deeds.Add(request.Player, Deed.RaceBest);
        // These rewards go to the present box even where there is room, so the Grants passed in
        // aren't needed and the box has to be saved here.
        var presents = new Presents(request);
        presents.Add(Events.NameOf(request.Server.Masters, battle.Chapter), rewards);
        presents.Save();
        answer["rank"] = rank.Name;
        answer["next_rank"] = RaceRanks.After(rank);
        answer["coin_bonus_magnification"] = rate;
        answer["coin_final_each"] = new JsonArray([.. coins.Select(coin => (JsonNode)(coin * rate))]);
        answer["coin_rank_reward"] = Reward.DescribeAll(rewards, request.Server.Masters, present: true);
    });

    [Operation("/api/pvpquest/eventcoinrewardlist")]
    static JsonObject ListRanks(Request request)
    {
        var (chapter, quest, difficulty) = (request.Text("chapter_id"), request.Text("quest_id"), (int)request.Number("dificality"));
        if (!Events.IsRaceTogether(request.Server.Masters, chapter) || new Quests(request).Find(chapter, quest, difficulty) is null)
            throw new Refusal("errors.battlestart.notavailablequest");
        var answer = new JsonObject { ["chapter_id"] = chapter, ["quest_id"] = quest, ["dificality"] = difficulty, ["rarity"] = request.Number("rarity") };
        // The field's name comes from the rank's: one named A would be told as a_rank_rewards.
        foreach (var rank in RaceRanks.Listed)
            answer[$"{rank.Name.ToLowerInvariant()}_rank_rewards"] =
                new JsonObject { ["coin_rank_reward"] = Reward.DescribeAll(rank.Rewards, request.Server.Masters) };
        return answer;
    }

    /// <summary>Whoever gives up gets nothing, and has not run.</summary>
    static JsonObject Finish(Request request, bool isTogether, Action<Battle, Request, Grants, JsonObject> reward)
    {
        var (quests, masters) = (new Quests(request), request.Server.Masters);
        // The number is compared as text, as the battle keeps it. A race for places can't be
        // finished as one together, nor the other way round.
        if (quests.Book.Battle is not { } battle || battle.No != request.Number("pvp_quest_no").ToString()
            || !Events.IsRace(masters, battle.Chapter) || Events.IsRaceTogether(masters, battle.Chapter) != isTogether)
            throw new Refusal(NoRace);
        return BattleOperations.Finish(request, quests, battle, (form, grants, answer) =>
        {
            // Asked before Record, so that it tells how things stood before this run.
            answer["first_clear"] = quests.MarkOf(form) is null;
            quests.Record(form, request, answer);
            Deeds.Add(request.Player, Deed.Race);
            BattleOperations.Count(request, form);
            // The reward step reads the player's own results through a Request made from
            // pvp_party; if that is missing, from an empty object.
            reward(battle, new(request.Server, request.Player, request.Data["pvp_party"] as JsonObject ?? [], request.Now), grants, answer);
        });
    }
}
