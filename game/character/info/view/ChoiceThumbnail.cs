/*
 * Keeps a picture, its frame and its button in step with whether it is chosen: a subclass calls
 * InitFrameAndButton once the parts are wired, hands its picture to Show, and hears of presses
 * through OnClick.
 */
namespace Tomoshibi;

/// <summary>A picture in a frame that can be chosen; the chosen one can't be pressed again.</summary>
public abstract class ChoiceThumbnail : Component
{
    static readonly Vector2 m_SelectedFrameSize = new(394f, 184f);

    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Image m_BackgroundFrame = null!;
    [Wired] Sprite m_SelectSprite = null!, m_DisSelectSprite = null!;
    [Wired] Image m_Thumbnail = null!;

    public Sprite? sprite { get; private set; }

    protected abstract void OnClick();

    protected void InitFrameAndButton()
    {
        m_BackgroundFrame.Sprite = m_DisSelectSprite;
        m_ButtonCtrl.SetOnPointerClickCallback(OnClick);
    }

    public void ChangeSprite(bool isSelect)
    {
        m_BackgroundFrame.Sprite = isSelect ? m_SelectSprite : m_DisSelectSprite;
        // The chosen frame has a fixed size; the other takes its size from its sprite, so the
        // sprite must be set first.
        if (isSelect)
            m_BackgroundFrame.Node.SizeDelta = m_SelectedFrameSize;
        else
            m_BackgroundFrame.SetNativeSize();
        m_ButtonCtrl.SetInteractiveExceptColor(!isSelect);
    }

    protected void Show(Sprite? picture)
    {
        // OnDestroy also comes here, when the image may be gone.
        if (m_Thumbnail == null)
            return;
        sprite = m_Thumbnail.Sprite = picture;
        m_Thumbnail.Enabled = picture is not null;
    }

    protected void ReleaseSprite() => Show(null);
    protected override void OnDestroy() => ReleaseSprite();
}
