/*
 * Turns raw pointer events over an image into four kinds of callback: tap, double tap, move and
 * scale, besides a plain one for the finger being lifted. OnPointerDown records where the tracks
 * begin, OnDrag measures the change since the previous event and reports either a move or a pinch,
 * and OnPointerClick sorts taps. A single tap is not reported by the click itself but later by
 * Update, when no second tap has come in time. Init has to run first, since it fetches the image
 * that Open and Close switch, and m_OnDrag and isPinched keep a finished gesture from counting as
 * a tap.
 */
namespace Tomoshibi;

/// <summary>A touch area over a person: tells apart a tap, a double tap, a drag and a pinch.</summary>
public sealed class CharacterViewInputCtrl : Component, IDrag, IPointerDown, IPointerUp, IPointerClick, IScroll
{
    const float MAX_SCALE = 10f;
    /// <summary>
    /// A lone tap is reported only after this many seconds, so raising it makes double taps easier
    /// and single taps slower.
    /// </summary>
    const float DOUBLE_CLICK_DELAY_TIME = 0.2f;
    /// <summary>
    /// Compared with the movement since the previous drag event, not since the touch began.
    /// </summary>
    const float DragLeast = 10f;
    /// <summary>
    /// Below this distance there is no pinch to measure, and the division by the old length is
    /// skipped.
    /// </summary>
    const float PinchLeast = 1f;
    const float PinchPower = 0.5f;
    const float WheelPower = 0.05f;
    const int MODE_MOVE = 0, MODE_SCALE = 1;

    /// <summary>Two tracks; one finger leads both.</summary>
    readonly Vector2[] m_inputBeginPosition = new Vector2[2], m_inputBeginCanvasPosition = new Vector2[2], m_inputDragPosition = new Vector2[2],
        m_inputDragCanvasPosition = new Vector2[2], m_inputMoveCanvasPosition = new Vector2[2], m_inputOldCanvasPosition = new Vector2[2];

    Image m_Image = null!;
    AdventureMessageCtrl? m_CharacterViewMessageCtrl;
    float m_minSize = 1f;
    Vector2 m_inputVector, m_0To1Vec;
    float m_Scale, m_PinchLength;
    bool m_OneClick;
    /// <summary>Each finger ends a pinch with a click of its own; only one that comes alone taps again.</summary>
    bool isPinched;
    float m_ClickTime, m_DragTime;
    int m_Inputmode;
    /// <summary>
    /// The event of the first tap, kept because Update hands it to the click callback later.
    /// </summary>
    PointerEvent? m_PointEventData;
    Action<PointerEvent>? m_ClickCallback, m_PointerUpCallback;
    Action? m_DoubleClickCallback;
    Action<Vector2>? m_MoveCallback;
    Action<float>? m_ScaleCallback;

    /// <summary>A drag was recognised; the tap that ends it does not count.</summary>
    public bool m_OnDrag { get; set; }

    /// <param name="view">A message window that goes first while it is open.</param>
    public void Init(AdventureMessageCtrl? view)
    {
        m_CharacterViewMessageCtrl = view;
        m_Image = Get<Image>()!;
        foreach (var track in (Vector2[][])[m_inputBeginPosition, m_inputBeginCanvasPosition,
            m_inputDragPosition, m_inputDragCanvasPosition, m_inputMoveCanvasPosition, m_inputOldCanvasPosition])
            Array.Clear(track);
        m_inputVector = m_0To1Vec = Vector2.Zero;
        m_Scale = m_ClickTime = m_DragTime = 0f;
        m_OneClick = m_OnDrag = false;
        GetCanvasValue();
    }

    public void SetClickCallback(Action<PointerEvent>? callback) => m_ClickCallback = callback;
    public void SetDoubleClickCallback(Action? callback) => m_DoubleClickCallback = callback;
    public void SetPointerUpCallback(Action<PointerEvent>? callback) => m_PointerUpCallback = callback;
    public void SetMoveCallback(Action<Vector2>? callback) => m_MoveCallback = callback;
    public void SetScaleCallback(Action<float>? callback) => m_ScaleCallback = callback;

    public void Open() => m_Image.TakesTouches = true;
    public void Close() => m_Image.TakesTouches = false;
    public bool IsTouchable() => m_Image.TakesTouches;

    /// <summary>
    /// Only the upper end is limited; negative steps pass through unchanged.
    /// </summary>
    public void SetScale(float org_scale) => m_Scale = Math.Min(org_scale, MAX_SCALE);
    public bool IsMessageOpen() => m_CharacterViewMessageCtrl != null && m_CharacterViewMessageCtrl.mfIsOpen();

    /// <summary>Measures the shorter side, by which moves are counted.</summary>
    public void GetCanvasValue()
    {
        // The sides are compared before scaling: 400 by 600 at a scale of 0.5 gives 200.
        var (size, scale) = (Node.Size, Node.LocalScale);
        m_minSize = size.X <= size.Y ? size.X * scale.X : size.Y * scale.Y;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        GetCanvasValue();
        m_Scale = 0f;
        // A new finger that comes alone ends the pinch, while one that joins another finger leaves
        // the mark as it is.
        isPinched &= Input.Touches.Count > 1;
        ReadTracks(m_inputBeginPosition, false);
        for (var i = 0; i < 2; i++)
            m_inputOldCanvasPosition[i] = m_inputBeginCanvasPosition[i] = ToLocal(m_inputBeginPosition[i]);
        m_inputVector = Vector2.Zero;
        // The first drag event compares its distance with this one, so a pinch starts without a
        // jump.
        m_PinchLength = Vector2.Distance(m_inputBeginCanvasPosition[0], m_inputBeginCanvasPosition[1]);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsMessageOpen())
            return;
        GetCanvasValue();
        // Shows Update that the finger is still moving.
        m_DragTime = 0f;
        ReadTracks(m_inputDragPosition, true);
        for (var i = 0; i < 2; i++)
        {
            m_inputDragCanvasPosition[i] = ToLocal(m_inputDragPosition[i]);
            m_inputMoveCanvasPosition[i] = m_inputDragCanvasPosition[i] - m_inputOldCanvasPosition[i];
            m_inputOldCanvasPosition[i] = m_inputDragCanvasPosition[i];
        }
        // Moves are given as a share of the shorter side: 50 units on a side of 500 give 0.1,
        // whatever the size of the area.
        m_inputVector = m_inputMoveCanvasPosition[0] / m_minSize;
        if (m_inputMoveCanvasPosition[0].Length() >= DragLeast)
            m_OnDrag = true;

        // Two fingers count as a pinch even if they hardly move, so the clicks that end it are
        // ignored.
        if (Input.Touches.Count >= 2)
        {
            m_Inputmode = MODE_SCALE;
            m_OnDrag = isPinched = true;
        }
        else if (m_Inputmode == MODE_MOVE && m_MoveCallback is not null)
        {
            m_MoveCallback(m_inputVector);
            return;
        }
        Pinch();
    }

    void Pinch()
    {
        m_0To1Vec = m_inputDragCanvasPosition[1] - m_inputDragCanvasPosition[0];
        var distance = m_0To1Vec.Length();
        // The step is relative to the previous event, not to the start. Fingers going from 200 to
        // 300 apart give (1 - 1.5) * 0.5 = -0.25, and going from 200 to 100 give 0.25, so
        // spreading is negative.
        if (m_PinchLength >= PinchLeast)
            SetScale((1f - distance / m_PinchLength) * PinchPower);
        m_PinchLength = distance;
        m_ScaleCallback?.Invoke(m_Scale);
    }

    /// <summary>
    /// m_OnDrag is left as it is, because the click still has to read it.
    /// </summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        GetCanvasValue();
        m_Scale = m_DragTime = 0f;
        m_inputVector = Vector2.Zero;
        m_PointerUpCallback?.Invoke(pointer);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        // The click that ends a drag clears that mark only; isPinched stays for the other finger's
        // click and is cleared by the next lone touch.
        if (m_OnDrag || isPinched)
        {
            m_OnDrag = false;
            return;
        }
        var isFirst = false;
        if (Input.Touches.Count < 2 || !Pointers.MultiTouch)
        {
            // With a message open the tap goes through at once, without waiting for a second one.
            if (IsMessageOpen())
                m_ClickCallback?.Invoke(pointer);
            else if (!m_OneClick)
                isFirst = true;
            else if (m_ClickTime < DOUBLE_CLICK_DELAY_TIME)
                m_DoubleClickCallback?.Invoke();
        }
        // A second tap, a tap on a message or one made with several fingers all cancel a waiting
        // first tap.
        m_OneClick = isFirst;
        if (isFirst)
            m_PointEventData = pointer;
        else
            m_ClickTime = 0f;
    }

    public void OnScroll(PointerEvent pointer)
    {
        if (IsMessageOpen())
            return;
        GetCanvasValue();
        m_inputDragPosition[0] = Input.MousePosition;
        SetScale(pointer.Scroll * WheelPower);
        m_ScaleCallback?.Invoke(m_Scale);
    }

    protected override void Update()
    {
        if (m_OneClick)
        {
            // Tested before the frame is added. Counting from 0 in frames of 0.08 seconds, it sees
            // 0, 0.08, 0.16 and 0.24, so the tap is reported in the fourth frame.
            if (m_ClickTime > DOUBLE_CLICK_DELAY_TIME)
            {
                m_OneClick = false;
                m_ClickTime = 0f;
                m_ClickCallback?.Invoke(m_PointEventData!);
            }
            m_ClickTime += Clock.Delta;
        }
        if (!m_OnDrag)
            return;
        // A finger that rests sends no drag events, so a move of zero is reported in their place.
        // With even frames of 0.02 seconds the test sees 0, 0.02 and 0.04, and the third frame
        // after the last drag reports it.
        if (m_DragTime > Clock.Delta)
        {
            m_inputVector = Vector2.Zero;
            m_MoveCallback?.Invoke(Vector2.Zero);
        }
        m_DragTime += Clock.Delta;
    }

    void ReadTracks(Vector2[] positions, bool isDrag)
    {
        var touches = Input.Touches;
        positions[0] = touches.Count > 0 ? touches[0].Position : Input.MousePosition;
        // With fewer than two touches both tracks share one position, so their distance is zero.
        positions[1] = touches.Count > 1 ? touches[1].Position : positions[0];
        // With neither a touch nor a drag, as when a mouse button goes down, the mode stays as it
        // was.
        if (touches.Count > 1)
            m_Inputmode = MODE_SCALE;
        else if (touches.Count == 1 || isDrag)
            m_Inputmode = MODE_MOVE;
    }

    /// <summary>
    /// Without a canvas above it every position becomes zero.
    /// </summary>
    Vector2 ToLocal(Vector2 screen) => GetInParents<Canvas>()?.ToLocal(Node, screen) ?? default;
}
