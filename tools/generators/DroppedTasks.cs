/*
 * Looks at each statement that consists of an expression alone and reports it when that is a call
 * giving a task. An awaited, assigned or returned task has another shape there, so it passes.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Zanpari.Generators;

/// <summary>
/// Finds tasks that nobody waits for. A button takes the next tap when its handler's task has ended: without one each tap sends the
/// request again.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DroppedTasks : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Fault = new(
        "GAME005", "A task that nobody waits for",
        "Nobody waits for {0}, or hears of its failure: return or await its task, or write '.ForgetLog()' behind it if that is meant",
        "Game", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Fault];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterOperationAction(Check, OperationKind.ExpressionStatement);
    }

    private static void Check(OperationAnalysisContext context)
    {
        // In 'a?.b?.Run()' the call sits inside two conditional accesses, so the loop goes inwards
        // until it reaches Run.
        var dropped = ((IExpressionStatementOperation)context.Operation).Operation;
        while (dropped is IConditionalAccessOperation access) dropped = access.WhenNotNull;
        // Only the type's name is compared, without its type arguments, so Task<int> is caught as
        // well as Task.
        if (dropped is IInvocationOperation { Type.Name: "Task" or "ValueTask" } call)
            context.ReportDiagnostic(Diagnostic.Create(Fault, call.Syntax.GetLocation(), call.TargetMethod.Name));
    }
}
