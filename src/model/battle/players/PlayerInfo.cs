namespace Zanpari.Model;

/// <summary>What a battle knows of a player's account. It doesn't change while the battle runs.</summary>
public sealed class PlayerInfo(
    string uid,
    string name,
    int level,
    string icon,
    IReadOnlyDictionary<int, HeroInfo> owned_hero,
    IReadOnlyList<ArtifactInfo>? artifact = null,
    int talent_level = 0,
    int battle_count = 0,
    bool is_ai = false,
    bool is_vip = false,
    bool is_vvip = false,
    IReadOnlyList<int>? owned_heroskin = null,
    int face_frame_id = 0,
    int mainline = 0,
    int main_skin_id = 0,
    int main_skin_level = 0,
    int sprite_ball_id = 0,
    int sprite_ball_level = 0,
    IReadOnlyList<TrainerSkinAttrConfig>? main_skins = null,
    IReadOnlyList<SpriteBallAttrConfig>? sprite_balls = null)
{
    public readonly string uid = uid;
    public readonly string name = name;
    public readonly int level = level;
    public readonly string icon = icon;
    public readonly int face_frame_Id = face_frame_id;
    public readonly IReadOnlyList<ArtifactInfo> artifact = artifact ?? [];
    public readonly int talent_level = talent_level;
    /// <summary>The heroes that the player may use, by their ids.</summary>
    public readonly IReadOnlyDictionary<int, HeroInfo> owned_hero = owned_hero;
    /// <summary>Battles played before this one.</summary>
    public readonly int battle_count = battle_count;
    public readonly bool is_ai = is_ai;
    public readonly bool is_vip = is_vip;
    public readonly bool is_vvip = is_vvip;
    public readonly IReadOnlyList<int> owned_heroskin = owned_heroskin ?? [];
    public readonly int mainline = mainline;
    // The trainer's skin and sprite ball in use, then the bonuses of all that are owned.
    public readonly int main_skin_id = main_skin_id;
    public readonly int main_skin_level = main_skin_level;
    public readonly int sprite_ball_id = sprite_ball_id;
    public readonly int sprite_ball_level = sprite_ball_level;
    public readonly IReadOnlyList<TrainerSkinAttrConfig> main_skins = main_skins ?? [];
    public readonly IReadOnlyList<SpriteBallAttrConfig> sprite_balls = sprite_balls ?? [];
}
