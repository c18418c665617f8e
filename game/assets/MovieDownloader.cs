using System.Globalization;
using System.Text.RegularExpressions;

namespace Tomoshibi;

/// <summary>Fetches one movie to where the player of movies finds it.</summary>
public sealed partial class MovieDownloader : ContentDownloader
{
    const string MOVIE_URL_FORMAT = "{0}/mov/{1}";

    /// <summary>Never falls back, also when the file begins anew.</summary>
    float m_Progress;
    string m_FileName = "";

    /// <summary>A film that changes gets another one, so that its new file comes beside the old one.</summary>
    [GeneratedRegex(@"-[0-9a-f]{8}(?=\.usm$)")]
    private static partial Regex Fingerprint();

    /// <summary>The opening movie.</summary>
    public void Run() =>
        Run(SVO.common_defines.opening_movie_file_name is { } name && !name.IsNullOrNullStringOrEmpty() ? name : AssetBundleConst._STR_MOVIE_FILE_NAME);

    /// <summary>A name that can't be a movie's ends like a missing file.</summary>
    public void Run(string fileName)
    {
        m_FileName = fileName;
        var canBe = !fileName.IsNullOrNullStringOrEmpty() && !AssetBundleManager.LeadsOut(fileName);
        m_CommonDownloader.AddRequestQueue(0, string.Format(CultureInfo.InvariantCulture, MOVIE_URL_FORMAT, AssetBundleConst._URL_S3BASE_PATH, fileName),
            canBe ? LocalFileManager.getFilePath(AssetBundleConst._STR_MOVIE_DIR + "/" + fileName) : null);
        m_CommonDownloader.Run();
        m_Progress = 0f;
    }

    public float GetProgress() => m_Progress;

    public override void OnWorkerDownloading(int index, float progress) => m_Progress = Math.Max(m_Progress, progress);

    public override void OnFinished(int errorCount)
    {
        if (errorCount == 0)
            DeleteOlder();
        base.OnFinished(errorCount);
    }

    void DeleteOlder()
    {
        var film = Fingerprint().Replace(m_FileName, "");
        foreach (var file in new DirectoryInfo(LocalFileManager.getFilePath(AssetBundleConst._STR_MOVIE_DIR)).GetFiles())
            if (file.Name != m_FileName && Fingerprint().Replace(file.Name, "") == film)
                LocalFileManager.DeletePath(AssetBundleConst._STR_MOVIE_DIR, file.Name);
    }
}
