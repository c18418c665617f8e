namespace Tomoshibi;

/// <summary>A star that comes and goes. It rests until a screen shows it.</summary>
public sealed class BlinkStarCtrl : Component
{
    [Wired] Image m_BlinkImage = null!;
    /// <summary>Opacity a frame.</summary>
    [Wired(Optional = true)] float m_BlinkPower = 0.2f;

    /// <summary>It fades out.</summary>
    bool m_IsVisible;
    float m_Alpha;

    protected override void Awake()
    {
        m_Alpha = m_BlinkImage.Color.A;
        m_IsVisible = m_Alpha > 0.5f;
        Node.Active = false;
    }

    protected override void Update()
    {
        m_Alpha = Math.Clamp(m_Alpha + (m_IsVisible ? -m_BlinkPower : m_BlinkPower), 0f, 1f);
        if (m_Alpha is 0f or 1f)
            m_IsVisible = m_Alpha > 0f;
        m_BlinkImage.Color = m_BlinkImage.Color with { A = m_Alpha };
    }
}
