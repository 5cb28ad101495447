/*
 * Draws one login day and decides what a tap on it does. Its reward tile is created once in
 * AwakeAfterBinding, and InitView, which the login panel calls directly, can then fill it again on
 * each update. The tap reads the day's state afresh and either claims or passes the tap on to the
 * reward tile.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A login day. A tap claims it with all days before it; if it can't be claimed, it tells about the reward.</summary>
[UIAlias]
public sealed class UIItemHolidayLoginTpl : Entity
{
    [Ref("Button_receive"), Click] public Button button_receive;
    [Ref("Image_received")] public Node image_received;
    [Ref("Image_receive")] public Node image_receive;
    [Ref("reward_UIThingTpl")] public Node reward_uithingtpl;
    [Ref("Text_task_name")] public Text text_task_name;

    public UIThingTpl reward_tpl;
    public MsgCfgActivityHolidayLogin config;

    /// <summary>
    /// Asked from the component at each read, never stored, so a tap sees the current state. It
    /// needs config to be set.
    /// </summary>
    public TaskState state => ActivityHolidayComponent.Instance.GetLoginTaskState(config.login_day);
}

public static class UIItemHolidayLoginTplSystem
{
    public static Task InitView(this UIItemHolidayLoginTpl self, MsgCfgActivityHolidayLogin config)
    {
        // Must come first, because state, used below, reads the login day from it.
        self.config = config;
        self.text_task_name.Value = new LocalizeKey("第{0}天").Format(config.login_day);
        // COMPLETE means ready to claim and GET_REWARD already claimed; in any other state both
        // marks are hidden.
        self.image_receive.Active = self.state == TaskState.COMPLETE;
        self.image_received.Active = self.state == TaskState.GET_REWARD;
        // The cell has room for one tile, so only the first reward is shown.
        return self.reward_tpl.UpdateView(ThingParamUtil.ParseFromListString(config.reward).FirstOrDefault());
    }

    public static Task OnClickButton_receive(this UIItemHolidayLoginTpl self) => self.state == TaskState.COMPLETE
        ? ActivityHolidayComponent.Instance.RequestGetLoginReward(self.config.login_day)
        : self.reward_tpl.OnClickBtn_Bg();
}

public sealed partial class UIItemHolidayLoginTplLifeCycle : ATutorialLifeCycle<UIItemHolidayLoginTpl>
{
    public override async Task AwakeAfterBinding(UIItemHolidayLoginTpl self) =>
        self.reward_tpl = await self.ui.AddTpl<UIThingTpl>(self.reward_uithingtpl);
}
