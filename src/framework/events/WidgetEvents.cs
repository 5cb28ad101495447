namespace Zanpari.EventType;

/// <summary>A common toggle was clicked.</summary>
public readonly record struct ToggleSelect(int select_id);

/// <summary>A label was clicked, on the link <paramref name="param"/> or beside every link ("none").</summary>
public readonly record struct TxtMeshProLinkClick(int instance_id, string param);
