/*
 * Works out a hero's attack and attack frequency, and shows them with what more stars or levels
 * would add. Show calls Figures once for the present star and level and once for the raised ones,
 * then draws the differences. Both calls load attributes into the one numeric component that
 * AwakeAfterBinding adds, so that must have run first, and each call returns plain values before
 * the next one loads.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A hero's attack and its pace, and what the next step will add to them.</summary>
[UIAlias]
public sealed class UIHeroFiguresTpl : Entity
{
    [Ref] public ImageSwapper img_af;
    [Ref] public ImageSwapper img_atk;
    [Ref] public Node img_levelup_af;
    [Ref] public Node img_levelup_attack;
    [Ref("Text_add_af")] public Text text_add_af;
    [Ref("Text_add_attack")] public Text text_add_attack;
    [Ref("Text_attack")] public Text text_attack;
    [Ref("Text_frequency")] public Text text_frequency;

    /// <summary>
    /// Working space for Figures, which loads it anew for the star and level asked for.
    /// </summary>
    public NumericComponent numeric_co;
}

public static class UIHeroFiguresTplSystem
{
    /// <summary>Shows the gains of so many more stars and levels; without any, none.</summary>
    public static void Show(this UIHeroFiguresTpl self, ShownHero hero, int more_stars = 0, int more_levels = 0)
    {
        var icon = hero.config.range == BattleUnitRange.Far ? 1 : 0;
        self.img_atk.Swap(icon);
        self.img_af.Swap(icon);

        var now = self.Figures(hero, hero.star, hero.level);
        var next = self.Figures(hero, hero.star + more_stars, hero.level + more_levels);
        var attack = next.attack - now.attack;
        var frequency = next.frequency - now.frequency;
        self.text_attack.Value = $"{now.attack}";
        self.text_frequency.Value = FormattableString.Invariant($"{now.frequency}");
        self.text_add_attack.Value = attack > 0 ? $"+{attack}" : "";
        // Two decimals, but none for a whole number: a gain of 0.25 reads +0.25, while 1 goes from
        // +1.00 to +1.
        self.text_add_af.Value = frequency > 0 ? FormattableString.Invariant($"+{frequency:0.00}").Replace(".00", "") : "";
        self.img_levelup_attack.Active = attack > 0;
        self.img_levelup_af.Active = Math.Abs(frequency) >= 0.005m;
    }

    private static (long attack, decimal frequency) Figures(this UIHeroFiguresTpl self, ShownHero hero, int star, int level)
    {
        var numeric = self.numeric_co;
        hero.config.LoadAttribute(numeric, star, level);
        TrainerComponent.Instance.LoadAttribute(numeric);
        ArtifactComponent.Instance.LoadAttributeBasePct(numeric);
        // The component holds thousandths. Attack is divided as a whole number and drops the rest,
        // so 12999 gives 12; frequency is divided as a decimal, so 1250 gives 1.25.
        return (numeric[NumericType.Attack] / 1000, numeric[NumericType.AttackFrequency] / 1000m);
    }
}

public sealed partial class UIHeroFiguresTplLifeCycle : ATutorialLifeCycle<UIHeroFiguresTpl>
{
    public override Task AwakeAfterBinding(UIHeroFiguresTpl self)
    {
        self.numeric_co = self.AddComponent<NumericComponent, bool>(true);
        return Task.CompletedTask;
    }
}
