using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Files that ship as they are: each goes by its folder and name without ending.</summary>
sealed class PlainMaker : IMaker
{
    /// <summary>Folders below content/.</summary>
    static readonly string[] folders = ["stories", "models"];

    public string Code => "pack";

    public IEnumerable<Piece> Plan(Sources sources) =>
        from folder in folders
        from file in sources.Files(folder)
        where Path.GetExtension(file) != ".md"
        select new Piece(file[sources.Folder.Length..], [file], _ => [Make(sources.NameOf(file, ""), file)]);

    static Made Make(string name, string file) => Path.GetExtension(file) switch
    {
        ".obj" => Made.Of<Mesh>(name, File.ReadAllBytes(file)),
        ".png" or ".jpg" => Made.Of<Texture>(name, File.ReadAllBytes(file)),
        _ => Made.Of<DataAsset>(name, File.ReadAllBytes(file)),
    };
}
