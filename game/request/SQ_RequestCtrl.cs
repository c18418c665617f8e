/*
 * Runs the request scene as a state machine: Update looks at the current mode and either acts
 * itself or passes the step to the helper for ordering, caring, returning, stories or lessons. The
 * first pass loads characters, items and requests, builds the page once, then makes and opens the
 * slot list and waits for input. A click sets road.m_SceneMovemode and a closing mode, and once
 * the slots are out GoOnFromSlots picks the next page from it. The helpers share the mode, and
 * most of them also the road, which carries the chosen slot, the chosen type and the reload flags
 * between pages.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Requests: somebody goes out for a while, may be hurried or called back, and is met when he returns.</summary>
public sealed partial class SQ_RequestCtrl : Component
{
    /// <summary>
    /// Tells which page stands or comes next. OnReturnButtonCallback compares these by size, so the
    /// values from 2 to 6 must stay together as the pages that have a way back.
    /// </summary>
    public const int SCENE_MOVEMODE_CLOSE = 0;
    public const int SCENE_MOVEMODE_MYPAGE = 1;
    public const int SCENE_MOVEMODE_STATUS_LIST = 2;
    public const int SCENE_MOVEMODE_AREA_LIST = 3;
    public const int SCENE_MOVEMODE_QUEST_LIST = 4;
    public const int SCENE_MOVEMODE_CHARA_SELECT = 5;
    public const int SCENE_MOVEMODE_CHARA_SORTIE = 6;
    public const int SCENE_MOVEMODE_RESULT = 7;
    const string BGM_NAME = "bgm002001";
    /// <summary>
    /// The one error that HandleError answers with an offer of the shop.
    /// </summary>
    const string ShortGold = "errors.member.shortgoldcoin";

    [Wired] Node m_HeaderLayer = null!, m_RoadPicture = null!;
    [Wired] RequestPageLayerCtrl m_RequestPageLayerCtrl = null!;
    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;
    [Wired] CharacterViewMessageCtrl m_CharacterViewMessageCtrl = null!;
    [Wired] RequestBGCtrl m_RequestBGCtrl = null!;
    [Wired] RequestSlotListCtrl m_RequestSlotListCtrl = null!;
    [Wired] RequestTypeListCtrl m_RequestTypeListCtrl = null!;
    [Wired] RequestQuestListCtrl m_RequestQuestListCtrl = null!;
    [Wired] RequestQuestInfoCtrl m_RequestQuestInfoCtrl = null!;
    [Wired] RequestBGCharaCtrl m_RequestBGCharaCtrl = null!;
    [Wired] RequestCharaInfoCtrl m_RequestCharaInfoCtrl = null!;
    [Wired] RequestResultCtrl m_RequestResultCtrl = null!;
    [Wired] CharacterInfoProductionDialogCtrl m_CharaTrustLvUpDialogCtrl = null!;
    [Wired] RequestOrderDialogCtrl m_OrderDialogCtrl = null!;
    [Wired] RequestTimeReductionDialogCtrl m_RequestTimeReductionDialogCtrl = null!;
    [Wired] ButtonCtrl m_HelpButtonCtrl = null!;

    readonly SceneModes<MODE> m_Mode;
    /// <summary>
    /// Shared with the page frame and the ordering helper, so that one lock holds for all of them.
    /// </summary>
    readonly ClickLock m_ClickLock = new();
    readonly RequestRoad road = new();
    readonly ListSlide slide = new();
    PageFrame<MODE> page = null!;
    RequestNavigator navigator = null!;
    RequestOrdering ordering = null!;
    RequestCaring caring = null!;
    RequestReturning returning = null!;
    RequestTales tales = null!;
    RequestLessons lessons = null!;
    /// <summary>
    /// Set by Build. From then on a fresh request list leads straight to the slots, and the
    /// navigator may talk.
    /// </summary>
    bool isBuilt;

    /// <summary>A question, the menu or the shop lies over the page, each with a "back" of its own: nobody begins to talk behind it.</summary>
    static bool IsQuiet => SA.m_AndroidBackKeyCtrl.GetStackCount() > 1;

    /// <summary>
    /// Made in the constructor because Awake already hands it to the helpers. HandleError is an
    /// instance method, which a field initializer couldn't name.
    /// </summary>
    public SQ_RequestCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    protected override void Awake()
    {
        // The order matters, since each helper gets the others through its constructor: the
        // navigator comes before caring and tales, lessons before ordering, and tales before
        // returning. A helper built too late would be passed on as null.
        page = new(m_Mode, m_ClickLock, OnReturnButtonCallback);
        navigator = new(m_EmoteRenderImageCtrl, m_EmoteVoiceSynchronicity, m_CharacterViewMessageCtrl);
        var layers = m_RequestPageLayerCtrl;
        lessons = new(m_Mode, layers.m_DialogRectTransform, m_RequestQuestInfoCtrl);
        ordering = new(m_Mode, page, m_ClickLock, road, m_RoadPicture, m_RequestBGCtrl, m_RequestTypeListCtrl,
            m_RequestQuestListCtrl, m_RequestQuestInfoCtrl, m_RequestBGCharaCtrl, m_RequestCharaInfoCtrl, layers, lessons);
        caring = new(m_Mode, page, road, navigator, m_OrderDialogCtrl, m_RequestTimeReductionDialogCtrl);
        tales = new(m_Mode, this, road, navigator);
        returning = new(m_Mode, page, road, this, m_RequestResultCtrl, m_RequestBGCharaCtrl, m_RequestCharaInfoCtrl, m_CharaTrustLvUpDialogCtrl, layers, tales);
    }

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("REQUEST_START");
    }

    protected override void OnDestroy()
    {
        page.End();
        // Begin takes a proposal that is still there for an accepted one, so none may outlive the
        // scene.
        SVO.request_proposal = null;
        CharaProxy.SaveCharaSortVO(SortableCharaListType.REQUEST);
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    /// <summary>Time has gone by while the game was away.</summary>
    protected override void OnPause(bool paused) => road.m_NeedSlotListReload |= !paused && m_Mode.Now == MODE.INPUT_WAIT_LOOP;

    /// <summary>
    /// The first matching case wins, and the ranges go by the order of the MODE members. A member
    /// added or moved there changes which helper gets the step.
    /// </summary>
    protected override void Update()
    {
        navigator.Shake();
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.CHARA_LIST_API_INIT: m_Mode.Call(MODE.CHARA_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.CHARA_LIST_API_LOOP:
                // The items are asked for here too, and the mode moves on at once. The guard on
                // REQUEST_LIST_API_INIT then holds the request list back until they have all come.
                m_Mode.Await(CharaProxy.m_List, () => m_Mode.Call(MODE.REQUEST_LIST_API_INIT, ItemBoxProxy.ListEverything));
                break;
            case MODE.REQUEST_LIST_API_INIT when ItemBoxProxy.HasEverything: m_Mode.Call(MODE.REQUEST_LIST_API_LOOP, RequestProxy.List); break;
            case MODE.REQUEST_LIST_API_LOOP:
                m_Mode.Await(RequestProxy.m_List, () => m_Mode.Change(isBuilt ? MODE.SLOT_LIST_LOAD_INIT : MODE.COMMON_UI_LOAD_INIT));
                break;
            case MODE.REQUEST_CHECK_API_INIT: m_Mode.Call(MODE.REQUEST_CHECK_API_LOOP, RequestProxy.Check); break;
            case MODE.REQUEST_CHECK_API_LOOP:
                // Only the slot list is made anew after a check; another page keeps its view and
                // goes back to waiting for input.
                m_Mode.Await(RequestProxy.m_Check,
                    () => m_Mode.Change(road.m_SceneMovemode == SCENE_MOVEMODE_STATUS_LIST ? MODE.SLOT_LIST_LOAD_INIT : MODE.INPUT_WAIT_INIT));
                break;
            case MODE.COMMON_UI_LOAD_INIT: Build(); break;
            // The slots wait for the navigator and the sounds, so the greeting has both at hand.
            case MODE.COMMON_UI_LOAD_LOOP when navigator.IsLoaded && !SA.m_SoundManagerCtrl.m_IsLoading: m_Mode.Change(MODE.SLOT_LIST_LOAD_INIT); break;

            case MODE.SLOT_LIST_LOAD_INIT:
                m_RequestSlotListCtrl.UpdateView();
                m_Mode.Change(MODE.SLOT_LIST_LOAD_LOOP);
                break;
            case MODE.SLOT_LIST_LOAD_LOOP when m_RequestSlotListCtrl.IsCompletedMakingContent: GoOnFromLoading(); break;
            case MODE.SLOT_LIST_OPEN_INIT: OpenSlots(); break;
            // The slide, the uncovering of the page and the navigator's entrance run side by side;
            // the greeting waits for the last of them.
            case MODE.SLOT_LIST_OPEN_LOOP when slide.IsIn(m_RequestSlotListCtrl) && page.IsOpen && navigator.IsOpen: Greet(); break;
            case MODE.SLOT_LIST_CLOSE_INIT: CloseSlots(); break;
            case MODE.SLOT_LIST_CLOSE_LOOP when slide.IsOut(m_RequestSlotListCtrl) && !SA.m_CommonCanvasCtrl.IsFade(): GoOnFromSlots(); break;

            case >= MODE.TYPE_LIST_LOAD_INIT and <= MODE.SORTIE_CLOSE_LOOP or MODE.REQUEST_START_API_INIT or MODE.REQUEST_START_API_LOOP:
                ordering.Step();
                break;
            case >= MODE.REQUEST_TIME_REDUCTION_CONFIRM_INIT and <= MODE.REQUEST_ABORT_API_LOOP
                or (>= MODE.ORDER_DIALOG_OPEN_INIT and <= MODE.TIME_REDUCTION_DIALOG_CLOSE_LOOP):
                caring.Step();
                break;
            case >= MODE.RESULT_LOAD_INIT and <= MODE.REDO_REQUEST_LOOP or MODE.REQUEST_PICKUP_API_INIT or MODE.REQUEST_PICKUP_API_LOOP:
                returning.Step();
                break;
            case >= MODE.ADV_EVENT_INIT and <= MODE.SHOP_IAP_DIALOG_LOOP or MODE.REQUEST_SUPPORT_API_INIT or MODE.REQUEST_SUPPORT_API_LOOP: tales.Step(); break;
            // This range has no upper end, so a mode added behind the tutorial ones also goes to
            // lessons, unless a case above takes it.
            case >= MODE.TUTORIAL_LOAD_INIT: lessons.Step(); break;

            case MODE.INPUT_WAIT_INIT:
                // Taking input starts without an old wish to reload; OnPause sets the flag again
                // only while INPUT_WAIT_LOOP runs.
                road.m_NeedSlotListReload = false;
                page.Listen(MODE.INPUT_WAIT_LOOP);
                break;
            // Has to stand before the plain INPUT_WAIT_LOOP case, which would otherwise take the
            // step. The result page is left out, so coming back to the game doesn't pull it away.
            case MODE.INPUT_WAIT_LOOP when road.m_NeedSlotListReload && road.m_SceneMovemode != SCENE_MOVEMODE_RESULT: LookAgain(); break;
            case MODE.INPUT_WAIT_LOOP: caring.Step(); break;
            case MODE.CLOSE_INIT: page.Cover(MODE.CLOSE_LOOP, isDarkened: true); break;
            case MODE.CLOSE_LOOP when page.IsCovered: page.GoTo(SQ.MY_PAGE, MODE.MY_PAGE_LOOP); break;
        }
        // The mode is read again after the switch, so a step that has just left the waiting mode
        // no longer lets the navigator talk.
        if (isBuilt && road.m_SceneMovemode == SCENE_MOVEMODE_STATUS_LIST && m_Mode.Now is MODE.INPUT_WAIT_LOOP)
            navigator.GoOn(IsQuiet);
    }

    /// <summary>
    /// Only "try again" repeats a call. A page that stands stays usable, with the places as the server knows them; one without them has nothing to show.
    /// </summary>
    void HandleError(string responceCode)
    {
        // The shop question itself is asked by tales, which owns the SHOP modes.
        if (responceCode == ShortGold)
            m_Mode.Change(MODE.SHOP_DIALOG_INIT);
        else
            m_Mode.HandleError(responceCode, m_Mode.Recover, () =>
            {
                // Recover tells how far the page had come: anything but INPUT_WAIT_INIT closes the
                // scene. On the slot list the places are checked again, while the other pages
                // simply take input once more.
                if (m_Mode.Recover != MODE.INPUT_WAIT_INIT)
                    m_Mode.Change(MODE.CLOSE_INIT);
                else if (road.m_SceneMovemode == SCENE_MOVEMODE_STATUS_LIST)
                    LookAgain();
                else
                    m_Mode.Change(MODE.INPUT_WAIT_INIT);
            });
    }

    void Begin()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        page.Enter();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        // A proposal present on entry counts as accepted, so GoOnFromLoading looks at it after the
        // first load.
        road.m_IsProposalRequestListReload = SVO.request_proposal is not null;
        CharaProxy.LoadCharaSortVO(SortableCharaListType.REQUEST);
        m_Mode.Change(MODE.CHARA_LIST_API_INIT);
    }

    void Build()
    {
        isBuilt = true;
        // Null when the server sent no types; GoOnFromLoading checks for that before it repeats a
        // request.
        road.m_SelectedRequestTypeVO = SVO.request_types.FirstOrDefault();
        page.ShowHeader(m_HeaderLayer, "REQUEST_TOP");
        // The navigator answers a touch only on the slot list and only while clicks aren't locked.
        navigator.InitNaviCharaInfo(id =>
        {
            if (!m_ClickLock.IsOn && road.m_SceneMovemode == SCENE_MOVEMODE_STATUS_LIST)
                navigator.OnCharacterClickCallback(id);
        });
        ordering.Build();
        caring.Bind();
        returning.Bind();
        m_RequestSlotListCtrl.SetSlotClickCallback(OnRequestSlotClickCallback);
        m_RequestSlotListCtrl.SetOrderButtonClickCallback(caring.OnOrderButtonClickCallback);
        m_HelpButtonCtrl.SetOnPointerClickCallback(HelpButtonCallbackProcess);
        m_Mode.Change(MODE.COMMON_UI_LOAD_LOOP);
    }

    /// <summary>Also after each story, which may have left music of its own.</summary>
    void GoOnFromLoading()
    {
        // Asked first, so that music already playing isn't started over at each reload.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME, 1f);
        if (road.m_IsProposalRequestListReload)
        {
            // Cleared at the first look, so one acceptance opens the choice of a character only
            // once. A proposal that IsAcceptedProposal confirms stays for the pages that follow;
            // any other is dropped below.
            road.m_IsProposalRequestListReload = false;
            if (SVO.request_proposal is { } proposal && road.IsAcceptedProposal(proposal))
            {
                m_Mode.Change(MODE.CHARA_SELECT_LOAD_INIT);
                return;
            }
            SVO.request_proposal = null;
        }
        // Repeating a request skips the slots and the type list. The type is selected again by its
        // id because the request list may have been loaded anew; with no type chosen the slots
        // open as usual.
        if (road.m_RedoRequest && road.m_SelectedRequestTypeVO is { } type)
        {
            road.SelectType(type.request_type_id);
            m_Mode.Change(MODE.CHARA_SELECT_LOAD_INIT);
            return;
        }
        m_Mode.Change(MODE.SLOT_LIST_OPEN_INIT);
    }

    void OpenSlots()
    {
        // GoOnFromSlots hides the header for the result page, so it is brought back here.
        SA.m_HeaderCtrl.SetActiveUiObject(true);
        SA.m_HeaderCtrl.UpdateParameter();
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("REQUEST_TOP"));
        m_HelpButtonCtrl.Node.Active = true;
        navigator.Show();
        navigator.ResetLeaveAnimationParam();
        // After a check of the places the list may still be open, and then only its content has
        // changed.
        if (!m_RequestSlotListCtrl.IsOpen())
            m_RequestSlotListCtrl.OpenRq();
        slide.Begin();
        page.Open();
        m_Mode.Change(MODE.SLOT_LIST_OPEN_LOOP);
    }

    void Greet()
    {
        // Set only when everything has come in. Until then the return button and touches on the
        // navigator still go by the page before.
        road.m_SceneMovemode = SCENE_MOVEMODE_STATUS_LIST;
        // Whoever has learnt what this place is for is greeted here.
        if (lessons.IsTriggerTutorial(TutorialManager.CATEGORY.REQUEST, MODE.SLOT_LIST_OPEN_LOOP))
        {
            m_Mode.Change(MODE.TUTORIAL_LOAD_INIT);
            return;
        }
        // With a dialog or menu on top the greeting is left out, but the page still goes on to
        // input.
        if (!IsQuiet)
            navigator.PlayNaviCharaTopViewVoice();
        m_Mode.Change(MODE.INPUT_WAIT_INIT);
    }

    void CloseSlots()
    {
        navigator.OnCharaMessageCancel();
        m_HelpButtonCtrl.Node.Active = false;
        // The type list follows without a fade. For every other target the screen darkens, and
        // SLOT_LIST_CLOSE_LOOP waits for that as well as for the slide.
        if (road.m_SceneMovemode != SCENE_MOVEMODE_AREA_LIST)
            SA.m_CommonCanvasCtrl.Fade2DIn();
        m_RequestSlotListCtrl.CloseRq();
        slide.Begin();
        m_Mode.Change(MODE.SLOT_LIST_CLOSE_LOOP);
    }

    void GoOnFromSlots()
    {
        navigator.Hide();
        if (road.m_SceneMovemode == SCENE_MOVEMODE_RESULT)
            SA.m_HeaderCtrl.SetActiveUiObject(false);
        // The slots are out of sight by now, so the next page can load. A target without a page of
        // its own here loads the request list again.
        m_Mode.Change(road.m_SceneMovemode switch
        {
            SCENE_MOVEMODE_AREA_LIST => MODE.TYPE_LIST_LOAD_INIT,
            SCENE_MOVEMODE_RESULT => MODE.RESULT_LOAD_INIT,
            _ => MODE.REQUEST_LIST_API_INIT,
        });
    }

    void LookAgain()
    {
        // Locked before the check is sent, because the slots on the screen may be out of date
        // until it returns.
        m_ClickLock.IsOn = true;
        m_Mode.Change(MODE.REQUEST_CHECK_API_INIT);
    }

    void OnRequestSlotClickCallback(int slot_no)
    {
        // Three kinds of click are passed over: a number with no slot, a slot not yet released,
        // and somebody on the way who has no story to tell.
        if (SVO.request_slots.Find(slot => slot.slot_no == slot_no) is not { } slot || slot.status == RequestSlotVO.STATUS_UNRELEASED
            || slot is { status: RequestSlotVO.STATUS_REQUESTING, scenario_id.Length: 0 })
            return;
        page.Take(COMMON_SE_OK, () =>
        {
            // Kept on the road because later steps need it: tales, for one, reads the story and
            // the request number from it.
            road.m_SelectedSlotVO = slot;
            SA.m_HadoopLogManager.Add("REQUEST_CLICK_SLOT", "slot_no", slot_no.ToString(CultureInfo.InvariantCulture));
            switch (slot.status)
            {
                case RequestSlotVO.STATUS_EMPTY:
                    // Set before the closing begins, as CloseSlots and GoOnFromSlots both choose
                    // by it.
                    road.m_SceneMovemode = SCENE_MOVEMODE_AREA_LIST;
                    m_Mode.Change(MODE.SLOT_LIST_CLOSE_INIT);
                    break;
                case RequestSlotVO.STATUS_COMPLETED: m_Mode.Change(MODE.REQUEST_PICKUP_API_INIT); break;
                // Somebody on the way gets here only with a story, since those without one were
                // turned away above.
                default: tales.BeginOnTheWay(); break;
            }
        });
    }

    void HelpButtonCallbackProcess() => page.Take(COMMON_SE_OK, MODE.TUTORIAL_HELP_IMAGE_INIT);

    void OnReturnButtonCallback()
    {
        // There is no way back while the scene is still opening or while a result is shown: 0, 1
        // and 7 fall outside the range from 2 to 6.
        if (road.m_SceneMovemode is < SCENE_MOVEMODE_STATUS_LIST or > SCENE_MOVEMODE_CHARA_SORTIE)
            return;
        // Each page has a closing mode of its own, run by the helper that owns it. From the slot
        // list the way leads out of the scene to MY_PAGE.
        page.Take(COMMON_SE_CANCEL, road.m_SceneMovemode switch
        {
            SCENE_MOVEMODE_AREA_LIST => MODE.TYPE_LIST_CLOSE_INIT,
            SCENE_MOVEMODE_QUEST_LIST => MODE.QUEST_LIST_CLOSE_INIT,
            SCENE_MOVEMODE_CHARA_SELECT => MODE.CHARA_LIST_CLOSE_INIT,
            SCENE_MOVEMODE_CHARA_SORTIE => MODE.SORTIE_CLOSE_INIT,
            _ => MODE.CLOSE_INIT,
        });
    }
}
