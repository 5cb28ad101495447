/*
 * Shows an outfit from the configuration tables by its id, without looking at what the account
 * holds. BeforeShow passes the parameter to Refresh, which draws the stage and pictures itself and
 * leaves name, quality and first-star effects to the template that AwakeAfterBinding put on
 * info_node, so binding has to finish first.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Describes an outfit to a player who may not own it.</summary>
[UIAlias]
public sealed class UITrainerSkinTipWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref] public ImageSwapper img_stage;
    [Ref] public Image img_big;
    [Ref] public Image img_small;
    [Ref] public Node info_node;

    public UITrainerThingInfoTpl info;

    public sealed record OpenParam(int id) : IUIParam;
}

public static class UITrainerSkinTipWindowSystem
{
    public static void Refresh(this UITrainerSkinTipWindow self, UITrainerSkinTipWindow.OpenParam? param)
    {
        if (param == null) return;
        var skin = TrainerSkinConfigCategory.Instance.Get(param.id);
        // An id that the table lacks gives a null skin: the stage falls back to Green, and the
        // nulls passed on leave the texts of the info body blank.
        self.img_stage.ShowQuality(skin?.quality ?? QualityType.Green);
        self.img_big.Show(self, skin?.big_img);
        self.img_small.Show(self, skin?.small_img);
        // Star 1 is asked for, whatever star the player's own outfit has.
        self.info.Show(skin?.name, skin?.small_img, skin?.quality, skin == null ? null : StarStep.Of(skin, 1));
    }

    public static Task OnClickBtn_Close(this UITrainerSkinTipWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickClose_Btn(this UITrainerSkinTipWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UITrainerSkinTipWindowLifeCycle : ATutorialLifeCycle<UITrainerSkinTipWindow, UITrainerSkinTipWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UITrainerSkinTipWindow self) =>
        self.info = await self.ui.AddTpl<UITrainerThingInfoTpl>(self.info_node);

    public override Task BeforeShow(UITrainerSkinTipWindow self, UITrainerSkinTipWindow.OpenParam param)
    {
        self.Refresh(param);
        return Task.CompletedTask;
    }
}
