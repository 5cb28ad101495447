using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A question with one or two buttons. <see cref="UIUtils.Popup"/> opens it and waits for the answer.</summary>
[UIAlias]
public sealed class UIPopupWindow : Entity
{
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref("Cancel_Btn"), Click] public Button cancel_btn;
    [Ref("Cancel_Text")] public Text cancel_text;
    [Ref("Contnent_Text")] public Text contnent_text;
    [Ref("Submit_Btn"), Click] public Button submit_btn;
    [Ref("Submit_Text")] public Text submit_text;
    [Ref("Title_Text")] public Text title_text;

    /// <summary>The answer that somebody waits for.</summary>
    public TaskCompletionSource<bool>? ucs;

    /// <param name="btn_name">"确定|取消", or only the first of the two.</param>
    /// <param name="enable_edge_hide">A tap beside the question is a no.</param>
    public readonly record struct OpenParam(LocalizeKey title, LocalizeKey content, LocalizeKey btn_name, bool enable_edge_hide) : IUIParam;
}

public static class UIPopupWindowSystem
{
    public static Task<bool> GetResult(this UIPopupWindow self) => self.ucs!.Task;

    public static void OnClickSubmit_Btn(this UIPopupWindow self) => self.Answer(true);
    public static void OnClickCancel_Btn(this UIPopupWindow self) => self.Answer(false);

    public static void OnClickBg_Btn(this UIPopupWindow self)
    {
        AudioComponent.Play(SoundType.click_btn);
        self.Answer(false);
    }

    private static void Answer(this UIPopupWindow self, bool answer) => self.ucs!.TrySetResult(answer);
}

public sealed partial class UIPopupWindowLifeCycle : ATutorialLifeCycle<UIPopupWindow, UIPopupWindow.OpenParam>
{
    public override Task BeforeShow(UIPopupWindow self, UIPopupWindow.OpenParam param)
    {
        self.ucs?.TrySetCanceled();
        self.ucs = new TaskCompletionSource<bool>();
        self.bg_btn.CatchesHits = param.enable_edge_hide;
        self.title_text.Value = param.title;
        self.contnent_text.Value = param.content;

        var labels = param.btn_name.ToString().Split('|');
        self.submit_text.Value = labels[0];
        self.cancel_btn.Node.Active = labels.Length > 1;
        if (labels.Length > 1) self.cancel_text.Value = labels[1];
        return Task.CompletedTask;
    }

    // The caller must not wait for ever when all windows are closed.
    public override void Destroy(UIPopupWindow self) => self.ucs?.TrySetCanceled();
}
