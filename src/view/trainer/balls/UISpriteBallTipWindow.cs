/*
 * Shows a ball looked up by its config id, without asking whether the player has it.
 * `AwakeAfterBinding` creates the info part, and `BeforeShow` then fills it together with the
 * frame and picture through `Refresh`.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Describes a ball to a player who may not own it.</summary>
[UIAlias]
public sealed class UISpriteBallTipWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public ImageSwapper img_stage;
    [Ref] public Image img_ball;
    [Ref] public Node info_node;

    public UITrainerThingInfoTpl info;

    public sealed record OpenParam(int id) : IUIParam;
}

public static class UISpriteBallTipWindowSystem
{
    public static void Refresh(this UISpriteBallTipWindow self, UISpriteBallTipWindow.OpenParam? param)
    {
        // Leaves what is drawn untouched when there are no parameters.
        if (param == null) return;
        var ball = SpriteBallConfigCategory.Instance.Get(param.id);
        // An id without a row gets the green frame, and the picture and info receive nulls instead
        // of the lookup failing.
        self.img_stage.ShowQuality(ball?.quality ?? QualityType.Green);
        self.img_ball.Show(self, ball?.icon);
        // Takes the step for star 1, whatever star the player's own ball has reached.
        self.info.Show(ball?.name, ball?.icon, ball?.quality, ball == null ? null : StarStep.Of(ball, 1));
    }

    public static Task OnClickBtn_Close(this UISpriteBallTipWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickClose_Btn(this UISpriteBallTipWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UISpriteBallTipWindowLifeCycle : ATutorialLifeCycle<UISpriteBallTipWindow, UISpriteBallTipWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UISpriteBallTipWindow self) =>
        self.info = await self.ui.AddTpl<UITrainerThingInfoTpl>(self.info_node);

    public override Task BeforeShow(UISpriteBallTipWindow self, UISpriteBallTipWindow.OpenParam param)
    {
        self.Refresh(param);
        return Task.CompletedTask;
    }
}
