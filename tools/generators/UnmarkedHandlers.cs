/*
 * Reads the rule from a handler's base classes and interfaces, where FoundBy names an attribute
 * type, and reports each concrete class that lacks that attribute. Bases supplies the chain of
 * parents and Marks the attributes of one type, because Roslyn's GetAttributes doesn't include
 * inherited ones.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zanpari.Generators;

/// <summary>Finds handlers that would never be called: their base says [FoundBy] which attribute, and they don't have it.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class UnmarkedHandlers : DiagnosticAnalyzer
{
    private const string FoundBy = "Zanpari.Framework.FoundByAttribute";

    private static readonly DiagnosticDescriptor Fault = new(
        "GAME002", "A handler that is never called", "{0} is never called: write [{1}(…)] above it",
        "Game", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Fault];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(static start =>
        {
            // A compilation that doesn't know the attribute can hold no rule, so nothing is
            // registered and its types aren't visited.
            if (start.Compilation.GetTypeByMetadataName(FoundBy) is { } foundBy)
                start.RegisterSymbolAction(context => Check(context, foundBy), SymbolKind.NamedType);
        });
    }

    private static void Check(SymbolAnalysisContext context, INamedTypeSymbol foundBy)
    {
        var type = (INamedTypeSymbol)context.Symbol;
        if (type.TypeKind != TypeKind.Class || type.IsAbstract) return;
        var bases = Bases(type).ToList();
        // The rule may come from a base class or an interface, but the mark counts only on the
        // class or its base classes. A rule whose argument isn't a type is passed over.
        foreach (var rule in bases.Concat(type.AllInterfaces).SelectMany(parent => Marks(parent, foundBy)))
            if (rule.ConstructorArguments[0].Value is INamedTypeSymbol mark && !bases.Prepend(type).Any(owner => Marks(owner, mark).Any()))
                context.ReportDiagnostic(
                    Diagnostic.Create(Fault, type.Locations[0], type.Name, mark.Name.Replace("Attribute", "")));
    }

    /// <summary>
    /// Starts at the parent, so a class isn't bound by a rule written on itself.
    /// </summary>
    private static IEnumerable<INamedTypeSymbol> Bases(INamedTypeSymbol type)
    {
        for (var parent = type.BaseType; parent != null; parent = parent.BaseType) yield return parent;
    }

    /// <summary>
    /// The attribute's class must match exactly; one derived from it doesn't count.
    /// </summary>
    private static IEnumerable<AttributeData> Marks(INamedTypeSymbol type, INamedTypeSymbol mark) =>
        type.GetAttributes().Where(found => SymbolEqualityComparer.Default.Equals(found.AttributeClass, mark));
}
