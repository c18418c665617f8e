/*
 * Draws the lantern shade from back to front: the dark tail, a halo if it is lit, the paper body
 * with its ribs, then the wooden rims and the handle. One flag chooses both the paper's colours
 * and the two glows, so the lit and unlit forms share their shapes.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

// A paper lantern that nobody lit: the dark moved in, and now it plays the lamp.
sealed partial class ShadeArt
{
    void LampBody(Brush b, bool isLit)
    {
        using var tail = Outline();
        Mass(b, tail);
        // Comes before the body, which covers the middle and leaves light around the outline.
        if (isLit)
            b.Glow(0, -66, 74, new(0xFF, 0xB4, 0x50), 0.6f);
        var paper = isLit
            ? new Tone(new(0xF8, 0xB4, 0x56), new(0xFF, 0xE2, 0x9A), new(0xE8, 0x84, 0x3A), new(0xB8, 0x54, 0x30), new(0x5A, 0x28, 0x2A))
            : Tone.Of("#7D7196");
        using var body = Lines.Closed((-21, -30, true), (-38, -44), (-42, -66), (-37, -88),
            (-21, -102, true), (21, -102, true), (37, -88), (42, -66), (38, -44), (21, -30, true));
        b.Shape(body, paper);
        b.Within(body, () =>
        {
            // The ribs reach 44 to each side, past the body's widest 42, and Within trims them to
            // the paper.
            foreach (var y in (int[])[-90, -78, -54, -42])
                b.Stroke(Lines.Open((-44, y), (0, y + 5), (44, y)), paper.Deep.WithAlpha(170), 1.8f);
            if (isLit)
                b.Glow(0, -62, 34, new(0xFF, 0xF2, 0xC0), 0.8f);
        });
        // The rims lie over the body's upper and lower edges at -102 and -30 and hide where the
        // paper ends.
        foreach (var y in (int[])[-104, -28])
        {
            using var rim = Lines.Ribbon([(-23, y), (0, y + 2), (23, y)], 8, 9, 8);
            b.Shape(rim, s_Wood);
        }
        b.Stroke(Lines.Open((-15, -108), (-9, -126), (9, -126), (15, -108)), s_Wood.Dark, 3.4f);
    }
}
