/*
 * Turns a shade's kind, colours and clothing into pictures of its parts. Behind, Before, Later and
 * Flashes pair slot and bone names with draw actions that paint only when invoked, while Body,
 * Eyes and DrawMouth paint the basic figure. Outline, Face and Top pick their numbers by the same
 * kind string, and a kind they don't list gets the default shape. Dark shapes go through Mass,
 * which gives them a common rim and inner colour. The fields are set once, so the order of calls
 * matters only within a picture, where later strokes cover earlier ones.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>
/// Draws shades: rounded dark bodies with a glowing violet rim and ember eyes, wearing what the dark has swallowed.
/// Points count from the ground, y down, for a shade of size 1; it looks a little to the right.
/// </summary>
sealed partial class ShadeArt(Shade shade)
{
    static readonly SKColor s_Dark = new(0x17, 0x0F, 0x2A);
    static readonly Tone s_Gold = Tone.Of("#D9A23F"), s_Paper = Tone.Of("#C9704A"), s_Wood = Tone.Of("#8A5A34");

    /// <summary>
    /// Parsed while the object is built, so a colour string that SkiaSharp can't read throws there
    /// and not in the middle of a drawing.
    /// </summary>
    readonly SKColor m_Rim = SKColor.Parse(shade.Rim), m_Body = SKColor.Parse(shade.Body), m_Eyes = SKColor.Parse(shade.Eyes);

    /// <summary>Name, bone, picture and whether it follows the soft bone below.</summary>
    public (string Slot, string Bone, Action<Brush> Draw)[] Behind => shade.Kind switch
    {
        "horns" => [("tail", "tail", b => Mass(b, Lines.Ribbon([(-38, -26), (-62, -34), (-76, -54), (-70, -72)], 14, 18, 12, 1)))],
        "crow" => [("wing_left", "left", b => Wing(b, -1)), ("wing_right", "right", b => Wing(b, 1))],
        "coins" => [("coins", "top", Coins)],
        "lord" => [("horns", "top", Horns), ("arm_left", "left", b => Paw(b, -1)), ("arm_right", "right", b => Paw(b, 1))],
        "paper" => [("horns", "top", PaperHorns), ("arm_left", "left", b => PaperPaw(b, -1)), ("arm_right", "right", b => PaperPaw(b, 1))],
        "king" => [("sleeve_left", "left", b => Sleeve(b, -1)), ("sleeve_right", "right", b => Sleeve(b, 1))],
        "umbrella" => [("foot", "foot", Foot)],
        "lamp" => [],
        _ => [("arm_left", "left", b => Stub(b, -1)), ("arm_right", "right", b => Stub(b, 1))],
    };

    /// <summary>
    /// Later names some of these slots again: "belly" and "crown" must keep the same slot and bone
    /// in both lists, or the later form would not take the place of the first. Bone names are
    /// borrowed where a kind has no such limb: the king's pages ride on "foot" and "tail".
    /// </summary>
    public (string Slot, string Bone, Action<Brush> Draw)[] Before => shade.Kind switch
    {
        "horns" => [("leaves", "top", Leaves)],
        "eye" => [("hat", "top", BrokenLantern)],
        "umbrella" => [("tip", "top", Tip)],
        "lord" => [("belly", "body", Belly)],
        "paper" => [("belly", "body", Candle)],
        "king" => [("crown", "top", b => Crown(b, false)), ("page_left", "foot", b => Page(b, -52)), ("page_right", "tail", b => Page(b, 58))],
        "crow" => [("beak", "body", Beak)],
        _ => [],
    };

    /// <summary>What a part shows in a later form: slot, bone, name.</summary>
    public (string Slot, string Bone, string Name, Action<Brush> Draw)[] Later => shade.Kind switch
    {
        "lord" => [("belly", "body", "full", FullBelly)],
        "king" => [("crown", "top", "burning", b => Crown(b, true))],
        "lamp" => [("body", "body", "lit", b => LampBody(b, true))],
        _ => [],
    };

    /// <summary>Lights that only a motion shows: the sign before a blow.</summary>
    public (string Slot, string Bone, Action<Brush> Draw)[] Flashes => shade.Kind switch
    {
        "lord" or "paper" => [("flare", "body", b => b.Glow(4, -38, 62, new(0xFF, 0xC0, 0x60), 0.95f)), ("glint", "top", Glint)],
        "king" => [("flare", "top", CalledLamp)],
        "eye" => [("flare", "head", b => b.Glow(6, -52, 40, new(0xFF, 0xC8, 0xB0), 0.9f))],
        "umbrella" => [("canopy", "sway", Canopy)],
        _ => [],
    };

    /// <summary>Middle of the eyes, and how far they stand apart.</summary>
    (float X, float Y, float Apart, float Size) Face => shade.Kind switch
    {
        "eye" => (6, -52, 0, 2.1f),
        "horns" => (10, -40, 17, 0.95f),
        "umbrella" => (3, -48, 9, 0.62f),
        "coins" => (10, -44, 18, 0.95f),
        "crow" => (8, -66, 15, 0.85f),
        "lamp" => (6, -68, 16, 0.9f),
        "lord" or "paper" => (5, -96, 21, 1.05f),
        "king" => (4, -98, 15, 0.9f),
        _ => (7, -62, 19, 1),
    };

    public Spot Middle => (0, -46);
    /// <summary>
    /// The point lies a little inside the outline for nearly every kind, so that what hangs there
    /// overlaps the body: the lord has -124 under a peak of -132. The lamp is the exception, with
    /// -108 above an outline that ends at -34.
    /// </summary>
    public Spot Top =>
        shade.Kind switch
        {
            "lord" or "paper" => (0, -124),
            "king" => (2, -124),
            "vigil" => (0, -112),
            "umbrella" => (0, -98),
            "eye" => (0, -88),
            "lamp" => (0, -108),
            "coins" => (-8, -76),
            "horns" => (4, -62),
            _ => (0, -88)
        };

    /// <summary>
    /// Builds a new path at each call, and the caller must dispose it. A point marked true is a
    /// sharp corner, the others are rounded. Other numbers lean on these shapes, such as Top, Face,
    /// the snow's points and the arms' inner ends, so a changed outline means checking those for
    /// the same kind.
    /// </summary>
    SKPath Outline() => shade.Kind switch
    {
        "eye" => Lines.Closed((0, -94), (34, -84), (47, -52), (38, -16), (24, -2), (12, -8), (0, -1), (-12, -8), (-24, -2), (-38, -16), (-47, -52), (-34, -84)),
        "horns" => Lines.Closed((8, -70), (38, -62), (52, -38), (46, -10), (36, 0), (26, -8),
            (14, -2), (0, -9), (-14, -2), (-26, -8), (-38, 0), (-50, -12), (-48, -38), (-28, -60)),
        "umbrella" => Lines.Closed((0, -104, true), (12, -84), (26, -46), (33, -14, true), (22, -20),
            (11, -11, true), (0, -18), (-11, -11, true), (-22, -20), (-33, -14, true), (-26, -46), (-12, -84)),
        "coins" => Lines.Closed((-6, -80), (32, -70), (56, -42), (54, -10), (40, 0), (0, 1), (-42, 0), (-58, -12), (-56, -46), (-38, -70)),
        "crow" => Lines.Closed((2, -92), (26, -84), (34, -60), (28, -34), (16, -18), (8, -22),
            (0, -6, true), (-8, -22), (-16, -18), (-28, -34), (-32, -60), (-22, -84)),
        "lamp" => Lines.Closed((-18, -34), (18, -34), (25, -16), (16, -7), (20, 0, true), (8, -5), (0, 1), (-9, -6), (-19, 0, true), (-16, -8), (-25, -16)),
        "lord" or "paper" => Lines.Closed((0, -132), (36, -124), (56, -92), (66, -50), (60, -14), (46, 0), (30, -8),
            (14, 0), (0, -8), (-14, 0), (-30, -8), (-46, 0), (-60, -14), (-66, -50), (-56, -92), (-36, -124)),
        "king" => Lines.Closed((2, -126), (24, -118), (32, -94), (30, -70), (40, -36), (56, -4), (40, -10), (28, 1),
            (12, -8), (0, 1), (-12, -8), (-28, 1), (-40, -10), (-56, -4), (-38, -36), (-28, -70), (-30, -94), (-20, -118)),
        "vigil" => Lines.Closed((0, -130), (28, -120), (42, -94), (58, -58), (82, -22), (80, 0),
            (36, 2), (0, 0), (-36, 2), (-80, 0), (-82, -22), (-58, -58), (-42, -94), (-28, -120)),
        _ => Lines.Closed((4, -98), (36, -86), (47, -54), (43, -22), (46, -4, true), (34, -12), (24, 1), (10, -9),
            (-4, 0), (-16, -10), (-28, 1), (-36, -12), (-46, -2, true), (-43, -26), (-45, -56), (-30, -88)),
    };

    /// <summary>
    /// Paints from the outside in: halo, dark fill, coloured heart, inner rim, sharp line. The path
    /// stays the caller's, and it is read again inside the Within callback, so it must not be
    /// disposed before this returns.
    /// </summary>
    void Mass(Brush b, SKPath path)
    {
        // Half of this wide stroke falls inside the path, where the dark fill hides it, so only
        // the outer half is left as a halo.
        b.Stroke(path, m_Rim.WithAlpha(130), 9, 4);
        b.Fill(path, s_Dark);
        var box = path.TightBounds;
        b.Within(path, () =>
        {
            // All sizes follow the bounding box, so small and large parts are lit alike. A box 100
            // wide gets a heart of radius 44, moved 6 to the right; its height likewise moves it
            // up by 6 percent.
            using var heart = Lines.Oval(box.MidX + box.Width * 0.06f, box.MidY - box.Height * 0.06f, box.Width * 0.44f, box.Height * 0.42f);
            b.Fill(heart, m_Body.WithAlpha(235), box.Width * 0.13f);
            b.Stroke(path, m_Rim.WithAlpha(170), 7, 2.4f);
        });
        // Comes last, outside Within, so that neither the fill nor the heart covers it and its
        // full width shows.
        b.Stroke(path, Tone.Mix(m_Rim, SKColors.White, 0.22f), 2.1f);
    }

    public void Body(Brush b)
    {
        // The paper and lamp kinds leave early, so they get no shine, motes, yarn or snow from
        // this method.
        using var body = Outline();
        if (shade.Kind == "paper")
        {
            PaperBody(b, body);
            return;
        }
        if (shade.Kind == "lamp")
        {
            LampBody(b, false);
            return;
        }
        Mass(b, body);
        b.Within(body, () =>
        {
            // Keeps its distance from the left edge but has fixed heights. On the low "horns"
            // kind, whose outline peaks at -70, the points at -76 and -86 lie above the body and
            // the clip cuts them off.
            using var shine = Lines.Ribbon([(body.TightBounds.Left + 13, -58), (body.TightBounds.Left + 20, -76), (body.TightBounds.Left + 36, -86)], 1, 6, 1);
            b.Fill(shine, Tone.Mix(m_Rim, SKColors.White, 0.5f).WithAlpha(110), 1.4f);
            // The folded ribs run from just under the peak to the two lower corners at x = -11 and
            // 11, so they move with the umbrella's outline.
            if (shade.Kind == "umbrella")
                foreach (var x in (int[])[-11, 11])
                    b.Stroke(Lines.Open((0, -102), (x * 0.6, -60), (x, -10)), m_Rim.WithAlpha(150), 1.8f);
            // A belt at the waist, where the outline narrows to about 30 on each side; its ends
            // overshoot on purpose and are cut by the clip.
            if (shade.Kind == "king")
                b.Stroke(Lines.Open((-32, -72), (2, -64), (34, -72)), s_Gold.Base.WithAlpha(200), 3);
            // Motes of what it has swallowed.
            for (var i = 0; i < 7; i++)
            {
                // The remainders scatter the motes without chance, so each run gives the same
                // picture. For i = 3, 33 % 64 gives x = 3 and 51 % 44 = 7 gives y = -21; for i =
                // 6, 66 % 64 wraps to x = -28.
                using var mote = Lines.Oval(-30 + i * 11 % 64, -14 - i * 17 % 44, 1.5f, 1.5f);
                b.Fill(mote, m_Rim.WithAlpha(170), 0.6f);
            }
            if (shade.Wears == "yarn")
                Yarn(b);
        });
        // Drawn outside Within because the cap has to stick out above the body. The points follow
        // the folded umbrella, whose outline also passes through (-12, -84) and (12, -84).
        if (shade.Wears == "snow")
            Snow(b, (-17, -66), (-12, -84), (0, -106), (12, -84), (17, -66));
    }

    public void Eyes(Brush b, Gaze gaze)
    {
        var (x, y, apart, size) = Face;
        // No distance between the eyes means a single one, drawn by BigEye with its own fixed
        // size.
        if (apart == 0)
        {
            BigEye(b, x, y, gaze);
            return;
        }
        foreach (var side in (int[])[-1, 1])
        {
            float ex = x + side * apart;
            // Places a point relative to this eye, scaled by size. Multiplying by side mirrors it,
            // so a positive px points away from the nose on both sides: in the default face, px =
            // 11 lands at -23 for the left eye and 37 for the right.
            Spot P(double px, double py, bool corner = false) => new((float)(ex + px * side * size), (float)(y + py * size), corner);
            if (gaze == Gaze.Calm)
            {
                using var eye = Lines.Closed(P(-9, 3), P(-6, -1, true), P(11, -9, true), P(11, 2), P(3, 8), P(-6, 7));
                b.Fill(eye, m_Eyes.WithAlpha(150), 5);
                b.Fade(eye, P(0, -8), new(0xFF, 0xC0, 0x8A), P(0, 8), m_Eyes);
                // Not mirrored: both slits are shifted 1.4 to the right, which makes the two eyes
                // look the same way.
                using var slit = Lines.Oval(ex + 1.4f, y, 1.7f * size, 4.4f * size);
                b.Fill(slit, s_Dark);
            }
            else if (gaze == Gaze.Stern)
                b.Stroke(Lines.Open(P(9, -7, true), P(-5, 0, true), P(9, 7, true)), m_Eyes, 3.4f * size);
            else
                b.Stroke(Lines.Open(P(-8, 0), P(0, 4), P(9, 0)), m_Eyes, 3.2f * size);
        }
    }

    void BigEye(Brush b, float x, float y, Gaze gaze)
    {
        // Stern is a sharp V and any other gaze but Calm a soft sagging curve; neither has a white
        // or an iris.
        if (gaze != Gaze.Calm)
        {
            b.Stroke(gaze == Gaze.Stern
                ? Lines.Open((x - 18, y - 8), (x, y + 4, true), (x + 18, y - 8))
                : Lines.Open((x - 20, y), (x, y + 9), (x + 20, y)), m_Eyes, 5);
            return;
        }
        using var white = Lines.Oval(x, y, 23, 21);
        b.Fill(white, m_Eyes.WithAlpha(130), 7);
        b.Fade(white, (x, y - 21), new(0xD8, 0xC2, 0xE8), (x, y + 16), new(0xFF, 0xF6, 0xEC));
        b.Within(white, () =>
        {
            // Iris and pupil are set 4 and 5 to the right of the middle, as the shade looks that
            // way, while the spark sits to the upper left.
            using var iris = Lines.Oval(x + 4, y + 1, 13, 14);
            b.Fade(iris, (x, y - 13), Tone.Mix(m_Eyes, s_Dark, 0.45f), (x, y + 14), new(0xFF, 0xB0, 0x6A));
            using var pupil = Lines.Oval(x + 5, y + 1, 5, 8);
            b.Fill(pupil, s_Dark);
            using var spark = Lines.Oval(x - 1, y - 5, 4, 4.6f);
            b.Fill(spark, SKColors.White);
            // The upper lid: a thick dark arc along the top edge, drawn after iris and spark so
            // that it shades them. Its ends lie 25 from the middle, outside the white's radius of
            // 23, and are trimmed.
            b.Stroke(Lines.Open((x - 25, y - 6), (x, y - 25), (x + 25, y - 6)), s_Dark, 10);
        });
        b.Stroke(white, s_Dark, 2);
    }

    public void DrawMouth(Brush b, bool open)
    {
        // The crow has a beak as a part of its own, so it gets no mouth whether open or shut.
        if (shade.Kind == "crow")
            return;
        var (x, y, _, size) = Face;
        // The mouth hangs below the middle of the eyes. The default face puts it at -62 + 19 =
        // -43; the single eye is too tall for that rule and has a fixed 31, which gives -21.
        y += shade.Kind == "eye" ? 31 : 19 * size;
        if (open)
        {
            using var hole = Lines.Closed((x - 13 * size, y - 3, true), (x, y - 1),
                (x + 13 * size, y - 3, true), (x + 8 * size, y + 10 * size), (x - 8 * size, y + 10 * size));
            b.Fill(hole, new SKColor(0x8E, 0x22, 0x3E));
            b.Stroke(hole, m_Eyes, 2);
            return;
        }
        // The cap matters for the "eye" kind alone, as its size is 2.1 and the others stay at 1.05
        // or less. Without it the shut mouth would be about 61 wide instead of 32. The open mouth
        // above uses the full size.
        var bite = Math.Min(size, 1.1f);
        b.Stroke(Lines.Open((x - 14 * bite, y, true), (x - 8 * bite, y + 6 * bite, true), (x - 2 * bite, y, true),
            (x + 4 * bite, y + 6 * bite, true), (x + 10 * bite, y, true), (x + 15 * bite, y + 4 * bite, true)), m_Eyes, 2.8f);
    }

    /// <summary>
    /// The inner end lies at 32, well within a body that is about 47 wide on each side, so no gap
    /// opens at the shoulder when the arm swings behind it.
    /// </summary>
    void Stub(Brush b, int side) =>
        Mass(b, Lines.Closed((side * 36, -48), (side * 52, -44), (side * 60, -32), (side * 54, -22), (side * 42, -26), (side * 32, -34)));

    void Leaves(Brush b)
    {
        foreach (var (turn, x) in new[] { (-32f, -8f), (20f, 22f) })
        {
            // The leaf is drawn upright with its root at (0, 0), so turning swings it about the
            // root. The vein needs the same three values in Placed to stay in the middle of the
            // leaf.
            using var leaf = Lines.Closed((0, 0, true), (13, -14), (12, -34), (0, -54, true), (-12, -34), (-13, -14)).Placed(x, -58, turn);
            using var vein = Lines.Ribbon([(0, -2), (1, -24), (0, -46)], 0.6f, 2.6f, 0.5f).Placed(x, -58, turn);
            b.Stroke(leaf, m_Rim.WithAlpha(120), 6, 3);
            // Green only as long as the shade keeps the usual body colour; a shade with a colour
            // of its own has leaves in that colour.
            b.Shape(leaf, Tone.Of(shade.Body == Shade.UsualBody ? "#5A8A5E" : shade.Body));
            b.Fill(vein, new SKColor(0xD8, 0xF0, 0xB8, 190));
        }
    }

    void BrokenLantern(Brush b)
    {
        // Follows the same test as the leaves, but takes the rim colour and not the body colour.
        var paper = shade.Body == Shade.UsualBody ? s_Paper : Tone.Of(shade.Rim);
        using var body = Lines.Closed((-27, -82, true), (-31, -104), (-23, -124, true), (-10, -130, true),
            (-4, -120, true), (5, -131, true), (21, -124, true), (31, -102), (27, -80, true), (0, -74));
        b.Shape(body, paper);
        b.Within(body, () =>
        {
            // The ribs run out to 36, past the paper's widest point of 31, so that they meet its
            // edge wherever it bends.
            foreach (var y in (int[])[-114, -102, -90])
                b.Stroke(Lines.Open((-36, y), (0, y + 6), (36, y)), paper.Deep, 1.8f);
            using var tear = Lines.Closed((8, -118, true), (20, -108, true), (14, -100, true), (22, -90, true), (6, -98, true));
            b.Fill(tear, s_Dark);
        });
        // Laid on last to hide the lower edge of the paper, and it stays whole because it is
        // outside Within.
        using var brim = Lines.Ribbon([(-30, -82), (0, -74), (30, -81)], 7, 8, 7);
        b.Shape(brim, s_Wood);
    }

    /// <summary>
    /// Used twice: as the part in front of the folded umbrella and as the last step of Canopy, so a
    /// change shows in both.
    /// </summary>
    static void Tip(Brush b)
    {
        using var tip = Lines.Ribbon([(0, -96), (1, -116)], 7, 4);
        b.Shape(tip, s_Wood);
        using var cord = Lines.Ribbon([(-12, -84), (0, -79), (12, -84)], 5, 6, 5);
        b.Shape(cord, Tone.Of("#C93A2B"));
    }

    // Open it hides everything but its foot: a torn dome with eyes under the brim.
    void Canopy(Brush b)
    {
        using var dome = Lines.Closed((0, -112, true), (26, -106), (54, -84), (72, -46, true), (60, -52), (48, -34, true), (34, -46),
            (16, -32, true), (0, -44), (-16, -32, true), (-34, -46), (-48, -34, true), (-60, -52), (-72, -46, true), (-54, -84), (-26, -106));
        Mass(b, dome);
        b.Within(dome, () =>
        {
            // The ribs head for the four corners of the brim, at -48, -16, 16 and 48, and end a
            // little below them so that the clip finishes them at the edge.
            foreach (var x in (int[])[-48, -16, 16, 48])
                b.Stroke(Lines.Open((0, -112), (x * 0.72, -82), (x, -30)), m_Rim.WithAlpha(190), 2.4f);
            b.Stroke(Lines.Open((-70, -60), (0, -72), (70, -60)), m_Eyes.WithAlpha(200), 4);
        });
        // The open dome is far wider than the folded body, so the snow gets its own five points
        // along the dome's top.
        if (shade.Wears == "snow")
            Snow(b, (-44, -86), (-26, -105), (0, -114), (26, -105), (44, -86));
        // Comes after the snow so that the wooden tip pokes through it.
        Tip(b);
    }

    // Round and round, as it rolled through the basket.
    static void Yarn(Brush b)
    {
        // Later strands lie over earlier ones, so the order of this list decides the crossings.
        // The strands end at 52 on each side, beyond the body, and rely on Body calling this
        // inside Within.
        foreach (var (left, middle, right) in new[] { (-34, -20, -44), (-18, -8, -26), (-44, -4, -12), (-84, -92, -76), (-76, -88, -90), (-8, -26, -34) })
        {
            b.Stroke(Lines.Open((-52, left), (0, middle), (52, right)), new SKColor(0x8E, 0x3F, 0x6A), 6.4f);
            // The same strand again, thinner and one unit higher, so the dark one beneath shows as
            // a shadow, mostly on its lower side.
            b.Stroke(Lines.Open((-52, left - 1), (0, middle - 1), (52, right - 1)), new SKColor(0xF6, 0xB6, 0xC8), 3.8f);
        }
    }

    // It lies on what is highest, and hangs over in lobes.
    static void Snow(Brush b, Spot left, Spot upperLeft, Spot top, Spot upperRight, Spot right)
    {
        // Finds a point on the line between the two ends and moves it down by drop. Going back
        // from right to left, drops of alternating sign make the lobes: on the folded body a share
        // of 0.36 and a drop of 8 give (4.76, -58), and 0.2 with -6 gives (10.2, -72).
        Spot Lower(Spot from, Spot to, float share, float drop) => (from.X + (to.X - from.X) * share, from.Y + (to.Y - from.Y) * share + drop);
        using var cap = Lines.Closed(left, upperLeft, (top.X, top.Y - 4), upperRight, right, Lower(right, left, 0.2f, -6),
            Lower(right, left, 0.36f, 8), Lower(right, left, 0.52f, -8), Lower(right, left, 0.7f, 6), Lower(right, left, 0.84f, -6));
        b.Shape(cap, new(0xE4, 0xF2, 0xFF), SKColors.White, new(0xA8, 0xC8, 0xEC), new(0x4A, 0x6A, 0x9E));
    }

    /// <summary>
    /// The leg starts at -22, hidden by the body in front of it, so a small hop doesn't part the
    /// two. The sole's two teeth reach down to 3, slightly below the ground line.
    /// </summary>
    void Foot(Brush b)
    {
        using var leg = Lines.Ribbon([(0, -22), (1, -6)], 10, 9);
        Mass(b, leg);
        using var sole = Lines.Closed((-11, -6, true), (19, -6, true), (19, -1, true), (-11, -1, true));
        b.Shape(sole, s_Wood);
        foreach (var x in (int[])[-5, 11])
            b.Stroke(Lines.Open((x, -1), (x, 3)), s_Wood.Dark, 4);
    }

    static void Coins(Brush b)
    {
        // The coins fan out along the back, each turned further as it lies further from the
        // middle. They belong to Behind, so the body covers their lower parts.
        foreach (var (x, y, turn) in new[] { (-50f, -54f, -56f), (-34f, -74f, -34f), (-10f, -86f, -10f), (16f, -84f, 12f), (38f, -70f, 32f) })
        {
            using var coin = Lines.Oval(x, y, 11, 16, turn);
            b.Shape(coin, s_Gold);
            using var hole = Lines.Closed((-3, -3, true), (3, -3, true), (3, 3, true), (-3, 3, true)).Placed(x, y - 3, turn);
            b.Fill(hole, s_Gold.Deep);
        }
    }

    /// <summary>
    /// The root, at x = 16 to 18, lies under the crow's body, and side mirrors the whole wing.
    /// </summary>
    void Wing(Brush b, int side) =>
        Mass(b, Lines.Closed((side * 16, -72), (side * 42, -98), (side * 78, -104), (side * 104, -88, true), (side * 88, -80), (side * 92, -64, true),
            (side * 74, -64), (side * 74, -46, true), (side * 56, -52), (side * 48, -36, true), (side * 34, -46), (side * 18, -44)));

    /// <summary>
    /// Points to the right only, the way the shade looks, and sits below the eyes in place of the
    /// mouth.
    /// </summary>
    static void Beak(Brush b)
    {
        using var beak = Lines.Closed((3, -60, true), (14, -60), (32, -52, true), (14, -46), (4, -48));
        b.Shape(beak, Tone.Of("#E0A040"));
        b.Stroke(Lines.Open((6, -53), (28, -52)), new SKColor(0x7A, 0x42, 0x1E), 1.8f);
    }

    void Paw(Brush b, int side)
    {
        Mass(b, Lines.Closed((side * 48, -92), (side * 74, -84), (side * 90, -52), (side * 92, -20),
            (side * 80, -8), (side * 66, -14), (side * 64, -40), (side * 46, -60)));
        for (var i = 0; i < 3; i++)
        {
            // Only the claw's place is mirrored, not its width: the right paw's first claw spans
            // 67 to 74 with its tip at 72, the left one's -73 to -66 with its tip at -72. The tips
            // touch the ground at 0.
            using var claw = Lines.Closed((side * (70 + i * 9) - 3, -14, true), (side * (70 + i * 9) + 4, -13, true), (side * (72 + i * 9), 0, true));
            b.Fill(claw, new SKColor(0xE8, 0xD8, 0xF4));
        }
    }

    void Horns(Brush b)
    {
        foreach (var (turn, x, size) in new[] { (-40f, -34f, 1f), (40f, 34f, 1f), (2f, 1f, 1.16f) })
        {
            // x == 1 singles out the middle horn, which stands 12 higher and is larger. Moving
            // that horn sideways in the list would therefore also drop it, unless this test is
            // changed too. The outer two lean 40 degrees outwards.
            using var horn = Lines.Closed((-11, 6, true), (-9, -18), (2, -42, true), (10, -18), (11, 6, true)).Placed(x, x == 1 ? -126 : -114, turn, size);
            b.Stroke(horn, m_Rim.WithAlpha(120), 6, 3);
            b.Shape(horn, Tone.Of("#C9B4DE"));
        }
    }

    // Lanterns that it swallowed still burn.
    void Belly(Brush b) => Belly(b, 70, [(-17f, -42f, 0.9f), (9f, -34f, 1.1f), (29f, -46f, 0.8f)]);
    /// <summary>
    /// The later form of the same slot: five lanterns instead of three, and a stronger light behind
    /// them.
    /// </summary>
    void FullBelly(Brush b) => Belly(b, 170, [(-25f, -34f, 0.9f), (-12f, -52f, 1f), (7f, -28f, 1.2f), (22f, -52f, 0.9f), (34f, -34f, 1f)]);

    /// <summary>
    /// The light's strength is an alpha from 0 to 255, painted before the lanterns so that they
    /// stand out against it.
    /// </summary>
    void Belly(Brush b, byte light, (float X, float Y, float Size)[] lanterns)
    {
        using var belly = Lines.Oval(4, -38, 40, 30);
        b.Fill(belly, new SKColor(0xF2, 0x9A, 0x41, light), 10);
        foreach (var (x, y, size) in lanterns)
        {
            b.Glow(x, y, 25 * size, new(0xFF, 0xB4, 0x50), 0.8f);
            // Lanterns hang more askew the further they are from the middle: at x = -25 the turn
            // is -15, at 34 it is 20.4.
            using var lamp = Lines.Closed((-7, -10), (7, -10), (9, 2), (6, 11), (-6, 11), (-9, 2)).Placed(x, y, x * 0.6f, size);
            b.Shape(lamp, new(0xFF, 0xD8, 0x7E), new(0xFF, 0xE9, 0xB0), new(0xEE, 0x8C, 0x3A), new(0x5A, 0x28, 0x2A));
        }
        b.Stroke(Lines.Open((-34, -60), (4, -68), (42, -60)), m_Rim.WithAlpha(120), 2.4f);
    }

    void Sleeve(Brush b, int side)
    {
        // The inner end at 22 lies under the king's body, while the gold line below follows the
        // outer edge as a cuff.
        Mass(b, Lines.Closed((side * 22, -88), (side * 46, -82), (side * 70, -58), (side * 92, -44),
            (side * 94, -10, true), (side * 78, -4), (side * 64, -16), (side * 48, -40), (side * 26, -58)));
        b.Stroke(Lines.Open((side * 90, -42), (side * 92, -12)), s_Gold.Base, 3.4f);
    }

    static void Glint(Brush b)
    {
        // The stars sit on the tips of the three horns. The middle horn rises 42 * 1.16, about 49,
        // from -126 to -175, and its star is at -176; if Horns changes, these places must follow.
        foreach (var (x, y, size) in new[] { (-58f, -146f, 0.8f), (2f, -176f, 1.1f), (60f, -146f, 0.8f) })
        {
            b.Glow(x, y, 26 * size, new(0xFF, 0xE2, 0xD0), 0.9f);
            using var star = Lines.Closed((0, -24, true), (4, -4, true), (20, 0, true), (4, 4, true),
                (0, 24, true), (-4, 4, true), (-20, 0, true), (-4, -4, true)).Placed(x, y, 0, size);
            b.Fill(star, SKColors.White);
        }
    }

    /// <summary>
    /// Has the same outline as the dead lamps in Crown, so a lamp keeps its shape when it is lit.
    /// </summary>
    static void LitLamp(Brush b, float x, float y, float turn)
    {
        b.Glow(x, y, 30, new(0xFF, 0xB4, 0x50), 0.9f);
        using var lamp = Lines.Closed((-8, -11), (8, -11), (10, 2), (7, 12), (-7, 12), (-10, 2)).Placed(x, y, turn);
        b.Shape(lamp, new(0xFF, 0xD8, 0x7E), new(0xFF, 0xE9, 0xB0), new(0xEE, 0x8C, 0x3A), new(0x5A, 0x28, 0x2A));
    }

    /// <summary>
    /// Lies exactly on the crown's middle lamp at (2, -148), so the flash seems to light that one.
    /// </summary>
    static void CalledLamp(Brush b) => LitLamp(b, 2, -148, 0);

    // A crown of lanterns that went out.
    static void Crown(Brush b, bool isBurning)
    {
        // The middle lamp is last in the list, so it lies over its neighbours where they meet.
        foreach (var (x, y, turn) in new[] { (-24f, -138f, -18f), (28f, -138f, 18f), (2f, -148f, 0f) })
        {
            // A burning lamp is complete after LitLamp; the crack and the gold cap belong only to
            // the dead ones.
            if (isBurning)
            {
                LitLamp(b, x, y, turn);
                continue;
            }
            using var lamp = Lines.Closed((-8, -11), (8, -11), (10, 2), (7, 12), (-7, 12), (-10, 2)).Placed(x, y, turn);
            b.Shape(lamp, Tone.Of("#8C8AA6"));
            using var crack = Lines.Ribbon([(-2, -10), (2, -2), (-3, 4), (1, 11)], 1.6f, 1.6f).Placed(x, y, turn);
            b.Fill(crack, s_Dark);
            using var cap = Lines.Ribbon([(-8, -11), (8, -11)], 5, 5).Placed(x, y, turn);
            b.Shape(cap, s_Gold);
        }
        // Drawn after the lamps in both forms, so the ring stays in front of them, and the stone
        // then lies on its middle point.
        using var ring = Lines.Ribbon([(-29, -120), (2, -127), (33, -120)], 9, 11, 9);
        b.Shape(ring, s_Gold);
        using var stone = Lines.Oval(2, -127, 4.4f, 5);
        b.Shape(stone, Tone.Of("#E0483A"));
    }

    /// <summary>
    /// The body is built around x and stands on the ground. The eyes sit at x - 3 and x + 7, so a
    /// page looks to the right like its king.
    /// </summary>
    void Page(Brush b, float x)
    {
        using var body = Lines.Closed((x, -32), (x + 13, -24), (x + 15, -4), (x + 8, 1), (x, -3), (x - 8, 1), (x - 15, -4), (x - 13, -24));
        Mass(b, body);
        foreach (var side in (int[])[-1, 1])
        {
            using var eye = Lines.Oval(x + 2 + side * 5, -17, 2.4f, 3);
            b.Fill(eye, m_Eyes);
        }
    }
}
