/*
 * Leads alpha from 1 to 0 while the scale goes from 1 to m_MaxSize. Reset sets the timers and
 * flags back, and m_AwakeStart or OnStart lets Update call Show each frame until the end. A
 * looping effect then waits m_WaitTime and resets. If both an image and a canvas group are set,
 * the image alone changes.
 */
namespace Tomoshibi;

/// <summary>A picture or a group that grows while it fades out, once or again and again.</summary>
public sealed class FadeZoomEffect : Component
{
    [Wired(Optional = true)] bool m_AwakeStart;
    [Wired(Optional = true)] bool m_IsLoop;
    [Wired(Optional = true)] float m_WaitTime;
    [Wired(Optional = true)] float m_EndTime = 0.3f;
    [Wired(Optional = true)] bool m_UseUnscaledTime;
    [Wired(Optional = true)] Vector3 m_MaxSize = new(1.2f);
    [Wired(Optional = true)] Image? m_Image;
    [Wired(Optional = true)] CanvasGroup? m_CanvasGroup;
    bool m_IsStart, m_IsEnd;
    float m_CurrentTime, waited;
    Vector3 m_From, m_To;

    public bool IsEnd => m_IsEnd;

    public void OnStart() => m_IsStart = true;

    public void Reset()
    {
        m_CurrentTime = waited = 0f;
        (m_From, m_To) = (Vector3.One, m_MaxSize);
        // After a reset the next pass begins by itself only with m_AwakeStart; otherwise it waits
        // for OnStart.
        m_IsStart = m_AwakeStart;
        // An end time of 0 counts as ended at once, so that nobody waits for IsEnd in vain; Update
        // also stops there, before Show would divide by it.
        m_IsEnd = m_EndTime == 0f;
    }

    protected override void Awake() => Reset();

    protected override void Update()
    {
        if (!m_IsStart || m_EndTime == 0f || (m_Image == null && m_CanvasGroup == null))
            return;
        if (!m_IsEnd)
            Show();
        else if (m_IsLoop && (waited += m_UseUnscaledTime ? Clock.UnscaledDelta : Clock.Delta) >= m_WaitTime)
            Reset();
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_Image);

    void Show()
    {
        var ratio = Math.Min(m_CurrentTime / m_EndTime, 1f);
        var alpha = Math.Max(1f - ratio, 0f);
        var scale = Vector3.Lerp(m_From, m_To, ratio);
        if (m_Image != null)
        {
            m_Image.Color = m_Image.Color.WithAlpha(alpha);
            m_Image.Node.LocalScale = scale;
        }
        else
        {
            m_CanvasGroup!.Alpha = alpha;
            m_CanvasGroup.Node.LocalScale = scale;
        }
        // Math.Min yields exactly 1 at the end, so the comparison with == holds.
        m_IsEnd = ratio == 1f;
        // Added after drawing, so the first frame shows full opacity at scale 1.
        m_CurrentTime += m_UseUnscaledTime ? Clock.UnscaledDelta : Clock.SmoothDelta;
    }
}
