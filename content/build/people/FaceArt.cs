/*
 * Paints one person's face in layers on a Brush, with proportions and colours taken from the
 * person's data. The head is opaque and has to come first, because shade, nose, eyes, mouth and
 * blush lie on top of it. Paired features are drawn by a loop or a parameter with side -1 or 1,
 * and the lantern stands on the side of positive x. Eyes are drawn in a mirrored coordinate system
 * of their own, while everything else stays in figure points. Nothing changes between calls:
 * expression comes in through the arguments, and the skin tone and face shape are only read.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

enum Gaze { Calm, Stern, Sad, Wide, Glad, Wink }

enum Mouth { Rest, Talk1, Talk2, Talk3, Talk4, Talk5, Smile, Laugh, Frown, Firm, Gasp, Uneasy }

/// <summary>Draws a face in figure points: the middle of the face is x 0, the crown y 105, the chin y 352.</summary>
sealed class FaceArt(Person person)
{
    /// <summary>
    /// EyeX is a distance from the middle and gets its sign from side. As y grows downwards, the
    /// brows at 218 sit 32 above the eyes at 250.
    /// </summary>
    public const float EyeX = 41, EyeY = 250, MouthY = 318, BrowY = 218;

    readonly Tone m_Skin = Tone.Skin(person.Skin);
    readonly FaceShape m_Shape = person.Face;

    // Blood under the skin: rosy on light skin, a deep warm tone on dark skin.
    SKColor Warm
    {
        get
        {
            // ToHsv gives brightness from 0 to 100, hence the division below: brightness 90 mixes
            // at 0.44, brightness 30 at 0.32.
            m_Skin.Base.ToHsv(out _, out _, out var bright);
            return Tone.Mix(m_Skin.Base, new(0xF0, 0x50, 0x48), 0.26f + 0.2f * bright / 100);
        }
    }

    public SKPath Outline()
    {
        // Half a contour from crown to chin, which Mirrored completes. Width stretches the points
        // down to the cheek, while jaw pushes the lower ones outwards and down: at jaw 1 the point
        // (43, 334) moves to (56, 342) and the chin from 353.5 to 360.5. Each call builds a new
        // path that the caller disposes.
        var wide = m_Shape.Width;
        var jaw = m_Shape.Jaw;
        return Lines.Mirrored((0, 108), (58 * wide, 120), (84 * wide, 172), (86 * wide, 232), (83 * wide, 268),
            (69 * wide + 8 * jaw, 304 + 8 * jaw), (43 + 13 * jaw, 334 + 8 * jaw), (16 + 9 * jaw, 351 + 7 * jaw), (0, 353.5 + 7 * jaw));
    }

    public void Head(Brush b)
    {
        using var face = Outline();
        foreach (var side in (int[])[-1, 1])
        {
            // Ears come before the face, whose fill then covers their inner edge: they begin at 78
            // to 80, inside an outline that is 83 to 86 wide there.
            using var ear = Lines.Closed((side * 80 * m_Shape.Width, 238), (side * 91 * m_Shape.Width, 233), (side * 96 * m_Shape.Width, 246),
                (side * 92 * m_Shape.Width, 268), (side * 84 * m_Shape.Width, 280), (side * 78 * m_Shape.Width, 268));
            b.Shape(ear, m_Skin);
            b.Pen(m_Skin.Deep.WithAlpha(150), 2.6f, (side * 93 * m_Shape.Width, 242), (side * 89 * m_Shape.Width, 250), (side * 88 * m_Shape.Width, 266));
        }
        // Base serves as both middle and bottom colour, so the gradient does not darken the chin;
        // the shading below does that on one side only.
        b.Shape(face, m_Skin.Light, m_Skin.Base, m_Skin.Base, m_Skin.Line);
        // The shading shapes reach far beyond the face, out to x 110, and rely on this clip to end
        // at its edge.
        b.Within(face, () =>
        {
            // The cheek that looks away from the lantern lies in soft shadow, the chin's edge too.
            using var away = Lines.Closed((-110, 150), (-78, 190), (-74, 262), (-52, 318), (-20, 346), (10, 350), (0, 380), (-110, 380));
            b.Fill(away, m_Skin.Dark.WithAlpha(120), 7);
            using var near = Lines.Closed((110, 170), (80, 200), (78, 262), (60, 312), (30, 340), (60, 380), (120, 340));
            b.Fill(near, new SKColor(0xFF, 0xE2, 0xA8, 120), 8);
            foreach (var side in (int[])[-1, 1])
            {
                using var cheek = Lines.Oval(side * 54 * m_Shape.Width, 290, 19, 10);
                // Above age 0.6 the cheeks keep a faint 70. Otherwise a stronger jaw pales them:
                // jaw 0 gives 130, jaw 0.5 gives 95, and from jaw 1 on the value stays at 60.
                b.Fill(cheek, Warm.WithAlpha((byte)(m_Shape.Age > 0.6f ? 70 : 130 - 70 * Math.Min(m_Shape.Jaw, 1))), 7);
                using var socket = Lines.Oval(side * EyeX, EyeY - 14, 30, 12);
                b.Fill(socket, m_Skin.Dark.WithAlpha(70), 6);
            }
        });
        if (m_Shape.Freckles)
            foreach (var (x, y, r) in new[] { (-66f, 280f, 1.9f), (-57f, 287f, 2.3f), (-48f, 281f, 1.8f), (-39f, 288f, 2.1f),
                (-53f, 294f, 1.7f), (40f, 288f, 2.2f), (49f, 281f, 1.9f), (58f, 287f, 2.3f), (67f, 280f, 1.8f), (52f, 294f, 1.7f) })
            {
                using var freckle = Lines.Oval(x, y, r, r * 0.9f);
                b.Fill(freckle, m_Skin.Deep.WithAlpha(150), 0.6f);
            }
        Years(b);
    }

    /// <summary>The shade that hair and hat throw on the forehead.</summary>
    public void Shaded(Brush b, Action<Brush> above)
    {
        using var face = Outline();
        // Draws the given hair or hat again as a flat, blurred silhouette, 2 to the left and 12
        // lower, and keeps only what falls on the face. Flat works on a whole layer, so
        // overlapping locks do not darken the skin twice. The real hair has to be drawn afterwards
        // to lie above its own shade.
        b.Within(face, () => b.Flat(m_Skin.Dark.WithAlpha(215), 1.6f, () => above(b.Fitted(point => new(point.X - 2, point.Y + 12)))));
    }

    public void Nose(Brush b)
    {
        // A jaw above 0.4 gets a stronger bridge, 200 instead of 120, and a thicker line. The
        // mouth makes its own distinction by lashes, so the two can differ for one person.
        var man = m_Shape.Jaw > 0.4f;
        using var bridge = Lines.Closed((-5, 268), (-1, 278), (-3, 290), (-11, 296), (-9, 284));
        b.Fill(bridge, m_Skin.Dark.WithAlpha((byte)(man ? 200 : 120)), 2.2f);
        using var under = Lines.Closed((-8, 296), (0, 299.5), (9, 296), (4, 303), (-4, 303.5));
        b.Fill(under, m_Skin.Deep.WithAlpha(105), 1.6f);
        b.Pen(m_Skin.Line.WithAlpha(200), man ? 3f : 2.4f, (-7, 295.5), (-2, 299), (5, 296.5));
        using var shine = Lines.Oval(2.5f, 286, 2.4f, 4f);
        b.Fill(shine, m_Skin.Light.WithAlpha(200), 1.4f);
    }

    // Years show as few, fine lines: beside the nose, under the eyes, on the forehead.
    void Years(Brush b)
    {
        var age = m_Shape.Age;
        if (age < 0.35f)
            return;
        // Lines darken with age: 95 at age 0.5, 150 at age 1. From 0.35 on there are only the
        // folds beside the nose; the others need more than 0.7.
        var ink = m_Skin.Deep.WithAlpha((byte)(40 + 110 * age));
        foreach (var side in (int[])[-1, 1])
        {
            b.Pen(ink, 1.6f + age, (side * 17, 296), (side * 25, 306), (side * (28 + 3 * age), 318 + 4 * age));
            if (age > 0.7f)
            {
                b.Pen(ink, 1.5f + 0.5f * age, (side * 29, 271), (side * 42, 275), (side * 55, 271));
                // Starts just past the outer corner of the eye, which lies at about 41 + 27 = 68.
                b.Pen(ink, 1.5f, (side * 70, 246), (side * 76, 243), (side * 80, 238));
                b.Pen(ink, 1.5f, (side * 70, 253), (side * 77, 254), (side * 81, 253));
            }
        }
        if (age > 0.7f)
        {
            b.Pen(ink, 1.6f, (-34, 186), (0, 181), (34, 187));
            b.Pen(ink, 1.4f, (-24, 174), (2, 170), (26, 175));
        }
    }

    /// <summary>Both eyes; open runs from 0 (closed) to 1.</summary>
    public void Eyes(Brush b, Gaze gaze, float open)
    {
        // Wink is resolved here and never reaches Eye: side 1 gets the Glad arc, side -1 an
        // ordinary Calm eye.
        foreach (var side in (int[])[-1, 1])
            Eye(b, side, gaze != Gaze.Wink ? gaze : side > 0 ? Gaze.Glad : Gaze.Calm, open);
    }

    void Eye(Brush b, int side, Gaze gaze, float open)
    {
        // From here on the origin is the middle of the eye and positive x points away from the
        // nose on both sides, so one set of points serves both eyes. The tilt is applied inside
        // the mirroring, so a positive EyeTilt raises both outer corners.
        var canvas = b.Canvas;
        canvas.Save();
        canvas.Translate(side * EyeX, EyeY);
        canvas.Scale(side, 1);
        canvas.RotateDegrees(-m_Shape.EyeTilt);
        var size = m_Shape.EyeSize;
        canvas.Scale(size, size * (gaze == Gaze.Wide ? 1.12f : 1));
        // Lashes have something of the hair.
        var lash = Tone.Mix(new(0x2A, 0x19, 0x2E), Tone.Of(person.Hair.Color).Deep, m_Shape.Age > 0.6f ? 0.4f : 0.22f);
        // The laughing eye is a single arc without white or iris, and it ignores open.
        if (gaze == Gaze.Glad)
        {
            using var arc = Lines.Ribbon([(-23, 7), (-12, -4), (3, -8), (17, -3), (27, 8)], 1.2f, 5.6f, 6f, 4.6f, 1f);
            b.Fill(arc, lash);
            b.Pen(m_Skin.Deep, 1.8f, (-13, -14), (3, -18), (17, -14));
            // This early way out needs its own Restore, or whatever is drawn next would land in
            // the eye's coordinates.
            canvas.Restore();
            return;
        }

        // Anger lowers the lid's inner half, sorrow its outer half.
        float inner = gaze == Gaze.Stern ? 5.5f : 0, outer = gaze == Gaze.Sad ? 6f : gaze == Gaze.Stern ? -1 : 0;
        float narrow = m_Shape.EyeOpen, peak = m_Shape.Lid;
        // Moves a lid point in a straight line from down, when closed, to up * narrow + press,
        // when open. For the middle point of a calm eye with narrow 1, open 1 gives -16, open 0.5
        // gives -2 and open 0 gives 12.
        Spot Lid(float x, float up, float down, float press) => (x, down + (up * narrow + press - down) * open);
        // Positive press lowers the lid. Stern adds 5.5 at the inner point, 2.25 in the middle and
        // -1 at the outer one, which slopes the lid towards the nose.
        Spot[] upper = [(-23, 6), Lid(-14, -7.5f + 3 * peak, 9, inner), Lid(2 + 5 * peak, -16, 12, (inner + outer) / 2),
            Lid(17, -12 - 3 * peak, 9, outer), (27, -1 + 3 * (1 - open))];
        // Runs back from the outer end to the inner one, so that upper and lower together go once
        // around the eye. The lower lid does not move with open.
        Spot[] lower = [(20, 8.5), (5, 13.5), (-12, 11.5)];
        // At 0.1 or less only the lid line and lashes remain. The fold above the lid appears
        // later, beyond 0.3.
        if (open > 0.1f)
        {
            using var white = Lines.Closed([upper[0] with { Corner = true }, .. upper[1..4], upper[4] with { Corner = true }, .. lower]);
            b.Fade(white, (0, -14), new(0xDE, 0xD6, 0xE8), (0, 2), new(0xFF, 0xFD, 0xFA));
            b.Within(white, () => Iris(b, side, gaze));
            // Stroked after the iris, so that the shade of the upper lid falls on it as well as on
            // the white.
            b.Within(white, () => b.Stroke(Lines.Open(upper), new SKColor(0x2A, 0x16, 0x38, 100), 8, 2));
            b.Pen(m_Skin.Line.WithAlpha(170), 2f, (26, 1), (19, 9), (6, 13.8), (-6, 13));
        }
        // Thin at the nose, heavy at the outer end, where it lifts off.
        var weight = m_Shape.Lashes;
        using var lid = Lines.Ribbon(upper, 0.9f, 2.4f + 0.8f * weight, 3.8f + 1.5f * weight, 4.2f + 2f * weight, 1.8f);
        b.Fill(lid, lash);
        if (weight > 0.6f)
        {
            if (open < 0.2f)
            {
                // On closed eyes they point down.
                b.Pen(lash, 3.4f, (18, 9), (26, 9), (33, 13));
                b.Pen(lash, 2.6f, (12, 12), (19, 14), (24, 18));
            }
            else
            {
                // Lowers the lashes with the lid: 0 on an open eye, 4.8 at open 0.2, below which
                // the closed form above takes over.
                var droop = 6 * (1 - open);
                using var wing = Lines.Ribbon([(17, -8 + droop * 1.5f), (26, -4 + droop), (34, -9 + droop * 1.4f)], 2.4f, 4.6f, 0.4f);
                b.Fill(wing, lash);
                b.Pen(lash, 2.2f, (24, 1 + droop * 0.6f), (29, 1.5 + droop * 0.7f), (32, -1 + droop));
            }
        }
        // The fold above the lid.
        if (open > 0.3f)
            b.Pen(m_Skin.Deep.WithAlpha(190), 1.9f, (-13, -14 * narrow + inner + 2 * peak),
                (2 + 4 * peak, -22.5 * narrow + (inner + outer) / 2), (18, -18.5 * narrow + outer - 2 * peak), (26, -11 + outer));
        canvas.Restore();
    }

    void Iris(Brush b, int side, Gaze gaze)
    {
        // A string that is no colour throws here, so it goes unnoticed as long as the eyes are
        // Glad or shut.
        var color = SKColor.Parse(person.Eyes);
        var dark = new SKColor(0x24, 0x0E, 0x26);
        // A smaller iris in an eye that Eye stretches to 1.12 in height leaves more white showing.
        var size = gaze == Gaze.Wide ? 0.8f : 1f;
        float rx = 14.2f * size, ry = 17.4f * size, y = -0.8f;
        using var ring = Lines.Oval(1, y, rx, ry);
        b.Fill(ring, Tone.Mix(color, dark, 0.7f));
        using var iris = Lines.Oval(1, y + 0.5f, rx - 1.5f, ry - 1.6f);
        b.Fade(iris, (0, y - ry * 0.8f), (0, y + ry * 0.85f), 0, Tone.Mix(color, dark, 0.58f), color, Tone.Mix(color, new(0xFF, 0xF0, 0xB4), 0.34f));
        b.Within(iris, () =>
        {
            // Lamplight gathers at the bottom.
            using var bright = Lines.Oval(1, y + ry * 0.66f, rx * 0.66f, ry * 0.34f);
            b.Fill(bright, Tone.Mix(color, new(0xFF, 0xFB, 0xE6), 0.66f).WithAlpha(225), 2f);
        });
        using var pupil = Lines.Oval(1, y - 0.6f, 4.7f * size, 7f * size);
        b.Fill(pupil, Tone.Mix(color, dark, 0.92f));
        // Both eyes see the same light: its spots don't mirror.
        using var spark = Lines.Oval(1 - side * 5f, y - 7f, 4.5f, 5.6f, side * 12);
        b.Fill(spark, SKColors.White);
        // Multiplying by side cancels the mirrored canvas: this spot lies 5.6 to the right of the
        // iris's middle in both eyes, the white one 5 to the left.
        using var warm = Lines.Oval(1 + side * 5.6f, y + 6.6f, 2.4f, 2.8f);
        b.Fill(warm, new SKColor(0xFF, 0xF2, 0xCC, 235));
    }

    /// <summary>One brow at rest; the layer turns and lifts it.</summary>
    public void Brow(Brush b, int side)
    {
        var hair = Tone.Of(person.Hair.Color);
        // Bright means an average above 160 per channel. Such hair takes its Dark tone for the
        // brow, other hair the Deep one with more of the fixed brown.
        var bright = hair.Base.Red + hair.Base.Green + hair.Base.Blue > 480;
        var ink = Tone.Mix(bright ? hair.Dark : hair.Deep, new(0x2C, 0x1E, 0x26), bright ? 0.26f : 0.4f);
        var weight = m_Shape.Brows;
        // Square faces have straight brows close to the eyes. The inner end is soft: a heavy one frowns.
        float low = BrowY - 1 + 7 * m_Shape.Jaw, flat = 3.4f * m_Shape.Jaw, arch = m_Shape.BrowArch, lift = m_Shape.BrowLift;
        // Here x is mirrored by hand, as the canvas is not flipped. BrowLift tilts the brow: a
        // lift of 4 raises the inner end by 4 and lowers the outer end by 4; a negative one does
        // the reverse, as in a frown.
        using var brow = Lines.Ribbon([(side * 18, low + 1.6 - lift), (side * 34, low - 3 * arch + flat - lift * 0.5),
            (side * 52, low - 5 * arch + flat * 0.6 + lift * 0.4), (side * 68, low + 3.5 + lift)],
            1.6f * weight, 5.4f * weight, 4.8f * weight, 0.7f);
        b.Fill(brow, ink);
    }

    public void DrawMouth(Brush b, Mouth mouth)
    {
        var y = MouthY;
        var ink = m_Skin.Line;
        // The same limit that gives the eyes their extra lashes; here it adds lip colour.
        var woman = m_Shape.Lashes > 0.6f;
        var lip = Tone.Mix(m_Skin.Deep, new(0xD8, 0x4C, 0x50), woman ? 0.5f : 0.12f);
        var wide = m_Shape.Mouth;
        void Lips(float half, float lift, float corner)
        {
            // Somebody who smiles with one corner lifts the one beside the lantern.
            var crook = corner < 0 ? m_Shape.Crook : 0;
            // A negative corner points up. With corner -4.6 and crook 2 the left end is at -2.6
            // and the right one at -9.4; level or drooping mouths stay even.
            float left = corner + crook, right = corner - 2.4f * crook;
            if (woman)
            {
                using var upper = Lines.Closed((-half * 0.7f, y + lift * 0.5f), (-4, y + lift - 3.6),
                    (0, y + lift - 2.6), (4, y + lift - 3.6), (half * 0.7f, y + lift * 0.5f), (0, y + lift + 1));
                b.Fill(upper, lip.WithAlpha(120), 1f);
                using var tint = Lines.Closed((-half * 0.6f, y + lift * 0.8f), (0, y + lift + 0.6),
                    (half * 0.6f, y + lift * 0.8f), (half * 0.3f, y + lift + 5), (0, y + lift + 6), (-half * 0.3f, y + lift + 5));
                b.Fill(tint, lip.WithAlpha(130), 1.2f);
                using var shine = Lines.Oval(2, y + lift + 3.6f, 3.6f, 1.1f);
                b.Fill(shine, SKColors.White.WithAlpha(120), 0.7f);
            }
            using var line =
                Lines.Ribbon([(-half, y + left), (-half * 0.52f, y + lift * 0.72f), (0, y + lift), (half * 0.52f, y + lift * 0.72f), (half, y + right)],
                    1f, 2.6f, 2.4f, 2.6f, 1f);
            b.Fill(line, ink);
            if (corner < 0)
            {
                b.Pen(m_Skin.Deep.WithAlpha(130), 1.9f, (-half + 0.4, y + left - 2.4), (-half - 1.4, y + left), (-half - 0.4, y + left + 2.4));
                b.Pen(m_Skin.Deep.WithAlpha(130), 1.9f, (half - 0.4, y + right - 2.4), (half + 1.4, y + right), (half + 0.4, y + right + 2.4));
            }
            b.Pen(m_Skin.Deep.WithAlpha(110), 2f, (-7, y + lift + 10), (0, y + lift + 11.2), (7, y + lift + 10));
        }
        void Open(float half, float top, float depth, float corner, bool teeth)
        {
            using var hole = Lines.Closed((-half, y + corner, true), (-half * 0.5f, y + top), (0, y + top + 0.8), (half * 0.5f, y + top),
                (half, y + corner, true), (half * 0.66f, y + depth * 0.72f), (0, y + depth), (-half * 0.66f, y + depth * 0.72f));
            b.Fill(hole, new SKColor(0x6E, 0x22, 0x2C));
            b.Within(hole, () =>
            {
                // Centred just below the bottom of the mouth, so the clip leaves only the tongue's
                // upper curve.
                using var tongue = Lines.Oval(0, y + depth + 1, half * 0.66f, depth * 0.46f);
                b.Fill(tongue, new SKColor(0xE2, 0x74, 0x70), 0.8f);
                if (teeth)
                {
                    // The upper edge lies 6 above the corners and is clipped away; only the lower
                    // edge of the teeth shows.
                    using var row = Lines.Closed((-half, y + corner - 6, true), (half, y + corner - 6, true),
                        (half * 0.8f, y + top + 3.4), (0, y + top + 5), (-half * 0.8f, y + top + 3.4));
                    b.Fill(row, new SKColor(0xFF, 0xFA, 0xF2));
                }
            });
            // Drawn outside the clip and after the filling, so the line keeps its full width and
            // covers the edges of tongue and teeth.
            b.Stroke(hole, ink, 2.2f);
            if (woman)
                b.Pen(lip.WithAlpha(170), 3f, (-half * 0.5f, y + depth + 2), (0, y + depth + 3.6), (half * 0.5f, y + depth + 2));
        }
        switch (mouth)
        {
            // Smile 1 lifts the corners by 2.8 and sets the middle at 3.8. With Smile 0 the
            // corners are level, and Lips leaves out crook and dimples, since corner is not below
            // 0.
            case Mouth.Rest: Lips(15.5f * wide, 2.2f + 1.6f * m_Shape.Smile, -2.8f * m_Shape.Smile); break;
            // The talking mouths open in steps, with depths of 5, 8.5, 11.5, 14 and 17; teeth show
            // from the third on.
            case Mouth.Talk1: Open(9.5f * wide, -0.4f, 5, -1.4f, false); break;
            case Mouth.Talk2: Open(11.5f * wide, -0.8f, 8.5f, -2, false); break;
            case Mouth.Talk3: Open(13 * wide, -1.4f, 11.5f, -3, true); break;
            case Mouth.Talk4: Open(14 * wide, -1.8f, 14, -3.4f, true); break;
            case Mouth.Talk5: Open(15 * wide, -2.2f, 17, -3.8f, true); break;
            case Mouth.Smile: Lips(19 * wide, 5, -4.6f); break;
            case Mouth.Laugh: Open(20 * wide, -1, 17, -4, true); break;
            case Mouth.Frown: Lips(13 * wide, -2.4f, 3.4f); break;
            case Mouth.Firm: Lips(13 * wide, 0.8f, 0.4f); break;
            case Mouth.Gasp: Open(8 * wide, -4, 12, 3, false); break;
            case Mouth.Uneasy:
                // Only the ends follow the mouth's width, so it must stay above 0.5 for them to
                // lie outside the fixed points at 7.
                b.Pen(ink, 2.9f, (-14 * wide, y + 3), (-7, y - 1.5), (0, y + 1.6), (7, y - 1), (14 * wide, y + 2.6));
                break;
        }
    }

    public void Blush(Brush b)
    {
        foreach (var side in (int[])[-1, 1])
        {
            using var cheek = Lines.Oval(side * 54 * m_Shape.Width, 287, 21, 11);
            b.Fill(cheek, Warm.WithAlpha(215), 8);
            // Three short strokes 9 apart, around -53 and 53. Only their middle is mirrored, so
            // they slant the same way on both cheeks.
            for (var i = -1; i <= 1; i++)
                b.Pen(Tone.Mix(Warm, m_Skin.Line, 0.25f).WithAlpha(120), 2f, (side * 53 + i * 9 + 2, 283), (side * 53 + i * 9 - 2, 291));
        }
    }
}
