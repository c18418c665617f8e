/*
 * Draws the hit areas of chosen attacks as pictures in a grid. Painter waits for the attack table,
 * looks up each action's row and has Draw make a sprite of its shape. Draw asks the battle's own
 * collision check about one point after another, so the picture shows what that check answers.
 */
using SkiaSharp;

namespace Tomoshibi.Gallery;

static class BattleShapeScenes
{
    /// <summary>
    /// Lengths are in world units except PixelsPerUnit. A picture is about 310 pixels wide and 280
    /// high: 100 for the side view, a gap of 10 and 170 for the view from above. Each sample is a
    /// square of 2 pixels.
    /// </summary>
    const float PixelsPerUnit = 50f, Left = -2.6f, Right = 3.6f, Top = 2f, Depth = 1.7f, Step = 0.04f;

    static readonly (string Owner, int Id)[] s_Actions =
        [("player", 20015), ("player", 20030), ("player", 20040), ("player", 20050),
            ("skill_sweep", 30100), ("super_dawn", 40110), ("shade_runner", 20010), ("shade_lord", 30100)];

    /// <summary>Where blows hit, cut through their middle: from the side, and from above. Whoever strikes looks to the right.</summary>
    [GalleryScene]
    static void BattleShapes()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        attack_Proxy.mfLoadAsync();
        canvas.Add<Painter>();
    }

    sealed class Painter : Component
    {
        protected override void Update()
        {
            if (!attack_Proxy.mfIsLoadFinish())
                return;
            // Switched off before drawing, so the grid is built only once.
            Enabled = false;
            for (var i = 0; i < s_Actions.Length; i++)
            {
                var (owner, id) = s_Actions[i];
                // Four to a row: i = 5 is the second column of the second row, at x = -161 and y =
                // -175.
                var (x, y) = (-483 + i % 4 * 322, 190 - i / 4 * 365);
                // Takes the last row with this id whose power is not negative. If there is none,
                // the cell stays empty.
                if (BattleMasterData.Load([owner], null, null).m_BattleAttack.Datas.FindLast(row => row.Id == id && row.Power >= 0f) is not { } blow)
                    continue;
                Build.Image(Node, Draw(blow.Shape), x, y);
                Build.Label(Node, $"{owner} {id}", x, y + 160, 18);
            }
        }
    }

    static Sprite Draw(BattleShape shape)
    {
        var (width, ground) = ((int)((Right - Left) * PixelsPerUnit), Top * PixelsPerUnit);
        return Sketch.Draw(width, (int)(ground + 2 * Depth * PixelsPerUnit + 10), canvas =>
        {
            canvas.Fill($"M0 0H{width}V{ground}H0Z", "#2C375F");
            canvas.Fill($"M0 {ground + 10}H{width}V{ground + 10 + 2 * Depth * PixelsPerUnit}H0Z", "#2C375F");
            // World x = 0 lies 130 pixels from the left edge, where the striker is drawn in both
            // views.
            var (foot, middle) = (-Left * PixelsPerUnit, ground + 10 + Depth * PixelsPerUnit);
            canvas.Fill($"M{foot - 14} {ground} L{foot - 8} {ground - 40} H{foot + 8} L{foot + 14} {ground}Z", Sketch.Paper);
            canvas.Circle(foot, ground - 49, 10, Sketch.Paper);
            canvas.Circle(foot, middle, 14, Sketch.Paper);
            using var hit = new SKPaint { Color = SKColor.Parse("#FF8A5C").WithAlpha(150) };
            for (var x = Left; x < Right; x += Step)
            {
                // The side view is cut at the shape's own OffsetZ, and the view from above at its
                // OffsetY.
                for (var y = 0f; y < Top; y += Step)
                    Mark(new(x, y, shape.OffsetZ), ground - (y + Step) * PixelsPerUnit);
                for (var z = -Depth; z < Depth; z += Step)
                    Mark(new(x, shape.OffsetY, z), middle - (z + Step) * PixelsPerUnit);
            }

            // Canvas y grows downwards, so callers pass the upper edge of the square, one Step
            // beyond the sampled point.
            void Mark(Vector3 point, float top)
            {
                if (BattleCollisionUtil.CheckInRangeWithPoint(null, point, 0f, 0f, shape, default, default, 1, null).IsHit)
                    canvas.DrawRect((point.X - Left) * PixelsPerUnit, top, Step * PixelsPerUnit, Step * PixelsPerUnit, hit);
            }
        });
    }
}
