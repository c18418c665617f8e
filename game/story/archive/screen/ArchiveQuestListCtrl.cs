/*
 * Colours the quest rows and answers their taps. The base decides which rows are live and calls
 * Fill, which chooses by is_clear and gives the row its index; a tap brings that index back, and
 * the record found there goes to the callback from SetClickCallback.
 */
namespace Tomoshibi;

/// <summary>The quests of a chapter; what was not won yet can't be read.</summary>
public sealed class ArchiveQuestListCtrl : ArchiveRecordListCtrl<ArchiveQuestVO>
{
    public static readonly Color BUTTON_ENABLE_TEXT_COLOR = Color.FromBytes(67, 67, 67);
    public static readonly Color BUTTON_ENABLE_OUTLINE_COLOR = Color.White;
    public static readonly Color BUTTON_UNENABLE_TEXT_COLOR = Color.FromBytes(22, 22, 22);
    public static readonly Color BUTTON_UNENABLE_OUTLINE_COLOR = new(0.5f, 0.5f, 0.5f);

    Action<ArchiveQuestVO>? m_ContentCallback;

    public void SetClickCallback(Action<ArchiveQuestVO> callback) => m_ContentCallback = callback;

    protected override SlideContentCtrl SlideOf(Node row) => row.Get<ArchiveQuestContentCtrl>()!.GetSlideContent();

    protected override void Fill(int index, Node row)
    {
        var isClear = Records[index].is_clear;
        // Records is read at the tap, not when the row is filled.
        row.Get<ArchiveQuestContentCtrl>()!.Set(index, isClear ? BUTTON_ENABLE_TEXT_COLOR : BUTTON_UNENABLE_TEXT_COLOR,
            isClear ? BUTTON_ENABLE_OUTLINE_COLOR : BUTTON_UNENABLE_OUTLINE_COLOR,
            Records[index], place => m_ContentCallback?.Invoke(Records[place]));
    }
}
