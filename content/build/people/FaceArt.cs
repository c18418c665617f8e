using SkiaSharp;

namespace Tomoshibi.Content;

enum Gaze { Calm, Stern, Sad, Wide, Glad, Wink }

enum Mouth { Rest, Talk1, Talk2, Talk3, Talk4, Talk5, Smile, Laugh, Frown, Firm, Gasp, Uneasy }

/// <summary>Draws a face in figure points: the middle of the face is x 0, the crown y 105, the chin y 352.</summary>
sealed class FaceArt(Person person)
{
    public const float EyeX = 41, EyeY = 250, MouthY = 318, BrowY = 218;

    readonly Tone m_Skin = Tone.Skin(person.Skin);
    readonly FaceShape m_Shape = person.Face;

    public SKPath Outline()
    {
        var wide = m_Shape.Width;
        var jaw = m_Shape.Jaw;
        return Lines.Mirrored((0, 108), (58 * wide, 120), (84 * wide, 172), (86 * wide, 232), (83 * wide, 268), (70 * wide + 9 * jaw, 304 + 9 * jaw), (44 + 16 * jaw, 335 + 8 * jaw), (17 + 11 * jaw, 351 + 7 * jaw), (0, 353.5 + 7 * jaw));
    }

    public void Head(Brush b)
    {
        using var face = Outline();
        foreach (var side in (int[])[-1, 1])
        {
            using var ear = Lines.Closed((side * 80 * m_Shape.Width, 238), (side * 91 * m_Shape.Width, 233), (side * 96 * m_Shape.Width, 246), (side * 92 * m_Shape.Width, 268), (side * 84 * m_Shape.Width, 280), (side * 78 * m_Shape.Width, 268));
            b.Shape(ear, m_Skin);
            b.Pen(m_Skin.Deep.WithAlpha(150), 2.6f, (side * 93 * m_Shape.Width, 242), (side * 89 * m_Shape.Width, 250), (side * 88 * m_Shape.Width, 266));
        }
        b.Shape(face, m_Skin.Light, m_Skin.Base, m_Skin.Base, m_Skin.Line);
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
                b.Fill(cheek, new SKColor(0xFF, 0x86, 0x78, (byte)(m_Shape.Age > 0.6f ? 34 : 62 - 40 * Math.Min(m_Shape.Jaw, 1))), 6);
                using var socket = Lines.Oval(side * EyeX, EyeY - 14, 30, 12);
                b.Fill(socket, m_Skin.Dark.WithAlpha(70), 6);
            }
        });
        Years(b);
    }

    /// <summary>The shade that hair and hat throw on the forehead.</summary>
    public void Shaded(Brush b, Action<Brush> above)
    {
        using var face = Outline();
        b.Within(face, () => b.Flat(m_Skin.Dark.WithAlpha(215), 1.6f, () => above(b.Fitted(point => new(point.X - 2, point.Y + 12)))));
    }

    public void Nose(Brush b)
    {
        var man = m_Shape.Jaw > 0.4f;
        using var bridge = Lines.Closed((-3, 246), (1, 262), (-1, 284), (-8, 295), (-6, 280), (-6, 262));
        b.Fill(bridge, m_Skin.Dark.WithAlpha((byte)(man ? 170 : 110)), 1.6f);
        using var under = Lines.Closed((-7, 296), (0, 299.5), (8, 295.5), (4, 302), (-4, 302.5));
        b.Fill(under, m_Skin.Deep.WithAlpha(120), 1.2f);
        b.Pen(m_Skin.Line.WithAlpha(200), man ? 2.8f : 2.2f, (-7, 295), (-2, 298.5), (4, 296.5));
        using var shine = Lines.Oval(2.5f, 285, 2.6f, 4.5f);
        b.Fill(shine, m_Skin.Light.WithAlpha(170), 1.3f);
    }

    // Years show as few, fine lines: beside the nose, under the eyes, on the forehead.
    void Years(Brush b)
    {
        var age = m_Shape.Age;
        if (age < 0.35f)
            return;
        var ink = m_Skin.Deep.WithAlpha((byte)(70 + 110 * age));
        foreach (var side in (int[])[-1, 1])
        {
            b.Pen(ink, 1.6f + age, (side * 17, 296), (side * 25, 306), (side * (28 + 3 * age), 318 + 4 * age));
            b.Pen(ink, 1.5f + 0.5f * age, (side * 27, 271), (side * 42, 276), (side * 57, 271));
            if (age > 0.7f)
            {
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
        foreach (var side in (int[])[-1, 1])
            Eye(b, side, gaze != Gaze.Wink ? gaze : side > 0 ? Gaze.Glad : Gaze.Calm, open);
    }

    void Eye(Brush b, int side, Gaze gaze, float open)
    {
        var canvas = b.Canvas;
        canvas.Save();
        canvas.Translate(side * EyeX, EyeY);
        canvas.Scale(side, 1);
        canvas.RotateDegrees(-m_Shape.EyeTilt);
        var size = m_Shape.EyeSize;
        canvas.Scale(size, size * (gaze == Gaze.Wide ? 1.12f : 1));
        var lash = new SKColor(0x2A, 0x1B, 0x33);
        if (m_Shape.Age > 0.8f)
            lash = new(0x4A, 0x3A, 0x48);
        if (gaze == Gaze.Glad)
        {
            using var arc = Lines.Ribbon([(-23, 7), (-12, -4), (3, -8), (17, -3), (27, 8)], 1.2f, 5.6f, 6f, 4.6f, 1f);
            b.Fill(arc, lash);
            b.Pen(m_Skin.Deep, 1.8f, (-13, -14), (3, -18), (17, -14));
            canvas.Restore();
            return;
        }

        // Anger lowers the lid's inner half, sorrow its outer half.
        float inner = gaze == Gaze.Stern ? 5.5f : 0, outer = gaze == Gaze.Sad ? 6f : gaze == Gaze.Stern ? -1 : 0;
        float narrow = m_Shape.EyeOpen;
        Spot Lid(float x, float up, float down, float press) => (x, down + (up * narrow + press - down) * open);
        Spot[] upper = [(-23, 5), Lid(-13, -8, 9, inner), Lid(3, -15, 12, (inner + outer) / 2), Lid(17, -11, 9, outer), (27, -1 + 3 * (1 - open))];
        Spot[] lower = [(19, 8), (4, 12), (-12, 10)];
        if (open > 0.1f)
        {
            using var white = Lines.Closed([upper[0] with { Corner = true }, .. upper[1..4], upper[4] with { Corner = true }, .. lower]);
            b.Fade(white, (0, -14), new(0xD9, 0xD2, 0xE6), (0, 2), new(0xFF, 0xFC, 0xF8));
            b.Within(white, () => Iris(b, side, gaze));
            b.Within(white, () => b.Stroke(Lines.Open(upper), new SKColor(0x2A, 0x16, 0x38, 110), 11, 2));
            b.Pen(m_Skin.Line.WithAlpha(190), 2f, (26, 2), (19, 8.6), (4, 12.6), (-10, 10.6));
        }
        var weight = m_Shape.Lashes;
        using var lid = Lines.Ribbon(upper, 1.4f, 4.2f + weight, 5f + weight * 1.4f, 5f + weight * 1.6f, 2.6f);
        b.Fill(lid, lash);
        if (weight > 0.6f)
        {
            var droop = 6 * (1 - open);
            b.Pen(lash, 4.4f, (21, -5 + droop * 1.4f), (27, -4 + droop), (33, -8 + droop * 1.5f));
            b.Pen(lash, 3.2f, (23, -1 + droop), (28, 0.5 + droop), (33, -1 + droop * 1.3f));
        }
        // The fold above the lid.
        if (open > 0.3f)
            b.Pen(m_Skin.Deep.WithAlpha(210), 2f, (-14, -13 * narrow + inner), (2, -21 * narrow + (inner + outer) / 2), (18, -17 * narrow + outer), (25, -10 + outer));
        canvas.Restore();
    }

    void Iris(Brush b, int side, Gaze gaze)
    {
        var color = SKColor.Parse(person.Eyes);
        var size = gaze == Gaze.Wide ? 0.78f : 1f;
        float rx = 13.2f * size, ry = 15.6f * size, y = -1.5f;
        using var ring = Lines.Oval(1, y, rx, ry);
        b.Fill(ring, Tone.Mix(color, new(0x24, 0x0E, 0x22), 0.78f));
        using var iris = Lines.Oval(1, y + 0.6f, rx - 1.7f, ry - 1.7f);
        b.Fade(iris, (0, y - ry * 0.7f), Tone.Mix(color, new(0x2A, 0x10, 0x26), 0.62f), (0, y + ry * 0.75f), Tone.Mix(color, new(0xFF, 0xE6, 0x9A), 0.22f));
        b.Within(iris, () =>
        {
            using var bright = Lines.Oval(1, y + ry * 0.62f, rx * 0.62f, ry * 0.3f);
            b.Fill(bright, Tone.Mix(color, SKColors.White, 0.62f).WithAlpha(210), 1.8f);
        });
        using var pupil = Lines.Oval(1, y - 0.5f, 4.6f * size, 6.4f * size);
        b.Fill(pupil, new SKColor(0x1E, 0x0C, 0x1E));
        // Both eyes see the same light: its spots don't mirror.
        using var spark = Lines.Oval(1 - side * 5.4f, y - 6.4f, 4f, 4.8f, side * 12);
        b.Fill(spark, SKColors.White);
        using var warm = Lines.Oval(1 + side * 5.4f, y + 6.2f, 2.3f, 2.6f);
        b.Fill(warm, new SKColor(0xFF, 0xE7, 0xB0, 230));
    }

    /// <summary>One brow at rest; the layer turns and lifts it.</summary>
    public void Brow(Brush b, int side)
    {
        var hair = Tone.Of(person.Hair.Color);
        var bright = hair.Base.Red + hair.Base.Green + hair.Base.Blue > 480;
        var ink = Tone.Mix(bright ? hair.Dark : hair.Deep, new(0x2C, 0x1E, 0x26), bright ? 0.26f : 0.4f);
        var weight = m_Shape.Brows;
        // Square faces have straight brows close to the eyes.
        float low = BrowY + 7 * m_Shape.Jaw, flat = 3.4f * m_Shape.Jaw;
        using var brow = Lines.Ribbon([(side * 17, low + 4), (side * 34, low - 3.5 + flat), (side * 52, low - 4 + flat * 0.6), (side * 67, low + 4)], 3.4f * weight, 6f * weight, 4.6f * weight, 0.8f);
        b.Fill(brow, ink);
    }

    public void DrawMouth(Brush b, Mouth mouth)
    {
        var y = MouthY;
        var ink = m_Skin.Line;
        var woman = m_Shape.Lashes > 0.6f;
        var lip = Tone.Mix(m_Skin.Deep, new(0xD8, 0x4C, 0x50), woman ? 0.5f : 0.12f);
        var wide = m_Shape.Mouth;
        void Lips(float half, float lift, float corner)
        {
            if (woman)
            {
                using var tint = Lines.Closed((-half * 0.62f, y + lift * 0.3f), (0, y - 2.2), (half * 0.62f, y + lift * 0.3f), (half * 0.4f, y + lift + 4.5), (0, y + lift + 6.4), (-half * 0.4f, y + lift + 4.5));
                b.Fill(tint, lip.WithAlpha(115), 1.2f);
            }
            b.Pen(ink, 3f, (-half, y + corner), (-half * 0.45f, y + lift * 0.75f), (0, y + lift * 0.9f), (half * 0.45f, y + lift * 0.75f), (half, y + corner));
            b.Pen(m_Skin.Deep.WithAlpha(150), 2f, (-7, y + lift + 9), (0, y + lift + 10.4), (7, y + lift + 9));
        }
        void Open(float half, float top, float depth, float corner, bool teeth)
        {
            using var hole = Lines.Closed((-half, y + corner, true), (-half * 0.5f, y + top), (0, y + top + 0.8), (half * 0.5f, y + top), (half, y + corner, true), (half * 0.66f, y + depth * 0.72f), (0, y + depth), (-half * 0.66f, y + depth * 0.72f));
            b.Fill(hole, new SKColor(0x6E, 0x22, 0x2C));
            b.Within(hole, () =>
            {
                using var tongue = Lines.Oval(0, y + depth + 1, half * 0.66f, depth * 0.46f);
                b.Fill(tongue, new SKColor(0xE2, 0x74, 0x70), 0.8f);
                if (teeth)
                {
                    using var row = Lines.Closed((-half, y + corner - 6, true), (half, y + corner - 6, true), (half * 0.8f, y + top + 3.4), (0, y + top + 5), (-half * 0.8f, y + top + 3.4));
                    b.Fill(row, new SKColor(0xFF, 0xFA, 0xF2));
                }
            });
            b.Stroke(hole, ink, 2.2f);
            if (woman)
                b.Pen(lip.WithAlpha(170), 3f, (-half * 0.5f, y + depth + 2), (0, y + depth + 3.6), (half * 0.5f, y + depth + 2));
        }
        switch (mouth)
        {
            case Mouth.Rest: Lips(15 * wide, 3.4f, -2.2f); break;
            case Mouth.Talk1: Open(9 * wide, -1, 5, 0.5f, false); break;
            case Mouth.Talk2: Open(11 * wide, -2, 8, 0, false); break;
            case Mouth.Talk3: Open(13 * wide, -3, 11, -1, true); break;
            case Mouth.Talk4: Open(14 * wide, -3.5f, 14, -1, true); break;
            case Mouth.Talk5: Open(15 * wide, -4, 17, -1, true); break;
            case Mouth.Smile: Lips(19 * wide, 5, -3.6f); break;
            case Mouth.Laugh: Open(20 * wide, -1, 17, -4, true); break;
            case Mouth.Frown: Lips(13 * wide, -2.4f, 3.4f); break;
            case Mouth.Firm: Lips(13 * wide, -0.6f, 1.2f); break;
            case Mouth.Gasp: Open(8 * wide, -4, 12, 3, false); break;
            case Mouth.Uneasy:
                b.Pen(ink, 2.9f, (-14 * wide, y + 3), (-7, y - 1.5), (0, y + 1.6), (7, y - 1), (14 * wide, y + 2.6));
                break;
        }
    }

    public void Blush(Brush b)
    {
        foreach (var side in (int[])[-1, 1])
        {
            using var cheek = Lines.Oval(side * 53 * m_Shape.Width, 288, 23, 12);
            b.Fill(cheek, new SKColor(0xFF, 0x5E, 0x5E, 120), 6);
            for (var i = -1; i <= 1; i++)
                b.Pen(new SKColor(0xE8, 0x4A, 0x4E, 150), 2.4f, (side * 53 + i * 9 + 2, 283), (side * 53 + i * 9 - 2, 292));
        }
    }
}
