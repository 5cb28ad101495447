/*
 * Builds the rows for hero skins: their looks, their attack bonus, their price and the pictures
 * they swap in battle. Rows lists the skins through Skin, or through ForSale, which adds a shop
 * row to what Skin returns. The hero is read from the skin's id, and the quality sets the bonus as
 * well as the price. Skin asks ByChance which second skills come by chance, so the skins depend on
 * the hero skills and follow when a skill's chance is added or taken away.
 */
using Zanpari.Model;
using static Zanpari.Model.QualityType;

namespace Zanpari.Content;

/// <summary>Other looks for heroes. A skin's id is the hero's id and a number.</summary>
public sealed class Skins : TableContent
{
    /// <summary>
    /// Runs the hero skills once for this class, on an instance of its own, only to learn which
    /// active skills have a chance above 0. The rows themselves are thrown away. Passive skills
    /// have another row type and so don't get in.
    /// </summary>
    private static readonly HashSet<int> ByChance =
        [.. new HeroSkills().Rows().OfType<SkillConfig>().Where(skill => skill.chance > 0).Select(skill => skill.id)];

    /// <summary>
    /// The last two digits of an id number the skin and the rest is the hero, so 300701 is skin 01
    /// of hero 3007. The first three skins go through Skin directly and get no ShopHeroSkinConfig.
    /// The effect rows name their skin by id, so they have to change along with it. The last rows
    /// cover the qualities 1 to 5, with a repeat of 20, 40, 60, 80 and 100.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        .. Skin(300701, Purple, "racer-mouse", "赛车手", "引擎一响，跑得比闪电还快", "When the engine roars, it outruns its own lightning"),
        .. Skin(501601, Orange, "peacock", "孔雀舞王", "舞池的灯光全打在它身上", "Every light on the dance floor is on it"),
        .. Skin(501501, Orange, "nest-with-eggs", Text("彩蛋", "Painted Egg"),
            "谁也不知道里面是什么颜色", "Nobody knows what colour it is inside", child: (5115, "painted-dragon")),

        .. ForSale(100101, Green, "four-leaf-clover", Text("幸运草", "Lucky Clover"),
            "多长了一片叶子，运气好得不得了", "It grew one more leaf, and nothing has gone wrong since"),
        .. ForSale(100201, Green, "chestnut", Text("糖炒栗子", "Roast Chestnut"),
            "刺脱掉了，脾气还在", "The spines came off. The temper didn't."),
        .. ForSale(100301, Green, "rooster", Text("起床号", "Early Riser"),
            "长大以后，太阳也得听它的", "Now even the sun gets up when it says so"),
        .. ForSale(100401, Green, "shrimp", Text("弯弯虾", "Shrimpy"),
            "钳子变小了，可还是不松手", "Smaller claws, and it still won't let go"),
        .. ForSale(100501, Green, "butterfly", Text("花蝴蝶", "Day Off"),
            "一年只休一天假，当然要穿得漂亮", "One holiday a year is worth dressing up for"),
        .. ForSale(100601, Green, "cupcake", Text("纸杯蛋糕", "Cupcake"),
            "睡得太香，被人挤上了奶油", "It slept so soundly that somebody iced it"),
        .. ForSale(200101, Green, "fish", Text("深海蓝", "Deep Blue"),
            "潜得太深，连条纹都洗掉了", "It dived so deep that its stripes washed off"),
        .. ForSale(200201, Green, "jack-o-lantern", Text("南瓜灯", "Pumpkin Head"),
            "躲进南瓜里，照样倒着睡", "It still sleeps upside down in there"),
        .. ForSale(200301, Green, "pineapple", Text("甜菠萝", "Pineapple"),
            "还是扎人，不过闻起来甜多了", "Still prickly, but it smells much sweeter"),
        .. ForSale(200401, Green, "firecracker", Text("大爆竹", "Big Bang"),
            "今年它决定亲自上场", "This year it goes off in person"),
        .. ForSale(200501, Green, "rabbit", Text("拳击兔", "Boxing Bunny"),
            "降了一个量级，跳得更高了", "One weight class down, twice the bounce"),
        .. ForSale(200601, Green, "light-bulb", Text("小夜灯", "Night Light"),
            "没有脑子，却总有好主意", "No brain, yet full of bright ideas"),
        .. ForSale(300101, Blue, "hot-pepper", Text("魔鬼椒", "Red Hot"),
            "吃了太多辣椒，终于变成了一根", "You are what you eat"),
        .. ForSale(300201, Blue, "koala", Text("瞌睡考拉", "Koala"),
            "黑眼圈终于睡没了", "It finally slept off the rings around its eyes"),
        .. ForSale(300301, Blue, "spouting-whale", Text("大喷泉", "Fountain"),
            "换了个大号的水箱", "It got itself a bigger tank"),
        .. ForSale(300501, Blue, "black-cat", Text("夜班黑猫", "Midnight Paw"),
            "白天招财，晚上数钱", "It beckons money by day and counts it by night"),
        .. ForSale(300601, Blue, "llama", Text("长脖子", "Long Neck"),
            "站得高，才数得清", "All the better to count you with"),
        .. ForSale(400101, Purple, "snowman-without-snow", Text("晴天雪人", "Fair Weather"),
            "雪停了，歌可没停", "The snow has stopped. The singing hasn't."),
        .. ForSale(400201, Purple, "parrot", Text("早起鹦鹉", "Morning Shift"),
            "第一次上早班，话特别多", "Its first day shift, and it won't stop talking"),
        .. ForSale(400301, Purple, "shark", Text("大白牙", "Pearly Whites"),
            "新牙医给它装了三排牙", "The new dentist fitted three rows"),
        .. ForSale(400401, Purple, "tiger-face", Text("烧焦的条纹", "Scorch Stripes"),
            "鬃毛烧光了，只剩下几道印子", "The mane burnt off and left its marks"),
        .. ForSale(400501, Purple, "orangutan", Text("摇滚红毛", "Rock Star"),
            "染了头发，鼓也敲得更响了", "New hair, louder drums"),
        .. ForSale(500101, Orange, "hippopotamus", Text("泥浆浴", "Mud Bath"),
            "泡得太舒服，把鼻子忘在了池子里", "So relaxed it left its trunk in the pool"),
        .. ForSale(500201, Orange, "balloon", Text("生日气球", "Party Balloon"),
            "这一次，它是高兴得鼓起来的", "For once it swells with joy"),
        .. ForSale(500301, Orange, "unicorn", Text("独角传说", "Fairy Tale"),
            "松鼠们搬进了同一只角里", "The squirrels all moved into one horn"),
        .. ForSale(500601, Orange, "ninja", Text("蒙面高手", "Masked Master"),
            "谁也认不出它，直到它呱了一声", "Nobody knows who it is, until it says ribbit"),
        .. ForSale(500701, Orange, "flamingo", Text("粉红舞裙", "Pink Tutu"),
            "一只脚也能跳完整场", "She dances the whole show on one leg"),
        .. ForSale(500901, Orange, "teddy-bear", Text("球队吉祥物", "Team Mascot"),
            "软绵绵的，挥起棒来可不软", "Soft all over, except for its swing"),
        .. ForSale(501101, Orange, "flexed-biceps", Text("健身成果", "Arm Day"),
            "谁说它手短？", "Who said its arms were short?"),
        .. ForSale(501201, Orange, "seal", Text("圆滚滚", "After Dinner"),
            "保管的鱼去哪儿了？她也不知道", "She has no idea where your fish went"),
        .. ForSale(501301, Orange, "hamster", Text("跑轮冠军", "Wheel Champion"),
            "整座城的灯，都是它跑出来的", "It runs, and the whole town has light"),

        new HeroSkinEffectConfig { from_path = "high-voltage", skin = 300701, to_path = "dashing-away" },
        new HeroSkinEffectConfig { from_path = "fire", skin = 501601, to_path = "sparkles" },

        .. Enumerable.Range(1, 5).Select(quality => new HeroSkinQualityConfig { quality = (QualityType)quality, repeat = 20 * quality }),
    ];

    /// <summary>The shop has it for the skins' own currency.</summary>
    private static IEnumerable<object> ForSale(int id, QualityType quality, string drawing, string name, string desc, string english) =>
    [
        .. Skin(id, quality, drawing, name, desc, english),
        new ShopHeroSkinConfig { id = id, skin_id = id, param = new HeroSkinBuyParam_SkinCurrency { count = 25 * (int)quality } },
    ];

    /// <summary>
    /// Whoever owns it has a stronger hero. Worn, it makes the second skill likelier, if that comes by chance, and that of the hero's
    /// grown-up form.
    /// </summary>
    private static IEnumerable<object> Skin(
        int id, QualityType quality, string drawing, string name, string desc, string english,
        (int Hero, string Drawing)? child = null)
    {
        // The bonus is one less than the quality's number, so number 3 gives 2%, except that
        // orange is set to 5%. A quality with number 1 would give 0%.
        var percent = quality == Orange ? 5 : (int)quality - 1;
        // The bonus of a skin with a grown-up form is told as lasting until the hero grows up. The
        // phrase stands before the bonus in Chinese and after it in English, hence two strings,
        // each with its own comma or space. Without a child both are empty and the text reads on
        // unbroken.
        var (until, untilEnglish) = child == null ? ("", "") : ("长大之前，", " until it grows up");
        // Both rows share the skin's id: the first is how it looks and reads, the second is what
        // it does in battle. The battle value is ten times the percentage, so 5% is filed as 50.
        // Text and value come from the same number and can't drift apart.
        return
        [
            new HeroSkinConfig
            {
                // Without a child, Skill is asked for hero 0. Zeros are filtered out before
                // ToDictionary, which throws on a repeated key: two heroes without a skill by
                // chance would both give 0. What is left gets 5 each, and the dictionary may well
                // be empty. The pattern on child doesn't match null, so a skin without a grown-up
                // form gets no second suit.
                id = id,
                hero_cid = id / 100,
                _name_key = name,
                quality = quality,
                icon = drawing,
                gain = new LinkTypeParam_Shop(ShopLinkParamType.None, LinkType.Shop),
                _collect_desc_key = Text(
                    $"{desc}<br><color=#2f8a3c>拥有即生效：{until}攻击力提高{percent}%</color>",
                    $"{english}<br><color=#2f8a3c>When owned: {percent}% more attack{untilEnglish}</color>"),
                bg = $"stage.{(int)quality}",
                skills_chance =
                    new[] { Skill(id / 100), Skill(child?.Hero ?? 0) }.Where(skill => skill != 0).ToDictionary(skill => skill, _ => 5),
                oneself = Suit(id / 100, drawing),
                child = child is var (hero, grown) ? Suit(hero, grown) : null,
            },
            new HeroSkinBattleConfig { id = id, type = NumericType.AttackPct, value = 10 * percent },
        ];

        // Gives the id of the hero's second skill if it is in ByChance, or else 0, which the
        // callers take as none. The set hands back the id it was asked for, so the lookup is at
        // once the test and the result.
        static int Skill(int hero) => ByChance.TryGetValue(HeroSkills.Group(hero, 2), out var skill) ? skill : 0;

        // One suit for one form of the hero, so a skin with a child calls it twice, each time with
        // that form's own drawing. The drawing serves as avatar, prefab and skill icon alike. If
        // the second skill doesn't come by chance, the skill id is 0 and no field is listed,
        // though value_add and the text are filed all the same. The 5 is the one given in
        // skills_chance, so change both together, or the suit will tell another number than the
        // skin grants.
        HeroSkinSuitParam Suit(int hero, string drawing) => new()
        {
            avatar_path = drawing,
            prefab_path = drawing,
            skill_root_id = Skill(hero),
            skill_icon = drawing,
            skill_field = Skill(hero) == 0 ? [] : [SkillFieldType.Chance],
            value_add = 5,
            _skill_desc_key = "换上新衣，技能来得更勤快",
            _suffix_desc_key = "",
        };
    }
}
