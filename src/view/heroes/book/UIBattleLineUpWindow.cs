/*
 * Fills its content node with the recommended teams before it is shown, through
 * ShowRecommendedTeams, and closes on a tap on the background. It keeps no state, and its
 * parameter has no bearing on the list.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The recommended teams, to look up during a battle.</summary>
[UIAlias]
public sealed class UIBattleLineUpWindow : Entity
{
    [Ref("Bg_Close"), Click] public Empty4Raycast bg_close;
    [Ref("Content_cont")] public Node content_cont;
}

public static class UIBattleLineUpWindowSystem
{
    public static Task OnClickBg_Close(this UIBattleLineUpWindow self) => self.CloseWithClick();
}

public sealed partial class UIBattleLineUpWindowLifeCycle : ATutorialLifeCycle<UIBattleLineUpWindow>
{
    public override Task BeforeShow(UIBattleLineUpWindow self, IUIParam? param) => self.ui.ShowRecommendedTeams(self.content_cont);
}
