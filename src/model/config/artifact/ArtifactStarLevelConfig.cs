namespace Zanpari.Model;

/// <summary>What players read about an artifact at a star level. <see cref="ArtifactBattleConfig"/> holds what it does.</summary>
public sealed class ArtifactStarLevelConfig
{
    [Key, Refers<ArtifactConfigCategory>] public int aid;
    [Key, NoGap(0, Per = nameof(aid))] public int star_level;
    /// <summary>{0} stands for <see cref="value0"/>, {1} for <see cref="value1"/>.</summary>
    [NotEmpty] public string _desc_key;
    /// <summary>The numbers in the heroes' skill texts that grow by <see cref="value0"/>.</summary>
    public SkillFieldType[] skill_field = [];
    public float value0;
    public float value1;

    public ArtifactConfig? aid_ref => ArtifactConfigCategory.Instance.Get(aid);
    public string desc => _desc_key.Text();

    /// <summary>The description with its numbers.</summary>
    public string show_desc => desc.Replace("{0}", value0.ToString("G7")).Replace("{1}", value1.ToString("G7"));
}

public sealed class ArtifactStarLevelConfigCategory : PairCategory<ArtifactStarLevelConfigCategory, int, int, ArtifactStarLevelConfig>;
