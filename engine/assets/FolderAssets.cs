namespace Tomoshibi.Engine;

/// <summary>The assets of a folder that the content build filled: a list and the files that it names. Screens may come from another folder.</summary>
public sealed class FolderAssets : AssetSource
{
    public const string ListName = "assets.txt";
    public const string ScreensName = "screens";

    readonly string folder;
    readonly ScreenFolder screens;

    public FolderAssets(string folder, ScreenFolder? screens = null)
    {
        this.folder = folder;
        this.screens = screens ?? new(Path.Combine(folder, ScreensName));
        var list = Path.Combine(folder, ListName);
        if (File.Exists(list))
            Take(AssetEntry.ReadAll(File.ReadAllText(list)));
    }

    internal override ScreenFile? FindScreen(string path) => screens.Find(path) is { } file ? ScreenFile.At(file) : null;

    /// <summary>Where a piece of data lies on the disk.</summary>
    internal string? FileOf(string name) => Find(nameof(DataAsset), name) is { } entry ? Path.Combine(folder, entry.Place) : null;

    protected override byte[]? Read(AssetEntry entry)
    {
        var file = Path.Combine(folder, entry.Place);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }
}
