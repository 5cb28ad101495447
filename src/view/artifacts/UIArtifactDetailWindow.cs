/*
 * Shows one artifact under a common head, with a level panel and a star panel behind two tabs. The
 * lifecycle class adds the head and both panels once, before the first show uses them. BeforeShow
 * stores the id and runs Refresh, which draws the head, chooses the tab and lets _UpdateTab hand
 * the id to that tab's panel. Clicks on the tab buttons reach the same _UpdateTab through
 * SwitchTo. A data change of this artifact redraws the head alone, as the panels redraw after
 * their own upgrades.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>
/// The values are passed to Tabs.Select as indexes, LEVEL as 0 and STAR_LEVEL as 1, so their order
/// must match that of the tabs.
/// </summary>
public enum ArtifactUpgradeTab { LEVEL, STAR_LEVEL }

/// <summary>One of the player's artifacts, with a tab to raise its level and one to raise its stars.</summary>
[UIAlias]
public sealed class UIArtifactDetailWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_LittleClose"), Click] public Button btn_littleclose;
    [Ref] public Tabs tabs;
    [Ref, Click] public ButtonWithAttachment btn_level;
    [Ref, Click] public ButtonWithAttachment btn_star_level;
    [Ref] public RedDot img_reddot_level;
    [Ref] public RedDot img_reddot_star;
    [Ref] public Node panel_level;
    [Ref] public Node panel_star;
    [Ref] public Node tpl_head;

    public UIArtifactHeadTpl head;
    public UIArtifactLevelUpgradeTpl level_panel;
    public UIArtifactStarLevelUpgradeTpl star_panel;
    public ArtifactUpgradeTab cur_tab;
    public int artifact_id;

    public sealed record OpenParam(int Id) : IUIParam;
}

public static class UIArtifactDetailWindowSystem
{
    public static async Task Refresh(this UIArtifactDetailWindow self)
    {
        self.img_reddot_level.SetGroup($"{self.artifact_id}");
        self.img_reddot_star.SetGroup($"{self.artifact_id}");
        await self.ShowHead();
        // The star tab wins when a star can be raised now; otherwise the level tab opens, even if
        // nothing can be raised there. This sets cur_tab directly because SwitchTo would return
        // early on an equal tab and leave the panel with the previous artifact.
        self.cur_tab = new ShownArtifact(self.artifact_id).can_star_up ? ArtifactUpgradeTab.STAR_LEVEL : ArtifactUpgradeTab.LEVEL;
        await self._UpdateTab();
    }

    public static void UpdateListPosition(this UIArtifactDetailWindow self)
    {
        // Of the two panels, the star panel has a list to position, so on the level tab this does
        // nothing.
        if (self.cur_tab == ArtifactUpgradeTab.STAR_LEVEL) self.star_panel.UpdateListPosition();
    }

    public static Task OnClickbtn_level(this UIArtifactDetailWindow self) => self.SwitchTo(ArtifactUpgradeTab.LEVEL);
    public static Task OnClickbtn_star_level(this UIArtifactDetailWindow self) => self.SwitchTo(ArtifactUpgradeTab.STAR_LEVEL);
    public static Task OnClickBtn_Close(this UIArtifactDetailWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_LittleClose(this UIArtifactDetailWindow self) => self.OnClickBtn_Close();

    internal static Task ShowHead(this UIArtifactDetailWindow self)
    {
        var artifact = new ShownArtifact(self.artifact_id);
        return self.head.Show(self.artifact_id, artifact.level, artifact.star_level);
    }

    private static Task SwitchTo(this UIArtifactDetailWindow self, ArtifactUpgradeTab tab)
    {
        if (self.cur_tab == tab) return Task.CompletedTask;
        self.cur_tab = tab;
        return self._UpdateTab();
    }

    private static async Task _UpdateTab(this UIArtifactDetailWindow self)
    {
        var is_level = self.cur_tab == ArtifactUpgradeTab.LEVEL;
        // A tap on the open tab does nothing, and sounds like it.
        self.btn_level.Silent = is_level;
        self.btn_star_level.Silent = !is_level;
        await self.tabs.Select((int)self.cur_tab);
        // The panel coming into view is refreshed on each switch, so it catches up with what
        // changed while the other was open.
        await (is_level ? self.level_panel.Refresh(self.artifact_id) : self.star_panel.Refresh(self.artifact_id));
    }
}

public sealed partial class UIArtifactDetailWindowLifeCycle : ATutorialLifeCycle<UIArtifactDetailWindow, UIArtifactDetailWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIArtifactDetailWindow self)
    {
        self.head = await self.ui.AddTpl<UIArtifactHeadTpl>(self.tpl_head);
        self.level_panel = await self.ui.AddTpl<UIArtifactLevelUpgradeTpl>(self.panel_level);
        self.star_panel = await self.ui.AddTpl<UIArtifactStarLevelUpgradeTpl>(self.panel_star);
    }

    public override Task BeforeShow(UIArtifactDetailWindow self, UIArtifactDetailWindow.OpenParam param)
    {
        self.artifact_id = param.Id;
        return self.Refresh();
    }

    public override Task AfterShow(UIArtifactDetailWindow self, UIArtifactDetailWindow.OpenParam param)
    {
        // Repeats the jump that the star panel made during BeforeShow, now that the window is
        // shown.
        self.UpdateListPosition();
        return Task.CompletedTask;
    }
}

public sealed class UIArtifactDetailWindow_ArtifactDataChange : AUIEvent<UIArtifactDetailWindow, ArtifactDataChange>
{
    /// <summary>
    /// The event carries whichever artifact changed, so others are filtered out by id.
    /// </summary>
    protected override Task Run(UIArtifactDetailWindow ui, ArtifactDataChange args) =>
        args.item.config.id == ui.artifact_id ? ui.ShowHead() : Task.CompletedTask;
}
