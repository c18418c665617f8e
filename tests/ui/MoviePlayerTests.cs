/*
 * Checks how a movie is fitted to the screen and how the opening holds back the music. The long
 * test copies one movie into a temporary data folder, sets up sound and camera, plays the movie to
 * its end and then destroys the player.
 */
namespace Tomoshibi.Tests;

public sealed class MoviePlayerTests : Stage
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi").FullName;

    public override void Dispose()
    {
        base.Dispose();
        SoundEngine.Close();
        // Deleted last, because on some systems a file that is still open would make the delete
        // fail.
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Sizes are in units of the screen height. On a 4:3 screen the movie takes the full width,
    /// 16/9 * 0.75 = 4/3; on a wider screen it takes the full height.
    /// </summary>
    [Theory]
    [InlineData(16f / 9, 4f / 3, 16f / 9 * 0.75f, 0.75f)]
    [InlineData(16f / 9, 19.5f / 9, 16f / 9, 1f)]
    public void A_movie_fits_the_screen(float movie, float screen, float width, float height)
    {
        var scale = MoviePlayerCtrl.FitAspect(movie, screen);
        Assert.Equal((width, height), (scale.X, scale.Y),
            (left, right) => Math.Abs(left.Item1 - right.Item1) < 1e-4f && Math.Abs(left.Item2 - right.Item2) < 1e-4f);
    }

    [Fact]
    public void Music_is_silent_while_the_opening_plays_and_comes_back_after_it()
    {
        Files.DataFolder = folder;
        Directory.CreateDirectory(Path.Combine(folder, "Movies"));
        File.Copy(Directory.GetFiles(Path.Combine(Resources.Folder, "server", "mov"), "opening-*").Single(), Path.Combine(folder, "Movies", "opening.usm"));
        Assert.True(MoviePlayerCtrl.IsExistMovieFile("opening.usm"));
        Assert.False(MoviePlayerCtrl.IsExistMovieFile("../Movies/../../x"));

        var root = new Node("Sound");
        var sound = root.Add<SoundManagerCtrl>();
        root.Add<Adx2Manager>();
        new Node("Camera").Add<Camera>();
        Step();
        var player = Copy<MoviePlayerCtrl>("MoviePlayerPrefab");
        player.Init("opening.usm", 800, 450, true);
        player.Play();
        Assert.Equal(0f, sound.GetMainVolume(Adx2Const.CATEGORY.BGM));
        Until(player.IsStarted);
        Assert.False(player.IsEnd());

        Clock.Skip(60);
        Step(31 * 30);
        Assert.True(player.IsEnd());
        // The volume is expected back after the player's node is gone, not already when IsEnd
        // turns true.
        EngineObject.Destroy(player.Node);
        Step();
        Assert.Equal(0.5f, sound.GetMainVolume(Adx2Const.CATEGORY.BGM));
    }
}
