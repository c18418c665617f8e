/*
 * Paints one coat-wrapped shade as separate pictures: body, loose coats, hood, eyes, hat,
 * pinwheels, hands and candle dish. Seated and Upright both end in Wrapped, which lays the body
 * down with Mass and stacks coats inside its outline, while Loose paints the upper coats singly
 * through the same Coat. Stems and Pinwheel both ask Wheel for their places, so they stay joined.
 * The head parts are drawn at sitting height and have to be moved up by Risen when it stands.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

// Somebody who has waited so long that coat lies upon coat, and holds the dish of a candle that burned down.
sealed partial class ShadeArt
{
    /// <summary>How much higher everything above the shoulders is when it stands.</summary>
    public const float Risen = 22;
    /// <summary>
    /// Wheel starts at -44 and steps by 11, so nine of them end at +44; another count needs a new
    /// start or step to stay centred.
    /// </summary>
    public const int Wheels = 9;

    static readonly Tone s_Brass = Tone.Of("#B08A48"), s_Stem = Tone.Of("#7A6A5A");
    static readonly Tone[] s_Papers = [Tone.Of("#C9704A"), Tone.Of("#D9A23F"), Tone.Of("#6FA79A"), Tone.Of("#9A8FC0")];
    // Seven travelling coats; the lowest is the oldest and greyest.
    static readonly SKColor[] s_Coats = [new(0x5A, 0x58, 0x60), new(0x56, 0x50, 0x5E), new(0x4E, 0x52, 0x66),
        new(0x55, 0x46, 0x62), new(0x3E, 0x4C, 0x70), new(0x5C, 0x3F, 0x64), new(0x47, 0x3C, 0x7C)];

    /// <summary>Sitting, its coats spread on the planks.</summary>
    public void Seated(Brush b) => Wrapped(b, Outline(), [(84, 4), (82, -10), (77, -22), (71, -33)], 0);

    /// <summary>Standing, in the four that are left.</summary>
    public void Upright(Brush b)
    {
        // The feet come first so that the coats, painted afterwards, cover their tops.
        foreach (var side in (int[])[-1, 1])
        {
            using var foot = Lines.Closed((side * 10, -8), (side * 30, -8), (side * 36, 2), (side * 8, 2));
            Mass(b, foot);
            b.Stroke(Lines.Open((side * 8, 3), (side * 36, 3)), s_Stem.Base, 4);
        }
        // This outline peaks at -152 where the sitting one peaks at -130. The difference is Risen,
        // and Coat lifts its collar by the same 22, from -112 to -134, so the three numbers change
        // together.
        Wrapped(b, Lines.Closed((0, -152), (26, -143), (38, -116), (47, -80), (57, -34), (60, -8),
            (30, -3), (0, -7), (-30, -3), (-60, -8), (-57, -34), (-47, -80), (-38, -116), (-26, -143)),
            [(62, -8), (59, -30), (54, -50), (49, -68)], Risen);
    }

    /// <summary>
    /// Takes over the outline and disposes it, so callers must hand in a fresh path. Coats are
    /// listed from the lowest up and take their colour by position in s_Coats.
    /// </summary>
    void Wrapped(Brush b, SKPath outline, (float Wide, float Hem)[] coats, float risen)
    {
        using (outline)
        {
            Mass(b, outline);
            b.Within(outline, () =>
            {
                // Each coat is narrower and ends higher than the one before, so painting in list
                // order leaves a strip of every lower hem showing.
                foreach (var (i, (wide, hem)) in coats.Index())
                    Coat(b, s_Coats[i], wide, hem, risen);
                // The coats have covered the rim that Mass drew, so its inner glow and its sharp
                // line are drawn once more.
                b.Stroke(outline, m_Rim.WithAlpha(190), 7, 2.4f);
            });
            b.Stroke(outline, Tone.Mix(m_Rim, SKColors.White, 0.22f), 2.1f);
        }
    }

    /// <summary>One of the three that lie uppermost, and slip off first.</summary>
    public void Loose(Brush b, int which)
    {
        // Carries on the steps of Seated, whose last coat is 71 wide with its hem at -33. Only 0
        // to 2 are valid, and 2 is the uppermost.
        var (wide, hem) = new[] { (67f, -46f), (60f, -59f), (53f, -72f) }[which];
        Coat(b, s_Coats[4 + which], wide, hem, 0);
    }

    void Coat(Brush b, SKColor color, float wide, float hem, float risen)
    {
        var neck = -112 - risen;
        // Runs from the collar down the left side, along a wavy hem and up again. The side points
        // lie 4 above halfway between collar and hem: sitting, with the hem at 4, that is (-112 +
        // 4) / 2 - 4 = -58.
        using var coat = Lines.Closed((-20, neck), (-wide * 0.74f, (neck + hem) * 0.5f - 4), (-wide, hem - 5), (-wide * 0.86f, hem + 4),
            (-wide * 0.5f, hem - 2), (-wide * 0.16f, hem + 5), (wide * 0.2f, hem), (wide * 0.56f, hem + 5),
            (wide * 0.88f, hem + 1), (wide, hem - 5), (wide * 0.74f, (neck + hem) * 0.5f - 4), (20, neck));
        // The coat's own colour is reached only at the hem, the part that the next coat leaves
        // visible.
        b.Fade(coat, (0, hem - 46), Tone.Mix(color, s_Dark, 0.7f), (0, hem), color);
        b.Within(coat, () =>
        {
            foreach (var x in (float[])[-0.72f, -0.34f, 0.04f, 0.4f, 0.76f])
                b.Stroke(Lines.Open((x * wide * 0.8f, hem - 26), (x * wide, hem + 2)), s_Dark.WithAlpha(120), 2.2f, 0.6f);
        });
        b.Stroke(coat, Tone.Mix(color, m_Rim, 0.55f).WithAlpha(230), 1.7f);
    }

    /// <summary>No face: two embers in the dark of a hood.</summary>
    public void Hood(Brush b)
    {
        using var hood = Lines.Closed((0, -124), (25, -115), (33, -92), (27, -68), (2, -58), (-23, -68), (-30, -92), (-23, -115));
        b.Fade(hood, (0, -124), new(0x0B, 0x07, 0x18), (0, -58), s_Dark);
        b.Stroke(hood, Tone.Mix(s_Coats[6], m_Rim, 0.5f), 4.2f);
    }

    /// <summary>Low, far apart, and tired rather than angry.</summary>
    public void Embers(Brush b, Gaze gaze)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The eyes stand at -14 and 18, around a middle of 2, because the head is turned a
            // little to the right.
            var x = 2 + side * 16;
            if (gaze != Gaze.Calm)
            {
                // Stern gives two angle marks whose points face each other, since side flips them;
                // any other gaze but Calm gives two shallow curves, alike on both sides.
                b.Stroke(gaze == Gaze.Stern
                    ? Lines.Open((x + side * 7, -86, true), (x - side * 5, -79, true), (x + side * 7, -73, true))
                    : Lines.Open((x - 8, -80), (x, -76), (x + 8, -80)), m_Eyes, 2.8f);
                continue;
            }
            b.Glow(x, -79, 17, m_Eyes, 0.7f);
            using var eye = Lines.Oval(x, -79, 7.6f, 5.4f, side * 14);
            b.Fade(eye, (x, -85), new(0xFF, 0xD2, 0x9A), (x, -73), m_Eyes);
            using var heart = Lines.Oval(x + 1, -78.5f, 2.4f, 3);
            b.Fill(heart, new(0x7E, 0x1E, 0x2E));
        }
    }

    /// <summary>The hood from behind, with a traveller's hat that nobody has put on again.</summary>
    public void Nape(Brush b)
    {
        using var hood = Lines.Closed((0, -130), (27, -119), (38, -92), (30, -66), (0, -58), (-30, -66), (-38, -92), (-27, -119));
        b.Fade(hood, (0, -130), s_Coats[6], (0, -58), Tone.Mix(s_Coats[6], s_Dark, 0.6f));
        b.Stroke(hood, Tone.Mix(s_Coats[6], m_Rim, 0.5f), 2.4f);
        b.Stroke(Lines.Open((0, -128), (1, -96), (0, -60)), s_Dark.WithAlpha(160), 2);
        using var hat = Lines.Oval(2, -66, 30, 21, -8);
        b.Shape(hat, Tone.Of("#8E7A58"));
        b.Within(hat, () =>
        {
            for (var i = 0; i < 10; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                // The straws end at 32 and 23, beyond the hat's radii of 30 and 21, so that they
                // reach its edge everywhere and Within trims them.
                b.Stroke(Lines.Open((2, -67), (2 + cos * 32, -66 + sin * 23)), new SKColor(0x4E, 0x40, 0x38, 150), 1.3f);
            }
        });
    }

    /// <summary>Where each of the nine sits; they stand still until it sighs.</summary>
    public static Spot Wheel(int i) => (-44f + i * 11, -134f - 15 * MathF.Sin((i + 0.5f) / Wheels * MathF.PI) - i % 2 * 8);

    public static void Stems(Brush b)
    {
        for (var i = 0; i < Wheels; i++)
        {
            var at = Wheel(i);
            // Stems draw together towards the shoulders: the one at x = -44 starts at -26.4. Wheel
            // 4 sits at (0, -149) on top of the arch, and wheel 1 at (-33, -149.5), because odd
            // ones are raised by 8.
            b.Stroke(Lines.Open((at.X, at.Y), (at.X * 0.6, -112)), s_Stem.Base, 1.8f);
        }
    }

    public static void Pinwheel(Brush b, int i)
    {
        var at = Wheel(i);
        for (var sail = 0; sail < 4; sail++)
        {
            using var paper = Lines.Closed((0, 0, true), (1, -11, true), (8, -8, true)).Placed(at.X, at.Y, i * 23f + sail * 90);
            // Only sail % 2 counts, so opposite sails share a paper. Wheel 3 alternates between
            // papers 3 and 0, as the index wraps around.
            b.Shape(paper, s_Papers[(i + sail % 2) % s_Papers.Length]);
        }
        using var pin = Lines.Oval(at.X, at.Y, 1.8f, 1.8f);
        b.Fill(pin, s_Gold.Light);
    }

    /// <summary>Large and careful.</summary>
    public void Hand(Brush b, int side)
    {
        Mass(b, Lines.Closed((side * 44, -66), (side * 66, -58), (side * 74, -36), (side * 62, -20),
            (side * 40, -16), (side * 24, -22), (side * 26, -34), (side * 42, -44)));
        for (var i = 0; i < 3; i++)
            b.Stroke(Lines.Open((side * (26 + i * 4), -20 - i * 5), (side * (38 + i * 4), -19 - i * 6)), m_Rim.WithAlpha(200), 1.8f);
    }

    /// <summary>Stretched out, the palm up: come.</summary>
    public void Palm(Brush b)
    {
        // Unlike Hand this takes no side: the arm reaches to the right only.
        Mass(b, Lines.Closed((42, -66), (66, -64), (92, -52), (112, -56), (124, -48), (116, -42),
            (128, -38), (118, -32), (126, -26), (112, -24), (92, -30), (66, -34), (46, -46)));
        b.Stroke(Lines.Open((92, -46), (106, -44)), m_Rim.WithAlpha(200), 1.8f);
        b.Stroke(Lines.Open((94, -36), (108, -36)), m_Rim.WithAlpha(200), 1.8f);
    }

    public static void Dish(Brush b)
    {
        using var dish = Lines.Closed((-24, -30, true), (24, -30, true), (16, -18), (0, -15), (-16, -18));
        b.Shape(dish, s_Brass);
        using var wax = Lines.Closed((-5, -36, true), (2, -38, true), (6, -35, true), (7, -29, true), (-7, -29, true));
        b.Shape(wax, Tone.Of("#E4DCCB"));
        // The wick ends at (2, -42), and Flame starts from (2, -40), so moving the dish means
        // moving the flame with it.
        b.Stroke(Lines.Open((1, -37), (2, -42)), s_Dark, 1.8f);
    }

    /// <summary>Somebody has shared a light.</summary>
    public static void Flame(Brush b)
    {
        b.Glow(2, -50, 34, new(0xFF, 0xB4, 0x50), 0.85f);
        using var flame = Lines.Closed((2, -62, true), (8, -48), (2, -40), (-4, -48));
        b.Fill(flame, new(0xFF, 0xF1, 0xC0));
    }
}
