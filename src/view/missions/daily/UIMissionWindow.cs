/*
 * Holds the daily and main mission panels and switches between them. AwakeAfterBinding creates
 * both panels and files them by group; AfterShow and the tab buttons then go through ShowGroup,
 * which activates the chosen panel and deactivates the other. The panels must be in the dictionary
 * before the first ShowGroup, since it only acts on what it finds there.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The daily missions with their chests, and on a second tab the missions that last.</summary>
[UIAlias]
public sealed class UIMissionWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Button bg_btn;
    [Ref("Btn_close"), Click] public Button btn_close;
    [Ref("Button_day"), Click] public ButtonWithAttachment button_day;
    [Ref("Button_main"), Click] public ButtonWithAttachment button_main;
    [Ref("Panel_Daily")] public Node panel_daily;
    [Ref("Panel_Main")] public Node panel_main;

    /// <summary>
    /// The group shown now; ShowGroup compares against it to ignore a tap on the current tab.
    /// </summary>
    public MissionGroup group;
    public readonly Dictionary<MissionGroup, UIBase> panel = [];
}

public static class UIMissionWindowSystem
{
    public static Task ShowGroup(this UIMissionWindow self, MissionGroup group)
    {
        // With Daily shown, another tap on the day button ends here and the panel is not activated
        // again.
        if (self.group == group) return Task.CompletedTask;
        self.group = group;
        self.button_day.active = group == MissionGroup.Daily;
        self.button_main.active = group == MissionGroup.Main;
        var windows = UIComponent.Instance;
        // The panels switch at the same time, and the task ends when both are done.
        return Task.WhenAll(self.panel.Select(tab => tab.Key == group ? windows.Active(tab.Value) : windows.Deactive(tab.Value)));
    }

    public static Task OnClickButton_day(this UIMissionWindow self) => self.ShowGroup(MissionGroup.Daily);

    public static Task OnClickButton_main(this UIMissionWindow self) => self.ShowGroup(MissionGroup.Main);

    public static Task OnClickBg_Btn(this UIMissionWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_close(this UIMissionWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIMissionWindowLifeCycle : ATutorialLifeCycle<UIMissionWindow>
{
    public sealed record PanelShowParam(MissionGroup group, ActiveType active_type = ActiveType.None) : IUIParam;

    public override async Task AwakeAfterBinding(UIMissionWindow self)
    {
        await Add<UIMissionPanelWithActiveTpl>(self.panel_daily, new PanelShowParam(MissionGroup.Daily, ActiveType.Daily));
        await Add<UIMissionPanelWithoutActiveTpl>(self.panel_main, new PanelShowParam(MissionGroup.Main));

        // Each panel is added without being made active, so ShowGroup alone decides which one
        // appears. The group in its parameter doubles as its key.
        async Task Add<T>(Node node, PanelShowParam param) where T : Entity =>
            self.panel[param.group] = (await self.ui.AddTpl<T>(node, param, set_go_active: false)).ui;
    }

    public override Task AfterShow(UIMissionWindow self, IUIParam? param)
    {
        // Clears the remembered group first. If it were still Daily from an earlier showing,
        // ShowGroup would return at once and leave the panel inactive.
        self.group = MissionGroup.None;
        return self.ShowGroup(MissionGroup.Daily);
    }
}
