/*
 * Draws one hero from the message it is given: quality, name, level, stars and portrait. The star
 * template is added at binding, before any Refresh needs it. BeforeShow passes the message to
 * Show, which stores it and redraws, and a tap opens the hero window with the same message.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero on a player's card. It shows what it is handed, never the viewer's own collection.</summary>
[UIAlias]
public sealed class UIHeroViewItemTpl : Entity
{
    [Ref("fx_UI_icon")] public Animator fx_ui_icon;
    [Ref, Click] public Button btn_click;
    [Ref] public Image img_hero;
    [Ref] public ImageSwapper img_quality;
    [Ref] public Node ui_star;
    [Ref("Text_level")] public Text text_level;
    [Ref("Text_name")] public Text text_name;

    public MsgHero data;
    public UIHeroStarTpl star_tpl;

    /// <summary>
    /// Looked up again on each read, so data must be set first and its config_id must have a row.
    /// </summary>
    public HeroConfig config => HeroConfigCategory.Instance.Get(data.config_id)!;

    public sealed record OpenParam(MsgHero data) : IUIParam;
}

public static class UIHeroViewItemTplSystem
{
    public static Task Show(this UIHeroViewItemTpl self, MsgHero data)
    {
        // Stored before Refresh, which reads both the config and the hero's values through it.
        self.data = data;
        return self.Refresh();
    }

    public static Task Refresh(this UIHeroViewItemTpl self)
    {
        var config = self.config;
        // The swapper counts from zero and the rarity from one: a rarity of 1 picks picture 0.
        self.img_quality.Swap((int)config.rare - 1);
        self.fx_ui_icon.Node.Active = config.rare == UnitRare.Mythic;
        self.text_name.Value = config.name;
        self.text_level.Value = $"Lv.{self.data.level}";
        self.star_tpl.Refresh(self.data.star);
        return self.img_hero.ShowAsync(self, config.GetAvatarPath(self.data.skin));
    }

    /// <summary>
    /// Passes the message along, so the window has this player's hero to show, and asks for its
    /// buttons to be hidden.
    /// </summary>
    public static Task OnClickbtn_click(this UIHeroViewItemTpl self) =>
        UIComponent.Instance.Open<UIHeroInfoWindow>(new UIHeroInfoWindow.OpenParam(self.config, hide_btn: true, msg_hero: self.data));
}

public sealed partial class UIHeroViewItemTplLifeCycle : ATutorialLifeCycle<UIHeroViewItemTpl, UIHeroViewItemTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroViewItemTpl self) =>
        self.star_tpl = await self.ui.AddTpl<UIHeroStarTpl>(self.ui_star);

    public override Task BeforeShow(UIHeroViewItemTpl self, UIHeroViewItemTpl.OpenParam param) => self.Show(param.data);
}
