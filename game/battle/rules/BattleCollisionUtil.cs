using static Tomoshibi.BattleDefine.ATTACK_SHAPE;

namespace Tomoshibi;

/// <summary>Who is where: what shapes reach, and where to stand to reach somebody. X runs along the stage, y is height, z is depth.</summary>
public static partial class BattleCollisionUtil
{
    /// <summary>Whether a shape reaches a body, and where it touches it.</summary>
    public readonly record struct CheckInRangeResult(bool IsHit, Vector3 Pos)
    {
        public CheckInRangeResult(bool isHit) : this(isHit, default) { }
    }

    const float ToRadians = 0.017453292f;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    /// <summary>
    /// Tests a body against a shape that lies around a point and faces one way. A body is a box of twice its size and height that stands on its place;
    /// round shapes see it as an upright capsule. A sweeping shape comes from where the last attack was.
    /// </summary>
    public static CheckInRangeResult CheckInRangeWithPoint(BattleCharacterBase? attacker, Vector3 targetPos, float targetSize, float targetHeight,
        BattleShape shape, Vector3 centerPos, Vector3 lastAttackCenterPos, int shapeSign, BattleAttackData? attackData)
    {
        if (IsOutOfRace(attacker, targetPos, targetSize, centerPos, attackData))
            return default;
        var offset = new Vector3(shape.OffsetX * shapeSign, shape.OffsetY, shape.OffsetZ);
        var center = centerPos + offset;
        var body = targetPos + new Vector3(0f, targetHeight, 0f);
        var size = new Vector3(shape.Width, shape.Height, shape.Depth);
        var bodySize = new Vector3(targetSize, targetHeight, targetSize);
        switch (shape.ShapeType)
        {
            case CIRCLE or TARGET_DOUGHNUT or TARGET_CIRCLE:
                if (!IsInRound(body - center, shape, targetSize, targetHeight))
                    return default;
                break;
            case FAN or FAN_INPUT_AGNLE3D or FAN_ANGLE3D:
                if (!IsInRound(body - center, shape, targetSize, targetHeight) || !IsInFan(targetPos - centerPos, shape, shapeSign, targetSize))
                    return default;
                break;
            case FRONT_RECT or TARGET_FRONT_RECT:
                if (!IsInBox(body - center, size + bodySize))
                    return default;
                break;
            case ABS_RECT:
                if (!IsInBox(body - shape.OffsetPos, size * 0.5f + bodySize))
                    return default;
                break;
            case LINE_TO_MOVE_3D:
                center = NearestOnLine(lastAttackCenterPos + offset, center, body);
                if (!IsInSweep(body - center, shape, targetSize, targetHeight))
                    return default;
                break;
        }
        return new(true, MiddleOfOverlap(center, size, body, bodySize));
    }

    /// <summary>In a race great arts don't reach across the whole course.</summary>
    static bool IsOutOfRace(BattleCharacterBase? attacker, Vector3 targetPos, float targetSize, Vector3 centerPos, BattleAttackData? attackData) =>
        BattleUtili.IsOsd && attacker != null && (attacker.IsSkill || attacker.IsSuperSkill)
        && (attackData is null || (attackData.Characteristic & ATTACK_CHARACTERISTIC.INVISIBLE_FINISH) == 0)
        && MathF.Abs(centerPos.X - targetPos.X) - targetSize > Battle.PvpManager!.SuperSkillLimitRange;

    /// <summary>Round off the shape's box as far as its shortest side allows, and leave out its hole.</summary>
    static bool IsInRound(Vector3 way, BattleShape shape, float targetSize, float targetHeight)
    {
        var round = Math.Min(shape.Depth, Math.Min(shape.Width, shape.Height));
        var beyond = new Vector3(
            MathF.Max(MathF.Abs(way.X) - (shape.Width - round), 0f),
            MathF.Max(MathF.Abs(way.Y) - (shape.Height - round) - (targetHeight - targetSize), 0f),
            MathF.Max(MathF.Abs(way.Z) - (shape.Depth - round), 0f)).Length();
        return beyond <= round + targetSize && beyond + targetSize >= shape.InnerSize;
    }

    /// <summary>On the ground, within the angle to either side; a body also counts when it reaches over the edge.</summary>
    static bool IsInFan(Vector3 way, BattleShape shape, int shapeSign, float targetSize)
    {
        var angle = MathF.Abs(MathUtil.HalfTurn(MathUtil.ToDegrees(MathF.Atan2(way.Z, way.X * shapeSign)) - shape.AngleOffset));
        return angle <= shape.AngleRange
            || angle <= 90f && MathF.Sin((angle - shape.AngleRange) * ToRadians) * new Vector2(way.X, way.Z).Length() <= targetSize;
    }

    static bool IsInBox(Vector3 way, Vector3 size) => MathF.Abs(way.X) <= size.X && MathF.Abs(way.Y) <= size.Y && MathF.Abs(way.Z) <= size.Z;

    static bool IsInSweep(Vector3 way, BattleShape shape, float targetSize, float targetHeight) => new Vector3(
        MathF.Max(MathF.Abs(way.X) - shape.Width, 0f),
        MathF.Max(MathF.Abs(way.Y) - shape.Height - (targetHeight - targetSize), 0f),
        MathF.Max(MathF.Abs(way.Z) - shape.Depth, 0f)).Length() <= targetSize;

    static Vector3 NearestOnLine(Vector3 from, Vector3 to, Vector3 point)
    {
        var line = to - from;
        // Whoever has not moved since strikes at one point.
        return line == default ? to : from + line * Math.Clamp(Vector3.Dot(point - from, line) / line.LengthSquared(), 0f, 1f);
    }

    static Vector3 MiddleOfOverlap(Vector3 a, Vector3 sizeA, Vector3 b, Vector3 sizeB) =>
        (Vector3.Max(a - sizeA, b - sizeB) + Vector3.Min(a + sizeA, b + sizeB)) * 0.5f;
}
