/*
 * Shows a list of server groups and a list of the servers in the selected group. AwakeAfterBinding
 * ties both scroll lists to callbacks that give a row's param by index and fill the row; AfterShow
 * then calls UpdateView, which selects group 0 and refreshes both lists. A tapped tab comes back
 * as a SelectServerGroup event, and OnSwitchGroupId reloads the servers alone. Both lists are read
 * from the sign-in result that SwitchServerComponent holds.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The servers by groups, to move the account to another one. Whoever opens it fetches the server list first.</summary>
[UIAlias]
public sealed class UIServerChooseWindow : Entity
{
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref, Click] public Button button_littleclose;
    [Ref] public LoopVerticalScrollRect scroll_group;
    [Ref] public LoopVerticalScrollRect scroll_select;

    /// <summary>The selected group; 0 holds the servers that the player has visited.</summary>
    public int _group_id;
    public List<int> group_list = [];
    public List<MsgEntry> server_list = [];
    /// <summary>
    /// The tab last drawn as selected, kept so that a switch can turn it off without refreshing the
    /// group list.
    /// </summary>
    public UIServerChooseGroupTpl? current_group;
}

public static class UIServerChooseWindowSystem
{
    private static MsgPassportSignInResult? Servers => SwitchServerComponent.Instance.SignIn_Result;

    public static Task OnClickbutton_littleclose(this UIServerChooseWindow self) => UIComponent.Instance.Close(self.GetParent<UIBase>());

    public static Task OnClickBtn_Close(this UIServerChooseWindow self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self.OnClickbutton_littleclose();
    }

    public static async Task UpdateView(this UIServerChooseWindow self)
    {
        // Set before the refreshes, since GetGroupParam compares with it and _UpdateServerList
        // filters by it.
        self._group_id = 0;
        // Cleared first, because RefreshGroupTpl sets it again when it draws the selected tab.
        self.current_group = null;
        await self._UpdateGroupList();
        await self._UpdateServerList();
    }

    public static async Task OnSwitchGroupId(this UIServerChooseWindow self, UIServerChooseGroupTpl group)
    {
        self._group_id = group.group_id;
        await self._UpdateServerList();
        // Off comes before on: should both be the same tab, the reverse order would leave it
        // unselected.
        self.current_group?.SetSelectState(false);
        group.SetSelectState(true);
        self.current_group = group;
    }

    /// <summary>
    /// An index outside the list gives null, which RefreshGroupTpl passes over. With groups 0 and 3
    /// and _group_id 3, index 1 gives a param with is_select true and index 2 gives null.
    /// </summary>
    public static IUIParam? GetGroupParam(this UIServerChooseWindow self, int index) => index >= 0 && index < self.group_list.Count
        ? new UIServerChooseGroupTpl.OpenParam(self.group_list[index], self.group_list[index] == self._group_id)
        : null;

    public static IUIParam? GetSelectParam(this UIServerChooseWindow self, int index) =>
        self.server_list.ElementAtOrDefault(index) is { } server ? new UIServerChooseItemTpl.OpenParam(server) : null;

    public static Task RefreshGroupTpl(this UIServerChooseWindow self, Entity row, IUIParam? param)
    {
        if (row is UIServerChooseGroupTpl tab && param is UIServerChooseGroupTpl.OpenParam group)
        {
            tab.UpdateView(group);
            if (group.is_select) self.current_group = tab;
        }
        return Task.CompletedTask;
    }

    public static Task RefreshSelectTpl(Entity row, IUIParam? param) =>
        row is UIServerChooseItemTpl item && param is UIServerChooseItemTpl.OpenParam server ? item.UpdateView(server) : Task.CompletedTask;

    private static Task _UpdateGroupList(this UIServerChooseWindow self)
    {
        self.group_list = Servers?.GetGroupList() ?? [];
        self.scroll_group.totalCount = self.group_list.Count;
        return LoopScrollComponentSystem.Refresh(self.scroll_group);
    }

    private static Task _UpdateServerList(this UIServerChooseWindow self)
    {
        // Without a sign-in result the list is empty and the count 0. The count must match the new
        // list before Refresh runs.
        self.server_list = Servers?.GetServerList(self._group_id) ?? [];
        self.scroll_select.totalCount = self.server_list.Count;
        return LoopScrollComponentSystem.Refresh(self.scroll_select);
    }
}

public sealed partial class UIServerChooseWindowLifeCycle : ATutorialLifeCycle<UIServerChooseWindow>
{
    public override Task AwakeAfterBinding(UIServerChooseWindow self)
    {
        var ui = self.GetParent<UIBase>();
        // The callbacks read group_list and server_list at each call, so replacing those lists
        // later needs no second Init.
        LoopScrollComponentSystem.Init(self.scroll_group, ui, self.GetGroupParam, self.RefreshGroupTpl, typeof(UIServerChooseGroupTpl));
        LoopScrollComponentSystem.Init(
            self.scroll_select, ui, self.GetSelectParam, UIServerChooseWindowSystem.RefreshSelectTpl, typeof(UIServerChooseItemTpl));
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIServerChooseWindow self, IUIParam? param) => self.UpdateView();
}

public sealed class SelectServerGroupHandler : AUIEvent<UIServerChooseWindow, SelectServerGroup>
{
    protected override Task Run(UIServerChooseWindow ui, SelectServerGroup args) => ui.OnSwitchGroupId(args.group);
}

public sealed class UIServerChooseWindowSample : AOpenSample<UIServerChooseWindow>
{
    public override async Task<IUIParam?> Prepare()
    {
        // Awaited, because UpdateView reads the fetched result as soon as the window is shown.
        await SwitchServerComponent.Instance.GetServerList(DulmoSDKManager.Client_Id);
        return null;
    }
}
