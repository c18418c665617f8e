/*
 * Puts one expression per case into a small source text, runs EngineNullAnalyzer over it and
 * checks only whether it reports anything, so each row states one rule about refused null tests.
 */
using Tomoshibi.Analyzers;

namespace Tomoshibi.Tests;

public sealed class EngineNullAnalyzerTests
{
    [Theory]
    [InlineData("node?.ToString()", true)]
    [InlineData("node ?? other", true)]
    [InlineData("node is null", true)]
    [InlineData("node is not { }", true)]
    [InlineData("face == null", true)]
    [InlineData("thing == null", true)]
    [InlineData("node == null", false)]
    [InlineData("part == null", false)]
    [InlineData("node is { Active: true }", false)]
    [InlineData("node!.Get<Component>() is null", false)]
    [InlineData("text is null", false)]
    public async Task A_null_test_that_misses_destroyed_objects_is_refused(string test, bool refused)
    {
        // The return type object? lets each expression fit, whether it gives a bool, a string or a
        // node. Of the type parameters only P is bound to Component, so `part == null` passes
        // while `thing == null` is refused.
        var source = $$"""
            using Tomoshibi.Engine;
            interface IFace;
            class Face : Component, IFace;
            class Subject<T, P> where T : class, IFace where P : Component
            {
                object? Test(Node? node, Node other, IFace? face, T? thing, P? part, string? text) => {{test}};
            }
            """;
        Assert.Equal(refused, (await AnalyzedCode.FaultsOf(source, new EngineNullAnalyzer())).Length > 0);
    }
}
