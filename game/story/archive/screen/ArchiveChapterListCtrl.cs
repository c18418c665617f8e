namespace Tomoshibi;

/// <summary>The chapters of a part or an event. Where nothing was won yet, it stays in the dark.</summary>
public sealed class ArchiveChapterListCtrl : ArchiveRecordListCtrl<ArchiveChapterVO>
{
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    public static readonly Color ENABLE_CHAPTER_NUMBER_OUTLINE_COLOR = Color.White;
    public static readonly Color ENABLE_CHAPTER_NUMBER_GRADIENT_TOP_COLOR = Color.FromBytes(183, 77, 77);
    public static readonly Color ENABLE_CHAPTER_NUMBER_GRADIENT_BOTTOM_COLOR = Color.FromBytes(105, 101, 121);
    public static readonly Color UNENABLE_CHAPTER_NUMBER_OUTLINE_COLOR = grey;
    public static readonly Color UNENABLE_CHAPTER_NUMBER_GRADIENT_TOP_COLOR = Color.FromBytes(61, 25, 25);
    public static readonly Color UNENABLE_CHAPTER_NUMBER_GRADIENT_BOTTOM_COLOR = Color.FromBytes(35, 34, 255);
    public static readonly Color ENABLE_CHAPTER_TITLE_OUTLINE_COLOR = Color.White;
    public static readonly Color ENABLE_CHAPTER_TITLE_TEXT_COLOR = Color.FromBytes(67, 67, 67);
    public static readonly Color UNENABLE_CHAPTER_TITLE_OUTLINE_COLOR = grey;
    public static readonly Color UNENABLE_CHAPTER_TITLE_TEXT_COLOR = Color.FromBytes(22, 22, 22);
    public static readonly Color ENABLE_CHAPTER_DESC_OUTLINE_COLOR = Color.White;
    public static readonly Color ENABLE_CHAPTER_DESC_TEXT_COLOR = Color.FromBytes(67, 67, 67);
    public static readonly Color UNENABLE_CHAPTER_DESC_OUTLINE_COLOR = Color.FromBytes(22, 22, 22);
    public static readonly Color UNENABLE_CHAPTER_DESC_TEXT_COLOR = grey;

    Action<ArchiveChapterVO>? m_ContentCallback;

    public void SetClickCallback(Action<ArchiveChapterVO> callback) => m_ContentCallback = callback;

    protected override SlideContentCtrl SlideOf(Node row) => row.Get<ArchiveChapterContentCtrl>()!.GetSlideContent();

    protected override void Fill(int index, Node row)
    {
        var shown = row.Get<ArchiveChapterContentCtrl>()!;
        var enabled = !Records[index].IsQuestsAllNotCleared();
        if (enabled)
        {
            shown.SetNumberColor(ENABLE_CHAPTER_NUMBER_OUTLINE_COLOR, ENABLE_CHAPTER_NUMBER_GRADIENT_TOP_COLOR, ENABLE_CHAPTER_NUMBER_GRADIENT_BOTTOM_COLOR);
            shown.SetChapterTitleColor(ENABLE_CHAPTER_TITLE_OUTLINE_COLOR, ENABLE_CHAPTER_TITLE_TEXT_COLOR);
            shown.SetDescColor(ENABLE_CHAPTER_DESC_OUTLINE_COLOR, ENABLE_CHAPTER_DESC_TEXT_COLOR);
        }
        else
        {
            shown.SetNumberColor(UNENABLE_CHAPTER_NUMBER_OUTLINE_COLOR,
                UNENABLE_CHAPTER_NUMBER_GRADIENT_TOP_COLOR, UNENABLE_CHAPTER_NUMBER_GRADIENT_BOTTOM_COLOR);
            shown.SetChapterTitleColor(UNENABLE_CHAPTER_TITLE_OUTLINE_COLOR, UNENABLE_CHAPTER_TITLE_TEXT_COLOR);
            shown.SetDescColor(UNENABLE_CHAPTER_DESC_OUTLINE_COLOR, UNENABLE_CHAPTER_DESC_TEXT_COLOR);
        }
        shown.Set(index, Records[index].chapter_id, enabled, place => m_ContentCallback?.Invoke(Records[place]));
    }
}
