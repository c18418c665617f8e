/*
 * Debug panel that loads the story screen's template and puts a copy of it into its content node.
 * At most one copy is kept: a new load or closing the panel destroys the former one.
 */
namespace Tomoshibi;

/// <summary>Tries out the loader of bundles with the screen that stories are told on.</summary>
public sealed class AssetBundleViewer : DebugPanel
{
    const string StoryScreen = "AdventureUI";

    [Wired] Node m_ListViewContent = null!;

    AdventureUI? m_AdventureUI;

    public void OnClickScriptAssetBundleManagerTest() => SA.m_AssetBundleManager.mfUpdateAssetVersion();

    public void OnClickTest03() => ResourceUtil.LoadAdventurePrefab(StoryScreen, (_, template) =>
    {
        // Covers a failed load, and a panel that was gone before the callback came.
        if (template == null || this == null)
            return;
        Forget();
        m_AdventureUI = Node.Copy(template, m_ListViewContent).Get<AdventureUI>();
    }, true);

    public override void CloseRq()
    {
        Forget();
        base.CloseRq();
    }

    void Forget()
    {
        if (m_AdventureUI != null)
            Destroy(m_AdventureUI.Node);
        m_AdventureUI = null;
    }
}
