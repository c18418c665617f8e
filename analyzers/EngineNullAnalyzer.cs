/*
 * Reports null tests that compare bare references although the tested value may be a destroyed
 * engine object. When a compilation starts, it looks up Tomoshibi.Engine.EngineObject, makes one
 * Types for that compilation and registers an action for each kind of test. The actions differ in
 * how they find the tested value and meet in Check, which lets calls into the engine pass and asks
 * Types about the static type. Types is shared by actions that run at the same time, so whatever
 * it stores has to bear concurrent use.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Tomoshibi.Analyzers;

/// <summary>
/// A destroyed engine object equals null, but only for the == operator. This refuses every null test that would not see it:
/// ?. ?? ??= and patterns on engine objects, and == through an interface or a type parameter that an engine object may stand behind.
/// The result of a look-up is never a destroyed object, so a test right on the call is fine.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class EngineNullAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new(
        "TMB001", "Null test that does not see a destroyed object", "Use == null: this test does not see that '{0}' may be destroyed",
        "Engine", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.GetTypeByMetadataName("Tomoshibi.Engine.EngineObject") is not { } engineObject)
                return;

            // Symbols belong to one compilation, so the answers about them live no longer than it
            // does; kept in a static field, they would hold old compilations in memory.
            var types = new Types(start.Compilation, engineObject);
            start.RegisterOperationAction(step => Check(step, ((IConditionalAccessOperation)step.Operation).Operation, types), OperationKind.ConditionalAccess);
            start.RegisterOperationAction(step => Check(step, ((ICoalesceOperation)step.Operation).Value, types), OperationKind.Coalesce);
            start.RegisterOperationAction(step => Check(step, ((ICoalesceAssignmentOperation)step.Operation).Target, types), OperationKind.CoalesceAssignment);
            start.RegisterOperationAction(step => CheckPattern(step, types), OperationKind.IsPattern);
            start.RegisterOperationAction(step => CheckEquality(step, types), OperationKind.Binary);
        });
    }

    static void CheckPattern(OperationAnalysisContext context, Types types)
    {
        var test = (IIsPatternOperation)context.Operation;
        if (IsNullPattern(test.Pattern))
            Check(context, test.Value, types);
    }

    /// <summary>
    /// "x is null" matches by its constant and "x is not null" by way of the negation. "x is { }"
    /// counts because, with the type unchanged and no subpatterns, not being null is all it asks. A
    /// pattern that names another type or looks at a property asks more and is left alone.
    /// </summary>
    static bool IsNullPattern(IPatternOperation pattern) => pattern switch
    {
        IConstantPatternOperation constant => constant.Value.ConstantValue is { HasValue: true, Value: null },
        INegatedPatternOperation negated => IsNullPattern(negated.Pattern),
        IRecursivePatternOperation recursive => recursive.MatchedType.Equals(recursive.InputType, SymbolEqualityComparer.Default)
            && recursive.PropertySubpatterns.Length == 0 && recursive.DeconstructionSubpatterns.Length == 0,
        _ => false,
    };

    static void CheckEquality(OperationAnalysisContext context, Types types)
    {
        var test = (IBinaryOperation)context.Operation;
        // An operator method means that the type's own == was chosen, which can see the
        // destruction. Through an interface or a type parameter the compiler falls back to
        // comparing references, and OperatorMethod is null.
        if (test.OperatorKind is not (BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals) || test.OperatorMethod is not null)
            return;
        if (test.RightOperand.ConstantValue is { HasValue: true, Value: null })
            Check(context, test.LeftOperand, types);
        else if (test.LeftOperand.ConstantValue is { HasValue: true, Value: null })
            Check(context, test.RightOperand, types);
    }

    static void Check(OperationAnalysisContext context, IOperation value, Types types)
    {
        // The compiler may wrap the operand in a conversion to object, which would hide its type.
        // An explicit cast stays: "(object)x == null" is judged as object and passes.
        while (value is IConversionOperation { IsImplicit: true } conversion)
            value = conversion.Operand;
        if (value is IInvocationOperation call && types.IsEngine(call.TargetMethod.ContainingAssembly))
            return;
        if (value.Type is { } type && types.MayBeDestroyed(type))
            context.ReportDiagnostic(Diagnostic.Create(rule, value.Syntax.GetLocation(), value.Syntax.ToString()));
    }

    sealed class Types(Compilation compilation, INamedTypeSymbol engineObject)
    {
        readonly ConcurrentDictionary<ITypeSymbol, bool> known = new(SymbolEqualityComparer.Default);
        /// <summary>
        /// Filled at the first question about an interface, because it walks all types of two
        /// assemblies.
        /// </summary>
        readonly Lazy<ImmutableHashSet<INamedTypeSymbol>> interfaces = new(() => Collect(compilation, engineObject));

        public bool IsEngine(IAssemblySymbol? assembly) => SymbolEqualityComparer.Default.Equals(assembly, engineObject.ContainingAssembly);

        /// <summary>
        /// Two threads may judge the same type at once; that does no harm, as both reach the same
        /// answer.
        /// </summary>
        public bool MayBeDestroyed(ITypeSymbol type) => known.GetOrAdd(type, Judge);

        /// <summary>
        /// A type parameter counts through its constraints, so "where T : EngineObject" is reported
        /// and a T without constraints is not. Interfaces are compared by their definition, so one
        /// entry covers all constructions of a generic interface.
        /// </summary>
        bool Judge(ITypeSymbol type) => type switch
        {
            ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(MayBeDestroyed),
            { TypeKind: TypeKind.Interface } => interfaces.Value.Contains((INamedTypeSymbol)type.OriginalDefinition),
            _ => Derives(type, engineObject),
        };

        static bool Derives(ITypeSymbol? type, INamedTypeSymbol from)
        {
            for (; type is not null; type = type.BaseType)
                if (SymbolEqualityComparer.Default.Equals(type, from))
                    return true;
            return false;
        }

        /// <summary>The interfaces of this assembly and the engine that some engine object implements.</summary>
        static ImmutableHashSet<INamedTypeSymbol> Collect(Compilation compilation, INamedTypeSymbol engineObject)
        {
            var found = ImmutableHashSet.CreateBuilder<INamedTypeSymbol>(SymbolEqualityComparer.Default);
            Visit(compilation.Assembly.GlobalNamespace);
            Visit(engineObject.ContainingAssembly.GlobalNamespace);
            return found.ToImmutable();

            void Visit(INamespaceOrTypeSymbol container)
            {
                foreach (var member in container.GetMembers())
                {
                    if (member is INamespaceSymbol inner)
                        Visit(inner);
                    else if (member is INamedTypeSymbol type)
                    {
                        Visit(type);
                        // Interfaces from other libraries are left out: if an engine object
                        // implements IDisposable, null tests on any IDisposable still pass.
                        if (Derives(type, engineObject))
                            found.UnionWith(type.AllInterfaces.Where(item => item.Locations.Any(place => place.IsInSource)
                                || SymbolEqualityComparer.Default.Equals(item.ContainingAssembly, engineObject.ContainingAssembly))
                                .Select(item => item.OriginalDefinition));
                    }
                }
            }
        }
    }
}
