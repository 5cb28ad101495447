/*
 * Draws one tab of the first-charge window and hands its click on together with the gift id it was
 * given. Refresh has to run first, because it stores the id that RefreshEnable compares and the
 * click passes on. RefreshEnable then decides which of the two name labels is seen.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The tab of one first-charge gift.</summary>
[UIAlias]
public sealed class UINewChargeBtnUITpl : Entity
{
    [Ref, Click] public ButtonWithAttachment btn_bg;
    [Ref("Text_active_name")] public Text text_active_name;
    [Ref("Text_hide_name")] public Text text_hide_name;

    public int cid;
    public Func<int, Task> click_callback;

    public sealed record OpenParam(int cid, Func<int, Task> click_callback) : IUIParam;
}

public static class UINewChargeBtnUITplSystem
{
    public static void Refresh(this UINewChargeBtnUITpl self, UINewChargeBtnUITpl.OpenParam param)
    {
        (self.cid, self.click_callback) = param;
        // Both labels get the same name, so a change of selection only has to switch nodes. An id
        // without a config, or a config without a product, gives null here instead of an
        // exception.
        var name = NewChargeConfigCategory.Instance.Get(self.cid)?.iap_id_ref?.product_name;
        self.text_active_name.Value = self.text_hide_name.Value = name?.Text();
    }

    /// <param name="cid">The gift that the window shows.</param>
    public static void RefreshEnable(this UINewChargeBtnUITpl self, int cid)
    {
        self.text_active_name.Node.Active = self.btn_bg.active = cid == self.cid;
        self.text_hide_name.Node.Active = cid != self.cid;
    }

    public static Task OnClickbtn_bg(this UINewChargeBtnUITpl self) => self.click_callback(self.cid);
}

public sealed partial class UINewChargeBtnUITplLifeCycle : ATutorialLifeCycle<UINewChargeBtnUITpl>;
