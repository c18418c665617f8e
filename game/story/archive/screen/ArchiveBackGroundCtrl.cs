namespace Tomoshibi;

/// <summary>The reading room. Without its picture the archive goes on in the dark.</summary>
public sealed class ArchiveBackGroundCtrl : Component
{
    [Wired] Image m_BackGround = null!;

    public bool IsFinishedLoad { get; private set; }

    public void Init()
    {
        IsFinishedLoad = false;
        ResourceUtil.LoadBackground(OutGameConst.bg_ArcName, picture =>
        {
            if (m_BackGround != null && picture is not null)
            {
                m_BackGround.Sprite = picture;
                m_BackGround.Enabled = true;
            }
            IsFinishedLoad = true;
        }, true);
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_BackGround);
}
