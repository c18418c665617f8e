/*
 * Paints a person's body from the neck to the boots, apart from arms and head, with each public
 * method drawing one piece that can be layered on its own. Widths come from the person's build and
 * from the coat's measures, and most shapes are written once and mirrored by a side of -1 or 1.
 * Torso covers the body down to the belt; Back, Under and Flap hang below it. Their ends overlap
 * around the belt's height, where the girdle hides the seam if it is painted after them. Light is
 * taken to come from positive x, so the other side gets the deeper shades.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws neck, clothes and legs. The belt lies at y 720, the feet stand at 1850.</summary>
sealed class BodyArt(Person person)
{
    /// <summary>
    /// Girdle, skirts and the lower end of the chest are measured from Belt, but legs and boots
    /// have fixed heights, such as 760 for the top of a leg. Moving Belt alone would therefore pull
    /// the clothes off the legs.
    /// </summary>
    public const float Belt = 722, Feet = 1850;

    readonly CoatShape m_Coat = person.Coat;
    /// <summary>
    /// Tones are worked out once, when the object is made, while the widths below are read from the
    /// person on each use.
    /// </summary>
    readonly Tone m_Skin = Tone.Skin(person.Skin), m_Main = Tone.Of(person.Coat.Color), m_Lining = Tone.Of(person.Coat.Lining),
        m_Inner = Tone.Of(person.Coat.Inner), m_Trim = Tone.Of(person.Coat.Trim), m_Sash = Tone.Of(person.Coat.Sash), m_Boots = Tone.Of(person.Coat.Boots);

    /// <summary>
    /// These are half widths, counted from the middle line at x 0, as the outlines place them at
    /// both side * Sh and -side * Sh.
    /// </summary>
    float Sh => person.Body.Shoulders;
    float Waist => person.Body.Waist;
    float Neck => person.Body.Neck;
    float Hip => Waist + 26;

    // What lies on the shoulders hides the coat's collar.
    bool IsCovered => person.Ornaments.Exists(ornament => ornament is "cape" or "shawl" or "hood");

    /// <summary>
    /// Paints from back to front: the collar's back part, the neck that hides its middle, then the
    /// shades on the skin. A cape, shawl or hood takes the collar's place, so it is left out then.
    /// </summary>
    public void DrawNeck(Brush b)
    {
        using var neck = Lines.Mirrored((0, 318), (Neck, 322), (Neck - 1, 372), (Neck + 8, 398), (Neck + 30, 424), (30, 500), (0, 520));
        // The collar runs round the neck's back.
        using var collar = Lines.Ribbon([(-Neck - 4, 404), (-Neck - 1, 380), (0, 370), (Neck + 1, 380), (Neck + 4, 404)], 20, 18, 16, 18, 20);
        // With a crossed collar the trim runs on round the neck. Mixing it with the lining makes
        // it look like the inside of that band, in the shade.
        var inside = m_Coat.Collar == "crossed" ? Tone.Of(Tone.Mix(m_Trim.Base, m_Lining.Base, 0.45f)) : m_Lining;
        if (!IsCovered)
            b.Shape(collar, inside.Base, inside.Dark, inside.Dark, inside.Line);
        b.Shape(neck, m_Skin.Base, m_Skin.Base, m_Skin.Base, m_Skin.Line);
        b.Within(neck, () =>
        {
            // The chin's shade, then the hollow between the collar-bones and the light on them.
            using var chin = Lines.Closed((-70, 300), (70, 300), (Neck + 6, 372), (16, 392), (-12, 396), (-Neck - 6, 384));
            b.Fill(chin, m_Skin.Deep.WithAlpha(200), 2.4f);
            foreach (var side in (int[])[-1, 1])
            {
                using var hollow = Lines.Ribbon([(side * 58, 424), (side * 32, 433), (side * 7, 441)], 5, 12, 9);
                b.Fill(hollow, m_Skin.Dark.WithAlpha(210), 3.4f);
                b.Pen(m_Skin.Deep.WithAlpha(170), 2.6f, (side * 46, 427), (side * 24, 432), (side * 8, 439));
                using var bone = Lines.Ribbon([(side * 48, 419), (side * 26, 424), (side * 10, 431)], 1, 5, 1);
                b.Fill(bone, m_Skin.Light.WithAlpha(170), 1.6f);
            }
            using var notch = Lines.Oval(0, 444, 7, 9);
            b.Fill(notch, m_Skin.Deep.WithAlpha(90), 4);
        });
    }

    /// <summary>The coat's back, seen from inside between its fronts.</summary>
    public void Back(Brush b)
    {
        // Ends 26 above the fronts' hem and is narrower than they are, at most 0.78 of the flare,
        // so that it stays behind them and shows only in the gap.
        var hem = m_Coat.Hem - 26;
        using var back = Lines.Mirrored((0, Belt - 20), (Waist - 8, Belt - 20), (Hip - 12, 820),
            (m_Coat.Flare * 0.78f, hem - 30, true), (m_Coat.Flare * 0.5f, hem), (0, hem + 6));
        b.Shape(back, m_Lining.Dark, m_Lining.Base, m_Lining.Dark, m_Lining.Line);
        b.Within(back, () => Folds(b, m_Lining, -m_Coat.Flare * 0.8f, m_Coat.Flare * 0.8f, hem, 7, 150));
    }

    /// <summary>What the coat opens over: a long inner robe, or legs in trousers.</summary>
    public void Under(Brush b)
    {
        // The feet stand a little apart.
        var legs = b.Fitted(at => new(at.X + MathF.Sign(at.X) * Math.Clamp((at.Y - 800) / 60, 0, 17), at.Y));
        // The boots come before robe or trousers, which then hang over their tops. The fitted
        // brush pushes both legs outwards by a sixtieth of the way below y 800, at most 17: by 10
        // at y 1400, and by the full 17 from y 1820 on. Spots on the middle line stay.
        Foot(legs, -1);
        Foot(legs, 1);
        if (m_Coat.Under == "robe")
        {
            // The robe shows at least 60 below the coat and reaches y 1740 at least, far enough to
            // cover the tops of the boots at 1556. A coat ending at 1500 gives 1740, one ending at
            // 1700 gives 1760.
            var hem = Math.Max(m_Coat.Hem + 60, 1740);
            using var robe = Lines.Mirrored((0, Belt - 20), (Waist - 12, Belt - 20), (Hip - 16, 830),
                (128, 1300), (166, hem - 14, true), (128, hem + 2), (90, hem - 4), (46, hem + 7), (0, hem + 3));
            b.Shape(robe, m_Inner);
            b.Within(robe, () =>
            {
                Pleats(b, m_Inner, hem);
                // The overlap of the front.
                Spot[] over = [(34, Belt), (38, 1000), (22, 1400), (-16, hem + 10)];
                // The soft shade lies beside the overlap's edge and is painted before the line,
                // which stays sharp on top of it.
                using var shade = Lines.Ribbon(Lines.Beside(over, 0, 1, -12), 10, 22, 30);
                b.Fill(shade, m_Inner.Deep.WithAlpha(120), 7);
                b.Pen(m_Inner.Deep.WithAlpha(220), 4, over);
                // Any hem style but "none" gives the robe the same two bands, also those that look
                // different on the coat. They run out to x 200, beyond the robe's 166, so that
                // they reach its edges.
                if (m_Coat.HemStyle is not "none")
                {
                    b.Stroke(Lines.Open((-200, hem - 40), (-90, hem - 32), (0, hem - 28), (90, hem - 32), (200, hem - 40)), m_Trim.Base, 11);
                    b.Stroke(Lines.Open((-200, hem - 54), (-90, hem - 46), (0, hem - 42), (90, hem - 46), (200, hem - 54)), m_Trim.Base, 3);
                }
            });
        }
        else
        {
            // Both legs come before the tunic, which covers their tops and the place where they
            // overlap.
            foreach (var side in (int[])[-1, 1])
                Leg(legs, side);
            Tunic(b);
        }
    }

    // The shirt hangs out below the belt, to the middle of the thighs.
    void Tunic(Brush b)
    {
        // A fixed height, which does not follow the coat's hem. Inside this method the name stands
        // for the number and not for the method Hem.
        const float Hem = 1068;
        using var tunic = Lines.Mirrored((0, Belt - 20), (Waist - 12, Belt - 20), (Hip - 14, 840),
            (Hip - 2, Hem - 14, true), (Hip * 0.62, Hem + 3), (Hip * 0.3, Hem - 3), (0, Hem + 5));
        b.Shape(tunic, m_Inner);
        b.Within(tunic, () =>
        {
            // Each fold ends further from the middle than it starts, as from 38 to 60, so that the
            // cloth seems to widen downwards.
            foreach (var (top, low) in new[] { (-34f, -52f), (-12f, -20f), (14f, 22f), (38f, 60f) })
                b.Crease(m_Inner, 6, (top, Belt + 30), ((top + low) / 2, 900), (low, Hem + 6));
            b.Stroke(Lines.Open((-Hip, Hem - 28), (0, Hem - 16), (Hip, Hem - 28)), m_Trim.Base, 6);
        });
    }

    /// <summary>
    /// The inner edge starts at side * -4, just across the middle line, so the two legs overlap at
    /// the top and leave no gap. The leg ends at y 1616, some 60 below the boot's upper edge.
    /// </summary>
    void Leg(Brush b, int side)
    {
        using var leg = Lines.Closed((side * -4, 760), (side * (Hip - 26), 780), (side * (Hip - 18), 960), (side * 94, 1260), (side * 84, 1420),
            (side * 92, 1560), (side * 80, 1616), (side * 30, 1616), (side * 22, 1540), (side * 26, 1400), (side * 14, 1160), (side * 2, 940));
        b.Shape(leg, m_Inner);
        b.Within(leg, () =>
        {
            // Shade along the inner side, where the legs turn towards each other. It begins beyond
            // the leg's edge, so no unshaded rim is left.
            using var away = Lines.Closed((side * -10, 760), (side * 10, 960), (side * 24, 1180),
                (side * 40, 1400), (side * 36, 1620), (side * 10, 1620), (side * -10, 1200));
            b.Fill(away, m_Inner.Dark.WithAlpha(190), 6);
            // Cloth hangs from the thigh to the knee and folds back and forth down to the boot.
            b.Crease(m_Inner, 5, (side * 82, 1040), (side * 74, 1220), (side * 50, 1370));
            b.Crease(m_Inner, 4.4f, (side * 30, 1300), (side * 44, 1380), (side * 74, 1420));
            b.Crease(m_Inner, 4.4f, (side * 86, 1440), (side * 70, 1500), (side * 42, 1546));
            b.Crease(m_Inner, 4, (side * 34, 1470), (side * 44, 1530), (side * 70, 1586));
        });
    }

    /// <summary>
    /// The boot is drawn in front view with its toe turned outwards, up to side * 106. Its sole
    /// lies at y 1851, level with Feet.
    /// </summary>
    void Foot(Brush b, int side)
    {
        using var boot = Lines.Closed((side * 30, 1556, true), (side * 84, 1552, true),
            (side * 80, 1660), (side * 76, 1750), (side * 92, 1794), (side * 106, 1824),
            (side * 102, 1846), (side * 84, 1851), (side * 44, 1851), (side * 28, 1844), (side * 27, 1812), (side * 36, 1756), (side * 34, 1660));
        b.Shape(boot, m_Boots);
        b.Within(boot, () =>
        {
            using var away = Lines.Closed((side * 20, 1540), (side * 48, 1560), (side * 50, 1760), (side * 44, 1860), (side * 10, 1860));
            b.Fill(away, m_Boots.Deep.WithAlpha(150), 5);
            b.Crease(m_Boots, 4, (side * 80, 1738), (side * 60, 1768), (side * 36, 1772));
            b.Crease(m_Boots, 3.6f, (side * 38, 1726), (side * 52, 1750), (side * 70, 1756));
            using var toe = Lines.Oval(side * 70, 1812, 20, 11, side * 24);
            b.Fill(toe, m_Boots.Light.WithAlpha(120), 6);
            // The sole's line runs from 20 to 120, past the boot on both ends, so that it fills
            // the whole width.
            b.Stroke(Lines.Open((side * 20, 1846), (side * 120, 1846)), m_Boots.Line, 7);
            b.Stroke(Lines.Open((side * 26, 1566), (side * 88, 1562)), m_Trim.Base, 9);
        });
    }

    /// <summary>One front of the coat below the belt.</summary>
    public void Flap(Brush b, int side)
    {
        // The outline comes with the spots of its front edge, so that the trim below follows
        // exactly the same curve.
        var (flap, edge) = FlapOutline(side);
        b.Shape(flap, m_Main.Base, m_Main.Base, m_Main.Dark, m_Main.Line);
        b.Within(flap, () =>
        {
            // Four folds share the cloth evenly, at 1/8, 3/8, 5/8 and 7/8 of the way from the
            // opening to the side, both at the belt and at the hem. Towards the side they grow
            // wider, from 22 to 46 at the hem, and every second one is weaker, so that they don't
            // look like a pattern.
            var hem = m_Coat.Hem;
            for (var i = 0; i < 4; i++)
            {
                var t = (i + 0.5f) / 4;
                var top = Opening(1) + (Waist - Opening(1)) * t;
                var low = Opening(2) + (m_Coat.Flare - Opening(2)) * t;
                Fold(b, m_Main, side * (top + 4), side * low, side * (low + 22 + 8 * i), hem + 20, i % 2 == 0 ? 1 : 0.7f);
            }
            using var turned = Lines.Closed((side * (Waist + 10), Belt), (side * (Hip + 8), 860),
                (side * (m_Coat.Flare + 30), hem), (side * (m_Coat.Flare - 30), hem), (side * (Hip - 16), 900));
            // The strip at the side turns away from the viewer: dark on the negative side, bright
            // on the other.
            b.Fill(turned, (side < 0 ? m_Main.Deep : m_Main.Light).WithAlpha(120), 9);
            // The girdle's shadow on the cloth. It fades out at Belt + 125, just inside the box
            // that ends at Belt + 130, so the box leaves no visible edge.
            using var under = Lines.Closed((side * -10, Belt - 20, true), (side * 260, Belt - 20, true),
                (side * 260, Belt + 130, true), (side * -10, Belt + 130, true));
            b.Fade(under, (0, Belt + 10), m_Main.Deep.WithAlpha(210), (0, Belt + 125), m_Main.Deep.WithAlpha(0));
            // The two areas are written out instead of multiplied by side, which would swap left
            // and right. They end 96 above the hem to leave room for its border.
            Motif.Spread(b, m_Coat.Motif, m_Trim.Base.WithAlpha(145),
                side < 0 ? new(-270, Belt + 190, 0, m_Coat.Hem - 96) : new(24, Belt + 190, 290, m_Coat.Hem - 96), 74, 0.9f);
            // Before the trim, which then covers the border's inner end.
            Hem(b, side);
            if (m_Coat.TrimWidth > 0)
            {
                // The ribbon has the edge as its middle line, so half of it falls outside the
                // flap. Doubling keeps the full TrimWidth visible at the top, and 1.25 times as
                // much at the hem.
                using var trim = Lines.Ribbon(edge, m_Coat.TrimWidth * 2, m_Coat.TrimWidth * 2.5f);
                b.Shape(trim, m_Trim);
            }
        });
    }

    /// <summary>
    /// Half the gap between the coat's fronts: 0 at the chest, 1 at the belt, 2 at the hem. The
    /// list needs these three entries, or the access throws.
    /// </summary>
    float Opening(int at) => m_Coat.Opening[at];

    (SKPath Flap, Spot[] Edge) FlapOutline(int side)
    {
        // Down turns a share into a height, 0 at the belt and 1 at the hem.
        var hem = m_Coat.Hem;
        var flare = m_Coat.Flare;
        float Down(float share) => Belt + (hem - Belt) * share;
        var line = HemLine(side, 0);
        // The edge keeps closer to the belt's opening than a straight line would: at 0.2 of the
        // height it has made only 0.1 of the way to the hem's opening, at 0.55 only half. It ends
        // in the hem's first spot, so edge and hem meet exactly.
        Spot[] edge = [(side * Opening(1), Belt - 16), (side * (Opening(1) * 0.9 + Opening(2) * 0.1 + 2), Down(0.2f)),
            (side * (Opening(1) * 0.5 + Opening(2) * 0.5 + 3), Down(0.55f)), line[0]];
        // Goes round once: down the side, back along the hem to the front, hence the reversal, and
        // up the front edge. Spots where two lines meet are marked as corners, so that the curve
        // does not round them off.
        return (Lines.Closed([(side * Waist, Belt - 16, true), (side * Hip, Belt + 90), (side * (Hip + (flare - Hip) * 0.41), Down(0.5f)),
            line[^1] with { Corner = true }, .. line[1..^1].Reverse(),
            line[0] with { Corner = true }, edge[2], edge[1], edge[0] with { Corner = true }]), edge);
    }

    /// <summary>A line along the hem, from the front's edge to the side, as far above it as told. The cloth swings in soft waves.</summary>
    Spot[] HemLine(int side, float up, float from = 0, float to = 1)
    {
        // Thirteen spots, with both ends included. The range may go beyond 0 to 1: Hem asks for
        // -0.4 to 1.1, in steps of 0.125, so that its bands run past both edges of the flap.
        const int Steps = 12;
        var line = new Spot[Steps + 1];
        for (var i = 0; i <= Steps; i++)
            line[i] = HemAt(side, from + (to - from) * i / Steps, up);
        return line;
    }

    /// <summary>
    /// A spot on the hem, with u 0 at the opening and 1 at the full flare. The hem rises with the
    /// square of u, and a sine adds waves of 6: u 0 lies about 8 below the coat's Hem, u 1 about 32
    /// above it. Going up also moves the spot inwards, by 0.14 * up at the side, since the flap
    /// narrows towards the belt.
    /// </summary>
    Spot HemAt(int side, float u, float up)
    {
        var inner = Opening(2);
        return new(side * (inner + (m_Coat.Flare - inner) * u - up * 0.14f * u), m_Coat.Hem + 5 - 32 * u * u + 6f * MathF.Sin(u * 11 + 0.6f) - up);
    }

    /// <summary>
    /// Draws the border that the coat's style names. A style not listed here, such as "none",
    /// leaves the hem plain.
    /// </summary>
    void Hem(Brush b, int side)
    {
        float hem = m_Coat.Hem, flare = m_Coat.Flare;
        switch (m_Coat.HemStyle)
        {
            case "band":
                b.Stroke(Lines.Open(HemLine(side, 33, -0.4f, 1.1f)), m_Trim.Base, 7);
                b.Stroke(Lines.Open(HemLine(side, 20, -0.4f, 1.1f)), m_Trim.Dark, 3);
                break;
            case "waves":
                // Each row lies 62 lower than the one before and 13 further out, a quarter of the
                // 52 between two crests, so that crests don't stand in line. Each area reaches
                // down past the hem, and the next row covers its lower part. The last term lifts
                // the rows towards the side, as the hem itself rises there.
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
                // A clean border with buds on it.
                b.Stroke(Lines.Open(HemLine(side, 6, -0.4f, 1.1f)), m_Trim.Base, 24);
                b.Stroke(Lines.Open(HemLine(side, 25, -0.4f, 1.1f)), m_Trim.Base, 3);
                // One bud for each full 32 of the hem's width: a width of 200 gives 6. Below 32
                // there are none, and the loop that divides by the count does not run.
                var buds = (int)((flare - Opening(2)) / 32);
                for (var i = 0; i < buds; i++)
                {
                    // The bud stands 32 above the hem, clear of the thin line at 25. The 0.6 keeps
                    // the first one away from the front edge, where the trim lies.
                    var foot = HemAt(side, (i + 0.6f) / buds, 32);
                    using var bud = Lines.Closed((0, 2, true), (7, -12), (0, -32, true), (-7, -12)).Placed(foot.X, foot.Y, side * -2 * i);
                    b.Fill(bud, m_Trim.Base);
                }
                break;
        }
    }

    /// <summary>
    /// Spreads soft folds like a fan: each has 0.45 of its final distance from the middle at the
    /// belt, 0.75 at y 1100 and all of it at the hem. Seven folds over an even range put the fourth
    /// on the middle line.
    /// </summary>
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

    // Deep folds fall from the belt, each of its own width, and catch light on one edge.
    static void Pleats(Brush b, Tone tone, float hem)
    {
        // Each entry gives a fold's x at the belt, its x at the hem and its width there. The
        // uneven numbers are set by hand so that the cloth looks natural.
        foreach (var (top, low, wide) in new[] { (-58f, -122f, 20f), (-44f, -84f, 30f),
            (-22f, -44f, 16f), (2f, -4f, 26f), (34f, 56f, 18f), (52f, 92f, 30f), (64f, 128f, 16f) })
        {
            // By y 1080 a fold has made 0.3 of its way sideways and does the rest below, which
            // bends it outwards.
            float bow = (low - top) * 0.3f;
            using var shade = Lines.Closed((top, Belt + 20, true), (top + bow, 1080), (low - wide * 0.3, 1450),
                (low, hem + 10, true), (low + wide, hem + 10, true), (low + wide * 0.35, 1430), (top + bow + 5, 1060));
            b.Fade(shade, (0, Belt), tone.Dark.WithAlpha(40), (0, Belt + 620), tone.Deep.WithAlpha(150), 3);
            // The light follows the right edge of the shade. The first fold is dark from -122 to
            // -102 at the hem, and its light lies around -93.
            using var light = Lines.Ribbon([(top + bow + 12, 1100), (low + wide * 0.7 + 6, 1450), (low + wide + 9, hem + 10)], 1, 8, 13);
            b.Fill(light, tone.Light.WithAlpha(120), 3);
        }
    }

    /// <summary>
    /// One fold of the coat, which starts as a point at the belt and opens to the span from low to
    /// lowEnd at the hem. Both colours start with an alpha of 0 at the belt, so the fold has no
    /// visible beginning. Strength scales the alpha and has to stay below 1.7, or 150 * strength no
    /// longer fits a byte.
    /// </summary>
    static void Fold(Brush b, Tone tone, float top, float low, float lowEnd, float hem, float strength)
    {
        using var shade = Lines.Closed((top, Belt + 10, true), (top + (low - top) * 0.36, 1060),
            (low, hem, true), (lowEnd, hem, true), (top + (lowEnd - top) * 0.44, 1100));
        b.Fade(shade, (0, Belt), tone.Dark.WithAlpha(0), (0, Belt + 330), tone.Deep.WithAlpha((byte)(150 * strength)), 1.6f);
        // The light is 0.7 as wide as the shade and lies beyond lowEnd. The signed difference
        // mirrors it: 100 and 122 give 137.4, -100 and -122 give -137.4.
        var lit = lowEnd + (lowEnd - low) * 0.7f;
        using var light = Lines.Closed((top, Belt + 120, true), (top + (lowEnd - top) * 0.48, 1120),
            (lowEnd + 4, hem, true), (lit, hem, true), (top + (lit - top) * 0.5, 1140));
        b.Fade(light, (0, Belt), tone.Light.WithAlpha(0), (0, Belt + 500), tone.Light.WithAlpha((byte)(110 * strength)), 3);
    }

    /// <summary>Chest and shoulders: shirt or inner robe, then the coat's fronts with their collar.</summary>
    public void Torso(Brush b)
    {
        // The strip of shirt or robe between the fronts. It is painted first and the fronts last,
        // so that their edges cut it to the coat's opening. A collar that isn't "crossed" shows
        // the shirt.
        using var all = Lines.Mirrored((0, 474, true), (Neck * 0.7, 430), (Neck + 3, 386, true),
            (Neck + 20, 414), (60, 560), (64, Belt + 8, true), (0, Belt + 8));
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
        // Four buttons, at y 532, 578, 624 and 670; the next would lie under the girdle. They
        // stand 7 beside the seam, on the upper layer of the cloth.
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
            // Painted after the other side, which puts it on top. It starts at positive x, the
            // person's own left.
            using var left = Lines.Ribbon([(Neck + 12, 386), (26, 426), (-4, 490), (-46, Belt)], 24, 26);
            b.Shape(left, m_Inner.Light, m_Inner.Base, m_Inner.Dark, m_Inner.Line);
            // Follows the upper band about 12 further in, along its lower edge, and so draws its
            // border.
            using var hairline = Lines.Ribbon([(Neck + 2, 386), (14, 430), (-16, 490), (-58, Belt)], 5, 5);
            b.Fill(hairline, m_Trim.Base);
        });
    }

    // The coat's front folds back over the chest.
    void Lapel(Brush b, int side)
    {
        // The corner at y 482 steps back between those at 470 and 506, which cuts the notch
        // between collar and lapel. The tip ends at the belt's opening, above the girdle.
        using var lapel = Lines.Closed((side * (Neck + 2), 376, true), (side * (Neck + 34), 398),
            (side * (Neck + 62), 470, true), (side * (Neck + 44), 482, true), (side * (Neck + 60), 506, true),
            (side * (Opening(0) + 30), 590), (side * (Opening(1) + 4), 690, true), (side * Opening(0), 560), (side * (Neck + 8), 440));
        b.Shape(lapel, m_Lining.Light, m_Lining.Base, m_Lining.Base, m_Lining.Line);
        b.Within(lapel,
            () => b.Stroke(Lines.Open((side * (Neck + 32), 398), (side * (Neck + 60), 469, true), (side * (Neck + 41), 482, true),
                (side * (Neck + 58), 507, true), (side * (Opening(0) + 27), 591), (side * Opening(1), 692)), m_Trim.Base, 6));
    }

    void Front(Brush b, int side)
    {
        // A crossed collar lies along the neck and runs on round its back.
        var top = IsCovered ? 404 : m_Coat.Collar == "lapel" ? 374 : 380;
        // The front's inner edge from the neck to the belt, shared by the outline and the trim.
        // Its fourth spot mixes the openings of chest and belt: with 30 and 20 it lies at 24.
        Spot[] edge = [(side * (m_Coat.Collar == "crossed" ? Neck + 8 : Neck + 3), top), (side * (Neck + 13), 412),
            (side * (Opening(0) + 2), 520), (side * (Opening(0) * 0.4 + Opening(1) * 0.6), 640), (side * Opening(1), Belt + 4)];
        // Runs from the neck over the shoulder, down the flank to the waist and back up the inner
        // edge. The lower end lies at Belt + 6, below the flap's start at Belt - 16, so that no
        // gap opens between the two.
        using var front = Lines.Closed([edge[0] with { Corner = true }, (side * (Neck + 24), IsCovered ? 414 : 399),
            (side * (Neck + 54), IsCovered ? 424 : 416), (side * (Sh - 36), 432), (side * (Sh - 5), 461), (side * (Sh - 10), 520), (side * (Sh - 26), 590),
            (side * (Waist + 2), 690), (side * Waist, Belt + 6, true), edge[4] with { Corner = true }, edge[3], edge[2], edge[1]]);
        b.Shape(front, m_Main.Light, m_Main.Base, m_Main.Base, m_Main.Line);
        b.Within(front, () =>
        {
            using var flank = Lines.Closed((side * Sh, 480), (side * (Sh - 40), 540), (side * (Waist - 12), 660),
                (side * (Waist - 26), Belt + 10), (side * (Waist + 60), Belt + 10), (side * (Sh + 20), 560));
            // The side away from the light gets the stronger shade.
            b.Fill(flank, m_Main.Dark.WithAlpha((byte)(side < 0 ? 210 : 140)), 10);
            // Cloth pulls from the armpit towards the belt.
            b.Crease(m_Main, 6, (side * (Sh - 46), 536), (side * (Sh * 0.56), 610), (side * (Waist * 0.66), 706));
            b.Crease(m_Main, 5, (side * (Sh - 44), 580), (side * (Sh * 0.62), 640), (side * (Waist * 0.84), 708));
            b.Crease(m_Main, 4, (side * (Waist * 0.5), 704), (side * (Waist * 0.56), 668), (side * (Waist * 0.74), 636));
            using var ridge = Lines.Ribbon([(side * (Neck + 34), 412), (side * (Sh * 0.66), 434), (side * (Sh - 22), 462)], 2, 12, 4);
            b.Fill(ridge, m_Main.Light.WithAlpha(130), 4);
            // Darkens the cloth along the opening. Lapel or trim is painted over it afterwards and
            // seems to stand out from the coat.
            using var shade = Lines.Closed((side * (Neck - 10), 380), (side * (Neck + 60), 396),
                (side * (Neck + 40), 440), (side * (Opening(0) + 18), 520), (side * Opening(0), 540));
            b.Fill(shade, m_Main.Deep.WithAlpha(110), 8);
        });
        // A lapel brings its own border, so only the other collars get a trim, and only if it has
        // a width.
        if (m_Coat.Collar == "lapel")
            Lapel(b, side);
        else if (m_Coat.TrimWidth > 0)
        {
            // One width for each of the edge's five spots. A trim of 20 starts with 4 at the bare
            // neck and goes on with 34, 38, 36 and 34; under a cape, shawl or hood it starts with
            // 30, as its end is hidden there.
            using var trim = Lines.Ribbon(edge, m_Coat.TrimWidth * (IsCovered ? 1.5f : 0.2f),
                m_Coat.TrimWidth * 1.7f, m_Coat.TrimWidth * 1.9f, m_Coat.TrimWidth * 1.8f, m_Coat.TrimWidth * 1.7f);
            b.Shape(trim, m_Trim);
            b.Within(trim, () => b.Stroke(Lines.Open([.. edge.Select(spot => new Spot(spot.X + side * 5, spot.Y))]), m_Trim.Dark.WithAlpha(190), 2.4f));
        }
    }

    /// <summary>
    /// To be asked before GirdleEnds, which does not check it and would give a plain belt a sash's
    /// ribbons.
    /// </summary>
    public bool HasGirdleEnds => m_Coat.Belt is "sash" or "rope";

    /// <summary>
    /// Belt and rope are left to Strap; any other value gives the broad sash with its cord and
    /// clasp. The band is 5 wider than the waist on each side, so that it lies round the coat, and
    /// its edges sink towards the middle to make it look round.
    /// </summary>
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
            // Shade on the negative side only, as on the coat.
            using var away = Lines.Closed((-w - 10, top - 10), (-w + 30, top), (-w + 36, low), (-w - 10, low + 10));
            b.Fill(away, m_Sash.Deep.WithAlpha(140), 7);
        });
        // Cord, clasp, stone and spark lie on top of each other, so their order matters.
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
            // Three turns stand 15 apart and are 16 to 17 thick, so they touch without a gap.
            foreach (var y in (int[])[-15, 0, 15])
            {
                using var turn = Lines.Ribbon([(-w, Belt + y - 5), (0, Belt + y + 4), (w, Belt + y - 5)], 16, 17, 16);
                b.Shape(turn, m_Sash);
                b.Within(turn, () =>
                {
                    // Slanted strokes every 13 make the twist of the rope. They reach beyond the
                    // turn above and below, to cross it fully.
                    for (var x = -w; x < w; x += 13)
                        b.Stroke(Lines.Open((x, Belt + y + 12), (x + 11, Belt + y - 12)), m_Sash.Deep.WithAlpha(170), 2.6f);
                });
            }
            // Sits at x 26, where GirdleEnds lets the rope's ends begin; the two have to move
            // together.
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
        // A wide dark stroke under a narrower one leaves a rim of 2 on both sides of the buckle's
        // frame.
        b.Stroke(buckle, m_Trim.Line, 12);
        b.Stroke(buckle, m_Trim.Base, 8);
        b.Stroke(Lines.Open((-4, Belt + 5), (20, Belt + 5)), m_Trim.Base, 6);
    }

    /// <summary>The girdle's two hanging ends.</summary>
    public void GirdleEnds(Brush b)
    {
        if (m_Coat.Belt == "rope")
        {
            // Both ends come from the knot at x 26 and part below it, one to 44 and the shorter
            // one to 18. Each gets a tuft that widens from 14 to 22.
            foreach (var (end, y) in new[] { (44f, 900f), (18f, 850f) })
            {
                using var rope = Lines.Ribbon([(26, Belt + 10), (32, Belt + 60), (end, y)], 12, 12, 13);
                b.Shape(rope, m_Sash);
                using var tuft = Lines.Ribbon([(end, y - 6), (end + 1, y + 26)], 14, 22);
                b.Shape(tuft, m_Sash);
            }
            return;
        }
        // Start, end and length of the two ribbons, which leave the clasp on both sides of the
        // middle and end at different heights.
        foreach (var (x, end, y) in new[] { (10f, 44f, 946f), (-8f, -30f, 990f) })
        {
            // Swings out gently on its way: the first ribbon goes through x 10, 20.2, 35.2 and 44,
            // while it widens from 14 to 33.
            using var ribbon = Lines.Ribbon([(x, Belt + 10), (x + (end - x) * 0.3, Belt + 90), (end * 0.8, Belt + 170), (end, y)], 14, 24, 30, 33);
            b.Shape(ribbon, m_Sash);
            b.Within(ribbon, () =>
            {
                b.Pen(m_Sash.Deep.WithAlpha(170), 4, (x - 2, Belt + 10), (end * 0.75, Belt + 150), (end, y));
                // A stripe 16 above the end; 30 to each side is more than half the ribbon's width,
                // so it reaches both edges.
                b.Stroke(Lines.Open((end - 30, y - 16), (end + 30, y - 16)), m_Trim.Base, 6);
            });
        }
    }
}
