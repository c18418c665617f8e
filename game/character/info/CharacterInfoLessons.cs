/*
 * Leads the player through the lessons of a person's page, step by step in the shared mode.
 * IsTriggerTutorial must have set the category and the recover mode before TUTORIAL_LOAD_INIT
 * starts. The help pages come first; the equip event then reports its progress at once, while the
 * page's own lesson goes on to caring and giving as NextGuide decides. Those two lessons hand
 * control back to input waiting and let the player's taps carry them on. The TUTORIAL_HELP_IMAGE
 * modes are a separate path that shows the help pages and records nothing.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.TutorialGuideWindowCtrl;
using static Tomoshibi.TutorialManager;

namespace Tomoshibi;

/// <summary>What is taught on a person's page: its help pages, then how to care for somebody and how to give.</summary>
public sealed class CharacterInfoLessons(CharacterInfo_Common common, SQ_CharacterInfo_InfoBoard board,
    SQ_CharacterInfo_View viewer, SQ_CharacterInfo_Gift gift, CharacterInfoLayerCtrl layers, Action back)
{
    const float UntilClosed = -1f;

    /// <summary>
    /// Set once the finger has pointed at the gift button, not when a gift has been given.
    /// </summary>
    bool m_IsFinishedTutorialGift;

    /// <summary>Caring has been taught in this visit.</summary>
    public bool m_IsFinishedTutorialBurnishCancel { get; set; }

    /// <summary>
    /// Null until the prefab has been created, so the modes that follow its creation wait for it
    /// before using it.
    /// </summary>
    static TutorialManager Guide => SA.m_TutorialManager;

    SceneModes<MODE> Modes => common.m_Mode;
    bool IsAboutPage => common.TutorialCategory != CATEGORY.CHARAINFO_EVENT_EQUIP;

    /// <summary>The next thing to teach about somebody who may be cared for.</summary>
    MODE NextGuide => !SVO.on_view_chara.burnish_flg ? common.TutorialRecoverMode
        : !m_IsFinishedTutorialBurnishCancel ? MODE.TUTORIAL_BURNISH_GUIDE_INIT
        : !m_IsFinishedTutorialGift ? MODE.TUTORIAL_GIFT_GUIDE_INIT
        : common.TutorialRecoverMode;

    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.TUTORIAL_LOAD_INIT:
                // The sign of waiting stays up until TUTORIAL_INIT finds the pages loaded, or
                // until Begin skips them; each way has to close it.
                SA.m_APILoadingCtrl.OpenRq();
                CreateTutorialManager();
                common.mode = MODE.TUTORIAL_LOAD_LOOP;
                break;
            case MODE.TUTORIAL_LOAD_LOOP when Guide != null: Begin(); break;
            case MODE.TUTORIAL_INIT when Guide.ScrollWindow.IsLoadCompleted():
                SA.m_APILoadingCtrl.CloseRq();
                common.mode = MODE.TUTORIAL_LOOP;
                break;
            case MODE.TUTORIAL_LOOP when Guide.IsFinishedScrollTutorial(): EndHelp(); break;

            case MODE.TUTORIAL_BURNISH_GUIDE_INIT: TeachCare(); break;
            case MODE.TUTORIAL_BURNISH_GUIDE_LOOP:
                // Counts as taught as soon as the finger is shown. If NextGuide is asked again in
                // this visit, it goes on to giving.
                m_IsFinishedTutorialBurnishCancel = true;
                common.mode = MODE.INPUT_WAIT_INIT;
                break;
            case MODE.TUTORIAL_GIFT_GUIDE_INIT: TeachGifts(); break;
            // The page waits for input while the messages are still open; the touch callback, not
            // this mode, turns them over and starts the next step.
            case MODE.TUTORIAL_GIFT_GUIDE_LOOP: common.mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.TUTORIAL_GIFT_TAP_INIT:
                board.SetEnabledButton(false, mode);
                PointAt(board.characterInfoSubMenuCtrl.GetGiftButtonTransform());
                gift.IsProgresGiftTutorial = true;
                common.mode = MODE.TUTORIAL_GIFT_TAP_LOOP;
                break;
            case MODE.TUTORIAL_GIFT_TAP_LOOP:
                m_IsFinishedTutorialGift = true;
                common.mode = MODE.INPUT_WAIT_INIT;
                break;

            case MODE.TUTORIAL_PROGRESS_API_INIT:
                Modes.Call(MODE.TUTORIAL_PROGRESS_API_LOOP,
                    () => MemberProxy.TutorialProgress((int)common.TutorialCategory, (int)MemberProxy.TutorialStatus.TUTORIAL_END));
                break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP:
                // End is handed to the error handling as well as to the success path, with the
                // request itself as the mode to recover to.
                Modes.Await(MemberProxy.m_TutorialProgress, End, code => Modes.HandleError(code, MODE.TUTORIAL_PROGRESS_API_INIT, End));
                break;

            case MODE.TUTORIAL_HELP_IMAGE_INIT:
                CreateTutorialManager();
                common.mode = MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT;
                break;
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT when Guide != null:
                Guide.InitScrollWindow(common.TutorialCategory);
                common.mode = MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP;
                break;
            // A request to close counts too, because a player may close the pages before an update
            // has seen them open.
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP when Guide.TutorialScrollIsOpen() || Guide.TutorialScrollIsCloseRq():
                common.mode = MODE.TUTORIAL_HELP_IMAGE_WAIT_LOOP;
                break;
            case MODE.TUTORIAL_HELP_IMAGE_WAIT_LOOP when Guide.TutorialScrollIsCloseRq() || Guide.IsFinishedScrollTutorial():
                common.mode = MODE.TUTORIAL_HELP_IMAGE_END_LOOP;
                break;
            case MODE.TUTORIAL_HELP_IMAGE_END_LOOP when Guide.IsFinishedScrollTutorial(): common.mode = MODE.INPUT_WAIT_INIT; break;
        }
    }

    void CreateTutorialManager()
    {
        // Created once and then reused, so starting a second lesson adds no second manager.
        if (Guide == null)
            LoadUIPrefab(layers.m_MainDialogRectTransform);
    }

    /// <summary>Who has seen the pages on this device goes on with what is still due.</summary>
    void Begin()
    {
        // All three must hold. The equip event always shows its pages, and so does a person who
        // can't be cared for, since nothing else would be left to teach.
        if (IsAboutPage && SVO.on_view_chara.burnish_flg && HasSeenTips)
        {
            SA.m_APILoadingCtrl.CloseRq();
            common.mode = NextGuide;
            return;
        }
        Guide.InitScrollWindow(common.TutorialCategory);
        common.mode = MODE.TUTORIAL_INIT;
    }

    void EndHelp()
    {
        // The guide window stops catching taps, so that they can reach what lies beneath it.
        Guide.GuideWindow.SetBlocksRaycasts(false);
        if (IsAboutPage)
            HasSeenTips = true;
        // For somebody who may be cared for, the first visit goes to TUTORIAL_BURNISH_GUIDE_INIT;
        // with caring taught but not giving, to TUTORIAL_GIFT_GUIDE_INIT. The equip event has no
        // such steps and reports straight away.
        common.mode = IsAboutPage ? NextGuide : MODE.TUTORIAL_PROGRESS_API_INIT;
    }

    /// <summary>Everything can be tapped again, and "back" leads back. Until the next start it counts as taught, whatever the server says.</summary>
    void End()
    {
        SVO.user_data.tutorial_progress[(int)common.TutorialCategory] = (int)MemberProxy.TutorialStatus.TUTORIAL_END;
        // Only the page's own lesson disables buttons and takes away the back key, so only that
        // one gives them back.
        if (IsAboutPage)
        {
            board.SetEnabledButton(true, common.mode);
            SA.m_AndroidBackKeyCtrl.RaiseBackKeyCallback(back);
        }
        common.mode = common.TutorialRecoverMode;
    }

    void TeachCare()
    {
        // "Back" must not lead out of the lesson; End puts the callback in place again.
        SA.m_AndroidBackKeyCtrl.PopBackKeyCallback();
        board.LeaveModeDisable();
        // Replaces the mode given to IsTriggerTutorial: from here on, the end of the lesson closes
        // the page.
        common.TutorialRecoverMode = MODE.CLOSE_INIT;
        board.SetEnabledButton(false, common.mode);
        Say(text_mast_Proxy.Get_string("TUTORIAL_CHARA_WORD_BURNISH"));
        PointAt(board.characterInfoSubMenuCtrl.GetBurnishButtonTransform());
        viewer.IsProgresBurnishCancelTutorial = true;
        common.mode = MODE.TUTORIAL_BURNISH_GUIDE_LOOP;
    }

    void TeachGifts()
    {
        board.SetEnabledButton(false, common.mode);
        // Three texts are queued. The first is shown at once, two taps bring the second and third,
        // and the third tap finds none left and moves on.
        foreach (var key in (string[])["TUTORIAL_CHARA_WORD_GIFT", "TUTORIAL_CHARA_WORD_GIFT_2", "TUTORIAL_CHARA_WORD_GIFT_3"])
            Guide.AddTutorialGuideMessage(text_mast_Proxy.Get_string(key));
        Say(Guide.GetGuideMessage()!);
        Guide.GuideWindow.AskToGoOn();
        Guide.TutorialTouchScreenCtrl.SetActive(true);
        Guide.TutorialTouchScreenCtrl.Init(TutorialGiftGuidTouchScreenCallback);
        common.mode = MODE.TUTORIAL_GIFT_GUIDE_LOOP;
    }

    void TutorialGiftGuidTouchScreenCallback()
    {
        if (Guide.GetGuideMessage() is { } message)
        {
            Say(message);
            return;
        }
        Guide.GuideWindow.Close();
        // Switched off before the next step, which needs the player's tap to reach the gift
        // button.
        Guide.TutorialTouchScreenCtrl.SetActive(false);
        common.mode = MODE.TUTORIAL_GIFT_TAP_INIT;
    }

    /// <summary>Below the face of the viewed person, in every visit that a lesson goes on in.</summary>
    static void Say(string message)
    {
        Guide.GuideWindow.Node.AnchorAndPositionChange(AnchorType.BottomCenter, ANCHOR_BUTTON_CENTER_WHEN_OF_COORDINATE);
        Guide.TutorialGuidWindowOpen(Chara.C01000, message, CHARA_INFO_TUTORIAL_GUID_WINDOW_POSITION, UntilClosed, false);
    }

    static void PointAt(Node button)
    {
        var finger = Guide.TutorialMiniTapIcon;
        finger.Active = true;
        // The offset is given in the button's own space, so one offset serves both the care and
        // the gift button, wherever they stand.
        finger.Position = button.TransformPoint(CHARA_INFO_BURNISH_BUTTON_OFFSET);
        finger.LocalRotation = CHARA_INFO_BURNISH_BUTTON_ROTATION;
    }
}
