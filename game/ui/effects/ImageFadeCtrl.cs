namespace Tomoshibi;

/// <summary>A picture that fades in and out; faded out, its object is hidden. Callbacks stay for later fades.</summary>
public sealed class ImageFadeCtrl : Component
{
    const float FADE_IN_DEFAULT_PER_SEC = 2f, FADE_OUT_DEFAULT_PER_SEC = 2f;
    const int IDLE = 0, FADING_IN = 1, FADING_OUT = 2;

    Image m_Image = null!;
    float m_FadeInPerSec = FADE_IN_DEFAULT_PER_SEC, m_FadeOutPerSec = FADE_OUT_DEFAULT_PER_SEC;
    int m_Mode;
    float m_MaxAlpha = 1f;
    Action? m_FadeOutCallBack, m_FadeInCallBack;
    bool m_IsFadeIn, m_IsFadeOut;
    Color m_Color;

    public bool IsFade() => m_Mode != IDLE;
    public bool IsFadeIn() => m_IsFadeIn;
    public bool IsFadeOut() => m_IsFadeOut;
    public void SetFadeInPerSec(float a_FadeInPerSec) => m_FadeInPerSec = a_FadeInPerSec;
    public void SetFadeOutPerSec(float a_FadeOutPerSec) => m_FadeOutPerSec = a_FadeOutPerSec;
    public void SetMaxAlpha(float a_Alpha) => m_MaxAlpha = a_Alpha;

    protected override void Awake()
    {
        Prepare();
        if (m_Mode == IDLE && !m_IsFadeIn)
            Node.Active = false;
    }

    public void FadeIn()
    {
        Prepare();
        m_Mode = FADING_IN;
        Node.Active = true;
    }

    public void FadeIn(Action? a_CallBack)
    {
        m_FadeInCallBack = a_CallBack;
        FadeIn();
    }

    /// <summary>What nobody sees is faded out at once.</summary>
    public void FadeOut()
    {
        Prepare();
        m_Mode = FADING_OUT;
        Node.Active = true;
        if (!Node.ActiveInScene)
            EndFadeOut();
    }

    public void FadeOut(Action? a_CallBack)
    {
        m_FadeOutCallBack = a_CallBack;
        FadeOut();
    }

    public void StateFadeIn() => Settle(isIn: true, 1f);
    public void StateFadeOut() => Settle(isIn: false, 0f);

    /// <summary>Shows with the next fade or state.</summary>
    public void SetColor(float a_r, float a_g, float a_b)
    {
        Prepare();
        m_Color = new(a_r, a_g, a_b, m_Color.A);
    }

    protected override void Update()
    {
        if (m_Mode == IDLE)
            return;
        if (m_Mode == FADING_IN)
        {
            m_Color.A += m_FadeInPerSec * Clock.SmoothDelta;
            if (m_Color.A >= m_MaxAlpha)
            {
                Settle(isIn: true, m_MaxAlpha);
                m_FadeInCallBack?.Invoke();
            }
        }
        if (m_Mode == FADING_OUT)
        {
            m_Color.A -= m_FadeOutPerSec * Clock.SmoothDelta;
            if (m_Color.A <= 0f)
                EndFadeOut();
        }
        m_Image.Color = m_Color;
    }

    /// <summary>Everything is settled before the callback, which may ask for the next fade.</summary>
    void EndFadeOut()
    {
        StateFadeOut();
        m_FadeOutCallBack?.Invoke();
    }

    void Settle(bool isIn, float alpha)
    {
        Prepare();
        m_Mode = IDLE;
        (m_IsFadeIn, m_IsFadeOut) = (isIn, !isIn);
        m_Color.A = alpha;
        m_Image.Color = m_Color;
        Node.Active = isIn;
    }

    /// <summary>A curtain that was hidden from the start can be asked before it wakes.</summary>
    void Prepare()
    {
        if (m_Image != null)
            return;
        m_Image = Get<Image>()!;
        m_Color = m_Image.Color.WithAlpha(0f);
        m_Image.Color = m_Color;
    }
}
