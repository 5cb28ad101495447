/*
 * Shows one ball as a cell: quality, icon, stars, a veil for inactive balls and a dot when the
 * next star can be had. `AwakeAfterBinding` builds the star row, which `Refresh` needs when
 * `BeforeShow` hands it the parameters. A tap passes the cell's config back through `click_func`,
 * so the cell itself holds no selection.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A ball in the panel's grid. The panel moves the marks of the viewed and the worn one.</summary>
[UIAlias]
public sealed class UISpriteBallItemTpl : Entity
{
    [Ref, Click] public Button btn_click;
    [Ref] public Image img_ball_reddot;
    [Ref] public Image img_dressed;
    [Ref] public Image img_icon;
    [Ref] public Image img_select;
    [Ref("img_unActive")] public Image img_unactive;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Node tpl_star;

    public UITrainerStarLevelTpl star_tpl;
    public SpriteBallConfig config;
    public Func<SpriteBallConfig, Task> click_func;

    /// <param name="ball_item">Null for a ball of which the player never had a copy.</param>
    public sealed record OpenParam(SpriteBallConfig config, SpriteBallItem? ball_item, Func<SpriteBallConfig, Task> click_func) : IUIParam
    {
        /// <summary>
        /// A missing item counts as star 0, so it is drawn exactly like an item that has no star
        /// yet.
        /// </summary>
        public int star_level => ball_item?.star_level ?? 0;
        public bool IsActive => star_level > 0;
    }
}

public static class UISpriteBallItemTplSystem
{
    public static Task Refresh(this UISpriteBallItemTpl self, UISpriteBallItemTpl.OpenParam param)
    {
        self.config = param.config;
        self.click_func = param.click_func;
        self.img_bg.ShowQuality(param.config.quality);
        self.img_unactive.Node.Active = !param.IsActive;
        // Unlike the outfits' dots, this one can light for a ball without an item: star 0 asks for
        // step 1. At the top star there is no step and the dot is off.
        self.img_ball_reddot.Node.Active = StarStep.Of(param.config, param.star_level + 1) is { has_copies: true };
        self.star_tpl.Refresh(param.star_level);
        return self.img_icon.ShowAsync(self, param.config.icon);
    }

    public static Task OnClickbtn_click(this UISpriteBallItemTpl self) => self.click_func(self.config);
}

public sealed partial class UISpriteBallItemTplLifeCycle : ATutorialLifeCycle<UISpriteBallItemTpl, UISpriteBallItemTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UISpriteBallItemTpl self) =>
        self.star_tpl = await self.ui.AddTpl<UITrainerStarLevelTpl>(self.tpl_star);

    public override Task BeforeShow(UISpriteBallItemTpl self, UISpriteBallItemTpl.OpenParam param) => self.Refresh(param);
}
