/*
 * Serves the wishes for bundles one after another, in the order they were appended, with
 * dependencies before what needs them. A wish is looked up in the device's lists and, if it is not
 * there, in the server's; then it is fetched, checked against its hash, written, entered in the
 * device's lists and opened. Each step works on m_cABQueue_Cur and hands on by setting m_Mode, and
 * the callbacks of loads and transfers do the same. FinishCurrent takes the wish off the list and
 * gives its caller the bundle, or null.
 */
using System.Security.Cryptography;

namespace Tomoshibi;

public partial class AssetBundleManager
{
    /// <summary>As often is a file fetched that comes damaged; then the player is told.</summary>
    const int FETCHES_OF_A_FILE = 3;

    readonly List<clsAssetBundleQueue> m_cAssetBundleQueues = [];
    /// <summary>Stays in the queue until it is finished.</summary>
    clsAssetBundleQueue? m_cABQueue_Cur;
    /// <summary>
    /// The server's entry for the current wish. FindOnServer sets it, and both the hash check and
    /// the entry in the device's lists rely on it.
    /// </summary>
    clsAssetBundleFile? m_cABFile_Server_Cur;
    bool m_IsPauseQueueRun;
    /// <summary>Of the current wish.</summary>
    int m_Fetches;

    public string? CurrentQueueName => m_cABQueue_Cur?.m_sAssetBundleName;

    /// <summary>The bundle and, before it, all that it depends on. The answer is null when there is none to be had.</summary>
    public void mfAssetbundleLoad(string path, Action<Bundle?>? callback, bool tIsFinishUnload)
    {
        // The set ignores case because Split puts paths in small letters anyway.
        AppendDependencies(path, new(StringComparer.OrdinalIgnoreCase));
        Append(path, callback);
    }

    /// <summary>Each after its own; one that depends on itself in a circle is not followed again.</summary>
    void AppendDependencies(string path, HashSet<string> above)
    {
        above.Add(path);
        foreach (var dependency in mfAssetGetDependencies(path))
            if (!above.Contains(dependency))
            {
                // Going down before appending puts the deepest first. If A needs B and C, and both
                // need D, the queue gets D, B, D, C, A: the set holds only the branch being
                // followed, so D comes twice.
                AppendDependencies(dependency, above);
                Append(dependency, null);
            }
        above.Remove(path);
    }

    /// <summary>Makes sure that the bundle is on the device.</summary>
    public void mfAssetbundleDownloadOnly(string path, Action? callback) => Append(path, _ => callback?.Invoke(), isDownloadOnly: true);

    /// <summary>
    /// Dependencies need no care here, as every entry in the server's lists is considered by
    /// itself.
    /// </summary>
    public void mfDownloadAllAssetBundles()
    {
        foreach (var list in m_dcABFList_Server.Values)
            foreach (var file in list._lAssetBundleFileLists)
                mfAssetbundleDownloadOnlyForAll(file);
    }

    /// <summary>Wishes for what is missing or old; of the folders that come later only what is here already.</summary>
    public void mfAssetbundleDownloadOnlyForAll(clsAssetBundleFile entry)
    {
        var (folder, name) = Split(entry._sPath);
        if (AssetBundleConst.IsSubList(folder + "/") && !LocalFileManager.Exists($"{AssetBundleConst._STR_ASSETBUNDLE_DIR}/{folder}/{name}"))
            return;
        // The device's list decides here, not a look at the disk.
        if (m_dcABFList_Local.TryGetValue(folder, out var here) && here.mfCompare(entry._sName, entry._sHashCode))
            return;
        Append(entry._sPath, null, isDownloadOnly: true, entry._lFileSize);
    }

    /// <summary>What the server's lists say that must be loaded before the bundle.</summary>
    public string[] mfAssetGetDependencies(string path)
    {
        var (folder, name) = Split(path);
        // An unknown folder or bundle has no dependencies; the wish itself then fails in
        // FindOnServer.
        return m_dcABFList_Server.TryGetValue(folder, out var list) && list.mfGetAssetBundleFile(name) is { } file ? [.. file._lsDependentAssetsBundles] : [];
    }

    /// <summary>Ends the wishes that wait, without an answer, before another scene begins. The one under way goes on.</summary>
    public void AllStop()
    {
        // This takes the current wish off the list as well, but m_cABQueue_Cur still holds it. It
        // runs on to its callback, and the Remove in FinishCurrent finds nothing.
        if (m_cABQueue_Cur is not null && m_cAssetBundleQueues.Count >= 2)
            m_cAssetBundleQueues.Clear();
    }

    public bool IsRunningQueue() => m_Mode is not (MODE.NONE or MODE.STANDBY) && m_cABQueue_Cur is not null;
    /// <summary>
    /// StandBy reads the flag before it starts a run, while TakeNext does not, so wishes already
    /// being served go on.
    /// </summary>
    public void mfPauseQueueDownload() => m_IsPauseQueueRun = true;
    public void mfRunQueueDownload() => m_IsPauseQueueRun = false;
    public int mfGetQueuesCount() => m_cAssetBundleQueues.Count;
    /// <summary>
    /// The current wish counts in full until it is finished, and one appended without a size counts
    /// as 0.
    /// </summary>
    public long mfGetQueuesDownloadTotalFileSize() => m_cAssetBundleQueues.Sum(static queue => queue.m_DownloadSize);

    void Append(string path, Action<Bundle?>? callback, bool isDownloadOnly = false, long size = 0, Func<Bundle, object?>? prepare = null)
    {
        var (folder, name) = Split(path);
        m_cAssetBundleQueues.Add(new(folder, name, callback, isDownloadOnly, size) { Prepare = prepare });
    }

    /// <summary>
    /// Splits at the last slash: "UI/Menu/Top" gives "ui/menu" and "top", and "Top" gives an empty
    /// folder and "top".
    /// </summary>
    static (string Folder, string Name) Split(string path)
    {
        path = path.ToLowerInvariant();
        var end = path.LastIndexOf('/');
        return end < 0 ? ("", path) : (path[..end], path[(end + 1)..]);
    }

    /// <summary>
    /// Hashes need this too: Convert.ToHexString writes capitals, and a list may have small
    /// letters.
    /// </summary>
    static bool IsSame(string left, string right) => string.Equals(left, right, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// True when a run or an update has begun. A player who has learned to fight gets the new lists
    /// before any wish is served, and the wishes wait in the queue; one who has not is served from
    /// the lists at hand.
    /// </summary>
    bool StandBy()
    {
        if (m_IsPauseQueueRun)
            return false;
        if (m_cAssetBundleQueues.Count > 0)
        {
            if (!SVO.user_data.HasLearnedToFight || m_sAssetVersionName == mfGetServerAssetVersionName())
            {
                m_Mode = MODE.ABQueus_IsFinish;
                return true;
            }
            m_TryUpdate = true;
        }
        if (BeginUpdate())
            return true;
        mfCacheUnLoadTask();
        return false;
    }

    void TakeNext()
    {
        // Only looked at, not taken off; FinishCurrent removes it.
        m_cABQueue_Cur = m_cAssetBundleQueues.FirstOrDefault();
        m_Fetches = 0;
        // Saves now that the queue is empty, without the waits that is passed after each fetched
        // bundle.
        if (m_cABQueue_Cur is null)
            SaveDownloaded();
        m_Mode = m_cABQueue_Cur is null ? MODE.STANDBY : MODE.ABQueus_FindLocalList;
    }

    /// <summary>
    /// A wish that only downloads never opens the file, so its presence must be checked here. For
    /// the others the load itself notices a missing file, and the fetch follows from there.
    /// </summary>
    void FindOnDevice() => m_Mode =
        m_dcABFList_Local.TryGetValue(m_cABQueue_Cur!.m_sAssetBundleDir, out var list)
        && list.mfGetAssetBundleFile(m_cABQueue_Cur.m_sAssetBundleName) is { } file && !file._sHashCode.IsNullOrNullStringOrEmpty()
        && (!m_cABQueue_Cur.m_tIsDownloadOnly || LocalFileManager.Exists($"{AssetBundleConst._STR_ASSETBUNDLE_DIR}/{m_cABQueue_Cur.Key}"))
            ? MODE.ABQueus_FindLocalData : MODE.ABQueus_FindServerList;

    void FindOnServer()
    {
        m_cABFile_Server_Cur = m_dcABFList_Server.GetValueOrDefault(m_cABQueue_Cur!.m_sAssetBundleDir)?.mfGetAssetBundleFile(m_cABQueue_Cur.m_sAssetBundleName);
        if (m_cABFile_Server_Cur is null)
            Log.Error($"no list has the bundle {m_cABQueue_Cur.Key}");
        m_Mode = m_cABFile_Server_Cur is null ? MODE.ABQueus_Error : MODE.ABQueus_FindServerData;
    }

    void LoadCurrent()
    {
        var current = m_cABQueue_Cur!;
        if (!current.m_tIsDownloadOnly)
        {
            current.m_aAssetBundleBody = mfCacheGet(current.Key);
            if (current.m_aAssetBundleBody is null)
            {
                // Returns at once because the load or its callback sets the mode; going on would
                // finish the wish without its bundle.
                mfLoadAssetBundleFromLocalTest(current.Key, cbDownloadAssetBundle_Local);
                return;
            }
            // Registered as a newly opened bundle is in the callback, so both ways register once
            // for each wish.
            mfCacheRegist(current.Key, current.m_aAssetBundleBody);
        }
        m_Mode = MODE.ABQueus_FindLocalData_Finish;
    }

    /// <summary>
    /// With m_Fetches at 0 the failure concerns an older copy, which may be replaced by a fetch.
    /// After a fetch the wish ends with null instead of going round again.
    /// </summary>
    void cbDownloadAssetBundle_Local(string fileName, enStatus status, Bundle? bundle)
    {
        var current = m_cABQueue_Cur!;
        if (bundle is not null)
        {
            current.m_aAssetBundleBody = bundle;
            mfCacheRegist(current.Key, bundle);
            m_Mode = MODE.ABQueus_FindLocalData_Finish;
        }
        else if (m_Fetches == 0)
            m_Mode = MODE.ABQueus_FindLocalData_Error;
        else
        {
            // It came whole from the server a moment ago: another fetch would bring the same.
            Log.Error($"{current.Key} is no bundle");
            m_Mode = MODE.ABQueus_FindLocalData_Finish;
        }
    }

    void FinishCurrent()
    {
        var current = m_cABQueue_Cur!;
        m_cAssetBundleQueues.Remove(current);
        // Set before the callback runs, because the callback may append wishes or reset the
        // manager, and its change of mode must stand.
        m_Mode = MODE.ABQueus_IsFinish;
        current.m_cbfLoadFinished?.Invoke(current.m_aAssetBundleBody);
    }

    /// <summary>The file is missing or damaged: the bundle counts as not downloaded.</summary>
    void ForgetUnusable()
    {
        // With the entry gone, FindOnDevice turns to the server; otherwise it would choose the
        // same unusable file again.
        m_dcABFList_Local.GetValueOrDefault(m_cABQueue_Cur!.m_sAssetBundleDir)?.mfRemoveAssetBundleFile(m_cABQueue_Cur.m_sAssetBundleName);
        m_Mode = MODE.ABQueus_FindLocalList;
    }

    void FetchCurrent()
    {
        // Counted before the request, so the first answer already sees 1.
        m_Fetches++;
        mfLoadAssetBundleFromWWW(m_cABQueue_Cur!.Key, cbDownloadAssetBundle_Server);
    }

    void cbDownloadAssetBundle_Server(string fileName, enStatus status, byte[]? bytes)
    {
        // A failed transfer ends in the Error mode at once; only damaged bytes are fetched again,
        // after the first and second time. A hash that is not 32 hex digits cannot be checked, and
        // the bytes then pass.
        if (status != enStatus.SUCCESS || bytes is null)
            m_Mode = MODE.ABQueus_FindServerData_Error;
        else if (IsWhole(bytes, m_cABFile_Server_Cur!))
            cbCommonFileDirection(AssetBundleConst._STR_ASSETBUNDLE_DIR + "/" + fileName, bytes);
        else
        {
            // Nothing has been written yet, so damaged bytes do not reach the disk.
            Log.Warning($"{fileName} came damaged");
            m_Mode = m_Fetches < FETCHES_OF_A_FILE ? MODE.ABQueus_FindServerData : MODE.ABQueus_FindServerData_Error;
        }
    }

    /// <summary>Hashes of another form only tell versions apart.</summary>
    static bool IsWhole(byte[] bytes, clsAssetBundleFile file) =>
        file._sHashCode.Length != MD5.HashSizeInBytes * 2 || !file._sHashCode.All(char.IsAsciiHexDigit)
        || IsSame(Convert.ToHexString(MD5.HashData(bytes)), file._sHashCode);

    /// <summary>Enters the fetched bundle in the lists of what is on the device.</summary>
    void mfAssetBundleUpdateDownloadList()
    {
        var folder = m_cABQueue_Cur!.m_sAssetBundleDir;
        var list = m_dcABFList_Local.GetValueOrDefault(folder) ?? new();
        // Removed first, so that the name does not stand in the list twice, once with its old
        // hash.
        list.mfRemoveAssetBundleFile(m_cABQueue_Cur.m_sAssetBundleName);
        list.mfAddAssetBundleFile(m_cABFile_Server_Cur!);
        if (m_dcABFList_Server.TryGetValue(folder, out var server))
            list.mfCompareAndUpdate(server);
        m_dcABFList_Local[folder] = list;

        m_cABDList_Local.mfRemoveAssetBundleDir(folder);
        m_cABDList_Local.mfAddAssetBundleDir(new(folder));
        m_cABDList_Local._sAssetVersionName = m_cABDList_Server._sAssetVersionName;
        // Noted before the call, so that this folder is among those to be saved.
        m_Unsaved.Add(folder);
        SaveDownloaded(waits: true);
        m_Mode = MODE.ABQueus_FindServerData_Finish;
    }
}
