/*
 * Holds the scripts of two guided battles, the tour of the home page, the hints that missions lead
 * to, and two summons fixed in advance for the room after the guided ones. Rows finishes the
 * tour's marks before handing everything over. The battle scripts lean on other tables for money,
 * recipes, bosses and the heroes a new player owns, so Check replays them against the finished
 * tables. Some steps of that replay, such as the number of summons and the coins earned on the
 * way, are written into the checks, so a change to a script may need one there too.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>What new players are told: in their first two battles, on the home page, and later wherever a mission leads.</summary>
public sealed class Tutorials : TableContent
{
    /// <summary>
    /// Speaks in the tour. Steps without words leave the speaker empty as well.
    /// </summary>
    private const string Coach = "咕咕教官";

    // The heroes that a beginner meets.
    private const int Sproutling = 1001;
    private const int Prickle = 1002;
    private const int Bubblefin = 2001;
    private const int Flipside = 2002;
    private const int Flamescale = 3001;
    private const int Crackle = 3007;
    private const int FrostyTenor = 4001;
    /// <summary>
    /// The second battle makes this hero out of its four summons, so they have to cover the recipe.
    /// </summary>
    private const int YinaFrost = 5012;
    /// <summary>
    /// The first battle makes this hero and then moves it, so new players must own it and the
    /// recipe must fit what the script has put on the field by then. Check tests both.
    /// </summary>
    public const int Fenix = 5016;

    // Where the hand of the home page's tour points.
    private const int Up = 1;
    /// <summary>
    /// The tour stores plain numbers for the direction, while the hints use TutorialDirection.
    /// </summary>
    private const int Down = 2;

    /// <summary>
    /// Last goes by the place in the list, not by the id: group 2 ends with 10203, which stands
    /// after 10205, and that step gets both marks. They are set on the shared objects of Tour,
    /// where a second call only writes the same values again.
    /// </summary>
    public override IEnumerable<object> Rows()
    {
        // A group is done with its last step.
        foreach (var group in Tour.GroupBy(step => step.group_id)) group.Last().is_save = true;
        // The chest's group is the only one that ends on the home page, where the next can follow at once.
        Tour.Last(step => step.group_id == 2).next = true;
        return [FirstBattle, SecondBattle, .. Tour, .. Hints, StandIn(1, summon: 3, Crackle), StandIn(2, summon: 8, FrostyTenor)];
    }

    public override IEnumerable<string> Check() => [.. MissingHeroes(), .. MissingMoney(), .. BlockedGroups()];

    /// <summary>The scripts take heroes from the field, and follow bosses, without asking whether they are there.</summary>
    private static IEnumerable<string> MissingHeroes()
    {
        var one = TutorialFirstBattleConfigCategory.Single;
        var two = TutorialSecondBattleConfigCategory.Single;
        // The list plays the field of the first battle. Its five summons are three Sproutlings, a
        // Prickle and a Frosty Tenor; the merge takes the Sproutlings out, then Flipside and
        // Flamescale come in. The checks change the list as they go, so their order has to follow
        // the script.
        List<int> field = [one.step_2_summon_1, one.step_2_summon_2, one.step_2_summon_3, one.step_2_summon_4, one.step_2_summon_5];
        if (field.RemoveAll(hero => hero == one.step_3_merge_from) < 3)
            yield return "the first battle merges fewer than three heroes";
        field.AddRange([one.step_3_merge_to, one.step_4_summon_1]);
        if (!field.Contains(one.step_6_move_hero_id))
            yield return "the first battle moves a hero who isn't there";
        field.Add(one.step_7_gamble_hero);
        // Remove takes out one hero per call, so a recipe that names a hero twice needs two of
        // them. Those used up are gone for the check of step 9, which accepts a hero left over or
        // the new mythic one.
        if (!one.step_8_mythic_id_ref!.compose.All(field.Remove))
            yield return "the first battle can't make its mythic hero";
        if (!GlobalConfigCategory.Single.initial_thing.Any(thing => thing is ThingHeroParam hero && hero.cfg_id == one.step_8_mythic_id))
            yield return "the first battle points at a mythic hero whom new players don't own";
        if (!field.Append(one.step_8_mythic_id).Contains(one.step_9_move_hero_id))
            yield return "the first battle sends a hero after the last boss who isn't there";
        // The second battle starts with an empty field, and its mythic hero has to come from these
        // four summons alone.
        field = [two.step_2_summon_1, two.step_2_summon_2, two.step_2_summon_3, two.step_2_summon_4];
        if (!two.step_2_summon_mythic_id_ref!.compose.All(field.Remove))
            yield return "the second battle can't make its mythic hero";

        // A missing wave gives null, which matches no boss id, so it is reported like a wrong
        // boss.
        int? Boss(int wave) => BattleWaveConfigCategory.Instance.Get(Chapters.First, wave)?.monster_id;
        if ((Boss(3), Boss(5)) != (one.step_6_follow_boss_id, one.step_9_follow_boss_id))
            yield return "the first battle waits for other bosses than come in its third and fifth wave";
    }

    /// <summary>The scripts spend money without asking whether it is there.</summary>
    private static IEnumerable<string> MissingMoney()
    {
        var levels = BattleSummonLevelConfigCategory.Instance;
        var legend = BattleEnhanceConfigCategory.Instance.GetByType(EnhanceType.Legend);
        var first = Rules(Chapters.First);
        var second = Rules(Chapters.First + 1);
        // The first five summons must be covered by the starting coins alone. Only the sixth may
        // count on 30 more, so a single comparison for all six would miss a script that stalls
        // early.
        if (first.init_coin < Summons(first, 5) || first.init_coin + 30 < Summons(first, 6))
            yield return "the first battle can't pay its six summons";
        // The range stands for levels 2, 3 and 4. The check allows for 500 coins on top of the
        // starting ones, and the three levels must exist, as a missing one would throw here.
        if (second.init_coin + 500 < Summons(second, 4) + Enumerable.Range(2, 3).Sum(level => levels.Get(level)!.level_up_cost))
            yield return "the second battle can't pay three summon levels and four summons";
        // The first three rows are taken as the prices of the three enhancements, and a fourth row
        // must exist beyond them. The count is tested first, so a short table is reported without
        // adding anything up. Nine chips are allowed for on top of the starting ones.
        if (legend.Count < 4 || second.init_chip + 9 < legend.Take(3).Sum(level => level.cost.Count))
            yield return "the second battle can't pay three enhancements of legends";

        static RoomParamConfig Rules(int room) => RoomConfigCategory.Instance.Get(room)!.room_param_ref!;
        // The price rises with each summon already made: with a start of 20 and an increase of 2,
        // three summons cost 20 + 22 + 24 = 66.
        static int Summons(RoomParamConfig rules, int count) =>
            Enumerable.Range(0, count).Sum(made => rules.summon_cost_init + made * rules.summon_cost_increase);
    }

    /// <summary>The first group that isn't done holds up the others.</summary>
    private static IEnumerable<string> BlockedGroups()
    {
        var tour = TutorialMainConfigCategory.Instance;
        var groups = tour.GetAllgroupids();
        // Comparing neighbours is enough, since conditions that never fall from one group to the
        // next never fall over the whole tour. Equal ones are fine: groups 2 and 3 both have
        // condition 2. A group with condition 1 after them would be reported.
        foreach (var (group, next) in groups.Zip(groups.Skip(1)))
            if (tour.GetCondition(next) < tour.GetCondition(group))
                yield return $"group {next} of the tour has to wait for group {group}";
        // A group counts as ending if any of its steps has is_save, which Rows puts on the last
        // one.
        foreach (var group in groups.Where(group => !tour.GetGroupConfigs(group).Any(step => step.is_save)))
            yield return $"group {group} of the tour never ends";
    }

    /// <summary>Where the coach speaks, from the middle of the screen: below the trainer's name and the banner of a finished mission.</summary>
    private static readonly float[] Speech = [0, 232];

    /// <summary>
    /// The steps depend on each other: the three Sproutlings of step 2 are what step 3 merges, step
    /// 6 moves the Flamescale of step 4, and step 9 moves the hero made in step 8. The bosses have
    /// to be those of waves 3 and 5 of the first chapter. The steps with Speech share one array, so
    /// changing its contents would move all of their bubbles.
    /// </summary>
    private static TutorialFirstBattleConfig FirstBattle => new()
    {
        _step_1_txt_key = LocalizeKey.Guide_TxtTwo._key,
        step_1_offset = Speech,
        step_1_time = 2,
        step_2_summon_1 = Sproutling,
        step_2_summon_2 = Sproutling,
        step_2_summon_3 = Prickle,
        step_2_summon_4 = FrostyTenor,
        step_2_summon_5 = Sproutling,
        step_3_merge_from = Sproutling,
        step_3_merge_to = Flipside,
        _step_3_merge_txt_key = LocalizeKey.Guide_Merge._key,
        // From the hero that the hand points at.
        step_3_merge_offset = [0, 190],
        step_4_summon_1 = Flamescale,
        _step_4_summon_txt_key = LocalizeKey.Guide_Summon._key,
        step_4_summon_offset = Speech,
        step_4_summon_time = 2,
        _step_5_txt_1_key = "时间一到，下一波球球就来了，不管场上还剩多少",
        step_5_offset_1 = Speech,
        step_5_time_1 = 2,
        _step_5_txt_2_key = LocalizeKey.Guide_BossSpawn._key,
        step_5_offset_2 = Speech,
        step_5_time_2 = 1.5f,
        step_6_follow_boss_id = Monsters.DoubleDozer,
        step_6_move_hero_id = Flamescale,
        _step_7_gamble_txt1_key = LocalizeKey.Guide_BossChip._key,
        step_7_gamble_txt1_offset = Speech,
        step_7_gamble_txt1_time = 3,
        step_7_gamble_hero = Bubblefin,
        _step_7_gamble_txt2_key = "愿望不是每次都能实现，攒够幽光石再来吧",
        step_7_gamble_txt2_time = 2,
        step_7_gamble_txt2_offset = Speech,
        _step_8_mythic_txt_key = LocalizeKey.Guide_BossStrong._key,
        step_8_mythic_txt_offset = Speech,
        step_8_mythic_txt_time = 2.5f,
        step_8_mythic_id = Fenix,
        step_9_follow_boss_id = Monsters.BlazeBully,
        step_9_move_hero_id = Fenix,
    };

    /// <summary>
    /// The steps spend in a fixed pattern that MissingMoney adds up: summon levels, the four
    /// summons named here, then enhancements. More summons here need a higher count there.
    /// </summary>
    private static TutorialSecondBattleConfig SecondBattle => new()
    {
        _tip_txt_key = "先召唤5只精灵，守住这条路",
        _step_1_enhance_txt_key = LocalizeKey.Guide_SummonLevelUp._key,
        step_1_enhance_offset = Speech,
        step_1_enhance_time = 1.5f,
        step_2_summon_1 = Crackle,
        step_2_summon_2 = Bubblefin,
        step_2_summon_3 = Prickle,
        step_2_summon_4 = FrostyTenor,
        _step_2_summon_txt_key = LocalizeKey.Guide_SummonGoOn._key,
        step_2_summon_offset = Speech,
        step_2_summon_time = 2,
        step_2_summon_mythic_id = YinaFrost,
        _step_3_enhance_txt_key = LocalizeKey.Guide_LevelUpSprite._key,
        step_3_enhance_offset = Speech,
        step_3_enhance_time = 2,
    };

    /// <summary>The home page fills up group by group. Some groups have buttons that come with them: 3 to 6.</summary>
    private static readonly TutorialMainConfig[] Tour =
    [
        Story(10101, condition: 1, "好样的！可外面还有好多球球"),
        Tap(10102, 1, Down, "UIHomePage", "", "Btn_match", "再去拦住它们！"),

        Tap(10201, 2, Up, "UIHomePage", "UIStandloneHomeTpl", "Left_Btn", "打过的关卡里还留着宝箱呢"),
        Tap(10202, 2, Up, "UIHomePage", "UIStandloneHomeTpl", "Box_1", "守住的波次越多，宝箱就越多"),
        Tap(10204, 2, Up, "UIHomePage", "UIStandloneHomeTpl", "Box_2"),
        Tap(10205, 2, Up, "UIHomePage", "UIStandloneHomeTpl", "Box_3"),
        Tap(10203, 2, Up, "UIHomePage", "UIStandloneHomeTpl", "Right_Btn", "回到前线吧"),

        Tap(10301, 2, Down, "UIHomePage", "UIMainMenuTpl", "Btn_Guardian", "精灵们都在这里，去看看它们"),
        Tap(10302, 2, Up, "UIHeroPage", "UIHeroItemTpl:3007", "btn_click"),
        Tap(10303, 2, Down, "UIHeroInfoWindow", "UIHeroInfoNormalTpl", "Btn_up", "升一级，力气大一截"),

        Tap(10401, 3, Down, "UIHomePage", "UIMainMenuTpl", "Btn_Shop", "商店后面有一处遗迹"),
        Tap(10402, 3, Down, "UIShopPage", "", "btn_Dig", "滴上神秘药剂，看看会冒出什么"),

        Tap(10501, 4, Up, "UIHomePage", "", "Btn_Recruit", "有精灵想加入我们！"),
        Tap(10502, 4, Down, "UIRecruitPage", "", "btn_recruit"),

        Tap(10601, 5, Up, "UIHomePage", "UIMenuBtnTpl:999", "Btn_Bg", "每天的任务都在这里，做完有礼物"),
    ];

    /// <summary>The first four come by themselves, the others when a mission's button asks for them.</summary>
    private static IEnumerable<TutorialSoftConfig> Hints =>
        ((TutorialSoftConfig[])
        [
            Hint(TutorialGroup.StandaloneAward, "UIHomePage", "UIStandloneHomeTpl", "Box_3", "这一章通关了，打开宝箱吧", new(-156, 160)),
            Hint(TutorialGroup.MainlineMissionAward, "UIHomePage", "UIMainlineEntryTpl", "btn_mission_award", "任务完成，来领奖励", new(93, 334)),
            Hint(TutorialGroup.MainlineUpgrade, "UIHomePage", "UIMainlineEntryTpl", "btn_next_step", "更上一层楼！", new(93, 334)),
            Hint(TutorialGroup.MainlineMissionLink, "UIHomePage", "UIMainlineEntryTpl", "btn_link_tutorial"),

            Hint(TutorialGroup.HeroLevelUp_3007, "UIHomePage", "UIMainMenuTpl", "Btn_Guardian"),
            Hint(TutorialGroup.HeroLevelUp_3007, "UIHeroPage", "UIHeroItemTpl:3007", "btn_click"),
            Hint(TutorialGroup.HeroLevelUp_3007, "UIHeroInfoWindow", "UIHeroInfoNormalTpl", "Btn_up", "在这里升级"),
            Hint(TutorialGroup.HeroStarUp_3007, "UIHomePage", "UIMainMenuTpl", "Btn_Guardian"),
            Hint(TutorialGroup.HeroStarUp_3007, "UIHeroPage", "UIHeroItemTpl:3007", "btn_click"),
            Hint(TutorialGroup.HeroStarUp_3007, "UIHeroInfoWindow", "UIHeroInfoNormalTpl", "Btn_up_star"),
            Hint(TutorialGroup.HeroStarUp_3007, "UIHeroStarUpWindow", "", "Btn_up_star", "星星越多，等级上限越高"),
            Hint(TutorialGroup.Hatch, "UIHomePage", "UIMenuBtnTpl:3", "Btn_Bg"),
            Hint(TutorialGroup.Hatch, "UIHatchPage", "", "btn_open", "敲一敲，看看谁在里面"),
            Hint(TutorialGroup.Adventure, "UIHomePage", "", "btn_EndlessAdventure"),
            Hint(TutorialGroup.Adventure, "UIEndlessAdventurePage", "", "Btn_match", "找个伙伴一起走"),
            Hint(TutorialGroup.Recruit, "UIHomePage", "", "Btn_Recruit"),
            Hint(TutorialGroup.Recruit, "UIRecruitPage", "", "btn_recruit"),
            Hint(TutorialGroup.ArtifactDig, "UIHomePage", "UIMainMenuTpl", "Btn_Shop"),
            Hint(TutorialGroup.ArtifactDig, "UIShopPage", "", "btn_Dig"),
            Hint(TutorialGroup.ArtifactLevelUp, "UIHomePage", "UIMainMenuTpl", "Btn_Artifact"),
            // Cells go by their artifact's id. The first that the player owns gets the hand.
            .. new Artifacts().Rows().OfType<ArtifactConfig>().Select(artifact =>
                Hint(TutorialGroup.ArtifactLevelUp, "UIArtifactPage", $"UIArtifactitemTpl:{artifact.id}", "Btn_Bg")),
            Hint(TutorialGroup.ArtifactLevelUp, "UIArtifactDetailWindow", "UIArtifactLevelUpgradeTpl", "Button_Upgrade", "在这里升级"),
            Hint(TutorialGroup.TalentUpgrade, "UIHomePage", "UIMainMenuTpl", "Btn_Trainer"),
            Hint(TutorialGroup.TalentUpgrade, "UITrainerNewPage", "UITrainerTalentPanelTpl", "btn_activate", "点亮新的天赋"),
            Hint(TutorialGroup.Standalone, "UIHomePage", "", "Btn_match", "继续闯关吧", new(0, 472)),
        ]).Select((hint, i) =>
        {
            // Ids follow the place in the list, so the steps of a group must stand in the order in
            // which they are shown. The artifacts add a hint each, so one artifact more moves up
            // the ids of all hints after them.
            hint.id = i + 1;
            // This compares the enum's numbers, so it holds only while the groups that come by
            // themselves are numbered no higher than MainlineMissionLink and the others above it.
            hint.auto = hint.group <= TutorialGroup.MainlineMissionLink;
            return hint;
        });

    /// <summary>
    /// Stands in for the hero whom a summon names, in the first battle without a guide. Ordinary summons name none and are left to chance.
    /// </summary>
    private static BattleNewbieSummonConfig StandIn(int id, int summon, int hero) =>
        new() { id = id, room_cfg_id = Chapters.First + 2, battle_count = 3, summon_times = summon, hero_cfg_id = hero };

    /// <summary>The number of a step: 1, two digits of its group, two of its place.</summary>
    private static int Group(int id) => id / 100 % 100;

    /// <summary>
    /// The group comes out of the id: 10203 / 100 is 102, and its remainder by 100 is group 2. A
    /// mistyped id would therefore put the step into another group. A story step names no window or
    /// button, as it only speaks.
    /// </summary>
    private static TutorialMainConfig Story(int id, int condition, string text) => new()
    {
        id = id,
        group_id = Group(id),
        condition = condition,
        is_story = true,
        _text_title_key = Coach,
        _text_content_key = text,
        position = "0|0",
        text_time = 2000,
    };

    /// <summary>
    /// The template goes into the row as written, with its colon and number, whereas Hint splits
    /// it: an empty text gives no template, a bare name gets the number 0, and "UIHeroItemTpl:3007"
    /// becomes that name with 3007. What follows the colon in a hint must be a whole number, or
    /// parsing throws.
    /// </summary>
    private static TutorialMainConfig Tap(
        int id, int condition, int direction, string window, string templates, string button, string text = "") => new()
        {
            id = id,
            group_id = Group(id),
            condition = condition,
            direction = direction,
            base_name = window,
            tpl_name = templates,
            btn_name = button,
            _text_title_key = text == "" ? "" : Coach,
            _text_content_key = text,
            position = "0|0",
            text_time = 300,
        };

    /// <param name="offset">From the button to its bubble. On the home page only the island has no buttons.</param>
    private static TutorialSoftConfig Hint(
        TutorialGroup group, string window, string template, string button, string text = "", FloatVector2? offset = null) => new()
        {
            group = group,
            ui_base_name = window,
            tpls = template.Split(':') switch
            {
                [""] => [],
                [var name] => [new(name, 0)],
                var parts => [new(parts[0], int.Parse(parts[1]))],
            },
            clickable_name = button,
            dir = TutorialDirection.Down,
            _message_key = text,
            message_offset = offset ?? new(0, 0),
        };
}
