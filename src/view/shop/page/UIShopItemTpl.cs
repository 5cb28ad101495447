/*
 * Draws one shop offer with its discount, price, free takes and stock, and shows the goods through
 * one of four nested templates. BeforeShow passes the parameters to Refresh, which stores them for
 * the click handlers. Those handlers first ask _CheckShopRefresh whether to stop, then make their
 * own check, and finally reach Take, which hands the item's id to the shop's callback. A change of
 * money redraws just the price.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One offer of a shop. It checks what it can by itself, and leaves the purchase to its shop.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIShopItemTplSystem), nameof(UIShopItemTplSystem.OnMoneyChange))]
public sealed class UIShopItemTpl : Entity
{
    [Ref, Click] public Button btn_ad;
    [Ref, Click] public Button btn_cost;
    [Ref, Click] public Button btn_free;
    [Ref] public Image img_cost_coin;
    [Ref] public Node img_off;
    [Ref] public Node img_sold;
    [Ref] public ImageSwapper img_shopbg;
    [Ref] public Node artifact_node;
    [Ref] public Node hero_node;
    [Ref] public Node money_node;
    [Ref] public Node other_node;
    [Ref] public Text text_cost_count;
    [Ref] public Text txt_free_count;
    [Ref] public Text txt_off;

    /// <summary>
    /// These four templates are created once in AwakeAfterBinding, each under its own node.
    /// ShowGoods turns on one node and refreshes the template in it.
    /// </summary>
    public UIShopMoneyTpl money_tpl;
    public UIShopHeroTpl herp_tpl;
    public UIThingArtifactTpl artifact_tpl;
    public UIThingTpl other_tpl;
    public ShopType shop_type;
    public ShopItemConfig config;
    public MsgShopItem item;
    /// <summary>
    /// May be null, in which case Take completes without doing anything.
    /// </summary>
    public Func<string, Task>? click_callback;
    /// <summary>
    /// Kept from the moment of drawing and passed with shop_type to CheckRestocked on a click.
    /// </summary>
    public int refresh_time;

    public sealed record OpenParam(ShopType shop_type, MsgShopItem msg, Func<string, Task>? click_callback, int refresh_time) : IUIParam;
}

public static class UIShopItemTplSystem
{
    public static Task Refresh(this UIShopItemTpl self, UIShopItemTpl.OpenParam param)
    {
        (self.shop_type, self.item, self.click_callback, self.refresh_time) = param;
        var item = self.item;
        var config = ShopItemConfigCategory.Instance.Get(item.cfg_id)!;
        self.config = config;
        self.img_shopbg.Swap((int)self.shop_type - 1);
        // The discount is the percent that is paid, so 100 is full price and hides the badge. A
        // value of 85 reads "-15%" in English and "8.5折" otherwise.
        self.img_off.Active = item.discount < 100;
        // Chinese names the tenths that are paid, English the percent that is saved.
        self.txt_off.Value = LocalizeComponent.Instance.actual_language == SystemLanguage.English
            ? $"-{100 - item.discount}%"
            : $"{item.discount / 10f:0.#}折";

        // With free_chance 2 and free_count 1, one take is left: the free button shows "1/2" and
        // the cost button is hidden. At zero the two buttons change places.
        var free_left = config.free_chance - item.free_count;
        self.btn_free.Node.Active = free_left > 0;
        self.btn_cost.Node.Active = free_left <= 0;
        self.txt_free_count.Value = $"{free_left}/{config.free_chance}";
        // Free takes go first, so an offer that still has one is not marked as sold. A negative
        // stock means no limit; with a stock of 5, the fifth purchase sells it out and disables
        // the cost button.
        self.img_sold.Active = free_left <= 0 && config.stock >= 0 && item.buy_count >= config.stock;
        self.btn_cost.Interactable = !self.img_sold.Active;
        self.ShowPrice();
        return Task.WhenAll(self.img_cost_coin.ShowAsync(self, self.Price().GetIcon()), self.ShowGoods());
    }

    /// <summary>
    /// Whole-number arithmetic drops the fraction: 99 at a discount of 85 costs 8415 / 100 = 84.
    /// The multiplication must come first, as 85 / 100 alone would be 0. Both the price shown and
    /// the balance check use this method, so they agree.
    /// </summary>
    public static int _CostCount(this UIShopItemTpl self) => self.config.cost_count * self.item.discount / 100;

    /// <summary>
    /// The balance affects whether the price can be paid, not the goods or the stock, so a full
    /// Refresh is not needed.
    /// </summary>
    public static void OnMoneyChange(this UIShopItemTpl self, UserMoneyChange args) => self.ShowPrice();

    public static Task OnClickbtn_free(this UIShopItemTpl self) => self._CheckShopRefresh() ? Task.CompletedTask : self.Take();

    public static async Task OnClickbtn_ad(this UIShopItemTpl self)
    {
        // The restock check stands before the advert, so the player does not watch one for an
        // offer that is then refused. A false result from EarnByAd ends the click without a
        // purchase.
        if (self._CheckShopRefresh() || !await self.EarnByAd(RewardAds.ShopItem)) return;
        RewardAds.Report(RewardAds.ShopItem, RewardAds.Rewarded, self.config.thing!);
        await self.Take();
    }

    /// <summary>
    /// The restock check comes first and &amp;&amp; stops there, so the money check and its tip are
    /// skipped when the shop has restocked.
    /// </summary>
    public static Task OnClickbtn_cost(this UIShopItemTpl self) =>
        !self._CheckShopRefresh() && ThingUtil.CheckMoneyEnoughAndTips(self.config.cost_type, self._CostCount())
            ? self.Take()
            : Task.CompletedTask;

    /// <summary>
    /// True tells the caller to stop. The free, advert and cost clicks all ask this before anything
    /// else.
    /// </summary>
    public static bool _CheckShopRefresh(this UIShopItemTpl self) => UIShopTplSystem.CheckRestocked(self.shop_type, self.refresh_time);

    private static Task Take(this UIShopItemTpl self) => self.click_callback?.Invoke(self.item.id) ?? Task.CompletedTask;

    private static ThingMoneyParam Price(this UIShopItemTpl self) => new(self.config.cost_type, self._CostCount());

    private static void ShowPrice(this UIShopItemTpl self) =>
        self.text_cost_count.ShowButtonPrice($"{self._CostCount()}", ThingUtil.CheckThingEnough(self.Price()));

    private static Task ShowGoods(this UIShopItemTpl self)
    {
        // Every offer drawn here needs a thing. Kinds other than money, hero and artifact fall
        // through to other_node and other_tpl; a new kind with its own template needs a node test
        // here and a case in the switch below.
        var thing = self.config.thing!;
        self.money_node.Active = thing is ThingMoneyParam;
        self.hero_node.Active = thing is ThingHeroParam;
        self.artifact_node.Active = thing is ThingArtifactParam;
        self.other_node.Active = thing is not (ThingMoneyParam or ThingHeroParam or ThingArtifactParam);
        return thing switch
        {
            ThingMoneyParam => self.money_tpl.Refresh(new UIShopMoneyTpl.OpenParam(self.shop_type, self.config)),
            ThingHeroParam => self.herp_tpl.Refresh(new UIShopHeroTpl.OpenParam(self.config)),
            ThingArtifactParam artifact => self.artifact_tpl.Refresh(artifact),
            _ => self.other_tpl.UpdateView(thing),
        };
    }
}

public sealed partial class UIShopItemTplLifeCycle : ATutorialLifeCycle<UIShopItemTpl, UIShopItemTpl.OpenParam>
{
    /// <summary>
    /// ShowGoods calls straight into these templates, so they have to exist before BeforeShow runs
    /// the first Refresh.
    /// </summary>
    public override async Task AwakeAfterBinding(UIShopItemTpl self)
    {
        self.money_tpl = await self.ui.AddTpl<UIShopMoneyTpl>(self.money_node);
        self.herp_tpl = await self.ui.AddTpl<UIShopHeroTpl>(self.hero_node);
        self.artifact_tpl = await self.ui.AddTpl<UIThingArtifactTpl>(self.artifact_node);
        self.other_tpl = await self.ui.AddTpl<UIThingTpl>(self.other_node);
    }

    public override Task BeforeShow(UIShopItemTpl self, UIShopItemTpl.OpenParam param) => self.Refresh(param);
}
