namespace Zanpari.Model;

/// <summary>What is said and done in a player's second battle; offsets and times as in the first.</summary>
public sealed class TutorialSecondBattleConfig
{
    /// <summary>Stands there until five heroes are on the field.</summary>
    [NotEmpty] public string _tip_txt_key;

    // Better summons.
    public string _step_1_enhance_txt_key;
    [Length(2)] public float[] step_1_enhance_offset = [];
    public float step_1_enhance_time;

    // Four summons that make a mythic hero.
    [Refers<HeroConfigCategory>] public int step_2_summon_1;
    [Refers<HeroConfigCategory>] public int step_2_summon_2;
    [Refers<HeroConfigCategory>] public int step_2_summon_3;
    [Refers<HeroConfigCategory>] public int step_2_summon_4;
    public string _step_2_summon_txt_key;
    [Length(2)] public float[] step_2_summon_offset = [];
    public float step_2_summon_time;
    [Refers<HeroConfigCategory>] public int step_2_summon_mythic_id;

    // Stronger legends.
    public string _step_3_enhance_txt_key;
    [Length(2)] public float[] step_3_enhance_offset = [];
    public float step_3_enhance_time;

    public string tip_txt => _tip_txt_key.Text();
    public string step_1_enhance_txt => _step_1_enhance_txt_key.Text();
    public string step_2_summon_txt => _step_2_summon_txt_key.Text();
    public string step_3_enhance_txt => _step_3_enhance_txt_key.Text();
    public HeroConfig? step_2_summon_mythic_id_ref => HeroConfigCategory.Instance.Get(step_2_summon_mythic_id);
}

public sealed class TutorialSecondBattleConfigCategory : SingleCategory<TutorialSecondBattleConfigCategory, TutorialSecondBattleConfig>;
