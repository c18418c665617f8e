using System.Collections;

namespace Tomoshibi;

/// <summary>Unpacks fetched packs, in the background as they come in, and at the end whatever is left.</summary>
public sealed class ZipExtractor : Component
{
    const int _RETRY_UNPACK_MAX = 10;
    const float RETRY_WAIT = 0.05f;
    /// <summary>One pack is taken to last that long, for the bar.</summary>
    const float UNZIP_TIME = 120f;

    /// <summary>By archive. Another scene may ask for one that is still being unpacked.</summary>
    static readonly Dictionary<string, Attempt> attempts = [];

    MODE m_Mode;
    int m_PreCurrentNum, m_CurrentNum, m_MaxNum;
    float m_UnzipTime;
    Action<int, int>? m_CallbackProgress;
    Action<string?, string?>? m_CallbackFinished;

    enum MODE { BACK_GROUND_EXTRACT, RUNNING }

    public UnZipListManager UnZipListManager { get; } = new();

    public void SetCallbackProgress(Action<int, int>? callback) => m_CallbackProgress = callback;
    /// <summary>Gets an error code and what belongs to it, or nothing.</summary>
    public void SetCallbackFinished(Action<string?, string?>? callback) => m_CallbackFinished = callback;

    protected override void Awake() => UnZipListManager.Init();

    protected override void Update()
    {
        if (m_Mode == MODE.RUNNING)
            m_UnzipTime += Clock.Delta;
    }

    public void Run()
    {
        m_Mode = MODE.RUNNING;
        StartRoutine(UnpackRest());
    }

    public void OneUnzip(string fileNameBase, Action<string?, string?> onComplete) => StartRoutine(Unpack(fileNameBase, new(fileNameBase), onComplete));

    public float GetProgress() => m_PreCurrentNum >= m_MaxNum ? 1f
        : (Math.Min(m_UnzipTime / UNZIP_TIME, 0.99f) + m_CurrentNum - m_PreCurrentNum) / (m_MaxNum - m_PreCurrentNum);

    IEnumerator UnpackRest()
    {
        var packs = PackRecord.Read(AssetBundleConst._STR_BASEASSETZIPLIST_NAME)
            .ConvertAll(PackRecord.NameOf).FindAll(static name => File.Exists(new PathSet(name).sourcePath));
        m_PreCurrentNum = m_CurrentNum = packs.Count(UnZipListManager.IsEnd);
        m_MaxNum = packs.Count;
        m_CallbackProgress?.Invoke(m_CurrentNum, m_MaxNum);

        while (UnZipListManager.IsRunning())
            yield return null;
        packs.RemoveAll(UnZipListManager.IsEnd);
        foreach (var name in packs)
        {
            (string? Error, string? Option)? end = null;
            UnZipListManager.StartDownloadOrUnzip(name);
            OneUnzip(name, (error, option) => end = (error, option));
            while (end is null)
                yield return null;
            if (string.IsNullOrEmpty(end.Value.Error))
                continue;
            m_CallbackFinished?.Invoke(end.Value.Error, end.Value.Option);
            yield break;
        }
        m_CallbackFinished?.Invoke(null, null);
    }

    IEnumerator Unpack(string name, PathSet paths, Action<string?, string?> onComplete)
    {
        if (!File.Exists(paths.sourcePath))
        {
            UnZipListManager.EndUnzip(name);
            onComplete(null, null);
            yield break;
        }
        if (NoRoomFor(paths.sourcePath) is { } missing)
        {
            UnZipListManager.EndUnzip(name);
            onComplete(APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE, missing);
            yield break;
        }

        var attempt = Attempt.At(paths);
        for (var left = _RETRY_UNPACK_MAX - 1; ; left--)
        {
            while (!attempt.Work.IsCompleted)
                yield return null;
            if (left <= 0 || attempt.Result is not (ZipUtil.eResponse.NG_READ or ZipUtil.eResponse.NG_UNPACK) || !File.Exists(paths.sourcePath))
                break;
            yield return Wait.RealSeconds(RETRY_WAIT);
            attempt = Attempt.At(paths);
        }

        if (attempt.Result == ZipUtil.eResponse.OK)
        {
            UnZipListManager.OnSuccess(name);
            if (m_Mode == MODE.RUNNING)
            {
                m_UnzipTime = 0f;
                m_CallbackProgress?.Invoke(++m_CurrentNum, m_MaxNum);
            }
            onComplete(null, null);
            yield break;
        }

        UnZipListManager.OnFailed(name);
        // The device can fill up while a pack is unpacked.
        if (attempt.Result == ZipUtil.eResponse.NG_OTHER && NoRoomFor(paths.sourcePath) is { } lacking)
            onComplete(APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE, lacking);
        else
            onComplete(APIErrorDialogCtrl.ERROR_CODE_UNZIP, name);
    }

    /// <summary>What the player is told to free, or null when there is room.</summary>
    static string? NoRoomFor(string archive) =>
        StorageUtil.GetMinusFromFreeSize(new FileInfo(archive).Length) is > 0 and var missing ? $"解凍に必要な容量 : {StorageUtil.GetStringConvert(missing)}" : null;

    /// <summary>Where a pack lies and where its files go. Sounds have a folder of their own.</summary>
    public readonly struct PathSet
    {
        public readonly string fileNameFull, sourcePath, destinationPath;

        public PathSet(string fileNameBase)
        {
            fileNameFull = fileNameBase + AssetBundleConst._STR_EXT_ZIP;
            destinationPath = LocalFileManager.getFilePath(fileNameFull.Contains(AssetBundleConst._STR_ZIP_SOUND_FILE_NAME, StringComparison.Ordinal)
                ? AssetBundleConst._STR_SOUNDDATA_DIR : AssetBundleConst._STR_ASSETBUNDLE_DIR);
            sourcePath = destinationPath + "/" + fileNameFull;
        }
    }

    /// <summary>One try on other threads. After a success the archive is gone.</summary>
    sealed class Attempt
    {
        Attempt(PathSet paths) => Work = Jobs.Run(() =>
        {
            Result = ZipUtil.Extract(paths.sourcePath, paths.destinationPath);
            if (Result == ZipUtil.eResponse.OK)
                Delete(paths.sourcePath);
        });

        public Task Work { get; }
        public ZipUtil.eResponse Result { get; private set; } = ZipUtil.eResponse.NG_OTHER;

        public static Attempt At(PathSet paths) =>
            attempts.TryGetValue(paths.sourcePath, out var running) && !running.Work.IsCompleted ? running : attempts[paths.sourcePath] = new(paths);

        static void Delete(string archive)
        {
            try
            {
                File.Delete(archive);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{archive} stays: {exception.Message}");
            }
        }
    }
}
