/*
 * Shows one banner picture and passes a tap on to the callback it was given, unless the banner is
 * greyed out or the pointer moved too far sideways.
 */
namespace Tomoshibi;

/// <summary>The picture of one banner. A swipe belongs to the row of banners.</summary>
public sealed class ShopBannerContent : Component, IPointerClick
{
    /// <summary>Sideways, in canvas units.</summary>
    const float POINTER_MOVE_MIN_PIXEL = 10f;

    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    [Wired] Image m_BannerImage = null!;
    Action? m_OnClickCallback;
    bool m_IsInteractive = true;

    public void Initialize(Sprite picture) => m_BannerImage.Sprite = picture;
    public void SetOnClickCallback(Action? callback) => m_OnClickCallback = callback;

    public void SetInteractive(bool isInteractive)
    {
        m_IsInteractive = isInteractive;
        m_BannerImage.Color = isInteractive ? Color.White : grey;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        // The sign of the travel does not matter and the limit itself still counts as a tap: 10 or
        // -10 calls the callback, 10.5 does not.
        if (m_IsInteractive && MathF.Abs(pointer.Travel.X) <= POINTER_MOVE_MIN_PIXEL)
            m_OnClickCallback?.Invoke();
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_BannerImage);
}
