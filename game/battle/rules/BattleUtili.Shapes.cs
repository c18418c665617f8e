/*
 * Finds where an attack's shape lies and which way it faces. GetShapeTargetPos turns a
 * SHAPE_TARGET into a point and a facing sign, GetShapeTargetToTargetPos gives the point to aim
 * at, and GetShapeSign turns such points and signs into one or two directions. All of it reads the
 * running battle or the actors and changes neither.
 */
namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>
    /// Needs a running battle: the mark only quiets the compiler, so a null Instance fails at the
    /// first member used.
    /// </summary>
    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    /// <summary>The point that a shape lies around.</summary>
    public static Vector3 GetShapeTargetPos(BattleCharacterBase attacker, SHAPE_TARGET shapeTarget, BattleCharacterBase? target) =>
        GetShapeTargetPos(attacker, shapeTarget, target, out _);

    public static Vector3 GetShapeTargetPos(BattleCharacterBase attacker, SHAPE_TARGET shapeTarget, BattleCharacterBase? target, out int moveSign)
    {
        var named = shapeTarget switch
        {
            SHAPE_TARGET.TARGET => target,
            SHAPE_TARGET.PLAYER => Battle.Player,
            SHAPE_TARGET.PLAYER_SYMBOL => FirstOf(Battle.Map.PlayerGimmicks),
            SHAPE_TARGET.BOSS => FirstOf(Battle.Map.BossEnemies),
            SHAPE_TARGET.ENEMY_SYMBOL => FirstOf(Battle.Map.EnemyGimmicks),
            _ => null,
        };
        // If the named actor is missing, the attacker stands in for both position and facing.
        var actor = named != null ? named : attacker;
        moveSign = actor.MoveSign;
        switch (shapeTarget)
        {
            case SHAPE_TARGET.SELF or SHAPE_TARGET.TARGET or SHAPE_TARGET.PLAYER
                or SHAPE_TARGET.PLAYER_SYMBOL or SHAPE_TARGET.BOSS or SHAPE_TARGET.ENEMY_SYMBOL:
                return actor.Node.Position;
            case SHAPE_TARGET.MOTION_CENTER: return attacker.MotionCenterPos;
            case SHAPE_TARGET.SELF_Z0: return attacker.Node.Position with { Z = 0f };
            case SHAPE_TARGET.BONE_MOVE_ANIM_CENTER: return attacker.BoneMoveAnimCenterPos;
            default:
                // A point of the stage has no facing, so the sign is fixed at 1.
                moveSign = 1;
                // The middle of the depth lands in the height: stages are centred on depth 0.
                return new(Battle.Map.MoveArea.Center, 0f);
        }
    }

    /// <summary>
    /// Falls back to the actor's own position when there is no target.
    /// </summary>
    public static Vector3 GetShapeTargetToTargetPos(BattleCharacterBase self, SHAPE_TARGET_TO_TARGET shapeTargetToTarget, BattleCharacterBase? target) =>
        shapeTargetToTarget == SHAPE_TARGET_TO_TARGET.TO_TARGET && target != null ? target.Node.Position : self.Node.Position;

    /// <summary>The ways in which a shape may face, one or both. With <paramref name="revEnable"/> it turns round where it would leave the stage.</summary>
    public static int[] GetShapeSign(BattleCharacterBase self, SHAPE_SIGN shapeSign,
        bool revEnable, BattleShape shape, int targetSign, Vector3 centerPos, Vector3 targetPos)
    {
        // Both ways are covered already, so revEnable is not looked at here.
        if (shapeSign == SHAPE_SIGN.SELF_FORWARD_AND_BACK)
            return [targetSign, -targetSign];
        var sign = shapeSign switch
        {
            SHAPE_SIGN.POS_SIGN => centerPos.X <= targetPos.X ? 1 : -1,
            SHAPE_SIGN.SELF_SIGN => self.MoveSign,
            _ => targetSign,
        };
        if (revEnable)
        {
            var area = Battle.Map.MoveArea;
            // Tests only the shape's offset point, not its width. On a stage from 0 to 20, a
            // centre at 18 with an offset of 5 reaches 23, so the sign flips; the other side is
            // not tested in turn.
            var x = centerPos.X + shape.OffsetX * sign;
            if (x < area.X || x > area.XMax)
                sign = -sign;
        }
        return [sign];
    }

    /// <summary>
    /// Skips empty entries and gives null if no actor is left.
    /// </summary>
    static T? FirstOf<T>(List<T> actors) where T : BattleCharacterBase => actors.Find(static actor => actor != null);
}
