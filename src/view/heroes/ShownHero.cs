using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One form of a hero as a screen shows it: the player's own, one that he lacks, or another player's.</summary>
/// <param name="msg_hero">Another player's record, which is only looked at.</param>
public sealed record ShownHero(HeroConfig config, MsgHero? msg_hero = null)
{
    public static HeroComponent Heroes => HeroComponent.Instance;
    private static HeroLevelUpComponent LevelUps => HeroLevelUpComponent.Instance;
    private static HeroStarUpComponent StarUps => HeroStarUpComponent.Instance;

    public HeroConfig base_form => config.BaseForm();
    public bool is_hero_change => config.parent > 0;
    public bool is_mythic => config.rare == UnitRare.Mythic;

    public ThingUserHero? owned => msg_hero == null ? Heroes.GetHero(base_form.id) : null;
    public int star => owned?.star ?? msg_hero?.star ?? first_star;
    public int level => owned?.level ?? msg_hero?.level ?? 1;
    public int skin => owned?.skin ?? msg_hero?.skin ?? 0;

    /// <summary>The star with which a hero joins.</summary>
    public int first_star => HeroStarNodeConfigCategory.Instance.GetByHeroId(base_form.id)[0].level;
    public HeroStarConfig star_row => HeroStarConfigCategory.Instance.Get(config.rare, star)!;
    public bool is_top_star => HeroStarConfigCategory.Instance.IsMax(star_row);
    public bool is_at_level_cap => level >= star_row.starup_max;

    public long debris => HeroDebrisComponent.Instance.GetCount(base_form.id);

    /// <summary>What pays for the next star: a mythic hero's fragments, the spare copies of any other.</summary>
    public long star_material => is_mythic ? debris : owned?.count ?? 0;
    public bool can_show_next => owned != null && StarUps.HeroCountEnough(base_form.id);
    public bool can_star_up => owned != null && StarUps.StarUpEnable(base_form.id);
    public bool can_level_show_next => owned != null && LevelUps.HeroLevelCountEnough(base_form.id);
    public bool can_level_up => owned != null && LevelUps.LevelUpEnable(base_form.id);

    /// <summary>How many levels one tap adds. Who can't pay yet sees what one costs and brings.</summary>
    public int level_run => owned is { } hero ? Math.Max(LevelUps.GetAbleUpLevelMin(hero), 1) : 0;

    public HeroUnlock unlock => HeroRareConfigCategory.Instance.Get(config.rare)!.unlock!;

    /// <summary>What the player still has to reach before he may buy the hero; null when nothing is in the way.</summary>
    public string? buy_lock
    {
        get
        {
            var heroes = HeroConfigCategory.Instance;
            var value = heroes.GetUnLockBuyConditionValue(base_form.id);
            return heroes.GetUnLockBuyConditionType(base_form.id) switch
            {
                HeroUnLockBuyConditionType.Chapter when !StandaloneComponent.Instance.IsChapterPassed(value) =>
                    string.Format("通关{0}".Text(), RoomConfigCategory.Instance.Get(value)!.desc),
                HeroUnLockBuyConditionType.LoginDay when UserComponent.Instance.GetUserCreatDay() < value =>
                    string.Format("累计登录{0}天".Text(), value),
                _ => null,
            };
        }
    }

    /// <summary>The critical damage that the next star adds; at the top, what the last one did.</summary>
    public string crit_step
    {
        get
        {
            var from = is_top_star ? star - 1 : star;
            return FormattableString.Invariant($"{(Crit(from + 1) - Crit(from)) / 10f}%");

            int Crit(int at) => HeroStarConfigCategory.Instance.Get(config.rare, at)?.critical_damage_addon ?? 0;
        }
    }

    /// <summary>The skills that the form has or will have, in the order in which the links of its star nodes count them.</summary>
    public List<UISkillSlotTpl.OpenParam> Skills(Func<int, int, Task>? click_callback = null)
    {
        var (groups, from_star) = config.GetAllDisplaySkillId(star);
        return [.. groups.Select((id, index) =>
            new UISkillSlotTpl.OpenParam(config.id, id, star, from_star.GetValueOrDefault(id), click_callback, index, skin))];
    }

    /// <summary>Buys a hero that the player lacks, or tells him that he can't pay.</summary>
    public Task Buy() =>
        owned == null && (unlock.money is not { } price || ThingUtil.CheckMoneyEnoughAndTips(price.money_type, price.count))
            ? HeroCommand.RequestUnlock(base_form.id)
            : Task.CompletedTask;
}
