using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// Keeps the folder of downloaded sounds in step with the server's list. After every failure it tells its caller once and
/// waits until <see cref="Retry"/>.
/// </summary>
public partial class Adx2Installer : Component
{
    const string HASHFILE_EXTESION = ".hash";
    const int FILE_INFO_SPLIT_TO_HASH = 2, FILE_INFO_SPLIT_TO_SIZE = 3;
    const double SILENCE_LIMIT = 30;
    const long PROGRESS_STEPS = 100000;

    readonly List<InstallFileInfo> m_InstallList = [], m_TotalFileList = [];
    /// <summary>By target file. Whoever wants one that is under way joins in, also when its first asker has gone.</summary>
    readonly Dictionary<string, WebInstaller> copies = [];
    WebInstaller? m_CurrentCopy;
    string m_BaseRemoteURL = "", m_BaseLocalPath = "", m_ErrorDetail = "";
    Action<string>? m_CallbackOnError;
    bool m_WaitRetry;
    int m_CurrentInstallCount, m_MaxInstallCount;

    public string VersionFilePath
    {
        get
        {
            if (m_BaseLocalPath.Length == 0)
                m_BaseLocalPath = Adx2Const.GetLocalInstallPath();
            return m_BaseLocalPath + "/" + Adx2Const.EXTERNAL_SOUND_VERSION_FILE_NAME;
        }
    }

    static string FileListName => SVO.fileListName ?? "";
    string ListFilePath => m_BaseLocalPath + "/" + Adx2Const.EXTERNAL_SOUND_LIST_NAME;

    protected override void Awake()
    {
        if (SA.m_Adx2Installer == null)
            SA.m_Adx2Installer = this;
    }

    protected override void OnDestroy()
    {
        foreach (var copy in copies.Values)
            copy.Release();
        copies.Clear();
        m_CurrentCopy = null;
        if (SA.m_Adx2Installer == this)
            SA.m_Adx2Installer = null!;
    }

    public void Retry() => m_WaitRetry = false;
    public int GetInstallListCount() => m_InstallList.Count;
    public void ClearInstallList() => m_InstallList.Clear();
    public int GetCurrentInstallCount() => m_CurrentInstallCount;
    public int GetMaxInstallCount() => m_MaxInstallCount;
    public long GetWebInstallerReceived() => m_CurrentCopy?.Received ?? 0;

    /// <summary>A size that is no number counts nothing.</summary>
    public long GetInstallListTotalSize() =>
        m_InstallList.Sum(static file => long.TryParse(file.Size, NumberStyles.None, CultureInfo.InvariantCulture, out var size) ? size : 0);

    public float GetProgress()
    {
        if (m_MaxInstallCount <= 0 || m_CurrentCopy is not { } copy)
            return 0f;
        return Math.Clamp(((float)copy.Received / SizeOf(copy) * 100f + m_CurrentInstallCount * 100f) / (m_MaxInstallCount * 100f), 0f, 1f);
    }

    static long SizeOf(WebInstaller copy) => Math.Max(1, copy.Size);

    public bool IsExistInList(string relativePath) => m_TotalFileList.Exists(file => file.RelativePath == relativePath);

    /// <summary>Whether a listed file must be fetched now. Sounds that only some players meet come when they are needed.</summary>
    public bool CheckUpdateFile(string relativeFilePath, string hash)
    {
        var path = CombinePath(m_BaseLocalPath, relativeFilePath);
        return File.Exists(path) ? CheckUpdateHashFile(path + HASHFILE_EXTESION, hash) : !Adx2Const.IsExceptDownLoadDirectory(relativeFilePath);
    }

    public bool CheckUpdateHashFile(string localHashFilePath, string hash) =>
        PravostFileUtil.ReadAllText(localHashFilePath) is var text && (text.Length == 0 || text != hash);

    /// <summary>The whole folder is right for the present file list. Where that can't be noted, the next start compares once more.</summary>
    public void OnUpdateFinish()
    {
        if (!TryWrite(VersionFilePath, FileListName))
            Log.Warning("the version of the sounds could not be stored");
    }

    public void ShowErrorDialog(string errorDetail) => SA.m_APIErrorDialogCtrl.OpenUntilAnswered(
        errorDetail == APIErrorDialogCtrl.ERROR_CODE_TIMEOUT ? errorDetail : APIErrorDialogCtrl.ERROR_CODE_NETWORK, Retry, m_ErrorDetail);

    static string CombinePath(string folder, string relative) => Path.Combine(folder, relative).Replace('\\', '/');

    void SetBasePaths(string? remoteUrl = null)
    {
        m_BaseRemoteURL = GetBaseRemoteUrl(remoteUrl
            ?? string.Format(CultureInfo.InvariantCulture, Adx2Const.ADX2_DEFAULT_REMOTE_URL_FORMAT, AssetBundleConst._URL_S3BASE_PATH, SVO.fileListName));
        m_BaseLocalPath = Adx2Const.GetLocalInstallPath();
    }

    static string GetBaseRemoteUrl(string address) => (address.EndsWith('/') ? address : address + "/") + Adx2Const.EXTERNAL_SOUND_FOLDER_NAME + "/Android/";

    /// <summary>Compares the folder with the server's list, if that is another than last time.</summary>
    public IEnumerator CoCheckFiles(Action<string> callbackOnError, Action callbackFinished)
    {
        m_CallbackOnError = callbackOnError;
        SetBasePaths();
        // Without the stored list, nothing could be fetched when it is needed.
        yield return CheckInstallFiles(CheckUpdateHashFile(VersionFilePath, FileListName) || !File.Exists(ListFilePath));
        callbackFinished();
    }

    /// <summary>Always compares, with another server.</summary>
    public IEnumerator CoCheckFilesTest(string remoteUrl, Action callbackFinished)
    {
        SetBasePaths(remoteUrl);
        yield return CheckInstallFiles(true);
        callbackFinished();
    }

    public IEnumerator CheckInstallFiles(bool isCheckInstallList)
    {
        m_InstallList.Clear();
        m_TotalFileList.Clear();
        if (isCheckInstallList)
            yield return InstallInternal(m_BaseRemoteURL + Adx2Const.EXTERNAL_SOUND_LIST_NAME, ListFilePath);

        var list = ReadList();
        if (list.Count == 0)
            yield break;
        foreach (var file in list)
        {
            if (isCheckInstallList && CheckUpdateFile(file.RelativePath, file.Hash))
                m_InstallList.Add(file);
            m_TotalFileList.Add(file);
        }
        if (m_InstallList.Count == 0)
            OnUpdateFinish();
    }

    /// <summary>The usable lines of the stored list; a path that would leave the folder is none.</summary>
    List<InstallFileInfo> ReadList()
    {
        var list = new List<InstallFileInfo>();
        foreach (var line in PravostFileUtil.ReadAllText(ListFilePath).Split((char[])['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = line.Split(Adx2Const.EXTERNAL_SOUND_LIST_SEPARATOR);
            if (parts.Length < FILE_INFO_SPLIT_TO_HASH)
                continue;
            if (parts[0].Length == 0 || Files.Below(m_BaseLocalPath, parts[0]) is null)
                Log.Warning($"the list of sounds names a file outside its folder: {parts[0]}");
            else
                list.Add(new(parts[0], parts[1], parts.Length < FILE_INFO_SPLIT_TO_SIZE ? "" : parts[2]));
        }
        return list;
    }

    /// <summary>Fetches the list and answers the size text of each file that has one.</summary>
    public IEnumerator GetExternalSoundList(Action callbackOnError, Action<Dictionary<string, string>> callbackOnFinished)
    {
        SetBasePaths();
        yield return InstallInternal(m_BaseRemoteURL + Adx2Const.EXTERNAL_SOUND_LIST_NAME, ListFilePath);
        if (PravostFileUtil.ReadAllText(ListFilePath).Length == 0)
        {
            callbackOnError();
            yield break;
        }
        var sizes = new Dictionary<string, string>();
        foreach (var file in ReadList())
            if (file.Size.Length > 0)
                sizes[file.RelativePath] = file.Size;
        callbackOnFinished(sizes);
    }
}
