namespace Tomoshibi;

/// <summary>A chapter by number, name and a line about it.</summary>
public sealed class ArchiveChapterContentCtrl : Component
{
    [Wired] SlideContentCtrl m_SlideCtrl = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Text m_ChapterNumberText = null!, m_ChapterTitleText = null!, m_ChapterDescText = null!;
    [Wired] UiOutline2D m_NumberOutline = null!, m_TitleOutline = null!, m_DescOutline = null!;
    [Wired] UiGradation2D m_NumberGradient = null!;

    public SlideContentCtrl GetSlideContent() => m_SlideCtrl;

    public void Set(int indexNo, string chapterId, bool enable, Action<int> callback)
    {
        var chapter = battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(chapterId);
        m_ChapterNumberText.Value = chapter?.chapter_no ?? "";
        m_ChapterTitleText.Value = chapter?.chapter_name ?? "";
        m_ChapterDescText.Value = chapter?.chapter_desc.ToCorrectLine() ?? "";
        m_ButtonCtrl.SetInteractive(enable);
        m_ButtonCtrl.SetOnPointerClickCallback(enable ? () => callback(indexNo) : null);
    }

    public void SetNumberColor(Color outline, Color top, Color bottom) =>
        (m_NumberOutline.Color, m_NumberGradient.ColorLeft, m_NumberGradient.ColorRight) = (outline, top, bottom);
    public void SetChapterTitleColor(Color outline, Color text) => (m_TitleOutline.Color, m_ChapterTitleText.Color) = (outline, text);
    public void SetDescColor(Color outline, Color text) => (m_DescOutline.Color, m_ChapterDescText.Color) = (outline, text);
}
