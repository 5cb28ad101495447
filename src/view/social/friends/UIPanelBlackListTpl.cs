/*
 * Shows the blacklist held by BlacklistComponent as a column of rows. Showing the panel only
 * starts a request; the rows come from RefreshUI, which the handlers named on the class run when
 * the list arrives or a player is added or released. RefreshUI also publishes the count event by
 * which UIFriendWindow updates its header.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The players whom the player doesn't want to hear from.</summary>
[UIAlias]
[ShowGetBlacklistInfoUI(typeof(UIPanelBlackListTplSystem), nameof(UIPanelBlackListTplSystem.RefreshUI))]
[ShowAddToBlacklistUI(typeof(UIPanelBlackListTplSystem), nameof(UIPanelBlackListTplSystem.RefreshUI))]
[ShowReleaseFromBlacklistUI(typeof(UIPanelBlackListTplSystem), nameof(UIPanelBlackListTplSystem.RefreshUI))]
public sealed class UIPanelBlackListTpl : Entity
{
    [Ref("Scroll_View_Content")] public Node scroll_view_content;
    [Ref("Image_empty")] public Node image_empty;
}

public static class UIPanelBlackListTplSystem
{
    public static Task RefreshUI(this UIPanelBlackListTpl self)
    {
        EventSystem.Instance.PublishSync(new RefreshBlacklistCountEvent());
        var entries = BlacklistComponent.Instance.BlacklistMaps.Values;
        self.image_empty.Active = entries.Count == 0;
        // The rows are replaced as a whole from the current map, so a released player is gone
        // without a search for his row.
        return self.ui.ReplaceTpls<UIBlackListItemTpl>(
            self.scroll_view_content, entries.Select(entry => new UIBlackListItemTpl.OpenParam(entry)), "blacklists");
    }
}

public sealed partial class UIPanelBlackListTplLifeCycle : ATutorialLifeCycle<UIPanelBlackListTpl>
{
    public override Task BeforeShow(UIPanelBlackListTpl self, IUIParam? param)
    {
        // Not awaited, so the panel opens at once instead of waiting for the server; a failure
        // goes to the log rather than to the caller.
        BlacklistComponent.Instance.GetBlacklist().ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}
