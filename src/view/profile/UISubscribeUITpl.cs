/*
 * Shows whether the power and shop reminders are accepted and lets the player claim the reward.
 * Refresh redraws everything from the platform's report and the claimed flag, and runs at each
 * showing, after a claim attempt and on WXSubEvent. The subscribe buttons' handlers here change
 * nothing; they explain, through Hint, where the choice can be altered. The toggles must be added
 * at binding, before the first Refresh writes to them.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The two reminders that the mini-game platform can send, and the reward for accepting one. The toggles only show what the platform
/// reports; asking it is up to the buttons' <see cref="WXButtonUtil"/>.
/// </summary>
[UIAlias]
public sealed class UISubscribeUITpl : Entity
{
    [Ref, Click] public Button btn_power;
    [Ref, Click] public Button btn_shop;
    [Ref("Button_AllSubscribe"), Click] public Button button_allsubscribe;
    [Ref("Button_Get"), Click] public Button button_get;
    [Ref] public Node reward_panel;
    [Ref] public Node toggle_power;
    [Ref] public Node toggle_shop;
    [Ref] public Text btn_reward_text;

    public UICommonToggleTpl ui_power;
    public UICommonToggleTpl ui_shop;
}

public static class UISubscribeUITplSystem
{
    /// <summary>
    /// Read afresh on each use, so the Refresh after a claim sees the new state.
    /// </summary>
    private static bool IsClaimed => WXSubColletComponent.Instance.is_sub_reward;

    public static void Refresh(this UISubscribeUITpl self)
    {
        Show(self.ui_power, U8SDKManager.CheckSubscribe(WXButtonUtil.PowerTemplate));
        Show(self.ui_shop, U8SDKManager.CheckSubscribe(WXButtonUtil.ShopTemplate));
        // Elsewhere nobody can subscribe, and nothing is to be had.
        self.button_get.Node.Active = Define.IsWebGL;
        // After the claim the button stays visible but cannot be pressed, and its label changes to
        // match.
        self.button_get.Interactable = !IsClaimed;
        self.btn_reward_text.Value = IsClaimed ? "已领取".Text() : "领取".Text();

        static void Show(UICommonToggleTpl toggle, bool is_accepted)
        {
            toggle.SetSelectState(is_accepted);
            toggle.txt_name.Value = is_accepted ? "已订阅".Text() : "未订阅".Text();
        }
    }

    /// <summary>
    /// Passes false whatever has been accepted, so this button gives the advice for turning
    /// reminders on.
    /// </summary>
    public static Task OnClickButton_AllSubscribe(this UISubscribeUITpl self) => Hint(is_accepted: false);
    /// <summary>
    /// An accepted reminder gets the advice for turning it off, any other the advice for turning it
    /// on.
    /// </summary>
    public static Task OnClickbtn_power(this UISubscribeUITpl self) => Hint(U8SDKManager.CheckSubscribe(WXButtonUtil.PowerTemplate));
    public static Task OnClickbtn_shop(this UISubscribeUITpl self) => Hint(U8SDKManager.CheckSubscribe(WXButtonUtil.ShopTemplate));

    public static async Task OnClickButton_Get(this UISubscribeUITpl self)
    {
        // The order matters: a claimed reward is reported first, then a lack of subscriptions, and
        // the request goes out if neither holds. One accepted reminder of the two is enough.
        if (IsClaimed) UIUtils.AutoAlert("订阅奖励已领取".Text());
        else if (WXButtonUtil.Accepted.Length == 0) UIUtils.AutoAlert("尚未订阅,无法领取奖励".Text());
        else await WXPushCommand.GetSubReward();
        self.Refresh();
    }

    /// <summary>Once the player has answered the platform's prompt, he can change his mind only in its settings.</summary>
    private static Task Hint(bool is_accepted)
    {
        if (!Define.IsWebGL) UIUtils.AutoAlert("只有小游戏版可以订阅提醒".Text());
        // Without an answer yet, the advice about the platform's settings does not apply, so no
        // popup opens.
        if (!WXButtonUtil.HasAnswered) return Task.CompletedTask;
        var way = is_accepted
            ? "请点击右上角左边三个小点按钮在[设置-通知设置]中关闭推送提醒，即取消订阅".Text()
            : "请点击右上角左边三个小点按钮在[设置-通知设置]中打开推送提醒，即订阅成功".Text();
        return UIUtils.Popup("订阅提醒".Text(), way, LocalizeKey.popup_submit);
    }
}

public sealed partial class UISubscribeUITplLifeCycle : ATutorialLifeCycle<UISubscribeUITpl>
{
    public override async Task AwakeAfterBinding(UISubscribeUITpl self)
    {
        self.ui_shop = await self.ui.AddTpl<UICommonToggleTpl>(self.toggle_shop, new UICommonToggleTpl.OpenParam(1));
        self.ui_power = await self.ui.AddTpl<UICommonToggleTpl>(self.toggle_power, new UICommonToggleTpl.OpenParam(2));
        // The reward comes from the global config and is built once at binding; Refresh does not
        // touch it.
        await self.ui.ReplaceTpls<UIThingTpl>(self.reward_panel, GlobalConfigCategory.Single.wx_sub_reward, "wx_sub_thing");
    }

    public override Task BeforeShow(UISubscribeUITpl self, IUIParam? param)
    {
        self.Refresh();
        return Task.CompletedTask;
    }
}

/// <summary>
/// Redraws the toggles and the claim button when a subscription event arrives while the template
/// exists.
/// </summary>
public sealed class UISubscribeUITpl_ShowChange : AUIEvent<UISubscribeUITpl, WXSubEvent>
{
    protected override Task Run(UISubscribeUITpl ui, WXSubEvent args)
    {
        ui.Refresh();
        return Task.CompletedTask;
    }
}
