namespace Tomoshibi.Tests;

/// <summary>What the game makes of its pages, and what these may do.</summary>
public sealed class WebPageTests
{
    [Fact]
    public void A_page_becomes_blocks_with_links_and_forms()
    {
        var page = WebPage.Read("""
            <!doctype html><meta charset="utf-8"><title>お知らせ</title><style>p { color: red }</style>
            <script>document.write("<p>no</p>")</script>
            <h1>祭り &amp; 市</h1><!-- <p>hidden</p> -->
            <p>夜の
            散歩は<a class="x" href='a?b=1&amp;c=2'>こちら</a>から。<br>1 < 2</p>
            <ul><li><a href="b">ひとつ </a><li>ふたつ</ul><img alt="絵" src=/p.png>
            <form action="/send"><textarea name="text" rows="5">はじめ</textarea><button>送る</button></form>
            """);

        Assert.Equal("お知らせ", page.Title);
        Assert.Equal(
            [
                (WebBlock.Sort.Heading, "祭り & 市", ""), (WebBlock.Sort.Paragraph, "夜の散歩はこちらから。\n1 < 2", ""),
                (WebBlock.Sort.Item, "ひとつ", ""), (WebBlock.Sort.Item, "ふたつ", ""),
                (WebBlock.Sort.Picture, "絵", "/p.png"), (WebBlock.Sort.LongField, "はじめ", "/send"), (WebBlock.Sort.Button, "送る", "/send"),
            ],
            page.Blocks.Select(static block => (block.Kind, block.Text, block.Address)));
        Assert.Equal([(5, 8, "a?b=1&c=2")], page.Blocks[1].Links);
        Assert.Equal([(0, 3, "b")], page.Blocks[2].Links);
        Assert.Equal("text", page.Blocks[5].Name);
    }

    [Theory]
    [InlineData("<p>open <a href=x>end")]
    [InlineData("</a></p><")]
    [InlineData("<textarea")]
    [InlineData("<!-- never closed")]
    public void Broken_markup_is_read_to_its_end(string html) => Assert.NotNull(WebPage.Read(html));

    [Theory]
    [InlineData("http://own:8080/pages/news", true)]
    [InlineData("http://own:8080@evil/pages/news", false)]
    [InlineData("http://own/pages/news", false)]
    [InlineData("http://own:8080.evil/", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("", false)]
    public void Only_the_games_own_hosts_are_trusted(string address, bool isOwn)
    {
        var before = ServerSettings.Get("sdk.address");
        ServerSettings.Set("sdk.address", "http://own:8080");
        try
        {
            Assert.Equal(isOwn, WebRules.IsOwn(address));
        }
        finally
        {
            ServerSettings.Set("sdk.address", before);
        }
    }

    [Theory]
    [InlineData("""{"sq_id":5}""", SQ.MY_PAGE, SQ.LOGIN_BONUS, true)]
    [InlineData("%7B%22sq_id%22%3A5%7D", SQ.MY_PAGE, SQ.LOGIN_BONUS, true)]
    [InlineData("""{"sq_id":"15","gacha_control_id":3}""", SQ.MY_PAGE, SQ.GACHA, true)]
    [InlineData("""{"sq_id":15}""", SQ.GAME_START, SQ.GACHA, false)]
    [InlineData("""{"sq_id":8}""", SQ.MY_PAGE, SQ.BATTLE, false)]
    [InlineData("""{"sq_id":4711}""", SQ.MY_PAGE, (SQ)4711, false)]
    [InlineData("""{"sq_id":[]}""", SQ.MY_PAGE, SQ.NONE, false)]
    public void Pages_reach_only_scenes_that_stand_on_their_own(string message, SQ from, SQ scene, bool isAllowed)
    {
        Assert.Equal(scene, WebRules.SceneOf(WebRules.ReadMessage(message)!));
        Assert.Equal(isAllowed, WebRules.CanJump(from, scene));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("NULL")]
    [InlineData("[1]")]
    [InlineData("{broken")]
    public void Other_messages_are_none(string? message) => Assert.Null(WebRules.ReadMessage(message));
}
