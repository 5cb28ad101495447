/*
 * Shows a row of reward cells in a tip beside a given screen point. BeforeShow places the root
 * first, then lifts it, then fills it with one cell for each reward in OpenParam.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A tip above a chapter's chest with what it holds.</summary>
[UIAlias]
public sealed class UIStandaloneRewardsWindow : Entity
{
    [Ref("Close_Btn"), Click] public Empty4Raycast close_btn;
    [Ref("Contnet_Root")] public Node contnet_root;

    /// <param name="position">The chest, on the screen.</param>
    public sealed record OpenParam(IReadOnlyList<ThingParam> rewards, Vector2 position) : IUIParam;
}

public static class UIStandaloneRewardsWindowSystem
{
    public static Task OnClickClose_Btn(this UIStandaloneRewardsWindow self) => self.CloseWithClick();
}

public sealed partial class UIStandaloneRewardsWindowLifeCycle
    : ATutorialLifeCycle<UIStandaloneRewardsWindow, UIStandaloneRewardsWindow.OpenParam>
{
    private const float Lift = 140;

    public override Task BeforeShow(UIStandaloneRewardsWindow self, UIStandaloneRewardsWindow.OpenParam param)
    {
        self.contnet_root.KeepInScreen(param.position, self.ui.canvas!);
        // Added after KeepInScreen has used the chest's point, so it shifts the placed tip, not
        // the point it is placed by.
        self.contnet_root.AnchoredPosition += new Vector2(0, Lift);
        return self.ui.ReplaceTpls<UIThingTpl>(self.contnet_root, param.rewards);
    }
}
