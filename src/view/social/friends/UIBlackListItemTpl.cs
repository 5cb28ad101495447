/*
 * Shows one entry of the blacklist and keeps the player's uid for the release button. The row
 * doesn't remove itself: the click only calls BlacklistComponent, and UIPanelBlackListTpl rebuilds
 * the rows on its release event.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A blacklisted player, and the button that lets him off.</summary>
[UIAlias]
public sealed class UIBlackListItemTpl : PlayerRow
{
    [Ref("Button_btn"), Click] public Button button_btn;

    public string uid;

    public sealed record OpenParam(MsgBlacklistModel model) : IUIParam;
}

public static class UIBlackListItemTplSystem
{
    public static Task Show(this UIBlackListItemTpl self, MsgBlacklistModel model)
    {
        // Falls back to an empty string when the entry has no user_info, so the row can still be
        // built and a later click passes a string rather than null.
        self.uid = model.user_info?.uid ?? "";
        return self.ShowPlayer(model.user_info);
    }

    public static Task OnClickButton_btn(this UIBlackListItemTpl self) => BlacklistComponent.Instance.ReleaseFromBlacklist(self.uid);
}

public sealed partial class UIBlackListItemTplLifeCycle : PlayerRowLifeCycle<UIBlackListItemTpl, UIBlackListItemTpl.OpenParam>
{
    public override Task BeforeShow(UIBlackListItemTpl self, UIBlackListItemTpl.OpenParam param) => self.Show(param.model);
}
