/*
 * Shows a mission group together with its points track, a countdown and a landing place for
 * collected points. AfterShow starts the countdown, refreshes both halves side by side and then
 * registers the active image as a destination; BeforeHide takes that registration back. The
 * refresh methods remember the group and the point type, so the two update handlers named in the
 * attributes can redraw without parameters.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A list of missions under the track of the points that they pay.</summary>
[UIAlias]
[ShowActiveUI(typeof(UIMissionPanelWithActiveTplSystem), nameof(UIMissionPanelWithActiveTplSystem.OnActiveUpdate))]
[ShowMissionUI(typeof(UIMissionPanelWithActiveTplSystem), nameof(UIMissionPanelWithActiveTplSystem.OnMissionUpdate))]
public sealed class UIMissionPanelWithActiveTpl : Entity
{
    [Ref("ActiveItem_Contianer")] public Node activeitem_contianer;
    [Ref("Image_Active")] public Image image_active;
    [Ref("Slider_exp")] public Slider slider_exp;
    [Ref] public Text text_active;
    [Ref] public Text text_time;
    [Ref("Content_items")] public Node content_items;

    public MissionGroup group;
    /// <summary>
    /// Besides choosing the track, this is part of the key under which the effect destination is
    /// registered, so it must hold the same value when that is removed.
    /// </summary>
    public ActiveType active_type;
}

public static class UIMissionPanelWithActiveTplSystem
{
    public static Task OnActiveUpdate(this UIMissionPanelWithActiveTpl self) => self.RefreshActive(self.active_type);

    public static Task OnMissionUpdate(this UIMissionPanelWithActiveTpl self) => self.RefreshMission(self.group);

    public static Task RefreshActive(this UIMissionPanelWithActiveTpl self, ActiveType active_type)
    {
        // Stored before the task is made, so a later OnActiveUpdate repeats the request for the
        // same type.
        self.active_type = active_type;
        return self.ui.ShowPoints<UIMissionActiveTpl>(
            active_type, self.slider_exp, self.text_active, self.activeitem_contianer, row => new UIMissionActiveTpl.OpenParam(row));
    }

    public static Task RefreshMission(this UIMissionPanelWithActiveTpl self, MissionGroup group)
    {
        self.group = group;
        return self.ui.ShowMissions<UIMissionItemTpl>(self.content_items, group, row => new UIMissionItemTpl.OpenParam(row));
    }

    /// <summary>
    /// The target time is passed as a function rather than as a fixed value, so CountDown can ask
    /// for it anew.
    /// </summary>
    public static void StartTimer(this UIMissionPanelWithActiveTpl self) =>
        self.ui.CountDown(self.text_time, () => TimeUtil.GetTimeOfUserTommorrow(DayWatch.UserDayHour));

    public static void RegisterThingGetEffectDestination(this UIMissionPanelWithActiveTpl self) =>
        UICommonThingGetEffectWidget.RegisterDestination(ThingType.Active, (int)self.active_type, self.image_active.Node);

    /// <summary>
    /// The three arguments mirror those of the registration; change them in both places together.
    /// </summary>
    public static void UnRegisterThingGetEffectDestination(this UIMissionPanelWithActiveTpl self) =>
        UICommonThingGetEffectWidget.UnRegisterDestination(ThingType.Active, (int)self.active_type, self.image_active.Node);
}

public sealed partial class UIMissionPanelWithActiveTplLifeCycle
    : ATutorialLifeCycle<UIMissionPanelWithActiveTpl, UIMissionWindowLifeCycle.PanelShowParam>
{
    public override async Task AfterShow(UIMissionPanelWithActiveTpl self, UIMissionWindowLifeCycle.PanelShowParam param)
    {
        self.StartTimer();
        await Task.WhenAll(self.RefreshActive(param.active_type), self.RefreshMission(param.group));
        // Registration reads active_type, which RefreshActive sets, so it has to come after that
        // call or it would use the previous value.
        self.RegisterThingGetEffectDestination();
    }

    public override Task BeforeHide(UIMissionPanelWithActiveTpl self)
    {
        self.UnRegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }
}
