/*
 * Sends a new account through the steps between the title and the first fight. The step is entry
 * 8001 in the account's Profile: tests write it with server.Change between two Plays, and Progress
 * reads it back. Because the entry belongs to an account, a first Play makes one and is closed
 * before the change. Other tests lose an answer or give a forbidden name, and go on within the
 * same Play.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>What can come between a new player and the first fight.</summary>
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

    /// <summary>
    /// Waits for no scene after the tap, because the stored step decides which one comes.
    /// </summary>
    Play Start() => server.Play(device).ToTitle().UntilTitleListens().Tap("Buttons/Screen");

    /// <summary>
    /// Gives 0 for an account that has no entry 8001 yet.
    /// </summary>
    int Progress => server.Game.Exclusively(() => new Player(server.Game.Store, OwnServer.First).Get<Profile>().Tutorials.GetValueOrDefault(8001));

    /// <summary>
    /// Typing adds to what the field already holds, so a refused name has to be removed first.
    /// </summary>
    static Play Name(Play play, string name) => play.UntilShows("お名前").Tap("Frame/Body/Name").Type(name).Step(5).Tap("Register");

    /// <summary>
    /// An empty text or scene is not waited for. At 23 the warning comes first and a tap leads on
    /// to SQ_QuestPage, while 24 goes there without a tap.
    /// </summary>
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
        // Opened and closed at once: this visit is only there to give the device its account.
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
        // This Play begins in SQ_Setting, so SQ_NewPlayer has to manage without a title before it.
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
        // Set only once the terms are shown, so that a call made on the way there cannot use up
        // the loss.
        server.Game.Trouble.DropNext(path);
        play.Tap("Agree");
        var asked = 0;
        // Each path fails at another place, so the loop has no fixed order and answers whatever it
        // finds. The notice is looked for first, and Touch is left alone while ChangeCover is
        // shown.
        while (play.Step(12).Scene is not ("SQ_QuestPage" or "SQ_Battle"))
            if (play.IsShown(Close))
            {
                asked++;
                play.Shows("もう一度").Step(12).Tap(Close);
            }
            else if (play.IsShown("Register"))
            {
                // No name is typed in this test. The field is registered as it stands.
                play.Tap("Register");
            }
            else if (play.IsShown("Touch") && !play.IsShown("ChangeCover"))
            {
                play.Tap("Touch");
            }
        // One notice means that the second request got through, and 23 is the step that follows
        // the name.
        Assert.Equal((1, 23), (asked, Progress));
    }

    [Fact]
    public void A_name_that_may_not_be_is_asked_for_again()
    {
        using (Start().UntilScene("SQ_NewPlayer")) { }
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials[8001] = 22);
        using var play = Start();
        Name(play, "馬鹿").UntilShows("つかえない言葉").Tap(Close);
        // The refused name of two characters is still in the field. Two backspaces empty it before
        // Name types the next one.
        Name(play.UntilShows("お名前").Tap("Frame/Body/Name").Key(Key.Backspace).Key(Key.Backspace), "ほたる").UntilShows(Warning);
    }
}
