/*
 * Shows the permanent pool's tickets, its free summon and its advertisement summon, read from
 * CommonPoolInfo whenever they are needed. The pool events and BeforeShow run OnUpdate, which
 * redraws the whole panel. A timer started in BeforeShow repeats just CheckFree, so the countdown
 * gives way to the free button without any event. Both buttons start their work through the
 * request of tickets_tpl, which AwakeAfterBinding must have created by then.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The permanent pool. Beside paid summons it has a free one on a timer, and a few a day for advertisements.</summary>
[UIAlias]
[HeroSummonCommonPoolSummonUI(typeof(UIPanelHeroSummonCommonPoolTplSystem), nameof(UIPanelHeroSummonCommonPoolTplSystem.OnUpdate))]
[HeroSummonCommonPoolListUI(typeof(UIPanelHeroSummonCommonPoolTplSystem), nameof(UIPanelHeroSummonCommonPoolTplSystem.OnUpdate))]
public sealed class UIPanelHeroSummonCommonPoolTpl : Entity
{
    [Ref, Click] public Button btn_ad;
    [Ref, Click] public Button btn_summon_free;
    [Ref] public Node free_wait;
    [Ref] public Node tickets;
    [Ref("Text_ad_times")] public Text text_ad_times;
    [Ref("Text_free_time")] public Text text_free_time;

    public UITicketSummonTpl tickets_tpl;
}

public static class UIPanelHeroSummonCommonPoolTplSystem
{
    private static HeroSummonComponent Pools => HeroSummonComponent.Instance;
    private static HeroSummonConstConfig Limits => HeroSummonConstConfigCategory.Single;

    public static void OnClickbtn_summon_free(this UIPanelHeroSummonCommonPoolTpl self)
    {
        if (Pools.CommonPoolInfo is { } pool) self.tickets_tpl.request.Start(() => Pools.CommonPoolSummonFree(pool.pool_id));
    }

    public static void OnClickbtn_ad(this UIPanelHeroSummonCommonPoolTpl self) => self.tickets_tpl.request.Start(async () =>
    {
        // The order of the tests matters: without a pool no advertisement starts, and the summon
        // is sent only after Watch has returned true.
        if (Pools.CommonPoolInfo is { } pool && await RewardAds.Watch(RewardAds.Summon)) await Pools.CommonPoolSummonAd(pool.pool_id);
    });

    public static Task OnUpdate(this UIPanelHeroSummonCommonPoolTpl self)
    {
        var pool = Pools.CommonPoolInfo;
        var allowed = Limits.common_pool_ad_summon_times;
        self.tickets.Active = self.btn_ad.Node.Active = pool != null;
        // Clamped at 0, so 5 used of 3 allowed reads 0/3. Without a pool it is 0 as well.
        var left = pool == null ? 0 : Math.Max(allowed - pool.today_ad_times, 0);
        self.text_ad_times.Value = $"{left}/{allowed}";
        self.CheckFree();
        return self.tickets_tpl._UpdateInfo(pool);
    }

    public static void CheckFree(this UIPanelHeroSummonCommonPoolTpl self)
    {
        // Without a pool there is no time left, and neither button nor countdown shows.
        var left = Pools.CommonPoolInfo?.last_free_time + Limits.common_pool_free_summon_cd_time - TimeUtil.Now();
        // Without a pool left is null, and comparing null with 0 is false both ways, which turns
        // both nodes off. With a last free time of 1000 and a cooldown of 600, at 1500 there are
        // 100 left and the countdown shows; from 1600 on the button does.
        self.btn_summon_free.Node.Active = left <= 0;
        self.free_wait.Active = left > 0;
        if (left > 0) self.text_free_time.Value = TimeUtil.GetColdDownText(left.Value);
    }
}

public sealed partial class UIPanelHeroSummonCommonPoolTplLifeCycle : ATutorialLifeCycle<UIPanelHeroSummonCommonPoolTpl>
{
    public override async Task AwakeAfterBinding(UIPanelHeroSummonCommonPoolTpl self) =>
        self.tickets_tpl = await self.ui.AddTpl<UITicketSummonTpl>(self.tickets);

    public override Task BeforeShow(UIPanelHeroSummonCommonPoolTpl self, IUIParam? param)
    {
        // OnUpdate below draws the state at opening, and this timer keeps the free part current
        // afterwards.
        self.ui.EverySecond(self.CheckFree);
        return self.OnUpdate();
    }
}
