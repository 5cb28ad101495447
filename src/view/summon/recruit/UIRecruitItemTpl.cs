/*
 * Draws one cell of the recruit page's reward strip. UpdateView is reached through BeforeShow, or
 * straight from the page's RefreshTpl; it sets the flash and passes the reward to thing_tpl, which
 * AwakeAfterBinding has to make first.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A reward in the strip of the recruit page. The newest one flashes.</summary>
[UIAlias]
public sealed class UIRecruitItemTpl : Entity
{
    [Ref("Fx_Bg")] public Node fx_bg;
    [Ref("Fx_Flash")] public Node fx_flash;
    [Ref] public Node obj_thing;

    public UIThingTpl thing_tpl;

    public sealed record OpenParam(ThingParam param, bool show_effect) : IUIParam;
}

public static class UIRecruitItemTplSystem
{
    public static Task UpdateView(this UIRecruitItemTpl self, UIRecruitItemTpl.OpenParam row)
    {
        // Switched off first so that a cell whose effect is still on starts it afresh; setting an
        // active node active again would change nothing.
        self.PlayEffect(false);
        self.PlayEffect(row.show_effect);
        return self.thing_tpl.UpdateView(row.param);
    }

    public static void PlayEffect(this UIRecruitItemTpl self, bool show) => self.fx_flash.Active = self.fx_bg.Active = show;
}

public sealed partial class UIRecruitItemTplLifeCycle : ATutorialLifeCycle<UIRecruitItemTpl, UIRecruitItemTpl.OpenParam?>
{
    public override async Task AwakeAfterBinding(UIRecruitItemTpl self) =>
        self.thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.obj_thing);

    /// <summary>
    /// Without a parameter the cell stays as it is. The page's GetParam gives null for an index
    /// past its list.
    /// </summary>
    public override Task BeforeShow(UIRecruitItemTpl self, UIRecruitItemTpl.OpenParam? param) =>
        param == null ? Task.CompletedTask : self.UpdateView(param);
}
