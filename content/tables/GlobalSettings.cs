/*
 * Builds the settings rows that belong to no single feature: limits, prices and starting gifts,
 * paths of shared art, rules by region, server names, and the effect tied to each kind of gain.
 * Rows puts them into one list of mixed row types, and the private members only supply rows or
 * values for it. The starting heroes aren't written out by hand but picked from the rows of the
 * Heroes table, so a change there also reaches what a new player is given. The class keeps no
 * state, and every call builds the list afresh.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// The order of rows in Heroes matters here. Within a rarity the first heroes that pass the filter
/// are taken, so moving a hero in that table, hiding it or giving it an unlock chapter or day
/// changes who a new player starts with. A rarity with too few heroes just gives fewer, without an
/// error.
/// </summary>
public sealed class GlobalSettings : TableContent
{
    /// <summary>
    /// Battles only bring heroes that the player has: five of a rarity for its mission, three legends for the cards after a boss, and the
    /// mythic hero of the first lesson.
    /// </summary>
    private static IEnumerable<int> FirstHeroes =>
    [
        .. new Heroes().Rows().OfType<HeroConfig>()
            .Where(hero => hero is { Hide: false, rare: < UnitRare.Mythic, unlock_chapter: 0, unlock_day: 0 })
            .GroupBy(hero => hero.rare, hero => hero.id)
            .SelectMany(rarity => rarity.Take(rarity.Key == UnitRare.Legend ? 3 : 5)),
        Tutorials.Fenix,
    ];

    /// <summary>
    /// The list is filled at once, not lazily, so a call also builds the Heroes rows through the
    /// spread in initial_thing. Values such as money.{0} and the voucher mail are plain strings,
    /// not interpolated ones: their {0} stays in the row as a place to be formatted later, and has
    /// to survive any rewording.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        new GlobalConfig
        {
            // Each hero comes as one copy. When common, uncommon and rare have at least five
            // fitting heroes and legend at least three, that makes 5 + 5 + 5 + 3, and Fenix is the
            // 19th. The filter stops below mythic, so Fenix can't be picked a second time by it.
            initial_thing = [Coins(1000), Crystals(200), .. FirstHeroes.Select(hero => new ThingHeroParam(hero, 1))],
            max_power = 60,
            recover_one_power_time = 6 * 60,
            skill_filed_upgrade_color = "#35953f",
            ingame_skill_filed_upgrade_color = "#d98200",
            skill_filed_value_color = "#2b66cf",
            artifact_reward_pool = RewardPools.ArtifactDig,
            artifact_ad_free_count = 3,
            hero_collect_max = 10,
            account_rename_cost = Crystals(100),
            match_animation_ids = [3007, 3002, 3001, 3005, 3003, 3006],
            battle_chat_cd = 3,
            battle_chat_stay = 3,
            recruit_unit_speed = 2.5f,
            recruit_spawn_unit_time = 0.5f,
            recruit_common_unit_scale = 1,
            game_coin_2_score_ratio = 1,
            game_chip_2_score_ratio = 10,
            skin_origin_bg = "panel.night",
            show_first_charge_challenge_limit = 3,
            duartion_gift_challenge_limit = 5,
            seven_days_challenge_limit = 2,
            friend_challenge_limit = 3,
            ranks_challenge_limit = 4,
            trainer_challenge_limit = 5,
            default_trainer_skin_id = 1,
            battlepass_challenge_limit = 3,
            pay_sum_challenge_limit = 6,
            shop_chaozhi_challenge_limit = 4,
            activity_holiday_summon_shop_goods_id = Goods.PumpkinCandy,
            activity_holiday_summon_shop_goods_convert_coin = 10,
            weekday_gift_free_reward = [Crystals(10), Coins(1000)],
            activity_holiday_challenge_limit = 5,
            wx_collet_reward = [Crystals(50)],
            wx_sub_reward = [Crystals(50)],
            repeat_get_hero_convert_to_debris_count = 20,
            max_afk_sweep_reward_free_count = 2,
            afk_sweep_reward_need_power = 10,
            video_card_add_max_power = 20,
            welfare_card_try_out_times = 1,
            video_card_try_out_times = 1,
            adventure_tips = "adventure/tips",
            adventure_mail_title = "无尽冒险奖励",
            adventure_mail_content = "召唤师你好，这是您在无尽冒险中获得的奖励，请查收",
            hero_duty_icon_path = "duty/",
            hero_rare_bg_path = "rare/",
            pay_ticket_mail_title = "代金券到账",
            pay_ticket_mail_content = "召唤师你好，您的{0}张代金券已经到账，请查收",
        },

        new ResourcePathConfig
        {
            svc_path = "ShaderVariants",
            exp_icon = "glowing-star",
            money_icon = "money.{0}",
            power_icon = "high-voltage",
            hudsetting = "HudAniSetting",
            hud_mesh_shader = "Shader",
            health_bar = "HealthBar",
            mp_bar = "MpBar",
            boss_countdown = "BossCountdown",
            ingame_money_icon = "battlemoney.{0}",
            quality_path = "card.{0}",
            artifact_quality_path = "card.{0}",
            recruit_thing_reward_hero = "RecruitGift",
            battle_pass_exp_icon = "pass-points",
            summon_boss_spawn_vfx = "BossSpawn",
            server_state_icon_path = "serverstate.{0}",
            rank_map_path = "rankmap.{0}",
            rank_di_path = "rank.{0}",
            user_face_bg = "card.{0}",
        },

        // The customer service and its questions speak English only.
        new HomelandRuleConfig { rule = HomeLandRule.AIHelp, active_on = HomeLandType.Oversea },
        new HomelandRuleConfig { rule = HomeLandRule.AFEvent, active_on = HomeLandType.Oversea },
        new HomelandRuleConfig { rule = HomeLandRule.Quest, active_on = HomeLandType.All },

        new ServerGroupNameConfig { id = 1, _name_key = "晨光森林" },
        new ServerGroupNameConfig { id = 2, _name_key = "熔岩火山" },

        Gain(ThingGetEffectType.Coin, ThingType.Money, (int)MoneyType.Coin),
        Gain(ThingGetEffectType.Diamond, ThingType.Money, (int)MoneyType.Gold),
        Gain(ThingGetEffectType.MythicStone, ThingType.Money, (int)MoneyType.MythicStone),
        Gain(ThingGetEffectType.RecruitToken, ThingType.Money, (int)MoneyType.RecruitToken),
        Gain(ThingGetEffectType.ArtifactBox, ThingType.Money, (int)MoneyType.ArtifactBox),
        Gain(ThingGetEffectType.TalentPart, ThingType.Money, (int)MoneyType.TalentPart),
        Gain(ThingGetEffectType.BattlePassExp, ThingType.BattlePassExp),
        Gain(ThingGetEffectType.Exp, ThingType.Exp),
        Gain(ThingGetEffectType.Power, ThingType.Power),
        Gain(ThingGetEffectType.DailyActive, ThingType.Active, (int)ActiveType.Daily),
        Gain(ThingGetEffectType.HatchScore, ThingType.Money, (int)MoneyType.HatchScore),
    ];

    /// <summary>
    /// The id tells apart kinds within one thing type, so money and activity pass their enum value
    /// as a number, while experience, pass experience and power have no kinds and leave it 0. Note
    /// that the Diamond effect belongs to MoneyType.Gold: the two enums name that currency
    /// differently.
    /// </summary>
    private static ThingGetEffectConfig Gain(ThingGetEffectType effect, ThingType thing, int id = 0) =>
        new() { effect_type = effect, thing_type = thing, thing_id = id, need_fly = true };
}
