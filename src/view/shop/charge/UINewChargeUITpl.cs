/*
 * Shows the rewards of one day of a first-charge gift and reports a click with the gift id and the
 * day. AwakeAfterBinding builds three cells, then Refresh fills them and stores what the click
 * needs. The click is passed on whatever state the day is in, so the callback has to decide
 * whether there is anything to claim.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One day of a first-charge gift. It turns gold while it can be claimed.</summary>
[UIAlias]
public sealed class UINewChargeUITpl : Entity
{
    [Ref, Click] public Empty4Raycast button_click;
    [Ref] public Node rewarded_node;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Text txt_day;
    [Ref("UIThingTpl_1")] public Node uithingtpl_1;
    [Ref("UIThingTpl_2")] public Node uithingtpl_2;
    [Ref("UIThingTpl_3")] public Node uithingtpl_3;

    public readonly List<UIThingTpl> tpls = [];
    public int cid, day;
    public Func<int, int, Task> click_callback;

    /// <param name="day">From 1.</param>
    public sealed record OpenParam(
        int cid, IReadOnlyList<ThingParam> things, bool rewarded, int day, Func<int, int, Task> click_callback, bool has_reward) : IUIParam;
}

public static class UINewChargeUITplSystem
{
    public static Task Refresh(this UINewChargeUITpl self, UINewChargeUITpl.OpenParam param)
    {
        self.cid = param.cid;
        self.day = param.day;
        self.click_callback = param.click_callback;
        self.txt_day.Value = new LocalizeKey("第{0}天").Format(param.day);
        self.rewarded_node.Active = param.rewarded;
        self.img_bg.Swap(param.has_reward ? 1 : 0);
        // With two things, cells 0 and 1 are shown and cell 2 is hidden. Zip below stops at the
        // shorter list, so hidden cells are not updated.
        foreach (var (i, cell) in self.tpls.Index()) cell.ui.gameobject.Active = i < param.things.Count;
        return Task.WhenAll(self.tpls.Zip(param.things, (cell, thing) => cell.UpdateView(thing)));
    }

    public static Task OnClickbutton_click(this UINewChargeUITpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self.click_callback(self.cid, self.day);
    }
}

public sealed partial class UINewChargeUITplLifeCycle : ATutorialLifeCycle<UINewChargeUITpl>
{
    public override async Task AwakeAfterBinding(UINewChargeUITpl self)
    {
        self.tpls.Clear();
        // The cells are awaited one by one to keep the order of the nodes, since Refresh pairs
        // cell i with thing i.
        foreach (var node in new[] { self.uithingtpl_1, self.uithingtpl_2, self.uithingtpl_3 })
            self.tpls.Add(await self.ui.AddTpl<UIThingTpl>(node));
    }
}
