/*
 * Makes a complete bone figure in code, picture sheet included. Make has Sketch.Draw call Paint,
 * which draws the parts onto one sheet and notes their rectangles in the shared regions list; only
 * then does it put together bones, slots, skins and the animations from Stand, Walk and Jump.
 * These build tracks from Wave and share the ribbon and flame motion through Swinging. Names tie
 * the data together: slots name bones, skins name slots and regions, tracks name bones, so a
 * rename has to be made in all of these places.
 */
using SkiaSharp;

namespace Tomoshibi.Gallery;

/// <summary>A small lantern on legs with twenty bones: a figure that needs no content.</summary>
public static class SampleFigure
{
    /// <summary>
    /// Paint appends to this list and Make copies it into the figure's data. Make clears it first,
    /// or a second figure would list its regions twice.
    /// </summary>
    static readonly List<AtlasRegion> regions = [];

    public static Figure Make()
    {
        regions.Clear();
        // A scale of 1 makes one unit one pixel, so the numbers Paint notes are also pixel
        // positions on the texture.
        var sheet = Sketch.Draw(256, 256, Paint, scale: 1f).Texture;
        // Parents stand before their children. The order matters beyond that: the ribbon below
        // refers to tail1 to tail4 by their places in this list, 13 to 16, so a bone inserted
        // ahead of them means changing that 13 too.
        List<BoneData> bones =
        [
            new("root", ""), new("hip", "root", 0, 60), new("body", "hip", 0, 0), new("lid", "body", 0, 78), new("flame", "body", 0, 18),
            new("arm_l", "body", -34, 56), new("hand_l", "arm_l", 0, -26), new("arm_r", "body", 34, 56), new("hand_r", "arm_r", 0, -26),
            new("leg_l", "hip", -16, 4), new("foot_l", "leg_l", 0, -28), new("leg_r", "hip", 16, 4), new("foot_r", "leg_r", 0, -28),
            new("tail1", "lid", 0, 20), new("tail2", "tail1", 0, 14), new("tail3", "tail2", 0, 14), new("tail4", "tail3", 0, 14),
            new("eye_l", "body", -14, 44), new("eye_r", "body", 14, 44), new("mouth", "body", 0, 30),
        ];
        // The ribbon on the lid is a net along four bones.
        var (positions, points, triangles, first, second, share) = (new List<float>(),
            new List<float>(), new List<int>(), new List<int>(), new List<int>(), new List<float>());
        // Seven rows of two points, from height 156 to 210. These heights count from the root, not
        // from a bone: tail1 rests at 60 + 0 + 78 + 20 = 158.
        for (var i = 0; i <= 6; i++)
        {
            foreach (var side in (int[])[-1, 1])
            {
                positions.AddRange([side * 9, 156 + i * 9]);
                points.AddRange([side < 0 ? 0 : 1, 1 - i / 6f]);
                // Even rows follow one bone, odd rows lie halfway between two. Row 2 gets 14 and
                // 14 with share 0, row 3 gets 14 and 15 with share 0.5.
                first.Add(13 + Math.Min(3, i / 2));
                second.Add(13 + Math.Min(3, (i + 1) / 2));
                share.Add(i % 2 * 0.5f);
            }
            // A row is joined to the one before it, so row 0 adds nothing. Row 1 gives the
            // triangles 0, 1, 3 and 3, 2, 0.
            if (i > 0)
                triangles.AddRange([i * 2 - 2, i * 2 - 1, i * 2 + 1, i * 2 + 1, i * 2, i * 2 - 2]);
        }
        var ribbon = new MeshData([.. positions], [.. points], [.. triangles], [.. first], [.. second], [.. share]);

        // One region can serve several parts: arms reuse the leg picture, hands the foot, and the
        // mouth the shut eye. The ember skin holds just a red body, in the same place and size as
        // the default one.
        return new(new()
        {
            Name = "lantern",
            UnitsPerPixel = 1f,
            Regions = [.. regions],
            Bones = bones,
            Slots =
            [
                new("ribbon", "tail1", "ribbon"), new("arm_l", "arm_l", "arm"), new("leg_l", "leg_l", "leg"),
                new("leg_r", "leg_r", "leg"), new("foot_l", "foot_l", "foot"), new("foot_r", "foot_r", "foot"),
                new("body", "body", "body"), new("glow", "flame", "glow", Blend.Add), new("flame", "flame", "flame"),
                new("eye_l", "eye_l", "eye"), new("eye_r", "eye_r", "eye"), new("mouth", "mouth", "smile"),
                new("lid", "lid", "lid"), new("arm_r", "arm_r", "arm"), new("hand_l", "hand_l", "hand"), new("hand_r", "hand_r", "hand"),
            ],
            Skins =
            [
                new("default",
                [
                    new("ribbon", "ribbon", "ribbon", 0, 0, 0, 0, Mesh: ribbon), new("arm_l", "arm", "leg", 0, -13, 10, 30),
                    new("arm_r", "arm", "leg", 0, -13, 10, 30), new("hand_l", "hand", "foot", 0, -4, 16, 14), new("hand_r", "hand", "foot", 0, -4, 16, 14),
                    new("leg_l", "leg", "leg", 0, -14, 12, 32), new("leg_r", "leg", "leg", 0, -14, 12, 32),
                    new("foot_l", "foot", "foot", 4, -6, 26, 16), new("foot_r", "foot", "foot", 4, -6, 26, 16),
                    new("body", "body", "body", 0, 40, 84, 84), new("glow", "glow", "glow", 0, 14, 120, 120),
                    new("flame", "flame", "flame", 0, 8, 24, 30), new("eye_l", "eye", "eye", 0, 0, 9, 12),
                    new("eye_l", "shut", "shut", 0, 0, 12, 6), new("eye_r", "eye", "eye", 0, 0, 9, 12), new("eye_r", "shut", "shut", 0, 0, 12, 6),
                    new("mouth", "smile", "shut", 0, 0, 14, 8), new("lid", "lid", "lid", 0, 8, 66, 26),
                ]),
                new("ember", [new("body", "body", "body_red", 0, 40, 84, 84)]),
            ],
            Animations = [Stand(), Walk(), Jump()],
        }, sheet);
    }

    /// <summary>
    /// One full sine turn in nine keys, so the last value equals the first and a loop has no jump.
    /// Phase is a share of the turn, and 0.5 gives the opposite swing. Wave(0.8f, 34, 0) reaches 34
    /// at time 0.2 and -34 at 0.6.
    /// </summary>
    static Keys Wave(float length, float size, float phase, float middle = 0)
    {
        var keys = new ValueKey[9];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new(length * i / 8f, middle + size * MathF.Sin((i / 8f + phase) * MathF.Tau), KeyCurve.Linear);
        return new(keys);
    }

    /// <summary>
    /// The phase drops by 0.1 from bone to bone, so the swing travels along the ribbon: tail1 peaks
    /// at 0.15 of the loop, tail4 at 0.45. The flame's scales swing around 1, its normal size.
    /// </summary>
    static List<SkeletonKeys> Swinging(float length, float size) =>
    [
        new("tail1", SkeletonProperty.Rotation, Wave(length, size, 0.1f, 60)), new("tail2", SkeletonProperty.Rotation, Wave(length, size * 1.4f, 0, 20)),
        new("tail3", SkeletonProperty.Rotation, Wave(length, size * 1.6f, -0.1f, 15)),
        new("tail4", SkeletonProperty.Rotation, Wave(length, size * 1.8f, -0.2f, 10)),
        new("flame", SkeletonProperty.ScaleX, Wave(length, 0.08f, 0.3f, 1)), new("flame", SkeletonProperty.ScaleY, Wave(length, 0.12f, 0, 1)),
    ];

    /// <summary>
    /// Middle and phase of the arms are both opposed, so they mirror each other: at time 0.6 they
    /// stand at -13 and 13. The eyes shut for 0.12 and are open again before the end.
    /// </summary>
    static SkeletonAnimation Stand() => new()
    {
        Name = "stand", Length = 2.4f,
        Tracks = [.. Swinging(2.4f, 6), new("body", SkeletonProperty.ScaleY, Wave(2.4f, 0.02f, 0, 1)),
            new("body", SkeletonProperty.Rotation, Wave(2.4f, 2, 0.25f)),
            new("arm_l", SkeletonProperty.Rotation, Wave(2.4f, 5, 0, -18)), new("arm_r", SkeletonProperty.Rotation, Wave(2.4f, 5, 0.5f, 18))],
        Pictures = [new(1.2f, "eye_l", "shut"), new(1.2f, "eye_r", "shut"), new(1.32f, "eye_l", "eye"), new(1.32f, "eye_r", "eye")],
    };

    /// <summary>
    /// The legs are half a turn apart, and each arm goes against the leg on its side. The step
    /// events at 0.2 and 0.6 fall where the legs are spread widest.
    /// </summary>
    static SkeletonAnimation Walk() => new()
    {
        Name = "move", Length = 0.8f,
        Tracks =
        [
            .. Swinging(0.8f, 12), new("leg_l", SkeletonProperty.Rotation, Wave(0.8f, 34, 0)), new("leg_r", SkeletonProperty.Rotation, Wave(0.8f, 34, 0.5f)),
            new("foot_l", SkeletonProperty.Rotation, Wave(0.8f, 22, -0.2f, -8)), new("foot_r", SkeletonProperty.Rotation, Wave(0.8f, 22, 0.3f, -8)),
            new("arm_l", SkeletonProperty.Rotation, Wave(0.8f, 40, 0.5f, -10)), new("arm_r", SkeletonProperty.Rotation, Wave(0.8f, 40, 0, 10)),
            new("hip", SkeletonProperty.Y, Wave(0.4f, 3, 0.2f)), new("body", SkeletonProperty.Rotation, Wave(0.8f, 4, 0.1f, -4)),
        ],
        Events = [new(0.2f, "se", "step"), new(0.6f, "se", "step")],
    };

    /// <summary>
    /// The hip dips to -16 before the root leaves the ground at 0.2, and to -14 after it lands at
    /// 0.8. Root, hip and arms end on the values they began with.
    /// </summary>
    static SkeletonAnimation Jump() => new()
    {
        Name = "jump", Length = 1f,
        Tracks =
        [
            .. Swinging(1f, 20), new("root", SkeletonProperty.Y, new(new(0, 0), new ValueKey(0.2f, 0, KeyCurve.Out), new(0.5f, 70, KeyCurve.In), new(0.8f, 0))),
            new("hip", SkeletonProperty.Y,
                new(new(0, 0, KeyCurve.Smooth), new(0.18f, -16, KeyCurve.Out), new(0.3f, 0),
                    new(0.8f, 0, KeyCurve.Out), new(0.88f, -14, KeyCurve.Smooth), new(1f, 0))),
            new("arm_l", SkeletonProperty.Rotation, new(new(0, -18, KeyCurve.Smooth), new(0.4f, -150, KeyCurve.Smooth), new(0.9f, -18))),
            new("arm_r", SkeletonProperty.Rotation, new(new(0, 18, KeyCurve.Smooth), new(0.4f, 150, KeyCurve.Smooth), new(0.9f, 18))),
        ],
        Pictures = [new(0.25f, "eye_l", "shut"), new(0.25f, "eye_r", "shut"), new(0.85f, "eye_l", "eye"), new(0.85f, "eye_r", "eye")],
    };

    static void Paint(SKCanvas canvas)
    {
        // Moves the origin to the part's corner so that draw can count from 0, 0. Without Restore
        // the next part would be shifted by this one's place as well. Nothing clips the drawing,
        // so a new part needs free room around its rectangle.
        void Part(string name, int x, int y, int width, int height, Action draw)
        {
            regions.Add(new(name, x, y, width, height));
            canvas.Save();
            canvas.Translate(x, y);
            draw();
            canvas.Restore();
        }

        const string Body = "M20 2Q42 -4 64 2Q84 22 82 46Q80 70 62 82Q42 88 22 82Q4 70 2 46Q0 22 20 2Z";
        foreach (var (name, x, colors) in new[] { ("body", 0, "#FFF3C4 #FFC860 #E0862A"), ("body_red", 88, "#FFD0B0 #FF7A50 #B83020") })
            Part(name, x, 0, 84, 84, () =>
            {
                canvas.Fill(Body, colors);
                foreach (var rib in (int[])[20, 36, 52, 68])
                    canvas.Line($"M6 {rib}Q42 {rib + 7} 78 {rib}", "#8A5312", 1.5f, 0.45f);
                canvas.Line(Body, "#5A3210", 3);
            });
        Part("glow", 0, 88, 100, 100, () => canvas.Glow(50, 50, 50, 0.7f));
        Part("flame", 104, 88, 24, 30, () => canvas.Fill("M12 1C18 9 23 14 21 21Q19 29 12 29Q5 29 3 21C1 14 6 9 12 1Z", "#FFFDF0 #FFE08A"));
        Part("leg", 132, 88, 14, 32, () => canvas.Fill("M3 0H11L12 32H2Z", "#B06A2A #7A4218"));
        Part("foot", 150, 88, 28, 18, () => canvas.Fill("M2 17V8Q4 1 12 1Q20 2 26 12V17Z", Sketch.Ember));
        Part("eye", 182, 88, 10, 14, () => canvas.Fill("M5 0Q10 1 10 7Q10 13 5 14Q0 13 0 7Q0 1 5 0Z", "#3A2A1A"));
        Part("shut", 196, 88, 14, 8, () => canvas.Line("M2 2Q7 8 12 2", "#3A2A1A", 2.4f));
        Part("lid", 104, 124, 70, 28, () =>
        {
            canvas.Fill("M2 26Q6 6 30 5Q30 0 35 0Q40 0 40 5Q64 6 68 26Z", Sketch.Ember);
            canvas.Line("M4 25Q35 31 66 25", Sketch.Gold, 3);
        });
        Part("ribbon", 180, 108, 20, 60, () => canvas.Fill("M3 0L10 7L17 0V60H3Z", Sketch.Ember));
    }
}
