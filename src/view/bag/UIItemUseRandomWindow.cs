/*
 * Shows what a random box may contain and opens as many as the player sets. There is nothing to
 * choose, so _UpdateView moves the count from the 0 that ShowBox leaves straight to the maximum,
 * and the buttons can step at once.
 */
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A box whose reward is drawn by the server.</summary>
[UIAlias]
public sealed class UIItemUseRandomWindow : ItemUseWindow;

public static class UIItemUseRandomWindowSystem
{
    public static async Task _UpdateView(this UIItemUseRandomWindow self, ItemUseWindow.OpenParam param)
    {
        await self.ShowBox(param);
        // Has to follow ShowBox, which sets the item that the maximum depends on. With 250 boxes
        // the count starts at 100, with 3 at 3.
        self._FitCount(self.GetMaxCanUse());
        // Without a config for the box, or without rewards for its pool, the reward list is left
        // empty.
        var pool = GoodsRandomBoxConfigCategory.Instance.Get(param.item.Item_Id) is { } box
            ? GoodsRandomBoxRewardConfigCategory.Instance.GetPoolRewardsCofigs(box.reward_pool_id)
            : null;
        var cells = await self.ui.ReplaceTpls<UIThingTpl>(self.content_reward, pool?.SelectMany(row => row.reward) ?? [], "thing");
        foreach (var cell in cells) cell.fx_icon.Node.Active = false;
    }

    public static void OnClickbtn_add(this UIItemUseRandomWindow self) => self.Step(1);
    public static void OnClickbtn_de(this UIItemUseRandomWindow self) => self.Step(-1);
    /// <summary>
    /// The server draws the reward, so there is no position to send.
    /// </summary>
    public static Task OnClickBtn_use(this UIItemUseRandomWindow self) => self.Use("NONE");
    public static Task OnClickbtn_close(this UIItemUseRandomWindow self) => self.Close();
    public static Task OnClickClose_Btn(this UIItemUseRandomWindow self) => self.Close();
}

public sealed partial class UIItemUseRandomWindowLifeCycle : ATutorialLifeCycle<UIItemUseRandomWindow, ItemUseWindow.OpenParam>
{
    public override Task AwakeAfterBinding(UIItemUseRandomWindow self) => self.Bind();

    public override Task BeforeShow(UIItemUseRandomWindow self, ItemUseWindow.OpenParam param) => self._UpdateView(param);
}
