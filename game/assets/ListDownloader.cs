namespace Tomoshibi;

/// <summary>Fetches one list that belongs to the packs.</summary>
public abstract class ListDownloader(string name) : ContentDownloader
{
    string FileName => AssetBundleConst._STR_ASSETBUNDLE_JSON_DIR + "/" + name;

    public void Run()
    {
        m_CommonDownloader.AddRequestQueue(0, AssetBundleConst.GetAssetZipBaseUrl() + "/" + name, LocalFileManager.getFilePath(FileName));
        m_CommonDownloader.Run();
    }

    /// <summary>Something else than a list, such as a page with an error, counts as a missing file.</summary>
    public override void OnFinished(int errorCount)
    {
        if (errorCount > 0 || JSONUtil.Parse(LocalFileManager.ReadText(FileName)) is List<object?>)
            base.OnFinished(errorCount);
        else
            m_CallbackFinished?.Invoke(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
    }
}
