using static Tomoshibi.ArchiveChoice;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_ArchiveCtrl.MODE;

namespace Tomoshibi;

/// <summary>The archive: stories that were won are told again, songs and voices are heard, films are shown.</summary>
public sealed partial class SQ_ArchiveCtrl : Component
{
    public const string BGM_NAME = "bgm002001";
    const string ScreenName = "ArchiveUI_2-2-1";

    [Wired] Node m_BaseContainer = null!;
    [Wired] CommonDownloader m_CommonDownloader = null!;
    [Wired] MovieDownloader m_MovieDownloader = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    readonly ArchiveChoice choice = new();
    PageFrame<MODE> page = null!;
    ArchiveLists lists = null!;
    ArchiveStories stories = null!;
    ArchiveSounds sounds = null!;
    ArchiveFilms films = null!;
    ArchiveUI? m_ArchiveUI;

    public MODE CurrentMode => m_Mode.Now;
    public bool ClickLock => m_ClickLock.IsOn;

    public SQ_ArchiveCtrl() => m_Mode = new(ERROR_FINISH, HandleError);

    protected override void Awake()
    {
        page = new(m_Mode, m_ClickLock, CallbackHeaderBackButton, Release);
        lists = new(m_Mode, choice, () => m_ArchiveUI!);
        stories = new(m_Mode);
        sounds = new(m_ClickLock, (content, isPlay) =>
        {
            if (m_ArchiveUI != null)
                m_ArchiveUI.m_ArchiveContentListCtrl.ShowPlaying(content, isPlay);
        });
        films = new(m_Mode, m_CommonDownloader, m_MovieDownloader, () => m_ArchiveUI!, HandleError);
    }

    protected override void Start() => m_Mode.Change(START);

    protected override void OnDestroy()
    {
        page.End();
        QuestProxy.m_ArchiveCleardScenarioQuestListProxy.Reset();
        ResourceProxy.m_ArchiveContentsList.Reset();
    }

    void Release()
    {
        sounds.StopVoice();
        sounds.Forget();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.UnloadCharaSongBGM();
        ResourceUtil.UnLoadArchivePrefab();
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case START: Begin(); break;
            case ARCHIVE_QUEST_API_INIT:
                m_Mode.Call(ARCHIVE_QUEST_API_LOOP,
                    () => QuestProxy.ArchiveCleardScenarioQuestListCall((parts, events) =>
                        (choice.m_MainStoryList, choice.m_EventStoryList) = (parts, events)));
                break;
            case ARCHIVE_QUEST_API_LOOP: m_Mode.Await(QuestProxy.m_ArchiveCleardScenarioQuestListProxy, ARCHIVE_CONTENTS_LIST_API_INIT); break;
            case ARCHIVE_CONTENTS_LIST_API_INIT:
                m_Mode.Call(ARCHIVE_CONTENTS_LIST_API_LOOP, () => ResourceProxy.ArchiveContentsList(choice.GetContentsListAPICallback));
                break;
            case ARCHIVE_CONTENTS_LIST_API_LOOP: m_Mode.Await(ResourceProxy.m_ArchiveContentsList, UI_LOAD_INIT); break;

            case UI_LOAD_INIT: LoadScreen(); break;
            case DATA_LOAD_INIT: BuildScreen(); break;
            case DATA_LOAD_LOOP when m_ArchiveUI!.m_ArchiveBackGroundCtrl.IsFinishedLoad: m_Mode.Change(PART_LIST_SETUP_INIT); break;
            case PART_LIST_SETUP_INIT:
                m_ArchiveUI!.m_ArchivePartListCtrl.Init(choice.m_MainStoryList, CallbackPartListContent);
                m_Mode.Change(PART_LIST_SETUP_LOOP);
                break;
            case PART_LIST_SETUP_LOOP when m_ArchiveUI!.m_ArchivePartListCtrl.IsLoadCompleted: m_Mode.Change(PART_LIST_ERROR_DIALOG_LISTCHECK); break;
            case PART_LIST_ERROR_DIALOG_LISTCHECK:
                TellMissing(m_ArchiveUI!.m_ArchivePartListCtrl.ErrorUrlList, PART_LIST_ERROR_DIALOG_LOOP, EVENT_LIST_SETUP_INIT);
                break;
            case EVENT_LIST_SETUP_INIT:
                m_ArchiveUI!.m_ArchiveEventListCtrl.Init(choice.m_EventStoryList, CallbackEventListContent);
                m_Mode.Change(EVENT_LIST_SETUP_LOOP);
                break;
            case EVENT_LIST_SETUP_LOOP when m_ArchiveUI!.IsWebImageLoadCompleted:
                m_ArchiveUI.SetAllListCtrlActive(false);
                m_Mode.Change(EVENT_LIST_ERROR_DIALOG_LISTCHECK);
                break;
            case EVENT_LIST_ERROR_DIALOG_LISTCHECK:
                TellMissing(m_ArchiveUI!.m_ArchiveEventListCtrl.ErrorUrlList, EVENT_LIST_ERROR_DIALOG_LOOP, UI_OPEN_INIT);
                break;
            case UI_OPEN_INIT:
                page.Open();
                m_Mode.Change(UI_OPEN_LOOP);
                break;
            case UI_OPEN_LOOP when page.IsOpen: m_Mode.Change(OPEN_MAIN_LIST_INIT); break;

            case OPEN_MAIN_LIST_INIT:
                lists.OpenMain(Texts("ARCHIVE_MAIN_STORY", "ARCHIVE_EVENT_STORY", "ARCHIVE_MAIN_CATEGORY_SOUND", "ARCHIVE_MAIN_CATEGORY_MOVIE"),
                    CallbackMainListContent);
                break;
            case OPEN_MAIN_LIST_LOOP when m_ArchiveUI!.m_ArchiveMainListCtrl.IsOpen(): m_Mode.Change(CLICK_INIT); break;
            case CLOSE_MAIN_LIST_INIT: lists.CloseMain(); break;
            case CLOSE_MAIN_LIST_LOOP when m_ArchiveUI!.m_ArchiveMainListCtrl.IsClose(): lists.SetModeAfterMainListClosed(); break;
            case OPEN_PART_LIST_INIT: lists.OpenParts(); break;
            case OPEN_EVENT_LIST_INIT: lists.OpenEvents(); break;
            case OPEN_CHAPTER_LIST_INIT: lists.OpenChapters(); break;
            case OPEN_QUEST_LIST_INIT: lists.OpenQuests(); break;
            case OPEN_SOUND_LIST_INIT:
                lists.OpenSoundCategories(Texts("ARCHIVE_SOUND_SUB_CATEGORY_CHARA_SONG", "ARCHIVE_SOUND_SUB_CATEGORY_VOICE"), CallbackSoundCategoryListContent);
                break;
            case OPEN_CONTENT_LIST_INIT: lists.OpenContents(); break;
            case OPEN_PART_LIST_LOOP or OPEN_EVENT_LIST_LOOP or OPEN_CHAPTER_LIST_LOOP
                or OPEN_QUEST_LIST_LOOP or OPEN_SOUND_LIST_LOOP or OPEN_CONTENT_LIST_LOOP when lists.IsOpen():
                m_Mode.Change(CLICK_INIT);
                break;
            case CLOSE_PART_LIST_INIT or CLOSE_EVENT_LIST_INIT or CLOSE_CHAPTER_LIST_INIT or CLOSE_QUEST_LIST_INIT or CLOSE_SOUND_LIST_INIT:
                lists.Close();
                break;
            case CLOSE_CONTENT_LIST_INIT: lists.CloseContents(); break;
            case CLOSE_PART_LIST_LOOP when lists.IsClosed(): lists.SetModeAfterPartListClosed(); break;
            case CLOSE_EVENT_LIST_LOOP when lists.IsClosed(): lists.SetModeAfterEventListClosed(); break;
            case CLOSE_CHAPTER_LIST_LOOP when lists.IsClosed(): lists.SetModeAfterChapterListClosed(); break;
            case CLOSE_QUEST_LIST_LOOP when lists.IsClosed(): lists.SetModeAfterQuestListClosed(); break;
            case CLOSE_SOUND_LIST_LOOP when lists.IsClosed(): lists.SetModeAfterSoundListClosed(); break;
            case CLOSE_CONTENT_LIST_LOOP when lists.IsClosed(): lists.SetModeAfterContentListClosed(); break;

            case MOVIE_FADE_IN_INIT or MOVIE_FADE_OUT_INIT: page.Cover(m_Mode.Now + 1); break;
            case MOVIE_FADE_IN_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): films.Play(); break;
            case MOVIE_PLAY_PREPARE_WAIT when films.IsStarted: m_Mode.Change(MOVIE_PLAY_LOOP); break;
            case MOVIE_PLAY_LOOP when films.IsEnd: m_Mode.Change(MOVIE_FADE_OUT_INIT); break;
            case MOVIE_FADE_OUT_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): films.End(); break;
            case MOVIE_DOWNLOAD_GUIDE_DIALOG_INIT: films.AskToDownload(); break;
            case MOVIE_DOWNLOAD_INIT: films.Download(); break;
            case MOVIE_DOWNLOAD_FINISH_INIT: m_Mode.Change(MOVIE_FADE_IN_INIT); break;

            case ADVENTURE_PART_INIT when SA.m_ChangeViewLoadingCtrl.IsOpen(): stories.Load(); break;
            case ADVENTURE_PART_WAIT: stories.Begin(); break;
            case ADVENTURE_PART_LOOP when CoveredStory.IsOver: stories.Cover(); break;
            case ADVENTURE_FINISH when SA.m_ChangeViewLoadingCtrl.IsOpen(): stories.End(); break;

            case CLICK_INIT: page.Listen(CLICK_LOOP); break;
            case CLOSE_INIT: page.Cover(CLOSE_LOOP); break;
            case CLOSE_LOOP when page.IsCovered: page.GoTo(SQ.MY_PAGE, RETURN_MY_PAGE); break;
        }
        sounds.Watch();
    }

    void Begin()
    {
        page.Enter();
        m_Mode.Change(ARCHIVE_QUEST_API_INIT);
    }

    void LoadScreen()
    {
        m_Mode.Change(UI_LOAD_LOOP);
        ResourceUtil.LoadArchivePrefab(ScreenName, (_, template) =>
        {
            // The scene may be gone by now.
            if (this == null)
                return;
            if (template == null)
            {
                HandleError(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
                return;
            }
            m_ArchiveUI = Node.Copy(template, m_BaseContainer).Get<ArchiveUI>()!;
            if (SVO.IsIphoneX())
                m_ArchiveUI.m_BGLayer.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
            m_Mode.Changed += _ => m_ArchiveUI.m_ClickLockObject.Active = m_ClickLock.IsOn;
            m_ArchiveUI.SetAllListCtrlActive(true);
            m_Mode.Change(DATA_LOAD_INIT);
        });
    }

    void BuildScreen()
    {
        m_ArchiveUI!.m_ArchiveBackGroundCtrl.Init();
        page.ShowHeader(m_ArchiveUI.m_HeaderLayer, "ARCHIVE_TITLE");
        m_ArchiveUI.m_ArchiveChapterListCtrl.SetClickCallback(CallbackChapterListContent);
        m_ArchiveUI.m_ArchiveQuestListCtrl.SetClickCallback(CallbackQuestListContent);
        m_ArchiveUI.m_ArchiveContentListCtrl.SetClickCallback(CallbackMediaContent);
        PlayArchiveMusic();
        m_Mode.Change(DATA_LOAD_LOOP);
    }

    /// <summary>Goes on where it plays already.</summary>
    public static void PlayArchiveMusic()
    {
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
    }

    static List<string> Texts(params string[] keys) => [.. keys.Select(static key => text_mast_Proxy.Get_string(key))];

    void CallbackMainListContent(int type) => page.Take(COMMON_SE_OK, () =>
    {
        choice.m_SelectMainListType = type;
        m_Mode.Change(CLOSE_MAIN_LIST_INIT);
    });

    void CallbackSoundCategoryListContent(int type) => page.Take(COMMON_SE_OK, () =>
    {
        (choice.m_SelectMainListType, choice.m_SelectSubListType) = (MAIN_LIST_TYPE_SOUND, type);
        m_Mode.Change(CLOSE_SOUND_LIST_INIT);
    });

    void CallbackPartListContent(ArchivePartVO part) => page.Take(COMMON_SE_OK, () =>
    {
        choice.m_SelectPartVO = part;
        m_Mode.Change(CLOSE_PART_LIST_INIT);
    });

    void CallbackEventListContent(ArchiveEventVO happening) => page.Take(COMMON_SE_OK, () =>
    {
        choice.m_SelectEventVO = happening;
        m_Mode.Change(CLOSE_EVENT_LIST_INIT);
    });

    void CallbackChapterListContent(ArchiveChapterVO chapter) => page.Take(COMMON_SE_OK, () =>
    {
        choice.m_SelectChapterVO = chapter;
        m_Mode.Change(CLOSE_CHAPTER_LIST_INIT);
    });

    void CallbackQuestListContent(ArchiveQuestVO quest) => page.Take(COMMON_SE_OK, () => stories.Choose(quest));

    void CallbackMediaContent(ArchiveContentCtrl content)
    {
        if (m_ClickLock.IsOn)
            return;
        if (content.ContentVO.IsSoundContent)
            sounds.SoundPlay(content.ContentVO);
        else if (content.ContentVO.IsMovieContent)
        {
            m_ClickLock.Take();
            films.Choose(content.ContentVO);
        }
    }

    void CallbackHeaderBackButton() => page.Take(COMMON_SE_CANCEL, () =>
    {
        if (lists.IsSoundCategoryShown)
            sounds.LeaveList();
        m_Mode.Change(lists.Back);
    });

    /// <summary>
    /// Only what "try again" can cure is asked again; without its lists the archive is left. Once they are there, the player goes on where he was.
    /// </summary>
    void HandleError(string responceCode)
    {
        SA.m_APILoadingCtrl.CloseRq();
        if (m_ArchiveUI != null)
            m_Mode.HandleError(responceCode, CLICK_INIT);
        else
            m_Mode.HandleError(responceCode, m_Mode.Recover, () => m_Mode.Change(CLOSE_INIT));
    }

    /// <summary>One picture after the other that could not be had.</summary>
    void TellMissing(List<string> addresses, MODE waiting, MODE next)
    {
        var check = m_Mode.Now;
        m_Mode.Change(addresses.Count == 0 ? next : waiting);
        if (addresses.Count > 0)
            SA.m_APIErrorDialogCtrl.TellNextMissing(addresses, () => m_Mode.Change(check));
    }
}
