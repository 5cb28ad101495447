/*
 * Ties texts and resources to a room, whose id is also the row's key, so a room has at most one
 * such row.
 */
namespace Zanpari.Model;

/// <summary>How a room presents itself. No screen uses it yet.</summary>
public sealed class BattleLevelConfig
{
    [Key, Refers<RoomConfigCategory>] public int room_cfg_id;
    public string portrait_res;
    public string map_res;
    public string _name_key;
    public string _content_key;
    public int fight_consume_power;
    public string player_path;
    public string[] end_contents = [];

    /// <summary>
    /// Looked up from its key at each read, not stored.
    /// </summary>
    public string name => _name_key.Text();
    public string content => _content_key.Text();
}

public sealed class BattleLevelConfigCategory : KeyedCategory<BattleLevelConfigCategory, int, BattleLevelConfig>;
