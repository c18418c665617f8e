/*
 * Runs the first page of the viewed person as a state machine on the mode that all the person's
 * pages share: OnUpdate gets the mode, does the step for it, and the step moves on by writing
 * Mode. A tap that leads elsewhere takes the shared clickLock and sets Page, the destination, and
 * Mode; later frames then close the page and LeavePage turns Page into the first mode of the next
 * one. Page also tells whether the move is a full fade or only a change of board. Waiting,
 * favourites, trust and appearance lie with helpers made in Awake, which must exist before Wire
 * and OnUpdate use them.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.CharacterInfoBoardCtrl;
using static Tomoshibi.CharacterInfoDialogParent;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.TutorialManager;

namespace Tomoshibi;

/// <summary>The first page of the viewed person: greets, waits, and leads to everything that can be done there.</summary>
public sealed class SQ_CharacterInfo_InfoBoard : SQ_CharacterInfo_Base
{
    /// <summary>Where the balloon stands, from the corner of its layer.</summary>
    static readonly Vector2 voiceMessageWindowPosition = new(-107f, -525f);

    [Wired] CharacterInfoSubMenuCtrl m_CharacterInfoSubMenuCtrl = null!;
    [Wired] Node m_CharacterViewButton = null!;
    [Wired] ButtonCtrl m_CharacterViewButtonCtrl = null!;
    /// <summary>Lies over the speaker while a line is shown; a tap ends it.</summary>
    [Wired] ButtonCtrl m_GiftingButtonCtrl = null!;
    [Wired] Node m_CharacterInfoBGArae = null!;
    [Wired] ButtonCtrl m_CharacterFacialExpressionAndSpeechButtonCtrl = null!;
    [Wired] ButtonCtrl m_HelpButtonCtrl = null!;

    /// <summary>
    /// Made in Awake rather than here, since the helpers take this object and idle also takes a
    /// wired button.
    /// </summary>
    CharacterInfoIdle idle = null!;
    CharacterInfoFavorite favorite = null!;
    CharacterInfoTrustState trustState = null!;
    AppearanceChange appearance = null!;

    public CharacterInfoSubMenuCtrl characterInfoSubMenuCtrl => m_CharacterInfoSubMenuCtrl;

    internal SceneModes<MODE> Modes => m_CharacterInfo_Common.m_Mode;
    /// <summary>
    /// Kept in the common controller, so a write here steers the other pages too. OnUpdate switches
    /// on the value it was passed, so a new mode is acted on in a later call, not in the same one.
    /// </summary>
    MODE Mode { get => m_CharacterInfo_Common.mode; set => m_CharacterInfo_Common.mode = value; }
    /// <summary>
    /// While the page opens this still tells where the player came from; while it closes it tells
    /// where to go. ShowPerson sets it to SCENE_MOVEMODE_CHARA_INFO once the page is open.
    /// </summary>
    CharacterInfo_State_Scene_MoveMode Page { get => m_CharacterInfo_Common.sceneMovemode; set => m_CharacterInfo_Common.sceneMovemode = value; }
    /// <summary>The screen goes dark in between; otherwise only the board changes, and the person stays.</summary>
    bool IsPlainMove => Page is not (SCENE_MOVEMODE_EQUIP or SCENE_MOVEMODE_STORY or SCENE_MOVEMODE_GIFT or SCENE_MOVEMODE_CHARA_REVISE);

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            m_CharacterInfoBGArae.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        // favorite takes idle, so idle has to be made first.
        idle = new(this, m_GiftingButtonCtrl);
        favorite = new(this, idle);
        trustState = new(this);
        appearance = new(this);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        if (m_CharacterInfoBoardCtrl != null)
            Destroy(m_CharacterInfoBoardCtrl.Node);
        if (m_CharacterInfoSubMenuCtrl != null)
            Destroy(m_CharacterInfoSubMenuCtrl.Node);
    }

    /// <summary>
    /// True means that both controllers are there, although the name reads like the opposite.
    /// </summary>
    public override bool IsNullCheckController() => m_CharacterInfoBoardCtrl != null && m_CharacterInfoSubMenuCtrl != null;

    public override void OnUpdate(MODE mode)
    {
        // A case whose "when" does not hold matches nothing, so the mode stays and the same
        // question is asked in the next frame; that is how the loops wait. An opening runs
        // CHARACTER_INFO_OPEN_INIT, OPEN_LOOP, CHARA_OPEN, then TRUST_VOICE if the greeting is
        // still due, and ends in INPUT_WAIT_INIT.
        switch (mode)
        {
            case MODE.UI_CREATE_INIT: Wire(); break;
            case MODE.INPUT_WAIT_INIT: idle.ResetLeaveAnimationParam(); break;
            case MODE.INPUT_WAIT_LOOP: idle.GoOn(); break;
            case MODE.CHARACTER_INFO_OPEN_INIT: OpenPage(); break;
            case MODE.CHARACTER_INFO_OPEN_LOOP when IsPageOpen:
                SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = true;
                Mode = MODE.CHARACTER_INFO_CHARA_OPEN;
                break;
            case MODE.CHARACTER_INFO_CHARA_OPEN: ShowPerson(); break;
            case MODE.CHARACTER_INFO_TRUST_VOICE when SA.m_APILoadingCtrl.IsClose() && m_EmoteRenderImageCtrl.IsOpen(): Greet(); break;
            case MODE.CHARACTER_INFO_CLOSE_INIT: ClosePage(); break;
            case MODE.CHARACTER_INFO_CLOSE_LOOP when IsPageClosed: LeavePage(); break;
            case MODE.ARROW_MOVE_LOOP when !m_CharacterInfoSubMenuCtrl.scrollSelector.moving: Mode = MODE.INPUT_WAIT_INIT; break;

            case MODE.CHARACTER_PROFILE_DIALOG_OPEN_INIT:
                OpenDialog(DialogType.Profile, OnProfileCloseButton);
                Mode = MODE.CHARACTER_PROFILE_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_PROFILE_DIALOG_OPEN_LOOP when m_characterInfoDialogParent.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_PROFILE_DIALOG_CLOSE_INIT:
                m_characterInfoDialogParent.CloseRq();
                // Without this a tap beside the dialog could still call the close handler given to
                // OpenDialog while the dialog is closing.
                m_characterInfoDialogParent.m_OuterDialogButton.SetOnPointerClickCallback(null);
                Mode = MODE.CHARACTER_PROFILE_DIALOG_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_PROFILE_DIALOG_CLOSE_LOOP when m_characterInfoDialogParent.IsClose():
                // Begin stopped the impatience when the dialog was asked for; here it starts
                // again.
                idle.LeaveModeEnable();
                Mode = MODE.INPUT_WAIT_INIT;
                break;

            // The ranges go by the order of the members of MODE: whatever is declared between the
            // two ends goes to the helper, so moving or inserting a mode there changes who handles
            // it.
            case >= MODE.SET_FAVORITE_DIALOG_OPEN_INIT and <= MODE.SET_FAVORITE_DIALOG_CLOSE_LOOP: favorite.OnUpdate(mode); break;
            case >= MODE.CHARACTER_INFO_CHANGE_BACKGROUND_LOAD_INIT and <= MODE.CHARACTER_INFO_SUB_FAVORITE_API_LOOP: appearance.OnUpdate(mode); break;
            case >= MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_OPEN_INIT and <= MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CLOSE_LOOP:
                trustState.OnUpdate(mode);
                break;
        }
    }

    public override void CharacterInfoLoadInit()
    {
        m_CharacterInfoBoardCtrl.Node.MoveToFront();
        m_CharacterInfoBoardCtrl.Node.Active = m_CharacterInfoSubMenuCtrl.Node.Active = true;
        m_CharacterInfoBoardCtrl.UpdateInfomation();
        // The button shows a favourite only when the viewed person is the one stored as favourite
        // in the list.
        m_CharacterInfoSubMenuCtrl.SetActiveFavoriteButton(SVO.chara_list.favorite_chara_id == SVO.on_view_chara.chara_id);
        m_CharacterInfoBGCtrl.Init();
        m_characterInfoDialogParent.charaInfoProfileDialog.UpdateInfomation();
    }

    /// <summary>The place is there.</summary>
    public void CharacterInfoLoadLoop()
    {
        // CharacterInfoLoadInit had switched the sub menu on; it stays hidden from here until
        // OpenBoard shows it again.
        m_CharacterInfoSubMenuCtrl.Node.Active = false;
        m_EmoteRenderImageCtrl.Node.Active = true;
    }

    public override void CharacterGiftGiftingApiLoop() => m_CharacterInfoBoardCtrl.UpdateInfomation();

    public override void CharacterGiftCloseLoop()
    {
        // When the gifts were closed in order to go to the stories, the board is left for the
        // story list; otherwise the first page takes it back.
        if (Page != SCENE_MOVEMODE_STORY)
            OpenBoard();
    }

    public override bool CharacterStoryListOpenInit()
    {
        m_CharacterInfoSubMenuCtrl.Node.Active = false;
        return true;
    }

    /// <summary>The person grows impatient when nothing happens.</summary>
    public void LeaveModeEnable() => idle.LeaveModeEnable();
    public void LeaveModeDisable() => idle.LeaveModeDisable();
    public void ResetLeaveAnimation() => idle.ResetLeaveAnimation();
    public void OnCancelBackgroundButton() => appearance.OnCancelBackgroundButton();
    public void OnCancelCostumeButton() => appearance.OnCancelCostumeButton();

    /// <summary>During a lesson only the button that it is about can be tapped.</summary>
    public void SetEnabledButton(bool isEnabled, MODE nowMode)
    {
        // The sub menu gets the mode as well and can choose among its own buttons by it; the view,
        // header, help and expression buttons simply follow isEnabled.
        m_CharacterInfoSubMenuCtrl.SetEnabledSubMenuButton(isEnabled, nowMode);
        m_CharacterViewButtonCtrl.SetInteractive(isEnabled);
        m_HeaderCtrl.SetInteractiveHeaderButtonsWithColorChange(isEnabled);
        m_HelpButtonCtrl.SetInteractive(isEnabled);
        m_CharacterFacialExpressionAndSpeechButtonCtrl.SetInteractive(isEnabled);
    }

    /// <summary>Beside the person, when the page has the usual order.</summary>
    public void ShowMessage(string message)
    {
        m_CharacterViewMessageCtrl.SetMessageText(message, false, false);
        m_CharacterInfoLayerCtrl.m_MessageRectTransform.AnchoredPosition = voiceMessageWindowPosition;
        m_CharacterViewMessageCtrl.FallOpenRq();
    }

    /// <summary>One tap at a time.</summary>
    public void IfFree(Action action)
    {
        // The lock stays set after the action has run, so a second tap in the same or a later
        // frame does nothing. The action therefore has to set a mode that leads back to waiting,
        // or release the lock itself as OnStoryButton does.
        if (m_CharacterInfo_Common.clickLock)
            return;
        m_CharacterInfo_Common.clickLock = true;
        action();
    }

    public void OpenDialog(DialogType type, Action close, bool isClosedOutside = true) => m_characterInfoDialogParent.Show(type, close, isClosedOutside);

    void Wire()
    {
        var menu = m_CharacterInfoSubMenuCtrl;
        menu.Init(OnSubMenuLeftScrollButton, OnSubMenuRightScrollButton);
        menu.scrollSelector.SetCallbackEndMove(OnEndMoveSubMenuCallback);
        menu.m_BurnishButton.SetOnPointerClickCallback(OnBurnishButton);
        menu.m_EquipButton.SetOnPointerClickCallback(OnEquipButton);
        menu.m_SoulReviceButton.SetOnPointerClickCallback(OnCharaReviseButton);
        menu.m_StoryButton.SetOnPointerClickCallback(OnStoryButton);
        menu.m_GiftButton.SetOnPointerClickCallback(OnGiftingButton);
        menu.m_FavoriteButton.SetOnPointerClickCallback(OnSetFavoriteButton);
        menu.m_ProfileButton.SetOnPointerClickCallback(OnProfileButton);
        // Not wrapped in IfFree: the handlers of AppearanceChange take the same lock themselves,
        // and with it already taken they would return without doing anything.
        menu.m_CostumeButton.SetOnPointerClickCallback(appearance.OnChangeCostumeButton);
        menu.m_BGButton.SetOnPointerClickCallback(appearance.OnChangeBackgroundButton);
        m_CharacterViewButtonCtrl.SetOnPointerClickCallback(OnCharaViewButton);
        m_CharacterFacialExpressionAndSpeechButtonCtrl.SetOnPointerClickCallback(OnFacialExpressionAndSpeechButtonCallbackProcess);
        m_HelpButtonCtrl.SetOnPointerClickCallback(HelpButtonCallbackProcess);
        var profile = m_characterInfoDialogParent.charaInfoProfileDialog;
        profile.Init();
        // The same handler as for a tap outside the dialog, so both ways of closing pass through
        // one mode.
        profile.m_CloseButton.SetOnPointerClickCallback(OnProfileCloseButton);
        profile.m_VoiceButton.SetOnPointerClickCallback(OnVoiceButton);
        favorite.Wire();
    }

    void OpenBoard()
    {
        m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("CHARACTER_INFO_TOP"));
        m_HeaderCtrl.SetActiveCommonObject(false);
        m_HeaderCtrl.OpenRq();
        m_CharacterInfoBoardCtrl.Node.Active = true;
        m_CharacterInfoBoardCtrl.ChangeInformation(StatusType.Info);
        m_CharacterInfoBoardCtrl.OpenRq();
        m_CharacterInfoSubMenuCtrl.Node.Active = true;
        m_CharacterInfoSubMenuCtrl.OpenRq();
    }

    void OpenPage()
    {
        // OpenBoard makes the nodes active before it asks them to open; the texts and the revise
        // button are then set for the person now in view.
        OpenBoard();
        m_CharacterInfoBoardCtrl.UpdateInfomation();
        m_CharacterInfoSubMenuCtrl.UpdateSoulReviseButton(SVO.on_view_chara.IsSpecialSheetOpen());
        m_CharacterViewButton.Active = true;
        m_HeaderCtrl.SetActiveSQObject(true);
        // Page still holds the place the player came from. Back from SCENE_MOVEMODE_CHARA_VIEW the
        // screen is dark and has to be faded out; back from SCENE_MOVEMODE_STORY the person is
        // still in sight and only the board moves.
        if (IsPlainMove)
        {
            SA.m_ChangeViewLoadingCtrl.CloseRq();
            SA.m_CommonCanvasCtrl.Fade2DOut();
        }
        m_CharacterInfo_Common.clickLock = true;
        Mode = MODE.CHARACTER_INFO_OPEN_LOOP;
    }

    /// <summary>
    /// "&amp;&amp;" binds before "||": a plain move also waits until the loading view is closed and
    /// the fade is over, while header and sub menu are waited for in both cases. The board itself
    /// is not asked.
    /// </summary>
    bool IsPageOpen => (!IsPlainMove || SA.m_ChangeViewLoadingCtrl.IsClose() && !SA.m_CommonCanvasCtrl.IsFade())
        && m_HeaderCtrl.IsOpen() && m_CharacterInfoSubMenuCtrl.IsOpen();

    void ShowPerson()
    {
        // Has to come before Page is set below: SCENE_MOVEMODE_CHARA_INFO counts as a plain move,
        // so afterwards the answer would be true wherever the player came from.
        if (IsPlainMove)
            m_EmoteRenderImageCtrl.OpenRq();
        appearance.TakeCharacter();
        idle.LeaveModeEnable();
        // Until the lesson of this page is finished the person must not grow impatient, so the
        // line above is taken back.
        if (!SVO.user_data.IsFinishedTutorial(CATEGORY.CHARAINFO))
            idle.LeaveModeDisable();
        Page = SCENE_MOVEMODE_CHARA_INFO;
        // isFirstVisit works against its name: it is false until Greet sets it, so false means
        // that the greeting is still due. Someone already greeted goes to the lesson if one is
        // triggered, or straight to waiting.
        Mode = !m_CharacterInfo_Common.isFirstVisit ? MODE.CHARACTER_INFO_TRUST_VOICE
            : m_CharacterInfo_Common.IsTriggerTutorial(CATEGORY.CHARAINFO, MODE.INPUT_WAIT_INIT) ? MODE.TUTORIAL_LOAD_INIT
            : MODE.INPUT_WAIT_INIT;
    }

    void Greet()
    {
        if (m_CharacterInfo_Common.IsTriggerTutorial(CATEGORY.CHARAINFO, MODE.CHARACTER_INFO_TRUST_VOICE))
        {
            // isFirstVisit is left false here, so the greeting stays due while the lesson runs.
            Mode = MODE.TUTORIAL_LOAD_INIT;
            return;
        }
        m_CharacterInfo_Common.isFirstVisit = true;
        idle.PlayVoiceTrustLevel();
        Mode = MODE.INPUT_WAIT_INIT;
    }

    void ClosePage()
    {
        // On a plain move the fade covers everything, so nothing is closed piece by piece;
        // otherwise the parts slide away and the person stays.
        if (IsPlainMove)
            SA.m_CommonCanvasCtrl.Fade2DIn();
        else
        {
            m_CharacterInfoBoardCtrl.CloseRq();
            m_CharacterInfoSubMenuCtrl.CloseRq();
            m_CharacterInfoUnderLeftObjects.CloseRq();
        }
        Mode = MODE.CHARACTER_INFO_CLOSE_LOOP;
    }

    /// <summary>
    /// Asks for what ClosePage began: the fade on a plain move, board and sub menu otherwise. The
    /// objects at the lower left are asked to close too but are not waited for.
    /// </summary>
    bool IsPageClosed => IsPlainMove ? SA.m_CommonCanvasCtrl.IsFade2DIn() : m_CharacterInfoBoardCtrl.IsClose() && m_CharacterInfoSubMenuCtrl.IsClose();

    void LeavePage()
    {
        m_CharacterInfoSubMenuCtrl.Node.Active = false;
        // Only in the dark can the board be switched off at once. Otherwise it stays active,
        // because the next page, such as the story list, is shown on the same board.
        if (IsPlainMove)
        {
            m_CharacterInfoBoardCtrl.Node.Active = m_CharacterViewButton.Active = false;
            m_HeaderCtrl.SetActiveSQObject(false);
        }
        if (Page == SCENE_MOVEMODE_CHARA_VIEW)
        {
            idle.LeaveModeDisable();
            OutGameUtility.EnabledMultiTouch(true);
        }
        // Each destination that closes through CHARACTER_INFO_CLOSE_LOOP needs its arm here; with
        // the default the mode would not change and the page would remain in that loop.
        Mode = Page switch
        {
            SCENE_MOVEMODE_EQUIP => MODE.CHARACTER_EQUIP_INFO_OPEN_INIT_FIRST,
            SCENE_MOVEMODE_STORY => MODE.CHARACTER_STORY_LIST_LOAD_INIT,
            SCENE_MOVEMODE_CHARA_REVISE => MODE.CHARACTER_REVISE_UI_LOAD_INIT,
            SCENE_MOVEMODE_GIFT => MODE.CHARACTER_GIFT_LOAD_INIT,
            SCENE_MOVEMODE_CHARA_VIEW => MODE.CHARACTER_VIEW_OPEN_INIT,
            SCENE_MOVEMODE_BURNISH_CANCEL => MODE.CHARA_BURNISH_CANCEL_OPEN_INIT,
            _ => Mode,
        };
    }

    static void Log(string name) => SA.m_HadoopLogManager.Add(name, "chara_id", SVO.on_view_chara.chara_id);

    void Turn(Action<ScrollSelector> turn) => IfFree(() =>
    {
        // The arrow keeps the lock until the scroller has stopped: ARROW_MOVE_LOOP watches it and
        // only then goes to INPUT_WAIT_INIT.
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_PAGE_CHANGE);
        turn(m_CharacterInfoSubMenuCtrl.scrollSelector);
        Mode = MODE.ARROW_MOVE_LOOP;
    });

    /// <summary>Something that the page itself does.</summary>
    void Begin(MODE mode, string log) => IfFree(() =>
    {
        // Page is left alone, unlike in Leave, since a dialog lies over the page and does not
        // replace it.
        idle.LeaveModeDisable();
        Mode = mode;
        Log(log);
    });

    /// <summary>Something that takes the place of the page.</summary>
    void LeaveTo(CharacterInfo_State_Scene_MoveMode page, string log) => IfFree(() => Leave(page, MODE.CHARACTER_INFO_CLOSE_INIT, log));

    void Leave(CharacterInfo_State_Scene_MoveMode page, MODE mode, string log)
    {
        // Does not ask for the lock; callers run it inside IfFree. Mode and Page are set together,
        // as the closing steps read Page to choose how to close and where to go.
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        idle.LeaveModeDisable();
        Mode = mode;
        Page = page;
        Log(log);
    }

    void OnSubMenuLeftScrollButton() => Turn(static pages => pages.OnHorizontalPrev(false));
    void OnSubMenuRightScrollButton() => Turn(static pages => pages.OnHorizontalNext(false));
    /// <summary>
    /// Called by the scroller when a move has ended; the flash image is on only while its index is
    /// 0, the first page of the menu.
    /// </summary>
    void OnEndMoveSubMenuCallback() =>
        m_CharacterInfoSubMenuCtrl.SetActiveBurnishFlashImage(m_CharacterInfoSubMenuCtrl.scrollSelector.m_CurrentHorizontalIndex == 0);
    void OnEquipButton() => LeaveTo(SCENE_MOVEMODE_EQUIP, "CHARACTER_INFO_CLICK_EQUIP");
    void OnCharaReviseButton() => LeaveTo(SCENE_MOVEMODE_CHARA_REVISE, "CHARACTER_INFO_CLICK_REVISE");
    void OnSetFavoriteButton() => Begin(MODE.SET_FAVORITE_DIALOG_OPEN_INIT, "CHARACTER_INFO_CLICK_FAVORITE");
    void OnProfileButton() => Begin(MODE.CHARACTER_PROFILE_DIALOG_OPEN_INIT, "CHARACTER_INFO_CLICK_PROFILE");
    void OnFacialExpressionAndSpeechButtonCallbackProcess() => IfFree(() => Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_OPEN_INIT);
    void HelpButtonCallbackProcess() => IfFree(() => Mode = MODE.TUTORIAL_HELP_IMAGE_INIT);

    void OnBurnishButton() => IfFree(() =>
    {
        // While the lesson is unfinished, this tap is the end of its guide: the guide is hidden
        // and the buttons are locked. Mode is passed before Leave changes it.
        if (SA.m_TutorialManager != null && !SVO.user_data.IsFinishedTutorial(CATEGORY.CHARAINFO))
        {
            HideGuide();
            SetEnabledButton(false, Mode);
        }
        // Who is well has no need of it, and says so.
        if (SVO.on_view_chara.status == CharaVO.STATUS_NORMAL)
            Leave(SCENE_MOVEMODE_BURNISH_CANCEL, MODE.CHARACTER_INFO_CLOSE_INIT, "CHARACTER_INFO_CLICK_BURNISH");
        else
            Leave(Page, MODE.CHARA_BURNISH_API_INIT, "CHARACTER_INFO_CLICK_BURNISH");
    });

    void OnGiftingButton()
    {
        // On the gift page itself the tap is dropped before the lock is taken, so nothing has to
        // release it.
        if (Page != SCENE_MOVEMODE_GIFT)
            IfFree(() =>
            {
                HideGuide();
                // From the story list it is the list that must close, so its own closing mode is
                // set; when that is done it sees SCENE_MOVEMODE_GIFT and goes on to load the
                // gifts.
                Leave(SCENE_MOVEMODE_GIFT, Page == SCENE_MOVEMODE_STORY ? MODE.CHARACTER_STORY_LIST_CLOSE_INIT : MODE.CHARACTER_INFO_CLOSE_INIT,
                    "CHARACTER_INFO_CLICK_GIFT");
            });
    }

    void OnStoryButton() => IfFree(() =>
    {
        var next = Page switch
        {
            SCENE_MOVEMODE_GIFT => MODE.CHARACTER_GIFT_CLOSE_INIT,
            SCENE_MOVEMODE_CHARA_INFO => MODE.CHARACTER_INFO_CLOSE_INIT,
            _ => Mode
        };
        // Has to be compared before Leave writes Mode. From the first page next is
        // CHARACTER_INFO_CLOSE_INIT, so the lock holds during the closing; when already on the
        // stories next equals Mode, nothing will close, and the lock is released at once.
        m_CharacterInfo_Common.clickLock = next != Mode;
        Leave(SCENE_MOVEMODE_STORY, next, "CHARACTER_INFO_CLICK_STORY");
    });

    static void HideGuide()
    {
        // Without a tutorial manager there is no guide to hide.
        if (SA.m_TutorialManager == null)
            return;
        SA.m_TutorialManager.GuideWindow.Close();
        SA.m_TutorialManager.TutorialMiniTapIcon.Active = false;
    }

    void OnCharaViewButton()
    {
        if (Page != SCENE_MOVEMODE_CHARA_INFO || m_CharacterInfo_Common.clickLock)
            return;
        // A tap on the person first ends the line being shown, without taking the lock; only the
        // next tap opens the view mode.
        if (idle.m_IsOpenVoiceWindow)
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            idle.CloseVoiceWindow();
            return;
        }
        IfFree(() =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            Log("CHARACTER_INFO_CLICK_VIEW_MODE");
            m_EmoteCtrl.PlayDefaultAnimation();
            Page = SCENE_MOVEMODE_CHARA_VIEW;
            Mode = MODE.CHARACTER_INFO_CLOSE_INIT;
        });
    }

    void OnProfileCloseButton() => IfFree(() =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        Mode = MODE.CHARACTER_PROFILE_DIALOG_CLOSE_INIT;
    });

    void OnVoiceButton()
    {
        // A tap while any voice is still playing is ignored, so that two do not overlap.
        // Afterwards the mode goes back to waiting with the dialog still open.
        if (!SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            IfFree(() =>
            {
                OutGameUtility.PlayRandomIntroVoice();
                Log("CHARACTER_INFO_CLICK_PROFILE_VOICE");
                Mode = MODE.INPUT_WAIT_INIT;
            });
    }
}
