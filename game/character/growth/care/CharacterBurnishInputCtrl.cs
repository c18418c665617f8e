/*
 * Turns pointer events into two callbacks, one for taps and one for strokes that reverse. Init
 * finds the canvas and the target child and must run before any pointer event, since each position
 * is converted through that canvas. The mode decides what counts: message skipping takes taps
 * anywhere, dusting takes taps and strokes over the target alone. Update ends the short span in
 * which a second tap is ignored.
 */
namespace Tomoshibi;

/// <summary>Tells taps, and strokes that go to and fro. While dusting only those over the coat count.</summary>
public sealed class CharacterBurnishInputCtrl : Component, IPointerDown, IPointerUp, IPointerClick, IDrag
{
    public const int MODE_MESSAGE_SKIP = 0, MODE_DUSTING = 1;
    const float CLICK_SPAN = 0.03f;
    const float StrokeLeast = 50f;
    const string DUSTING_TARGET_NAME = "BurnishInputImage";

    Canvas m_Canvas = null!;
    /// <summary>
    /// Stays null when no direct child has the name; IsOverTarget is then false, and dusting
    /// reports nothing.
    /// </summary>
    Node? target;
    /// <summary>
    /// Starts at 0, so MODE_MESSAGE_SKIP holds until SetInputMode is called.
    /// </summary>
    int m_Inputmode;
    Action<Vector2>? m_ClickCallback;
    Action<float>? m_DragCallback;
    float m_ElapseClickTime;
    Vector2 m_DragLocalPosition, m_LastLocalPosition, m_LastMove;

    /// <summary>A tap has just been taken; another one so soon is the same.</summary>
    public bool m_OnClick { get; private set; }
    public bool m_OnDrag { get; private set; }

    public void Init()
    {
        m_Canvas = GetInParents<Canvas>()!;
        target = Node.Children.FirstOrDefault(static child => child.Name == DUSTING_TARGET_NAME);
        m_DragLocalPosition = m_LastLocalPosition = m_LastMove = default;
    }

    public void SetInputMode(int mode) => m_Inputmode = mode;
    /// <param name="callback">Gets a point of this area; a window's point while words are told.</param>
    public void SetClickCallback(Action<Vector2>? callback) => m_ClickCallback = callback;
    /// <param name="callback">Gets the length of a stroke that turned back.</param>
    public void SetSwipeCallback(Action<float>? callback) => m_DragCallback = callback;
    public Vector2 GetDragPosition() => m_DragLocalPosition;

    /// <summary>
    /// The first drag is measured from the press, not from where the last stroke ended.
    /// </summary>
    public void OnPointerDown(PointerEvent pointer) => m_LastLocalPosition = ToLocal(pointer);
    public void OnPointerUp(PointerEvent pointer) => m_OnDrag = false;

    public void OnPointerClick(PointerEvent pointer)
    {
        m_OnDrag = false;
        if (m_OnClick)
            return;
        // Set before the target is checked, so a dusting tap beside the coat also starts the span.
        m_OnClick = true;
        m_LastLocalPosition = ToLocal(pointer);
        if (m_Inputmode == MODE_MESSAGE_SKIP)
            m_ClickCallback?.Invoke(pointer.Position);
        else if (IsOverTarget(pointer))
            m_ClickCallback?.Invoke(m_LastLocalPosition);
    }

    public void OnDrag(PointerEvent pointer)
    {
        m_DragLocalPosition = ToLocal(pointer);
        var move = m_DragLocalPosition - m_LastLocalPosition;
        m_LastLocalPosition = m_DragLocalPosition;
        m_OnDrag = true;
        if (m_Inputmode != MODE_DUSTING || !IsOverTarget(pointer))
            return;
        // A negative dot product means the stroke turned back. After (60, 0), a move of (-55, 0)
        // reports 55. A move of (-40, 0) is too short to report but still becomes the last move,
        // so (-60, 0) after it goes the same way and is not reported either.
        if (Vector2.Dot(m_LastMove, move) < 0f && move.Length() >= StrokeLeast)
            m_DragCallback?.Invoke(move.Length());
        m_LastMove = move;
    }

    protected override void Update()
    {
        if (!m_OnClick)
            return;
        // At 60 frames a second the sum is about 0.017, then 0.033, so the second Update passes
        // 0.03 and lets taps in again.
        m_ElapseClickTime += Clock.SmoothDelta;
        if (m_ElapseClickTime <= CLICK_SPAN)
            return;
        m_ElapseClickTime = 0f;
        m_OnClick = false;
    }

    /// <summary>
    /// A position the canvas cannot convert becomes (0, 0).
    /// </summary>
    Vector2 ToLocal(PointerEvent pointer) => m_Canvas.ToLocal(Node, pointer.Position) ?? default;
    bool IsOverTarget(PointerEvent pointer) => target != null && m_Canvas.ToLocal(target, pointer.Position) is { } point && target.Rect.Contains(point);
}
