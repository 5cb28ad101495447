using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Zanpari.Generators;

/// <summary>
/// Finds code that stands still until a task has ended. The game has one thread, which has to run on for the task to end, so it would
/// hang for good.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BlockingWaits : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Fault = new(
        "GAME001", "A wait that hangs the game", "{0} stops the game until the task has ended, which may be never: write 'await'",
        "Game", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Fault];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterOperationAction(Check, OperationKind.PropertyReference, OperationKind.Invocation);
    }

    private static void Check(OperationAnalysisContext context)
    {
        var use = context.Operation.Syntax;
        ISymbol called = context.Operation is IInvocationOperation call
            ? call.TargetMethod
            : ((IPropertyReferenceOperation)context.Operation).Property;
        if (Blocks(called) && !KnowsTheEnd(use))
            context.ReportDiagnostic(Diagnostic.Create(Fault, use.GetLocation(), $"{called.ContainingType.Name}.{called.Name}"));
    }

    private static bool Blocks(ISymbol called) => called.Name switch
    {
        "Result" or "Wait" or "WaitAll" or "WaitAny" => called.ContainingType.Name is "Task" or "ValueTask",
        "GetResult" => called.ContainingType.Name.EndsWith("Awaiter"),
        _ => false,
    };

    /// <summary>Whoever asks in the same breath whether the task has ended only reads what came of it.</summary>
    private static bool KnowsTheEnd(SyntaxNode use)
    {
        var whole = use.FirstAncestorOrSelf<SyntaxNode>(static node => node is StatementSyntax or ArrowExpressionClauseSyntax);
        return whole != null && whole.DescendantNodes().OfType<SimpleNameSyntax>()
            .Any(static name => name.Identifier.ValueText.StartsWith("IsCompleted"));
    }
}
