namespace Tomoshibi.Engine;

/// <summary>What ships inside the program, by path without ending; a missing one, or one of another kind, is null.</summary>
public static class Resources
{
    static FolderAssets? source;
    static string? folder;

    /// <summary>The folder that the content build filled: "content" beside the program, or beside the folders it was built in.</summary>
    public static string Folder
    {
        get => folder ??= FindFolder();
        set => (folder, source) = (value, null);
    }

    internal static FolderAssets Source => source ??= new(Folder);

    public static T? Load<T>(string path) where T : class => Source.Load<T>(path);
    public static AssetRequest<T> LoadLater<T>(string path) where T : class => Source.LoadLater<T>(path);

    /// <summary>The file of a piece of data, for whoever reads it in parts; null when there is none.</summary>
    public static string? FileOf(string path) => Source.FileOf(path);

    /// <summary>Frees what nothing references.</summary>
    public static IWaitable FreeUnused()
    {
        var request = new AssetRequest<object>();
        _ = Jobs.Run(() =>
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            GC.WaitForPendingFinalizers();
            MainThread.Post(() => request.Finish(null));
        });
        return request;
    }

    /// <summary>A file or folder of the project's own content, where the program runs inside of its project.</summary>
    public static string? InProject(string path)
    {
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above is not null; above = above.Parent)
            if (Path.Combine(above.FullName, "content", path) is var source && Path.Exists(source))
                return source;
        return null;
    }

    static string FindFolder()
    {
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above is not null; above = above.Parent)
        {
            var content = Path.Combine(above.FullName, "content");
            if (File.Exists(Path.Combine(content, FolderAssets.ListName)))
                return content;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
