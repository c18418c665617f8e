/*
 * Lists the scenario files of an asset bundle and plays the chosen one in a scene added to the
 * open one. OnLoadScenarioButton builds the buttons, a tap stores the id in SVO and in the text,
 * and OnPlayScenarioButton loads the scene. When that has loaded, Run prepares the story and
 * CoroutineAdvIn starts it.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Any story, over whatever scene is open.</summary>
public sealed class ADVDebugMenuCtrl : DebugPanel
{
    const string Ending = ".txt";
    static readonly Vector2 size = new(700f, 600f);

    [Wired] Node m_ScenarioSelectButton = null!;
    [Wired] Text m_ScenarioIdText = null!;

    List<string> m_ScenarioList = [];

    protected override void Awake()
    {
        SA.m_ADVDebugMenuCtrl = this;
        // Serves as the template for the entries, so it stays hidden and its copies are switched
        // on.
        m_ScenarioSelectButton.Active = false;
        base.Awake();
    }

    public override void OpenRq()
    {
        Node.SizeDelta = size;
        base.OpenRq();
    }

    public void OnLoadScenarioButton()
    {
        // The buttons are built once; if no file was found, the next press tries again.
        if (m_ScenarioList.Count > 0)
            return;
        m_ScenarioList = SA.m_AssetBundleManager.GetAssetFileNameList("adventure_scriptdata", "", Ending);
        foreach (var file in m_ScenarioList)
        {
            var entry = Node.Copy(m_ScenarioSelectButton, m_ScenarioSelectButton.Parent);
            (entry.Name, entry.Active) = (file, true);
            entry.GetInChildren<Text>(true)!.Value = file;
            entry.Get<ButtonCtrl>()!.SetOnPointerClickCallback(() => OnClickContent(Path.GetFileNameWithoutExtension(file)));
        }
    }

    public void OnClickContent(string id) => m_ScenarioIdText.Value = SVO._AdventureScenarioID = id;

    public void OnPlayScenarioButton()
    {
        // Does nothing before a scenario is chosen or while a story is open.
        if (m_ScenarioIdText.Value.Length == 0 || SQ_AdventureCtrl.Instance != null)
            return;
        CloseRq();
        StoryArrival.Choose(SVO._AdventureScenarioID);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, () =>
        {
            SQ_AdventureCtrl.Instance.Alive()?.Run(false, true, false);
            // Run by the scene manager, so the routine doesn't hang on this panel, which has just
            // been closed.
            SA.m_SQManager.StartRoutine(CoroutineAdvIn());
        });
    }

    public static IEnumerator CoroutineAdvIn()
    {
        // Waits while the story exists and is neither loaded nor finished. If it vanishes, the
        // wait ends and nothing is started.
        while (SQ_AdventureCtrl.Instance.Alive() is { IsLoadFinish: false, IsFinish: false })
            yield return null;
        SQ_AdventureCtrl.Instance.Alive()?.StartAdv(true);
    }
}
