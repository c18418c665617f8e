/*
 * Ties records to a scroll that reuses rows. Init keeps the records, sets the scroll up once and
 * shows the rows; OnUpdateItem then has the subclass fill each row.
 */
namespace Tomoshibi;

/// <summary>A list of the archive: as many rows as it has records, or a word that there are none yet.</summary>
public abstract class ArchiveRecordListCtrl<TRecord> : QuestBaseListCtrl, IInfiniteScrollSetup
{
    protected IReadOnlyList<TRecord> Records { get; private set; } = [];

    [TextKey] protected virtual string EmptyKey => "ARCHIVE_NOT_EXIST_QUEST";

    public void Init(IReadOnlyList<TRecord>? records)
    {
        Records = records ?? [];
        if (m_NotExistListText.GetInChildren<Text>(true) is { } text)
            text.Value = text_mast_Proxy.Get_string(EmptyKey);
        // Only the first Init sets the scroll up, with no rows; the count comes from ShowRows
        // below.
        if (!m_IsCreateList)
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        m_IsCreateList = true;
        ShowRows(this, Records.Count);
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (Records.Count == 0)
            return;
        // With 3 records, rows -1 and 3 are hidden and their slide is finished at once.
        obj.Active = itemIndex >= 0 && itemIndex < Records.Count;
        if (obj.Active)
            Fill(itemIndex, obj);
        else
            SlideOf(obj).SetForceFinish();
    }

    protected abstract SlideContentCtrl SlideOf(Node row);
    protected abstract void Fill(int index, Node row);
}
