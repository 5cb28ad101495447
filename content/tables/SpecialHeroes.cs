/*
 * Fills the tables behind five heroes whose battle button has its own rules. Write hands over one
 * row per hero, tying its id to a kind and a title, then a single global row with the costs, caps,
 * effects and messages of those kinds, and last the levels of the baseball kid's bat, which come
 * from formulas.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>The heroes whose button in a battle does something of its own.</summary>
public sealed class SpecialHeroes() : SkillContent(block: 1)
{
    /// <summary>
    /// The bat rows run from 0 to this level, 21 in all. Level 20 is the first where the success
    /// formula hits its floor, so levels added beyond it would stay at 100.
    /// </summary>
    private const int BestBat = 20;

    protected override void Write()
    {
        Add(new SpecialHeroConfig { id = 5009, type = SpecialHero.BaseballKid, _title_key = "全垒打" });
        Add(new SpecialHeroConfig { id = 5011, type = SpecialHero.ChiKeSi, _title_key = "健身房" });
        Add(new SpecialHeroConfig { id = 5012, type = SpecialHero.YiNaShuang, _title_key = "开饭啦" });
        Add(new SpecialHeroConfig { id = 5013, type = SpecialHero.DianGuangShu, _title_key = "充电" });
        Add(new SpecialHeroConfig { id = 5015, type = SpecialHero.GuGuDan, _title_key = "敲一敲" });

        Add(new SpecialHeroGlobalConfig
        {
            baseball_kid_breaked_cost = new InGameChipParam(1),
            baseball_kid_level_bar = "BatLevel",
            baseball_kid_msg = "BatMessage",
            baseball_kid_immu_vfx = "adhesive-bandage",
            baseball_kid_breaked_vfx = "collision",
            baseball_kid_success_vfx = "sparkles",
            baseball_kid_fail_vfx = "dashing-away",
            _baseball_kid_immu_msg_key = "好险！",
            _baseball_kid_breaked_msg_key = "我的球棒！",
            _baseball_kid_success_msg_key = "好球！",
            _baseball_kid_fail_msg_key = "再来一次……",

            chikesi_max_level = 10,
            chikesi_level_up_effect = Change(NumericType.AttackPct, 150),
            chikesi_level_up_cost = new InGameCoinParam(50),

            yinashuang_max_level = 8,
            yinashuang_levelup_cost = 2001,
            yinashuang_levelup_effect = Change(NumericType.AttackPct, 200),

            dianguangshu_levelup_cost = new InGameChipParam(4),
            dianguangshu_6_levelup_cost = new InGameChipParam(3),
            dianguangshu_levelup_effect = Change(NumericType.AttackPct, 1000),

            gugudan_levelup_pct = 300,
            gugudan_12_levelup_pct = 400,
            gugudan_levelup_effect = New(new SkillEffectBecomeConfig { unit_id = 5115 }),
            gugudan_levelup_fail_vfx = "cooking",

            hero_mark = "HeroMark",
        });

        // The better the bat, the harder it is to make, and the sooner it breaks.
        Add(new BaseballKidConfig { level = 0, cost = new InGameCoinParam(0) });
        // Success falls by 45 a level, from 950 at level 1 to 140 at level 19; level 20 would get
        // 95 and is lifted to 100. Breakdown stays -1 through level 4, then climbs from 20 at
        // level 5 to 320 at level 20. The value grows faster and faster, from 64 to 2800, while
        // the cost rises evenly from 15 to 110 coins.
        for (var level = 1; level <= BestBat; level++)
            Add(new BaseballKidConfig
            {
                level = level,
                success = Math.Max(100, 950 - 45 * (level - 1)),
                breakdown = level < 5 ? -1 : 20 * (level - 4),
                numeric_type = NumericType.AttackPct,
                value = 60 * level + 4 * level * level,
                cost = new InGameCoinParam(10 + 5 * level),
            });
    }
}
