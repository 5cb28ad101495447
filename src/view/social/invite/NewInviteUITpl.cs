/*
 * Builds one row for each configured invitation step, before the panel shows and again on each
 * ShareInviteEvent. The order depends on the claimed ids in ShareInviteComponent, so a rebuild
 * also moves a step that has just been claimed.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The steps of rewards for inviting players. Those that have been claimed go to the end.</summary>
[UIAlias]
public sealed class NewInviteUITpl : Entity
{
    [Ref] public Node invite_content;
}

public static class NewInviteUITplSystem
{
    public static Task RefreshUI(this NewInviteUITpl self)
    {
        var claimed = ShareInviteComponent.Instance.reward_ids_set;
        // False sorts before true and the sort is stable, so steps keep their configured order
        // within each half: 1, 2, 3 with 1 claimed becomes 2, 3, 1.
        var steps = ShareInviteConfigCategory.Instance.GetAll().Values.OrderBy(step => claimed.Contains(step.id));
        return self.ui.ReplaceTpls<NewInviteItemUITpl>(
            self.invite_content, steps.Select(step => new NewInviteItemUITpl.OpenParam(step)), "new_shareinvite");
    }
}

public sealed partial class NewInviteUITplLifeCycle : ATutorialLifeCycle<NewInviteUITpl>
{
    public override Task BeforeShow(NewInviteUITpl self, IUIParam? param) => self.RefreshUI();
}

public sealed class NewInviteUITpl_ShowChange : AUIEvent<NewInviteUITpl, ShareInviteEvent>
{
    protected override Task Run(NewInviteUITpl ui, ShareInviteEvent args) => ui.RefreshUI();
}
