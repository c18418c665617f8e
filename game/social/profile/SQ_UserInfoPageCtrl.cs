/*
 * Runs the profile page, for the player himself or for another user, as a state machine that
 * Update drives. Run settles whose page it is, and IsOwn then picks the path: the own page also
 * loads the character list, while both ask for the player's data, texts and record before
 * BuildScreen. Texts, following and the choice of favorites are left to helpers that share m_Mode,
 * and Update passes their modes on to them. A page opened on top of another scene gives way and
 * reports through the callback, otherwise Leave goes to another scene.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The travel notebook: the player's own, or somebody else's on top of the page that opened it.</summary>
public sealed partial class SQ_UserInfoPageCtrl : Component
{
    public const string BGM_NAME = "bgm002001";
    /// <summary>
    /// Stands in SVO.m_TargetUserId when no particular player was asked for. OnDestroy puts it
    /// back, so the next page doesn't open with the last player.
    /// </summary>
    const long Nobody = -1;
    static readonly Vector3 longScreenScale = new(0.93f);

    [Wired] Node m_HeaderLayer = null!, m_CharaListParent = null!, m_DialogParent = null!, m_UserInfoCenterArea = null!, m_BGTransform = null!;
    [Wired] UserInfoPageDialog m_UserInfoPageCtrl = null!;
    [Wired] UserInfoFavoriteDialogCtrl m_UserInfoFavoriteDialogCtrl = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    PageFrame<MODE> page = null!;
    UserInfoFavoriteChoice choice = null!;
    UserInfoTexts texts = null!;
    UserInfoFollowing following = null!;
    Action<bool>? m_OnBackKeyCallback;
    /// <summary>
    /// Leave hands it to page.GoTo, and AWARD_LIST_LOOP makes it choose the title list. A page on
    /// top of another scene leaves without looking at it.
    /// </summary>
    MODE m_AfterCloseMode = MODE.MY_PAGE_LOOP;
    long m_TargetUserID;
    string m_UserGlimmetProfileText = "";
    /// <summary>The player was told what is wrong and can go on here; before, there is nothing to see.</summary>
    bool isBuilt;

    public SQ_UserInfoPageCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    public static SQ_UserInfoPageCtrl? Instance { get; private set; }

    /// <summary>
    /// Holds only after Run has set m_TargetUserID. The steps ask it anew each time, so the id must
    /// not change while a page is loading.
    /// </summary>
    bool IsOwn => m_TargetUserID == SVO.user_data.user_id;
    string? AwardId => IsOwn ? SVO.user_data.award_id : SVO.friend_data.award_id;

    protected override void Awake()
    {
        Instance = this;
        if (SVO.IsIphoneX())
            m_UserInfoCenterArea.LocalScale = longScreenScale;
        // The lambda reads choice when it is called. The field is still null here, as the choice
        // itself needs the page and is made on the next line.
        page = new(m_Mode, m_ClickLock, OnReturnButtonCallback, () => choice.Clear());
        choice = new(m_Mode, m_ClickLock, page, m_UserInfoPageCtrl, m_UserInfoFavoriteDialogCtrl);
        texts = new(m_Mode, m_ClickLock, m_UserInfoPageCtrl);
        following = new(m_Mode, page, m_UserInfoPageCtrl);
    }

    protected override void Start() => Run(SVO.m_TargetUserId);

    protected override void OnDestroy()
    {
        page.End();
        SVO.m_TargetUserId = Nobody;
        SVO.m_IsSceneAdditive = false;
        // Another page may have taken the place in the meantime, and its entry must survive the
        // end of this one.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    public void Run(long userId)
    {
        if (SVO.m_TargetUserId == Nobody)
            SA.m_HadoopLogManager.Add("USER_INFO");
        // The argument goes first, then the shared target, then the player himself. Run(42) shows
        // 42 whatever the shared target is; Run(-1) shows 7 if that is 7, and the player's own
        // page if it is -1 too.
        m_TargetUserID = userId != Nobody ? userId : SVO.m_TargetUserId != Nobody ? SVO.m_TargetUserId : SVO.user_data.user_id;
        m_Mode.Change(MODE.START);
    }

    public void ModeChange(MODE mode) => m_Mode.Change(mode);
    public void AfterCloseModeChange(MODE mode) => m_AfterCloseMode = mode;
    /// <summary>
    /// MY_PAGE_LOOP counts as closed as well, since it is the mode that Leave passes on when the
    /// player goes back to his own main page.
    /// </summary>
    public bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.MY_PAGE_LOOP;

    /// <summary>For the scene below: told when the player leaves, and whether he followed or blocked somebody here. The page unloads itself.</summary>
    public void SetBackKeyCallback(Action<bool>? callback) => m_OnBackKeyCallback = callback;

    public void CloseRq()
    {
        // Goes straight to CLOSE_INIT and past GoBack, so the page closes even when the record is
        // open, where the return button would first turn back.
        m_ClickLock.IsOn = true;
        m_AfterCloseMode = MODE.CLOSE;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.CHARA_LIST_API_INIT: m_Mode.Call(MODE.CHARA_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.CHARA_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, MODE.LOAD_USER_DATA_INIT); break;
            case MODE.LOAD_USER_DATA_INIT: m_Mode.Call(MODE.LOAD_USER_DATA_LOOP, AskForPlayer, MODE.BACK_KEY_INIT); break;
            case MODE.LOAD_USER_DATA_LOOP:
                // Must wait for the same request that AskForPlayer sent, so both choose by IsOwn.
                m_Mode.Await(IsOwn ? MemberProxy.m_GetUserData : MemberProxy.m_GetFriendData, MODE.LOAD_GLIMMET_USERDATA_INIT);
                break;
            case MODE.LOAD_GLIMMET_USERDATA_INIT: AskForTexts(); break;
            case MODE.LOAD_RECORD_INIT:
                m_Mode.Call(MODE.LOAD_RECORD_LOOP, () => MemberProxy.GetMemberRecordData(IsOwn ? MemberProxy.Self : m_TargetUserID), MODE.BACK_KEY_INIT);
                break;
            case MODE.LOAD_RECORD_LOOP: m_Mode.Await(MemberProxy.m_MemberRecordData, MODE.UI_CREATE_INIT); break;
            case MODE.UI_CREATE_INIT: BuildScreen(); break;
            // FinishScreen calls choice.Build, which needs both loaded controls. On another
            // player's page choice.Load isn't called, so waiting for IsLoaded there would never
            // end.
            case MODE.UI_CREATE_LOOP when m_UserInfoPageCtrl.IsFinishAwardIconLoad && (!IsOwn || choice.IsLoaded): FinishScreen(); break;
            case MODE.BASIC_WINDOW_OPEN_INIT:
                page.Open();
                m_Mode.Change(MODE.BASIC_WINDOW_OPEN_LOOP);
                break;
            case MODE.BASIC_WINDOW_OPEN_LOOP when page.IsOpen: m_Mode.Change(MODE.CLICK_INIT); break;

            case MODE.RECORD_INIT:
                m_UserInfoPageCtrl.InfoDetailUIOpenRq();
                m_Mode.Change(MODE.RECORD_LOOP);
                break;
            case MODE.RECORD_LOOP or MODE.BACK_KEY_LOOP when !m_UserInfoPageCtrl.IsAnimation: m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.CLICK_INIT: page.Listen(MODE.CLICK_LOOP); break;
            case MODE.BACK_KEY_INIT: GoBack(); break;
            case MODE.CLOSE_INIT:
                // The sort order belongs to the list of favorites, which only the own page offers.
                if (IsOwn)
                    UserInfoFavoriteChoice.Save();
                page.Cover(MODE.CLOSE_LOOP);
                break;
            case MODE.CLOSE_LOOP when page.IsCovered: Leave(); break;

            // The two ranges follow the order in which MODE declares its values. A value added or
            // moved between their ends goes to that helper, so keep the order in mind when
            // changing the enum.
            case >= MODE.CHECK_VALIDATE_TEXT_INIT and <= MODE.SET_PROFILE_API_LOOP: texts.Step(); break;
            case >= MODE.FOLLOW_API_INIT and <= MODE.UNBLOCK_API_LOOP: following.Step(); break;
            // The remaining modes land here too, CLICK_LOOP among them. The choice does nothing
            // for a mode that it doesn't list.
            default: choice.Step(); break;
        }
    }

    /// <summary>Only "try again" repeats a call. Whoever is refused before there is anything to see goes back.</summary>
    public void HandleError(string code)
    {
        if (code != "errors.follow.blocked")
        {
            m_Mode.HandleError(code, m_Mode.Recover, () => m_Mode.Change(isBuilt ? MODE.CLICK_INIT : MODE.BACK_KEY_INIT));
            return;
        }
        // A block gets its own message instead of the general handling. The mode leaves the call's
        // step first, and the message's button then makes the page listen again.
        m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, text_mast_Proxy.Get_string("TEXT_ERROR"), text_mast_Proxy.Get_string("FOLLOW_BLOCKED_MESSAGE"),
            center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE, () => m_Mode.Change(MODE.CLICK_INIT)));
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }

    void Begin()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        page.Enter(m_BGTransform);
        if (!IsOwn)
        {
            // Somebody else's page has no favorites to choose, so it skips the character list.
            m_Mode.Change(MODE.LOAD_USER_DATA_INIT);
            return;
        }
        // AskForTexts reads the player's words through this reference, so it must be set before
        // that step.
        SVO.m_UserInfoPageData = SVO.user_data;
        CharaProxy.LoadCharaSortVO(SortableCharaListType.FAVORITE);
        m_Mode.Change(MODE.CHARA_LIST_API_INIT);
    }

    void AskForPlayer()
    {
        if (IsOwn)
            MemberProxy.GetUserData();
        else
            MemberProxy.GetFriendData(m_TargetUserID);
    }

    /// <summary>Name and words as the platform keeps them.</summary>
    void AskForTexts()
    {
        // Set by hand, as Ask is given no such mode here. HandleError passes it on when the
        // request fails.
        m_Mode.Recover = MODE.BACK_KEY_INIT;
        if (IsOwn)
            m_Mode.Ask(MODE.LOAD_GLIMMET_USERDATA_WAIT, GlimmetAPIProxy.LoadPlayerData, answer =>
            {
                texts.Take(answer);
                m_UserGlimmetProfileText = SVO.m_UserInfoPageData.user_profile;
                m_Mode.Change(MODE.LOAD_RECORD_INIT);
            });
        else
            m_Mode.Ask(MODE.LOAD_GLIMMET_USERDATA_WAIT, (answered, refused) => GlimmetAPIProxy.GetPlayerData([m_TargetUserID], answered, refused), answer =>
            {
                // The platform's words go first. If WordsOf finds none, those from friend_data are
                // shown, which LOAD_USER_DATA has asked for before.
                m_UserGlimmetProfileText = WordsOf(answer) ?? SVO.friend_data.user_profile;
                m_Mode.Change(MODE.LOAD_RECORD_INIT);
            });
    }

    /// <summary>Null for a player whom the platform doesn't know, or who has written nothing there.</summary>
    static string? WordsOf(Dictionary<string, object?> answer) =>
        DictionaryUtil.GetObjects(answer, "players").FirstOrDefault() is { } player
        && DictionaryUtil.GetDictionary(player, "player_data") is { } data
        && DictionaryUtil.GetDictionary(data, "base") is { } written
        && DictionaryUtil.GetString(written, "player_profile") is var words && !words.IsNullOrNullStringOrEmpty() ? words : null;

    void BuildScreen()
    {
        // From here on a failed call leads back to CLICK_INIT instead of closing the page.
        isBuilt = true;
        var dialog = m_UserInfoPageCtrl;
        page.ShowHeader(m_HeaderLayer, "USER_INFO_TITLE");
        dialog.Create(m_TargetUserID, m_UserGlimmetProfileText, null, SVO.m_EnableFollowAndBlock);
        dialog.ShowMemberRecordData(SVO.m_MemberRecord);
        dialog.MakeAwardIcon(AwardId, OnFinishedAwardIconLoad);
        dialog.AwardListButton.Node.Active = IsOwn;
        dialog.RecordButton.SetOnPointerClickCallback(() => page.Take(COMMON_SE_OK, () =>
        {
            SA.m_HadoopLogManager.Add("USER_INFO_CLICK_RECORD");
            m_Mode.Change(MODE.RECORD_INIT);
        }));
        dialog.AwardListButton.SetOnPointerClickCallback(() => page.Take(COMMON_SE_OK, () =>
        {
            // The button goes to CLOSE_INIT directly. By way of BACK_KEY_INIT, GoBack would
            // overwrite this mode and the title list wouldn't open.
            m_AfterCloseMode = MODE.AWARD_LIST_LOOP;
            m_Mode.Change(MODE.CLOSE_INIT);
        }));
        // Whoever comes back from his titles left from the record.
        dialog.SetPage(IsOwn && SA.m_SQManager.PreviousSQ == SQ.AWARD_LIST
            ? UserInfoPageDialog.PageType.USER_INFO_DETAIL : UserInfoPageDialog.PageType.USER_INFO);
        SVO.m_IsAwardListToBackKey = false;
        if (IsOwn)
        {
            texts.Listen();
            choice.Load(m_CharaListParent, m_DialogParent);
        }
        else
            following.Listen();
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    public void OnFinishedAwardIconLoad(Sprite? sprite, string awardId)
    {
        // Drops a picture that comes for a title other than the one now worn by the shown player.
        if (this == null || awardId != AwardId)
            return;
        m_UserInfoPageCtrl.AwardIconImage.Sprite = sprite;
        m_UserInfoPageCtrl.AwardIconImage.Enabled = sprite is not null;
        // Set without a picture too, because UI_CREATE_LOOP waits for it and a missing picture
        // would otherwise hold up the page.
        m_UserInfoPageCtrl.IsFinishAwardIconLoad = true;
    }

    void FinishScreen()
    {
        if (IsOwn)
            choice.Build();
        // Music that is already playing goes on instead of starting over.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        m_Mode.Change(MODE.BASIC_WINDOW_OPEN_INIT);
    }

    /// <summary>
    /// With the character list open, the button closes only the list and returns to the notebook.
    /// </summary>
    void OnReturnButtonCallback() => page.Take(COMMON_SE_CANCEL, () => m_Mode.Change(choice.IsShown ? MODE.CHARA_LIST_CLOSE_INIT : MODE.BACK_KEY_INIT));

    void GoBack()
    {
        // Going back takes two presses from the record: the first turns to the front page, the
        // second closes. A page that isn't built has nothing to turn and closes at once.
        if (isBuilt && !m_UserInfoPageCtrl.IsUserInfo)
        {
            m_UserInfoPageCtrl.InfoUIOpenRq();
            m_Mode.Change(MODE.BACK_KEY_LOOP);
            return;
        }
        m_AfterCloseMode = SVO.m_IsSceneAdditive ? MODE.CLOSE : MODE.MY_PAGE_LOOP;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    void Leave()
    {
        if (!SVO.m_IsSceneAdditive)
        {
            page.GoTo(m_AfterCloseMode == MODE.AWARD_LIST_LOOP ? SQ.AWARD_LIST : SQ.MY_PAGE, m_AfterCloseMode);
            return;
        }
        page.GiveWay(SQ.USER_INFO, MODE.CLOSE);
        // Only a page on top of another scene reports back, after it has given way.
        m_OnBackKeyCallback?.Invoke(following.m_IsStateChanged);
    }
}
