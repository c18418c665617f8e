/*
 * Walks the take-over of an account between two devices, each of them a folder that outlives the
 * plays started on it. Issue opens the old device and returns the id and passphrase it shows;
 * Fetch opens the new one up to the choice of ways; Enter types both in, or SignIn answers an
 * outside login. One server serves both devices, so what one play leaves there meets the next.
 * Each play is disposed before the same folder is started again.
 */
namespace Tomoshibi.Tests;

/// <summary>An account on its way from one device to another.</summary>
public sealed class TakeoverWalk : IDisposable
{
    const string First = "ID:000,000,010,001", Yes = "はい", No = "いいえ";

    /// <summary>
    /// xUnit makes a new object for each test and each row of a theory, so they share neither
    /// folders nor server.
    /// </summary>
    readonly string old = Directory.CreateTempSubdirectory("tomoshibi-old-").FullName;
    readonly string fresh = Directory.CreateTempSubdirectory("tomoshibi-new-").FullName;
    readonly OwnServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(old, recursive: true);
        Directory.Delete(fresh, recursive: true);
    }

    /// <summary>The old device, with its menu open at the take-over.</summary>
    Play Prepare() => OpenLinks(server.Play(old, "SQ_Setting").UntilScene("SQ_Setting").Until("Menu").Step(25));

    static Play OpenLinks(Play play) => play.Tap("Menu").Step(20).Tap("引きつぎ").Until("Ways/Root").Step(15);

    (string Id, string Words) Issue()
    {
        using var play = Prepare();
        play.Tap("Caution").Shows("だれにも教えないで").Picture("takeover-cautions");
        play.Back().Tap("Passphrase").Step(15).Picture("takeover-offer");
        play.Tap("Generate").Until("Result").Step(15);
        var words = play.Texts("Words").Single();
        play.Picture("takeover-words");
        Assert.Equal(words, play.Tap("CopyWords").Shows("コピー済み").Clipboard);
        Assert.StartsWith("mailto:?subject=", play.Tap("Mail").Address);
        Assert.Contains(words, play.Address);
        return (play.Texts("Id").Single(), words);
    }

    /// <summary>The new device, which has an account of its own that nothing leads back to.</summary>
    Play Fetch()
    {
        var play = server.Play(fresh).ToTitle().UntilTitleListens().Tap("Takeover").UntilShows("いまの旅は取りもどせません");
        play.Picture("takeover-warning");
        return play.Tap(Yes).Until("Ways/Root").Step(15);
    }

    /// <summary>A dialog listens once it stands, perhaps after the one before has gone.</summary>
    static Play Shut(Play play) => play.Step(15).Tap("Paper/Close").Step(25);

    /// <summary>The number as the title shows it, and all as a Japanese keyboard writes it.</summary>
    static Play Enter(Play play, string id, string words) =>
        play.Tap("Body/Id").Type(Wide($"0,{id}")).Tap("Body/Words").Type(Wide(words)).Tap("Ok");

    /// <summary>
    /// Moves a letter by 65248, the way from "0" (U+0030) to its full-width form (U+FF10), so ","
    /// becomes "，". That fits the signs from "!" to "~"; a space would not turn into the wide
    /// space.
    /// </summary>
    static string Wide(string text) => string.Concat(text.Select(static letter => (char)(letter + '０' - '0')));

    [Fact]
    public void Words_carry_an_account_over_and_the_old_device_learns_it()
    {
        var (id, words) = Issue();
        using (var play = Fetch())
        {
            play.Picture("takeover-login");
            play.Tap("Passphrase").Step(15).Tap("Ok").UntilShows("IDの数字を").Then(Shut);
            Enter(play, id, "wrong").UntilShows("引きついでいいですか").Tap(Yes).UntilShows("引きつげる旅が見つかりませんでした").Then(Shut);
            play.Picture("takeover-entry");
            play.Tap("Body/Words");
            // One Backspace for each of the five letters typed before. The id is not typed again,
            // so the entry has to keep it through the failed try.
            foreach (var _ in "wrong")
                play.Key(Key.Backspace);
            play.Type(Wide(words)).Tap("Ok").UntilShows("引きついでいいですか").Tap(Yes).UntilShows("おかえりなさい");
            play.Picture("takeover-done");
            play.Then(Shut);
            play.Until(First).UntilTitleListens().Tap("Screen").UntilScene("SQ_DataLoad");
        }

        using (var play = server.Play(old).ToTitle())
            play.UntilShows("ほかの端末に引きつがれました").Then(Shut).UntilScene("SQ_GameStart");
    }

    /// <summary>The program ends when the platform or the game's server has done its part and the device has not heard of it.</summary>
    [Theory]
    [InlineData("/sdk/GlimmetUserTokenCreatePlayerFromPassphraseWithPlayerId")]
    [InlineData("/sdk/GlimmetGameServerLinkageGetLinkagePlayerToken")]
    [InlineData("/api/auth/activatedevice")]
    [InlineData(null)]
    public void A_restore_that_stopped_halfway_is_finished_at_the_next_start(string? lost)
    {
        var (id, words) = Issue();
        // A first start leaves a preferences file behind for the lines below to change.
        using (server.Play(fresh).ToTitle().UntilTitleListens()) { }
        var preferences = Path.Combine(fresh, "preferences.json");
        // The entries stand for what the device's earlier account left. The text goes in at each
        // opening brace and ends in a comma, so it relies on a flat object that already holds an
        // entry.
        File.WriteAllText(preferences,
            File.ReadAllText(preferences).Replace("{", "{ \"Highlighted_Quest\": \"tq0001\", \"IAP_SYNC_FLAG_KEY\": \"i1\",", StringComparison.Ordinal));

        using (var play = Fetch())
        {
            Enter(play.Tap("Passphrase").Step(15), id, words).UntilShows("引きついでいいですか");
            // Set only now, with the question on screen, so that the loss hits a call that the tap
            // on "yes" sets off and not an earlier one.
            if (lost is not null)
                server.Game.Trouble.DropNext(lost);
            play.Tap(Yes).UntilShows(lost is null ? "おかえりなさい" : "もう一度");
            // Killed at the message: after a loss the restore is still open, with null it is
            // complete, and the next start has to tell the two apart.
            play.Kill();
        }

        using (var play = server.Play(fresh).ToTitle())
        {
            if (lost is not null)
                play.UntilShows("途中で止まっていました").Then(Shut).UntilShows("おかえりなさい").Then(Shut);
            play.UntilTitleListens().Shows(First).Tap("Screen").UntilScene("SQ_DataLoad");
        }
        // What belonged to the earlier account must have gone along with it.
        Assert.DoesNotContain("Highlighted_Quest", File.ReadAllText(preferences), StringComparison.Ordinal);
        using (var play = server.Play(fresh).ToTitle())
            play.UntilTitleListens().Shows(First);
    }

    /// <summary>A damaged disk has taken the device's identity, and the player does not want to begin anew.</summary>
    [Fact]
    public void Who_has_lost_his_journey_fetches_it_from_the_title()
    {
        const string Question = "ひらけませんでした", Later = "あとで";
        var (id, words) = Issue();
        // Empties the files but leaves them in place, so the device finds an identity it cannot
        // read. Issue has to come first, since it needs the account that is lost here.
        foreach (var file in Directory.GetFiles(old, "platform*.json"))
            File.WriteAllText(file, "");
        server.Game.Maintenance = "お待ちください";
        using var play = server.Play(old).UntilShows(Question).Tap(Later).UntilScene("SQ_GameStart").UntilShows("お待ちください").Tap("とじる").Step(15);
        server.Game.Maintenance = null;
        // The tap that has waited for the maintenance leads to the title, not to the question again.
        play.Tap("Screen").Step(60).UntilTitleListens();
        // The button leads straight to the ways: unlike in Fetch, no warning is awaited, as this
        // device has no journey left to lose.
        play.Tap("Screen").UntilShows(Question).Tap(Later).Step(20).UntilTitleListens().Tap("Takeover").Until("Ways/Root").Step(15);
        Enter(play.Tap("Passphrase").Step(15), id, words).UntilShows("引きついでいいですか").Tap(Yes).UntilShows("おかえりなさい").Then(Shut);
        play.UntilTitleListens().Shows(First).Tap("Screen").UntilScene("SQ_DataLoad");
    }

    /// <summary>The platform takes one call at a time, and a sign-in can last for minutes.</summary>
    [Fact]
    public void A_sign_in_that_was_left_keeps_nobody_waiting()
    {
        using var play = Prepare().Tap("Twitter").Step(30);
        // The scene is loaded anew with the sign-in still unanswered, and Help must come up all
        // the same.
        play.Go("SQ_Setting").Step(30).UntilScene("SQ_Setting").Until("Menu").Step(40).Tap("Menu").Step(20).Tap("Help").UntilShows("旅に出る");
    }

    [Fact]
    public async Task An_outside_account_is_linked_fetched_and_let_go()
    {
        using (var play = Prepare())
        {
            // Who comes back without signing in has changed his mind.
            play.Tap("Twitter").Step(30);
            // Going to the background and back stands for a return from the browser; no SignIn was
            // sent, so the attempt ends.
            play.Pause(true).Pause(false).UntilShows("途中で終わりました").Then(Shut);
            await SignIn(play.Tap("Twitter").Step(30), "mio");
            play.UntilShows("Twitterで引きつげるように").Then(Shut);
            OpenLinks(play).Shows("Twitterをやめる").Shows("LINEで用意する");
            play.Picture("takeover-linked");
            await SignIn(play.Tap("Line").Step(30), "mio");
            play.UntilShows("LINEで引きつげるように");
        }

        using (var play = Fetch())
        {
            await SignIn(play.Tap("Line").Step(30), "nobody");
            play.UntilShows("LINEにつながった旅が見つかりませんでした").Then(Shut);
            // The failed try leaves the page of ways open, so Twitter can be tapped without a new
            // Fetch.
            await SignIn(play.Tap("Twitter").Step(30), "mio");
            play.UntilShows("おかえりなさい").Then(Shut);
            play.UntilTitleListens().Shows(First);
        }

        using (var play = server.Play(fresh, "SQ_Setting").UntilScene("SQ_Setting").Until("Menu").Step(25))
        {
            // The new device now holds the account and so may undo the link. "No" at the first
            // question returns to the ways; giving up takes "yes" twice.
            OpenLinks(play).Tap("Twitter").UntilShows("Twitterでの引きつぎをやめますか").Tap(No).Until("Ways/Root").Step(20);
            play.Tap("Twitter").UntilShows("Twitterでの引きつぎをやめますか").Tap(Yes).UntilShows("本当にやめますか").Tap(Yes).UntilShows("引きつぎをやめました").Then(Shut);
            OpenLinks(play).Shows("Twitterで用意する").Shows("LINEをやめる").Back().UntilGone("Ways/Root").Step(10);
            Assert.Equal(["SQ_Setting"], play.Scenes);
            play.Back().UntilScene("SQ_MyPage");
        }
    }

    /// <summary>A platform that refuses to say how the account is linked does not keep the player.</summary>
    [Fact]
    public void The_way_back_is_free_when_the_platform_refuses()
    {
        using var play = server.Play(old, "SQ_Setting").UntilScene("SQ_Setting").Until("Menu").Step(25);
        play.Tap("Menu").Step(20);
        // Three refusals are laid ready before the page opens, and the message has to be shut
        // three times before the settings are free again.
        for (var i = 0; i < 3; i++)
            server.RefuseNext("GlimmetLineGetLineLinkageStatus", "GAME_NOT_LINE_LINKAGE");
        play.Tap("引きつぎ");
        for (var i = 0; i < 3; i++)
            play.UntilShows("いまは、LINEをつかえません").Then(Shut);
        Assert.Equal(["SQ_Setting"], play.Scenes);
        play.Back().UntilScene("SQ_MyPage");
    }

    /// <summary>
    /// Plays the browser: posts the account to the address the program has opened. The callers step
    /// 30 frames after the tap, so that the address is there, and await the outcome on screen
    /// afterwards.
    /// </summary>
    static async Task SignIn(Play play, string account)
    {
        using var browser = new HttpClient();
        using var answer = await browser.PostAsync(new Uri(play.Address), new FormUrlEncodedContent([new("account", account)]));
        Assert.True(answer.IsSuccessStatusCode);
    }
}
