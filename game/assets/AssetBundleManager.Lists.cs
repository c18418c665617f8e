/*
 * Brings the lists of bundles on the device in step with the server's, one small step at a time.
 * RunListStep does the step that m_Mode names, and the step sets the mode that follows; network
 * answers set it through the cbDownload callbacks. Two rounds run in order: first the server's
 * folder list and its file lists, read from the device or fetched, then the device's own, pruned
 * if the version has changed. In both rounds m_dcChkTmpABFList holds the folders still to do and
 * m_sChkTmpABFListName the one in hand. The run ends in STANDBY, where the queue takes over.
 */
namespace Tomoshibi;

public partial class AssetBundleManager
{
    /// <summary>
    /// A list whose _sDate is empty counts as not loaded, and the checks then send it to be read
    /// from the device.
    /// </summary>
    clsAssetBundleDirList m_cABDList_Server = new(), m_cABDList_Local = new();
    /// <summary>File lists by folder.</summary>
    Dictionary<string, clsAssetBundleFileList> m_dcABFList_Server = [], m_dcABFList_Local = [];
    /// <summary>File lists that are still to be fetched or read.</summary>
    readonly Dictionary<string, enUpdateList> m_dcChkTmpABFList = [];
    /// <summary>How often a list came whose hash was not the folder's.</summary>
    readonly Dictionary<string, int> m_WrongLists = [];
    /// <summary>
    /// Set by TakeServerList and TakeOwnList and read by the steps and the answer that follow, so
    /// it must not change until the folder is done.
    /// </summary>
    string m_sChkTmpABFListName = "";
    clsAssetBundleFileList m_cABFList_Server_Cur = new();
    /// <summary>The device's lists belong to another content version than the server's.</summary>
    bool m_tIsDifferenceList;

    /// <summary>Wants the lists compared with the server's when the content version has changed.</summary>
    public void mfUpdateAssetVersion()
    {
        // Only sets a flag, so a step or transfer under way is left alone.
        if (!IsUpToDate)
            m_TryUpdate = true;
    }

    /// <summary>The lists belong to the content version that the server names.</summary>
    public bool IsUpToDate => m_sAssetVersionName == mfGetServerAssetVersionName();
    public MODE Mode => m_Mode;

    public static string mfGetServerAssetVersionName() => AssetBundleConst.GetServerAssetVersionName();

    /// <summary>As at the start of the program; open bundles stay.</summary>
    public void mfResetStatusAtFirst()
    {
        // Must come before the clearing below, which empties the lists of what was downloaded.
        SaveDownloaded();
        m_Mode = MODE.NONE;
        m_TryUpdate = m_tIsDifferenceList = m_IsPauseQueueRun = false;
        mfAssetBundleDownlodedListClear();
        m_cAssetBundleQueues.Clear();
        m_cABQueue_Cur = null;
        // Raises m_Question, so that an answer still on its way cannot move the mode on from NONE.
        AbandonAnswers();
    }

    /// <summary>
    /// Forgets in memory what the device has, while the server's lists stay. The version goes too,
    /// so that emptied lists do not pass as up to date.
    /// </summary>
    public void mfAssetBundleDownlodedListClear()
    {
        m_sAssetVersionName = NO_VERSION;
        m_cABDList_Local.mfReset();
        m_dcABFList_Local = [];
    }

    /// <summary>
    /// Drops the file lists but keeps both folder lists, so the next checks find the folders
    /// without a list and read them again.
    /// </summary>
    public void InitAssetbundleList()
    {
        m_dcABFList_Server = [];
        m_dcABFList_Local = [];
    }

    public bool mfIsStandby() => m_Mode == MODE.STANDBY;
    /// <summary>
    /// Counts entries in the lists, not files on the disk.
    /// </summary>
    public int mfGetAssetBundleDownloadedCount() => m_dcABFList_Local.Values.Sum(static list => list._lAssetBundleFileLists.Count);
    public int mfGetAssetBundleInServerCount() => m_dcABFList_Server.Values.Sum(static list => list._lAssetBundleFileLists.Count);

    /// <summary>
    /// Does one step and returns true, or returns false for a mode without a step here: NONE, the
    /// Loop modes that wait for an answer, the Error modes, STANDBY and the queue's own.
    /// </summary>
    bool RunListStep()
    {
        switch (m_Mode)
        {
            case MODE.INIT:
                SaveDownloaded();
                m_tIsDifferenceList = false;
                // Taken once for the whole run: the addresses and comparisons below use this copy,
                // so a change on the server midway does not mix two versions.
                m_sAssetVersionName = mfGetServerAssetVersionName();
                m_WrongLists.Clear();
                m_Mode = MODE.ABDList_Server_IsEnable;
                break;
            case MODE.ABDList_Server_IsEnable: CheckServerFolders(); break;
            case MODE.ABDList_Server_FindLocal: ReadServerFolders(); break;
            case MODE.ABDList_Server_FindServer: mfLoadListFileFromWWW("", cbDownloadABDList_Server); break;
            case MODE.ABDList_Server_FindServer_Finish:
                // The saved list is read back through FindLocal, so the run goes on with what the
                // device has really stored; if it cannot be read, it is fetched again.
                m_Mode = TrySave(m_cABDList_Server, AssetBundleConst.enUpdateType.NEW, "")
                    ? MODE.ABDList_Server_FindLocal : MODE.ABDList_Server_FindServer_Error;
                break;
            case MODE.ABDList_Server_Standby: m_Mode = MODE.ABFList_Server_IsEnable; break;

            case MODE.ABFList_Server_IsEnable: CheckServerFiles(); break;
            case MODE.ABFList_Server_Sub_IsEnable: TakeServerList(); break;
            case MODE.ABFList_Server_Sub_FindLocal: ReadServerFiles(); break;
            case MODE.ABFList_Server_Sub_FindServer: mfLoadListFileFromWWW(m_sChkTmpABFListName, cbDownloadABFList_Server); break;
            case MODE.ABFList_Server_Sub_FindServer_Finish:
                // Reading the list back is also what enters it in m_dcABFList_Server and strikes
                // the folder off the work list; the callback does neither.
                m_Mode = TrySave(m_cABFList_Server_Cur, AssetBundleConst.enUpdateType.NEW, m_sChkTmpABFListName)
                    ? MODE.ABFList_Server_Sub_FindLocal : MODE.ABFList_Server_Sub_FindServer_Error;
                break;
            case MODE.ABFList_Server_Standby: m_Mode = MODE.ABDList_Downloaded_IsEnable; break;

            case MODE.ABDList_Downloaded_IsEnable: CheckOwnFolders(); break;
            case MODE.ABDList_Downloaded_FindLocal: ReadOwnFolders(); break;
            case MODE.ABDList_Downloaded_AtFirst: BeginOwnFolders(); break;
            case MODE.ABDList_Downloaded_Standby: m_Mode = MODE.ABFList_Downloaded_IsEnable; break;

            case MODE.ABFList_Downloaded_IsEnable: CheckOwnFiles(); break;
            case MODE.ABFList_Downloaded_Sub_IsEnable: TakeOwnList(); break;
            case MODE.ABFList_Downloaded_Sub_FindLocal: ReadOwnFiles(); break;
            case MODE.ABFList_Downloaded_Sub_Invalid: ForgetOwnFiles(); break;
            case MODE.ABFList_Downloaded_Standby: m_Mode = MODE.ABFList_Standby_List; break;
            case MODE.ABFList_Standby_List: m_Mode = MODE.STANDBY; break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Entered up to three times in a run. With version 5 stored and 6 wanted, the empty list leads
    /// to FindLocal, the stored one to FindServer, and the fetched one, stamped 6, to Standby.
    /// </summary>
    void CheckServerFolders() => m_Mode =
        m_cABDList_Server._sDate.IsNullOrNullStringOrEmpty() ? MODE.ABDList_Server_FindLocal
        : m_cABDList_Server._sAssetVersionName == m_sAssetVersionName ? MODE.ABDList_Server_Standby
        : MODE.ABDList_Server_FindServer;

    void ReadServerFolders()
    {
        // A stored list without a date is refused, because CheckServerFolders would send it
        // straight back here without end.
        if (ReadFolders(mfLoadAssetBundleListJsonByLocal(AssetBundleConst.enUpdateType.NEW, "")) is { } stored && !stored._sDate.IsNullOrNullStringOrEmpty())
        {
            m_cABDList_Server = stored;
            m_Mode = MODE.ABDList_Server_IsEnable;
        }
        else
            m_Mode = MODE.ABDList_Server_FindServer;
    }

    void cbDownloadABDList_Server(string fileName, enStatus status, byte[]? bytes)
    {
        if (status == enStatus.SUCCESS && ReadFolders(TextOf(bytes)) is { } list && !list._sDate.IsNullOrNullStringOrEmpty())
        {
            m_cABDList_Server = list;
            // Stamped with the version that was asked for, whatever the list itself says;
            // otherwise CheckServerFolders could find a difference again and fetch for ever.
            m_cABDList_Server._sAssetVersionName = m_sAssetVersionName;
            m_Mode = MODE.ABDList_Server_FindServer_Finish;
        }
        else
            m_Mode = MODE.ABDList_Server_FindServer_Error;
    }

    /// <summary>
    /// Compares each folder's hash with that of its file list. A list not in memory is tried on the
    /// device first, and its hash is judged on the next pass: folder a1 with a stored list 9f gives
    /// LOCAL, then DOWNLOAD, then nothing left to do.
    /// </summary>
    void CheckServerFiles()
    {
        m_dcChkTmpABFList.Clear();
        foreach (var folder in m_cABDList_Server._lAssetBundleDirLists)
            if (!m_dcABFList_Server.TryGetValue(folder._sDirName, out var list))
                m_dcChkTmpABFList[folder._sDirName] = enUpdateList.LOCAL;
            else if (list._sHashCode != folder._sHashCode)
                m_dcChkTmpABFList[folder._sDirName] = enUpdateList.DOWNLOAD;
        m_Mode = m_dcChkTmpABFList.Count == 0 ? MODE.ABFList_Server_Standby : MODE.ABFList_Server_Sub_IsEnable;
    }

    void TakeServerList()
    {
        if (m_dcChkTmpABFList.Count == 0)
        {
            // Back to the check rather than on to Standby, so that the lists just read are
            // compared too.
            m_Mode = MODE.ABFList_Server_IsEnable;
            return;
        }
        (m_sChkTmpABFListName, var kind) = m_dcChkTmpABFList.First();
        m_Mode = kind == enUpdateList.DOWNLOAD ? MODE.ABFList_Server_Sub_FindServer : MODE.ABFList_Server_Sub_FindLocal;
    }

    void ReadServerFiles()
    {
        // The folder leaves the work list only once its list has been read; until then
        // TakeServerList would pick it again.
        if (ReadFiles(mfLoadAssetBundleListJsonByLocal(AssetBundleConst.enUpdateType.NEW, m_sChkTmpABFListName)) is { } list)
        {
            m_dcABFList_Server[m_sChkTmpABFListName] = list;
            m_dcChkTmpABFList.Remove(m_sChkTmpABFListName);
            m_Mode = MODE.ABFList_Server_Sub_IsEnable;
        }
        else
            m_Mode = MODE.ABFList_Server_Sub_FindServer;
    }

    void cbDownloadABFList_Server(string fileName, enStatus status, byte[]? bytes)
    {
        if (status != enStatus.SUCCESS || ReadFiles(TextOf(bytes)) is not { } list || !IsOfItsFolder(list))
        {
            m_Mode = MODE.ABFList_Server_Sub_FindServer_Error;
            return;
        }
        // Kept here only until the Finish step has saved it.
        m_cABFList_Server_Cur = list;
        m_Mode = MODE.ABFList_Server_Sub_FindServer_Finish;
    }

    /// <summary>False when the server keeps sending a list that does not fit its folder: it would be fetched for ever.</summary>
    bool IsOfItsFolder(clsAssetBundleFileList list)
    {
        if (m_cABDList_Server.mfGetAssetBundleDir(m_sChkTmpABFListName)?._sHashCode == list._sHashCode)
            return true;
        // The first two misfits pass, are saved, and are found wrong by CheckServerFiles, which
        // has them fetched again. The third makes 3 < 3 false and ends in the Error mode.
        var times = m_WrongLists[m_sChkTmpABFListName] = m_WrongLists.GetValueOrDefault(m_sChkTmpABFListName) + 1;
        return times < FETCHES_OF_A_FILE;
    }

    void CheckOwnFolders()
    {
        if (m_cABDList_Local._sDate.IsNullOrNullStringOrEmpty())
        {
            m_Mode = MODE.ABDList_Downloaded_FindLocal;
            return;
        }
        SVO.localFileListName = m_cABDList_Local._sAssetVersionName;
        // Has CheckOwnFiles go through the lists of all own folders, even those already in memory,
        // so that old entries are dropped.
        if (m_cABDList_Local._sAssetVersionName != m_cABDList_Server._sAssetVersionName)
            m_tIsDifferenceList = true;
        m_Mode = MODE.ABDList_Downloaded_Standby;
    }

    void ReadOwnFolders()
    {
        if (ReadFolders(mfLoadAssetBundleListJsonByLocal(AssetBundleConst.enUpdateType.NOW, "")) is { } stored && !stored._sDate.IsNullOrNullStringOrEmpty())
        {
            m_cABDList_Local = stored;
            m_Mode = MODE.ABDList_Downloaded_IsEnable;
        }
        else
            m_Mode = MODE.ABDList_Downloaded_AtFirst;
    }

    /// <summary>
    /// Nothing is known of the device, so it starts with an empty list of the server's version and
    /// skips the steps that would read own file lists.
    /// </summary>
    void BeginOwnFolders()
    {
        m_cABDList_Local = new();
        TakeServerVersion();
        m_dcABFList_Local = [];
        mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType.NOW, "");
        m_Mode = MODE.ABFList_Standby_List;
    }

    void TakeServerVersion()
    {
        m_cABDList_Local._sAssetVersionName = m_cABDList_Server._sAssetVersionName;
        m_cABDList_Local._iVersion = m_cABDList_Server._iVersion;
        m_cABDList_Local._sPlatform = m_cABDList_Server._sPlatform;
        // The date marks the list as present for CheckOwnFolders on later runs; it is the device's
        // time, not the server's.
        m_cABDList_Local._sDate = Clock.Now.DateTime.ToPattern();
    }

    void CheckOwnFiles()
    {
        m_dcChkTmpABFList.Clear();
        foreach (var folder in m_cABDList_Local._lAssetBundleDirLists)
            if (m_tIsDifferenceList || !m_dcABFList_Local.ContainsKey(folder._sDirName))
                m_dcChkTmpABFList[folder._sDirName] = enUpdateList.LOCAL;
        // Goes on even with nothing to do, since TakeOwnList handles the empty case.
        m_Mode = MODE.ABFList_Downloaded_Sub_IsEnable;
    }

    void TakeOwnList()
    {
        if (m_dcChkTmpABFList.Count == 0)
        {
            // Does not return to the check as the server's round does: while m_tIsDifferenceList
            // is set, CheckOwnFiles would list the same folders again without end.
            m_Mode = MODE.ABFList_Downloaded_Standby;
            return;
        }
        (m_sChkTmpABFListName, _) = m_dcChkTmpABFList.First();
        m_Mode = MODE.ABFList_Downloaded_Sub_FindLocal;
    }

    void ReadOwnFiles()
    {
        // The server's list matters only when the versions differ. A folder that the server no
        // longer has is then given up, as is one whose own list cannot be read.
        var server = m_dcABFList_Server.GetValueOrDefault(m_sChkTmpABFListName);
        if (ReadFiles(mfLoadAssetBundleListJsonByLocal(AssetBundleConst.enUpdateType.NOW, m_sChkTmpABFListName)) is not { } list
            || (m_tIsDifferenceList && server is null))
        {
            m_Mode = MODE.ABFList_Downloaded_Sub_Invalid;
            return;
        }
        // Written only if something was dropped; the check above has made sure that server is not
        // null here.
        if (m_tIsDifferenceList && KeepCurrent(list, server!))
            TrySave(list, AssetBundleConst.enUpdateType.NOW, m_sChkTmpABFListName);
        m_dcABFList_Local[m_sChkTmpABFListName] = list;
        m_dcChkTmpABFList.Remove(m_sChkTmpABFListName);
        m_Mode = MODE.ABFList_Downloaded_Sub_IsEnable;
    }

    /// <summary>False when there was nothing old.</summary>
    static bool KeepCurrent(clsAssetBundleFileList own, clsAssetBundleFileList server)
    {
        // Name and hash must both match. Own entries a/h1 and b/h2 against the server's a/h1 and
        // b/h3 leave only a, so b is fetched anew when it is next wished for.
        var current = server._lAssetBundleFileLists.Select(static file => (file._sName, file._sHashCode)).ToHashSet();
        return own._lAssetBundleFileLists.RemoveAll(file => !current.Contains((file._sName, file._sHashCode))) > 0;
    }

    /// <summary>
    /// Takes the folder out of the folder list and the file lists, in memory and as stored. Its
    /// bundles then count as not downloaded.
    /// </summary>
    void ForgetOwnFiles()
    {
        m_cABDList_Local.mfRemoveAssetBundleDir(m_sChkTmpABFListName);
        TakeServerVersion();
        TrySave(m_cABDList_Local, AssetBundleConst.enUpdateType.NOW, "");
        m_dcABFList_Local.Remove(m_sChkTmpABFListName);
        mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType.NOW, m_sChkTmpABFListName);
        // Without this TakeOwnList would pick the same folder for ever.
        m_dcChkTmpABFList.Remove(m_sChkTmpABFListName);
        m_Mode = MODE.ABFList_Downloaded_Sub_IsEnable;
    }

    void mfLoadListFileFromWWW(string name, Action<string, enStatus, byte[]?> onFinish)
    {
        // Set before the request starts, so that it cannot overwrite the mode set by the answer.
        // An empty name stands for the folder list.
        m_Mode = name.Length == 0 ? MODE.ABDList_Server_FindServer_Loop : MODE.ABFList_Server_Sub_FindServer_Loop;
        var fileName = (name.Length == 0 ? AssetBundleConst._STR_PLATFORM_AND : name) + AssetBundleConst._STR_EXT_JSON;
        mfLoadFileFromWWW(AssetBundleConst.Address(AssetBundleConst._STR_S3_ASSETLIST_BASEPATH, m_sAssetVersionName) + "/" + fileName, fileName, onFinish);
    }

    /// <summary>
    /// GetString keeps a byte order mark as a character, which would stand in front of the JSON.
    /// Null bytes give an empty text.
    /// </summary>
    static string TextOf(byte[]? bytes) => global::System.Text.Encoding.UTF8.GetString(bytes ?? []).TrimStart('\uFEFF');
}
