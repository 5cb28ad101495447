/*
 * Builds the rows of missions, mission groups, counters and kinds of counter, and checks the
 * loaded tables against each other. Rows has a builder for each family of missions, and each
 * builder works out its ids from a base of its own, from 10000 for Main to 50000 for Mainline. A
 * mission names a condition, Counter splits the condition's name into a type and who asks for it,
 * and the type's row from Kind holds the text and the link. Check reads the rows back through the
 * category instances and leaves it to CanBeDone whether a target can be reached.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>
/// What players are asked to do, and what for. Lists show missions by their ids, and accounts know by these what has been claimed: a new
/// mission comes behind the others.
/// </summary>
public sealed class Missions : TableContent
{
    /// <summary>
    /// Groups and counters are listed from their enums, so a new member gets a row by itself, while
    /// a new MissionConditionType needs its own Kind line. A condition's name must be a type and an
    /// asker joined by one underscore, like KillMonster_Daily, or Counter throws. The chain and
    /// place numbers go into the ids, so a line that is moved must keep its number. The ten
    /// Mainline steps belong to the ten titles, which use the same groups from Mainline1 on.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        .. Main(1, MissionCondition.PassStandalone_Main, Chapters.Ids, Crystals(20)),
        .. Main(2, MissionCondition.Level_Main, [5, 10, 15, 20, 30, 40, 50, 60], Crystals(30), new ThingPowerParam(20)),
        .. Main(3, MissionCondition.Summon_Main, [50, 200, 500, 1000, 3000], Money(MoneyType.RecruitToken, 1)),
        .. Main(4, MissionCondition.KillMonster_Main, [200, 1000, 5000, 20000, 100000], Coins(1000)),
        .. Main(5, MissionCondition.KillBoss_Main, [5, 20, 50, 100, 300], Item(Goods.BreakMaterial, 2)),
        .. Main(6, MissionCondition.HeroCountWithLevel_Main, [1, 3, 5, 10], new IntCondition(10), Coins(1000)),
        .. Main(7, MissionCondition.HeroCountWithStar_Main, [1, 3, 5, 10], new IntCondition(3), Crystals(50)),
        .. Main(8, MissionCondition.ArtifactUnlock_Main, [1, 3, 6, 9, 12], Item(Goods.ArtifactDust, 25)),
        .. Main(9, MissionCondition.UpgradeTalent_Main, [1, 5, 10, 20, 30], Money(MoneyType.TalentPart, 10)),
        .. Main(10, MissionCondition.PassBattleWave20_Main, [1, 5, 10], new IntCondition(Chapters.First + 2), Coins(3000)),

        Daily(1, MissionCondition.Login_Daily, 1),
        Daily(2, MissionCondition.StandaloneBattle_Daily, 2),
        Daily(3, MissionCondition.Summon_Daily, 30),
        Daily(4, MissionCondition.KillMonster_Daily, 200),
        Daily(5, MissionCondition.HeroLevelUp_Daily, 3),
        Daily(6, MissionCondition.ArtifactDig_Daily, 1),
        Daily(7, MissionCondition.Recruit_Daily, 1),
        Daily(8, MissionCondition.ShopPurchase_Daily, 1),

        .. Enumerable.Range(1, 7).SelectMany(day => new[]
        {
            Week(day, 1, MissionCondition.Login_Main, day, Welcome(day)),
            Week(day, 2, MissionCondition.PassStandalone_Main, Chapters.First + day - 1),
            Week(day, 3, MissionCondition.KillMonster_Main, 300 * day),
            Week(day, 4, MissionCondition.HeroLevelUp_Main, 10 * day),
            Week(day, 5, MissionCondition.Summon_Main, 50 * day),
        }),

        .. Holiday(1, MissionCondition.KillMonster_Holiday, 500, 2000, 5000),
        .. Holiday(2, MissionCondition.KillBoss_Holiday, 5, 20, 50).Select(WithSkin),
        .. Holiday(3, MissionCondition.Gamble_Holiday, 5, 20, 50),
        .. Holiday(4, MissionCondition.Recruit_Holiday, 2, 6, 12),

        // The counters run on from title to title, so the targets grow ever faster, or all titles would come in a day.
        .. Enumerable.Range(1, 10).SelectMany(step => new[]
        {
            Mainline(step, 1, MissionCondition.HeroLevelUp_Mainline, 5 * step, TutorialGroup.HeroLevelUp_3007),
            // Leads a beginner into his third battle, which brings the ruins. The second alone has him enhance three times.
            Mainline(step, 2, MissionCondition.BattleEnhanceAttack_Mainline, 3 * step * step + 1, TutorialGroup.Standalone),
            Mainline(step, 3, MissionCondition.ArtifactDig_Mainline, step * step, TutorialGroup.ArtifactDig),
            // Eggs open with the sixth chapter, at about the sixth title.
            step >= 6 && step % 2 == 0
                ? Mainline(step, 4, MissionCondition.Hatch_Mainline, step * step, TutorialGroup.Hatch)
                : Mainline(step, 4, MissionCondition.Recruit_Mainline, step * step, TutorialGroup.Recruit),
        }),

        .. Enum.GetValues<MissionGroup>().Where(group => group != MissionGroup.None).Select(Group),
        .. Enumerable.Range(1, 7).Select(day => new SevenDayTaskMissionGroupConfig
        {
            day = day,
            group = MissionGroup.SevenDay1 + day - 1,
            _desc_key = Text($"第{day}天", $"Day {day}"),
        }),

        .. Enum.GetValues<MissionCondition>().Where(condition => condition != MissionCondition.None).Select(Counter),

        Kind(MissionConditionType.Level, "等级达到{0}级", LinkType.Battle),
        Kind(MissionConditionType.Login, "登录{0}天"),
        Kind(MissionConditionType.Charge, "累计充值{0}元", Section(ShopLinkParamType.Diamond), UnlockRule.Shop),
        Kind(MissionConditionType.ShopPurchase, "在商店购买{0}次", Section(ShopLinkParamType.Daily), UnlockRule.Shop),
        Kind(MissionConditionType.Recruit, "招募{0}次", LinkType.Recruit, UnlockRule.Recruit),
        Kind(MissionConditionType.HeroStarUpgrade, "精灵升星{0}次", LinkType.Hero),
        Kind(MissionConditionType.ArtifactStarUp, "圣物升星{0}次", LinkType.Artifact, UnlockRule.Artifact),
        Kind(MissionConditionType.Summon, "在战斗中召唤{0}次", LinkType.Battle),
        Kind(MissionConditionType.KillMonster, "击败{0}只怪物", LinkType.Battle),
        Kind(MissionConditionType.KillBoss, "击败{0}个首领", LinkType.Battle),
        Kind(MissionConditionType.ArtifactDig, "挖掘{0}次圣物", Section(ShopLinkParamType.Relic), UnlockRule.Artifact),
        Kind(MissionConditionType.WatchAd, "观看{0}次广告"),
        Kind(MissionConditionType.Gamble, "在战斗中祈愿{0}次", LinkType.Battle),
        Kind(MissionConditionType.ConsumePower, "消耗{0}点体力", LinkType.Battle),
        Kind(MissionConditionType.ConsumeCoin, "消耗{0}金币", LinkType.Hero),
        Kind(MissionConditionType.ConsumeDiamond, "消耗{0}幻晶", Section(ShopLinkParamType.Daily), UnlockRule.Shop),
        Kind(MissionConditionType.UnlockMythicHero, "解锁{0}只神话精灵", LinkType.Hero),
        Kind(MissionConditionType.UpgradeTalent, "点亮{0}个天赋", LinkType.TrainerTalent, UnlockRule.Talent),
        Kind(MissionConditionType.SummonRare, "在战斗中召唤{0}只稀有精灵", LinkType.Battle),
        Kind(MissionConditionType.SummonLegend, "在战斗中召唤{0}只传说精灵", LinkType.Battle),
        Kind(MissionConditionType.ComposeMythic, "在战斗中合成{0}只神话精灵", LinkType.Battle),
        Kind(MissionConditionType.BattleMissionComplete, "完成{0}个战斗任务", LinkType.Battle),
        Kind(MissionConditionType.BattleEnhanceAttack, "在战斗中强化攻击{0}次", LinkType.Battle),
        Kind(MissionConditionType.BattleEnhanceSummonPool, "在战斗中强化召唤{0}次", LinkType.Battle),
        Kind(MissionConditionType.PassBattle, "通关“{0}”{1}次", LinkType.Battle),
        .. Enumerable.Range((int)MissionConditionType.PassBattleWave20, 7).Select(type => PassWave((MissionConditionType)type)),
        Kind(MissionConditionType.GetMissionDayActive, "获得{0}点日活跃度"),
        Kind(MissionConditionType.RecruitBattleStart, "开始{0}次招募战", LinkType.Recruit, UnlockRule.Recruit),
        Kind(MissionConditionType.BattleHuntingBoss, "在战斗中狩猎{0}个首领", LinkType.Battle),
        Kind(MissionConditionType.ArtifactLevelUp, "圣物升级{0}次", LinkType.Artifact, UnlockRule.Artifact),
        Kind(MissionConditionType.ArtifactUnlock, "拥有{0}件圣物", LinkType.Artifact, UnlockRule.Artifact),
        Kind(MissionConditionType.ArtifactCountWithLevel, "拥有{0}件{1}级的圣物", LinkType.Artifact, UnlockRule.Artifact),
        Kind(MissionConditionType.ArtifactCountWithStar, "拥有{0}件{1}星的圣物", LinkType.Artifact, UnlockRule.Artifact),
        Kind(MissionConditionType.HeroCountWithLevel, "拥有{0}只{1}级的精灵", LinkType.Hero),
        Kind(MissionConditionType.HeroCountWithStar, "拥有{0}只{1}星的精灵", LinkType.Hero),
        Kind(MissionConditionType.HeroLevelUp, "精灵升级{0}次", LinkType.Hero),
        Kind(MissionConditionType.Hatch, "孵化{0}枚蛋", LinkType.Hatch, UnlockRule.EggHatch),
        Kind(MissionConditionType.PassStandalone, "通关“{0}”", LinkType.Battle),
        Kind(MissionConditionType.AdventureBattle, "进行{0}次无尽冒险", LinkType.Adventure, UnlockRule.Adventure),
        Kind(MissionConditionType.StandaloneBattle, "挑战{0}次主线关卡", LinkType.Battle),
        Kind(MissionConditionType.Battle, "进行{0}场战斗", LinkType.Battle),
    ];

    /// <summary>
    /// Works on the loaded tables and not on Rows, so these must be loaded before the result is
    /// enumerated. As an iterator it does nothing until then.
    /// </summary>
    public override IEnumerable<string> Check()
    {
        // Day 3 must have the group two after SevenDay1, and that group's red dots must be in
        // group "3". The mission group is compared first, so the red dots are looked up just for a
        // day whose group is right.
        foreach (var (day, row) in SevenDayTaskMissionGroupConfigCategory.Instance.GetAll())
            if (row.group != MissionGroup.SevenDay1 + day - 1
                || MissionGroupConfigCategory.Instance.Get(row.group)!.reddot_group != day.ToString())
                yield return $"the tab of day {day} has another day's missions or red dots";

        var missions = MissionConfigCategory.Instance;
        foreach (var mission in missions.GetAll().Values)
        {
            // The pre of a chain is a number that its missions share, not the id of the one
            // before: 10200, 10201 and 10202 all have 10200. A list of exactly one mission under a
            // pre therefore means that its number is wrong. A pre of 0 stands outside any chain.
            if (mission.pre != 0 && missions.Get(mission.group)![mission.pre] is [_])
                yield return $"mission {mission.id} is alone in its chain: the chain's missions share one number";
            // The counter's refresh time comes from its name, the mission's from its builder, so a
            // Daily mission on a _Main counter is reported here. The enable groups needn't be
            // equal: the week's missions have SevenDayMission groups, but their _Main counters
            // have None.
            var counter = MissionConditionConfigCategory.Instance.Get(mission.condition)!;
            if (counter.refresh_time != mission.refresh_time || IsOfHoliday(counter.enable_group) != IsOfHoliday(mission.enable_group))
                yield return $"mission {mission.id}: {mission.condition} and the missions of {mission.group} don't start anew together";
            // The answer depends on the tables of rooms, waves, heroes, artifacts, levels and
            // talents, so a change in one of those can bring up this message with no mission
            // changed.
            if (!CanBeDone(mission))
                yield return $"mission {mission.id} can never be done: {mission.condition} isn't counted "
                    + $"for {mission.sub_condition.ToInt()}, or not up to {mission.target_condition_value}";
        }
    }

    /// <summary>
    /// Reduces an enable group to the one difference that Check compares, so None, Mainline and the
    /// seven days count as alike.
    /// </summary>
    private static bool IsOfHoliday(EnableGroup group) => group == EnableGroup.ActivityHoliday;

    /// <summary>
    /// The server keeps some counters for each room, level or star, and the others only as a whole. Those of what a player owns end where
    /// there is no more to own.
    /// </summary>
    public static bool CanBeDone(MissionConfig mission)
    {
        // The type leaves out who asks, so KillMonster_Main and KillMonster_Daily fall under the
        // same rule below.
        var type = MissionConditionConfigCategory.Instance.Get(mission.condition)!.type;
        // What "of" means depends on the type: a room for the battle and wave missions, a level or
        // star for those that count heroes or artifacts. HeroCountWithLevel_Main with
        // IntCondition(10) and target 5 asks for five heroes of level 10.
        var (of, target) = (mission.sub_condition.ToInt(), mission.target_condition_value);
        // The order of the arms matters. Types with a counter for each room, level or star come
        // first; then any other type with a sub condition is refused, so the arms below can rely
        // on "of" being 0. Some of those use the target as an id: with levels 1 to 60, a Level
        // target of 60 passes and 61 fails. Types that reach the last arm have no upper limit.
        return type switch
        {
            MissionConditionType.PassBattle => RoomConfigCategory.Instance.Has(of),
            >= MissionConditionType.PassBattleWave20 and <= MissionConditionType.PassBattleWave80 =>
                RoomConfigCategory.Instance.Get(of) is { } room
                && BattleWaveConfigCategory.Instance.GetMaxWaveIdx(room.wave_group) >= Wave(type),
            MissionConditionType.HeroCountWithLevel =>
                of > 0 && target <= Heroes(row => HeroLevelConfigCategory.Instance.Get(row.rare, of) != null),
            MissionConditionType.HeroCountWithStar =>
                of > 0 && target <= Heroes(row => HeroStarConfigCategory.Instance.Get(row.rare, of) != null),
            MissionConditionType.ArtifactCountWithLevel =>
                of > 0 && target <= Artifacts(row => ArtifactLevelUpgradeConfigCategory.Instance.Get(of, row.quality) != null),
            MissionConditionType.ArtifactCountWithStar =>
                of > 0 && target <= Artifacts(row => ArtifactStarLevelUpgradeConfigCategory.Instance.Get(of, row.quality) != null),
            _ when of != 0 => false,
            MissionConditionType.PassStandalone => BattleStandloneConfigCategory.Instance.Has(target),
            MissionConditionType.Level => LevelConfigCategory.Instance.Has(target),
            MissionConditionType.UnlockMythicHero => target <= Heroes(row => row.rare == UnitRare.Mythic),
            MissionConditionType.ArtifactUnlock => target <= Artifacts(_ => true),
            MissionConditionType.UpgradeTalent => TalentConfigCategory.Instance.Has(target),
            _ => true,
        };

        // Counts the heroes that a player can own and that meet the test. The level and star
        // tables go by rarity, so a hero counts if his own rarity has a row for that level or
        // star. Hidden heroes are left out, or a target could ask for more than can be had.
        static int Heroes(Func<HeroConfig, bool> counts) =>
            HeroConfigCategory.Instance.GetAll().Values.Count(row => !row.Hide && counts(row));
        // Artifacts have no hidden rows to leave out, so ArtifactUnlock compares its target with
        // the whole table: the target of 12 needs at least twelve artifacts.
        static int Artifacts(Func<ArtifactConfig, bool> counts) => ArtifactConfigCategory.Instance.GetAll().Values.Count(counts);
    }

    /// <summary>The wave that a mission of this kind asks for.</summary>
    private static int Wave(MissionConditionType type) => 20 + 10 * (type - MissionConditionType.PassBattleWave20);

    /// <summary>
    /// For chains without a sub condition. The null makes the call fit just the longer overload,
    /// since the array after it can't be a single ThingParam, so this doesn't call itself. There
    /// the reward is multiplied by the place in the chain: 30 crystals become 30, 60, 90 and so on.
    /// </summary>
    private static IEnumerable<MissionConfig> Main(int chain, MissionCondition condition, int[] targets, params ThingParam[] reward) =>
        Main(chain, condition, targets, null, reward);

    /// <summary>A chain of ever higher targets, with ever more to get.</summary>
    private static IEnumerable<MissionConfig> Main(
        int chain, MissionCondition condition, int[] targets, MissionConditionSubType? of, params ThingParam[] reward) =>
        targets.Select((target, i) => new MissionConfig
        {
            id = 10000 + 100 * chain + i,
            pre = 10000 + 100 * chain,
            group = MissionGroup.Main,
            condition = condition,
            sub_condition = of,
            target_condition_value = target,
            reward = [.. reward.Select(thing => thing.Clone(thing.GetCount() * (i + 1)))],
        });

    /// <summary>
    /// The refresh time must be that of the _Daily counters, or Check reports the mission. The
    /// eight missions of a day give 8 * 15 = 120 points of daily activity.
    /// </summary>
    private static MissionConfig Daily(int place, MissionCondition condition, int target) => new()
    {
        id = 20000 + place,
        group = MissionGroup.Daily,
        condition = condition,
        target_condition_value = target,
        refresh_time = RefreshTime.DailyRefesh,
        reward = [new ThingActiveParam(ActiveType.Daily, 15), Coins(500)],
    };

    /// <summary>
    /// Day 3, place 2 gets id 30302. A gift takes the place of the coins and isn't added to them:
    /// the first mission of day 2 gives a trainer skin instead of 1000 coins, while day 1 has no
    /// gift and gives 500. The group and enable group are found by adding to the first day's, so
    /// both enums must keep their seven days in a row.
    /// </summary>
    private static MissionConfig Week(int day, int place, MissionCondition condition, int target, ThingParam? gift = null) => new()
    {
        id = 30000 + 100 * day + place,
        group = MissionGroup.SevenDay1 + day - 1,
        enable_group = EnableGroup.SevenDayMission1 + day - 1,
        condition = condition,
        target_condition_value = target,
        reward = [new ThingActiveParam(ActiveType.SevenDay, 15), Crystals(5 * day), gift ?? Coins(500L * day)],
    };

    /// <summary>The first day is full of new things. Each other day of the first week brings one, whatever the player's luck.</summary>
    private static ThingParam? Welcome(int day) => day switch
    {
        2 => new ThingTrainerSkinParam(2, 1),
        3 => new ThingHeroSkinParam(300101),
        4 => new ThingTrainerSkinParam(3, 1),
        5 => new ThingSpriteBallParam(2, 1),
        6 => new ThingSpriteBallParam(3, 1),
        7 => new ThingHeroParam(5013, 1),
        _ => null,
    };

    /// <summary>
    /// Takes part in the chain rules like Main: the second chain has ids 40200 to 40202 and the
    /// shared pre 40200. Its conditions must end in _Holiday, since Check wants mission and counter
    /// to be both of the holiday or both not.
    /// </summary>
    private static IEnumerable<MissionConfig> Holiday(int chain, MissionCondition condition, params int[] targets) =>
        targets.Select((target, i) => new MissionConfig
        {
            id = 40000 + 100 * chain + i,
            pre = 40000 + 100 * chain,
            group = MissionGroup.ActivityHoliday,
            enable_group = EnableGroup.ActivityHoliday,
            condition = condition,
            target_condition_value = target,
            reward = [Item(Goods.PumpkinCandy, 10 * (i + 1))],
        });

    /// <summary>The painted egg isn't for sale: it comes with the last of the holiday's boss hunts.</summary>
    private static MissionConfig WithSkin(MissionConfig mission)
    {
        // The last boss hunt is known by its target alone, so a change of that 50 in Rows must be
        // made here too, or the skin is no longer given. The Gamble chain also ends at 50 but
        // isn't passed through this method. The skin is added to the candy, not put in its place.
        if (mission.target_condition_value == 50) mission.reward = [.. mission.reward, new ThingHeroSkinParam(501501)];
        return mission;
    }

    /// <summary>
    /// Step 6, place 4 gets id 50604 and the group of the sixth title. There is no pre, as a
    /// title's four missions stand side by side. The hint is kept for all of step 1 and for the egg
    /// missions of steps 6, 8 and 10, and is dropped for the others.
    /// </summary>
    private static MissionConfig Mainline(int step, int place, MissionCondition condition, int target, TutorialGroup hint) => new()
    {
        id = 50000 + 100 * step + place,
        group = MissionGroup.Mainline1 + step - 1,
        enable_group = EnableGroup.Mainline,
        condition = condition,
        target_condition_value = target,
        reward = [Crystals(15), Coins(500L * step)],
        // A hand keeps pointing at a guided mission. Past the first title only the eggs are new.
        tutorial = step == 1 || hint == TutorialGroup.Hatch ? hint : TutorialGroup.None,
    };

    /// <summary>The seven days share one kind of red dot, whose groups are the days.</summary>
    private static MissionGroupConfig Group(MissionGroup group) => group switch
    {
        >= MissionGroup.SevenDay1 and <= MissionGroup.SevenDay7 =>
            new() { group = group, reddot = "MissionSevenDay", reddot_group = (group - MissionGroup.SevenDay1 + 1).ToString() },
        >= MissionGroup.Mainline1 => new() { group = group, reddot = "MissionMainline", reddot_group = "" },
        MissionGroup.Main => new() { group = group, reddot = "MissionMain", reddot_group = "" },
        MissionGroup.Daily => new() { group = group, reddot = "MissionDaily", reddot_group = "" },
        _ => new() { group = group, reddot = "MissionActivityHoliday", reddot_group = "" },
    };

    /// <summary>A counter is named after what it counts and who asks for it.</summary>
    private static MissionConditionConfig Counter(MissionCondition condition) => condition.ToString().Split('_') switch
    {
        [var type, var by] => new()
        {
            condition = condition,
            type = Enum.Parse<MissionConditionType>(type),
            refresh_time = by == "Daily" ? RefreshTime.DailyRefesh : RefreshTime.None,
            enable_group = by switch
            {
                "Holiday" => EnableGroup.ActivityHoliday,
                "Mainline" => EnableGroup.Mainline,
                _ => EnableGroup.None,
            },
        },
        _ => throw new ArgumentException($"{condition} doesn't say who asks for it"),
    };

    /// <summary>
    /// The wave is filled in at once, while the doubled braces leave {0} and {1} in the text for
    /// later: the third type reads "Clear wave 40 in {0} {1} times".
    /// </summary>
    private static MissionConditionTypeConfig PassWave(MissionConditionType type) =>
        Kind(type, Text($"在“{{0}}”通过第{Wave(type)}波{{1}}次", $"Clear wave {Wave(type)} in {{0}} {{1}} times"), LinkType.Battle);

    /// <summary>
    /// For kinds whose link needs no more than its type, or that have none. Without rules,
    /// unlock_rule is an empty array and not null.
    /// </summary>
    private static MissionConditionTypeConfig Kind(
        MissionConditionType category, string desc, LinkType link = LinkType.None, params UnlockRule[] rules) =>
        new() { category = category, _desc_key = desc, link = link, unlock_rule = rules };

    /// <summary>
    /// Takes link from the parameter's own type, so that the two fields can't disagree.
    /// </summary>
    private static MissionConditionTypeConfig Kind(
        MissionConditionType category, string desc, LinkTypeParam link, params UnlockRule[] rules) =>
        new() { category = category, _desc_key = desc, link = link.type, link_param = link, unlock_rule = rules };

    private static LinkTypeParam_Shop Section(ShopLinkParamType section) => new(section, LinkType.Shop);
}
