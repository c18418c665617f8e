/*
 * Drives the screens against an own server with a new account, from the title to the chapter after
 * the prologue. Start opens a Play on a device folder that outlives it, so the test's second Play
 * goes on with the same account. ReachHome and PlayPrologue then carry that Play along, and SetOut
 * and GoBack frame the fights. Ask looks into the server's store to check what the screens have
 * brought about.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The first evening of a player, from the first picture to where the journey begins.</summary>
public sealed class FirstEveningWalk : IDisposable
{
    const string Fighter = "SQ_BattleCtrl.Instance.Player.Id";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.New);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    Play Start() => server.Play(device).ToTitle().UntilTitleListens().Tap("Buttons/Screen").UntilScene("SQ_NewPlayer");

    /// <summary>
    /// The Player is built anew over the store and questioned inside Exclusively, so the answer is
    /// what the server has stored and not what a screen shows.
    /// </summary>
    T Ask<T>(Func<Player, T> question) => server.Game.Exclusively(() => question(new(server.Game.Store, OwnServer.First)));

    [Fact]
    public void A_new_player_gets_a_name_learns_to_fight_and_reaches_the_journey()
    {
        using (var play = Start().UntilShows("約束します"))
        {
            play.Picture("newplayer-terms");
            // Refusing must leave the terms standing, which is why they are looked for again
            // before Agree is tapped.
            play.Tap("Refuse").Step(20).Shows("約束します").Tap("Agree").UntilShows("あたしはアカリ");
            play.Picture("newplayer-greeting");
        }

        // The device's battery was empty. The greeting comes again, and the terms don't.
        using (var play = Start().UntilShows("あたしはアカリ"))
        {
            // The space, the star, <x> and the emoji fall away. Eleven characters are left, and
            // the first eight make the name checked below.
            play.Tap("Touch").UntilShows("お名前").Tap("Frame/Body/Name").Type("ほ た*<x>る😀のよるのたびびと").Step(5).Shows("つかえない文字は消えます");
            play.Picture("newplayer-name");
            play.Tap("Register").UntilShows("影がいる");
            play.Picture("newplayer-before-battle");
            play.Tap("Touch").Practise().Picture("newplayer-battle");
            ReachHome(play);
            Assert.Equal(("ほたるのよるのた", 99), Ask(static player => (player.Get<Profile>().Name, player.Get<Profile>().Tutorials.GetValueOrDefault(8001))));
            // The name is kept twice, in the game's Profile and in the platform's player data.
            // Both must hold the shortened one.
            Assert.Equal("ほたるのよるのた", Ask(player => PlatformPlayer.Read(server.Game.Store, OwnServer.First)!.Data["player_name"]));
            PlayPrologue(play.Tap("Quest").UntilQuestsListen());
        }
        // One key for each quest in PlayPrologue: four fights, and the light on the road, which is
        // passed as a story.
        Assert.Equal(5,
            Ask(static player => player.Get<QuestBook>().Cleared.Keys.Count(static key => key.StartsWith(Quests.Prologue, StringComparison.Ordinal))));
    }

    static void ReachHome(Play play)
    {
        play.UntilScene("SQ_Gacha", 60f).RingFirstBell().PassDraw().EndFirstDraw().UntilScene("SQ_DataLoad")
            .Until("はい").Step(12).Tap("はい").Until("旅に出る", 120f).Step(12).Tap("旅に出る").PassLoginBonus();
        // How many windows stand before the guide is left open. Whatever has a Close is closed,
        // and the loop ends once TouchScreen is there.
        while (!play.UntilScene("SQ_MyPage").Step(30).IsShown("TouchScreen"))
            if (play.IsShown("Close"))
                play.Tap("Close");

        // The guide at home speaks and hands over rewards. Then the first way out is open.
        play.Shows("案内役のミオです");
        while (play.Step(20).IsShown("TouchScreen"))
            play.Tap("TouchScreen");
        play.Step(60).Picture("newplayer-home");
    }

    /// <summary>The festival: who takes over from whom, a paper lord, a drum, the last door, and a light on the road.</summary>
    static void PlayPrologue(Play play)
    {
        SetOut(play, "はじめの一歩").UntilShows("交代しましょうか", 30f).Until("タップ").Step(10);
        // The condition does the tapping itself: it taps SwitchOne, waits five steps and reads who
        // fights. A tap that changed nothing is so repeated until c02350 has taken over.
        play.Until(() => play.Tap("SwitchOne").Step(5).Read<string>(Fighter) == "c02350", "Shizuku", 15f).FightByHand();
        GoBack(play);
        // The fight by hand stops at the prompt, because this one has to be answered with Super
        // before the prompt goes away.
        SetOut(play, "紙のヌシ").FightByHand(until: "タップ").Tap("Super").UntilGone("タップ");
        GoBack(play);
        SetOut(play, "鳴りやまない太鼓").UntilShows("止めなきゃ").FightByHand();
        GoBack(play);
        SetOut(play, "最後の一軒").UntilShows("あとは楽をおし").Tap("Auto");
        GoBack(play);
        play.Tap("道の上の灯り").PassStoriesUntil(() => play.IsShown("坂の下の影"), "the next chapter").UntilQuestsListen().Picture("newplayer-journey");
    }

    /// <summary>
    /// Expects a quest list that listens. The mode is read only once the scene is SQ_Battle, since
    /// the &amp;&amp; stops before it in other scenes.
    /// </summary>
    static Play SetOut(Play play, string quest) =>
        play.Tap(quest).UntilQuestsListen().Tap("Leave")
            .PassStoriesUntil(() => play.Scene == "SQ_Battle" && play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the fight");

    /// <summary>
    /// Ends with the list listening again, which the next SetOut needs for its first tap.
    /// </summary>
    static void GoBack(Play play)
    {
        play.PassStoriesUntil(() => play.Scene == "SQ_QuestResult", "the victory", 120f).HurryThroughResult().Tap("Next");
        play.PassStoriesUntil(() => play.Scene == "SQ_QuestPage", "the way back").UntilQuestsListen();
    }
}
