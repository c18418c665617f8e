/*
 * Draws a bent line between two moving ends, with one or more renderers. Init stores the ends,
 * makes the buffer of points and draws once; from then on Update redraws the line. UpdateManual
 * gathers the bends from the present places and hands them to Draw, which fills the shared buffer
 * and copies it to the renderers. A subclass changes the shape by overriding UpdateManual.
 */
namespace Tomoshibi;

/// <summary>Lines that join two who move, bent like a rope and a little longer than the way.</summary>
public class BattleLightningLine : Component
{
    protected const float MaxBend = 155f;
    const float Overshoot = 0.25f;
    /// <summary>
    /// Both ends and two points beyond each of them; a shorter buffer would break the fixed places
    /// in Draw.
    /// </summary>
    const int FewestPoints = 6;

    [Wired] protected LineRenderer[] m_LineRenderer = [];
    [Wired(Optional = true)] protected Vector3[] m_LineRendererOffset = [];
    [Wired(Optional = true)] protected Vector3 m_MidPoint;
    [Wired(Optional = true)] protected int m_PointLength = 7;
    protected Node? m_StartTarget, m_EndTarget;
    protected Vector3 m_StartTargetOffset, m_EndTargetOffset;
    Vector3[] m_LinePoints = [];
    bool m_isNoLimitAngle;

    public virtual void Init(Node? startTarget, Vector3 startTargetOffset, Node? endTarget, Vector3 endTargetOffset, Vector3 endPos)
    {
        (m_StartTarget, m_StartTargetOffset, m_EndTarget, m_EndTargetOffset) = (startTarget, startTargetOffset, endTarget, endTargetOffset);
        m_LinePoints = new Vector3[Math.Max(m_PointLength, FewestPoints)];
        m_isNoLimitAngle = Get<BattleExtensionHandle>() is { } habits && habits.IsExceptionHandle(BattleExtensionHandle.ExceptionHandle.LINE_NO_LIMIT_ANGLE);
        UpdateManual();
    }

    protected override void Update()
    {
        // An empty buffer means that Init has not run yet.
        if (m_LinePoints.Length > 0)
            UpdateManual();
    }

    protected virtual void UpdateManual()
    {
        var start = PlaceOf(m_StartTarget, m_StartTargetOffset);
        Draw([start, start + m_MidPoint * Node.WorldScale, PlaceOf(m_EndTarget, m_EndTargetOffset)], !m_isNoLimitAngle);
    }

    /// <summary>
    /// Without a target the offset itself is the place in the world.
    /// </summary>
    protected static Vector3 PlaceOf(Node? target, Vector3 offset) => target != null ? target.Position + offset : offset;

    protected void Draw(List<Vector3> bends, bool isLimited)
    {
        // Changes the list itself, so it has to run before the bends are read.
        if (isLimited)
            BattleCharacterBase.SetBezierPosLimitAngle(bends, MaxBend);
        var points = m_LinePoints;
        var count = points.Length;
        points[2] = bends[0];
        // With 9 points, places 3 to 5 lie at 1/4, 2/4 and 3/4 of the curve, between the start at
        // 2 and the end at 6. With 6 points the loop does not run.
        for (var i = 1; i <= count - 6; i++)
            points[2 + i] = BattleCharacterBase.GetBezierPoint(i / (count - 5f), bends);
        points[count - 3] = bends[^1];
        // Both directions point inwards, so taking them away lengthens the line outwards by 0.25.
        // The neighbours must be filled in first.
        var (back, on) = (Toward(bends[0], points[3]), Toward(bends[^1], points[count - 4]));
        (points[0], points[1]) = (points[2] - Overshoot * back, points[2] - Overshoot / 2f * back);
        (points[count - 1], points[count - 2]) = (points[count - 3] - Overshoot * on, points[count - 3] - Overshoot / 2f * on);

        for (var line = 0; line < m_LineRenderer.Length; line++)
        {
            var offset = line < m_LineRendererOffset.Length ? m_LineRendererOffset[line] * Node.WorldScale : default;
            var drawn = m_LineRenderer[line].Points;
            drawn.Clear();
            foreach (var point in points)
                drawn.Add(point + offset);
        }
    }

    /// <summary>
    /// Normalizing a zero way would give no usable direction; a zero vector lets the extra points
    /// fall on the end.
    /// </summary>
    static Vector3 Toward(Vector3 from, Vector3 to) => from == to ? default : Vector3.Normalize(to - from);
}
