using System.Text;

namespace Tomoshibi;

/// <summary>Whole text files of the content lists, in UTF-8.</summary>
public static class PravostFileUtil
{
    public static void WriteAllText(string path, string contents)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Files.WriteWhole(path, Encoding.UTF8.GetBytes(contents));
    }

    /// <summary>Empty when there is no such file.</summary>
    public static string ReadAllText(string path) => File.Exists(path) ? File.ReadAllText(path, Encoding.UTF8) : "";

    public static void Delete(string path) => File.Delete(path);
}
