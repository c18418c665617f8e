/*
 * Tests how ServerResourceManager fetches pictures from a small local web server, keeps them on
 * the device and answers those who asked. Ask sends a request and notes its answer as width, id
 * and error; Until steps the stage until enough answers have come. The order in answers matters,
 * since it shows who was served at once and who had to wait.
 */
namespace Tomoshibi.Tests;

public sealed class ServerImageTests : Stage
{
    const string Folder = "Server_Asset/Test";

    readonly TinyContent content = new();
    readonly ServerResourceManager manager;
    readonly List<(int? Width, string? Id, string? Error)> answers = [];

    public ServerImageTests()
    {
        Files.DataFolder = Directory.CreateDirectory(Path.Combine(content.Folder, "device")).FullName;
        // The width of 3 is what the answers are recognised by. The second file bears the name of
        // a picture but holds text.
        content.Write("banner.png", new Texture(3, 2).EncodePng());
        content.Write("page.png", "<html>"u8.ToArray());
        manager = new Node("Manager").Add<ServerResourceManager>();
    }

    string Address => content.Url + "/content/";

    public override void Dispose()
    {
        content.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_picture_is_fetched_once_for_all_who_want_it_and_then_comes_from_the_device()
    {
        Ask("first", "banner.png");
        Ask("second", "banner.png");
        Until(2);
        Assert.Equal([(3, "first", ""), (3, "first", "")], answers);

        // With the file gone from the server, later answers can only come from the device. The
        // third takes some steps and has "" as its error. It was asked with SCENE, and the fourth
        // is then answered within the call, with null as its error.
        File.Delete(content.FileOf("banner.png"));
        Ask("third", "banner.png", BannerDownloaderCache.CACHE_MODE.SCENE);
        Until(3);
        Ask("fourth", "banner.png");
        Assert.Equal([(3, "third", ""), (3, "fourth", null)], answers[2..]);
        bool? isHere = null;
        manager.DownloadAndSaveBanner(Address + "banner.png", Folder, here => isHere = here);
        Assert.True(isHere);
    }

    [Fact]
    public void A_picture_that_cannot_be_had_holds_up_nobody()
    {
        Ask("missing", "none.png");
        Ask("page", "page.png");
        Ask("nothing", null);
        Until(3);
        // The request without an address is answered first although it was made last, because
        // there is nothing to fetch. A failed download gives its address as the error; a file that
        // is no picture gives "" and isn't kept on the device.
        Assert.Equal([(null, "nothing", ""), (null, "missing", Address + "none.png"), (null, "page", "")], answers);
        Assert.False(LocalFileManager.Exists(Folder + "/page.bytes"));
    }

    [Fact]
    public void Who_waits_at_a_change_of_scene_hears_that_nothing_comes()
    {
        Ask("scene", "banner.png");
        Ask("curtain", "page.png", BannerDownloaderCache.CACHE_MODE.FORCE_TEMP);
        // The change of scene answers the plain request at once, with null even for the id, while
        // the FORCE_TEMP request stays and gets its own answer later. The download of the first
        // goes on regardless, so its file is on the device in the end.
        manager.OnChangeSQ();
        Assert.Equal([(null, null, null)], answers);
        Until(2);
        Assert.Equal((null, "curtain", ""), answers[1]);
        Assert.True(LocalFileManager.Exists(Folder + "/banner.bytes"));
        Assert.Empty(manager.BannerDownloader.Cache.LoadStack);
    }

    void Ask(string id, string? name, BannerDownloaderCache.CACHE_MODE mode = BannerDownloaderCache.CACHE_MODE.NON) =>
        manager.DownloadBannerNoCoroutine(id, name is null ? null : Address + name, Folder, mode,
            (sprite, answered, error) => answers.Add((sprite?.Texture.Width, answered, error)));

    void Until(int count)
    {
        // Bounded at 500 steps, so that a lost answer fails the test instead of hanging it.
        for (var left = 500; answers.Count < count; left--)
        {
            Assert.True(left > 0, "it never ends");
            Step();
            AwaitJobs();
        }
    }
}
