using System.Reflection;

namespace Zanpari.Engine;

/// <summary>Finds the element of a name and its attributes, among the classes of all layers that are loaded.</summary>
internal sealed class ElementKind(Type type)
{
    private const string Ending = "Element";

    public static readonly ElementKind File = new(typeof(FileElement));

    private static readonly Dictionary<string, ElementKind> Kinds = [];
    private static readonly HashSet<Assembly> Known = [];

    private readonly SortedDictionary<string, PropertyInfo> _attributes = new(
        type.GetProperties().Where(property => property.SetMethod is { IsPublic: true })
            .ToDictionary(property => char.ToLowerInvariant(property.Name[0]) + property.Name[1..]), StringComparer.Ordinal);

    public IEnumerable<string> Attributes => _attributes.Keys;

    public Element Create() => (Element)Activator.CreateInstance(type)!;
    public PropertyInfo? Attribute(string name) => _attributes.GetValueOrDefault(name);

    public static ElementKind? Find(string name)
    {
        if (Kinds.TryGetValue(name, out var kind)) return kind;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (Known.Add(assembly) && Uses(assembly, typeof(Element).Assembly))
                foreach (var type in assembly.GetTypes())
                    if (type.IsSubclassOf(typeof(Element)) && type is { IsAbstract: false, IsVisible: true })
                        Kinds.Add(type.Name[..^Ending.Length], new ElementKind(type));
        return Kinds.GetValueOrDefault(name);
    }

    private static bool Uses(Assembly assembly, Assembly engine) =>
        assembly == engine || assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name);
}
