/*
 * Runs the menu as a small state machine on top of an open and close switch. OpenRq and CloseRq
 * only place requests; Update serves them through Open and Close and then moves m_Mode on. A
 * choice arrives in CallbackMenuListButton, which stores it in m_ChangeSQ and gives it to an
 * owner's callback or to CloseRqByButton. From there Update lowers the curtain, and ChangeScene
 * loads the stored scene behind it. The achievement modes use the same machine for signing in,
 * fetching the list, sending and showing.
 */
namespace Tomoshibi;

/// <summary>The menu over every scene: the ways to all others, the support's pages, and the achievements of the device's game services.</summary>
public sealed partial class CommonMenuCtrl : BaseDialogCtrl
{
    /// <summary>
    /// NONE, ERROR_DIALOG_LOOP, CHANGE_SQ_LOOP and GPGS_GET_ACHIEVEMENT_LIST_LOOP have no case in
    /// Update. The menu rests in them until something outside that switch changes the mode.
    /// </summary>
    enum MODE
    {
        NONE, ERROR_DIALOG_LOOP, CHANGE_SQ_INIT, CHANGE_SQ_LOOP,
        GPGS_TASK_START, GPGS_LOGIN_START, GPGS_LOGIN_LOOP,
        GPGS_GET_ACHIEVEMENT_LIST_START, GPGS_GET_ACHIEVEMENT_LIST_LOOP, GPGS_GET_ACHIEVEMENT_LIST_FINISH,
        GPGS_GET_ACHIEVEMENT_SEND_START, GPGS_GET_ACHIEVEMENT_SEND_LOOP, GPGS_GET_ACHIEVEMENT_SEND_WAIT,
        GPGS_SHOW_ACHIEVEMENTS, GPGS_TASK_CLOSE, GPGS_TASK_FINISH,
    }

    [Wired] ButtonCtrl m_CharacterButton = null!;
    [Wired] ButtonCtrl m_AccessoryButton = null!;
    [Wired] ButtonCtrl m_PartyButton = null!;
    [Wired] ButtonCtrl m_QuestButton = null!;
    [Wired] ButtonCtrl m_RequestButton = null!;
    [Wired] ButtonCtrl m_GachaButton = null!;
    [Wired] ButtonCtrl m_MypageButton = null!;
    [Wired(Optional = true)] CharacterReviseGuideEffectCtrl? m_ReviseGuideEffect;
    [Wired] NewCtrl m_CompletedRequestBadgeCtrl = null!;
    [Wired] ButtonCtrl m_ItemButton = null!;
    [Wired] ButtonCtrl m_ShopButton = null!;
    [Wired] ButtonCtrl m_PresentboxButton = null!;
    [Wired] ButtonCtrl m_ExchangeButton = null!;
    [Wired] ButtonCtrl m_InGameNotificationButton = null!;
    [Wired] ButtonCtrl m_MissionButton = null!;
    [Wired] ButtonCtrl m_UserInfoPageButton = null!;
    [Wired] ButtonCtrl m_FollowButton = null!;
    [Wired] ButtonCtrl m_ArchiveButton = null!;
    [Wired] ButtonCtrl m_NotificationButton = null!;
    [Wired] ButtonCtrl m_SettingButton = null!;
    [Wired] ButtonCtrl m_HelpButton = null!;
    [Wired] ButtonBalloonCtrl m_ShopBalloonIcon = null!;
    [Wired] ButtonCtrl m_GameInfoButton = null!;
    [Wired] ButtonCtrl m_TakeOverButton = null!;
    [Wired] ButtonCtrl m_InquiryButton = null!;
    [Wired] ButtonCtrl m_AchievementButton = null!;
    [Wired] Node m_AchievementBase = null!;
    [Wired(Optional = true)] Toggle? m_DebugToggle;
    [Wired] ButtonCtrl m_CloseButton = null!;
    [Wired] ButtonCtrl m_OuterDialogButton = null!;
    [Wired] Node m_TapIconTransform = null!;

    Animator m_Animator = null!;
    PanelSwitch m_Switch = null!;
    readonly SceneModes<MODE> m_Mode = new(MODE.ERROR_DIALOG_LOOP, isLogged: false);
    /// <summary>
    /// The latest choice. It is written even when an owner takes the choice, so that the owner can
    /// call CloseRqByButton later and still reach the right scene.
    /// </summary>
    SQ m_ChangeSQ;
    /// <summary>
    /// Runs at most once per setting: Close empties it before the call, and OpenRq drops one that
    /// is left over.
    /// </summary>
    Action? m_CallbackClose;
    /// <summary>
    /// Used up by the first choice. Closing the menu without a choice leaves it set until the next
    /// OpenRq.
    /// </summary>
    Action<SQ>? m_CallbackButton;

    /// <summary>Where a tutorial points to.</summary>
    public Node TapIconTransform => m_TapIconTransform;

    protected override void Awake()
    {
        base.Awake();
        m_Animator = Get<Animator>()!;
        // The device's "back", the close button and a tap outside the dialog share one handler, so
        // all three sound and close alike.
        m_Switch = new PanelSwitch(m_Animator, back: CallbackCloseButton);
        m_CloseButton.SetOnPointerClickCallback(CallbackCloseButton);
        m_OuterDialogButton.SetOnPointerClickCallback(CallbackCloseButton);
        SA.m_CommonMenuCtrl = this;
        m_CompletedRequestBadgeCtrl.Set(0);
        SetShopButtonBalloonText("");
        m_AchievementBase.Active = true;
        m_AchievementButton.Node.Active = true;
        if (m_DebugToggle != null)
            m_DebugToggle.Node.Active = false;
    }

    protected override void Update()
    {
        // Requests are served before the modes. A CloseRq made by a mode further down is therefore
        // picked up by a later Update.
        m_Switch.Serve(Open, Close);
        switch (m_Mode.Now)
        {
            // The mode changes before the curtain is asked for. If the curtain called ChangeScene
            // at once, a later change to CHANGE_SQ_LOOP would overwrite the stop made there.
            case MODE.CHANGE_SQ_INIT: m_Mode.Change(MODE.CHANGE_SQ_LOOP); SA.m_ChangeViewLoadingCtrl.OpenRq(ChangeScene); break;
            case MODE.GPGS_TASK_START: m_Mode.Change(MODE.GPGS_LOGIN_START); break;
            // A sign-in that can't be started skips the list and goes straight to closing.
            case MODE.GPGS_LOGIN_START: m_Mode.Change(PGpgsUtil.SignInGpgs() ? MODE.GPGS_LOGIN_LOOP : MODE.GPGS_TASK_CLOSE); break;
            case MODE.GPGS_LOGIN_LOOP: AwaitSignIn(); break;
            case MODE.GPGS_GET_ACHIEVEMENT_LIST_START: AskForAchievements(); break;
            case MODE.GPGS_GET_ACHIEVEMENT_LIST_FINISH:
                // Without achievements to handle, the task ends through GPGS_TASK_FINISH, which
                // lifts the touch mask but leaves the menu open. GPGS_TASK_CLOSE is the way that
                // closes it too.
                m_Mode.Change(m_IsGpgsAchievement ? MODE.GPGS_GET_ACHIEVEMENT_SEND_START : MODE.GPGS_TASK_FINISH);
                break;
            case MODE.GPGS_GET_ACHIEVEMENT_SEND_START: m_CheckGpgsAchOfs = 0; m_Mode.Change(MODE.GPGS_GET_ACHIEVEMENT_SEND_LOOP); break;
            case MODE.GPGS_GET_ACHIEVEMENT_SEND_LOOP:
                // True from SendGpgsAchievement leads to showing the achievements; false leads to
                // the wait, which AwaitUnlocking handles. The offset starts at 0 in the mode
                // before.
                m_Mode.Change(SendGpgsAchievement(m_CheckGpgsAchOfs) ? MODE.GPGS_SHOW_ACHIEVEMENTS : MODE.GPGS_GET_ACHIEVEMENT_SEND_WAIT);
                break;
            case MODE.GPGS_GET_ACHIEVEMENT_SEND_WAIT: AwaitUnlocking(); break;
            case MODE.GPGS_SHOW_ACHIEVEMENTS: m_Mode.Change(MODE.GPGS_TASK_CLOSE); PGpgsUtil.ShowAchievementsUI(); break;
            case MODE.GPGS_TASK_CLOSE: CloseRq(); m_Mode.Change(MODE.GPGS_TASK_FINISH); break;
            // Both GPGS_TASK_CLOSE and the case without achievements end here, so the touch mask
            // is lifted in one place.
            case MODE.GPGS_TASK_FINISH: SA.m_CommonCanvasCtrl.SetActiveTouchMask(false); m_Mode.Stop(); break;
        }
    }

    public bool IsOpen() => m_Switch.IsOpen;
    public bool IsClose() => m_Switch.IsClose;

    /// <summary>An opening belongs to whoever asks last: the callbacks are set after it.</summary>
    public void OpenRq()
    {
        (m_CallbackClose, m_CallbackButton) = (null, null);
        m_Switch.OpenRq();
    }

    /// <summary>Each change of scenes asks for this, whether the menu is open or not.</summary>
    public void CloseRq() => m_Switch.CloseRq();

    /// <summary>For an owner who took the choice: goes where the player chose.</summary>
    public void CloseRqByButton()
    {
        CloseRq();
        // The scene that is left may not decide to go elsewhere meanwhile.
        SA.m_AndroidBackKeyCtrl.PushDummyCallback();
        // Only marks the change as due. m_ChangeSQ must hold the target by now, since ChangeScene
        // reads it when the curtain is down.
        m_Mode.Change(MODE.CHANGE_SQ_INIT);
    }

    public void SetCallbackClose(Action? callbackClose) => m_CallbackClose = callbackClose;
    /// <summary>The next choice goes to this action instead of changing the scene.</summary>
    public void SetCallbackButton(Action<SQ>? callbackButton) => m_CallbackButton = callbackButton;
    public void SetShopButtonBalloonText(string text) => m_ShopBalloonIcon.SetTextMessage(text);

    public void CallbackCloseButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        CloseRq();
    }

    public void CallbackMenuListButton(SQ sq)
    {
        m_ChangeSQ = sq;
        // Has to happen while the quest page is still the present scene; after the change this
        // test would no longer hold.
        if (SA.m_SQManager.CurrectSQ == SQ.QUEST_PAGE)
            QuestProxy.SaveQuestPageHierarchy();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        if (m_CallbackButton is { } owner)
        {
            // Emptied before the call, so the owner may set a new callback from inside its own. A
            // second tap without a new one changes the scene in the ordinary way.
            m_CallbackButton = null;
            owner(sq);
        }
        else
        {
            CloseRqByButton();
        }
        // Comes last and in both branches. The arrival for the quest button was worked out before
        // this method was entered, so it has already used what is forgotten here.
        QuestPageArrival.ForgetReturn();
    }

    public void Open()
    {
        m_Animator.SetTrigger("Open");
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_COMMON_DIALOG);
        // Badge and balloon are read afresh at each opening, which replaces the 0 and the blank
        // text from Awake.
        m_CompletedRequestBadgeCtrl.Set(SVO.complete_request_no.Count);
        SetShopButtonBalloonText(ShopBannerVO.GetSortedListFirstText(SVO.m_ShopBannerList, SQ_ShopCtrl.SHOP_TRANSITION_TYPE.ALL));
        ShowReviseGuide();
    }

    public void Close()
    {
        // Taken out of the field first, so a callback that sets a new one doesn't have it wiped
        // afterwards.
        var closing = m_CallbackClose;
        m_CallbackClose = null;
        closing?.Invoke();
        if (m_ReviseGuideEffect != null)
            m_ReviseGuideEffect.SetActive(false);
        m_Animator.SetTrigger("Close");
    }

    /// <summary>Once, however often something was chosen while the menu went.</summary>
    void ChangeScene()
    {
        // Two quick choices can hand this method to the curtain twice. The first run stops the
        // mode and loads the newest m_ChangeSQ; the second finds NONE and returns.
        if (m_Mode.Now == MODE.NONE)
            return;
        m_Mode.Stop();
        SA.m_SQManager.LoadAsync(m_ChangeSQ, null);
    }

    void ShowReviseGuide()
    {
        if (m_ReviseGuideEffect == null)
            return;
        m_ReviseGuideEffect.Init(Node.Layer, "FrontUI", OutGameConst.RequestStartEndRendition_CharaSortOrder);
        // Both conditions must hold for the effect to play; Init runs at each opening either way,
        // and Close switches the effect off again.
        if (SVO.chara_list.OwnedSpecialSheetReleaseCharacter() && SVO.chara_list.IsSpecialSheetReleaseNonReviseCharacter())
            m_ReviseGuideEffect.Play(OutGameConst.sarvekPulsBtnKey, true);
    }
}
