using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// A few people ship with the program, for screens that are seen before anything was downloaded: their toys walk while the player waits.
/// They go by "people/ID", as a <see cref="Figure"/> and, the guide only, as an <see cref="Illustration"/>.
/// </summary>
sealed class ResidentMaker : IMaker
{
    const string Guide = "c01001";
    static readonly string[] ids = [Guide, "c00130", "c00570"];

    public string Code => "people";

    public IEnumerable<Piece> Plan(Sources sources) =>
        from id in ids
        from file in sources.Files("characters", id + ".json")
        select new Piece(id, [file], _ => Make(file, id));

    static List<Made> Make(string file, string id)
    {
        var files = PeopleMaker.Make(file).Files;
        List<Made> made = [Made.Of<Figure>("people/" + id, files["mini.bytes"])];
        if (id == Guide)
            made.Add(Made.Of<Illustration>("people/" + id, files["illustration.bytes"]));
        return made;
    }
}
