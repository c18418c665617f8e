/*
 * Takes a chosen film from the list to the screen, by way of a download if needed, and back. Each
 * step sets the next MODE and returns, and the steps follow one another as those modes come up.
 * The file name set in Choose serves the later steps, so Choose must come first. The loading view
 * opened in Download stays up until Play or a refusal closes it.
 */
using static Tomoshibi.SQ_ArchiveCtrl;

namespace Tomoshibi;

/// <summary>Fetches a film when it is wanted for the first time, and shows it in place of the archive.</summary>
public sealed class ArchiveFilms(SceneModes<MODE> mode, CommonDownloader downloads, MovieDownloader films, Func<ArchiveUI> screen, Action<string> refuse)
{
    const string MOVIE_FILE_EXTENSION = ".usm";
    const int Width = 800, Height = 450;

    string m_MovieFileName = "";
    bool isSecondTry;
    MoviePlayerCtrl? m_MoviePlayerCtrl;

    public void Choose(ArchiveContentVO film)
    {
        if (film.filename.IsNullOrNullStringOrEmpty())
        {
            Log.Error("選択されたムービーのファイル名が空です。");
            refuse(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
            return;
        }
        m_MovieFileName = film.filename + MOVIE_FILE_EXTENSION;
        // Has three answers: null is a film never noted, which is now noted as not here; false and
        // true are what was noted before.
        var isNoted = OutGameUtility.IsFinishedMovieDownload(m_MovieFileName);
        if (isNoted is null)
            Note(false);
        // The note alone isn't enough: a film noted as here whose file is gone is offered for
        // download again.
        mode.Change(isNoted == true && MoviePlayerCtrl.IsExistMovieFile(m_MovieFileName) ? MODE.MOVIE_FADE_IN_INIT : MODE.MOVIE_DOWNLOAD_GUIDE_DIALOG_INIT);
    }

    void Note(bool isHere)
    {
        PlayerPrefsEx.SetString(OutGameConst.finishedLibraryMovieDownload, OutGameUtility.AddFinishedMovieDownload(m_MovieFileName, isHere));
        PlayerPrefsEx.Save();
    }

    public void AskToDownload()
    {
        mode.Change(MODE.MOVIE_DOWNLOAD_GUIDE_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("ARCHIVE_MOVIE_DOWNLOAD_TEXT"),
            left: MessageDialog.Closing("TEXT_NO", SoundManagerCtrl.COMMON_SE_CANCEL, () => mode.Change(MODE.CLICK_INIT)),
            right: MessageDialog.Closing("TEXT_YES", SoundManagerCtrl.COMMON_SE_OK, () => mode.Change(MODE.MOVIE_DOWNLOAD_INIT)));
    }

    public void Download()
    {
        mode.Change(MODE.MOVIE_DOWNLOAD_LOOP);
        // Each download gets one second try of its own.
        isSecondTry = false;
        films.Init(downloads);
        // The callback has to be in place before Run starts the download that it reports on.
        films.SetCallbackFinished(OnMovieDownloadFinishedCallback);
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        films.Run(m_MovieFileName);
    }

    void OnMovieDownloadFinishedCallback(string? errorMessage)
    {
        // No message means success. A network or timeout error on the first try opens a dialog and
        // tries again; a second one, or any other error, is refused.
        if (string.IsNullOrEmpty(errorMessage))
        {
            Note(true);
            mode.Change(MODE.MOVIE_DOWNLOAD_FINISH_INIT);
        }
        else if (!isSecondTry && errorMessage is (APIErrorDialogCtrl.ERROR_CODE_NETWORK or APIErrorDialogCtrl.ERROR_CODE_TIMEOUT))
            SA.m_APIErrorDialogCtrl.OpenErrorDialog(errorMessage, _ =>
            {
                // Who has no line at all doesn't wait for a film for ever.
                isSecondTry = true;
                films.Retry();
                mode.Change(MODE.MOVIE_DOWNLOAD_LOOP);
            }, "", true);
        else
        {
            SA.m_ChangeViewLoadingCtrl.CloseRq();
            refuse(errorMessage);
        }
    }

    /// <summary>The header hangs in the screen and goes with it.</summary>
    public void Play()
    {
        screen().Node.Active = false;
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        // Removes a player left from an earlier film, so that there is one at most.
        PutAway();
        m_MoviePlayerCtrl = Node.Copy(Resources.Load<Node>("MoviePlayerPrefab")!).Get<MoviePlayerCtrl>()!;
        SA.m_SoundManagerCtrl.StopAllBGM();
        m_MoviePlayerCtrl.Init(m_MovieFileName, Width, Height, true);
        m_MoviePlayerCtrl.Play();
        mode.Change(MODE.MOVIE_PLAY_PREPARE_WAIT);
    }

    /// <summary>
    /// May be asked only between Play and End, while there is a player.
    /// </summary>
    public bool IsStarted => m_MoviePlayerCtrl!.IsStarted();
    public bool IsEnd => m_MoviePlayerCtrl!.IsEnd();

    public void End()
    {
        // The header is part of the screen, so the screen is shown again before the header opens.
        screen().Node.Active = true;
        SA.m_HeaderCtrl.Open();
        PutAway();
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        // Play stopped all music, so the archive's own has to be started again.
        PlayArchiveMusic();
        mode.Change(MODE.OPEN_CONTENT_LIST_INIT);
    }

    void PutAway()
    {
        if (m_MoviePlayerCtrl != null)
            EngineObject.Destroy(m_MoviePlayerCtrl.Node);
        m_MoviePlayerCtrl = null;
    }
}
