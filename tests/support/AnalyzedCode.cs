using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Tomoshibi.Tests;

/// <summary>Lets one of the project's analyzers read a piece of code that uses the engine and the game.</summary>
static class AnalyzedCode
{
    /// <summary>Reading the platform takes seconds, so all share it.</summary>
    static readonly MetadataReference[] platform = [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
        .Split(Path.PathSeparator).Select(static path => MetadataReference.CreateFromFile(path))];

    /// <param name="files">Names and contents of the files that the project hands to its analyzers.</param>
    public static async Task<string[]> FaultsOf(string source, DiagnosticAnalyzer analyzer, params (string Name, string Text)[] files)
    {
        var compilation = CSharpCompilation.Create("subject", [CSharpSyntaxTree.ParseText(source)], platform,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        Assert.DoesNotContain(compilation.GetDiagnostics(), static item => item.Severity == DiagnosticSeverity.Error);
        var found = await compilation.WithAnalyzers([analyzer], new AnalyzerOptions([.. files.Select(static file => new File(file.Name, file.Text))]))
            .GetAnalyzerDiagnosticsAsync();
        return [.. found.Select(static item => item.GetMessage())];
    }

    sealed class File(string name, string text) : AdditionalText
    {
        public override string Path => name;
        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(text);
    }
}
