namespace Zanpari.Server;

/// <summary>The method is a command of the debug console. Its parameters are an endpoint's, but the values come in their order.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DevCommandAttribute(string word) : Attribute
{
    public string Word { get; } = word;
}
