using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A reward for inviting so many players.</summary>
public sealed class ShareInviteConfig : IUIParam
{
    [Key] public int id;
    /// <summary>Shown as it stands, in every language.</summary>
    [NotEmpty] public string title;
    [Min(1)] public int condition;
    [NotEmpty] public ThingParam[] reward = [];
}

public sealed class ShareInviteConfigCategory : KeyedCategory<ShareInviteConfigCategory, int, ShareInviteConfig>;
