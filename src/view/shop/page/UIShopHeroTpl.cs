/*
 * Shows a hero offer together with the player's progress towards that hero's next star. Refresh
 * remembers the offer, then picks one of three states: top star, owned, or not yet owned.
 * OnHeroChange runs the same Refresh again with the remembered offer when the changed heroes
 * include this one.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Copies of a hero on a shelf, with what the player has towards its next star.</summary>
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

    /// <summary>
    /// Null until a hero offer has been drawn, which OnHeroChange uses to ignore changes that come
    /// earlier.
    /// </summary>
    public ShopItemConfig? shop_item_config;
    public int hero_cid;

    public sealed record OpenParam(ShopItemConfig config) : IUIParam;
}

public static class UIShopHeroTplSystem
{
    public static Task Refresh(this UIShopHeroTpl self, UIShopHeroTpl.OpenParam param)
    {
        // An offer of another kind returns before any field is touched, so the cell keeps what it
        // showed.
        if (param.config.thing is not ThingHeroParam offer) return Task.CompletedTask;
        self.shop_item_config = param.config;
        self.hero_cid = offer.cfg_id;
        var config = HeroConfigCategory.Instance.Get(offer.cfg_id)!;
        self.text_name.Value = config.name;
        self.text_count.Value = $"×{offer.count}";
        // The picture index is one less than the rarity's number: rarity 3 takes index 2.
        self.img_bg.Swap((int)config.rare - 1);

        var hero = new ShownHero(config);
        var is_owned = hero.owned != null;
        var need = hero.star_row.starup_self;
        var is_max = is_owned && hero.is_top_star;
        self.text_max.Node.Active = is_max;
        if (is_max)
        {
            self.text_progress.Value = "";
            self.img_progress.FillAmount = 1;
        }
        else if (is_owned)
        {
            self.text_progress.Value = $"{hero.star_material}/{need}";
            // With 15 of 20 the text reads "15/20" and the bar stands at 0.75. The cast keeps the
            // fraction, and Math.Max avoids a division by zero when need is 0.
            self.img_progress.FillAmount = (float)hero.star_material / Math.Max(1, need);
        }
        else
        {
            self.text_progress.Value = "未获得".Text();
            self.img_progress.FillAmount = 0;
        }
        return self.img_icon.ShowAsync(self, config.GetAvatarPath(0));
    }

    /// <summary>
    /// The event is keyed by hid while the offer knows the hero's cid, so the hero is looked up
    /// first. If GetHero finds none, nothing is redrawn.
    /// </summary>
    public static Task OnHeroChange(this UIShopHeroTpl self, UserHeroChange args) =>
        self.shop_item_config is { } offer && HeroComponent.Instance.GetHero(self.hero_cid) is { } hero
            && args.info.ContainsKey(hero.hid)
            ? self.Refresh(new UIShopHeroTpl.OpenParam(offer))
            : Task.CompletedTask;

    public static Task OnClickbtn_bg(this UIShopHeroTpl self) => ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Hero, self.hero_cid);
}

public sealed partial class UIShopHeroTplLifeCycle : ATutorialLifeCycle<UIShopHeroTpl>;
