/*
 * Fades a picture in or out by moving m_alpha in Update towards the last request, OpenRq or
 * CloseRq.
 */
namespace Tomoshibi;

/// <summary>A picture behind a profile that comes and goes within a second. It begins hidden.</summary>
public sealed class UserInfoPageBGCtrl : Component
{
    const float FADE_PER_SEC = 1f;

    [Wired] Image m_Image = null!;
    CanvasGroup group = null!;
    float m_alpha;
    bool m_OpenRq, m_CloseRq;

    public bool IsOpen => m_alpha >= 1f;
    public bool IsClose => m_alpha <= 0f;

    /// <summary>
    /// Each request cancels the other, so a fade can turn round midway and goes on from the alpha
    /// it has reached.
    /// </summary>
    public void OpenRq() => (m_OpenRq, m_CloseRq) = (true, false);
    public void CloseRq() => (m_OpenRq, m_CloseRq) = (false, true);

    protected override void Awake()
    {
        group = Node.Ensure<CanvasGroup>();
        m_Image.Enabled = false;
    }

    protected override void Update()
    {
        if (m_OpenRq || m_CloseRq)
            m_alpha = Math.Clamp(m_alpha + (m_OpenRq ? FADE_PER_SEC : -FADE_PER_SEC) * Clock.SmoothDelta, 0f, 1f);
        // A request ends at its limit: from 0.98 a step of 0.05 is clamped to 1, and m_OpenRq
        // falls.
        m_OpenRq &= !IsOpen;
        m_CloseRq &= !IsClose;
        m_Image.Enabled = !IsClose;
        group.Alpha = m_alpha;
    }
}
