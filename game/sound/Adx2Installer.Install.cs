/*
 * Downloads sounds into the local folder and puts a hash file beside each, by which a later check
 * knows whether it is current. CoExecute works through the list that CoCheckFiles has filled,
 * while CoInstallOneFile serves a single file on demand. Both end up in Install, which shares
 * running transfers through copies and loops until the file is there or is given up. A failure
 * parks its routine in AwaitRetry until Retry clears the shared flag.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

public partial class Adx2Installer
{
    /// <summary>Installs what the check found.</summary>
    public IEnumerator CoExecute(Action<string> callbackOnError, Action callbackOnFinished)
    {
        SetBasePaths();
        yield return Execute(callbackOnError);
        // Comes after the last file, because a stored version lets the next check skip the
        // comparison. Written earlier, it would hide files that an interrupted run never fetched.
        OnUpdateFinish();
        callbackOnFinished();
    }

    /// <summary>The same from another server, which says nothing about the stored version.</summary>
    public IEnumerator CoExecuteTest(string remoteUrl, Action<string> callbackOnError, Action callbackOnFinished)
    {
        SetBasePaths(remoteUrl);
        yield return Execute(callbackOnError);
        callbackOnFinished();
    }

    IEnumerator Execute(Action<string> callbackOnError)
    {
        // Counting starts at 1 of Count + 1. With 3 files the maximum is 4, and half of the third
        // file makes GetProgress answer (50 + 300) / 400 = 0.875.
        m_CurrentInstallCount = 1;
        m_MaxInstallCount = m_InstallList.Count + 1;
        m_CallbackOnError = callbackOnError;
        m_WaitRetry = false;
        if (m_InstallList.Count > 0)
            yield return InstallAll(m_InstallList);
    }

    public IEnumerator InstallAll(List<InstallFileInfo> list)
    {
        // Goes over a copy, since the list may be cleared while a download waits between frames,
        // and changing it would break the loop.
        foreach (var file in list.ToArray())
        {
            var path = CombinePath(m_BaseLocalPath, file.RelativePath);
            yield return InstallInternal(m_BaseRemoteURL + file.RelativePath, path);
            // Written after the file, so that no hash vouches for one that has not arrived.
            yield return WriteHash(path, file.Hash, TellCaller);
        }
    }

    /// <summary>Fetches one listed file that somebody needs now; failures ask the player. Nothing happens for one that is not listed.</summary>
    public IEnumerator CoInstallOneFile(string relativePath)
    {
        // The total list is filled by a check, so before the first one nothing is found and
        // nothing is fetched.
        if (m_TotalFileList.Find(file => file.RelativePath == relativePath) is not { } file)
            yield break;
        SetBasePaths();
        var path = CombinePath(m_BaseLocalPath, relativePath);
        // A file that can't be stored is given up, so the routine may end without it. Timeouts and
        // other transfer errors still open the dialog and wait.
        yield return Install(m_BaseRemoteURL + relativePath, path, relativePath, ShowErrorDialog, isNeeded: false);
        // Without its hash, the file is fetched anew some day.
        if (File.Exists(path) && !TryWrite(path + HASHFILE_EXTESION, file.Hash))
            Log.Warning($"no room for the hash of {relativePath}");
    }

    public IEnumerator InstallInternal(string remoteURL, string localPath)
    {
        yield return Install(remoteURL, localPath, remoteURL, TellCaller);
        m_CurrentInstallCount++;
    }

    void TellCaller(string errorDetail)
    {
        // Without anybody to tell, nobody would ever let it go on.
        if (m_CallbackOnError is { } tell)
            tell(errorDetail);
        else
            ShowErrorDialog(errorDetail);
    }

    /// <summary>Tries until the file is there.</summary>
    /// <param name="isNeeded">Otherwise one that can't be stored is given up.</param>
    IEnumerator Install(string remoteURL, string localPath, string shownName, Action<string> tell, bool isNeeded = true)
    {
        while (true)
        {
            // A caller who joins a running transfer skips Prepare, which would delete the file
            // being written.
            var copy = FindRunning(remoteURL, localPath);
            var failure = copy is null ? Prepare(localPath) : null;
            var isStorable = failure is null;
            if (failure is null)
            {
                m_CurrentCopy = copy ??= copies[localPath] = new(remoteURL, localPath);
                // Measures silence and not total time: each step forward restarts the limit, so a
                // slow but steady download may take as long as it needs.
                var progressed = Clock.RealTime;
                for (var last = 0L; copy.Status == WebInstaller.STATUS.Busy && failure is null;)
                {
                    // Progress counts in steps of 1/100000 of the size. For a size of 50000000 a
                    // step is 500, so 499 received still count as 0.
                    var progress = copy.Received * PROGRESS_STEPS / SizeOf(copy);
                    if (progress > last)
                        (last, progressed) = (progress, Clock.RealTime);
                    if (Clock.RealTime - progressed < SILENCE_LIMIT)
                        yield return null;
                    else
                        failure = APIErrorDialogCtrl.ERROR_CODE_TIMEOUT;
                }
                if (failure is null && copy.Status == WebInstaller.STATUS.Error)
                {
                    failure = string.Format(CultureInfo.InvariantCulture, "{0}のインストール中にエラー({1})", shownName, copy.Error);
                    // An error of the local file system marks the file as not storable, which ends
                    // the attempt for callers who don't insist on it.
                    isStorable = copy.Error != WebInstaller.ERROR.LocalFs;
                }
                copy.Release();
                copies.Remove(localPath);
                // Another transfer may have become the current one meanwhile, and its progress
                // must stay visible.
                if (m_CurrentCopy == copy)
                    m_CurrentCopy = null;
                if (failure is null)
                    yield break;
            }
            if (!isNeeded && !isStorable)
            {
                Log.Warning(failure);
                yield break;
            }
            yield return AwaitRetry(failure, tell);
        }
    }

    /// <summary>A transfer of the same file from another place ends.</summary>
    WebInstaller? FindRunning(string remoteURL, string localPath)
    {
        // A finished transfer doesn't count as running; the caller starts a new one, which takes
        // over its entry.
        if (copies.GetValueOrDefault(localPath) is not { Status: WebInstaller.STATUS.Busy } copy)
            return null;
        if (copy.Address == remoteURL)
            return copy;
        copy.Release();
        return null;
    }

    /// <summary>Makes room for a file; what went wrong, or null.</summary>
    static string? Prepare(string localPath)
    {
        var folder = Path.GetDirectoryName(localPath)!;
        try
        {
            // The folder comes first, as deleting in a missing folder throws while deleting a
            // missing file does not.
            Directory.CreateDirectory(folder);
            File.Delete(localPath);
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return string.Format(CultureInfo.InvariantCulture, "{0}のフォルダ作成に失敗", folder);
        }
    }

    IEnumerator WriteHash(string path, string hash, Action<string> tell)
    {
        path += HASHFILE_EXTESION;
        while (!TryWrite(path, hash))
            yield return AwaitRetry(string.Format(CultureInfo.InvariantCulture, "{0}の書き込みに失敗", path), tell);
    }

    /// <summary>
    /// Turns disk and access errors into false, so each caller chooses between asking again and
    /// going on; other exceptions pass through.
    /// </summary>
    static bool TryWrite(string path, string text)
    {
        try
        {
            PravostFileUtil.WriteAllText(path, text);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    IEnumerator AwaitRetry(string errorDetail, Action<string> tell)
    {
        // The detail and the flag are set before telling. ShowErrorDialog reads the detail, and a
        // caller who answers with Retry at once would otherwise have its answer overwritten and
        // wait for ever.
        m_ErrorDetail = errorDetail;
        m_WaitRetry = true;
        tell(errorDetail);
        // The flag is shared, so one Retry lets every waiting routine go on.
        while (m_WaitRetry)
            yield return null;
    }
}
