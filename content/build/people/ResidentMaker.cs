using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// A few people ship with the program, for screens that are seen before anything was downloaded: their toys walk while the player waits.
/// They go by "people/ID"; the guide's <see cref="Illustration"/> lies where the game looks for built-in ones.
/// Those who explain things have a round portrait, "people/ID_round".
/// </summary>
sealed class ResidentMaker : IMaker
{
    const string Guide = "c01001";
    static readonly string[] ids = [Guide, "c00130", "c00570"];
    static readonly string[] speakers = [Guide, "c00210", "c00570", "c01630", "c02350"];

    public string Code => "people";

    public IEnumerable<Piece> Plan(Sources sources) =>
        from id in ids.Union(speakers)
        from file in sources.Files("characters", id + ".json")
        select new Piece(id, [file], _ => Make(file, id));

    static List<Made> Make(string file, string id)
    {
        List<Made> made = [];
        if (ids.Contains(id))
            made.Add(Made.Of<Figure>("people/" + id, PeopleMaker.MakeToy(file)));
        if (speakers.Contains(id))
            made.Add(Made.Of<Texture>($"people/{id}_round", PeopleMaker.StillsOf(file).Draw("round")));
        if (id == Guide)
            made.Add(Made.Of<Illustration>("AssetBundle/chara/motion_image/" + id, PeopleMaker.StillsOf(file).Illustration));
        return made;
    }
}
