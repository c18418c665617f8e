/*
 * Adds one voice to a block of left and right samples in turn, on top of what is there already. A
 * voice with a song is left to that song; other voices are cut into runs that stop at the block's
 * end, the loop's end or the last usable decoded frame. Each run goes through a plain copy or
 * through the curve, and the voice's position then moves on by what was used.
 */
namespace Tomoshibi.Engine;

/// <summary>The inner loops of the mixer.</summary>
static class Tracks
{
    const float Scale = 1f / 32768f;

    /// <summary>Adds one voice to a block while its gains slide to the new ones. False when it has ended.</summary>
    public static bool Add(Voice voice, Span<float> block, float left, float right)
    {
        var frames = block.Length / 2;
        // Frames of the wave for each frame of output: at speed 1, a wave of half the mixer's rate
        // steps by 0.5.
        var step = voice.Speed * voice.Cue.Wave.Rate / Mixer.Rate;
        var gainLeft = voice.Left * Scale;
        var gainRight = voice.Right * Scale;
        var slideLeft = (left * Scale - gainLeft) / frames;
        var slideRight = (right * Scale - gainRight) / frames;
        if (voice.Song is { } song)
        {
            var goesOn = song.Add(block, step, gainLeft, gainRight, slideLeft, slideRight);
            voice.Position = song.Position;
            return goesOn;
        }

        var samples = voice.Samples!;
        var end = voice.IsEndless ? voice.LoopEnd : samples.Frames;
        for (var done = 0; done < frames;)
        {
            // Not decoded that far yet: the sound waits.
            var ready = samples.Ready;
            // Two frames are held back during decoding because the curve looks two ahead: with
            // 8192 ready the border is 8190, so the last place, 8189, reads up to 8191.
            var border = ready < samples.Frames ? Math.Min(end, ready - 2) : end;
            if (voice.Position >= border)
            {
                if (border < end)
                    return true;
                if (!voice.IsEndless)
                    return false;
                // Keeps what went past the end, so the loop has no jump: with a loop from 100 to
                // 500, 500.5 becomes 100.5.
                voice.Position = voice.LoopStart + (voice.Position - voice.LoopEnd) % (voice.LoopEnd - voice.LoopStart);
                continue;
            }

            // Rounded up to count each place before the border: from 8.5 to 10 by 0.5 gives three,
            // 8.5, 9 and 9.5.
            var count = Math.Min(frames - done, (int)Math.Ceiling((border - voice.Position) / step));
            var part = block.Slice(done * 2, count * 2);
            var startLeft = gainLeft + slideLeft * done;
            var startRight = gainRight + slideRight * done;
            // Only whole places at step 1 fall exactly on frames and need no curve.
            if (step == 1.0 && voice.Position == Math.Floor(voice.Position))
                AddPlain(samples, (int)voice.Position, part, startLeft, startRight, slideLeft, slideRight);
            else
                AddBetween(voice, samples, step, part, startLeft, startRight, slideLeft, slideRight);
            voice.Position += count * step;
            done += count;
        }
        return true;
    }

    static void AddPlain(Samples samples, int from, Span<float> block, float left, float right, float slideLeft, float slideRight)
    {
        // Zero for one channel, so both sides hear the same sample.
        var second = samples.Channels - 1;
        var source = samples.Data.AsSpan(from * samples.Channels, block.Length / 2 * samples.Channels);
        for (int i = 0, s = 0; i + 1 < block.Length; i += 2, s += second + 1)
        {
            block[i] += source[s] * left;
            block[i + 1] += source[s + second] * right;
            left += slideLeft;
            right += slideRight;
        }
    }

    /// <summary>Another speed: a curve through four neighbours.</summary>
    static void AddBetween(Voice voice, Samples samples, double step, Span<float> block, float left, float right, float slideLeft, float slideRight)
    {
        var data = samples.Data;
        var channels = samples.Channels;
        var second = channels - 1;
        var position = voice.Position;
        var last = voice.IsEndless ? voice.LoopEnd - 1 : samples.Frames - 1;
        var loop = voice.IsEndless ? voice.LoopEnd - voice.LoopStart : 0;
        for (var i = 0; i + 1 < block.Length; i += 2, position += step)
        {
            var middle = (int)position;
            var part = (float)(position - middle);
            var a = Math.Max(0, middle - 1) * channels;
            var b = middle * channels;
            var c = Near(middle + 1, last, loop) * channels;
            var d = Near(middle + 2, last, loop) * channels;
            block[i] += Curve(data[a], data[b], data[c], data[d], part) * left;
            block[i + 1] += Curve(data[a + second], data[b + second], data[c + second], data[d + second], part) * right;
            left += slideLeft;
            right += slideRight;
        }
    }

    /// <summary>
    /// Past the last frame a loop goes on from its start, as it will be heard: with a loop from 100
    /// to 500, 500 becomes 100. Without a loop the last frame is repeated.
    /// </summary>
    static int Near(int index, int last, int loop) => index <= last ? index : loop > 0 ? Math.Max(0, index - loop) : last;

    /// <summary>
    /// Gives b at part 0 and c at part 1, so neighbouring stretches meet: 0, 10, 20, 30 at 0.5
    /// gives 15.
    /// </summary>
    internal static float Curve(float a, float b, float c, float d, float part) =>
        b + 0.5f * part * (c - a + part * (2f * a - 5f * b + 4f * c - d + part * (3f * (b - c) + d - a)));
}
