/*
 * Tells a story as a state machine: Update does one step a frame for the mode in m_Mode, and
 * dialogs, load callbacks and public calls move it on. Run begins by loading the script, or at
 * START when SVO already holds a parsed one; then the screen is loaded and the machine rests at
 * LOAD_FINISH until StartAdv. After the script come the cleanup, an optional report that the story
 * was read, and FINISH or ERROR_FINISH, which callers poll through IsFinish. The chosen story and
 * the return value travel through SVO, which must be filled before the scene awakes.
 */
using static Tomoshibi.SQ_AdventureCtrl.MODE;

namespace Tomoshibi;

/// <summary>
/// The story scene: tells the scenario that <see cref="SVO"/> names over the scene that opened it, and says when it is over.
/// It is over in every case.
/// </summary>
public sealed partial class SQ_AdventureCtrl : BaseScriptController
{
    /// <summary>
    /// Modes without a case in Update, such as SCRLOAD_LOOP, LOAD_LOOP, LOAD_FINISH and
    /// ERROR_DIALOG_LOOP, do nothing there: a callback or a call from outside has to end them.
    /// </summary>
    public enum MODE
    {
        NONE, INIT, SCRLOAD_INIT, SCRLOAD_LOOP, START, LOAD_INIT, LOAD_LOOP, LOAD_FINISH,
        SCRIPT_INIT, SCRIPT_LOOP, END_INIT, END_START, END_LOOP, API_INIT, API_LOOP,
        ERROR_DIALOG_LOOP, FINISH, ERROR_FINISH,
    }

    const string ScriptMissing = "errors.adv.scriptloadfailued";
    const string AlreadyRead = "errors.csread.alreadyreadscenario";
    const string ScreenName = "AdventureUI";
    /// <summary>
    /// Counts reports sent: with 3, the first and second failure lead back to API_INIT and the
    /// third to Finish.
    /// </summary>
    const int MostReports = 3;

    [Wired] Canvas m_UIParent = null!;
    [Wired] Node m_BaseContainer = null!;
    bool m_tIsErrorFinish, m_tIsStartWithFadeOut, m_IsAutoUnloadScene = true, isBackKeyTaken;
    string m_sLastErrorCode = "";
    int reports;

    public static SQ_AdventureCtrl? Instance { get; private set; }

    public MODE m_Mode { get; private set; }
    public bool IsLoadFinish => m_Mode == LOAD_FINISH;
    public bool IsFinish => m_Mode is FINISH or ERROR_FINISH;
    public bool IsErrorFinish => m_tIsErrorFinish;
    public string GetLastErrorCode => m_sLastErrorCode;

    protected override void Awake()
    {
        // Without a chosen story Instance stays as it was, so whoever waits for it sees no new
        // scene.
        if (!SVO._AdventureIsReady)
        {
            Log.Error(Name + "Adventure Script が指定されていない");
            return;
        }
        // The older controller gives up its objects before this one takes its place.
        if (Instance != null)
            Instance.AllDestroyGameObjectAndCtrl();
        Instance = this;
    }

    protected override void OnDestroy()
    {
        // A story that never began has no "back" of its own: the one on top belongs to the scene below.
        if (isBackKeyTaken)
        {
            SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnClickBackLogReturn);
            SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnClickSettingsButton);
            SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        }
        if (m_AdventureUI != null)
            EngineObject.Destroy(m_AdventureUI.Node);
        AllDestroyGameObjectAndCtrl();
        // A newer controller may already have taken Instance, and its entry must survive the end
        // of this one.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    void ModeChange(MODE mode)
    {
        m_Mode = mode;
        SA.m_SQManager.SetCurrentSQMode(mode.ToString());
    }

    public void Run(bool tIsCinemaCloseStart, bool tIsStopFinishLoaded, bool tIsStartFadeOut)
    {
        (m_tIsCinemaCloseStart, m_tIsStopFinishLoaded, m_tIsStartWithFadeOut) = (tIsCinemaCloseStart, tIsStopFinishLoaded, tIsStartFadeOut);
        // A parsed script in SVO is told as it is, without a look at the scenario id; to load
        // another, _AdventureScriptParsed must be null first.
        ModeChange(SVO._AdventureScriptParsed is null ? SCRLOAD_INIT : START);
        SA.m_HadoopLogManager.Add("ADVENTURE_START", "scenario_id", SVO._AdventureScenarioID);
    }

    public void RunBlack(bool tIsStopFinishLoaded) => Run(true, tIsStopFinishLoaded, false);
    public void RunClear(bool tIsStopFinishLoaded) => Run(false, tIsStopFinishLoaded, false);

    public bool StartAdv(bool isAutoUnloadScene)
    {
        // Works at LOAD_FINISH alone; before that, or after a failed load, it changes nothing and
        // returns false.
        if (!IsLoadFinish)
            return false;
        m_IsAutoUnloadScene = isAutoUnloadScene;
        ModeChange(SCRIPT_INIT);
        return true;
    }

    public void SetCanvasPlaneDistance(float planeDistance) => m_UIParent.PlaneDistance = planeDistance;

    public void Sleep()
    {
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        SetActiveCanvas(false);
    }

    public void Reboot()
    {
        SA.m_AndroidBackKeyCtrl.PushDummyCallback();
        // Set without ModeChange, so the scene manager isn't told. INIT has no case in Update, and
        // the machine stands still until the next Run.
        m_Mode = INIT;
    }

    protected override void Update()
    {
        switch (m_Mode)
        {
            case SCRLOAD_INIT:
                // The mode goes first: TakeScript sets START, and if it were called back within
                // the load, a later change would overwrite that.
                ModeChange(SCRLOAD_LOOP);
                ResourceUtil.LoadAdventureScript(SVO._AdventureScenarioID, TakeScript);
                break;
            case START: Begin(); break;
            case LOAD_INIT:
                ModeChange(LOAD_LOOP);
                LoadScreen();
                break;
            case SCRIPT_INIT:
                SetEndClose(true);
                StartScript();
                ModeChange(SCRIPT_LOOP);
                break;
            case SCRIPT_LOOP when !UpdateAdventure(): ModeChange(END_INIT); break;
            case END_INIT:
                Preferences.Save();
                ModeChange(END_START);
                break;
            case END_START:
                ModeChange(END_LOOP);
                ResourceUtil.UnLoadAdventurePrefab(ScreenName);
                FinishScript(SVO._AdventureRestorerStageBgmID);
                // Used once: left in place, it would be handed to the next story's FinishScript
                // too.
                SVO._AdventureRestorerStageBgmID = null;
                break;
            case END_LOOP: ModeChange(API_INIT); break;
            case API_INIT: Report(); break;
            case API_LOOP: AwaitReport(); break;
            case FINISH or ERROR_FINISH when m_IsAutoUnloadScene:
                // FINISH lasts, so the flag is dropped to ask for the unload once. It starts as
                // true, so a script that fails to load unloads the scene too; StartAdv(false)
                // keeps the scene for another Run.
                m_IsAutoUnloadScene = false;
                SA.m_SQManager.Unload(SQ.ADVENTURE);
                break;
        }
    }

    void TakeScript(DataAsset? script)
    {
        // A text that comes late must not become the next story's.
        if (this == null)
            return;
        if (script is null)
        {
            HandleError(ScriptMissing);
            return;
        }
        SVO._AdventureScriptParsed = ScriptParser.ParseScript(script.Text);
        ModeChange(START);
    }

    void Begin()
    {
        // While no story is ready the mode stays START and Begin comes again each frame; the flag
        // keeps it to one dummy callback, over later runs as well.
        if (!isBackKeyTaken)
            SA.m_AndroidBackKeyCtrl.PushDummyCallback();
        isBackKeyTaken = true;
        if (!SVO._AdventureIsReady)
            return;
        AllDestroyGameObjectAndCtrl();
        m_UIParent.Camera = Camera.Main;
        m_UIParent.SortingLayer = "FrontUI";
        SetScript(SVO._AdventureScenarioID, SVO._AdventureScriptParsed!);
        ModeChange(LOAD_INIT);
    }

    void Report()
    {
        // Without the request flag and a character id there is nothing to report, and the story
        // ends in this same call.
        if (!SVO._AdventureCallCsRead || string.IsNullOrEmpty(SVO._AdventureCharaID))
        {
            Finish();
            return;
        }
        reports++;
        CharaProxy.CsRead(SVO._AdventureCharaID, SVO._AdventureScenarioID);
        ModeChange(API_LOOP);
    }

    /// <summary>
    /// Polled each frame in API_LOOP; either outcome changes the mode, and that ends the polling.
    /// </summary>
    void AwaitReport() => CharaProxy.m_CsRead.Await(Finish, code =>
    {
        (m_tIsErrorFinish, m_sLastErrorCode) = (true, code);
        HandleError(code);
    });

    void Finish()
    {
        // Written before the mode, so whoever sees IsFinish finds the value in place.
        SVO._AdventureSelectorReturnValue = m_ReturnValue;
        ModeChange(FINISH);
    }

    public void HandleError(string responceCode)
    {
        // Holds the machine still until the dialog is closed. A missing script then ends in
        // ERROR_FINISH, a story already read counts as reported, and any other code may send the
        // report again.
        ModeChange(ERROR_DIALOG_LOOP);
        switch (responceCode)
        {
            case ScriptMissing: Tell(responceCode, () => ModeChange(ERROR_FINISH)); break;
            case AlreadyRead: Tell(responceCode, Finish); break;
            default:
                // A refusal that lasts must not keep the player here: what he has read he has read.
                SA.m_APIErrorDialogCtrl.OpenErrorDialog(responceCode, _ =>
                {
                    if (reports < MostReports)
                        ModeChange(API_INIT);
                    else
                        Finish();
                }, "", true);
                break;
        }
    }

    /// <summary>
    /// Shows the code itself when no text is found for it; closed runs after the player's OK.
    /// </summary>
    static void Tell(string code, Action closed) =>
        MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, text_mast_Proxy.Get_string("TEXT_ERROR"),
            internal_app_error_text_Proxy.Get_string(code) ?? code, center: new("TEXT_OK", () =>
            {
                SA.m_CommonDialogCtrl.CloseRq();
                closed();
            }));
}
