using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>One line that goes by itself. <see cref="UIUtils.AutoAlert"/> opens it.</summary>
[UIAlias]
public sealed class UIAutoAlert : Entity
{
    [Ref("Content_Text")] public Text content_text;
}

public sealed partial class UIAutoAlertLifeCycle : ATutorialLifeCycle<UIAutoAlert, OpenParamString>
{
    private const long ShownFor = 1500;

    public override Task BeforeShow(UIAutoAlert self, OpenParamString param)
    {
        self.content_text.Value = param.value;
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIAutoAlert self, OpenParamString param)
    {
        _DelayHideSelf(self.GetParent<UIBase>()).ForgetLog("UIAutoAlert");
        return Task.CompletedTask;
    }

    private static async Task _DelayHideSelf(UIBase ui)
    {
        if (!await Wait.Milliseconds(ShownFor, ui.token).OrCancelled())
            await UIComponent.Instance.Close(ui);
    }
}
