/*
 * Answers the speed that an actor needs in the current frame, by movement type. Many types in
 * GetSpeed work out a place from the start, the goal and how far the movement has come, and divide
 * the distance by the frame time; others build on the stick, m_Speed, damage or a bone. The row
 * stored by StartMoveData must be there, or the answer is zero. Asking is not free of effects:
 * some types write m_MoveEndPos, the curve's last point or m_Speed. CheckUpdateSpdVector scales a
 * finished speed by what slows the actor.
 */
using static Tomoshibi.BattleDefine.BattleMoveType;

namespace Tomoshibi;

/// <summary>
/// How fast somebody moves in a frame. Most movements know where the actor ought to be by now, and answer the speed that brings him there: whatever
/// pushed him aside or held him up, the next frame puts right.
/// </summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Small but not zero, so a stick pushed straight at a wall still has a direction.
    /// </summary>
    const float AtWall = 0.01f;
    /// <summary>
    /// Rows give some values per thirtieth of a second; this turns them into values that fit any
    /// frame time.
    /// </summary>
    const float FramesASecond = 30f;

    public Vector3 GetSpeed(BattleMoveType type, string? param, float modeTime, float DeltTime)
    {
        if (m_BattleMoveData is not { } row)
            return default;
        var (here, time, offset) = (Node.Position, DeltTime, Ahead(row.XYZ));
        // The speed that covers the distance in exactly this frame: 1 away with 0.1 seconds gives
        // 10. Each use rules out a time of zero first, since it divides by it.
        Vector3 Reach(Vector3 place) => (place - here) / time;
        Vector3 Steer(Vector3 goal)
        {
            var way = goal - here;
            var speed = way.Direction() * row.XYZ;
            // Keeps each axis from shooting past the goal. With 0.1 to go, a speed of 6 and a
            // thirtieth of a second, only 3 is needed, so 3 is taken and the goal is met.
            for (var axis = 0; axis < 3; axis++)
                if (time > 0f && way[axis] != 0f && speed[axis] / (way[axis] / time) > 1f)
                    speed[axis] = way[axis] / time;
            return speed;
        }

        switch (type)
        {
            case SPEED: return offset;
            case ADD: return m_Speed + offset * time;
            // A factor of 0.9 holds for a thirtieth of a second. At sixty frames each one takes
            // 0.9 to the power of 0.5, about 0.949, and two together make 0.9 again.
            case MUL: return m_Speed * new Vector3(MathF.Pow(row.X, FramesASecond * time),
                MathF.Pow(row.Y, FramesASecond * time), MathF.Pow(row.Z, FramesASecond * time));

            // The stick's Y becomes Z on the ground. Here its length counts, while ByStick uses
            // only its direction.
            case MUL_STICK: return new(m_Input.StickInput.X * row.X, 0f, m_Input.StickInput.Y * row.Z);
            case MUL_FLICK: return new(m_Input.FlickInput.X * row.X, 0f, m_Input.FlickInput.Y * row.Z);
            case MUL_STICK_SPEED: return ByStick(row, m_Input.StickInput, Spd);
            case MUL_ANALOG_STICK_SPEED: return ByStick(row, m_Input.StickInput, Spd * m_Input.StickInput.Length());
            // Without stick input the actor walks on the way it faces.
            case MUL_STICK_SPEED_AUTO_ADVANCE_DOMIVAR_XMAS: return ByStick(row, m_Input.IsStickInput ? m_Input.StickInput : new(MoveSign, 0f), Spd);

            case ACCELE_TO or ACCELE_TO_MID or ACCELE_TO_LOW or ACCELE_TO_PARAM or MUL_STICK_ACCELE
                or MUL_STICK_ACCELE_AND_HOMING or MUL_FLICK_ACCELE_TO or MUL_FLICK_ACCELE_TO_MID or MUL_FLICK_ACCELE_TO_LOW
                or ACCELE_TO_LOCK_STICK_ANGLE_LIMIT or ACCELE_TO_LOCK_TARGET or ACCELE_TO_LOCK_ANGLE
                or ACCELE_TO_LOCK_ANGLE_LIMIT or ACCELE_TO_LOCK_ANGLE_BULLET_ROT_BOW or ACCELE_TO_LOCK_ANGLE_BULLET_BOW
                or MUL_DAMAGE_ACCELE_TO or MUL_DAMAGE_ACCELE_TO_MID or MUL_DAMAGE_ACCELE_TO_LOW
                or ACCELE_TO_LOCK_ANGLE_LIMIT_NO_ZERO or ACCELE_TO_LOCK_ANGLE_TESSARD or ACCELE_TO_LOCK_ANGLE_VULPEN
                or ACCELE_TO_MOTION_CENTER_BOW or ACCELE_TO_BULLET or ACCELE_TO_LOCK_ANGLE_BULLET_ROT
                or ACCELE_TO_LOCK_ANGLE_BULLET or ACCELE_TO_MAP_CENTER or MUL_FLICK_ACCELE_TO_ROOT_PARENT
                or MUL_STICK_ACCELE_AND_HOMING_VULPENNA or MUL_ACCELE_AND_HOMING or MUL_STICK_ACCELE_TO_LOCK_ANGLE_BULLET_ROT:
                return m_MoveEndPos is not { } end ? default
                    : time <= 0f ? modeTime <= 0f ? (end - here).Direction() : default
                    : Reach(Vector3.Lerp(m_MoveStartPos, end, Math.Min(m_MoveAccele.CurrentRate, 1f)));

            case ENEMY_WARP_CURRENT_POS or ENEMY_WARP_POS or SPEED_TO_LOCK_ANGLE or MOVE_TO_MOTION_CENTER
                or MOVE_TO_MOTION_CENTER_GROUND or MOVE_TO_DAMAGE_POSITION_GROUND or MOVE_TO_CAMERA_X_CENTER
                or DRAGOON_JUMP_WARP or DRAGOON_JUMP_HOMING or MOVE_TO_ROOT_PARENT:
                return time <= 0f || m_MoveEndPos is not { } goal ? default : Reach(Vector3.Lerp(m_MoveStartPos, goal, ShareOf(row, modeTime)));

            case JUMP_TO_GROUND or JUMP_TO_FIELD_GROUND or JUMP_TO_MUL_STICK_GROUND or JUMP_TO_INITIAL_POS
                or JUMP_TO_FORMATION_BASE_POS or JUMP_TO_LOCK_TARGET or AIR_DAMAGE or AIR_DAMAGE_MUL_DAMAGE
                or AIR_DAMAGE_MUL_DAMAGE_NO_WEIGHT or JUMP_TO_FIND_TARGET_AREA or JUMP_TO_FIND_TARGET_AREA_GROUND
                or JUMP_TO_LOCK_ANGLE or JUMP_TO_SET_POS or ACCELE_TO_LOCK_LIMIT_ANGLE_BULLET_ROT_BOW
                or MOVE_TO_ROOT_PARENT_JUMP:
                return time <= 0f || m_MoveEndPos is not { } landing ? default : Reach(PlaceOnArc(landing, ShareOf(row, modeTime)));

            case MUL_DAMAGE: return m_DamageData is null ? default : DamageMoveWeight * offset * m_DamageMove;
            case MUL_DAMAGE_NO_WEIGHT: return m_DamageData is null ? default : offset * m_DamageMove;
            // The push follows m_DamageVector, so the row's values are not mirrored by MoveSign as
            // in the two cases above.
            case MUL_DAMAGE_POS_VECTOR: return row.XYZ * m_DamageMove * m_DamageVector;

            case ATTACH_PARENT_BONE: return GetAndUpdateSpeedBonePos(time, m_AttachParentBoneAnime, row.MoveParam, row.XYZ, true);
            case ATTACH_POSITION_BONE: return GetAndUpdateSpeedBonePos(time, m_Anim, row.MoveParam, row.XYZ, false);
            // No offset is passed, because this row's Y is the height that EndMoveData sets at the
            // end.
            case ATTACH_POSITION_BONE_END_Y: return GetAndUpdateSpeedBonePos(time, m_Anim, row.MoveParam, default, false);
            case ATTACH_BULLET_BONE:
                // The last bullet of that name is taken, while ChooseHomingTarget takes the first.
                // Parameter 0 is the bullet's name and parameter 1 goes on as the bone.
                var bullet = m_BulletList.FindLast(one => one != null && one.CharaName == row.TryGetStringParam(0, ""));
                return bullet == null ? default : GetAndUpdateSpeedBonePos(time, bullet.m_Anim, row.TryGetStringParam(1, ""), row.XYZ, true);
            case ATTACH_ROOT_PARENT_GROUND_POSITION: return time <= 0f || RootParent == null ? default : Reach(RootParent.Node.Position.OnGround());

            // The curve's last point moves along with the target in every call. When the target is
            // gone, the same type falls to the case below and flies on to the last known end.
            case BEZIER_START_ACCELE_TO_LOCK_ANGLE_TARGET_CENTER when m_HomingTarget != null && m_BezierPoints is { Count: > 0 } points:
                m_MoveEndPos = points[^1] = MiddleOf(m_HomingTarget);
                return OnCurve();
            case BEZIER_START_TO_LOCK_ANGLE or BEZIER_START_TO_LOCK_ANGLE_TARGET_GROUND or BEZIER_START_ACCELE_TO_LOCK_ANGLE
                or BEZIER_START_ACCELE_TO_LOCK_ANGLE_MID or BEZIER_START_ACCELE_TO_LOCK_ANGLE_LOW
                or BEZIER_START_ACCELE_TO_LOCK_ANGLE_TARGET_CENTER or BEZIER_START_ACCELE_TO_LOCK_ANGLE_PARAM
                or BEZIER_START_ACCELE_TO_LOCK_ANGLE_PARAM_INOUT or BEZIER_MOTION_CENTER or BEZIER_END_POS
                or BEZIER_START_ACCELE_TO_LOCK_ANGLE_LOW_BOW:
                return OnCurve();

            case BOOMERANG_TO_LOCK_TARGET:
                if (m_MoveEndPos is not { } home)
                    return default;
                if (time <= 0f)
                    return modeTime <= 0f ? (home - here).Direction() : default;
                // The first half of the rate leads out to m_MoveMidPos, the second half home. A
                // rate of 0.25 is halfway out and 0.75 halfway back.
                var rate = Math.Min(m_MoveAccele.CurrentRate, 1f);
                return Reach(rate >= 0.5f ? Vector3.Lerp(m_MoveMidPos, home, (rate - 0.5f) * 2f) : Vector3.Lerp(m_MoveStartPos, m_MoveMidPos, 2f * rate));

            case SPEED_TO_CURRENT_LOCK_ANGLE: return m_HomingTarget == null ? default : Steer(MiddleOf(m_HomingTarget));
            case SPEED_TO_CURRENT_LOCK_LIMIT_ANGLE: return SteerSlowly(row);
            case PVP_WARP when Battle.PvpManager != null:
                // Asked anew in every call, so the goal may move. Without a manager the type ends
                // in the default case and stands still.
                m_MoveEndPos = Battle.PvpManager.GetWarpPos(this);
                return Steer(m_MoveEndPos.Value);

            case LIRADUNE_JUMP:
                var gap = (m_HomingTarget != null ? m_HomingTarget.Node.Position : here) - here;
                // The speed shrinks with the distance. With a row value of 6 and a thirtieth of a
                // second, a tenth of the gap closes in each frame. Without a target the gap, and
                // so the speed, is zero.
                var closing = gap.Direction() * row.XYZ * gap.Length() * 0.5f;
                return gap.Length() < closing.Length() * time ? default : closing;
            case LIRADUNE_FALL:
                // Keeps falling at the same speed until the actor is as far from its start as the
                // goal is, then stops.
                return m_MoveEndPos is { } end2
                    && Vector3.DistanceSquared(m_MoveStartPos, here) < Vector3.DistanceSquared(m_MoveStartPos, end2) ? m_Speed : default;
            case FERRISA_ACCELE or FERRISA_ACCELE2:
                // The first type never starts below the row's own speed; the second builds only on
                // the speed it already has.
                return Hasten(row, type == FERRISA_ACCELE && m_Speed.LengthSquared() <= offset.LengthSquared() ? offset : m_Speed, time);

            case MOVE_TO_THROW_PARENT: return Follow(m_ThrowParent);
            case MOVE_TO_TRACKING_ROOT_PARENT: return Follow(RootParent);
            // Stored in m_Speed at once, so the next call starts from the turned speed and does
            // not turn it back.
            case BOUND_IN_SCREEN: return m_Speed = Rebound(row.TryGetStringParam(0, ""));
            case SATELLITE_TO_ROOT_PARENT:
                var orbit = RootParent.Node.Position + (m_BattleSatellite?.Current ?? default) * offset;
                // With no frame time the bare distance is the answer, not divided.
                return time > 0f ? Reach(orbit) : orbit - here;
            default: return default;
        }

        Vector3 OnCurve()
        {
            // Both the points and the goal are needed. At a rate of 1 the goal itself is used, so
            // the end is exact.
            if (m_BezierPoints is not { Count: > 0 } curve || m_MoveEndPos is not { } last)
                return default;
            if (time <= 0f)
                return modeTime <= 0f && curve.Count > 1 ? (curve[1] - curve[0]).Direction() : default;
            return Reach(m_MoveAccele.CurrentRate >= 1f ? last : GetBezierPoint(m_MoveAccele.CurrentRate, curve));
        }

        // Takes a share of what is left of the way, not of the way from the start: 8 apart at a
        // share of 0.25 closes 2 in this frame. At a share of 1 the actor sits on the parent's
        // point, which turns with the parent.
        Vector3 Follow(BattleCharacterBase? parent) =>
            parent == null || time <= 0f ? default : (parent.Node.TransformPoint(row.XYZ) - here) * ShareOf(row, modeTime) / time;
    }

    static Vector3 MiddleOf(BattleCharacterBase target) => target.Node.Position + new Vector3(0f, target.BodyHeight, 0f);

    /// <summary>How much of the window has passed.</summary>
    float ShareOf(BattleMoveData row, float modeTime)
    {
        // Both times are on the same clock: a window from 0.5 to 1 is half over at 0.75. One
        // without length counts as finished, which also avoids dividing by zero.
        var length = EndOf(row) - m_MoveStartTime;
        return length > 0f ? Math.Min((modeTime - m_MoveStartTime) / length, 1f) : 1f;
    }

    /// <summary>From the start over the highest point to the end.</summary>
    Vector3 PlaceOnArc(Vector3 end, float share)
    {
        var (from, rise) = (m_MoveStartPos.Y, m_MoveHeight - m_MoveStartPos.Y);
        // Twice the rise is the slope for a goal at the very height of the peak. A goal level with
        // the start or lower needs a steeper one to still touch m_MoveHeight. From 0 over 2 down
        // to -6 the slope is 4 + 8 = 12, and the height 12s - 18s² peaks at 2 when a third has
        // passed.
        var slope = 2f * rise;
        if (rise != 0f && (from - end.Y) / rise >= 0f)
            slope += 0.5f * rise * MathF.Sqrt(16f * (from - end.Y) / rise + 16f);
        var place = Vector3.Lerp(m_MoveStartPos, end, share);
        // The square term makes up the difference, so a share of 1 gives the end's height whatever
        // the slope. With no rise the actor leaves level and curves to the end.
        return share >= 1f ? end : place with { Y = from + slope * share + (end.Y - from - slope) * share * share };
    }

    /// <summary>Along a wall one walks as fast as anywhere.</summary>
    Vector3 ByStick(BattleMoveData row, Vector2 stick, float speed)
    {
        // Pushing into a wall shrinks that axis before the length is evened out. At the top wall
        // (0.7, 0.7) becomes (0.7, 0.01), whose direction is almost (1, 0), so the full speed goes
        // along the wall.
        stick.Y = IsOldTopWall && stick.Y > 0f ? AtWall : IsOldBottomWall && stick.Y < 0f ? -AtWall : stick.Y;
        stick.X = IsOldLeftWall && stick.X < 0f ? -AtWall : IsOldRightWall && stick.X > 0f ? AtWall : stick.X;
        var way = stick.Direction() * speed * Define.MOVE_SPEED;
        return new(way.X * row.X, 0f, way.Y * row.Z);
    }

    /// <summary>Turns towards the target by so many degrees a second at most.</summary>
    Vector3 SteerSlowly(BattleMoveData row)
    {
        var ahead = new Vector3(MoveSign, 0f, 0f);
        var course = m_Speed == default ? ahead : m_Speed;
        // Without a target it flies straight on with the speed it has.
        if (m_HomingTarget == null)
            return course;
        var way = MiddleOf(m_HomingTarget) - Node.Position;
        if (way == default)
            way = ahead;
        var level = course.OnGround().Direction();
        // One exactly behind is as far to the left as to the right.
        if (AngleBetween(way.OnGround(), level) >= 179f)
            way += new Vector3(-level.Z, 0f, level.X);
        // The default of 3 degrees per thirtieth makes 90 degrees a second.
        var (angle, most) = (AngleBetween(way, course), row.TryGetFloatParam(0, 3f) * FramesASecond * GameDeltaTime);
        // With 60 degrees to go and 3 allowed, a twentieth of the turn is made; within the limit
        // it looks straight at the target. The old speed gives only the direction, and the row
        // gives the size for each axis.
        return (angle < most ? way.Direction() : Turned(course.Direction(), way.Direction(), most / angle)) * row.XYZ;
    }

    /// <summary>
    /// Rounding can carry the product just past 1, where Acos has no answer, hence the clamp.
    /// </summary>
    static float AngleBetween(Vector3 a, Vector3 b) => MathUtil.ToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(a.Direction(), b.Direction()), -1f, 1f)));

    /// <summary>
    /// Blends two unit directions along the arc between them, so the result keeps length 1 and the
    /// angle grows evenly: a third of 90 degrees is 30.
    /// </summary>
    static Vector3 Turned(Vector3 from, Vector3 to, float share)
    {
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(from, to), -1f, 1f));
        var sine = MathF.Sin(angle);
        // A sine near zero would blow up the division. That is the case when both directions
        // agree, and then the goal is the answer.
        return sine < 1e-4f ? to : (from * MathF.Sin((1f - share) * angle) + to * MathF.Sin(share * angle)) / sine;
    }

    /// <summary>Gains speed up to the most that the row allows.</summary>
    Vector3 Hasten(BattleMoveData row, Vector3 speed, float time)
    {
        const float resting = 0.1f;
        var (top, rise, length) = (row.TryGetFloatParam(0, 0f), row.TryGetFloatParam(1, 0f), speed.Length());
        // A speed of zero has no direction to grow in, and without both parameters there is no
        // gain to work out.
        if (top <= 0f || rise <= 0f || length == 0f)
            return speed;
        if (length > top)
            return speed.Direction() * top;
        // The second type leaves an almost resting actor at rest.
        if (row.MoveType == FERRISA_ACCELE2 && length <= resting)
            return speed;
        // Parameter 1 is the time from rest to the top: 10 in 2 seconds adds 5 a second, so 3
        // becomes 3.5 after 0.1 seconds. The second type may pass the top for one call, and the
        // check above cuts it in the next.
        return speed.Direction() * Math.Min(top / rise * time + length, row.MoveType == FERRISA_ACCELE ? top : float.MaxValue);
    }

    /// <summary>Comes back from the picture's edges, or from walls, or from both.</summary>
    Vector3 Rebound(string where)
    {
        const float ceiling = 3f, side = 4f;
        // One name means walls only, another walls and edges, and anything else edges only.
        var (meetsWalls, meetsEdges, speed, here, area, camera) = (where is Define.WALL_ONLY_BOUND or Define.WALL_BOUND,
            where != Define.WALL_ONLY_BOUND, m_Speed, Node.Position, Area, Battle.BattleCamera);
        // Turns only a speed that still leads outwards. An actor that is beyond the edge for
        // another frame keeps its way back instead of being flipped again.
        static float Turned(float speed, bool isLow, bool isHigh) => (speed < 0f && isLow) || (speed > 0f && isHigh) ? -speed : speed;
        if (meetsEdges)
        {
            speed.Y = Turned(speed.Y, here.Y <= 0f, here.Y >= ceiling);
            // The area lies on the ground, so its Y range bounds the actor's Z.
            speed.Z = Turned(speed.Z, here.Z <= area.Y, here.Z >= area.YMax);
        }
        if (meetsWalls)
            speed.Z = Turned(speed.Z, IsOldBottomWall, IsOldTopWall);
        if (meetsEdges)
        {
            speed.X = Turned(speed.X, here.X <= area.X, here.X >= area.XMax);
            // The picture's sides move with the camera, so they are tested apart from the area's
            // fixed ones.
            speed.X = Turned(speed.X, here.X <= camera.GetScreenSide(-side), here.X >= camera.GetScreenSide(side));
        }
        if (meetsWalls)
            speed.X = Turned(speed.X, IsOldLeftWall, IsOldRightWall);
        return speed;
    }

    /// <summary>What holds an actor back on the ground. True when anything does.</summary>
    public virtual bool CheckUpdateSpdVector(Vector3 spd, ref Vector3 resSpd)
    {
        var factor = 1f;
        // Buffs count only outside events and while time runs; the ground's adhesion below does
        // not ask for that.
        var (isRunning, isSwitching) = (!Battle.IsEvent && Battle.GameDeltTime > 0f, IsSwitchIn);
        if (m_Buff is { } buffs && isRunning)
        {
            // These two hold only on the ground, and not while switching in. ALL_SLOW works in the
            // air too, except during upper damage.
            if (!IsAir && !isSwitching)
                factor *= buffs.GetBuffParamMul(BUFF_ID.SLOW) * buffs.GetBuffParamMul(BUFF_ID.SPIDER_SLOW);
            if (!IsUpperDamage)
                factor *= buffs.GetBuffParamMul(BUFF_ID.ALL_SLOW);
        }
        if (BodyCollider is { } body && !MathUtil.IsNear(body.AdhesionSum, 1f) && IsCommon && !IsAir && !isSwitching)
            factor *= body.AdhesionSum;
        // Written even when nothing slows the actor. A slow of 0.5 on ground of 0.8 leaves 0.4 of
        // X and Z; Y stays whole, so jumps and falls keep their height and timing.
        resSpd = new(spd.X * factor, spd.Y, spd.Z * factor);
        return factor != 1f;
    }
}
