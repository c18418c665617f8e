/*
 * Runs the start of the program as a chain of modes that Update moves on. After START the chain
 * loads the built-in master data and the common sounds, asks the platform whether the player
 * exists, creates one if not, and ends by loading the logo scene. An _INIT mode begins a piece of
 * work and the matching _LOOP mode waits for its end. While a platform request is out, Update has
 * no case for the waiting mode: the callbacks move the chain on, or Refused names the _INIT mode
 * to go back to.
 */
namespace Tomoshibi;

/// <summary>
/// Before the first picture: starts the platform, loads what ships with the program, and sees to it that the platform knows a player on this device.
/// </summary>
public sealed class SQ_IntroCtrl : Component
{
    public enum MODE
    {
        NONE, START, LOAD_INTERNAL_MASTER_DATA_INIT, LOAD_INTERNAL_MASTER_DATA_LOOP, LOAD_INTERNAL_SOUND_INIT, LOAD_INTERNAL_SOUND_LOOP,
        ACCEPT_IDFA_INIT, ACCEPT_IDFA_LOOP, GLIMMET_GET_PLAYER_STATUS_INIT, GLIMMET_GET_PLAYER_STATUS_LOOP,
        CREATE_USER_INIT, CREATE_USER_LOOP, ADJUST_URL_INIT, ADJUST_URL_LOOP, ERROR_DIALOG_LOOP, FINISH,
    }

    /// <summary>The platform's answer when the player exists already.</summary>
    static readonly List<int> alreadyThere = [409];

    [Wired] Node DontDestoryObjs = null!;

    readonly SceneModes<MODE> m_Mode = new(MODE.ERROR_DIALOG_LOOP);

    protected override void Start()
    {
        MemberProxy.LoadServerDefine();
        SA.m_SoundManagerCtrl.LoadCommonSoundAsync();
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("INTRO_START");
        SVO.m_IsTrackingOn = true;
        LoadEventCallback();
    }

    protected override void OnDestroy() => m_Mode.Stop();

    protected override void Update()
    {
        // A guard that fails matches no other case, so the frame passes idle and the same guard is
        // tested again in the next one.
        switch (m_Mode.Now)
        {
            case MODE.START when OutGameUtility.ChangeGlimmetInitialized() && GlimmetAdMessageReciever.Instance != null:
                m_Mode.Change(MODE.LOAD_INTERNAL_MASTER_DATA_INIT);
                break;
            case MODE.LOAD_INTERNAL_MASTER_DATA_INIT:
                ExcelMasterUtil.mfLoadInternalAll();
                m_Mode.Change(MODE.LOAD_INTERNAL_MASTER_DATA_LOOP);
                break;
            case MODE.LOAD_INTERNAL_MASTER_DATA_LOOP when ExcelMasterUtil.mfIsLoadInternalAllFinish():
                m_Mode.Change(MODE.LOAD_INTERNAL_SOUND_INIT);
                break;
            case MODE.LOAD_INTERNAL_SOUND_INIT:
                SA.m_SoundManagerCtrl.LoadCommonSoundAsync();
                m_Mode.Change(MODE.LOAD_INTERNAL_SOUND_LOOP);
                break;
            case MODE.LOAD_INTERNAL_SOUND_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading:
                // The modes a refusal goes back to lie after this one, so a retry makes no second
                // reporter that would log the same failure twice.
                CreateCrashReporter();
                m_Mode.Change(MODE.GLIMMET_GET_PLAYER_STATUS_INIT);
                break;
            case MODE.GLIMMET_GET_PLAYER_STATUS_INIT:
                // The waiting mode is set before the call, so that an answer given at once is not
                // overwritten by it.
                m_Mode.Change(MODE.GLIMMET_GET_PLAYER_STATUS_LOOP);
                GlimmetAPIProxy.GetPlayerStatus_Call(answer =>
                {
                    // The player may have tried again behind the walking lantern-bearer.
                    SA.m_APILoadingCtrl.CloseRq();
                    // A null answer counts as an empty one. With is_created 1 the player is known
                    // and creation is left out; with 0 the chain goes through CREATE_USER_INIT
                    // first.
                    m_Mode.Change(DictionaryUtil.GetInt(answer ?? [], "is_created") != 0 ? MODE.ADJUST_URL_INIT : MODE.CREATE_USER_INIT);
                }, error => Refused(error, MODE.GLIMMET_GET_PLAYER_STATUS_INIT));
                break;
            case MODE.CREATE_USER_INIT:
                m_Mode.Change(MODE.CREATE_USER_LOOP);
                if (LostJourney.IsNoted())
                    LostJourney.Ask(CreatePlayer, Created);
                else
                    CreatePlayer();
                break;
            case MODE.ADJUST_URL_INIT when GlimmetInitializer.IsInitialized():
                InstallAttribution.Begin(Device.LaunchAddress);
                GlimmetAd.SendLaunchEventWithoutBrowserTracking("");
                m_Mode.Change(MODE.ADJUST_URL_LOOP);
                break;
            case MODE.ADJUST_URL_LOOP:
                m_Mode.Change(MODE.FINISH);
                break;
            case MODE.FINISH:
                // FINISH would match again in the next frame; Stop keeps the logo scene from being
                // asked for twice.
                SA.m_SQManager.LoadAsync(SQ.LOGO, null);
                m_Mode.Stop();
                break;
        }
    }

    void CreatePlayer() => GlimmetAPIProxy.CreatePlayer_Call(alreadyThere, true, _ => Created(), CreationRefused);

    void Created()
    {
        SA.m_APILoadingCtrl.CloseRq();
        m_Mode.Change(MODE.ADJUST_URL_INIT);
    }

    void CreationRefused(GlimmetError error)
    {
        // Code 409 takes the same way as a success, since this step needs a player to exist, not a
        // new one. Another code, such as 500, goes to Refused with CREATE_USER_INIT as the place
        // to resume.
        if (alreadyThere.Contains(error.ResponseCode))
            Created();
        else
            Refused(error, MODE.CREATE_USER_INIT);
    }

    void Refused(GlimmetError error, MODE recoverMode)
    {
        SA.m_APILoadingCtrl.CloseRq();
        m_Mode.HandleError(error.ErrorCode, recoverMode);
    }

    /// <summary>What takes the returns of sign-ins through the browser, for the whole run.</summary>
    internal static void LoadEventCallback() => ResourceUtil.LoadUIPrefab("GlimmetEventCallback", CreateEventCallback);

    static void CreateEventCallback(Node? template)
    {
        // Without a template or a DontDestroyObject nothing is made, and SA.m_GlimmetEventCallback
        // keeps the value it had.
        if (template == null || DontDestroyObject.Instance == null)
            return;
        var receiver = Node.Copy(template);
        receiver.Name = "GlimmetEventCallback";
        receiver.SetParent(DontDestroyObject.Instance.Node, keepWorldPlace: false);
        SA.m_GlimmetEventCallback = receiver.GetInChildren<GlimmetEventCallback>()!;
    }

    void CreateCrashReporter()
    {
        Scenes.Keep(DontDestoryObjs);
        Node.Copy(Resources.Load<Node>("CrashReporter")!).SetParent(DontDestoryObjs, keepWorldPlace: false);
    }
}
