/*
 * Draws one holiday mission and answers its claim and link buttons. BeforeShow passes the config
 * to Show, which reads the status once, fills the shared texts and lock through it and then sets
 * the state nodes. Unlike the row of the daily window it shows the whole reward list.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One mission of the holiday, with all its rewards.</summary>
[UIAlias]
public sealed class UIItemHolidayTaskTpl : Entity
{
    [Ref("Button_buy"), Click] public Button button_buy;
    [Ref("Button_link"), Click] public Button button_link;
    [Ref] public GameObjectGroup lock_control;
    [Ref("Panel_rewards")] public Node panel_rewards;
    [Ref("Button_completed")] public Node button_completed;
    [Ref("Image_slide")] public Slider image_slide;
    [Ref("Text_task_desc")] public Text text_task_desc;
    [Ref("Text_task_value")] public Text text_task_value;
    [Ref("Text_unlock")] public Text text_unlock;
    [Ref] public Node text_under_way;

    public MissionConfig config;

    public sealed record OpenParam(MissionConfig config) : IUIParam;
}

public static class UIItemHolidayTaskTplSystem
{
    public static Task Show(this UIItemHolidayTaskTpl self, MissionConfig config)
    {
        var status = MissionStatus.Of(config);
        // Kept for the click handlers, which take the mission's id or link from here.
        self.config = config;
        status.Show(self.text_task_desc, self.text_task_value, self.image_slide, self.lock_control, self.text_unlock);
        self.button_completed.Active = status.is_claimed;
        // Button_buy is the claim button: it shows when the reward can be claimed, and its handler
        // calls GetAward.
        self.button_buy.Node.Active = status.can_claim;
        // A mission under way shows either the link button or the text, depending on has_link; in
        // other states both are off.
        self.button_link.Node.Active = status is { is_under_way: true, has_link: true };
        self.text_under_way.Active = status is { is_under_way: true, has_link: false };
        // Replaces the tiles on each call, so calling Show again does not pile them up.
        return self.ui.ReplaceTpls<UIThingTpl>(self.panel_rewards, config.reward, "thing");
    }

    public static Task OnClickButton_buy(this UIItemHolidayTaskTpl self) =>
        MissionComponent.Instance.GetAward(self.config.id).ChimeOnSuccess();

    public static Task OnClickButton_link(this UIItemHolidayTaskTpl self) => self.GoToMission(self.config);
}

public sealed partial class UIItemHolidayTaskTplLifeCycle : ATutorialLifeCycle<UIItemHolidayTaskTpl, UIItemHolidayTaskTpl.OpenParam>
{
    public override Task BeforeShow(UIItemHolidayTaskTpl self, UIItemHolidayTaskTpl.OpenParam param)
    {
        // The mission's id is handed over before anything is drawn, so the row is tied to its
        // mission and not to its place in the list.
        self.Identify("task", param.config.id);
        return self.Show(param.config);
    }
}
