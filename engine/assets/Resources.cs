namespace Tomoshibi.Engine;

/// <summary>What ships inside the program, by path without ending; a missing one, or one of another kind, is null.</summary>
public static class Resources
{
    /// <summary>The folder that the content build filled.</summary>
    public static string Folder { get; set; } = "";

    public static T? Load<T>(string path) where T : class => null;
    public static AssetRequest<T> LoadLater<T>(string path) where T : class => new();

    /// <summary>Frees what nothing references.</summary>
    public static IWaitable FreeUnused() => new AssetRequest<object>();
}
