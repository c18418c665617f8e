/*
 * Turns the ornament names listed for a person into layers that can be drawn. All hands each name
 * to Make, which answers with one or more Ornament records; each holds a Draw delegate, so nothing
 * is painted until that delegate is called with a Brush. The draw methods work from tones and body
 * widths taken from the person once, at construction, and keep no state between calls. Within a
 * method later shapes cover earlier ones, so the order of statements matters. Coordinates centre
 * on x = 0 with y growing downwards, and many paired parts come from a loop that multiplies x by a
 * side of -1 or 1.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Where in the drawing order an ornament's layer lies.</summary>
enum Place { Behind, BehindHead, OverBody, OnFace, OverMouth, OverEyes, OverHair, OverBelt }

/// <summary>A layer that an ornament adds to a person.</summary>
sealed record Ornament(string Name, Place Place, string Parent, Action<Brush> Draw, Spot Pivot = default,
    Spot Tip = default, SwingData? Swing = null, float Turn = 0, float Look = 0, bool Lit = true);

/// <summary>Draws what makes one person unlike the others: hats, scarves, beards, glasses.</summary>
sealed class OrnamentArt(Person person)
{
    readonly Tone m_Sash = Tone.Of(person.Coat.Sash), m_Trim = Tone.Of(person.Coat.Trim), m_Main = Tone.Of(person.Coat.Color),
        m_Lining = Tone.Of(person.Coat.Lining), m_Hair = Tone.Of(person.Hair.Color), m_Gold = Tone.Of("#E9AE4A");
    /// <summary>
    /// Both are distances from the centre line, not full widths: garments use them with either
    /// sign, so a change of 10 moves each edge by 10 and widens the whole by 20.
    /// </summary>
    readonly float m_Shoulders = person.Body.Shoulders, m_Neck = person.Body.Neck;

    /// <summary>
    /// Evaluated lazily, in the order of the person's list. Each enumeration runs Make again, and
    /// an unknown name throws only once the enumeration reaches it.
    /// </summary>
    public IEnumerable<Ornament> All => person.Ornaments.SelectMany(Make);

    /// <summary>
    /// The value after force is held at a quarter of it, so the flower cords' 16 brings 4 and the
    /// scarf's 2 brings 0.5.
    /// </summary>
    static SwingData Swing(string group, float frequency, float force, float wind, float phase = 0) =>
        new("", group, LayerProperty.Bend, frequency, 0.24f, force, force * 0.25f, wind, phase);

    /// <summary>
    /// A new ornament needs its case here, since an unlisted name throws with the person's Id.
    /// Pivot and Tip are given only together with a Swing, and bare numbers after the Swing are
    /// Turn, then Look. Pieces that belong together need matching values: the cords take 4 and 2
    /// like their flower. Back halves take a negative Turn against the front's positive one, as
    /// with -2 and 3 for the hats.
    /// </summary>
    Ornament[] Make(string name) => name switch
    {
        "flower" =>
        [
            new("flower_cords", Place.OverHair, "head", FlowerCords, (78, 92), (96, 190), Swing("parts", 1.5f, 16, 3), 4, 2),
            new("flower", Place.OverHair, "head", Flower, Turn: 4, Look: 2),
        ],
        "scarf" =>
        [
            new("scarf_tails", Place.Behind, "body", ScarfTails, (-40, 420), (-330, 560), Swing("parts", 0.8f, 12, 6)),
            new("scarf", Place.OverBody, "body", Scarf, (0, 400), (0, 480), Swing("bust", 1.2f, 2, 0.4f)),
        ],
        "cape" => [new("cape", Place.OverBody, "body", Cape, (0, 400), (0, 660), Swing("bust", 0.9f, 3, 0.8f))],
        "shawl" => [new("shawl", Place.OverBody, "body", Shawl, (0, 400), (0, 700), Swing("bust", 0.9f, 3, 0.8f))],
        "kesa" => [new("kesa", Place.OverBody, "body", Kesa)],
        "headband" => [new("band_tails", Place.BehindHead, "head", BandTails, (-98, 176), (-200, 300), Swing("parts", 1.1f, 16, 5))],
        "short beard" or "long beard" =>
        [
            new("beard", Place.OnFace, "head", b => Beard(b, name == "long beard"), (0, 330), (0, 640),
                Swing("hair", 1f, name == "long beard" ? 10 : 2, name == "long beard" ? 2 : 0.4f), 5, 4),
            new("moustache", Place.OverMouth, "head", Moustache, Turn: 7, Look: 6),
        ],
        "pearl" => [new("pearl", Place.OverHair, "head", Pearl, (94, 270), (94, 320), Swing("parts", 1.7f, 20, 3), -2)],
        "glasses" => [new("glasses", Place.OverEyes, "head", Glasses, Turn: 8, Look: 6)],
        "candles" =>
        [
            new("candles", Place.OverHair, "head", Candles, Turn: 3, Look: 2),
            new("candle_light", Place.OverHair, "head", b => b.Glow(0, 62, 108, new(0xFF, 0xCF, 0x7A), 0.7f), Turn: 3, Lit: false),
        ],
        "hood" =>
        [
            new("hood_back", Place.BehindHead, "head", HoodBack, (0, 360), (40, -20), Swing("parts", 1.2f, 3, 0.7f), -3),
            new("hood", Place.OverHair, "head", Hood, Turn: 1),
            new("hood_collar", Place.OverHair, "body", HoodCollar),
        ],
        "fan" => [new("fan", Place.OverBelt, "hips", Fan)],
        "boatman's hat" =>
        [
            new("brim_back", Place.BehindHead, "head", b => Brim(b, true), Turn: -2),
            s_HatShade,
            new("hat", Place.OverHair, "head", b => Brim(b, false), Turn: 3, Look: 2),
        ],
        "straw hat" =>
        [
            new("straw_back", Place.BehindHead, "head", b => Straw(b, true), Turn: -2),
            s_HatShade,
            new("straw", Place.OverHair, "head", b => Straw(b, false), Turn: 3, Look: 2),
        ],
        "high collar" => [new("collar", Place.OverBody, "body", HighCollar)],
        "clasps" => [new("clasps", Place.OverBody, "body", Clasps)],
        _ => throw new InvalidDataException($"{person.Id}: no ornament is called {name}."),
    };

    void Flower(Brush b)
    {
        // The two full-sized petals come first, so the three smaller ones overlap them.
        foreach (var (turn, size) in new[] { (-150f, 1f), (-20f, 1f), (-86f, 0.8f), (118f, 0.8f), (44f, 0.84f) })
        {
            // Each petal is drawn lying along the x axis from near the origin, about 44 long, and
            // only then placed at the flower's centre (79, 86). The vein must take the same
            // placing or it would leave its petal.
            using var petal = Lines.Closed((2, 0, true), (16, -17), (40, -15), (44, 4), (34, 17), (14, 13)).Placed(79, 86, turn, size);
            using var vein = Lines.Ribbon([(4, 0), (18, 0), (32, 2)], 0.4f, 3, 0.4f).Placed(79, 86, turn, size);
            b.Shape(petal, m_Sash);
            b.Fill(vein, m_Sash.Deep.WithAlpha(180));
        }
        // Drawn after the petals, because it covers the point where their roots meet.
        using var heart = Lines.Oval(79, 86, 10, 10);
        b.Shape(heart, m_Gold);
        using var spark = Lines.Oval(76, 82, 3, 3);
        b.Fill(spark, SKColors.White.WithAlpha(220));
    }

    void FlowerCords(Brush b)
    {
        // Each pair is a shift in x and the height where the cord ends. For 196 the cord stops at
        // 182 and its bead is centred at 188, so the bead, drawn second, covers the loose end.
        foreach (var (dx, end) in new[] { (0f, 196f), (12f, 170f) })
        {
            b.Stroke(Lines.Open((82 + dx, 96), (94 + dx, 130), (92 + dx, end - 14)), m_Sash.Dark, 4);
            using var bead = Lines.Oval(92 + dx, end - 8, 5, 7);
            b.Shape(bead, m_Gold);
        }
    }

    void Scarf(Brush b)
    {
        // The lower, wider wrap comes first so that the upper one lies over it. Both widths grow
        // with the neck.
        foreach (var (y, half, thick) in new[] { (420f, m_Neck + 40, 46f), (394f, m_Neck + 29, 40f) })
        {
            // The ribbon thins to a fifth at both ends, from 46 to about 9 for the lower wrap,
            // which makes the cloth seem to pass behind the neck.
            using var wrap = Lines.Ribbon([(-half + 16, y - 34), (-half, y - 14), (-half * 0.5, y + 12),
                (0, y + 18), (half * 0.5, y + 10), (half, y - 16), (half - 16, y - 36)],
                thick * 0.2f, thick * 0.66f, thick, thick, thick, thick * 0.66f, thick * 0.2f);
            b.Shape(wrap, m_Sash);
            b.Within(wrap, () =>
            {
                b.Crease(m_Sash, 4.4f, (-half + 4, y - 14), (-half * 0.4, y + 20), (half * 0.3, y + 20));
                b.Crease(m_Sash, 3.6f, (half - 4, y - 18), (half * 0.5, y + 4), (-half * 0.3, y + 9));
            });
        }
    }

    void ScarfTails(Brush b)
    {
        // Both tails leave the same point near the neck; the one ending higher, at 512, is drawn
        // second and lies on top.
        foreach (var (end, low, width) in new[] { (-330f, 640f, 50f), (-372f, 512f, 58f) })
        {
            using var tail = Lines.Ribbon([(-20, 408), (-130, low - 150), (-230, low - 20), (end, low - 30), (end - 50, low + 30)],
                width * 0.6f, width, width * 1.1f, width, width * 1.1f);
            b.Shape(tail, m_Sash);
            b.Within(tail, () =>
            {
                b.Crease(m_Sash, 6, (-40, 420), (-150, low - 130), (-240, low), (end, low - 18));
                // Two stripes, 16 apart, cross each tail near its end. They run from 70 above low
                // to 60 below it, further than the cloth reaches, so they belong inside Within.
                for (var i = 0; i < 2; i++)
                    b.Stroke(Lines.Open((end - 14 - i * 16, low - 70), (end - 34 - i * 16, low + 60)), m_Trim.Base, 6);
            });
        }
    }

    void Cape(Brush b)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The two halves do not touch: the front edge starts 2 from the centre at the neck, is
            // 10 away at 540 and 22 at the hem, so the opening widens from 4 to 44 and shows the
            // coat.
            using var half = Lines.Closed((side * 2, 424, true), (side * (m_Neck + 6), 396, true), (side * (m_Neck + 40), 410),
                (side * (m_Shoulders - 8), 440), (side * (m_Shoulders + 26), 500), (side * (m_Shoulders + 44), 622, true),
                (side * (m_Shoulders * 0.8), 650), (side * 60, 640), (side * 22, 652, true), (side * 10, 540));
            b.Shape(half, m_Sash);
            b.Within(half, () =>
            {
                // A larger t puts the fold nearer the outer edge and makes it thicker, from 8.9 at
                // 0.3 to 10.7 at 0.9. The folds end at 668, below the hem, so that none stops
                // short of it.
                foreach (var t in (float[])[0.3f, 0.62f, 0.9f])
                    b.Crease(m_Sash, 8 + 3 * t, (side * (m_Neck + 34 * t), 436), (side * (m_Shoulders - 4) * t, 520), (side * (m_Shoulders + 24) * t, 668));
                b.Stroke(Lines.Open((side * (m_Shoulders + 60), 604), (side * m_Shoulders * 0.8, 632), (side * 60, 622), (side * 18, 634)), m_Trim.Base, 8);
            });
        }
        // Covers the upper edges of both halves and the start of the gap between them, so it must
        // follow the loop.
        using var collar = Lines.Mirrored((0, 430), (m_Neck + 2, 384, true), (m_Neck + 22, 392), (m_Neck + 26, 420), (0, 462, true));
        b.Shape(collar, m_Trim);
        using var clasp = Lines.Oval(0, 450, 13, 13);
        b.Shape(clasp, m_Gold);
    }

    void Shawl(Brush b)
    {
        // The shawl takes the coat's inner colour, which none of the shared tones holds.
        var cloth = Tone.Of(person.Coat.Inner);
        for (var i = 0; i < 21; i++)
        {
            // Spaces 21 tassels evenly, with t from -1 to 1, along a hem that hangs lowest in the
            // middle. The first has t = -1 and starts at 620; the eleventh has t = 0 and starts at
            // 676. The hem itself lies at 622 and 700, so the wrap drawn next hides the upper
            // ends. Moving the hem means changing this formula too.
            float t = i / 10f - 1, x = t * (m_Shoulders + 24), y = 640 + 56 * (1 - MathF.Abs(t)) - 20;
            b.Stroke(Lines.Open((x, y), (x * 1.02, y + 20), (x * 1.01, y + 42)), i % 2 == 0 ? m_Trim.Base : cloth.Dark, 4.6f);
        }
        using var wrap = Lines.Mirrored((0, 470, true), (m_Neck + 4, 386, true), (m_Neck + 34, 396),
            (m_Shoulders - 4, 436), (m_Shoulders + 22, 510), (m_Shoulders + 30, 622, true), (70, 674), (0, 700));
        b.Shape(wrap, cloth);
        b.Within(wrap, () =>
        {
            // A lighter, half-transparent layer over one side, with the pen line after it along
            // its edge, makes the shawl look crossed over the chest.
            using var over = Lines.Closed((m_Neck + 4, 386), (m_Shoulders, 436), (m_Shoulders + 40, 630), (40, 690), (-60, 640), (-30, 520));
            b.Fill(over, cloth.Light.WithAlpha(120), 2);
            b.Pen(cloth.Deep, 4, (m_Neck + 4, 386), (-10, 500), (-44, 580), (-66, 668));
            foreach (var t in (float[])[-0.8f, -0.45f, 0.3f, 0.62f, 0.88f])
                b.Crease(cloth, 8, (t * 60, 434), (t * m_Shoulders, 530), (t * (m_Shoulders + 16), 676));
            // Two border lines follow the hem, 14 apart, the upper one 7 thick and the lower one
            // 3.
            foreach (var y in (int[])[0, 14])
                b.Stroke(Lines.Open((-m_Shoulders - 40, 590 + y), (-70, 644 + y), (0, 668 + y), (70, 644 + y), (m_Shoulders + 40, 590 + y)),
                    m_Trim.Base, y == 0 ? 7 : 3);
        });
        using var pin = Lines.Oval(-6, 508, 13, 13);
        b.Shape(pin, m_Gold);
    }

    void Kesa(Brush b)
    {
        // Deliberately one-sided: the cloth runs from the shoulder at positive x across to the
        // waist at negative x. Its lower end is set from the waist width, so it follows the
        // person's build.
        using var cloth = Lines.Closed((m_Neck + 12, 392, true), (m_Shoulders - 20, 432), (m_Shoulders + 10, 480),
            (m_Shoulders + 6, 560), (60, 640), (-person.Body.Waist - 6, 716, true), (-person.Body.Waist - 4, 640, true), (-10, 540));
        b.Shape(cloth, m_Lining);
        b.Within(cloth, () =>
        {
            // The long seams stay 34 apart in x, each one starting a little lower than the last.
            foreach (var i in (int[])[0, 1, 2])
                b.Stroke(Lines.Open((m_Neck + 30 + i * 34, 380 + i * 10), (20 + i * 34, 560 + i * 20), (-110 + i * 34, 700 + i * 20)),
                    m_Trim.Base.WithAlpha(200), 4);
            b.Stroke(Lines.Open((-100, 700), (40, 580), (160, 500)), m_Trim.Base.WithAlpha(200), 4);
        });
        using var ring = Lines.Oval(20, 540, 17, 17);
        // The same ring is stroked twice. The 7 wide stroke over the 11 wide one leaves a dark
        // edge of 2 on either side, so the order and the difference in width make the outline.
        b.Stroke(ring, m_Gold.Line, 11);
        b.Stroke(ring, m_Gold.Base, 7);
    }

    void BandTails(Brush b)
    {
        foreach (var (x, y) in new[] { (-196f, 250f), (-176f, 330f) })
        {
            using var tail = Lines.Ribbon([(-92, 172), (-130, 190), (-160, y - 30), (x, y)], 14, 24, 28, 30);
            b.Shape(tail, m_Sash);
        }
        // Comes last to cover the place where both tails begin.
        using var knot = Lines.Oval(-104, 174, 13, 15);
        b.Shape(knot, m_Sash);
    }

    void Beard(Brush b, bool isLong)
    {
        void Hair(float width, params Spot[] spine) => Strand(b, width, spine);
        // The height of the chin locks' tips, before each lock's own drop. The mass below is the
        // same for both lengths; only the locks reach further.
        var end = isLong ? 640f : 424f;
        // One mass along the jaw carries the strands.
        using var mass = Lines.Mirrored((0, 331), (20, 329), (40, 316), (58, 290), (72, 232, true), (87, 228, true), (88, 288), (76, 342), (48, 384), (0, 410));
        b.Contour(mass, m_Hair.Deep.WithAlpha(110));
        b.Fade(mass, (0, 230), m_Hair.Light, (0, 420), m_Hair.Base);
        // The outermost locks are the same for either length, and the inner ones lengthen. The
        // third ends at 412 on a short beard and at 560 on a long one.
        foreach (var side in (int[])[-1, 1])
        {
            Hair(24, (side * 84, 226), (side * 85, 284), (side * 74, 326), (side * 54, 360));
            Hair(30, (side * 82, 262), (side * 72, 326), (side * 54, 374), (side * 40, isLong ? 440 : 396));
            Hair(36, (side * 68, 298), (side * 54, 350), (side * 36, end - (isLong ? 150 : 30)), (side * 24, end - (isLong ? 80 : 12)));
        }
        // Goes from the outer locks to the middle one, which therefore lies on top. The factors
        // draw each lock inwards: x = 26 starts at 44 and ends at about 21, and drop makes the
        // tips uneven, so a long beard's middle lock ends at 646 and this one at 606.
        foreach (var (x, drop) in new[] { (-26f, -26f), (26f, -34f), (-10f, -8f), (12f, -4f), (0f, 6f) })
            Hair(36, (x * 1.7, 326), (x * 1.5, 366), (x * 1.1, (340 + end) / 2), (x * 0.7 + 3, end + drop));
    }

    /// <summary>
    /// Paints one lock of hair for both the beard and the moustache. The spine must run from root
    /// to tip, because the shading goes from light at its first point to dark at its last, and it
    /// must not be empty. The outline goes down first so that the fill covers its inner part.
    /// </summary>
    void Strand(Brush b, float width, params Spot[] spine)
    {
        using var lockOf = Lines.Ribbon(spine, width * 0.12f, width * 0.9f, width, width * 0.66f, 0.8f);
        b.Contour(lockOf, Tone.Mix(m_Hair.Deep, m_Hair.Line, 0.2f), spine[0], spine[^1]);
        b.Fade(lockOf, spine[0], m_Hair.Light, spine[^1], m_Hair.Dark);
        b.Within(lockOf, () => b.Pen(m_Hair.Deep.WithAlpha(120), 1.8f, Lines.Beside(spine, 0.3f, 0.8f, width * 0.12f)));
    }

    void Moustache(Brush b)
    {
        // Each half starts 1 from the centre, under the nose, and droops outwards.
        foreach (var side in (int[])[-1, 1])
            Strand(b, 15, (side * 1, 306), (side * 18, 306), (side * 34, 316), (side * 46, 336));
    }

    static void Pearl(Brush b)
    {
        b.Stroke(Lines.Open((94, 268), (95, 300)), new SKColor(0xC9, 0xCE, 0xE2), 2.6f);
        // Its top, at 296, lies above the thread's end at 300, so the two join without a gap. The
        // thread hangs near x = 94, where Make sets the pivot.
        using var pearl = Lines.Closed((95, 296), (103, 314), (95, 324), (87, 314));
        b.Shape(pearl, Tone.Of("#E8F6FF"));
        using var spark = Lines.Oval(92, 311, 2.4f, 3);
        b.Fill(spark, SKColors.White);
    }

    static void Glasses(Brush b)
    {
        var rim = new SKColor(0x3A, 0x34, 0x58);
        foreach (var side in (int[])[-1, 1])
        {
            using var glass = Lines.Closed((side * 12, 240), (side * 40, 236), (side * 71, 240), (side * 68, 264), (side * 42, 273), (side * 16, 266));
            // An alpha of 34 out of 255 is about 13 per cent, so the eyes beneath stay visible.
            b.Fill(glass, new SKColor(0xD8, 0xE4, 0xFF, 34));
            b.Within(glass, () =>
            {
                // Only the lens centre is mirrored, not the offsets from it, so both flashes lean
                // the same way, as light from one source would. The upper edge runs from 49 to 61
                // on one lens and from -33 to -21 on the other.
                using var flash = Lines.Closed((side * 41 + 8, 232, true), (side * 41 + 20, 232, true),
                    (side * 41 + 2, 276, true), (side * 41 - 10, 276, true));
                b.Fill(flash, SKColors.White.WithAlpha(64), 1);
            });
            // Stroked outside Within, so the rim keeps its full thickness on both sides of the
            // lens edge.
            b.Stroke(glass, rim, 3.2f);
            b.Stroke(Lines.Open((side * 71, 244), (side * 88, 240)), rim, 3.2f);
        }
        b.Stroke(Lines.Open((-12, 246), (0, 242), (12, 246)), rim, 3.2f);
    }

    void Candles(Brush b)
    {
        for (var i = -2; i <= 2; i++)
        {
            // Sets five candles in an arc, the middle one highest. For i = 0 the foot is at 92 and
            // the wax is 66 high; for i = 2 they are 124 and 48, with x at 74.
            float x = i * 37, y = 92 + i * i * 8, high = 66 - Math.Abs(i) * 9;
            using var wax = Lines.Closed((x - 9, y, true), (x - 8, y - high), (x, y - high - 3), (x + 8, y - high), (x + 9, y, true));
            b.Shape(wax, new(0xF6, 0x8A, 0x5E), new(0xE0, 0x52, 0x38), new(0xB0, 0x30, 0x2C), new(0x5A, 0x1C, 0x26));
            using var drip = Lines.Ribbon([(x + 4, y - high + 2), (x + 6, y - high + 20)], 6, 4);
            b.Fill(drip, new SKColor(0xF8, 0x9A, 0x70));
            // The soft aura goes under the flame, which would otherwise be dulled by it.
            using var aura = Lines.Oval(x, y - high - 22, 13, 19);
            b.Fill(aura, new SKColor(0xFF, 0xC4, 0x50, 190), 6);
            using var flame = Lines.Closed((x + 1, y - high - 42, true), (x + 8, y - high - 20), (x, y - high - 6), (x - 8, y - high - 19));
            b.Fade(flame, (x, y - high - 40), new(0xFF, 0xE2, 0x7A), (x, y - high - 8), new(0xFF, 0xFF, 0xF2));
        }
        // Follows the candles because the band covers their feet. Its points and the gems' points
        // trace the same curve and need to change together.
        using var ring = Lines.Ribbon([(-102, 146), (-62, 106), (0, 92), (62, 106), (102, 146)], 12, 17, 19, 17, 12);
        b.Shape(ring, m_Gold);
        foreach (var (x, y) in new[] { (-76f, 116f), (-38f, 98f), (0f, 92f), (38f, 98f), (76f, 116f) })
        {
            using var gem = Lines.Oval(x, y, 5.5f, 6);
            b.Shape(gem, Tone.Of("#4FB286"));
        }
    }

    void HoodBack(Brush b)
    {
        using var hood = Lines.Closed((-60, 400), (-128, 330), (-138, 220), (-116, 110), (-60, 36),
            (10, -2), (70, -40, true), (92, 30), (124, 110), (138, 220), (128, 330), (60, 400));
        // The inside of the hood shows here, so the lining's tones begin at Base rather than Light
        // and the whole stays darker than the front.
        b.Shape(hood, m_Lining.Base, m_Lining.Dark, m_Lining.Deep, m_Lining.Line);
    }

    void Hood(Brush b)
    {
        // One path makes a shape with an open face: it goes up and over the outer edge, then
        // returns from the other side along the inner edge. The points must keep that order, or
        // the face would be filled in.
        using var outer = Lines.Closed((-70, 396, true), (-132, 330), (-141, 220), (-119, 108), (-62, 32), (8, -6), (74, -46, true), (95, 28), (127, 108),
            (141, 220), (132, 330), (70, 396, true), (104, 320), (112, 220), (96, 136), (50, 90), (0, 80), (-50, 90), (-96, 136), (-112, 220), (-104, 320));
        b.Shape(outer, m_Main);
        b.Within(outer, () =>
        {
            using var away = Lines.Ribbon([(-120, 380), (-140, 220), (-110, 100), (-50, 30)], 30, 38, 26, 6);
            b.Fill(away, m_Main.Dark.WithAlpha(190), 10);
            b.Crease(m_Main, 8, (66, -26), (40, 26), (-6, 64));
            b.Crease(m_Main, 7, (74, -8), (84, 54), (72, 100));
            b.Crease(m_Main, 6, (-96, 128), (-112, 190), (-116, 270));
            b.Crease(m_Main, 6, (132, 260), (116, 190), (112, 130));
            // The band round the face is this line drawn twice, 21 wide in the line tone and then
            // 17 wide in the base tone, which leaves a border of 2 on either side. Both calls need
            // the same points.
            b.Stroke(Lines.Open((-72, 396), (-106, 320), (-114, 220), (-98, 134), (-50, 88), (0, 78), (50, 88), (98, 134), (114, 220), (106, 320), (72, 396)),
                m_Lining.Line, 21);
            b.Stroke(Lines.Open((-72, 396), (-106, 320), (-114, 220), (-98, 134), (-50, 88), (0, 78), (50, 88), (98, 134), (114, 220), (106, 320), (72, 396)),
                m_Lining.Base, 17);
        });
    }

    void HoodCollar(Brush b)
    {
        using var collar = Lines.Mirrored((0, 452), (30, 400), (70, 376), (112, 400), (106, 446), (60, 486), (0, 506));
        b.Shape(collar, m_Main);
        b.Within(collar, () =>
        {
            b.Pen(m_Main.Deep.WithAlpha(150), 6, (-100, 420), (-50, 466), (0, 484), (50, 466), (100, 420));
            b.Stroke(Lines.Open((-70, 380), (-34, 408), (0, 452), (34, 408), (70, 380)), m_Lining.Base, 15);
        });
        // The cords hang to 566, well below the collar's lowest point at 506, so they are drawn
        // outside Within.
        foreach (var side in (int[])[-1, 1])
        {
            b.Stroke(Lines.Open((side * 14, 476), (side * 20, 520), (side * 16, 566)), m_Lining.Base, 5);
            using var bead = Lines.Oval(side * 16, 572, 7, 9);
            b.Shape(bead, m_Gold);
        }
    }

    void Fan(Brush b)
    {
        // The canvas is moved and tilted so that the fan can be drawn upright with its handle near
        // the origin. Restore has to undo this, or whatever is painted next on the same canvas
        // would be shifted too.
        b.Canvas.Save();
        b.Canvas.Translate(58, 742);
        b.Canvas.RotateDegrees(24);
        using var leaf = Lines.Closed((-7, -10, true), (-23, -122, true), (0, -132), (23, -122, true), (7, -10, true));
        b.Shape(leaf, m_Gold);
        b.Within(leaf, () =>
        {
            // Seven ribs spread from 1.6 apart at the handle to 7 apart at the top, keeping within
            // the leaf's own flare.
            for (var i = -3; i <= 3; i++)
                b.Stroke(Lines.Open((i * 1.6, -8), (i * 7, -130)), m_Gold.Deep, 2);
            b.Stroke(Lines.Open((-26, -104), (0, -112), (26, -104)), new SKColor(0xB8, 0x2A, 0x5E), 8);
        });
        b.Canvas.Restore();
    }

    // What a wide brim keeps from the forehead and the hair.
    static readonly Ornament s_HatShade = new("hat_shade", Place.OverHair, "head", b =>
    {
        // Both hats share this layer. Its Turn of 3 and Look of 2 equal theirs, so a change to
        // either hat's values has to be made here too, or the shadow would slip from under the
        // brim.
        using var shade = Lines.Oval(0, 174, 94, 25);
        b.Fill(shade, new SKColor(0x1C, 0x12, 0x3A, 105), 8);
    }, Turn: 3, Look: 2, Lit: false);

    void Brim(Brush b, bool back)
    {
        var cloth = Tone.Of(person.Coat.Color);
        if (back)
        {
            // Only seen when the head turns.
            using var rear = Lines.Closed((-184, 134), (-100, 112), (0, 106), (100, 112), (184, 134), (110, 160), (0, 166), (-110, 160));
            // An empty colour stands where the other calls pass a line tone, so the rear brim gets
            // no visible outline.
            b.Shape(rear, cloth.Dark, cloth.Dark, cloth.Deep, SKColors.Empty);
            return;
        }
        using var brim = Lines.Closed((-202, 136), (-168, 116), (-90, 102), (0, 98), (90, 102),
            (168, 116), (202, 136), (148, 168), (72, 180), (0, 178), (-72, 180), (-148, 168));
        b.Shape(brim, cloth);
        b.Within(brim, () =>
        {
            using var shade = Lines.Oval(-10, 136, 122, 24);
            b.Fill(shade, cloth.Deep.WithAlpha(150), 8);
            // The stroke follows the brim's own edge, so half of its 13 falls outside the shape;
            // this is why it belongs inside Within.
            b.Stroke(brim, m_Lining.Base, 13);
        });
        // Comes after the brim, whose middle it covers.
        using var crown = Lines.Closed((-97, 132, true), (-98, 84), (-76, 36), (-40, 20), (-6, 27),
            (34, 18), (76, 38), (97, 84), (98, 132, true), (50, 146), (0, 150), (-50, 146));
        b.Shape(crown, cloth);
        b.Within(crown, () =>
        {
            b.Crease(cloth, 7, (-44, 26), (-12, 48), (34, 34));
            using var away = Lines.Closed((-110, 30), (-74, 40), (-82, 90), (-74, 150), (-120, 150));
            b.Fill(away, cloth.Dark.WithAlpha(200), 8);
            b.Stroke(Lines.Open((-104, 118), (-50, 132), (0, 136), (50, 132), (104, 118)), m_Lining.Base, 25);
            b.Stroke(Lines.Open((-104, 103), (-50, 117), (0, 121), (50, 117), (104, 103)), m_Trim.Base, 4);
        });
    }

    /// <summary>
    /// Uses a fixed straw colour and nothing of the person, so this hat looks the same on everyone.
    /// </summary>
    static void Straw(Brush b, bool back)
    {
        var straw = Tone.Of("#DDB468");
        if (back)
        {
            using var rear = Lines.Closed((-214, 148), (0, 96), (214, 148), (120, 184), (0, 194), (-120, 184));
            b.Shape(rear, straw.Dark, straw.Deep, straw.Deep, straw.Line);
            return;
        }
        using var hat = Lines.Closed((0, 28), (50, 46), (130, 92), (220, 148, true),
            (140, 176), (0, 188), (-140, 176), (-220, 148, true), (-130, 92), (-50, 46));
        b.Shape(hat, straw);
        b.Within(hat, () =>
        {
            // Nineteen stalks fan out from the peak. The outermost reaches 234 to the side, past
            // the brim's 220, so the pattern runs right to the edge.
            for (var i = -9; i <= 9; i++)
                b.Stroke(Lines.Open((i * 2, 30), (i * 14, 100), (i * 26, 190)), straw.Dark.WithAlpha(190), 2.4f);
            foreach (var (y, half) in new[] { (64f, 80f), (104f, 150f), (142f, 215f) })
                b.Stroke(Lines.Open((-half, y), (0, y + 26), (half, y)), straw.Deep.WithAlpha(150), 3);
            b.Stroke(Lines.Open((-224, 150), (-140, 174), (0, 186), (140, 174), (224, 150)), straw.Deep, 9);
            using var patch = Lines.Closed((60, 74, true), (104, 96, true), (94, 130, true), (52, 112, true));
            b.Fill(patch, new SKColor(0x8A, 0x6A, 0x4A, 150));
        });
        // The chin cords hang far below the hat, so they are drawn after Within has ended.
        foreach (var side in (int[])[-1, 1])
            b.Stroke(Lines.Open((side * 92, 182), (side * 88, 270), (side * 50, 344)), new SKColor(0xB8, 0x3A, 0x2E), 4.5f);
    }

    void HighCollar(Brush b)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The halves leave a narrow opening, 10 wide at 446 and 32 wide at 372, that flares
            // out to the neck width at the top.
            using var half = Lines.Closed((side * 5, 446, true), (side * 16, 372), (side * (m_Neck + 20), 340, true),
                (side * (m_Neck + 34), 372), (side * (m_Neck + 38), 424), (side * 24, 480));
            b.Shape(half, m_Main);
            b.Within(half, () => b.Stroke(Lines.Open((side * 2, 460), (side * 15, 376), (side * (m_Neck + 20), 342)), m_Trim.Base, 9));
        }
        // Drawn last, over the lower end of the opening, so that it seems to hold the halves
        // together.
        using var stone = Lines.Oval(0, 452, 11, 14);
        b.Shape(stone, Tone.Of("#8A5CD0"));
        b.Stroke(stone, m_Trim.Base, 4);
    }

    // Frogs that close the coat over the chest.
    void Clasps(Brush b)
    {
        // Three rows, 60 apart.
        foreach (var y in (int[])[510, 570, 630])
        {
            foreach (var side in (int[])[-1, 1])
            {
                using var plate = Lines.Closed((side * 6, y - 8), (side * 44, y - 9), (side * 54, y), (side * 44, y + 9), (side * 6, y + 8));
                b.Shape(plate, m_Trim);
            }
            // The plates start 6 from the centre on each side, and the knob covers the gap of 12
            // between them, so it must follow both.
            using var knob = Lines.Oval(0, y, 9, 9);
            b.Shape(knob, m_Trim.Light, m_Trim.Base, m_Trim.Deep, m_Trim.Line);
        }
    }
}
