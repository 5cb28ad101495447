/*
 * Generates 35 talents, seven in each of five rounds, and one halo that the last armour curse
 * points to. Each talent is a pair of rows under one id: what players see and what happens in
 * battle. Talent joins the two, while Heroes, Monsters, Halo and Stored build the battle half.
 * Check then asks whether each effect suits the group it was put in.
 */
using Zanpari.Model;
using static Zanpari.Model.TalentViewType;

namespace Zanpari.Content;

/// <summary>The trainer's talents: rounds of the same seven, stronger and dearer each time.</summary>
public sealed class Talents : TableContent
{
    /// <summary>
    /// Besides the number of talents, this sets which curse becomes the halo and how strong the
    /// halo is.
    /// </summary>
    private const int Rounds = 5;
    private const int PerRound = 7;

    /// <summary>The last curse on armour is a halo, so it reaches the partner's monsters too.</summary>
    private const int Rust = 10903001;

    /// <summary>
    /// Display and effect use different scales that must be kept in step: flat attack and defence
    /// are stored times 1000, percentages times 10, and the two limits as 1000 for one more. In
    /// round 3 the first talent shows 15 attack and stores 15000. The cast gives the list a type,
    /// which it can't have by itself in a lambda. The halo is appended once, after all rounds, with
    /// the -5000 that the fifth curse promises as -5.
    /// </summary>
    public override IEnumerable<object> Rows() => Enumerable.Range(1, Rounds).SelectMany(round => (object[])
    [
        .. Talent(round, 1, "crossed-swords", "利爪", Text($"精灵的攻击力+{5 * round}", $"Your sprites gain {5 * round} attack"),
            SpriteAttack, 5 * round, Heroes(NumericType.AttackBaseAdd, 5000 * round)),
        .. Talent(round, 2, "shield", "锈甲咒", Text($"怪物的防御力-{round}", $"Monsters lose {round} defence"),
            MonsterDefend, -round, round < Rounds ? Monsters(NumericType.DefenceBaseAdd, -1000 * round) : Halo(Rust)),
        .. Talent(round, 3, "collision", "正中红心",
            Text($"精灵的物理暴击伤害+{2 * round}%", $"{2 * round}% more physical crit damage for your sprites"),
            SpriteCritDamage, 2 * round, Heroes(NumericType.PhysicalCritGrowthBaseAdd, 20 * round)),
        .. Talent(round, 4, "castle", "加高的围栏", "场上能多容纳一只怪物",
            MaxMonster, 1, Stored(ArtifactStoredKeyType.MonsterCount, 1000)),
        .. Talent(round, 5, "stopwatch", "晨跑", Text($"精灵的攻击速度+{round}%", $"Your sprites attack {round}% faster"),
            SpriteAttackSpeed, round, Heroes(NumericType.AttackFrequencyPct, 10 * round)),
        .. Talent(round, 6, "flexed-biceps", "加练一小时", Text($"精灵的攻击力+{round}%", $"{round}% more attack for your sprites"),
            SpriteAttackPercent, round, Heroes(NumericType.AttackPct, 10 * round)),
        .. Talent(round, 7, "paw-prints", "多带一个朋友", "可以多上场一只精灵",
            MaxSprite, 1, Stored(ArtifactStoredKeyType.HeroCount, 1000)),
    ]).Append(new SkillEffectHaloConfig
    {
        id = Rust,
        target_type = HaloTargetType.Monster,
        numeric_type = NumericType.DefenceBaseAdd,
        value = -1000 * Rounds,
    });

    public override IEnumerable<string> Check()
    {
        foreach (var row in TalentBattleConfigCategory.Instance.GetAll().Values)
            if (!Fits(row.group_type, row.param))
                yield return $"talent {row.id}: {row.group_type} has no use for its effect";
    }

    /// <summary>
    /// Numeric effects must be of a type that works on the side their group names. The other two
    /// groups only need the matching kind of parameter. Any other pairing fails, so a new group is
    /// reported until it gets an arm here.
    /// </summary>
    private static bool Fits(TalentParamType group, ATalentParam param) => (group, param) switch
    {
        (TalentParamType.NumericPlayer, Talent_Numeric_Param numeric) => numeric.type.OnHeroes(),
        (TalentParamType.NumericMonster, Talent_Numeric_Param numeric) => numeric.type.OnMonsters(),
        (TalentParamType.Halo, Talent_Halo_Param) or (TalentParamType.KeyValue, Talent_ArtifactKV_Param) => true,
        _ => false,
    };

    /// <summary>A talent as players see it, and what it does in battle.</summary>
    private static object[] Talent(
        int round, int place, string icon, string name, string desc, TalentViewType line, float add, TalentBattleConfig effect)
    {
        // Numbers run through the rounds without gaps: round 2, place 3 is talent 10. The id is
        // written into the effect that was passed in, so each call needs an effect object of its
        // own. The price follows the id too, from 5 parts and 200 coins for the first talent to
        // 175 parts and 7000 coins for the last.
        var id = effect.id = (round - 1) * PerRound + place;
        return
        [
            new TalentConfig
            {
                id = id,
                _name_key = name,
                _desc_key = desc,
                icon = icon,
                big_icon = place == PerRound,
                activate_consume = [Money(MoneyType.TalentPart, 5 * id), Coins(200L * id)],
                value_type = line,
                value_add = add,
            },
            effect,
        ];
    }

    private static TalentBattleConfig Heroes(NumericType type, long value) =>
        new() { group_type = TalentParamType.NumericPlayer, param = new Talent_Numeric_Param(type, value) };

    private static TalentBattleConfig Monsters(NumericType type, long value) =>
        new() { group_type = TalentParamType.NumericMonster, param = new Talent_Numeric_Param(type, value) };

    private static TalentBattleConfig Halo(int id) => new() { group_type = TalentParamType.Halo, param = new Talent_Halo_Param(id) };

    private static TalentBattleConfig Stored(ArtifactStoredKeyType key, long value) =>
        new() { group_type = TalentParamType.KeyValue, param = new Talent_ArtifactKV_Param(key, value) };
}
