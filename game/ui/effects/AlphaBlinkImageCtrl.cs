/*
 * Adds or takes away a fixed step of alpha each frame and turns round at a bound. Start sets the
 * first direction through Turn, which also reckons the step for that direction.
 */
namespace Tomoshibi;

/// <summary>Raises and lowers a picture's opacity between two bounds, by an equal step each frame.</summary>
public sealed class AlphaBlinkImageCtrl : Component
{
    [Wired(Optional = true)] float m_ToApperTime = 1f;
    [Wired(Optional = true)] float m_AlphaMax = 1f;
    [Wired(Optional = true)] float m_ToDisapperTime = 1f;
    [Wired(Optional = true)] float m_AlphaMin;
    [Wired(Optional = true)] bool m_ToApper = true;
    Image m_Image = null!;
    Color m_Alpha;

    protected override void Start()
    {
        m_Image = Get<Image>()!;
        Turn(m_ToApper);
    }

    protected override void Update()
    {
        var alpha = m_Image.Color.A + (m_ToApper ? m_Alpha.A : -m_Alpha.A);
        m_Image.Color = m_Image.Color.WithAlpha(alpha);
        if (m_ToApper ? alpha >= m_AlphaMax : alpha <= m_AlphaMin)
            Turn(!m_ToApper);
    }

    void Turn(bool appears)
    {
        m_ToApper = appears;
        // The times are for a whole way from 0 to 1: a FixedDelta of 0.02 and a time of 1 give
        // 0.02 a frame, so 50 frames; closer bounds are reached sooner.
        m_Alpha = new(0f, 0f, 0f, Clock.FixedDelta / (appears ? m_ToApperTime : m_ToDisapperTime));
    }
}
