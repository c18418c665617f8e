/*
 * Fills two scenes with text. Texts shows placing, line breaks, tags, fitting, sizes and mixed
 * scripts; TextEffects adds mesh effects that work on the characters' quads. Box lays a text over
 * a dark plate and returns the text for the caller to adjust. Outline multiplies the quads it
 * finds and Gradient recolours them, so it matters which of the two runs first.
 */
namespace Tomoshibi.Gallery;

static class TextScenes
{
    const string Story = "「灯火を絶やすな」――祖母はいつもそう言っていた。港の子どもたちは、夜ごとにランタンを持って坂をのぼり、きらきらと光る海を見下ろす。ABC Lantern Festivalは今年で100回目だ。";

    /// <summary>Places, line breaks, tags, sizes and fitting.</summary>
    [GalleryScene]
    static void Texts()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        foreach (var place in Enum.GetValues<TextPlace>())
        {
            var box = Box(canvas, -520 + (int)place % 3 * 130, 300 - (int)place / 3 * 90, 120, 80, "灯火\nあかり", 18);
            box.Place = place;
        }
        // The boxes are 280 and 400 wide, centred at 10 and 400, so the same story breaks at
        // different places.
        foreach (var (width, i) in new[] { 300f, 420f }.Select((width, i) => (width, i)))
        {
            var story = Box(canvas, 10 + i * 390, 210, width - 20, 250, Story, 20);
            story.Place = TextPlace.UpperLeft;
            story.Font = i == 0 ? Font.Bold : Font.Medium;
        }

        var rich = "<color=#FFDF8E>金色</color>と<color=red>赤</color>、<size=44>大きい</size>と<size=14>小さい</size>、<b>そのまま</b>";
        Box(canvas, -250, -20, 780, 70, rich, 26);
        // The same text with tags switched off, so they appear as written.
        Box(canvas, -250, -90, 780, 50, rich, 18).IsRich = false;
        for (var i = 0; i < 4; i++)
        {
            var fitted = Box(canvas, 230 + i * 120, -60, 110, 120, "よく合う大きさ"[..(3 + i)], 20);
            fitted.BestFit = true;
            fitted.BestFitMax = 60;
        }
        // Sizes grow by about a fifth: 10, 13, 16, 20, 25, 31, 38, 46, 56. The pivot on the left
        // edge makes x the start of a label, so its width plus 14 leads to the next start.
        for (var (size, x) = (10, -610f); size <= 64; size += size / 5 + 1)
        {
            var line = Build.Label(canvas, "灯火Ag", x, -190, size);
            line.OverflowsWidth = true;
            line.Node.SizeDelta = new(line.PreferredWidth, size * 1.25f);
            line.Node.Pivot = new(0, 0.5f);
            x += line.PreferredWidth + 14;
        }
        Box(canvas, -260, -300, 780, 70, "𠮷野家 ①②㌔ ♪☆→ Ωμέγα Привет 한국어 ﾊﾝｶｸ 😀🏮 \U000F1234", 30).OverflowsWidth = true;
        var turned = Box(canvas, 330, -300, 200, 60, "かたむく文字", 28);
        // Box returns the text and not the plate, so only the text turns and the plate stays
        // level.
        turned.Node.LocalEulerAngles = new(0, 0, 8);
    }

    /// <summary>Effects that rewrite characters: a wide outline draws each 49 times, a gradient colours its upper and lower corners.</summary>
    [GalleryScene]
    static void TextEffects()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var title = Box(canvas, 0, 270, 900, 120, "灯火のたびびと", 84);
        title.Node.Add<Gradient>();
        title.Node.Add<Outline>().Color = Color.FromBytes(0x8A, 0x2E, 0x1E);
        for (var i = 0; i < 40; i++)
        {
            var text = Box(canvas, -480 + i % 5 * 240, 160 - i / 5 * 62, 230, 54, $"第{i + 1}章 港の灯", 22 + i % 3 * 4);
            text.Node.Add<Outline>().Color = i % 2 == 0 ? Color.FromBytes(0x1B, 0x4A, 0x7A) : Color.FromBytes(0x7A, 0x1B, 0x4A);
        }
    }

    sealed class Outline : MeshEffect
    {
        public int Radius { get; set; } = 4;
        public Color Color { get; set; } = Color.Black;

        protected override void Modify(QuadMesh mesh)
        {
            // The copy has to come before Clear, which empties the mesh these vertices are read
            // from.
            var own = mesh.Vertices.ToArray();
            mesh.Clear();
            for (var y = -Radius; y <= Radius; y++)
                for (var x = -Radius; x <= Radius; x++)
                    if ((x != 0 || y != 0) && x * x + y * y <= Radius * Radius)
                        Add(mesh, own, new(x, y, 0), Color);
            // The characters themselves go in last, so they lie over the coloured copies, and null
            // keeps the colours they had.
            Add(mesh, own, Vector3.Zero, null);
        }

        static void Add(QuadMesh mesh, Vertex[] own, Vector3 offset, Color? color)
        {
            // Four vertices in a row make one quad, so the length must be a multiple of four.
            for (var i = 0; i < own.Length; i += 4)
                mesh.AddQuad(Moved(own[i]), Moved(own[i + 1]), Moved(own[i + 2]), Moved(own[i + 3]));

            Vertex Moved(Vertex vertex) => vertex with { Position = vertex.Position + offset, Color = color ?? vertex.Color };
        }
    }

    sealed class Gradient : MeshEffect
    {
        protected override void Modify(QuadMesh mesh)
        {
            // Paints whatever quads the mesh holds at this moment; run after an outline, it would
            // recolour the outline too.
            var corners = mesh.Corners;
            for (var i = 0; i < corners.Length; i++)
                corners[i].Color = i % 4 < 2 ? Color.FromBytes(0xFF, 0xF2, 0xB8) : Color.FromBytes(0xFF, 0x9A, 0x3C);
        }
    }

    static Text Box(Node parent, float x, float y, float width, float height, string value, int size)
    {
        var plate = Build.Place(parent, "Box", x, y, width, height);
        plate.Add<Image>().Color = Color.FromBytes(0x0B, 0x0F, 0x22, 150);
        var text = Build.Fill(plate, "Text").Add<Text>();
        text.Value = value;
        text.Size = size;
        return text;
    }
}
