using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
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
        var source = $$"""
            using Tomoshibi.Engine;
            interface IFace;
            class Face : Component, IFace;
            class Subject<T, P> where T : class, IFace where P : Component
            {
                object? Test(Node? node, Node other, IFace? face, T? thing, P? part, string? text) => {{test}};
            }
            """;
        var trusted = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path));
        var compilation = CSharpCompilation.Create("subject", [CSharpSyntaxTree.ParseText(source)], trusted,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        Assert.DoesNotContain(compilation.GetDiagnostics(), item => item.Severity == DiagnosticSeverity.Error);

        var found = await compilation.WithAnalyzers(ImmutableArray.Create<DiagnosticAnalyzer>(new EngineNullAnalyzer())).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(refused, found.Length > 0);
    }
}
