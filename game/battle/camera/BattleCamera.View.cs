/*
 * Works out where the rig may stand and which part of the stage is seen from there.
 * GetLookTargetViewPos adds the look offset to the target's place and lets GetViewPos hold the
 * result inside the move area; UpdateManual follows that place and ZoomTo heads for it. GetExPos
 * bends the height afterwards, for display only. Nothing here changes a field.
 */
namespace Tomoshibi;

/// <summary>How far it may go, and what it sees.</summary>
public sealed partial class BattleCamera
{
    // The sight lines of the usual angle and lens.
    const float COS_DEFAULT_ANGLE = 0.97854495f, SIN_DEFAULT_ANGLE = 0.20603341f, TAN_DEFAULT_VIEW_ANGLE = 3.0979085f, TAN_DEFAULT_FOV = 0.21255657f;
    const float WidthByZoom = 4f, SeenToSide = 3f, PictureShare = 5f;

    /// <summary>
    /// The area lies flat: its X is the stage's X, its Y the stage's Z.
    /// </summary>
    static Rect Area => SQ_BattleCtrl.Instance!.Map.MoveArea;

    public Rect ScreenRect => RectAround(Node.Position);
    /// <summary>Where it will come to rest.</summary>
    public Rect ScreenRectMoveEnd => RectAround(GetLookTargetViewPos(m_DefaultZoom));

    Rect RectAround(Vector3 place) =>
        new(place.X - m_LimitOffsetTopLeft.X, place.Z - m_LimitOffsetTopLeft.Y,
            m_LimitOffsetTopLeft.X + m_LimitOffsetButtomRight.X, m_LimitOffsetTopLeft.Y + m_LimitOffsetButtomRight.Y);

    public Vector3 GetLookTargetViewPos(float zoom)
    {
        if (m_LookTarget == null)
            return m_Positon;
        var place = m_LookTarget.Node.Position;
        // Without the look-at-all flag a target's jump doesn't lift the view.
        var height = m_IsCameraLookAtAll && place.Y >= m_CameraMinHeight ? place.Y - m_CameraMinHeight : 0f;
        return GetViewPos(new(place.X + m_LookOffset.X, m_LookOffset.Y + height, place.Z + m_LookOffset.Z), zoom);
    }

    /// <summary>The nearest place from which nothing beyond the stage is seen.</summary>
    public Vector3 GetViewPos(Vector3 lookAt, float zoom)
    {
        var area = Area;
        // The near limit is applied last and wins if the margins overlap.
        var depth = Math.Max(Math.Min(lookAt.Z, area.YMax - m_LimitOffsetTopLeft.Y), area.Y + m_LimitOffsetButtomRight.Y);
        if (IsSafeUnlimitMove)
        {
            var distance = zoom * ZoomToZPosRate;
            // Keeps the lowest sight line from meeting the ground more than
            // m_LimitStageBottomOffset in front of the stage. At distance 21.5, height 0 and
            // offset 4 the depth is at least about 3.3 past the near edge.
            depth = Math.Max(depth,
                area.Y - m_LimitStageBottomOffset + COS_DEFAULT_ANGLE * distance - TAN_DEFAULT_VIEW_ANGLE * (SIN_DEFAULT_ANGLE * distance + lookAt.Y));
        }
        // A nearer view may go further sideways: half the reference zoom gives (1 - 0.5) * 4 = 2
        // more on each side.
        var wider = (1f - zoom / (m_IsLookStageSide ? m_DefaultZoom : m_InitZoom)) * WidthByZoom;
        var (right, left) = (area.XMax - m_LimitOffsetButtomRight.X + wider, area.X + m_LimitOffsetTopLeft.X - wider);
        if (!m_IsLookStageSide && IsSafeUnlimitMove && area.Y + m_InitLimitOffsetButtomRight.Y - depth is > 0f and var below)
            (right, left) = (right - below * TAN_DEFAULT_FOV, left + below * TAN_DEFAULT_FOV);
        return new(Math.Max(Math.Min(lookAt.X, right), left), lookAt.Y, depth);
    }

    /// <summary>A little higher towards the back, a little lower in front.</summary>
    public Vector3 GetExPos(Vector3 lookAt)
    {
        var area = Area;
        var (far, near) = (area.YMax - m_LimitOffsetTopLeft.Y, area.Y + m_LimitOffsetButtomRight.Y);
        // With m_ExHeight at 0.5, three quarters of the way back adds 0.25. An area without depth
        // would divide by zero, so the place is returned unchanged.
        return far - near >= float.Epsilon ? lookAt with { Y = lookAt.Y + ((lookAt.Z - near) / (far - near) - 0.5f) * 2f * m_ExHeight } : lookAt;
    }

    public float GetScreenSide(float offset) => Node.Position.X + m_LookZoom * offset / m_DefaultZoom;
    public bool IsInScreen(BattleCharacterBase actor) =>
        GetScreenSide(-SeenToSide) < actor.Node.Position.X && actor.Node.Position.X < GetScreenSide(SeenToSide);
    /// <summary>
    /// Not the opposite of IsInScreen: at zoom 21.5 this starts beyond 4.3, while the other ends at
    /// 3.
    /// </summary>
    public bool IsOutScreen(BattleCharacterBase actor) => MathF.Abs(actor.Node.Position.X - Node.Position.X) > m_LookZoom / PictureShare;
    public float GetViewLengthRate() => m_LookZoom > 0f ? m_InitZoom / m_LookZoom : 1f;
}
