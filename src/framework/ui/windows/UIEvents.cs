using Zanpari.Framework;

namespace Zanpari.EventType;

/// <summary>A window or template is about to be seen.</summary>
public readonly record struct UIBeforeShow(string name, UILayer layer, IUIParam? param);

/// <summary>A window or template has appeared, its intro included.</summary>
public readonly record struct UIAfterShow(string name, UILayer layer, IUIParam? param);

/// <summary>A window or template has disappeared.</summary>
public readonly record struct UIHide(string name, UILayer layer);

/// <summary>Switches a red dot on or off in a group. Without an id it is the type's own dot.</summary>
public readonly record struct RedDotEvent(string type, bool value, string? id = null, string? group = null);
