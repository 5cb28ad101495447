/*
 * Shows two icons and two texts and runs the caller's action only if the player agrees. BeforeShow
 * takes all of it from OpenParam; yes closes the window and then invokes the action, while the
 * other three buttons merely close it. The window itself neither checks nor spends anything, so
 * that is up to the action.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Asks whether money should make up for missing summon tickets.</summary>
[UIAlias]
public sealed class UIPoolBuyWindow : Entity
{
    [Ref("Btn_cancel"), Click] public Button btn_cancel;
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref("Btn_yes"), Click] public Button btn_yes;
    [Ref] public Image icon_goods;
    [Ref] public Image icon_money;
    [Ref("Text_1")] public Text text_1;
    [Ref("Text_2")] public Text text_2;
    [Ref, Click] public Toggle toggle_skip;

    public Action? confirm_action;

    public sealed record OpenParam(
        ThingGoodsParam goods_param, ThingMoneyParam money_param, string text_1, string text_2, Action? confirm_action) : IUIParam;
}

public static class UIPoolBuyWindowSystem
{
    public static Task OnClickBtn_Close(this UIPoolBuyWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_CloseLittle(this UIPoolBuyWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_cancel(this UIPoolBuyWindow self) => UIComponent.Instance.Close(self.ui);

    public static async Task OnClickBtn_yes(this UIPoolBuyWindow self)
    {
        // Taken before the await, so that the action run is the one the player agreed to, whatever
        // happens to the field while the window closes.
        var confirm = self.confirm_action;
        await UIComponent.Instance.Close(self.ui);
        // Runs after the close has finished, so anything the action opens doesn't overlap with
        // this window's closing. A null action is allowed.
        confirm?.Invoke();
    }

    /// <summary>
    /// Written at once, not on yes, so the setting holds even if the player then cancels.
    /// </summary>
    public static void OnClicktoggle_skip(this UIPoolBuyWindow self) =>
        HeroSummonComponent.Instance.IsSkipNotEnoughTipsWindows = self.toggle_skip.IsOn;
}

public sealed partial class UIPoolBuyWindowLifeCycle : ATutorialLifeCycle<UIPoolBuyWindow, UIPoolBuyWindow.OpenParam>
{
    public override Task BeforeShow(UIPoolBuyWindow self, UIPoolBuyWindow.OpenParam param)
    {
        self.text_1.Value = param.text_1;
        self.text_2.Value = param.text_2;
        self.confirm_action = param.confirm_action;
        self.toggle_skip.IsOn = HeroSummonComponent.Instance.IsSkipNotEnoughTipsWindows;
        return Task.WhenAll(
            self.icon_goods.ShowAsync(self, param.goods_param.GetIcon()), self.icon_money.ShowAsync(self, param.money_param.GetIcon()));
    }
}
