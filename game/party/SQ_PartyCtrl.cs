/*
 * Runs the party scene as a state machine: Update looks at the mode once a frame, starts a step in
 * an INIT mode and waits in the LOOP mode after it. It loads characters and parties, builds the
 * screen, shows the party and then listens in CLICK_LOOP. A tap leads through the list of people,
 * the save and the closing of the list to the fades of PartyExchange. PartyExits handles leaving,
 * and PageFrame the cover and the change of scene. All of them share m_Mode, and the edits work on
 * m_CurrentPartyVO until the server has accepted them.
 */
using System.Globalization;
using static Tomoshibi.Adx2Const;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The player's parties, one at a time. A tap on somebody opens the list of people, and whoever is chosen there takes the place at once.</summary>
public sealed partial class SQ_PartyCtrl : Component
{
    /// <summary>
    /// Tells whether the party or the list of people is in front, which decides what the return
    /// button does and whether the menu saves first.
    /// </summary>
    public const int SCENE_MOVEMODE_CLOSE = 0, SCENE_MOVEMODE_PARTY_LIST = 1;
    const string VOICE_KEY = "party_voice", VOICE_PLAY_KEY = "v0901", DEFAULT_BGM_NAME = "bgm002001", QUEST_BGM_NAME = "bgm003001";
    /// <summary>
    /// The server's code for a party with two characters of the same origin; HandleError answers it
    /// with the same message as the check made on this side.
    /// </summary>
    const string DuplicateRefused = "errors.party.duplicate";
    const float VoiceDelay = 0.2f;

    [Wired] Node m_BGLayer = null!, m_DialogLayer = null!, m_HeaderLayer = null!, m_CharListLayerLayer = null!;
    [Wired] PartyCharaGroupCtrl m_PartyCharaGroupCtrl = null!;
    [Wired] PartySetCtrl m_PartySetCtrl = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    /// <summary>The party that is shown and changed: a copy, so that the player's list stays what the server knows.</summary>
    readonly PartyVO m_CurrentPartyVO = new();
    CharaSortDialogCtrl m_PartySortDialogCtrl = null!;
    SortableCharaListCtrl m_PartySortAbleCharaList = null!;
    PartyExchange exchange = null!;
    PageFrame<MODE> page = null!;
    PartyExits exits = null!;
    int m_SceneMovemode = SCENE_MOVEMODE_CLOSE;
    /// <summary>
    /// Set by a tap on a place; the edit and Welcome read it, and both can be reached only after
    /// such a tap.
    /// </summary>
    PartyCharaOneCtrl m_SelectPartyCharaOneCtrl = null!;
    /// <summary>
    /// Null unless the player came from a quest; then the list and the party are built for that
    /// quest.
    /// </summary>
    QuestVO? m_QuestVO;

    /// <summary>
    /// ERROR_DIALOG_LOOP has no case in Update, so the scene stands still until a dialog sets
    /// another mode.
    /// </summary>
    public SQ_PartyCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    static bool IsFromQuest => SVO.QuestJumpState == 1;
    string PartyNo => m_CurrentPartyVO.party_no.ToString(CultureInfo.InvariantCulture);

    protected override void Awake()
    {
        // Made here because it needs the wired group of characters. The voice follows VoiceDelay
        // seconds after Welcome asks for it.
        exchange = new(m_Mode, m_PartyCharaGroupCtrl,
            () => StartRoutine(OutGameUtility.CoWaitTime(VoiceDelay, static () => SA.m_SoundManagerCtrl.PlayVoice(VOICE_PLAY_KEY, 1f, 1f))));
        // Has to be made before exits, which is given the same page.
        page = new(m_Mode, m_ClickLock, OnReturnButtonClickCallback, clear: static () =>
        {
            // The manager may not exist, for instance when the scene ends.
            if (MiniCharaManagerCtrl.Instance != null)
                MiniCharaManagerCtrl.Instance.ReturnAll();
            SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        });
        exits = new(m_Mode, m_ClickLock, page);
    }

    protected override void Start() => Run();
    protected override void OnDestroy() => page.End();

    public void Run() => m_Mode.Change(MODE.START);
    public void ModeChange(MODE mode) => m_Mode.Change(mode);
    /// <summary>
    /// Holds for a close that CloseRq didn't start only until the return button is used, since
    /// Leave sets the target back to My Page.
    /// </summary>
    public void AfterCloseModeChange(MODE mode) => exits.m_AfterCloseMode = mode;
    /// <summary>
    /// My Page and the quest page count as closed too, so a caller waiting for the end needn't know
    /// which way was taken.
    /// </summary>
    public bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.MY_PAGE_LOOP or MODE.QUEST_PAGE_LOOP;

    /// <summary>
    /// Closes from outside: the shown party is made the default, then GoOn sees the target CLOSE,
    /// skips the quest page and goes through closing until IsClose is true. A failed save needn't
    /// stop it, as HandleError can also go on with GoOn.
    /// </summary>
    public void CloseRq()
    {
        m_ClickLock.IsOn = true;
        exits.m_AfterCloseMode = MODE.CLOSE;
        m_Mode.Change(MODE.PARTY_SET_DEFAULT_API_INIT);
    }

    protected override void Update()
    {
        // A case whose "when" doesn't hold does nothing and is tried again next frame. A mode
        // without a case, such as CLICK_LOOP, waits for a callback to change it.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.CHARA_LIST_API_INIT: m_Mode.Call(MODE.CHARA_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.CHARA_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, MODE.PARTY_LIST_API_INIT); break;
            // With false the battle room's party is left out, so the player can't page to it here.
            case MODE.PARTY_LIST_API_INIT: m_Mode.Call(MODE.PARTY_LIST_API_LOOP, static () => PartyProxy.List(null, null, false)); break;
            case MODE.PARTY_LIST_API_LOOP: m_Mode.Await(PartyProxy.m_List, TakeParties); break;
            // Waits for the chosen character's voice, so that it is ready when Welcome plays it.
            case MODE.PARTY_SET_PARTY_API_INIT when !SA.m_SoundManagerCtrl.m_IsLoading:
                m_Mode.Call(MODE.PARTY_SET_PARTY_API_LOOP, () => PartyProxy.SetParty(m_CurrentPartyVO, null, null));
                break;
            // A saved change closes the list by the same way as the return button; m_IsChangeChara
            // then brings on the fades.
            case MODE.PARTY_SET_PARTY_API_LOOP: m_Mode.Await(PartyProxy.m_SetParty, MODE.CHAR_LIST_CLOSE_INIT); break;
            case MODE.PARTY_SET_DEFAULT_API_INIT:
                m_Mode.Call(MODE.PARTY_SET_DEFAULT_API_LOOP, () => PartyProxy.SetDefault(m_CurrentPartyVO, null, null));
                break;
            case MODE.PARTY_SET_DEFAULT_API_LOOP: m_Mode.Await(PartyProxy.m_SetDefault, exits.GoOn); break;

            case MODE.UI_LOAD_INIT: LoadScreen(); break;
            case MODE.UI_LOAD_LOOP: m_Mode.Change(MODE.UI_CREATE_INIT); break;
            case MODE.UI_CREATE_INIT: BuildScreen(); break;
            // Both the figures and the sound have to be ready before the cover is lifted.
            case MODE.UI_CREATE_LOOP when m_PartyCharaGroupCtrl.IsComplete && !SA.m_SoundManagerCtrl.m_IsLoading:
                m_Mode.Change(MODE.CHAR_GROUP_OPEN_INIT);
                break;
            case MODE.CHAR_GROUP_OPEN_INIT: OpenParty(); break;
            case MODE.CHAR_GROUP_OPEN_LOOP when page.IsOpen:
                m_SceneMovemode = SCENE_MOVEMODE_CLOSE;
                // After a change the picture still shows the old members, so the fades come before
                // the player may touch anything.
                m_Mode.Change(exchange.m_IsChangeChara ? MODE.REMOVE_CHARA_FADE_OUT_INIT : MODE.CLICK_INIT);
                break;
            case MODE.CHAR_GROUP_CLOSE_INIT: Cover(MODE.CHAR_GROUP_CLOSE_LOOP); break;
            // The party is hidden only when the fade covers it, so the player doesn't see it
            // vanish.
            case MODE.CHAR_GROUP_CLOSE_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn():
                ShowParty(false);
                m_Mode.Change(MODE.CHAR_LIST_MAKE_INIT);
                break;

            case MODE.CHAR_LIST_MAKE_INIT: MakeList(); break;
            // Leaves the new list one more frame before the fade uncovers it.
            case MODE.CHAR_LIST_MAKE_LOOP: m_Mode.Change(MODE.CHAR_LIST_OPEN_INIT); break;
            case MODE.CHAR_LIST_OPEN_INIT:
                SA.m_CommonCanvasCtrl.Fade2DOut();
                m_Mode.Change(MODE.CHAR_LIST_OPEN_LOOP);
                break;
            case MODE.CHAR_LIST_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade():
                // Set when the fade is over, so the return button closes the list only from then
                // on.
                m_SceneMovemode = SCENE_MOVEMODE_PARTY_LIST;
                m_Mode.Change(MODE.CLICK_INIT);
                break;
            case MODE.SORT_DIALOG_OPEN_INIT:
                m_PartySortDialogCtrl.OpenRq();
                m_Mode.Change(MODE.SORT_DIALOG_OPEN_LOOP);
                break;
            case MODE.SORT_DIALOG_OPEN_LOOP when m_PartySortDialogCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.SORT_DIALOG_CLOSE_INIT:
                m_PartySortDialogCtrl.CloseRq();
                m_Mode.Change(MODE.SORT_DIALOG_CLOSE_LOOP);
                break;
            case MODE.SORT_DIALOG_CLOSE_LOOP when m_PartySortDialogCtrl.IsClose():
                m_PartySortDialogCtrl.Node.Active = false;
                m_Mode.Change(MODE.CLICK_INIT);
                break;
            case MODE.CHAR_LIST_CLOSE_INIT:
                m_PartySortAbleCharaList.CloseRq(null);
                Cover(MODE.CHAR_LIST_CLOSE_LOOP);
                break;
            // Waits for the cover as well as for the list's own closing, since either may finish
            // last.
            case MODE.CHAR_LIST_CLOSE_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn() && m_PartySortAbleCharaList.IsClose():
                m_PartySortAbleCharaList.Node.Active = false;
                m_Mode.Change(MODE.CHAR_GROUP_OPEN_INIT);
                break;
            case MODE.PARTY_GROUP_SLIDE_LOOP when m_PartyCharaGroupCtrl.IsComplete:
                SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
                m_Mode.Change(MODE.CLICK_INIT);
                break;

            case MODE.REMOVE_CHARA_FADE_OUT_INIT: exchange.FadeOut(m_CurrentPartyVO); break;
            // The old figures have to be gone before Replace puts new people in their places.
            case MODE.REMOVE_CHARA_FADE_OUT_LOOP when exchange.IsFadeFinished: m_Mode.Change(MODE.CHANGE_CHARA_INIT); break;
            case MODE.CHANGE_CHARA_INIT: exchange.Replace(m_CurrentPartyVO, m_QuestVO); break;
            // The new figures are still loading after Replace; fading in earlier would miss those
            // that aren't there yet.
            case MODE.CHANGE_CHARA_LOOP when m_PartyCharaGroupCtrl.IsLoaded: m_Mode.Change(MODE.ADD_CHARA_FADE_IN_INIT); break;
            case MODE.ADD_CHARA_FADE_IN_INIT: exchange.FadeIn(); break;
            case MODE.ADD_CHARA_FADE_IN_LOOP when exchange.IsFadeFinished: exchange.Welcome(m_SelectPartyCharaOneCtrl); break;

            case MODE.CLOSE_INIT: exits.Close(); break;
            case MODE.CLOSE_LOOP when page.IsCovered: exits.End(); break;
            case MODE.GO_TO_SQ_CHARA_INFO_INIT: page.Cover(MODE.GO_TO_SQ_CHARA_INFO_LOOP); break;
            case MODE.GO_TO_SQ_CHARA_INFO_LOOP when page.IsCovered: page.GoTo(SQ.CHARACTER_INFO, MODE.NONE); break;
            case MODE.GO_TO_SQ_QUEST_PAGE_INIT: page.Cover(MODE.GO_TO_SQ_QUEST_PAGE_LOOP); break;
            case MODE.GO_TO_SQ_QUEST_PAGE_LOOP when page.IsCovered: page.GoTo(SQ.QUEST_PAGE, MODE.NONE); break;
            // Where most steps come back to: flicks are allowed again and the page listens for
            // touches.
            case MODE.CLICK_INIT:
                m_PartyCharaGroupCtrl.SetFlickEnabled(true);
                page.Listen(MODE.CLICK_LOOP);
                break;
        }
    }

    /// <summary>
    /// "Try again" repeats the call. Otherwise a party that the server refuses is shown as it is there,
    /// one that can't become the first choice holds nobody back, and without people or parties there is no scene.
    /// </summary>
    public void HandleError(string responceCode)
    {
        // Recover holds the mode that started the failed call, so the cases name INIT modes.
        switch (m_Mode.Recover)
        {
            // Sending the same members again would be refused again, so no retry is offered. The
            // waiting mode is set before the dialog opens, and its button leads to CLICK_INIT.
            case MODE.PARTY_SET_PARTY_API_INIT when responceCode == DuplicateRefused:
                TakeBack();
                m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
                ShowSelectedSameOriginChara();
                break;
            // Giving up shows the server's party again, with the list of people still open.
            case MODE.PARTY_SET_PARTY_API_INIT:
                m_Mode.HandleError(responceCode, m_Mode.Recover, () =>
                {
                    TakeBack();
                    m_Mode.Change(MODE.CLICK_INIT);
                });
                break;
            // Giving up still lets the player leave, with the former first choice unchanged.
            case MODE.PARTY_SET_DEFAULT_API_INIT: m_Mode.HandleError(responceCode, m_Mode.Recover, exits.GoOn); break;
            default: m_Mode.HandleError(responceCode, m_Mode.Recover, SA.m_SQManager.ReturnTitle); break;
        }
    }

    void Begin()
    {
        // The first step after Run. The sort settings are loaded here, before the list of people
        // is made.
        page.Enter(m_BGLayer);
        CharaProxy.LoadCharaSortVO(SortableCharaListType.PARTY);
        m_QuestVO = IsFromQuest ? SVO.m_SelectQuestVO : null;
        SA.m_SoundManagerCtrl.PlayBGM(IsFromQuest ? QUEST_BGM_NAME : DEFAULT_BGM_NAME);
        m_Mode.Change(MODE.CHARA_LIST_API_INIT);
    }

    void TakeParties()
    {
        // The number comes from an earlier scene; 0, or one that no party has, leads to the
        // default party.
        UpdatePrivateParty(PartyListVO.GetPartyVoByPartyNo(SVO.m_TransratePartyNo) ?? SVO.party_list.default_party!);
        // Who paged on and then looked at somebody's skills comes back to a party that is not the first choice yet.
        exits.Remember(IsFromQuest ? m_CurrentPartyVO : SVO.party_list.default_party!);
        m_Mode.Change(MODE.UI_LOAD_INIT);
    }

    void UpdatePrivateParty(PartyVO party)
    {
        // The object stays the same and only its content changes, because the list of people was
        // given this very object. The second call looks the people up anew from the copied ids.
        m_CurrentPartyVO.Copy(party);
        m_CurrentPartyVO.SetReference();
    }

    void LoadScreen()
    {
        // Covers the screen at once, so the player doesn't see it being built; OpenParty uncovers
        // it.
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        m_PartySortAbleCharaList = PrefabHolder.InstantiatePrefabTo<SortableCharaListCtrl>("CommonUI/SortAbleCharaListPrefab", m_CharListLayerLayer);
        m_PartySortDialogCtrl = PrefabHolder.InstantiatePrefabTo<CharaSortDialogCtrl>("CommonUI/CharaSortDialogPrefab", m_DialogLayer);
        m_Mode.Change(MODE.UI_LOAD_LOOP);
    }

    void BuildScreen()
    {
        // Needs the party that TakeParties copied, so it can't run before the parties have
        // arrived.
        m_PartySortAbleCharaList.Init(SortableCharaListType.PARTY, m_CurrentPartyVO,
            m_QuestVO, OnSortButtonCallback, OnPartyIconClickCallback, OnPartyRemoveCallback);
        // Each button stands for the present order and switches to the opposite one.
        m_PartySortAbleCharaList.AscendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_DESCENDING));
        m_PartySortAbleCharaList.DescendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_ASCENDING));
        // Initialized first and hidden afterwards; MakeList shows it when a place is tapped.
        m_PartySortAbleCharaList.Node.Active = false;
        m_PartySortDialogCtrl.Init(SortDialog_OnReturnButtonCallback, SortDialog_OnDecesionButtonCallback, m_PartySortAbleCharaList);
        m_PartySortDialogCtrl.Node.Active = false;

        page.ShowHeader(m_HeaderLayer, "PARTY_TITLE", isWhole: !IsFromQuest, menu: CallbackCommonMenu);
        // The callbacks are set before Make, so they are in place when the group starts to build
        // its figures.
        m_PartyCharaGroupCtrl.SetOnPartyCharaOneButtonCallback(OnPartyCharaOneButtonCallback);
        m_PartyCharaGroupCtrl.SetOnPartyCharaOneSkillButtonCallback(OnPartyCharaOneSkillButtonCallback);
        m_PartyCharaGroupCtrl.SetFlickCallback(OnCallbackFlick);
        m_PartyCharaGroupCtrl.SetPageChange(OnSetIndex);
        m_PartyCharaGroupCtrl.Make(m_CurrentPartyVO, m_QuestVO);
        // Nobody can turn the page while the screen is still being built; the first CLICK_INIT
        // allows it.
        m_PartyCharaGroupCtrl.SetFlickEnabled(false);
        m_PartySetCtrl.SetCallbackArrows(OnArrowLeftButtonCallback, OnArrowRightButtonCallback);
        SA.m_HadoopLogManager.Add("PARTY_START_SHOW", "party_no", PartyNo);
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    void OpenParty()
    {
        ShowParty(true);
        // Sets the pager to the shown party, which needn't be the first one.
        OnSetIndex();
        page.Open();
        m_Mode.Change(MODE.CHAR_GROUP_OPEN_LOOP);
    }

    /// <summary>
    /// The pager and its arrows go with the party, so nobody can turn to another one while the list
    /// is open.
    /// </summary>
    void ShowParty(bool isShown) => m_PartyCharaGroupCtrl.Node.Active = m_PartySetCtrl.Node.Active = isShown;

    void MakeList()
    {
        m_PartySortAbleCharaList.Node.Active = true;
        // Sorted at each opening, since the party and the people in it may have changed since the
        // last time.
        m_PartySortAbleCharaList.Sort();
        m_PartySortAbleCharaList.OpenRq(null);
        m_Mode.Change(MODE.CHAR_LIST_MAKE_LOOP);
    }

    /// <summary>
    /// Fades the shared canvas within the scene, for the change between party and list; leaving the
    /// scene goes through page.Cover.
    /// </summary>
    void Cover(MODE waiting)
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        m_Mode.Change(waiting);
    }
}
