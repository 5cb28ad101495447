namespace Zanpari.Framework;

/// <summary>
/// The field gets the control that the UI asset has under this key, or under the field's own name. A <see cref="Engine.Node"/> field
/// gets the control's node.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefAttribute(string? key = null) : Attribute
{
    public string? Key { get; } = key;
}

/// <summary>A tap on the control calls the method OnClick + key of the window's system class.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ClickAttribute : Attribute;
