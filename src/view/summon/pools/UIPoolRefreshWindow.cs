/*
 * Offers a new three-pool deal for gold or for a rewarded advertisement. Open draws the remaining
 * advertisements, the price and the state of the gold button, both when the window is shown and as
 * the method named for money changes, so it must stay repeatable. Each purchase button checks its
 * own condition, waits for the refresh and then closes the window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Buys a new deal of the three-pool, for money or an advertisement.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UIPoolRefreshWindowSystem), nameof(UIPoolRefreshWindowSystem.Open))]
public sealed class UIPoolRefreshWindow : Entity
{
    [Ref("Btn_ad"), Click] public Button btn_ad;
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref("Btn_refresh"), Click] public Button btn_refresh;
    [Ref] public Node refresh_cost;
    [Ref("Text_remain_times")] public Text text_remain_times;

    public UICostThingTpl cost_tpl;
}

public static class UIPoolRefreshWindowSystem
{
    private static HeroSummonComponent Pools => HeroSummonComponent.Instance;
    private static ThingMoneyParam Price => new(MoneyType.Gold, HeroSummonConstConfigCategory.Single.three_pool_refresh_price);

    /// <summary>
    /// Never below 0: with a limit of 3 and 4 advertisements counted today, the window shows 0 and
    /// not -1.
    /// </summary>
    private static int AdsLeft =>
        Math.Max(HeroSummonConstConfigCategory.Single.three_pool_refresh_ad_times - Pools.ThreePoolTodayAdTimes, 0);

    public static Task Open(this UIPoolRefreshWindow self)
    {
        self.text_remain_times.Value = $"{AdsLeft}";
        var loading = self.cost_tpl.UpdateView(Price);
        self.btn_refresh.ShowGrey(!ThingUtil.CheckThingEnough(Price));
        return loading;
    }

    public static Task OnClickBtn_Close(this UIPoolRefreshWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_CloseLittle(this UIPoolRefreshWindow self) => UIComponent.Instance.Close(self.ui);

    // The window covers the pool until the new deal is there: nobody shall pay for one that he hasn't seen.
    public static async Task OnClickBtn_refresh(this UIPoolRefreshWindow self)
    {
        // The gold is checked again at the tap. If it falls short, no refresh is requested and the
        // window just closes.
        if (ThingUtil.CheckThingEnough(Price)) await Pools.ThreePoolRefresh(is_ad: false);
        await UIComponent.Instance.Close(self.ui);
    }

    public static async Task OnClickBtn_ad(this UIPoolRefreshWindow self)
    {
        // The order matters: no advertisement starts when none is left, and the refresh is
        // requested only if Watch yields true. The window closes in either case.
        if (AdsLeft > 0 && await RewardAds.Watch(RewardAds.Refresh)) await Pools.ThreePoolRefresh(is_ad: true);
        await UIComponent.Instance.Close(self.ui);
    }
}

public sealed partial class UIPoolRefreshWindowLifeCycle : ATutorialLifeCycle<UIPoolRefreshWindow>
{
    public override async Task AwakeAfterBinding(UIPoolRefreshWindow self) =>
        self.cost_tpl = await self.ui.AddButtonPrice(self.refresh_cost);

    public override Task BeforeShow(UIPoolRefreshWindow self, IUIParam? param) => self.Open();
}
