/*
 * Runs the ball tab: a grid of cells and the details of the viewed ball. `Refresh` settles
 * `view_ball_id`, rebuilds the cells and their map, and ends in `_UpdateBallDetail`, which moves
 * the marks and redraws the details. Steps that can change the cells or their order go through
 * `Refresh`, while selecting and wearing only need the details. The star row and cost view come
 * from `AwakeAfterBinding` and must exist before the first refresh.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The ball tab: one ball in full, to activate, wear or raise, above the grid of all.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UITrainerSpriteBallPanelTplSystem), nameof(UITrainerSpriteBallPanelTplSystem.Refresh))]
public sealed class UITrainerSpriteBallPanelTpl : Entity
{
    [Ref, Click] public Button btn_active;
    [Ref, Click] public Button btn_dress;
    [Ref, Click] public Button btn_star_up;
    [Ref] public Node ball_list;
    [Ref] public Image img_active_reddot;
    [Ref] public Image img_ball;
    [Ref] public Image img_dressed;
    [Ref] public Image img_starup_reddot;
    [Ref] public ImageSwapper img_ball_quality;
    [Ref] public ImageSwapper img_quality;
    [Ref] public ImageSwapper img_quality_line;
    [Ref] public Node ball_detail;
    [Ref] public Node tpl_active_cost;
    [Ref] public Node tpl_ball_star;
    [Ref] public Text skill_attr;
    [Ref] public Text skill_detail;
    [Ref] public Text skill_name;
    [Ref] public Text txt_ball_name;
    [Ref] public Text txt_quality;

    public UITrainerStarLevelTpl ball_star_tpl;
    public UICostThingTpl active_cost_tpl;
    public int view_ball_id;

    /// <summary>The cells by ball id.</summary>
    public readonly Dictionary<int, UISpriteBallItemTpl> show_item_map = [];
}

public static class UITrainerSpriteBallPanelTplSystem
{
    private static SpriteBallConfigCategory Table => SpriteBallConfigCategory.Instance;

    public static async Task Refresh(this UITrainerSpriteBallPanelTpl self)
    {
        var balls = TrainerViews.Balls;
        var rows = Table.GetAll().Values;
        // Keeps the viewed ball across refreshes while it has a row, then tries the worn one and
        // the first of the table. An empty table gives 0.
        self.view_ball_id = (Table.Get(self.view_ball_id) ?? Table.Get(balls.cur_ball_id) ?? rows.FirstOrDefault())?.ball_id ?? 0;
        // Emptied before the await, so that a tap during the rebuild finds no old cells to mark.
        self.show_item_map.Clear();
        // Active balls come first, then higher quality, then more stars. The id settles ties, so
        // equal balls keep their order between refreshes: of two inactive balls of one quality, id
        // 3 stands before id 5.
        var cells = await self.ui.ReplaceTpls<UISpriteBallItemTpl>(
            self.ball_list,
            from row in rows
            select new UISpriteBallItemTpl.OpenParam(row, balls.GetBall(row.ball_id), self.OnSelectBall) into ball
            orderby ball.IsActive descending, ball.config.quality descending, ball.star_level descending, ball.config.ball_id
            select ball,
            "item");
        foreach (var cell in cells) self.show_item_map[cell.config.ball_id] = cell;
        // Has to follow the filling of the map, because new cells get their selected and worn
        // marks here.
        await self._UpdateBallDetail();
    }

    public static Task OnSelectBall(this UITrainerSpriteBallPanelTpl self, SpriteBallConfig config)
    {
        self.view_ball_id = config.ball_id;
        return self._UpdateBallDetail();
    }

    public static async Task OnClickbtn_active(this UITrainerSpriteBallPanelTpl self)
    {
        // Activation is the upgrade to star 1. It changes the cell's stars and its place in the
        // order, hence the full refresh afterwards.
        await SpriteBallCommand.UpgradeBallStarLevel(self.view_ball_id, 1);
        if (!self.IsDisposed) await self.Refresh();
    }

    public static async Task OnClickbtn_dress(this UITrainerSpriteBallPanelTpl self)
    {
        await SpriteBallCommand.DressBall(self.view_ball_id);
        // Wearing a ball affects neither its stars nor the sorting, so moving the marks is enough.
        if (!self.IsDisposed) await self._UpdateBallDetail();
    }

    public static async Task OnClickbtn_star_up(this UITrainerSpriteBallPanelTpl self)
    {
        // A ball without an item or without `level_config` ends the tap with no alert.
        if (TrainerViews.Balls.GetBall(self.view_ball_id) is not { level_config: not null } ball) return;
        if (StarStep.Of(ball.ball_config, ball.star_level + 1) == null) UIUtils.AutoAlert(LocalizeKey.already_max_level);
        else await UIComponent.Instance.Open<UISpriteBallStarUpWindow>(new UISpriteBallStarUpWindow.OpenParam(ball));
    }

    private static Task _UpdateBallDetail(this UITrainerSpriteBallPanelTpl self)
    {
        var balls = TrainerViews.Balls;
        foreach (var (id, cell) in self.show_item_map)
        {
            // Sets both marks on every cell, which also clears them from the ball that had them
            // before.
            cell.img_select.Node.Active = id == self.view_ball_id;
            cell.img_dressed.Node.Active = id == balls.cur_ball_id;
        }

        var ball = Table.Get(self.view_ball_id);
        // With no ball to view, the details are hidden and the rest is skipped.
        self.ball_detail.Active = ball != null;
        if (ball == null) return Task.CompletedTask;
        foreach (var frame in new[] { self.img_quality_line, self.img_quality, self.img_ball_quality }) frame.ShowQuality(ball.quality);
        self.txt_ball_name.Value = ball.name;
        self.txt_quality.Value = ThingUtil.LangQuality(ball.quality);
        self.img_ball.Show(self, ball.icon);

        var star = balls.GetBall(ball.ball_id)?.star_level ?? 0;
        // A ball without a step for its star shows what star 1 would bring.
        var shown = StarStep.Of(ball, star) ?? StarStep.Of(ball, 1);
        // At star 3 this is step 4. Null means the top is reached, which dims the star button and
        // turns the dots off.
        var next = StarStep.Of(ball, star + 1);
        self.ball_star_tpl.Refresh(star);
        self.skill_name.Value = shown?.skill is { } skill ? $"{LocalizeKey.SKILL_LABLE_STR}{skill.name}" : "";
        self.skill_detail.Value = shown?.skill?.desc ?? "";
        // A missing step fails the pattern like an empty attribute does, so the label never stands
        // alone.
        self.skill_attr.Value = shown is { attr: not "" } ? $"{LocalizeKey.ACTIVE_LABLE_STR}{shown.attr}" : "";

        var is_active = star > 0;
        var is_worn = ball.ball_id == balls.cur_ball_id;
        self.btn_active.Node.Active = !is_active;
        self.btn_star_up.Node.Active = is_active;
        self.btn_dress.Node.Active = is_active && !is_worn;
        self.img_dressed.Node.Active = is_active && is_worn;
        self.btn_star_up.Dim(next == null);
        self.img_active_reddot.Node.Active = self.img_starup_reddot.Node.Active = next is { has_copies: true };
        // The `??` binds tighter than the conditional: an active ball has no price, any other
        // takes the special cost before the common one.
        var price = is_active ? null : next?.special_cost ?? next?.common_cost;
        self.tpl_active_cost.Active = price != null;
        // A null price must not reach the check of the player's goods, so it is tested first. The
        // button then stays ungreyed.
        self.btn_active.ShowGrey(price != null && !ThingUtil.CheckThingEnough(price));
        return self.active_cost_tpl.UpdateView(price);
    }
}

public sealed partial class UITrainerSpriteBallPanelTplLifeCycle : ATutorialLifeCycle<UITrainerSpriteBallPanelTpl>
{
    public override async Task AwakeAfterBinding(UITrainerSpriteBallPanelTpl self)
    {
        self.view_ball_id = 0;
        self.ball_star_tpl = await self.ui.AddTpl<UITrainerStarLevelTpl>(self.tpl_ball_star);
        self.active_cost_tpl = await self.ui.AddTpl<UICostThingTpl>(self.tpl_active_cost);
    }
}

public sealed class UITrainerSpriteBallPanelTpl_SpriteBallItemListChange : AUIEvent<UITrainerSpriteBallPanelTpl, SpriteBallItemListChange>
{
    /// <summary>
    /// The list of items decides the veils, stars and order of the cells, so the whole grid is
    /// rebuilt.
    /// </summary>
    protected override Task Run(UITrainerSpriteBallPanelTpl ui, SpriteBallItemListChange args) => ui.Refresh();
}
