using System.Collections.Immutable;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Zanpari.Generators;

/// <summary>
/// Writes the binding code of every window and template class: the fields marked [Ref] get the controls of the UI asset, the clicks
/// of those marked [Click] go to the class's system. A class that has nothing else to say needs no life cycle of its own.
/// </summary>
[Generator]
public sealed class WindowGenerator : IIncrementalGenerator
{
    private const string Framework = "Zanpari.Framework.", GameLifeCycle = "Zanpari.View.ATutorialLifeCycle",
        Clickable = "IButtonClickedEvent";

    private static readonly DiagnosticDescriptor NoHandler = new(
        "UI001", "A click has no handler",
        "A click on {0}.{1} has no handler: write 'public static Task OnClick{2}(this {0} self)' in {0}System",
        "UI", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor NoButton = new(
        "UI002", "A click never comes", "{0}.{1} can't be clicked: it needs [Ref], and a type that takes clicks",
        "UI", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var windows = context.SyntaxProvider.ForAttributeWithMetadataName(
            Framework + "UIAliasAttribute", static (node, _) => node is ClassDeclarationSyntax, static (found, _) => Read(found))
            .Where(static window => window.Name != null);
        context.RegisterSourceOutput(windows, static (output, window) =>
        {
            foreach (var fault in window.Faults) output.ReportDiagnostic(fault);
            output.AddSource($"{window.Name}.Binding.cs", window.Code);
        });
    }

    private readonly struct Window(string name, string code, ImmutableArray<Diagnostic> faults) : IEquatable<Window>
    {
        public readonly string Name = name, Code = code;
        public readonly ImmutableArray<Diagnostic> Faults = faults;

        public bool Equals(Window other) => Code == other.Code && Faults.SequenceEqual(other.Faults);
        public override bool Equals(object? other) => other is Window window && Equals(window);
        public override int GetHashCode() => Code.GetHashCode();
    }

    private static Window Read(GeneratorAttributeSyntaxContext found)
    {
        var window = (INamedTypeSymbol)found.TargetSymbol;
        var lifeCycle = Neighbour(window, "LifeCycle");
        if (BindsItself(lifeCycle)) return default;

        var faults = ImmutableArray.CreateBuilder<Diagnostic>();
        var binding = new StringBuilder();
        foreach (var field in Fields(window))
        {
            var mark = Attribute(field, "RefAttribute");
            var isClicked = Attribute(field, "ClickAttribute") != null;
            if (isClicked && (mark == null || !TakesClicks(field.Type)))
                faults.Add(Diagnostic.Create(NoButton, field.Locations[0], window.Name, field.Name));
            if (mark == null) continue;
            var key = mark.ConstructorArguments[0].Value as string ?? field.Name;
            var kind = field.Type.WithNullableAnnotation(NullableAnnotation.NotAnnotated);
            binding.Append(
                $"\n        ui.{field.Name} = self.GetRef<{kind.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat)}>(\"{key}\")!;");
            if (!isClicked || !TakesClicks(field.Type)) continue;
            if (HasHandler(window, "OnClick" + key)) binding.Append($"\n        self.AddClick(ui.{field.Name}, ui.OnClick{key});");
            else faults.Add(Diagnostic.Create(NoHandler, field.Locations[0], window.Name, field.Name, key));
        }
        return new Window(window.Name, Write(window, lifeCycle, found.SemanticModel.Compilation, binding), faults.ToImmutable());
    }

    /// <summary>Those of its base classes too, so that templates of one kind can share their controls.</summary>
    private static IEnumerable<IFieldSymbol> Fields(INamedTypeSymbol? type) =>
        type == null ? [] : Fields(type.BaseType).Concat(type.GetMembers().OfType<IFieldSymbol>());

    private static INamedTypeSymbol? Neighbour(INamedTypeSymbol window, string ending) =>
        window.ContainingNamespace.GetTypeMembers(window.Name + ending).FirstOrDefault();

    private static AttributeData? Attribute(ISymbol symbol, string name) =>
        symbol.GetAttributes().FirstOrDefault(attribute => attribute.AttributeClass?.ToDisplayString() == Framework + name);

    private static bool TakesClicks(ITypeSymbol type) => type.Name == Clickable || type.AllInterfaces.Any(taken => taken.Name == Clickable);

    private static bool BindsItself(INamedTypeSymbol? lifeCycle)
    {
        for (var type = lifeCycle; type != null; type = type.BaseType)
            if (type.GetMembers("Awake4Gen").Any(method => !method.IsAbstract)) return true;
        return false;
    }

    private static bool HasHandler(INamedTypeSymbol window, string name) =>
        Neighbour(window, "System") is { } system && system.GetMembers(name).OfType<IMethodSymbol>().Any(method =>
            method is { IsExtensionMethod: true, Parameters.Length: 1 } && EndsKnown(method) &&
            SymbolEqualityComparer.Default.Equals(method.Parameters[0].Type, window));

    // The window takes no other tap before this one has ended.
    private static bool EndsKnown(IMethodSymbol handler) => handler.ReturnsVoid ? !handler.IsAsync : handler.ReturnType.Name == "Task";

    private static string Write(INamedTypeSymbol window, INamedTypeSymbol? lifeCycle, Compilation compilation, StringBuilder binding)
    {
        var mark = lifeCycle == null || Attribute(lifeCycle, "UILifeCycleAttribute") == null ? $"[UILifeCycle(\"{window.Name}\")]\n" : "";
        var type = $"partial class {window.Name}LifeCycle";
        if (lifeCycle == null)
        {
            var parent = compilation.GetTypeByMetadataName(GameLifeCycle + "`1") == null ? "AUIBaseLifeCycle" : GameLifeCycle;
            type = $"public sealed {type} : {parent}<{window.Name}>";
        }
        return $$"""
            // <auto-generated/>
            #nullable enable
            using Zanpari.Framework;

            namespace {{window.ContainingNamespace.ToDisplayString()}};

            {{mark}}{{type}}
            {
                public override void Awake4Gen(UIBase self)
                {
                    var ui = self.GetComponent<{{window.Name}}>();{{binding}}
                }
            }

            """;
    }
}
