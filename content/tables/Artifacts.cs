/*
 * Builds the tables of the artifacts: what each does at each star, what levels and stars cost, and
 * how often each is found. Write collects the rows from All, adds them and derives the digging
 * pool from them. All calls Artifact once per artifact and Growth once per quality from Green up.
 * Some effects also need skill rows, which Halo and ManaForKills make on the side while All is
 * running. Check reads the loaded tables and reports what does not fit together.
 */
using Zanpari.Model;
using static Zanpari.Model.ArtifactStoredKeyType;

namespace Zanpari.Content;

/// <summary>Finds from the ruins. Each has one effect, which grows with its stars; its level strengthens all heroes a little.</summary>
public sealed class Artifacts() : SkillContent(block: 2)
{
    private const int MaxLevel = 30;
    /// <summary>
    /// Shared by Growth and Artifact, so that each star with a price also has its text and its
    /// effect. Stars count from 0, which makes six rows.
    /// </summary>
    private const int MaxStar = 5;

    protected override void Write()
    {
        // The rows go into an array because they are needed twice, and All must run just once: it
        // adds skills while it makes effects, so a second run would add a skill such as 1703
        // again.
        object[] rows = [.. All()];
        foreach (var row in rows) Add(row);
        // Each ArtifactConfig goes into the pool with its weight from Find. Three green ones bring
        // 600 in all, six blue ones 600, seven purple ones 210 and five orange ones 75; a new
        // artifact shifts these sums.
        foreach (var row in RewardPools.Pool(RewardPools.ArtifactDig, [.. rows.OfType<ArtifactConfig>().Select(Find)])) Add(row);
    }

    /// <summary>
    /// The number function gives what players read; the effect turns it into what the battle
    /// stores. Stored counts are times 1000 and percents times 10, but Coin2Attack takes times 100
    /// and WaveCoinPctMax a plain 20. Artifact 2 reads 0.1 at star 0 and stores 100. A cast to int
    /// or long cuts off fractions before anything is multiplied, so those artifacts need whole
    /// numbers. In artifact 6 the 20 stands both in the effect and in limit and has to be changed
    /// in both.
    /// </summary>
    private IEnumerable<object> All() =>
    [
        .. Artifact(1, QualityType.Green, "honey-pot", "打嗝蜂蜜罐", "每打一个嗝，就吐出几颗幻晶球",
            "每波开始时，多获得{0}颗幻晶球", star => 2 + star, coins => [Stored(WaveCoin, coins * 1000)]),
        .. Artifact(2, QualityType.Green, "wind-chime", "尖叫风铃", "怪物一倒下，它就兴奋得叮当响",
            "每击败一只怪物，多获得{0}颗幻晶球", star => 0.1f * (star + 1), coins => [Stored(KillingCoin, coins * 1000)]),
        .. Artifact(3, QualityType.Blue, "four-leaf-clover", "四叶草书签", "夹在召唤书里，翻到哪页都是好运",
            "召唤时，稀有精灵的权重提高{0}%", star => 5 + 3 * star, percent => [Stored(SummonRare, percent * 10)]),
        .. Artifact(4, QualityType.Blue, "compass", "许愿罗盘", "指针永远指着你最想要的那个方向",
            "稀有祈愿的成功率提高{0}%", star => 2 + star, percent => [Stored(GambleRare, percent * 10)]),
        .. Artifact(5, QualityType.Blue, "alembic", "咕嘟烧瓶", "精灵闻一口，招式就停不下来",
            "精灵释放技能的概率提高{0}%", star => 1 + 0.5f * star, percent => [Stored(SkillChance, percent * 10)], raises: SkillFieldType.Chance),
        .. Artifact(6, QualityType.Purple, "pig", "贪吃小猪罐", "喂它越多，它吐得越多",
            "每波开始时，获得持有幻晶球{0}%的利息，最多{1}颗", star => 2 + star,
            percent => [Stored(WaveCoinPct, percent * 10), Stored(WaveCoinPctMax, 20)], limit: 20),
        .. Artifact(7, QualityType.Purple, "tent", "塞不满的帐篷", "外面看着小，里面能躺下一支怪物大军",
            "场上能容纳的怪物增加{0}只", star => 2 + star, monsters => [Stored(MonsterCount, monsters * 1000)]),
        .. Artifact(8, QualityType.Purple, "long-drum", "咚咚战鼓", "把晕头转向的怪物敲得更晕",
            "对晕眩的怪物造成的伤害提高{0}%", star => 10 + 5 * star, percent => [Stored(StunFactor, percent * 10)]),
        .. Artifact(9, QualityType.Purple, "scroll", "唠叨的任务簿", "完成一件事，它就夸你一遍，还给零花钱",
            "每完成一个战斗任务，获得{0}颗幽光石", star => 1 + star,
            chips => [new Artifact_InGameMoney_Param(new InGameChipParam(chips), 0)], ArtifactEffectTiming.MissionComplete),
        .. Artifact(10, QualityType.Orange, "magic-wand", "后悔魔杖", "愿望落空时轻轻一挥",
            "祈愿失败时，有{0}%的概率得到低一档的精灵", star => 10 + 6 * star, percent => [Stored(GambleBaodi, percent * 10)]),
        .. Artifact(11, QualityType.Orange, "paper-crown", "孩子王的王冠", "戴上它，精灵们都想跟你出门",
            "精灵数量上限增加{0}只", star => 1 + star, heroes => [Stored(HeroCount, heroes * 1000)]),
        .. Artifact(12, QualityType.Orange, "golden-dragon", "守财龙的心", "钱袋越鼓，心跳越响",
            "每持有100颗幻晶球，精灵的攻击力提高{0}%", star => 1 + 0.5f * star, percent => [Stored(Coin2Attack, percent * 100)]),

        .. Artifact(13, QualityType.Blue, "running-shoe", "停不下来的跑鞋", "鞋带系得越紧，跑得越快",
            "上场的精灵，攻击速度提高{0}%", star => 4 + 2 * star,
            percent => [new Artifact_SkillEffect_Param(Change(NumericType.AttackFrequencyPct, (long)percent * 10), 0)],
            ArtifactEffectTiming.UnitCreate, ArtifactSelectType.SelfHero),
        .. Artifact(14, QualityType.Green, "shopping-cart", "讨价还价的小推车", "它总能多要回来一点",
            "每卖出一只精灵，多获得{0}颗幻晶球", star => 2 + star,
            coins => [new Artifact_InGameMoney_Param(new InGameCoinParam((int)coins), 0)], ArtifactEffectTiming.Sell),
        .. Artifact(15, QualityType.Blue, "hourglass-not-done", "慢热的沙漏", "沙子漏得越久，大家越起劲",
            "每过一波，精灵释放技能的概率提高{0}%", star => (1 + star) / 10f,
            percent => [Stored(SkillChance, percent * 10)], ArtifactEffectTiming.Wave),
        .. Artifact(16, QualityType.Purple, "receipt", "皱巴巴的小票", "愿望没实现，凭票退款",
            "祈愿失败时，退还{0}%的花费", star => 15 + 5 * star,
            percent => [new Artifact_GambleRestore_Param((int)percent * 10, 0)], ArtifactEffectTiming.Gamble),
        .. Artifact(17, QualityType.Purple, "lollipop", "吃不完的棒棒糖", "打赢了才能舔一口",
            "精灵每击败一个敌人，恢复{0}点魔力", star => 3 + star,
            mana => [new Artifact_PassiveSkill_Param(ManaForKills((int)mana), 0)],
            ArtifactEffectTiming.UnitCreate, ArtifactSelectType.SelfHero),
        .. Artifact(18, QualityType.Orange, "proud-crystal-ball", "爱炫耀的水晶球", "它见不得法术平平淡淡",
            "法术也能暴击，法术暴击的伤害再提高{0}%", star => 10 + 10 * star,
            percent => [Stored(SpellCritFactor, percent * 10)]),
        .. Artifact(19, QualityType.Purple, "postal-horn", "传说号角", "大人物听见了，偶尔也会来看看",
            "召唤时，传说精灵的权重提高{0}%", star => 10 + 6 * star, percent => [Stored(SummonLegend, percent * 10)]),
        .. Artifact(20, QualityType.Orange, "bottled-star", "瓶装流星", "随时都能对着它许愿",
            "传说祈愿的成功率提高{0}%", star => 1 + star, percent => [Stored(GambleLegend, percent * 10)]),
        .. Artifact(21, QualityType.Blue, "banana", "万年香蕉皮", "怪物们都走得小心翼翼",
            "所有怪物的移动速度降低{0}%", star => 2 + star,
            percent => [new Artifact_HaloEffect_Param(Halo(HaloTargetType.Monster, NumericType.MoveSpeedPct, -10 * (long)percent), 0)]),

        .. Enum.GetValues<QualityType>().Where(quality => quality >= QualityType.Green).SelectMany(Growth),
    ];

    /// <summary>
    /// Reads through the category instances, not from the rows made here, so the tables must be
    /// loaded before. It yields one message for each mismatch it finds, and none when all fits.
    /// </summary>
    public override IEnumerable<string> Check()
    {
        var levels = ArtifactLevelUpgradeConfigCategory.Instance;
        var stars = ArtifactStarLevelUpgradeConfigCategory.Instance;
        var texts = ArtifactStarLevelConfigCategory.Instance;
        var effects = ArtifactBattleConfigCategory.Instance;

        foreach (var (id, artifact) in ArtifactConfigCategory.Instance.GetAll())
        {
            if (levels.Get(1, artifact.quality) == null) yield return $"artifact {id} has no level";
            // Star 0 has no star below it to compare with, and the ?. lets that null differ from
            // its text. From star 1 on, equal texts mean that players see no growth. A missing row
            // is reported and not compared.
            for (var star = 0; star <= stars.GetQualityMaxStarLevel(artifact.quality); star++)
                if (texts.Get(id, star) == null || effects.Get(id, star) == null)
                    yield return $"artifact {id} lacks its text or its effect at star {star}";
                else if (texts.Get(id, star)!.show_desc == texts.Get(id, star - 1)?.show_desc)
                    yield return $"artifact {id} gains nothing by star {star}";
        }

        foreach (var shown in levels.GetAll().Values)
        {
            var real = ArtifactBattleQualityConfigCategory.Instance.Get(shown.quality, shown.level);
            // If the battle's row is missing, both values on the left are null and differ too, so
            // the same test reports a gap.
            if ((real?.numeric_key, real?.numeric_value) != (NumericType.AttackBasePct, shown.attack_addon))
                yield return $"{shown.quality} artifacts of level {shown.level} fight with another attack than players read";
        }

        // Looks for two opposite mistakes: acting on each new unit without selecting whose, and
        // needing a unit at a time that has none. NeedsUnit answers true for kinds it does not
        // list, so a passive skill outside UnitCreate is reported.
        foreach (var row in effects.GetAll().Values)
            if (row.timing == ArtifactEffectTiming.UnitCreate && row.select == ArtifactSelectType.None)
                yield return $"artifact {row.id} acts on monsters too at star {row.star}";
            else if (row.timing != ArtifactEffectTiming.UnitCreate && row.param.Any(NeedsUnit))
                yield return $"artifact {row.id} acts on a unit at star {row.star}, but {row.timing} has none";
    }

    /// <summary>Whether it acts on a unit or tests one.</summary>
    private static bool NeedsUnit(AArtifactParam param) => param switch
    {
        Artifact_HaloEffect_Param halo => halo.condition != 0,
        Artifact_InGameMoney_Param money => money.condition != 0,
        Artifact_GambleRestore_Param refund => refund.condition != 0,
        Artifact_StoredKV_Param => false,
        _ => true,
    };

    /// <summary>The levels and stars of all artifacts of a quality.</summary>
    private static IEnumerable<object> Growth(QualityType quality)
    {
        var grade = (int)quality;
        for (var level = 1; level <= MaxLevel; level++)
        {
            // One number goes into both rows, so that players read what the battle uses. With a
            // grade of 3, level 30 gives 90 and costs 3 * 65 = 195 dust.
            var attack = grade * level;
            yield return new ArtifactLevelUpgradeConfig
            {
                level = level,
                quality = quality,
                cost = [Item(Goods.ArtifactDust, grade * (5 + 2 * level))],
                attack_addon = attack,
            };
            yield return new ArtifactBattleQualityConfig
            {
                quality = quality,
                level = level,
                numeric_key = NumericType.AttackBasePct,
                numeric_value = attack,
            };
        }
        // The price grows with the star: the row of star 0 asks 500 coins times the grade, that of
        // star 5 asks 3000 times the grade.
        for (var star = 0; star <= MaxStar; star++)
            yield return new ArtifactStarLevelUpgradeConfig
            {
                star_level = star,
                quality = quality,
                levelup_self = star + 1,
                levelup_money = Coins(500L * grade * (star + 1)),
            };
    }

    /// <param name="number">What players read at a star, and what the effect is made of.</param>
    /// <param name="limit">A second number in the text.</param>
    /// <param name="raises">What grows by the number in the texts of skills.</param>
    private static IEnumerable<object> Artifact(
        int id, QualityType quality, string icon, string name, string comment,
        string desc, Func<int, float> number, Func<float, AArtifactParam[]> effect,
        ArtifactEffectTiming timing = ArtifactEffectTiming.Init, ArtifactSelectType select = ArtifactSelectType.None,
        float limit = 0, SkillFieldType raises = SkillFieldType.None)
    {
        yield return new ArtifactConfig
        {
            id = id,
            quality = quality,
            icon = icon,
            _name_key = name,
            _comment_key = comment,
            max_star_level_replace = Item(Goods.ArtifactDust, 20 * (int)quality),
        };
        // Text and effect both come from number(star), so they cannot drift apart. It is called
        // twice per star and has to give the same answer both times.
        for (var star = 0; star <= MaxStar; star++)
        {
            yield return new ArtifactStarLevelConfig
            {
                aid = id,
                star_level = star,
                _desc_key = desc,
                skill_field = raises == SkillFieldType.None ? [] : [raises],
                value0 = number(star),
                value1 = limit,
            };
            // The effect is made anew for each star, and with it the skill rows it needs: artifact
            // 21 gets six halos, for the values 2 to 7.
            yield return new ArtifactBattleConfig { id = id, star = star, timing = timing, select = select, param = effect(number(star)) };
        }
    }

    /// <summary>
    /// Rounds before the cast, since a cast alone cuts off: a float product meant to be 300 may lie
    /// a little below it and would become 299.
    /// </summary>
    private static Artifact_StoredKV_Param Stored(ArtifactStoredKeyType key, float value) => new(key, (long)MathF.Round(value));

    private int Halo(HaloTargetType target, NumericType component, long value) =>
        New(new SkillEffectHaloConfig { target_type = target, numeric_type = component, value = value });

    /// <summary>A passive skill that belongs to no hero, so its id lies below theirs.</summary>
    private int ManaForKills(int mana)
    {
        // Built from the inside out, as each row needs the id of the one before: effect, trigger,
        // skill. The skill's own id comes from the mana, so artifact 17 gets 1703 to 1708; another
        // artifact with the same mana would add the same id again.
        var effect = New(new SkillEffectMpConfig { numeric_param = new(), fixed_value = 1000 * mana });
        var trigger = New(new DeadPassiveSkillConfig { passive_skill_param = Own(PassiveSelectType.Self, effect) });
        Add(new PassiveSkillConfig { id = 1700 + mana, name = "", passive_effects = [trigger] });
        return 1700 + mana;
    }

    /// <summary>The precious ones are rarely found.</summary>
    private static (int, ThingParam) Find(ArtifactConfig artifact) =>
        (artifact.quality switch { QualityType.Green => 200, QualityType.Blue => 100, QualityType.Purple => 30, _ => 15 },
            new ThingArtifactParam(artifact.id, 1));
}
