/*
 * Moves, sizes and turns the picture's node, at once or by tweens, and answers drags and pinches.
 * Init has to come first, because it finds the node, its parent and the canvas used here. Tweened
 * places are turned into world points, while direct ones are written as anchored positions.
 * m_Scale holds the size that a pinch goes on from, so code that sets LocalScale sets it too.
 * Tweens, drags and effective pinches also drop the gazed area, which is chosen again at the next
 * pointer up.
 */
namespace Tomoshibi;

public sealed partial class EmoteRenderImageCtrl
{
    const float MOVE_POWER = 768f;
    /// <summary>
    /// Negative, so that a positive pinch shrinks.
    /// </summary>
    const float SCALE_POWER = -2f;
    const float CameraMovePower = 0.1f;
    const float SCALE_MIN = 1f;

    /// <summary>
    /// Movement, size and turn all run on this one node, so any of them counts.
    /// </summary>
    public bool IsTween => Tweens.AnyOn(m_rectTransform);

    /// <summary>
    /// The rate weighs the eye offset: a stare_position x of 40 at rate 0.5 shifts the place by 20.
    /// </summary>
    public void SetPosition(Vector3 position, float rate) => SetPositionRaw(SlidePosition(position, rate));
    public void SetPositionRaw(Vector3 position) => m_rectTransform.AnchoredPosition = new(position.X, position.Y);

    /// <summary>Somebody whose eyes are not in the middle of the picture stands aside by that much.</summary>
    public Vector3 SlidePosition(Vector3 position, float rate) =>
        SVO.on_view_chara.m_chara_image_position_mast_VO is { stare_position: [var x, var y, ..] } ? position + new Vector3(x * rate, y * rate, 0f) : position;

    public Vector3 GetPosition() => new(m_rectTransform.AnchoredPosition, 0f);

    public void SetScale(float scale) => SetScale(new Vector3(scale, scale, 1f));

    public void SetScale(Vector3 scale)
    {
        // Only X is kept, as pinching sizes both axes alike.
        m_Scale = scale.X;
        m_rectTransform.LocalScale = scale;
    }

    public void SetRotation(Vector3 degrees) => m_rectTransform.LocalEulerAngles = degrees;
    public void ResetRotate() => SetRotation(Vector3.Zero);

    /// <summary>
    /// Goes by the canvas and adds the eye offset; the two vertical places below go by the canvas
    /// without it.
    /// </summary>
    public void TweenCenterPosition() => MoveOnCanvas(SlidePosition(AT_CENTER_POSITION, 1f));
    public void TweenVerticalLeftPosition() => MoveOnCanvas(AT_CHARA_VIEW_VERTICAL_POSITION);
    public void TweenVerticalRightPosition() => MoveOnCanvas(-AT_CHARA_VIEW_VERTICAL_POSITION);

    void MoveOnCanvas(Vector3 position) => MoveInDefaultSize(m_MainCanvasRect.TransformPoint(position));

    public void TweenPosition(Vector3 position)
    {
        // The two vertical places are taken as they stand; all others get the full eye offset. The
        // comparison is by value, so an equal vector from elsewhere is exempt as well.
        if (position != AT_CHARA_VIEW_VERTICAL_POSITION && position != -AT_CHARA_VIEW_VERTICAL_POSITION)
            position = SlidePosition(position, 1f);
        MoveInDefaultSize(m_ParentTransform.TransformPoint(position));
    }

    void MoveInDefaultSize(Vector3 world)
    {
        // Movement and size have separate lengths: at a fixed step of 0.02 seconds the 60 steps
        // last 1.2 seconds and the 12 steps 0.24.
        Tweens.Move(m_rectTransform, world, Steps(ROTATE_ANIMATION_SPEED), inWorld: true);
        Tweens.Scale(m_rectTransform, m_DefaultScale, Steps(SCALE_SPEED));
        ResetGazingRectId();
        // Already the final size while the tween is still running, so m_Scale can be ahead of
        // LocalScale.
        m_Scale = m_DefaultScale.X;
    }

    /// <param name="moveFrame">Fixed steps that the movement takes; 0 is at once.</param>
    public void TweenPositionAndScale(Vector3 position, float scale, bool slideEnable, float slideScale, int moveFrame)
    {
        if (slideEnable)
            position = SlidePosition(position, slideScale);
        var size = new Vector3(scale, scale, 1f);
        if (moveFrame > 0)
        {
            // The place is local to the parent and the tween wants world points, hence the
            // conversion; the branch without movement writes the same numbers as an anchored
            // position.
            Tweens.Move(m_rectTransform, m_ParentTransform.TransformPoint(position), Steps(moveFrame), inWorld: true);
            Tweens.Scale(m_rectTransform, size, Steps(moveFrame));
        }
        else
        {
            SetPositionRaw(position);
            m_rectTransform.LocalScale = size;
        }
        ResetGazingRectId();
        m_Scale = scale;
    }

    public void TweenRotation(Vector3 degrees)
    {
        // These degrees are in world space, whereas SetRotation takes local ones.
        Tweens.Turn(m_rectTransform, degrees, Steps(ROTATE_ANIMATION_SPEED), inWorld: true);
        ResetGazingRectId();
    }

    public void ResetTween()
    {
        Tweens.Stop(m_rectTransform);
        ResetGazingRectId();
    }

    /// <summary>
    /// Turns a number of fixed steps into the seconds that Tweens takes.
    /// </summary>
    static float Steps(float count) => count * Clock.FixedDelta;

    /// <summary>A pinch together is positive and makes the person smaller.</summary>
    public void Scaling(float amount)
    {
        // From 2, an amount of 0.25 gives 1.5 and an amount of -0.25 gives 2.5.
        m_Scale += SCALE_POWER * amount;
        if (m_Scale is <= SCALE_MIN or >= SCALE_MAX)
        {
            m_Scale = Math.Clamp(m_Scale, SCALE_MIN, SCALE_MAX);
            return;
        }
        m_rectTransform.LocalScale = new(m_Scale, m_Scale, 1f);
        ResetGazingRectId();
    }

    /// <summary>Drags the person. The picture's edge never comes into an overlay, and the figure never leaves the screen whole.</summary>
    public void Move(Vector2 drag)
    {
        var seen = VisibleArea;
        if (m_MainCanvas.Root.Mode == CanvasMode.Overlay)
        {
            drag *= MOVE_POWER;
            GetMaxMinPosition(out var max, out var min);
            // A drag that would bring an edge to or past the border is refused whole, not
            // shortened. With a screen from 0 to 1000 and a picture from -200 to 1300, a drag of
            // 150 passes, as the left edge comes to -50; one of 250 would bring it to 50 and is
            // dropped.
            if (min.X + drag.X >= seen.X || seen.XMax >= max.X + drag.X || min.Y + drag.Y >= seen.Y || seen.YMax >= max.Y + drag.Y)
                return;
        }
        else
            drag *= CameraMovePower;
        m_rectTransform.Position += new Vector3(drag, 0f);
        KeepFigureInSight(seen);
        ResetGazingRectId();
    }

    void KeepFigureInSight(Rect seen)
    {
        // The first click area is taken as the whole figure; without areas there is no limit.
        if (m_ClickRects is not [var whole, ..])
            return;
        var size = whole.Size * m_MainCanvasRect.WorldScale.X * m_Scale;
        // In both vertical directions the figure lies on its side, so its width and height change
        // places on the screen.
        if (windowDirection != WindowDirection.Horizontal)
            size = new(size.Y, size.X);
        // At this distance between the centres, screen and figure just touch. With a screen 1000
        // wide and a figure 300 wide it is 650, so a figure 700 away is pulled back by 50.
        var reach = (seen.Size + size) * 0.5f;
        var centre = ToWorld(whole.Center);
        var allowed = Vector2.Clamp(centre, seen.Center - reach, seen.Center + reach);
        m_rectTransform.Position += new Vector3(allowed - centre, 0f);
    }

    /// <summary>World places of the picture's upper right and lower left corner.</summary>
    public void GetMaxMinPosition(out Vector2 max, out Vector2 min)
    {
        // The size can serve as the upper right corner because points of the picture count from
        // its lower left.
        max = ToWorld(m_ImageRectTransform.SizeDelta);
        min = ToWorld(Vector2.Zero);
    }

    public void GetScreenCenterPosition(out Vector2 centre) => centre = m_MainCanvasRect.Size * m_MainCanvasRect.WorldScale.X / 2f;
}
