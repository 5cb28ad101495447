/*
 * Wraps a UIThingTpl in a cell that can be picked. AwakeAfterBinding builds the inner cell,
 * BeforeShow then fills it through Refresh, and a tap passes the thing to the on_select callback.
 * The tap itself marks nothing: that waits for a call of SetSelect with the choice.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One of several items to choose from. The owner tells all cells the choice; only the one with that very object reacts.</summary>
[UIAlias]
public sealed class UIThingSelectTpl : Entity
{
    [Ref("Button_select"), Click] public Button button_select;
    [Ref] public Image image_select;
    [Ref("icon_UIThingTpl")] public Node icon_uithingtpl;

    public ThingParam thing_param;
    public Func<ThingParam, Task> on_select;
    public UIThingTpl icon_tpl;

    public sealed record OpenParam(ThingParam thing_param, Func<ThingParam, Task> on_select) : IUIParam;
}

public static class UIThingSelectTplSystem
{
    public static Task Refresh(this UIThingSelectTpl self, UIThingSelectTpl.OpenParam param)
    {
        (self.thing_param, self.on_select) = param;
        // The inner button is off, so choosing is left to button_select.
        return self.icon_tpl.UpdateView(param.thing_param, enable_btn: false);
    }

    public static Task OnClickButton_select(this UIThingSelectTpl self) => self.on_select(self.thing_param);

    /// <summary>
    /// Null takes the mark off a filled cell.
    /// </summary>
    public static void SetSelect(this UIThingSelectTpl self, ThingParam? param) =>
        self.image_select.Node.Active = param == self.thing_param;

    /// <summary>
    /// Works although the inner button is off, since OpenDetailWindow runs the tap handler
    /// directly.
    /// </summary>
    public static void OpenTips(this UIThingSelectTpl self, ThingParam? param)
    {
        if (param == self.thing_param) self.icon_tpl.OpenDetailWindow();
    }
}

public sealed partial class UIThingSelectTplLifeCycle : ATutorialLifeCycle<UIThingSelectTpl, UIThingSelectTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIThingSelectTpl self) =>
        self.icon_tpl = await self.ui.AddTpl<UIThingTpl>(self.icon_uithingtpl);

    public override Task BeforeShow(UIThingSelectTpl self, UIThingSelectTpl.OpenParam param) => self.Refresh(param);
}
