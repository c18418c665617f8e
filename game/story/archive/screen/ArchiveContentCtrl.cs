using static Tomoshibi.ArchiveContentVO;

namespace Tomoshibi;

/// <summary>A song, a voice or a film. While it plays, titles that are too long run in step.</summary>
public sealed class ArchiveContentCtrl : Component
{
    [Wired] SlideContentCtrl m_SlideCtrl = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    /// <summary>At rest, then playing.</summary>
    [Wired] Sprite[] m_BackGroundSprites = [], m_PlayImageSprites = [];
    [Wired] Image m_BackGroundImage = null!, m_PlayImage = null!;
    /// <summary>The marks of sounds and of films.</summary>
    [Wired] Node[] m_CategoryImage = [];
    [Wired] Node m_Bars = null!;
    [Wired] Text m_SubTitleText = null!;
    [Wired] TelopCtrl m_TitleTelopCtrl = null!, m_SubTitleTelopCtrl = null!;
    [Wired] Mask m_SubTitleMask = null!;
    bool m_IsPlay;

    public ArchiveContentVO ContentVO { get; private set; } = new();

    protected override void Awake() => m_SubTitleMask.Enabled = true;

    public SlideContentCtrl GetSlideContent() => m_SlideCtrl;

    public void Set(ArchiveContentVO content, Action<ArchiveContentCtrl> callback)
    {
        ContentVO = content;
        UpdateViewByPlayState((ARCHIVE_CONTENT_SUB_CATEGORY)content.sub_category_type switch
        {
            ARCHIVE_CONTENT_SUB_CATEGORY.CHARACTER_SONG => SA.m_SoundManagerCtrl.IsPlayBGMbyName(content.filename),
            ARCHIVE_CONTENT_SUB_CATEGORY.VOICE => SA.m_SoundManagerCtrl.IsPlaySEbyName(content.filename),
            _ => false,
        });
        m_CategoryImage[0].Active = content.IsSoundContent;
        m_CategoryImage[1].Active = content.IsMovieContent;
        m_SubTitleText.Value = content.sub_title_text.IsNullOrNullStringOrEmpty() ? "" : content.sub_title_text;
        m_ButtonCtrl.SetOnPointerClickCallback(() => callback(this), content.main_title_text);
    }

    public void UpdateViewByPlayState(bool isPlay)
    {
        m_IsPlay = isPlay;
        m_BackGroundImage.Sprite = m_BackGroundSprites[isPlay ? 1 : 0];
        m_PlayImage.Sprite = m_PlayImageSprites[isPlay ? 1 : 0];
        m_Bars.Active = isPlay;
        foreach (var title in (TelopCtrl[])[m_TitleTelopCtrl, m_SubTitleTelopCtrl])
            if (isPlay)
                title.Play();
            else
                title.Stop();
    }

    protected override void Update()
    {
        if (!m_IsPlay || !IsThrough(m_TitleTelopCtrl) || !IsThrough(m_SubTitleTelopCtrl))
            return;
        m_TitleTelopCtrl.Play();
        m_SubTitleTelopCtrl.Play();
    }

    static bool IsThrough(TelopCtrl title) => !title.IsNeedsScroll() || title.MoveState == TelopCtrl.STATE.END;
}
