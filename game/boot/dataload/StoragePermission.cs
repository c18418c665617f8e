namespace Tomoshibi;

/// <summary>Whether the game may keep its content on this device.</summary>
static class StoragePermission
{
    public static bool IsGranted()
    {
        try
        {
            Directory.CreateDirectory(Files.DataFolder);
            using var probe = new FileStream(LocalFileManager.getFilePath("permission.tmp"),
                FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            return true;
        }
        catch (UnauthorizedAccessException)
        {
            return false;
        }
        catch (IOException)
        {
            // A full or broken disk is no refusal; whoever writes next says what is wrong.
            return true;
        }
    }

    /// <summary>A desktop has nobody to ask: the player changes the folder's rights outside, so the answer is to look again.</summary>
    public static void Request(Action answered) => answered();
}
