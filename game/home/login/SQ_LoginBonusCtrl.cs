/*
 * Drives the daily login visit, from asking the server to loading the home page. Update runs one
 * step per frame according to m_Mode: the bonus is fetched, the header closed, the screens,
 * pictures and companion loaded, and then the sheets are shown one by one. TakeBonus turns the
 * answer into flags, and those flags decide which screen comes first and what follows. When no
 * login is due, or the answer has no usual sheet, the visit goes straight to closing. Leaving runs
 * in a fixed order: curtain, DestroyAll, then the home page.
 */
namespace Tomoshibi;

/// <summary>
/// Once a day, before the home page: the companion hands over what the log-in brings. One visit shows the gifts for who comes back after long,
/// then each special sheet, then the usual one, every sheet with its extras and with the sheet that follows it.
/// </summary>
public sealed partial class SQ_LoginBonusCtrl : SQ_LoginBonusBase
{
    static readonly string BGM_NAME = "bgm002001";

    /// <summary>
    /// Both begin true and are narrowed by TakeBonus with what the server sent; showing the extra
    /// clears them.
    /// </summary>
    bool m_IsNextLoginBonus = true;
    bool m_IsCampaignBonus = true;
    bool m_IsSkipMarkAnimation;
    /// <summary>
    /// True only between asking the header to close and seeing it closed.
    /// </summary>
    bool m_IsHeaderOpen;
    bool m_HasComebackBonus;
    /// <summary>
    /// Stays true until the last special sheet and its extras are done, which tells GoOn that the
    /// usual sheet is still to come.
    /// </summary>
    bool m_OpenedParallelLoginBonus;
    /// <summary>
    /// The special sheet being loaded or opened; once it lies open, the one after it.
    /// </summary>
    int m_ParallelLoginBonusIndex;
    bool m_IsParallelCampaignBonus;
    bool m_IsNextParallelLoginBonus;
    /// <summary>
    /// Lets BeginLeaving know whether sheets were shown on this visit.
    /// </summary>
    bool m_IsShowLoginBonusSheet;

    static UserDataVO Player => SVO.user_data;
    /// <summary>
    /// An empty id is how the data says that there is no sheet.
    /// </summary>
    static bool HasSheet(LoginBonusSheetVO sheet) => !sheet.sheet_id.IsNullOrNullStringOrEmpty();

    protected override void Awake()
    {
        if (!SVO.IsIphoneX())
            return;
        SA.m_CommonCanvasCtrl.SetIPhoneXBackgroundSize(m_BackgroundCtrl.Node);
        m_BackgroundCtrl.Node.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    protected override void Start()
    {
        // Nobody speaks before the gifts are here.
        m_LoginBonusMessageCtrl.Init();
        Run();
        SA.m_HadoopLogManager.Add("LOGIN_BONUS_START");
    }

    protected override void Update()
    {
        // She exists only from EMOTE_CREATE_INIT on, while Update runs from the start.
        if (m_EmoteCtrl != null)
            m_EmoteCtrl.SetOuterForceDirectly(SA.m_ShakePhysicsCtrl.GetShakedPos());

        // The mode is read once per frame, so a step that changes it is followed by the next step
        // in a later frame.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.DAILY_LOGIN_API_INIT: m_Mode.Call(MODE.DAILY_LOGIN_API_LOOP, MemberProxy.DailyLogin); break;
            case MODE.DAILY_LOGIN_API_LOOP:
                // On failure HandleError gets both ways on: the mode that asks again and the
                // return to the title.
                m_Mode.Await(MemberProxy.m_DailyLogin, TakeBonus, code => m_Mode.HandleError(code, MODE.DAILY_LOGIN_API_INIT, SA.m_SQManager.ReturnTitle));
                break;
            case MODE.LAYER_CREATE_INIT: PrepareLayers(); break;
            case MODE.LAYER_CREATE_LOOP: AwaitHeader(); break;
            case MODE.UI_CREATE_INIT: CreateScreens(); break;
            case MODE.UI_CREATE_LOOP: AwaitScreens(); break;
            case MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK:
                // Each dialog about a missing picture leads back here, and the companion is loaded
                // only when the list is empty.
                m_Mode.Change(m_BackgroundCtrl.ErrorUrlList.Count == 0 ? MODE.EMOTE_CREATE_INIT : MODE.BANNER_LOAD_ERROR_DIALOG_OPEN);
                break;
            case MODE.BANNER_LOAD_ERROR_DIALOG_OPEN: TellMissingPicture(); break;
            case MODE.EMOTE_CREATE_INIT: CreateEmote(); m_Mode.Change(MODE.EMOTE_CREATE_LOOP); break;
            case MODE.EMOTE_CREATE_LOOP: AwaitCompanion(); break;

            case MODE.COMEBACK_CAMPAIGN_OPEN_INIT: OpenScreen(MODE.COMEBACK_CAMPAIGN_OPEN_LOOP, isSheet: false); break;
            case MODE.COMEBACK_CAMPAIGN_OPEN_LOOP: AwaitScreen(MODE.MESSAGE_INIT); break;
            case MODE.UI_OPEN_INIT: OpenScreen(MODE.UI_OPEN_LOOP, isSheet: true); break;
            case MODE.UI_OPEN_LOOP: AwaitSheet(); break;
            case MODE.CAMPAIGN_OPEN_INIT: OpenScreen(MODE.CAMPAIGN_OPEN_LOOP, isSheet: false); break;
            case MODE.CAMPAIGN_OPEN_LOOP: AwaitScreen(MODE.MESSAGE_INIT); break;
            case MODE.PARALLEL_LOGIN_BONUS_UI_LOAD_INIT: LoadParallelPicture(); break;
            case MODE.PARALELLE_LOGIN_BONUS_UI_LOAD_LOOP: AwaitParallelPicture(); break;
            case MODE.PARALLEL_LOGIN_BONUS_UI_OPEN_INIT: OpenScreen(MODE.PARALLEL_LOGIN_BONUS_UI_OPEN_LOOP, isSheet: true); break;
            case MODE.PARALLEL_LOGIN_BONUS_UI_OPEN_LOOP: AwaitParallelSheet(); break;
            case MODE.LOGIN_BONUS_UI_LOAD_INIT: LoadUsualPicture(); break;
            case MODE.LOGIN_BONUS_UI_LOAD_LOOP: AwaitUsualPicture(); break;
            case MODE.MARK_ANIME_INIT: StampToday(); break;
            case MODE.MARK_ANIME_LOOP: AwaitStamp(); break;

            case MODE.MESSAGE_INIT: m_LoginBonusMessageCtrl.MessageOpen(); m_Mode.Change(MODE.MESSAGE_LOOP); break;
            case MODE.MESSAGE_LOOP: Speak(); break;
            case MODE.CLICK_INIT: m_Mode.Change(MODE.CLICK_LOOP); break;
            case MODE.CLICK_LOOP: GoOn(); break;
            case MODE.UI_CLOSE_INIT: CloseScreen(); break;
            case MODE.UI_CLOSE_LOOP: ChooseNext(); break;

            case MODE.CLOSE_INIT: BeginLeaving(); break;
            case MODE.CLOSE_LOOP: Leave(); break;
            // Stopped right after the request, or the next frame would ask for the home page
            // again.
            case MODE.CLOSE: SA.m_SQManager.LoadAsync(SQ.MY_PAGE, null); m_Mode.Stop(); break;

            case MODE.FADE_IN_INIT: SA.m_ChangeViewLoadingCtrl.OpenRq(null); m_Mode.Change(MODE.FADE_IN_LOOP); break;
            case MODE.FADE_IN_LOOP: RecoverWhen(SA.m_ChangeViewLoadingCtrl.IsOpen()); break;
            case MODE.WHITE_FADE_IN_INIT: CoverInWhite(); break;
            case MODE.WHITE_FADE_IN_LOOP: AwaitWhite(); break;
            case MODE.FADE_OUT_INIT: LiftCurtain(); break;
            case MODE.FADE_OUT_LOOP: RecoverWhen(SA.m_ChangeViewLoadingCtrl.IsClose()); break;
            case MODE.WHITE_FADE_OUT_INIT: UncoverFromWhite(); break;
            case MODE.WHITE_FADE_OUT_LOOP: RecoverWhen(!SA.m_CommonCanvasCtrl.IsFade()); break;
        }
    }

    void RecoverWhen(bool isOver)
    {
        // Until the fade is over the mode stays as it is, so this is asked again in the next
        // frame.
        if (isOver)
            m_Mode.Change(m_Mode.Recover);
    }

    void Begin()
    {
        // If today's login needs no call, the scene passes to the home page without creating a
        // screen.
        m_IsShowLoginBonusSheet = OutGameUtility.IsNeedDailyLoginAPI();
        m_Mode.Change(m_IsShowLoginBonusSheet ? MODE.DAILY_LOGIN_API_INIT : MODE.CLOSE_INIT);
    }

    void TakeBonus()
    {
        // Noted as soon as the answer is in, before looking at what it holds.
        OutGameUtility.NoteDailyLogin();
        var bonus = Player.loginBonusVo;
        m_IsNextLoginBonus &= HasSheet(bonus.nextLoginBonusSheet);
        m_IsCampaignBonus &= bonus.loginBonusAddReward.Count > 0;
        m_HasComebackBonus = bonus.comebackBonusReward.Count > 0;
        m_OpenedParallelLoginBonus = Player.parallelLoginBonusVoList.Count > 0;
        // The first special sheet is noted now so that its flags are set before a screen is
        // chosen; LoadParallelPicture notes each sheet again when its turn comes.
        if (m_OpenedParallelLoginBonus)
            NoteParallelExtras(0);

        // The usual sheet decides: without one the visit ends here, whatever else the answer
        // holds.
        if (HasSheet(bonus.loginBonusSheet))
            m_Mode.Change(MODE.LAYER_CREATE_INIT);
        else
        {
            m_IsShowLoginBonusSheet = false;
            m_Mode.Change(MODE.CLOSE_INIT);
        }
    }

    /// <summary>
    /// The index must lie within the list. The flags describe one special sheet at a time, so this
    /// overwrites those of the sheet before.
    /// </summary>
    void NoteParallelExtras(int index)
    {
        var bonus = Player.parallelLoginBonusVoList[index];
        m_IsParallelCampaignBonus = bonus.loginBonusAddReward.Count > 0;
        m_IsNextParallelLoginBonus = HasSheet(bonus.nextLoginBonusSheet);
    }

    void PrepareLayers()
    {
        SetNavigationCharacter();
        // The header is closed only if it was open, and AwaitHeader waits only in that case.
        if (SA.m_HeaderCtrl.IsOpen())
        {
            SA.m_HeaderCtrl.CloseRq();
            m_IsHeaderOpen = true;
        }
        m_Mode.Change(MODE.LAYER_CREATE_LOOP);
    }

    void AwaitHeader()
    {
        if (m_IsHeaderOpen && !SA.m_HeaderCtrl.IsClose())
            return;
        m_IsHeaderOpen = false;
        m_Mode.Change(MODE.UI_CREATE_INIT);
    }

    void CreateScreens()
    {
        m_LoginBonusMessageCtrl.Init();
        // The first screen follows the order of the visit: comeback gifts, then special sheets,
        // then the usual one. The rest are filled later by ChooseNext.
        if (m_HasComebackBonus)
        {
            m_LoginBonusUICtrl.InitComebackCampaign();
            m_LoginBonusMessageCtrl.SetComebackMessage();
        }
        else if (m_OpenedParallelLoginBonus)
            InitParallelLoginBonussheet(Player.parallelLoginBonusVoList[m_ParallelLoginBonusIndex].loginBonusSheet, false);
        else
            InitUsualSheet();
        // Comeback gifts use the campaign half of the scroll.
        m_LoginBonusUICtrl.EnabledUIRoot(!m_HasComebackBonus);
        m_ScreenButtonCtrl.Init(OnClickScreenButton);
        // Init empties the list of missing pictures, so it has to run before the download below
        // starts to add to it.
        m_BackgroundCtrl.Init(OutGameConst.loginBonusBackgroundId);
        if (m_OpenedParallelLoginBonus)
            m_BackgroundCtrl.StartRoutine(m_BackgroundCtrl.ParallelBackGroundDownload());
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    void AwaitScreens()
    {
        m_LoginBonusUICtrl.Node.MoveToFront();
        // The special pictures are awaited together here, so that a missing one is told before the
        // first sheet opens.
        if (IsCompleteCreateUI() && (!m_OpenedParallelLoginBonus || m_BackgroundCtrl.isParallelImageDownloaded))
            m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK);
    }

    void TellMissingPicture()
    {
        // The mode changes before the dialog opens: the dialog isn't opened again each frame, and
        // a callback that came at once wouldn't be overwritten.
        m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.TellNextMissing(m_BackgroundCtrl.ErrorUrlList, () => m_Mode.Change(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK));
    }

    void AwaitCompanion()
    {
        if (!m_EmoteCtrl.IsLoadedFile())
            return;
        m_EmoteRenderImageCtrl.Node.Active = true;
        m_EmoteRenderImageCtrl.OpenRq();
        m_EmoteCtrl.PlayArmAppearAnimation();
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        // A special sheet still has to read its picture, so the curtain stays down and
        // AwaitParallelPicture lifts it. In the other cases the room is ready and the curtain
        // lifts now.
        if (!m_HasComebackBonus && m_OpenedParallelLoginBonus)
            m_Mode.Change(MODE.PARALLEL_LOGIN_BONUS_UI_LOAD_INIT);
        else
            SetFadeOut(m_HasComebackBonus ? MODE.COMEBACK_CAMPAIGN_OPEN_INIT : MODE.UI_OPEN_INIT);
    }

    /// <summary>The first tap completes the text, the next one goes on.</summary>
    public void OnClickScreenButton()
    {
        // A tap can arrive in whatever mode the scene is in; without the lock it would tear a
        // slide or a fade out of its order.
        if (!m_ClickLock.Take())
            return;
        // The sound belongs to the tap that goes on, not to the one that completes the text.
        if (!m_LoginBonusMessageCtrl.isPlay)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        m_Mode.Change(MODE.CLICK_INIT);
    }

    void BeginLeaving()
    {
        SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = m_IsShowLoginBonusSheet;
        SA.m_CommonCanvasCtrl.ResetFade2DPerSeconds();
        // The white fades leave the shared canvas white, so black is put back for the scenes that
        // follow.
        SA.m_CommonCanvasCtrl.SetFade2DColor(0f, 0f, 0f);
        SetFadeIn(MODE.CLOSE_LOOP);
    }

    void Leave()
    {
        // Runs once the curtain is down, so the parts don't vanish in plain view. The stored bonus
        // is empty afterwards.
        DestroyAll();
        SA.m_ChangeViewLoadingCtrl.OpenRq(null);
        m_Mode.Change(MODE.CLOSE);
    }
}
