namespace Tomoshibi.Engine;

/// <summary>
/// The screen files of a folder. Each goes by its path without ending; the first folder, which is the feature's, may be left out:
/// "home/SQ_MyPage" is also "SQ_MyPage".
/// </summary>
public sealed class ScreenFolder
{
    readonly Dictionary<string, string> files = new(StringComparer.Ordinal);

    public ScreenFolder(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            Files.Add(file);
            files[path] = file;
            var rest = path[(path.IndexOf('/') + 1)..];
            if (!files.TryAdd(rest, file) && files[rest] != file)
                Doubles.Add(new(file, 1, $"{rest} is also the name of {files[rest]}"));
        }
    }

    public List<string> Files { get; } = [];
    public List<TemplateFault> Doubles { get; } = [];

    public string? Find(string path) => files.GetValueOrDefault(path);
}
