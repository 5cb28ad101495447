using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The battle skill of a trainer's outfit at a star level: every so many waves, it strengthens the electric heroes.</summary>
public sealed class TrainerSkinSkillConfig : IUIParam
{
    [Key] public int skin_skill_id;
    [Key, NoGap(1, Per = nameof(skin_skill_id))] public int star_level;
    [NotEmpty] public string _name_key;
    /// <summary>From one time to the next, in waves.</summary>
    [Min(1)] public int wave;
    /// <summary>What it adds to their attack each time, in thousandths.</summary>
    public int atk;
    public string _desc_key;
    [NotEmpty, Picture] public string icon;

    public string name => _name_key.Text();
    public string desc => _desc_key.Text();
}

public sealed class TrainerSkinSkillConfigCategory : PairCategory<TrainerSkinSkillConfigCategory, int, int, TrainerSkinSkillConfig>;
