/*
 * Draws a hero card from a ThingHeroParam and the player's own record of that hero. BeforeShow
 * unpacks the open parameter into UpdateView, which stores it, sets the texts and pictures and
 * leaves bar, progress text and arrow to ShowProgress. A tap opens the details for the stored
 * parameter's cfg_id, so the card must have been filled first.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero's card with its progress towards the next star, or towards being unlocked.</summary>
[UIAlias]
public sealed class UIThingHeroTpl : Entity
{
    [Ref] public Animator fx_icon;
    [Ref, Click] public Button btn_bg;
    [Ref] public Image ige_progress;
    [Ref] public Image img_arrow;
    [Ref] public Image img_hero;
    [Ref] public Image img_new;
    [Ref] public ImageSwapper img_quality;
    [Ref] public Text text_count;
    [Ref("Text_level")] public Text text_level;
    [Ref] public Text text_max;
    [Ref("Text_name")] public Text text_name;
    [Ref] public Text text_progress;

    public ThingHeroParam param;

    /// <param name="add_param_count">The progress includes the parameter's copies.</param>
    public sealed record OpenParam(ThingHeroParam param, bool add_param_count = false) : IUIParam;
}

public static class UIThingHeroTplSystem
{
    public static Task OnClickbtn_bg(this UIThingHeroTpl self) =>
        ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Hero, self.param.cfg_id);

    public static Task UpdateView(this UIThingHeroTpl self, ThingHeroParam? param, bool add_param_count)
    {
        if (param == null) return Task.CompletedTask;
        self.param = param;
        // The rest of the fill reads this config, so cfg_id has to name a configured hero.
        var config = HeroConfigCategory.Instance.Get(param.cfg_id)!;
        // Null for a hero the player doesn't own; the card then falls back to level 1, star 1 and
        // skin 0.
        var hero = HeroComponent.Instance.GetHero(config.id);
        self.img_new.Node.Active = param.Is_New;
        self.img_quality.Swap((int)config.rare - 1);
        self.text_name.Value = config.name;
        self.img_hero.Color = Color.White;
        self.text_level.Value = $"Lv.{hero?.level ?? 1}";
        self.text_count.Value = $"{param.count}";
        self.fx_icon.Node.Active = param.GetQuality() == QualityType.Orange;
        self.ShowProgress(config, hero, add_param_count ? param.count : 0);
        return self.img_hero.ShowAsync(self, config.GetAvatarPath(hero?.skin ?? 0));
    }

    /// <summary>
    /// With 3 owned copies, 2 added and a need of 10 it shows "5/10", half a bar and no arrow. For
    /// a Mythic hero the added count is left out, as only fragments are read.
    /// </summary>
    private static void ShowProgress(this UIThingHeroTpl self, HeroConfig config, ThingUserHero? hero, long added)
    {
        var stars = HeroStarConfigCategory.Instance;
        var star = stars.Get(config.rare, hero?.star ?? 1)!;
        // Star 1 stands in for a missing hero, so ownership is tested too: a hero not yet owned is
        // never at its maximum.
        var is_max = hero != null && stars.IsMax(star);
        var is_mythic = config.rare == UnitRare.Mythic;
        // Mythic heroes grow by fragments, the others by copies of themselves.
        var have = is_mythic ? ThingUtil.GetUserCount(ThingType.HeroDebris, config.id) : (hero?.count ?? 0) + added;
        // A Mythic hero not yet owned is measured against its unlock cost instead of a star's
        // cost.
        var need = is_mythic && hero == null ? HeroRareConfigCategory.Instance.Get(config.rare)!.unlock!.self : star.DisplayNeedCount;
        self.text_max.Node.Active = is_max;
        self.text_progress.Node.Active = !is_max;
        self.text_progress.Value = $"{have}/{need}";
        self.ige_progress.FillAmount = is_max ? 1 : (float)have / need;
        // Having enough to unlock a hero doesn't raise the arrow; it takes an owned hero below the
        // maximum.
        self.img_arrow.Node.Active = hero != null && !is_max && have >= need;
    }
}

public sealed partial class UIThingHeroTplLifeCycle : ATutorialLifeCycle<UIThingHeroTpl, UIThingHeroTpl.OpenParam?>
{
    public override Task BeforeShow(UIThingHeroTpl self, UIThingHeroTpl.OpenParam? param) =>
        self.UpdateView(param?.param, param?.add_param_count ?? false);
}
