namespace Zanpari.Model;

/// <summary>An outfit of the trainer, with a skill for battles.</summary>
public sealed class TrainerSkinConfig
{
    [Key] public int skin_id;
    [NotEmpty] public string _name_key;
    /// <summary>Screens have frames from green to orange.</summary>
    [Min((int)QualityType.Green)] public QualityType quality;
    /// <summary>Battles know the trainer's outfit only, and look its skill up by that.</summary>
    [SameAs(nameof(skin_id))] public int skin_skill_id;
    [NotEmpty, Picture] public string big_img;
    [NotEmpty, Picture] public string small_img;

    public string name => _name_key.Text();
}

public sealed class TrainerSkinConfigCategory : KeyedCategory<TrainerSkinConfigCategory, int, TrainerSkinConfig>
{
    /// <summary>The outfit with this skill, the last one if there are several; null if the skill has no first level.</summary>
    public TrainerSkinConfig? GetSkinConfigBySkill(int skill_id) =>
        TrainerSkinSkillConfigCategory.Instance.Get(skill_id, 1) == null
            ? null : GetAll().Values.LastOrDefault(row => row.skin_skill_id == skill_id);
}
