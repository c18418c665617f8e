/*
 * Plays whole games from the quest page through the lobby into a race and back, against one
 * OwnServer. Each test starts its games through server.Play and puts them into the list, because
 * Dispose and the local Step and Until work on that list. A walk waits with UntilQuestsListen
 * after each change of page before it taps again. Where two players meet, the class's own Step
 * moves both games on together, since one waits for what the other sends.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Racers who meet on the quest page.</summary>
public sealed class RaceLobbyWalk : IDisposable
{
    readonly OwnServer server = new(AccountStart.Advanced);
    readonly List<Play> games = [];

    /// <summary>
    /// The games end before the server they talk to.
    /// </summary>
    public void Dispose()
    {
        games.ForEach(static game => game.Dispose());
        server.Dispose();
    }

    [Fact]
    public void The_page_tells_who_leads_and_what_points_and_ranks_bring()
    {
        var game = server.Play(null, "SQ_QuestPage", "chapter=e02401");
        games.Add(game);
        game.UntilQuestsListen().Step(30).Back().Step(4).UntilQuestsListen().Step(20).Picture("race_together");
        game.Tap("0/Line/Quest/Info").UntilQuestsListen().Step(30).Shows("夜払いの証").Picture("race_ranks");
        // The game is put to sleep and woken, and the page has to come back with its texts.
        game.Back().Step(20).Pause(true).Pause(false).Step(10).UntilQuestsListen().Shows("ひとつ光れば");
        game.Step(10).Tap("ソラのお昼").UntilQuestsListen().Step(20).Tap("シズク").UntilQuestsListen().Step(20).Picture("race_lobby_together");
        game.Tap("Sortie/Quest/Info").UntilQuestsListen().Step(20).Shows("夜払いの証").Back().Step(20).Back().UntilQuestsListen().Shows("ソラのお昼");
    }

    [Fact]
    public void One_race_is_for_some_people_alone()
    {
        var game = server.Play(null, "SQ_QuestPage", "chapter=e02301");
        games.Add(game);
        game.UntilQuestsListen().Step(30).Back().Step(4).UntilQuestsListen().Step(20);
        game.Tap("2/Line/Quest/Info").UntilQuestsListen().Step(20).Shows("ベニオ").Picture("race_racers");
        game.Back().Step(20).Tap("一着は上着").UntilQuestsListen().Step(20).Shows("シズク");
        // Asked only after シズク is shown. Before that the list might not be there, and a missing
        // name would prove nothing.
        Assert.DoesNotContain("ガンテツ", game.Texts());
    }

    [Fact]
    public void Two_who_want_the_same_race_meet_and_begin_together()
    {
        var (first, second) = (Enter("シズク"), Enter("ガンテツ"));
        // The first has to know of the second before anything is said, or the greeting would have
        // no listener.
        Until(() => first.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        second.Tap("Talk/RadioChatPrefab(Clone)/Tab").Step(20).Tap("お先に！");
        Step(12);
        // The first one's Leave doesn't start the race by itself. It makes the countdown appear at
        // the second, and both go once he has tapped too.
        first.Shows("お先に！").Tap("Leave");
        Step(40);
        second.Shows("秒で出発します").Picture("race_lobby_two");
        second.Tap("Leave");
        Until(() => games.TrueForAll(static game => game.Scene == "SQ_Battle"));
        // Both being in a battle is not enough; the same number shows that it is one and the same
        // race.
        Assert.Equal(first.Read<long>("SVO.m_QuestStartResponseVO.coop_quest_no"), second.Read<long>("SVO.m_QuestStartResponseVO.coop_quest_no"));
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        // Two players still make a field of three racers.
        Assert.All(games, static game => Assert.Equal(3, game.Read<int>("SQ_BattleCtrl.Instance.AllPlayer")));
        games.ForEach(static game => game.Tap("Auto"));
        Until(() => games.TrueForAll(static game => game.Scene == "SQ_QuestResult" && game.IsShown("Heading")));
        Step(40);
        second.Picture("race_two_result");
        var purses = games.ConvertAll(static game => GoHome(game).Read<long>("SVO.user_data.copper_coin"));
        // Both know the same places, so nobody has the gift of the other.
        Assert.NotEqual(purses[0], purses[1]);
        Assert.All(purses, static coins => Assert.True(coins > 9_000_000));
    }

    /// <summary>From the best of a race to the quests.</summary>
    static Play GoHome(Play game)
    {
        // The first tap leads from the winner to the bests, the second closes them and lets the
        // gifts come.
        game.TapIn("Heading", 0f, -250f).Step(40).TapIn("Heading", 0f, -250f).UntilShows("もらいました");
        Assert.True(game.Read<int>("SVO.m_QuestRegisterResponseVO.event_point_after") >= 15, "The server doesn't believe that he arrived.");
        game.Tap("EventPoints/Close").UntilShows("ごほうび").Step(10).Picture("race_gifts");
        return game.Tap("EventPoints/Close").UntilGone("EventPoints/Paper").Step(30)
            .Tap("RaceTap").UntilScene("SQ_QuestPage").UntilQuestsListen().Shows("坂の上まで");
    }

    /// <summary>
    /// Brings a new game to the lobby of the race with this person chosen, and leaves it there. The
    /// game goes into the list before its first tap, so it is disposed even if the walk fails on
    /// the way.
    /// </summary>
    Play Enter(string person)
    {
        var game = server.Play(null, "SQ_QuestPage", "chapter=e02301");
        games.Add(game);
        return game.UntilQuestsListen().Step(30).Back().Step(4).UntilQuestsListen().Step(20)
            .Tap("坂の上まで").UntilQuestsListen().Step(20).Tap(person).UntilQuestsListen().Step(10);
    }

    /// <summary>
    /// Parallel.ForEach returns when every game has done its frame, so none gets more than one
    /// frame ahead of the others. With 0 frames nothing happens.
    /// </summary>
    void Step(int frames)
    {
        for (; frames > 0; frames--)
            Parallel.ForEach(games, static game => game.Step());
    }

    /// <summary>
    /// Looks before it steps, so a condition that already holds costs no frame. After 6000 frames
    /// the test fails instead of running on forever.
    /// </summary>
    void Until(Func<bool> reached)
    {
        for (var frames = 0; !reached(); frames++)
        {
            Assert.True(frames < 6000, "It never comes to that.");
            Step(1);
        }
    }

    [Fact]
    public void Whoever_is_alone_races_his_shadows()
    {
        var game = server.Play(null, "SQ_QuestPage", "chapter=e02301");
        games.Add(game);
        game.UntilQuestsListen().Step(30).Picture("race_help");
        game.Back().Step(4).UntilQuestsListen().Step(20).Picture("race_page");
        game.Tap("Standing/All").Step(40).Picture("race_ranking");
        game.Back().UntilQuestsListen().Step(10).Tap("ごほうびを見る").UntilQuestsListen().Step(10).Picture("race_rewards");
        game.Back().UntilQuestsListen().Step(10);
        game.Tap("坂の上まで").UntilQuestsListen().Step(20).Picture("race_people");
        game.Tap("シズク").UntilQuestsListen().Step(20).Picture("race_lobby");
        // Without company, Leave asks first whether to begin alone, and Right says yes.
        game.Tap("Leave").UntilShows("ひとりでもはじめますか？").Step(10).Tap("Right").UntilScene("SQ_Battle");
        game.Until(() => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the race", 60f).Tap("Auto");
        // The condition steps the game by itself, 30 frames for each look at the scene.
        game.Until(() => game.Step(30).Scene == "SQ_QuestResult", "the result", 240f).Until("Heading", 60f).Step(40).Picture("race_result");
        GoHome(game).Picture("race_back");
        Assert.Equal(135, game.Read<int>("SVO.user_data.quest_key.curr"));
        Assert.True(game.Read<long>("SVO.user_data.copper_coin") > 9000000);
        // Looks at the server's own books and not at what the game shows: one race has been
        // counted.
        server.Change<Deeds>(OwnServer.First, static deeds => Assert.Equal(1, deeds.Of(Deed.Race)));

        // The next race knows nothing of the first, and can be left.
        game.Step(10).Tap("坂の上まで").UntilShows("シズク").UntilQuestsListen().Step(20).Tap("Leave")
            .UntilShows("ひとりでもはじめますか？").Step(10).Tap("Right").LetThemFight().Picture("race_again");
        // AllPlayer and GoalPlayerList are lists, and reading them as int gives their length.
        // Nobody may be at the goal yet, or the first race has left something behind.
        Assert.Equal((3, false, 0),
            (game.Read<int>("SQ_BattleCtrl.Instance.AllPlayer"), game.Read<bool>("SQ_BattleCtrl.Instance.PvpManager.IsPvpClear"),
                game.Read<int>("SQ_BattleCtrl.Instance.Map.PvpMapCtrl.GoalPlayerList")));
        game.Tap("Pause").Step(30).Tap("Right").UntilShows("OK").Step(60).Tap("OK").UntilQuestsListen().Shows("坂の上まで");
        // A race that was left has cost its keys all the same: there were 135 before it.
        Assert.InRange(game.Read<int>("SVO.user_data.quest_key.curr"), 130, 132);
    }
}
