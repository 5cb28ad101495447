/*
 * Draws one hero's card and handles the taps on it. BeforeShow leads to Show, which sets what is
 * fixed for the hero, such as name and rarity, and then calls Refresh for what depends on the
 * player's data. Refresh splits on own into ShowOwned and ShowLacking, and the hero page calls it
 * alone when its grid has not changed. CanAssemble is shared by drawing and taps, so the button
 * shown and the action taken follow one rule.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero's card in the collection: how far it has grown, or what it takes to get it.</summary>
[UIAlias]
public sealed class UIHeroItemTpl : Entity
{
    [Ref, Click] public Button btn_click;
    [Ref, Click] public Button btn_merge;
    [Ref, Click] public Button btn_unlock;
    [Ref("fx_UI_icon")] public Animator fx_ui_icon;
    [Ref("icon_Element")] public Image icon_element;
    [Ref] public Image img_hero;
    [Ref] public ImageSwapper img_quality;
    [Ref("Text_name")] public Text text_name;
    [Ref] public Node fetter_content;
    [Ref] public RedDot ige_reddot;
    [Ref] public RedDot ige_reddot_level_new;

    [Ref] public Node own_node;
    [Ref] public Node ui_star;
    [Ref] public ImageSwapper img_arrow;
    [Ref] public Node img_collect;
    [Ref] public ImageSwapper ige_progress;
    [Ref("Text_level")] public Text text_level;
    [Ref] public Text text_max;
    [Ref] public Text text_progress;

    [Ref] public Node lack_img_debris_bg;
    [Ref] public Image debris_icon;
    [Ref] public Image debris_ige_progress;
    [Ref] public Text debris_text_progress;
    [Ref] public Image image_cost_coin;
    [Ref] public Text txt_price;
    [Ref] public Node lock_bg;
    [Ref] public Text lock_des;

    public UIHeroStarTpl star_tpl;
    /// <summary>
    /// Set by Show. cid and own read through it, so neither can be used earlier.
    /// </summary>
    public ShownHero hero;
    public Func<Task>? click_callback;

    public int cid => hero.config.id;
    /// <summary>
    /// Worked out on each use. Refresh makes no new ShownHero, so it counts on hero.owned giving
    /// the player's present record.
    /// </summary>
    public bool own => hero.owned != null;

    /// <param name="click_callback">What a tap does, unless it unlocks the hero.</param>
    /// <param name="on_create">Gets the card before it is drawn.</param>
    public sealed record OpenParam(
        HeroConfig config, Func<Task>? click_callback = null, Action<UIHeroItemTpl>? on_create = null) : IUIParam;
}

public static class UIHeroItemTplSystem
{
    private static readonly Color Lacking = new(0.5f, 0.5f, 0.5f);

    public static Task Show(this UIHeroItemTpl self, UIHeroItemTpl.OpenParam param)
    {
        var config = param.config;
        self.hero = new ShownHero(config);
        self.click_callback = param.click_callback;
        // Comes after hero is set and before anything is drawn, so the callback can already read
        // cid and own.
        param.on_create?.Invoke(self);
        self.ige_reddot.SetGroup($"{config.id}");
        self.ige_reddot_level_new.SetGroup($"{config.id}");
        // A rarity with the value 1 takes picture 0, so the pictures must stand in the order of
        // the rarity values.
        self.img_quality.Swap((int)config.rare - 1);
        self.fx_ui_icon.Node.Active = self.hero.is_mythic;
        self.text_name.Value = config.name;
        return Task.WhenAll(
            self.Refresh(),
            self.icon_element.ShowAsync(self, GlobalConfigCategory.Single.hero_duty_icon_path + config.DutyIconName()),
            self.ui.ReplaceTpls<UIHeroFetterItemTpl>(
                self.fetter_content, config.Fetters().Select(row => new UIHeroFetterItemTpl.OpenParam(row)), "fetters"));
    }

    /// <summary>Draws what depends on the player's data.</summary>
    public static Task Refresh(this UIHeroItemTpl self)
    {
        self.own_node.Active = self.own;
        self.lack_img_debris_bg.Active = !self.own;
        self.img_hero.Color = self.own ? Color.White : Lacking;
        if (self.own) self.ShowOwned();
        else self.ShowLacking();
        // The path depends on the skin worn, which can change while the card stays, so the picture
        // is asked for on each Refresh and not just in Show.
        return self.img_hero.ShowAsync(self, self.hero.config.GetAvatarPath(self.hero.skin));
    }

    /// <summary>
    /// Assembling comes before the callback: a hero with enough debris is unlocked by a tap
    /// anywhere on the card, and its details do not open. Without a callback the tap does nothing.
    /// </summary>
    public static Task OnClickbtn_click(this UIHeroItemTpl self) =>
        self.CanAssemble() ? self.OnClickbtn_merge() : self.click_callback?.Invoke() ?? Task.CompletedTask;

    public static Task OnClickbtn_unlock(this UIHeroItemTpl self) => self.hero.Buy();

    /// <summary>
    /// Checks for itself because the merge button calls it directly, not by way of btn_click.
    /// </summary>
    public static Task OnClickbtn_merge(this UIHeroItemTpl self) =>
        self.CanAssemble() ? HeroCommand.RequestDebrisUnLock(self.cid) : Task.CompletedTask;

    /// <summary>
    /// Ownership is asked first, so an owned hero does not count however much of its debris is
    /// left.
    /// </summary>
    private static bool CanAssemble(this UIHeroItemTpl self) =>
        !self.own && HeroDebrisComponent.Instance.CheckUnLockDebris(self.cid);

    private static void ShowOwned(this UIHeroItemTpl self)
    {
        var hero = self.hero;
        self.img_arrow.Node.Active = hero.can_show_next;
        self.img_arrow.Swap(hero.is_mythic ? 1 : 0);
        self.img_collect.Active = hero.owned!.collect;
        self.text_level.Value = $"Lv.{hero.level}";
        self.star_tpl.Refresh(hero.star);
        self.text_max.Node.Active = hero.is_top_star;
        self.text_progress.Node.Active = !hero.is_top_star;
        self.ige_progress.Swap(hero.is_mythic ? 1 : 0);
        // Runs at the top star as well, so the full bar has to be set after it or the progress
        // would overwrite the 1. The text it writes is hidden then, and text_max shows in its
        // place.
        self.ige_progress.ShowProgress(self.text_progress, hero.star_material, hero.star_row.DisplayNeedCount);
        if (hero.is_top_star) self.ige_progress.FillAmount = 1;
    }

    private static void ShowLacking(this UIHeroItemTpl self)
    {
        var unlock = self.hero.unlock;
        var buy_lock = self.hero.buy_lock;
        // Just one of three nodes shows. Enough debris gives the merge button, even when buy_lock
        // is set; otherwise a null buy_lock gives the unlock button, and any text gives the lock
        // with that text as its reason.
        var can_assemble = self.CanAssemble();
        self.debris_icon.Show(self, ThingUtil.GetIconPath(ThingType.HeroDebris, self.cid));
        // unlock.self is the amount of debris the bar counts towards.
        self.debris_ige_progress.ShowProgress(self.debris_text_progress, self.hero.debris, unlock.self);
        self.btn_merge.Node.Active = can_assemble;
        self.btn_unlock.Node.Active = !can_assemble && buy_lock == null;
        self.lock_bg.Active = !can_assemble && buy_lock != null;
        self.lock_des.Value = buy_lock;
        // Without a price in money the coin, its text and the grey of the button keep their former
        // state, so whatever does not depend on the price must be set above this line.
        if (unlock.money is not { } price) return;
        self.image_cost_coin.Show(self, price.GetIcon());
        var can_pay = ThingUtil.CheckThingEnough(price);
        self.txt_price.ShowPrice($"{price.count}", can_pay);
        self.btn_unlock.ShowGrey(!can_pay);
    }
}

public sealed partial class UIHeroItemTplLifeCycle : ATutorialLifeCycle<UIHeroItemTpl, UIHeroItemTpl.OpenParam>
{
    /// <summary>
    /// ShowOwned draws through star_tpl without a null check, so the template has to be there
    /// before the card is first shown.
    /// </summary>
    public override async Task AwakeAfterBinding(UIHeroItemTpl self) => self.star_tpl = await self.ui.AddTpl<UIHeroStarTpl>(self.ui_star);

    public override Task BeforeShow(UIHeroItemTpl self, UIHeroItemTpl.OpenParam param) => self.Show(param);
}
