/*
 * Reveals summoned heroes on cards. AwakeAfterBinding makes the slots once for both layouts,
 * BeforeShow hides the two areas, and AfterShow resets the slots and starts UpdateView without
 * waiting for it. UpdateView picks the layout by the number of heroes and turns the cards in
 * order, or shows their faces at once if the pool page skips animations.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Turns over the heroes of a summon: one large card, or up to ten. The server's grant opens it, not the reply.</summary>
[UIAlias]
public sealed class UICommonPoolRewardWindow : Entity
{
    /// <summary>Seconds that a card takes to turn.</summary>
    public const double ROTATE_TIME = 0.5;

    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref("One_Area")] public Node one_area;
    [Ref("Ten_Area")] public Node ten_area;
    [Ref] public Node thing_hero;

    public UIItemSummonRewardHeroTpl thing_hero_view;
    public readonly List<UIItemSummonRewardHeroTpl> thing_hero_view_list = [];

    public sealed record OpenParam(IReadOnlyList<ThingHeroParam> param_list) : IUIParam;
}

public static class UICommonPoolRewardWindowSystem
{
    public static Task OnClickBg_Btn(this UICommonPoolRewardWindow self) => self.CloseWithClick();

    public static void ResetView(this UICommonPoolRewardWindow self)
    {
        self.one_area.Active = self.ten_area.Active = false;
        // Both layouts are reset, since the last showing may have used either.
        foreach (var slot in self.thing_hero_view_list.Append(self.thing_hero_view)) slot.Reset();
    }

    public static Task UpdateView(this UICommonPoolRewardWindow self, IReadOnlyList<ThingHeroParam> heroes) =>
        self.ui.Latest("reveal", async token =>
        {
            // Read once, so a change during the reveal has no effect on it. Without a pool page
            // the cards turn.
            var is_skipped = UIComponent.Instance.GetOne<UIPoolPage>()?.SkipsAnimation() ?? false;
            await Wait.Milliseconds(100, token);
            self.one_area.Active = heroes.Count == 1;
            self.ten_area.Active = heroes.Count > 1;
            // Zip stops at the shorter side: four heroes fill the first four slots, and the others
            // stay as Reset left them. With no heroes neither area is shown.
            foreach (var (slot, hero) in (heroes.Count == 1 ? [self.thing_hero_view] : self.thing_hero_view_list).Zip(heroes))
            {
                await slot.UpdateView(hero);
                // The slot's UpdateView gets no token, so the end of the reveal is checked here.
                token.ThrowIfCancellationRequested();
                if (is_skipped)
                {
                    slot.ShowFace();
                    continue;
                }
                // Not awaited, so the turns overlap: the next card follows after about 150 ms,
                // while a turn takes 500.
                slot.RotateItem(token);
                await Wait.Milliseconds(150, token);
            }
        });
}

public sealed partial class UICommonPoolRewardWindowLifeCycle
    : ATutorialLifeCycle<UICommonPoolRewardWindow, UICommonPoolRewardWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UICommonPoolRewardWindow self)
    {
        self.thing_hero_view = await self.ui.AddTpl<UIItemSummonRewardHeroTpl>(self.thing_hero);
        self.thing_hero_view_list.Clear();
        // The nodes' names count from 1, and there must be one for each number up to ChildCount.
        for (var i = 1; i <= self.ten_area.ChildCount; i++)
            self.thing_hero_view_list.Add(await self.ui.AddTpl<UIItemSummonRewardHeroTpl>(self.ten_area.Find($"thing_hero_{i}")!));
    }

    public override Task BeforeShow(UICommonPoolRewardWindow self, UICommonPoolRewardWindow.OpenParam param)
    {
        self.one_area.Active = self.ten_area.Active = false;
        return Task.CompletedTask;
    }

    public override Task AfterShow(UICommonPoolRewardWindow self, UICommonPoolRewardWindow.OpenParam param)
    {
        self.bg_btn.WaitUntilSeen(self.ui);
        self.ResetView();
        self.UpdateView(param.param_list).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
