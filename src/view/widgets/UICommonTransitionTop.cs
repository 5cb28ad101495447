using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A banner that covers the screen for a moment between two scenes.</summary>
[UIAlias]
public sealed class UICommonTransitionTop : Entity
{
    [Ref] public Text txt_content;
}

public static class UICommonTransitionTopSystem
{
    /// <summary>Shows the text and closes the banner after a while.</summary>
    public static async Task WaitAnim(this UICommonTransitionTop self, string text)
    {
        self.txt_content.Value = text;
        if (await self.ui.Stays(2200)) await UIComponent.Instance.Close(self.ui);
    }
}

public sealed partial class UICommonTransitionTopLifeCycle : ATutorialLifeCycle<UICommonTransitionTop>;
