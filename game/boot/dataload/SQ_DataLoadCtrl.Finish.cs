/*
 * Carries the visit from the comic pictures through the movie file, the tables and the resident
 * resources to the tap that starts the game. Each step sets a waiting mode, and Update calls the
 * matching Await method or a callback moves the mode on. A device whose bar never opened skips the
 * tap. The opening movie plays only while the lesson stands at MovieStep; afterwards the progress
 * is reported, and the curtain covers the change of scene.
 */
namespace Tomoshibi;

// Pictures for loading times, the movie, all tables; then the start, with the movie for who has not seen it.
public sealed partial class SQ_DataLoadCtrl
{
    /// <summary>The step of the first lesson that ends with the opening movie.</summary>
    const int MovieStep = 27;
    const int MOVIE_WIDTH = 800, MOVIE_HEIGHT = 450;

    void AskForComics()
    {
        BeginStep("DATA_COMIC_DOWNLOADING_MESSAGE");
        m_Mode.Change(MODE.LOADING_COMIC_IMAGE_API_LOOP);
        // The answer fills the list of the curtain; Update awaits the same request and then starts
        // FetchComics.
        ResourceProxy.LoadingImageList(SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.SetComicImageInfoList);
    }

    void FetchComics()
    {
        m_Mode.Change(MODE.LOADING_COMIC_IMAGE_DOWNLOAD_LOOP);
        SA.m_ChangeViewLoadingCtrl.UpdateComicImageForLocalCache();
    }

    void AwaitComics()
    {
        var curtain = SA.m_ChangeViewLoadingCtrl;
        // The pictures must be through, the bundle queue empty and the manager at rest; any one of
        // them still busy means another look in the next frame.
        if (!curtain.ComicImageCtrl.FinishLoadingComicImage || SA.m_AssetBundleManager.mfGetQueuesCount() > 0 || !SA.m_AssetBundleManager.mfIsStandby())
            return;
        // Fetching has woken it.
        if (curtain.IsClose())
            curtain.Node.Active = false;
        m_Mode.Change(MODE.LOADING_COMIC_IMAGE_ERROR_DIALOG_LISTCHECK);
    }

    void TellMissingComic()
    {
        // Each closed dialog leads back to the check of ErrorUrlList. The movie step comes only
        // when that list is empty, so it has to shrink from dialog to dialog.
        m_Mode.Change(MODE.LOADING_COMIC_IMAGE_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.TellNextMissing(SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.ErrorUrlList,
            () => m_Mode.Change(MODE.LOADING_COMIC_IMAGE_ERROR_DIALOG_LISTCHECK));
    }

    void FetchMovie()
    {
        BeginStep("DATA_MOVIE_DOWNLOADING_MESSAGE");
        // The file alone proves nothing, since a download that broke off may have left a part of
        // it. The flag becomes 1 only after a download has ended well.
        if (HasMovie && PlayerPrefsEx.GetInt(OutGameConst.flag_FinishedMovieDownload, 0) == 1)
        {
            SaveLibraryMovieFinishedDownload(MovieName);
            m_Mode.Change(MODE.EXCELMASTER_LOADALL_INIT);
            return;
        }
        // Written before the first byte comes, so that a visit that breaks off finds 0 next time
        // and fetches the movie again.
        NoteMovie(0);
        m_Mode.Change(MODE.MOVIE_DOWNLOAD_LOOP);
        if (m_DataLoadProcessBarCtrl.IsFirst())
            m_DataLoadProcessBarCtrl.SetRangePercentage(0f, PERCENTAGE_MOVIE);
        else
            m_DataLoadProcessBarCtrl.SetContinueRangePercentage(PERCENTAGE_MOVIE);
        m_MovieDownloader.Init(m_CommonDownloader);
        m_MovieDownloader.SetCallbackFinished(code => EndDownload(code, () =>
        {
            NoteMovie(1);
            SaveLibraryMovieFinishedDownload(MovieName);
            m_Mode.Change(MODE.EXCELMASTER_LOADALL_INIT);
            // The mode has just left the movie loop, so Update no longer reads the downloader.
            // This fills the rest of the step.
            m_DataLoadProcessBarCtrl.SetProgress(1, 1);
        }, m_MovieDownloader, MODE.MOVIE_DOWNLOAD_LOOP));
        m_MovieDownloader.Run();
    }

    static void NoteMovie(int isHere)
    {
        // Saved at once, because the flag has to outlive an app that is closed during the
        // download.
        PlayerPrefsEx.SetInt(OutGameConst.flag_FinishedMovieDownload, isHere);
        PlayerPrefsEx.Save();
    }

    /// <summary>The archive offers what stands there.</summary>
    static void SaveLibraryMovieFinishedDownload(string fileName)
    {
        PlayerPrefsEx.SetString(OutGameConst.finishedLibraryMovieDownload, OutGameUtility.AddFinishedMovieDownload(fileName, true));
        PlayerPrefsEx.Save();
    }

    void LoadTables()
    {
        // On the road where nothing had to be fetched, the queue may still be paused since
        // CheckBundles.
        SA.m_AssetBundleManager.mfRunQueueDownload();
        BeginStep("DATA_MASTER_LOADING_MESSAGE");
        m_DataLoadProcessBarCtrl.SetContinueRangePercentage(PERCENTAGE_MASTER_LOAD);
        m_DataLoadProcessBarCtrl.SetMessage("");
        ExcelMasterUtil.mfLoadAll();
        m_Mode.Change(MODE.EXCELMASTER_LOADALL_LOOP);
    }

    void AwaitTables()
    {
        // On success the last count still reaches the bar below. A failure returns before that and
        // ends at the title.
        if (ExcelMasterUtil.mfIsLoadAllFinish())
        {
            CharaProxy.CompleteFavorite();
            m_Mode.Change(MODE.RESIDENT_RESOURCE_LOAD_INIT);
        }
        else if (ExcelMasterUtil.IsLoadAllFailed())
        {
            HandleError(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE, "");
            return;
        }
        m_DataLoadProcessBarCtrl.SetProgress(ExcelMasterUtil.mfIsLoadAllGetCountNow(), ExcelMasterUtil.mfIsLoadAllGetCountMax());
    }

    void LoadResidents()
    {
        BeginStep("DATA_ASSET_LOADING_MESSAGE");
        m_DataLoadProcessBarCtrl.SetContinueRangePercentage(PERCENTAGE_RESOURCE_LOAD);
        // The routine is started on the manager and not on this screen; AwaitResidents only reads
        // its counts.
        SA.m_ResidentResourceManager.StartRoutine(SA.m_ResidentResourceManager.LoadAll(0));
        m_Mode.Change(MODE.RESIDENT_RESOURCE_LOAD_LOOP);
    }

    void AwaitResidents()
    {
        var (loaded, requested) = (SA.m_ResidentResourceManager.GetLoadedCount(), SA.m_ResidentResourceManager.GetRequestCount());
        m_DataLoadProcessBarCtrl.SetProgress(loaded, requested);
        // Nobody watches a bar that never opened, so nobody waits for it.
        if (m_DataLoadProcessBarCtrl.IsFinished() || (m_DataLoadProcessBarCtrl.IsClose() && loaded >= requested))
            m_Mode.Change(MODE.BUTTON_WAIT_INIT);
    }

    void OfferStart()
    {
        m_DataLoadProcessBarCtrl.SetTextStatus("");
        m_DataLoadProcessBarCtrl.SetProgressCountOnly(0, 0);
        // The bar is open only if something was fetched or shown. Otherwise the visit passes
        // behind the curtain and there is nothing to tap.
        if (!m_DataLoadProcessBarCtrl.IsOpen())
        {
            m_Mode.Change(MODE.MOVIE_TUTORIAL_PROGRESS_CHECK);
            return;
        }
        m_TapToStart.Node.Active = true;
        m_TapToStart.SetInteractive(true);
        m_Mode.Change(MODE.BUTTON_WAIT_LOOP);
    }

    void TapToStart()
    {
        // The first tap changes the mode, so a second one in a row does nothing.
        if (m_Mode.Now != MODE.BUTTON_WAIT_LOOP)
            return;
        m_Mode.Change(MODE.MOVIE_TUTORIAL_PROGRESS_CHECK);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_DECIDE);
    }

    void BeginMovie()
    {
        // Reached only up to MovieStep, as Update sends later steps straight to closing. With the
        // movie switched off, the visit closes without reporting progress.
        if (SVO.common_defines.is_show_opening_movie)
        {
            m_Mode.Change(MODE.MOVIE_PLAY_INIT);
            return;
        }
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        m_Mode.Change(MODE.CLOSE_WAIT_INIT);
    }

    void PlayMovie()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        // A player left from an earlier run is removed before the field takes the new one.
        if (m_MoviePlayer != null)
            Destroy(m_MoviePlayer.Node);
        SA.m_SoundManagerCtrl.StopAllBGM();
        m_MoviePlayer = Node.Copy(Resources.Load<Node>("MoviePlayerPrefab")!).Get<MoviePlayerCtrl>();
        if (!HasMovie)
        {
            // MOVIE_FADE_OUT waits until the curtain is open. Without this request a missing file
            // would leave the screen waiting for ever. EndMovie then goes on as if the movie had
            // been seen.
            SA.m_ChangeViewLoadingCtrl.OpenRq(null);
            m_Mode.Change(MODE.MOVIE_FADE_OUT);
            return;
        }
        m_MoviePlayer!.Init(MovieName, MOVIE_WIDTH, MOVIE_HEIGHT, true);
        m_MoviePlayer.Play();
        // Picture book, button, bar and background are switched off while the movie plays.
        m_PictureBook.Node.Active = m_TapToStart.Node.Active = m_DataLoadProcessBarCtrl.Node.Active = m_BackgroundObject.Active = false;
        m_Mode.Change(MODE.MOVIE_PLAY_PREPARE_WAIT);
    }

    void EndMovie()
    {
        if (m_MoviePlayer != null)
            Destroy(m_MoviePlayer.Node);
        // Cleared so that OnDestroy finds no player left to destroy.
        m_MoviePlayer = null;
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        m_Mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT);
    }

    void ReportProgress()
    {
        m_Mode.Change(MODE.TUTORIAL_PROGRESS_API_LOOP);
        // Step 12 reports 27, step 27 reports the end of the tutorial, and a later step reports 0.
        // When the answer is in, Update reads TutorialStep again: 27 opens the screen for the
        // download, anything else closes it.
        MemberProxy.TutorialProgress((int)TutorialManager.CATEGORY.BATTLE, TutorialStep switch
        {
            < MovieStep => MovieStep,
            MovieStep => (int)MemberProxy.TutorialStatus.TUTORIAL_END,
            _ => 0,
        });
    }

    void CloseScreen()
    {
        // Update waits for the curtain to be open before it goes to FINISH, so the change of scene
        // is not seen.
        SA.m_ChangeViewLoadingCtrl.OpenRq(null);
        SA.m_CommonMenuCtrl.Init();
        m_Mode.Change(MODE.CLOSE_WAIT_LOOP);
    }

    void GoToNextScene()
    {
        // The modes are stopped before the scene loads, so no further step begins. The frame rate
        // set for loading in Start goes back to normal.
        m_Mode.Stop();
        FPSManager.Set(FPSManager.MODE.NORMAL);
        SA.m_SQManager.LoadAsync(m_NextSQ, null);
    }
}
