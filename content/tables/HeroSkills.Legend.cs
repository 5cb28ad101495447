/*
 * Registers the skills of the five legend heroes. Skills that get better with stars are registered
 * in a loop over the grades, with the grade added to the id and to some of the numbers, while the
 * others have a single version. Effects used in more than one place are built first and passed on
 * by their id.
 */
using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

public sealed partial class HeroSkills
{
    private void Legend()
    {
        // Frosty Tenor.
        Attack(400110, Throw("snowflake", 8, Physical(100)));
        Skill(400120, new("跑调冰雹", "cloud-with-snow", Tag.Control,
            "有{Chance}%的概率唱来一场冰雹，{Duration}秒内每{Interval}秒对范围内的敌人造成{Spell}%攻击力的法术伤害，最后让它们晕眩{Stun}秒"),
            chance: 14,
            Area("cloud-with-snow", Everyone(1.8f), seconds: 3, every: 0.5f, Spell(70), end: Stun(1)));
        // Kept in a variable because two passives use it, the hero's own and the one taught by the
        // bond. The text of 400130 takes its percentage and duration from the numbers given here,
        // so this has to come before that call.
        var encore = New(new DamageCritPassiveSkillConfig { passive_skill_param = Own(PassiveSelectType.Self, Buff(4, Faster(25))) });
        Passive(400130, new("越唱越嗨", "musical-notes", Tag.Speed,
            "每次打出暴击，攻击速度提高{AttackFrequency}%，持续{Duration}秒"),
            encore);
        // A bond has one effect at a time, so the one that teaches this brings the strength of the bond's first layer along.
        Add(new PassiveSkillConfig
        {
            id = EncoreAndStrength,
            name = "越唱越嗨",
            passive_effects = [encore, Lasting(Change(NumericType.AttackPct, 150))],
        });

        // Night Shift.
        Attack(400210, Throw("star", 9, Physical(100)));
        Skill(400220, new("夜宵时间", "bento-box", Tag.MpRecovery,
            "有{Chance}%的概率请身边的伙伴吃夜宵，每位恢复{Count}点魔力"),
            chance: 14,
            Around(Friends(2.8f), New(new SkillEffectMpConfig
            {
                numeric_param = new(),
                fixed_value = 1000 * Say(Count, 12),
                slot_param = new() { slot = UnitSlot.HealthBar, path = "bento-box" },
            })));
        // The enum name is spelled out since the class has a method Attack, which hides the
        // imported field; Add needs the same below. The text shows 8, the row holds 80
        // thousandths.
        Passive(400230, new("通宵达旦", "crescent-moon", Tag.DamageAdd,
            "只要它醒着，全场伙伴的攻击力提高{Attack}%"),
            Aura(HaloTargetType.Hero, NumericType.AttackFinalPct2, 10 * Say(SkillFieldType.Attack, 8)));

        // Gulp.
        Melee(400310, "tooth", Physical(100));
        // Near supplies a ready selector, whose target type is then narrowed to ordinary monsters,
        // so that a boss can't be swallowed. The range comes from Reach instead. The chance is 5%,
        // then 6% at star 5 and 7% at star 9.
        var ordinary = Near(0).Selector;
        ordinary.target_type = SkillTargetType.Monster;
        for (var grade = 0; grade < Grades; grade++)
            Skill(400320 + grade, new("一口闷", "fork-and-knife", Tag.Special,
                "有{Chance}%的概率把一个普通敌人整个吞下去"),
                chance: 5 + grade, new Aim(Reach(400320), ordinary),
                New(new SkillEffectDeadConfig()));
        Passive(400330, new("专啃硬骨头", "meat-on-bone", Tag.DamageAdd,
            "对首领造成的伤害提高{Add}%"),
            OnArrival(Change(NumericType.BossFactorBase, 10 * Say(SkillFieldType.Add, 60))));

        // Blazemane.
        Melee(400410, "paw-prints", Physical(100));
        // Five marks at 8% each make 40% more attack at best, and the ultimate below looks for the
        // same Fire flag.
        Counted(400420, new("越打越火", "fire", Tag.Strength,
            "每攻击{Count}次，点燃一缕鬃毛，每缕让攻击力提高{Attack}%，持续{Duration}秒，最多{Const}缕"),
            attack: 400410, every: 3, Around(Self, Marks(BuffFlag.Fire, "fire", 8, Say(Const, 5), Stronger(8))));
        for (var grade = 0; grade < Grades; grade++)
        {
            // One effect serves both the first roar and its repeats, so they deal the same: 45% at
            // grade 0, 55% at grade 1.
            var roar = Spell(45 + 10 * grade);
            Ultimate(400430 + grade, new("狮吼功", "lion", Tag.damage,
                "一声怒吼，对身边{Count}个敌人造成{Spell}%攻击力的法术伤害。每有一缕燃烧的鬃毛，就再来一次"),
                Around(Near(2.6f, Say(Count, 3)), roar,
                    New(new SkillEffectBuffFlagTimesConfig { use_from = true, flag = BuffFlag.Fire, max = 1, effect = roar })));
        }

        // Thunderdrum.
        Attack(400510, Throw("musical-note", 10, Physical(100)));
        // The text names a positive 40%, while the row needs a loss and so stores -400. Only the
        // damage grows by grade: 150%, 185%, 220%.
        for (var grade = 0; grade < Grades; grade++)
            Skill(400520 + grade, new("捶胸低音炮", "drum", Tag.Break,
                "有{Chance}%的概率擂出一声闷雷，对{Count}个敌人造成{Physical}%攻击力的物理伤害，并让它们的防御降低{Defence}%，持续{Duration}秒"),
                chance: 16,
                Blast("drum", Near(1.5f, Say(Count, 5)),
                    Together(Buff(5, Change(NumericType.DefencePct, -10 * Say(Defence, 40))), Physical(150 + 35 * grade))));
        Passive(400530, new("跟上节拍", "long-drum", Tag.Speed,
            "只要鼓声不停，全场伙伴的攻击速度提高{AttackFrequency}%"),
            Aura(HaloTargetType.Hero, NumericType.AttackFrequencyPct, 10 * Say(AttackFrequency, 6)));
    }
}
