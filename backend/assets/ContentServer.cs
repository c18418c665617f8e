namespace Tomoshibi.Backend.Content;

/// <summary>
/// Serves what the content build made, below /content. Addresses may begin with the name of a content version: there is one
/// version here, so any name means the same files.
/// </summary>
sealed class ContentServer : IServerPart
{
    public void Map(WebApplication app, GameServer server)
    {
        if (server.Options.ContentFolder is not { } folder)
            return;
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        app.MapGet("/content/{**path}", IResult (string path) =>
            (Find(root, path) ?? Find(root, path[(path.IndexOf('/') + 1)..])) is { } file
                ? TypedResults.PhysicalFile(file, "application/octet-stream", enableRangeProcessing: true)
                : TypedResults.NotFound());
    }

    /// <summary>The content build writes it; each change of the content has another one, so that clients look again.</summary>
    public static string VersionOf(string? folder) =>
        folder is not null && Path.Combine(folder, "version") is var file && File.Exists(file) ? File.ReadAllText(file).Trim() : "v1";

    /// <summary>Null when there is no such file inside the folder.</summary>
    static string? Find(string root, string path)
    {
        if (path.Contains('\0'))
            return null;
        var file = Path.GetFullPath(Path.Combine(root, path));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
