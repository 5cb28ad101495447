/*
 * Presents the pool of limited duration with its tickets, its featured heroes and the time left.
 * OnUpdate runs when the panel is shown and on the pool events. It first hands the current pool to
 * tickets_tpl and then reads tickets_tpl.pool_config for everything else, so that heroes and
 * countdown belong to the same pool as the tickets. The detail buttons find their hero through the
 * same config.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The pool that is open for a while, with up to two featured heroes.</summary>
[UIAlias]
[HeroSummonCommonPoolSummonUI(typeof(UIPanelHeroSummonUpPoolTplSystem), nameof(UIPanelHeroSummonUpPoolTplSystem.OnUpdate))]
[HeroSummonCommonPoolListUI(typeof(UIPanelHeroSummonUpPoolTplSystem), nameof(UIPanelHeroSummonUpPoolTplSystem.OnUpdate))]
public sealed class UIPanelHeroSummonUpPoolTpl : Entity
{
    [Ref("Button_detail_1"), Click] public Button button_detail_1;
    [Ref("Button_detail_2"), Click] public Button button_detail_2;
    [Ref] public Image image_hero_1;
    [Ref] public Image image_hero_2;
    [Ref] public Node up_hero_1;
    [Ref] public Node up_hero_2;
    [Ref] public ImageSwapper image_shadow_1;
    [Ref] public ImageSwapper image_shadow_2;
    [Ref] public Text text_hero_1;
    [Ref] public Text text_hero_2;
    [Ref("Text_left_time")] public Text text_left_time;
    [Ref] public Node tickets;

    public UITicketSummonTpl tickets_tpl;
}

public static class UIPanelHeroSummonUpPoolTplSystem
{
    public static Task OnClickButton_detail_1(this UIPanelHeroSummonUpPoolTpl self) => self.OpenDetail(0);
    public static Task OnClickButton_detail_2(this UIPanelHeroSummonUpPoolTpl self) => self.OpenDetail(1);

    public static async Task OnUpdate(this UIPanelHeroSummonUpPoolTpl self)
    {
        // Awaited first, because the heroes and the end time below come from the config that
        // tickets_tpl holds after it.
        await self.tickets_tpl._UpdateInfo(HeroSummonComponent.Instance.CurrentUpPoolInfo);
        // Without a config the heroes and the countdown stay as they were.
        if (self.tickets_tpl.pool_config is not { } pool) return;
        Show(self.Featured(0), self.up_hero_1, self.image_shadow_1, self.image_hero_1, self.text_hero_1);
        Show(self.Featured(1), self.up_hero_2, self.image_shadow_2, self.image_hero_2, self.text_hero_2);
        self.CheckEndTime(pool);

        // A missing hero hides its slot and skips the rest, so a pool with one featured hero shows
        // the first slot and hides the second.
        void Show(HeroConfig? hero, Node slot, ImageSwapper backdrop, Image picture, Text name)
        {
            slot.Active = hero != null;
            if (hero == null) return;
            backdrop.Swap((int)hero.rare - 1);
            picture.Show(self, hero.GetAvatarPath(0));
            name.Value = hero.name;
        }
    }

    /// <summary>
    /// The end time is stored as a Unix timestamp and converted inside the function that the
    /// countdown is given.
    /// </summary>
    private static void CheckEndTime(this UIPanelHeroSummonUpPoolTpl self, HeroSummonPoolConfig pool) => self.ui.CountDown(
        self.text_left_time, () => TimeUtil.DateTimeParseUnixTimestamp(pool.end_time),
        format: static left => $"{LocalizeKey.Activity_Remain_Time}{TimeUtil.GetColdDownText(left, true, true, true)}");

    /// <summary>
    /// Place counts from 0, although the fields are numbered from 1. A missing config or a list
    /// that is too short yields id 0: with one featured hero, place 1 asks for hero 0. This relies
    /// on no hero having that id, so that the result is null.
    /// </summary>
    private static HeroConfig? Featured(this UIPanelHeroSummonUpPoolTpl self, int place) =>
        HeroConfigCategory.Instance.Get(self.tickets_tpl.pool_config?.up_hero.ElementAtOrDefault(place) ?? 0);

    /// <summary>
    /// A click on a place without a hero does nothing.
    /// </summary>
    private static Task OpenDetail(this UIPanelHeroSummonUpPoolTpl self, int place) =>
        self.Featured(place) is { } hero ? ThingUtil.OpenThingDetailWindow(self.ui, ThingType.Hero, hero.id) : Task.CompletedTask;
}

public sealed partial class UIPanelHeroSummonUpPoolTplLifeCycle : ATutorialLifeCycle<UIPanelHeroSummonUpPoolTpl>
{
    public override async Task AwakeAfterBinding(UIPanelHeroSummonUpPoolTpl self) =>
        self.tickets_tpl = await self.ui.AddTpl<UITicketSummonTpl>(self.tickets);

    public override Task BeforeShow(UIPanelHeroSummonUpPoolTpl self, IUIParam? param) => self.OnUpdate();
}
