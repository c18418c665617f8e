/*
 * Traces values backwards from the places marked [TextKey] and reports constants that the text
 * tables lack, and unmarked places of this assembly that the value comes from. The registered
 * actions cover arguments, simple assignments, initializers and returns; each hands the place and
 * the value to Check, which starts Follow once per mark. Follow walks the operations of one body
 * and ends at a constant, which Texts looks up, or at a parameter, member or call, which goes to
 * Demand. It needn't go further, because a marked source has its own incoming values checked by
 * the same actions.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Tomoshibi.Analyzers;

/// <summary>
/// Follows the keys of texts to the places marked [TextKey]: a constant that no row of the text tables has is refused, and so is a parameter, field, property
/// or result that is handed on to such a place and has no mark itself, because nobody would look at what is put into it.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class TextKeyAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The attribute is recognised by its simple name alone, whatever its namespace. From is the
    /// name of its named argument and also goes into the message that proposes a mark.
    /// </summary>
    const string Mark = "TextKeyAttribute", From = "From";

    static readonly DiagnosticDescriptor unknown = new(
        "TMB002", "Unknown text", "{0} has no text \"{1}\"", "Texts", DiagnosticSeverity.Warning, isEnabledByDefault: true);
    static readonly DiagnosticDescriptor unmarked = new(
        "TMB003", "Unmarked key of a text", "'{0}' is handed on as the key of a text: mark it with [{1}]",
        "Texts", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(unknown, unmarked);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            var texts = new Texts(start.Options.AdditionalFiles);
            start.RegisterOperationAction(step =>
            {
                var argument = (IArgumentOperation)step.Operation;
                // An argument that the caller left out is skipped, since the caller wrote nothing
                // there. The original definition leads from a constructed generic method back to
                // the parameter as declared.
                if (argument.Parameter is { } parameter && argument.ArgumentKind != ArgumentKind.DefaultValue)
                    Check(step, parameter.OriginalDefinition, argument.Value, texts);
            }, OperationKind.Argument);
            start.RegisterOperationAction(step =>
            {
                var assignment = (ISimpleAssignmentOperation)step.Operation;
                // Fields and properties are checked here, also inside object initializers. An
                // assignment to a local is no end point; SourcesOf finds it when the local is used
                // as a key.
                if (assignment.Target is IMemberReferenceOperation { Member: var member })
                    Check(step, member.OriginalDefinition, assignment.Value, texts);
            }, OperationKind.SimpleAssignment);
            start.RegisterOperationAction(step =>
            {
                foreach (var field in ((IFieldInitializerOperation)step.Operation).InitializedFields)
                    Check(step, field, ((IFieldInitializerOperation)step.Operation).Value, texts);
            }, OperationKind.FieldInitializer);
            start.RegisterOperationAction(step =>
            {
                foreach (var property in ((IPropertyInitializerOperation)step.Operation).InitializedProperties)
                    Check(step, property, ((IPropertyInitializerOperation)step.Operation).Value, texts);
            }, OperationKind.PropertyInitializer);
            start.RegisterOperationAction(step =>
            {
                // What a lambda gives back is no result of the method around it.
                var value = ((IReturnOperation)step.Operation).ReturnedValue;
                for (var around = step.Operation.Parent; around is not null; around = around.Parent)
                    if (around is IAnonymousFunctionOperation or ILocalFunctionOperation)
                        return;
                // A getter's return belongs to its property, which is where the mark stands; an
                // ordinary method has no associated symbol and stands for itself.
                if (value is not null && step.ContainingSymbol is IMethodSymbol method)
                    Check(step, method.AssociatedSymbol ?? method, value, texts);
            }, OperationKind.Return);
        });
    }

    /// <summary>A record's property is marked where the record is declared, an override where it comes from.</summary>
    static IEnumerable<AttributeData> MarksOf(ISymbol place) =>
        (place switch
        {
            IMethodSymbol { OverriddenMethod: { } origin } => MarksOf(origin),
            IPropertySymbol { OverriddenProperty: { } origin } => MarksOf(origin),
            IMethodSymbol method => method.GetReturnTypeAttributes(),
            IPropertySymbol { ContainingType: { IsRecord: true } record } =>
                record.InstanceConstructors.SelectMany(static creation => creation.Parameters).Where(parameter => parameter.Name == place.Name)
                    .SelectMany(static parameter => parameter.GetAttributes()).Concat(place.GetAttributes()),
            _ => place.GetAttributes(),
        }).Where(static mark => mark.AttributeClass?.Name == Mark);

    /// <summary>
    /// Each mark is followed by itself, so a constant has to satisfy all of them. With the mark
    /// ("quest_", "_title"), the value "12" is looked up as "quest_12_title".
    /// </summary>
    static void Check(OperationAnalysisContext context, ISymbol place, IOperation value, Texts texts)
    {
        foreach (var mark in MarksOf(place))
            Follow(value, new(context, texts, SourceOf(mark)), Part(mark, 0), Part(mark, 1), []);
    }

    static string Part(AttributeData mark, int index) => mark.ConstructorArguments.Length > index ? mark.ConstructorArguments[index].Value as string ?? "" : "";

    /// <summary>
    /// Without the named argument, FirstOrDefault gives an empty pair whose value is no int, and
    /// the source is Downloaded. An enum arrives as its number, so the order of Source has to agree
    /// with the enum that the attribute uses.
    /// </summary>
    static Source SourceOf(AttributeData mark) =>
        mark.NamedArguments.FirstOrDefault(static named => named.Key == From).Value.Value is int source ? (Source)source : Source.Downloaded;

    /// <summary>As the game names them. Who looks in both looks into the built-in ones last.</summary>
    enum Source { Downloaded, BuiltIn, Either }

    /// <summary>
    /// What stays the same during one walk. The text before and after the key changes on the way
    /// and is passed beside it.
    /// </summary>
    sealed class Search(OperationAnalysisContext context, Texts texts, Source from)
    {
        public OperationAnalysisContext Context => context;
        public Texts Texts => texts;
        public Source From => from;
    }

    /// <summary>Finds every constant and every place that the value may come from.</summary>
    static void Follow(IOperation? value, Search search, string before, string after, ImmutableHashSet<ILocalSymbol> seen)
    {
        void On(IOperation? next) => Follow(next, search, before, after, seen);

        // Constants come first, so a const field or a folded "a" + "b" is looked up as a whole and
        // needs no mark. A null constant is no string and ends the walk without a report.
        if (value?.ConstantValue is { HasValue: true, Value: string text })
        {
            // Nothing is shown where there is no key.
            if (text.Length > 0 && !search.Texts.Has(search.From, before + text + after))
                search.Context.ReportDiagnostic(Diagnostic.Create(unknown, value.Syntax.GetLocation(),
                    search.From == Source.BuiltIn ? Texts.BuiltInTable : Texts.Table, before + text + after));
            return;
        }
        switch (value)
        {
            case IConversionOperation conversion:
                On(conversion.Operand);
                break;
            case IParenthesizedOperation inner:
                On(inner.Operand);
                break;
            case IConditionalOperation choice:
                On(choice.WhenTrue);
                On(choice.WhenFalse);
                break;
            case ICoalesceOperation choice:
                On(choice.Value);
                On(choice.WhenNull);
                break;
            case ISwitchExpressionOperation choice:
                foreach (var arm in choice.Arms)
                    On(arm.Value);
                break;
            // A mark on a collection speaks for its elements, so each of them is followed as a
            // key.
            case IArrayCreationOperation { Initializer: { } items }:
                foreach (var item in items.ElementValues)
                    On(item);
                break;
            case ICollectionExpressionOperation items:
                foreach (var item in items.Elements)
                    On(item);
                break;
            // For a dictionary the value is followed, not its key: both ["a"] = "b" and { "a", "b"
            // } lead to "b", the latter as the last argument of Add. Other items become null,
            // which ends the walk.
            case IObjectCreationOperation { Initializer: { } items }:
                foreach (var item in items.Initializers)
                    On(item is ISimpleAssignmentOperation assignment ? assignment.Value
                        : item is IInvocationOperation { Arguments: { Length: > 0 } added } ? added[added.Length - 1].Value
                        : null);
                break;
            case IArrayElementReferenceOperation element:
                On(element.ArrayReference);
                break;
            // Has to stand before the case for members, since an indexer is a member too and would
            // be asked for a mark instead of the collection behind it.
            case IPropertyReferenceOperation { Property.IsIndexer: true } element:
                On(element.Instance);
                break;
            // Constant ends are peeled off from the outside in. For "quest_" + id + "_title" the
            // first step moves "_title" into after, the next moves "quest_" into before, and id is
            // followed with both. Where neither side is constant, the walk ends.
            case IBinaryOperation { OperatorKind: BinaryOperatorKind.Add } sum when sum.RightOperand.ConstantValue is { HasValue: true, Value: string end }:
                Follow(sum.LeftOperand, search, before, end + after, seen);
                break;
            case IBinaryOperation { OperatorKind: BinaryOperatorKind.Add } sum when sum.LeftOperand.ConstantValue is { HasValue: true, Value: string start }:
                Follow(sum.RightOperand, search, before + start, after, seen);
                break;
            // A local that is built from itself, as in key = key + "_x", would otherwise be
            // followed without end. The set is immutable, so it guards only the current path, and
            // another branch may visit the same local with other affixes.
            case ILocalReferenceOperation { Local: var local } when !seen.Contains(local):
                foreach (var source in SourcesOf(local, value))
                    Follow(source, search, before, after, seen.Add(local));
                break;
            // Parameters of lambdas are passed over in silence; those of methods and local
            // functions need a mark.
            case IParameterReferenceOperation { Parameter: { ContainingSymbol: not IMethodSymbol { MethodKind: MethodKind.AnonymousFunction } } parameter }:
                Demand(parameter, value, search, before, after);
                break;
            case IMemberReferenceOperation { Member: var member }:
                Demand(member, value, search, before, after);
                break;
            case IInvocationOperation { TargetMethod: var method }:
                Demand(method, value, search, before, after);
                break;
        }
    }

    /// <summary>What the method puts into one of its variables.</summary>
    static IEnumerable<IOperation> SourcesOf(ILocalSymbol local, IOperation use)
    {
        var root = use;
        while (root.Parent is { } parent)
            root = parent;
        // The order of statements plays no part: an assignment below the use counts as well.
        // Variables filled by foreach or out have no such step and yield nothing.
        foreach (var step in root.Descendants())
            if (step is IVariableDeclaratorOperation { Initializer.Value: var first } declared && SymbolEqualityComparer.Default.Equals(declared.Symbol, local))
                yield return first;
            else if (step is ISimpleAssignmentOperation { Target: ILocalReferenceOperation target, Value: var later }
                && SymbolEqualityComparer.Default.Equals(target.Local, local))
                yield return later;
    }

    /// <summary>A place of this program that hands its value on has to say so. Outside of it, and for other things than texts, nobody knows.</summary>
    static void Demand(ISymbol source, IOperation use, Search search, string before, string after)
    {
        source = source.OriginalDefinition;
        // The mark has to carry exactly the same affixes. A source marked Either also serves a
        // place that wants BuiltIn, but not one that wants Downloaded.
        if (!SymbolEqualityComparer.Default.Equals(source.ContainingAssembly, search.Context.Compilation.Assembly)
            || MarksOf(source).Any(mark => Part(mark, 0) == before && Part(mark, 1) == after
                && (SourceOf(mark) == search.From || search.From != Source.Downloaded && SourceOf(mark) == Source.Either)))
            return;
        // Writes out the missing mark. With only an end, the empty start is still written, as in
        // TextKey("", "_title"), so that the end remains the second argument.
        var parts = string.Join(", ",
            new[] { before.Length + after.Length > 0 ? $"\"{before}\"" : "", after.Length > 0 ? $"\"{after}\"" : "",
                search.From == Source.Downloaded ? "" : $"{From} = TextSource.{search.From}" }.Where(static part => part.Length > 0));
        search.Context.ReportDiagnostic(Diagnostic.Create(unmarked, use.Syntax.GetLocation(), source.Name,
            (source is IMethodSymbol ? "return: " : "") + "TextKey" + (parts.Length > 0 ? $"({parts})" : "")));
    }

    /// <summary>The keys in the first column of the tables.</summary>
    sealed class Texts(ImmutableArray<AdditionalText> files)
    {
        public const string Table = "text_mast", BuiltInTable = "internal_text_mast";

        /// <summary>
        /// Read at the first look-up, so a compilation that checks no key opens no table.
        /// </summary>
        readonly Lazy<HashSet<string>> downloaded = new(() => Read(files, Table)), builtIn = new(() => Read(files, BuiltInTable));

        /// <summary>
        /// Downloaded asks only the first set, BuiltIn only the second, and Either is content with
        /// one of them.
        /// </summary>
        public bool Has(Source from, string key) =>
            from != Source.BuiltIn && downloaded.Value.Contains(key) || from != Source.Downloaded && builtIn.Value.Contains(key);

        /// <summary>
        /// A table is one file of that name or a folder of that name with files in it. The key is
        /// what stands before the first comma, or the whole line without one. If no file matches,
        /// the set is empty and every key is unknown.
        /// </summary>
        static HashSet<string> Read(ImmutableArray<AdditionalText> files, string table) =>
            new(files.Where(file => Path.GetFileNameWithoutExtension(file.Path) == table || Path.GetFileName(Path.GetDirectoryName(file.Path)) == table)
                .SelectMany(static file => file.GetText()!.Lines).Select(static line => line.ToString().Split(',')[0]));
    }
}
