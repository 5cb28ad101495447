namespace Zanpari.Model;

/// <summary>Assets that the client needs in fixed places. In a pattern, {0} stands for the number that tells them apart.</summary>
public sealed class ResourcePathConfig
{
    [NotEmpty] public string svc_path;
    [NotEmpty, Picture] public string exp_icon;
    /// <summary>By <see cref="MoneyType"/>.</summary>
    [Pattern(typeof(MoneyType))] public string money_icon;
    [NotEmpty, Picture] public string power_icon;
    public string hudsetting;
    public string hud_mesh_shader;
    [NotEmpty] public string health_bar;
    [NotEmpty] public string mp_bar;
    [NotEmpty] public string boss_countdown;
    /// <summary>By the battle's own kinds of money.</summary>
    [Pattern(typeof(InGameMoneyType))] public string ingame_money_icon;
    /// <summary>By <see cref="QualityType"/>.</summary>
    [Pattern(typeof(QualityType))] public string quality_path;
    [Pattern(typeof(QualityType))] public string artifact_quality_path;
    /// <summary>What runs through the recruit page for a reward that is no hero.</summary>
    [NotEmpty] public string recruit_thing_reward_hero;
    [NotEmpty, Picture] public string battle_pass_exp_icon;
    /// <summary>None: such a boss appears without an effect.</summary>
    public string summon_boss_spawn_vfx;
    public string bgm_path;
    [Pattern(0, 1, 2)] public string server_state_icon_path;
    [Pattern(1)] public string rank_map_path;
    /// <summary>By rank: 1 to 3, and 4 for all below.</summary>
    [Pattern(1, 2, 3, 4)] public string rank_di_path;
    [Pattern(typeof(QualityType))] public string user_face_bg;
}

public sealed class ResourcePathConfigCategory : SingleCategory<ResourcePathConfigCategory, ResourcePathConfig>;
