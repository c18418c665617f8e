/*
 * Runs the gift page as a state machine: OnUpdate gets the current mode, does its step and writes
 * the next mode through Mode. The page is loaded, filled, opened and then rests in the input
 * modes. A tapped gift leads through a count request, a dialog and the giving request to the
 * reaction and the trust gauge, and GoOn then picks what follows from the answer. Modes of the
 * gauge and of return gifts are handed to GiftGrowth and GiftReturn, created in Awake. The viewed
 * person, the way of entry and the server's answer are shared through SVO, the chosen item through
 * the board.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.CharacterInfoBoardCtrl;
using static Tomoshibi.CharacterInfoDialogParent;
using static Tomoshibi.CharacterInfoType;

namespace Tomoshibi;

/// <summary>
/// Something is given, and taken with a word.
/// What trust gains by it is shown by <see cref="GiftGrowth"/>, what comes back by <see cref="GiftReturn"/>.
/// </summary>
public sealed class SQ_CharacterInfo_Gift : SQ_CharacterInfo_Base
{
    [Wired] GiftingMessageCtrl m_GiftingMessageCtrl = null!;
    [Wired] RequestCharaInfoCtrl m_CharaTrustLvupGaugeCtrl = null!;
    [Wired] ParticleSystem m_GiftingEffect = null!;
    /// <summary>Lies over everything while the gauge runs.</summary>
    [Wired] ButtonCtrl m_GiftingButtonCtrl = null!;
    [Wired] CharacterInfoProductionDialogCtrl m_CharacterInfoProductionDialogCtrl = null!;

    GiftGrowth growth = null!;
    GiftReturn presents = null!;
    /// <summary>Care that began on the page of the person: only what it gained is shown here.</summary>
    bool m_IsBurnishToInfo;
    /// <summary>The gifts on the board are those of a lesson.</summary>
    bool isLessonShown;
    /// <summary>The one that a lesson asks for.</summary>
    Node? lessonGift;

    public GiftingMessageCtrl giftingMessageCtrl => m_GiftingMessageCtrl;
    /// <summary>
    /// Read from the dialog at each use and not stored. OnStartGifting closes the dialog before the
    /// request asks for the count, so the selector has to keep its number through the closing.
    /// </summary>
    public int GiftCnt => m_characterInfoDialogParent.characterGiftingDialogCtrl.SelectNumButton.SelectedCount;
    /// <summary>A lesson ends with the next gift.</summary>
    public bool IsProgresGiftTutorial { get; set; }

    /// <summary>
    /// DoGiftingRendition and GoOn read it without a null check, so the answer has to be in SVO
    /// before the reaction starts.
    /// </summary>
    internal static GiftingResponseVo Answer => SVO.m_GiftingResponseVo;
    static CharaVO Person => SVO.on_view_chara;
    /// <summary>
    /// Stays true after ReturnFromCare has set the type to Normal, because OpenPage keeps the flag.
    /// While it holds, no board is loaded, filled or waited for.
    /// </summary>
    bool IsFromInfo => SVO.m_CharacterInfoType == BurnishToInfo || m_IsBurnishToInfo;
    static bool IsAfterCare => SVO.m_CharacterInfoType is GiftToBurnish or BurnishToInfo;
    /// <summary>
    /// Null until LoadPage has had the board loaded. Code that can run without a board, such as
    /// LoadPage and CharacterGiftCloseLoop, tests the field behind it first.
    /// </summary>
    CharacterGiftBoardCtrl Board => m_CharacterInfoBoardCtrl.characterGiftBoardCtrl!;
    /// <summary>
    /// OnUpdate switches on its argument, so an assignment here doesn't change the case that is
    /// running; it names the step for a later call.
    /// </summary>
    internal MODE Mode { set => m_CharacterInfo_Common.mode = value; }

    protected override void Awake()
    {
        growth = new(this, m_GiftingMessageCtrl, m_CharaTrustLvupGaugeCtrl, m_GiftingButtonCtrl, m_CharacterInfoProductionDialogCtrl);
        presents = new(this, m_GiftingMessageCtrl);
        if (SVO.IsIphoneX())
            m_GiftingButtonCtrl.NormalScale = m_GiftingButtonCtrl.RectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    /// <summary>
    /// The INIT cases act and pass on to another mode, while most LOOP cases wait behind a
    /// condition. As long as that condition is false no case applies, nothing happens, and the next
    /// call asks again.
    /// </summary>
    public override void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.UI_CREATE_INIT:
                m_GiftingMessageCtrl.Init(false);
                growth.Hide();
                break;
            case MODE.CHARACTER_GIFT_CREATE_INIT: ShowPage(); break;
            // From the page of the person there is nothing to wait for. After care only the board
            // counts, because ShowPage doesn't open the header then and waiting for it might not
            // end.
            case MODE.CHARACTER_GIFT_CREATE_LOOP when IsFromInfo || (m_CharacterInfoBoardCtrl.IsOpen() && (IsAfterCare || m_HeaderCtrl.IsOpen())):
                Mode = MODE.CHARACTER_GIFT_OPEN_INIT;
                break;
            case MODE.CHARACTER_GIFT_LOAD_INIT: LoadPage(); break;
            case MODE.CHARACTER_GIFT_LOAD_LOOP when !m_CharacterInfoBoardCtrl.IsLoadCtrl: MakeGifts(); break;
            case MODE.CHARACTER_GIFT_OPEN_INIT: OpenPage(); break;
            // Only an entry of type Gift is uncovered by OpenPage, so only that one waits, and
            // either the closed loading screen or the finished fade is enough. Other entries rest
            // at once.
            case MODE.CHARACTER_GIFT_OPEN_LOOP when SVO.m_CharacterInfoType != CharacterInfoType.Gift
                || SA.m_ChangeViewLoadingCtrl.IsClose() || SA.m_CommonCanvasCtrl.IsFade2DOut():
                Rest();
                break;
            // OpenPage asked for the figure to open; it is placed and the care is reported only
            // when that is done.
            case MODE.CHARACTER_GIFT_RETURN_BURNISH when m_EmoteRenderImageCtrl.IsOpen(): ReturnFromCare(); break;

            // The matching start is CharacterGiftRenditionOpenInit. Input is let in only when
            // header and board have both gone, so the tap that ends the reaction can't come
            // before.
            case MODE.CHARACTER_GIFT_RENDITION_OPEN_LOOP when m_HeaderCtrl.IsClose() && m_CharacterInfoBoardCtrl.IsClose(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_GIFT_RENDITION_CLOSE_INIT:
                m_GiftingMessageCtrl.Init(false);
                m_GiftingButtonCtrl.Node.Active = false;
                Mode = MODE.CHARACTER_GIFT_RENDITION_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_GIFT_RENDITION_CLOSE_LOOP: GoOn(); break;
            case MODE.CHARACTER_GIFT_BURNISH_MESSAGE_OPEN_INIT:
                m_GiftingMessageCtrl.Init(true);
                m_GiftingMessageCtrl.SetCallback(OnBurnishClose);
                DoBurnishMessageRendition();
                Mode = MODE.CHARACTER_GIFT_BURNISH_MESSAGE_OPEN_LOOP;
                break;
            case MODE.CHARACTER_GIFT_BURNISH_MESSAGE_OPEN_LOOP: Mode = MODE.INPUT_WAIT_INIT; break;

            case MODE.CHARACTER_GIFT_CLOSE_INIT:
                // Both flags belong to one visit. Left standing, the first would make GoOn skip
                // the care message, and the second would make the next visit count as coming from
                // the page of the person.
                SVO.IsEndBurnishMessageOpen = m_IsBurnishToInfo = false;
                if (!SA.m_CommonDialogCtrl.IsClose())
                    SA.m_CommonDialogCtrl.CloseRq();
                m_EmoteCtrl.PlayDefaultAnimation();
                m_CharacterInfoBoardCtrl.CloseRq();
                Mode = MODE.CHARACTER_GIFT_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_GIFT_CLOSE_LOOP when m_CharacterInfoBoardCtrl.IsClose(): Mode = MODE.CHARACTER_GIFT_CLOSE_END; break;

            case MODE.CHARACTER_GIFT_GIFTING_API_INIT:
                Call(MODE.CHARACTER_GIFT_GIFTING_API_LOOP, item => CharaProxy.Gifting(Person.chara_group_id, item, GiftCnt));
                break;
            case MODE.CHARACTER_GIFT_GIFT_MAX_CNT_API_INIT:
                Call(MODE.CHARACTER_GIFT_GIFT_MAX_CNT_API_LOOP, static item => CharaProxy.MaxGiftCnt(Person.chara_group_id, item));
                break;
            case MODE.GIFTING_DIALOG_OPEN_INIT:
                // Set before the dialog opens, so that whatever its callbacks write to the mode
                // comes later and wins. Board.m_SelectedItem must be filled by now.
                Mode = MODE.DIALOG_LOOP;
                GiftingDialogOpen(Board.m_SelectedItem!);
                break;

            // Whole ranges are forwarded, so the order of the enum counts: a mode inserted between
            // the two ends goes to the helper as well, and one moved out of them no longer does.
            case >= MODE.CHARACTER_GIFT_PRESENT_OPEN_INIT and <= MODE.CHARACTER_GIFT_PRESENT_CLOSE_LOOP: presents.OnUpdate(mode); break;
            case >= MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_INIT and <= MODE.CHARACTER_GIFT_TRUSTLV_UP_CLOSE_LOOP: growth.OnUpdate(mode); break;
        }
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        // Each part is tested because it may be gone already. The whole node is destroyed, not
        // just the component on it.
        foreach (var part in (Component?[])[m_GiftingMessageCtrl, m_CharaTrustLvupGaugeCtrl, m_GiftingButtonCtrl, m_GiftingEffect])
            if (part != null)
                Destroy(part.Node);
    }

    public override bool IsNullCheckController() => m_GiftingMessageCtrl != null && m_CharaTrustLvupGaugeCtrl != null && m_GiftingButtonCtrl != null;

    public override void CharacterGiftGiftingApiLoop() => Board.UpdateGiftingItems();

    public override void CharacterGiftRenditionOpenInit()
    {
        // Clears the stage for the reaction: the message is prepared with OnRenditionClose as its
        // end, the person speaks and moves to the centre, and the page around closes. OnUpdate
        // then waits for header and board, but not for the objects at the lower left.
        m_GiftingMessageCtrl.Init(true);
        m_GiftingMessageCtrl.SetCallback(OnRenditionClose);
        DoGiftingRendition();
        m_EmoteRenderImageCtrl.TweenCenterPosition();
        m_HeaderCtrl.CloseRq();
        m_CharacterInfoBoardCtrl.CloseRq();
        m_CharacterInfoUnderLeftObjects.CloseRq();
    }

    /// <summary>Whoever comes back later may own other things.</summary>
    public override void CharacterGiftCloseLoop()
    {
        // There is no board if the visit came from the page of the person before one was ever
        // loaded.
        if (m_CharacterInfoBoardCtrl.characterGiftBoardCtrl != null)
        {
            Board.DisposeGiftItems();
            Board.m_StatusObject.Active = false;
        }
        m_CharacterInfoUnderLeftObjects.CloseRq();
        m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION);
    }

    /// <summary>
    /// Modes are listed besides the visible parts because a step can be under way while no window
    /// shows. CHARACTER_GIFT_RENDITION_CLOSE_INIT, for instance, puts the message away while GoOn
    /// still has to choose what follows.
    /// </summary>
    public override bool AndroidBackKeyLock() => IsProgresGiftTutorial || growth.IsShown || m_GiftingMessageCtrl.IsMessageWindowParentActive()
        || m_CharacterInfo_Common.mode is (>= MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_INIT and <= MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_LOOP)
            or MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_INIT or MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_LOOP
            or MODE.CHARACTER_GIFT_RENDITION_CLOSE_INIT or MODE.CHARACTER_GIFT_RENDITION_CLOSE_LOOP;

    /// <summary>One tap at a time.</summary>
    internal void IfFree(Action action)
    {
        if (m_CharacterInfo_Common.clickLock)
            return;
        // The lock is set here but not released here; until it is cleared elsewhere, further taps
        // do nothing. Without it a second tap on the message would set the mode again and start
        // the same step twice.
        m_CharacterInfo_Common.clickLock = true;
        action();
    }

    /// <summary>A gift that was refused leaves the page as it was, and a lesson lets go of the player.</summary>
    public void HandleGiftError(string code)
    {
        Board.m_SelectedItem = null;
        Board.UpdateGiftingItems();
        // Has to be known before HandleError is called. In a lesson EndLesson supplies the mode,
        // and on the way it drops the lesson flag and hides the finger.
        m_CharacterInfo_Common.recoverMode = IsProgresGiftTutorial ? EndLesson() : MODE.INPUT_WAIT_INIT;
        m_CharacterInfo_Common.HandleError(code);
    }

    internal void DoReturnRendition() => React(static row => (row.return_reaction_face, row.return_reaction_voice, row.return_reaction_message));

    void LoadPage()
    {
        // The board is loaded once and then kept. If it exists, CHARACTER_GIFT_LOAD_LOOP needs no
        // new load and goes on to MakeGifts; from the page of the person that step is left out
        // altogether.
        var isLoaded = m_CharacterInfoBoardCtrl.characterGiftBoardCtrl != null;
        if (!isLoaded && !IsFromInfo)
            m_CharacterInfoBoardCtrl.LoadAsyncCtrl(StatusType.Gift);
        Mode = IsFromInfo ? MODE.CHARACTER_GIFT_CREATE_INIT : MODE.CHARACTER_GIFT_LOAD_LOOP;
    }

    void MakeGifts()
    {
        // Only the first sheet counts. An item that is missing from the list and one with a count
        // of 0 are treated alike; without any sheet the test fails and the ordinary shelf is made
        // below.
        if (IsProgresGiftTutorial && Person.soulSheet is [var lesson, ..] && SVO.item_list.GetItemVoFromId(lesson.comp_item_id ?? "") is null or { cnt: < 1 })
        {
            // It was given in a visit that broke off: nothing is left to learn.
            Mode = EndLesson();
            return;
        }
        // Here isLessonShown still tells how the shelf was filled last time, so this test must
        // stand before the assignment below. It clears the lesson's gifts once the lesson is over.
        if (isLessonShown && !IsProgresGiftTutorial)
            Board.DisposeGiftItems();
        isLessonShown = IsProgresGiftTutorial && Person.soulSheet.Count > 0;
        // The node is kept in lessonGift so that OnGiftingDialogNo can point at it again after a
        // refusal.
        if (isLessonShown)
            PointAt(lessonGift = Board.MakeTutorialGiftingItems(Person.soulSheet[0].comp_item_id ?? "", Person.chara_id));
        else
            Board.MakeGiftingItems(Person.chara_id);
        Board.SetIconClickCallback(m_CharacterInfo_Common, OnGiftItemClickCallback);
        Mode = MODE.CHARACTER_GIFT_CREATE_INIT;
    }

    /// <summary>Without a gift. Returns the mode that tells the server; then everything on the shelf can be given.</summary>
    MODE EndLesson()
    {
        // Must be false before MakeGifts runs again. Otherwise it would find the same item missing
        // and end the lesson over and over.
        IsProgresGiftTutorial = false;
        HideFinger();
        m_CharacterInfo_Common.TutorialRecoverMode = MODE.CHARACTER_GIFT_LOAD_INIT;
        return MODE.TUTORIAL_PROGRESS_API_INIT;
    }

    static void PointAt(Node? gift)
    {
        // Without a gift the finger stays as it was. There is one finger for the whole tutorial,
        // so it is moved here and not created.
        if (SA.m_TutorialManager == null || gift == null)
            return;
        var finger = SA.m_TutorialManager.TutorialMiniTapIcon;
        // The parent comes first, because position and angles are set relative to the gift.
        finger.SetParent(gift, keepWorldPlace: false);
        finger.LocalPosition = TutorialManager.CHARA_INFO_GIFT_ITEM_BUTTON_OFFSET;
        finger.LocalEulerAngles = Vector3.Zero;
        finger.Active = true;
    }

    static void HideFinger()
    {
        if (SA.m_TutorialManager == null)
            return;
        var finger = SA.m_TutorialManager.TutorialMiniTapIcon;
        // Goes back to the manager's own node, so that the shared finger doesn't stay attached to
        // a gift that may be disposed of with the shelf.
        finger.SetParent(SA.m_TutorialManager.Node, keepWorldPlace: false);
        finger.Active = false;
    }

    void ShowPage()
    {
        // Set before the early return, so that a visit from the page of the person goes on too,
        // just without board and header.
        Mode = MODE.CHARACTER_GIFT_CREATE_LOOP;
        if (IsFromInfo)
            return;
        Board.Node.Active = m_CharacterInfoBoardCtrl.Node.Active = true;
        m_CharacterInfoBoardCtrl.ChangeInformation(StatusType.Gift);
        m_CharacterInfoBoardCtrl.OpenRq();
        m_CharacterInfoUnderLeftObjects.MakeCharacterInformation();
        m_CharacterInfoUnderLeftObjects.ChangeInformation(CharacterInfoUnderLeftObjects.DisplayType.GiftAndStoryAndRevise);
        m_CharacterInfoUnderLeftObjects.OpenRq();
        // After an ordinary gift the reaction has closed the header, so passing here again opens
        // it. An entry of type Gift asks for it in any case, and a return from care leaves it
        // alone.
        if (SVO.m_CharacterInfoType == CharacterInfoType.Gift || (!m_HeaderCtrl.IsOpen() && !IsAfterCare))
        {
            m_HeaderCtrl.SetActiveCommonObject(false);
            m_HeaderCtrl.OpenRq();
        }
        // GiftToBurnish is left out because ReturnFromCare puts the figure in the centre for the
        // gauge.
        if (SVO.m_CharacterInfoType is Normal or CharacterInfoType.Gift)
            m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_CHARA_EQUIP_POSITION);
        if (SVO.m_CharacterInfoType != Normal)
            m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_GIFT;
    }

    void OpenPage()
    {
        m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("CHARACTER_INFO_PRESENT"));
        m_EmoteRenderImageCtrl.OpenRq();
        if (SVO.m_CharacterInfoType == CharacterInfoType.Gift)
            Uncover();
        if (IsAfterCare)
        {
            // Remembered here because ReturnFromCare overwrites the type with Normal, after which
            // nothing else would tell where the visit began.
            m_IsBurnishToInfo = SVO.m_CharacterInfoType == BurnishToInfo;
            Mode = MODE.CHARACTER_GIFT_RETURN_BURNISH;
            return;
        }
        // The flag is true on the second pass of a visit that began with BurnishToInfo. The first
        // pass went to ReturnFromCare and the gauge; when GoOn finds nothing more and loads again,
        // this line closes the page instead of opening the shelf.
        Mode = m_IsBurnishToInfo ? MODE.CHARACTER_GIFT_CLOSE_INIT : MODE.CHARACTER_GIFT_OPEN_LOOP;
        m_IsBurnishToInfo = false;
    }

    static void Uncover()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_ChangeViewLoadingCtrl.CloseRq();
    }

    void Rest()
    {
        if (SVO.m_CharacterInfoType == CharacterInfoType.Gift)
            SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = true;
        m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_GIFT;
        m_EmoteCtrl.PlayDefaultAnimation();
        Mode = MODE.INPUT_WAIT_INIT;
    }

    void ReturnFromCare()
    {
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
        CharaProxy.GiftingAfterCare();
        // Ends IsAfterCare. With the old type, the next pass through OpenPage would come back here
        // and report the care again.
        SVO.m_CharacterInfoType = Normal;
        m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_GIFT;
        m_CharacterInfoUnderLeftObjects.CloseRq();
        m_CharacterInfoBoardCtrl.CloseRq();
        // Comes after the figure has been placed and the board asked to close, so that the
        // uncovered screen already starts from the arrangement for the gauge.
        Uncover();
        SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = true;
        Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_INIT;
    }

    /// <summary>After the gauge: what else came of it, one after the other.</summary>
    void GoOn()
    {
        var isCareDue = Answer.chara_after_care is not null;
        // Care is announced first. OnBurnishClose sets the flag and leads back here, and the
        // second pass goes on to the choice below.
        if (isCareDue && !SVO.IsEndBurnishMessageOpen)
        {
            Mode = MODE.CHARACTER_GIFT_BURNISH_MESSAGE_OPEN_INIT;
            return;
        }
        // Used up as soon as the message is behind, so that a later answer with care gets its own
        // message.
        SVO.IsEndBurnishMessageOpen = false;
        // One follow-up is chosen in each call, and the order is the priority: a new level, return
        // gifts, care, then the shelf. With level 4 before and 5 after, the trust branch is taken
        // even if return_gift holds something.
        if (Answer.chara is { } trust && trust.trust_level_before < trust.trust_level_after)
            Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_OPEN_INIT;
        else if (Answer.return_gift is { Count: > 0 })
            Mode = MODE.CHARACTER_GIFT_PRESENT_OPEN_INIT;
        else if (isCareDue)
            Mode = MODE.CHARA_BURNISH_API_INIT;
        else
        {
            m_GiftingMessageCtrl.Init(false);
            Mode = MODE.CHARACTER_GIFT_LOAD_INIT;
        }
    }

    /// <summary>
    /// The item is read only when the request runs, so the selection has to stand until then. The
    /// first argument is the mode for the time of waiting.
    /// </summary>
    void Call(MODE waiting, Action<string> call) => m_CharacterInfo_Common.m_Mode.Call(waiting, () => call(Board.m_SelectedItem!.item_id));

    void OnGiftItemClickCallback()
    {
        // Taps during a request, a dialog or a reaction are dropped, since only the resting page
        // is in this mode.
        if (m_CharacterInfo_Common.mode == MODE.INPUT_WAIT_LOOP)
            Mode = MODE.CHARACTER_GIFT_GIFT_MAX_CNT_API_INIT;
    }

    void GiftingDialogOpen(ItemVO item)
    {
        HideFinger();
        Board.m_IsDialogOpen = true;
        // At the highest trust level the dialog uses another text, but the gift can still be
        // confirmed.
        var message = text_mast_Proxy.Format(Person.trust_level < Person.max_trust_level
            ? "CHARACTER_GIFT_GIFT_DIALOG_MESSAGE"
            : "CHARACTER_INFO_DIALOG_FAVORITE_MAX_LEVEL_MESSAGE", Person.m_chara_mast_VO?.chara_name);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        // Looked up before anything is given, because React later takes faces, voices and words
        // from this row. The group's id is used only if is_another_char is set and chara_id
        // differs from costume_id; otherwise the person's own id.
        SVO.m_Chara_gift_mast = chara_gift_mast_Proxy.Get_chara_gift_mast_VO(Person.is_another_char && Person.chara_id != Person.costume_id
            ? Person.chara_group_id : Person.chara_id, item.item_id);

        m_characterInfoDialogParent.SetDialogScale(DialogType.Gift);
        m_characterInfoDialogParent.EnabledDialog(DialogType.Gift);
        m_characterInfoDialogParent.characterGiftingDialogCtrl.Init(item.item_id, message, OnGiftingDialogYes, OnGiftingDialogNo,
            Board.m_SelectItemSprites, item.cnt, item.m_item_mast_VO?.name ?? "", item.m_item_mast_VO?.description.ToCorrectLine() ?? "");
        m_characterInfoDialogParent.m_OuterDialogButton.SetOnPointerClickCallback(null);
        m_characterInfoDialogParent.OpenRq(false, OnGiftingDialogNo);
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_GIFT_DIALOG", "chara_id", Person.chara_id, "item_id", item.item_id);
    }

    /// <summary>Half-open, the dialog doesn't listen yet.</summary>
    bool IsAsking => m_characterInfoDialogParent.IsOpen();

    void OnGiftingDialogYes()
    {
        if (!IsAsking)
            return;
        // Exactly giftMinCnt is given at once; any more asks a second time first.
        if (GiftCnt > OutGameConst.giftMinCnt)
            OpenCheckGiftBurnishDialog();
        else
            OnStartGifting();
    }

    void OnGiftingDialogNo()
    {
        if (!IsAsking)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
        Mode = MODE.INPUT_WAIT_INIT;
        m_characterInfoDialogParent.CloseRq();
        // Takes back what the tap and the dialog did: the selection goes before the shelf is
        // refreshed, and in a lesson the finger that GiftingDialogOpen hid returns.
        Board.m_SelectedItem = null;
        Board.UpdateGiftingItems();
        Board.m_IsDialogOpen = false;
        if (IsProgresGiftTutorial)
            PointAt(lessonGift);
    }

    void OpenCheckGiftBurnishDialog()
    {
        // The gifting dialog stays open beneath. No closes just this question, while Yes leads to
        // OnStartGifting, which closes both.
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("CHECK_GIFT_BURNISH"),
            left: MessageDialog.Closing("TEXT_NO", SoundManagerCtrl.COMMON_SE_CANCEL), right: new("TEXT_YES", OnStartGifting), isOpenedByUser: true);
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
    }

    void OnStartGifting()
    {
        // Unlike a refusal, this leaves the selection in place, because the request started by the
        // mode set below still reads it.
        var item = Board.m_SelectedItem!;
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_GIFT_CONFIRM", "chara_id", Person.chara_id, "item_id", item.item_id);
        SVO.m_Chara_Gift_ItemVo_For_Log = item;
        Board.m_IsDialogOpen = false;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        Mode = MODE.CHARACTER_GIFT_GIFTING_API_INIT;
        // Open only if OpenCheckGiftBurnishDialog asked first; a single gift comes here without
        // it.
        if (!SA.m_CommonDialogCtrl.IsClose())
            SA.m_CommonDialogCtrl.CloseRq();
        m_characterInfoDialogParent.CloseRq();
    }

    void OnRenditionClose() => IfFree(() => Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_INIT);

    void OnBurnishClose() => IfFree(() =>
    {
        SVO.IsEndBurnishMessageOpen = true;
        // Goes back to the closing step and not straight to care, so that GoOn can put a new level
        // and return gifts before it.
        Mode = MODE.CHARACTER_GIFT_RENDITION_CLOSE_INIT;
    });

    void DoGiftingRendition()
    {
        // Only giftingMarvelous has a sound of its own; any other degree gets the normal one.
        SA.m_SoundManagerCtrl.PlaySE(Answer.success_degree == OutGameConst.giftingMarvelous
            ? OutGameConst.giftingMarvelousSEKey : OutGameConst.giftingNormalSEKey, 1f, 1f);
        React(static row => (row.gift_reaction_face, row.gift_reaction_voice, row.gift_reaction_message));
        m_GiftingEffect.Play();
    }

    void DoBurnishMessageRendition() => React(static row => (row.bunish_reaction_face, row.bunish_reaction_voice, row.bunish_reaction_message));

    /// <summary>Says, with voice and face, what belongs to how the person feels about the player. Each text has one part for each feeling.</summary>
    void React(Func<chara_gift_mast_VO, (string Face, string Voice, string Message)> wanted)
    {
        // Without a row for this person and item nothing is said, and the message window isn't
        // opened from here.
        if (SVO.m_Chara_gift_mast is not { } row)
            return;
        // A user_trust_state above 0 goes before trust_state. States count from 1 and parts from
        // 0: with 0 and 3 the index is 2, the third part. If neither is above 0 the index is
        // negative and Part gives an empty text.
        var feeling = (Person.user_trust_state > 0 ? Person.user_trust_state : Person.trust_state) - 1;
        var (face, voice, message) = wanted(row);
        m_GiftingMessageCtrl.SetMessages(Part(message), null, "");
        m_GiftingMessageCtrl.MessageOpen();
        // Stops what is still being spoken before the new voice starts. A face that isn't a number
        // becomes 0.
        m_EmoteVoiceSynchronicity.Stop(m_EmoteCtrl);
        m_EmoteVoiceSynchronicity.Play(Person, m_EmoteCtrl, Part(voice), int.TryParse(Part(face), out var key) ? key : 0, m_EmoteVoiceParameter, true);

        // "a,b,c" with index 1 gives "b", and an index outside the parts gives an empty text. The
        // comma always separates, so a message can't contain one itself.
        string Part(string text) => text.Split(',').ElementAtOrDefault(feeling) ?? "";
    }
}
