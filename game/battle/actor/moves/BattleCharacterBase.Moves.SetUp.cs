/*
 * Turns one movement row into the numbers that the movement then runs on. SetUpMove picks a case
 * by MoveType and writes m_MoveEndPos, and with it m_MoveHeight for jumps, m_MoveAccele for
 * changing speed, m_MoveMidPos for the way there and back, or hands curves to
 * StartMoveData_Bezier. The methods below it work out single places: by flick, at the target,
 * beside the root or within the picture. The start position, start time, motion centre, speed and
 * homing target are read here and must be set beforehand.
 */
using System.Globalization;
using static Tomoshibi.BattleAcceleFlip;
using static Tomoshibi.BattleDefine.BattleMoveType;

namespace Tomoshibi;

/// <summary>Where each kind of movement ends, how high it rises, and how it gains or loses speed.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Rates for m_MoveAccele. The straight movements pass them as they are, the curves pass 1
    /// divided by them.
    /// </summary>
    const float Fast = Define.ACCELE_MOVE_RATE, Even = Define.ACCELE_MOVE_RATE_MID, Slow = Define.ACCELE_MOVE_RATE_LOW, StickSlows = 0.6f, HomingSlows = 0.8f;
    const float StickStep = 1f / 30f;

    /// <summary>
    /// Goes to GetHomingPos as the reach in place of the row's own offset, which then serves only
    /// as the last resort.
    /// </summary>
    static readonly Vector3 s_Anywhere = new(999f, 0f, 999f);

    /// <summary>
    /// The end time is on the same clock as m_MoveStartTime, as their difference is the length of
    /// the movement. A type without a case, or one whose condition fails, leaves the fields as they
    /// were.
    /// </summary>
    void SetUpMove(BattleMoveData data, float endTime)
    {
        // Only offset has gone through Ahead. data.XYZ and learned have not, so cases that use
        // those bring in MoveSign themselves where the side matters.
        var (start, centre, offset, area) = (m_MoveStartPos, m_MotionCenterPos, Ahead(data.XYZ), Area);
        var (stick, learned) = (m_Input.StickInput, GetBattleMoveDataVec(data));
        float Param(int index, float fallback = 0f) => data.TryGetFloatParam(index, fallback);
        // An accele of 0 leaves m_MoveAccele untouched, so cases that give none rely on the state
        // it already has.
        void Go(Vector3 end, float accele = 0f, float step = Define.ACCELE_MOVE_STEP, ACCELE_TYPE type = ACCELE_TYPE.LINEAR)
        {
            m_MoveEndPos = end;
            if (accele != 0f)
                m_MoveAccele.Init(accele, step, endTime - m_MoveStartTime, type);
        }
        // The height is a place and not a rise: from a start at Y 2 a rise of 3 gives 5.
        void Jump(Vector3 end, float rise)
        {
            m_MoveEndPos = end;
            m_MoveHeight = start.Y + rise;
        }
        Vector3 Homing(Vector3 reach, BattleAttackData? attack, Vector3 otherwise, bool isOverRun) =>
            GetHomingPos(m_HomingTarget, data, reach, attack, otherwise, isOverRun);
        // The attack is looked up by the id of the motion here, and by the id of the movement row
        // in OfMove. Both give null when there is nothing to look in.
        BattleAttackData? OfMotion() => m_BattleMotionData is null ? null : GetAttackData(m_BattleMotionData.Id);
        BattleAttackData? OfMove() => m_BattleAttack?.GetEnableAttackData(data.Id);
        // The stick's Y drives Z, and the height is not scaled: a reach of (4, 1, 2) with the
        // stick at (0.5, -1) adds (2, 1, -2).
        Vector3 ByStick(Vector3 reach, Vector2 by) => start + new Vector3(reach.X * by.X, reach.Y, reach.Z * by.Y);

        switch (data.MoveType)
        {
            case ACCELE_TO: Go(start + offset, Fast); break;
            case ACCELE_TO_MID: Go(start + offset, Even); break;
            case ACCELE_TO_LOW: Go(start + offset, Slow); break;
            case ACCELE_TO_PARAM: Go(start + offset, Param(0, 1f)); break;
            case JUMP_TO_GROUND: Jump((start + offset).OnGround(), data.Y); break;
            // Here the row names a place in the field, not a distance from the start.
            case JUMP_TO_FIELD_GROUND: Jump(data.XYZ.OnGround(), data.Y); break;
            case JUMP_TO_MUL_STICK_GROUND: Jump(ByStick(data.XYZ, stick).OnGround(), data.Y); break;
            // The condition holds for both kinds; anyone but an enemy gets no new end.
            case ENEMY_WARP_CURRENT_POS or ENEMY_WARP_POS when this is BattleEnemy enemy: Jump(enemy.MoveTargetPos.OnGround(), data.Y); break;
            case JUMP_TO_INITIAL_POS when this is BattlePlayer player: Jump(player.InitialStagePos, data.Y); break;
            // A bullet goes by the formation place of its root, not by its own.
            case JUMP_TO_FORMATION_BASE_POS: Jump((this is BattleBullet ? RootParent : this).FormationBasePos.OnGround(), data.Y); break;

            case MUL_STICK_ACCELE: Go(ByStick(data.XYZ, stick), StickSlows, StickStep); break;
            case MUL_STICK_ACCELE_AND_HOMING:
                // Homing works only while the stick is left alone.
                Go(m_Input.IsStickInput ? ByStick(learned, stick) : Homing(learned, OfMove(), default, false), StickSlows, StickStep);
                break;
            case MUL_FLICK_ACCELE_TO: Go(ByFlick(data, this), Fast); break;
            case MUL_FLICK_ACCELE_TO_MID: Go(ByFlick(data, this), Even); break;
            case MUL_FLICK_ACCELE_TO_LOW: Go(ByFlick(data, this), Slow); break;
            case MUL_FLICK_ACCELE_TO_ROOT_PARENT: Go(ByFlick(data, RootParent), Fast); break;
            case MUL_STICK_ACCELE_AND_HOMING_VULPENNA:
                // Three ways in order: the stick, then the target, then the row's offset with its
                // Z dropped.
                Go(m_Input.IsStickInput ? ByStick(learned, stick) : m_HomingTarget != null ? Homing(learned, OfMove(), default, false)
                    : start + offset with { Z = 0f }, HomingSlows, StickStep);
                break;
            case MUL_ACCELE_AND_HOMING:
                Go(m_HomingTarget != null ? Homing(learned, OfMove(), default, false) : start + offset with { Z = 0f }, HomingSlows, StickStep);
                break;
            case MUL_STICK_ACCELE_TO_LOCK_ANGLE_BULLET_ROT:
                // Asks the root's stick, since an actor made by SetBullet has only a
                // BattleInputDummy of its own.
                Go(RootParent.m_Input.IsStickInput
                    ? ByStick(learned, RootParent.m_Input.StickInput)
                    : Homing(learned, OfMotion(), new(MoveSign * learned.X, 0f, 0f), true), Param(0, Fast));
                break;

            // ByStick gives a place, but the fallback of GetHomingPos is a distance as in the
            // other cases, so the start is taken off again.
            case ACCELE_TO_LOCK_STICK_ANGLE_LIMIT: Go(Homing(learned, OfMove(), ByStick(learned, stick) - start, false), Fast); break;
            case ACCELE_TO_LOCK_TARGET: Go(PlaceAtTarget(data, start), Fast); break;
            case ACCELE_TO_LOCK_ANGLE: Go(Homing(data.XYZ, null, default, true), Fast); break;
            case SPEED_TO_LOCK_ANGLE: Go(Homing(data.XYZ, OfMotion(), new(offset.X, 0f, 0f), true)); break;
            case JUMP_TO_LOCK_TARGET: JumpAtTarget(data, start); break;
            // Without a target the end is the start, so the actor stays where it is.
            case ACCELE_TO_LOCK_ANGLE_LIMIT: Go(m_HomingTarget != null ? Homing(learned, OfMove(), default, false) : start, Fast); break;
            case ACCELE_TO_LOCK_ANGLE_BULLET_ROT_BOW or ACCELE_TO_LOCK_ANGLE_BULLET_BOW:
                Go(Homing(learned, OfMotion(), new(MoveSign * learned.X, 0f, 0f), true), Param(0, Fast));
                break;
            case ACCELE_TO_LOCK_ANGLE_LIMIT_NO_ZERO: Go(Homing(data.XYZ, OfMotion(), new(offset.X, 0f, 0f), false), Param(0, Fast)); break;
            case ACCELE_TO_LOCK_ANGLE_TESSARD: Go(Homing(s_Anywhere, OfMotion(), new(offset.X, 0f, 0f), false), Fast); break;
            case ACCELE_TO_LOCK_ANGLE_VULPEN: Go(Homing(s_Anywhere, OfMotion(), new(offset.X, 0f, 0f), false), 1.5f); break;
            case JUMP_TO_LOCK_ANGLE: Jump(Homing(data.XYZ.OnGround(), OfMotion(), new(offset.X, 0f, 0f), false).OnGround(), data.Y); break;
            case ACCELE_TO_LOCK_ANGLE_BULLET_ROT or ACCELE_TO_LOCK_ANGLE_BULLET: Go(Homing(data.XYZ, OfMotion(), new(offset.X, 0f, 0f), true), Fast); break;
            case BOOMERANG_TO_LOCK_TARGET:
                // The end is the start itself; the far point goes to m_MoveMidPos, and INOUT
                // shapes the speed for both halves.
                Go(start, Fast, type: ACCELE_TYPE.INOUT);
                m_MoveMidPos = Homing(s_Anywhere, OfMotion(), offset.OnGround(), false);
                break;
            case ACCELE_TO_LOCK_LIMIT_ANGLE_BULLET_ROT_BOW:
                // Takes only the direction from the homing place, and the length from learned.X: a
                // direction of (0.8, 0, 0.6) and 6 give (4.8, 0, 3.6) from the start, before the
                // end is put on the ground.
                var way = (Homing(learned, OfMotion(), new(MoveSign * learned.X, 0f, 0f), true) - Node.Position).Direction();
                Go((start + way * learned.X).OnGround(), Param(0, Fast));
                m_MoveHeight = start.Y + learned.Y;
                break;

            // m_DamageMove scales each axis on its own: weight 0.5, an offset of 4 and a damage
            // move of 2 give 4.
            case MUL_DAMAGE_ACCELE_TO: Go(start + DamageMoveWeight * offset * m_DamageMove, Fast); break;
            case MUL_DAMAGE_ACCELE_TO_LOW: Go(start + DamageMoveWeight * offset * m_DamageMove, Slow); break;
            case MUL_DAMAGE_ACCELE_TO_MID:
                m_MoveAccele.Init(Even, Define.ACCELE_MOVE_STEP, endTime - m_MoveStartTime, ACCELE_TYPE.LINEAR);
                // IgnoresWeight reads m_DamageData without asking whether it is there, so it may
                // only be reached behind this check. Without damage data the end stays as it was.
                if (m_DamageData is not null)
                    m_MoveEndPos = start + (IgnoresWeight ? 1f : DamageMoveWeight) * offset * m_DamageMove;
                break;
            case AIR_DAMAGE:
                // Without a damage move the rise is a quarter. Lightness falls from 1 to 0: 2
                // seconds of damage and a start at Y 1 give (8 - 4) / 8 = 0.5, so a row height of
                // 4 at weight 1 rises 2, or 0.5 without a damage move.
                Jump((start + offset * DamageMoveWeight).OnGround(), DamageMoveWeight * Lightness * data.Y * (m_DamageMove == default ? 0.25f : 1f));
                break;
            case AIR_DAMAGE_MUL_DAMAGE:
                Jump((start + DamageMoveWeight * offset * m_DamageMove).OnGround(), DamageMoveWeight * Lightness * data.Y * m_DamageMove.Y);
                break;
            case AIR_DAMAGE_MUL_DAMAGE_NO_WEIGHT: Jump((start + offset * m_DamageMove).OnGround(), Lightness * data.Y * m_DamageMove.Y); break;
            case MOVE_TO_DAMAGE_POSITION_GROUND: Go(start.OnGround() + offset * m_DamageMove); break;

            case JUMP_TO_FIND_TARGET_AREA:
                // Without a shape the row's offset is the end.
                Jump(data.Shape is { } found ? BattleCollisionUtil.GetRandomPos(start, found, MoveSign) : (start + offset).OnGround(), data.Y);
                break;
            case JUMP_TO_FIND_TARGET_AREA_GROUND: Jump((data.Shape is { } ground ? SomewhereIn(ground, start) : start + offset).OnGround(), data.Y); break;
            case ATTACH_PARENT_BONE:
                // Whoever carries the actor comes before whoever threw it. Only the skeleton is
                // noted here; GetAndUpdateSpeedBonePos looks for the bone and listens for Rebuilt.
                var carrier = Carrier != null ? Carrier : m_ThrowParent;
                if (carrier != null)
                    m_AttachParentBoneAnime = carrier.m_Anim;
                break;

            case MOVE_TO_MOTION_CENTER: Go(centre + offset); break;
            case MOVE_TO_MOTION_CENTER_GROUND: Go(centre.OnGround() + offset); break;
            case JUMP_TO_SET_POS: Jump(m_TempPos + new Vector3(Param(0) * MoveSign, Param(1), Param(2)), data.Y); break;
            case ACCELE_TO_MOTION_CENTER_BOW: Go(centre + Ahead(learned), Slow); break;
            case ACCELE_TO_BULLET:
                // Takes the newest entry of that name, and skips those that are gone.
                var bullet = m_BulletList.FindLast(one => one != null && one.CharaName == data.TryGetStringParam(0, ""));
                Go(bullet != null
                    ? (bullet.m_MoveEndPos ?? bullet.Node.Position) + offset
                    : Node.Position + new Vector3(Param(1) * MoveSign, 0f, 0f), Param(0, Fast));
                break;

            case BEZIER_START_TO_LOCK_ANGLE or BEZIER_START_TO_LOCK_ANGLE_TARGET_GROUND: StartMoveData_Bezier(data, endTime, 1f, 1f); break;
            case BEZIER_START_ACCELE_TO_LOCK_ANGLE or BEZIER_START_ACCELE_TO_LOCK_ANGLE_TARGET_CENTER:
                StartMoveData_Bezier(data, endTime, 2f, Define.ACCELE_MOVE_STEP);
                break;
            // A rate goes in as its reciprocal, here and in the cases below: a row parameter of 2
            // becomes 0.5.
            case BEZIER_START_ACCELE_TO_LOCK_ANGLE_MID: StartMoveData_Bezier(data, endTime, 1f / Even, Define.ACCELE_MOVE_STEP); break;
            case BEZIER_START_ACCELE_TO_LOCK_ANGLE_LOW or BEZIER_START_ACCELE_TO_LOCK_ANGLE_LOW_BOW:
                StartMoveData_Bezier(data, endTime, 1f / Slow, Define.ACCELE_MOVE_STEP);
                break;
            case BEZIER_START_ACCELE_TO_LOCK_ANGLE_PARAM or BEZIER_START_ACCELE_TO_LOCK_ANGLE_PARAM_INOUT:
                StartMoveData_Bezier(data, endTime, 1f / Param(0, 1f), Define.ACCELE_MOVE_STEP);
                break;

            // The area is flat, so the Y of its centre is the Z of the field.
            case MOVE_TO_MAP_CENTER: Go(new(area.Center.X + data.X, data.Y, area.Center.Y + data.Z)); break;
            case MOVE_TO_MAP_CENTER_SIGN: Go(new(area.Center.X + offset.X, data.Y, area.Center.Y + data.Z)); break;
            case MOVE_TO_CURRENT_X_MAP_Z_CENTER: Go(new(Node.Position.X + offset.X, data.Y, area.Center.Y + data.Z)); break;
            case MOVE_TO_MAP_Z_CENTER: Go(new Vector3(PlaceInPicture(data, area), 0f, area.Center.Y) + offset); break;
            case MOVE_TO_SET_POS: Go(m_TempPos + data.XYZ); break;
            case ACCELE_TO_MAP_CENTER: Go(new Vector3(area.Center.X, 0f, 0f) + offset, Param(0, Fast)); break;
            case MOVE_TO_CAMERA_X_CENTER: Go(new Vector3(Battle.BattleCamera.Node.Position.X, 0f, Node.Position.Z) + offset); break;

            case LIRADUNE_FALL:
                // Goes on with the present speed, but no farther than the target: a speed of 10
                // for 0.5 seconds is 5, cut to 3 if the target is 3 away. Without a target the
                // distance is 0 and the actor stays.
                var path = m_Speed * (endTime - m_MoveStartTime);
                var distance = m_HomingTarget == null ? 0f : Vector3.Distance(Node.Position, m_HomingTarget.GetHomingTargetPos(Node.Position, 0));
                Go(start + (path.Length() > distance ? path.Direction() * distance : path));
                break;
            case DRAGOON_JUMP_WARP:
                // Stops short of the target by the row's offset and keeps its own height.
                // IsBelowAhead has already ruled out a missing target, which is what the ! relies
                // on.
                Go(!IsBelowAhead ? Node.Position
                    : new(m_HomingTarget!.Node.Position.X - offset.X, Node.Position.Y,
                        data.TryGetStringParam(0, "") == Define.HOMING_POSITION_Z ? m_HomingTarget.Node.Position.Z : Node.Position.Z));
                break;
            case DRAGOON_JUMP_HOMING:
                // This end holds unless the next line finds a target below and ahead and replaces
                // it.
                Go(centre.OnGround() + offset);
                if (IsBelowAhead && (m_HomingTarget!.GetHomingTargetPos(Node.Position, 0) - Node.Position).Direction() is { Y: < 0f } down)
                    Go(Node.Position + down * (Node.Position.Y / -down.Y));
                break;
            case FERRISA_ACCELE2:
                var (top, rise, speed, time) = (Param(0, 1f), Param(1, 1f), m_Speed.Length(), endTime - m_MoveStartTime);
                // The time still needed to reach top speed, but no longer than the movement. With
                // top 10, rise 2 and speed 5 it is (1 - 0.5) * 2 = 1 second.
                var rising = Math.Min((1f - speed / top) * rise, time);
                // The stretch at top speed plus the stretch of even acceleration. With those
                // numbers and 3 seconds: 10 * 2 + 5 * 1 + 0.5 * 5 * 1 = 27.5.
                Go(start + m_Speed.Direction() * (top * (time - rising) + speed * rising + 0.5f * (top / rise) * rising * rising));
                break;
            case MOVE_TO_ROOT_PARENT: Go(PlaceAtRoot(data, offset)); break;
            case MOVE_TO_ROOT_PARENT_JUMP:
                // When the root is not active, only X is replaced, by a place one screen width
                // beyond the camera's middle.
                Jump(PlaceAtRoot(data, offset).OnGround() with { X = RootParent.IsActiveAndEnabled
                    ? PlaceAtRoot(data, offset).X : Battle.BattleCamera.Node.Position.X + Define.ONE_SCREEN_MAP_WIDTH }, data.Y);
                break;
            case SATELLITE_TO_ROOT_PARENT:
                (m_BattleSatellite ??= new()).Init(Param(0, 1f), Param(1));
                // Moves the node at once instead of setting an end, so the satellite must have its
                // lap time and angle first.
                Node.LocalPosition += GetSpeed(data.MoveType, data.MoveParam, m_ModeTime, 0f);
                break;
        }
    }

    /// <summary>Whoever has been in the air for long no longer flies so high.</summary>
    float Lightness => Math.Max((8f - (m_DamageTotalTime + 2f * m_MoveStartPos.Y)) * 0.125f, 0f);

    /// <summary>
    /// Either the hit itself or the attacker's skill can set the flag; no skill counts as not set.
    /// Needs m_DamageData, so check that before asking.
    /// </summary>
    bool IgnoresWeight => m_DamageData!.Characteristic.HasFlag(ATTACK_CHARACTERISTIC.NO_WEIGHT_AND_IGNORE_WEIGHT_MOVE)
        || m_DamageAttackerSkill?.Characteristic.HasFlag(ATTACK_CHARACTERISTIC.NO_WEIGHT_AND_IGNORE_WEIGHT_MOVE) == true;

    /// <summary>The target is lower, and on the side that one looks to.</summary>
    bool IsBelowAhead => m_HomingTarget != null && m_HomingTarget.Node.Position is var place
        && place.Y < Node.Position.Y && (place.X - Node.Position.X) * MoveSign > 0f;

    Vector3 ByFlick(BattleMoveData data, BattleCharacterBase leader)
    {
        // An actor without buffs gets 0, which leaves only the row's height; NORANGE puts 1 in its
        // place.
        var reach = leader.m_Buff?.GetBuffParamSum(BUFF_ID.DASH_CANCEL, 1f) ?? 0f;
        if (data.TryGetStringParam(0, "") == Define.NORANGE)
            reach = 1f;
        // The purse counts in a race, whatever the row says.
        if (leader is BattlePlayer player && Battle.IsOsd && player.PvpCtrl != null)
            reach = player.PvpCtrl.GetDashRange(reach);
        // The flick and the reach are the leader's, but the way starts from this actor's own
        // start.
        var flick = leader.m_Input.FlickInput;
        return m_MoveStartPos + new Vector3(reach * data.X * flick.X, data.Y, reach * data.Z * flick.Y);
    }

    Vector3 SomewhereIn(BattleShape shape, Vector3 centre) =>
        Battle.IsCoop && RootParent.HasBuff(BUFF_ID.BOSS)
            ? BattleCollisionUtil.GetRandomPosForCoop(RootParent, centre, shape, MoveSign)
            : BattleCollisionUtil.GetRandomPos(centre, shape, MoveSign);

    float PlaceInPicture(BattleMoveData data, Rect area)
    {
        var camera = Battle.BattleCamera;
        // While the camera moves and the row asks for it, the camera's goal counts. Otherwise the
        // actor's own X is held inside the area less the camera's margins: in an area from 0 to 20
        // with margins of 3, X 19 becomes 17. The left edge is applied last, so it wins when both
        // cannot be kept.
        return data.TryGetStringParam(0, "") == Define.CAMERA_MOVE_END_POS_CENTER && camera.IsMove ? camera.MoveEndPos.X
            : Math.Max(Math.Min(Node.Position.X, area.XMax - camera.LimitOffsetButtomRight.X), area.X + camera.LimitOffsetTopLeft.X);
    }

    /// <summary>Beside the root where the row names no number for an axis.</summary>
    Vector3 PlaceAtRoot(BattleMoveData data, Vector3 offset)
    {
        var place = m_MotionCenterPos;
        var beside = RootParent.Node.Position + offset;
        for (var axis = 0; axis < 3; axis++)
            if (data.TryGetFloatParam(axis, 0f) == 0f)
                place[axis] = beside[axis];
        return place;
    }

    Vector3 PlaceAtTarget(BattleMoveData data, Vector3 start)
    {
        // Without a target the row's parameters are the distance, not its XYZ.
        if (m_HomingTarget == null)
            return start + new Vector3(data.TryGetFloatParam(0, 0f) * MoveSign, data.TryGetFloatParam(1, 0f), data.TryGetFloatParam(2, 0f));
        var (target, word) = (m_HomingTarget, data.TryGetStringParam(0, ""));
        var place = target.Node.Position;
        if (data.MoveParam == Define.AUTO_OFFSET_FOR_TARGET)
            place = place.OnGround() with { X = place.X - (target.BodyCollider?.BodySize ?? target.DamageBodySize) / 2f * MoveSign * (data.X > 0f ? -1f : 1f) };
        else if (word == Define.AUTO_OFFSET_FOR_TARGET_DAMAGE_CENTER)
            place = GetHomingTargetDamageMovePosition();
        else
            place.Y = word == Define.AUTO_OFFSET_FOR_TARGET_DAMAGE_HEAD ? place.Y + target.MiniHpHeight : 0f;
        return place + Ahead(data.XYZ);
    }

    void JumpAtTarget(BattleMoveData data, Vector3 start)
    {
        m_MoveHeight = start.Y + data.Y;
        if (m_HomingTarget == null)
        {
            // Without a target it jumps one unit ahead.
            m_MoveEndPos = start + Vector3.UnitX * MoveSign;
            return;
        }
        var (target, word, isAuto) = (m_HomingTarget, data.TryGetStringParam(0, ""), data.MoveParam == Define.AUTO_OFFSET_FOR_TARGET);
        // When the whole MoveParam is a number, it is a height above the target's position;
        // otherwise the offset starts at zero.
        var offset = float.TryParse(data.MoveParam, NumberStyles.Float, CultureInfo.InvariantCulture, out var height) ? new Vector3(0f, height, 0f) : default;
        if (isAuto || word == Define.AUTO_OFFSET_FOR_TARGET_DAMAGE_CENTER)
        {
            offset = Ahead(data.XYZ).OnGround();
            // The jump grows with the target's body, but the limit holds before the start height
            // is added. For the damage centre only this height matters, as its end below does not
            // use the offset.
            m_MoveHeight = start.Y + Math.Min(Define.AUTO_OFFSET_JUMP_LIMIT, data.Y + target.BodyHeight);
        }
        if (word == Define.END_POSITION_Y_ZERO)
            offset.X = data.TryGetFloatParam(0, 0f) * MoveSign;
        // The first fitting choice wins, so the automatic offset outranks the words. The first
        // kind lands on the ground, while the others keep the height they work out.
        m_MoveEndPos = isAuto || word == Define.END_POSITION_Y_ZERO ? (target.Node.Position + offset).OnGround()
            : word == Define.AUTO_OFFSET_FOR_TARGET_DAMAGE_CENTER ? GetHomingTargetDamageMovePosition()
                + new Vector3(data.TryGetFloatParam(0, 0f) * MoveSign, data.TryGetFloatParam(1, 0f), data.TryGetFloatParam(2, 0f))
            : word == Define.HOMING_TARGET_POS ? target.GetHomingTargetPos(Node.Position, MoveSign) + Ahead(data.XYZ)
            : target.Node.Position + offset;
    }
}
