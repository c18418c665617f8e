/*
 * Resolves the names in an illustration's data to indices, so that playing needs few lookups by
 * text. The constructor numbers variables and layer names first, because layers, swings and
 * timelines refer to them, and throws a FormatException for a reference to an unknown one. It
 * sorts the layers by depth only after it has made sure that no layer carries itself. Nothing that
 * moves is kept here: IllustrationPlayer holds the poses and reads these tables.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A layered picture of a person with its sheet of parts, made ready for playing.</summary>
public sealed class Illustration
{
    internal sealed class Layer
    {
        internal required LayerData Data;
        /// <summary>
        /// Index into Layers, or -1 for a layer that nothing carries.
        /// </summary>
        internal required int Parent;
        /// <summary>From the pivot to the tip; straight down where the data has none.</summary>
        internal required Vector2 Direction;
        internal required (int Variable, float From, float Below)[] Shows;
        internal required (int Variable, LayerProperty Property, Keys Keys)[] Bindings;
        /// <summary>
        /// The region's upper left and lower right on the sheet; v runs upwards, so Low.Y is the
        /// greater one. A region of 64 by 64 at 0, 0 on a sheet of 256 by 256 gives (0, 1) and
        /// (0.25, 0.75).
        /// </summary>
        internal Vector2 Low, High;
    }

    internal sealed class Timeline
    {
        internal required TimelineData Data;
        /// <summary>One for each variable; null where the timeline does not lead it.</summary>
        internal required Keys?[] Tracks;
    }

    readonly Dictionary<string, int> variables = [];
    readonly Dictionary<string, Timeline> timelines = [];

    public Illustration(IllustrationData data, Texture texture)
    {
        Data = data;
        Texture = texture;
        for (var i = 0; i < data.Variables.Count; i++)
            variables.TryAdd(data.Variables[i].Name, i);

        var names = new Dictionary<string, int>();
        for (var i = 0; i < data.Layers.Count; i++)
            names.TryAdd(data.Layers[i].Name, i);
        var regions = data.Regions.ToDictionary(region => region.Name);
        Layers = [.. data.Layers.Select(layer => new Layer
        {
            Data = layer,
            Parent = layer.Parent == "" ? -1 : names.TryGetValue(layer.Parent, out var parent) ? parent : throw Fault($"no layer \"{layer.Parent}\""),
            Direction = new Vector2(layer.TipX - layer.PivotX, layer.TipY - layer.PivotY) is var way && way.LengthSquared() > 0f
                ? Vector2.Normalize(way) : Vector2.UnitY,
            Shows = [.. layer.Shows.Select(show => (VariableIndex(show.Variable), show.From, show.Below))],
            Bindings = [.. layer.Bindings.Select(binding => (VariableIndex(binding.Variable), binding.Property, binding.Keys))],
        })];
        foreach (var layer in Layers)
        {
            if (regions.TryGetValue(layer.Data.Region, out var region))
            {
                layer.Low = new(region.X / (float)texture.Width, 1f - region.Y / (float)texture.Height);
                layer.High = new((region.X + region.Width) / (float)texture.Width, 1f - (region.Y + region.Height) / (float)texture.Height);
            }
            // A chain without a ring visits each layer at most once, so with 3 layers a fourth
            // step proves one. This has to come before DepthOf, which would call itself without
            // end.
            var steps = 0;
            for (var above = layer; above is not null; above = above.Parent < 0 ? null : Layers[above.Parent])
            {
                if (++steps > Layers.Length)
                    throw Fault($"layer \"{layer.Data.Name}\" carries itself");
            }
        }
        // Posing needs a parent finished before its children, but Layers is in drawing order. The
        // sort is stable: layers of the same depth keep that order.
        ParentsFirst = [.. Enumerable.Range(0, Layers.Length).OrderBy(DepthOf)];
        // Entry i belongs to data.Swings[i]; the player pairs them by position.
        SwingLayers = [.. data.Swings.Select(swing => names.TryGetValue(swing.Layer, out var layer) ? layer : throw Fault($"no layer \"{swing.Layer}\""))];

        foreach (var timeline in data.Timelines)
        {
            // Variables that no track names stay null; of two tracks for one variable the last
            // counts.
            var tracks = new Keys?[data.Variables.Count];
            foreach (var track in timeline.Tracks)
                tracks[VariableIndex(track.Variable)] = track.Keys;
            timelines[timeline.Name] = new() { Data = timeline, Tracks = tracks };
        }
    }

    public IllustrationData Data { get; }
    public Texture Texture { get; }

    /// <summary>The sheet for a person who is drawn at half the size or less.</summary>
    internal Texture Small => small ??= Texture.Halved();
    /// <summary>
    /// Made at the first use of Small and kept, so that players of the same illustration share it.
    /// </summary>
    Texture? small;

    internal Layer[] Layers { get; }
    internal int[] ParentsFirst { get; }
    internal int[] SwingLayers { get; }

    /// <summary>From a file as <see cref="FigureFile"/> writes it; null when it is none.</summary>
    public static Illustration? Read(string name, byte[] file) =>
        FigureFile.Open<IllustrationData>(name, file) is var (data, sheet) ? new(data, sheet) : null;

    internal int? FindVariable(string name) => variables.TryGetValue(name, out var index) ? index : null;
    internal Timeline? FindTimeline(string name) => timelines.GetValueOrDefault(name);

    int DepthOf(int layer) => Layers[layer].Parent is >= 0 and var parent ? DepthOf(parent) + 1 : 0;
    int VariableIndex(string name) => variables.TryGetValue(name, out var index) ? index : throw Fault($"no variable \"{name}\"");
    FormatException Fault(string text) => new($"{Data.Name}: {text}");
}
