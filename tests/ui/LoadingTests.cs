/*
 * Checks the loading screens: the comics on the curtain between scenes, the walker on the gauge
 * and the sign of waiting. TinyContent serves the pictures, the constructor points the game at it
 * and builds the root scene, and the tests reach the screens through SA. Loading and opening take
 * frames, so they step until a condition holds before they assert.
 */
using Tomoshibi.App;

namespace Tomoshibi.Tests;

public sealed class LoadingTests : Stage
{
    readonly TinyContent content = new();
    /// <summary>
    /// The address is static and outlives the test, so Dispose has to put it back.
    /// </summary>
    readonly string addressBefore = SVO.m_GlimmetAssetBaseUrl;

    /// <summary>
    /// Folder, address and library are set before the root scene is copied, so whatever it loads
    /// finds them in place.
    /// </summary>
    public LoadingTests()
    {
        Files.DataFolder = Directory.CreateDirectory(Path.Combine(content.Folder, "device")).FullName;
        SVO.m_GlimmetAssetBaseUrl = content.Url + "/content/";
        GlimmetSystem.Library = new GlimmetLibrary();
        Node.Copy(Templates.Find("scene/root")!);
        Step(2);
    }

    public override void Dispose()
    {
        SVO.m_GlimmetAssetBaseUrl = addressBefore;
        content.Dispose();
        base.Dispose();
    }

    /// <summary>The pictures differ by their width.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void Each_change_of_scenes_shows_another_comic(int count)
    {
        for (var id = 1; id <= count; id++)
            content.Write($"comic{id}.png", new Texture(id, 2).EncodePng());
        var curtain = SA.m_ChangeViewLoadingCtrl;
        curtain.ComicImageCtrl.SetComicImageInfoList([.. Enumerable.Range(1, count)
            .Select(static id => new WebAssetImageVO { id = id, image_url = $"comic{id}.png" })]);
        curtain.ComicImageCtrl.IsShowComicImage = true;
        curtain.UpdateComicImageForLocalCache();
        Until(() => curtain.ComicImageCtrl.FinishLoadingComicImage);

        var seen = new List<int>();
        for (var change = 0; change < 6; change++)
        {
            // Half-way the cache is emptied. Comics must load again, and seen is cleared as well,
            // because one shown before may now come again.
            if (change == 3)
            {
                curtain.ComicImageCtrl.CacheClear();
                seen.Clear();
            }
            curtain.OpenRq();
            Until(() => curtain.IsOpen() && curtain.ComicImageCtrl.FinishLoadingComicImage);
            // The width was written as the id, so it tells which comic is shown.
            var comic = curtain.ComicImageCtrl.GetInChildren<Image>()!.Sprite!.Texture.Width;
            Assert.InRange(comic, 1, count);
            // With five comics the last two may not come back. With two only the last one is
            // barred, or none would be left to show.
            Assert.DoesNotContain(comic, seen.TakeLast(Math.Min(count - 1, 2)));
            seen.Add(comic);
            curtain.CloseRq();
            Until(curtain.IsClose);
        }
        Assert.Empty(curtain.ComicImageCtrl.ErrorUrlList);
    }

    [Fact]
    public void A_comic_that_cannot_be_had_is_named_and_holds_up_nobody()
    {
        var comics = SA.m_ChangeViewLoadingCtrl.ComicImageCtrl;
        // No such picture was written, so loading fails. It must still count as finished, and the
        // full address is noted.
        comics.SetComicImageInfoList([new() { id = 1, image_url = "none.png" }]);
        SA.m_ChangeViewLoadingCtrl.UpdateComicImageForLocalCache();
        Until(() => comics.FinishLoadingComicImage);
        Assert.Equal([content.Url + "/content/none.png"], comics.ErrorUrlList);
    }

    [Fact]
    public void Where_the_server_has_no_comics_nothing_takes_their_place()
    {
        var comics = SA.m_ChangeViewLoadingCtrl.ComicImageCtrl;
        comics.IsShowComicImage = true;
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        Until(SA.m_ChangeViewLoadingCtrl.IsOpen);
        Assert.False(comics.GetInChildren<Image>()!.Enabled);
    }

    /// <summary>Two may ask for the covered screen, also while it is being covered.</summary>
    [Fact]
    public void Everybody_hears_that_the_screen_is_covered()
    {
        var told = 0;
        for (var i = 0; i < 2; i++)
        {
            SA.m_ChangeViewLoadingCtrl.OpenRq(() => told++);
            Step(3);
        }
        Until(SA.m_ChangeViewLoadingCtrl.IsOpen);
        // Two callbacks were given while the screen was closing over. This third comes when it is
        // covered already and must be called at once, as no step follows before the count.
        SA.m_ChangeViewLoadingCtrl.OpenRq(() => told++);
        Assert.Equal(3, told);
    }

    [Fact]
    public void The_leader_walks_to_the_end_of_the_gauge_and_stays()
    {
        var walker = SA.m_TipLoadingCtrl.LoadingCharacter;
        var holder = walker.Node.Find("Holder")!;
        walker.SetMove();
        walker.NextPosition(0f);
        Assert.Equal(-1500f, holder.LocalPosition.X);
        // The gauge is full at frame 100, and the other 200 frames leave the walker time to arrive
        // and show that he stays.
        for (var frame = 0; frame < 300; frame++)
            walker.NextPosition(Math.Min(1f, frame / 100f));
        Assert.Equal(675f, holder.LocalPosition.X, 1f);
    }

    [Fact]
    public void The_sign_of_waiting_comes_while_the_game_stands_still()
    {
        // With the time scale at zero, the sign can only fade in by time that the scale does not
        // touch.
        Clock.TimeScale = 0f;
        SA.m_APILoadingCtrl.OpenRq();
        Step(60);
        Assert.Equal(1f, SA.m_APILoadingCtrl.Node.Find("Sign")!.Get<CanvasGroup>()!.Alpha);
    }
}
