/*
 * Decides which side an actor faces, by the Return value of its movement row. TurnBeforeMove goes
 * by input, the remembered side and the area; TurnAfterMove goes by speed, target, parent or
 * carrier, so m_Speed and m_HomingTarget must already hold what the new movement uses.
 * CheckUpdateRetrun asks the same for a movement under way, and mostly only answers, leaving the
 * turn to its caller. All of them compare directions through MoveSign, the sign of the side faced.
 * GetUpdateRot stands apart and gives the tilt from the rotation row.
 */
namespace Tomoshibi;

/// <summary>Who turns round when he moves.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Return values in this range hold a distance: 1001 looks 1 unit behind the actor, 1009 looks
    /// 9.
    /// </summary>
    const int FirstWallTurn = 1001, LastWallTurn = 1009;

    static bool IsCounterClockwise(BattleInputCommand.COMMAND_ID command) =>
        command is BattleInputCommand.COMMAND_ID.COMMAND_2684 or BattleInputCommand.COMMAND_ID.COMMAND_8426
            or BattleInputCommand.COMMAND_ID.COMMAND_4268 or BattleInputCommand.COMMAND_ID.COMMAND_6842;

    static bool IsClockwise(BattleInputCommand.COMMAND_ID command) =>
        command is BattleInputCommand.COMMAND_ID.COMMAND_2486 or BattleInputCommand.COMMAND_ID.COMMAND_8624
            or BattleInputCommand.COMMAND_ID.COMMAND_4862 or BattleInputCommand.COMMAND_ID.COMMAND_6248;

    void TurnIf(bool isTurning)
    {
        if (isTurning)
            IsLeft = !IsLeft;
    }

    /// <summary>
    /// Assigns only on a difference, and does nothing when the side is not known.
    /// </summary>
    void FaceIf(bool isKnown, bool isLeft)
    {
        if (isKnown && IsLeft != isLeft)
            IsLeft = isLeft;
    }

    /// <summary>
    /// With MoveSign 1 at X 5, a place at 3 gives -2 and is behind; with MoveSign -1 it gives 2 and
    /// is ahead. The same X is not behind.
    /// </summary>
    bool IsBehind(float x) => MoveSign * (x - Node.Position.X) < 0f;

    void TurnBeforeMove(BattleMoveData data)
    {
        switch (data.Return)
        {
            // START_TARGET_AND_STICK comes up again in TurnAfterMove, where a target outranks the
            // stick as long as the stick is pushed sideways.
            case RETURN_TYPE.START_STICK_ONLY or RETURN_TYPE.START_TARGET_AND_STICK: TurnIf(MoveSign * m_Input.StickInput.X < 0f); break;
            case RETURN_TYPE.START_FLICK_ONLY: TurnIf(MoveSign * m_Input.FlickInput.X < 0f); break;
            case RETURN_TYPE.FORCE_RETURN: IsLeft = !IsLeft; break;
            // Keeps the present side for FORCE_BEFORE_ANGLE, which puts it back and clears the
            // memory. The two belong in pairs, since the memory holds one side only.
            case RETURN_TYPE.FORCE_LIGHT_ANGLE:
                BeforeForceAngleLeft = IsLeft;
                IsLeft = false;
                break;
            case RETURN_TYPE.FORCE_BEFORE_ANGLE:
                IsLeft = BeforeForceAngleLeft;
                BeforeForceAngleLeft = false;
                break;
            case RETURN_TYPE.STICK_ROUND_ANGLE when BattleUI.Instance != null:
                var command = BattleUI.Instance.StickController.LastInputCommandId;
                // A command that is in neither list leaves the side as it is.
                if (IsCounterClockwise(command))
                    IsLeft = true;
                else if (IsClockwise(command))
                    IsLeft = false;
                break;
            case RETURN_TYPE.MAP_CENTER: IsLeft = Area.Center.X < Node.Position.X; break;
            case var turn when (int)turn is >= FirstWallTurn and <= LastWallTurn:
                // Turns when the place that far behind lies outside the area. For 1003 at X 1 with
                // MoveSign 1 and a left edge at 0, it is 1 - 3 = -2, so the actor turns.
                var behind = Node.Position.X - ((int)turn - FirstWallTurn + 1) * MoveSign;
                TurnIf(behind < Area.X || behind > Area.XMax);
                break;
        }
    }

    void TurnAfterMove(BattleMoveData data)
    {
        var target = m_HomingTarget;
        switch (data.Return)
        {
            case RETURN_TYPE.START_MOVE or RETURN_TYPE.ANY_TIME_MOVE or RETURN_TYPE.ANY_TIME_HORMING_TARGET:
                // The threshold is held against the direction, not the speed, so a fast but nearly
                // upright movement does not turn the actor.
                TurnIf(m_Speed.X * MoveSign < 0f && MathF.Abs(m_Speed.Direction().X) > Define.MOVE_RETURN_THRESHOLD);
                break;
            // Turns the back to the way it goes, and without a threshold.
            case RETURN_TYPE.START_MOVE_REVERSE: TurnIf(m_Speed.X * MoveSign > 0f); break;
            case RETURN_TYPE.START_HORMING_TARGET when target != null: TurnIf(IsBehind(target.GetHomingTargetPos(Node.Position, 0).X)); break;
            case RETURN_TYPE.START_TARGET_AND_STICK when target != null && m_Input.StickInput.X != 0f:
                TurnIf(IsBehind(target.GetHomingTargetPos(Node.Position, 0).X));
                break;
            case RETURN_TYPE.START_AI_TARGET or RETURN_TYPE.ANY_AI_TARGET: TurnIf(IsTurnedFromAiTarget()); break;
            case RETURN_TYPE.PARENT_ANGLE: FaceIf(RootParent != null, RootParent!.IsLeft); break;
            case RETURN_TYPE.START_FORMATION_BASE_POS: TurnIf(IsBehind(FormationBasePos.X)); break;
            case RETURN_TYPE.START_HORMING_TARGET_CENTER when target != null: TurnIf(IsBehind(target.Node.Position.X)); break;
            case RETURN_TYPE.START_STAGE_DEFAULT_ANGLE when this is BattleEnemy && EnemyParam != null: FaceIf(true, EnemyParam.IsLeft); break;
            case RETURN_TYPE.TRANSFORM_PARENT_ANGLE: FaceLikeCarrier(); break;
            // Faces the wall farther from the target: a target right of the centre makes it look
            // left. Without a target its own place counts.
            case RETURN_TYPE.WALL_FAR_FROM_TARGET: IsLeft = Area.Center.X < (target != null ? target : this).Node.Position.X; break;
        }
    }

    bool IsTurnedFromAiTarget() => this is BattleEnemy enemy && enemy.m_AiTarget != null && IsBehind(enemy.m_AiTarget.Node.Position.X);

    void FaceLikeCarrier()
    {
        var carrier = Carrier;
        if (carrier != null)
            FaceIf(true, carrier.IsLeft);
    }

    /// <summary>The actor whose object it hangs on.</summary>
    BattleCharacterBase? Carrier => Node.Parent == null ? null : Node.Parent.Get<BattleCharacterBase>();

    /// <summary>Whether somebody who is on his way has to turn about now.</summary>
    public bool CheckUpdateRetrun()
    {
        switch (m_BattleMoveData?.Return)
        {
            case RETURN_TYPE.ANY_TIME_MOVE or RETURN_TYPE.ANY_TIME_HORMING_TARGET:
                var stick = m_Input.StickInput;
                // Speed decides as long as it points sideways enough; only otherwise is the stick
                // asked, under the same threshold.
                return MathF.Abs(m_Speed.Direction().X) > Define.MOVE_RETURN_THRESHOLD
                    ? m_Speed.X * MoveSign < 0f
                    : MathF.Abs(stick.Direction().X) > Define.MOVE_RETURN_THRESHOLD && MoveSign * stick.X < 0f;
            case RETURN_TYPE.PARENT_ANGLE: return RootParent != null && RootParent.IsLeft != IsLeft;
            case RETURN_TYPE.ANY_AI_TARGET: return IsTurnedFromAiTarget();
            case RETURN_TYPE.PARENT_BONE_SCALE: return BonePose is { } bone && bone.ScaleX * MoveSign < 0f;
            case RETURN_TYPE.TRANSFORM_PARENT_ANGLE:
                // Turns the actor here and now, and answers false so that the caller does not turn
                // it back.
                FaceLikeCarrier();
                return false;
            // The START kinds end up here, so they are not judged again on the way.
            default: return false;
        }
    }

    /// <summary>The angle of somebody who hangs from a bone, or leans towards the middle of the picture.</summary>
    public float GetUpdateRot()
    {
        if (m_BattleRotData is not { } row)
            return 0f;
        // A bone outranks the screen angle; when the bone is not there, the row goes on to the
        // choice below. AngleZ is added in each case.
        if (row.IsParentBoneAngle && BonePose is { } bone)
            return bone.Rotation + row.AngleZ;
        return row.IsScreenCenterAngle
            ? BattleUtili.GetScreenAngle(Node.Position, Battle.BattleCamera.Node.Position, 1, 180f, m_AnimParent != Node) + row.AngleZ
            : row.AngleZ;
    }
}
