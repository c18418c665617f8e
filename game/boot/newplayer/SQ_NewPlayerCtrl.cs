/*
 * Runs a new account's first steps as a machine of modes: Start sets the first one, and Update
 * runs the step that belongs to the present mode. Begin decides whether tables and guide must be
 * loaded, then GoOnFromProgress picks up at the step the server has stored. A finished step is
 * reported through SendProgress, and GoOnAfterProgress chooses what follows once the answer is in.
 * Both switches read m_ProcessStatus, which therefore has to be set before their modes come up.
 * Errors pass through HandleError, which recovers to a given mode or returns to the title.
 */
using System.Collections;
using static Tomoshibi.MemberProxy;
using static Tomoshibi.SQ_TutorialNavigatorCtrl;

namespace Tomoshibi;

/// <summary>
/// The first steps of an account: terms, a greeting, a name, then the first battle and the first draw, which lead back here.
/// The server keeps how far the player has come, so that each start goes on from there.
/// </summary>
public sealed partial class SQ_NewPlayerCtrl : Component
{
    const string BGM_NAME = "bgm000001";
    const uint FirstBattleTip = 1, FirstDrawTip = 2;

    [Wired] InputUserNameDialogCtrl m_InputUserNameDialogCtrl = null!;
    [Wired] TermsOfServiceDialogCtrl m_TermsOfServiceDialogCtrl = null!;
    [Wired] EmoteOnOffDialogCtrl m_EmoteOnOffDialogCtrl = null!;
    [Wired] MoviePlayerCtrl m_MoviePlayer = null!;

    readonly SceneModes<MODE> m_Mode;
    /// <summary>Comes when everything that covers the screen has closed.</summary>
    MODE m_CloseCompMode;
    /// <summary>
    /// Either a copy of Progress or, after SendProgress, the step being reported, which may be
    /// ahead of what Progress still says.
    /// </summary>
    int m_ProcessStatus;
    MESSAGE_TYPE m_NaviMessageType;
    /// <summary>
    /// Null until TakeNavigator runs, and for good when LoadNavigator finds that no guide is
    /// needed.
    /// </summary>
    SQ_TutorialNavigatorCtrl? m_NaviCtrl;
    /// <summary>
    /// Starts as true for the ways into CLOSE_INIT that don't pass ChooseNextScene: a player who
    /// has already heard the introduction to the draw then leaves through FINISH instead of
    /// NEXT_TUTORIAL.
    /// </summary>
    bool m_IsTutorialSkip = true;
    /// <summary>
    /// Makes Finish store 0 instead of the month of the last login.
    /// </summary>
    bool m_IsTutorialFinishFromBattle;
    string m_GlimmetSaveUserDataToken = "";
    SQ m_NextTutorialScene = SQ.QUEST_PAGE;
    readonly BaseDebug m_BaseDebug = new();

    /// <summary>What the server knows; an account that it has no entry for stands at the beginning.</summary>
    static int Progress => SVO.user_data.ProgressOf(TutorialManager.CATEGORY.BATTLE);
    static bool IsFinished => SVO.user_data.HasLearnedToFight;

    /// <summary>The title hands over to it.</summary>
    [Arrival(SQ.NEW_PLAYER)]
    static IEnumerator Arrive()
    {
        SA.m_SQManager.ChangeSQ(SQ.GAME_START, false);
        yield break;
    }

    public SQ_NewPlayerCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    protected override void Awake() => m_BaseDebug.on = true;
    protected override void Start() => m_Mode.Change(MODE.START);

    protected override void OnDestroy()
    {
        m_Mode.Stop();
        m_SetName.Reset();
        m_TutorialProgress.Reset();
        if (m_MoviePlayer != null)
            Destroy(m_MoviePlayer.Node);
        // The guide lives in a scene of its own that was added to this one, so it doesn't go away
        // with this component.
        if (m_NaviCtrl != null)
            SA.m_SQManager.Unload(SQ.TUTORIAL_NAVIGATOR);
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    protected override void Update()
    {
        // Runs at most one step a frame. A step must change or stop the mode when it is done, or
        // it runs again in the next frame. Where a "when" condition fails, no case matches and the
        // mode simply waits. TUTORIAL_NAVI_LOOP has no case at all, because a tap ends it.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.LOAD_EXCEL_MASTER_INIT: LoadTables(); break;
            case MODE.LOAD_EXCEL_MASTER_LOOP: AwaitTables(); break;
            case MODE.TUTORIAL_NAVI_LOAD_INIT: LoadNavigator(); break;
            case MODE.TUTORIAL_NAVI_LOAD_LOOP when SA.m_TutorialManager != null && Instance is { IsSetupComplete: true }: TakeNavigator(Instance); break;
            case MODE.CHECK_STATUS_INIT: GoOnFromProgress(); break;
            case MODE.CLOSE_WAIT when IsScreenFree: m_Mode.Change(m_CloseCompMode); break;

            case MODE.TERMS_OF_SERVICE_CONFIRM_INIT: AskForAgreement(); break;
            case MODE.TERMS_OF_SERVICE_WEBVIEW_INIT: ShowTerms(); break;

            case MODE.MESSAGE_NEW_PLAYER_INTRODUCTION: SendProgress(TutorialStatus.FINISH_NEW_PLAYER_INTRODUCTION_MESSAGE); break;
            case MODE.MESSAGE_BATTLE_INTRODUCTION: SendProgress(TutorialStatus.FINISH_BATTLE_INTRODUCTION_MESSAGE); break;
            case MODE.MESSAGE_GACHA_INTRODUCTION:
                SA.m_TipLoadingCtrl.CloseRq();
                SendProgress(TutorialStatus.FINISH_GACHA_INTRODUCTION_MESSAGE);
                break;
            case MODE.TUTORIAL_PROGRESS_API_INIT:
                m_Mode.Call(MODE.TUTORIAL_PROGRESS_API_LOOP, () => TutorialProgress((int)TutorialManager.CATEGORY.BATTLE, m_ProcessStatus));
                break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP: m_Mode.Await(m_TutorialProgress, GoOnAfterProgress); break;

            case MODE.TUTORIAL_NAVI_OPEN_INIT: OpenNavigator(); break;
            case MODE.TUTORIAL_NAVI_OPEN_LOOP when !m_NaviCtrl!.IsUIOpenRq(): Speak(); break;
            case MODE.TUTORIAL_NAVI_CLOSE_INIT: CloseNavigator(); break;
            case MODE.TUTORIAL_NAVI_CLOSE_LOOP when !m_NaviCtrl!.IsUICloseRq(): GoOnAfterNavigator(); break;

            case MODE.INPUT_USER_NAME_INIT: AskForName(); break;
            case MODE.LOAD_USERDATA_TO_GLIMMET_INIT: AskForWriteToken(); break;
            case MODE.SAVE_USERDATA_TO_GLIMMET_INIT: SaveProfile(); break;
            case MODE.SET_NAME_API_INIT:
                m_Mode.Call(MODE.SET_NAME_API_LOOP, () => SetName(m_InputUserNameDialogCtrl.GetInputtedUserName()), MODE.INPUT_USER_NAME_INIT);
                break;
            case MODE.SET_NAME_API_LOOP: m_Mode.Await(m_SetName, TakeName); break;

            case MODE.CHECK_TUTORIAL_INIT: ChooseNextScene(); break;
            case MODE.FINISH_SET_TUTORIAL_API_INIT:
                SA.m_APILoadingCtrl.OpenRq();
                m_Mode.Change(MODE.FINISH_SET_TUTORIAL_API_LOOP);
                break;
            case MODE.FINISH_SET_TUTORIAL_API_LOOP:
                // An error here leads back to the INIT step, which opens the loading display
                // again, and not to m_Mode.Recover.
                m_Mode.Await(m_TutorialProgress, ForgetLists, code => HandleError(code, MODE.FINISH_SET_TUTORIAL_API_INIT));
                break;
            case MODE.CLOSE_INIT: CoverScreen(); break;
            case MODE.CLOSE_LOOP when IsScreenCovered: Leave(); break;
            case MODE.SOUND_FILE_CHECK_INIT: CheckSounds(); break;
            // Waits for the queue to run dry, so that the lists aren't rebuilt and emptied under a
            // running download.
            case MODE.ASSET_BUNDLE_LIST_RELOAD_INIT when !SA.m_AssetBundleManager.IsRunningQueue(): ReloadLists(); break;
            case MODE.ASSET_BUNDLE_LIST_RELOAD_LOOP when SA.m_AssetBundleManager.mfIsStandby(): m_Mode.Change(MODE.NEXT_TUTORIAL); break;
            case MODE.NEXT_TUTORIAL: GoTo(m_NextTutorialScene); break;
            case MODE.FINISH: Finish(); break;
            case MODE.ERROR_FINISH:
                m_Mode.Stop();
                SA.m_SQManager.ReturnTitle();
                break;
        }
    }

    void GoTo(SQ scene)
    {
        // The scene loads asynchronously and Update goes on meanwhile; without the stop,
        // NEXT_TUTORIAL would ask for the scene again in every frame.
        m_Mode.Stop();
        SA.m_SQManager.LoadAsync(scene, null);
    }

    void HandleError(string errorMessage) => HandleError(errorMessage, m_Mode.Recover);

    /// <summary>
    /// The last argument is the way out for when there is no recovery: ERROR_FINISH, which stops
    /// the machine and returns to the title.
    /// </summary>
    void HandleError(string errorMessage, MODE recoverMode) => m_Mode.HandleError(errorMessage, recoverMode, () => m_Mode.Change(MODE.ERROR_FINISH));

    void Begin()
    {
        m_InputUserNameDialogCtrl.Node.Active = m_TermsOfServiceDialogCtrl.Node.Active = m_EmoteOnOffDialogCtrl.Node.Active = false;
        var needsGuide = Progress < (int)TutorialStatus.FINISH_BATTLE_INTRODUCTION_MESSAGE;
        // Tables and guide are skipped for a finished player, and for one who comes from a scene
        // other than the title and needs no guide. Someone who returns with exactly
        // FINISH_BATTLE_INTRODUCTION_MESSAGE goes straight to CHECK_STATUS_INIT, as that value
        // isn't below the limit; with the same progress from the title, the tables are loaded
        // first.
        m_Mode.Change(IsFinished || (SA.m_SQManager.PreviousSQ != SQ.GAME_START && !needsGuide) ? MODE.CHECK_STATUS_INIT : MODE.LOAD_EXCEL_MASTER_INIT);
    }

    void LoadTables()
    {
        ExcelMasterUtil.mfLoadAll();
        m_Mode.Change(MODE.LOAD_EXCEL_MASTER_LOOP);
    }

    void AwaitTables()
    {
        // While loading neither finishes nor fails, nothing changes and the next frame asks again.
        // A failure recovers to ERROR_FINISH, since nothing after this step can go on without the
        // tables.
        if (ExcelMasterUtil.mfIsLoadAllFinish())
            m_Mode.Change(MODE.TUTORIAL_NAVI_LOAD_INIT);
        else if (ExcelMasterUtil.IsLoadAllFailed())
            HandleError(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE, MODE.ERROR_FINISH);
    }

    void GoOnFromProgress()
    {
        m_ProcessStatus = Progress;
        // Resuming differs from going on without a break: here a greeting is followed by a report
        // of its own, so that a player who stopped before it hears it once and the server then
        // knows.
        switch ((TutorialStatus)m_ProcessStatus)
        {
            case < TutorialStatus.FINISH_EMOTE_AND_TERMS:
                m_TermsOfServiceDialogCtrl.SetPlaySe(true);
                m_Mode.Change(MODE.TERMS_OF_SERVICE_CONFIRM_INIT);
                break;
            case TutorialStatus.FINISH_EMOTE_AND_TERMS: LetNavigatorSpeak(MESSAGE_TYPE.INTRODUCTION, MODE.MESSAGE_NEW_PLAYER_INTRODUCTION); break;
            case TutorialStatus.FINISH_NEW_PLAYER_INTRODUCTION_MESSAGE:
                m_InputUserNameDialogCtrl.SetPlayOpenSe(true);
                m_Mode.Change(MODE.INPUT_USER_NAME_INIT);
                break;
            case TutorialStatus.FINISH_INPUT_NAME_NEW: LetNavigatorSpeak(MESSAGE_TYPE.BATTLE_BEFORE, MODE.MESSAGE_BATTLE_INTRODUCTION); break;
            // Goes past ChooseNextScene, so m_IsTutorialSkip keeps its starting value of true.
            case TutorialStatus.FINISH_GACHA_INTRODUCTION_MESSAGE: m_Mode.Change(MODE.CLOSE_INIT); break;
            default:
                m_Mode.Change(MODE.CHECK_TUTORIAL_INIT);
                // Returns instead of breaking, so the music below doesn't start for a player who
                // is about to leave for another scene.
                return;
        }
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
    }

    void SendProgress(TutorialStatus status)
    {
        m_ProcessStatus = (int)status;
        m_Mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT);
    }

    void GoOnAfterProgress()
    {
        // A status without a case leaves the mode unchanged, so a new step sent through
        // SendProgress needs a case here as well.
        switch ((TutorialStatus)m_ProcessStatus)
        {
            // Straight after the terms, the greeting leads on to the name without a report of its
            // own. FINISH_INPUT_NAME_NEW does the same with the talk before the battle.
            case TutorialStatus.FINISH_EMOTE_AND_TERMS: LetNavigatorSpeak(MESSAGE_TYPE.INTRODUCTION, MODE.INPUT_USER_NAME_INIT); break;
            case TutorialStatus.FINISH_NEW_PLAYER_INTRODUCTION_MESSAGE: m_Mode.Change(MODE.INPUT_USER_NAME_INIT); break;
            case TutorialStatus.FINISH_INPUT_NAME_NEW: LetNavigatorSpeak(MESSAGE_TYPE.BATTLE_BEFORE, MODE.CHECK_TUTORIAL_INIT); break;
            case TutorialStatus.FINISH_BATTLE_INTRODUCTION_MESSAGE: m_Mode.Change(MODE.CHECK_TUTORIAL_INIT); break;
            case TutorialStatus.FINISH_BATTLE_TUTORIAL: m_Mode.Change(MODE.MESSAGE_GACHA_INTRODUCTION); break;
            case TutorialStatus.FINISH_GACHA_INTRODUCTION_MESSAGE:
                // Must be set before the closing steps, because Finish reads it at the very end.
                m_IsTutorialFinishFromBattle = true;
                m_Mode.Change(MODE.FINISH_SET_TUTORIAL_API_INIT);
                break;
        }
    }

    /// <summary>
    /// A dialog whose node is inactive counts as closed without being asked, as Begin switches the
    /// dialogs off. Both loading displays must have closed too, or the guide would speak behind
    /// them.
    /// </summary>
    bool IsScreenFree =>
        (!m_TermsOfServiceDialogCtrl.Node.Active || m_TermsOfServiceDialogCtrl.IsClose())
        && (!m_InputUserNameDialogCtrl.Node.Active || m_InputUserNameDialogCtrl.IsClose())
        && SA.m_ChangeViewLoadingCtrl.IsClose() && SA.m_APILoadingCtrl.IsClose();
}
