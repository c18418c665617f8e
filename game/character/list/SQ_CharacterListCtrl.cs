/*
 * Runs the page of the player's people as a chain of modes that Update carries forward. Run starts
 * it: settings are loaded, the people fetched from the server, the list and the sort dialog loaded
 * and built, then music and opening follow until the page waits for input. From there a tap opens
 * the dialog, which leads back to waiting, or leaves for another scene. Taps go mostly through
 * page.Take, which gets a sound and the next step; m_ClickLock is shared with the page, and both
 * loaded controls live until DestroyScreen.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>All of the player's people. Tapping one leads to their page.</summary>
public sealed partial class SQ_CharacterListCtrl : Component
{
    public const int SCENE_MOVEMODE_MY_PAGE = 0;
    public const int SCENE_MOVEMODE_CHARACTER_INFO = 1;
    const string BGM_NAME = "bgm002001";

    [Wired] CharacterListUICtrl m_CharacterListUICtrl = null!;
    [Wired] Node m_BGRectTransform = null!, m_CharaListRectTransform = null!, m_CharaSortRectTransform = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    PageFrame<MODE> page = null!;
    SortableCharaListCtrl m_CharaListCtrl = null!;
    CharaSortDialogCtrl m_CharaSortDialogCtrl = null!;
    /// <summary>
    /// Stays at my page until a person is tapped; the return button acts only while it still has
    /// that value.
    /// </summary>
    int m_SceneMovemode = SCENE_MOVEMODE_MY_PAGE;

    /// <summary>Without its people the page has nothing to show, and neither has any page behind it.</summary>
    public SQ_CharacterListCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, code => m_Mode!.HandleError(code, m_Mode.Recover, SA.m_SQManager.ReturnTitle));

    public MODE CurrentMode => m_Mode.Now;
    public MODE AfterCloseMode { get; private set; }
    public MODE ErrorRecoveryMode => m_Mode.Recover;

    /// <summary>
    /// The page must exist before Start runs the first mode, because Begin already uses it.
    /// </summary>
    protected override void Awake() => page = new(m_Mode, m_ClickLock, OnReturnButtonCallback, DestroyScreen);
    protected override void Start() => Run();
    protected override void OnDestroy() => page.End();

    public void Run() => m_Mode.Change(MODE.START);
    public void ModeChange(MODE mode) => m_Mode.Change(mode);
    public void AfterCloseModeChange(MODE mode) => AfterCloseMode = mode;
    /// <summary>
    /// These are the final modes: Update has no case for them, so nothing moves on from here by
    /// itself.
    /// </summary>
    public bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.RETURN_MY_PAGE or MODE.MOVE_CHARACTER_INFO or MODE.ERROR_FINISH;

    public void CloseRq()
    {
        // Locks taps before the mode changes, so that nobody can start another way out while the
        // page closes.
        m_ClickLock.IsOn = true;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    protected override void Update()
    {
        // An INIT mode does its work and moves on; a LOOP mode waits. While a when condition is
        // false no case matches, and the same mode is tried again at the next Update.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.GET_CHARACTER_LIST_API_INIT: m_Mode.Call(MODE.GET_CHARACTER_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.GET_CHARACTER_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, TakePeople); break;
            case MODE.UI_LOAD_INIT: LoadScreen(); break;
            // The two loads may finish in either order, so both fields must be filled before the
            // screen is built.
            case MODE.UI_LOAD_LOOP when m_CharaListCtrl != null && m_CharaSortDialogCtrl != null: m_Mode.Change(MODE.UI_CREATE_INIT); break;
            case MODE.UI_CREATE_INIT: BuildScreen(); break;
            case MODE.UI_CREATE_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: PlayMusic(); break;
            case MODE.UI_OPEN_INIT: OpenScreen(); break;
            case MODE.UI_OPEN_LOOP when page.IsOpen && m_CharaListCtrl.IsOpen(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;

            case MODE.SORT_DIALOG_OPEN_INIT:
                m_CharaSortDialogCtrl.OpenRq();
                m_Mode.Change(MODE.SORT_DIALOG_OPEN_LOOP);
                break;
            // Opening and closing the dialog both end in INPUT_WAIT_INIT, where the page is told
            // to listen again.
            case MODE.SORT_DIALOG_OPEN_LOOP when m_CharaSortDialogCtrl.IsOpen(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.SORT_DIALOG_CLOSE_INIT:
                m_CharaSortDialogCtrl.CloseRq();
                m_Mode.Change(MODE.SORT_DIALOG_CLOSE_LOOP);
                break;
            case MODE.SORT_DIALOG_CLOSE_LOOP when m_CharaSortDialogCtrl.IsClose():
                // Only once the dialog reports itself closed, since switching the node off earlier
                // would cut the closing animation short.
                m_CharaSortDialogCtrl.Node.Active = false;
                m_Mode.Change(MODE.INPUT_WAIT_INIT);
                break;
            case MODE.INPUT_WAIT_INIT: page.Listen(MODE.INPUT_WAIT_LOOP); break;

            case MODE.CLOSE_INIT or MODE.RETURN_MY_PAGE_INIT:
                CharaProxy.SaveCharaSortVO(SortableCharaListType.CHARAINFO);
                // Adding 1 turns CLOSE_INIT or RETURN_MY_PAGE_INIT into its own LOOP mode. In MODE
                // each of the two must therefore be followed directly by its LOOP; a value put
                // between them would break the way out.
                page.Cover(m_Mode.Now + 1);
                break;
            case MODE.MOVE_CHARACTER_INFO_INIT: page.Cover(MODE.MOVE_CHARACTER_INFO_LOOP); break;
            case MODE.CLOSE_LOOP when page.IsCovered:
                // Destroyed only when the screen is covered, so the player doesn't see the list
                // vanish; the cover is lifted afterwards.
                DestroyScreen();
                SA.m_ChangeViewLoadingCtrl.CloseRq();
                m_Mode.Change(MODE.CLOSE);
                break;
            case MODE.RETURN_MY_PAGE_LOOP when page.IsCovered: page.GoTo(SQ.MY_PAGE, MODE.RETURN_MY_PAGE); break;
            case MODE.MOVE_CHARACTER_INFO_LOOP when page.IsCovered:
                SVO.m_CharacterInfoType = CharacterInfoType.Normal;
                page.GoTo(SQ.CHARACTER_INFO, MODE.MOVE_CHARACTER_INFO);
                break;
        }
    }

    void Begin()
    {
        page.Enter(m_BGRectTransform);
        // Must come before BuildScreen, where the list reads the shared settings for its first
        // sorting.
        CharaProxy.LoadCharaSortVO(SortableCharaListType.CHARAINFO);
        m_Mode.Change(MODE.GET_CHARACTER_LIST_API_INIT);
    }

    void TakePeople()
    {
        // Whoever was viewed last is replaced by the entry of the same id in the list just
        // received, so the page doesn't go on with old values. Without such an entry the viewed
        // person stays.
        if (CharaVO.SerchFrom_chara_id(SVO.on_view_chara.chara_id) is { } owned)
            SVO.on_view_chara = owned;
        m_Mode.Change(MODE.UI_LOAD_INIT);
    }

    void LoadScreen()
    {
        // Only starts the loads. The callbacks fill the two fields whose being set ends the LOOP
        // mode.
        m_Mode.Change(MODE.UI_LOAD_LOOP);
        ResourceUtil.LoadUIPrefab("CommonUI/SortAbleCharaListPrefab",
            template => m_CharaListCtrl = PrefabHolder.InstantiatePrefabTo<SortableCharaListCtrl>(template!, m_CharaListRectTransform));
        ResourceUtil.LoadUIPrefab("CommonUI/CharaSortDialogPrefab",
            template => m_CharaSortDialogCtrl = PrefabHolder.InstantiatePrefabTo<CharaSortDialogCtrl>(template!, m_CharaSortRectTransform));
    }

    void BuildScreen()
    {
        page.ShowHeader(m_CharacterListUICtrl.m_HeadTransform, "CHARACTER_TITLE");
        m_CharaListCtrl.Init(SortableCharaListType.CHARAINFO, null, null, OnSortButtonCallback, OnCharaIconClickCallback, null);
        // The ascending button is the one visible while the list ascends, so tapping it asks for
        // the opposite order.
        m_CharaListCtrl.AscendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_DESCENDING));
        m_CharaListCtrl.DescendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_ASCENDING));
        // Sorting fills the list before it opens and makes GetCharaSortVO return the shared
        // settings, which SwitchOrder and the dialog later write to.
        m_CharaListCtrl.Sort();
        m_CharaSortDialogCtrl.Init(OnSortDialogCancelButtonCallback, OnSortDialogConfirmButtonCallback, m_CharaListCtrl);
        m_CharaSortDialogCtrl.Node.Active = false;
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    void PlayMusic()
    {
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        m_Mode.Change(MODE.UI_OPEN_INIT);
    }

    void OpenScreen()
    {
        page.Open();
        m_CharaListCtrl.OpenRq(OnCharaListOpenCallBack);
        m_Mode.Change(MODE.UI_OPEN_LOOP);
    }

    void OnCharaListOpenCallBack()
    {
        if (m_CharaListCtrl.SortAbleCharaListType == SortableCharaListType.CHARAINFO)
            m_CharaListCtrl.SetReviseGuideEffects();
    }

    void OnReturnButtonCallback() => page.Take(COMMON_SE_CANCEL, () =>
    {
        if (m_SceneMovemode == SCENE_MOVEMODE_MY_PAGE)
            m_Mode.Change(MODE.RETURN_MY_PAGE_INIT);
    });

    void OnCharaIconClickCallback(cCharaIconCtrl icon) => page.Take(COMMON_SE_OK, () =>
    {
        // The next scene gets an object of its own, not the icon's. It is set before the mode
        // changes, so it is ready when that scene starts.
        SVO.on_view_chara = new(icon.CharaVO!);
        m_SceneMovemode = SCENE_MOVEMODE_CHARACTER_INFO;
        m_Mode.Change(MODE.MOVE_CHARACTER_INFO_INIT);
    });

    void OnSortButtonCallback() => page.Take(COMMON_SE_SORT_DIALOG_OPEN, MODE.SORT_DIALOG_OPEN_INIT);
    void OnSortDialogCancelButtonCallback() => page.Take(COMMON_SE_CANCEL, MODE.SORT_DIALOG_CLOSE_INIT);

    void OnSortDialogConfirmButtonCallback() => page.Take(COMMON_SE_SORT_CONFIRM, () =>
    {
        // The dialog has already written the choice into the shared settings and sorted the list
        // when it calls this, so only saving and closing remain.
        CharaProxy.SaveCharaSortVO(SortableCharaListType.CHARAINFO);
        m_Mode.Change(MODE.SORT_DIALOG_CLOSE_INIT);
    });

    void SwitchOrder(int order)
    {
        // The order buttons don't go through page.Take, so the lock is checked here; otherwise the
        // order could change while the page is leaving.
        if (m_ClickLock.IsOn)
            return;
        // Written first, because both the saving and the sorting that follow work from the
        // settings.
        m_CharaListCtrl.GetCharaSortVO().m_SortOrderMode = order;
        OnSwicthSortOrderButtonCallback();
    }

    void OnSwicthSortOrderButtonCallback()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        CharaProxy.SaveCharaSortVO(SortableCharaListType.CHARAINFO);
        m_CharaListCtrl.Sort();
    }

    /// <summary>
    /// Called here once the closing page is covered, and also handed to the page in Awake.
    /// </summary>
    void DestroyScreen()
    {
        MemUtil.SafeDestroy(ref m_CharaListCtrl);
        MemUtil.SafeDestroy(ref m_CharaSortDialogCtrl);
    }
}
