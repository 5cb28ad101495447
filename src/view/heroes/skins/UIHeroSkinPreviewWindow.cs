/*
 * Shows one hero in one skin on a stage that fills its own window, and keeps the opener informed.
 * BeforeShow stores close_func, calls open_func and then fills the stage that AwakeAfterBinding
 * built. BeforeHide calls the stored close_func, so the opener hears of the end however the window
 * comes to be hidden.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero in one look, large and alone.</summary>
[UIAlias]
public sealed class UIHeroSkinPreviewWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref] public Node stage_node;

    public UIHeroStageTpl stage;
    /// <summary>
    /// Kept from the parameters because BeforeHide doesn't receive them.
    /// </summary>
    public Action close_func;

    /// <summary>The opener is told when the preview comes and goes, so that it can put its own model away.</summary>
    public sealed record OpenParam(HeroConfig config, int skin_id, Action open_func, Action close_func) : IUIParam;
}

public static class UIHeroSkinPreviewWindowSystem
{
    public static Task OnClickBtn_Close(this UIHeroSkinPreviewWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_CloseLittle(this UIHeroSkinPreviewWindow self) => self.OnClickBtn_Close();
}

public sealed partial class UIHeroSkinPreviewWindowLifeCycle
    : ATutorialLifeCycle<UIHeroSkinPreviewWindow, UIHeroSkinPreviewWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroSkinPreviewWindow self) =>
        self.stage = await self.ui.AddTpl<UIHeroStageTpl>(self.stage_node);

    public override Task BeforeShow(UIHeroSkinPreviewWindow self, UIHeroSkinPreviewWindow.OpenParam param)
    {
        self.close_func = param.close_func;
        // Runs before the stage is filled, so the opener can put its model away first.
        param.open_func();
        return self.stage.Show(param.config, param.skin_id);
    }

    public override Task BeforeHide(UIHeroSkinPreviewWindow self)
    {
        self.close_func();
        return Task.CompletedTask;
    }
}
