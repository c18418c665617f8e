namespace Tomoshibi;

/// <summary>A person's face, as a plain picture.</summary>
public sealed class CharaIconSimpleCtrl : Component
{
    [Wired] Image m_Image = null!;

    bool m_IsLoadCompleted;

    public bool IsLoadCompleted() => m_IsLoadCompleted;

    /// <summary>Nobody leaves everything as it is.</summary>
    public void Make(string? charaID)
    {
        if (charaID is null)
            return;
        m_IsLoadCompleted = false;
        ResourceUtil.LoadCharaIconSprite(charaID, sprite =>
        {
            if (m_Image == null)
                return;
            m_Image.Sprite = sprite;
            m_IsLoadCompleted = true;
        }, true);
    }
}
