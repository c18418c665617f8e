using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The first evening of a player, up to the content load that leads home.</summary>
public sealed class NewPlayerWalk : IDisposable
{
    const string Greeting = "あたしはアカリ", Warning = "影がいる", Close = "Paper/Close";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.New);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    Play Start() => server.Play(device).ToTitle().UntilTitleListens().Tap("Buttons/Screen");

    int Progress => server.Game.Exclusively(() => new Player(server.Game.Store, OwnServer.First).Get<Profile>().Tutorials.GetValueOrDefault(8001));

    static Play Name(Play play, string name) => play.UntilShows("お名前").Tap("Frame/Body/Name").Type(name).Step(5).Tap("Register");

    static void GoOn(Play play) => play.Until("つぎへ").UntilGone("TipCover").Tap("つぎへ");

    [Fact]
    public void A_new_player_agrees_gets_a_name_fights_and_draws()
    {
        using (var play = Start())
        {
            play.UntilScene("SQ_NewPlayer").UntilShows("約束します");
            play.Picture("newplayer-terms");
            play.Tap("Refuse").Step(20).Shows("約束します").Tap("Agree").UntilShows(Greeting);
            play.Picture("newplayer-greeting");
        }

        // The device's battery was empty. The greeting comes again, and the terms don't.
        using (var play = Start())
        {
            play.UntilScene("SQ_NewPlayer").UntilShows(Greeting).Tap("Touch").UntilShows("お名前").Tap("Frame/Body/Name").Type("ほ た*<x>る😀のよるのたびびと").Step(5);
            play.Picture("newplayer-name");
            play.Tap("Register").UntilShows(Warning);
            play.Picture("newplayer-before-battle");
            play.Tap("Touch").Practise().Picture("newplayer-battle");
            GoOn(play.UntilScene("SQ_Gacha", 60f));
            play.UntilScene("SQ_DataLoad").Until("はい").Step(12).Tap("はい").Until("旅に出る", 120f).Step(12).Tap("旅に出る").UntilScene("SQ_LoginBonus");
            while (play.Step(5).Scene == "SQ_LoginBonus")
                if (play.IsShown("Message/Parent") && !play.IsShown("ChangeCover"))
                    play.Tap("Canvas/Screen");
            while (!play.UntilScene("SQ_MyPage").Step(30).IsShown("TouchScreen"))
                if (play.IsShown("Close"))
                    play.Tap("Close");

            // The guide at home speaks and hands over rewards. Then the first way out is open.
            play.Shows("案内役のミオです");
            while (play.Step(20).IsShown("TouchScreen"))
                play.Tap("TouchScreen");
            play.Step(60).Picture("newplayer-home");
            play.Tap("Quest").UntilScene("SQ_QuestPage");
        }
        Assert.Equal(99, Progress);
        Assert.Equal("ほたるのよるのた", server.Game.Exclusively(() => new Player(server.Game.Store, OwnServer.First).Get<Profile>().Name));
        Assert.Equal("ほたるのよるのた", server.Game.Exclusively(() => PlatformPlayer.Read(server.Game.Store, OwnServer.First)!.Data["player_name"]));
    }

    [Theory]
    [InlineData(21, Greeting, "")]
    [InlineData(22, "お名前", "")]
    [InlineData(23, Warning, "SQ_QuestPage")]
    [InlineData(24, "", "SQ_QuestPage")]
    [InlineData(25, "", "SQ_Gacha")]
    [InlineData(26, "", "SQ_DataLoad")]
    [InlineData(27, "", "SQ_DataLoad")]
    public void Whoever_stopped_halfway_goes_on_from_there(int step, string shown, string scene)
    {
        using (Start().UntilScene("SQ_NewPlayer")) { }
        server.Change<Profile>(OwnServer.First, profile => profile.Tutorials[8001] = step);
        using var play = Start();
        if (shown.Length > 0)
            play.UntilShows(shown);
        if (scene.Length > 0)
            (shown.Length > 0 ? play.Tap("Touch") : play).UntilScene(scene);
    }

    [Theory]
    [InlineData(20, "約束します")]
    [InlineData(21, Greeting)]
    [InlineData(23, Warning)]
    public void The_guide_also_greets_who_does_not_come_from_the_title(int step, string shown)
    {
        using (Start().UntilScene("SQ_NewPlayer")) { }
        server.Change<Profile>(OwnServer.First, profile => profile.Tutorials[8001] = step);
        using var play = server.Play(device, "SQ_Setting").UntilScene("SQ_Setting").Until("Menu").Step(25);
        play.Go("SQ_NewPlayer").UntilShows(shown);
    }

    /// <summary>The answer to each step is lost once; the player is asked to try again, and goes on.</summary>
    [Theory]
    [InlineData("/api/member/tutorialprogress")]
    [InlineData("/api/member/setname")]
    [InlineData("/sdk/GlimmetPlayerDataLoadPlayerData")]
    [InlineData("/sdk/GlimmetPlayerDataSavePlayerData")]
    public void A_lost_answer_is_asked_for_again(string path)
    {
        using var play = Start().UntilScene("SQ_NewPlayer").UntilShows("約束します");
        server.Game.Trouble.DropNext(path);
        play.Tap("Agree");
        var asked = 0;
        while (play.Step(12).Scene is not ("SQ_QuestPage" or "SQ_Battle"))
            if (play.IsShown(Close))
            {
                asked++;
                play.Shows("もう一度").Step(12).Tap(Close);
            }
            else if (play.IsShown("Register"))
            {
                play.Tap("Register");
            }
            else if (play.IsShown("Touch") && !play.IsShown("ChangeCover"))
            {
                play.Tap("Touch");
            }
        Assert.Equal((1, 23), (asked, Progress));
    }

    [Fact]
    public void A_name_that_may_not_be_is_asked_for_again()
    {
        using (Start().UntilScene("SQ_NewPlayer")) { }
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials[8001] = 22);
        using var play = Start();
        Name(play, "馬鹿").UntilShows("つかえない言葉").Tap(Close);
        Name(play.UntilShows("お名前").Tap("Frame/Body/Name").Key(Key.Backspace).Key(Key.Backspace), "ほたる").UntilShows(Warning);
    }
}
