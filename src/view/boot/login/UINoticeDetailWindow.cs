using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A notice of the server, exactly as it was sent. The sign-in waits while it is open.</summary>
[UIAlias]
public sealed class UINoticeDetailWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Text_content")] public Text text_content;
    [Ref("Text_title")] public Text text_title;

    public sealed record OpenParam(string? notice_text) : IUIParam;
}

public static class UINoticeDetailWindowSystem
{
    public static Task OnClickBtn_Close(this UINoticeDetailWindow self) => UIComponent.Instance.Close(self.GetParent<UIBase>());
}

public sealed partial class UINoticeDetailWindowLifeCycle : ATutorialLifeCycle<UINoticeDetailWindow, UINoticeDetailWindow.OpenParam>
{
    public override Task BeforeShow(UINoticeDetailWindow self, UINoticeDetailWindow.OpenParam param)
    {
        self.text_content.Value = param.notice_text;
        return Task.CompletedTask;
    }

    // Not only the button ends the sign-in's wait: something else may close the window.
    public override void Destroy(UINoticeDetailWindow self) => DulmoSDKManager.Show_Notice = false;
}

public sealed class UINoticeDetailWindowSample : AOpenSample<UINoticeDetailWindow>
{
    public override Task<IUIParam?> Prepare() => Task.FromResult<IUIParam?>(new UINoticeDetailWindow.OpenParam("notice/sample".Text()));
}
