using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws neck, clothes and legs. The belt lies at y 720, the feet stand at 1850.</summary>
sealed class BodyArt(Person person)
{
    public const float Belt = 722, Feet = 1850;

    readonly CoatShape m_Coat = person.Coat;
    readonly Tone m_Skin = Tone.Skin(person.Skin), m_Main = Tone.Of(person.Coat.Color), m_Lining = Tone.Of(person.Coat.Lining),
        m_Inner = Tone.Of(person.Coat.Inner), m_Trim = Tone.Of(person.Coat.Trim), m_Sash = Tone.Of(person.Coat.Sash), m_Boots = Tone.Of(person.Coat.Boots);

    float Sh => person.Body.Shoulders;
    float Waist => person.Body.Waist;
    float Neck => person.Body.Neck;
    float Hip => Waist + 26;

    public void DrawNeck(Brush b)
    {
        using var neck = Lines.Mirrored((0, 318), (Neck, 322), (Neck - 1, 372), (Neck + 8, 398), (Neck + 30, 424), (30, 500), (0, 520));
        // The collar runs round the neck's back.
        using var collar = Lines.Ribbon([(-Neck - 12, 400), (-Neck - 6, 376), (0, 364), (Neck + 6, 376), (Neck + 12, 400)], 26, 24, 20, 24, 26);
        var inside = m_Coat.Collar == "crossed" ? Tone.Of(Tone.Mix(m_Trim.Base, m_Lining.Base, 0.45f)) : m_Lining;
        b.Shape(collar, inside.Base, inside.Dark, inside.Dark, inside.Line);
        b.Shape(neck, m_Skin.Base, m_Skin.Base, m_Skin.Base, m_Skin.Line);
        b.Within(neck, () =>
        {
            using var chin = Lines.Mirrored((0, 300), (70, 300), (60, 352), (26, 376), (0, 384));
            b.Fill(chin, m_Skin.Deep.WithAlpha(200), 3);
            b.Pen(m_Skin.Deep.WithAlpha(150), 2.4f, (-Neck * 0.7, 372), (-12, 408), (-6, 424));
            b.Pen(m_Skin.Deep.WithAlpha(150), 2.4f, (Neck * 0.7, 372), (12, 408), (6, 424));
            b.Pen(m_Skin.Deep.WithAlpha(140), 2.6f, (-50, 432), (-26, 430), (-8, 436));
            b.Pen(m_Skin.Deep.WithAlpha(140), 2.6f, (50, 432), (26, 430), (8, 436));
        });
    }

    /// <summary>The coat's back, seen from inside between its fronts.</summary>
    public void Back(Brush b)
    {
        var hem = m_Coat.Hem - 26;
        using var back = Lines.Mirrored((0, Belt - 20), (Waist - 8, Belt - 20), (Hip - 12, 820), (m_Coat.Flare * 0.78f, hem - 30, true), (m_Coat.Flare * 0.5f, hem), (0, hem + 6));
        b.Shape(back, m_Lining.Dark, m_Lining.Base, m_Lining.Dark, m_Lining.Line);
        b.Within(back, () => Folds(b, m_Lining, -m_Coat.Flare * 0.8f, m_Coat.Flare * 0.8f, hem, 7, 150));
    }

    /// <summary>What the coat opens over: a long inner robe, or legs in trousers.</summary>
    public void Under(Brush b)
    {
        // The feet stand a little apart.
        var legs = b.Fitted(at => new(at.X + MathF.Sign(at.X) * Math.Clamp((at.Y - 800) / 60, 0, 17), at.Y));
        Foot(legs, -1);
        Foot(legs, 1);
        if (m_Coat.Under == "robe")
        {
            var hem = Math.Max(m_Coat.Hem + 60, 1740);
            using var robe = Lines.Mirrored((0, Belt - 20), (Waist - 6, Belt - 20), (Hip - 6, 830), (122, 1300), (146, hem - 8, true), (100, hem + 6), (46, hem - 2), (0, hem + 8));
            b.Shape(robe, m_Inner);
            b.Within(robe, () =>
            {
                Folds(b, m_Inner, -130, 130, hem, 6, 120);
                // The overlap of the front.
                using var edge = Lines.Ribbon([(26, Belt), (20, 1100), (6, 1500), (-10, hem + 10)], 3, 3);
                b.Fill(edge, m_Inner.Deep.WithAlpha(190));
                using var shade = Lines.Closed((26, Belt), (20, 1100), (6, 1500), (-10, hem + 10), (40, hem), (44, 1400), (46, 1000));
                b.Fill(shade, m_Inner.Dark.WithAlpha(110), 6);
                if (m_Coat.HemStyle == "band")
                    b.Stroke(Lines.Open((-200, hem - 34), (0, hem - 24), (200, hem - 34)), m_Trim.Base, 12);
            });
        }
        else
            foreach (var side in (int[])[-1, 1])
                Leg(legs, side);
    }

    void Leg(Brush b, int side)
    {
        using var leg = Lines.Closed((side * -4, 760), (side * (Hip - 8), 780), (side * (Hip - 4), 960), (side * 96, 1260), (side * 88, 1420), (side * 92, 1560), (side * 80, 1616), (side * 30, 1616), (side * 22, 1540), (side * 24, 1400), (side * 14, 1160), (side * 2, 940));
        b.Shape(leg, m_Inner);
        b.Within(leg, () =>
        {
            using var away = Lines.Closed((side * -10, 760), (side * 10, 960), (side * 24, 1180), (side * 40, 1400), (side * 36, 1620), (side * 10, 1620), (side * -10, 1200));
            b.Fill(away, m_Inner.Dark.WithAlpha(190), 6);
            b.Pen(m_Inner.Deep.WithAlpha(170), 5, (side * 30, 1400), (side * 54, 1416), (side * 84, 1404));
            b.Pen(m_Inner.Deep.WithAlpha(150), 5, (side * 34, 1440), (side * 58, 1450), (side * 82, 1436));
            b.Pen(m_Inner.Deep.WithAlpha(150), 6, (side * 30, 1560), (side * 56, 1584), (side * 90, 1566));
            b.Pen(m_Inner.Deep.WithAlpha(120), 5, (side * 76, 980), (side * 72, 1160), (side * 66, 1340));
        });
    }

    void Foot(Brush b, int side)
    {
        using var boot = Lines.Closed((side * 30, 1556, true), (side * 84, 1552, true), (side * 80, 1660), (side * 76, 1760), (side * 92, 1806), (side * 108, 1836), (side * 100, 1850, true), (side * 34, 1850, true), (side * 28, 1820), (side * 36, 1760), (side * 34, 1660));
        b.Shape(boot, m_Boots);
        b.Within(boot, () =>
        {
            using var away = Lines.Closed((side * 20, 1540), (side * 48, 1560), (side * 50, 1760), (side * 44, 1860), (side * 10, 1860));
            b.Fill(away, m_Boots.Deep.WithAlpha(150), 5);
            b.Pen(m_Boots.Deep, 4, (side * 34, 1764), (side * 56, 1776), (side * 80, 1762));
            b.Pen(m_Boots.Deep, 4, (side * 36, 1784), (side * 60, 1794), (side * 88, 1784));
            b.Stroke(Lines.Open((side * 20, 1846), (side * 120, 1846)), m_Boots.Line, 7);
            b.Stroke(Lines.Open((side * 26, 1566), (side * 88, 1562)), m_Trim.Base, 9);
        });
    }

    /// <summary>One front of the coat below the belt.</summary>
    public void Flap(Brush b, int side)
    {
        var (flap, edge) = FlapOutline(side);
        b.Shape(flap, m_Main.Base, m_Main.Base, m_Main.Dark, m_Main.Line);
        b.Within(flap, () =>
        {
            var hem = m_Coat.Hem;
            for (var i = 0; i < 4; i++)
            {
                var t = (i + 0.5f) / 4;
                var top = Opening(1) + (Waist - Opening(1)) * t;
                var low = Opening(2) + (m_Coat.Flare - Opening(2)) * t;
                Fold(b, m_Main, side * (top + 4), side * low, side * (low + 22 + 8 * i), hem + 20, i % 2 == 0 ? 1 : 0.7f);
            }
            using var turned = Lines.Closed((side * (Waist + 10), Belt), (side * (Hip + 8), 860), (side * (m_Coat.Flare + 30), hem), (side * (m_Coat.Flare - 30), hem), (side * (Hip - 16), 900));
            b.Fill(turned, (side < 0 ? m_Main.Deep : m_Main.Light).WithAlpha(120), 9);
            using var under = Lines.Closed((side * -10, Belt - 20, true), (side * 260, Belt - 20, true), (side * 260, Belt + 130, true), (side * -10, Belt + 130, true));
            b.Fade(under, (0, Belt + 10), m_Main.Deep.WithAlpha(210), (0, Belt + 125), m_Main.Deep.WithAlpha(0));
            Motif.Spread(b, m_Coat.Motif, m_Trim.Base.WithAlpha(145), side < 0 ? new(-270, Belt + 190, 0, m_Coat.Hem - 96) : new(24, Belt + 190, 290, m_Coat.Hem - 96), 74, 0.9f);
            Hem(b, side);
            if (m_Coat.TrimWidth > 0)
            {
                using var trim = Lines.Ribbon(edge, m_Coat.TrimWidth * 2, m_Coat.TrimWidth * 2.5f);
                b.Shape(trim, m_Trim);
            }
        });
    }

    float Opening(int at) => m_Coat.Opening[at];

    (SKPath Flap, Spot[] Edge) FlapOutline(int side)
    {
        var hem = m_Coat.Hem;
        var flare = m_Coat.Flare;
        float Down(float share) => Belt + (hem - Belt) * share;
        Spot[] edge = [(side * Opening(1), Belt - 16), (side * (Opening(1) * 0.9 + Opening(2) * 0.1 + 2), Down(0.2f)), (side * (Opening(1) * 0.5 + Opening(2) * 0.5 + 3), Down(0.55f)), (side * Opening(2), hem)];
        float inner = Opening(2), wide = flare - inner;
        return (Lines.Closed([(side * Waist, Belt - 16, true), (side * Hip, Belt + 90), (side * (Hip + (flare - Hip) * 0.46), Down(0.5f)), (side * flare, hem - 30, true),
            (side * (inner + wide * 0.8), hem - 8), (side * (inner + wide * 0.62), hem - 14), (side * (inner + wide * 0.4), hem + 10), (side * (inner + wide * 0.2), hem + 2), edge[3] with { Corner = true }, edge[2], edge[1], edge[0] with { Corner = true }]), edge);
    }

    void Hem(Brush b, int side)
    {
        float hem = m_Coat.Hem, flare = m_Coat.Flare;
        switch (m_Coat.HemStyle)
        {
            case "band":
                b.Stroke(Lines.Open((side * (flare + 10), hem - 74), (side * flare * 0.7, hem - 44), (side * flare * 0.4, hem - 34), (0, hem - 38)), m_Trim.Base, 7);
                b.Stroke(Lines.Open((side * (flare + 10), hem - 58), (side * flare * 0.7, hem - 28), (side * flare * 0.4, hem - 18), (0, hem - 22)), m_Trim.Dark, 3);
                break;
            case "waves":
                for (var row = 0; row < 3; row++)
                {
                    var spots = new List<Spot>();
                    for (var i = 0; i <= 12; i++)
                        spots.Add(new(side * (i * 26 - 10 + row * 13), hem - 190 + row * 62 + (i % 2 == 0 ? 0 : 26) - i * 2.5f));
                    using var wave = Lines.Closed([.. spots, new(side * 330, hem + 60, true), new(side * -20, hem + 60, true)]);
                    b.Fill(wave, Tone.Mix(m_Trim.Light, m_Trim.Dark, row * 0.45f).WithAlpha(235));
                    b.Stroke(Lines.Open([.. spots]), SKColors.White.WithAlpha(150), 3);
                }
                break;
            case "points":
                for (var i = 0; i < 9; i++)
                {
                    var x = side * (i * 34 + 8);
                    using var point = Lines.Closed((x - 16, hem + 20, true), (x, hem - 62 - i * 2, true), (x + 16, hem + 20, true));
                    b.Fill(point, m_Trim.Base);
                }
                break;
        }
    }

    static void Folds(Brush b, Tone tone, float left, float right, float hem, int count, byte strength)
    {
        for (var i = 0; i < count; i++)
        {
            var t = (i + 0.5f) / count;
            var x = left + (right - left) * t;
            using var fold = Lines.Ribbon([(x * 0.45, Belt), (x * 0.75, 1100), (x, hem)], 2, 12, 24);
            b.Fill(fold, tone.Dark.WithAlpha(strength), 3);
        }
    }

    static void Fold(Brush b, Tone tone, float top, float low, float lowEnd, float hem, float strength)
    {
        using var shade = Lines.Closed((top, Belt + 10, true), (top + (low - top) * 0.36, 1060), (low, hem, true), (lowEnd, hem, true), (top + (lowEnd - top) * 0.44, 1100));
        b.Fade(shade, (0, Belt), tone.Dark.WithAlpha(0), (0, Belt + 330), tone.Deep.WithAlpha((byte)(150 * strength)), 1.6f);
        var lit = lowEnd + (lowEnd - low) * 0.7f;
        using var light = Lines.Closed((top, Belt + 120, true), (top + (lowEnd - top) * 0.48, 1120), (lowEnd + 4, hem, true), (lit, hem, true), (top + (lit - top) * 0.5, 1140));
        b.Fade(light, (0, Belt), tone.Light.WithAlpha(0), (0, Belt + 500), tone.Light.WithAlpha((byte)(110 * strength)), 3);
    }

    /// <summary>Chest and shoulders: shirt or inner robe, then the coat's fronts with their collar.</summary>
    public void Torso(Brush b)
    {
        using var all = Lines.Mirrored((0, 474, true), (Neck * 0.7, 430), (Neck + 3, 386, true), (Neck + 20, 414), (60, 560), (64, Belt + 8, true), (0, Belt + 8));
        b.Shape(all, m_Inner);
        if (m_Coat.Collar == "crossed")
            Crossed(b, all);
        else
            Shirt(b, all);
        foreach (var side in (int[])[-1, 1])
            Front(b, side);
    }

    void Shirt(Brush b, SKPath chest) => b.Within(chest, () =>
    {
        using var yoke = Lines.Mirrored((0, 480, true), (Neck * 0.8, 430), (Neck + 4, 384, true), (Neck + 30, 396), (Neck + 14, 450), (0, 506, true));
        b.Shape(yoke, m_Inner);
        b.Stroke(Lines.Open((0, 500), (0, Belt)), m_Inner.Deep, 3);
        for (var y = 532; y < 700; y += 46)
        {
            using var button = Lines.Oval(7, y, 5, 5);
            b.Shape(button, m_Trim);
        }
    });

    void Crossed(Brush b, SKPath chest)
    {
        b.Within(chest, () =>
        {
            // The inner robe closes left over right, as it should.
            using var right = Lines.Ribbon([(-Neck - 12, 386), (-26, 426), (6, 480), (40, 550)], 22, 22);
            b.Shape(right, m_Inner.Light, m_Inner.Base, m_Inner.Dark, m_Inner.Line);
            using var left = Lines.Ribbon([(Neck + 12, 386), (26, 426), (-4, 490), (-46, Belt)], 24, 26);
            b.Shape(left, m_Inner.Light, m_Inner.Base, m_Inner.Dark, m_Inner.Line);
            using var hairline = Lines.Ribbon([(Neck + 2, 386), (14, 430), (-16, 490), (-58, Belt)], 5, 5);
            b.Fill(hairline, m_Trim.Base);
        });
    }

    // The coat's front folds back over the chest.
    void Lapel(Brush b, int side)
    {
        using var lapel = Lines.Closed((side * (Neck + 2), 376, true), (side * (Neck + 34), 398), (side * (Neck + 62), 470, true), (side * (Neck + 44), 482, true), (side * (Neck + 60), 506, true), (side * (Opening(0) + 30), 590), (side * (Opening(1) + 4), 690, true), (side * Opening(0), 560), (side * (Neck + 8), 440));
        b.Shape(lapel, m_Lining.Light, m_Lining.Base, m_Lining.Base, m_Lining.Line);
        b.Within(lapel, () => b.Stroke(Lines.Open((side * (Neck + 60), 460), (side * (Neck + 42), 482), (side * (Neck + 58), 508), (side * (Opening(0) + 26), 592), (side * Opening(1), 694)), m_Trim.Base, 6));
    }

    void Front(Brush b, int side)
    {
        Spot[] edge = [(side * (Neck + 4), 374), (side * (Neck + 14), 410), (side * (Opening(0) + 2), 520), (side * (Opening(0) * 0.4 + Opening(1) * 0.6), 640), (side * Opening(1), Belt + 4)];
        using var front = Lines.Closed([edge[0] with { Corner = true }, (side * (Neck + 36), 402), (side * (Sh - 34), 428), (side * (Sh - 4), 452), (side * (Sh - 6), 520), (side * (Sh - 22), 590), (side * (Waist + 2), 690), (side * Waist, Belt + 6, true), edge[4] with { Corner = true }, edge[3], edge[2], edge[1]]);
        b.Shape(front, m_Main.Light, m_Main.Base, m_Main.Base, m_Main.Line);
        b.Within(front, () =>
        {
            using var flank = Lines.Closed((side * Sh, 480), (side * (Sh - 40), 540), (side * (Waist - 12), 660), (side * (Waist - 26), Belt + 10), (side * (Waist + 60), Belt + 10), (side * (Sh + 20), 560));
            b.Fill(flank, m_Main.Dark.WithAlpha((byte)(side < 0 ? 210 : 140)), 10);
            b.Pen(m_Main.Deep.WithAlpha(170), 6, (side * (Sh - 34), 520), (side * (Sh * 0.62), 600), (side * (Waist * 0.7), 700));
            b.Pen(m_Main.Deep.WithAlpha(150), 5, (side * (Sh - 24), 570), (side * (Sh * 0.66), 636), (side * (Waist * 0.8), 704));
            b.Pen(m_Main.Light.WithAlpha(120), 6, (side * (Neck + 40), 418), (side * (Sh * 0.68), 432), (side * (Sh - 14), 456));
            using var shade = Lines.Closed((side * (Neck - 10), 380), (side * (Neck + 60), 396), (side * (Neck + 40), 440), (side * (Opening(0) + 18), 520), (side * Opening(0), 540));
            b.Fill(shade, m_Main.Deep.WithAlpha(110), 8);
        });
        if (m_Coat.Collar == "lapel")
            Lapel(b, side);
        else if (m_Coat.TrimWidth > 0)
        {
            using var trim = Lines.Ribbon(edge, m_Coat.TrimWidth * 1.5f, m_Coat.TrimWidth * 1.9f, m_Coat.TrimWidth * 1.7f);
            b.Shape(trim, m_Trim);
            b.Within(trim, () => b.Stroke(Lines.Open([.. edge.Select(spot => new Spot(spot.X + side * 5, spot.Y))]), m_Trim.Dark.WithAlpha(190), 2.4f));
        }
    }

    public bool HasGirdleEnds => m_Coat.Belt is "sash" or "rope";

    public void Girdle(Brush b)
    {
        if (m_Coat.Belt is "belt" or "rope")
        {
            Strap(b);
            return;
        }
        float w = Waist + 5, top = Belt - 34, low = Belt + 30;
        using var band = Lines.Mirrored((0, top + 7), (w * 0.7, top + 4), (w, top - 4, true), (w + 5, low - 8, true), (w * 0.7, low + 3), (0, low + 7));
        b.Shape(band, m_Sash);
        b.Within(band, () =>
        {
            foreach (var (y, bow) in new[] { (top + 16f, 6f), (top + 40f, 8f) })
                b.Stroke(Lines.Open((-w - 8, y), (0, y + bow), (w + 8, y)), m_Sash.Deep.WithAlpha(130), 2.6f);
            using var away = Lines.Closed((-w - 10, top - 10), (-w + 30, top), (-w + 36, low), (-w - 10, low + 10));
            b.Fill(away, m_Sash.Deep.WithAlpha(140), 7);
        });
        using var cord = Lines.Ribbon([(-w - 4, Belt - 4), (0, Belt + 6), (w + 4, Belt - 4)], 8, 9, 8);
        b.Shape(cord, m_Trim);
        using var clasp = Lines.Oval(0, Belt + 5, 13, 19);
        b.Shape(clasp, m_Trim);
        using var stone = Lines.Oval(0, Belt + 5, 7, 12);
        b.Shape(stone, m_Sash.Light, m_Sash.Base, m_Sash.Deep, m_Trim.Line);
        using var spark = Lines.Oval(-2, Belt, 2, 3);
        b.Fill(spark, SKColors.White.WithAlpha(220));
    }

    // A leather belt with a buckle, or turns of rope with a knot.
    void Strap(Brush b)
    {
        var w = Waist + 5;
        if (m_Coat.Belt == "rope")
        {
            foreach (var y in (int[])[-15, 0, 15])
            {
                using var turn = Lines.Ribbon([(-w, Belt + y - 5), (0, Belt + y + 4), (w, Belt + y - 5)], 16, 17, 16);
                b.Shape(turn, m_Sash);
                b.Within(turn, () =>
                {
                    for (var x = -w; x < w; x += 13)
                        b.Stroke(Lines.Open((x, Belt + y + 12), (x + 11, Belt + y - 12)), m_Sash.Deep.WithAlpha(170), 2.6f);
                });
            }
            using var knot = Lines.Oval(26, Belt + 3, 17, 24, 12);
            b.Shape(knot, m_Sash);
            return;
        }
        using var strap = Lines.Ribbon([(-w, Belt - 5), (0, Belt + 5), (w, Belt - 5)], 34, 36, 34);
        b.Shape(strap, m_Sash);
        b.Within(strap, () =>
        {
            b.Stroke(Lines.Open((-w, Belt - 17), (0, Belt - 8), (w, Belt - 17)), m_Sash.Light.WithAlpha(150), 2);
            b.Stroke(Lines.Open((-w, Belt + 8), (0, Belt + 18), (w, Belt + 8)), m_Sash.Deep, 2.4f);
        });
        using var buckle = Lines.Closed((-21, Belt - 19, true), (21, Belt - 19, true), (21, Belt + 29, true), (-21, Belt + 29, true));
        b.Stroke(buckle, m_Trim.Line, 12);
        b.Stroke(buckle, m_Trim.Base, 8);
        b.Stroke(Lines.Open((-4, Belt + 5), (20, Belt + 5)), m_Trim.Base, 6);
    }

    /// <summary>The girdle's two hanging ends.</summary>
    public void GirdleEnds(Brush b)
    {
        if (m_Coat.Belt == "rope")
        {
            foreach (var (end, y) in new[] { (44f, 900f), (18f, 850f) })
            {
                using var rope = Lines.Ribbon([(26, Belt + 10), (32, Belt + 60), (end, y)], 12, 12, 13);
                b.Shape(rope, m_Sash);
                using var tuft = Lines.Ribbon([(end, y - 6), (end + 1, y + 26)], 14, 22);
                b.Shape(tuft, m_Sash);
            }
            return;
        }
        foreach (var (x, end, y) in new[] { (10f, 44f, 946f), (-8f, -30f, 990f) })
        {
            using var ribbon = Lines.Ribbon([(x, Belt + 10), (x + (end - x) * 0.3, Belt + 90), (end * 0.8, Belt + 170), (end, y)], 14, 24, 30, 33);
            b.Shape(ribbon, m_Sash);
            b.Within(ribbon, () =>
            {
                b.Pen(m_Sash.Deep.WithAlpha(170), 4, (x - 2, Belt + 10), (end * 0.75, Belt + 150), (end, y));
                b.Stroke(Lines.Open((end - 30, y - 16), (end + 30, y - 16)), m_Trim.Base, 6);
            });
        }
    }
}
