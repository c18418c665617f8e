/*
 * Fetches the large packs, and for those who want everything also the voices of their own
 * characters. The road runs from the list of packs over the storage permission, the voice sizes,
 * the free space and the question to download and unpacking; the lists of contents follow after
 * another pass through the bundle check. m_ZipDownloadStatus is written after each large part, and
 * TakePackList reads it to skip what is done. The stored Choice decides between the main content
 * and everything, and the sizes found before the download also divide the bar.
 */
using System.Collections;
using System.Globalization;
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// The packs: their list, the question, download and unpacking, and the lists of what they held.
public sealed partial class SQ_DataLoadCtrl
{
    /// <summary>
    /// Names of the voice files to install. ChooseVoices fills it, and InstallOutgameCharaVoice
    /// empties it when all are in.
    /// </summary>
    readonly List<string> m_InstallOutgameCharaVoiceList = [];
    /// <summary>Times that packs were fetched again because one could not be unpacked.</summary>
    int m_ZipRetryCount;
    /// <summary>The pack that could not be unpacked last.</summary>
    string m_ZipTargetName = "";
    /// <summary>The player has read why the storage is needed.</summary>
    bool IsPermissionDenied;
    /// <summary>
    /// All in bytes: packs and voices together, the voices alone, and how much of the voices is in.
    /// </summary>
    long m_ExternalResourcesDLSize, m_InstallOutgameCharaVoiceSize, m_InstallOutgameCharaVoiceProgress;
    /// <summary>Of the voices before the one that is coming in.</summary>
    long installedVoices;

    void FetchPackList()
    {
        m_Mode.Change(MODE.ZIP_DOWNLOAD_CHECK_LOOP);
        m_ZipListDownloader.Init(m_CommonDownloader);
        // The list goes through EndDownload like the other downloads, so network errors and
        // timeouts offer another try in the same waiting mode.
        m_ZipListDownloader.Run(code => EndDownload(code, TakePackList, m_ZipListDownloader, MODE.ZIP_DOWNLOAD_CHECK_LOOP));
    }

    /// <summary>Goes on where the last visit stopped.</summary>
    void TakePackList()
    {
        switch (m_ZipDownloadStatus.Get())
        {
            // The main packs are here and the player wants the rest. The status stays as it is
            // until StartZipDownloadCallback, so that a no leaves a finished device.
            case ZipDownloadStatus.STATUS_DOWNLOAD_FINISHED when IsPreviousSQFromSetting: m_Mode.Change(MODE.PERMISSION_CHECK_INIT); break;
            // The packs are unpacked already; only the lists of their contents are missing.
            case ZipDownloadStatus.STATUS_DOWNLOAD_JSON_ASSET_LIST: m_Mode.Change(MODE.JSON_DOWNLOAD_ASSET_INFO_LIST_INIT); break;
            // Everything is downloaded, so permission, sizes and question are skipped and
            // unpacking starts at once.
            case ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_EXTRACT: m_Mode.Change(MODE.ZIP_EXTRACT_INIT); break;
            default:
                // Any other status begins with the packs and is written down as such.
                m_ZipDownloadStatus.Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_FILES);
                m_Mode.Change(MODE.PERMISSION_CHECK_INIT);
                break;
        }
    }

    void CheckPermission()
    {
        if (StoragePermission.IsGranted())
        {
            OnPermissionAllow();
            return;
        }
        m_Mode.Change(MODE.PERMISSION_CHECK_LOOP);
        // The answer takes the same way as a return to the app, through OnPause, which checks the
        // permission afresh.
        StoragePermission.Request(() => OnPause(false));
    }

    protected override void OnPause(bool paused)
    {
        // Coming back at any other time must not touch the mode.
        if (!paused && m_Mode.Now == MODE.PERMISSION_CHECK_LOOP)
            StartRoutine(CheckPermissionAgain());
    }

    IEnumerator CheckPermissionAgain()
    {
        yield return Wait.Seconds(0.3f);
        // The callback of the request and the return to the app can each start this routine. The
        // first one to finish changes the mode, and the other stops here.
        if (m_Mode.Now != MODE.PERMISSION_CHECK_LOOP)
            yield break;
        if (StoragePermission.IsGranted())
            OnPermissionAllow();
        else
            OnPermissionDeny();
    }

    void OnPermissionAllow() => m_Mode.Change(MODE.OUTGAME_CHARA_VOICE_SIZE_CHECK_INIT);
    void OnPermissionDeny() => m_Mode.Change(MODE.PERMISSION_DESCRIPTION_INIT);

    void ExplainPermission()
    {
        // The first refusal shows the reason and asks once more; a second one ends at the title.
        if (IsPermissionDenied)
        {
            ReturnTitle();
            return;
        }
        m_Mode.Change(MODE.PERMISSION_DESCRIPTION_LOOP);
        Open(CommonDialogCtrl.TYPE_SMALL, "", Text("PERMISSION_DESC_MESSAGE"), center: Closing("TEXT_OK", COMMON_SE_CANCEL, () =>
        {
            IsPermissionDenied = true;
            m_Mode.Change(MODE.PERMISSION_CHECK_INIT);
        }));
    }

    /// <summary>Who asks for everything gets the voices of the own people too.</summary>
    void FindVoices()
    {
        // From the log-in, voices are looked up only if everything was chosen before. The settings
        // always look for them.
        if (!IsPreviousSQFromSetting && Choice != ZipDownloadStatus.TYPE_ALL)
        {
            m_Mode.Change(MODE.FREE_SIZE_CHECK_INIT);
            return;
        }
        m_Mode.Change(MODE.OUTGAME_CHARA_VOICE_SIZE_CHECK_LOOP);
        m_InstallOutgameCharaVoiceList.Clear();
        // A retry comes through here again. Without the reset the sizes of the first round would
        // be counted twice.
        m_InstallOutgameCharaVoiceSize = m_InstallOutgameCharaVoiceProgress = installedVoices = 0;
        StartRoutine(SA.m_Adx2Installer.GetExternalSoundList(() => HandleError(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE, ""), ChooseVoices));
    }

    /// <summary>
    /// The dictionary gives the size of each file on the server as text, by file name. The costumes
    /// of the player decide which voices are wanted, and the plain characters only if there are no
    /// costumes. Voices already on the device are passed over.
    /// </summary>
    void ChooseVoices(Dictionary<string, string> sizes)
    {
        var ids = CharaProxy.LoadUserCharacterCostumeIds();
        if (ids.Count == 0)
            ids = CharaProxy.LoadUserCharaIds();
        foreach (var id in ids)
            if (!SA.m_Adx2Manager.IsExistOutgameVoice(id))
                foreach (var format in (string[])[Adx2Const.OUTGAME_VOICE_ACB_FORMAT, Adx2Const.OUTGAME_VOICE_AWB_FORMAT])
                {
                    var name = string.Format(CultureInfo.InvariantCulture, format, id);
                    // A file that the server doesn't list, or whose size is no whole number, is
                    // left out of list and total alike, so the two agree.
                    if (!sizes.TryGetValue(name, out var text) || !long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var size))
                        continue;
                    m_InstallOutgameCharaVoiceList.Add(name);
                    m_InstallOutgameCharaVoiceSize += size;
                    voiceSizes[name] = size;
                }
        m_Mode.Change(ids.Count == 0 ? MODE.FREE_SIZE_CHECK_INIT : MODE.OUTGAME_CHARA_VOICE_SIZE_CHECK_END);
    }

    /// <summary>
    /// The size of each chosen file by name, needed when InstallOutgameCharaVoice adds up what is
    /// finished.
    /// </summary>
    readonly Dictionary<string, long> voiceSizes = [];

    void CheckFreeSize()
    {
        m_Mode.Change(MODE.FREE_SIZE_CHECK_LOOP);
        m_ZipDownloader.InitForSizeCheck(IsPreviousSQFromSetting);
        m_ZipDownloader.SetDownloadList();
        // Packs of 300 and voices of 50 need 350 free. The voices count 0 if FindVoices was passed
        // over without a search.
        m_ExternalResourcesDLSize = m_ZipDownloader.GetTotalBytesZipList() + m_InstallOutgameCharaVoiceSize;
        var missing = StorageUtil.GetMinusFromFreeSize(m_ExternalResourcesDLSize);
        // Short of space, the wish for everything is dropped first. LeaveTheRest comes back here
        // with the smaller choice, so this branch can't be taken twice in a row. Only then is the
        // lack told as an error. A retry skips the question because it was answered before, and so
        // does a total of 0, except from the settings.
        if (missing >= 1 && IsRestOfEverything)
            LeaveTheRest();
        else if (missing >= 1)
            HandleError(APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE, missing.ToString(CultureInfo.InvariantCulture));
        else if (m_ZipRetryCount > 0 || m_ExternalResourcesDLSize == 0 && !IsPreviousSQFromSetting)
            m_Mode.Change(MODE.ZIP_DOWNLOAD_INIT);
        else
            ShowConfirmDownLoadSizeMessage(m_ExternalResourcesDLSize, CancelZipDownloadCallback, StartZipDownloadCallback);
    }

    static void ShowConfirmDownLoadSizeMessage(long size, Action cancel, Action start) => AskForSize(size, cancel, () =>
    {
        start();
        // Looked at after start, which stores TYPE_ALL when the visit came from the settings. Only
        // a first yes from the log-in is still without a choice and becomes the main content.
        if (Choice == ZipDownloadStatus.TYPE_NONE)
            StoreChoice(ZipDownloadStatus.TYPE_ONLY_MAIN);
    });

    /// <summary>What the player fetches: only what the journey needs, or everything.</summary>
    static int Choice => PlayerPrefsEx.GetInt(OutGameConst.flag_IsDownloadAll, ZipDownloadStatus.TYPE_NONE);

    static void StoreChoice(int type)
    {
        PlayerPrefsEx.SetInt(OutGameConst.flag_IsDownloadAll, type);
        PlayerPrefsEx.Save();
    }

    void StartZipDownloadCallback()
    {
        // Only now, after the yes, does the finished status give way to a new download, together
        // with the choice of everything.
        if (IsPreviousSQFromSetting)
        {
            m_ZipDownloadStatus.Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_FILES);
            StoreChoice(ZipDownloadStatus.TYPE_ALL);
        }
        m_Mode.Change(MODE.ZIP_DOWNLOAD_INIT);
    }

    void CancelZipDownloadCallback()
    {
        // A no to the rest of everything is no reason to leave; the size is checked again for the
        // main content alone.
        if (IsRestOfEverything)
        {
            LeaveTheRest();
            return;
        }
        // Without its old content, which is gone when everything begins anew, the device has nothing to go back to the settings with.
        if (!IsPreviousSQFromSetting || hasBegunWithPacks)
        {
            ReturnTitle();
            return;
        }
        // The main content is still complete, so status and choice are written back to that, and
        // the visit returns to the settings.
        m_ZipDownloadStatus.Set(ZipDownloadStatus.STATUS_DOWNLOAD_FINISHED);
        StoreChoice(ZipDownloadStatus.TYPE_ONLY_MAIN);
        m_NextSQ = SQ.SETTING;
        m_Mode.Change(MODE.CLOSE_WAIT_INIT);
    }

    /// <summary>Everything at once was a wish that broke off. The journey goes on without it, as before, if nothing else is missing.</summary>
    static bool IsRestOfEverything => !IsPreviousSQFromSetting && Choice == ZipDownloadStatus.TYPE_ALL;

    void LeaveTheRest()
    {
        StoreChoice(ZipDownloadStatus.TYPE_ONLY_MAIN);
        // List and size are dropped together, as CheckFreeSize adds the size and InstallVoices
        // goes by the list.
        m_InstallOutgameCharaVoiceList.Clear();
        m_InstallOutgameCharaVoiceSize = 0;
        m_Mode.Change(MODE.FREE_SIZE_CHECK_INIT);
    }

    /// <summary>Packs and voices share the first part of the bar by their sizes. Each pack is unpacked while the next ones come in.</summary>
    void FetchPacks()
    {
        m_Mode.Change(MODE.ZIP_DOWNLOAD_LOOP);
        ShowStatus("DATA_DOWNLOADING_MESSAGE");
        // With 400 in all and 100 of it voices, the share is 0.75 and the packs end at 52.5
        // percent; the voices fill the rest up to 70. The cast comes before the division, which
        // would otherwise be one of whole numbers and give 0. A total of 0 gives 0 without
        // dividing.
        var packs = m_ExternalResourcesDLSize > 0 ? (float)(m_ExternalResourcesDLSize - m_InstallOutgameCharaVoiceSize) / m_ExternalResourcesDLSize : 0f;
        m_DataLoadProcessBarCtrl.SetRangePercentage(0f, packs * PERCENTAGE_ZIP_DL);
        m_ZipDownloader.Init(m_CommonDownloader);
        m_ZipDownloader.InitForSizeCheck(IsPreviousSQFromSetting);
        // The voices are counted from the start: 20 packs and 4 voices show 24 as the goal, and
        // each voice later adds 1 to the count.
        m_ZipDownloader.SetCallbackProgress((current, max) =>
            m_DataLoadProcessBarCtrl.SetProgressCountOnly(current, max + m_InstallOutgameCharaVoiceList.Count));
        // The result of this early unpacking is not looked at here; EndUnpacking gets the outcome
        // of the full run.
        m_ZipDownloader.SetCallbackOneFinished(name => m_ZipExtractor.OneUnzip(name, static (_, _) => { }));
        m_ZipDownloader.SetCallbackFinished(code => EndDownload(code, () =>
        {
            // Stored before the voices begin, so that a visit broken off from here on doesn't
            // fetch the packs again.
            m_ZipDownloadStatus.Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_EXTRACT);
            m_Mode.Change(MODE.OUTGAME_CHARA_VOICE_INSTALL_INIT);
        }, m_ZipDownloader, MODE.ZIP_DOWNLOAD_LOOP));
        m_ZipDownloader.Run(m_ZipExtractor.UnZipListManager);
    }

    void InstallVoices()
    {
        if (m_InstallOutgameCharaVoiceList.Count == 0)
        {
            m_Mode.Change(MODE.ZIP_EXTRACT_INIT);
            return;
        }
        m_Mode.Change(MODE.OUTGAME_CHARA_VOICE_INSTALL_LOOP);
        ShowStatus("DATA_SOUND_DOWNLOADING_MESSAGE");
        m_DataLoadProcessBarCtrl.SetContinueRangePercentage(PERCENTAGE_ZIP_DL);
        StartRoutine(InstallOutgameCharaVoice());
    }

    IEnumerator InstallOutgameCharaVoice()
    {
        foreach (var name in m_InstallOutgameCharaVoiceList)
        {
            yield return SA.m_Adx2Installer.CoInstallOneFile(name);
            // Added only when the file is complete. Until then ShowVoiceProgress counts it by the
            // bytes received.
            installedVoices += voiceSizes[name];
            m_DataLoadProcessBarCtrl.AddProgressCountOnly(1);
        }
        // Emptied after the loop, because a list must not change while foreach walks through it.
        m_InstallOutgameCharaVoiceList.Clear();
        m_Mode.Change(MODE.OUTGAME_CHARA_VOICE_INSTALL_END);
    }

    void ShowVoiceProgress()
    {
        // Finished files plus the bytes of the current one, capped at the total: 30 finished and
        // 25 received of 50 show 50, not 55.
        m_InstallOutgameCharaVoiceProgress = Math.Min(installedVoices + SA.m_Adx2Installer.GetWebInstallerReceived(), m_InstallOutgameCharaVoiceSize);
        m_DataLoadProcessBarCtrl.SetProgress(m_InstallOutgameCharaVoiceSize > 0
            ? (float)m_InstallOutgameCharaVoiceProgress / m_InstallOutgameCharaVoiceSize : 1f);
    }

    void UnpackAll()
    {
        m_Mode.Change(MODE.ZIP_EXTRACT_LOOP);
        ShowStatus("DATA_UNZIP_MESSAGE");
        m_DataLoadProcessBarCtrl.SetContinueRangePercentage(PERCENTAGE_UNZIP);
        m_ZipExtractor.SetCallbackProgress(m_DataLoadProcessBarCtrl.SetProgressCountOnly);
        // Both callbacks are set before Run, so that neither progress nor an early end is missed.
        m_ZipExtractor.SetCallbackFinished(EndUnpacking);
        m_ZipExtractor.Run();
    }

    void EndUnpacking(string? code, string? option)
    {
        if (code.IsNullOrNullStringOrEmpty())
        {
            // The status is not finished yet. The bundle check therefore leads back over the
            // screen to TakePackList, which now fetches the lists.
            m_ZipDownloadStatus.Set(ZipDownloadStatus.STATUS_DOWNLOAD_JSON_ASSET_LIST);
            SA.m_Adx2Installer.OnUpdateFinish();
            m_Mode.Change(MODE.ASSETBUNDLEMANEGER_CHECK_LIST_INIT);
            return;
        }
        // Only a pack that can't be unpacked is worth fetching again; other errors are told and
        // end at the title.
        if (code != APIErrorDialogCtrl.ERROR_CODE_UNZIP)
        {
            HandleError(code, option);
            return;
        }

        m_ZipTargetName = option ?? "";
        m_ZipDownloader.ExcludeFileFromDownloadList(m_ZipTargetName);
        // The next try fetches what the player chose, not less.
        var choice = Choice;
        AssetBundleManager.mfClearAssetBundleZipListJsonToLocal();
        StoreChoice(choice);
        HandleErrorZipRetry();
    }

    void HandleErrorZipRetry()
    {
        // Update has no case for this mode, so nothing moves until one of the buttons is pressed.
        // The left one raises m_ZipRetryCount and fetches the pack list again, which also spares
        // the player the question about the size.
        m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
        Open(CommonDialogCtrl.TYPE_ERROR, "", Text("DATA_DOWNLOAD_RETRY_MESSAGE"),
            left: Closing("DATA_DOWNLOAD_RETRY_OK", COMMON_SE_DECIDE, () => m_Mode.Change(MODE.ZIP_EXTRACT_RETRY)),
            right: Closing("DATA_DOWNLOAD_RETRY_NG", COMMON_SE_CANCEL, () => m_Mode.Change(MODE.ZIP_EXTRACT_TITLE)));
        // Here the left button is the one that leads on.
        SA.m_CommonDialogCtrl.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_BLUE);
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        SA.m_CommonDialogCtrl.SetLeftButtonSize(CommonDialogCtrl.BUTTON_SIZE_LARGE);
        SA.m_CommonDialogCtrl.SetRightButtonSize(CommonDialogCtrl.BUTTON_SIZE_NORMAL);
    }

    void FetchListNames()
    {
        // First the names of the lists are fetched here, then the lists themselves in FetchLists.
        m_Mode.Change(MODE.JSON_DOWNLOAD_ASSET_INFO_LIST_LOOP);
        m_ZipAssetListDownloader.Init(m_CommonDownloader);
        m_ZipAssetListDownloader.SetCallbackFinished(code =>
            EndDownload(code, () => m_Mode.Change(MODE.JSON_DOWNLOAD_ASSET_ONE_INFO_INIT), m_ZipAssetListDownloader, MODE.JSON_DOWNLOAD_ASSET_INFO_LIST_LOOP));
        m_ZipAssetListDownloader.Run();
    }

    void FetchLists()
    {
        m_Mode.Change(MODE.JSON_DOWNLOAD_ASSET_ONE_INFO_LOOP);
        m_DataLoadProcessBarCtrl.SetContinueRangePercentage(PERCENTAGE_ASSET_INFO_DL);
        m_ZipAssetInfoDownloader.Init(m_CommonDownloader);
        m_ZipAssetInfoDownloader.SetCallbackProgress(m_DataLoadProcessBarCtrl.SetProgress);
        m_ZipAssetInfoDownloader.SetCallbackFinished(code => EndDownload(code, () =>
        {
            // Written before the bundle check begins, since DecideAfterChecks goes by it. The
            // settings end with the total status, the log-in with the plain one.
            m_ZipDownloadStatus.Set(IsPreviousSQFromSetting ? ZipDownloadStatus.STATUS_TOTAL_DOWNLOAD_FINISHED : ZipDownloadStatus.STATUS_DOWNLOAD_FINISHED);
            m_Mode.Change(MODE.ASSETBUNDLEMANEGER_CHECK_LIST_INIT);
        }, m_ZipAssetInfoDownloader, MODE.JSON_DOWNLOAD_ASSET_ONE_INFO_LOOP));
        m_ZipAssetInfoDownloader.Run();
    }
}
