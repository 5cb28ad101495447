/*
 * Fills a row with one level's attack bonus, its number and its state. BeforeShow does it all from
 * the parameters and borrows ShowState from the star nodes, so both kinds of row mark reached,
 * next and locked alike.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What one level adds to a hero's attack.</summary>
[UIAlias]
public sealed class UIHeroLevelUpNodeTpl : Entity
{
    [Ref] public Node img_lock;
    [Ref] public ImageSwapper img_bg;
    [Ref] public Text text_desc;
    [Ref] public Text text_level_up;

    public sealed record OpenParam(HeroLevelConfig config, bool unlock, bool can_unlock) : IUIParam;
}

public sealed partial class UIHeroLevelUpNodeTplLifeCycle : ATutorialLifeCycle<UIHeroLevelUpNodeTpl, UIHeroLevelUpNodeTpl.OpenParam>
{
    public override Task BeforeShow(UIHeroLevelUpNodeTpl self, UIHeroLevelUpNodeTpl.OpenParam param)
    {
        // The addon is in tenths of a percent: 150 is shown as 15%.
        self.text_desc.Value = string.Format("攻击力 + <color=#F6A53F>{0}%</color>".Text(), param.config.attack_damage_addon / 10);
        self.text_level_up.Value = $"LV.{param.config.level}";
        UIHeroLevelNodeTplSystem.ShowState(self.img_bg, self.img_lock, param.unlock, param.can_unlock);
        return Task.CompletedTask;
    }
}
