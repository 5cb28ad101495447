/*
 * Describes each difficulty and finds it by its id, through the keyed base, or by its room,
 * through a second index over the same rows.
 */
namespace Zanpari.Model;

/// <summary>A difficulty of the endless adventure, which two players go through together.</summary>
public sealed class AdventureConfig
{
    [Key, Rising] public int id;
    /// <summary>The easier one.</summary>
    [Neighbour(-1)] public int prev;
    /// <summary>The harder one.</summary>
    [Neighbour(1)] public int next;
    [NotEmpty] public string _desc_key;
    [NotEmpty, Picture] public string icon;
    [NotEmpty, Picture] public string boss_icon;
    [NotEmpty, Picture] public string home_halo;
    [NotEmpty, Picture] public string level_bg;
    public RefreshTime refresh_time;
    [Refers<UnlockRuleConditionConfigCategory>] public UnlockRule unlock_rule;
    /// <summary>The tickets for one attempt.</summary>
    [Only(typeof(ThingTicketParam))] public ThingParam[] cost = [];
    /// <summary>
    /// Must differ from row to row, because the category's room index uses it as the key.
    /// </summary>
    [Unique, Refers<RoomConfigCategory>] public int room_cfg_id;

    public string desc => _desc_key.Text();
}

public sealed class AdventureConfigCategory : KeyedCategory<AdventureConfigCategory, int, AdventureConfig>
{
    /// <summary>
    /// Built at the first lookup and kept from then on. ToDictionary throws if two rows share a
    /// room.
    /// </summary>
    private Dictionary<int, AdventureConfig> _room_cfg_id__dic => field ??= GetAll().Values.ToDictionary(row => row.room_cfg_id);

    /// <summary>
    /// Null for a room that no adventure uses.
    /// </summary>
    public AdventureConfig? GetConfigByRoomCfgId(int room_cfg_id) => _room_cfg_id__dic.GetValueOrDefault(room_cfg_id);
}
