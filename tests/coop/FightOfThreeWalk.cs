/*
 * Fights with several games in one room and compares what they show of the same battle. Company
 * starts a game for each person and moves them on frame by frame together; after BATTLE_LOOP a
 * test taps in one game and reads the effect in the others. Games keeps the order in which they
 * were started, while ByPlace and AllPlayer go by the place in the room. The last test needs no
 * company and plays a single game on its own server.
 */
namespace Tomoshibi.Tests;

/// <summary>Three games in one room.</summary>
public sealed class FightOfThreeWalk
{
    static readonly string[] people = ["c01001", "c00570", "c01630"];

    [Theory]
    [InlineData("stays")]
    [InlineData("is hard to hear")]
    [InlineData("leaves")]
    [InlineData("puts the window away")]
    public void They_win_whatever_the_master_does(string deed)
    {
        // The wish reaches all three games, not just the master's.
        using var company = new Company(people, "level=20", deed == "is hard to hear" ? "line=100,30,2" : "line=");
        company.UntilMode("BATTLE_LOOP");
        // Kept from before the deed, because Company looks the master up anew each time and would
        // name his successor afterwards.
        var master = company.Master;
        if (deed == "leaves")
            company.Lose(master);
        else if (deed == "puts the window away")
            master.Pause(true).Pause(false);
        foreach (var game in company.Games)
            game.Tap("Auto");
        company.UntilWon();
        // Asked of a game that wasn't the master's. Whoever puts the window away loses his place
        // in the room just like one who leaves, yet his game stays in the company and has to win
        // too.
        Assert.Equal(deed is "leaves" or "puts the window away" ? 2 : 3,
            company.Games.Find(game => game != master)!.Read<int>("SA.m_PhotonNetworkCtrl.Rooms.Members"));
    }

    [Fact]
    public void A_great_art_stops_the_world_for_all_until_all_have_seen_it()
    {
        using var company = new Company(people, "level=60", "art=true", "foes=o07120:40");
        company.UntilMode("BATTLE_LOOP");
        company.ByPlace[1].Tap("Super");
        company.Until(static game => ModeOf(game, 1) == "SUPER_SKILL" && TimeOf(game) == 0f, "in the great art", 5);
        var health = company.Master.Read<float>(HealthOfLord);
        // The world still stands, so this tap must come to nothing in all three games. That is why
        // the same player taps again further down.
        company.ByPlace[2].Tap("Super");
        company.Step(10);
        Assert.All(company.Games, static game => Assert.DoesNotContain("SUPER", ModeOf(game, 2)));

        company.Until(static game => ModeOf(game, 1) == "WAIT" && TimeOf(game) == 1f, "after the great art", 20);
        Assert.True(company.Master.Read<float>(HealthOfLord) < health);
        // Exactly the same number everywhere, not nearly the same: the blow must have been settled
        // once for all games.
        Assert.Single(company.Games.Select(static game => game.Read<float>(HealthOfLord)).Distinct());
        company.ByPlace[2].Tap("Super");
        company.Until(static game => ModeOf(game, 2) == "SUPER_SKILL", "in the next great art", 5);

        // Nobody waits for somebody who has gone.
        company.Lose(company.ByPlace[2]);
        company.Until(static game => TimeOf(game) == 1f, "after it", 20);
        // The places are read afresh after the loss; the two who remain are 0 and 1.
        company.ByPlace[0].Tap("Super");
        company.Until(static game => ModeOf(game, 0) == "SUPER_SKILL", "in the last great art", 5);
    }

    [Fact]
    public void A_lord_does_the_same_everywhere_and_fights_on_when_its_master_leaves()
    {
        using var company = new Company(people, "level=60", "foes=o07120:10");
        company.UntilMode("BATTLE_LOOP");
        // One list for each game, in the order of Games. Company.Until asks the condition of every
        // game in every frame, even if one has already said no, so no list misses a frame.
        var deeds = company.Games.ConvertAll(static _ => new List<string>());
        // Another's lord does it a moment later.
        company.Until(game =>
        {
            var known = deeds[company.Games.IndexOf(game)];
            // Notes a deed when it differs from the last one noted. One attack lasting many frames
            // counts once, and so does the same attack repeated after a pause: ATTACK, WAIT,
            // ATTACK gives one entry, ATTACK, WAIT, SKILL gives two.
            if (game.Read<string>("SQ_BattleCtrl.Instance.Enemies.0.Mode") is { } mode
                && (mode.StartsWith("ATTACK", StringComparison.Ordinal) || mode.StartsWith("SKILL", StringComparison.Ordinal)) && known.LastOrDefault() != mode)
                known.Add(mode);
            return known.Count > 1;
        }, "two deeds of the lord");
        // A quicker game may have noted more by now, so the first two are compared.
        Assert.All(deeds, known => Assert.Equal(deeds[0][..2], known[..2]));

        company.Lose(company.Master);
        foreach (var game in company.Games)
            game.Tap("Auto");
        company.UntilWon();
    }

    /// <summary>Whoever another device leads can't be struck here. What is meant for all has to reach him all the same.</summary>
    [Fact]
    public void What_helps_all_helps_the_other_players_too()
    {
        using var company = new Company(["c01630", "c01001"], "level=60", "foes=o07120:20");
        company.UntilMode("BATTLE_LOOP");
        var (helper, other) = (company.Games[0], company.Games[1]);
        // Counted in the other player's own game, for that is where the help has to arrive.
        int Spells() => other.Read<int>("SQ_BattleCtrl.Instance.Player.Buff.BuffList");
        var before = Spells();
        helper.Tap("SkillOne");
        company.Until(_ => Spells() == before + 2, "sheltered", 3);
    }

    [Fact]
    public void Who_falls_is_waited_for_and_gets_up_before_all_eyes()
    {
        using var company = new Company(people[..2], "level=1", "foes=o07120:30");
        company.UntilMode("BATTLE_LOOP");
        var (first, second) = (company.ByPlace[0], company.ByPlace[1]);
        first.Tap("RadioChatPrefab(Clone)/Tab").Step(20).Tap("よろしく！");
        // The whole company moves on, so that the words sent by the first game can reach the
        // second.
        company.Step(15);
        second.Shows("よろしく！").Picture("together_words");

        company.Until(static game => game.IsShown("BySilver"), "asked whether to go on", 60);
        company.Step(30);
        first.Picture("together_down");
        second.Tap("BySilver").Step(30).Tap("Right");
        // Both games must agree that place 1 stands and place 0 still lies, which shows that one
        // player's choice raises nobody else.
        company.Until(static game => !game.Read<bool>("SQ_BattleCtrl.Instance.AllPlayer.1.IsDead")
            && game.Read<bool>("SQ_BattleCtrl.Instance.AllPlayer.0.IsDead"), "one of them up again", 10);
        second.Picture("together_up");
    }

    [Fact]
    public void When_others_win_nobody_asks_the_fallen_any_more()
    {
        // What follows the name counts for that player alone: "c01001 level=1" becomes
        // "party=c01001" and "level=1". One falls soon while the other is strong enough to win.
        using var company = new Company(["c01001 level=1", "c00570 level=80"], "foes=o02010:30,o02010:30,o02010:30");
        company.UntilMode("BATTLE_LOOP");
        var (fallen, winner) = (company.Games[0], company.Games[1]);
        company.Until(_ => fallen.IsShown("BySilver"), "asked whether to go on", 60);
        fallen.Step(10).Shows(CountDown);
        winner.Tap("Auto");
        company.UntilWon();
        // Four seconds at 30 frames each, time enough for a late question or countdown to show
        // itself.
        company.Step(120);
        fallen.Picture("together_won");
        Assert.DoesNotContain(CountDown, fallen.Texts());
        Assert.False(fallen.IsShown("Night"));
        Assert.Equal("NONE", fallen.Read<string>("SQ_BattleCtrl.Instance.m_Dmode"));
    }

    /// <summary>Nobody knows what it would cost to go on, and the time to decide runs out.</summary>
    [Fact]
    public void Who_falls_without_hearing_of_prices_finds_the_way_home()
    {
        using var server = new OwnServer();
        using var game = server.Play(null, "SQ_Battle", "quest=e02201-q00003", "party=c01001", "level=1", "room=fight", "members=1", "foes=o07120:30");
        // Requests for this one path fail from here on; the rest of the server still answers, so
        // that the way home stays open.
        server.Game.Trouble.Cuts = static path => path == "/api/goldshop/list";
        game.UntilScene("SQ_Battle", 60f).Until("Paper/Close", 120f).UntilGone(CountDown, 60f).UntilShows("OK", 30f).Step(60).Tap("OK").UntilQuestsListen();
    }

    const string CountDown = "引きかえすまで";
    const string HealthOfLord = "SQ_BattleCtrl.Instance.Enemies.0.Hp";

    static float TimeOf(Play game) => game.Read<float>("SQ_BattleCtrl.Instance.GameTimeScale");
    static string ModeOf(Play game, int place) => game.Read<string>($"SQ_BattleCtrl.Instance.AllPlayer.{place}.Mode")!;
}
