/*
 * Reads a movie script into its size, rate, score and a list of shots with their drawings and
 * words. The constructor hands the words of a line to Read, which picks a case by the first word
 * and by whether the rest has the right form. The order of lines matters: drawings and words go to
 * the latest shot, and a sway to the latest drawing in it. A line that fits no case, or a script
 * without a shot, ends in a ContentException.
 */
using System.Globalization;

namespace Tomoshibi.Content.Movies;

/// <summary>A movie as its text tells it; content/movies/README.md explains the words.</summary>
sealed class MovieScript
{
    public readonly record struct Place(float X, float Y, float Scale, float Opacity)
    {
        public static Place Between(Place from, Place to, float part)
        {
            // Eased, so that nothing starts or stops hard.
            part = part * part * (3f - 2f * part);
            float Mix(float a, float b) => a + (b - a) * part;
            // Opacity runs three times as fast as the move and is done at an eased part of a
            // third. A quarter of the way eases to 0.156, where a drawing that appears from 0 to 1
            // is already at 0.47.
            return new(Mix(from.X, to.X), Mix(from.Y, to.Y), Mix(from.Scale, to.Scale),
                Math.Clamp(from.Opacity + (to.Opacity - from.Opacity) * Math.Min(1f, part * 3f), 0f, 1f));
        }
    }

    public sealed record Drawing(string Name, Place From, Place To)
    {
        public float Sway { get; set; }
        /// <summary>
        /// MovieMaker divides by this even without a sway, so it starts at 1 and the angle comes to
        /// 0.
        /// </summary>
        public float SwaySeconds { get; set; } = 1f;
    }

    public sealed record Words(string Text, float X, float Y, float Size, float From, float To);

    /// <summary>
    /// Two shots of the same length still aren't equal, since their lists compare by reference.
    /// MovieMaker relies on this to tell the last shot from the others.
    /// </summary>
    public sealed record Shot(float Length)
    {
        public List<Drawing> Drawings { get; } = [];
        public List<Words> Words { get; } = [];
    }

    public int Width { get; private set; } = 800;
    public int Height { get; private set; } = 450;
    public int Rate { get; private set; } = 15;
    public string? Score { get; private set; }
    public float SoundStart { get; private set; }
    public List<Shot> Shots { get; } = [];
    /// <summary>
    /// Melting adds nothing, since it takes place within the following shot.
    /// </summary>
    public float Length => Shots.Sum(static shot => shot.Length);

    public MovieScript(string file)
    {
        var line = 0;
        foreach (var text in File.ReadLines(file))
        {
            line++;
            var words = text.StartsWith('#') ? [] : text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && !Read(words))
                throw ContentException.At(file, line, $"not understood: {text.Trim()}");
        }
        if (Shots.Count == 0)
            throw ContentException.At(file, line, "a movie without a shot");
    }

    bool Read(string[] words)
    {
        switch (words)
        {
            case ["size", ..] when Numbers(words[1..]) is [var width, var height, var rate]:
                (Width, Height, Rate) = ((int)width, (int)height, (int)rate);
                return true;
            case ["sound", var score, ..] when Numbers(words[2..]) is [var start, ..]:
                (Score, SoundStart) = (score, start);
                return true;
            case ["shot", var length] when Numbers([length]) is [var seconds]:
                Shots.Add(new(seconds));
                return true;
            // In "draw c00012 100 200 1 > 300 200 1 0.5" the sign is at 5, so words 2 to 4 are the
            // first place and those from 6 on the last. Opacity is 1 where it is left out.
            case ["draw", var name, ..] when Shots.Count > 0 && Array.IndexOf(words, ">") is > 0 and var middle
                && PlaceOf(words[2..middle]) is { } from && PlaceOf(words[(middle + 1)..]) is { } to:
                Shots[^1].Drawings.Add(new(name, from, to));
                return true;
            case ["sway", ..] when Shots.Count > 0 && Shots[^1].Drawings.Count > 0 && Numbers(words[1..]) is [var degrees, var period]:
                (Shots[^1].Drawings[^1].Sway, Shots[^1].Drawings[^1].SwaySeconds) = (degrees, period);
                return true;
            // The text can't hold spaces, since the line was split at them: a second word would
            // spoil the five numbers and the line would be refused.
            case ["words", var said, ..] when Shots.Count > 0 && Numbers(words[2..]) is [var x, var y, var size, var begin, var end]:
                Shots[^1].Words.Add(new(said, x, y, size, begin, end));
                return true;
            default: return false;
        }
    }

    static Place? PlaceOf(string[] words) => Numbers(words) switch
    {
        [var x, var y, var scale] => new(x, y, scale, 1f),
        [var x, var y, var scale, var opacity] => new(x, y, scale, opacity),
        _ => null,
    };

    /// <summary>
    /// Null as soon as one word isn't a number. No words give an empty array, which fits none of
    /// the patterns that callers test.
    /// </summary>
    static float[]? Numbers(string[] words)
    {
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return numbers;
    }
}
