namespace Zanpari.Server;

/// <summary>
/// The method answers a path. It is public, and static or a member of an <see cref="Area"/>. A <see cref="Player"/> parameter is the
/// caller, a <see cref="Call"/> the turn, any other the form's field of that name.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class EndpointAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
