/*
 * Draws a tab in two looks, a selected image and an unselected button, of which SetSelectState
 * shows one at a time. UpdateView fills the tab from its OpenParam. A tap only publishes
 * SelectServerGroup with the tab itself, so the listener has to switch the look.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The tab of a group of servers.</summary>
[UIAlias]
public sealed class UIServerChooseGroupTpl : Entity
{
    [Ref, Click] public Button btn_unselect;
    [Ref] public Image ige_select;
    [Ref] public Text txt_groupnameselect;
    [Ref] public Text txt_groupnameunselect;

    public int group_id;

    public sealed record OpenParam(int group_id, bool is_select) : IUIParam;
}

public static class UIServerChooseGroupTplSystem
{
    public static void OnClickbtn_unselect(this UIServerChooseGroupTpl self) => Game.EventSystem.PublishSync(new SelectServerGroup(self));

    public static void UpdateView(this UIServerChooseGroupTpl self, UIServerChooseGroupTpl.OpenParam param)
    {
        self.group_id = param.group_id;
        self.SetSelectState(param.is_select);
        // Both looks get the name at once, so SetSelectState has only to switch between them.
        self.txt_groupnameselect.Value = self.txt_groupnameunselect.Value = ServerGroupNameConfigCategory.Instance.GetName(param.group_id);
    }

    public static void SetSelectState(this UIServerChooseGroupTpl self, bool select)
    {
        self.ige_select.Node.Active = select;
        self.btn_unselect.Node.Active = !select;
    }
}
