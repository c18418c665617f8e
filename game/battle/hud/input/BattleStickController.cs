/*
 * Turns fingers, keys and a gamepad into one input vector, and recognises flicks and turns of the
 * stick. The pointer events follow the finger that leads and write the vector while the stick is
 * shown; Update reads the keys while it is hidden. Each frame Update hands the vector to
 * InputCommand and acts on the command it finds. The Last...Time values are ages: an event sets
 * them to 0 and Update lets them grow, so a reader asks how long ago something happened.
 */
namespace Tomoshibi;

/// <summary>The stick that appears under the thumb. A short fast swipe is a flick; arrow keys and a gamepad do the same.</summary>
[Order(-20)]
public sealed class BattleStickController : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    struct FlickData
    {
        public int m_PointerId;
        public Vector2 m_FlickStartLocalPos;
        public float m_FlickTimeCount;
        public int m_FlickFrameCount;
    }

    const float LineRate = 0.82f;
    const float LineHeight = 56f;
    const float DeadZone = 0.1f;
    const int NoPointer = -1;

    [Wired] Image center = null!, line = null!, arrow = null!;
    [Wired(Optional = true)] Image? fingerPos;
    /// <summary>How far the thumb moves for a full push.</summary>
    [Wired] float maxLength;
    [Wired] float m_FlickTime, m_FlickFrame, m_FlickLength;

    /// <summary>
    /// Used in turn, so a third finger takes the slot of the first.
    /// </summary>
    readonly FlickData[] m_FlickData = new FlickData[2];
    int m_FlickDataIndex;
    /// <summary>The finger that leads. Another one may flick meanwhile.</summary>
    int m_Leader = NoPointer;
    Vector2 m_StartLocalPos, m_InputVector;
    bool m_JoyStickKey;
    Image m_InputImage = null!;

    public float LastLeverRoundTime = IBattleInput.Never;
    public BattleInputCommand.COMMAND_ID LastInputCommandId = BattleInputCommand.COMMAND_ID.NON;

    public float LastFlickTime { get; set; } = IBattleInput.Never;
    public float LastPressTime { get; set; } = IBattleInput.Never;
    public Vector2 FlickVector { get; set; }
    public BattleInputCommand InputCommand { get; } = new();
    public Vector2 InputVector => m_InputVector;
    public bool IsPress { get; private set; }
    public bool IsEnable => m_InputImage.Enabled;

    protected override void Awake()
    {
        m_InputImage = Get<Image>()!;
        Show(false);
    }

    public void SetEnable(bool isEnabled) => m_InputImage.Enabled = isEnabled;

    void Show(bool isShown)
    {
        foreach (var part in (Image?[])[center, fingerPos, line, arrow])
            if (part != null)
                part.Node.Active = isShown;
    }

    Vector2 PlaceOf(PointerEvent pointer) => PlaceOf(pointer.Position);
    /// <summary>
    /// Needs a running battle, whose canvas does the conversion. A point that the canvas can't
    /// convert becomes the zero vector.
    /// </summary>
    Vector2 PlaceOf(Vector2 screen) => SQ_BattleCtrl.Instance!.Canvas.ToLocal(Node, screen) ?? default;

    public void OnPointerDown(PointerEvent pointer)
    {
        LastPressTime = 0f;
        IsPress = true;
        // A new entry also sets the time and frame counts back to 0, from where Update raises
        // them.
        m_FlickData[m_FlickDataIndex] = new() { m_PointerId = pointer.Id, m_FlickStartLocalPos = PlaceOf(pointer) };
        m_FlickDataIndex = (m_FlickDataIndex + 1) % m_FlickData.Length;
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        IsPress = false;
        var place = PlaceOf(pointer);
        for (var i = 0; i < m_FlickData.Length; i++)
        {
            ref var touch = ref m_FlickData[i];
            if (touch.m_PointerId != pointer.Id)
                continue;
            touch.m_PointerId = NoPointer;
            var way = place - touch.m_FlickStartLocalPos;
            // Either limit is enough: at a low frame rate a swipe of few frames may last longer
            // than m_FlickTime and still be a flick. The lengths are compared squared, which
            // spares the root.
            if ((touch.m_FlickTimeCount < m_FlickTime || touch.m_FlickFrameCount < m_FlickFrame) && way.LengthSquared() > m_FlickLength * m_FlickLength)
                (FlickVector, LastFlickTime) = (way.Direction(), 0f);
        }
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (m_Leader != NoPointer)
            return;
        m_Leader = pointer.Id;
        // A fast thumb is far away already.
        m_StartLocalPos = PlaceOf(pointer.PressPosition);
        // Handled as a drag at once, so the stick shows and the vector is set within this same
        // event.
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.Id != m_Leader)
            return;
        if (!IsEnable)
        {
            // m_Leader stays as it is, so the same thumb carries on from its old starting point
            // once the stick is enabled again.
            EndDrag();
            return;
        }
        Show(true);
        var place = PlaceOf(pointer);
        var way = place - m_StartLocalPos;
        foreach (var part in (Image[])[center, line, arrow])
            part.Node.LocalPosition = new(m_StartLocalPos, 0f);
        if (fingerPos != null)
            fingerPos.Node.LocalPosition = new(place, 0f);
        var length = way.Length();
        line.Node.SizeDelta = new(LineRate * length, LineHeight);
        // Counted from the right, against the clock: a thumb straight above the start gives 90.
        var angle = MathUtil.ToDegrees(MathF.Atan2(way.Y, way.X));
        foreach (var part in (Image[])[line, arrow])
            part.Node.LocalEulerAngles = part.Node.LocalEulerAngles with { Z = angle };
        // The factor is the share of maxLength, at most 1. With a maxLength of 100, a way of 50
        // gives 0.5, and 150 gives 1.
        m_InputVector = way.Direction() * Math.Min(length / maxLength, 1f);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (pointer.Id == m_Leader)
            LetGo();
    }

    /// <summary>Hidden, it hears of no finger that leaves.</summary>
    protected override void OnDisable() => LetGo();

    /// <summary>
    /// Frees the lead for another finger as well, whereas EndDrag merely empties the vector and
    /// hides the stick.
    /// </summary>
    void LetGo()
    {
        m_Leader = NoPointer;
        EndDrag();
    }

    void EndDrag()
    {
        m_InputVector = default;
        Show(false);
    }

    protected override void OnPause(bool paused)
    {
        // The leader is kept, so the next drag of the same finger brings the stick back.
        if (paused && IsPress)
            EndDrag();
    }

    protected override void Update()
    {
        if (SQ_BattleCtrl.Instance.Alive() is not { } battle)
            return;
        var time = battle.GameDeltTimeNoScale;
        // These ages and the counts of the touches grow before the check for a pause or an event,
        // so they go on during both.
        LastFlickTime += time;
        LastPressTime += time;
        LastLeverRoundTime += time;
        foreach (ref var touch in m_FlickData.AsSpan())
        {
            touch.m_FlickTimeCount += time;
            touch.m_FlickFrameCount++;
        }
        if (battle.IsPause || battle.IsEvent || !IsEnable)
        {
            // Keys that are let go meanwhile would push for ever, and a thumb that rests where the stick was taken away.
            if (m_JoyStickKey || !IsEnable)
                (m_InputVector, m_JoyStickKey) = (default, false);
            return;
        }
        var wasKey = m_JoyStickKey;
        m_JoyStickKey = false;
        // A visible stick means that a thumb leads and OnDrag owns the vector; reading the keys
        // here would overwrite it.
        if (!center.Node.Active)
        {
            m_InputVector = ReadKeys().Direction();
            // Remembers where the vector came from. No event clears a vector made by keys, so the
            // branch for pauses above has to do it.
            m_JoyStickKey = m_InputVector != default;
        }
        InputCommand.Update(m_InputVector.X, m_InputVector.Y, Clock.Delta);
        var command = InputCommand.CheckCommand();
        if (command == BattleInputCommand.COMMAND_ID.NON)
            return;
        LastInputCommandId = command;
        // A turn counts from any source. Two taps make a flick when keys made them; those of a
        // thumb are left alone, since its flicks come from OnPointerUp.
        if (BattleInputCommand.IsRound(command))
            LastLeverRoundTime = 0f;
        else if (m_JoyStickKey || wasKey)
            (FlickVector, LastFlickTime) = (m_InputVector.Direction(), 0f);
        else
            return;
        // Without this the same figure would be found again in the next frames, until it dropped
        // out of its window.
        InputCommand.ResetInputMax();
    }

    static Vector2 ReadKeys()
    {
        // When opposite keys are held together, left wins over right and up over down.
        var keys = new Vector2(
            Input.IsHeld(Key.Left) || Input.IsHeld(Key.Pad7) ? -1f : Input.IsHeld(Key.Right) || Input.IsHeld(Key.Pad5) ? 1f : 0f,
            Input.IsHeld(Key.Up) || Input.IsHeld(Key.Pad4) ? 1f : Input.IsHeld(Key.Down) || Input.IsHeld(Key.Pad6) ? -1f : 0f);
        // One held key is enough to leave both axes unread.
        return keys != default ? keys : new(Tilt("Horizontal"), Tilt("Vertical"));

        // A tilt of 0.1 still gives 0, while 0.11 passes as 0.11; the range above the dead zone
        // isn't stretched.
        static float Tilt(string axis) => Input.Axis(axis) is var tilt && MathF.Abs(tilt) <= DeadZone ? 0f : tilt;
    }
}
