/*
 * Shows what an illustration looks like at one moment, without the running engine. The public Draw
 * first settles the value of each variable; the private one turns these values into a warp and an
 * opacity for each layer, and DrawLayer then bends a grid of triangles accordingly and fills it
 * from the sheet. Fields are set once and only read afterwards, and each call builds its own
 * tables, which is what lets threads share an instance.
 */
using System.Numerics;
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Draws an illustration as it looks while timelines play, for proofs and for the pictures that stand still. Several threads may draw at once.
/// </summary>
sealed class IllustrationPreview
{
    readonly IllustrationData m_Data;
    readonly SKImage m_Sheet;
    readonly Dictionary<string, AtlasRegion> m_Regions;

    public IllustrationPreview(IllustrationData data, byte[] png)
    {
        m_Data = data;
        // Decodes the sheet here, once, so that drawing does not have to.
        m_Sheet = SKImage.FromEncodedData(png).ToRasterImage(true);
        m_Regions = data.Regions.ToDictionary(region => region.Name);
    }

    /// <summary>Draws one moment: timelines in the order they were started, all at that time, and the wind.</summary>
    public void Draw(SKCanvas canvas, float time, params string[] timelines) => Draw(canvas, time, [], timelines);

    /// <summary>As above, with variables that something other than a timeline leads, as speech does.</summary>
    public void Draw(SKCanvas canvas, float time, (string Variable, float Value)[] led, params string[] timelines)
    {
        // Later writers win: defaults, then the timelines that always run, then the named ones in
        // the order given, then the led values.
        var values = m_Data.Variables.ToDictionary(variable => variable.Name, variable => variable.Default);
        // Looping tracks wrap, so time 9 in a loop of 4 reads the keys at 1. A length of 0 skips
        // the remainder, which would give NaN. An unknown timeline name throws.
        foreach (var timeline in m_Data.Timelines.Where(t => t.Kind == TimelineKind.Always)
            .Concat(timelines.Select(name => m_Data.Timelines.Find(t => t.Name == name) ?? throw new ArgumentException(name))))
            foreach (var track in timeline.Tracks)
                values[track.Variable] = track.Keys.At(timeline.Loops && timeline.Length > 0 ? time % timeline.Length : time);
        foreach (var (variable, value) in led)
            values[variable] = value;
        Draw(canvas, time, values);
    }

    /// <summary>
    /// Throws on an unknown name rather than giving back null.
    /// </summary>
    public AreaData Area(string name) => m_Data.Areas.Find(area => area.Name == name) ?? throw new ArgumentException(name);

    void Draw(SKCanvas canvas, float time, Dictionary<string, float> values)
    {
        // All warps are worked out before anything is drawn, because a layer needs those of its
        // parents wherever they stand in the list.
        var layers = new Dictionary<string, (LayerData Layer, LayerWarp Warp, float Opacity)>();
        foreach (var layer in m_Data.Layers)
        {
            var warp = new LayerWarp(layer);
            var opacity = 1f;
            foreach (var binding in layer.Bindings)
            {
                // Each binding reads one variable through its own keys. Offsets, rotation and bend
                // add up, while scale and opacity multiply, so several bindings can share a
                // property and their order does not matter.
                var value = binding.Keys.At(values[binding.Variable]);
                switch (binding.Property)
                {
                    case LayerProperty.X: warp.Offset += new Vector2(value, 0); break;
                    case LayerProperty.Y: warp.Offset += new Vector2(0, value); break;
                    case LayerProperty.Rotation: warp.Rotation += value; break;
                    case LayerProperty.Bend: warp.Bend += value; break;
                    case LayerProperty.ScaleX: warp.Scale *= new Vector2(value, 1); break;
                    case LayerProperty.ScaleY: warp.Scale *= new Vector2(1, value); break;
                    case LayerProperty.Opacity: opacity *= Math.Clamp(value, 0, 1); break;
                }
            }
            foreach (var swing in m_Data.Swings.Where(swing => swing.Layer == layer.Name))
            {
                // Two sines of different speed keep the wind from looking like a pendulum. The
                // angle stays within 1.5 times Wind, and Phase delays one layer against another.
                var angle = swing.Wind * (MathF.Sin((time - swing.Phase) * 1.7f) + 0.5f * MathF.Sin((time - swing.Phase) * 2.9f + 1));
                if (swing.Property == LayerProperty.Rotation)
                    warp.Rotation += angle;
                else
                    warp.Bend += angle;
            }
            layers[layer.Name] = (layer, warp, opacity);
        }
        // Layers are drawn in list order, later ones on top. From is included and Below is not, so
        // of two ranges that meet at 1, only the upper one shows at 1. With no conditions a layer
        // shows. Only its own opacity counts, not its parent's.
        foreach (var layer in m_Data.Layers)
            if (layer.Region != "" && layer.Shows.All(show => values[show.Variable] >= show.From && values[show.Variable] < show.Below)
                && layers[layer.Name].Opacity > 0)
                DrawLayer(canvas, layer, layers);
    }

    void DrawLayer(SKCanvas canvas, LayerData layer, Dictionary<string, (LayerData Layer, LayerWarp Warp, float Opacity)> layers)
    {
        // At least 2 by 4 cells, as a single quad could not show a bend. That makes no fewer than
        // 15 points.
        int columns = Math.Max(layer.Columns, 2), rows = Math.Max(layer.Rows, 4);
        var region = m_Regions[layer.Region];
        var positions = new SKPoint[(columns + 1) * (rows + 1)];
        var texture = new SKPoint[positions.Length];
        for (int row = 0, i = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++, i++)
            {
                float u = column / (float)columns, v = row / (float)rows;
                var point = new Vector2(layer.X + u * layer.Width, layer.Y + v * layer.Height);
                // The layer's own warp comes first, then its parent's, and so on outwards, so a
                // child moves along with what it hangs from. The chain has to end in an empty
                // parent name.
                for (var name = layer.Name; name != ""; name = layers[name].Layer.Parent)
                    point = layers[name].Warp.Apply(point);
                positions[i] = new(point.X, point.Y);
                // The same u and v pick the spot in the sheet, in pixels, so the picture sticks to
                // the grid as it bends.
                texture[i] = new(region.X + u * region.Width, region.Y + v * region.Height);
            }
        var triangles = new ushort[columns * rows * 6];
        for (int row = 0, i = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var at = row * (columns + 1) + column;
                // Two triangles for each cell, sharing a diagonal. With 2 columns the first cell
                // gives 0, 1, 3 and 1, 4, 3. Indices are 16 bits wide, so a grid may have at most
                // 65536 points.
                foreach (var corner in (int[])[at, at + 1, at + columns + 1, at + 1, at + columns + 2, at + columns + 1])
                    triangles[i++] = (ushort)corner;
            }
        using var shader = m_Sheet.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        using var paint = new SKPaint
        {
            Shader = shader, Color = SKColors.White.WithAlpha((byte)(layers[layer.Name].Opacity * 255)),
            BlendMode = layer.Blend == Blend.Add ? SKBlendMode.Plus : SKBlendMode.SrcOver
        };
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, positions, texture, null, triangles);
        // The vertices carry no colours, so the picture comes from the shader, and the paint's
        // white adds only the opacity.
        canvas.DrawVertices(vertices, SKBlendMode.Dst, paint);
    }
}
