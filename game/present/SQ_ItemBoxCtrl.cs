/*
 * Drives the item box page through a mode that Update reads at each call. On the way in it fetches
 * the item list, builds the screen, waits until it is filled and open, and then listens for input.
 * From there callbacks taken through page.Take set the mode that switches tabs, looks up drop
 * locations or leaves. The first two end in INPUT_WAIT_INIT again, while leaving covers the page
 * and goes to m_NextScene. INIT modes mostly start a step and LOOP modes wait for it.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Everything that the player has: what it is for, where more of it can be had; oil can be used here.</summary>
public sealed partial class SQ_ItemBoxCtrl : BaseSQ
{
    public const int SCENE_MOVEMODE_MY_PAGE = 0, SCENE_MOVEMODE_CHARACTER_INFO = 1;
    const string BGM_NAME = "bgm002001", STORE_ROOM = "bg010505";

    [Wired] CommonSelectBGCtrl m_StoreRoom = null!;
    [Wired] ItemBoxCtrl m_ItemBoxCtrl = null!;
    [Wired] ItemBoxDialog m_ItemBoxDialog = null!;
    [Wired] Node m_DialogParentTransform = null!;

    readonly SceneModes<MODE> m_Mode;
    /// <summary>
    /// Locked from the start, as there is nothing to press before the screen is built.
    /// </summary>
    readonly ClickLock clickLock = new() { IsOn = true };
    PageFrame<MODE> page = null!;
    DropLocationListDialog m_DropLocationDialog = null!;
    /// <summary>
    /// Read at the very end of closing, so whoever starts to leave has to set it first.
    /// </summary>
    SQ m_NextScene = SQ.ITEM_BOX;
    /// <summary>
    /// The tab on show and the tab asked for. After a press on another tab they differ until the
    /// fade-out has ended.
    /// </summary>
    ItemBoxCtrl.ItemViewType m_ViewType, m_RequestViewType;
    /// <summary>
    /// Kept in a field because Update sends the request, not the callback that learns the id.
    /// </summary>
    string m_SearchDropId = "";

    public SQ_ItemBoxCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    /// <summary>The page is busy, and its icons don't answer.</summary>
    public bool m_ClickLock { get => clickLock.IsOn; set => clickLock.IsOn = value; }

    /// <summary>
    /// The page frame is made in Awake, ahead of Start, which sets the first mode and so lets
    /// Update begin to use it.
    /// </summary>
    protected override void Awake() => page = new(m_Mode, clickLock, OnReturnButtonCallback, AllDestroyGameObjectAndCtrl);
    protected override void Start() => Run();
    protected override void OnDestroy() => page.End();

    public override void Run() => m_Mode.Change(MODE.START);
    public void ModeChange(MODE mode) => m_Mode.Change(mode);
    public override bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.RETURN_MY_PAGE or MODE.ERROR_FINISH;

    public override void CloseRq()
    {
        // This way out doesn't pass through page.Take, so it locks the icons itself.
        clickLock.IsOn = true;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeDestroy(ref m_ItemBoxCtrl);
        MemUtil.SafeDestroy(ref m_ItemBoxDialog);
        MemUtil.SafeDestroy(ref m_DropLocationDialog);
    }

    protected override void Update()
    {
        // A case with a condition that doesn't hold yet does nothing; the mode stays and is tried
        // again at the next Update.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.GET_ITEMLIST_INIT: m_Mode.Call(MODE.GET_ITEMLIST_LOOP, static () => ItemBoxProxy.List()); break;
            case MODE.GET_ITEMLIST_LOOP: m_Mode.Await(ItemBoxProxy.m_List, MODE.UI_LOAD_INIT); break;
            case MODE.UI_LOAD_INIT: BuildScreen(); break;
            // The list gets its template through a callback, so opening has to wait until it
            // reports itself filled.
            case MODE.UI_LOAD_LOOP when m_ItemBoxCtrl.IsFilled: m_Mode.Change(MODE.UI_OPEN_INIT); break;
            case MODE.UI_OPEN_INIT: OpenScreen(); break;
            case MODE.UI_OPEN_LOOP when page.IsOpen && m_ItemBoxCtrl.IsOpen():
                m_ItemBoxCtrl.FadeInRq();
                m_Mode.Change(MODE.INPUT_WAIT_INIT);
                break;

            // A press on the tab already on show goes straight back to input, without a fade.
            case MODE.CHANGE_VIEW_ITEM_CHECK: m_Mode.Change(m_RequestViewType == m_ViewType ? MODE.INPUT_WAIT_INIT : MODE.CHANGE_VIEW_ITEM_FADE_INIT); break;
            case MODE.CHANGE_VIEW_ITEM_FADE_INIT:
                m_ItemBoxCtrl.FadeOutRq();
                m_ItemBoxCtrl.SwitchButtonSprite(m_RequestViewType);
                m_Mode.Change(MODE.CHANGE_VIEW_ITEM_FADE_LOOP);
                break;
            case MODE.CHANGE_VIEW_ITEM_FADE_LOOP when m_ItemBoxCtrl.IsFadeOut():
                // The icons are exchanged only after the fade-out, so the change is not seen. The
                // view type is taken over first because both calls below use it.
                m_ViewType = m_RequestViewType;
                m_ItemBoxCtrl.ChangeItemView(m_ViewType);
                m_ItemBoxCtrl.SetIcons(m_ViewType);
                m_Mode.Change(MODE.CHANGE_VIEW_ITEM_INIT);
                break;
            case MODE.CHANGE_VIEW_ITEM_INIT:
                m_ItemBoxCtrl.FadeInRq();
                m_Mode.Change(MODE.CHANGE_VIEW_ITEM_LOOP);
                break;
            case MODE.CHANGE_VIEW_ITEM_LOOP when m_ItemBoxCtrl.IsFadeIn(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;

            case MODE.GET_DROP_LOCATION_INIT:
                m_Mode.Call(MODE.GET_DROP_LOCATION_LOOP, () => DropProxy.DropLocation(m_SearchDropId, m_DropLocationDialog.UpdateScrollList));
                break;
            case MODE.GET_DROP_LOCATION_LOOP: m_Mode.Await(DropProxy.m_DropLocation, MODE.DROP_LOCATION_DIALOG_OPEN_INIT); break;
            case MODE.DROP_LOCATION_DIALOG_OPEN_INIT:
                // Set before OpenRq, whose callback sets INPUT_WAIT_INIT. If that ran at once, the
                // other order would overwrite it with this mode, which has no case in Update, and
                // the page would stay stuck.
                m_Mode.Change(MODE.DROP_LOCATION_DIALOG_OPEN_LOOP);
                m_DropLocationDialog.OpenRq(() => m_Mode.Change(MODE.INPUT_WAIT_INIT));
                break;
            case MODE.DROP_LOCATION_DIALOG_CLOSE_INIT:
                m_DropLocationDialog.CloseRq(null);
                m_Mode.Change(MODE.DROP_LOCATION_DIALOG_CLOSE_LOOP);
                break;
            case MODE.DROP_LOCATION_DIALOG_CLOSE_LOOP when m_DropLocationDialog.IsClose(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.QUEST_KEY_SUCCESS_INIT: m_Mode.Change(MODE.QUEST_KEY_SUCCESS_LOOP); break;
            case MODE.QUEST_KEY_SUCCESS_LOOP: m_Mode.Await(ItemBoxProxy.m_QuestKeyRecovery, MODE.INPUT_WAIT_INIT); break;

            case MODE.INPUT_WAIT_INIT: page.Listen(MODE.INPUT_WAIT_LOOP); break;
            case MODE.CLOSE_INIT:
                m_ItemBoxCtrl.CloseRq(null);
                page.Cover(MODE.CLOSE_LOOP, isDarkened: true);
                break;
            // Both the cover and the list's own closing have to be finished before the scene
            // changes.
            case MODE.CLOSE_LOOP when page.IsCovered && m_ItemBoxCtrl.IsClose(): page.GoTo(m_NextScene, MODE.CLOSE); break;
        }
    }

    /// <summary>What stands stays usable; without its things the page has nothing to show.</summary>
    public override void HandleError(string responceCode) => m_Mode.HandleError(responceCode, m_Mode.Recover, () =>
    {
        // Only a Recover of GET_ITEMLIST_INIT goes on to leave for the My Page scene. With any
        // other value the screen is kept and input starts again.
        if (m_Mode.Recover != MODE.GET_ITEMLIST_INIT)
        {
            m_Mode.Change(MODE.INPUT_WAIT_INIT);
            return;
        }
        // Has to precede CloseRq, for the field starts out as this very scene and closing goes
        // wherever it points.
        m_NextScene = SQ.MY_PAGE;
        CloseRq();
    });

    void Begin()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        page.Enter();
        // Made here and not wired like the other parts, so the field holds null until Begin has
        // run. The drop modes and their callback rely on it.
        m_DropLocationDialog = PrefabHolder.InstantiatePrefabTo<DropLocationListDialog>("itembox/DropLocationListDialogPrefab", m_DialogParentTransform);
        m_DropLocationDialog.Init(OnClickGoToQuestPageButton, OnClickGoToRequestPageButton);
        m_DropLocationDialog.SetCloseButtonCallback(OnClickCloseDropLocationDialogCallback);
        m_DropLocationDialog.Node.MoveToFront();
        m_Mode.Change(MODE.GET_ITEMLIST_INIT);
    }

    void BuildScreen()
    {
        m_StoreRoom.Init(STORE_ROOM);
        m_ItemBoxDialog.Init(this, m_ItemBoxCtrl);
        // The list is initialised only when the template arrives, which may be after this method
        // has moved on to UI_LOAD_LOOP. The dialog above already holds a reference to it by then.
        ResourceUtil.LoadUIPrefab("itembox/ItemBoxContent", template =>
            m_ItemBoxCtrl.Init(this, m_ItemBoxDialog, SVO.item_list, template!,
                ItemBoxProxy.LoadNewItemIds(), OnClickGetDropLocationAPICallback, OnClickTabCallback));
        page.ShowHeader(m_ItemBoxCtrl.Node, "ITEM_BOX_TITLE");
        // Music that is already playing is left alone, so it doesn't start over.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME, 1f);
        m_Mode.Change(MODE.UI_LOAD_LOOP);
    }

    void OpenScreen()
    {
        page.Open();
        m_ItemBoxCtrl.OpenRq(null);
        m_Mode.Change(MODE.UI_OPEN_LOOP);
    }

    void OnReturnButtonCallback() => LeaveFor(SQ.MY_PAGE, COMMON_SE_CANCEL);
    void OnClickGoToQuestPageButton() => LeaveFor(SQ.QUEST_PAGE, COMMON_SE_OK);
    void OnClickGoToRequestPageButton() => LeaveFor(SQ.REQUEST, COMMON_SE_OK);
    void OnClickCloseDropLocationDialogCallback() => page.Take(COMMON_SE_CLOSE, MODE.DROP_LOCATION_DIALOG_CLOSE_INIT);

    void LeaveFor(SQ scene, int sound) => page.Take(sound, () =>
    {
        m_NextScene = scene;
        m_Mode.Change(MODE.CLOSE_INIT);
    });

    void OnClickTabCallback(int index) => page.Take(COMMON_SE_HORIZONTAL_TAB_TAP, () =>
    {
        // The index is cast as it is, so the order of the tabs has to match ItemViewType.
        m_RequestViewType = (ItemBoxCtrl.ItemViewType)index;
        m_Mode.Change(MODE.CHANGE_VIEW_ITEM_CHECK);
    });

    void OnClickGetDropLocationAPICallback(string dropId) => page.Take(COMMON_SE_OPEN, () =>
    {
        m_SearchDropId = dropId;
        // The dialog keeps its last result. Asking for the same id again opens it without a
        // request; another id is fetched first.
        m_Mode.Change(m_DropLocationDialog.DropID == dropId ? MODE.DROP_LOCATION_DIALOG_OPEN_INIT : MODE.GET_DROP_LOCATION_INIT);
    });
}
