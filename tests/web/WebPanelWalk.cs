namespace Tomoshibi.Tests;

/// <summary>The game's pages, read and written in their panel.</summary>
public sealed class WebPanelWalk
{
    const float Letter = 24f;
    const string Inside = "灯台のガラスをみがく日が決まりました。くわしくは<color=#1F7A78>お手入れの予定</color>をごらんください。";
    const string Outside = "提灯のしくみは、<color=#1F7A78>外のページ</color>にもくわしくあります。";
    const string Link = "<color=#1F7A78>隊を組む</color>";
    const string Again = "<color=#1F7A78>もう一度</color>";

    [Fact]
    public void News_are_read_links_followed_and_letters_sent()
    {
        using var server = new OwnServer();
        using var play = server.Play().ToTitle().UntilTitleListens();
        play.Tap("News").UntilShows("灯り祭りのしたく").Step(30);
        play.Picture("web-news", always: true);

        // Other hosts open in the browser, and only when the player says so.
        play.Drag("List/View", 0f, 340f).Step(60).TapIn(Outside, 10f * Letter, 16f).UntilShows("ja.wikipedia.org");
        play.Picture("web-question");
        play.Tap("Question/Frame/Body/No").Step(15);
        Assert.Equal("", play.Address);
        play.TapIn(Outside, 3f * Letter, 16f).Step(15).TapIn(Outside, 10f * Letter, 16f).Step(15).Tap("Question/Frame/Body/Yes").Step(15);
        Assert.StartsWith("https://ja.wikipedia.org/", play.Address);

        play.TapIn(Inside, 26f * Letter, 16f).UntilShows("いつもどおり旅ができます").Tap("Board/Back").UntilShows("灯り祭りのしたく").Back().Step(20);
        Assert.False(play.Texts().Contains("灯り祭りのしたく"));

        play.Tap("Inquiry").UntilShows("書いて送ってください").Tap("LongField/Input").Type("灯りがつきません").Back().Shows("灯りがつきません");
        // What was written outlasts a broken line.
        server.Game.Trouble.Cuts = static path => path.StartsWith("/letters/", StringComparison.Ordinal);
        play.Tap("送る").UntilShows("道がとぎれている");
        server.Game.Trouble.Cuts = null;
        play.TapIn(Again, 2f * Letter, 16f).UntilShows("返事をお待ちください").Shows("灯りがつきません");
        play.Picture("web-letters");
        // The badge tells of the reply until it has been read.
        play.Tap("Board/Close").Until(() => play.Texts("Inquiry").Contains("1"), "badge").Step(20).Tap("Inquiry").UntilShows("灯台守がしらべています");
        play.Tap("Board/Close").Until(() => !play.Texts("Inquiry").Contains("1"), "badge gone")
            .Step(20).UntilGone("WaitCover").Tap("Buttons/Screen").UntilScene("SQ_DataLoad");
    }

    [Fact]
    public void A_page_of_the_game_leads_to_its_scenes()
    {
        using var server = new OwnServer();
        using var play = server.Play(scene: "SQ_Setting").UntilScene("SQ_Setting").Until("Menu").Step(25);
        play.Tap("Menu").Step(20).Tap("Help").UntilShows("旅に出る");
        play.Picture("web-help");
        play.TapIn(Link, 2f * Letter, 16f).UntilScene("SQ_Party").Step(20);
        Assert.False(play.Texts().Contains("旅に出る"));
    }
}
