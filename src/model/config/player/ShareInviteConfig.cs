/*
 * Keeps invitation rewards as rows found by id, each with its own threshold.
 */
namespace Zanpari.Model;

/// <summary>A reward for inviting so many players.</summary>
public sealed class ShareInviteConfig
{
    [Key] public int id;
    [NotEmpty] public string _title_key;
    [Min(1)] public int condition;
    [NotEmpty] public ThingParam[] reward = [];

    /// <summary>
    /// Looks the key up again on each read.
    /// </summary>
    public string title => _title_key.Text();
}

public sealed class ShareInviteConfigCategory : KeyedCategory<ShareInviteConfigCategory, int, ShareInviteConfig>;
