using System.Xml.Linq;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Files of content/bundles go into bundles under the names that the game's loaders ask for: "battle_map/NAME/NAME_00001.xml" is the template
/// "Assets/ExternalResources/battle_map/NAME/NAME_00001.prefab".
/// Drawings become pictures, all else is data. Each cloud of content/effects/battle is a battle effect.
/// </summary>
sealed class BundleFileMaker : IMaker
{
    const string Root = "Assets/ExternalResources/", Folder = "bundles", Effects = "effects/battle";

    public string Code => "server";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var palette = Path.Combine(sources.Folder, "art", "palette.svg");
        foreach (var file in sources.Files(Folder).Where(static file => Path.GetExtension(file) != ".md"))
            yield return new($"{Folder} {sources.NameOf(file, Folder)}", file.EndsWith(".svg", StringComparison.Ordinal) ? [file, palette] : [file],
                _ => [Make(Root + sources.NameOf(file, Folder), file, palette)], Audience.Server);
        foreach (var file in sources.Files(Effects, "*.xml"))
        {
            var effect = sources.NameOf(file, "effects");
            var name = string.Concat(Path.GetFileName(effect).Split('_').Select(static word => char.ToUpperInvariant(word[0]) + word[1..]));
            if (!File.Exists(Path.Combine(sources.Folder, Folder, "battle_effect", name + ".xml")))
                yield return new($"{Folder} {effect}", [file],
                    _ => [Made.Of<Node>($"{Root}battle_Effect/{name}.prefab", global::System.Text.Encoding.UTF8.GetBytes(Cloud(name, effect, file)))],
                    Audience.Server);
        }
    }

    /// <summary>It lies over all figures. One that comes to an end ends the effect; whoever shows one that doesn't says when it is over.</summary>
    static string Cloud(string name, string effect, string file)
    {
        var (end, ring) = (string?)XElement.Load(file).Attribute("loops") == "true" ? ("NON", 4) : ("PARTICLE_END", 8);
        return $"""<object name="{name}"><BattleEffectBase m_TimeMode="{end}" m_PoolNum="{ring}" m_ParticleList="#"/><ParticleSystem effect="{effect}" sortingOrder="1"/></object>""";
    }

    static Made Make(string name, string file, string palette)
    {
        switch (Path.GetExtension(file))
        {
            case ".xml":
                return Made.Of<Node>(name + ".prefab", File.ReadAllBytes(file));
            case ".svg":
                using (var picture = Picture.Draw(file, XElement.Load(palette), trims: false))
                    return Made.Of<Texture>(name + ".png", picture.Encode());
            case ".png":
                return Made.Of<Texture>(name + ".png", File.ReadAllBytes(file));
            case var ending:
                return Made.Of<DataAsset>(name + ending, File.ReadAllBytes(file));
        }
    }
}
