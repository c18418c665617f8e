using SkiaSharp;

namespace Tomoshibi.Content;

// Somebody who has waited so long that coat lies upon coat, and holds the dish of a candle that burned down.
sealed partial class ShadeArt
{
    static readonly Tone s_Brass = Tone.Of("#B08A48"), s_Stem = Tone.Of("#7A6A5A");

    /// <summary>Seven travelling coats, the lowest the oldest and greyest.</summary>
    void Cloaks(Brush b)
    {
        for (var i = 0; i < 7; i++)
        {
            var (y, wide) = (-12f - i * 13, 84f - i * 7);
            using var fold = Lines.Closed((-wide, y + 26), (-wide * 0.92, y - 6), (-wide * 0.4, y + 4), (0, y - 3), (wide * 0.4, y + 5), (wide * 0.92, y - 6), (wide, y + 26));
            b.Fill(fold, Tone.Mix(new(0x6E, 0x6A, 0x78), m_Body, i / 6f).WithAlpha(150));
            b.Stroke(Lines.Open((-wide * 0.92, y - 6), (-wide * 0.4, y + 4), (0, y - 3), (wide * 0.4, y + 5), (wide * 0.92, y - 6)), s_Dark.WithAlpha(200), 2.2f);
        }
        using var hood = Lines.Closed((0, -122), (26, -112), (33, -88), (22, -66), (2, -60), (-18, -66), (-30, -88), (-24, -112));
        b.Fill(hood, s_Dark);
        b.Stroke(hood, m_Rim.WithAlpha(190), 2.6f);
    }

    /// <summary>Nine of them in the hood; they stand still.</summary>
    static void Pinwheels(Brush b)
    {
        var papers = new[] { Tone.Of("#C9704A"), Tone.Of("#D9A23F"), Tone.Of("#6FA79A"), Tone.Of("#9A8FC0") };
        for (var i = 0; i < 9; i++)
        {
            var (x, y, turn) = (-44f + i * 11, -134f - 15 * MathF.Sin((i + 0.5f) / 9 * MathF.PI) - i % 2 * 8, i * 23f);
            b.Stroke(Lines.Open((x, y), (x * 0.6, -112)), s_Stem.Base, 1.8f);
            for (var sail = 0; sail < 4; sail++)
            {
                using var paper = Lines.Closed((0, 0, true), (1, -11, true), (8, -8, true)).Placed(x, y, turn + sail * 90);
                b.Shape(paper, papers[(i + sail % 2) % papers.Length]);
            }
            using var pin = Lines.Oval(x, y, 1.8f, 1.8f);
            b.Fill(pin, s_Gold.Light);
        }
    }

    /// <summary>Large and careful.</summary>
    void Hand(Brush b, int side)
    {
        Mass(b, Lines.Closed((side * 44, -66), (side * 66, -58), (side * 74, -36), (side * 62, -20), (side * 40, -16), (side * 24, -22), (side * 26, -34), (side * 42, -44)));
        for (var i = 0; i < 3; i++)
            b.Stroke(Lines.Open((side * (26 + i * 4), -20 - i * 5), (side * (38 + i * 4), -19 - i * 6)), m_Rim.WithAlpha(200), 1.8f);
    }

    static void Dish(Brush b)
    {
        using var dish = Lines.Closed((-24, -30, true), (24, -30, true), (16, -18), (0, -15), (-16, -18));
        b.Shape(dish, s_Brass);
        using var wax = Lines.Closed((-5, -36, true), (2, -38, true), (6, -35, true), (7, -29, true), (-7, -29, true));
        b.Shape(wax, Tone.Of("#E4DCCB"));
        b.Stroke(Lines.Open((1, -37), (2, -42)), s_Dark, 1.8f);
    }
}
