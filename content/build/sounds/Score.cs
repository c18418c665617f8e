/*
 * Turns the text of a piece into sections of tones, measured in beats, which Performer later
 * places in time. The constructor reads line by line; the current section and the line number are
 * shared by the reading methods, and faults name that line. Order in the text matters: a part must
 * be declared before its notes, a section before it is played, and chords before the patterns
 * built on them. Changes are applied last, to the finished tones.
 */
using System.Globalization;

namespace Tomoshibi.Content.Sounds;

/// <summary>
/// A piece of music as text. Sections hold one chord a bar and a line for each part: either notes ("d5:2 f5:1 |") or,
/// after "~", a pattern of chord tones that every bar repeats ("~ 1 5 8 10"); "close" is a whole chord that moves little from the last.
/// </summary>
sealed class Score
{
    /// <summary>
    /// A record compares by all its values, and parts serve as dictionary keys here and as groups
    /// in Performer. So the settings must not change once ReadPart is done, or the entries would no
    /// longer be found.
    /// </summary>
    public sealed record Part(string Name, string Instrument)
    {
        public float Level { get; set; } = -8f;
        public float Pan { get; set; }
        public float Room { get; set; } = 0.25f;
        public float Echo { get; set; }
        public float Low { get; set; } = 50f;
        public float Shift { get; set; }
    }

    /// <summary>In beats from the section's beginning.</summary>
    public readonly record struct Tone(Part Part, double At, double Length, float Pitch, float Force);

    /// <summary>
    /// The number of chords is also the section's length in bars, so even a section with nothing
    /// but written notes needs them. Tones stand in the order they were read, not in order of time.
    /// </summary>
    public sealed class Section
    {
        public List<Chord> Chords { get; } = [];
        public List<Tone> Tones { get; } = [];
    }

    readonly Dictionary<string, Section> sections = [];
    readonly Dictionary<string, Part> parts = [];
    /// <summary>
    /// The last "close" chord of each part. It is kept across sections, so the first bar of a new
    /// pattern moves on from the pattern read before it.
    /// </summary>
    readonly Dictionary<Part, float[]> closeChords = [];
    readonly string file;
    Section? section;
    int line;

    public double Tempo { get; private set; } = 72;
    public int Beats { get; private set; } = 4;
    public float Swing { get; private set; }
    public float RoomSeconds { get; private set; } = 2.4f;
    public bool Loops { get; private set; } = true;
    /// <summary>
    /// Sections in playing order; one that is played twice is the same object twice.
    /// </summary>
    public List<Section> Course { get; } = [];

    /// <param name="changes">The same piece in another dress: "tempo 138", "shift 2" in half-tones, "without drum flute".</param>
    public Score(string file, string text, params string[] changes)
    {
        this.file = file;
        // The beat at which each part's notes stopped in each section, so that a part can go on in
        // a further line.
        var cursors = new Dictionary<(Section, Part), double>();
        foreach (var raw in text.Split('\n'))
        {
            line++;
            // A line is a comment when "#" is its very first character; elsewhere the sign belongs
            // to sharps such as "f#4". Splitting at "\r" copes with Windows line ends.
            var words = raw.StartsWith('#') ? [] : raw.Split((char[])[' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0)
                Read(words, cursors);
        }
        if (Course.Count == 0)
            throw Fault("nothing is played");
        // After reading, so that a new tempo wins over the text's own and a shift reaches the
        // tones of patterns too.
        Change(changes);
    }

    void Change(string[] changes)
    {
        // The cases move i past their own arguments: "shift 2 without drum flute" is two changes,
        // not five.
        for (var i = 0; i < changes.Length; i++)
            switch (changes[i])
            {
                case "tempo" when i + 1 < changes.Length: Tempo = Number(changes[++i]); break;
                case "shift" when i + 1 < changes.Length:
                    var shift = Number(changes[++i]);
                    // Going through the named sections and not through Course shifts a section
                    // once, however often it is played. Drum, wood and brush keep their pitch.
                    foreach (var part in sections.Values)
                        for (var tone = 0; tone < part.Tones.Count; tone++)
                            if (part.Tones[tone].Part.Instrument is not ("drum" or "wood" or "brush"))
                                part.Tones[tone] = part.Tones[tone] with { Pitch = part.Tones[tone].Pitch + shift };
                    break;
                case "without":
                    // Takes names as long as they are known parts. The first other word is read as
                    // the next change, so a misspelt part ends in the fault below.
                    while (i + 1 < changes.Length && parts.TryGetValue(changes[i + 1], out var silent))
                    {
                        foreach (var played in sections.Values)
                            played.Tones.RemoveAll(tone => tone.Part == silent);
                        i++;
                    }
                    break;
                default: throw Fault($"no change {changes[i]}");
            }
    }

    void Read(string[] words, Dictionary<(Section, Part), double> cursors)
    {
        switch (words)
        {
            // A tempo of zero or less does not match, since Performer divides by it; the line then
            // falls through to the default case.
            case ["tempo", var number] when Number(number) is > 0f and var tempo: Tempo = tempo; break;
            case ["beats", var number]: Beats = (int)Number(number); break;
            case ["swing", var number]: Swing = Number(number); break;
            case ["room", var number]: RoomSeconds = Number(number); break;
            case ["once"]: Loops = false; break;
            case ["part", _, _, ..]: ReadPart(words); break;
            case ["section", var name]: sections[name] = section = new(); break;
            case ["chords", .. var chords] when section is not null:
                // Bar lines between chords are for the eye; each chord is a bar of its own.
                section.Chords.AddRange(chords.Where(static word => word != "|").Select(word => Chord.Parse(word) ?? throw Fault($"no chord {word}")));
                break;
            case ["play", .. var names]:
                // Looks sections up at once, but keeps the objects, so tones added to them further
                // down are still heard.
                Course.AddRange(names.Select(name => sections.GetValueOrDefault(name) ?? throw Fault($"no section {name}")));
                break;
            default:
                var part = parts.GetValueOrDefault(words[0]) ?? throw Fault($"not understood: {string.Join(' ', words)}");
                if (section is null)
                    throw Fault("notes outside a section");
                if (words.Length > 1 && words[1] == "~")
                    ReadPattern(section, part, words[2..]);
                else
                    cursors[(section, part)] = ReadNotes(section, part, words[1..], cursors.GetValueOrDefault((section, part)));
                break;
        }
    }

    void ReadPart(string[] words)
    {
        var part = parts[words[1]] = new(words[1], words[2]);
        if (!Instruments.Has(part.Instrument))
            throw Fault($"no instrument {part.Instrument}");
        // Settings come in pairs of name and value behind the part's name and instrument.
        for (var i = 3; i + 1 < words.Length; i += 2)
            switch (words[i])
            {
                case "level": part.Level = Number(words[i + 1]); break;
                case "pan": part.Pan = Number(words[i + 1]); break;
                case "room": part.Room = Number(words[i + 1]); break;
                case "echo": part.Echo = Number(words[i + 1]); break;
                // Given as a pitch name and stored as a number: "c3" becomes 48.
                case "low": part.Low = Note.PitchOf(words[i + 1]) ?? throw Fault($"no pitch {words[i + 1]}"); break;
                case "shift": part.Shift = Number(words[i + 1]); break;
                default: throw Fault($"no setting {words[i]}");
            }
    }

    /// <summary>Notes one after the other: "a4" lasts as long as the one before, "a4:2" two beats, "." is a rest, "_" holds on.</summary>
    double ReadNotes(Section section, Part part, string[] words, double at)
    {
        // Each line starts again at one beat, whatever the line before ended with.
        var length = 1.0;
        foreach (var word in words)
        {
            if (word == "|")
            {
                // At a bar line the position must be a whole number of bars, with a little
                // tolerance for lengths such as thirds. With 4 beats, 8 passes; 7.5 is 1.875 bars
                // and is reported as ending at beat 3.5.
                if (Math.Abs(at / Beats - Math.Round(at / Beats)) > 0.001)
                    throw Fault($"a bar of {part.Name} ends at beat {at % Beats}");
                continue;
            }
            var (name, force) = TakeForce(word, out var given);
            length = given ?? length;
            if (name == "_")
            {
                // Searched from the end, because tones of other parts may stand behind this part's
                // last one. When there is none, the sign passes time like a rest.
                for (var i = section.Tones.Count - 1; i >= 0; i--)
                    if (section.Tones[i].Part == part)
                    {
                        section.Tones[i] = section.Tones[i] with { Length = section.Tones[i].Length + length };
                        break;
                    }
            }
            else if (name != ".")
                foreach (var pitch in name.Split('+'))
                    section.Tones.Add(new(part, at, length, (Note.PitchOf(pitch) ?? throw Fault($"no pitch {pitch}")) + part.Shift, force));
            at += length;
        }
        return at;
    }

    void ReadPattern(Section section, Part part, string[] words)
    {
        var steps = words.Select(word => (Word: TakeForce(word, out var length), Length: length)).ToList();
        // Without any given length the steps share the bar: four steps in 4 beats last 1 each,
        // three last 1.33. As soon as one step has a length, they count from 1 beat and each
        // length holds until the next.
        var even = steps.All(step => step.Length is null) ? (double)Beats / steps.Count : 1.0;
        for (var bar = 0; bar < section.Chords.Count; bar++)
        {
            var at = 0.0;
            var length = even;
            foreach (var (word, given) in steps)
            {
                length = given ?? length;
                // An "x" is struck at the part's low pitch, without its shift, and needs nothing
                // from the chord.
                if (word.Name == "x")
                    section.Tones.Add(new(part, bar * Beats + at, length, part.Low, word.Force));
                else if (word.Name == "close")
                {
                    const float aboveLow = 4f;
                    // The part's previous chord goes in and the new one replaces it for the next
                    // bar; the first time there is none. Both are kept without the shift, which is
                    // added to the tones alone.
                    var chord = closeChords[part] = section.Chords[bar].Close(part.Low + aboveLow, closeChords.GetValueOrDefault(part));
                    foreach (var pitch in chord)
                        section.Tones.Add(new(part, bar * Beats + at, length, pitch + part.Shift, word.Force));
                }
                else if (word.Name != ".")
                    foreach (var degree in word.Name.Split('+'))
                        section.Tones.Add(new(part, bar * Beats + at, length,
                            section.Chords[bar].Degree(int.TryParse(degree, out var number) ? number : throw Fault($"no chord tone {degree}"), part.Low)
                                + part.Shift, word.Force));
                at += length;
            }
            // A pattern may end early and leave the bar silent, but must not run into the next
            // bar, where it begins anew.
            if (at > Beats + 0.001)
                throw Fault($"the pattern of {part.Name} is {at} beats long");
        }
    }

    (string Name, float Force) TakeForce(string word, out double? length)
    {
        length = null;
        var force = 1f;
        // Marks stand at the very end, behind the length, and multiply: "d5:2!!" gives force 1.69,
        // length 2 and the name "d5". A single character is left alone.
        for (; word.Length > 1 && word[^1] is '!' or '?'; word = word[..^1])
            force *= word[^1] == '!' ? 1.3f : 0.7f;
        if (word.IndexOf(':') is > 0 and var colon)
        {
            length = Number(word[(colon + 1)..]);
            word = word[..colon];
        }
        return (word, force);
    }

    /// <summary>
    /// The invariant culture makes "0.5" the same number on every machine.
    /// </summary>
    float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Fault($"no number {word}");

    ContentException Fault(string what) => ContentException.At(file, line, what);
}
