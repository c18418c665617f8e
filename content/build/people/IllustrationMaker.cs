/*
 * Turns a person into the two things an illustration consists of: a description of its layers and
 * a PNG sheet with their pictures. Make walks through the figure's layers in order, paints those
 * that have something to draw, and packs the pictures at the end. Positions in the data are
 * measured from the canvas corner, in units that do not depend on the scale.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Paints a person's layers and writes down how they hang together.</summary>
static class IllustrationMaker
{
    public const int Width = 1200, Height = 1920;
    /// <summary>
    /// Where the figure's own (0, 0) lies on the canvas. Pivots, tips and areas are given in figure
    /// points and need it added.
    /// </summary>
    static readonly Spot s_Origin = (560, 90);

    public static (IllustrationData Data, byte[] Png) Make(Person person, float scale)
    {
        var figure = new FigureArt(person);
        var painter = new Painter(Width, Height, s_Origin, scale, figure.Light, SKColor.Parse(figure.LightColor));
        var data = new IllustrationData
        {
            Name = person.Costume, Width = Width, Height = Height, CenterX = s_Origin.X, CenterY = s_Origin.Y + 850,
            Variables = [.. Timelines.Variables, new("stance", person.Body.Stance)], Timelines = Timelines.All,
        };
        var sheet = new Sheet();
        foreach (var art in figure.Layers)
        {
            var layer = new LayerData
            {
                Name = art.Name, Parent = art.Parent, PivotX = art.Pivot.X + s_Origin.X, PivotY = art.Pivot.Y
                    + s_Origin.Y, TipX = art.Tip.X + s_Origin.X, TipY = art.Tip.Y + s_Origin.Y,
                Columns = art.Columns, Rows = art.Rows, Blend = art.Blend, Shows = art.Shows, Bindings = art.Bindings,
            };
            // A layer without a drawing gets no region but still joins the data, since other
            // layers may name it as their parent.
            if (art.Draw != null && painter.Paint(art) is var (image, left, top))
            {
                sheet.Add(art.Name, image);
                layer.Region = art.Name;
                // The painter answers in pixels; dividing by the scale gives canvas units again.
                // At scale 0.5, 300 pixels become 600.
                layer.X = left / scale;
                layer.Y = top / scale;
                layer.Width = image.Width / scale;
                layer.Height = image.Height / scale;
            }
            data.Layers.Add(layer);
            if (art.Swing != null)
                data.Swings.Add(art.Swing);
        }
        // Areas shift by the origin only: the body's corner (-230, 60) becomes (330, 150).
        AreaData Area(string name, float x, float y, float width, float height) => new(name, x + s_Origin.X, y + s_Origin.Y, width, height);
        data.Areas = [Area("body", -230, 60, 460, FigureArt.Feet - 60), Area("face", -115, 66, 230, 300),
            Area("collar", -130, 380, 260, 200), Area("lantern", figure.Light.X - 70, figure.Light.Y - 80, 140, 190)];
        (var png, data.Regions) = sheet.Pack();
        return (data, png);
    }
}
