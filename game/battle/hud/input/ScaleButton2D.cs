/*
 * Joins touch and keys into one button state. Pointer events and the keys polled in Update both
 * end in Press and Release, which set the scale, m_IsPress and the count of presses. Update then
 * turns m_IsPress into frames and seconds held, and CountRepeats lets old presses drop out of
 * RepeatNum. As the frames are counted in Update, IsPressNow turns true at the first Update that
 * finds the button pressed, not within the event itself.
 */
namespace Tomoshibi;

/// <summary>A button of the fight: it counts how long, how long ago and how often it was pressed. A key presses it, too.</summary>
[Order(-20)]
public class ScaleButton2D : Component, IPointerDown, IPointerUp
{
    const float REPEAT_STEP_TIME = 0.2f;
    const int REPEAT_STEP_FRAME = 6;

    [Wired(Optional = true)] Vector2 m_PressScale = new(1.2f);
    [Wired(Optional = true)] Key? m_DebugKeyBoard, m_JoystickKey;
    [Wired(Optional = true)] Node? m_Grayout;

    Vector3 m_DefaultScale;
    float m_PressTime, m_RepeatTime;
    /// <summary>
    /// m_KeyBoardPressCount is the number of frames a key has been held; 0 means that the next one
    /// found held is a new press.
    /// </summary>
    int m_PressFrame, m_RepeatNum, m_RepeatFrame, m_RepeatIndex, m_KeyBoardPressCount;
    readonly int[] m_RepeatNums = new int[3];
    bool m_IsPress;

    public bool ButtonEnable { get; set; } = true;
    public bool IsGray => m_Grayout != null && m_Grayout.Active;
    public float PressTime => m_PressTime;
    public float LastPressTime { get; set; } = IBattleInput.Never;
    /// <summary>Presses within the last fractions of a second.</summary>
    public int RepeatNum => m_RepeatNum;
    public bool IsPressNow => m_PressFrame == 1;
    public bool IsPress => m_PressFrame > 0;
    public bool IsKeyBoardPress => m_KeyBoardPressCount > 0;
    /// <summary>
    /// PadKey takes the pad button that belongs to the keyboard key, and m_JoystickKey when that
    /// key has none or isn't set.
    /// </summary>
    public bool IsInput => m_DebugKeyBoard is { } key && Input.IsHeld(key) || PadKey is { } pad && Input.IsHeld(pad);

    /// <summary>Each key has its place on a gamepad.</summary>
    Key? PadKey => m_DebugKeyBoard switch
    {
        Key.A => Key.Pad8,
        Key.S => Key.Pad9,
        Key.C => Key.Pad12,
        Key.Z => Key.Pad13,
        Key.V => Key.Pad14,
        Key.X => Key.Pad15,
        _ => m_JoystickKey,
    };

    protected override void Awake() => m_DefaultScale = Node.LocalScale;

    public void SetGrayout(bool isGray)
    {
        ButtonEnable = !isGray;
        if (m_Grayout != null)
            m_Grayout.Active = isGray;
    }

    public void ResetLastInput()
    {
        LastPressTime = IBattleInput.Never;
        Array.Clear(m_RepeatNums);
    }

    public void ResetScale() => Node.LocalScale = m_DefaultScale;

    public void OnPointerDown(PointerEvent pointer) => Press();
    public void OnPointerUp(PointerEvent pointer) => Release();

    void Press()
    {
        if (!ButtonEnable)
            return;
        // Starts from the default scale, not the present one, so presses without a release between
        // them don't add up.
        Node.LocalScale = m_DefaultScale * new Vector3(m_PressScale, 1f);
        LastPressTime = 0f;
        m_IsPress = true;
        m_RepeatNums[m_RepeatIndex]++;
        // Raised here as well, so the sum is right at once and not just after the next step.
        m_RepeatNum++;
    }

    void Release()
    {
        ResetScale();
        m_IsPress = false;
    }

    protected override void OnDisable()
    {
        if (m_IsPress)
            Release();
        (m_KeyBoardPressCount, m_PressFrame, m_PressTime) = (0, 0, 0f);
    }

    protected override void OnPause(bool paused)
    {
        if (!paused || !m_IsPress)
            return;
        Release();
        // A key still held after the pause therefore counts as a new press.
        m_KeyBoardPressCount = 0;
    }

    protected override void Update()
    {
        if (SQ_BattleCtrl.Instance.Alive() is not { } battle)
            return;
        // During a pause or an event an enabled button leaves its keys unread. A key let go
        // meanwhile is noticed in the first frame after it.
        var isListening = ButtonEnable && !battle.IsPause && !battle.IsEvent;
        if (isListening && IsInput)
        {
            if (m_KeyBoardPressCount <= 0)
                Press();
            m_KeyBoardPressCount++;
        }
        else if ((isListening || !ButtonEnable && m_IsPress) && !IsInput)
        {
            // Releases what a key has pressed; a press by finger has a count of 0 here and stays.
            if (m_KeyBoardPressCount >= 1)
                Release();
            m_KeyBoardPressCount = 0;
        }
        var time = Clock.SmoothDelta;
        (m_PressFrame, m_PressTime) = m_IsPress ? (m_PressFrame + 1, m_PressTime + time) : (0, 0f);
        LastPressTime += time;
        CountRepeats(time);
    }

    void CountRepeats(float time)
    {
        m_RepeatTime += time;
        m_RepeatFrame++;
        // A step lasts until both limits are passed. At 60 frames a second the time decides, after
        // about 13 frames; at 10 the frames do, after 7.
        if (m_RepeatTime <= REPEAT_STEP_TIME || m_RepeatFrame <= REPEAT_STEP_FRAME)
            return;
        (m_RepeatTime, m_RepeatFrame) = (0f, 0);
        // The slot now entered holds the oldest step and is emptied. With 2, 1 and 3 presses and
        // the index going from 2 to 0, the 2 drop out and the sum is 4.
        m_RepeatIndex = (m_RepeatIndex + 1) % m_RepeatNums.Length;
        m_RepeatNums[m_RepeatIndex] = 0;
        m_RepeatNum = m_RepeatNums.Sum();
    }
}
