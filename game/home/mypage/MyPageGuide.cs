/*
 * Leads a new player over the home page, one step of PROGRESS_MYPAGE at a time. IsTriggerTutorial
 * reads the step from the user data, TryBegin picks the mode to start with, and BeginGuide queues
 * the lesson's lines and rewards in SA.m_TutorialManager, from which GoOnWithGuide takes them tap
 * by tap. After the last line the finger appears at the step's button. A step that ends at a
 * button is posted to the server first, and m_TutorialProgress moves on when the post has
 * succeeded.
 */
using System.Collections;
using static Tomoshibi.SQ_MyPageCtrl;
using static Tomoshibi.TutorialManager;

namespace Tomoshibi;

/// <summary>The guide shows the home page step by step: a few lines, then a finger at the one button that leads on.</summary>
public sealed class MyPageGuide(SceneModes<MODE> mode, MyPageNavigator navigator,
    CharacterViewMessageCtrl balloon, MyPageUICtrl buttons, MyPageTouchMaskCtrl shade, Node header, Node place)
{
    /// <summary>
    /// Rank 4 pauses the request step, rank 5 lets it go on.
    /// </summary>
    const int REQUEST_RELEASE_USER_LEVEL = 5;
    /// <summary>The balloon leaves the guide's lantern and hand free.</summary>
    static readonly Vector3 besideLantern = new(85f, 0f, 0f);
    /// <summary>The finger at the requests moves up to the last line.</summary>
    static readonly Vector3 aboveFinger = new(0f, 18f, 0f);

    /// <summary>Where the menu has no other labels, from a finger at the lower right corner of its tile.</summary>
    static readonly Vector3 aboveTile = new(-83f, 176f, 0f);
    /// <summary>Above that button the guide's words would lie under it.</summary>
    static readonly Vector2 belowRequests = new(-74.8f, -20f);

    /// <summary>
    /// Key is looked up in text_mast_Proxy when the lesson is queued, not here; an empty Voice
    /// leaves the line silent.
    /// </summary>
    readonly record struct Line(int Motion, [TextKey] string Key, string Voice = "");

    /// <summary>
    /// Static fields are initialised from top to bottom, so this table must stay below aboveFinger;
    /// above it, the request balloon would be placed with a zero offset.
    /// </summary>
    static readonly Dictionary<PROGRESS_MYPAGE, (Line[] Lines, Vector3 Balloon)> lessons = new()
    {
        [PROGRESS_MYPAGE.REWARD] =
            ([new(EMOTE_MOTION_ID_SMILE, "TUTORIAL_CHARA_WORD_REWARD_1", TUTORIAL_START_CHARA_VOICE),
                new(EMOTE_MOTION_ID_FAINT_SMILE, "TUTORIAL_CHARA_WORD_REWARD_2"),
                new(EMOTE_MOTION_ID_FAINT_HAPPY1, "TUTORIAL_CHARA_WORD_REWARD_3")], MYPAGE_MESSAGE_DEFAULT_POS),
        [PROGRESS_MYPAGE.BATTLE] = ([new(EMOTE_MOTION_ID_FAINT_CONSENT, "TUTORIAL_CHARA_WORD_MISSION"),
            new(EMOTE_MOTION_ID_FAINT_SMILE, "TUTORIAL_CHARA_WORD_MISSION_2")], MYPAGE_MESSAGE_DEFAULT_POS),
        [PROGRESS_MYPAGE.DAILY_MISSION] = ([new(EMOTE_MOTION_ID_SMILE, "TUTORIAL_CHARA_WORD_DAILY_MISSION")], MYPAGE_MESSAGE_DEFAULT_POS),
        [PROGRESS_MYPAGE.CHARACTER] = ([new(EMOTE_MOTION_ID_FAINT_HAPPY2, "TUTORIAL_CHARA_WORD_CHARACTER")], MYPAGE_MESSAGE_CHARACTER_POS),
        [PROGRESS_MYPAGE.ACCESSORY] = ([new(EMOTE_MOTION_ID_FAINT_CONSENT, "TUTORIAL_CHARA_WORD_ACCESSORY")], MYPAGE_MESSAGE_ACCESSORY_POS),
        [PROGRESS_MYPAGE.REQUEST] = ([new(EMOTE_MOTION_ID_NORMAL, "TUTORIAL_CHARA_WORD_REQUEST_1"),
            new(EMOTE_MOTION_ID_FAINT_HAPPY1, "TUTORIAL_CHARA_WORD_REQUEST_2")], MYPAGE_MESSAGE_REQUEST_POS + aboveFinger),
    };

    /// <summary>
    /// The step as the page sees it. IsTriggerTutorial overwrites it from the user data, and in
    /// between the callbacks move it on by themselves.
    /// </summary>
    PROGRESS_MYPAGE m_TutorialProgress;

    /// <summary>
    /// Both ends are excluded, which relies on the enum keeping its steps between NONE and
    /// FINISHED.
    /// </summary>
    public bool IsUnderWay => m_TutorialProgress is > PROGRESS_MYPAGE.NONE and < PROGRESS_MYPAGE.FINISHED;
    /// <summary>Requests come with a rank that the player has not reached.</summary>
    public bool IsPaused => m_TutorialProgress == PROGRESS_MYPAGE.REQUEST && SVO.user_data.rank < REQUEST_RELEASE_USER_LEVEL;

    /// <summary>The button of the present step; null while rewards are shown.</summary>
    Node? TutorialButton => m_TutorialProgress switch
    {
        PROGRESS_MYPAGE.BATTLE => buttons.GetObjectWithMissionButton(),
        PROGRESS_MYPAGE.DAILY_MISSION => buttons.GetObjectWithDailyMissionButton(),
        PROGRESS_MYPAGE.CHARACTER or PROGRESS_MYPAGE.ACCESSORY => SA.m_HeaderCtrl.GetObjectWithMenuButton(),
        PROGRESS_MYPAGE.REQUEST => buttons.GetObjectWithRequestButton(),
        _ => null,
    };

    /// <summary>Reads the player's step; true when it is time to go on.</summary>
    public bool IsTriggerTutorial()
    {
        // A player stored at NONE starts with the reward lesson, and one at GACHA goes to the
        // accessory lesson, since GACHA has no lesson in the table. Other values pass unchanged.
        m_TutorialProgress = (PROGRESS_MYPAGE)SVO.user_data.ProgressOf(CATEGORY.MY_PAGE) switch
        {
            PROGRESS_MYPAGE.NONE => PROGRESS_MYPAGE.REWARD,
            PROGRESS_MYPAGE.GACHA => PROGRESS_MYPAGE.ACCESSORY,
            var step => step,
        };
        return IsUnderWay && !IsPaused;
    }

    /// <summary>
    /// Without a manager the answer is false even when the step matches.
    /// </summary>
    public bool IsGuiding(PROGRESS_MYPAGE step) => SA.m_TutorialManager != null && m_TutorialProgress == step;

    /// <summary>False when the page belongs to the player.</summary>
    public bool TryBegin()
    {
        // With no step to show, the mode is left alone and the caller has to go on with the page
        // itself.
        if (!IsTriggerTutorial())
            return false;
        mode.Change(m_TutorialProgress == PROGRESS_MYPAGE.REWARD ? MODE.TUTORIAL_REWARD_API_INIT : MODE.TUTORIAL_LOAD_INIT);
        return true;
    }

    public void LoadTutorial()
    {
        SA.m_APILoadingCtrl.OpenRq();
        mode.Change(MODE.TUTORIAL_LOAD_LOOP);
        CreateTutorialManager();
    }

    void CreateTutorialManager()
    {
        // A manager that is already there is kept, so a later LoadTutorial does not load the
        // prefab again.
        if (SA.m_TutorialManager == null)
            LoadUIPrefab(place, null);
    }

    public void BeginGuide()
    {
        // Initialising has to come before SetTutorialGuide, which fills the manager with canvases,
        // rewards and lines.
        SA.m_TutorialManager.InitWithMyPage();
        SA.m_TutorialManager.Node.MoveToBack();
        SetTutorialGuide();
        mode.Change(MODE.CLICK_INIT);
    }

    void SetTutorialGuide()
    {
        if (SA.m_TutorialManager == null)
            return;
        navigator.m_IsPossibleEmoteMove = false;
        SetTutorialUICanvas();
        SetTutorialReward();
        SetTutorialMessageList();
        ShowTutorialMessage();
        SetTutorialFingerPosition();
        // Asked after ShowTutorialMessage has taken the first line. The daily mission has one
        // line, so nothing is left and its button is offered at once; battle has two, so a tap is
        // needed first. The reward step has no button and does not count as last, however few
        // lines are left.
        var isLast = !SA.m_TutorialManager.IsExistNextMessageWithMyPage() && m_TutorialProgress != PROGRESS_MYPAGE.REWARD;
        if (isLast)
            SetTutorialButtonCanvas();
        // While something is left to show, a tap anywhere goes to GoOnWithGuide; at the last line
        // this screen is off and the player has to tap the button itself.
        SA.m_TutorialManager.TutorialTouchScreenCtrl.SetActive(!isLast);
        SA.m_TutorialManager.TutorialTouchScreenCtrl.ActiveTapObject();
        SA.m_TutorialManager.TutorialTouchScreenCtrl.Init(GoOnWithGuide);
    }

    void SetTutorialUICanvas()
    {
        // The guide first, so that the balloon lies before the guide.
        SA.m_TutorialManager.AddCanvasWithMyPage(null, navigator.Illustration.Node);
        SA.m_TutorialManager.AddCanvasWithMyPage(header, balloon.Node);
        shade.SetOrderInLayer(MyPageTouchMaskOrder.TUTORIAL);
        // The daily mission step puts the buttons into a layer of their own. RemoveCanvas sets the
        // shade and the buttons back to the default layer.
        buttons.SetOrderInLayer(m_TutorialProgress == PROGRESS_MYPAGE.DAILY_MISSION ? MyPageTouchMaskOrder.TUTORIAL_MISSION : MyPageTouchMaskOrder.TUTORIAL);
        shade.SetActive(true);
        shade.Node.MoveToFront();
        shade.OpenRq(null);
    }

    static void SetTutorialReward()
    {
        foreach (var reward in SVO.m_TutorialRewardList)
            SA.m_TutorialManager.AddRewardWithMyPage(reward);
        // Cleared once queued, so that a lesson begun again does not hand out the same rewards a
        // second time.
        SVO.m_TutorialRewardList.Clear();
    }

    void SetTutorialMessageList()
    {
        // A step without an entry queues nothing; ShowTutorialMessage then finds no line and
        // leaves the balloon alone.
        if (lessons.TryGetValue(m_TutorialProgress, out var lesson))
            foreach (var line in lesson.Lines)
                SA.m_TutorialManager.AddMessageWithMyPage(line.Motion, text_mast_Proxy.Get_string(line.Key), line.Voice, lesson.Balloon);
    }

    void ShowTutorialMessage()
    {
        if (SA.m_TutorialManager.GetNextMessageWithMyPage() is not { } line)
            return;
        navigator.Emote.PlayAnimationByMotionId(line.MotionId);
        balloon.Node.Active = true;
        balloon.SetMessageText(line.Message, true, true);
        balloon.AdjustMessage(1);
        balloon.FallOpenRq();
        // The lantern offset is added here for all lessons, so the positions in the table are
        // given without it.
        balloon.SetWindowPosition(line.Position + besideLantern);
        if (line.VoiceKey.Length > 0)
            SA.m_SoundManagerCtrl.PlayVoice(line.VoiceKey, 1f, 1f);
    }

    void SetTutorialFingerPosition()
    {
        var icon = SA.m_TutorialManager.TutorialTapIcon;
        // Starts from a hidden, unturned finger, so that the angle and tap message of an earlier
        // step do not linger. SetTutorialButtonCanvas shows the icon and therefore has to run
        // after this method. The reward step has no case below and keeps the finger hidden.
        icon.SetActive(false);
        icon.SetRotationFinger(0f);
        icon.SetPositionTapMessage(MYPAGE_TAP_MESSAGE_DEFAULT_POS);
        switch (m_TutorialProgress)
        {
            case PROGRESS_MYPAGE.BATTLE: PointFromAbove(buttons.GetMissionButtonPosition(), MYPAGE_MISSION_BUTTON_OFFSET); break;
            case PROGRESS_MYPAGE.REQUEST:
                PointFromAbove(buttons.GetRequestButtonPosition(), MYPAGE_REQUEST_BUTTON_OFFSET);
                // Replaces the effect offset that PointFromAbove has just set, so it must stay
                // after that call.
                icon.SetTapEffectOffset(belowRequests);
                break;
            case PROGRESS_MYPAGE.DAILY_MISSION: icon.SetPosition(buttons.GetDailyMissionButtonPosition(), MYPAGE_DAILYMISSION_BUTTON_OFFSET); break;
            case PROGRESS_MYPAGE.CHARACTER or PROGRESS_MYPAGE.ACCESSORY:
                icon.SetPosition(SA.m_HeaderCtrl.GetMenuButtonPosition(), MYPAGE_COMMONMENU_BUTTON_OFFSET);
                icon.SetRotationFinger(MYPAGE_FINGER_COMMONMENU_ANGLE);
                icon.SetPositionTapMessage(MYPAGE_TAP_MESSAGE_COMMONMENU_POS);
                break;
        }

        void PointFromAbove(Vector3 button, Vector3 offset)
        {
            icon.SetPosition(button, offset);
            icon.SetRotationFinger(MYPAGE_FINGER_MISSION_ANGLE);
            icon.SetTapEffectOffset(MYPAGE_MISSION_TOP_EFFECT_OFFSET);
            icon.SetFingerOffset(MYPAGE_MISSION_FINGER_OFFSET);
        }
    }

    void SetTutorialButtonCanvas()
    {
        SA.m_TutorialManager.TutorialTapIcon.SetActive(true);
        if (TutorialButton != null)
            SA.m_TutorialManager.AddCanvasButtonWithMyPage(TutorialButton);
    }

    /// <summary>A tap anywhere: the next line, then the rewards, then the next step.</summary>
    void GoOnWithGuide()
    {
        // Example for the reward step with its three lines and two rewards: the first line is
        // already on screen, taps one and two bring the other lines, taps three and four the
        // rewards, and tap five hides the window and moves on to BATTLE.
        var manager = SA.m_TutorialManager;
        if (manager.IsExistNextMessageWithMyPage())
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            balloon.Node.Active = false;
            ShowTutorialMessage();
            SetTutorialFingerPosition();
            // In the reward step the screen must go on taking taps after the last line, because
            // the rewards come next.
            if (manager.IsExistNextMessageWithMyPage() || m_TutorialProgress == PROGRESS_MYPAGE.REWARD)
                return;
            manager.TutorialTouchScreenCtrl.SetActive(false);
            SetTutorialButtonCanvas();
        }
        else if (manager.IsExistNextRewardWithMyPage())
        {
            ShowTutorialReward();
            SetTutorialFingerPosition();
        }
        else
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            manager.TutorialRewardWindowCtrl.SetActive(false);
            // The other steps move on through their button, not through a tap on the screen.
            if (m_TutorialProgress != PROGRESS_MYPAGE.REWARD)
                return;
            balloon.Node.Active = false;
            // This moves the local step and posts nothing; SendFinishRewardTutorial is what tells
            // the server.
            m_TutorialProgress = PROGRESS_MYPAGE.BATTLE;
            if (IsUnderWay && !IsPaused)
                mode.Change(MODE.TUTORIAL_INIT);
            else
                OpenPageAnew();
        }
    }

    /// <summary>The guide has nowhere to lead: the page comes as on any other day.</summary>
    void OpenPageAnew()
    {
        SA.m_TutorialManager.TutorialTouchScreenCtrl.SetActive(false);
        // The modes are stopped before the reload is asked for, so that no further step runs on a
        // page about to be replaced.
        mode.Stop();
        SA.m_ChangeViewLoadingCtrl.OpenRq(static () => SA.m_SQManager.LoadAsync(SQ.MY_PAGE, null));
    }

    static void ShowTutorialReward()
    {
        SA.m_HeaderCtrl.UpdateParameter();
        if (SA.m_TutorialManager.GetNextRewardMyPage() is not { } reward)
            return;
        var window = SA.m_TutorialManager.TutorialRewardWindowCtrl;
        window.SetActive(true);
        window.Init(reward);
        window.OpenRq();
        var player = SVO.user_data;
        // Coins are added to the player data held in memory: 100 gold and a reward of 50 make 150.
        // A character adds no amount and clears m_CallCharaProxyList instead.
        switch (reward)
        {
            case GoldCoinRewardVO gold: player.gold_coin += gold.gold_coin; break;
            case SilverCoinRewardVO silver: player.silver_coin += silver.silver_coin; break;
            case CopperCoinRewardVO copper: player.copper_coin += copper.copper_coin; break;
            case CharaRewardVO: SVO.m_CallCharaProxyList = false; break;
        }
    }

    void RemoveCanvas()
    {
        if (m_TutorialProgress is PROGRESS_MYPAGE.NONE or PROGRESS_MYPAGE.FINISHED)
            return;
        // TutorialButton is worked out from the present step, so this must run while
        // m_TutorialProgress still names the step whose button was raised.
        SA.m_TutorialManager.RemoveCanvasWithMyPage(header, balloon.Node, TutorialButton);
        SA.m_TutorialManager.RemoveCanvasWithMyPage(null, navigator.Illustration.Node, null);
        shade.SetOrderInLayer(MyPageTouchMaskOrder.DEFULT);
        buttons.SetOrderInLayer(MyPageTouchMaskOrder.DEFULT);
    }

    /// <summary>Whatever answers a failure, the page stays and its buttons can be tapped again.</summary>
    void SendPostTutorialProgress(PROGRESS_MYPAGE progress, Action callbackSuccess) =>
        mode.Call(() => MemberProxy.TutorialProgress((int)CATEGORY.MY_PAGE, (int)progress, succeeded =>
        {
            // Closed for either result, before the success callback or the error handling takes
            // over.
            SA.m_APILoadingCtrl.CloseRq();
            if (succeeded)
            {
                callbackSuccess();
                return;
            }
            // The menu asks once for each choice.
            SA.m_CommonMenuCtrl.SetCallbackButton(OnMenuChoice);
            // m_TutorialProgress is not touched on failure, so the same step can be tried again
            // from CLICK_INIT.
            mode.HandleError(MemberProxy.m_TutorialProgress.GetErrorCode(), MODE.CLICK_INIT);
        }));

    /// <summary>
    /// Posts BATTLE, the step to come, not the one just done. The stored progress names the place
    /// to resume, so a later IsTriggerTutorial starts at BATTLE and does not show the reward lesson
    /// again.
    /// </summary>
    public void SendFinishRewardTutorial() =>
        mode.Call(MODE.TUTORIAL_REWARD_FINISH_API_LOOP, static () => MemberProxy.TutorialProgress((int)CATEGORY.MY_PAGE, (int)PROGRESS_MYPAGE.BATTLE));

    /// <summary>The step counts as done only when the server has it, so that a lost answer leaves the same button to tap.</summary>
    public void FinishStep(PROGRESS_MYPAGE next, Action then) => SendPostTutorialProgress(next, () =>
    {
        // Set before the callback runs, so that the callback already sees the new step.
        m_TutorialProgress = next;
        then();
    });

    public void GuideThroughMenu()
    {
        // Closing the menu without a choice starts the present lesson again from its first line.
        // Both callbacks are set before the mode that opens the menu.
        SA.m_CommonMenuCtrl.SetCallbackClose(() =>
        {
            SA.m_TutorialManager.InitWithMyPage();
            mode.Change(MODE.TUTORIAL_INIT);
        });
        SA.m_CommonMenuCtrl.SetCallbackButton(OnMenuChoice);
        mode.Change(MODE.COMMON_MENU_OPEN_INIT);
    }

    public void PointIntoMenu()
    {
        // The other steps have nothing to point at in the menu, yet they too go on to CLICK_LOOP.
        if (m_TutorialProgress is PROGRESS_MYPAGE.CHARACTER or PROGRESS_MYPAGE.ACCESSORY)
        {
            var icon = SA.m_TutorialManager.TutorialTapIcon;
            icon.SetActive(true);
            icon.SetRotationFinger(0f);
            icon.SetPositionTapMessage(aboveTile);
            // The icon changes its parent first and is placed afterwards, because the position is
            // meant for the menu; its local depth is set to 0 last, after SetPosition.
            icon.SetParent(SA.m_CommonMenuCtrl.TapIconTransform, false);
            icon.SetPosition(SA.m_CommonMenuCtrl.TapIconTransform.Position,
                m_TutorialProgress == PROGRESS_MYPAGE.CHARACTER ? COMMONMENU_CHARACTER_BUTTON_OFFSET : COMMONMENU_ACCESSORY_BUTTON_OFFSET);
            icon.GetRectTransform().SetLocalPositionZ(0f);
        }
        mode.Change(MODE.CLICK_LOOP);
    }

    void OnMenuChoice(SQ scene)
    {
        // A step is done only by its own entry. At CHARACTER, choosing CHARACTER_LIST posts
        // DAILY_MISSION; choosing ACCESSORY there gives null, so the menu closes without a post
        // and the step stays as it was.
        PROGRESS_MYPAGE? next = (m_TutorialProgress, scene) switch
        {
            (PROGRESS_MYPAGE.ACCESSORY, SQ.ACCESSORY) => PROGRESS_MYPAGE.REQUEST,
            (PROGRESS_MYPAGE.CHARACTER, SQ.CHARACTER_LIST) => PROGRESS_MYPAGE.DAILY_MISSION,
            _ => null,
        };
        if (next is not { } step)
            LeaveThroughMenu();
        else
            SendPostTutorialProgress(step, () =>
            {
                // Leaving comes before the new step is set. RemoveCanvas would otherwise look up
                // the button of the next step, such as the daily mission's, and leave the menu
                // button on its raised canvas.
                LeaveThroughMenu();
                m_TutorialProgress = step;
            });
    }

    void LeaveThroughMenu()
    {
        RemoveCanvas();
        SA.m_TutorialManager.InitWithMyPage();
        // Dropped before the menu closes, because the callback from GuideThroughMenu would
        // otherwise start the lesson again.
        SA.m_CommonMenuCtrl.SetCallbackClose(null);
        SA.m_CommonMenuCtrl.CloseRqByButton();
    }
}
