/*
 * Writes the skills of heroes 2001 to 2006: a basic attack and one more skill for each. There is
 * no loop over Grades, so these skills have grade 0 alone and fixed numbers. Five of the second
 * skills are cast by chance, while Tingle's is a passive that follows its basic attacks. Effects
 * or params that are used twice or still need a change are built first, in a local, and then
 * handed to the call that writes the group.
 */
using Zanpari.Model;
using static Zanpari.Model.SkillFieldType;
using Tag = Zanpari.Model.BattleUnitSkillFeature;

namespace Zanpari.Content;

public sealed partial class HeroSkills
{
    /// <summary>
    /// The ids end in 0, so HeroSkills.Group(2001, 2) finds 200120, but Group(2001, 2, 1) gives 0.
    /// </summary>
    private void Uncommon()
    {
        // Bubblefin.
        Attack(200110, Throw("droplet", 9, Physical(100)));
        Skill(200120, new("粘粘泡泡", "bubbles", Tag.Slow,
            "有{Chance}%的概率吐出一个粘粘的大泡泡，造成{Physical}%攻击力的物理伤害，让敌人减速{Slow}%，持续{Duration}秒"),
            chance: 18,
            Throw("bubbles", 6, Physical(180), Buff(3, Slow(30))));

        // Flipside.
        Attack(200210, Throw("crescent-moon", 9, Physical(100)));
        // The change is negative because it lowers defence: 30% is kept as -300. It is listed
        // before the damage, so that the song can already profit from it.
        Skill(200220, new("倒着唱歌", "musical-note", Tag.Break,
            "有{Chance}%的概率倒着唱一首歌，身边的敌人受到{Spell}%攻击力的法术伤害，防御降低{Defence}%，持续{Duration}秒"),
            chance: 16,
            Around(Everyone(2.4f), Buff(5, Change(NumericType.DefencePct, -10 * Say(Defence, 30))), Spell(50)));

        // Hugsy.
        Attack(200310, Throw("sewing-needle", 12, Physical(100)));
        // Layers of one buff, not separate ones as in Burn: five thorns hurt for 5 * 35 = 175% a
        // second.
        Skill(200320, new("抱抱留念", "cactus", Tag.damage,
            "有{Chance}%的概率在敌人身上留下一根刺，每秒造成{Spell}%攻击力的法术伤害，持续{Duration}秒，最多{Count}根"),
            chance: 30,
            Throw("cactus", 10, New(new SkillEffectBuffOverlayConfig
            {
                buff_param = new() { duration = Frames(Duration, 5), interval = Frames(1), duration_buff = Spell(35) },
                max_layers = Say(Count, 5),
                slot_param = new() { slot = UnitSlot.Strike, path = "sewing-needle" },
            })));

        // Fizzle.
        Attack(200410, Throw("fire", 10, Physical(100)));
        // Built once because it serves as both end_buff and dead_buff: the same blast follows
        // whether the time runs out or the enemy falls first.
        var bang = Blast("fireworks", Near(1.3f, Say(Count, 4)), Spell(130));
        Skill(200420, new("送你个爆竹", "firecracker", Tag.damage,
            "有{Chance}%的概率塞给敌人一个爆竹。{Duration}秒后，或者敌人倒下时，它会炸到{Count}个敌人，造成{Spell}%攻击力的法术伤害"),
            chance: 16,
            Throw("firecracker", 8, New(new SkillEffectBuffIndependentConfig
            {
                buff_param = new() { duration = Frames(Duration, 2), end_buff = bang, dead_buff = bang },
                slot_param = new() { slot = UnitSlot.HealthBar, path = "firecracker" },
            })));

        // Boomer.
        Melee(200510, "boxing-glove", Physical(100));
        // Near(3) replaces the default aim, as this hero's own reach is just 1.9. With a
        // trigger_count of 1, an enemy isn't hurt again on the way back.
        Skill(200520, new("去去就回", "boomerang", Tag.damage,
            "有{Chance}%的概率扔出回旋镖，碰到的敌人受到{Physical}%攻击力的物理伤害"),
            chance: 16, Near(3),
            New(new SkillEffectFlyBackAOEConfig
            {
                speed = 7000,
                interval = 3,
                stay = 4,
                range = 0.9f,
                selector = Everyone(0.9f).Selector,
                duration_effect = new() { effect_id = Physical(90), trigger_count = 1 },
                path = "boomerang",
            }));

        // Tingle.
        Attack(200610, Throw("high-voltage", 10, Spell(100)));
        var tingle = Own(PassiveSelectType.ForceTo, Stun(0.6f));
        // The player reads 15, while the row holds 10 * 15 - 1 = 149. It has to be set before
        // After takes the param.
        tingle.condition = new() { use_from = true, condition = New(new RandomConditionConfig { chance = 10 * Say(Const, 15) - 1 }) };
        // The text says {Const} and not {Chance}, because HeroSkills.Check reports a passive skill
        // that tells its Chance.
        Passive(200620, new("有点麻", "dizzy", Tag.Control,
            "每次攻击都有{Const}%的概率把敌人电麻，晕眩{Stun}秒"),
            After(SkillSlot.Normal, tingle));
    }
}
