/*
 * Turns one line of effect text into a finished recording. Play walks the parts between
 * semicolons: Read takes each word after the instrument's name apart, Damp computes and shortens
 * its sound, and the result is mixed into two channels. The room goes over the whole mix once all
 * notes are in, then Trim cuts the quiet end. With a room the result keeps two channels; without
 * one Join makes it a single channel. Text that can't be read ends in a FormatException.
 */
using System.Globalization;

namespace Tomoshibi.Content.Sounds;

/// <summary>
/// A short sound as one line of text, in seconds: "mallet d5 a5@0.06*0.8; wind c4>c5:0.4; room 0.2". After a pitch come the
/// place it glides to, when it begins, how long it lasts and how strong it is.
/// </summary>
static class Effect
{
    public static Recording Play(string text, int seed)
    {
        var dry = new Recording(2);
        var send = 0f;
        // Runs on across all parts, so that each note gets a seed of its own.
        var number = 0;
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is ["room", var share])
            {
                send = Number(share);
                continue;
            }
            if (!Instruments.Has(words[0]))
                throw new FormatException($"no instrument {words[0]}");
            foreach (var word in words.Skip(1))
            {
                var (note, at, side) = Read(words[0], word, seed + number++);
                dry.Add(Damp(note), (int)(at * Recording.Rate), note.Force * (1f - side), note.Force * (1f + side));
            }
        }
        if (send > 0f)
        {
            const float seconds = 1.1f;
            // The tail needs its space first: 1.1 s * 0.7 adds 0.77 s. What is sent is a scaled
            // copy, so the room doesn't read the channels it adds to.
            dry.Grow(dry.Length + (int)(seconds * 0.7f * Recording.Rate));
            Room.Add([.. dry.Channels.Select(channel => channel.Select(value => value * send).ToArray())], dry.Channels, dry.Length, seconds);
        }
        var cut = Trim(dry);
        return send > 0f ? cut : Join(cut);
    }

    static (Note Note, float At, float Side) Read(string instrument, string word, int seed)
    {
        var (at, length, force, side, target) = (0f, 0.3f, 1f, 0f, float.NaN);
        var end = word.Length;
        for (var i = word.Length - 1; i > 0; i--)
        {
            if (!">@:*~".Contains(word[i]))
                continue;
            var value = word[(i + 1)..end];
            switch (word[i])
            {
                case '>': target = Pitch(value); break;
                case '@': at = Number(value); break;
                case ':': length = Number(value); break;
                case '*': force = Number(value); break;
                default: side = Number(value); break;
            }
            end = i;
        }
        return (new(instrument, Pitch(word[..end]), length, force, target, seed), at, side);
    }

    static float Pitch(string name) => Note.PitchOf(name) ?? throw new FormatException($"no pitch {name}");

    static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"no number {word}");

    /// <summary>A hand on what would ring on: short sounds follow each other fast.</summary>
    public static ReadOnlySpan<float> Damp(in Note note)
    {
        const float seconds = 0.12f;
        var sound = Instruments.Play(note);
        // With a length of 0.3 s, a bell is damped from 0.75 s on and a mallet from 0.3 s.
        var from = (int)(note.Length * (note.Instrument is "bell" or "bowl" or "harp" ? 2.5f : 1f) * Recording.Rate);
        // After twelve of these times a hundredth of a thousandth is left.
        var end = Math.Min(sound.Length, from + (int)(12f * seconds * Recording.Rate));
        var fall = MathF.Exp(-1f / (seconds * Recording.Rate));
        var level = 1f;
        for (var i = from; i < end; i++)
            sound[i] *= level *= fall;
        return sound.AsSpan(0, end);
    }

    /// <summary>Takes away the end that nobody hears.</summary>
    static Recording Trim(Recording sound)
    {
        var loudest = sound.Channels.Max(channel => channel.Max(MathF.Abs));
        var end = sound.Length;
        // The limit is about 48 dB below the peak, and all channels must be under it. In silence
        // the peak is 0, nothing is less, and the length stays.
        while (end > 1 && sound.Channels.All(channel => Math.Abs(channel[end - 1]) < loudest * 0.004f))
            end--;
        sound.Cut(end);
        // The cut may leave a step that clicks, so the last 20 ms go down to 0 in a straight line.
        var fade = Math.Min(end, Recording.Rate / 50);
        foreach (var channel in sound.Channels)
            for (var i = 0; i < fade; i++)
                channel[end - 1 - i] *= i / (float)fade;
        return sound;
    }

    static Recording Join(Recording sound)
    {
        var joined = new Recording(1);
        joined.Add([.. sound.Channels[0].Zip(sound.Channels[1], static (left, right) => (left + right) / 2f)], 0, 1f, 1f);
        return joined;
    }
}
