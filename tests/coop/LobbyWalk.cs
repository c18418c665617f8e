/*
 * Takes players through the quest page into a shared room, on to the fight and back again, with
 * people leaving, dawdling or losing their connection on the way. Enter opens a game, goes to the
 * list of quests and picks a quest and a person; Open does the first part alone. Both put the game
 * into the shared list, and Step and Until move that whole list on together. Calls on a single
 * Play move that game alone, which the tests use to let others stand still. A game taken out of
 * the list is no longer moved or cleaned up here, so the test has to dispose of it.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Players who find each other on the quest page.</summary>
public sealed class LobbyWalk : IDisposable
{
    const string Battle = "SQ_Battle", Best = "CharaMvpCutinPrefab(Clone)/Tap", Mode = "SQ_QuestPageCtrl.Instance.NowMode";

    readonly OwnServer server = new(AccountStart.Advanced);
    readonly List<Play> games = [];
    /// <summary>
    /// A game started in this folder finds the account that an earlier one left there. Games
    /// without a folder begin as somebody new.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose()
    {
        // The games end before the server they talk to and the folder one of them may still be
        // using.
        games.ForEach(static game => game.Dispose());
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    [Fact]
    public void Two_who_want_the_same_fight_meet_talk_win_and_part()
    {
        var (first, second) = (Enter("シズク"), Enter("ガンテツ"));
        Until(() => first.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        second.Tap("Talk/RadioChatPrefab(Clone)/Tab").Step(20).Picture("lobby_words");
        second.Tap("うしろ頼む！");
        // All games move on here, which carries the words from the second to the first.
        Step(12);
        first.Shows("うしろ頼む！").Tap("Leave");
        Step(40);
        second.Shows("秒で出発します").Picture("lobby");
        second.Tap("Leave");
        Until(() => games.TrueForAll(static game => game.Scene == "SQ_Battle"));
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        // Two people and a helper: the third place is filled when they set out.
        Assert.All(games, static game => Assert.Equal(3, game.Read<int>("SQ_BattleCtrl.Instance.AllPlayer")));
        // The same number in both games proves one shared fight and not two that look alike.
        Assert.Equal(first.Read<long>("SVO.m_QuestStartResponseVO.coop_quest_no"), second.Read<long>("SVO.m_QuestStartResponseVO.coop_quest_no"));

        games.ForEach(static game => game.Tap("Auto"));
        Until(() => games.TrueForAll(static game => game.IsShown(Best)));
        Step(40);
        first.Shows("いちばんの灯り").Picture("lobby_best");
        foreach (var game in games)
            game.Tap(Best).HurryThroughResult().Tap("Next").UntilQuestsListen().Shows("三つ太鼓");
        Assert.Equal([130, 130], games.ConvertAll(static game => game.Read<int>("SVO.user_data.quest_key.curr")));
    }

    [Fact]
    public void Some_fights_are_for_one_light_and_all_for_whoever_has_come_far_enough()
    {
        // Opened and closed again so that the account exists on the server before its profile is
        // changed.
        using (server.Play(device, "SQ_Party").UntilScene("SQ_Party")) { }
        server.Change<Profile>(OwnServer.First, static profile => profile.Exp = 0);
        using (var beginner = server.Play(device, "SQ_QuestPage"))
        {
            beginner.UntilQuestsListen().Step(30).Tap("Together/Plate").UntilShows("旅のレベル5でひらきます").Step(20).Picture("lobby_closed");
            beginner.Back().UntilQuestsListen().Shows("灯りの生まれる夜");
        }

        // No folder is given, so these are two new players and not the beginner from above.
        var (first, second) = (Open(), Open());
        first.Picture("lobby_quests");
        Choose(first, "背中あわせ", "ガンテツ");
        second.Tap("背中あわせ").UntilQuestsListen().Step(20).Picture("lobby_stone");
        // This fight is for one light, so a person whom the other quest accepts isn't offered
        // here.
        Assert.False(second.IsShown("シズク"));
        second.Tap("コハク").UntilQuestsListen();
        Until(() => games.TrueForAll(static game => game.Read<int>("SVO.battle_coop_party.PlayerNum") == 2));
        Step(150);
        first.Picture("lobby_for_some");
        first.Tap("Leave");
        second.Tap("Leave");
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        // Whoever fills the last place is of that light, too.
        Assert.All(games, static game => Assert.Equal(3, game.Read<int>("SQ_BattleCtrl.Instance.AllPlayer")));
    }

    [Theory]
    [InlineData("goes back")]
    [InlineData("puts the window away")]
    public void Whoever_is_left_alone_leads_and_goes_with_helpers(string deed)
    {
        var (first, second) = (Enter("シズク"), Enter("ガンテツ"));
        Until(() => first.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        _ = deed == "goes back" ? first.Back() : first.Pause(true).Pause(false);
        // Both sides have to notice: the one who stays counts a single player, and the other no
        // longer has the button of the room.
        Until(() => second.Read<int>("SVO.battle_coop_party.PlayerNum") == 1 && !first.IsShown("Leave"));
        first.UntilQuestsListen().Shows("背中あわせ");

        second.Step(30).UntilQuestsListen().Tap("Leave").UntilShows("ひとりでも出発しますか？").Tap("Right").UntilScene("SQ_Battle");
        second.Until(() => second.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the fight", 60f);
        second.Step(60).Tap("Pause").UntilShows("引きかえしますか").Tap("Right").UntilShows("OK").Step(60).Tap("OK").UntilScene("SQ_QuestPage").UntilQuestsListen();
        // As much is left as after a victory elsewhere in these tests; turning back doesn't return
        // the price.
        Assert.Equal(130, second.Read<int>("SVO.user_data.quest_key.curr"));
    }

    [Fact]
    public void The_leader_may_change_and_whoever_is_slow_is_taken_along()
    {
        // Who has no light of learning left is offered some.
        using (server.Play(device, "SQ_Party").UntilScene("SQ_Party")) { }
        server.Change<Profile>(OwnServer.First, profile => (profile.Boosts.Points, profile.Boosts.Since) = (0, server.Now.ToUnixTimeMilliseconds()));
        // The third plays on the prepared account, so it is he who lacks the light and is offered
        // more of it further down.
        var (first, second, third) = (Enter("シズク"), Enter("ガンテツ"), Enter("シズク", device));
        Until(() => games.TrueForAll(static game => game.Read<int>("SVO.battle_coop_party.PlayerNum") == 3));
        first.Back();
        Until(() => second.Read<int>("SVO.battle_coop_party.PlayerNum") == 2 && !first.IsShown("Leave"));
        // Back with whom he brought before.
        first.UntilQuestsListen().Step(20).Tap("三つ太鼓");
        // He comes back after the others, so the room now has another leader although he was there
        // first.
        Until(() => games.TrueForAll(static game => game.Read<int>("SVO.battle_coop_party.PlayerNum") == 3));
        Step(30);
        first.Tap("Leave");
        // The two others don't tap Leave. One is looking at the boosts and the other at the store
        // when the time runs out, and both must still come along.
        third.Tap("Boost").UntilShows("早く育ちます");
        Step(60);
        second.Picture("lobby_slow");
        second.Tap("AddGold").UntilShows("金貨を買う");
        Until(() => games.TrueForAll(static game => game.Scene == "SQ_Battle"));
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        Assert.All(games, static game => Assert.Equal(3, game.Read<int>("SQ_BattleCtrl.Instance.AllPlayer")));
    }

    [Fact]
    public void When_the_leader_leaves_before_the_sign_the_next_one_gives_it()
    {
        var first = Enter("シズク");
        Enter("ガンテツ");
        Enter("シズク");
        Until(() => games.TrueForAll(static game => game.Read<int>("SVO.battle_coop_party.PlayerNum") == 3));
        Step(30);
        games.ForEach(static game => game.Tap("Leave"));
        // Stops the leader in the middle of his request, before he can give the others the sign.
        Until(() => first.Read<string>(Mode) == "COOP_QUEST_READY_API_LOOP");
        // Out of the list but not yet disposed of: he stands still while the others get as far as
        // waiting for his sign. Were he moved on, he would give it himself; were he gone sooner,
        // they would never have waited for him.
        games.Remove(first);
        Until(() => games.TrueForAll(static game => game.Read<string>(Mode) == "COOP_QUEST_ALLREADY_INFINITY"));
        first.Dispose();
        Until(() => games.TrueForAll(static game => game.Scene == "SQ_Battle"));
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        // Whoever went alone would lead himself.
        Assert.Equal([true, false], games.ConvertAll(static game => game.Read<bool>("SVO.battle_coop_party.IsMasterClient")));
    }

    [Fact]
    public void A_store_that_is_still_opening_keeps_nobody_back()
    {
        var (first, second) = (Enter("シズク"), Enter("ガンテツ"));
        Until(() => first.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        Step(30);
        first.Tap("Leave");
        // The last second begins; the store takes longer to open than what is left of it.
        Until(() => second.Texts().Contains("あと0秒で出発します"));
        // At 30 frames a second 22 are gone, which leaves the store about 8 in which to open.
        Step(22);
        second.Tap("AddGold");
        Until(() => games.TrueForAll(static game => game.Scene == "SQ_Battle"));
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        Assert.All(games, static game => Assert.Equal(3, game.Read<int>("SQ_BattleCtrl.Instance.AllPlayer")));
    }

    [Fact]
    public void Whoever_reads_when_the_others_set_out_sees_the_fight()
    {
        var (first, second) = (Enter("シズク"), Enter("ガンテツ"));
        Until(() => first.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        Step(30);
        first.Tap("Leave");
        // The second player never says that he is ready; the board is open when the time runs out.
        second.Tap("Menu").Tap("あそびかた").Until("Board/Close");
        Until(() => games.TrueForAll(static game => game.Scene == "SQ_Battle"));
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        second.Picture("lobby_reader");
        // The board belongs to the page that was left and must not lie over the fight.
        Assert.False(second.IsShown("Board/Close"));
    }

    [Fact]
    public void Nobody_waits_for_ever_for_a_game_that_stands_still()
    {
        var (first, second) = (Enter("シズク"), Enter("ガンテツ"));
        Until(() => first.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        var third = Open().Tap("三つ太鼓").UntilQuestsListen().Step(20).Tap("シズク");
        // Stopped halfway into the room. From here on neither this game nor the second is moved.
        third.Until(() => third.Read<string>(Mode) == "PHOTON_JOIN_ROOM_LOOP", "the way into the room");
        // The first game alone is moved. It has to give up waiting for the two silent ones and
        // reach the fight by itself.
        UntilFight(first.Step(10).Tap("Leave").UntilScene(Battle, 100f));
        // Both wake up too late. They must be told so and find their way back to the quests.
        foreach (var game in (Play[])[second, third])
            game.UntilShows("もう出発しました").Back().UntilShows("背中あわせ");
    }

    [Fact]
    public void Whoever_loses_the_way_to_the_others_hears_it_and_may_try_again()
    {
        var game = Enter("シズク");
        server.Game.Trouble.CutsRooms = true;
        // The second attempt is made while the rooms are still cut off and has to fail with the
        // same words, not hang or open an empty page.
        game.UntilShows("つながりません", 100f).Back().UntilQuestsListen().Step(30).Tap("0/Line/Banner").UntilShows("つながりません").Back().UntilQuestsListen();
        server.Game.Trouble.CutsRooms = false;
        // With the connection restored, the same path leads into a room without starting the game
        // anew.
        game.Step(30).Tap("0/Line/Banner").UntilShows("三つ太鼓").UntilQuestsListen().Step(20).Tap("三つ太鼓").Until("Leave").UntilQuestsListen().Step(20);

        // An open question doesn't hide the news.
        game.Tap("Leave").UntilShows("ひとりでも出発しますか？");
        server.Game.Trouble.CutsRooms = true;
        game.UntilShows("つながりません", 100f);
    }

    /// <summary>The way to the others ends with a window that is put away, also while it is being opened.</summary>
    [Fact]
    public void Whoever_looks_away_while_an_event_opens_finds_it_open()
    {
        var game = server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap("Together/Plate").UntilQuestsListen().Step(20);
        games.Add(game);
        // Waits for the very moment in which the connection is being made, so that the pause falls
        // into it.
        game.Tap("0/Line/Banner").Until(() => game.Read<string>(Mode) == "PHOTON_CONNECT_LOOP", "the way to the others");
        // Nothing is tapped after the pause: the page has to finish opening on its own.
        game.Pause(true).Step(30).Pause(false).UntilQuestsListen().Step(30).Back().UntilQuestsListen().Shows("三つ太鼓");
    }

    [Fact]
    public void A_lost_fight_leaves_nothing_behind_for_the_next()
    {
        var (leader, game) = (Enter("シズク"), Enter("ガンテツ"));
        Until(() => leader.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        Step(30);
        games.ForEach(static game => game.Tap("Leave"));
        Until(() => games.TrueForAll(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP"));
        // The leader vanishes in the middle of the fight, so that the other one gives up a fight
        // whose master has changed.
        games.Remove(leader);
        leader.Dispose();
        GiveUp(game);
        // Twice, because the first round follows a fight with others and the second a fight begun
        // alone.
        for (var round = 0; round < 2; round++)
        {
            game.Step(30).Tap("三つ太鼓").Until("Leave").UntilQuestsListen().Step(20).Tap("Leave").UntilShows("ひとりでも出発しますか？").Tap("Right");
            GiveUp(UntilFight(game));
        }

        // Whoever goes right into one takes nothing along from where he was, be it the page with its room, a fight or a race.
        GiveUp(UntilFight(game.Enter(Battle, "quest=e02201-q00003", "room=next", "members=1")));
        UntilFight(game.Enter(Battle, "quest=e02301-q00001"));
        UntilFight(game.Enter(Battle, "quest=e02201-q00003", "room=last", "members=1"));
        // One member, yet three players stand there: the helpers must come even right after a
        // race.
        Assert.Equal(3, game.Read<int>("SQ_BattleCtrl.Instance.AllPlayer"));
        UntilFight(game.Enter(Battle, "quest=a00002-q00001"));
        // The last fight is for one alone and must not take itself for a shared one after the room
        // before it.
        Assert.False(game.Read<bool>("SQ_BattleCtrl.Instance.IsCoop"));
    }

    /// <summary>Until the next one; another may still be running.</summary>
    static Play UntilFight(Play game)
    {
        bool IsFighting() => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP";
        // Two waits, since a fight that is still running would satisfy the second at once. Where
        // none is running, the first ends without delay.
        return game.Until(() => !IsFighting(), "the way there").Until(IsFighting, "the fight", 60f);
    }

    /// <summary>
    /// Has to begin in a running fight, and ends when the quest page listens again, so that the
    /// next tap can follow directly.
    /// </summary>
    static void GiveUp(Play game) => game.Step(60).Tap("Pause").UntilShows("引きかえしますか").Tap("Right").UntilShows("OK").Step(60).Tap("OK").UntilQuestsListen();

    Play Enter(string person, string? folder = null) => Choose(Open(folder), "三つ太鼓", person);

    /// <summary>
    /// The quest comes before the person, and each tap waits until the page listens again; a tap
    /// during the change could go astray.
    /// </summary>
    static Play Choose(Play game, string quest, string person) => game.Tap(quest).UntilQuestsListen().Step(20).Tap(person).UntilQuestsListen().Step(10);

    Play Open(string? folder = null)
    {
        var game = server.Play(folder, "SQ_QuestPage", "chapter=e02201");
        // Listed before the first wait, so that a game which gets stuck on the way is still
        // disposed of.
        games.Add(game);
        // The game starts inside the chapter, and Back leads to where its quests can be chosen.
        // The four frames let that change begin; without them the wait might still find the old
        // page listening.
        return game.UntilQuestsListen().Step(30).Back().Step(4).UntilQuestsListen().Step(20);
    }

    void Step(int frames)
    {
        // The games run side by side within a frame, but the next frame begins when all have
        // finished this one. Nobody gets ahead of the others here.
        for (; frames > 0; frames--)
            Parallel.ForEach(games, static game => game.Step());
    }

    void Until(Func<bool> reached)
    {
        // The condition is read between frames, while no game is moving, and before the first
        // step, so a state already reached costs no frame. 6000 frames are 200 seconds at 30 a
        // second.
        for (var frames = 0; !reached(); frames++)
        {
            Assert.True(frames < 6000, "It never comes to that.");
            Step(1);
        }
    }
}
