/*
 * Works out directions for hits and for the picture. IsDamageReturnLeft picks the side a struck
 * target faces from the attack's DamageReturn, using the attacker's facing, scale or position;
 * GetScreenAngle measures a world path as the camera shows it. Neither changes the actors, so
 * callers apply the result themselves.
 */
using static Tomoshibi.BattleDefine.DAMAGE_RETURN_TYPE;

namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>How a hit turns its target: true if it then looks to the left.</summary>
    public static bool IsDamageReturnLeft(BattleCharacterBase? attacker, BattleAttackData attackData, BattleCharacterBase target, bool isGuardCheck)
    {
        var way = attackData.DamageReturn;
        if (way == FORCE_RETURN)
            return !target.IsLeft;
        // Only FORCE_RETURN works without an attacker; for the rest the target keeps its facing.
        if (attacker == null)
            return target.IsLeft;
        switch (way)
        {
            case ATTACKER_ANGLE: return !attacker.IsLeft;
            case ATTACKER_ANGLE_INV: return attacker.IsLeft;
            case DAMAGE_POS_ANGLE or DAMAGE_POS_ANGLE_INV:
                return Turned(attacker.Node.Position.X + attackData.Shape.OffsetX * attacker.MoveSign, way == DAMAGE_POS_ANGLE_INV);
            case ATTACKER_POS_ANGLE or ATTACKER_POS_ANGLE_INV: return Turned(attacker.Node.Position.X, way == ATTACKER_POS_ANGLE_INV);
            // Gives the attacker's own facing, or the opposite one during a guard check.
            case ATTACKER_REVERCE_ANGLE: return attacker.IsLeft != isGuardCheck;
            case ATTACKER_X_SCALE: return attacker.Node.WorldScale.X > 0f;
            case ATTACKER_X_SCALE_INV: return !(attacker.Node.WorldScale.X > 0f);
            default: return target.IsLeft;
        }

        bool Turned(float x, bool isAway)
        {
            // Negative means the point lies behind the target. At X 5 with a MoveSign of 1, a
            // point at X 3 gives -2, so the target turns towards it, or stays if isAway. At 0 it
            // stays either way.
            var ahead = (x - target.Node.Position.X) * target.MoveSign;
            return (isAway ? ahead > 0f : ahead < 0f) != target.IsLeft;
        }
    }

    /// <summary>How a way through the field leans in the picture, in degrees.</summary>
    public static float GetScreenAngle(Vector3 p1, Vector3 p2, int moveSign, float maxAngle, bool isChildAnimParent)
    {
        var camera = Battle.BattleCamera.TargetCamera;
        var way = camera.WorldToScreen(p2) - camera.WorldToScreen(p1);
        // Multiplying X by moveSign makes forward 0 degrees for both facings. With a moveSign of
        // -1, a way of (-10, 10) gives -45, or 45 for a child of the animated parent, whose Y
        // keeps its sign.
        var angle = MathUtil.ToDegrees(MathF.Atan2((isChildAnimParent ? 1 : moveSign) * way.Y, way.X * moveSign));
        return MathF.Abs(angle) > maxAngle ? MathF.CopySign(maxAngle, angle) : angle;
    }
}
