/*
 * Turns the name of a person's lantern into measures and into drawing calls on a Brush. The
 * constructor checks the name and sets Hang, Flame, Color and Reach; Pole, Lamp and Tassel then
 * choose their shapes by the same name and change no state. Hang links the pole's numbers to the
 * lamp's, and TasselAt links the lamp's to the tassel's, so the canvas has to be moved between
 * these calls. Within a drawing, later shapes cover the ends and seams of earlier ones, so the
 * order of calls is part of the picture.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws what somebody carries their light in. Poles start at the fist, (0, 0); a lamp hangs from (0, 0) of its own.</summary>
sealed class LanternArt
{
    /// <summary>
    /// The Light, Base, Dark, Deep and Line shades used below come from these tones, so changing
    /// one colour here alters the parts of several lamps at once.
    /// </summary>
    static readonly Tone s_Wood = Tone.Of("#8A5A34"), s_Gold = Tone.Of("#E9AE4A"), s_Red = Tone.Of("#DD4F34"),
        s_Iron = Tone.Of("#5A5E70"), s_Silver = Tone.Of("#C9CEE2"), s_Cork = Tone.Of("#B98A58"), s_Brass = Tone.Of("#D9963E");
    /// <summary>
    /// A warm white, a little short of full blue, for the bright hearts behind paper and glass.
    /// </summary>
    static readonly SKColor s_White = new(0xFF, 0xFC, 0xE8);

    /// <summary>
    /// One of the twelve names in the constructor's switch, which throws on others. The switches
    /// further down rely on that and have no check of their own.
    /// </summary>
    readonly string m_Kind;

    /// <summary>
    /// A new kind needs an arm here and a case in Lamp. It also needs a place in HasPole, HasTassel
    /// and TasselAt if it has a pole or a tassel.
    /// </summary>
    public LanternArt(Person person)
    {
        // The first arm names Spot and float, which gives the switch its type; the bare tuples of
        // the other arms convert to it. Where a pole carries a lamp, Hang repeats the pole's tip,
        // as (112, -338) does for the gourd, so move both together. Lamps held in the hand share
        // (6, 22), just below the fist. The crown has no lamp and so a Reach of 0.
        m_Kind = person.Lantern;
        (Hang, Flame, Color, Reach) = m_Kind switch
        {
            "staff" => (new Spot(86, -372), new Spot(0, 62), "#FFC862", 210f),
            "gourd" => ((112, -338), (0, 84), "#FFC06A", 210),
            "globe" => ((92, -236), (0, 70), "#FF9A5C", 220),
            "bow" => ((96, -214), (0, 60), "#FF8FA8", 200),
            "hand" => ((6, 22), (0, 92), "#FFC862", 180),
            "box" => ((6, 22), (0, 118), "#FFA84C", 180),
            "float" => ((6, 22), (0, 106), "#8CF0E0", 190),
            "bell" => ((6, 22), (0, 116), "#C9A4FF", 190),
            "jar" => ((6, 22), (0, 98), "#DDF27A", 180),
            "ship" => ((6, 22), (0, 94), "#8DF0A8", 180),
            "comb" => ((6, 22), (0, 96), "#FFC23C", 190),
            "crown" => ((6, 22), (0, 0), "#FFCF7A", 0),
            _ => throw new InvalidDataException($"{person.Id}: no lantern is called {m_Kind}."),
        };
    }

    /// <summary>Where the lamp hangs, seen from the fist.</summary>
    public Spot Hang { get; }

    /// <summary>Where its light comes from, seen from where it hangs.</summary>
    public Spot Flame { get; }

    /// <summary>
    /// Colour of the light as hex text, not as a Tone or SKColor like the colours inside this
    /// class.
    /// </summary>
    public string Color { get; }

    /// <summary>How far its glow reaches.</summary>
    public float Reach { get; }

    /// <summary>
    /// Ask this before Pole: the default case there draws a snuffer for the kinds that are false
    /// here too.
    /// </summary>
    public bool HasPole => m_Kind is "staff" or "gourd" or "globe" or "bow" or "crown";
    /// <summary>
    /// Ask this before Tassel, which draws for whatever kind it is called on.
    /// </summary>
    public bool HasTassel => m_Kind is "staff" or "globe" or "bow" or "bell" or "gourd";

    /// <summary>
    /// Draws with the fist at (0, 0) and y down, so negative y is above the hand. The long poles
    /// run to y 1290, while the short ones end near 120.
    /// </summary>
    public void Pole(Brush b)
    {
        // A third value of true in a point marks a corner, where Lines gives the curve no handle.
        // Points without it are rounded.
        switch (m_Kind)
        {
            // Widths are spread by length and not by point. This line is about 1650 long, so the
            // middle width of 12 falls near y 465 and not at the fist.
            case "staff":
                using (var pole = Lines.Ribbon([(20, -360), (0, 0), (-58, 1290)], 9, 12, 12))
                    b.Shape(pole, s_Wood.Light, s_Wood.Base, s_Wood.Dark, s_Wood.Line);
                // A thin half-clear line, kept a little left of the pole's middle, works as a
                // highlight and must follow the shape.
                b.Stroke(Lines.Open((17, -350), (-3, 0), (-60, 1270)), s_Wood.Light.WithAlpha(150), 2.6f);
                // Drawn after the pole to cover its top end. The last point (86, -372) is the Hang
                // of the staff.
                using (var hook = Lines.Ribbon([(20, -356), (26, -404), (56, -424), (84, -404), (86, -372)], 11, 11, 10, 7, 4))
                    b.Shape(hook, s_Gold);
                // The pole leans, so each ring's x is taken from its y: the middle is 0.5 - 0.055
                // * y, which gives 19.2 at y -340 and -3.7 at y 76, close to the pole there.
                foreach (var y in (int[])[-340, -64, 76])
                {
                    // The width is given twice because Ribbon blends between neighbouring widths
                    // and needs at least two.
                    using var ring = Lines.Ribbon([(-9 - y * 0.055, y), (10 - y * 0.055, y + 1)], 12, 12);
                    b.Shape(ring, s_Gold);
                }
                break;
            case "gourd":
                using (var pole = Lines.Ribbon([(112, -338), (92, -382), (46, -372), (14, -250), (10, -120), (-6, 0), (-20, 400), (-54, 1290)],
                    6, 9, 11, 14, 12, 14, 13, 15))
                    b.Shape(pole, s_Wood.Light, s_Wood.Base, s_Wood.Dark, s_Wood.Line);
                // These points were set by hand on the pole's line, such as x -12 at y 200 between
                // (-6, 0) and (-20, 400). If the pole is bent otherwise, they have to move too.
                foreach (var (x, y) in new[] { (13f, -190f), (-12f, 200f), (-34f, 760f) })
                {
                    using var knot = Lines.Oval(x, y, 9, 6);
                    b.Shape(knot, s_Wood.Base, s_Wood.Dark, s_Wood.Dark, s_Wood.Line);
                }
                break;
            case "globe":
            case "bow":
                // Both kinds share one shape and differ only in tone. It starts at their common x
                // and y range but must begin at Hang, which is (92, -236) for the globe.
                using (var pole = Lines.Ribbon([(92, -236), (70, -262), (34, -220), (8, -90), (0, 0), (-12, 120)], 5, 8, 10, 12, 12, 10))
                    b.Shape(pole, m_Kind == "bow" ? s_Iron : s_Wood);
                // Sits over the pole's lower end at (-12, 120) and hides its cut edge.
                using (var end = Lines.Oval(-12, 122, 8, 9))
                    b.Shape(end, s_Gold);
                break;
            default:
                // A snuffer: a long handle and the little hood that puts candles out.
                using (var rod = Lines.Ribbon([(26, -150), (6, -60), (0, 0), (-6, 70)], 6, 7, 8, 8))
                    b.Shape(rod, s_Brass);
                // Only the two rim points are corners, so the mouth of the hood is a straight edge
                // and the rest a dome.
                using (var hood = Lines.Closed((16, -152, true), (44, -160, true), (38, -194), (28, -206), (18, -190)))
                    b.Shape(hood, s_Brass);
                break;
        }
    }

    /// <summary>
    /// Draws with the hanging point at (0, 0). The crown has no case, so nothing is drawn for it.
    /// </summary>
    public void Lamp(Brush b)
    {
        switch (m_Kind)
        {
            case "staff": Paper(b, 0, 0, 1); break;
            case "globe": Globe(b); break;
            case "bow":
                // Three small lamps hang from one bar. The bar comes after them so that it covers
                // the tops of their cords: the left one starts at 12 - 2 * 0.62 = 10.8 and the
                // bar's end is at 14.
                Paper(b, -44, 12, 0.62f);
                Paper(b, 44, 4, 0.62f);
                Paper(b, 0, 26, 0.74f);
                b.Stroke(Lines.Open((-44, 14), (-22, 2), (0, 0), (22, -2), (44, 6)), s_Iron.Base, 4);
                b.Stroke(Lines.Open((0, 0), (0, 30)), s_Iron.Base, 4);
                break;
            // The last two numbers are half the width of the glass and the count of bars, which
            // Glass can place for two or four.
            case "hand": Glass(b, s_Brass, new(0xFF, 0xE2, 0x9A), 30, 2); break;
            case "ship": Glass(b, s_Silver, new(0x9C, 0xF0, 0xB4), 33, 4); break;
            case "box": Box(b); break;
            case "float": Float(b); break;
            case "bell": Bell(b); break;
            case "jar": Jar(b); break;
            case "comb": Comb(b); break;
            case "gourd": Gourd(b); break;
        }
    }

    /// <summary>
    /// Draws a flame around (x, y), from 18 * size above it to 15 * size below. The aura goes first
    /// so that the flame stays sharp on top, and only the tip is a corner.
    /// </summary>
    static void Burn(Brush b, float x, float y, float size = 1)
    {
        using var aura = Lines.Oval(x, y, 15 * size, 20 * size);
        b.Fill(aura, new SKColor(0xFF, 0xFA, 0xD8, 200), 7 * size);
        using var flame = Lines.Closed((x, y - 18 * size, true), (x + 8 * size, y - 2 * size),
            (x + 7 * size, y + 10 * size), (x, y + 15 * size), (x - 7 * size, y + 10 * size), (x - 7 * size, y - 1 * size));
        b.Fill(flame, SKColors.White.WithAlpha(245), 1.2f);
    }

    static void Paper(Brush b, float x, float y, float size)
    {
        // Translate comes before Scale, so the lamp shrinks towards its own hanging point and the
        // offset is not scaled. For the bow's middle lamp the foot at y 117 lands at 26 + 117 *
        // 0.74 = 112.6. Restore has to follow, or the next lamp would be drawn from the moved
        // origin.
        b.Canvas.Save();
        b.Canvas.Translate(x, y);
        b.Canvas.Scale(size);
        b.Stroke(Lines.Open((0, -2), (0, 14)), s_Gold.Dark, 4);
        // The list starts and ends at x 0, because Mirrored adds the left half and leaves out
        // points on the axis so that they aren't doubled.
        using var body = Lines.Mirrored((0, 20), (30, 26), (39, 56), (37, 88), (28, 106), (0, 110));
        b.Shape(body, new(0xFF, 0xD6, 0x74), new(0xFF, 0xE9, 0xA6), new(0xF4, 0xA2, 0x3C), s_Wood.Line);
        b.Within(body, () =>
        {
            using var heart = Lines.Oval(0, 66, 22, 30);
            b.Fill(heart, s_White, 9);
            // The ribs run to x 42, past the body's widest 39, so they reach its edge on both
            // sides.
            foreach (var rib in (int[])[40, 56, 72, 88])
                b.Stroke(Lines.Open((-42, rib - 2), (0, rib + 4), (42, rib - 2)), new SKColor(0xC9, 0x72, 0x22, 120), 2);
            b.Stroke(Lines.Open((-15, 20), (-20, 64), (-14, 112)), new SKColor(0xC9, 0x72, 0x22, 90), 2);
            b.Stroke(Lines.Open((15, 20), (20, 64), (14, 112)), new SKColor(0xC9, 0x72, 0x22, 90), 2);
            Burn(b, 0, 66);
        });
        // Cap and foot are drawn after the body and overlap it, at y 20 to 31 and 101 to 110,
        // which hides its two ends.
        using var cap = Lines.Mirrored((0, 12), (20, 16), (34, 27, true), (0, 31));
        b.Shape(cap, s_Red);
        using var foot = Lines.Mirrored((0, 102), (27, 101), (22, 113), (0, 117));
        b.Shape(foot, s_Red);
        using var knob = Lines.Oval(0, 11, 6, 5);
        b.Shape(knob, s_Gold);
        b.Canvas.Restore();
    }

    static void Globe(Brush b)
    {
        b.Stroke(Lines.Open((0, -2), (0, 18)), s_Gold.Dark, 4);
        using var globe = Lines.Oval(0, 72, 58, 56);
        b.Shape(globe, new(0xFF, 0xB0, 0x70), new(0xFF, 0xE0, 0xA8), new(0xE8, 0x5A, 0x34), s_Red.Line);
        b.Within(globe, () =>
        {
            using var heart = Lines.Oval(0, 74, 32, 34);
            b.Fill(heart, s_White, 12);
            // The ends step by 20 and the middles by 24, so the lines bend away from the centre
            // and make the globe look round: the top one goes from 32 up to 24, the middle one is
            // flat at 72, the lowest goes from 112 down to 120.
            for (var i = -2; i <= 2; i++)
                b.Stroke(Lines.Open((-60, 72 + i * 20), (0, 72 + i * 24), (60, 72 + i * 20)), new SKColor(0xB8, 0x40, 0x22, 100), 2);
            // A painted sun.
            using var sun = Lines.Oval(0, 76, 20, 20);
            b.Fill(sun, new SKColor(0xE0, 0x3E, 0x28, 225));
        });
        using var cap = Lines.Mirrored((0, 10), (18, 14), (26, 24, true), (0, 27));
        b.Shape(cap, s_Iron);
        using var foot = Lines.Mirrored((0, 122), (20, 121), (16, 132), (0, 134));
        b.Shape(foot, s_Iron);
    }

    // A lamp of metal and glass; ships' lamps have a cage.
    static void Glass(Brush b, Tone metal, SKColor light, float half, int bars)
    {
        // Stroked twice, 9 wide and then 5, which leaves a dark edge of 2 on each side. Chain,
        // Float and Comb outline their cords in the same way.
        using var ring = Lines.Oval(0, 14, 15, 14);
        b.Stroke(ring, metal.Line, 9);
        b.Stroke(ring, metal.Base, 5);
        using var glass = Lines.Mirrored((0, 52), (half - 4, 54), (half + 3, 92), (half - 2, 128), (0, 130));
        b.Shape(glass, Tone.Mix(light, SKColors.White, 0.3f), light, Tone.Mix(light, metal.Dark, 0.5f), metal.Line);
        b.Within(glass, () =>
        {
            Burn(b, 0, 94, 1.1f);
            using var shine = Lines.Ribbon([(-half * 0.6, 60), (-half * 0.72, 92), (-half * 0.55, 122)], 3, 6, 3);
            b.Fill(shine, SKColors.White.WithAlpha(170), 1);
        });
        for (var i = 0; i < bars; i++)
        {
            // Two bars stand at -half and half. Otherwise the offset of 1.5 centres exactly four:
            // with half 33 they stand at about -31.7, -10.6, 10.6 and 31.7. Another count would
            // sit off centre.
            var x = bars == 2 ? (i * 2 - 1) * half : (i - 1.5f) * half * 0.64f;
            using var bar = Lines.Ribbon([(x * 0.92, 50), (x * 1.1, 92), (x * 0.94, 132)], 4.5f, 4.5f);
            b.Shape(bar, metal);
        }
        // Roof and foot come after the bars, whose ends at y 50 and 132 they cover.
        using var roof = Lines.Mirrored((0, 24), (12, 27), (16, 38), (half + 8, 54, true), (0, 60));
        b.Shape(roof, metal);
        using var foot = Lines.Mirrored((0, 126), (half + 1, 124), (half + 7, 142), (half - 2, 148, true), (0, 150));
        b.Shape(foot, metal);
        b.Pen(metal.Light, 3, (-half, 50), (-8, 38), (4, 30));
    }

    /// <summary>
    /// Links alternate between 6 and 3 in half-width, as if seen from the front and from the side.
    /// They are 16 high and 13 apart, so each overlaps the next by 3. The chain ends at 13 * links
    /// + 1: 53 for four links, 40 for three, which is where the roof of the box and the top of the
    /// bell take over.
    /// </summary>
    static void Chain(Brush b, int links)
    {
        for (var i = 0; i < links; i++)
        {
            using var link = Lines.Oval(0, 6 + i * 13, i % 2 == 0 ? 6 : 3, 8);
            b.Stroke(link, s_Iron.Line, 6);
            b.Stroke(link, s_Iron.Light, 3);
        }
    }

    static void Box(Brush b)
    {
        Chain(b, 4);
        using var box = Lines.Closed((-40, 76, true), (40, 76, true), (44, 162, true), (-44, 162, true));
        b.Shape(box, new(0xFF, 0xC4, 0x5E), new(0xFF, 0xE0, 0x92), new(0xE8, 0x7A, 0x28), s_Iron.Line);
        b.Within(box, () =>
        {
            using var heart = Lines.Oval(0, 120, 30, 34);
            b.Fill(heart, s_White, 11);
            Burn(b, 0, 120, 1.2f);
        });
        // The tops are drawn in by 0.97 because the box widens downwards. The two outer posts are
        // thicker, and roof and foot cover the ends.
        foreach (var x in (int[])[-42, -14, 14, 42])
            b.Stroke(Lines.Open((x * 0.97, 76), (x, 163)), s_Iron.Deep, x is 42 or -42 ? 9 : 5, 0, false);
        b.Stroke(Lines.Open((-42, 120), (42, 120)), s_Iron.Deep, 5);
        using var roof = Lines.Mirrored((0, 50), (10, 53), (30, 66), (58, 80, true), (0, 84));
        b.Shape(roof, s_Iron);
        using var foot = Lines.Closed((-52, 160, true), (52, 160, true), (46, 176, true), (-46, 176, true));
        b.Shape(foot, s_Iron);
    }

    static void Float(Brush b)
    {
        var rope = Tone.Of("#C9A878");
        b.Stroke(Lines.Open((0, 0), (0, 52)), rope.Line, 8);
        b.Stroke(Lines.Open((0, 0), (0, 52)), rope.Base, 5);
        using var ball = Lines.Oval(0, 106, 54, 54);
        b.Shape(ball, new(0x9E, 0xF2, 0xE6), new(0x6A, 0xDE, 0xD2), new(0x1F, 0x82, 0x90), new(0x12, 0x40, 0x58));
        b.Within(ball, () =>
        {
            using var heart = Lines.Oval(0, 110, 26, 28);
            b.Fill(heart, new SKColor(0xF2, 0xFF, 0xF4, 245), 11);
            for (var i = -3; i <= 3; i++)
            {
                // Two sets of seven curves cross to form the net. The steps are wider in the
                // middle than at the ends, 21 against 10 or 17, so the meshes swell with the ball.
                // The 8 added to x slants the upright ones.
                b.Stroke(Lines.Open((i * 10, 50), (i * 21 + 8, 106), (i * 10 + 8, 162)), rope.Dark, 3);
                b.Stroke(Lines.Open((-60, 106 + i * 17), (0, 106 + i * 21), (60, 106 + i * 17)), rope.Dark, 3);
            }
            using var shine = Lines.Oval(-24, 80, 9, 14, 35);
            b.Fill(shine, SKColors.White.WithAlpha(210), 2);
        });
        // Comes last, to cover the place where the rope meets the top of the ball at y 52.
        using var knot = Lines.Oval(0, 54, 10, 8);
        b.Shape(knot, rope);
    }

    static void Bell(Brush b)
    {
        Chain(b, 3);
        // Light and flame go before the bell, which reaches down to y 127 and hides their upper
        // part. What shows below the rim makes the light seem to come from inside.
        using var light = Lines.Mirrored((0, 112), (34, 116), (24, 150), (0, 164));
        b.Fill(light, new SKColor(0xE6, 0xD0, 0xFF, 235), 7);
        Burn(b, 0, 132, 1.1f);
        using var bell = Lines.Mirrored((0, 40), (20, 44), (33, 66), (37, 98), (52, 120, true), (30, 125), (0, 127));
        b.Shape(bell, s_Silver);
        b.Within(bell, () =>
        {
            using var away = Lines.Closed((-60, 40), (-14, 44), (-22, 90), (-34, 130), (-70, 130));
            b.Fill(away, s_Silver.Deep.WithAlpha(170), 6);
            b.Stroke(Lines.Open((-50, 102), (0, 110), (50, 102)), new SKColor(0x7A, 0x54, 0xB8), 5);
            b.Pen(SKColors.White, 5, (12, 52), (18, 74), (19, 96));
            foreach (var x in (int[])[-18, 0, 18])
            {
                // The outer holes sit 1.8 higher than the middle one, at 82.2 against 84, to
                // follow the curve of the bell.
                using var hole = Lines.Oval(x, 84 + Math.Abs(x) * -0.1f, 5, 8);
                b.Fill(hole, new SKColor(0xF0, 0xDC, 0xFF));
            }
        });
    }

    static void Jar(Brush b)
    {
        b.Stroke(Lines.Open((-28, 52), (-22, 14), (0, 2), (22, 14), (28, 52)), s_Iron.Line, 5);
        using var jar = Lines.Mirrored((0, 58), (25, 58), (27, 66), (42, 80), (44, 130), (36, 150), (0, 152));
        // The fill colours have an alpha below 255, so what lies behind the jar shows through.
        b.Shape(jar, new(0xE6, 0xF8, 0xE0, 190), new(0xBE, 0xE8, 0xC4, 170), new(0x7C, 0xC0, 0xA8, 200), new(0x2A, 0x58, 0x60));
        b.Within(jar, () =>
        {
            // Each firefly is x, y and a size r. The aura is 2.6 * r and the body 0.8 * r, so an r
            // of 6 gives 15.6 and 4.8.
            foreach (var (x, y, r) in new[] { (-20f, 100f, 6f), (14f, 84f, 5f), (24f, 118f, 6.5f), (-6f, 126f, 5.5f), (-26f, 136f, 4.5f), (4f, 104f, 4.5f) })
            {
                using var aura = Lines.Oval(x, y, r * 2.6f, r * 2.6f);
                b.Fill(aura, new SKColor(0xE8, 0xFF, 0x6A, 190), r);
                using var fly = Lines.Oval(x, y, r * 0.8f, r * 0.8f);
                b.Fill(fly, new SKColor(0xFF, 0xFF, 0xDC));
            }
            using var shine = Lines.Ribbon([(-33, 82), (-37, 110), (-31, 138)], 3, 7, 3);
            b.Fill(shine, SKColors.White.WithAlpha(190), 1);
        });
        using var cork = Lines.Closed((-22, 42, true), (22, 42, true), (25, 62, true), (-25, 62, true));
        b.Shape(cork, s_Cork);
    }

    static void Comb(Brush b)
    {
        b.Stroke(Lines.Open((0, 0), (0, 40)), s_Brass.Line, 6);
        b.Stroke(Lines.Open((0, 0), (0, 40)), s_Brass.Base, 3);
        using var body = Lines.Closed((0, 38, true), (50, 66, true), (50, 126, true), (0, 156, true), (-50, 126, true), (-50, 66, true));
        b.Shape(body, new(0xFF, 0xD2, 0x56), new(0xFF, 0xBE, 0x36), new(0xD8, 0x78, 0x18), s_Brass.Line);
        b.Within(body, () =>
        {
            using var heart = Lines.Oval(0, 98, 34, 36);
            b.Fill(heart, new SKColor(0xFF, 0xF6, 0xC4), 13);
            for (var row = -2; row <= 2; row++)
                for (var column = -2; column <= 2; column++)
                {
                    // Six-sided cells, 13 to each side and 15 up and down, fit together when rows
                    // are 22.5 apart and every other row moves by half a cell. Odd negative rows
                    // give -1 for row % 2, so the test against 0 shifts them as well.
                    float x = column * 26 + (row % 2 == 0 ? 0 : 13), y = 97 + row * 22.5f;
                    using var cell = Lines.Closed((x, y - 15, true), (x + 13, y - 7.5, true),
                        (x + 13, y + 7.5, true), (x, y + 15, true), (x - 13, y + 7.5, true), (x - 13, y - 7.5, true));
                    b.Stroke(cell, new SKColor(0xA8, 0x58, 0x14), 3.4f);
                }
        });
        // Stroked again after the cells, so that the frame lies over the lines that run into it.
        b.Stroke(body, s_Brass.Dark, 6);
    }

    static void Gourd(Brush b)
    {
        b.Stroke(Lines.Open((0, -2), (0, 18)), s_Red.Dark, 4);
        var skin = Tone.Of("#D9A24E");
        using var body = Lines.Mirrored((0, 16), (10, 20), (25, 40), (17, 62), (41, 92), (36, 126), (0, 138));
        b.Shape(body, skin);
        b.Within(body, () =>
        {
            // Holes that let the light out: a star over a moon.
            using var moon = Lines.Oval(0, 98, 21, 21);
            // The bite is filled in the skin's own colour over the moon to leave a crescent, so it
            // must come after both moon fills and keep the colour of the body.
            b.Fill(moon, new SKColor(0xFF, 0xF0, 0xB0), 5);
            b.Fill(moon, s_White);
            using var bite = Lines.Oval(9, 93, 16, 17);
            b.Fill(bite, skin.Base);
            foreach (var (x, y) in new[] { (0f, 42f), (24f, 104f), (-26f, 84f) })
            {
                using var star = Lines.Oval(x, y, 5, 5);
                b.Fill(star, s_White, 1);
            }
        });
        using var cord = Lines.Ribbon([(-19, 60), (0, 65), (19, 60)], 7, 7);
        b.Shape(cord, s_Red);
    }

    /// <summary>Hangs from the lamp's foot.</summary>
    public void Tassel(Brush b)
    {
        // The outer threads end at y 46 and the middle one at 54, which gives a rounded tip. The
        // bead comes last and hides where they start.
        foreach (var x in (int[])[-8, 0, 8])
            b.Stroke(Lines.Open((x * 0.6, 0), (x, 26), (x * 1.2, 54 - Math.Abs(x))), s_Red.Base, 4.6f);
        using var bead = Lines.Oval(0, 6, 7, 6);
        b.Shape(bead, s_Gold);
    }

    /// <summary>
    /// Measured from where the lamp hangs, a little above its lowest edge so that no gap shows: 114
    /// for the paper lamp, whose foot ends at 117, and 132 for the globe, whose foot ends at 134.
    /// Kinds without a tassel also get the default.
    /// </summary>
    public Spot TasselAt => m_Kind switch { "globe" => (0, 132), "bow" => (0, 110), "bell" => (0, 158), "gourd" => (0, 136), _ => (0, 114) };
}
