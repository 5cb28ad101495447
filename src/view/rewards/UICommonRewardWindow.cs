/*
 * Shows received things in a sorted grid and, once hidden, hands the same list to the effect that
 * flies currencies to their counters. AwakeAfterBinding has to measure the list's height before
 * UpdateView, called from BeforeShow, sizes it for the number of things. AfterShow then lets the
 * finished cells pop up. The field param carries the sorted things from UpdateView to AfterHide.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the player has just received. When it closes, the currencies fly to their counters.</summary>
[UIAlias]
public sealed class UICommonRewardWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref("Group_Item")] public Grid group_item;
    [Ref("Scroll_Item")] public Node scroll_rect;
    [Ref("Title_Text")] public Text title_text;

    /// <summary>The list's height with one row.</summary>
    public float ori_height = -1;
    public List<ThingParam> param = [];

    public sealed record OpenParam(IReadOnlyCollection<ThingParam> thing_params) : IUIParam;
}

public static class UICommonRewardWindowSystem
{
    public static Task OnClickBg_Btn(this UICommonRewardWindow self) => self.CloseWithClick();

    public static async Task UpdateView(this UICommonRewardWindow self, IEnumerable<ThingParam> things)
    {
        self.param = [.. things.InDisplayOrder()];
        var grid = self.group_item;
        // More things than fit in one row add the height of one cell, however many rows follow:
        // with a ConstraintCount of 5, 5 things keep ori_height, while 6 or 20 add one Cell.Y.
        // Starting from ori_height rather than the current height keeps repeated calls from adding
        // up.
        self.scroll_rect.SetHeight(self.ori_height + (self.param.Count > grid.ConstraintCount ? grid.Cell.Y : 0));
        await self.ui.ReplaceTpls<UIThingTpl>(grid.Node, self.param);
    }

    /// <summary>The best first.</summary>
    public static IEnumerable<ThingParam> InDisplayOrder(this IEnumerable<ThingParam> things) =>
        things.Order(Comparer<ThingParam>.Create(ThingParamUtil.Sort));
}

public sealed partial class UICommonRewardWindowLifeCycle : ATutorialLifeCycle<UICommonRewardWindow, UICommonRewardWindow.OpenParam>
{
    public override Task AwakeAfterBinding(UICommonRewardWindow self)
    {
        // The initial -1 means not measured yet. A value once taken is kept, because UpdateView
        // changes the size that is read here.
        if (self.ori_height < 0) self.ori_height = self.scroll_rect.Size.Y;
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UICommonRewardWindow self, UICommonRewardWindow.OpenParam param)
    {
        AudioComponent.Play(SoundType.outgame_get_reward);
        return self.UpdateView(param.thing_params);
    }

    public override Task AfterShow(UICommonRewardWindow self, UICommonRewardWindow.OpenParam param)
    {
        self.bg_btn.WaitUntilSeen(self.ui);
        self.group_item.Node.PopChildren();
        return Task.CompletedTask;
    }

    public override Task AfterHide(UICommonRewardWindow self)
    {
        // Not awaited, so that hiding this window doesn't wait for the effect's widget to open.
        UICommonThingGetEffectWidget.CheckShowThingGetEffect(self.param).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
