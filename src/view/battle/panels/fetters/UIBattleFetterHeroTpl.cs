using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>One hero of a fetter, covered while it isn't on the field.</summary>
[UIAlias]
public sealed class UIBattleFetterHeroTpl : Entity
{
    [Ref] public Node gray_bg;
    [Ref] public Image hero_icon;

    public sealed record OpenParam(int config_id, bool is_force_bright) : IUIParam;
}

public sealed partial class UIBattleFetterHeroTplLifeCycle : ATutorialLifeCycle<UIBattleFetterHeroTpl, UIBattleFetterHeroTpl.OpenParam>
{
    public override Task BeforeShow(UIBattleFetterHeroTpl self, UIBattleFetterHeroTpl.OpenParam param)
    {
        self.gray_bg.Active = !param.is_force_bright && !IsOnField(param.config_id) && !IsOnField(OtherForm(param.config_id));
        return self.hero_icon.ShowAsync(self, HeroConfigCategory.Instance.Get(param.config_id)!.avatar_path);
    }

    private static bool IsOnField(int hero_id) => UnitComponent.Instance?.GetHeroCount(false, hero_id) > 0;

    /// <summary>Two heroes change their form in a battle, and count in either.</summary>
    private static int OtherForm(int hero_id) => hero_id switch { 5004 => 5104, 5104 => 5004, 5006 => 5106, 5106 => 5006, _ => hero_id };
}
