namespace Zanpari.Model;

/// <summary>An entry of the page of game modes.</summary>
public sealed class GamePlayConfig
{
    /// <summary>Its place on the page.</summary>
    [Key, NoGap(1)] public int id;
    [NotEmpty] public ThingParam[] reward = [];
    [Not(LinkType.SkinShop)] public LinkType link;
    public LinkTypeParam? link_param;
    /// <summary>A mode that isn't ready yet: the entry leads nowhere, whether the rule passes or not.</summary>
    [NotWith(nameof(link))] public UnlockRule type;
    /// <summary>What players read who press such an entry too early.</summary>
    public string? _alert_tip_key;

    public string? alert_tip => _alert_tip_key?.Text();
}

public sealed class GamePlayConfigCategory : KeyedCategory<GamePlayConfigCategory, int, GamePlayConfig>;
