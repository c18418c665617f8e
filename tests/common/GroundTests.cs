/*
 * Guards the layering of the game's source folders. Type names are taken from the file names of
 * the feature folders, and the syntax trees of the ground folders are searched for them. Any
 * folder that is neither ground, shared nor build output counts as a feature, so a new one is
 * covered without a change here.
 */
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Tomoshibi.Content;

namespace Tomoshibi.Tests;

public sealed class GroundTests
{
    /// <summary>Every feature stands on these folders, so none of them may name a feature's type.</summary>
    static readonly string[] ground = ["common", "ui", "net", "assets", "sound", "master", "define"];

    /// <summary>These hold what all features share and name them by design.</summary>
    static readonly string[] shared = ["scene", "debug"];

    [Fact]
    public void What_all_features_stand_on_names_none_of_them()
    {
        var game = Path.Combine(Sources.Around(AppContext.BaseDirectory).Root, "game");
        // The part before the first dot stands for the type, so Map.Draw.cs and Map.cs both give
        // Map.
        var features = Directory.GetDirectories(game).Select(Path.GetFileName).Except([.. ground, .. shared, "bin", "obj"])
            .SelectMany(feature => Files(Path.Combine(game, feature!))).Select(static file => Path.GetFileName(file).Split('.')[0]).ToHashSet();
        // A name that a ground folder also uses belongs to the ground and must not be reported.
        features.ExceptWith(ground.SelectMany(folder => Files(Path.Combine(game, folder))).Select(static file => Path.GetFileName(file).Split('.')[0]));

        var named = ground.SelectMany(folder => Files(Path.Combine(game, folder)))
            .SelectMany(file => CSharpSyntaxTree.ParseText(File.ReadAllText(file)).GetRoot()
                .DescendantNodes().OfType<SimpleNameSyntax>().Where(name => features.Contains(name.Identifier.ValueText) && !IsMember(name))
                .Select(name => $"{Path.GetRelativePath(game, file)}({name.GetLocation().GetLineSpan().StartLinePosition.Line + 1}): {name}"));

        Assert.Empty(named);
    }

    /// <summary>
    /// What follows a dot is a member and may share a type's name: in a.Map the name passes, in
    /// Map.a it is reported.
    /// </summary>
    static bool IsMember(SimpleNameSyntax name) => name.Parent is MemberAccessExpressionSyntax access && access.Name == name;

    static IEnumerable<string> Files(string folder) => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories);
}
