using System.Globalization;

namespace Tomoshibi.Bench;

/// <summary>
/// Whether battles are fair: the party fights by itself, without pictures and as fast as the machine can. The wishes are those of the battle's
/// arrival; of a list with / between its entries each is tried with each of the others, so many <c>times</c> with other dice. An entry may bring
/// further wishes along: <c>quest=a00002-q00004;level=8/a00002-q00005;level=10</c>.
/// The party goes alone, unless <c>helper=true</c>. <c>hand=yes</c> plays like a person instead; <c>memory=1</c> also tells after each row what the
/// program holds; <c>sounds=FILE</c> keeps what was heard, for <c>content/build sounds</c>.
/// </summary>
static class FightBench
{
    const string Battle = "SQ_BattleCtrl.Instance.", Result = "SVO.m_QuestRegisterBattleVO.";
    const int StepsAtOnce = 10, StepsWhileFighting = 30;
    /// <summary>Ten minutes: by then nothing happens any more.</summary>
    const int LongestFight = 600 * 30;
    const int LongestWay = 60 * 30;

    sealed record Outcome(bool IsWon, double Seconds, double Damage, int Deaths);

    public static void Run(string[] arguments)
    {
        var wishes = arguments.Select(static argument => argument.Split('=', 2)).ToDictionary(static pair => pair[0], static pair => pair[1].Split('/'));
        var times = wishes.Remove("times", out var wished) ? int.Parse(wished[0], CultureInfo.InvariantCulture) : 5;
        var tellsMemory = wishes.Remove("memory");
        var recording = wishes.Remove("sounds", out var files) ? string.Join('/', files) : null;
        wishes.TryAdd("party", ["c01001,c00570,c01630"]);
        // Whoever is lent may be anybody; what a quest recommends is the party's own strength.
        wishes.TryAdd("helper", ["false"]);
        string[] names = [.. wishes.Where(static wish => wish.Value.Length > 1).Select(static wish => wish.Key)];

        Console.WriteLine($"| {string.Concat(names.Select(static name => name + " | "))}won | seconds | damage taken | deaths |{(tellsMemory ? " MB |" : "")}");
        Console.WriteLine($"|{string.Concat(Enumerable.Repeat("---|", names.Length + (tellsMemory ? 5 : 4)))}");
        using var game = new SteeredGame("SQ_QuestResult");
        while (game.Scene != "SQ_QuestResult")
            game.Ask("step", StepsAtOnce);
        game.Ask("sounds");
        foreach (var row in Combine(wishes))
        {
            var arrival = new Dictionary<string, string>(row);
            foreach (var (name, entry) in row)
                if (entry.Split(';') is [var value, _, ..] parts)
                {
                    arrival[name] = value;
                    foreach (var wish in parts.Skip(1))
                        arrival[wish.Split('=')[0]] = wish.Split('=')[1];
                }
            var byHand = arrival.Remove("hand", out var answer) && answer == "yes";
            game.Ask("hand", byHand);
            Outcome[] fights = [.. Enumerable.Range(1, times)
                .Select(dice => Fight(game, new(arrival) { ["dice"] = dice.ToString(CultureInfo.InvariantCulture) }, byHand))];
            var line = string.Create(CultureInfo.InvariantCulture,
                $"{fights.Count(static fight => fight.IsWon)}/{times} | {fights.Average(static fight => fight.Seconds):0} | {fights.Average(static fight => fight.Damage):0} | {fights.Average(static fight => fight.Deaths):0.0} |");
            Console.WriteLine(
                $"| {string.Concat(names.Select(name => row[name] + " | "))}{line}{(tellsMemory ? $" {string.Join(" of ", game.Ask("memory").EnumerateArray().Select(static size => size.GetDouble().ToString("0", CultureInfo.InvariantCulture)))} |" : "")}");
            if (recording is not null)
                File.WriteAllLines(recording, game.Ask("sounds").EnumerateArray().Select(static sound => string.Create(CultureInfo.InvariantCulture,
                    $"{sound.GetProperty("At").GetDouble():0.000} {sound.GetProperty("Sheet").GetString()} {sound.GetProperty("Cue").GetString()} {sound.GetProperty("Volume").GetDouble():0.00} {sound.GetProperty("Speed").GetDouble():0.000} {sound.GetProperty("Length").GetDouble():0.000}")));
        }
    }

    static IEnumerable<Dictionary<string, string>> Combine(Dictionary<string, string[]> wishes) =>
        wishes.Aggregate((IEnumerable<Dictionary<string, string>>)[[]],
            static (rows, wish) => rows.SelectMany(row => wish.Value.Select(value => new Dictionary<string, string>(row) { [wish.Key] = value })));

    static Outcome Fight(SteeredGame game, Dictionary<string, string> wishes, bool byHand)
    {
        // Nobody comes back into a room where a fight was lost.
        if (wishes.TryGetValue("room", out var room))
            wishes["room"] = room + wishes["dice"];
        game.Ask("enter", "SQ_Battle", wishes);
        for (var steps = 0; game.Scene != "SQ_Battle"; steps += StepsAtOnce)
            if (steps < LongestWay)
                game.Ask("step", StepsAtOnce);
            else
                throw new InvalidOperationException($"nobody may begin {string.Join(' ', wishes.Select(static wish => $"{wish.Key}={wish.Value}"))}");
        var atOnce = StepsAtOnce;
        for (var steps = 0; game.Scene == "SQ_Battle"; steps += atOnce)
        {
            if (steps > LongestFight)
                throw new InvalidOperationException($"no end of {string.Join(' ', wishes)}");
            game.Ask("step", atOnce);
            if (game.Scene != "SQ_Battle" || game.Ask("read", Battle + "m_Mode").GetString() is not { } mode)
                break;
            atOnce = mode == "BATTLE_LOOP" ? StepsWhileFighting : StepsAtOnce;
            if (!byHand && mode == "BATTLE_LOOP" && game.Ask("read", Battle + "AutoMode").GetString() == "NON")
                game.Tap("Auto");
            else if (game.IsShown("Skip"))
                game.Tap("Skip");
            else if (game.IsShown("Answers"))
                game.Tap(game.Ask("texts", "Answers")[0].GetString()!);
            else if (game.Ask("read", Battle + "m_Dmode").GetString() == "GAME_OVER_LOOP")
                GiveUp(game);
        }
        // The next one may begin when the servers know how this one went.
        while (game.Scene != "SQ_QuestResult" || game.Ask("read", "SQ_QuestResultCtrl.NowMode").GetString() is not { } mode
            || mode is "NONE" or "START" || mode.Contains("RESULT_API", StringComparison.Ordinal))
            game.Ask("step", StepsAtOnce);
        return new(game.Ask("read", Result + "m_QuestResult").GetString() == "clear",
            game.Ask("read", Result + "m_ClearTime").GetDouble() / 1000, game.Ask("read", Result + "m_ReceiveDamage").GetDouble(),
            Enumerable.Range(0, game.Ask("read", Result + "m_Party").GetInt32())
                .Count(place =>
                    game.Ask("read", $"{Result}m_PartyRestHP.{game.Ask("read", $"{Result}m_Party.{place}.chara_id").GetString()}").GetInt32() == 0));
    }

    static void GiveUp(SteeredGame game)
    {
        foreach (var answer in (string[])["GiveUp", "はい", "Home"])
        {
            game.Ask("until", "shown", answer, 300);
            game.Ask("step", 15);
            game.Tap(answer);
        }
    }
}
