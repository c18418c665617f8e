/*
 * Writes a small movie to a temporary file and plays it with a MoviePlayer, with and without
 * sound. WriteMovie gives each second its own shade of grey, so Shade can tell from one pixel how
 * far the player has come. Run moves the clock on in thirtieths of a second, and Until waits in
 * real time for background jobs, so that decoding keeps up with the skipped time.
 */
using SkiaSharp;
using Tomoshibi.Content.Sounds;

namespace Tomoshibi.Tests;

public sealed class MovieTests : Stage
{
    readonly string file = Path.GetTempFileName();

    public override void Dispose()
    {
        base.Dispose();
        SoundEngine.Close();
        File.Delete(file);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_movie_shows_each_picture_in_its_time_and_ends(bool withSound)
    {
        WriteMovie(withSound);
        var player = new Node("movie").Add<MoviePlayer>();
        // A failed Prepare must leave the player fit for another.
        Assert.False(player.Prepare(file + ".missing"));
        Assert.True(player.Prepare(file));
        Until(() => player.IsReady);
        Assert.InRange(Shade(player), 0f, 0.1f);

        player.Play();
        // At 5.3 seconds the sixth picture is due, with grey 125 of 255, or about 0.49.
        Run(player, 5.3f);
        Assert.InRange(Shade(player), 0.4f, 0.6f);
        player.IsPaused = true;
        // Nine more seconds would pass the end if the pause did not hold the movie; the five after
        // it reach 10.3.
        Run(player, 9f);
        Assert.InRange(Shade(player), 0.4f, 0.6f);
        Assert.False(player.HasEnded);
        player.IsPaused = false;
        Run(player, 5f);
        Assert.True(player.HasEnded);
    }

    [Fact]
    public void A_movie_that_was_cut_off_is_none()
    {
        WriteMovie(true);
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^100]);
        Assert.False(new Node("movie").Add<MoviePlayer>().Prepare(file));
    }

    /// <summary>Ten pictures in ten seconds, from black to white.</summary>
    void WriteMovie(bool withSound)
    {
        // Shades rise by 25, from 0 to 225.
        var pictures = Enumerable.Range(0, 10).Select(static i =>
        {
            using var surface = SKSurface.Create(new SKImageInfo(16, 16));
            surface.Canvas.Clear(new SKColor((byte)(i * 25), (byte)(i * 25), (byte)(i * 25)));
            using var image = surface.Snapshot();
            return image.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray();
        }).ToList();
        var tone = new Recording(1);
        tone.Cut(10 * Recording.Rate);
        var wave = MadeWave.Of(tone);
        using var target = File.Create(file);
        MovieFile.Write(target, 16, 16, 1f, pictures, withSound ? CueSheetFile.Write([new(MovieFile.SoundName, wave.Wave)], _ => wave.Data, false).Sheet : []);
    }

    /// <summary>
    /// Grey has equal parts, so red is enough. JPEG is lossy, which is why callers compare with
    /// ranges.
    /// </summary>
    static float Shade(MoviePlayer player)
    {
        using var bitmap = SKBitmap.Decode(player.Picture!.EncodePng());
        return bitmap.GetPixel(8, 8).Red / 255f;
    }

    static void Run(MoviePlayer player, float seconds)
    {
        for (var frame = 0; frame < seconds * 30f; frame++)
        {
            Clock.Skip(1.0 / 30);
            Step();
            Until(() => Jobs.Open == 0);
        }
        Step();
    }

    /// <summary>
    /// Gives up after 100 seconds of real time. A whole frame is run only when no job is open.
    /// </summary>
    static new void Until(Func<bool> reached)
    {
        for (var end = Environment.TickCount64 + 100_000; !reached(); Thread.Sleep(1))
        {
            Assert.True(Environment.TickCount64 < end, "never came");
            Step(0);
            if (Jobs.Open == 0)
                Step();
        }
    }
}
