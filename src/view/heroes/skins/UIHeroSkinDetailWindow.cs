/*
 * Puts a single UIHeroSkinDetailTpl into a window that two buttons can close. AwakeAfterBinding
 * builds the panel under detail_node, and BeforeShow relies on it when it hands over the skin id.
 * The panel finds the hero from that id by itself.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A skin that the shop offers or a reward holds.</summary>
[UIAlias]
public sealed class UIHeroSkinDetailWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref] public Node detail_node;

    public UIHeroSkinDetailTpl detail_tpl;

    public sealed record OpenParam(int skin) : IUIParam;
}

public static class UIHeroSkinDetailWindowSystem
{
    public static Task OnClickBtn_Close(this UIHeroSkinDetailWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_CloseLittle(this UIHeroSkinDetailWindow self) => self.OnClickBtn_Close();
}

public sealed partial class UIHeroSkinDetailWindowLifeCycle : ATutorialLifeCycle<UIHeroSkinDetailWindow, UIHeroSkinDetailWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroSkinDetailWindow self) =>
        self.detail_tpl = await self.ui.AddTpl<UIHeroSkinDetailTpl>(self.detail_node);

    /// <summary>
    /// For an id without a row, Open returns a finished task and leaves the panel as it was.
    /// </summary>
    public override Task BeforeShow(UIHeroSkinDetailWindow self, UIHeroSkinDetailWindow.OpenParam param) =>
        self.detail_tpl.Open(param.skin);
}
