using Zanpari.Model;

namespace Zanpari.Content;

public sealed class Missions : TableContent
{
    public override IEnumerable<object> Rows() =>
    [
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
        Kind(MissionConditionType.ConsumeCoin, "花掉{0}金币", LinkType.Hero),
        Kind(MissionConditionType.ConsumeDiamond, "花掉{0}幻晶", Section(ShopLinkParamType.Daily), UnlockRule.Shop),
        Kind(MissionConditionType.UnlockMythicHero, "解锁{0}只神话精灵", LinkType.Hero),
        Kind(MissionConditionType.UpgradeTalent, "点亮{0}个天赋", LinkType.TrainerTalent, UnlockRule.Talent),
        Kind(MissionConditionType.SummonRare, "在战斗中召唤{0}只稀有精灵", LinkType.Battle),
        Kind(MissionConditionType.SummonLegend, "在战斗中召唤{0}只传说精灵", LinkType.Battle),
        Kind(MissionConditionType.ComposeMythic, "在战斗中合成{0}只神话精灵", LinkType.Battle),
        Kind(MissionConditionType.BattleMissionComplete, "完成{0}个战斗任务", LinkType.Battle),
        Kind(MissionConditionType.BattleEnhanceAttack, "在战斗中强化攻击{0}次", LinkType.Battle),
        Kind(MissionConditionType.BattleEnhanceSummonPool, "在战斗中强化召唤{0}次", LinkType.Battle),
        Kind(MissionConditionType.PassBattle, "通关“{0}”{1}次", LinkType.Battle),
        .. Enumerable.Range(0, 7).Select(i => Kind(MissionConditionType.PassBattleWave20 + i,
            Text($"在“{{0}}”到达第{20 + 10 * i}波{{1}}次", $"Reach wave {20 + 10 * i} of “{{0}}” {{1}} times"), LinkType.Battle)),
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
        Kind(MissionConditionType.StandaloneBattle, "挑战{0}次章节", LinkType.Battle),
        Kind(MissionConditionType.Battle, "进行{0}场战斗", LinkType.Battle),
    ];

    public override IEnumerable<string> Check()
    {
        foreach (var (day, row) in SevenDayTaskMissionGroupConfigCategory.Instance.GetAll())
            if (row.group != MissionGroup.SevenDay1 + day - 1 || MissionGroupConfigCategory.Instance.Get(row.group)?.reddot_group != day.ToString())
                yield return $"the tab of day {day} has another day's missions or red dots";
    }

    /// <summary>The seven days share one kind of red dot, whose groups are the days.</summary>
    private static MissionGroupConfig Group(MissionGroup group) => group switch
    {
        >= MissionGroup.SevenDay1 and <= MissionGroup.SevenDay7 =>
            new() { group = group, reddot = "MissionSevenDay", reddot_group = (group - MissionGroup.SevenDay1 + 1).ToString() },
        >= MissionGroup.Mainline1 => new() { group = group, reddot = "MissionMainline", reddot_group = "" },
        _ => new() { group = group, reddot = $"Mission{group}", reddot_group = "" },
    };

    /// <summary>A counter is named after what it counts and who asks for it.</summary>
    private static MissionConditionConfig Counter(MissionCondition condition) => condition.ToString().Split('_') switch
    {
        [var type, var by] => new()
        {
            condition = condition,
            type = Enum.Parse<MissionConditionType>(type),
            refresh_time = by == "Daily" ? RefreshTime.DailyRefesh : RefreshTime.None,
            enable_group = by switch { "Holiday" => EnableGroup.ActivityHoliday, "Mainline" => EnableGroup.Mainline, _ => EnableGroup.None },
        },
        _ => throw new ArgumentException($"{condition} doesn't say who asks for it"),
    };

    private static MissionConditionTypeConfig Kind(MissionConditionType category, string desc, LinkType link = LinkType.None, params UnlockRule[] rules) =>
        new() { category = category, _desc_key = desc, link = link, unlock_rule = rules };

    private static MissionConditionTypeConfig Kind(MissionConditionType category, string desc, LinkTypeParam link, params UnlockRule[] rules) =>
        new() { category = category, _desc_key = desc, link = link.type, link_param = link, unlock_rule = rules };

    private static LinkTypeParam_Shop Section(ShopLinkParamType section) => new(section, LinkType.Shop);
}
