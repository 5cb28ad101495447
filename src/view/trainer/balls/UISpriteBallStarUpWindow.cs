/*
 * Shows a ball's present and next star step and raises it. The window draws only the frame,
 * picture and name; the shared `body` shows the steps and calls back into `Raise`.
 * `AwakeAfterBinding` creates the body and sets that callback, then `BeforeShow` loads the ball
 * data and refreshes. After that a raise, a change of goods, a change of this ball or a reloaded
 * account leads to `_Update`, which reads the kept item again.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Raises a ball by one star.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UISpriteBallStarUpWindowSystem), nameof(UISpriteBallStarUpWindowSystem._Update))]
[ThingChangeUI(typeof(UISpriteBallStarUpWindowSystem), nameof(UISpriteBallStarUpWindowSystem.OnGoodsChange))]
public sealed class UISpriteBallStarUpWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public ImageSwapper img_stage;
    [Ref] public Image img_ball;
    [Ref] public Text txt_name;
    [Ref] public Node body_node;

    public UITrainerStarUpTpl body;

    /// <summary>The account's own item, which the server's replies update in place.</summary>
    public SpriteBallItem? ball_item;

    public sealed record OpenParam(SpriteBallItem? ball_item) : IUIParam;
}

public static class UISpriteBallStarUpWindowSystem
{
    public static Task Refresh(this UISpriteBallStarUpWindow self, UISpriteBallStarUpWindow.OpenParam? param)
    {
        self.ball_item = param?.ball_item;
        return self._Update();
    }

    public static Task _Update(this UISpriteBallStarUpWindow self)
    {
        // Without an item the body is emptied, while frame, picture and name stay as they were.
        if (self.ball_item is not { ball_config: var row, star_level: var star }) return self.body.Show(null, null);
        self.img_stage.ShowQuality(row.quality);
        self.img_ball.Show(self, row.icon);
        self.txt_name.Value = row.name;
        // A ball at star 2 passes steps 2 and 3. At the top star the second is null.
        return self.body.Show(StarStep.Of(row, star), StarStep.Of(row, star + 1));
    }

    /// <summary>
    /// The body knows which goods its cost uses, so changes to other kinds cause no redraw.
    /// </summary>
    public static Task OnGoodsChange(this UISpriteBallStarUpWindow self, ThingChangeEvent args) =>
        self.body.Needs(args.Thing_Type) ? self._Update() : Task.CompletedTask;

    public static Task OnClickBtn_Close(this UISpriteBallStarUpWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickClose_Btn(this UISpriteBallStarUpWindow self) => UIComponent.Instance.Close(self.ui);

    internal static async Task Raise(this UISpriteBallStarUpWindow self, int star_level)
    {
        // Needs an item, since the `!` only quiets the compiler. `star_level` is the star to
        // reach, as in the panel's activation, which passes 1.
        await SpriteBallCommand.UpgradeBallStarLevel(self.ball_item!.ball_config.ball_id, star_level);
        if (!self.IsDisposed) await self._Update();
    }
}

public sealed partial class UISpriteBallStarUpWindowLifeCycle
    : ATutorialLifeCycle<UISpriteBallStarUpWindow, UISpriteBallStarUpWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UISpriteBallStarUpWindow self)
    {
        self.body = await self.ui.AddTpl<UITrainerStarUpTpl>(self.body_node);
        self.body.raise = self.Raise;
    }

    public override async Task BeforeShow(UISpriteBallStarUpWindow self, UISpriteBallStarUpWindow.OpenParam param)
    {
        // Must finish before the refresh, which draws from the ball data.
        await SpriteBallCommand.CheckInitialize();
        await self.Refresh(param);
    }
}

public sealed class UISpriteBallStarUpWindow_SpriteBallItemChange : AUIEvent<UISpriteBallStarUpWindow, SpriteBallItemChange>
{
    /// <summary>
    /// With no item the left side is null, which equals no id, so the event is ignored.
    /// </summary>
    protected override Task Run(UISpriteBallStarUpWindow ui, SpriteBallItemChange args) =>
        ui.ball_item?.ball_config.ball_id == args.ball_id ? ui._Update() : Task.CompletedTask;
}
