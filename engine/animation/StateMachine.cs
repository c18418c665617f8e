using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Tomoshibi.Engine;

/// <summary>
/// The data of an <see cref="Animator"/>, as "content/machines" holds it:
/// <code>
/// &lt;machine>
///   &lt;state name="CloseLoop" pose="Close">&lt;go to="Open" on="Open"/>&lt;/state>
///   &lt;state name="Open" then="OpenLoop">
///     &lt;move path="Frame" field="CanvasGroup.Alpha" keys="0: 0 Out; 0.2: 1"/>
///     &lt;call at="0.2" method="OnOpened"/>
///   &lt;/state>
///   …
///   &lt;any to="Close" on="ForceClose"/>
/// &lt;/machine>
/// </code>
/// The first state is the one that a machine begins in. A field that a state does not move stands as at the end of its "pose",
/// else as in the first state, else as the object had it. With adds="true" a value comes on top of what the object has,
/// and is 0 in states that do not name it.
/// A way leads on at the state's end, or at "after" (parts of its length), or, with "on" and "when" alone, at once; "over" seconds blend.
/// </summary>
public sealed class StateMachine
{
    internal sealed record Field(string Path, string Member, bool Adds);
    internal readonly record struct Key(float Time, Vector4 Number, string Text, KeyCurve Curve);
    internal sealed record Call(float At, string Method, string Argument);
    internal readonly record struct Condition(string Name, char Test, float Value);
    internal sealed record Way(string To, string[] Triggers, Condition[] Conditions, float After, float Over);

    internal sealed class State
    {
        internal required string Name;
        internal required int Hash;
        internal required float Length;
        internal required bool Loops;
        internal required string Pose;
        internal required Call[] Calls;
        internal required Way[] Ways;
        /// <summary>One for each field of the machine; null leaves it as the object had it.</summary>
        internal Key[]?[] Moves = [];
    }

    internal State[] States { get; private init; } = [];
    internal Field[] Fields { get; private init; } = [];
    internal Way[] FromAny { get; private init; } = [];

    StateMachine() { }

    /// <summary>Brings a machine without a file; it goes before one of that name.</summary>
    public static void Define(string name, string xml) => MotionFiles.Define("machines", name, Read(XElement.Parse(xml, LoadOptions.SetLineInfo)));

    internal static StateMachine? Find(string name) => MotionFiles.Find("machines", name, Read);

    internal static int HashOf(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    internal State? StateOf(int hash) => Array.Find(States, state => state.Hash == hash);
    internal State? StateOf(string name) => Array.Find(States, state => state.Name == name);

    internal static StateMachine Read(XElement root)
    {
        var fields = new List<Field>();
        var states = new List<State>();
        var moves = new List<Dictionary<int, Key[]>>();
        foreach (var element in root.Elements("state"))
        {
            var own = new Dictionary<int, Key[]>();
            foreach (var move in element.Elements("move"))
            {
                var field = new Field(move.Text("path"), move.Text("field"), move.Flag("adds"));
                if (fields.IndexOf(field) is var index && index < 0)
                {
                    index = fields.Count;
                    fields.Add(field);
                }
                own[index] = move.Attribute("value") is { } still ? [KeyOf(move, 0f, still.Value)] : ReadKeys(move);
            }
            var calls = element.Elements("call").Select(call => new Call(call.Number("at"), call.Text("method"), call.Text("text")))
                .OrderBy(call => call.At).ToArray();
            var length = element.Number("length", Math.Max(own.Values.Select(keys => keys[^1].Time).Append(0f).Max(), calls.Length > 0 ? calls[^1].At : 0f));
            var ways = element.Elements("go").Select(ReadWay).ToList();
            if (element.Text("then") is { Length: > 0 } next)
                ways.Add(new(next, [], [], 1f, 0f));
            var name = element.Text("name");
            states.Add(new()
            {
                Name = name,
                Hash = HashOf(name),
                Length = length > 0f ? length : 1f,
                Loops = element.Flag("loops"),
                Pose = element.Text("pose"),
                Calls = calls,
                Ways = [.. ways],
            });
            moves.Add(own);
        }
        if (states.Count == 0)
            throw MotionFiles.Fault(root, "a machine has at least one state");

        var machine = new StateMachine { States = [.. states], Fields = [.. fields], FromAny = [.. root.Elements("any").Select(ReadWay)] };
        for (var i = 0; i < states.Count; i++)
            states[i].Moves = [.. Enumerable.Range(0, fields.Count).Select(field => machine.MoveOf(moves, i, field))];
        foreach (var way in root.Descendants().Where(static element => element.Name.LocalName is "go" or "any"))
            if (machine.StateOf(way.Text("to")) is null)
                throw MotionFiles.Fault(way, $"there is no state \"{way.Text("to")}\"");
        foreach (var named in root.Elements("state")
            .SelectMany(static state => (XAttribute?[])[state.Attribute("then"), state.Attribute("pose")]).OfType<XAttribute>())
            if (machine.StateOf(named.Value) is null)
                throw MotionFiles.Fault(named, $"there is no state \"{named.Value}\"");
        return machine;
    }

    Key[]? MoveOf(List<Dictionary<int, Key[]>> moves, int state, int field)
    {
        if (moves[state].TryGetValue(field, out var own))
            return own;
        if (Fields[field].Adds)
            return [default];
        var index = state;
        for (var steps = 0; steps < States.Length && States[index].Pose != ""; steps++)
        {
            index = Array.FindIndex(States, other => other.Name == States[index].Pose);
            if (index < 0)
                break;
            if (moves[index].TryGetValue(field, out var posed))
                return [posed[^1] with { Time = 0f }];
        }
        return state != 0 && MoveOf(moves, 0, field) is { } first ? [first[0] with { Time = 0f }] : null;
    }

    static Way ReadWay(XElement element)
    {
        string[] triggers = [.. Parts(element.Text("on"), ',')];
        Condition[] conditions = [.. Parts(element.Text("when"), ',').Select(part => ReadCondition(element, part))];
        var after = element.Number("after", triggers.Length + conditions.Length > 0 ? 0f : 1f);
        return new(element.Text("to"), triggers, conditions, after, element.Number("over"));
    }

    static Condition ReadCondition(XElement element, string text)
    {
        if (text.IndexOfAny(['=', '<', '>']) is var at && at < 0)
            return text.StartsWith('!') ? new(text[1..], '=', 0f) : new(text, '!', 0f);
        if (!float.TryParse(text[(at + 1)..], CultureInfo.InvariantCulture, out var value))
            throw MotionFiles.Fault(element, $"\"{text}\" is no condition");
        return new(text[..at].Trim(), text[at], value);
    }

    /// <summary>"time: value Curve; time: value": the curve leads on to the next key.</summary>
    static Key[] ReadKeys(XElement element)
    {
        var keys = new List<Key>();
        foreach (var part in Parts(element.Text("keys"), ';'))
        {
            var colon = part.IndexOf(':');
            if (colon < 0 || !float.TryParse(part[..colon], CultureInfo.InvariantCulture, out var time) || (keys.Count > 0 && time < keys[^1].Time))
                throw MotionFiles.Fault(element, $"\"{part}\" is no key, or stands too late");
            keys.Add(KeyOf(element, time, part[(colon + 1)..].Trim()));
        }
        return keys.Count > 0 ? [.. keys] : throw MotionFiles.Fault(element, "a move has keys or a value");
    }

    static Key KeyOf(XElement element, float time, string text)
    {
        var curve = KeyCurve.Linear;
        if (text.LastIndexOf(' ') is var space and > 0 && Enum.TryParse(text[(space + 1)..], out KeyCurve named))
            (curve, text) = (named, text[..space].Trim());
        // There is nothing between yes and no.
        if (text is "true" or "false")
            curve = KeyCurve.Hold;
        if (element.Text("field") == "")
            throw MotionFiles.Fault(element, "a move names its field");
        return new(time, ReadNumber(text), text, curve);
    }

    /// <summary>A single number counts for all axes; what is no number is 0 here and goes by its text.</summary>
    internal static Vector4 ReadNumber(string text)
    {
        if (text is "true")
            return Vector4.One;
        if (text.StartsWith('#') && text.Length is 7 or 9 && uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
        {
            if (text.Length == 7)
                bits = bits << 8 | 255;
            return new Vector4(bits >> 24, bits >> 16 & 255, bits >> 8 & 255, bits & 255) / 255f;
        }
        var numbers = text.Split(',');
        Span<float> values = stackalloc float[4];
        for (var i = 0; i < 4; i++)
            if (i < numbers.Length && !float.TryParse(numbers[i], CultureInfo.InvariantCulture, out values[i]))
                return default;
        return numbers.Length == 1 ? new(values[0]) : new(values);
    }

    static IEnumerable<string> Parts(string text, char separator) =>
        text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
}
