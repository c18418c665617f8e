/*
 * Runs the whole visit as a chain of modes. Update looks at m_Mode once a frame: an INIT mode
 * starts a step and moves on, a LOOP mode polls or waits for a callback. ChooseRoad picks the
 * packs, the full download or the quiet check of single files, and the roads join before the
 * sounds are loaded. Errors that can be tried again return to their waiting mode; the others end
 * at the title through ERROR_FINISH.
 */
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// Stands between the log-in and the home page: brings the device's content up to date, loads all tables and goes on. A device that has everything
/// passes behind the curtain; the screen opens only when there is something to fetch. Left at any point, the next visit goes on from there.
/// </summary>
public sealed partial class SQ_DataLoadCtrl : Component
{
    const string BGM_NAME = "bgm000001";
    const int DOWNLOAD_CAPACITY_NOTATION_DIALOG_FONT_SIZE = 35;

    /// <summary>Where each step ends on the bar, in percent.</summary>
    const float PERCENTAGE_ZIP_DL = 70f, PERCENTAGE_UNZIP = 85f, PERCENTAGE_ASSET_INFO_DL = 88f, PERCENTAGE_LOAD_ALL = 89f, PERCENTAGE_LOAD_ALL2 = 70f,
        PERCENTAGE_SOUND = 90f, PERCENTAGE_MOVIE = 98f, PERCENTAGE_MASTER_LOAD = 99f, PERCENTAGE_RESOURCE_LOAD = 100f;

    [Wired] CommonDownloader m_CommonDownloader = null!;
    [Wired] ZipListDownloader m_ZipListDownloader = null!;
    [Wired] ZipDownloader m_ZipDownloader = null!;
    [Wired] ZipExtractor m_ZipExtractor = null!;
    [Wired] ZipAssetListDownloader m_ZipAssetListDownloader = null!;
    [Wired] ZipAssetInfoDownloader m_ZipAssetInfoDownloader = null!;
    [Wired] MovieDownloader m_MovieDownloader = null!;
    [Wired] DataLoadProcessBarCtrl m_DataLoadProcessBarCtrl = null!;
    [Wired] PictureBookCtrl m_PictureBook = null!;
    [Wired] ButtonCtrl m_TapToStart = null!;
    [Wired] Node m_BackgroundObject = null!;

    readonly ZipDownloadStatus m_ZipDownloadStatus = new();
    /// <summary>
    /// The one place that says which step is on; callbacks steer the visit only by changing it.
    /// </summary>
    readonly SceneModes<MODE> m_Mode;
    MoviePlayerCtrl? m_MoviePlayer;
    /// <summary>
    /// The log-in bonus comes next unless CancelZipDownloadCallback sends the player back to the
    /// settings.
    /// </summary>
    SQ m_NextSQ = SQ.LOGIN_BONUS;

    /// <summary>
    /// Read afresh from the user data at each call, so a step reported on this screen counts as
    /// soon as the data holds it.
    /// </summary>
    static int TutorialStep => SVO.user_data.ProgressOf(TutorialManager.CATEGORY.BATTLE);

    /// <summary>
    /// The status holds a single value, so this and the next property are never both true; code
    /// that accepts either has to ask for both.
    /// </summary>
    bool IsFinishedZipDownload => m_ZipDownloadStatus.Get() == ZipDownloadStatus.STATUS_DOWNLOAD_FINISHED;
    bool IsFinishedZipDownloadFromTotalDownload => m_ZipDownloadStatus.Get() == ZipDownloadStatus.STATUS_TOTAL_DOWNLOAD_FINISHED;
    /// <summary>The player has asked for everything at once.</summary>
    static bool IsPreviousSQFromSetting => SA.m_SQManager.PreviousSQ == SQ.SETTING;
    static bool IsNeedDownloadAssetOrSoundResource => SA.m_AssetBundleManager.mfGetQueuesCount() > 0 || SA.m_Adx2Installer.GetInstallListCount() > 0;

    /// <summary>
    /// An error that m_Mode passes to this callback is told without a detail and ends at the title.
    /// </summary>
    public SQ_DataLoadCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, code => HandleError(code, ""));

    protected override void Start()
    {
        FPSManager.Set(FPSManager.MODE.LOADING);
        // Update does the work from here on, beginning with Begin in START.
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("DATA_LOAD_START");
        IsPermissionDenied = false;
        m_TapToStart.SetInteractive(false);
        m_TapToStart.SetOnPointerClickCallback(TapToStart, Text("DATA_DOWNLOAD_FINISH_BUTTON"));
        // The button stays hidden and dead until OfferStart wakes it.
        m_TapToStart.Node.Active = false;
    }

    protected override void OnDestroy()
    {
        // The visit can end while the movie plays, before EndMovie has removed the player.
        if (m_MoviePlayer != null)
            Destroy(m_MoviePlayer.Node);
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    protected override void Update()
    {
        // A mode without a case, or one whose condition is not met, does nothing this frame. A
        // step called from an INIT mode has to change the mode, or it would start again in the
        // next frame.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.ZIP_ASSET_CLEAR_CHECK_INIT: ChooseRoad(); break;
            case MODE.UI_LOAD_INIT: BeginScreen(MODE.UI_OPEN_INIT); break;
            case MODE.UI_OPEN_INIT: OpenScreen(MODE.UI_OPEN_LOOP); break;
            case MODE.UI_OPEN_LOOP when m_DataLoadProcessBarCtrl.IsOpen(): GoOnFromScreen(IsFinishedZipDownload); break;
            // The same screen as above with modes of its own, so that GoOnFromScreen is given the
            // status of the full download and not that of the main packs.
            case MODE.UI_TOTAL_DOWNLOAD_LOAD_INIT: BeginScreen(MODE.UI_TOTAL_DOWNLOAD_OPEN_INIT); break;
            case MODE.UI_TOTAL_DOWNLOAD_OPEN_INIT: OpenScreen(MODE.UI_TOTAL_DOWNLOAD_OPEN_LOOP); break;
            case MODE.UI_TOTAL_DOWNLOAD_OPEN_LOOP when m_DataLoadProcessBarCtrl.IsOpen(): GoOnFromScreen(IsFinishedZipDownloadFromTotalDownload); break;

            case MODE.ZIP_DOWNLOAD_CHECK_INIT: FetchPackList(); break;
            case MODE.PERMISSION_CHECK_INIT: CheckPermission(); break;
            case MODE.PERMISSION_DESCRIPTION_INIT: ExplainPermission(); break;
            case MODE.OUTGAME_CHARA_VOICE_SIZE_CHECK_INIT: FindVoices(); break;
            case MODE.OUTGAME_CHARA_VOICE_SIZE_CHECK_END: m_Mode.Change(MODE.FREE_SIZE_CHECK_INIT); break;
            case MODE.FREE_SIZE_CHECK_INIT: CheckFreeSize(); break;
            case MODE.ZIP_DOWNLOAD_INIT: FetchPacks(); break;
            case MODE.ZIP_DOWNLOAD_LOOP: m_DataLoadProcessBarCtrl.SetProgress(m_ZipDownloader.GetProgress()); break;
            case MODE.OUTGAME_CHARA_VOICE_INSTALL_INIT: InstallVoices(); break;
            case MODE.OUTGAME_CHARA_VOICE_INSTALL_LOOP: ShowVoiceProgress(); break;
            case MODE.OUTGAME_CHARA_VOICE_INSTALL_END: m_Mode.Change(MODE.ZIP_EXTRACT_INIT); break;
            case MODE.ZIP_EXTRACT_INIT: UnpackAll(); break;
            case MODE.ZIP_EXTRACT_LOOP: m_DataLoadProcessBarCtrl.SetProgress(m_ZipExtractor.GetProgress()); break;
            // Goes back to the pack list without passing GoOnFromScreen, which would set the count
            // to 0 again.
            case MODE.ZIP_EXTRACT_RETRY: m_ZipRetryCount++; m_Mode.Change(MODE.ZIP_DOWNLOAD_CHECK_INIT); break;
            case MODE.ZIP_EXTRACT_TITLE: m_Mode.Change(MODE.ERROR_FINISH); break;
            case MODE.JSON_DOWNLOAD_ASSET_INFO_LIST_INIT: FetchListNames(); break;
            case MODE.JSON_DOWNLOAD_ASSET_ONE_INFO_INIT: FetchLists(); break;

            case MODE.ASSETBUNDLEMANEGER_CHECK_LIST_INIT: CheckBundles(); break;
            case MODE.ASSETBUNDLEMANEGER_CHECK_LIST_LOOP when SA.m_AssetBundleManager.mfIsStandby(): m_Mode.Change(MODE.EXTERNAL_SOUND_CHECK_LIST_INIT); break;
            case MODE.EXTERNAL_SOUND_CHECK_LIST_INIT: CheckSounds(); break;
            case MODE.DOWNLOAD_ASSET_SIZE_SHOW_DIALOG_INIT: AskForDifference(); break;
            case MODE.ASSETBUNDLEMANEGER_LOADALL_INIT: FetchBundles(); break;
            case MODE.ASSETBUNDLEMANEGER_LOADALL_LOOP: AwaitBundles(); break;
            case MODE.EXTERNAL_SOUND_INSTALL_INIT: InstallSounds(); break;
            case MODE.EXTERNAL_SOUND_INSTALL_LOOP:
                m_DataLoadProcessBarCtrl.SetProgress(SA.m_Adx2Installer.GetCurrentInstallCount(), SA.m_Adx2Installer.GetMaxInstallCount());
                break;
            case MODE.EXTERNAL_SOUND_INSTALL_END: LoadSounds(); break;

            case MODE.LOADING_COMIC_IMAGE_API_INIT: AskForComics(); break;
            // Await looks after the request that AskForComics sent and leads on to the download.
            case MODE.LOADING_COMIC_IMAGE_API_LOOP: m_Mode.Await(ResourceProxy.m_LoadingImageList, MODE.LOADING_COMIC_IMAGE_DOWNLOAD_INIT); break;
            case MODE.LOADING_COMIC_IMAGE_DOWNLOAD_INIT: FetchComics(); break;
            case MODE.LOADING_COMIC_IMAGE_DOWNLOAD_LOOP: AwaitComics(); break;
            case MODE.LOADING_COMIC_IMAGE_ERROR_DIALOG_LISTCHECK:
                // Asked again after each dialog about a missing picture; only an empty list lets
                // the movie step begin.
                m_Mode.Change(SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.ErrorUrlList.Count == 0
                    ? MODE.MOVIE_DOWNLOAD_INIT : MODE.LOADING_COMIC_IMAGE_ERROR_DIALOG_OPEN);
                break;
            case MODE.LOADING_COMIC_IMAGE_ERROR_DIALOG_OPEN: TellMissingComic(); break;
            case MODE.MOVIE_DOWNLOAD_INIT: FetchMovie(); break;
            case MODE.MOVIE_DOWNLOAD_LOOP: m_DataLoadProcessBarCtrl.SetProgress(m_MovieDownloader.GetProgress()); break;
            case MODE.EXCELMASTER_LOADALL_INIT: LoadTables(); break;
            case MODE.EXCELMASTER_LOADALL_LOOP: AwaitTables(); break;
            case MODE.RESIDENT_RESOURCE_LOAD_INIT: LoadResidents(); break;
            case MODE.RESIDENT_RESOURCE_LOAD_LOOP: AwaitResidents(); break;
            case MODE.BUTTON_WAIT_INIT: OfferStart(); break;

            // Step 28 goes straight to closing; step 27 still has the movie before it.
            case MODE.MOVIE_TUTORIAL_PROGRESS_CHECK: m_Mode.Change(TutorialStep > MovieStep ? MODE.CLOSE_WAIT_INIT : MODE.MOVIE_FADE_IN); break;
            case MODE.MOVIE_FADE_IN: BeginMovie(); break;
            case MODE.MOVIE_PLAY_INIT: PlayMovie(); break;
            // The player is surely set, because PlayMovie fills the field before it changes to
            // this mode.
            case MODE.MOVIE_PLAY_PREPARE_WAIT when m_MoviePlayer!.IsStarted():
                SA.m_ChangeViewLoadingCtrl.CloseRq(null);
                m_Mode.Change(MODE.MOVIE_PLAY_LOOP);
                break;
            case MODE.MOVIE_PLAY_LOOP when m_MoviePlayer!.IsEnd():
                SA.m_ChangeViewLoadingCtrl.OpenRq(null);
                m_Mode.Change(MODE.MOVIE_FADE_OUT);
                break;
            case MODE.MOVIE_FADE_OUT when SA.m_ChangeViewLoadingCtrl.IsOpen(): EndMovie(); break;
            case MODE.TUTORIAL_PROGRESS_API_INIT: ReportProgress(); break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP:
                // Before the first lesson the report brings the step to 27, and the screen opens
                // for the download. After the movie the step has moved on and the screen closes.
                m_Mode.Await(MemberProxy.m_TutorialProgress, () => m_Mode.Change(TutorialStep == MovieStep ? MODE.UI_LOAD_INIT : MODE.CLOSE_WAIT_INIT));
                break;

            case MODE.CLOSE_WAIT_INIT: CloseScreen(); break;
            case MODE.CLOSE_WAIT_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): m_Mode.Change(MODE.FINISH); break;
            case MODE.FINISH: GoToNextScene(); break;
            case MODE.ERROR_FINISH: ReturnTitle(); break;
        }
    }

    void Begin()
    {
        var background = ResourceUtil.LoadCommonBGPrefab();
        // There may be no common background; the screen then goes on without one.
        if (background != null)
            background.SetParent(m_BackgroundObject, keepWorldPlace: false);
        SA.m_HeaderCtrl.SetActiveUiObject(false);
        SA.m_HeaderCtrl.SetActiveCommonObject(false);
        m_Mode.Change(MODE.ZIP_ASSET_CLEAR_CHECK_INIT);
    }

    void ChooseRoad()
    {
        SVO.prevFileListName = SVO.fileListName;
        m_DataLoadProcessBarCtrl.ResetBar();
        ShowStatus("DATA_DOWNLOADING_MESSAGE");
        // Comes before the status is read below, so that the road is chosen after any clearing.
        CheckAssetClear();
        // A player before step 27 starts with empty content and has the step reported first.
        // Otherwise an unfinished device opens the screen for the packs, a visit from the settings
        // without the full content opens the one for everything, and a finished device checks its
        // single files behind the curtain.
        if (TutorialStep < MovieStep)
        {
            ClearContent();
            m_Mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT);
        }
        else if (!IsFinishedZipDownload && !IsFinishedZipDownloadFromTotalDownload && !IsPreviousSQFromSetting)
            m_Mode.Change(MODE.UI_LOAD_INIT);
        else if (!IsFinishedZipDownloadFromTotalDownload && IsPreviousSQFromSetting)
            m_Mode.Change(MODE.UI_TOTAL_DOWNLOAD_LOAD_INIT);
        else
            m_Mode.Change(MODE.ASSETBUNDLEMANEGER_CHECK_LIST_INIT);
    }

    /// <summary>The server can ask for a fresh start with a new content version.</summary>
    void CheckAssetClear()
    {
        var stored = AssetBundleManager.mfLoadAssetBundleListJsonByLocal(AssetBundleConst.enUpdateType.NOW, "");
        // All three have to hold: the server asks for it, a stored list can be read, and its
        // version differs from that of the server. A device without a list is left alone, since
        // null doesn't match the pattern.
        if (SVO.common_defines.is_force_delete_assetbundles && AssetBundleManager.ReadFolders(stored) is { } list
            && list._sAssetVersionName != AssetBundleConst.GetServerAssetVersionName())
            ClearContent();
    }

    void ClearContent()
    {
        // The files go together with the lists that describe them. A list left behind would name
        // bundles that are gone.
        SA.m_AssetBundleManager.mfAssetBundleDeleteAll();
        AssetBundleManager.mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType.NOW, "");
        AssetBundleManager.mfClearAssetBundleZipListJsonToLocal();
        m_ZipExtractor.UnZipListManager.Clear();
    }

    void BeginScreen(MODE next)
    {
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        m_Mode.Change(next);
    }

    void OpenScreen(MODE next)
    {
        // The curtain goes and the bar opens; the next mode waits until the bar is fully open
        // before GoOnFromScreen runs.
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        m_DataLoadProcessBarCtrl.OpenRq();
        m_Mode.Change(next);
    }

    void GoOnFromScreen(bool hasPacks)
    {
        m_PictureBook.Activate();
        // With the packs in place only the difference is left: a question if anything is queued,
        // or else straight on to loading the sounds.
        if (hasPacks)
        {
            m_Mode.Change(IsNeedDownloadAssetOrSoundResource ? MODE.DOWNLOAD_ASSET_SIZE_SHOW_DIALOG_INIT : MODE.EXTERNAL_SOUND_INSTALL_END);
            return;
        }
        // A fresh start from the screen asks about the size again; only a retry after failed
        // unpacking keeps its count.
        m_ZipRetryCount = 0;
        m_Mode.Change(MODE.ZIP_DOWNLOAD_CHECK_INIT);
    }

    void ShowStatus([TextKey(From = TextSource.BuiltIn)] string key) => m_DataLoadProcessBarCtrl.SetTextStatus(Text(key));

    /// <summary>Begins a step without a count.</summary>
    void BeginStep([TextKey(From = TextSource.BuiltIn)] string key)
    {
        ShowStatus(key);
        // 0 of 0 wipes the count of the step before, which would otherwise stand beside the new
        // words.
        m_DataLoadProcessBarCtrl.SetProgressCountOnly(0, 0);
    }

    public void ReturnTitle()
    {
        // Stops the modes before the title is asked for, so that no further step begins.
        m_Mode.Stop();
        SA.m_SQManager.ReturnTitle();
    }

    /// <summary>
    /// Only a failed connection or a timeout can be cured by trying again. Null matches neither and
    /// gives false.
    /// </summary>
    static bool IsRetryError(string? code) => code is APIErrorDialogCtrl.ERROR_CODE_NETWORK or APIErrorDialogCtrl.ERROR_CODE_TIMEOUT;

    /// <summary>
    /// For errors that no retry can help: when the dialog is done, ERROR_FINISH leads to the title.
    /// </summary>
    void HandleError(string? code, string? option) => m_Mode.HandleError(code, _ => m_Mode.Change(MODE.ERROR_FINISH), option ?? "");

    /// <summary>How each download ends: well, with another try, or at the title.</summary>
    void EndDownload(string? code, Action succeeded, ContentDownloader downloader, MODE waiting)
    {
        // A null or empty code means success.
        if (code.IsNullOrNullStringOrEmpty())
            succeeded();
        else if (IsRetryError(code))
            m_Mode.HandleError(code, _ =>
            {
                // The waiting mode comes first. Were it set after Retry, it could overwrite the
                // mode of a try that ends at once.
                m_Mode.Change(waiting);
                downloader.Retry();
            });
        else
            HandleError(code, "");
    }

    /// <summary>Asks before anything large is fetched.</summary>
    static void AskForSize(long size, Action cancel, Action start)
    {
        // The size is put into the message as readable text. The dialog only calls one of the two
        // actions; what a yes or no means for status and choice is up to the caller.
        Open(CommonDialogCtrl.TYPE_MIDDLE, Text("DATA_FIRST_DOWNLOAD_TITLE"),
            string.Format(global::System.Globalization.CultureInfo.InvariantCulture, Text("DATA_FIRST_DOWNLOAD_MESSAGE"), StorageUtil.GetStringConvert(size)),
            left: Closing("TEXT_NO", COMMON_SE_CANCEL, cancel), right: Closing("TEXT_YES", COMMON_SE_OK, start));
        // Set after Open, since it applies to the dialog that is now showing.
        SA.m_CommonDialogCtrl.SetMessageFontSize(DOWNLOAD_CAPACITY_NOTATION_DIALOG_FONT_SIZE);
    }
}
