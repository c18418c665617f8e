/*
 * Switches between two pictures on request, with _iFlip choosing which picture and which
 * remembered colour the base class works on. A click does not flip by itself; the owner calls
 * FlipImages, for instance from its callback.
 */
namespace Tomoshibi;

/// <summary>A button with two pictures, such as on and off; one of them is shown.</summary>
public sealed class Button2ImgCtrl : PressedImageButton
{
    [Wired] Image[] m_Images = [];
    int _iFlip;
    Color[] m_OrgColors = [];
    Action? m_OnPointerClickCallback;

    private protected override Image Shown => m_Images[_iFlip];
    private protected override Color OwnColor => m_OrgColors[_iFlip];

    protected override void Awake()
    {
        // Colours share their index with m_Images, so they are read for both pictures, hidden or
        // not.
        m_OrgColors = [.. m_Images.Select(static image => image.Color)];
        ShowOne();
    }

    protected override void OnDestroy()
    {
        foreach (var image in m_Images)
            image.Sprite = null;
    }

    public void SetOnPointerClickCallback(Action? callback) => m_OnPointerClickCallback = callback;
    public void SetImageSprite(Sprite? newSpt, int iFlip) => m_Images[iFlip].Sprite = newSpt;

    public void FlipImages()
    {
        // The outgoing picture may still be dark from a press, and after the flip the base class
        // can no longer reach it.
        Shown.Color = OwnColor;
        _iFlip = 1 - _iFlip;
        Shown.Color = OwnColor;
        ShowOne();
    }

    private protected override void Run() => m_OnPointerClickCallback?.Invoke();

    void ShowOne()
    {
        for (var i = 0; i < m_Images.Length; i++)
            m_Images[i].Node.Active = i == _iFlip;
    }
}
