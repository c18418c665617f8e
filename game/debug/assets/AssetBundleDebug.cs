/*
 * Debug panel that shows the state of the bundle loader and offers buttons to delete bundles,
 * clear the stored lists and unload the cache. It registers itself in SA on waking, and its update
 * polls the manager and rewrites the labels, so nothing has to notify it of changes.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What the loader of bundles is doing.</summary>
public sealed class AssetBundleDebug : DebugPanel
{
    [Wired(Optional = true)] Text? m_TxtQueuesCount, m_TxtStatus, m_TxtMode, m_TxtAbLocalDLCnt, m_TxtAbHeapLoadedCnt, m_TxtCurrentQueueName;

    static AssetBundleManager Manager => SA.m_AssetBundleManager;

    protected override void Awake()
    {
        SA.m_AssetBundleDebug = this;
        base.Awake();
    }

    public override void OpenRq()
    {
        base.OpenRq();
        // Opening and closing both put the panel back at its anchor, so an earlier move isn't
        // kept.
        Node.AnchoredPosition = Vector2.Zero;
    }

    public override void CloseRq()
    {
        base.CloseRq();
        Node.AnchoredPosition = Vector2.Zero;
    }

    public bool IsOpen() => Node.Active;

    public void OnClickClearData() => Manager.mfAssetBundleDeleteAll();

    public void OnClickClearPrefes()
    {
        AssetBundleManager.mfClearAssetBundleZipListJsonToLocal();
        AssetBundleManager.mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType.NOW, "");
        Manager.mfAssetBundleDownlodedListClear();
    }

    public void OnClickUnLoadCacheAll() => Manager.mfCacheUnLoadAll();

    protected override void Update()
    {
        if (Manager == null)
            return;
        Say(m_TxtQueuesCount, Text(Manager.mfGetQueuesCount()));
        // Checked first, so an outdated loader reads "Need Update" even while it is working.
        if (!Manager.IsUpToDate)
            Say(m_TxtStatus, "Need Update");
        else if (Manager.mfIsStandby())
            Say(m_TxtStatus, "Standby");
        else
        {
            // Mode and queue name are written in this branch alone, so afterwards they still show
            // the last busy state.
            Say(m_TxtStatus, "Busy");
            Say(m_TxtMode, Manager.Mode.ToString());
            Say(m_TxtCurrentQueueName, Manager.CurrentQueueName ?? "");
        }
        Say(m_TxtAbLocalDLCnt, $"{Text(Manager.mfGetAssetBundleDownloadedCount())} / {Text(Manager.mfGetAssetBundleInServerCount())}");
        Say(m_TxtAbHeapLoadedCnt, Text(Manager.mfGetAssetBundleHeapLoadedCount()));

        static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
        // The labels are wired optionally, so a missing one is skipped.
        static void Say(Text? label, string text)
        {
            if (label != null)
                label.Value = text;
        }
    }
}
