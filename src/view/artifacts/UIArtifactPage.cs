/*
 * Lists the artifacts in two grids, owned and locked, below the collected count and the total
 * attack bonus. BeforeShow has the collection check its data first, then Refresh splits the ids
 * and fills both grids with cards. The two event classes afterwards rewrite one text each and
 * leave the grids alone. A link of the artifact type pushes this page.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>All artifacts, the owned ones first, under what the collection adds up to.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UIArtifactPageSystem), nameof(UIArtifactPageSystem.Refresh))]
public sealed class UIArtifactPage : Entity
{
    [Ref, Click] public Button btn_return;
    [Ref("Group_lock")] public Node group_lock;
    [Ref("Group_Unlock")] public Node group_unlock;
    [Ref("Layout_Title")] public Node layout_title;
    [Ref] public Node top_ui;
    [Ref("Scroll_Area")] public ScrollView scroll_area;
    [Ref] public Text txt_collect_count;
    [Ref] public Text txt_total_attack_addon;
}

public static class UIArtifactPageSystem
{
    /// <summary>
    /// Also named in the AccountReloadedUI attribute on the page, so a new name or signature has to
    /// suit that use as well.
    /// </summary>
    public static Task Refresh(this UIArtifactPage self)
    {
        var collection = ShownArtifact.Collection;
        // Until the collection has come, nobody knows which are locked.
        var ids = (collection.initialize ? collection.GetAllSortArtifactIdList() : []).ToLookup(collection.IfUnlockArtifact);
        // The title and the owned grid disappear when they would have nothing beneath or in them.
        // Before the data has come, both are hidden.
        self.layout_title.Active = ids.Contains(false);
        self.group_unlock.Active = ids.Contains(true);
        self.ShowCount();
        self.ShowAttackAddon();
        // A lookup gives an empty sequence for a missing key, so a group without artifacts is
        // still passed on and its old cards are replaced by none.
        return Task.WhenAll(Fill(self.group_unlock, ids[true]), Fill(self.group_lock, ids[false]));

        Task Fill(Node grid, IEnumerable<int> artifacts) => self.ui.ReplaceTpls<UIArtifactitemTpl>(
            grid, artifacts.Select(id => new UIArtifactitemTpl.OpenParam(id)), nameof(UIArtifactitemTpl));
    }

    /// <summary>The artifacts belong to the trainer, but a new player finds them a few battles before him.</summary>
    public static Task OnClickbtn_return(this UIArtifactPage self) =>
        UIMainMenuTplSystem.has_trainer
            ? UIComponent.Instance.ResetStack<UITrainerNewPage>()
            : UIComponent.Instance.ResetStack<UIHomePage>();

    /// <summary>
    /// Owned artifacts over all configured ones, such as 12/40.
    /// </summary>
    internal static void ShowCount(this UIArtifactPage self) => self.txt_collect_count.Value =
        $"{ShownArtifact.Collection.unlock_artifact_map.Count}/{ArtifactConfigCategory.Instance.GetAll().Count}";

    /// <summary>
    /// The total is in tenths of a percent, so 125 shows as 12.5%.
    /// </summary>
    internal static void ShowAttackAddon(this UIArtifactPage self) =>
        self.txt_total_attack_addon.Value = ShownArtifact.Percent(ShownArtifact.Collection.level_attack_addon);
}

public sealed partial class UIArtifactPageLifeCycle : ATutorialLifeCycle<UIArtifactPage>
{
    public override Task AwakeAfterBinding(UIArtifactPage self) => self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);

    public override async Task BeforeShow(UIArtifactPage self, IUIParam? param)
    {
        // Has to come before Refresh, which draws no cards while the collection is not
        // initialized.
        await ShownArtifact.Collection.CheckData(check_initialize: false);
        await self.Refresh();
        // Set after the cards have been replaced, so that the position applies to the new content
        // and the page opens at its top.
        self.scroll_area.VerticalNormalizedPosition = 1;
    }
}

public sealed class UIArtifactPage_ArtifactCountChange : AUIEvent<UIArtifactPage, ArtifactCountChange>
{
    protected override Task Run(UIArtifactPage ui, ArtifactCountChange args)
    {
        // The count alone is redrawn; cards stay in the grid where the last Refresh put them.
        ui.ShowCount();
        return Task.CompletedTask;
    }
}

public sealed class UIArtifactPage_ArtifactAttackAddonChange : AUIEvent<UIArtifactPage, ArtifactAttackAddonChange>
{
    protected override Task Run(UIArtifactPage ui, ArtifactAttackAddonChange args)
    {
        ui.ShowAttackAddon();
        return Task.CompletedTask;
    }
}

[UILink(LinkType.Artifact)]
public sealed class UILink_Artifact_Handler : AUILinkHandler
{
    public override Task Handle(LinkTypeParam? param) => UIComponent.Instance.Push<UIArtifactPage>();
}
