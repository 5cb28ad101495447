/*
 * Fills one slot of the deal from a hero, its count and whether it has been taken. Open compares
 * the new content with what the slot still shows, then overwrites texts, stars, pictures and
 * progress from the hero's config and from the player's own hero, if there is one. The field
 * hero_param and the active state of image_acquired are the memory of the last fill, so both must
 * be written after that comparison. AwakeAfterBinding has to finish before Open, which needs
 * star_tpl.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero of the three-pool's deal, with the player's progress towards its next star.</summary>
[UIAlias]
public sealed class UIItemHeroSummonThreePoolSlotTpl : Entity
{
    [Ref("Button_detail"), Click] public Button button_detail;
    [Ref("Image_acquired")] public Node image_acquired;
    [Ref("Image_debris")] public Image image_debris;
    [Ref("Image_fill")] public Image image_fill;
    [Ref("Image_hero")] public Image image_hero;
    [Ref("Image_shadow")] public ImageSwapper image_shadow;
    [Ref] public Node hero_cur_star;
    [Ref("Text_debris_num")] public Text text_debris_num;
    [Ref("Text_level")] public Text text_level;
    [Ref] public Text text_name;
    [Ref("Text_reward_num")] public Text text_reward_num;

    public ThingHeroParam? hero_param;
    public UIHeroStarTpl star_tpl;

    public sealed record OpenParam(ThingHeroParam hero_param, bool is_got);
}

public static class UIItemHeroSummonThreePoolSlotTplSystem
{
    public static Task OnClickButton_detail(this UIItemHeroSummonThreePoolSlotTpl self) =>
        self.hero_param is { } hero ? ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Hero, hero.cfg_id) : Task.CompletedTask;

    public static void Open(this UIItemHeroSummonThreePoolSlotTpl self, UIItemHeroSummonThreePoolSlotTpl.OpenParam param)
    {
        // An unknown hero id leaves the slot as it was, hero_param included, so the detail button
        // still opens the earlier hero.
        if (HeroConfigCategory.Instance.Get(param.hero_param.cfg_id) is not { } config) return;
        var pools = HeroSummonComponent.Instance;
        var hero = HeroComponent.Instance.GetHero(config.id);
        // False on the first fill, as nothing was shown before. Later, another hero or a changed
        // taken mark counts: hero 7 going from free to taken plays the animation, the same pair
        // again doesn't.
        var has_changed = self.hero_param is { } shown && (shown.cfg_id, self.image_acquired.Active) != (config.id, param.is_got);
        if (has_changed && !pools.IsSkipThreeAnime) self.ui.gameobject.Get<Animator>()!.Play("Change");

        self.hero_param = param.hero_param;
        self.text_name.Value = config.name;
        self.text_level.Value = hero == null ? "还未拥有".Text() : $"Lv.{hero.level}";
        // The count is scaled by the chosen multiple: 10 at multiple 3 reads ×30.
        self.text_reward_num.Value = $"×{param.hero_param.count * pools.ThreePoolSelectMultiple}";
        self.star_tpl.Refresh(hero?.star ?? 0);
        self.ShowProgress(config, hero);
        self.image_shadow.Swap((int)config.rare - 1);
        self.image_hero.Show(self, config.GetAvatarPath(hero?.skin ?? 0));
        self.image_hero.Color = param.is_got ? new Color(0.5f, 0.5f, 0.5f) : Color.White;
        self.image_debris.Show(self, config.avatar_path);
        self.image_acquired.Active = param.is_got;
    }

    private static void ShowProgress(this UIItemHeroSummonThreePoolSlotTpl self, HeroConfig config, ThingUserHero? hero)
    {
        // A hero the player lacks is looked up at star 0, so a row must exist for that too. The
        // bar is capped while the text isn't: 30 of 20 gives 1.5, drawn as 1, beside the text
        // 30/20.
        var star = HeroStarConfigCategory.Instance.Get(config.rare, hero?.star ?? 0)!;
        // Mythic heroes grow by fragments, the others by copies of themselves.
        var have = config.rare == UnitRare.Mythic ? ThingUtil.GetUserCount(ThingType.HeroDebris, config.id) : hero?.count ?? 0;
        (self.text_debris_num.Value, self.image_fill.FillAmount) = HeroStarConfigCategory.Instance.IsMax(star)
            ? ("max", 1)
            : ($"{have}/{star.DisplayNeedCount}", Math.Min(1, (float)have / star.DisplayNeedCount));
    }
}

public sealed partial class UIItemHeroSummonThreePoolSlotTplLifeCycle : ATutorialLifeCycle<UIItemHeroSummonThreePoolSlotTpl>
{
    public override async Task AwakeAfterBinding(UIItemHeroSummonThreePoolSlotTpl self)
    {
        // With no earlier hero, the next Open counts as a first fill and plays no animation.
        self.hero_param = null;
        self.star_tpl = await self.ui.AddTpl<UIHeroStarTpl>(self.hero_cur_star);
    }
}
