/*
 * Walks through the follow page with the real scenes: its lists, the search, and a profile that
 * lies on top. The constructor runs the game once as far as SQ_Party, so that the first player's
 * books can be changed afterwards. Visit opens the page and waits for its count. Tests then write
 * followers or letters straight into the server, often while the game is open, and the next tap
 * has to bring them to the page.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The follow page: lists, search, somebody's profile on top.</summary>
public sealed class FollowWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public FollowWalk()
    {
        using var play = server.Play(device, "SQ_Party").UntilScene("SQ_Party");
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    Play Visit() => server.Play(device, "SQ_Follow").UntilScene("SQ_Follow").Until("Count/Number").Step(60);

    [Fact]
    public void Others_are_found_and_their_lists_turned_and_sorted()
    {
        using var play = Visit();
        play.Shows("いまは、だれもいません。").Picture("follow-nobody");
        play.Tap("Search").UntilShows("IDでさがします").Picture("follow-search");
        play.Tap("名前").UntilShows("名前を入れてください").Step(20).Tap("Window/Field").Type("だれもいない").Tap("Window/Go")
            .UntilShows("その人は見つかりませんでした。").Tap("Paper/Close").UntilShows("名前でさがします").Step(20);
        play.Tap("おすすめ").UntilShows("旅Lv", 30f).Step(60).Picture("follow-recommended");
        play.Step(10).Back().UntilShows("いまは、だれもいません。").Step(20);

        server.Change<FollowBook>(OwnServer.First, static book =>
        {
            // Thirty people at ten to a page make three pages, so the second has neighbours on
            // both sides. Each stands in both books, with his id as the value too.
            for (var id = 9001L; id <= 9030; id++)
                book.Road.Follows[id] = book.Road.Followers[id] = id;
        });
        play.Tap("フォロワー").UntilShows("影ふみ名人", 30f).Step(60).Picture("follow-followers");
        // Whoever turns the page while people still come sees the next ones only.
        play.Tap("Order/Turn").Until(() => play.Texts("List") is { Length: > 0 } rows && rows.Contains("ランプ屋のヨネ"), "the first of another order")
            .Tap("Pages/Next").Until(() => play.Texts("Pages/Now")[0] == "2", "the second page").Step(60);
        // The second page was reached while people were still arriving. Going back and forth once
        // all are there must show the same rows, or somebody was left out or came twice.
        var second = play.Texts("List");
        play.Tap("Pages/Previous").Step(60).Tap("Pages/Next").Step(60);
        Assert.Equal(second, play.Texts("List"));
        play.Tap("Order/Sort").UntilShows("お気に入りのレベル").Step(20).Picture("follow-sorting");
        play.Tap("最後に来た日").Step(5).Tap("Body/Take").Until(() => play.Texts("Order/Kind")[0] == "最後に来た日", "another order").Step(60).Picture("follow-sorted");
        // The book changes while the page is open, so the tap on the other list has to fetch it.
        // At ten to a page 500 people fill exactly 50 pages.
        FollowMany(500);
        play.Tap("フォロー").Until(() => play.Texts("Pages/Last")[0] == "50", "fifty pages", 10f).Step(60).Picture("follow-many");
        play.Back().UntilScene("SQ_MyPage");
    }

    [Fact]
    public void A_letter_leads_to_whoever_follows_the_player_and_then_to_the_lists()
    {
        using (var play = Visit())
            play.Tap("Search").UntilShows("IDでさがします").Step(20).Tap("おすすめ").UntilShows("旅Lv", 30f);
        server.Change<FollowBook>(OwnServer.First, static book => book.Road.Followers[9004] = 1);
        // The text of the letter holds its kind, the follower's id and his name, parted by colons.
        // The id is the one that was just put among the followers.
        server.Change<NewsBook>(OwnServer.First,
            book => book.Letters.Insert(0, new() { Id = 77, About = "FL:9004:なぎさ", Received = server.Now.ToUnixTimeMilliseconds() }));
        using var reader = server.Play(device, "SQ_Notice").UntilScene("SQ_Notice").UntilShows("なぎささんがフォローしました").Step(60);
        reader.Tap("なぎささんがフォローしました").UntilShows("会いに行く").Step(30).Tap("会いに行く")
            .UntilScene("SQ_Follow", 40f).UntilShows("今夜も桟橋で", 40f).Step(60).Picture("follow-letter");
        // The first Back closes the profile that the letter opened and must uncover working lists,
        // though the player never came through them. The second leaves the page.
        reader.Back().Until("Count/Number", 40f).Step(90).Picture("follow-after-letter");
        reader.Tap("フォロワー").UntilShows("なぎさ", 30f).Step(40);
        reader.Back().UntilScene("SQ_MyPage");
    }

    /// <summary>The store or the link to the account comes, or changes its dialogs, and "back" means nothing else meanwhile.</summary>
    [Fact]
    public void Back_pressed_too_early_leaves_the_profile_below_the_store()
    {
        using var play = Visit();
        play.Tap("Search").UntilShows("IDでさがします").Step(20).Tap("おすすめ").UntilShows("旅Lv", 30f).Step(60).Tap("Row(Clone)/Person").UntilShows("記録").Step(60);
        // Back two frames after the tap comes before the store stands, and must do nothing. Later
        // two Backs come four frames apart: the first closes the question about the birth date,
        // the second falls into the change and must leave the store open. The last one closes it.
        play.Tap("AddGold").Step(2).Back().UntilShows("金貨を買う").Tap("Body/Coins").UntilShows("生まれ").Step(20)
            .Back().Step(4).Back().UntilShows("金貨を買う").Step(20).Back().UntilGone("金貨を買う").Step(20);
        // Of these three Backs the first two must leave the profile standing; the third closes it
        // and uncovers the recommendations.
        play.Tap("Common/Menu").Until("CommonMenu/Dialog/Frame").Step(10).Tap("Frame/TakeOver").Step(2)
            .Back().Step(60).Back().Step(60).Shows("記録").Back().UntilGone("記録").UntilShows("おすすめ");
    }

    /// <summary>As many as never were allowed, all of them like people of the villages.</summary>
    void FollowMany(int count)
    {
        const long first = 20001;
        server.Game.Exclusively(() =>
        {
            for (var id = first; id < first + count; id++)
            {
                server.Game.Store.Run("INSERT INTO account (id, uuid, salt) VALUES ($0, $1, '')", id, Guid.NewGuid().ToString());
                // Each new account gets a copy of the state of one of the 27 accounts from 9004 to
                // 9030, taken in turn. For 20001 the remainder is 21, so it copies 9025. Those
                // accounts must be in the store already, or nothing is copied.
                server.Game.Store.Run("INSERT INTO state SELECT $0, feature, json FROM state WHERE account = $1", id, 9004 + id % 27);
            }
            return true;
        });
        // The whole book is replaced, so those followed before don't count and exactly the new
        // accounts remain.
        server.Change<FollowBook>(OwnServer.First,
            book => book.Road.Follows = Enumerable.Range(0, count).ToDictionary(static place => first + place, static place => (long)place));
    }
}
