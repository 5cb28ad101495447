namespace Zanpari.Model;

/// <summary>
/// The game-wide settings that belong to no other table. Columns named …_challenge_limit hold the number of battles after which a
/// feature appears.
/// </summary>
public sealed class GlobalConfig
{
    public ThingParam[] initial_thing = [];
    public int max_power;
    /// <summary>In seconds.</summary>
    [Min(1)] public int recover_one_power_time;
    [Refers<HeroConfigCategory>] public int[] initial_mythic_hero = [];

    // Colours of the numbers in skill texts.
    [NotEmpty] public string skill_filed_upgrade_color;
    [NotEmpty] public string ingame_skill_filed_upgrade_color;
    [NotEmpty] public string skill_filed_value_color;

    [Refers<RewardPoolConfigCategory>(Column = nameof(RewardPoolConfig.pool_id))] public int artifact_reward_pool;
    public int artifact_ad_free_count;
    public int artifact_ad_refresh_hour;
    public int artifact_special_count;
    public int artifact_special_pool;
    /// <summary>So many heroes can be marked as favourites.</summary>
    public int hero_collect_max;
    /// <summary>The first rename is free.</summary>
    [NotEmpty, Only(typeof(ThingMoneyParam))] public ThingParam account_rename_cost;
    public int initial_adventure_max_value;
    public int guide_one_group_reward_id;
    public int guide_two_group_reward_id;
    /// <summary>The heroes that walk through the matching window.</summary>
    [NotEmpty, Refers<HeroConfigCategory>] public int[] match_animation_ids = [];
    public int newbie_offline_battle;
    public int show_first_charge_challenge_limit;

    // Seconds.
    public int battle_chat_cd;
    public int battle_chat_stay;

    // The heroes that run through the recruit page: world units a second, seconds from one to the next, and a reward's size.
    [Min(1)] public float recruit_unit_speed;
    public float recruit_spawn_unit_time;
    public float recruit_common_unit_scale;

    public float game_coin_2_score_ratio;
    public float game_chip_2_score_ratio;
    /// <summary>The background of a hero's own look.</summary>
    [NotEmpty, Picture] public string skin_origin_bg;
    public int duartion_gift_challenge_limit;
    public int seven_days_challenge_limit;
    public int friend_challenge_limit;
    public int ranks_challenge_limit;
    public int vip_challenge_limit;
    public int trainer_challenge_limit;
    public int battlepass_challenge_limit;
    public int pay_sum_challenge_limit;
    public int shop_chaozhi_challenge_limit;
    [Goods] public int activity_holiday_summon_shop_goods_id;
    public int activity_holiday_summon_shop_goods_convert_coin;
    public ThingParam[] weekday_gift_free_reward = [];
    public int activity_holiday_challenge_limit;
    public ThingParam[] wx_collet_reward = [];
    public ThingParam[] wx_sub_reward = [];
    public int afk_reward_challenge_limit;
    /// <summary>What each further copy of a mythic hero turns into.</summary>
    [Min(1)] public int repeat_get_hero_convert_to_debris_count;
    public int all_powerful_hero_debris;
    public int max_afk_sweep_reward_free_count;
    public int max_afk_sweep_reward_advertisement_count;
    public int afk_sweep_reward_need_power;
    public int video_card_add_max_power;
    public int welfare_card_try_out_times;
    public int video_card_try_out_times;

    // Text keys; the mails' texts take one argument at most.
    [NotEmpty, TextKey] public string adventure_tips;
    [NotEmpty, TextKey] public string adventure_mail_title;
    [NotEmpty, TextKey] public string adventure_mail_content;

    [Refers<TrainerSkinConfigCategory>(OrNone = true)] public int default_trainer_skin_id;

    // Folders; a hero's duty and rarity name the picture.
    [NotEmpty] public string hero_duty_icon_path;
    [NotEmpty] public string hero_rare_bg_path;

    [NotEmpty, TextKey] public string pay_ticket_mail_title;
    [NotEmpty, TextKey] public string pay_ticket_mail_content;
}

public sealed class GlobalConfigCategory : SingleCategory<GlobalConfigCategory, GlobalConfig>;
