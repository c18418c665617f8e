/*
 * Rotates a wired Image through its sprites by scaled game time; with fewer than two sprites
 * Update leaves the Image alone.
 */
namespace Tomoshibi;

/// <summary>Shows pictures in turn, each for the same game time.</summary>
public sealed class SpriteSwitch : Component
{
    [Wired] Image? m_TargetImage;
    [Wired] Sprite?[] m_Sprites = [];
    [Wired(Optional = true)] float m_SwitchTime = 1f;
    float m_ElapsedTime;
    int m_Index;

    protected override void Update()
    {
        if (m_TargetImage == null || m_Sprites.Length < 2)
            return;
        m_ElapsedTime += Clock.Delta;
        // After 2.5 seconds at 1 second each, it advances twice and keeps 0.5 for the next frame.
        // The switch time must be above 0 for the loop to end.
        while (m_ElapsedTime >= m_SwitchTime)
        {
            m_ElapsedTime -= m_SwitchTime;
            m_Index = (m_Index + 1) % m_Sprites.Length;
            m_TargetImage.Sprite = m_Sprites[m_Index];
        }
    }

    protected override void OnDestroy()
    {
        m_TargetImage = null;
        MemUtil.SafeReleaseSprite(m_Sprites);
    }
}
