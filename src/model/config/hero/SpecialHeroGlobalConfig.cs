namespace Zanpari.Model;

/// <summary>
/// What the special heroes' buttons cost and do. Chances are in thousandths; effects start from the hero and reach itself.
/// </summary>
public sealed class SpecialHeroGlobalConfig
{
    /// <summary>Repairs the bat.</summary>
    [NotEmpty, InGameCost] public InGameMoneyParam baseball_kid_breaked_cost;
    [RefersByKind<SkillEffectType>] public int baseball_kid_breaked_effect;
    public string baseball_kid_level_bar;
    public string baseball_kid_msg;

    // How an attempt ends: nothing but a fright, a broken bat, a better one, nothing.
    public string baseball_kid_immu_vfx;
    public string baseball_kid_breaked_vfx;
    public string baseball_kid_success_vfx;
    public string baseball_kid_fail_vfx;
    public string _baseball_kid_immu_msg_key;
    public string _baseball_kid_breaked_msg_key;
    public string _baseball_kid_success_msg_key;
    public string _baseball_kid_fail_msg_key;

    [Min(1)] public int chikesi_max_level;
    [RefersByKind<SkillEffectType>] public int chikesi_level_up_effect;
    [NotEmpty, InGameCost] public InGameMoneyParam chikesi_level_up_cost;

    [Min(1)] public int yinashuang_max_level;
    /// <summary>The hero that it eats.</summary>
    [Refers<HeroConfigCategory>] public int yinashuang_levelup_cost;
    [RefersByKind<SkillEffectType>] public int yinashuang_levelup_effect;

    [NotEmpty, InGameCost] public InGameMoneyParam dianguangshu_levelup_cost;
    /// <summary>From six stars on.</summary>
    [NotEmpty, InGameCost] public InGameMoneyParam dianguangshu_6_levelup_cost;
    [RefersByKind<SkillEffectType>] public int dianguangshu_levelup_effect;

    public int gugudan_levelup_pct;
    /// <summary>From twelve stars on.</summary>
    public int gugudan_12_levelup_pct;
    [RefersByKind<SkillEffectType>] public int gugudan_levelup_effect;
    public string gugudan_levelup_fail_vfx;

    /// <summary>Shown over a hero that can afford its button.</summary>
    public string hero_mark;

    public string baseball_kid_immu_msg => _baseball_kid_immu_msg_key.Text();
    public string baseball_kid_breaked_msg => _baseball_kid_breaked_msg_key.Text();
    public string baseball_kid_success_msg => _baseball_kid_success_msg_key.Text();
    public string baseball_kid_fail_msg => _baseball_kid_fail_msg_key.Text();
    public HeroConfig? yinashuang_levelup_cost_ref => HeroConfigCategory.Instance.Get(yinashuang_levelup_cost);
}

public sealed class SpecialHeroGlobalConfigCategory : SingleCategory<SpecialHeroGlobalConfigCategory, SpecialHeroGlobalConfig>;
