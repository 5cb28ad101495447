/*
 * Shows one mission group as a list, without points or a timer. AfterShow passes the group in from
 * the window, and the refresh method stores it so that OnMissionUpdate can draw the same group
 * again.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A plain list of missions.</summary>
[UIAlias]
[ShowMissionUI(typeof(UIMissionPanelWithoutActiveTplSystem), nameof(UIMissionPanelWithoutActiveTplSystem.OnMissionUpdate))]
public sealed class UIMissionPanelWithoutActiveTpl : Entity
{
    [Ref("Content_items")] public Node content_items;

    public MissionGroup group;
}

public static class UIMissionPanelWithoutActiveTplSystem
{
    public static Task OnMissionUpdate(this UIMissionPanelWithoutActiveTpl self) => self.RefreshMissionIfNeeded(self.group);

    /// <summary>
    /// Each call stores the group and requests the whole list again, even when the group is
    /// unchanged; that is how progress reaches the rows on an update.
    /// </summary>
    public static Task RefreshMissionIfNeeded(this UIMissionPanelWithoutActiveTpl self, MissionGroup group)
    {
        self.group = group;
        return self.ui.ShowMissions<UIMissionItemTpl>(self.content_items, group, row => new UIMissionItemTpl.OpenParam(row));
    }
}

public sealed partial class UIMissionPanelWithoutActiveTplLifeCycle
    : ATutorialLifeCycle<UIMissionPanelWithoutActiveTpl, UIMissionWindowLifeCycle.PanelShowParam>
{
    public override Task AfterShow(UIMissionPanelWithoutActiveTpl self, UIMissionWindowLifeCycle.PanelShowParam param) =>
        self.RefreshMissionIfNeeded(param.group);
}
