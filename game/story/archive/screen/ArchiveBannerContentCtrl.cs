namespace Tomoshibi;

/// <summary>A part or an event, by its banner.</summary>
public abstract class ArchiveBannerContentCtrl : Component
{
    [Wired] SlideContentCtrl m_SlideCtrl = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Image m_ContentImage = null!;

    public void Set(int indexNo, Sprite picture, Action<int> callback)
    {
        m_ContentImage.Sprite = picture;
        m_ButtonCtrl.SetOnPointerClickCallback(() => callback(indexNo));
    }

    public SlideContentCtrl GetSlideContent() => m_SlideCtrl;
}
