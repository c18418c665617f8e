/*
 * Turns shapes into places: where an attacker should stand to reach a target, and random points
 * inside a shape. The near-place methods weigh the attacker's side against the other one and ask
 * the map whether a place is free. The random ones all end in GetRandomPosForCoop, which draws
 * through GetTableRandomRange, from the common dice or from an actor's own number table. Drawing
 * from a table uses it up step by step, so the number and order of draws matter.
 */
using static Tomoshibi.BattleDefine.ATTACK_SHAPE;

namespace Tomoshibi;

public static partial class BattleCollisionUtil
{
    const float FullTurn = 6.2831855f;

    /// <summary>Where to stand so that a shape reaches a point.</summary>
    public static Vector3 GetNearPos(Vector3 attackerPos, BattleShape shape, Vector3 targetPos)
    {
        var isLeft = attackerPos.X <= targetPos.X;
        switch (shape.ShapeType)
        {
            // The fan is placed to the left when the attacker comes from there and the area has
            // room, or when the right side has none. With an area from 0 to 10, a target at 9, an
            // offset of 2 and a width of 4, an attacker at 9.5 is sent left to 7, because 11 lies
            // beyond the edge.
            case FAN:
                var area = Battle.Map.MoveArea;
                var standsLeft = isLeft && area.X < targetPos.X - shape.OffsetX || area.XMax < targetPos.X + shape.OffsetX;
                return Beside(targetPos, (standsLeft ? -0.5f : 0.5f) * shape.Width);
            case TARGET_DOUGHNUT:
                var way = targetPos - attackerPos;
                // Too close means inside the hole: the attacker backs off by the same distance,
                // which doubles the gap. At 0 with the target at 2 and a hole of 3 he goes to -2.
                return way.LengthSquared() < shape.InnerSize * shape.InnerSize ? attackerPos - way : targetPos;
            default:
                var offset = isLeft ? -shape.OffsetX : shape.OffsetX;
                // The attacker's own side is kept unless it is blocked and the other is free; if
                // both are blocked it is still the answer.
                return !IsFree(Beside(targetPos, offset)) && IsFree(Beside(targetPos, -offset)) ? Beside(targetPos, -offset) : Beside(targetPos, offset);
        }

        static bool IsFree(Vector3 place) => Battle.Map.IsInMoveAreaAndOutWall(place, 0f);
    }

    /// <summary>In a race no wall may stand between the two.</summary>
    public static Vector3 GetNearPosForOsd(Vector3 attackerPos, BattleShape shape, BattleCharacterBase target)
    {
        var targetPos = target.Node.Position;
        var offset = attackerPos.X <= targetPos.X ? -shape.OffsetX : shape.OffsetX;
        foreach (var place in (ReadOnlySpan<Vector3>)[Beside(targetPos, offset), Beside(targetPos, -offset)])
            if (Battle.Map.IsInMoveAreaAndOutWall(place, targetPos, target))
                return place;
        // With both sides refused, the target's own place is the last resort.
        return targetPos;
    }

    /// <summary>
    /// Shapes that lie around a target use the target's place and facing, the rest the attacker's.
    /// Without a target such a shape gives the attacker's place, and nothing is drawn.
    /// </summary>
    public static Vector3 GetRandomPos(BattleCharacterBase attacker, BattleShape shape, BattleCharacterBase? target)
    {
        var center = shape.ShapeType is TARGET_DOUGHNUT or TARGET_CIRCLE or TARGET_FRONT_RECT ? target : attacker;
        return center == null ? attacker.Node.Position : GetRandomPos(center.Node.Position, shape, center.MoveSign);
    }

    public static Vector3 GetRandomPos(Vector3 centerPos, BattleShape shape, int shapeSign) => GetRandomPosForCoop(null, centerPos, shape, shapeSign);

    /// <summary>A place in the shape; the same for everybody in a room when it comes from an actor's own numbers.</summary>
    public static Vector3 GetRandomPosForCoop(BattleCharacterBase? randTableChara, Vector3 centerPos, BattleShape shape, int shapeSign)
    {
        switch (shape.ShapeType)
        {
            case CIRCLE or TARGET_CIRCLE or TARGET_DOUGHNUT:
                // Radius comes before angle. Swapping them would give each a different number from
                // an actor's table and so another place.
                var radius = Draw(shape.InnerSize, shape.Width);
                var angle = Draw(0f, FullTurn);
                var offset = shape.ShapeType == TARGET_DOUGHNUT ? 0f : shape.OffsetX * shapeSign;
                return new(centerPos.X + offset + MathF.Cos(angle) * radius, 0f, centerPos.Z + MathF.Sin(angle) * radius);
            // Width and depth reach to either side of the middle, so width 3, offset 4 and sign -1
            // give X from -7 to -1 around the center.
            case FRONT_RECT or TARGET_FRONT_RECT:
                var x = Draw(-shape.Width, shape.Width);
                var z = Draw(-shape.Depth, shape.Depth);
                return centerPos + new Vector3((x + shape.OffsetX) * shapeSign, 0f, z + shape.OffsetZ);
            // Stage coordinates: center and sign play no part, and width and depth are whole
            // sides, so width 6 gives -3 to 3 around the offset.
            case ABS_RECT:
                var worldX = Draw(-shape.Width * 0.5f, shape.Width * 0.5f);
                var worldZ = Draw(-shape.Depth * 0.5f, shape.Depth * 0.5f);
                return new(worldX + shape.OffsetX, 0f, worldZ + shape.OffsetZ);
            default: return centerPos;
        }

        float Draw(float min, float max) => GetTableRandomRange(min, max, randTableChara);
    }

    /// <summary>
    /// A table number of 0 gives min and one of length less one gives max: with 101 entries, 25 in
    /// the range 2 to 6 becomes 3. The table needs at least two entries, or the divisor is zero.
    /// </summary>
    public static float GetTableRandomRange(float min, float max, BattleCharacterBase? randTableChara) =>
        randTableChara == null ? Dice.Range(min, max) : (max - min) * randTableChara.PopRandomTable() / (randTableChara.RandomTable.Length - 1) + min;

    static Vector3 Beside(Vector3 place, float x) => place with { X = place.X + x };
}
