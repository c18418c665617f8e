/*
 * Builds the control points of a Bezier curve and works out places on it. StartMoveData_Bezier
 * starts the acceleration, gathers the points in m_BezierPoints from the start position and the
 * rows that follow, and leaves the last one in m_MoveEndPos. GoalOfCurve gives the place that some
 * of those rows count from. GetBezierPoint turns a share of the way into a place, with weights
 * from BinomialCoefficient.
 */
using System.Runtime.InteropServices;
using static Tomoshibi.BattleDefine.BattleMoveType;

namespace Tomoshibi;

/// <summary>Curves through points that the next rows of the movement name.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Degrees between two neighbouring legs of the curve as seen on the screen.
    /// </summary>
    const float SharpestTurn = 155f;

    public void StartMoveData_Bezier(BattleMoveData data, float moveEndTime, float accele, float step)
    {
        // The goal is not a point of the curve by itself; it enters only through BEZIER_END_POS
        // rows.
        var goal = GoalOfCurve(data);
        m_MoveAccele.Init(accele, step, moveEndTime - m_MoveStartTime,
            data.MoveType == BEZIER_START_ACCELE_TO_LOCK_ANGLE_PARAM_INOUT ? BattleAcceleFlip.ACCELE_TYPE.INOUT : BattleAcceleFlip.ACCELE_TYPE.LINEAR);
        // The list is kept and refilled for each curve, so whoever holds on to it sees the points
        // change.
        var points = m_BezierPoints ??= [];
        points.Clear();
        points.Add(m_MoveStartPos);
        var (centre, flick) = (Area.Center, m_Input.FlickInput);
        // Walks on until GetNextMove gives null. Rows of other kinds add no point, but do not end
        // the walk.
        for (var row = GetNextMove(data); row is not null; row = GetNextMove(row))
            switch (row.MoveType)
            {
                case BEZIER_MOTION_CENTER: points.Add(m_MotionCenterPos + Ahead(row.XYZ)); break;
                case BEZIER_MOTION_CENTER_FLICK_STICK: points.Add(m_MotionCenterPos + new Vector3(row.X * flick.X, row.Y, row.Z * flick.Y)); break;
                case BEZIER_END_POS: points.Add(goal + Ahead(row.XYZ)); break;
                case BEZIER_END_POS_MAP_CENTER: points.Add(new(centre.X + row.X, row.Y, centre.Y + row.Z)); break;
                case BEZIER_END_POS_MAP_CENTER_SIGN: points.Add(new(centre.X + row.X * MoveSign, row.Y, centre.Y + row.Z)); break;
                case BEZIER_END_POS_CAMERA_X_CENTER_SIGN:
                    points.Add(new(Battle.BattleCamera.Node.Position.X + row.X * MoveSign, row.Y, Node.Position.Z + row.Z));
                    break;
            }
        if (data.MoveType == BEZIER_START_ACCELE_TO_LOCK_ANGLE_TARGET_CENTER)
            SetBezierPosLimitAngle(points, SharpestTurn);
        // The start is in the list in any case, so without further rows the curve ends where it
        // begins.
        m_MoveEndPos = points[^1];
    }

    Vector3 GoalOfCurve(BattleMoveData data)
    {
        var attack = m_BattleMotionData is null ? null : GetAttackData(m_BattleMotionData.Id);
        switch (data.MoveType)
        {
            case BEZIER_START_TO_LOCK_ANGLE_TARGET_GROUND: return m_HomingTarget != null ? m_HomingTarget.Node.Position : Node.Position + data.XYZ;
            // Without a target this kind falls through to the default below.
            case BEZIER_START_ACCELE_TO_LOCK_ANGLE_TARGET_CENTER when m_HomingTarget != null: return MiddleOf(m_HomingTarget);
            case BEZIER_START_ACCELE_TO_LOCK_ANGLE_LOW_BOW:
                var reach = GetBattleMoveDataVec(data);
                return GetHomingPos(m_HomingTarget, data, reach, attack, new(MoveSign * reach.X, 0f, 0f), false);
            default: return GetHomingPos(m_HomingTarget, data, attack, new(data.X * MoveSign, 0f, 0f), false);
        }
    }

    public static Vector3 GetBezierPoint(float t, List<Vector3> points) => GetBezierPoint(t, CollectionsMarshal.AsSpan(points));

    public static Vector3 GetBezierPoint(float t, ReadOnlySpan<Vector3> points)
    {
        // The share is held between 0 and 1, so the curve does not run past its ends. Three points
        // at a share of 0.5 weigh 0.25, 0.5 and 0.25; an empty list gives zero.
        var (share, degree, sum) = (Math.Clamp(t, 0f, 1f), points.Length - 1, Vector3.Zero);
        for (var i = 0; i <= degree; i++)
            sum += points[i] * (float)(BinomialCoefficient(degree - i, degree) * Math.Pow(share, i) * Math.Pow(1f - share, degree - i));
        return sum;
    }

    /// <summary>Not by factorials, which soon leave every whole number behind.</summary>
    public static double BinomialCoefficient(int i, int n)
    {
        // Multiplies and divides in turn, over the shorter side: 3 of 5 takes two steps, 1 to 5 to
        // 10.
        var ways = 1d;
        for (var k = 1; k <= Math.Min(i, n - i); k++)
            ways = ways * (n - k + 1) / k;
        return ways;
    }

    /// <summary>A curve that would turn back on the screen becomes a straight line.</summary>
    public static void SetBezierPosLimitAngle(List<Vector3> points, float maxAngle)
    {
        var camera = Battle.BattleCamera.TargetCamera;
        var before = 0f;
        for (var i = 1; i < points.Count; i++)
        {
            var way = camera.WorldToScreen(points[i]) - camera.WorldToScreen(points[i - 1]);
            var angle = MathUtil.ToDegrees(MathF.Atan2(way.Y, way.X));
            // The first leg has none before it to compare with, hence i > 1.
            if (i > 1 && MathF.Abs(MathUtil.HalfTurn(angle - before)) > maxAngle)
            {
                // The ends stay and the inner points are spread evenly: with five points they lie
                // at 1/4, 1/2 and 3/4 of the way.
                var (first, last) = (points[0], points[^1]);
                for (var k = 1; k < points.Count - 1; k++)
                    points[k] = Vector3.Lerp(first, last, k / (points.Count - 1f));
                return;
            }
            before = angle;
        }
    }
}
