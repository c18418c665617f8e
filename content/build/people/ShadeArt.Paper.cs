/*
 * Draws the parts of the paper shade: body, horns, paws and the torn opening with a candle. Each
 * method paints straight onto the brush it gets, later shapes over earlier ones, so the order of
 * statements decides what lies in front. Paper parts take their colour from the shade's
 * description through Sheet, while bamboo, patch and ink are fixed.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

// What people built for the festival: paper over bamboo, patched, painted in a hurry.
sealed partial class ShadeArt
{
    static readonly Tone s_Bamboo = Tone.Of("#B99A4E"), s_Patch = Tone.Of("#A9C0C4"), s_Ink = Tone.Of("#4A3A5E");

    /// <summary>
    /// Worked out anew at each use, because it depends on the shade and can't be shared like the
    /// fixed tones.
    /// </summary>
    Tone Sheet => Tone.Of(shade.Body);

    /// <summary>
    /// The outline belongs to the caller; it is filled here and then serves as the limit for fur,
    /// seams and patch.
    /// </summary>
    void PaperBody(Brush b, SKPath body)
    {
        b.Shape(body, Sheet);
        b.Within(body, () =>
        {
            // Its make-believe fur, and the sheets that it is glued from.
            using var fur = Lines.Closed((-70, -140), (70, -140), (70, -72), (48, -66, true), (36, -80),
                (22, -66, true), (6, -80), (-10, -66, true), (-26, -80), (-40, -66, true), (-70, -76));
            b.Fill(fur, s_Ink.Base.WithAlpha(225));
            foreach (var x in (int[])[-36, -4, 34])
                b.Stroke(Lines.Open((x, -72), (x + 3, -40), (x - 2, 4)), Sheet.Deep.WithAlpha(150), 1.4f);
            b.Stroke(Lines.Open((-70, -34), (0, -28), (70, -36)), Sheet.Deep.WithAlpha(150), 1.4f);
            // Comes after the seams, as it covers the place where the left one crosses the level
            // one.
            using var patch = Lines.Closed((-52, -30, true), (-34, -34, true), (-31, -16, true), (-49, -12, true));
            b.Shape(patch, s_Patch);
        });
    }

    void PaperHorns(Brush b)
    {
        foreach (var (turn, x, size) in new[] { (-40f, -34f, 1f), (2f, 1f, 1.16f) })
        {
            // The x also picks the height: exactly 1 means the middle horn, which stands at -126
            // instead of -114. Moving that horn sideways means changing the test as well.
            using var horn = Lines.Closed((-11, 6, true), (-9, -18), (2, -42, true), (10, -18), (11, 6, true)).Placed(x, x == 1 ? -126 : -114, turn, size);
            b.Shape(horn, Tone.Of("#D88A4E"));
        }
        // Somebody sat on the third.
        using var bent = Lines.Closed((-11, 6, true), (-8, -16), (12, -24, true), (30, -10, true), (12, -8), (11, 6, true)).Placed(34, -114, 30);
        b.Shape(bent, Tone.Of("#D88A4E"));
        b.Stroke(Lines.Open((38, -130), (52, -128)), s_Bamboo.Dark, 2);
    }

    /// <summary>
    /// Side is 1 or -1 and mirrors the paw by turning the sign of each x.
    /// </summary>
    void PaperPaw(Brush b, int side)
    {
        using var paw = Lines.Closed((side * 48, -92), (side * 74, -84), (side * 90, -52),
            (side * 92, -20), (side * 80, -8), (side * 66, -14), (side * 64, -40), (side * 46, -60));
        b.Shape(paw, s_Ink);
        for (var i = 0; i < 3; i++)
        {
            // Only the claw's middle and tip are mirrored; the base runs from 3 left to 4 right of
            // the middle on both sides. For side -1 and i = 2 that is -91 to -84, with the tip at
            // -90.
            using var claw = Lines.Closed((side * (70 + i * 9) - 3, -16, true), (side * (70 + i * 9) + 4, -15, true), (side * (72 + i * 9), -1, true));
            b.Shape(claw, Sheet);
        }
    }

    // Through a tear one sees its ribs, and the only light in it.
    void Candle(Brush b)
    {
        // Has to be drawn after the body, whose paper would otherwise cover it.
        using var tear = Lines.Closed((-8, -58, true), (6, -50, true), (20, -56, true), (34, -42, true), (28, -28, true),
            (36, -14, true), (16, -8, true), (2, -14, true), (-10, -8, true), (-6, -26, true), (-14, -40, true));
        b.Shape(tear, new(0x6A, 0x42, 0x3A), new(0x4A, 0x2C, 0x38), new(0x2E, 0x1E, 0x34), Sheet.Line);
        b.Within(tear, () =>
        {
            b.Glow(12, -34, 34, new(0xFF, 0xB4, 0x50), 0.85f);
            using var wax = Lines.Closed((7, -24, true), (17, -24, true), (18, -4, true), (6, -4, true));
            b.Shape(wax, Tone.Of("#F4E8CE"));
            using var flame = Lines.Closed((12, -44, true), (17, -32), (12, -25), (7, -32));
            b.Fill(flame, new(0xFF, 0xF1, 0xC0));
            // The ribs come last, so they stand in front of the candle. Their middle bows 3 to the
            // left: from -16 to -2 it passes through -12.
            foreach (var (from, to) in new[] { (-16, -2), (24, 38) })
                b.Stroke(Lines.Open((from, -62), ((from + to) / 2 - 3, -34), (to, -4)), s_Bamboo.Base, 3.4f);
        });
        // Outside Within, because these scraps hang from the paper around the tear and would be
        // cut off by its edge.
        foreach (var (x, y) in new[] { (-12f, -62f), (34f, -58f) })
        {
            using var flap = Lines.Closed((x, y, true), (x + 12, y + 3, true), (x + 6, y + 14, true));
            b.Shape(flap, Sheet);
        }
    }
}
