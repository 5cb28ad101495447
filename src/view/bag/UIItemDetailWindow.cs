/*
 * Fills the top view inherited from ItemWindow and adds nothing but the two ways to close it.
 * AddCell has to finish before _UpdateTopView, which draws into the cell it creates.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Goods that can only be looked at.</summary>
[UIAlias]
public sealed class UIItemDetailWindow : ItemWindow
{
    public sealed record OpenParam(BagItemData item) : IUIParam;
}

public static class UIItemDetailWindowSystem
{
    public static Task OnClickbtn_close(this UIItemDetailWindow self) => self.Close();
    public static Task OnClickClose_Btn(this UIItemDetailWindow self) => self.Close();
}

public sealed partial class UIItemDetailWindowLifeCycle : ATutorialLifeCycle<UIItemDetailWindow, UIItemDetailWindow.OpenParam>
{
    public override Task AwakeAfterBinding(UIItemDetailWindow self) => self.AddCell();

    public override Task BeforeShow(UIItemDetailWindow self, UIItemDetailWindow.OpenParam param) => self._UpdateTopView(param.item);
}
