/*
 * Browses the story scripts in the project's folder and plays one in a scene laid over this one.
 * SetUp logs in if needed, sets the player data, lists the folders and waits for the asset
 * manager. Tapping a folder fills the file list; the main folder first offers groups, each a range
 * of its files. BindSearch ties the search and clear buttons to whichever entries are on display.
 * A tapped file reaches OnClickScriptStartButtonEx, and m_tIsAdvRunning refuses another start
 * until Update sees the story end.
 */
using System.Collections;
using System.Text.Json;

namespace Tomoshibi;

/// <summary>All stories as they lie in the project's folders, to be read at once after they were written.</summary>
public sealed class ScriptViewer : Component
{
    public enum MODE { NONE, START_INIT, START_LOOP, VIEWER_INIT, VIEWER_LOOP }

    /// <summary>
    /// First and Exit are file names without their ending, and both belong to the group.
    /// </summary>
    public sealed record MainData(string Name, string First, string Exit);
    /// <summary>
    /// Without a CallbackProcess a tap starts the story called Name. The path is the whole one for
    /// a folder, the bare file name for a file and null for a group.
    /// </summary>
    public sealed record ScrollbaseData(string Name, string? path, Action? CallbackProcess);

    /// <summary>Its files are shown in groups.</summary>
    const string MainStory = "main";
    const string Somebody = "c00130";
    const string Groups = "screens/debug/story_groups.json";

    /// <summary>What is shown when nothing is found, for folders and for files.</summary>
    [Wired] Node[] ErrorObject = [];
    [Wired] ButtonCtrl FolderListSearchButton = null!, ListSearchButtonInFolder = null!, FolderListClearButton = null!, ClearListClearButtonInFolder = null!;
    [Wired] InputField FolderSearchDetail = null!, SearchContentInFolder = null!;
    [Wired] DebugAdventureScrollCtrl FolderAdventureScrollCtrl = null!, NodeAdventureScrollCtrl = null!;

    readonly List<MainData> _MainDatas = [];
    /// <summary>
    /// The full lists. A search shows its matches as a separate list and leaves these alone, so the
    /// clear buttons can bring them back.
    /// </summary>
    readonly List<ScrollbaseData> ListForFolderDataStoring = [], ListForNodeDataStoring = [], ListForMainDataStoring = [];
    SQ_AdventureCtrl? _SqAdvetureCtrl;
    /// <summary>From the tap until the story's scene, which goes by itself, has gone.</summary>
    bool m_tIsAdvRunning, hasBegun;

    public MODE m_Mode { get; private set; }

    static string? Folder => Resources.InProject("bundles/adventure_scriptdata");

    protected override void Start()
    {
        FolderAdventureScrollCtrl.scriptViewer = NodeAdventureScrollCtrl.scriptViewer = this;
        ErrorObject[0].Active = ErrorObject[1].Active = false;
        StartRoutine(SetUp());
    }

    IEnumerator SetUp()
    {
        // An existing session is kept. Otherwise the three steps run in turn, each waited for.
        if (SVO.session is null)
        {
            yield return ScreenlessLogIn.Begin();
            yield return ScreenlessLogIn.LogIn();
            yield return ScreenlessLogIn.LoadContent();
        }
        // Overwrites these shared values even if a session was already there.
        SVO.user_data.user_name = "プレイヤーネームＡＢ";
        SVO.on_view_chara.trust_level = 50;
        SVO.request_proposal = new() { request_type_id = "rt00001", request_id = "req00005" };
        SA.m_SoundManagerCtrl.LoadCommonSoundAsync();
        NoteTables();
        // Without the folder both notices appear and the setup ends here, so the mode isn't moved
        // to START_LOOP.
        if (Folder is not { } stories)
        {
            ErrorObject[0].Active = ErrorObject[1].Active = true;
            yield break;
        }
        FolderSetup(stories);
        // The file is optional; without it the main folder opens to an empty list of groups.
        if (Resources.InProject(Groups) is { } groups)
            JsonFileLoading(groups);
        NodeAdventureScrollCtrl.InfinitescrollUpdate(ListForNodeDataStoring);
        SA.m_AssetBundleManager.mfUpdateAssetVersion();
        while (!SA.m_AssetBundleManager.mfIsStandby())
            yield return null;
        ModeChange(MODE.START_LOOP);
    }

    /// <summary>A story that shows no names may only lack the tables.</summary>
    static void NoteTables()
    {
        Log.Info($"user_name[{SVO.user_data.user_name}]");
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(Somebody) is { } person)
        {
            Log.Info($"chara_name[{person.chara_name}]");
            Log.Info($"hp_default[{person.hp_default}]");
        }
        else
            Log.Error(Somebody + " のマスター読み込みに失敗しました");
    }

    public void ModeChange(MODE mode) => m_Mode = mode;

    protected override void Update()
    {
        // hasBegun is needed because _SqAdvetureCtrl is still null while the first story loads,
        // which would otherwise look like its end.
        if (m_Mode == MODE.START_LOOP && hasBegun && (_SqAdvetureCtrl == null || _SqAdvetureCtrl.IsFinish))
            m_tIsAdvRunning = hasBegun = false;
    }

    public void FolderSetup(string path)
    {
        foreach (var folder in Directory.GetDirectories(path).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileName(folder);
            // Files are read at the tap, not now, so stories written since then show up.
            ListForFolderDataStoring.Add(new(name, folder, name == MainStory ? SortMainData : () => SetupScenarioFilesRecursive(folder)));
        }
        BindSearch(FolderListSearchButton, FolderListClearButton, FolderSearchDetail, ListForFolderDataStoring, 0, FolderAdventureScrollCtrl);
        FolderAdventureScrollCtrl.InfinitescrollUpdate(ListForFolderDataStoring);
    }

    public void SetupScenarioFilesRecursive(string path)
    {
        ShowFiles(Files(path));
        foreach (var folder in Directory.GetDirectories(path).Order(StringComparer.Ordinal))
            SetupScenarioFilesRecursive(folder);
    }

    /// <summary>
    /// RegistrationToList cuts its ranges out of this order, so changing it would change what the
    /// groups contain.
    /// </summary>
    static IEnumerable<string> Files(string path) => Directory.GetFiles(path, "*.txt").Order(StringComparer.Ordinal);

    /// <summary>
    /// Refills the one list to which the file buttons are bound. Names lose their ending here, as
    /// that is how stories are searched and started.
    /// </summary>
    void ShowFiles(IEnumerable<string> files)
    {
        ListForNodeDataStoring.Clear();
        ListForNodeDataStoring.AddRange(files.Select(static file => new ScrollbaseData(Path.GetFileNameWithoutExtension(file), Path.GetFileName(file), null)));
        BindSearch(ListSearchButtonInFolder, ClearListClearButtonInFolder, SearchContentInFolder, ListForNodeDataStoring, 1, NodeAdventureScrollCtrl);
        NodeAdventureScrollCtrl.InfinitescrollUpdate(ListForNodeDataStoring);
    }

    /// <summary>
    /// Without "data" this throws, while a field missing from a group becomes an empty string. An
    /// empty first later gives no files, an empty exit all from first on.
    /// </summary>
    public void JsonFileLoading(string path)
    {
        using var document = JsonDocument.Parse(File.ReadAllText(path));
        foreach (var group in document.RootElement.GetProperty("data").EnumerateArray())
            _MainDatas.Add(new(Text(group, "name") + "部", Text(group, "first"), Text(group, "exit")));

        // ToString takes numbers as well as strings, so 1 and "1" both give "1".
        static string Text(JsonElement group, string name) => group.TryGetProperty(name, out var value) ? value.ToString() : "";
    }

    public void SortMainData()
    {
        var main = Path.Combine(Folder!, MainStory);
        // The group rows are built at the first visit and used again later.
        if (ListForMainDataStoring.Count == 0)
            ListForMainDataStoring.AddRange(_MainDatas.Select(group =>
                new ScrollbaseData(group.Name, null, () => RegistrationToList(main, group.First, group.Exit))));
        BindSearch(FolderListSearchButton, FolderListClearButton, FolderSearchDetail, ListForMainDataStoring, 0, FolderAdventureScrollCtrl);
        // Must follow BindSearch, which has just bound the same button. While the groups are shown
        // it leads back to the folders, even after a search, and restores its own title and
        // binding there.
        FolderListClearButton.SetOnPointerClickCallback(() =>
        {
            FolderListClearButton.SetTitle("クリア");
            ErrorObject[0].Active = false;
            BindSearch(FolderListSearchButton, FolderListClearButton, FolderSearchDetail, ListForFolderDataStoring, 0, FolderAdventureScrollCtrl);
            FolderAdventureScrollCtrl.InfinitescrollUpdate(ListForFolderDataStoring);
        });
        FolderListClearButton.SetTitle("戻る");
        FolderAdventureScrollCtrl.InfinitescrollUpdate(ListForMainDataStoring);
    }

    /// <summary>
    /// Of the files a, b, c and d, first "b" and exit "c" give b and c. The exit is sought only
    /// from first on; if it isn't found, the range runs to the last file. An unknown first gives an
    /// empty list.
    /// </summary>
    public void RegistrationToList(string path, string first, string exit)
    {
        var files = Files(path).SkipWhile(file => Path.GetFileNameWithoutExtension(file) != first).ToList();
        var last = files.FindIndex(file => Path.GetFileNameWithoutExtension(file) == exit);
        ShowFiles(last < 0 ? files : files.Take(last + 1));
    }

    /// <summary>
    /// The number picks the notice: 0 for folders, 1 for files. The search words are read at the
    /// tap, not when the button is bound.
    /// </summary>
    void BindSearch(ButtonCtrl search, ButtonCtrl clear, InputField words, List<ScrollbaseData> entries, int error, DebugAdventureScrollCtrl list)
    {
        search.SetOnPointerClickCallback(() => ListWithinSearch(entries, words.Value, ErrorObject[error], list));
        clear.SetOnPointerClickCallback(() =>
        {
            ErrorObject[error].Active = false;
            list.InfinitescrollUpdate(entries);
        });
    }

    /// <summary>
    /// Without search words, list and notice stay as they are. Otherwise upper and lower case
    /// count, and the notice shows only if nothing matches.
    /// </summary>
    public static void ListWithinSearch(List<ScrollbaseData> entries, string words, Node nothingFound, DebugAdventureScrollCtrl list)
    {
        if (words.IsNullOrNullStringOrEmpty())
            return;
        var found = entries.FindAll(entry => entry.Name.Contains(words, StringComparison.Ordinal));
        nothingFound.Active = found.Count == 0;
        list.InfinitescrollUpdate(found);
    }

    public void OnClickScriptStartButton(string name) => OnClickScriptStartButtonEx(name, false);

    public void OnClickScriptStartButtonEx(string name, bool isCinemaCloseStart)
    {
        if (m_tIsAdvRunning)
            return;
        // Set before the scene loads, so a second tap during the loading is ignored.
        m_tIsAdvRunning = true;
        StoryArrival.Choose(name);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, () =>
        {
            _SqAdvetureCtrl = SQ_AdventureCtrl.Instance;
            _SqAdvetureCtrl.Alive()?.Run(isCinemaCloseStart, false, false);
            // Set only after the instance is stored, so Update can't mistake the loading time for
            // the end. If no instance came, Update then clears both flags and another story can be
            // started.
            hasBegun = true;
        });
    }

    public void OnClickX() => SA.m_SQManager.ReturnTitle();
}
