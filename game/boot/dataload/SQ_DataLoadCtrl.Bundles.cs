/*
 * Compares single bundles and sounds with the server and fetches what differs. CheckBundles and
 * CheckSounds only collect; DecideAfterChecks then chooses between packs, the question about the
 * size, and going on unseen. After a yes, bundles come first and sounds second, and LoadSounds is
 * where the roads with and without a download meet again. The queue of the bundle manager and the
 * install list of the sound installer carry the state between the steps, so their counts decide
 * which step is next.
 */
namespace Tomoshibi;

// What has changed since the packs: single bundles and sounds.
public sealed partial class SQ_DataLoadCtrl
{
    int m_AssetBundleMaxQueueCount;
    long m_DownLoadTotalFileSize;
    /// <summary>Once is enough: packs that lack as much as before would be fetched for ever.</summary>
    bool hasBegunWithPacks;

    /// <summary>
    /// The name given by the server wins; the built-in one steps in when that is null or empty.
    /// </summary>
    static string MovieName =>
        SVO.common_defines.opening_movie_file_name is { } name && !name.IsNullOrNullStringOrEmpty() ? name : AssetBundleConst._STR_MOVIE_FILE_NAME;
    static bool HasMovie => MoviePlayerCtrl.IsExistMovieFile(MovieName);

    void CheckBundles()
    {
        BeginStep("DATA_CHECK_UPDATE_LIST");
        SA.m_AssetBundleManager.mfResetStatusAtFirst();
        SA.m_AssetBundleManager.mfUpdateAssetVersion();
        // The queue is held back so that it can be filled and measured before the player has
        // agreed. mfRunQueueDownload lets it go later.
        SA.m_AssetBundleManager.mfPauseQueueDownload();
        m_Mode.Change(MODE.ASSETBUNDLEMANEGER_CHECK_LIST_LOOP);
    }

    void CheckSounds()
    {
        m_Mode.Change(MODE.EXTERNAL_SOUND_CHECK_LIST_LOOP);
        // After an error nothing has to be restored here, because DecideAfterChecks sets the mode
        // itself once the check is through.
        StartRoutine(SA.m_Adx2Installer.CoCheckFiles(detail => TellSoundError(detail, static () => { }), DecideAfterChecks));
    }

    void TellSoundError(string detail, Action resumed)
    {
        var isTimeout = detail == APIErrorDialogCtrl.ERROR_CODE_TIMEOUT;
        m_Mode.HandleError(isTimeout ? APIErrorDialogCtrl.ERROR_CODE_TIMEOUT : APIErrorDialogCtrl.ERROR_CODE_NETWORK, _ =>
        {
            // The mode is put back before the retry, so that a mode set by the retry itself is not
            // overwritten.
            resumed();
            SA.m_Adx2Installer.Retry();
        }, isTimeout ? "" : detail);
    }

    void DecideAfterChecks()
    {
        // Also passed right after unpacking, when the status still asks for the asset lists. The
        // screen step then leads to FetchPackList, and TakePackList goes on with those lists. Only
        // with a finished status does the comparison of single files below begin.
        if (!IsFinishedZipDownload && !IsFinishedZipDownloadFromTotalDownload && !IsPreviousSQFromSetting)
        {
            m_Mode.Change(MODE.UI_LOAD_INIT);
            return;
        }
        if (IsPreviousSQFromSetting && !IsFinishedZipDownloadFromTotalDownload)
        {
            m_Mode.Change(MODE.UI_TOTAL_DOWNLOAD_LOAD_INIT);
            return;
        }

        var (bundles, sounds) = (SA.m_AssetBundleManager, SA.m_Adx2Installer);
        bundles.mfDownloadAllAssetBundles();
        // Bundles and sounds count together: with a limit of 500, 450 bundles and 50 sounds
        // already lead to the packs.
        if (!hasBegunWithPacks && bundles.IsLimitDLFileEnable()
            && bundles.mfGetQueuesCount() + sounds.GetInstallListCount() >= bundles.GetLimitDLFileNumToZip())
        {
            BeginWithPacks();
            return;
        }
        if (IsNeedDownloadAssetOrSoundResource)
            m_DownLoadTotalFileSize += bundles.mfGetQueuesDownloadTotalFileSize() + sounds.GetInstallListTotalSize();
        else if (HasMovie && PlayerPrefsEx.GetInt(OutGameConst.flag_FinishedMovieDownload, 0) != 0)
        {
            // Nothing is missing, the movie included, so the screen stays closed. The queue was
            // paused in CheckBundles and is released here, as no later question will do it.
            bundles.mfRunQueueDownload();
            m_Mode.Change(MODE.EXTERNAL_SOUND_INSTALL_END);
            return;
        }
        // Each screen goes on only with the status that it knows.
        m_Mode.Change(IsFinishedZipDownloadFromTotalDownload ? MODE.UI_TOTAL_DOWNLOAD_LOAD_INIT : MODE.UI_LOAD_INIT);
    }

    /// <summary>So many single files would take longer than everything in packs.</summary>
    void BeginWithPacks()
    {
        hasBegunWithPacks = true;
        SA.m_AssetBundleManager.mfResetStatusAtFirst();
        SA.m_Adx2Installer.ClearInstallList();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        SA.m_AssetBundleManager.mfAssetBundleDeleteAll();
        m_ZipExtractor.UnZipListManager.Clear();
        // GoOnFromScreen reads this status. If it still said finished, the screen would lead to
        // the question about single files and not to the packs.
        m_ZipDownloadStatus.Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_FILES);
        m_Mode.Change(MODE.UI_LOAD_INIT);
    }

    void AskForDifference()
    {
        m_Mode.Change(MODE.DOWNLOAD_ASSET_SIZE_SHOW_DIALOG_LOOP);
        ShowConfirmDownLoadSizeMessageToAsset(m_DownLoadTotalFileSize, CancelAssetDownloadCallback, StartAssetDifferenceDownloadCallback);
    }

    static void ShowConfirmDownLoadSizeMessageToAsset(long size, Action cancel, Action start) => AskForSize(size, cancel, start);

    void CancelAssetDownloadCallback()
    {
        SA.m_AssetBundleManager.mfResetStatusAtFirst();
        ReturnTitle();
    }

    void StartAssetDifferenceDownloadCallback()
    {
        SA.m_AssetBundleManager.mfRunQueueDownload();
        // With sounds alone the bundle step is skipped. In every other case it runs first, and
        // AwaitBundles passes on to the sounds.
        m_Mode.Change(SA.m_AssetBundleManager.mfGetQueuesCount() == 0 && SA.m_Adx2Installer.GetInstallListCount() > 0
            ? MODE.EXTERNAL_SOUND_INSTALL_INIT : MODE.ASSETBUNDLEMANEGER_LOADALL_INIT);
    }

    void FetchBundles()
    {
        ShowStatus("DATA_DOWNLOADING_MESSAGE");
        // Without packs before it, this step is the first on the bar and may fill it up to 70
        // percent. After packs the bar already stands at 88, and only the stretch to 89 is left.
        m_DataLoadProcessBarCtrl.SetContinueRangePercentage(m_DataLoadProcessBarCtrl.IsFirst() ? PERCENTAGE_LOAD_ALL2 : PERCENTAGE_LOAD_ALL);
        m_AssetBundleMaxQueueCount = SA.m_AssetBundleManager.mfGetQueuesCount();
        m_Mode.Change(MODE.ASSETBUNDLEMANEGER_LOADALL_LOOP);
    }

    void AwaitBundles()
    {
        var left = SA.m_AssetBundleManager.mfGetQueuesCount();
        // With 40 bundles at the start and 10 left, the bar gets 30 of 40.
        m_DataLoadProcessBarCtrl.SetProgress(m_AssetBundleMaxQueueCount - left, m_AssetBundleMaxQueueCount);
        // An empty queue alone is not enough; the manager has to be at rest as well.
        if (left == 0 && SA.m_AssetBundleManager.mfIsStandby())
            m_Mode.Change(SA.m_Adx2Installer.GetInstallListCount() > 0 ? MODE.EXTERNAL_SOUND_INSTALL_INIT : MODE.EXTERNAL_SOUND_INSTALL_END);
    }

    void InstallSounds()
    {
        m_Mode.Change(MODE.EXTERNAL_SOUND_INSTALL_LOOP);
        ShowStatus("DATA_SOUND_DOWNLOADING_MESSAGE");
        m_DataLoadProcessBarCtrl.SetContinueRangePercentage(PERCENTAGE_SOUND);
        // An error takes the mode away from the loop, so it is set again before the retry;
        // otherwise Update would no longer move the bar.
        StartRoutine(SA.m_Adx2Installer.CoExecute(detail => TellSoundError(detail, () => m_Mode.Change(MODE.EXTERNAL_SOUND_INSTALL_LOOP)),
            () => m_Mode.Change(MODE.EXTERNAL_SOUND_INSTALL_END)));
    }

    void LoadSounds()
    {
        SA.m_SoundManagerCtrl.LoadExternalSe(false);
        SA.m_SoundManagerCtrl.LoadExternalBgm();
        SA.m_SoundManagerCtrl.LoadExternalOutgameSe(false);
        m_Mode.Change(MODE.LOADING_COMIC_IMAGE_API_INIT);
    }
}
