using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Compares the screens with the compiled classes and the packed assets.</summary>
public static class Check
{
    public static int Run(Sources sources, string packed)
    {
        var screens = new ScreenFolder(Path.Combine(sources.Folder, "screens"));
        var assets = new FolderAssets(packed, screens);
        var faults = new List<TemplateFault>(screens.Doubles);
        foreach (var file in screens.Files)
            faults.AddRange(Templates.Check(file, assets));
        foreach (var fault in faults.Distinct())
            Console.Error.WriteLine($"{fault.File}({fault.Line}): error : {fault.Text}");
        return faults.Count == 0 ? 0 : 1;
    }
}
