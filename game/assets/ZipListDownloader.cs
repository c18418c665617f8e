namespace Tomoshibi;

/// <summary>Fetches the list of packs.</summary>
public sealed class ZipListDownloader() : ListDownloader(AssetBundleConst._STR_ZIP_INFO_LIST_JSON)
{
    public void Run(Action<string?> callbackFinished)
    {
        SetCallbackFinished(callbackFinished);
        Run();
    }
}
