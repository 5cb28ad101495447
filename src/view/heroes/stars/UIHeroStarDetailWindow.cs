/*
 * Shows a hero's picture, critical step and star list without any way to upgrade. BeforeShow wraps
 * the config and an optional foreign record in a ShownHero, and RefreshView draws everything from
 * it. The list calls on_change when a link belongs to the other form, which leads back to
 * RefreshView. AfterShow then scrolls to the star reached.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>How a hero grows with its stars, only to be read.</summary>
[UIAlias]
public sealed class UIHeroStarDetailWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref] public Image img_hero;
    [Ref] public Text hero_baoji_up;
    [Ref] public Node list_node;

    public UIHeroStarListTpl list;

    /// <param name="msg_hero">Another player's record of the hero.</param>
    public sealed record OpenParam(HeroConfig config, MsgHero? msg_hero = null) : IUIParam;
}

public static class UIHeroStarDetailWindowSystem
{
    public static Task RefreshView(this UIHeroStarDetailWindow self, ShownHero hero)
    {
        self.hero_baoji_up.Value = hero.crit_step;
        return Task.WhenAll(self.img_hero.ShowAsync(self, hero.config.GetAvatarPath(hero.skin)), self.list.Show(hero));
    }

    public static Task OnClickBtn_Close(this UIHeroStarDetailWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_CloseLittle(this UIHeroStarDetailWindow self) => self.OnClickBtn_Close();
}

public sealed partial class UIHeroStarDetailWindowLifeCycle : ATutorialLifeCycle<UIHeroStarDetailWindow, UIHeroStarDetailWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroStarDetailWindow self)
    {
        self.list = await self.ui.AddTpl<UIHeroStarListTpl>(self.list_node);
        // Replaces only the form in the list's current hero. A new ShownHero made from the form
        // alone would lose the other player's record that came with msg_hero.
        self.list.on_change = form => self.RefreshView(self.list.hero with { config = form });
    }

    public override Task BeforeShow(UIHeroStarDetailWindow self, UIHeroStarDetailWindow.OpenParam param) =>
        self.RefreshView(new ShownHero(param.config, param.msg_hero));

    /// <summary>
    /// Scrolling waits until the window is shown, as it measures the list nodes that RefreshView
    /// has created.
    /// </summary>
    public override Task AfterShow(UIHeroStarDetailWindow self, UIHeroStarDetailWindow.OpenParam param)
    {
        self.list.JumpToStarSelect();
        return Task.CompletedTask;
    }
}
