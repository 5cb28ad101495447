namespace Zanpari.Server;

/// <summary>
/// The class is a section of every character's document, under this name. Its public fields and settable properties are stored, so
/// their names are part of the file's format.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SectionAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
