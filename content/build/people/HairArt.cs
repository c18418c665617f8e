using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws hair out of locks that start at a parting. Figure points as in <see cref="FaceArt"/>.</summary>
sealed class HairArt(Person person)
{
    readonly Tone m_Tone = Tone.Of(person.Hair.Color);

    /// <summary>A tapering lock with a contour, strands and a soft gradient towards its tip.</summary>
    public void Lock(Brush b, float width, params Spot[] spine) => Lock(b, m_Tone, [width * 0.16f, width * 0.76f, width, width * 0.9f, width * 0.5f, 0.5f], spine);

    public static void Lock(Brush b, Tone tone, float[] widths, params Spot[] spine)
    {
        using var lockOf = Lines.Ribbon(spine, widths);
        b.Contour(lockOf, Tone.Mix(tone.Deep, tone.Line, 0.45f));
        using var fill = new SKPaint { IsAntialias = true };
        using var shader = SKShader.CreateLinearGradient(spine[0], spine[^1], [tone.Base, tone.Light, tone.Base, tone.Dark], [0, 0.28f, 0.6f, 1], SKShaderTileMode.Clamp);
        fill.Shader = shader;
        b.Canvas.DrawPath(lockOf, fill);
        b.Within(lockOf, () =>
        {
            // One side of each lock turns away from the light.
            var max = widths.Max();
            var away = spine.Select(spot => new Spot(spot.X - max * 0.34f, spot.Y + max * 0.04f)).ToArray();
            using var shade = Lines.Ribbon(away, [.. widths.Select(w => w * 0.52f)]);
            b.Fill(shade, tone.Dark.WithAlpha(110), 2.5f);
            var near = spine.Select(spot => new Spot(spot.X + max * 0.1f, spot.Y)).ToArray();
            if (max > 16)
                b.Pen(tone.Dark.WithAlpha(170), 1.7f, near);
        });
    }

    public void Back(Brush b)
    {
        // Long hair: one mass that opens towards uneven ends.
        using var mass = Lines.Closed((0, 90), (74, 104), (106, 170), (112, 260), (124, 380), (150, 520), (166, 640), (196, 740, true), (150, 716), (128, 770, true), (104, 724), (70, 790, true), (44, 716), (10, 770, true), (-30, 716), (-60, 800, true), (-88, 730), (-120, 778, true), (-132, 720), (-190, 752, true), (-160, 640), (-144, 520), (-122, 380), (-112, 260), (-106, 170), (-74, 104));
        var under = m_Tone with { Light = m_Tone.Dark, Base = m_Tone.Dark, Dark = m_Tone.Deep };
        b.Shape(mass, Tone.Mix(m_Tone.Dark, m_Tone.Deep, 0.6f), m_Tone.Dark, Tone.Mix(m_Tone.Base, m_Tone.Dark, 0.6f), m_Tone.Line);
        b.Within(mass, () =>
        {
            foreach (var (x, end) in new[] { (-80f, -150f), (-52f, -104f), (-20f, -52f), (18f, 16f), (52f, 92f), (82f, 148f) })
            {
                using var strand = Lines.Ribbon([(x, 200), (x * 1.2, 420), (end * 0.95, 620), (end * 1.1, 790)], 2, 15, 11, 1);
                b.Fill(strand, m_Tone.Base.WithAlpha(120), 2);
                b.Pen(m_Tone.Deep.WithAlpha(170), 2.4f, (x + 12, 260), (x * 1.2 + 14, 430), (end * 0.95 + 13, 620), (end * 1.1 + 10, 770));
            }
            using var neck = Lines.Oval(0, 340, 92, 90);
            b.Fill(neck, m_Tone.Deep.WithAlpha(190), 22);
        });
    }

    public void SideLock(Brush b, int side)
    {
        Lock(b, m_Tone, [16, 26, 25, 22, 15, 1], (side * 88, 196), (side * 97, 280), (side * 95, 370), (side * 88, 450), (side * 92, 540));
        Lock(b, m_Tone, [10, 15, 13, 9, 1], (side * 80, 206), (side * 86, 280), (side * 80, 360), (side * 75, 430));
    }

    public void Front(Brush b)
    {
        using var cap = Lines.Closed((4, 64), (56, 74), (94, 114), (110, 186), (104, 262, true), (92, 214), (76, 168), (40, 128), (-20, 140), (-74, 176), (-90, 220), (-103, 268, true), (-110, 186), (-92, 114), (-48, 74));
        b.Shape(cap, m_Tone);
        // Fringe, swept from a parting on the lantern's side.
        Lock(b, 34, (26, 71), (72, 92), (99, 156), (105, 262));
        Lock(b, 36, (24, 71), (64, 104), (88, 168), (90, 240));
        Lock(b, 38, (20, 71), (-60, 88), (-99, 160), (-106, 272));
        Lock(b, 44, (20, 71), (-46, 96), (-86, 166), (-95, 252));
        Lock(b, 46, (22, 71), (-30, 106), (-66, 172), (-82, 236));
        Lock(b, 46, (23, 71), (-12, 112), (-40, 176), (-62, 234));
        Lock(b, 42, (24, 71), (8, 118), (-12, 172), (-38, 220));
        Lock(b, 32, (25, 71), (28, 120), (20, 160), (-8, 204));
        Shine(b);
    }

    // The ring of light that lies on the crown, in teeth as the locks break it.
    void Shine(Brush b)
    {
        var upper = new List<Spot>();
        var lower = new List<Spot>();
        for (var i = 0; i <= 16; i++)
        {
            var x = -84 + i * 10.5f;
            var y = 132 + 0.0052f * x * x;
            upper.Add(new(x, y - 7 - (i % 3) * 2));
            lower.Add(new(x, y + 5 + (i * 7 % 5) * 2.6f, i % 2 == 0));
        }
        lower.Reverse();
        using var ring = Lines.Closed([.. upper, .. lower]);
        b.Fill(ring, Tone.Mix(m_Tone.Light, SKColors.White, 0.6f).WithAlpha(205), 1f, SKBlendMode.SrcATop);
    }
}
