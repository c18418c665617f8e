/*
 * Turns drags, wheel steps and leftover speed into changes of Content.AnchoredPosition. The
 * pointer handlers write that place directly; LateUpdate then measures the speed of a drag or,
 * with no drag, lets MoveOn coast and spring. After that it compares place and sizes with those
 * last told, and only on a difference updates the bars and raises ValueChanged. Limits come from
 * Measure, which gives both rectangles in the view's units, and from Overshoot, which gives the
 * way back to an end.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Moves its content by drag, flick and wheel, in real time even while the game stands still.</summary>
public class ScrollView : Component, IBeforeDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>Seconds that content pulled over its end needs to come back.</summary>
    const float SpringTime = 0.1f;
    const float WheelStep = 60f;
    /// <summary>
    /// Just under 1, so that a share of 0.9995 left by rounding still counts as everything seen.
    /// </summary>
    const float AllIsSeen = 0.999f;

    ScrollBar? horizontalBar, verticalBar;
    Vector2 velocity;
    /// <summary>
    /// The content's place at the end of the last LateUpdate, then the finger in view units and the
    /// content's place when the drag began.
    /// </summary>
    Vector2 before, dragStart, contentStart;
    (Vector2 Place, Vector2 Content, Vector2 View) told;
    bool dragging;

    public Node? Content { get; set; }
    /// <summary>The window onto the content; without one, the object itself.</summary>
    public Node? View { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;
    public bool HasInertia { get; set; } = true;
    /// <summary>What is left of the speed after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;
    public ScrollBar? HorizontalBar { get => horizontalBar; set => Join(ref horizontalBar, value, MoveHorizontally); }
    public ScrollBar? VerticalBar { get => verticalBar; set => Join(ref verticalBar, value, MoveVertically); }
    /// <summary>Canvas units a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }
    public bool IsDragging => dragging;

    /// <summary>0 is left and bottom, 1 right and top; 0 too when everything fits.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (content, view) = Measure();
            return new(Normalized(content.X, content.Width, view.X, view.Width), Normalized(content.Y, content.Height, view.Y, view.Height));
        }
        set
        {
            if (Content == null)
                return;
            var (content, view) = Measure();
            var hidden = content.Size - view.Size;
            // The move still needed. With a view from 0 to 100 and content 300 high, 200 are
            // hidden, so 1 puts the content's bottom at -200 and its top at the view's top. An
            // axis that hides nothing is left alone below.
            var place = new Vector2(view.X - value.X * hidden.X - content.X, view.Y - value.Y * hidden.Y - content.Y);
            Content.AnchoredPosition += new Vector2(hidden.X > 0f ? place.X : 0f, hidden.Y > 0f ? place.Y : 0f);
        }
    }

    /// <summary>The content moved, by whomever, or its size changed.</summary>
    public event Action<Vector2>? ValueChanged;

    public void StopMovement() => velocity = Vector2.Zero;

    public virtual void OnBeforeDrag(PointerEvent pointer) => velocity = Vector2.Zero;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        // Without a point in the view no drag starts, and OnDrag does nothing as long as dragging
        // is false.
        if (Content == null || ToView(pointer) is not { } point)
            return;
        dragging = true;
        dragStart = point;
        contentStart = Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!dragging || Content == null || ToView(pointer) is not { } point)
            return;
        // Reckoned from the start of the drag, not from the last event, so the softened pull past
        // an end does not add up from event to event.
        var place = Free(contentStart + point - dragStart);
        // Overshoot expects a move from the present place, because Measure reads where the content
        // is now. Adding the result puts the content exactly at its end; Elastic then gives back
        // the softened part of the pull.
        var over = Overshoot(place - Content.AnchoredPosition);
        if (Movement == ScrollMovement.Clamped)
            place += over;
        else if (Movement == ScrollMovement.Elastic)
            place += over - Stretch(over, Measure().View.Size);
        Content.AnchoredPosition = place;
    }

    /// <summary>
    /// The speed stays as LateUpdate last measured it, and MoveOn carries it on.
    /// </summary>
    public virtual void OnEndDrag(PointerEvent pointer) => dragging = false;

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (Content == null)
            return;
        // The wheel belongs to the vertical axis when that scrolls, and to the horizontal one only
        // otherwise.
        var step = Vertical ? new Vector2(0f, -pointer.Scroll) : new Vector2(pointer.Scroll, 0f);
        var move = Free(Content.AnchoredPosition + step * WheelStep) - Content.AnchoredPosition;
        // Elastic content stops at its end here as Clamped does; the wheel does not stretch it.
        Content.AnchoredPosition += Movement == ScrollMovement.Unrestricted ? move : move + Overshoot(move);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        // Otherwise a move made while this was disabled could count as drag speed in the first
        // frame.
        before = Content != null ? Content.AnchoredPosition : default;
    }

    protected internal override void OnDisable()
    {
        dragging = false;
        velocity = Vector2.Zero;
        base.OnDisable();
    }

    protected internal override void LateUpdate()
    {
        if (Content == null)
            return;
        var time = Clock.UnscaledDelta;
        // The measured speed is smoothed by a weight of ten times the frame's length: 0.02 s takes
        // a fifth of the new speed, 0.1 s or more all of it. A frame of no length is skipped, as
        // it would divide by zero.
        if (!dragging)
            MoveOn(time);
        else if (HasInertia && time > 0f)
            velocity = Vector2.Lerp(velocity, (Content.AnchoredPosition - before) / time, Math.Min(1f, time * 10f));
        before = Content.AnchoredPosition;

        var (content, view) = Measure();
        var now = (before, content.Size, view.Size);
        if (now == told)
            return;
        // Stored before the event, so a listener that moves the content is noticed in the next
        // LateUpdate.
        told = now;
        ShowBars(content, view);
        RaiseValueChanged();
    }

    protected void RaiseValueChanged() => ValueChanged?.Invoke(NormalizedPosition);

    void MoveOn(float time)
    {
        // No move is added, so this is how far the content already lies past an end, for instance
        // after its size changed.
        var over = Overshoot(Vector2.Zero);
        if (over == Vector2.Zero && velocity == Vector2.Zero)
            return;
        var place = Content!.AnchoredPosition;
        var (x, speedX) = Next(place.X, velocity.X, over.X, time);
        var (y, speedY) = Next(place.Y, velocity.Y, over.Y, time);
        velocity = new(speedX, speedY);
        var next = new Vector2(x, y);
        if (Movement == ScrollMovement.Clamped)
            next += Overshoot(next - place);
        Content.AnchoredPosition = next;
    }

    /// <summary>One axis: back to the end if it was pulled over, else on by its own speed.</summary>
    (float Place, float Speed) Next(float place, float speed, float over, float time)
    {
        if (Movement == ScrollMovement.Elastic && over != 0f)
        {
            var target = place + over;
            (place, speed) = Spring(place, target, speed, time);
            // The spring only ever nears its target, so close and slow content is set onto it and
            // comes to rest.
            return MathF.Abs(place - target) < 0.1f && MathF.Abs(speed) < 10f ? (target, 0f) : (place, speed);
        }
        if (!HasInertia || speed == 0f)
            return (place, 0f);
        // A power of time makes the loss independent of frame rate: at 0.135, a speed of 1000 is
        // 135 after one second, however many frames that took. Under 1 unit a second it stops.
        speed *= MathF.Pow(Deceleration, time);
        return MathF.Abs(speed) < 1f ? (place, 0f) : (place + speed * time, speed);
    }

    /// <summary>A critically damped spring, exact for any length of frame.</summary>
    static (float Place, float Speed) Spring(float place, float target, float speed, float time)
    {
        const float Stiffness = 2f / SpringTime;
        var distance = place - target;
        // From 100 units out and at rest, a step of 0.1 s has a stiffness of 20 and a rest of
        // 2000, and leaves (100 + 200) * e^-2, about 41 units.
        var rest = speed + Stiffness * distance;
        var fade = MathF.Exp(-Stiffness * time);
        return (target + (distance + rest * time) * fade, (speed - Stiffness * rest * time) * fade);
    }

    /// <summary>Pulling gets harder the farther the content is from its end, and never reaches a whole view.</summary>
    static Vector2 Stretch(Vector2 over, Vector2 view) => new(Stretch(over.X, view.X), Stretch(over.Y, view.Y));

    /// <summary>
    /// Keeps the sign of the pull. In a view of 100, a pull of 100 shows as about 35 and one of
    /// 1000 as about 85.
    /// </summary>
    static float Stretch(float over, float view) =>
        view <= 0f ? 0f : (1f - 1f / (MathF.Abs(over) * 0.55f / view + 1f)) * view * MathF.Sign(over);

    /// <summary>The way back to the nearest end for content that was moved by so much; zero where it covers the view.</summary>
    Vector2 Overshoot(Vector2 move)
    {
        if (Movement == ScrollMovement.Unrestricted)
            return Vector2.Zero;
        var (content, view) = Measure();
        return new(
            Horizontal ? Overshoot(content.X + move.X, content.Width, view.X, view.Width, startsAtEnd: false) : 0f,
            Vertical ? Overshoot(content.Y + move.Y, content.Height, view.Y, view.Height, startsAtEnd: true) : 0f);
    }

    /// <summary>Content that is smaller than its view stays at the left or the top.</summary>
    static float Overshoot(float content, float length, float view, float viewLength, bool startsAtEnd)
    {
        // Y grows upward, so the top is the axis's end: content 60 high in a view from 0 to 100 is
        // sent to 40.
        if (length <= viewLength)
            return startsAtEnd ? view + viewLength - content - length : view - content;
        if (content > view)
            return view - content;
        // Content 300 long at -220 ends at 80, so in a view from 0 to 100 it must move 20 on.
        return content + length < view + viewLength ? view + viewLength - content - length : 0f;
    }

    /// <summary>
    /// Leaves 0 to 1 while content is pulled over, which is what shortens a bar's handle.
    /// </summary>
    static float Normalized(float content, float length, float view, float viewLength) =>
        length - viewLength > 0.001f ? (view - content) / (length - viewLength) : 0f;

    /// <summary>Keeps the place on an axis that does not scroll.</summary>
    Vector2 Free(Vector2 place) => new(Horizontal ? place.X : Content!.AnchoredPosition.X, Vertical ? place.Y : Content!.AnchoredPosition.Y);

    Node Viewport => View != null ? View : Node;

    /// <summary>The content's and the view's rectangles, both in the view's own units.</summary>
    (Rect Content, Rect View) Measure()
    {
        var view = Viewport;
        // Equal rectangles make every overshoot and normalized place zero.
        if (Content == null)
            return (view.Rect, view.Rect);
        var rect = Content.Rect;
        // A direct child needs only its own place and scale; other content has two opposite
        // corners carried over into the view's space.
        if (ReferenceEquals(Content.Parent, view))
        {
            var (place, scale) = (Content.LocalPosition, Content.LocalScale);
            return (new(place.X + rect.X * scale.X, place.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y), view.Rect);
        }
        var first = view.InverseTransformPoint(Content.TransformPoint(new(rect.X, rect.Y, 0f)));
        var last = view.InverseTransformPoint(Content.TransformPoint(new(rect.XMax, rect.YMax, 0f)));
        return (new(first.X, first.Y, last.X - first.X, last.Y - first.Y), view.Rect);
    }

    Vector2? ToView(PointerEvent pointer) => GetInParents<Canvas>()?.ToLocal(Viewport, pointer.Position);

    void ShowBars(Rect content, Rect view)
    {
        var position = NormalizedPosition;
        Show(horizontalBar, position.X, view.Width, content.Width);
        Show(verticalBar, position.Y, view.Height, content.Height);

        static void Show(ScrollBar? bar, float position, float view, float content)
        {
            if (bar == null)
                return;
            // Content of no length counts as wholly seen, which also avoids dividing by zero.
            bar.Share = content > 0f ? Math.Min(1f, view / content) : 1f;
            bar.Position = position;
            // A rail without a way says that there is more where there is nothing.
            bar.Node.Active = bar.Share < AllIsSeen;
        }
    }

    /// <summary>
    /// The old bar is let go first, so it no longer moves the content, and setting the same bar
    /// twice leaves one subscription. Delegates of the same method and object are equal, so the
    /// removal finds the earlier one.
    /// </summary>
    static void Join(ref ScrollBar? field, ScrollBar? bar, Action<float> move)
    {
        if (field is not null)
            field.Moved -= move;
        field = bar;
        if (bar is not null)
            bar.Moved += move;
    }

    /// <summary>
    /// The other axis is passed back as it stands. LateUpdate later sets the bar's Position, which
    /// does not raise Moved, so no loop arises.
    /// </summary>
    void MoveHorizontally(float position) => NormalizedPosition = NormalizedPosition with { X = position };
    void MoveVertically(float position) => NormalizedPosition = NormalizedPosition with { Y = position };
}
