namespace Zanpari.Model;

/// <summary>
/// What is said and done in a player's first battle. An offset moves a bubble from its place, x and y; a time is how many seconds a
/// text takes to appear.
/// </summary>
public sealed class TutorialFirstBattleConfig
{
    // Welcome.
    public string _step_1_txt_key;
    [Length(2)] public float[] step_1_offset = [];
    public float step_1_time;

    // The first five summons.
    [Refers<HeroConfigCategory>] public int step_2_summon_1;
    [Refers<HeroConfigCategory>] public int step_2_summon_2;
    [Refers<HeroConfigCategory>] public int step_2_summon_3;
    [Refers<HeroConfigCategory>] public int step_2_summon_4;
    [Refers<HeroConfigCategory>] public int step_2_summon_5;

    // All heroes of a kind merge.
    [Refers<HeroConfigCategory>] public int step_3_merge_from;
    [Refers<HeroConfigCategory>] public int step_3_merge_to;
    public string _step_3_merge_txt_key;
    [Length(2)] public float[] step_3_merge_offset = [];

    // Another summon, from what the battle has paid.
    [Refers<HeroConfigCategory>] public int step_4_summon_1;
    public string _step_4_summon_txt_key;
    [Length(2)] public float[] step_4_summon_offset = [];
    public float step_4_summon_time;

    // A word about waves, one about the boss.
    public string _step_5_txt_1_key;
    [Length(2)] public float[] step_5_offset_1 = [];
    public float step_5_time_1;
    public string _step_5_txt_2_key;
    [Length(2)] public float[] step_5_offset_2 = [];
    public float step_5_time_2;

    // The boss walks out of a hero's reach.
    [Refers<MonsterConfigCategory>] public int step_6_follow_boss_id;
    [Refers<HeroConfigCategory>] public int step_6_move_hero_id;

    // A wish that comes true, and one that doesn't.
    public string _step_7_gamble_txt1_key;
    [Length(2)] public float[] step_7_gamble_txt1_offset = [];
    public float step_7_gamble_txt1_time;
    [Refers<HeroConfigCategory>] public int step_7_gamble_hero;
    public string _step_7_gamble_txt2_key;
    public float step_7_gamble_txt2_time;
    [Length(2)] public float[] step_7_gamble_txt2_offset = [];

    // A mythic hero.
    public string _step_8_mythic_txt_key;
    [Length(2)] public float[] step_8_mythic_txt_offset = [];
    public float step_8_mythic_txt_time;
    [Refers<HeroConfigCategory>] public int step_8_mythic_id;

    // The last boss does the same.
    [Refers<MonsterConfigCategory>] public int step_9_follow_boss_id;
    [Refers<HeroConfigCategory>] public int step_9_move_hero_id;

    public string step_1_txt => _step_1_txt_key.Text();
    public string step_3_merge_txt => _step_3_merge_txt_key.Text();
    public string step_4_summon_txt => _step_4_summon_txt_key.Text();
    public string step_5_txt_1 => _step_5_txt_1_key.Text();
    public string step_5_txt_2 => _step_5_txt_2_key.Text();
    public string step_7_gamble_txt1 => _step_7_gamble_txt1_key.Text();
    public string step_7_gamble_txt2 => _step_7_gamble_txt2_key.Text();
    public string step_8_mythic_txt => _step_8_mythic_txt_key.Text();
    public HeroConfig? step_6_move_hero_id_ref => HeroConfigCategory.Instance.Get(step_6_move_hero_id);
    public HeroConfig? step_8_mythic_id_ref => HeroConfigCategory.Instance.Get(step_8_mythic_id);
    public HeroConfig? step_9_move_hero_id_ref => HeroConfigCategory.Instance.Get(step_9_move_hero_id);
}

public sealed class TutorialFirstBattleConfigCategory : SingleCategory<TutorialFirstBattleConfigCategory, TutorialFirstBattleConfig>;
