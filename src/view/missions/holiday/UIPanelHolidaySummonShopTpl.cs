/*
 * Draws the holiday's candy shop: a candy counter, a countdown and one shelf for each layer in the
 * shop's config. AwakeAfterBinding builds the counter and must finish before BeforeShow or
 * _OnGoodsChange uses goods_tpl. BeforeShow starts the timer and fills counter and shelves
 * together. After that the two handlers named in the class's attributes keep it current, _OnUpdate
 * for the shelves and _OnGoodsChange for the counter.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The shop that takes the holiday's candy. It has shelves: buying anything from one opens the next.</summary>
[UIAlias]
[ActivityHolidayInfoUI(typeof(UIPanelHolidaySummonShopTplSystem), nameof(UIPanelHolidaySummonShopTplSystem._OnUpdate))]
[ThingChangeUI(typeof(UIPanelHolidaySummonShopTplSystem), nameof(UIPanelHolidaySummonShopTplSystem._OnGoodsChange))]
public sealed class UIPanelHolidaySummonShopTpl : Entity
{
    [Ref("UICurrencyTpl_goods")] public Node uicurrencytpl_goods;
    [Ref("Text_time_left")] public Text text_time_left;
    [Ref("Content_item")] public Node content_item;

    public UICurrencyTpl goods_tpl;

    public int goods_id => GlobalConfigCategory.Single.activity_holiday_summon_shop_goods_id;
}

public static class UIPanelHolidaySummonShopTplSystem
{
    public static Task _OnUpdate(this UIPanelHolidaySummonShopTpl self)
    {
        var holiday = ActivityHolidayComponent.Instance;
        // Order puts the shelves in ascending layer. A shelf counts as open when its layer is at
        // most GetSummonShopCanBuyLayer: with 2, layers 1 and 2 get true and layer 3 gets false.
        var layers = ActivityHolidayConfigManager.dic_group_summon_shop.Keys.Order().Select(layer =>
            new UIItemShopChuChuangTiaoSummonShopTpl.OpenParam(
                holiday.GetHolidaySummonShopConfigsByLayer(layer), layer <= holiday.GetSummonShopCanBuyLayer(), self.goods_id));
        return self.ui.ReplaceTpls<UIItemShopChuChuangTiaoSummonShopTpl>(self.content_item, layers, "thing");
    }

    /// <summary>
    /// Both type and id are compared, since the event may concern another thing; then there is
    /// nothing to redraw and the shelves are left alone either way.
    /// </summary>
    public static Task _OnGoodsChange(this UIPanelHolidaySummonShopTpl self, ThingChangeEvent e) =>
        e.Thing_Type == ThingType.Goods && e.Thing_Id == self.goods_id ? self.goods_tpl.UpdateView() : Task.CompletedTask;
}

public sealed partial class UIPanelHolidaySummonShopTplLifeCycle : ATutorialLifeCycle<UIPanelHolidaySummonShopTpl>
{
    public override async Task AwakeAfterBinding(UIPanelHolidaySummonShopTpl self)
    {
        var candy = new UICurrencyTpl.OpenParam(ThingType.Goods, self.goods_id);
        self.goods_tpl = await self.ui.AddTpl<UICurrencyTpl>(self.uicurrencytpl_goods, candy);
        // Its plus leads to the main shop, which sells no candy.
        self.goods_tpl.SetBtnAddEnable(false);
    }

    public override Task BeforeShow(UIPanelHolidaySummonShopTpl self, IUIParam? param)
    {
        self.StartTimer(self.text_time_left, ActivityHolidayTab.SUMMON_SHOP);
        return Task.WhenAll(self.goods_tpl.UpdateView(), self._OnUpdate());
    }
}
