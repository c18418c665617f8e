using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Tomoshibi.Engine;

/// <summary>
/// The data of a <see cref="ParticleSystem"/>, as "content/effects" holds it: what the whole effect does, and its sources of particles.
/// <code>
/// &lt;effect duration="2" loops="true" gravity="-30" in-world="true">
///   &lt;source picture="spark" blend="Add" rate="20" bursts="0: 12" life="0.6~1.2" size="6~14" speed="40~90" direction="90" spread="30" area="80,10"
///     drift="-5,0~5,8" drag="1.5" sway="6" turn="0~360" spin="-90~90" stretch="0.04" colors="0: #FFDF8E00; 0.2: #FFDF8E; 1: #FF8A5C00" sizes="0: 0.4; 1: 1"/>
/// &lt;/effect>
/// </code>
/// Lengths are the object's units. Two values with "~" are the ends of a random range. Directions are degrees from the right, counterclockwise;
/// with ring="30" particles begin on a circle of that radius and fly outward. "colors" and "sizes" run over a particle's life and multiply what it began with.
/// With flips="2" they show themselves from the side that often in a second, as paper does,
/// with twirls="1" as a coin on its edge; with "stretch" they grow along their way.
/// With floor="0" they bounce there, keeping "bounce" of their speed. depth="-1~1" is a speed into the picture.
/// In the world, shadow="0.4" lays a shadow that dark on the ground below each.
/// A camera with depth sees an effect with nearer="2" in its place, but that much before what stands or lies there, so that no flash sinks into the ground.
/// </summary>
public sealed class ParticleEffect
{
    internal readonly record struct Range(Vector3 From, Vector3 To)
    {
        internal float At(float share) => From.X + (To.X - From.X) * share;
    }

    internal readonly record struct Step(float Time, Vector4 Value);

    internal sealed class Source
    {
        internal string Picture = "";
        internal Blend Blend;
        internal float Rate, Spread, Ring, Drag, Sway, Stretch, Flips, Twirls, Bounce;
        internal float? Floor;
        internal Vector3 Area;
        internal Range Life, Size, Speed, Depth, Direction, Turn, Spin;
        internal Step[] Bursts = [], Colors = [], Sizes = [];
    }

    ParticleEffect() { }

    /// <summary>Brings an effect without a file; it goes before one of that name.</summary>
    public static void Define(string name, string xml) => MotionFiles.Define("effects", name, Read(XElement.Parse(xml, LoadOptions.SetLineInfo)));

    internal Source[] Sources = [];
    internal float Duration, Delay, Gravity, Nearer, Shadow;
    internal bool Loops, InWorld;
    internal int Maximum;
    internal Range Drift;

    internal static readonly ParticleEffect Plain = new()
    {
        Duration = 5f,
        Maximum = 1000,
        Sources = [new() { Picture = "soft", Life = RangeOf("1"), Size = RangeOf("10"), Speed = RangeOf("50"), Spread = 360f }],
    };

    internal static ParticleEffect? Find(string name) => MotionFiles.Find("effects", name, Read);

    internal static ParticleEffect Read(XElement root) => new()
    {
        Duration = root.Number("duration", 5f),
        Delay = root.Number("delay"),
        Gravity = root.Number("gravity"),
        Nearer = root.Number("nearer"),
        Shadow = root.Number("shadow"),
        Loops = root.Flag("loops"),
        InWorld = root.Flag("in-world"),
        Maximum = (int)root.Number("maximum", 1000f),
        Drift = RangeOf(root, "drift", "0"),
        Sources = root.Elements("source").Any()
            ? [.. root.Elements("source").Select(ReadSource)]
            : throw MotionFiles.Fault(root, "an effect has at least one source"),
    };

    static Source ReadSource(XElement element) => new()
    {
        Picture = element.Text("picture", "soft"),
        Blend = Enum.TryParse<Blend>(element.Text("blend", "Add"), out var blend) ? blend : throw MotionFiles.Fault(element, "no such blend"),
        Rate = element.Number("rate"),
        Spread = element.Number("spread"),
        Ring = element.Number("ring"),
        Drag = element.Number("drag"),
        Sway = element.Number("sway"),
        Stretch = element.Number("stretch"),
        Flips = element.Number("flips"),
        Twirls = element.Number("twirls"),
        Bounce = element.Number("bounce", 0.4f),
        Floor = element.Attribute("floor") is null ? null : element.Number("floor"),
        Area = RangeOf(element, "area", "0,0,0").From,
        Life = RangeOf(element, "life", "1"),
        Size = RangeOf(element, "size", "10"),
        Speed = RangeOf(element, "speed", "0"),
        Depth = RangeOf(element, "depth", "0"),
        Direction = RangeOf(element, "direction", "90"),
        Turn = RangeOf(element, "turn", "0"),
        Spin = RangeOf(element, "spin", "0"),
        Bursts = Steps(element, "bursts"),
        Colors = Steps(element, "colors"),
        Sizes = Steps(element, "sizes"),
    };

    static Range RangeOf(XElement element, string attribute, string otherwise)
    {
        try
        {
            return RangeOf(element.Text(attribute, otherwise));
        }
        catch (FormatException)
        {
            throw MotionFiles.Fault(element, $"{attribute}=\"{element.Text(attribute)}\" is no range of numbers");
        }
    }

    static Range RangeOf(string text)
    {
        var ends = text.Split('~');
        return new(VectorOf(ends[0]), VectorOf(ends[^1]));
    }

    static Vector3 VectorOf(string text)
    {
        var numbers = Array.ConvertAll(text.Split(','), part => float.Parse(part, CultureInfo.InvariantCulture));
        return new(numbers[0], numbers.Length > 1 ? numbers[1] : 0f, numbers.Length > 2 ? numbers[2] : 0f);
    }

    static Step[] Steps(XElement element, string attribute)
    {
        var text = element.Text(attribute);
        return text == "" ? [] : [.. text.Split(';').Select(part =>
            part.Split(':') is [var time, var value] && float.TryParse(time, CultureInfo.InvariantCulture, out var at)
            ? new Step(at, StateMachine.ReadNumber(value.Trim()))
            : throw MotionFiles.Fault(element, $"{attribute}: \"{part.Trim()}\" is no \"time: value\""))];
    }

    internal static Vector4 At(Step[] steps, float time)
    {
        if (steps.Length == 0)
            return Vector4.One;
        var next = 0;
        while (next < steps.Length && steps[next].Time <= time)
            next++;
        if (next == 0)
            return steps[0].Value;
        if (next == steps.Length)
            return steps[^1].Value;
        return Vector4.Lerp(steps[next - 1].Value, steps[next].Value, (time - steps[next - 1].Time) / (steps[next].Time - steps[next - 1].Time));
    }
}
