/*
 * Shows a short message and closes it after a fixed time. BeforeShow writes the text and pushes
 * the alerts already on screen upwards; AfterShow then starts the countdown that closes this one.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>One line that goes by itself. <see cref="UIUtils.AutoAlert"/> opens it.</summary>
[UIAlias]
public sealed class UIAutoAlert : Entity
{
    [Ref("Content_Text")] public Text content_text;

    /// <summary>How far it has moved up to make room for those that came later.</summary>
    public float raised;
}

public sealed partial class UIAutoAlertLifeCycle : ATutorialLifeCycle<UIAutoAlert, OpenParamString>
{
    private const long ShownFor = 1500;
    private const float Gap = 16;

    public override Task BeforeShow(UIAutoAlert self, OpenParamString param)
    {
        self.content_text.Value = param.value;
        self.raised = 0;
        var room = self.content_text.Node.Parent!.Size.Y + Gap;
        using var earlier = ListComponent<UIAutoAlert>.Create();
        UIComponent.Instance.GetAll(earlier, only_active: true);
        foreach (var alert in earlier.List)
        {
            // The sum is kept in the field and not read from the node, so an alert that is still
            // moving when the next one comes loses none of its way.
            alert.raised += room;
            alert.GetParent<UIBase>().gameobject.MoveAnchoredYTo(alert.raised, 0.15);
        }
        return Task.CompletedTask;
    }

    public override Task AfterShow(UIAutoAlert self, OpenParamString param)
    {
        // Not awaited, so that showing the alert doesn't last until it closes.
        _DelayHideSelf(self.GetParent<UIBase>()).ForgetLog("UIAutoAlert");
        return Task.CompletedTask;
    }

    private static async Task _DelayHideSelf(UIBase ui)
    {
        // Cancelling the window's token ends the wait early, and then Close is skipped.
        if (!await Wait.Milliseconds(ShownFor, ui.token).OrCancelled()) await UIComponent.Instance.Close(ui);
    }
}
