/*
 * Starts battles and settles their reports. Start checks the quest and the party, takes the oil,
 * draws the boxes and keeps it all as the one open battle in the quest book. Finish accepts a
 * report only for that battle, closes it, lets a win action hand out the gains of a victory, and
 * fills the answer with values from before and after. Win pays the drops that were kept at the
 * start; from the report it reads the claimed missions and the counts of shades.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Battles: what they cost is taken at the start, what they bring was decided then too.</summary>
static class BattleOperations
{
    /// <summary>
    /// Bounds the sum over all shades of one report, not each kind by itself.
    /// </summary>
    const int MostEnemies = 100;
    const string LordBattle = "B";
    /// <summary>The ids of what only stands on the road begin so; games report it with the shades.</summary>
    const string Things = "o9";

    /// <summary>A page may tell the festival's price for a minute longer, and a room waits another one before it sets out.</summary>
    static readonly TimeSpan toldLonger = TimeSpan.FromMinutes(2.5);

    [Operation("/api/quest/start")]
    static JsonObject Start(Request request)
    {
        var quests = new Quests(request);
        // The id has to be chapter and quest in one: "e02301-q00001" gives "e02301" and "q00001".
        // Any other number of parts is refused before the lookup.
        var ids = request.Text("quest_id").Split('-');
        if (ids.Length != 2 || quests.Find(ids[0], ids[1], (int)request.Number("dificality")) is not { } form)
            throw new Refusal("errors.battlestart.nosuchquest");

        var book = request.Player.Get<PartyBook>();
        // Numbered parties count from 1, so 1 means Parties[0]. The room's party has a number of
        // its own, which is compared first.
        var number = request.Number("party_no");
        var party = number == Parties.RoomParty ? book.Room : number >= 1 && number <= book.Parties.Count ? book.Parties[(int)number - 1]
            : throw new Refusal("errors.parameter.invalid");
        // The first quests are fought with people and things of their own; who is known to the player learns from them all the same.
        if (IsLesson(form))
            party = Lent(request, form);
        else
        {
            // Only the leader's place, the first, has to be filled; the others may be empty. One
            // group that is away stops the whole party.
            if (party[0].Length == 0 || Array.Exists(party, group => Requests.IsAway(request.Player, group)))
                throw new Refusal("errors.battlestart.chara_unavailable");
            // Admit builds a new array when it leaves people out, so the party in the book stays
            // complete and only this battle goes without them.
            party = Admit(request, form, party);
            if (number != Parties.RoomParty)
            {
                book.LastUsed = (int)number;
                request.Player.Set(book);
            }
        }

        var member = new Members(request);
        // Pay refuses when the oil is short, so it has to come before the battle is made. Whether
        // a light was spent is kept with the battle, because the people only learn at the end.
        var boosted = Pay(member, form, request.Now, request.Flag("use_exp_boost"));
        new Events(request, quests).Enter(form, party);

        // There is room for one open battle: a new start replaces one that was never reported, and
        // a report with the old number is then refused.
        var battle = quests.Book.Battle = new()
        {
            No = request.Server.Store.Next("battle").ToString(),
            Chapter = form.chapter_id,
            Quest = form.quest_id,
            Difficulty = form.dificality,
            Began = request.Now.ToUnixTimeMilliseconds(),
            Party = party,
            Boosted = boosted,
        };
        // A stage above 1 doubles the boxes, 6 instead of 3, unless the quest book sets a number
        // itself; that one holds for every stage.
        var stage = Stage(request, form);
        var boxes = new JsonArray();
        foreach (var (box, reward) in IsLesson(form) ? []
            : Drops.Draw(request, form.chapter_id, quests.Book.Boxes ?? (stage > 1 ? 2 * Drops.Boxes : Drops.Boxes), party[0]))
        {
            // Tokens count up from the boxes already listed: battle 17 gives "17-0", then "17-1".
            // The same token keys the reward and the box's rarity, and Win joins the two by it.
            var token = $"{battle.No}-{boxes.Count}";
            battle.Drops[token] = reward.ToString();
            battle.Boxes[token] = box;
            boxes.Add(new JsonObject { ["rarity"] = box, ["drop_token"] = token, ["chest_id"] = "", ["reward_id"] = reward.Id, ["reward_type"] = "item" });
        }
        quests.Save();

        var answer = new JsonObject
        {
            ["quest_no"] = battle.No,
            ["rarity"] = stage,
            ["exp_boost"] = member.Boosts,
            ["quest_key"] = member.ActionPoints,
            ["drop"] = boxes,
        };
        if (request.Data.ContainsKey("helper_token"))
        {
            var (owner, person) = Guests.Borrow(request);
            Deeds.Add(owner.Player, Deed.Help);
            Guests.Thank(owner, member.Profile.Name);
            battle.Helper = owner.Player.Id;
            // The helper is set after the first save, so the book needs saving again; Finish reads
            // the id to suggest following its owner.
            quests.Save();
            var helper = new Characters(owner).Describe(person);
            helper["rank"] = person.Rank;
            answer["helper_chara"] = helper;
        }
        return answer;
    }

    /// <summary>Some quests are for one kind of people: the leader has to be of it, and whoever else isn't stays behind.</summary>
    static string[] Admit(Request request, battle_quest_dificality_mast_VO form, string[] party)
    {
        var masters = request.Server.Masters;
        // No row, or a kind of 0, means that everybody may go, and the party comes back as it was.
        if (masters.Find<battle_quest_mast_VO>(row => row.chapter_id == form.chapter_id
            && row.quest_id == form.quest_id) is not { limit_chara_type_group: not 0 and var kind })
            return party;
        var characters = new Characters(request);
        // Whoever is unknown or of another kind becomes an empty place instead of being removed,
        // so the others keep their positions and the leader is still first.
        var admitted = Array.ConvertAll(party, group => group.Length > 0 && characters.Find(group) is { } person && IsOf(person.Id) ? group : "");
        return admitted[0].Length > 0 ? admitted : throw new Refusal("errors.battlestart.chara_unavailable");

        // The kind is compared as two digits after the first character of the sort id: kind 3
        // becomes "03", which fits "A0312" but not "A1203".
        bool IsOf(string id) => characters.RowOf(id) is { } row
            && masters.Find<chara_sort_mast_VO>(sort => sort.chara_type == row.chara_type) is { } type && type.chara_sort_id.AsSpan(1).StartsWith($"{kind:D2}");
    }

    /// <summary>Takes the oil, and says whether a light to learn by was there, too.</summary>
    public static bool Pay(Members member, battle_quest_dificality_mast_VO form, DateTimeOffset now, bool wantsBoost)
    {
        // The lower of the price now and the price two and a half minutes ago counts. If a
        // festival halved 10 to 5 and ended two minutes ago, the player still pays 5.
        var cost = (int)Math.Min(Festival.CostOf(form.cost, now), Festival.CostOf(form.cost, now - toldLonger));
        if (member.Profile.ActionPoints.Points < cost)
            throw new Refusal("errors.battlestart.shortitem");
        // Asking for a light without having one is no error; the battle simply starts without it.
        var boosted = wantsBoost && member.Profile.Boosts.Points > 0;
        member.Profile.ActionPoints.Points -= cost;
        member.Profile.Boosts.Points -= boosted ? 1 : 0;
        member.Save();
        return boosted;
    }

    [Operation("/api/quest/register")]
    static JsonObject Finish(Request request)
    {
        var quests = new Quests(request);
        // A finished battle leaves the book, so sending the same report twice ends in a refusal
        // instead of a second reward.
        return quests.Book.Battle is { } battle && battle.No == request.Text("quest_no")
            ? Finish(request, quests, battle) : throw new Refusal("errors.register.nosuchquestno");
    }

    /// <summary>
    /// The usual way to finish, with Win as the action; the overload below lets a caller bring
    /// another one and shares the rest.
    /// </summary>
    public static JsonObject Finish(Request request, Quests quests, Battle battle) =>
        Finish(request, quests, battle, (form, grants, answer) => Win(request, quests, battle, form, grants, answer));

    /// <param name="win">Gives what the victory brings.</param>
    public static JsonObject Finish(Request request, Quests quests, Battle battle, Action<battle_quest_dificality_mast_VO, Grants, JsonObject> win)
    {
        var form = quests.FormOf(battle) ?? throw new Refusal("errors.battlestart.nosuchquest");
        var won = request.Text("result") switch { "clear" => true, "failure" or "abort" => false, _ => throw new Refusal("errors.parameter.invalid") };
        // Closed only after the quest was found and the result understood: a report refused above
        // leaves the battle open.
        quests.Book.Battle = null;

        var grants = new Grants(request);
        var member = grants.Member;
        // Read before the win changes them, since the answer tells rank, experience and requests
        // as they were and as they became.
        var (rank, exp, requests, parties) = (member.Rank, member.Profile.Exp, member.MaxRequests, request.Player.Get<PartyBook>().Parties.Count);
        var answer = new JsonObject
        {
            ["reward_order"] = new JsonArray("drop_reward", "first_clear_reward", "mission_reward"),
            ["party"] = new JsonArray(),
        };
        if (won)
            win(form, grants, answer);
        // Runs after a defeat too, and before the values after the battle are read, so what it
        // changes in them is told as well.
        new Events(request, quests).Leave(form, battle, won, grants, answer);

        answer["rank_before"] = rank;
        answer["rank_after"] = member.Rank;
        answer["exp"] = member.Profile.Exp - exp;
        answer["exp_before"] = exp;
        answer["exp_after"] = member.Profile.Exp;
        answer["exp_table"] = Members.Ranks.Table(rank, member.Rank, Members.HighestRank);
        answer["max_party_cnt_before"] = parties;
        answer["max_party_cnt_after"] = parties;
        answer["max_salvage_cnt_before"] = requests;
        answer["max_salvage_cnt_after"] = member.MaxRequests;
        var follows = new Follows(request);
        follows.DescribeCounts(answer);
        answer["helper_can_follow"] = won && follows.Suggest(battle.Helper);
        answer["exp_boost"] = member.Boosts;
        answer["quest_key"] = member.ActionPoints;
        answer["event_key"] = member.EventKeys;
        answer["next_quest_id"] = Events.IsOfOne(form.chapter_id) ? "" : quests.Next;
        quests.Save();
        grants.Tell(answer);
        return answer;
    }

    static void Win(Request request, Quests quests, Battle battle, battle_quest_dificality_mast_VO form, Grants grants, JsonObject answer)
    {
        // Has to be asked before Record, which gives this quest a mark; afterwards no victory
        // would look like the first.
        var first = quests.MarkOf(form) is null;
        var mark = quests.Record(form, request, answer);
        answer["first_clear"] = first;
        var gifts = grants.Give(first ? Reward.Read(form.first_clear_item_info) : []);
        answer["first_clear_reward"] = gifts;
        var missions = Achieve(request, mark, quests.MissionsOf(form));
        answer["mission_reward"] = grants.Give(missions);
        // Gifts and missions were granted above and are only wrapped here for showing, while the
        // kept drops are granted right here by Drops.Give. Three missions that pay 10 of the same
        // thing show as one box of 30.
        answer["drop_reward"] = new JsonArray([
            .. gifts.Select(Drops.Wrap),
            .. Drops.Gather([.. grants.Wicks, .. missions]).Select(reward => Drops.Wrap(reward.Describe(request.Server.Masters))),
            .. battle.Drops.SelectMany(drop => Reward.Read(drop.Value)
                .SelectMany(reward => Drops.Give(reward, battle.Boxes.GetValueOrDefault(drop.Key, 1), grants))),
        ]);

        // Whoever could fight for nothing without end would never have to set out.
        var counts = first || !IsLesson(form) && !Events.IsPractice(request.Server.Masters, form.chapter_id);
        var events = new Events(request, quests);
        // With a count of 5 and 2 rests, GrowthOf gets 5 - 2 - 1 = 2, or 3 when the quest is at
        // rest.
        var level = (int)form.recommended_level + quests.GrowthOf(form, mark.Count - mark.Rests - (mark.IsAtRest ? 0 : 1));
        // Level 10 gives 100 + 20 * 10 = 300 coins. Practice gives none even the first time,
        // though a first victory there still counts for the rank.
        var usual = !counts || form.chapter_id == Quests.Practice ? 0 : 100 + 20 * level;
        // CoinsIn is a percentage: at 150, 300 coins become 450, told as 300 and 150 extra; at 80
        // they become 240 with nothing extra. Fractions are cut off.
        var copper = usual * events.CoinsIn(form, Reported(request, "break_cnt")) / 100;
        answer["drop_copper_coin"] = Math.Min(usual, copper);
        answer["drop_copper_coin_buff"] = Math.Max(copper - usual, 0);
        grants.Purse.Copper += copper;
        // Uses the quest's own cost, not the festival's price: a cost of 5 brings 60 even when
        // less oil was taken.
        grants.Member.Grow(counts ? 10 + 10 * form.cost : 0);
        // Even the shortest road moves the gauge so far that one sees it.
        answer["party"] = grants.Grow(battle.Party,
            counts || !IsLesson(form) ? Math.Max(Characters.Levels.Step, Characters.Levels.Step * level * events.LearningIn(form) / 100) : 0, battle.Boosted);
        if (counts)
            Count(request, form);
    }

    /// <summary>What the victory adds to the player's deeds. Nobody beats more shades than a quest can have.</summary>
    public static void Count(Request request, battle_quest_dificality_mast_VO form)
    {
        Deeds.Add(request.Player, Deed.Quest);
        if (Events.IsEvent(request.Server.Masters, form.chapter_id))
            Deeds.Add(request.Player, Deed.Event);
        // Put into a list because it is gone through twice, and each pass over Reported would
        // search the tables again.
        var shades = Reported(request, "kill_cnt").Where(static one => !one.Shade.enemy_id.StartsWith(Things, StringComparison.Ordinal)).ToList();
        // Some lords come where nobody expects them. Only they have a gauge of their own.
        if (shades.Exists(static one => one.Shade.hp_gauge_num > 0) || request.Server.Masters.Find<battle_quest_mast_VO>(row =>
            row.chapter_id == form.chapter_id && row.quest_id == form.quest_id) is { battle_type: LordBattle })
            Deeds.Add(request.Player, Deed.Lord);
        // What is left of the limit passes from shade to shade: reports of 80 and 50 count as 80
        // and 20, and the deed below gets 100.
        var left = MostEnemies;
        var deeds = request.Player.Get<Deeds>();
        foreach (var (shade, kills) in shades)
        {
            var counted = (int)Math.Min(kills, left);
            left -= counted;
            deeds.Kills[shade.enemy_id] = deeds.Kills.GetValueOrDefault(shade.enemy_id) + counted;
        }
        request.Player.Set(deeds);
        Deeds.Add(request.Player, Deed.Enemy, MostEnemies - left);
    }

    /// <summary>What the report says of each shade, as far as there is one of that name.</summary>
    static IEnumerable<(enemy_mast_VO Shade, long Count)> Reported(Request request, string key)
    {
        // Entries that aren't objects, lack a readable id or number, or name an unknown shade are
        // skipped rather than refused. A negative number becomes 0, so nothing can be taken from
        // the deeds.
        foreach (var enemy in request.Data["enemy"] as JsonArray ?? [])
            if (enemy is JsonObject && enemy["enemy_id"] is JsonValue name && name.TryGetValue<string>(out var id)
                && enemy[key] is JsonValue value && value.TryGetValue<long>(out var count)
                && request.Server.Masters.Find<enemy_mast_VO>(row => row.enemy_id == id) is { } shade)
                yield return (shade, Math.Max(count, 0));
    }

    /// <summary>Each mission pays once.</summary>
    static List<Reward> Achieve(Request request, QuestMark mark, List<battle_quest_mission_reward_mast_VO> missions)
    {
        // Claims match missions by position. A shorter list, or an entry that isn't true or false,
        // leaves those missions open for a later victory.
        var claimed = request.Data["mission_clear"] as JsonArray ?? [];
        var rewards = new List<Reward>();
        // Keeps the missions already paid and adds unpaid ones up to the table's number; a missing
        // array becomes a new one, all unpaid.
        Array.Resize(ref mark.Missions, missions.Count);
        for (var i = 0; i < missions.Count; i++)
            if (!mark.Missions[i] && i < claimed.Count && claimed[i] is JsonValue value && value.TryGetValue<bool>(out var achieved) && achieved)
            {
                mark.Missions[i] = true;
                rewards.AddRange(Reward.Read(missions[i].item_info));
            }
        return rewards;
    }

    /// <summary>
    /// Without a row for the stage the party is empty, so nothing may take its first place for
    /// granted; Start draws no boxes for lessons and doesn't look there.
    /// </summary>
    static string[] Lent(Request request, battle_quest_dificality_mast_VO form) =>
        request.Server.Masters.Find<tutorial_party_mast_VO>(row => row.stage_id == $"{form.chapter_id}-{form.quest_id}") is { } lent
            ? [lent.chara1_id, lent.chara2_id, lent.chara3_id] : [];

    static bool IsLesson(battle_quest_dificality_mast_VO form) => form.chapter_id is Quests.Practice or Quests.Prologue;

    /// <summary>Rare stages come up now and then, with twice as many boxes.</summary>
    static int Stage(Request request, battle_quest_dificality_mast_VO form)
    {
        // The sorting puts the usual stage first. With rarities 1, 2 and 3, one battle in twenty
        // picks 2 or 3 evenly, and the others get 1. A single row is taken as it is, and no row
        // means 1.
        const int RareEvery = 20;
        var stages = request.Server.Masters.Rows<battle_quest_rarity_mast_VO>()
            .Where(row => row.chapter_id == form.chapter_id && row.quest_id == form.quest_id && row.dificality == form.dificality)
            .Select(static row => row.rarity).Order().ToList();
        return stages.Count > 1 && request.Random.Next(RareEvery) == 0 ? stages[request.Random.Next(1, stages.Count)] : stages.FirstOrDefault(1);
    }
}
