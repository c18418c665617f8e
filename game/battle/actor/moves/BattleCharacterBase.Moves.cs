/*
 * Opens and closes one movement window of an actor. StartMoveData stores the row, chooses the
 * target, prepares the goal and sets the first speed through BeginSpeed. While the window lasts,
 * GetSpeed reads what was left here: m_BattleMoveData, m_MoveStartPos, m_MoveEndPos and
 * m_MoveStartTime. EndMoveData puts the actor on the goal if the time ran out, settles bone
 * movements and drops the row. The steps depend on each other, as later ones read fields that
 * earlier ones write.
 */
using static Tomoshibi.BattleDefine.BattleMoveType;

namespace Tomoshibi;

/// <summary>
/// A window of a movement begins and ends. What does not change while it lasts is settled here: the goal, the height, the curve, and where one looks.
/// </summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Caps the speed that is left when a bone movement is cut short; one that runs its full time
    /// keeps its speed.
    /// </summary>
    const float FastestOffBone = 8f;

    public virtual void StartMoveData(BattleMoveData data, bool hasPrevMoveTime)
    {
        if (CharacterType == CHARACTER_TYPE.SHADOW_AVATER)
            return;
        // Comes before everything below, because GetSpeed answers zero as long as no row is
        // stored.
        m_BattleMoveData = data;
        // Must be settled before EndOf, which passes it on. With hasPrevMoveTime the value left by
        // EndMoveData stands, and this window counts from there.
        if (!hasPrevMoveTime)
            m_MoveStartTime = 0f;
        LeaveBone();
        m_MoveStartPos = Node.Position;
        TurnBeforeMove(data);
        // Reads MoveSign and Node.Position, so it follows the turn; the goal set up afterwards can
        // then rest on the new target.
        ChooseHomingTarget(data);
        var endTime = EndOf(data);
        SetUpMove(data, endTime);
        if (data.Characteristic.HasFlag(MOVE_CHARACTERISTIC.TARGET_BOX_POS_Z_RESET) && m_HomingTarget != null
            && m_HomingTarget.HasBuff(BUFF_ID.IS_GIMMICK_BLOCK_BOX) && m_MoveEndPos is { } end)
            m_MoveEndPos = end with { Z = m_HomingTarget.Node.Position.Z };
        BeginSpeed(data);
        // A window without length has no frame to travel in, so the actor is put there at once.
        // Clearing the goal keeps EndMoveData from arriving a second time.
        if (endTime == 0f && data.MoveType is MOVE_TO_MOTION_CENTER or MOVE_TO_MOTION_CENTER_GROUND
            or MOVE_TO_DAMAGE_POSITION_GROUND or MOVE_TO_MAP_CENTER or MOVE_TO_MAP_Z_CENTER or MOVE_TO_SET_POS
            or MOVE_TO_MAP_CENTER_SIGN or MOVE_TO_CURRENT_X_MAP_Z_CENTER or MOVE_TO_CAMERA_X_CENTER or MOVE_TO_ROOT_PARENT or MOVE_TO_ROOT_PARENT_JUMP
            && m_MoveEndPos is { } goal)
        {
            Node.LocalPosition = goal;
            m_MoveEndPos = null;
        }
        TurnAfterMove(data);
    }

    float EndOf(BattleMoveData row) => row.GetEndTime(m_DamageTime, m_DamageTimeRevGround, m_DamageTimeRevAir, m_DamageTimeRevUpper, m_MoveStartTime, this);

    void BeginSpeed(BattleMoveData data)
    {
        switch (data.MoveType)
        {
            case ONCE:
                // GetSpeed has no case for ONCE and would answer zero, so the speed is given here.
                m_Speed = Ahead(data.XYZ);
                return;
            case BEZIER_MOTION_CENTER or BEZIER_MOTION_CENTER_FLICK_STICK or BEZIER_END_POS
                or BEZIER_END_POS_MAP_CENTER or BEZIER_END_POS_MAP_CENTER_SIGN or BEZIER_END_POS_CAMERA_X_CENTER_SIGN:
                return;
            case JUMP_TO_GROUND or JUMP_TO_FIELD_GROUND or JUMP_TO_MUL_STICK_GROUND or ENEMY_WARP_CURRENT_POS
                or ENEMY_WARP_POS or JUMP_TO_INITIAL_POS or JUMP_TO_FORMATION_BASE_POS or JUMP_TO_LOCK_TARGET
                or AIR_DAMAGE or AIR_DAMAGE_MUL_DAMAGE or AIR_DAMAGE_MUL_DAMAGE_NO_WEIGHT or JUMP_TO_FIND_TARGET_AREA
                or JUMP_TO_FIND_TARGET_AREA_GROUND or JUMP_TO_LOCK_ANGLE or JUMP_TO_SET_POS
                or DRAGOON_JUMP_WARP or MOVE_TO_ROOT_PARENT or MOVE_TO_ROOT_PARENT_JUMP:
                m_Speed = GetSpeed(data.MoveType, data.MoveParam, m_ModeTime + Define.ACCELE_MOVE_STEP, Define.ACCELE_MOVE_STEP);
                return;
            case SPEED_TO_LOCK_ANGLE:
                m_Speed = GetSpeed(data.MoveType, data.MoveParam, m_ModeTime + Define.ACCELE_MOVE_STEP, Define.ACCELE_MOVE_STEP);
                Tilt();
                return;
            case ACCELE_TO_LOCK_ANGLE_BULLET_ROT_BOW or ACCELE_TO_MOTION_CENTER_BOW
                or ACCELE_TO_LOCK_ANGLE_BULLET_ROT or MUL_STICK_ACCELE_TO_LOCK_ANGLE_BULLET_ROT:
                m_Speed = GetSpeed(data.MoveType, data.MoveParam, m_ModeTime, 0f);
                Tilt();
                return;
            default:
                // A frame time of zero leaves m_Speed unchanged for ADD and MUL, so they carry on
                // with the speed of the window before.
                m_Speed = GetSpeed(data.MoveType, data.MoveParam, m_ModeTime, 0f);
                return;
        }
    }

    /// <summary>Leans into the way it flies.</summary>
    void Tilt()
    {
        // Needs m_Speed to be set already. Only Z of the angles changes.
        var angle = BattleUtili.GetScreenAngle(Node.Position, Node.Position + m_Speed.Direction(), MoveSign, SPEED_TO_LOCK_ANGLE_MIN, false);
        var leaning = m_AnimParent != null ? m_AnimParent : Node;
        var angles = leaning.LocalEulerAngles with { Z = angle };
        if (m_AnimParentRot is not null)
            m_AnimParentRot.SetRotate(angles);
        else
            leaning.LocalEulerAngles = angles;
    }

    /// <summary>True when it ended in time where it wanted to be: the next window counts from there. Cut short, it leaves the actor where it is.</summary>
    public virtual bool EndMoveData(BattleMoveData? oldMoveData, bool isTimeOut)
    {
        // Noted before the goal is cleared below.
        var hasArrived = m_MoveEndPos is not null && isTimeOut;
        if (m_MoveEndPos is { } end)
        {
            if (isTimeOut)
                Arrive(end);
            // A window that ended at 0.5 makes the next one start at 0.5. EndOf reads the old
            // start time here, before it is replaced.
            m_MoveStartTime = isTimeOut && oldMoveData is not null ? EndOf(oldMoveData) : 0f;
            m_MoveEndPos = null;
        }
        switch (m_BattleMoveData?.MoveType)
        {
            case ATTACH_POSITION_BONE:
                Node.Position = Node.Position.OnGround();
                BringFigureBack();
                break;
            case ATTACH_POSITION_BONE_END_Y:
                // Cut short, the actor keeps the height it has.
                if (isTimeOut)
                    Node.Position = Node.Position with { Y = m_BattleMoveData.Y };
                BringFigureBack();
                break;
        }
        // Only the length is cut: a speed of 20 becomes 8 in the same direction.
        if (!isTimeOut && oldMoveData?.IsBoneTrace == true && m_Speed.Length() > FastestOffBone)
            m_Speed = m_Speed.Direction() * FastestOffBone;
        m_BattleMoveData = null;
        return hasArrived;
    }

    void Arrive(Vector3 end)
    {
        if (!IsMoveEndWallCheck)
        {
            Node.Position = end;
            return;
        }
        var place = end;
        // Without a body collider place stays at end and nothing counts as hit. If a wall stops
        // the way at X 4 instead of 5, SetPos also gets the push back of -1.
        var isHit = BodyCollider?.UpdateWallHit(Node.Position, end, out place, true) == true;
        SetPos(place, isHit ? (place - end).OnGround() : default);
    }

    void BringFigureBack()
    {
        if (m_AnimParent != null)
            m_AnimParent.LocalPosition = default;
    }

    /// <summary>To the side that one looks to.</summary>
    Vector3 Ahead(Vector3 offset) => offset with { X = offset.X * MoveSign };

    /// <summary>How far the row leads; whoever has learned to reach further lends that to all that he sends out.</summary>
    public Vector3 GetBattleMoveDataVec(BattleMoveData? data) => RootParent.GetBattleMoveDataVecRevise(data);
    /// <summary>
    /// An override decides the reach for everything whose root parent this is; without a row the
    /// reach is zero.
    /// </summary>
    public virtual Vector3 GetBattleMoveDataVecRevise(BattleMoveData? data) => data?.XYZ ?? default;
}
