namespace Tomoshibi;

/// <summary>Gives a device what its first data load would have brought, from a folder that the content build filled.</summary>
public static class InstalledContent
{
    public const string FolderName = "installed";

    /// <summary>Links to the files, so it takes no time and no room. Does nothing when the device has that content already.</summary>
    public static void Bring()
    {
        var installed = Path.Combine(Resources.Folder, FolderName);
        var version = Path.Combine(AssetBundleConst._STR_SOUNDDATA_DIR, Adx2Const.EXTERNAL_SOUND_VERSION_FILE_NAME);
        if (!Directory.Exists(installed)
            || PravostFileUtil.ReadAllText(LocalFileManager.getFilePath(version)) == PravostFileUtil.ReadAllText(Path.Combine(installed, version)))
            return;
        AssetBundleConst.ContentFolders.ForEach(LocalFileManager.DirectoryDelete);
        foreach (var file in Directory.EnumerateFiles(installed, "*", SearchOption.AllDirectories)
            .OrderBy(file => file.EndsWith(Adx2Const.EXTERNAL_SOUND_VERSION_FILE_NAME, StringComparison.Ordinal)))
            Files.Link(file, LocalFileManager.getFilePath(Path.GetRelativePath(installed, file)));

        // All main packs are here; the player has not asked for the others.
        PlayerPrefsEx.SetInt(AssetBundleConst._STR_BASEASSETZIPSTATUS, 4);
        PlayerPrefsEx.SetInt(OutGameConst.flag_IsDownloadAll, 1);
        PlayerPrefsEx.SetInt(OutGameConst.flag_FinishedMovieDownload, 1);
        PlayerPrefsEx.Save();
    }
}
