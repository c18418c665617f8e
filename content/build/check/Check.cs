using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Compares the screens with the compiled classes and the packed assets.</summary>
public static class Check
{
    /// <summary>Names every fault as an error or a warning; true when there is none.</summary>
    public static bool Run(Sources sources, string packed, string rank)
    {
        var screens = new ScreenFolder(Path.Combine(sources.Folder, "screens"));
        var assets = new FolderAssets(packed, screens);
        var faults = new List<TemplateFault>(screens.Doubles);
        foreach (var file in screens.Files)
            faults.AddRange(Templates.Check(file, assets));
        foreach (var fault in faults.Distinct())
            Console.Error.WriteLine($"{fault.File}({fault.Line}): {rank} : {fault.Text}");
        return faults.Count == 0;
    }
}
