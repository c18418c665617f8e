/*
 * Follows letters from their arrival in the server's NewsBook to the page that lists them, and
 * from there to the scenes they point to. The constructor creates the account, Send puts letters
 * into its book, and Visit opens the page on the same device. What the player sees is read from
 * the Play, while Unread asks the server, so tests can tell a changed screen from a changed
 * account. Letters have to be sent before Visit to be on the page it opens.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Letters arrive, are opened, put away and lead on.</summary>
public sealed class NoticeWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.Advanced);

    /// <summary>
    /// The Play is closed at once; it is only needed so that the server has an account for Send and
    /// Unread to work on.
    /// </summary>
    public NoticeWalk()
    {
        using var play = server.Play(device, "SQ_Party").UntilScene("SQ_Party");
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>The last one lies on top.</summary>
    void Send(params (string About, string Words)[] letters) => server.Change<NewsBook>(OwnServer.First, book =>
    {
        // Each letter goes in at the front, which turns the order of the arguments round. The id
        // is the current count plus 100, so it rises by one with each insertion and stays unique
        // as long as none is removed in between.
        foreach (var (about, words) in letters)
            book.Letters.Insert(0,
                new()
                {
                    Id = book.Letters.Count + 100, About = about, Message = words,
                    Draw = about == "FG" ? "standard01" : "", Received = server.Now.ToUnixTimeMilliseconds()
                });
    });

    /// <summary>
    /// The count is carried out of the callback through the captured variable.
    /// </summary>
    int Unread()
    {
        var count = 0;
        server.Change<NewsBook>(OwnServer.First, book => count = book.Letters.Count(static letter => letter.IsUnread));
        return count;
    }

    Play Visit() => server.Play(device, "SQ_Notice").UntilScene("SQ_Notice").Until("Tabs/All").Step(60);

    [Fact]
    public void Whoever_opens_a_letter_has_read_it_and_is_led_on()
    {
        // Another client without this device's folder signs on first, ahead of the letter about a
        // follower.
        server.Play(scene: "SQ_Party").UntilScene("SQ_Party").Dispose();
        Send(("RQ:rt00001:01", ""), ("FL:10002:ヨネ:さん", ""), ("CS:c02350", ""), ("NC", "ベニオより\n再演ですの。"));
        using var play = Visit();
        // Taken after the page is open, so a letter that arrives with the visit is already
        // counted.
        var unread = Unread();
        play.Picture("notices");
        // Place 0 belongs to a letter the test didn't send. The one sent last follows at place 1.
        play.Tap("Content/1/Letter").UntilShows("再演ですの。").Picture("notices-letter");
        play.Tap("Buttons/Close").UntilGone("Sheet").Step(5);
        // The follower's name has a colon of its own: only the first two colons of FL:10002:ヨネ:さん
        // part the fields, and the third is shown wide as part of the name.
        foreach (var (title, way, scene) in ((string, string, string)[])
            [("依頼「花屋の鍵」から帰ってきました", "むかえに行く", "SQ_Request"), ("ヨネ：さんさんがフォローしました", "会いに行く", "SQ_Follow"), ("シズクの物語が読めます", "聞きに行く", "SQ_CharacterInfo")])
        {
            play.Tap(title).UntilShows(way).Tap("Buttons/Go").UntilScene(scene).Step(60).Picture($"notices-{scene}");
            play.Go("SQ_Notice").UntilScene("SQ_Notice").Until("Tabs/All").Step(60);
        }
        // The letter from ベニオ and the three in the loop were opened, each counted once. The one at
        // the top stays unread.
        Assert.Equal(unread - 4, Unread());
    }

    [Fact]
    public void A_new_light_is_told_of_once_and_leads_to_its_bell()
    {
        Visit().Dispose();
        // Two weeks pass with a visit in each, and with the visits before and after that makes
        // four. The total of two shows that a visit alone brings no letter.
        for (var week = 0; week < 2; week++)
        {
            server.SetTime(server.Now.AddDays(7));
            Visit().Dispose();
        }
        using var play = Visit();
        Assert.Equal("2", play.Texts("Foot/Total")[0]);
        play.Tap("Tabs/Friends").UntilShows("新しいたよりはありません。").Tap("Tabs/All").Until("Content/0/Letter").Step(30);
        play.Tap("めぐり会い「灯の週」がはじまりました").UntilShows("ソラより").Picture("notices-light");
        // The bell reached has to be the one from the letter, which its closing time tells.
        play.Tap("Buttons/Go").UntilScene("SQ_Gacha").UntilShows("6月1日（月）03:59まで");
    }

    [Fact]
    public void Tabs_pages_and_both_ways_to_tidy_up()
    {
        // Fourteen are sent, and one more comes from the server, which makes the fifteen below.
        Send([.. Enumerable.Repeat(("NC", "x"), 12), ("CS:c02350", ""), ("FG", "")]);
        using var play = Visit();
        Assert.Equal("15", play.Texts("Foot/Total")[0]);
        play.Tap("Foot/Next").Step(10);
        Assert.Equal(["2"], play.Texts("Pages/Now"));
        // Only the CS letter belongs to this tab. Waiting for the total is needed because the old
        // list may still stand there right after the tap.
        play.Tap("Tabs/Stories").Until(() => play.Texts("Foot/Total")[0] == "1", "one story").Step(20).Shows("シズクの物語が読めます");
        play.Tap("Tabs/All").Until(() => play.Texts("Foot/Total")[0] == "15", "all letters").Step(20);

        play.Tap("ReadAll").UntilShows("すべて「読んだ」").Picture("notices-question");
        play.Tap("Buttons/Close").UntilGone("Sheet").Step(5);
        // Closing the question is a no, so nothing may have been marked.
        Assert.Equal(15, Unread());
        play.Tap("ReadAll").UntilShows("すべて「読んだ」").Tap("Buttons/Go").UntilGone("Sheet").Step(20).Picture("notices-read");
        Assert.Equal(0, Unread());
        Assert.False(play.IsShown("House/New"));
        // Unlike reading all, clearing away happens here without a question in between.
        play.Tap("ClearAway").UntilShows("新しいたよりはありません。").Picture("notices-none");
        Assert.Equal(["0"], play.Texts("Foot/Total"));
        play.Key(Key.Escape).UntilScene("SQ_MyPage");
    }
}
