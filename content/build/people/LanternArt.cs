using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws what somebody carries their light in. A lamp hangs from (0, 0).</summary>
sealed class LanternArt
{
    static readonly Tone s_Wood = Tone.Of("#8A5A34"), s_Gold = Tone.Of("#E9AE4A"), s_Red = Tone.Of("#DD4F34");

    /// <summary>Where the lamp's light comes from, seen from where it hangs.</summary>
    public static readonly Spot Flame = (0, 62);

    public void Pole(Brush b)
    {
        using var pole = Lines.Ribbon([(20, -360), (0, 0), (-58, 1290)], 9, 12, 12);
        b.Shape(pole, s_Wood.Light, s_Wood.Base, s_Wood.Dark, s_Wood.Line);
        b.Stroke(Lines.Open((17, -350), (-3, 0), (-60, 1270)), s_Wood.Light.WithAlpha(150), 2.6f);
        using var hook = Lines.Ribbon([(20, -356), (26, -404), (56, -424), (84, -404), (86, -372)], 11, 11, 10, 7, 4);
        b.Shape(hook, s_Gold);
        foreach (var y in (int[])[-340, -64, 76])
        {
            using var ring = Lines.Ribbon([(-9 - y * 0.055, y), (10 - y * 0.055, y + 1)], 12, 12);
            b.Shape(ring, s_Gold);
        }
    }

    public void Lamp(Brush b)
    {
        b.Stroke(Lines.Open((0, -2), (0, 14)), s_Gold.Dark, 4);
        using var body = Lines.Mirrored((0, 20), (30, 26), (39, 56), (37, 88), (28, 106), (0, 110));
        b.Shape(body, new(0xFF, 0xD6, 0x74), new(0xFF, 0xE9, 0xA6), new(0xF4, 0xA2, 0x3C), s_Wood.Line);
        b.Within(body, () =>
        {
            using var heart = Lines.Oval(0, 66, 22, 30);
            b.Fill(heart, new SKColor(0xFF, 0xFC, 0xE6), 9);
            foreach (var y in (int[])[40, 56, 72, 88])
                b.Stroke(Lines.Open((-42, y - 2), (0, y + 4), (42, y - 2)), new SKColor(0xC9, 0x72, 0x22, 120), 2);
            b.Stroke(Lines.Open((-15, 20), (-20, 64), (-14, 112)), new SKColor(0xC9, 0x72, 0x22, 90), 2);
            b.Stroke(Lines.Open((15, 20), (20, 64), (14, 112)), new SKColor(0xC9, 0x72, 0x22, 90), 2);
            using var flame = Lines.Closed((0, 46, true), (9, 62), (8, 76), (0, 82), (-8, 76), (-8, 64));
            b.Fill(flame, SKColors.White.WithAlpha(235), 1.6f);
        });
        using var cap = Lines.Mirrored((0, 12), (20, 16), (34, 27, true), (0, 31));
        b.Shape(cap, s_Red);
        using var foot = Lines.Mirrored((0, 102), (27, 101), (22, 113), (0, 117));
        b.Shape(foot, s_Red);
        using var knob = Lines.Oval(0, 11, 6, 5);
        b.Shape(knob, s_Gold);
    }

    public void Tassel(Brush b)
    {
        foreach (var x in (int[])[-8, 0, 8])
            b.Stroke(Lines.Open((x * 0.6, 114), (x, 140), (x * 1.2, 168 - Math.Abs(x))), s_Red.Base, 4.6f);
        using var bead = Lines.Oval(0, 120, 7, 6);
        b.Shape(bead, s_Gold);
    }
}
