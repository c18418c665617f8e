/*
 * Debug panel that collects download entries and shows them in a scroll list with a detail view.
 * Entries arrive through AddLogData at any time, and Init brings the list up to date if the panel
 * is active. The scroll list calls back for each row, and a click on a row leads to the detail
 * text. Progress counts and content versions are read afresh from static state on each update.
 */
namespace Tomoshibi;

/// <summary>What has been downloaded, and the versions of the content.</summary>
public sealed class AssetBundleDebugLogList : DebugPanel, IInfiniteScrollSetup
{
    /// <summary>
    /// Static, so progress can be written without a reference to the panel.
    /// </summary>
    public static int MaxAssetQueueCount, CurAssetQueueCount, MaxZipDownLoadCount, CurZipDownLoadCount;

    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Node m_ListParent = null!, m_DetailParent = null!;
    [Wired] Text m_DetailText = null!, m_ZipDownLoadInfo = null!, m_AssetDownLoadInfo = null!, m_PrevAPI = null!, m_CurAPI = null!;

    readonly List<AssetBundleDebugLogData> m_LogList = [];
    /// <summary>
    /// Set after the scroll list's first setup, and decides between building it and updating it.
    /// </summary>
    bool m_IsCreateList;

    protected override void Awake()
    {
        SA.m_AssetBundleDebugLog = this;
        m_ListParent.Active = m_DetailParent.Active = false;
        base.Awake();
    }

    public override void OpenRq() => Open();

    public void Open()
    {
        // The node has to be active before Init runs, since Init returns at once on an inactive
        // one.
        Node.Active = m_ListParent.Active = true;
        m_DetailParent.Active = false;
        m_DetailText.Value = "";
        Init();
    }

    public void Init()
    {
        // While the panel is closed entries only pile up in the list; Open calls Init again and
        // shows them.
        if (!Node.Active)
            return;
        if (m_IsCreateList)
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_LogList.Count, false);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_LogList.Count);
        m_IsCreateList = true;
        ShowState();
    }

    public void AddLogData(AssetBundleDebugLogData data)
    {
        // The count before adding is the new entry's position: the first gets 0, the second 1.
        // Entries leave only by clearing the whole list, so these numbers stay right.
        data.Index = m_LogList.Count;
        m_LogList.Add(data);
        Init();
    }

    public void OnClickListCloseButton() => CloseRq();
    public void OnClickListDetailButton() => m_DetailParent.Active = false;

    public void OnClickClearButton()
    {
        m_LogList.Clear();
        Init();
        (m_ZipDownLoadInfo.Value, m_AssetDownLoadInfo.Value, m_PrevAPI.Value, m_CurAPI.Value) = ("Zip 0/0", "Asset 0/0", "PrevApiHash : ", "CurApiHash : ");
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // Row nodes are reused and may be asked for positions beyond the list, which are hidden
        // instead of read.
        obj.Active = itemIndex >= 0 && itemIndex < m_LogList.Count;
        if (obj.Active)
            obj.Get<AssetBundleDebugLogContent>()!.Init(itemIndex, m_LogList[itemIndex].FileName, ShowDetail);
    }

    void ShowDetail(int index)
    {
        // The index comes from a row that was filled within the list's bounds.
        var data = m_LogList[index];
        // The two Api lines show the versions at the time of the click, not those at the time of
        // the download.
        m_DetailText.Value =
            $"URL : {data.Url}\nFileName : {data.FileName}\nPrevHash : {data.PrevHash}\nCurHash : {data.CurHash}\nApiPrevHash : {SVO.localFileListName}\nApiCurHash : {SVO.fileListName}\n";
        m_DetailParent.Active = true;
    }

    protected override void Update() => ShowState();

    void ShowState() => (m_ZipDownLoadInfo.Value, m_AssetDownLoadInfo.Value, m_PrevAPI.Value, m_CurAPI.Value) =
        ($"Zip {CurZipDownLoadCount}/{MaxZipDownLoadCount}", $"Asset {CurAssetQueueCount}/{MaxAssetQueueCount}",
            $"PrevApiHash : \n{SVO.localFileListName}", $"CurApiHash : \n{SVO.fileListName}");
}
