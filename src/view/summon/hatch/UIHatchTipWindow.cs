/*
 * Closes the window when its button is tapped; no text is set here, and the life cycle adds no
 * steps of its own.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Explains eggs and their score.</summary>
[UIAlias]
public sealed class UIHatchTipWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
}

public static class UIHatchTipWindowSystem
{
    public static Task OnClickBtn_Close(this UIHatchTipWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIHatchTipWindowLifeCycle : ATutorialLifeCycle<UIHatchTipWindow>;
