namespace Tomoshibi;

/// <summary>
/// Owns every downloadable bundle. One state machine keeps the lists in step with the content server and then carries out the requests,
/// one after another: found on the device or fetched, loaded, handed over.
/// </summary>
public partial class AssetBundleManager : Component
{
    const int STEPS_A_FRAME = 100;
    const string NO_VERSION = "-";

    MODE m_Mode = MODE.NONE, m_RecoverMode = MODE.INIT;
    /// <summary>The content version that the lists belong to.</summary>
    string m_sAssetVersionName = NO_VERSION;
    string m_ErrorOptionString = "";
    bool m_TryUpdate;

    /// <summary>Whether the game stands still until a bundle is here; answers are then taken as fast as they come.</summary>
    bool IsAwaitingAnswer => m_Mode is MODE.ABDList_Server_FindServer_Loop or MODE.ABFList_Server_Sub_FindServer_Loop
        or MODE.ABQueus_FindLocalData_Loop or MODE.ABQueus_FindServerData_Loop;

    protected override void Awake()
    {
        SA.m_AssetBundleManager = this;
        Frame.IsLoading += () => IsAwaitingAnswer;
    }

    protected override void Update()
    {
        WaitAPIResponse();
        RunSteps();
    }

    /// <summary>What was asked for in this frame and is open already answers before the frame is drawn.</summary>
    protected override void LateUpdate()
    {
        if (m_Mode == MODE.STANDBY && m_cAssetBundleQueues.Count > 0)
            RunSteps();
    }

    /// <summary>Each step moves on at once or waits: for an answer, the player, or the next frame.</summary>
    void RunSteps()
    {
        for (var steps = 0; steps < STEPS_A_FRAME && RunStep(); steps++) { }
    }

    /// <summary>False when there is nothing more to do now.</summary>
    bool RunStep()
    {
        switch (m_Mode)
        {
            case MODE.NONE: return BeginUpdate();
            case MODE.STANDBY: return StandBy();
            case MODE.ABQueus_IsFinish: TakeNext(); break;
            case MODE.ABQueus_FindLocalList: FindOnDevice(); break;
            case MODE.ABQueus_FindServerList: FindOnServer(); break;
            case MODE.ABQueus_Error: HandleError(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE); break;
            case MODE.ABQueus_FindLocalData: LoadCurrent(); break;
            case MODE.ABQueus_FindLocalData_Finish: FinishCurrent(); break;
            case MODE.ABQueus_FindLocalData_Error: ForgetUnusable(); break;
            case MODE.ABQueus_FindServerData: FetchCurrent(); break;
            case MODE.ABQueus_FindServerData_UpdateDlList: mfAssetBundleUpdateDownloadList(); break;
            case MODE.ABQueus_FindServerData_Finish: m_Mode = MODE.ABQueus_FindLocalData; break;
            case MODE.ABQueus_FindServerData_Error or MODE.ABDList_Server_FindServer_Error or MODE.ABFList_Server_Sub_FindServer_Error:
                HandleError(APIErrorDialogCtrl.ERROR_CODE_NETWORK);
                break;
            case MODE.ABQueus_ErrorDialog: return false;
            default: return !IsAwaitingAnswer && RunListStep();
        }
        return true;
    }

    bool BeginUpdate()
    {
        if (!m_TryUpdate)
            return false;
        m_TryUpdate = false;
        m_Mode = MODE.INIT;
        return true;
    }

    /// <summary>Tells the player; a retry begins with the lists and comes back to the same request, which is still the first.</summary>
    void HandleError(string code)
    {
        m_Mode = MODE.ABQueus_ErrorDialog;
        m_cABQueue_Cur = null;
        SA.m_APIErrorDialogCtrl.OpenUntilAnswered(
            m_tWwwIsNotEnoughFreeSize ? APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE : m_tWwwIsTimeout ? APIErrorDialogCtrl.ERROR_CODE_TIMEOUT : code,
            () => { if (m_Mode == MODE.ABQueus_ErrorDialog) m_Mode = m_RecoverMode; },
            m_ErrorOptionString);
    }
}
