/*
 * Loads a background sprite by id and reports through m_IsLoadCompleted when a caller need not
 * wait any longer.
 */
namespace Tomoshibi;

/// <summary>A background chosen by its id.</summary>
public sealed class CommonSelectBGCtrl : Component
{
    [Wired] Image m_BGImage = null!;

    public bool m_IsLoadCompleted { get; set; }

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            Node.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    public void Init(string a_BackGroundId)
    {
        if (string.IsNullOrEmpty(a_BackGroundId))
        {
            // Nothing to load counts as finished, so whoever waits is not held up.
            m_IsLoadCompleted = true;
            return;
        }
        ResourceUtil.LoadBackground(a_BackGroundId, sprite =>
        {
            // The image may be gone by the time the sprite arrives.
            if (m_BGImage == null)
                return;
            m_BGImage.Sprite = sprite;
            m_IsLoadCompleted = true;
        }, true);
    }

    protected override void OnDestroy() => MemUtil.SafeDestroyImage(ref m_BGImage);
}
