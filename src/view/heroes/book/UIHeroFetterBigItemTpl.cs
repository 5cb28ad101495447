/*
 * Shows a fetter's icon and name, and on a tap opens the window with its details. BeforeShow keeps
 * the config, from which the tap handler takes the fetter's id, so it has to run before a tap can
 * be answered.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A fetter's badge in a hero's window. A tap tells what the fetter does.</summary>
[UIAlias]
public sealed class UIHeroFetterBigItemTpl : Entity
{
    [Ref("Btn_tips"), Click] public Button btn_tips;
    [Ref] public Image image_icon;
    [Ref("Text_name")] public Text text_name;

    /// <summary>Where the details hang from.</summary>
    [Ref] public Node tips_point;

    public FetterBattleConfig config;

    public sealed record OpenParam(FetterBattleConfig config) : IUIParam;
}

public static class UIHeroFetterBigItemTplSystem
{
    public static Task OnClickBtn_tips(this UIHeroFetterBigItemTpl self)
    {
        // The place is passed in the canvas's own coordinates, so the world position of tips_point
        // is converted first and its depth dropped.
        var place = self.ui.canvas!.Node.ToLocal(self.tips_point.Position).AsVector2();
        return UIComponent.Instance.Open<UIBattleFetterDetailWindow>(
            new UIBattleFetterDetailWindow.OpenParam(self.config.id, place, is_all_bright: true));
    }
}

public sealed partial class UIHeroFetterBigItemTplLifeCycle : ATutorialLifeCycle<UIHeroFetterBigItemTpl, UIHeroFetterBigItemTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroFetterBigItemTpl self, UIHeroFetterBigItemTpl.OpenParam param)
    {
        self.config = param.config;
        self.text_name.Value = param.config.name;
        return self.image_icon.ShowAsync(self, param.config.icon);
    }
}
