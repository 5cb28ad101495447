using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>A line of advice that stays until its opener closes it.</summary>
[UIAlias]
public sealed class UITutorialTipWindow : Entity
{
    [Ref("Tip_Txt")] public Text tip_txt;
}

public sealed partial class UITutorialTipWindowLifeCycle : ATutorialLifeCycle<UITutorialTipWindow, OpenParamString>
{
    public override Task BeforeShow(UITutorialTipWindow self, OpenParamString param)
    {
        self.tip_txt.Value = param.value;
        return Task.CompletedTask;
    }
}

/// <summary>A battle's menu, the details of a hero and the chapter's text open below it, so it steps aside for them.</summary>
public sealed class UITutorialTipWindowUpdateSystem : UpdateSystem<UITutorialTipWindow>
{
    protected override void Update(UITutorialTipWindow self)
    {
        if (!self.ui.is_active) return;
        var is_taken = UIBattlePage.Instance is { extra_menu_btn.Node.Active: false } or { hero_detail.ui.gameobject.Active: true }
            || UIComponent.Instance.GetOne<UIBattleWaveTpl>() is { standalone_root.Active: true };
        self.tip_txt.Node.Parent!.Active = !is_taken;
    }
}
