using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>A pass to an adventure. It recovers with time, and more can be bought or had for an advertisement.</summary>
public sealed class TicketConfig : IUIParam
{
    [Key] public int id;
    [NotEmpty] public string _name_key;
    [NotEmpty, Picture] public string icon;
    public QualityType quality;
    /// <summary>Seconds for one ticket.</summary>
    [Min(1)] public int recover_cd;
    /// <summary>Nothing recovers beyond it.</summary>
    [Min(1)] public int max_count;
    /// <summary>The price of each purchase of a period; there are no more purchases than prices.</summary>
    public ThingParam[] buy_price = [];
    public int buy_give_count;
    public RefreshTime buy_or_watchad_refresh_time;
    public int ad_limit_count;
    public int ad_give_count;

    public string name => _name_key.Text();
}

public sealed class TicketConfigCategory : KeyedCategory<TicketConfigCategory, int, TicketConfig>;
