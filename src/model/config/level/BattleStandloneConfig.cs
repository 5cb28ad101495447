namespace Zanpari.Model;

/// <summary>A chapter that players go through alone. It shares its id with its room.</summary>
public sealed class BattleStandloneConfig
{
    /// <summary>Chapters with lower ids are behind the player.</summary>
    [Key, Refers<RoomConfigCategory>] public int id;
    [Neighbour(-1)] public int prev_id;
    [Neighbour(1)] public int next_id;
    // The waves that open the three reward boxes. The last one clears the chapter.
    [Min(1)] public int box1_wave;
    [Min(1)] public int box2_wave;
    [Min(1)] public int box3_wave;
    [NotEmpty] public ThingParam[] box1_reward = [];
    [NotEmpty] public ThingParam[] box2_reward = [];
    [NotEmpty] public ThingParam[] box3_reward = [];
    [NotEmpty, Picture] public string home_bg;
    [NotEmpty, Picture] public string home_halo;
    // The chapter's picture, in three layers.
    [NotEmpty, Picture] public string level_bg;
    [NotEmpty, Picture] public string level_mid;
    [NotEmpty, Picture] public string level_front;
}

public sealed class BattleStandloneConfigCategory : KeyedCategory<BattleStandloneConfigCategory, int, BattleStandloneConfig>;
