/*
 * Shows an outfit's present star beside the next one and lets the player pay for the step.
 * BeforeShow waits for the outfit data, Refresh keeps the item, and _Update draws the picture and
 * name and hands two StarStep values to the body. The body's button comes back through the raise
 * delegate to Raise, which sends the command and redraws. Goods changes and outfit changes end in
 * the same _Update, which reads the star anew from skin_item.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Raises an outfit of the trainer by one star.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UITrainerSkinStarUpWindowSystem), nameof(UITrainerSkinStarUpWindowSystem._Update))]
[ThingChangeUI(typeof(UITrainerSkinStarUpWindowSystem), nameof(UITrainerSkinStarUpWindowSystem.OnGoodsChange))]
public sealed class UITrainerSkinStarUpWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public ImageSwapper img_stage;
    [Ref] public Image img_trainer;
    [Ref] public Text txt_name;
    [Ref] public Node body_node;

    public UITrainerStarUpTpl body;

    /// <summary>The account's own item, which the server's replies update in place.</summary>
    public TrainerSkinItem? skin_item;

    public sealed record OpenParam(TrainerSkinItem? skin_item) : IUIParam;
}

public static class UITrainerSkinStarUpWindowSystem
{
    public static Task Refresh(this UITrainerSkinStarUpWindow self, UITrainerSkinStarUpWindow.OpenParam? param)
    {
        self.skin_item = param?.skin_item;
        return self._Update();
    }

    public static Task _Update(this UITrainerSkinStarUpWindow self)
    {
        // Without an item the body gets two nulls and stops early; the picture and name keep what
        // they last showed.
        if (self.skin_item is not { config: var row, star_level: var star }) return self.body.Show(null, null);
        self.img_stage.ShowQuality(row.quality);
        self.img_trainer.Show(self, row.small_img);
        self.txt_name.Value = row.name;
        // At star 2 this gives the steps for 2 and 3. StarStep.Of returns null when the table has
        // no row for star + 1, and the body reads that as the highest star.
        return self.body.Show(StarStep.Of(row, star), StarStep.Of(row, star + 1));
    }

    public static Task OnGoodsChange(this UITrainerSkinStarUpWindow self, ThingChangeEvent args) =>
        self.body.Needs(args.Thing_Type) ? self._Update() : Task.CompletedTask;

    public static Task OnClickBtn_Close(this UITrainerSkinStarUpWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickClose_Btn(this UITrainerSkinStarUpWindow self) => UIComponent.Instance.Close(self.ui);

    internal static async Task Raise(this UITrainerSkinStarUpWindow self, int star_level)
    {
        // The body calls raise only with a next step, which _Update supplies only from an item, so
        // skin_item is set by then.
        await TrainerSkinCommand.UpgradeSkinStarLevel(self.skin_item!.config.skin_id, star_level);
        // The window may be disposed while the reply is on its way, and must not be drawn then.
        if (!self.IsDisposed) await self._Update();
    }
}

public sealed partial class UITrainerSkinStarUpWindowLifeCycle
    : ATutorialLifeCycle<UITrainerSkinStarUpWindow, UITrainerSkinStarUpWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UITrainerSkinStarUpWindow self)
    {
        self.body = await self.ui.AddTpl<UITrainerStarUpTpl>(self.body_node);
        self.body.raise = self.Raise;
    }

    public override async Task BeforeShow(UITrainerSkinStarUpWindow self, UITrainerSkinStarUpWindow.OpenParam param)
    {
        await TrainerSkinCommand.CheckInitialize();
        await self.Refresh(param);
    }
}

public sealed class UITrainerSkinStarUpWindow_TrainerSkinItemChange : AUIEvent<UITrainerSkinStarUpWindow, TrainerSkinItemChange>
{
    protected override Task Run(UITrainerSkinStarUpWindow ui, TrainerSkinItemChange args) =>
        ui.skin_item?.config.skin_id == args.skin_id ? ui._Update() : Task.CompletedTask;
}
