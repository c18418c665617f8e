/*
 * Draws a small figure piece by piece on a Brush, from the colours, coat, face and ornaments of
 * one Person. Each method draws one piece and changes no state, so the caller decides the order,
 * and pieces overlap so that later ones hide the joins. Most share one set of coordinates measured
 * from Neck and Waist, while Arm has an origin of its own. Fit and Headed carry drawings made for
 * the tall figure's head over to this scale, and Head uses them to cast the shadow of what lies
 * above the face.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>
/// Draws the toy of a person: a big head on a short body, turned a little to the right. Points count from the feet, y down;
/// hair and hats are those of the tall figure in other proportions.
/// </summary>
sealed class MiniArt(Person person)
{
    /// <summary>
    /// Heights above the feet, negative because y points down. Head, clasps and some other parts
    /// use plain numbers that match these, so changing one means checking those too.
    /// </summary>
    public const float Neck = -72, Waist = -40;
    // The toy's head is 0.436 as large, broader and flatter, and what hangs or towers is shorter.
    const float Size = 0.436f;

    readonly CoatShape m_Coat = person.Coat;
    /// <summary>
    /// The tones are worked out once, when the toy is built, while the face, hair and ornaments are
    /// read from person at each call.
    /// </summary>
    readonly Tone m_Skin = Tone.Skin(person.Skin), m_Main = Tone.Of(person.Coat.Color),
        m_Lining = Tone.Of(person.Coat.Lining), m_Inner = Tone.Of(person.Coat.Inner),
        m_Trim = Tone.Of(person.Coat.Trim), m_Sash = Tone.Of(person.Coat.Sash), m_Boots = Tone.Of(person.Coat.Boots), m_Gold = Tone.Of("#E9AE4A");

    /// <summary>
    /// A factor for the width of the body: 1 for shoulders of 140, so 105 would give 0.75.
    /// </summary>
    float Broad => person.Body.Shoulders / 140f;

    /// <summary>
    /// Stretches x by 1.28 up to 112 and by 0.8 beyond, and y by 0.72 above 64, 0.86 down to 350
    /// and 0.4 below. The added numbers make the pieces meet, so changing one factor means working
    /// them out again. The tall figure's y 350 lands on Neck: (112, 350) becomes about (62.5, -72),
    /// and (0, 0) becomes (0, -199.4).
    /// </summary>
    public static SKPoint Fit(SKPoint point)
    {
        float x = MathF.Abs(point.X), y = point.Y;
        // Works on the distance from the middle; CopySign puts the side back at the end, so both
        // halves are stretched alike.
        x = x <= 112 ? x * 1.28f : 112 * 1.28f + (x - 112) * 0.8f;
        y = y < 64 ? 120.6f - (64 - y) * 0.72f : y <= 350 ? 64 * 0.9f + 63 + (y - 64) * 0.86f : 366.6f + (y - 350) * 0.4f;
        return new(MathF.CopySign(x, point.X) * Size, (y - 366.6f) * Size + Neck);
    }

    /// <summary>A brush that draws the tall figure's head in the toy's proportions.</summary>
    public static Brush Headed(Brush b) => new(b.Canvas, 1.5f, Fit);

    /// <summary>The face, shaded by what lies above it.</summary>
    public void Head(Brush b, Action<Brush> above)
    {
        // Ears go first, so that the face covers their inner halves.
        foreach (var side in (int[])[-1, 1])
        {
            using var ear = Lines.Oval(side * 47, -112, 6, 9);
            b.Shape(ear, m_Skin);
        }
        // Jaw widens only the point above the chin, from 27 at 0 to 32 at 1. The chin at -71
        // reaches just past Neck.
        using var face = Lines.Mirrored((0, -172), (38, -164), (48, -128), (45, -101), (27 + person.Face.Jaw * 5, -79), (0, -71));
        b.Shape(face, m_Skin.Light, m_Skin.Base, m_Skin.Base, m_Skin.Line);
        b.Within(face, () =>
        {
            using var away = Lines.Closed((-60, -150), (-40, -130), (-40, -100), (-20, -78), (0, -70), (-60, -60));
            b.Fill(away, m_Skin.Dark.WithAlpha(130), 4);
            // Cheeks, eyes and mouth are centred near x 6 and not 0, which turns the head to the
            // right. Keep the three in step.
            foreach (var x in (float[])[-22, 33])
            {
                using var cheek = Lines.Oval(x, -93, 7, 4);
                b.Fill(cheek, new SKColor(0xFF, 0x74, 0x68, (byte)(person.Face.Age > 0.6f ? 50 : 110)), 2.4f);
            }
            // Runs the caller's drawing in dark skin colour, moved 2 left and 14 down, so the
            // shadow on the face has the shape of the hair or hat itself.
            b.Flat(m_Skin.Dark.WithAlpha(200), 0.8f, () => above(Headed(b).Fitted(point => new(point.X - 2, point.Y + 14))));
            if (person.Face.Age > 0.7f)
                foreach (var (x, side) in new[] { (-12f, -1), (25f, 1) })
                {
                    // A line under each eye, then one at its outer corner. Multiplying by side
                    // sends the second away from the nose: from -22 to -28 on the left, from 35 to
                    // 41 on the right.
                    b.Pen(m_Skin.Deep.WithAlpha(200), 1.6f, (x - 6, -92.5), (x, -90.6), (x + 6, -92.5));
                    b.Pen(m_Skin.Deep.WithAlpha(170), 1.5f, (x + side * 10, -106), (x + side * 14, -108), (x + side * 16, -111));
                }
        });
    }

    /// <summary>
    /// Draws eyes, then glasses, then brows, at fixed places that match Head, so it belongs after
    /// Head.
    /// </summary>
    public void Eyes(Brush b, Gaze gaze)
    {
        var ink = new SKColor(0x2C, 0x1A, 0x30);
        var color = SKColor.Parse(person.Eyes);
        // A strong jaw makes the eyes smaller both ways, and half-closed eyes lose height only.
        // With both, the half-height is 12 * 0.9 * 0.8 = 8.6.
        float size = person.Face.Jaw > 0.2f ? 0.9f : 1, narrow = person.Face.EyeOpen < 0.8f ? 0.8f : 1;
        foreach (var (x, side) in new[] { (-12f, -1), (25f, 1) })
        {
            float y = -108, rx = 7.4f * size, ry = 12 * size * narrow;
            // For Stern the tip of the angle is at x - side * 6, towards the nose, and the open
            // ends are at x + side * 7. On the left that is -6 and -19.
            if (gaze is Gaze.Glad or Gaze.Stern)
            {
                // Glad eyes are arcs; eyes pressed shut are angles.
                if (gaze == Gaze.Glad)
                    b.Stroke(Lines.Open((x - 8, y + 3), (x, y - 5), (x + 8, y + 3)), ink, 3.2f);
                else
                    b.Stroke(Lines.Open((x - side * -7, y - 6, true), (x - side * 6, y + 1, true), (x - side * -7, y + 7, true)), ink, 3.2f);
                // Moves on to the other eye and does not return, because glasses and brows still
                // have to be drawn.
                continue;
            }
            if (gaze == Gaze.Sad)
            {
                // The middle lies 5 below the ends, so the arc bends the other way from the glad
                // one.
                b.Stroke(Lines.Open((x - 8, y), (x, y + 5), (x + 8, y)), ink, 3.2f);
                continue;
            }
            using var eye = Lines.Oval(x, y, rx, ry);
            b.Fill(eye, ink);
            // Smaller than the eye and set 1.2 lower, so the ink left around it is 3 thick at the
            // top and only 0.6 at the bottom, like the shade of a lid.
            using var iris = Lines.Oval(x, y + 1.2f, rx - 1.4f, ry - 1.8f);
            b.Fade(iris, (x, y - ry), Tone.Mix(color, ink, 0.7f), (x, y + ry * 0.7), Tone.Mix(color, new(0xFF, 0xEC, 0xA8), 0.18f));
            using var pupil = Lines.Oval(x, y - 1, 3, 5);
            b.Fill(pupil, ink.WithAlpha(200));
            // Both highlights use x without side, so they fall on the same side of each eye, as
            // light from one place does.
            using var spark = Lines.Oval(x - 2.4f, y - 5, 2.9f, 3.6f);
            b.Fill(spark, SKColors.White);
            using var low = Lines.Oval(x + 2.4f, y + 5.4f, 1.6f, 1.8f);
            b.Fill(low, new SKColor(0xFF, 0xE9, 0xB8, 220));
            // Its height is taken from ry, so it comes down with narrow eyes.
            using var lid = Lines.Ribbon([(x - 9, y - ry + 5), (x, y - ry - 1), (x + 9, y - ry + 5)], 1.2f, 4, 1.2f);
            b.Fill(lid, ink);
            if (person.Face.Lashes > 0.6f)
                b.Pen(ink, 2.6f, (x + side * 6, y - ry + 4), (x + side * 10, y - ry + 3), (x + side * 12, y - ry));
        }
        if (person.Ornaments.Contains("glasses"))
        {
            // The rims reach from -27 to 3 and from 10 to 40, so the bridge below runs from 3 to
            // 10.
            foreach (var x in (float[])[-12, 25])
            {
                using var rim = Lines.Oval(x, -107, 15, 14);
                b.Fill(rim, new SKColor(0xE0, 0xEA, 0xFF, 40));
                b.Stroke(rim, ink, 2);
            }
            b.Stroke(Lines.Open((3, -108), (10, -108)), ink, 2);
        }
        var brow = Tone.Of(person.Hair.Color).Deep;
        // The inner end is at x - side * 7. Stern lowers that end alone by 3, from -126 to -123,
        // which slants the brows towards the nose.
        foreach (var (x, side) in new[] { (-12f, -1), (25f, 1) })
            b.Pen(brow, 2.6f + person.Face.Brows, (x - side * 7, -126 + (gaze == Gaze.Stern ? 3 : 0)), (x, -128.5), (x + side * 8, -125));
    }

    public void DrawMouth(Brush b, Mouth mouth)
    {
        var ink = m_Skin.Line;
        // The middle of the mouth, right of 0 like the eyes, because the head is turned.
        const float X = 7, Y = -87;
        switch (mouth)
        {
            // Laugh has corners at both ends of its upper edge, which keep it nearly flat above a
            // round lower lip, while Gasp is a plain oval. Both are filled and then outlined.
            case Mouth.Laugh or Mouth.Gasp:
                using (var hole = mouth == Mouth.Laugh
                    ? Lines.Closed((X - 7, Y - 2, true), (X, Y - 1), (X + 7, Y - 2, true), (X + 4, Y + 5), (X, Y + 7), (X - 4, Y + 5))
                    : Lines.Oval(X, Y + 1, 3.6f, 5))
                {
                    b.Fill(hole, new SKColor(0x7A, 0x26, 0x2E));
                    b.Stroke(hole, ink, 1.6f);
                }
                break;
            case Mouth.Frown: b.Stroke(Lines.Open((X - 6, Y + 3), (X, Y - 1), (X + 6, Y + 3)), ink, 2.4f); break;
            // Every mouth without a case of its own gets this small smile.
            default: b.Stroke(Lines.Open((X - 5.5, Y - 1), (X, Y + 2.6), (X + 5.5, Y - 1)), ink, 2.4f); break;
        }
    }

    public void Leg(Brush b, int side)
    {
        // The legs stand at x -8 and 12, around 2. Both boots point to the right, whichever side
        // is drawn.
        float x = side * 10 + 2;
        var cloth = m_Coat.Under == "robe" ? m_Boots : m_Inner;
        // The top at -32 is above the shortest hem, at -20, so a skirt drawn over it leaves no
        // gap. The boot covers the lower end.
        using var leg = Lines.Closed((x - 8, -32, true), (x + 8, -32, true), (x + 7, -10, true), (x - 7, -10, true));
        b.Shape(leg, cloth);
        using var boot = Lines.Closed((x - 8.5, -16, true), (x + 8, -16, true), (x + 9, -8), (x + 16, -4), (x + 15, 0, true), (x - 9, 0, true), (x - 9, -8));
        b.Shape(boot, m_Boots);
        b.Stroke(Lines.Open((x - 9, -1), (x + 15, -1)), m_Boots.Line, 2.4f);
    }

    /// <summary>The coat from the belt down.</summary>
    public void Skirt(Brush b)
    {
        // The tall figure's hem falls into three lengths. The limits themselves belong to the
        // shorter step: 1600 gives -14 and 1350 gives -20.
        var hem = m_Coat.Hem > 1600 ? -9f : m_Coat.Hem > 1350 ? -14f : -20f;
        float top = 20 * Broad, low = 35 * Broad + 2;
        // Starts 4 above Waist, so that the lower edge of Torso and the belt can hide the join.
        using var skirt = Lines.Closed((-top, Waist - 4, true), (-low, hem - 3, true), (-low * 0.62, hem + 2), (-low * 0.3, hem - 2),
            (0, hem + 2), (low * 0.4, hem - 2), (low * 0.7, hem + 2), (low + 1, hem - 4, true), (top + 1, Waist - 4, true));
        b.Shape(skirt, m_Main.Base, m_Main.Base, m_Main.Dark, m_Main.Line);
        b.Within(skirt, () =>
        {
            // Half the width of the gap at the hem, kept between 2 and 11. A third Opening value
            // of 54 gives 6, so the gap runs from x 0 to 12. Opening needs at least three entries.
            var open = Math.Clamp(m_Coat.Opening[2] / 9, 2, 11);
            if (m_Coat.HemStyle is "band" or "points")
                b.Stroke(Lines.Open((-low - 4, hem - 7), (0, hem - 2), (low + 4, hem - 8)), m_Trim.Base, 2.6f);
            if (m_Coat.HemStyle == "waves")
            {
                // The shape runs on to y 4 and x 50, well past the cloth, so only its wavy upper
                // edge matters. The gap is filled afterwards and lies over it.
                using var wave = Lines.Closed((-50, hem - 9, true), (-30, hem - 6), (-20, hem - 12), (-8, hem - 6),
                    (4, hem - 12), (16, hem - 6), (28, hem - 12), (50, hem - 8, true), (50, 4, true), (-50, 4, true));
                b.Fill(wave, m_Trim.Base);
            }
            using var inner = Lines.Closed((3, Waist - 6, true), (9, Waist - 6, true), (6 + open, hem + 6, true), (6 - open, hem + 6, true));
            b.Fill(inner, m_Inner.Base);
            // Follows the two slanted edges of the inner strip, so its points must change with
            // that outline.
            foreach (var side in (int[])[-1, 1])
                b.Stroke(Lines.Open((6 + side * 3, Waist - 6), (6 + side * open, hem + 6)), m_Trim.Base, 2.6f);
            b.Pen(m_Main.Deep.WithAlpha(170), 4, (-top * 0.5, Waist), (-low * 0.56, hem));
            b.Pen(m_Main.Deep.WithAlpha(150), 3.4f, (top * 0.8, Waist), (low * 0.72, hem));
        });
    }

    /// <summary>
    /// Belongs after Skirt: it reaches 2 below Waist, over the skirt's top, and its belt covers the
    /// seam.
    /// </summary>
    public void Torso(Brush b)
    {
        float top = 21 * Broad, low = 20 * Broad;
        using var body = Lines.Closed((-9, Neck - 6, true), (-top + 3, Neck + 1), (-top, Neck + 8), (-low - 1, Waist + 2, true),
            (low + 2, Waist + 2, true), (top + 1, Neck + 8), (top - 2, Neck + 1), (12, Neck - 6, true));
        b.Shape(body, m_Main);
        b.Within(body, () =>
        {
            // Narrows to x 3 and 9 at the waist, where the gap in Skirt begins with the same
            // values, so the opening runs on without a step.
            using var chest = Lines.Closed((-5, Neck - 8, true), (13, Neck - 8, true), (9, Waist + 4, true), (3, Waist + 4, true));
            b.Fill(chest, m_Inner.Base);
            if (m_Coat.Collar == "crossed")
                b.Stroke(Lines.Open((12, Neck - 8), (2, Neck + 12)), m_Inner.Deep, 2);
            // A lapel shows the lining in a broad strip of 7; other collars get a trim of 4.4.
            var trim = m_Coat.Collar == "lapel" ? m_Lining : m_Trim;
            b.Stroke(Lines.Open((-7, Neck - 8), (3, Waist + 4)), trim.Base, m_Coat.Collar == "lapel" ? 7 : 4.4f);
            b.Stroke(Lines.Open((15, Neck - 8), (9, Waist + 4)), trim.Base, m_Coat.Collar == "lapel" ? 7 : 4.4f);
            using var away = Lines.Closed((-40, Neck), (-12, Neck + 6), (-14, Waist + 4), (-40, Waist + 4));
            b.Fill(away, m_Main.Deep.WithAlpha(120), 3);
        });
        // Drawn outside Within, so that it can stand out a little past the coat on both sides.
        using var belt = Lines.Ribbon([(-low - 2, Waist - 1), (3, Waist + 3), (low + 3, Waist - 1)],
            m_Coat.Belt == "sash" ? 11 : 7.5f, m_Coat.Belt == "sash" ? 12 : 7.5f);
        b.Shape(belt, m_Sash);
        using var clasp = Lines.Oval(6, Waist + 3, 3.6f, 4.6f);
        b.Shape(clasp, m_Gold);
    }

    /// <summary>What somebody wears over coat and shoulders.</summary>
    public void Over(Brush b)
    {
        // Goes through the ornaments in list order, so a later one lies over an earlier one. Names
        // without a case draw nothing here; glasses, for one, belong to Eyes.
        foreach (var ornament in person.Ornaments)
            switch (ornament)
            {
                case "cape":
                case "shawl":
                    // Cape and shawl share one shape and differ only in the tone of the cloth.
                    var cloth = ornament == "cape" ? m_Sash : m_Inner;
                    using (var cape = Lines.Closed((-11, Neck - 5, true), (-24, Neck + 4), (-31, Neck + 21, true), (-12, Neck + 27),
                        (3, Neck + 25), (18, Neck + 27), (33, Neck + 20, true), (26, Neck + 4), (14, Neck - 5, true)))
                    {
                        b.Shape(cape, cloth);
                        b.Within(cape, () =>
                        {
                            // The ends lie past the cape's edges at -31 and 33, so the trim
                            // reaches right across.
                            b.Stroke(Lines.Open((-34, Neck + 17), (3, Neck + 22), (36, Neck + 16)), m_Trim.Base, 2.8f);
                            b.Stroke(Lines.Open((5, Neck - 4), (3, Neck + 28)), cloth.Deep, 2);
                        });
                    }
                    using (var pin = Lines.Oval(5, Neck + 3, 3.6f, 3.6f))
                        b.Shape(pin, m_Gold);
                    break;
                case "scarf":
                    using (var wrap = Lines.Ribbon([(-17, Neck - 3), (2, Neck + 4), (20, Neck - 3)], 11, 14, 11))
                        b.Shape(wrap, m_Sash);
                    break;
                case "hood":
                    using (var collar = Lines.Ribbon([(-21, Neck - 1), (2, Neck + 7), (24, Neck - 1)], 12, 15, 12))
                        b.Shape(collar, m_Main);
                    b.Stroke(Lines.Open((-18, Neck - 4), (3, Neck + 3), (22, Neck - 4)), m_Lining.Base, 3.4f);
                    break;
                case "high collar":
                    // The point (4, Neck + 10) is a corner that gives the collar a sharp front.
                    // The trim below follows its upper edge about 1 to 2 lower.
                    using (var collar = Lines.Closed((-17, Neck - 12, true), (-19, Neck + 2),
                        (4, Neck + 10, true), (22, Neck + 2), (21, Neck - 12, true), (5, Neck - 1, true)))
                        b.Shape(collar, m_Main);
                    b.Stroke(Lines.Open((-17, Neck - 11), (5, Neck + 1, true), (21, Neck - 11)), m_Trim.Base, 2.4f);
                    break;
                case "kesa":
                    // Runs from the right shoulder across the chest to the left of the waist and
                    // gets narrower on the way.
                    using (var sash = Lines.Ribbon([(20, Neck + 2), (6, Neck + 18), (-18, Waist - 2)], 17, 16, 14))
                        b.Shape(sash, m_Lining);
                    break;
                case "clasps":
                    // Fixed heights between Neck and Waist, which do not move if those change.
                    foreach (var y in (int[])[-63, -53])
                        b.Stroke(Lines.Open((-3, y), (15, y)), m_Trim.Base, 3.4f);
                    break;
            }
    }

    /// <summary>An arm that hangs straight down from (0, 0), with its hand.</summary>
    public void Arm(Brush b, bool near)
    {
        // Wide sleeves flare to 14 at the cuff; all others stay near 8.
        var wide = m_Coat.Sleeves == "wide";
        // The hand goes first and its upper part is hidden by the cuff. The near arm differs only
        // in that the hand sits 1 further right.
        using var hand = Lines.Oval(near ? 1 : 0, 31, 6.6f, 6.6f);
        b.Shape(hand, m_Skin);
        using var sleeve = wide
            ? Lines.Closed((-7, -4), (7, -4), (11, 14), (14, 27, true), (-13, 28, true), (-10, 12))
            : Lines.Closed((-7, -4), (7, -4), (8.5, 12), (8, 26, true), (-8, 26, true), (-8.5, 12));
        b.Shape(sleeve, m_Main);
        // The trim runs to 18 on both sides, past even the wide cuff, so one line serves both
        // sleeves.
        b.Within(sleeve, () => b.Stroke(Lines.Open((-18, 25), (18, 24)), m_Trim.Base, wide ? 4 : 6));
    }
}
