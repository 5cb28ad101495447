using System.Collections.Immutable;
using System.Text;
using System.Xml;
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
        Clickable = "IButtonClickedEvent", ClickHandler = "OnClick", LifeCycle = "LifeCycle";

    private static readonly DiagnosticDescriptor NoHandler = new(
        "UI001", "A click has no handler",
        "A click on {0}.{1} has no handler: write 'public static Task OnClick{2}(this {0} self)' in {0}System",
        "UI", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor NoButton = new(
        "UI002", "A click never comes", "{0}.{1} can't be clicked: it needs [Ref], and a type that takes clicks",
        "UI", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor NoKey = new(
        "UI003", "A control isn't there", "{0}.{1} stays empty: {2}.xml has no ref=\"{3}\"",
        "UI", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor NoFile = new(
        "UI004", "A window has no UI file", "{0} needs a UI file: {1}.xml", "UI", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor NoAlias = new(
        "UI005", "A window isn't marked", "{0} is a window or template: write [UIAlias] above it, or nothing fills its fields",
        "UI", DiagnosticSeverity.Error, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor NoClick = new(
        "UI006", "A handler waits for no click", "{0}System.{1} is never called: the field of '{2}' needs [Ref, Click]",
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

        // On their own, so that a changed UI file writes no code anew.
        var files = context.AdditionalTextsProvider
            .Where(static file => Path.GetExtension(file.Path) == ".xml").Select(static (file, cancel) => ReadKeys(file, cancel)).Collect();
        context.RegisterSourceOutput(windows.Combine(files), static (output, pair) =>
        {
            foreach (var fault in MissingKeys(pair.Left, pair.Right)) output.ReportDiagnostic(fault);
        });

        var unmarked = context.SyntaxProvider.CreateSyntaxProvider(
            static (node, _) => node is ClassDeclarationSyntax type && LooksLikeWindow(type),
            static (found, cancel) => FindUnmarked(found, cancel)).Where(static fault => fault != null);
        context.RegisterSourceOutput(unmarked, static (output, fault) => output.ReportDiagnostic(fault!));
    }

    /// <param name="asset">The name of its UI file.</param>
    /// <param name="wanted">What its fields ask for.</param>
    private readonly struct Window(
        string name, string asset, string code, ImmutableArray<(string Field, string Key, Location Place)> wanted,
        Location place, ImmutableArray<Diagnostic> faults) : IEquatable<Window>
    {
        public readonly string Name = name, Asset = asset, Code = code;
        public readonly ImmutableArray<(string Field, string Key, Location Place)> Wanted = wanted;
        public readonly Location Place = place;
        public readonly ImmutableArray<Diagnostic> Faults = faults;

        public bool Equals(Window other) => Code == other.Code && Asset == other.Asset && Place.Equals(other.Place)
            && Wanted.SequenceEqual(other.Wanted) && Faults.SequenceEqual(other.Faults);

        public override bool Equals(object? other) => other is Window window && Equals(window);
        public override int GetHashCode() => Code.GetHashCode();
    }

    private static Window Read(GeneratorAttributeSyntaxContext found)
    {
        var window = (INamedTypeSymbol)found.TargetSymbol;
        var lifeCycle = Neighbour(window, LifeCycle);
        if (BindsItself(lifeCycle)) return default;

        var faults = ImmutableArray.CreateBuilder<Diagnostic>();
        var wanted = ImmutableArray.CreateBuilder<(string, string, Location)>();
        var binding = new StringBuilder();
        var clicked = new HashSet<string>();
        foreach (var field in Fields(window))
        {
            var mark = Attribute(field, "RefAttribute");
            var isClicked = Attribute(field, "ClickAttribute") != null;
            if (isClicked && (mark == null || !TakesClicks(field.Type)))
                faults.Add(Diagnostic.Create(NoButton, field.Locations[0], window.Name, field.Name));
            if (mark == null) continue;
            var key = mark.ConstructorArguments[0].Value as string ?? field.Name;
            wanted.Add((field.Name, key, field.Locations[0]));
            var kind = field.Type.WithNullableAnnotation(NullableAnnotation.NotAnnotated);
            binding.Append(
                $"\n        ui.{field.Name} = self.GetRef<{kind.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat)}>(\"{key}\")!;");
            if (!isClicked || !TakesClicks(field.Type)) continue;
            clicked.Add(ClickHandler + key);
            if (HasHandler(window, ClickHandler + key)) binding.Append($"\n        self.AddClick(ui.{field.Name}, ui.OnClick{key});");
            else faults.Add(Diagnostic.Create(NoHandler, field.Locations[0], window.Name, field.Name, key));
        }
        foreach (var handler in Handlers(window).Where(handler => handler.Name.StartsWith(ClickHandler) && !clicked.Contains(handler.Name)))
            faults.Add(Diagnostic.Create(
                NoClick, handler.Locations[0], window.Name, handler.Name, handler.Name.Substring(ClickHandler.Length)));
        var alias = found.Attributes[0].ConstructorArguments[0].Value as string;
        return new Window(
            window.Name, string.IsNullOrEmpty(alias) ? window.Name : alias!,
            Write(window, lifeCycle, found.SemanticModel.Compilation, binding),
            wanted.ToImmutable(), window.Locations[0], faults.ToImmutable());
    }

    /// <summary>The keys of a UI file, each between blanks. None if it can't be read: the content builder says why.</summary>
    private static (string Name, string? Keys) ReadKeys(AdditionalText file, CancellationToken cancel)
    {
        var name = Path.GetFileNameWithoutExtension(file.Path);
        var keys = new StringBuilder(" ");
        try
        {
            using var xml = XmlReader.Create(new StringReader(file.GetText(cancel)?.ToString() ?? ""));
            while (xml.Read())
                if (xml.NodeType == XmlNodeType.Element && xml.GetAttribute("ref") is { } key) keys.Append(key).Append(' ');
        }
        catch (XmlException)
        {
            return (name, null);
        }
        return (name, keys.ToString());
    }

    private static IEnumerable<Diagnostic> MissingKeys(Window window, ImmutableArray<(string Name, string? Keys)> files)
    {
        // The windows of tests have theirs elsewhere.
        if (files.IsEmpty) yield break;
        var file = files.FirstOrDefault(file => file.Name == window.Asset);
        if (file.Name == null) yield return Diagnostic.Create(NoFile, window.Place, window.Name, window.Asset);
        if (file.Keys == null) yield break;
        foreach (var (field, key, place) in window.Wanted)
            if (!file.Keys.Contains($" {key} ")) yield return Diagnostic.Create(NoKey, place, window.Name, field, window.Asset, key);
    }

    /// <summary>By its text alone, as every class is asked: it has bound fields, or is a life cycle.</summary>
    private static bool LooksLikeWindow(ClassDeclarationSyntax type) => type.Identifier.ValueText.EndsWith(LifeCycle)
        || type.Members.Any(static member => member is FieldDeclarationSyntax field
            && field.AttributeLists.Any(static list => list.Attributes.Any(static mark => mark.Name.ToString() == "Ref")));

    /// <summary>Without the mark nothing is written for a window, and the compiler would only miss a method of its life cycle.</summary>
    private static Diagnostic? FindUnmarked(GeneratorSyntaxContext found, CancellationToken cancel)
    {
        if (found.SemanticModel.GetDeclaredSymbol(found.Node, cancel) is not INamedTypeSymbol type) return null;
        var window = type.Name.EndsWith(LifeCycle) && IsBelow(type, "AUIBaseLifeCycle")
            ? type.ContainingNamespace.GetTypeMembers(type.Name.Substring(0, type.Name.Length - LifeCycle.Length)).FirstOrDefault()
            : type;
        if (window is not { IsAbstract: false } || !IsBelow(window, "Entity")) return null;
        if (Attribute(window, "UIAliasAttribute") != null || BindsItself(Neighbour(window, LifeCycle))) return null;
        return Diagnostic.Create(NoAlias, window.Locations[0], window.Name);
    }

    private static bool IsBelow(INamedTypeSymbol type, string name)
    {
        for (var parent = type.BaseType; parent != null; parent = parent.BaseType)
            if (parent.ToDisplayString() == Framework + name) return true;
        return false;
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
        Handlers(window).Any(method => method.Name == name && EndsKnown(method));

    private static IEnumerable<IMethodSymbol> Handlers(INamedTypeSymbol window) =>
        (Neighbour(window, "System")?.GetMembers() ?? []).OfType<IMethodSymbol>().Where(method =>
            method is { IsExtensionMethod: true, Parameters.Length: 1 }
            && SymbolEqualityComparer.Default.Equals(method.Parameters[0].Type, window));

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
