/*
 * Paints the front hair, and holds the tone, the inks and the lock painters that the back hair
 * uses as well. Front picks one painter by m_Front; most of them lay down a cap, cover it with
 * locks that spread from a parting, and end with Shine. The short forms of Lock and Strand only
 * choose a width profile and pass it to the static Lock, which does the painting. Later shapes
 * cover earlier ones, so the order of the calls is part of each style. Variation comes from
 * Chance, which depends on coordinates alone, so the same person is drawn the same way each time.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws hair out of locks that start at a parting. Figure points as in <see cref="FaceArt"/>; the crown's hair reaches y 64.</summary>
sealed partial class HairArt(Person person)
{
    readonly Tone m_Tone = Tone.Of(person.Hair.Color);
    /// <summary>
    /// Style names, matched as exact strings. Front and back are chosen independently, so any pair
    /// may occur.
    /// </summary>
    readonly string m_Front = person.Hair.Front, m_Back = person.Hair.Back;

    /// <summary>
    /// Mixed from the hair's own tone, so outlines follow the hair colour.
    /// </summary>
    SKColor Ink => Tone.Mix(m_Tone.Deep, m_Tone.Line, 0.45f);

    /// <summary>A tapering lock with a contour, strands and a soft gradient towards its tip.</summary>
    void Lock(Brush b, float width, params Spot[] spine) =>
        Lock(b, m_Tone, [width * 0.16f, width * 0.6f, width * 0.88f, width, width * 0.98f, width * 0.9f, width * 0.74f, width * 0.46f, 0.4f], spine);

    /// <summary>A lock that is broad from its root on.</summary>
    void Strand(Brush b, float width, params Spot[] spine) =>
        Lock(b, m_Tone, [width * 0.7f, width * 0.94f, width, width * 0.97f, width * 0.88f, width * 0.72f, width * 0.44f, 0.6f], spine);

    /// <summary>
    /// The widths run from root to tip and need not match the spine in number: nine widths serve
    /// spines of four or five points. Both lists must hold something, since the first and last
    /// spine points set the gradient and the largest width sets the detail.
    /// </summary>
    static void Lock(Brush b, Tone tone, float[] widths, params Spot[] spine)
    {
        using var lockOf = Lines.Ribbon(spine, widths);
        // Locks grow out of one mass and part only towards their tips.
        b.Contour(lockOf, Tone.Mix(tone.Deep, tone.Line, 0.35f), spine[0], spine[^1]);
        // From root to tip the lock goes base, light, base, dark, so the light sits part of the
        // way down and the tip is darkest.
        b.Fade(lockOf, spine[0], spine[^1], 0, tone.Base, tone.Light, tone.Base, tone.Dark);
        b.Within(lockOf, () =>
        {
            // One side of each lock turns away from the light.
            var max = widths.Max();
            // The same spine moved to the left, with about half the widths. A lock 40 wide gets a
            // shade 20.8 wide, shifted by 13.6, which leaves its right side lit. Thin locks, up to
            // 16, stop after this shade, as strands would clog them.
            var away = spine.Select(spot => new Spot(spot.X - max * 0.34f, spot.Y + max * 0.04f)).ToArray();
            using var shade = Lines.Ribbon(away, [.. widths.Select(w => w * 0.52f)]);
            b.Fill(shade, tone.Dark.WithAlpha(110), 2.5f);
            if (max <= 16)
                return;
            // No two locks have the same strands.
            var chance = Chance(spine[^1]);
            // One dark strand, 1.4 to 2.8 wide. Its offset runs from 0.16 of the width down to
            // -0.14 as chance grows, so it may lie on either side of the spine.
            b.Pen(tone.Deep.WithAlpha(150), 1.4f + chance * 1.4f,
                Lines.Beside(spine, 0.22f + 0.3f * chance, 0.74f + 0.2f * chance, max * (0.16f - 0.3f * chance)));
            // Only broad locks have room for a light strand as well. It keeps away from the dark
            // one: at chance 0.8 the dark lies at -0.08 of the width and the light at 0.2.
            if (max > 28)
                b.Pen(tone.Light.WithAlpha(150), 2 + 2 * chance,
                    Lines.Beside(spine, 0.5f - 0.25f * chance, 0.92f - 0.2f * chance, max * (chance > 0.5f ? 0.2f : -0.22f)));
        });
    }

    static float Chance(Spot at) => MathF.Abs(MathF.Sin(at.X * 12.9898f + at.Y * 78.233f) * 43758.547f) % 1;

    // The light that lies on the crown: a soft ring, broken into glints that follow the locks from the parting.
    void Shine(Brush b, float parting = 4, float lift = 0, float half = 84)
    {
        // The sum runs up to 765, so hair counts as bright when its channels average more than
        // 140. Bright hair takes a whiter and stronger shine; on dark hair the same light would
        // look grey.
        var bright = m_Tone.Base.Red + m_Tone.Base.Green + m_Tone.Base.Blue > 420;
        var light = Tone.Mix(m_Tone.Light, SKColors.White, bright ? 0.6f : 0.3f);
        // Toys are drawn smaller, with finer lines.
        var soft = b.LineWidth / 2.6f;
        // A shallow arch that follows the skull, with y growing downwards. Without lift it is at
        // 134 in the middle and near 171 at x 84.
        float Ring(float x) => 134 - lift + 0.0052f * x * x;
        using var far = Lines.Closed((-130, 60), (-84, 76), (-88, 160), (-84, 280), (-130, 300));
        // Shades the left side of the head, away from the light. SrcATop keeps it, the ring and
        // the glints on hair already painted, which is why the styles call Shine after their
        // locks.
        b.Fill(far, m_Tone.Deep.WithAlpha(110), 13 * soft, SKBlendMode.SrcATop);
        using var ring = Lines.Ribbon([(-half, Ring(half)), (-half * 0.5, Ring(half * 0.5f)),
            (0, Ring(0)), (half * 0.5, Ring(half * 0.5f)), (half, Ring(half))], 6, 22, 30, 26, 6);
        b.Fill(ring, light.WithAlpha((byte)(bright ? 120 : 66)), 8 * soft, SKBlendMode.SrcATop);
        const int Glints = 17;
        for (var i = 0; i < Glints; i++)
        {
            // Here t runs from -1 through 0 at the ninth glint to 1. Seeding with the parting
            // gives styles with different partings different gaps.
            float t = i / (Glints - 1f) * 2 - 1, x = t * half * 0.94f, y = Ring(x), chance = Chance(new(i * 3.1f, parting));
            // The bar rises from 0.24 in the middle to 0.44 at the ends, so more glints are left
            // out towards the sides.
            if (chance < 0.24f + 0.2f * MathF.Abs(t))
                continue;
            // The direction from the parting, at y 60, to the point on the ring. With the lifts
            // used here the ring stays at y 108 or lower, so the length cannot be zero in the
            // divisions below.
            float dx = x - parting, dy = y - 60, length = MathF.Sqrt(dx * dx + dy * dy), reach = (7 + 15 * chance) * (1 - 0.45f * t * t);
            dx /= length;
            dy /= length;
            using var glint = Lines.Ribbon([(x - dx * reach, y - dy * reach), (x, y), (x + dx * reach * 1.1, y + dy * reach * 1.1)],
                0.4f, 12 - 3 * chance, 0.4f);
            // Fades towards the sides: on bright hair the alpha falls from 200 in the middle to
            // 100 at the ends.
            b.Fill(glint, light.WithAlpha((byte)((bright ? 200 : 118) * (1 - 0.5f * t * t))), soft, SKBlendMode.SrcATop);
        }
    }

    /// <summary>
    /// The outline goes over the crown, down to the temples at y 262 and 268, and back along the
    /// hairline. Locks go over it, so it shows only in the gaps between them. Each call makes a new
    /// path, which the caller disposes.
    /// </summary>
    SKPath Cap() =>
        Lines.Closed((4, 64), (56, 74), (94, 114), (110, 186), (104, 262, true), (92, 214), (76, 168), (40, 128),
            (-20, 140), (-74, 176), (-90, 220), (-103, 268, true), (-110, 186), (-92, 114), (-48, 74));

    // Locks that lie side by side would make two humps of the crown.
    static SKPoint Dome(SKPoint at) =>
        new(at.X, at.Y + (20 * MathF.Min(1, at.X * at.X / 6400) - 5) * Math.Clamp((168 - at.Y) / 96, 0, 1.1f));

    public void Front(Brush b)
    {
        // Replacing the brush bends all that follows, cap and shine included. Dome lifts the
        // middle of the crown by 5 and lowers points at x 80 or beyond by 15, both at y 72; the
        // effect fades to nothing at y 168, so fringe tips stay as written.
        if (m_Front is not ("band" or "curls"))
            b = b.Fitted(Dome);
        switch (m_Front)
        {
            case "swept": Swept(b); break;
            case "wind": Wind(b); break;
            case "lively": Lively(b); break;
            case "band": Band(b); break;
            case "bob": Bob(b); break;
            case "curtain": Curtain(b); break;
            case "drawn": Drawn(b); break;
            case "tousled": Tousled(b); break;
            case "wave": Wave(b); break;
            case "curls": Curls(b); break;
            case "sage": Sage(b); break;
            default: throw new InvalidDataException($"{person.Id}: no front hair is called {m_Front}.");
        }
    }

    /// <summary>
    /// The parting is near x 22, which is also what Shine gets, so the glints point the way the
    /// locks do. On each side the outer locks come first and the inner ones overlap them.
    /// </summary>
    void Swept(Brush b)
    {
        using var cap = Cap();
        b.Shape(cap, m_Tone);
        Lock(b, 34, (26, 71), (72, 92), (99, 156), (105, 262));
        Lock(b, 36, (24, 71), (64, 104), (88, 168), (90, 240));
        Lock(b, 38, (20, 71), (-58, 90), (-98, 160), (-106, 272));
        Lock(b, 44, (20, 71), (-46, 96), (-86, 166), (-95, 252));
        Lock(b, 46, (22, 71), (-30, 106), (-66, 172), (-82, 236));
        Lock(b, 46, (23, 71), (-12, 112), (-40, 176), (-62, 234));
        Lock(b, 42, (24, 71), (8, 118), (-12, 172), (-38, 220));
        Lock(b, 32, (25, 71), (28, 120), (20, 160), (-8, 204));
        Shine(b, 22);
    }

    // The wind stands in this hair even indoors.
    void Wind(Brush b)
    {
        // These come before the cap, which hides their roots and lets only the blown tips stand
        // out past the head.
        Lock(b, 32, (30, 110), (66, 86), (92, 74), (114, 76));
        Lock(b, 38, (34, 116), (78, 88), (108, 84), (134, 98));
        Lock(b, 38, (70, 130), (98, 124), (118, 132), (138, 158));
        Lock(b, 36, (84, 160), (106, 170), (118, 190), (128, 218));
        Lock(b, 28, (92, 180), (106, 206), (111, 230), (112, 260));
        Lock(b, 26, (0, 100), (34, 74), (62, 62), (84, 60));
        Lock(b, 32, (-70, 150), (-100, 172), (-112, 208), (-108, 250));
        using var cap = Lines.Closed((0, 66), (58, 78), (96, 118), (106, 180), (100, 250, true), (88, 200),
            (60, 160), (0, 150), (-62, 166), (-88, 212), (-99, 256, true), (-108, 190), (-94, 116), (-52, 76));
        b.Shape(cap, m_Tone);
        // From here the fringe starts at a parting near x -32 and is laid from left to right, each
        // lock over the one before, as if blown that way.
        Lock(b, 32, (-30, 70), (-82, 98), (-106, 160), (-104, 244));
        Lock(b, 40, (-34, 70), (-66, 108), (-86, 168), (-70, 232));
        Lock(b, 42, (-36, 70), (-44, 116), (-56, 172), (-28, 226));
        Lock(b, 44, (-36, 70), (-18, 112), (-14, 170), (22, 218));
        Lock(b, 42, (-34, 70), (12, 100), (32, 154), (62, 206));
        Lock(b, 38, (-30, 70), (40, 88), (74, 138), (94, 204));
        Lock(b, 30, (-28, 68), (56, 76), (94, 116), (116, 178));
        Shine(b, -32);
    }

    void Lively(Brush b)
    {
        using var cap = Cap();
        b.Shape(cap, m_Tone);
        // Drawn back to the tail on the crown.
        foreach (var (x, y) in new[] { (-96f, 190f), (-84f, 130f), (-50f, 92f), (96f, 190f), (86f, 130f), (60f, 92f) })
            b.Pen(Ink.WithAlpha(170), 2, (x, y), ((x + 24) * 0.6, (y + 60) * 0.62), (20, 74));
        // The two long side locks go first, so the shorter fringe covers their upper parts. The
        // roots at (16, 77) lie close to where the drawn-back lines meet.
        Lock(b, 30, (16, 77), (-54, 112), (-90, 176), (-94, 262), (-84, 330));
        Lock(b, 30, (16, 77), (66, 112), (92, 176), (95, 262), (86, 330));
        Lock(b, 38, (16, 77), (-32, 118), (-60, 170), (-72, 228));
        Lock(b, 38, (16, 77), (44, 118), (66, 170), (76, 228));
        Lock(b, 36, (16, 77), (-10, 124), (-28, 170), (-46, 218));
        Lock(b, 30, (16, 77), (24, 124), (36, 168), (46, 212));
        Lock(b, 32, (16, 77), (6, 130), (2, 172), (-12, 214));
        Shine(b, 10);
    }

    void Band(Brush b)
    {
        // This style has its own cap and skips Dome, so these points are final.
        using var cap = Lines.Closed((0, 60), (58, 70), (98, 112), (106, 170), (100, 246, true), (88, 190),
            (70, 158), (0, 146), (-70, 158), (-88, 190), (-100, 246, true), (-106, 170), (-98, 112), (-58, 70));
        b.Shape(cap, m_Tone);
        foreach (var side in (int[])[-1, 1])
        {
            Strand(b, 26, (side * 94, 186), (side * 103, 212), (side * 105, 236), (side * 99, 264));
            Strand(b, 22, (side * 91, 192), (side * 97, 222), (side * 96, 250), (side * 88, 278));
        }
        // Brushed back from the band, with a will of its own on the crown.
        foreach (var i in (float[])[-3.3f, 3.3f, -2.3f, 2.4f, -1.3f, 1.4f, -0.4f, 0.5f])
            Lock(b, m_Tone, [9, 26, 36, 40, 40, 38], (8 + i * 7, 62), (6 + i * 20, 84), (i * 27, 122), (i * 28, 158));
        // Three loose strands that rise above the crown's outline, up to y 46. They follow the
        // brushed-back locks so as to lie on top of them.
        Strand(b, 34, (-44, 112), (-34, 78), (-4, 54), (28, 46));
        Strand(b, 34, (34, 118), (52, 84), (80, 70), (104, 76));
        Strand(b, 38, (-6, 112), (8, 72), (42, 48), (74, 50));
        // Lifted and narrowed so that the ring, from y 108 in the middle to 128 at its ends, stays
        // above the band.
        Shine(b, 8, 26, 62);
        var cloth = Tone.Of(person.Coat.Sash);
        // The band comes after locks and shine: it hides the broad, untapered ends of the crown's
        // locks at y 158, and no hair light falls on the cloth.
        using var band = Lines.Closed((-107, 166, true), (-64, 142), (0, 134), (64, 142),
            (107, 166, true), (108, 202, true), (62, 174), (0, 166), (-62, 174), (-108, 202, true));
        b.Shape(band, cloth);
        b.Within(band, () =>
        {
            b.Pen(cloth.Deep.WithAlpha(150), 3, (-98, 172), (-40, 154), (30, 150), (98, 176));
            b.Pen(cloth.Deep.WithAlpha(120), 3, (-98, 182), (-50, 164), (0, 158), (60, 162));
        });
    }

    void Bob(Brush b)
    {
        using var cap = Cap();
        b.Shape(cap, m_Tone);
        // The side locks swing out to about x 116 and turn in again to 78 or 86 near y 350, which
        // gives the rounded hem. The fringe follows over their roots.
        Lock(b, 44, (-18, 70), (68, 84), (112, 170), (116, 270), (86, 350));
        Lock(b, 42, (-18, 70), (52, 92), (92, 170), (101, 262), (78, 334));
        Lock(b, 46, (-20, 70), (-84, 96), (-114, 180), (-116, 272), (-86, 350));
        Lock(b, 38, (-18, 70), (-66, 108), (-92, 180), (-100, 262), (-78, 334));
        Lock(b, 40, (-18, 70), (38, 96), (74, 158), (86, 238));
        Lock(b, 36, (-19, 70), (-46, 112), (-64, 168), (-74, 240));
        Lock(b, 46, (-18, 70), (22, 102), (50, 160), (62, 228));
        Lock(b, 40, (-19, 70), (-30, 116), (-42, 168), (-48, 226));
        Lock(b, 44, (-18, 70), (4, 110), (24, 166), (36, 232));
        Lock(b, 46, (-18, 70), (-12, 114), (-10, 168), (-4, 223));
        Lock(b, 20, (-18, 90), (-2, 130), (10, 180), (17, 214));
        Shine(b, -19);
    }

    void Curtain(Brush b)
    {
        using var cap = Cap();
        b.Shape(cap, m_Tone);
        foreach (var side in (int[])[-1, 1])
        {
            // Both sides share the root (4, 70), the default parting of Shine. If the root moves,
            // pass the new parting there.
            Lock(b, 40, (4, 70), (side * 66, 84), (side * 104, 160), (side * 106, 268));
            Lock(b, 40, (4, 70), (side * 52, 96), (side * 90, 172), (side * 92, 290));
            Lock(b, 36, (4, 70), (side * 36, 106), (side * 68, 170), (side * 84, 256));
        }
        // Two thin locks of unequal width and length, so the curtain is not a perfect mirror
        // image.
        Lock(b, 22, (4, 70), (18, 116), (30, 170), (52, 232));
        Lock(b, 16, (3, 70), (-12, 120), (-30, 176), (-38, 234));
        Shine(b);
    }

    void Drawn(Brush b)
    {
        using var cap = Lines.Closed((0, 66), (56, 76), (94, 116), (107, 182), (98, 262, true), (90, 206),
            (66, 158), (0, 122), (-66, 158), (-90, 206), (-98, 262, true), (-107, 182), (-94, 116), (-56, 76));
        b.Shape(cap, m_Tone);
        foreach (var side in (int[])[-1, 1])
        {
            // Strands rather than locks, since hair pulled back is broad from the root. The lower
            // pair goes first and the upper pair overlaps it.
            Strand(b, 40, (0, 122), (side * 50, 128), (side * 82, 170), (side * 99, 232), (side * 90, 268));
            Strand(b, 38, (0, 106), (side * 52, 110), (side * 90, 146), (side * 106, 214));
            b.Pen(Ink.WithAlpha(150), 2, (0, 90), (side * 44, 92), (side * 86, 124));
        }
        Shine(b, 0, 10, 76);
    }

    void Tousled(Brush b)
    {
        using var cap = Cap();
        b.Shape(cap, m_Tone);
        // These tufts reach x 118, past the cap's edge at 110, and roughen the outline. The locks
        // that follow cover their inner ends.
        Strand(b, 32, (-66, 150), (-104, 170), (-118, 206), (-116, 250));
        Strand(b, 32, (66, 150), (104, 170), (118, 206), (116, 250));
        Lock(b, 38, (6, 76), (-62, 100), (-96, 166), (-92, 248));
        Lock(b, 38, (8, 76), (66, 100), (98, 166), (94, 248));
        Lock(b, 42, (6, 76), (-40, 112), (-64, 172), (-78, 236));
        Lock(b, 42, (8, 76), (46, 112), (70, 170), (68, 232));
        Lock(b, 44, (6, 76), (-14, 118), (-30, 172), (-34, 230));
        Lock(b, 42, (8, 76), (22, 118), (36, 168), (26, 224));
        Lock(b, 34, (7, 76), (6, 126), (4, 170), (-8, 218));
        Shine(b);
    }

    void Wave(Brush b)
    {
        using var cap = Cap();
        b.Shape(cap, m_Tone);
        // The side locks bend out, in and out again on their way down, which makes the wave; keep
        // that alternation when moving points.
        Lock(b, 48, (40, 72), (94, 92), (118, 168), (103, 244), (119, 306), (104, 350));
        Lock(b, 38, (38, 72), (80, 108), (96, 172), (86, 236), (98, 284), (88, 318));
        Lock(b, 50, (34, 72), (-58, 70), (-118, 140), (-106, 232), (-124, 296), (-108, 342));
        Lock(b, 50, (34, 72), (-44, 84), (-100, 148), (-98, 240), (-108, 310));
        Lock(b, 46, (36, 72), (-24, 96), (-78, 154), (-90, 226));
        // The white streak.
        Lock(b, Tone.Of("#F4EEF6"), [4, 18, 24, 21, 14, 1], (37, 72), (-6, 106), (-56, 160), (-74, 222));
        // Laid after the streak, so these two overlap it near the parting and it seems to grow
        // from among the other locks.
        Lock(b, 42, (38, 72), (16, 112), (-24, 162), (-52, 204));
        Lock(b, 30, (39, 72), (36, 118), (14, 154), (-18, 184));
        Shine(b, 37);
    }

    // All that is left grows at the temples.
    void Sage(Brush b)
    {
        // No cap and no Shine here, so the crown stays bare.
        foreach (var side in (int[])[-1, 1])
        {
            Lock(b, 26, (side * 78, 120), (side * 94, 176), (side * 100, 232), (side * 94, 290));
            Lock(b, 22, (side * 74, 120), (side * 84, 170), (side * 89, 220), (side * 84, 264));
        }
    }

    // A cloud of curls, each a small spiral.
    void Curls(Brush b)
    {
        // From the hairline up, so that higher curls lie over lower ones. Each entry is a centre
        // and a radius, which Curl still varies.
        foreach (var (x, y, r) in new[]
        {
            (-84f, 208f, 25f), (84f, 208f, 25f), (-80f, 172f, 27f), (80f, 172f, 27f),
            (-62f, 142f, 27f), (62f, 142f, 27f), (-36f, 122f, 26f), (36f, 122f, 26f), (0f, 114f, 27f),
            (-94f, 130f, 30f), (94f, 130f, 30f), (-58f, 100f, 32f), (58f, 100f, 32f), (-20f, 84f, 31f), (22f, 84f, 31f),
        })
            Curl(b, x, y, r);
        // The gems sit at fixed places and must come after the curls, which would cover them.
        foreach (var (x, y) in new[] { (-88f, 156f), (-72f, 128f), (74f, 130f) })
            Gem(b, x, y, 9, Tone.Of("#F2A62B"));
    }

    void Curl(Brush b, float x, float y, float r)
    {
        // Curls are of one kind and no two alike.
        var chance = Chance(new(x, y));
        // The size varies from 0.92 to 1.12 of the radius asked for: 36 becomes about 33 to 40.
        // The same chance also tilts the oval and shifts the start of the spiral.
        r *= 0.92f + 0.2f * chance;
        using var puff = Lines.Oval(x, y, r, r * 0.95f, chance * 90);
        b.Contour(puff, Ink.WithAlpha(170));
        // Runs from the upper right to the lower left, in keeping with the locks, whose left sides
        // are shaded.
        b.Fade(puff, (x + r * 0.5, y - r), (x - r * 0.4, y + r), 0, Tone.Mix(m_Tone.Light, m_Tone.Base, 0.3f), m_Tone.Base, m_Tone.Dark);
        b.Pen(Ink.WithAlpha(130), 2.2f, (x - r * 0.62, y + r * 0.3 * chance), (x - r * 0.1, y - r * 0.5),
            (x + r * 0.5, y - r * 0.08), (x + r * 0.14, y + r * 0.4), (x - r * 0.16, y + r * 0.06));
        using var gloss = Lines.Ribbon([(x - r * 0.1, y - r * 0.74), (x + r * 0.42, y - r * 0.6), (x + r * 0.72, y - r * 0.14)], 0.4f, r * 0.17f, 0.4f);
        b.Fill(gloss, Tone.Mix(m_Tone.Light, new(0xFF, 0xD8, 0xA0), 0.35f).WithAlpha(150), 1);
    }

    static void Gem(Brush b, float x, float y, float r, Tone tone)
    {
        using var gem = Lines.Oval(x, y, r, r);
        b.Shape(gem, tone);
        // The spark is placed in proportion to the radius: for a gem of 9 it lies 2.7 to the left
        // and 3.15 up.
        using var spark = Lines.Oval(x - r * 0.3f, y - r * 0.35f, r * 0.26f, r * 0.3f);
        b.Fill(spark, SKColors.White.WithAlpha(230));
    }

    /// <summary>Does long hair fall over the shoulders?</summary>
    public bool HasSideLocks => m_Back is "long";

    /// <summary>
    /// Takes -1 or 1 and mirrors x by it. It does not look at the style, so the caller asks
    /// HasSideLocks first. The broad lock falls to y 540; the narrower one, nearer the middle, goes
    /// over it and ends at 430.
    /// </summary>
    public void SideLock(Brush b, int side)
    {
        Lock(b, m_Tone, [10, 26, 26, 23, 15, 1], (side * 86, 180), (side * 97, 280), (side * 95, 370), (side * 88, 450), (side * 92, 540));
        Lock(b, m_Tone, [6, 15, 13, 9, 1], (side * 80, 200), (side * 86, 280), (side * 80, 360), (side * 75, 430));
    }
}
