using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Copies of a hero on a shelf, with how many the player has towards the next star.</summary>
[UIAlias]
[ShowHeroUI(typeof(UIShopHeroTplSystem), nameof(UIShopHeroTplSystem.OnHeroChange))]
public sealed class UIShopHeroTpl : Entity
{
    [Ref, Click] public Button btn_bg;
    [Ref] public Image img_icon;
    [Ref] public Image img_progress;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Text text_count;
    [Ref] public Text text_max;
    [Ref] public Text text_name;
    [Ref] public Text text_progress;

    public ShopItemConfig? shop_item_config;
    public int hero_cid;

    public sealed record OpenParam(ShopItemConfig config) : IUIParam;
}

public static class UIShopHeroTplSystem
{
    public static Task Refresh(this UIShopHeroTpl self, UIShopHeroTpl.OpenParam param)
    {
        if (param.config.thing is not ThingHeroParam offer) return Task.CompletedTask;
        (self.shop_item_config, self.hero_cid) = (param.config, offer.cfg_id);
        var config = HeroConfigCategory.Instance.Get(offer.cfg_id)!;
        self.text_name.Value = config.name;
        self.text_count.Value = $"×{offer.count}";
        self.img_bg.Swap((int)config.rare - 1);

        var hero = Game.Scene.GetComponent<HeroComponent>().GetHero(config.id);
        var star = HeroStarConfigCategory.Instance.Get(config.rare, hero?.star ?? 1)!;
        var is_max = HeroStarConfigCategory.Instance.IsMax(star);
        self.text_max.Node.Active = is_max;
        self.text_progress.Value = is_max ? "" : hero == null ? "未获得".Text() : $"{hero.count}/{star.starup_self}";
        self.img_progress.FillAmount = is_max ? 1 : (float)(hero?.count ?? 0) / Math.Max(1, star.starup_self);
        return self.img_icon.ShowAsync(self, config.GetAvatarPath(0));
    }

    public static Task OnHeroChange(this UIShopHeroTpl self, UserHeroChange args) =>
        self.shop_item_config is { } offer && Game.Scene.GetComponent<HeroComponent>().GetHero(self.hero_cid) is { } hero
            && args.info.ContainsKey(hero.hid)
            ? self.Refresh(new UIShopHeroTpl.OpenParam(offer))
            : Task.CompletedTask;

    public static Task OnClickbtn_bg(this UIShopHeroTpl self) => ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Hero, self.hero_cid);
}

public sealed partial class UIShopHeroTplLifeCycle : ATutorialLifeCycle<UIShopHeroTpl>
{
    public override void Destroy(UIShopHeroTpl self) => self.shop_item_config = null;
}
