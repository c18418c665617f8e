namespace Tomoshibi;

/// <summary>Everything that the game has downloaded, to be thrown away when the player asks for it.</summary>
static class StoredContent
{
    /// <summary>False when something could not be deleted.</summary>
    public static bool Delete()
    {
        try
        {
            SA.m_AssetBundleManager.mfAssetBundleDeleteAll();
            AssetBundleManager.mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType.NOW, "");
            AssetBundleManager.mfClearAssetBundleZipListJsonToLocal();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("downloaded data", exception);
            return false;
        }
    }
}
