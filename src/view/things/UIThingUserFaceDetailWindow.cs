/*
 * Shows one avatar, looked up by id in UserFaceConfigCategory. BeforeShow calls Refresh, which
 * writes name and description and returns the icon's loading task; both close buttons close this
 * window.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An avatar with its name and description.</summary>
[UIAlias]
public sealed class UIThingUserFaceDetailWindow : Entity
{
    [Ref, Click] public Button btn_close;
    /// <summary>
    /// The click handlers carry the bound name: this button is served by OnClickClose_Btn,
    /// btn_close by OnClickbtn_close.
    /// </summary>
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("img_Icon")] public Image img_icon;
    [Ref] public Text txt_desc;
    [Ref] public Text txt_name;

    public sealed record OpenParam(int id) : IUIParam;
}

public static class UIThingUserFaceDetailWindowSystem
{
    public static Task OnClickbtn_close(this UIThingUserFaceDetailWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickClose_Btn(this UIThingUserFaceDetailWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task Refresh(this UIThingUserFaceDetailWindow self, UIThingUserFaceDetailWindow.OpenParam? param)
    {
        // Opening without a parameter looks up id 0. If no avatar is found, null goes to both
        // texts and to ShowAsync.
        var config = UserFaceConfigCategory.Instance.Get(param?.id ?? 0);
        self.txt_name.Value = config?.name;
        self.txt_desc.Value = config?.desc;
        return self.img_icon.ShowAsync(self, config?.icon);
    }
}

public sealed partial class UIThingUserFaceDetailWindowLifeCycle
    : ATutorialLifeCycle<UIThingUserFaceDetailWindow, UIThingUserFaceDetailWindow.OpenParam?>
{
    public override Task BeforeShow(UIThingUserFaceDetailWindow self, UIThingUserFaceDetailWindow.OpenParam? param) =>
        self.Refresh(param);
}
