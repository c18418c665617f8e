/*
 * Plays the title list as a player would, on a server and a device folder of its own. The
 * constructor runs the game once as far as SQ_Party and then writes 24 titles into the first
 * player's book. Each test opens SQ_AwardList, taps its way through and checks the texts on the
 * page or the title in the stored profile. Server.Game.Trouble replaces single answers where a
 * refusal or another list is wanted.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Titles are looked at, worn and taken off.</summary>
public sealed class AwardWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public AwardWalk()
    {
        using (server.Play(device, "SQ_Party").UntilScene("SQ_Party")) { }
        server.Change<TitleBook>(OwnServer.First, book =>
        {
            // The titles aw0001 to aw0024 come a minute apart, so no two share a time and the
            // order by time is clear.
            for (var i = 1; i <= 24; i++)
                book.Add($"aw{i:D4}", server.Now.AddMinutes(i));
        });
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    string Worn
    {
        get
        {
            var worn = "";
            // Change serves for reading here: the callback copies the title out and leaves the
            // profile as it was.
            server.Change<Profile>(OwnServer.First, profile => worn = profile.Award);
            return worn;
        }
    }

    static Play Visit(Play play) => play.UntilScene("SQ_AwardList").UntilShows("全員集合").Step(40);

    /// <summary>After a refused call the title can be tried again.</summary>
    [Fact]
    public void One_title_is_worn_at_a_time()
    {
        using var play = Visit(server.Play(device, "SQ_AwardList"));
        play.Picture("awards");
        // The refusal is laid ready before the tap and meets the next attach call. The first Wear
        // therefore ends in a message, the slip stays open beneath it, and the second Wear reaches
        // the server.
        server.Game.Trouble.AnswerNext("/api/award/attach", """{"status":"errors.parameter.invalid"}""");
        play.Tap("Content/1").UntilShows("名のる").Step(20).Picture("awards-open");
        play.Tap("Slip/Wear").Until("Paper/Close").Step(12).Tap("Paper/Close").UntilGone("Paper/Close").Step(12);
        play.Shows("名のる").Tap("Slip/Wear").UntilShows("今日からこの称号で旅をします。").Picture("awards-worn");
        play.Tap("Paper/Close").UntilGone("Opened/Slip").Step(20);
        Assert.Equal("aw0007", Worn);

        // A second title replaces the first, since the profile holds one. On the title that is
        // worn the same button reads はずす and takes it off.
        play.Tap("Content/0").UntilShows("名のる").Step(20).Tap("Slip/Wear").UntilShows("今日から").Back().UntilGone("Opened/Slip").Step(20);
        Assert.Equal("aw0018", Worn);
        play.Tap("Content/0").UntilShows("はずす").Step(20).Tap("Slip/Wear").UntilShows("称号をはずしました。").Back().UntilGone("Opened/Slip").Step(20);
        Assert.Equal("", Worn);
        play.Back().UntilScene("SQ_UserInfo");
    }

    [Fact]
    public void Titles_are_ordered_chosen_and_read()
    {
        using var play = Visit(server.Play(device, "SQ_AwardList"));
        play.Tap("Tabs/Shades").UntilShows("主の茶のみ友だち").Step(20).Tap("Direction").UntilShows("なじみの順").Step(20);
        play.Tap("Page/View").UntilShows("忍び足はあきらめた。").Step(40).Picture("awards-read");
        play.Tap("Filter").Until("Order/Frame").Step(20).Tap("Orders/Time").Tap("Rarities/Gold").Picture("awards-order");
        // The new label and the closed dialog are both awaited, because Texts reads what stands on
        // the page at that moment.
        play.Tap("Body/Take").UntilShows("新しい順").UntilGone("Order/Frame").Step(40);
        Assert.DoesNotContain("主の茶のみ友だち", play.Texts("Banners"));
        Assert.Equal("丸いものずき", play.Texts("Banners")[0]);
        play.Back().UntilScene("SQ_UserInfo");
    }

    /// <summary>Ten to a page.</summary>
    [Fact]
    public void A_long_list_has_pages()
    {
        var titles = string.Join(',', Enumerable.Range(1, 12).Select(static i => $$"""{"award_id":"aw{{i:D4}}","rarity":3,"category":0,"get_time":{{i}}}"""));
        // Twelve titles fill one page of ten and leave two for the next. The spaces between the
        // last braces are needed: in a string with $$ two closing braces together would count as
        // the end of an insertion.
        server.Game.Trouble.AnswerNext("/api/award/list", $$"""{"status":"0","data":{"award":[{{titles}}] } }""");
        using var play = server.Play(device, "SQ_AwardList").UntilScene("SQ_AwardList").UntilShows("はじめの一歩").Step(40);
        play.Tap("Page/View").UntilShows("はじめて旅の道を進んだ人。").Step(50).Tap("Banners/Next").UntilShows("小銭の音がする").Step(20).Picture("awards-pages");
        Assert.DoesNotContain("はじめの一歩", play.Texts("Banners"));
        play.Tap("Banners/Previous").UntilShows("はじめの一歩");
    }
}
