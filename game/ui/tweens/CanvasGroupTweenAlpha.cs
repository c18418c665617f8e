/*
 * Runs one fade at a time, driven by requests. OpenRq or CloseRq goes through Begin, which clears
 * the state and sets the starting alpha; Update then moves m_Ratio from 0 to 1 in unscaled time,
 * and Finish records the result and calls back. At most one of the four flags is set, and none
 * before the first request or reset.
 */
namespace Tomoshibi;

/// <summary>Fades a canvas group in and out on request, whatever the game's own time does.</summary>
public sealed class CanvasGroupTweenAlpha : Component
{
    public const float FADE_SPEED = 2f;

    [Wired(Optional = true)] CanvasGroup? m_CanvasGroup;
    float m_Ratio;
    bool m_IsOpen, m_IsOpenRq, m_IsClose, m_IsCloseRq;
    Action? m_CallbackFinished;
    float m_Speed = FADE_SPEED;

    public bool IsOpen() => m_IsOpen;
    public bool IsOpenRq() => m_IsOpenRq;
    public bool IsClose() => m_IsClose;
    public bool IsCloseRq() => m_IsCloseRq;
    public float GetRatio() => m_Ratio;
    public float GetAlpha() => Group.Alpha;
    public void SetSpeed(float speed) => m_Speed = speed;

    protected override void Awake() => SetCanvasGroup();

    protected override void Update()
    {
        if (!m_IsOpenRq && !m_IsCloseRq)
            return;
        // The ratio counts up for both directions; at a speed of 2 a fade takes half a second.
        m_Ratio = Math.Clamp(m_Ratio + Clock.UnscaledDelta * m_Speed, 0f, 1f);
        Group.Alpha = m_IsOpenRq ? m_Ratio : 1f - m_Ratio;
        if (m_Ratio < 1f)
            return;

        Finish();
    }

    public void SetCanvasGroup()
    {
        if (m_CanvasGroup == null)
            m_CanvasGroup = Get<CanvasGroup>();
    }

    public void OpenRq(Action? callbackFinished)
    {
        // A repeated request is ignored along with its callback. One that comes during a close
        // replaces it: alpha jumps to 0 and the close's callback is dropped uncalled.
        if (m_IsOpenRq || m_IsOpen)
            return;
        Begin(0f, callbackFinished);
        m_IsOpenRq = true;
        Node.Active = true;
    }

    /// <summary>What nobody sees is closed at once.</summary>
    public void CloseRq(Action? callbackFinished)
    {
        if (m_IsCloseRq || m_IsClose)
            return;
        Begin(1f, callbackFinished);
        m_IsCloseRq = true;
        // On an inactive node the callback runs before CloseRq returns.
        if (Node.ActiveInScene)
            return;
        Group.Alpha = 0f;
        Finish();
    }

    /// <summary>
    /// Stops a running fade without calling back, and leaves the node's Active as it is.
    /// </summary>
    public void ResetToVisible()
    {
        Set(open: true, close: false);
        Group.Alpha = 1f;
    }

    CanvasGroup Group
    {
        get
        {
            SetCanvasGroup();
            return m_CanvasGroup!;
        }
    }

    void Begin(float alpha, Action? callbackFinished)
    {
        Set(open: false, close: false);
        m_Ratio = 0f;
        Group.Alpha = alpha;
        m_CallbackFinished = callbackFinished;
    }

    /// <summary>Everything is settled before the callback, which may ask for the next fade.</summary>
    void Finish()
    {
        // Both are copied first, since Set clears the request and the callback may store a new one
        // through Begin.
        var closed = m_IsCloseRq;
        var finished = m_CallbackFinished;
        m_CallbackFinished = null;
        Set(open: !closed, close: closed);
        if (closed)
            Node.Active = false;
        finished?.Invoke();
    }

    void Set(bool open, bool close)
    {
        (m_IsOpen, m_IsClose) = (open, close);
        m_IsOpenRq = m_IsCloseRq = false;
    }
}
