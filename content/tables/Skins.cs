using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>Other looks for heroes. A skin's id is the hero's id and a number.</summary>
public sealed class Skins : TableContent
{
    public override IEnumerable<object> Rows() =>
    [
        .. Skin(300701, "赛车手", "racing-car", QualityType.Purple, "引擎一响，跑得比闪电还快", attack: 30, "rat"),
        .. Skin(501601, "孔雀舞王", "mirror-ball", QualityType.Orange, "舞池的灯光全打在它身上", attack: 50, "peacock"),
        .. Skin(501501, "彩蛋", "wrapped-gift", QualityType.Orange, "谁也不知道里面是什么颜色", attack: 50, "nest-with-eggs", child: "sauropod"),

        new HeroSkinEffectConfig { from_path = "high-voltage", skin = 300701, to_path = "dashing-away" },
        new HeroSkinEffectConfig { from_path = "fire", skin = 501601, to_path = "sparkles" },

        .. Enumerable.Range(1, 5).Select(quality => new HeroSkinQualityConfig { quality = (QualityType)quality, repeat = 20 * quality }),
    ];

    /// <summary>Whoever owns it has a stronger hero. On a hero that wears it, the second skill comes more often.</summary>
    private static IEnumerable<object> Skin(
        int id, string name, string icon, QualityType quality, string desc, long attack, string drawing, string? child = null)
    {
        var skill = HeroSkills.Group(id / 100, 2);
        return
        [
            new HeroSkinConfig
            {
                id = id,
                hero_cid = id / 100,
                _name_key = name,
                quality = quality,
                icon = icon,
                gain = new LinkTypeParam_Shop(ShopLinkParamType.Daily, LinkType.Shop),
                _collect_desc_key = desc,
                bg = "page.dusk",
                skills_chance = skill == 0 ? [] : new() { [skill] = 5 },
                oneself = Suit(drawing),
                child = child == null ? null : Suit(child),
            },
            new HeroSkinBattleConfig { id = id, type = NumericType.AttackPct, value = attack },
        ];

        HeroSkinSuitParam Suit(string drawing) => new()
        {
            avatar_path = drawing,
            prefab_path = drawing,
            skill_root_id = skill,
            skill_icon = icon,
            skill_field = [SkillFieldType.Chance],
            value_add = 5,
            _skill_desc_key = "换上新衣，技能来得更勤快",
            _suffix_desc_key = "",
        };
    }
}
