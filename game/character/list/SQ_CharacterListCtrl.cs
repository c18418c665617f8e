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
    Node? m_BGObject;
    SortableCharaListCtrl m_CharaListCtrl = null!;
    CharaSortDialogCtrl m_CharaSortDialogCtrl = null!;
    int m_SceneMovemode = SCENE_MOVEMODE_MY_PAGE;

    /// <summary>Without its people the page has nothing to show, and neither has any page behind it.</summary>
    public SQ_CharacterListCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, code => m_Mode!.HandleError(code, m_Mode.Recover, SA.m_SQManager.ReturnTitle));

    public MODE CurrentMode => m_Mode.Now;
    public MODE AfterCloseMode { get; private set; }
    public MODE ErrorRecoveryMode => m_Mode.Recover;

    protected override void Start() => Run();

    protected override void OnDestroy()
    {
        m_Mode.Stop();
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        DestroyScreen();
    }

    public void Run() => m_Mode.Change(MODE.START);
    public void ModeChange(MODE mode) => m_Mode.Change(mode);
    public void AfterCloseModeChange(MODE mode) => AfterCloseMode = mode;
    public bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.RETURN_MY_PAGE or MODE.MOVE_CHARACTER_INFO or MODE.ERROR_FINISH;

    public void CloseRq()
    {
        m_ClickLock.IsOn = true;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.GET_CHARACTER_LIST_API_INIT: m_Mode.Call(MODE.GET_CHARACTER_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.GET_CHARACTER_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, TakePeople); break;
            case MODE.UI_LOAD_INIT: LoadScreen(); break;
            case MODE.UI_LOAD_LOOP when m_BGObject != null && m_CharaListCtrl != null && m_CharaSortDialogCtrl != null: m_Mode.Change(MODE.UI_CREATE_INIT); break;
            case MODE.UI_CREATE_INIT: BuildScreen(); break;
            case MODE.UI_CREATE_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: PlayMusic(); break;
            case MODE.UI_OPEN_INIT: OpenScreen(); break;
            case MODE.UI_OPEN_LOOP when SA.m_ChangeViewLoadingCtrl.IsClose() && SA.m_HeaderCtrl.IsOpen() && m_CharaListCtrl.IsOpen(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;

            case MODE.SORT_DIALOG_OPEN_INIT:
                m_CharaSortDialogCtrl.OpenRq();
                m_Mode.Change(MODE.SORT_DIALOG_OPEN_LOOP);
                break;
            case MODE.SORT_DIALOG_OPEN_LOOP when m_CharaSortDialogCtrl.IsOpen(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.SORT_DIALOG_CLOSE_INIT:
                m_CharaSortDialogCtrl.CloseRq();
                m_Mode.Change(MODE.SORT_DIALOG_CLOSE_LOOP);
                break;
            case MODE.SORT_DIALOG_CLOSE_LOOP when m_CharaSortDialogCtrl.IsClose():
                m_CharaSortDialogCtrl.Node.Active = false;
                m_Mode.Change(MODE.INPUT_WAIT_INIT);
                break;
            case MODE.INPUT_WAIT_INIT:
                m_ClickLock.IsOn = false;
                m_Mode.Change(MODE.INPUT_WAIT_LOOP);
                break;

            case MODE.CLOSE_INIT or MODE.RETURN_MY_PAGE_INIT:
                CharaProxy.SaveCharaSortVO(SortableCharaListType.CHARAINFO);
                Cover(m_Mode.Now + 1);
                break;
            case MODE.MOVE_CHARACTER_INFO_INIT: Cover(MODE.MOVE_CHARACTER_INFO_LOOP); break;
            case MODE.CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen():
                DestroyScreen();
                SA.m_ChangeViewLoadingCtrl.CloseRq();
                m_Mode.Change(MODE.CLOSE);
                break;
            case MODE.RETURN_MY_PAGE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): Leave(SQ.MY_PAGE, MODE.RETURN_MY_PAGE); break;
            case MODE.MOVE_CHARACTER_INFO_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen():
                SVO.m_CharacterInfoType = CharacterInfoType.Normal;
                Leave(SQ.CHARACTER_INFO, MODE.MOVE_CHARACTER_INFO);
                break;
        }
    }

    void Begin()
    {
        if (SVO.IsIphoneX())
            m_BGRectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        CharaProxy.LoadCharaSortVO(SortableCharaListType.CHARAINFO);
        if (!SVO.m_IsSceneAdditive)
            SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnReturnButtonCallback);
        m_Mode.Change(MODE.GET_CHARACTER_LIST_API_INIT);
    }

    void TakePeople()
    {
        if (CharaVO.SerchFrom_chara_id(SVO.on_view_chara.chara_id) is { } owned)
            SVO.on_view_chara = owned;
        m_Mode.Change(MODE.UI_LOAD_INIT);
    }

    void LoadScreen()
    {
        m_Mode.Change(MODE.UI_LOAD_LOOP);
        ResourceUtil.LoadUIPrefab("CommonUI/SortAbleCharaListPrefab", template => m_CharaListCtrl = PrefabHolder.InstantiatePrefabTo<SortableCharaListCtrl>(template!, m_CharaListRectTransform));
        ResourceUtil.LoadUIPrefab("CommonUI/CharaSortDialogPrefab", template => m_CharaSortDialogCtrl = PrefabHolder.InstantiatePrefabTo<CharaSortDialogCtrl>(template!, m_CharaSortRectTransform));
        ResourceUtil.LoadUIPrefab("CommonUI/CommonBGPrefab", template => m_BGObject = Node.Copy(template!, m_BGRectTransform, keepPlace: true));
    }

    void BuildScreen()
    {
        CreateHeader();
        m_CharaListCtrl.Init(SortableCharaListType.CHARAINFO, null, null, OnSortButtonCallback, OnCharaIconClickCallback, null);
        m_CharaListCtrl.AscendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_DESCENDING));
        m_CharaListCtrl.DescendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_ASCENDING));
        m_CharaListCtrl.Sort();
        m_CharaSortDialogCtrl.Init(OnSortDialogCancelButtonCallback, OnSortDialogConfirmButtonCallback, m_CharaListCtrl);
        m_CharaSortDialogCtrl.Node.Active = false;
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    void CreateHeader()
    {
        var header = SA.m_HeaderCtrl;
        header.SetActiveCommonObject(true);
        header.SetActiveUiObject(true);
        header.Init(true, true);
        header.SetTitleName(text_mast_Proxy.Get_string("CHARACTER_TITLE"));
        header.SetCallbackMenuButton(() =>
        {
            if (m_ClickLock.IsOn)
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
            SA.m_CommonMenuCtrl.OpenRq();
        });
        header.SetCallbackReturnButton(OnReturnButtonCallback);
        header.SetCallbackAddGoidCoinButton(() =>
        {
            if (!m_ClickLock.IsOn)
                header.OnAddGoldCoinButtonCallback();
        });
        header.SetParent(m_CharacterListUICtrl.m_HeadTransform);
    }

    void PlayMusic()
    {
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        m_Mode.Change(MODE.UI_OPEN_INIT);
    }

    void OpenScreen()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_HeaderCtrl.OpenRq();
        m_CharaListCtrl.OpenRq(OnCharaListOpenCallBack);
        m_Mode.Change(MODE.UI_OPEN_LOOP);
    }

    void OnCharaListOpenCallBack()
    {
        if (m_CharaListCtrl.SortAbleCharaListType == SortableCharaListType.CHARAINFO)
            m_CharaListCtrl.SetReviseGuideEffects();
    }

    void OnReturnButtonCallback() => Take(COMMON_SE_CANCEL, () =>
    {
        if (m_SceneMovemode == SCENE_MOVEMODE_MY_PAGE)
            m_Mode.Change(MODE.RETURN_MY_PAGE_INIT);
    });

    void OnCharaIconClickCallback(cCharaIconCtrl icon) => Take(COMMON_SE_OK, () =>
    {
        SVO.on_view_chara = new(icon.CharaVO!);
        m_SceneMovemode = SCENE_MOVEMODE_CHARACTER_INFO;
        m_Mode.Change(MODE.MOVE_CHARACTER_INFO_INIT);
    });

    void OnSortButtonCallback() => Take(COMMON_SE_SORT_DIALOG_OPEN, () => m_Mode.Change(MODE.SORT_DIALOG_OPEN_INIT));
    void OnSortDialogCancelButtonCallback() => Take(COMMON_SE_CANCEL, () => m_Mode.Change(MODE.SORT_DIALOG_CLOSE_INIT));

    void OnSortDialogConfirmButtonCallback() => Take(COMMON_SE_SORT_CONFIRM, () =>
    {
        CharaProxy.SaveCharaSortVO(SortableCharaListType.CHARAINFO);
        m_Mode.Change(MODE.SORT_DIALOG_CLOSE_INIT);
    });

    void SwitchOrder(int order)
    {
        if (m_ClickLock.IsOn)
            return;
        m_CharaListCtrl.GetCharaSortVO().m_SortOrderMode = order;
        OnSwicthSortOrderButtonCallback();
    }

    void OnSwicthSortOrderButtonCallback()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        CharaProxy.SaveCharaSortVO(SortableCharaListType.CHARAINFO);
        m_CharaListCtrl.Sort();
    }

    void Take(int sound, Action then)
    {
        if (!m_ClickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        then();
    }

    void Cover(MODE waiting)
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        m_Mode.Change(waiting);
    }

    void Leave(SQ next, MODE end)
    {
        DestroyScreen();
        m_Mode.Change(end);
        SA.m_SQManager.LoadAsync(next, null);
    }

    void DestroyScreen()
    {
        MemUtil.SafeDestroy(ref m_CharaListCtrl);
        MemUtil.SafeDestroy(ref m_CharaSortDialogCtrl);
        MemUtil.SafeDestroyGameObject(ref m_BGObject);
    }
}
