/*
 * Swaps the dot's image between two sprites as Pager asks, and on destruction drops both and hands
 * the image to MemUtil for release.
 */
namespace Tomoshibi;

/// <summary>The dot that stands for one page.</summary>
public sealed class Pointer : Component
{
    [Wired] Sprite? m_ActiveSprite;
    [Wired] Sprite? m_InActiveSprite;
    [Wired] Image m_Image = null!;

    public void SetActive() => m_Image.Sprite = m_ActiveSprite;
    public void SetInActive() => m_Image.Sprite = m_InActiveSprite;

    public void Release()
    {
        m_ActiveSprite = m_InActiveSprite = null;
        MemUtil.SafeReleaseSprite(m_Image);
    }

    protected override void OnDestroy() => Release();
}
