using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework;

/// <summary>Sits on a badge of a UI asset and names the dot that the badge follows.</summary>
public sealed class RedDotUI : Component
{
    /// <summary>The window's own code binds the badge.</summary>
    public bool manual_regist { get; set; }

    public string red_dot_type { get; set; } = "";

    /// <summary>Every instance of the asset gets a dot of its own.</summary>
    public bool auto_generate_id { get; set; }

    public string red_dot_id { get; set; } = "";
    public string red_dot_group { get; set; } = "";
}
