/*
 * Works out the attack and attack-speed texts of the hero panel, and the bonuses that skill
 * descriptions show. ShowValues loads the hero's own attributes into the panel's numeric
 * component, lets LoadAttribute add the owner's artifacts and talents, and then shows how far the
 * live battle figures differ from that base. FieldMap stands apart from this path: it fills a new
 * dictionary and leaves the panel as it is.
 */
using System.Globalization;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The figures of the panel. They are those of the hero's owner, who may be the partner.</summary>
public static partial class UIBattleHeroDetailTplSystem
{
    /// <summary>Adds what a player's artifacts and talents do to every hero.</summary>
    public static void LoadAttribute(PlayerInfo player, NumericComponent numeric)
    {
        // Summed over the artifacts first, so that the percentage is added once, after the loop.
        // An artifact without a row for its level and quality counts as 0.
        var attack = 0L;
        foreach (var artifact in player.artifact)
        {
            attack += ArtifactLevelUpgradeConfigCategory.Instance.Get(artifact.level, artifact.quality)?.attack_addon ?? 0;
            foreach (var param in ArtifactBattleConfigCategory.Instance.Get(artifact.id, artifact.star)?.param ?? [])
                if (param is Artifact_SkillEffect_Param effect
                    && SkillEffectNumericConfigCategory.Instance.Get(effect.effect_id) is { } row)
                    numeric.Add(row.numeric_param.numeric_source, row.numeric_param.param, true);
        }
        numeric.Add(NumericType.AttackBasePct, attack, false);
        // Talents are cumulative: at talent_level 3 each numeric talent with an id up to 3 counts,
        // not just the third.
        foreach (var talent in TalentBattleConfigCategory.Instance.GetAll().Values)
            if (talent.id <= player.talent_level && talent.param is Talent_Numeric_Param bonus) numeric.Add(bonus.type, bonus.value, true);
    }

    /// <summary>What artifacts, bonds and the worn skin add to the figures in skill descriptions.</summary>
    public static IReadOnlyDictionary<SkillFieldType, float> FieldMap(PlayerInfo player, HeroDetailInfo info)
    {
        var bonuses = new Dictionary<SkillFieldType, float>();
        foreach (var artifact in player.artifact)
            if (ArtifactStarLevelConfigCategory.Instance.Get(artifact.id, artifact.star) is { } row) Add(row.skill_field, row.value0);
        // The battle's own sum replaces that of the chance: it also has what bonds add, and some artifacts with every wave.
        bonuses[SkillFieldType.Chance] = (info.player.extra_skill_chance + info.player.GetFetterSkillChance()) / 10f;
        // The skin comes after the chance has been set, so a skin that raises the chance adds to
        // the battle's sum instead of being overwritten by it.
        if (HeroSkinConfigCategory.Instance.Get(info.skin) is not { } skin) return bonuses;
        if (skin.hero_cid == info.cid) Add(skin.oneself.skill_field, skin.oneself.value_add);
        // A skin made for the parent hero gives this one its child bonus, if it has one.
        if (skin.hero_cid == HeroConfigCategory.Instance.GetParent(info.cid) && skin.child is { } suit)
            Add(suit.skill_field, suit.value_add);
        return bonuses;

        void Add(SkillFieldType[] fields, float value)
        {
            // A field that turns up again adds up: 5 and then 3 give 8.
            foreach (var field in fields) bonuses[field] = bonuses.GetValueOrDefault(field) + value;
        }
    }

    private static void ShowValues(this UIBattleHeroDetailTpl self, HeroConfig hero)
    {
        var info = self.info;
        var numeric = self.numeric_co;
        hero.LoadAttribute(numeric, info.star, info.level);
        LoadAttribute(info.player.info, numeric);
        var attack = numeric[NumericType.Attack] / 1000;
        var frequency = numeric[NumericType.AttackFrequency];
        ShowValue(self.text_attack, self.text_attack_add, attack, info.attack - attack);
        // Divided only after subtracting: a base of 1250 and a live 1500 show as 1.25 and +0.25.
        ShowValue(self.text_frequency, self.text_af_add, frequency / 1000.0, (info.attack_frequency - frequency) / 1000.0);

        var icon = hero.range == BattleUnitRange.Far ? 1 : 0;
        self.img_atk.Swap(icon);
        self.img_af.Swap(icon);
    }

    private static void ShowValue(Text value_label, Text bonus_label, double value, double bonus)
    {
        value_label.Value = Figure(value);
        // A negative number brings its own minus sign.
        var sign = bonus > 0 ? "+" : "";
        bonus_label.Value = bonus == 0 ? "" : sign + Figure(bonus);
        bonus_label.Color = bonus > 0 ? new Color(0, 1, 0) : new Color(1, 0, 0);

        // Whole numbers lose their decimals and others keep two: 12 gives "12", 1.5 gives "1.50".
        static string Figure(double number) => number.ToString(double.IsInteger(number) ? "0" : "0.00", CultureInfo.InvariantCulture);
    }
}
