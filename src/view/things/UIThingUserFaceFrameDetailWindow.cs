/*
 * Shows one avatar frame in a window of its own, in the same way as UIThingUserFaceDetailWindow
 * but read from UserFaceFrameConfigCategory, so an id here is a frame's id. BeforeShow runs
 * Refresh, and either close button ends in UIComponent's Close.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An avatar frame with its name and description.</summary>
[UIAlias]
public sealed class UIThingUserFaceFrameDetailWindow : Entity
{
    [Ref, Click] public Button btn_close;
    [Ref("Close_Btn"), Click] public Button close_btn;
    [Ref("img_Icon")] public Image img_icon;
    [Ref] public Text txt_desc;
    [Ref] public Text txt_name;

    public sealed record OpenParam(int id) : IUIParam;
}

public static class UIThingUserFaceFrameDetailWindowSystem
{
    public static Task OnClickbtn_close(this UIThingUserFaceFrameDetailWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickClose_Btn(this UIThingUserFaceFrameDetailWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task Refresh(this UIThingUserFaceFrameDetailWindow self, UIThingUserFaceFrameDetailWindow.OpenParam? param)
    {
        // A missing parameter is read as id 0, and the lookup may come back empty; the null checks
        // below then pass null on instead of failing here.
        var config = UserFaceFrameConfigCategory.Instance.Get(param?.id ?? 0);
        self.txt_name.Value = config?.name;
        self.txt_desc.Value = config?.desc;
        // The texts are already set when this task is returned; only the icon is still loading.
        return self.img_icon.ShowAsync(self, config?.icon);
    }
}

public sealed partial class UIThingUserFaceFrameDetailWindowLifeCycle
    : ATutorialLifeCycle<UIThingUserFaceFrameDetailWindow, UIThingUserFaceFrameDetailWindow.OpenParam?>
{
    public override Task BeforeShow(UIThingUserFaceFrameDetailWindow self, UIThingUserFaceFrameDetailWindow.OpenParam? param) =>
        self.Refresh(param);
}
