/*
 * Checks each named type for two marks, independently of each other. Under ProtoContract it looks
 * at the type's own public values, under Section at those of the whole graph of classes that Parts
 * collects. Both start from Values, which goes by fields: an auto-property is found through its
 * backing field and then judged as the property itself.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zanpari.Generators;

/// <summary>
/// Finds values that would be gone without a word: those of a message that aren't sent, and those of an account's section that aren't read
/// back.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LostValues : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor NotSent = new(
        "GAME003", "A message's value that isn't sent",
        "{0}.{1} is never sent: write [ProtoMember(…)] above it, or [ProtoIgnore] if that is meant",
        "Game", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor NotStored = new(
        "GAME004", "A stored value that isn't read back",
        "{0}.{1} starts anew with every request: make it public and settable, or write [JsonIgnore] above it",
        "Game", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [NotSent, NotStored];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSymbolAction(Check, SymbolKind.NamedType);
    }

    private static void Check(SymbolAnalysisContext context)
    {
        var type = (INamedTypeSymbol)context.Symbol;
        // Values that aren't public pass without a mark here, while in a section they are faults,
        // since CanBeSet asks for public ones.
        if (Has(type, "ProtoContract"))
            Report(NotSent, type, Values(type, "ProtoIgnore").Where(static value => IsPublic(value) && !Has(value, "ProtoMember")));
        if (Has(type, "Section"))
            foreach (var part in Parts(type, []))
                Report(NotStored, part, Values(part, "JsonIgnore").Where(static value => !CanBeSet(value)));

        void Report(DiagnosticDescriptor fault, INamedTypeSymbol owner, IEnumerable<ISymbol> lost)
        {
            foreach (var value in lost)
                context.ReportDiagnostic(Diagnostic.Create(fault, value.Locations[0], owner.Name, value.Name));
        }
    }

    /// <summary>What an object holds. Properties that are only computed hold nothing.</summary>
    private static IEnumerable<ISymbol> Values(INamedTypeSymbol type, string leftOut) =>
        from field in type.GetMembers().OfType<IFieldSymbol>()
        let value = field.AssociatedSymbol ?? field
        where !field.IsStatic && !field.IsConst && !value.IsImplicitlyDeclared && !Has(value, leftOut)
        select value;

    /// <summary>
    /// A property needs a public setter besides being public itself: 'public int A { get; private
    /// set; }' fails, and so does a property with no setter, as IsPublic(null) is false.
    /// </summary>
    private static bool CanBeSet(ISymbol value) => IsPublic(value) && value switch
    {
        IPropertySymbol property => IsPublic(property.SetMethod),
        IFieldSymbol field => !field.IsReadOnly,
        _ => false,
    };

    private static bool IsPublic(ISymbol? value) => value?.DeclaredAccessibility == Accessibility.Public;

    /// <summary>The section's class and those of this project that it stores with it.</summary>
    private static HashSet<INamedTypeSymbol> Parts(ITypeSymbol? type, HashSet<INamedTypeSymbol> known)
    {
        if (type is IArrayTypeSymbol list) return Parts(list.ElementType, known);
        if (type is not INamedTypeSymbol part) return known;
        // Comes before the test for source code: List<Item> is a library type and is left out
        // itself, but Item has to be found through it.
        foreach (var argument in part.TypeArguments) Parts(argument, known);
        // Types without source in this compilation end the walk. So do those already known,
        // without which a class with a field of its own type would recurse forever.
        if (part.DeclaringSyntaxReferences.IsEmpty || !known.Add(part)) return known;
        // GetMembers leaves out inherited members, so a base class is a part of its own and its
        // faults carry its name.
        Parts(part.BaseType, known);
        foreach (var value in Values(part, "JsonIgnore"))
            Parts(value is IPropertySymbol property ? property.Type : ((IFieldSymbol)value).Type, known);
        return known;
    }

    /// <summary>
    /// Compares the bare class name, whatever the namespace, and sees only attributes written on
    /// the symbol itself, not inherited ones.
    /// </summary>
    private static bool Has(ISymbol symbol, string mark) =>
        symbol.GetAttributes().Any(found => found.AttributeClass?.Name == mark + "Attribute");
}
