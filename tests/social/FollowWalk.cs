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
        play.Shows("だれも見つかりませんでした").Picture("follow-nobody");
        play.Tap("Search").UntilShows("IDでさがします").Picture("follow-search");
        play.Tap("名前").UntilShows("名前を入れてください").Step(20).Tap("Window/Field").Type("だれもいない").Tap("Window/Go").UntilShows("その人は見つかりませんでした。").Tap("Paper/Close").UntilShows("名前でさがします").Step(20);
        play.Tap("おすすめ").UntilShows("旅Lv", 30f).Step(60).Picture("follow-recommended");
        play.Step(10).Back().UntilShows("だれも見つかりませんでした").Step(20);

        server.Change<FollowBook>(OwnServer.First, static book =>
        {
            for (var id = 9001L; id <= 9030; id++)
                book.Road.Follows[id] = book.Road.Followers[id] = id;
        });
        play.Tap("フォロワー").UntilShows("影ふみ名人", 30f).Step(60).Picture("follow-followers");
        play.Tap("Pages/Next").Until(() => play.Texts("Pages/Now")[0] == "2", "the second page").Step(30);
        play.Tap("Order/Sort").UntilShows("お気に入りのレベル").Step(20).Picture("follow-sorting");
        play.Tap("最後に来た日").Step(5).Tap("Body/Take").Until(() => play.Texts("Order/Kind")[0] == "最後に来た日", "another order").Step(60).Picture("follow-sorted");
        play.Back().UntilScene("SQ_MyPage");
    }

    [Fact]
    public void A_letter_leads_to_whoever_follows_the_player_and_then_to_the_lists()
    {
        using (var play = Visit())
            play.Tap("Search").UntilShows("IDでさがします").Step(20).Tap("おすすめ").UntilShows("旅Lv", 30f);
        server.Change<FollowBook>(OwnServer.First, static book => book.Road.Followers[9004] = 1);
        server.Change<NewsBook>(OwnServer.First, book => book.Letters.Insert(0, new() { Id = 77, About = "FL:9004:なぎさ", Received = server.Now.ToUnixTimeMilliseconds() }));
        using var reader = server.Play(device, "SQ_Notice").UntilScene("SQ_Notice").UntilShows("なぎささんがフォローしました").Step(60);
        reader.Tap("なぎささんがフォローしました").UntilShows("会いに行く").Step(30).Tap("会いに行く").UntilScene("SQ_Follow", 40f).UntilShows("今夜も桟橋で", 40f).Step(60).Picture("follow-letter");
        reader.Back().Until("Count/Number", 40f).Step(90).Picture("follow-after-letter");
        reader.Tap("フォロワー").UntilShows("なぎさ", 30f).Step(40);
        reader.Back().UntilScene("SQ_MyPage");
    }
}
