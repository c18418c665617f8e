namespace Tomoshibi;

/// <summary>The place in which a scene plays, as a picture.</summary>
public abstract class BackGroundCtrl : Component
{
    Image? m_BackGround;
    bool m_IsFinishedLoad;

    protected abstract string BackgroundId { get; }

    public bool IsFinishedLoad() => m_IsFinishedLoad;

    /// <summary>Without an answer the image keeps what it shows.</summary>
    public void Init()
    {
        m_IsFinishedLoad = false;
        m_BackGround = Get<Image>();
        ResourceUtil.LoadBackground(BackgroundId, sprite =>
        {
            if (sprite is not null && m_BackGround != null)
                m_BackGround.Sprite = sprite;
            m_IsFinishedLoad = true;
        }, true);
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_BackGround);
}
