/*
 * Cycles the Image on its own node through a wired list of sprites, timed by unscaled time. Awake
 * finds the Image and the count that Update depends on.
 */
namespace Tomoshibi;

/// <summary>Plays pictures on its own object in real time, also while the game's time stands still.</summary>
public sealed class SpriteAnimCtrl : Component
{
    [Wired] Sprite?[] m_SpriteAnimations = [];
    [Wired(Optional = true)] float m_FrameRate = 10f;
    Image? m_ImageCharaIcon;
    float m_DeltaTime;
    int m_AnimCurrentIndex, m_AnimMaxIndex;

    protected override void Awake()
    {
        m_ImageCharaIcon = Get<Image>();
        m_AnimMaxIndex = m_SpriteAnimations.Length;
    }

    protected override void Update()
    {
        if (m_AnimMaxIndex == 0 || m_ImageCharaIcon == null)
            return;
        m_DeltaTime += Clock.UnscaledDelta;
        if (1f / m_FrameRate > m_DeltaTime)
            return;
        // The surplus is dropped, so a long frame advances by one picture and skips none.
        m_DeltaTime = 0f;
        m_AnimCurrentIndex = (m_AnimCurrentIndex + 1) % m_AnimMaxIndex;
        m_ImageCharaIcon.Sprite = m_SpriteAnimations[m_AnimCurrentIndex];
    }
}
