/*
 * Paints the hair that lies behind the head and the braid or low tail that comes forward over the
 * shoulder. Back picks a painter by m_Back, and several styles start from the same Nape mass and
 * lay their own shape over it. For "braid" and "low", Back paints only the nape; the hanging part
 * comes from Forward, which FallsForward announces. The style names are matched separately in
 * BackSwing, FallsForward and Back, so a new style has to be considered in each. Painting runs
 * from back to front, so the order of calls decides what covers what.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

sealed partial class HairArt
{
    /// <summary>Where the back hair hangs and where it ends, for its swing.</summary>
    public (Spot Pivot, Spot Tip) BackSwing => m_Back switch
    {
        "long" => ((0, 170), (0, 760)),
        "tail" => ((36, 62), (170, 520)),
        "low" => ((0, 330), (96, 640)),
        "braid" => ((-96, 330), (-110, 740)),
        _ => ((0, 120), (0, 400)),
    };

    /// <summary>The braid and the low tail lie before the shoulder.</summary>
    public bool FallsForward => m_Back is "braid" or "low";

    public void Back(Brush b)
    {
        // A name without a case stops the build with the person's Id, while BackSwing quietly
        // gives such a name its default pivot. "none" needs its own case so that a bald nape is
        // not taken for a mistake.
        switch (m_Back)
        {
            case "long": Long(b); break;
            case "short": Nape(b, 300, 96); break;
            case "bob": Nape(b, 356, 112); break;
            case "tail": Tail(b); break;
            case "cloud": Cloud(b); break;
            case "bun": Bun(b); break;
            case "braid" or "low": Nape(b, 326, 98); break;
            case "none": break;
            default: throw new InvalidDataException($"{person.Id}: no back hair is called {m_Back}.");
        }
    }

    /// <summary>A toy's braid has fewer links.</summary>
    public void Forward(Brush b, bool toy = false)
    {
        // Every style but "braid" gets the low tail here, so ask FallsForward first. The full
        // braid is 11 links of 35, or 385 long; the toy's is 4 links of 84, or 336.
        if (m_Back == "braid")
            Braid(b, toy ? 4 : 11, toy ? 84 : 35);
        else
        {
            Lock(b, 44, (84, 270), (98, 380), (106, 490), (94, 590), (102, 668));
            Lock(b, 26, (88, 280), (112, 400), (120, 500), (112, 584));
            var tie = Tone.Of(person.Coat.Trim);
            // Drawn after both locks so that the tie lies around them.
            using var ring = Lines.Ribbon([(72, 400), (118, 392)], 16, 16);
            b.Shape(ring, tie);
        }
    }

    void Shadow(Brush b)
    {
        // SrcATop colours only what is already painted, so this has to come after the hair it
        // darkens; called first it would leave no mark.
        using var neck = Lines.Oval(0, 330, 84, 80);
        b.Fill(neck, m_Tone.Deep.WithAlpha(200), 20, SKBlendMode.SrcATop);
    }

    void Long(Brush b)
    {
        // Only one side is listed, from the centre line at the top to the centre line at y 700.
        // This dark mass closes the gaps between the locks laid over it.
        using var mass = Lines.Mirrored((0, 76), (70, 90), (106, 170), (112, 260), (124, 400), (140, 560), (120, 680), (0, 700));
        b.Shape(mass, m_Tone.Dark, m_Tone.Dark, Tone.Mix(m_Tone.Base, m_Tone.Dark, 0.5f), Ink);
        // Deep and Line stay as they were, so contours and strands keep their strength while the
        // fill sinks towards the dark, behind the face.
        var dim = m_Tone with
        {
            Base = Tone.Mix(m_Tone.Base, m_Tone.Dark, 0.45f),
            Light = Tone.Mix(m_Tone.Light, m_Tone.Base, 0.8f), Dark = Tone.Mix(m_Tone.Dark, m_Tone.Deep, 0.3f)
        };
        // The factor t spreads the locks from the middle, 0, to the edges, -1 and 1, and the outer
        // ones are drawn last, over the inner. The ends vary from 716 to 778 so that the hem is
        // not straight. The fixed offsets break the symmetry: the outermost tips lie at x -154 and
        // 138.
        foreach (var (t, end) in new[] { (0f, 730f), (-0.26f, 760f), (0.26f, 752f),
            (-0.5f, 726f), (0.5f, 778f), (-0.74f, 776f), (0.74f, 738f), (-1f, 716f), (1f, 760f) })
            Lock(b, dim, [30, 46, 50, 44, 26, 1], (t * 74, 180), (t * 100, 360), (t * 122, 520), (t * 138 + 4, 650), (t * 146 - 8, end));
        Shadow(b);
    }

    /// <summary>
    /// The mass ends at y end and is about half wide to each side. The locks run 10 and 18 past it,
    /// so for "short", with end 300, they reach 310 and 318 and break up the hem.
    /// </summary>
    void Nape(Brush b, float end, float half)
    {
        using var mass = Lines.Mirrored((0, 84), (66, 96), (100, 170), (half, 250), (half - 4, end - 20), (half * 0.76, end), (0, end - 12));
        b.Shape(mass, m_Tone.Dark, m_Tone.Dark, m_Tone.Dark, Ink);
        foreach (var side in (int[])[-1, 1])
        {
            Lock(b, 34, (side * 88, 170), (side * (half - 4), 240), (side * (half - 6), end - 24), (side * half * 0.8, end + 10));
            Lock(b, 34, (side * 66, 200), (side * half * 0.76, 270), (side * half * 0.68, end - 6), (side * half * 0.5, end + 18));
        }
        Shadow(b);
    }

    void Tail(Brush b)
    {
        // The nape goes first, under the tail. The strands all root near (35, 75), inside the knot
        // that is drawn last and hides where they meet. BackSwing's pivot for "tail" lies in that
        // knot too, so move them together.
        Nape(b, 300, 96);
        Strand(b, 70, (34, 74), (76, 6), (150, 14), (192, 110), (200, 250), (168, 400), (186, 520));
        Strand(b, 62, (34, 74), (92, 20), (156, 60), (176, 170), (164, 300), (132, 420), (140, 500));
        Strand(b, 44, (36, 76), (100, 40), (146, 100), (152, 200), (138, 320), (120, 396));
        Lock(b, 22, (36, 74), (80, 14), (150, 26), (202, 130), (214, 260), (196, 370), (204, 446));
        Lock(b, 17, (36, 76), (96, 36), (150, 100), (168, 220), (150, 380), (112, 456));
        var tie = Tone.Of(person.Coat.Sash);
        using var knot = Lines.Closed((22, 62), (48, 42), (66, 62), (46, 86));
        b.Shape(knot, tie);
    }

    void Cloud(Brush b)
    {
        // A plain disc under the curls, so that no background shows between them.
        using var mass = Lines.Oval(0, 190, 150, 150);
        b.Shape(mass, m_Tone.Dark, m_Tone.Dark, m_Tone.Deep, Ink);
        for (var ring = 0; ring < 2; ring++)
            for (var i = 0; i < 17 - ring * 3; i++)
            {
                // Angle 0 points straight up. The outer ring has 17 curls at reach 148, the inner
                // 14 at 108, turned by half a step so that its curls do not line up with the first
                // ones. The first curl lands at (0, 44).
                var angle = (i + ring * 0.5f) * MathF.Tau / (17 - ring * 3);
                var reach = 148 - ring * 40;
                Curl(b, MathF.Sin(angle) * reach, 186 - MathF.Cos(angle) * (reach - 6), 36);
            }
        Shadow(b);
    }

    void Bun(Brush b)
    {
        Nape(b, 290, 94);
        // The bun covers y -10 to 90 and is painted over the top of the nape.
        using var bun = Lines.Oval(0, 40, 58, 50);
        b.Shape(bun, m_Tone);
        b.Within(bun, () =>
        {
            foreach (var x in (int[])[-36, -16, 6, 28])
                b.Pen(Ink.WithAlpha(160), 2.4f, (x - 14, 92), (x - 20, 44), (x + 12, -6));
            b.Pen(m_Tone.Light, 7, (-6, 4), (26, 8), (44, 30));
        });
    }

    // A thick braid over the shoulder: links that cross from side to side.
    void Braid(Brush b, int links, float step)
    {
        // Link height follows the step: 1 for the full braid, 2.4 for the toy's step of 84, so
        // that fewer links still overlap.
        var tall = step / 35;
        // From the lowest link up, so that each link lies over the one below it.
        for (var i = links - 1; i >= 0; i--)
        {
            // Puts any number of links on the scale of eleven, so both braids share one curve and
            // taper. The last of 4 links has t 8.25 and size 24.55; the last of 11 has t 10 and
            // size 20.
            var t = i * 11f / links;
            float y = 338 + i * step, x = -98 - MathF.Sin(t * 0.32f) * 14, size = 33 - MathF.Max(0, t - 5) * 2.6f;
            foreach (var side in (int[])[-1, 1])
            {
                using var link = Lines.Closed((x + side * size * 0.1, y - 26 * tall), (x + side * size, y - 14 * tall),
                    (x + side * size * 0.9, y + 12 * tall), (x - side * size * 0.25, y + 32 * tall), (x - side * size * 0.12, y + 6 * tall));
                b.Shape(link, m_Tone);
                b.Within(link,
                    () => b.Pen(Ink.WithAlpha(130), 2, (x + side * size * 0.3, y - 20 * tall),
                        (x + side * size * 0.5, y), (x - side * size * 0.1, y + 24 * tall)));
            }
        }
        // The tuft starts where the links stop, at y 722 for the full braid and 673 for the toy's.
        // The ring is drawn last and hides the joint.
        var end = 338 + links * step - 1;
        Strand(b, 28, (-104, end), (-112, end + 34 * tall), (-104, end + 78 * tall));
        Strand(b, 18, (-108, end), (-124, end + 30 * tall), (-122, end + 62 * tall));
        var tie = Tone.Of(person.Coat.Trim);
        using var ring = Lines.Ribbon([(-122, end - 4), (-90, end - 2)], 15 * tall, 15 * tall);
        b.Shape(ring, tie);
    }
}
