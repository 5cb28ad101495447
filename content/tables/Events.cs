/*
 * Builds the rows for feature groups, refresh times, activity points and their boxes, payment
 * rewards, invitations and game modes. Rows holds the whole list and takes repeated kinds of rows
 * from helpers such as Box, Steps and Invite. A box belongs to its points by ActiveType, and a
 * payment step to its series by PaySumType. Check reads the loaded categories, so it has to run
 * after they are filled.
 */
using Zanpari.Model;

namespace Zanpari.Content;

/// <summary>What goes on besides the battles: activity points, payment rewards, invitations, game modes.</summary>
public sealed class Events : TableContent
{
    /// <summary>
    /// Box ids are 100 or 200 plus the box number, and step ids are the type times 100 plus the
    /// step's number, so these numbers have to stay below 100 to keep the ranges apart. Daily boxes
    /// open at 20 to 100 points, seven-day ones at 100 to 500. For PaySum the count is an amount,
    /// and the tokens are a tenth of it without the rest: 98 gives 98 crystals and 9 tokens. The
    /// types that count days add 5000 coins a day, so 7 days bring 35000.
    /// </summary>
    public override IEnumerable<object> Rows() =>
    [
        .. Enum.GetValues<EnableGroup>().Where(group => group != EnableGroup.None)
            .Select(group => new EnableGroupConfig { group = group, default_enable = group != EnableGroup.ActivityHoliday }),
        .. Enum.GetValues<RefreshTime>().Where(time => time != RefreshTime.None).Select(time => new RefreshTimeConfig { type = time }),

        new ActiveConfig
        {
            type = ActiveType.Daily,
            refresh_time = RefreshTime.DailyRefesh,
            quality = QualityType.Blue,
            _name_key = "日活跃度",
            _desc_key = "完成每日任务就能获得，每天重新开始",
            icon = "sun",
            reddot = "DailyActive",
        },
        new ActiveConfig
        {
            type = ActiveType.SevenDay,
            quality = QualityType.Purple,
            _name_key = "七日活跃度",
            _desc_key = "完成七日任务就能获得",
            icon = "rainbow",
            reddot = "SevenDayActive",
            enable_group = EnableGroup.SevenDayMissionAll,
        },
        .. Enumerable.Range(1, 5).SelectMany(box => new[]
        {
            Box(100 + box, ActiveType.Daily, 20 * box, Crystals(10 * box), Coins(500L * box), DailySupply(box)),
            Box(200 + box, ActiveType.SevenDay, 100 * box, Crystals(50 * box), Item(Goods.PayTicket, 2 * box)),
        }),

        // The holiday's other rows are the server's own.
        Products.Product(IapProductType.ActivityHoliday, 1, 30, "南瓜大礼包"),

        .. Steps(
            PaySumType.PaySum, [(1, 30), (2, 98), (3, 198), (4, 328), (5, 648)],
            paid => [Crystals(paid), Money(MoneyType.RecruitToken, paid / 10)]),
        .. Steps(PaySumType.Pay6Day, [(1, 1), (2, 3), (3, 7)], days => [Crystals(50 * days)]),
        .. Steps(PaySumType.Pay30Day, [(1, 1), (2, 3), (3, 7)], days => [Crystals(100 * days), Item(Goods.BreakMaterial, 5 * days)]),

        Invite(1, friends: 1),
        Invite(2, friends: 3),
        Invite(3, friends: 5),
        Invite(4, friends: 10),
        new ShareInviteCommonConfig
        {
            mail_title = "朋友的见面礼",
            mail_conttent = "欢迎你接受朋友的邀请！这是给你的小礼物",
            mail_reward = [Crystals(50)],
            day_reward = [Crystals(20), new ThingPowerParam(10)],
        },

        new GamePlayConfig { id = 1, reward = [Crystals(1), Item(Goods.BreakMaterial, 1)], link = LinkType.Adventure },
        Soon(2, UnlockRule.BeastTrial, "敬请期待，15级以上可玩", Item(Goods.ArtifactDust, 1)),
        Soon(3, UnlockRule.MistyAbyss, "敬请期待，为无尽冒险老手准备", Money(MoneyType.TalentPart, 1)),
        Soon(4, UnlockRule.PeakCompetition, "敬请期待，25级以上可玩", Money(MoneyType.MythicStone, 1)),
        Soon(5, UnlockRule.BossBrawl, "敬请期待，30级以上可玩", Money(MoneyType.RecruitToken, 1)),
    ];

    public override IEnumerable<string> Check()
    {
        // Boxes are looked up by type and not by box id, so a new ActiveConfig needs at least one
        // Box of the same type.
        foreach (var type in ActiveConfigCategory.Instance.GetAll().Values.Select(row => row.type))
            if (ActiveAwardConfigCategory.Instance.Get(type) == null)
                yield return $"the points of {type} open no box";
        // A base of 0 means that there is no sum after which the payment rewards could begin a new
        // round. The PaySum steps in Rows are the ones that count amounts, so they can't all be
        // removed.
        if (PaySumConfigCategory.Instance.round_sum_base == 0)
            yield return "no payment reward counts amounts: they never start anew";
    }

    /// <summary>The first two boxes pay for the day's dig and recruit, without which the last can't be reached.</summary>
    private static ThingParam DailySupply(int box) => box switch
    {
        1 => Money(MoneyType.ArtifactBox, 1),
        2 => Money(MoneyType.RecruitToken, 1),
        3 => Money(MoneyType.TalentPart, 20),
        4 => Item(Goods.BreakMaterial, 10),
        _ => Item(Goods.ArtifactDust, 100),
    };

    /// <summary>
    /// The caller picks the id, so it has to be free among the boxes of both types: 103 is the
    /// third daily box, which needs 60 points.
    /// </summary>
    private static ActiveAwardConfig Box(int id, ActiveType type, int points, params ThingParam[] reward) =>
        new() { id = id, active_type = type, value = points, reward = reward };

    /// <summary>Steps that count days have a second reward. By its number a player's account knows what it has claimed.</summary>
    private static IEnumerable<PaySumConfig> Steps(
        PaySumType type, (int Number, int Count)[] steps, Func<int, ThingParam[]> rewards) =>
        steps.Select(step => new PaySumConfig
        {
            id = (int)type * 100 + step.Number,
            type = type,
            need_count = step.Count,
            rewards = rewards(step.Count),
            extra_rewards = type == PaySumType.PaySum ? null : Coins(5000L * step.Count),
        });

    /// <summary>
    /// The number of friends is both the condition and the measure of the reward: 3 friends bring
    /// 150 crystals and 3 tokens. English needs a wording of its own for one friend, while the
    /// Chinese sentence fits each number.
    /// </summary>
    private static ShareInviteConfig Invite(int id, int friends) => new()
    {
        id = id,
        _title_key = Text($"邀请{friends}位好友", friends == 1 ? "Invite a friend" : $"Invite {friends} friends"),
        condition = friends,
        reward = [Crystals(50 * friends), Money(MoneyType.RecruitToken, friends)],
    };

    /// <summary>A mode that is still being built.</summary>
    private static GamePlayConfig Soon(int id, UnlockRule rule, string tip, ThingParam reward) =>
        new() { id = id, reward = [reward], type = rule, _alert_tip_key = tip };
}
