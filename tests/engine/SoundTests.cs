/*
 * Tests sound in two ways: through SoundSource, where only the skipped clock moves playbacks on,
 * and through a Mixer, whose samples are looked at one by one. Both take their cues from one sheet
 * that MakeSheet builds once for the class; it is added to the SoundEngine before each test, and
 * the engine is closed afterwards. Listen collects what a mixer gives out and waits for decoding
 * after every block.
 */
using Tomoshibi.Content.Sounds;

namespace Tomoshibi.Tests;

public sealed class SoundTests : Stage
{
    const float Second = 1f;

    public SoundTests() => SoundEngine.AddSheet("test", Sheet);

    public override void Dispose()
    {
        SoundEngine.Close();
        base.Dispose();
    }

    /// <summary>A tone of 440 Hz that ends after a second, as "end", one that goes on, as "loop", and the same as long as music.</summary>
    static readonly byte[] Sheet = MakeSheet();

    static byte[] MakeSheet()
    {
        var tone = new Recording(1);
        tone.Add([.. Enumerable.Range(0, Recording.Rate).Select(i => 0.5f * MathF.Sin(MathF.Tau * 440f * i / Recording.Rate))], 0, 1f, 1f);
        var end = MadeWave.Of(tone);
        // Looped from a quarter to three quarters of a second: that is 220 whole waves of 440 Hz,
        // so the seam has no jump of its own. The ten seconds of the long loop hold 4400.
        var loop = MadeWave.Of(tone, Recording.Rate / 4, Recording.Rate * 3 / 4);
        var music = new Recording(1);
        music.Add([.. Enumerable.Range(0, 16 * Recording.Rate).Select(i => 0.5f * MathF.Sin(MathF.Tau * 440f * i / Recording.Rate))], 0, 1f, 1f);
        var song = MadeWave.Of(music);
        var endless = MadeWave.Of(music, Recording.Rate * 2, Recording.Rate * 12);
        // The sheet's writer asks for the data of a wave by the wave itself, so whatever is listed
        // in the sheet must also be in this array.
        var made = (MadeWave[])[end, loop, song, endless];
        return CueSheetFile.Write([new("end", end.Wave), new("loop", loop.Wave) { Category = 1 }, new("song", song.Wave), new("endless song", endless.Wave)],
            wave => Array.Find(made, one => one.Wave == wave)!.Data, withCompanion: false).Sheet;
    }

    [Fact]
    public void Without_a_device_sounds_take_their_time()
    {
        var source = new Node("source").Add<SoundSource>();
        source.SheetName = "test";
        var end = source.Play("end");
        var loop = source.Play("loop");
        Clock.Skip(0.9);
        Assert.Equal((PlaybackStatus.Playing, PlaybackStatus.Playing), (end.Status, loop.Status));
        Assert.InRange(SoundEngine.Loudness(0), 0.5f, 1f);

        end.Pause(true);
        Clock.Skip(5);
        // Five seconds pass without using up the sound. It stands at 0.9 and is over only after
        // 0.2 more, while the loop goes on.
        Assert.Equal(PlaybackStatus.Playing, end.Status);
        end.Pause(false);
        Clock.Skip(0.2);
        Assert.Equal((PlaybackStatus.Removed, PlaybackStatus.Playing), (end.Status, loop.Status));

        var paused = source.Play("end");
        Clock.Skip(0.5);
        source.Pause(true);
        // Playing on a paused source sets the earlier sound going again: 0.5 and 0.6 seconds take
        // it past its end.
        source.Play("end");
        Clock.Skip(0.6);
        Assert.Equal(PlaybackStatus.Removed, paused.Status);

        source.Stop();
        Assert.Equal(PlaybackStatus.Removed, loop.Status);
        // An unknown cue still gives a playback, one that is already over.
        Assert.Equal(PlaybackStatus.Removed, source.Play("missing").Status);
    }

    /// <summary>
    /// 1200 cents are an octave, which doubles the speed and halves the length. Loops are heard to
    /// the end of the listening time; the endless song outlasts its 16 recorded seconds.
    /// </summary>
    [Theory]
    [InlineData("end", 0f, Second)]
    [InlineData("end", 1200f, Second / 2)]
    [InlineData("loop", 0f, 3f)]
    [InlineData("loop", 700f, 3f)]
    [InlineData("song", 0f, 16f)]
    [InlineData("song", 1200f, 8f)]
    [InlineData("endless song", 0f, 25f)]
    public void What_is_mixed_is_whole_smooth_and_as_long_as_announced(string cue, float cents, float seconds)
    {
        var mixer = new Mixer { IsHeard = true };
        mixer.Start(SoundEngine.Sheet("test")!.Find(cue)!, 1f, cents);
        var heard = Listen(mixer, Math.Max(3f, seconds));

        // The most that a sine of this height and pitch can change from one sample to the next. A
        // larger jump means a click or a gap, a much smaller one a wrong pitch.
        var steepest = 0.5f * MathF.Tau * 440f * MathF.Pow(2f, cents / 1200f) / Recording.Rate;
        var jump = heard.Zip(heard.Skip(1), static (left, right) => Math.Abs(left - right)).Max();
        Assert.InRange(jump, steepest * 0.8f, steepest * 1.3f);
        // The last sample above 0.05 marks the end of the sound.
        Assert.InRange(Array.FindLastIndex(heard, static value => Math.Abs(value) > 0.05f) / (float)Recording.Rate, seconds - 0.02f, seconds + 0.02f);
    }

    [Fact]
    public void Many_loud_sounds_never_clip_and_a_stop_does_not_click()
    {
        var mixer = new Mixer { IsHeard = true };
        var ids = Enumerable.Range(0, 32).Select(_ => mixer.Start(SoundEngine.Sheet("test")!.Find("loop")!, 1f)).ToArray();
        // 32 equal waves of 0.5 would add up to 16, so the mixer has to hold them below 1 without
        // making them quiet.
        Assert.InRange(Listen(mixer, 0.5f).Max(), 0.5f, 0.99f);
        foreach (var id in ids)
            mixer.Stop(id);
        var rest = Listen(mixer, 0.5f);
        Assert.Equal(0f, rest[^1]);
        // A hard cut would show here as one large step between neighbours.
        Assert.True(rest.Zip(rest.Skip(1), static (left, right) => Math.Abs(left - right)).Max() < 0.15f);
    }

    [Fact]
    public void Nothing_is_heard_of_a_window_that_is_put_away()
    {
        var mixer = new Mixer { IsHeard = true };
        mixer.Start(SoundEngine.Sheet("test")!.Find("loop")!, 1f);
        Assert.True(Listen(mixer, 0.5f).Max() > 0.1f);
        Frame.Pause(true);
        // Only the last sample is asked for, which leaves room for a fade.
        Assert.Equal(0f, Listen(mixer, 0.5f)[^1]);
        Frame.Pause(false);
        Assert.True(Listen(mixer, 0.5f).Max() > 0.1f);
    }

    /// <summary>The left side, after everything has been decoded.</summary>
    static float[] Listen(Mixer mixer, float seconds)
    {
        var block = new float[960];
        var heard = new List<float>();
        while (heard.Count < seconds * Recording.Rate)
        {
            mixer.Mix(block);
            AwaitJobs();
            // Left and right samples take turns in the block, so every second one is the left
            // side.
            for (var i = 0; i < block.Length; i += 2)
                heard.Add(block[i]);
        }
        return [.. heard];
    }
}
