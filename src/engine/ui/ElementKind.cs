using System.Reflection;

namespace Zanpari.Engine;

/// <summary>Finds the element of a name and its attributes, in whatever layer it is declared.</summary>
internal sealed class ElementKind(Type type)
{
    private const string Ending = "Element";

    public static readonly ElementKind File = new(typeof(FileElement));

    private static readonly Dictionary<string, ElementKind> Kinds = [];

    /// <summary>All that are beside the program, also those that nothing has called yet.</summary>
    private static readonly List<Assembly> Layers = Directory.GetFiles(AppContext.BaseDirectory, "Zanpari*.dll")
        .Select(file => Assembly.Load(Path.GetFileNameWithoutExtension(file))).ToList();

    private readonly SortedDictionary<string, PropertyInfo> _attributes = new(
        type.GetProperties().Where(property => property.SetMethod is { IsPublic: true } && Serves(type, property))
            .ToDictionary(property => char.ToLowerInvariant(property.Name[0]) + property.Name[1..]), StringComparer.Ordinal);

    public static IEnumerable<Type> PublicTypes => Layers.SelectMany(layer => layer.GetExportedTypes());

    /// <summary>Of every element there is.</summary>
    public static IEnumerable<string> Names => PublicTypes
        .Where(IsElement).Select(type => type.Name[..^Ending.Length]).Order(StringComparer.Ordinal);

    public IEnumerable<string> Attributes => _attributes.Keys;

    public Element Create() => (Element)Activator.CreateInstance(type)!;
    public PropertyInfo? Attribute(string name) => _attributes.GetValueOrDefault(name);

    /// <summary>The attributes that all elements share, then one line for each element with its own.</summary>
    public static IEnumerable<string> Describe() => Names.Select(name => Find(name)!.Describe(name, shared: false))
        .Prepend(File.Describe("every element", shared: true));

    private string Describe(string name, bool shared) =>
        $"{name}{(type.IsSubclassOf(typeof(AbilityElement)) ? " (inside another control)" : "")}: " + string.Join(" ",
            from attribute in _attributes
            where attribute.Value.DeclaringType == typeof(Element) == shared
            let kind = Nullable.GetUnderlyingType(attribute.Value.PropertyType) ?? attribute.Value.PropertyType
            select $"{attribute.Key}={(kind.IsEnum ? string.Join('|', Enum.GetNames(kind)) : kind.Name)}");

    public static ElementKind? Find(string name)
    {
        if (Kinds.TryGetValue(name, out var kind)) return kind;
        foreach (var layer in Layers)
            if (layer.GetType($"{layer.GetName().Name}.{name}{Ending}") is { } type && IsElement(type))
                return Kinds[name] = new ElementKind(type);
        return null;
    }

    // An ability has no place of its own.
    private static bool Serves(Type type, PropertyInfo property) =>
        !type.IsSubclassOf(typeof(AbilityElement)) || property.DeclaringType != typeof(Element) || property.Name == nameof(Element.Ref);

    private static bool IsElement(Type type) => type is { IsAbstract: false, IsPublic: true } && type.IsSubclassOf(typeof(Element));
}
