/*
 * Counts what one player does in a battle towards a fixed set of missions and pays for the
 * finished ones. The internal methods are the entry points for game events; they turn an event
 * into a new count and pass it to Reach, which stores it and compares it with the target from
 * Goal. Once a target is met, _SetFinished marks the mission, pays and publishes
 * BattleMissionComplete. The awake system must have filled config and player before any of this.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>One player's small missions of a battle. Each is done at most once, and pays in the battle's money.</summary>
public sealed class BattleMission : LSEntity
{
    /// <summary>Without a row nothing is counted.</summary>
    public BattleMissionConfig? config;
    public Player player;
    /// <summary>
    /// A set of flags, one bit for each mission done, which IsFinished tests with a bitwise and.
    /// </summary>
    public BattleMissionType finished;
    // The kinds of common, uncommon and rare heroes on the field. They stay as they are once their mission is done.
    public readonly HashSet<int> normal_hero_ids = [];
    /// <summary>
    /// Despite the name this holds the uncommon kinds; HeroChange puts the rare ones in hero_ids.
    /// </summary>
    public readonly HashSet<int> rare_hero_ids = [];
    public readonly HashSet<int> hero_ids = [];
    /// <summary>How far each mission has come.</summary>
    internal readonly Dictionary<BattleMissionType, int> counts = [];
}

public static class BattleMissionSystem
{
    private const int KindsToCollect = 5;

    public static bool IsFinished(this BattleMission self, BattleMissionType type) => (self.finished & type) != 0;

    public static InGameMoneyParam? GetReward(this BattleMission self, BattleMissionType type) => self.Goal(type).Reward;

    /// <summary>The texts are empty for what is not one mission.</summary>
    public static void GetMissionStatus(
        this BattleMission self, BattleMissionType type, out bool is_finished, out string progress, out string title,
        out InGameMoneyParam? reward)
    {
        (var key, var target, reward) = self.Goal(type);
        is_finished = self.IsFinished(type);
        // Shows the stored count as it is, such as (3/5). Missions that go on counting after they
        // are done can show (7/5).
        progress = key == null ? "" : $"({self.counts.GetValueOrDefault(type)}/{target})";
        title = key.Text();
    }

    /// <summary>Whether this kind of hero counts for a collection already.</summary>
    public static bool HasHero(this BattleMission self, int hero_id) =>
        self.normal_hero_ids.Contains(hero_id) || self.rare_hero_ids.Contains(hero_id) || self.hero_ids.Contains(hero_id);

    internal static void AddHero(this BattleMission self, int hero_id) => self.HeroChange(hero_id, 1);

    /// <summary>
    /// The unit must have left UnitComponent's count before this call, or Collect still finds it
    /// and keeps its kind.
    /// </summary>
    internal static void RemoveHero(this BattleMission self, int hero_id) => self.HeroChange(hero_id, -1);

    /// <summary>
    /// The total replaces the stored count, and the cast drops its fraction: 99.9 coins count as
    /// 99, short of a target of 100.
    /// </summary>
    internal static void MoneyChange(this BattleMission self, InGameMoneyType type, float total)
    {
        if (type == InGameMoneyType.Coin) self.Reach(BattleMissionType.CoinCount, (int)total);
        if (type == InGameMoneyType.Chip) self.Reach(BattleMissionType.ChipCount, (int)total);
    }

    internal static void SummonBoss(this BattleMission self)
    {
        var wave = Room.Instance.GetComponent<BattleWaveComponent>().cur_wave_index;
        // The last wave allowed still counts. Without a row the comparison with null is false, so
        // nothing happens.
        if (wave <= self.config?.summon_boss_kill_wave) self.Reach(BattleMissionType.SummonBoss, 1);
    }

    internal static void SellHero(this BattleMission self) => self.CountOpen(BattleMissionType.SellHero);

    internal static void SummonHero(this BattleMission self, UnitRare rare)
    {
        // These go on counting after the mission is done, unlike those that use CountOpen.
        if (rare == UnitRare.Rare) self.Count(BattleMissionType.SummonRare, 1);
        if (rare == UnitRare.Legend) self.Count(BattleMissionType.SummonLegend, 1);
    }

    internal static void Gamble(this BattleMission self, UnitRare rare, bool success)
    {
        self.CountOpen(BattleMissionType.GambleCount);
        if (!success) self.CountOpen(BattleMissionType.AnyGambleFail);
        // One gamble can move several missions: a failed one for a legend counts for GambleCount,
        // AnyGambleFail and LegendGambleFail. The comparison relies on the rarities being declared
        // in rising order.
        if (rare >= UnitRare.Legend) self.CountOpen(success ? BattleMissionType.LegendGambleSuccess : BattleMissionType.LegendGambleFail);
    }

    internal static void MaxMonster(this BattleMission self, int count)
    {
        // Stores the latest number, not the highest, so the progress can fall again until the
        // mission is done.
        if (!self.IsFinished(BattleMissionType.MaxMonster)) self.Reach(BattleMissionType.MaxMonster, count);
    }

    private static void HeroChange(this BattleMission self, int hero_id, int change)
    {
        // An id without a row gives null and matches no case. Legends are counted copy by copy
        // through change; the other three rarities ignore it and are counted by kind.
        switch (HeroConfigCategory.Instance.Get(hero_id)?.rare)
        {
            case UnitRare.Common:
                self.Collect(BattleMissionType.AllCommon, self.normal_hero_ids, hero_id);
                break;
            case UnitRare.Uncommon:
                self.Collect(BattleMissionType.AllUncommon, self.rare_hero_ids, hero_id);
                break;
            case UnitRare.Rare:
                self.Collect(BattleMissionType.AllRare, self.hero_ids, hero_id);
                break;
            case UnitRare.Legend:
                self.Count(BattleMissionType.LegendCount, change);
                break;
        }
    }

    private static void Collect(this BattleMission self, BattleMissionType type, HashSet<int> kinds, int hero_id)
    {
        // Leaving before the set is touched is what freezes it for HasHero.
        if (self.IsFinished(type)) return;
        // Asks the field rather than the event, so a second copy adds nothing, and the kind goes
        // only with its last copy.
        if (UnitComponent.Instance.GetHeroCount(self.player.is_mirror, hero_id) > 0) kinds.Add(hero_id);
        else kinds.Remove(hero_id);
        self.Reach(type, kinds.Count);
    }

    private static void CountOpen(this BattleMission self, BattleMissionType type)
    {
        if (!self.IsFinished(type)) self.Count(type, 1);
    }

    private static void Count(this BattleMission self, BattleMissionType type, int change) =>
        self.Reach(type, self.counts.GetValueOrDefault(type) + change);

    private static void Reach(this BattleMission self, BattleMissionType type, int count)
    {
        if (self.config == null) return;
        // Stored before the check, so the progress is up to date when the reward and the event go
        // out.
        self.counts[type] = count;
        if (!self.IsFinished(type) && count >= self.Goal(type).Target) self._SetFinished(type);
    }

    /// <summary>The mark comes first: the reward is money, which counts for missions again.</summary>
    private static void _SetFinished(this BattleMission self, BattleMissionType type)
    {
        self.finished |= type;
        // A mission without a reward ends here: it stays marked as done, but no event tells the
        // statistics or the artifacts.
        if (self.GetReward(type) is not { } reward) return;
        self.player.UpdateMoney(reward, DataSyncType.Add, MoneyChangeReason.Mission);
        EventSystem.Instance.PublishSync(new BattleMissionComplete(self.player, type));
    }

    /// <summary>
    /// Without a row, or for a value that is not one listed mission, all three parts are empty;
    /// GetMissionStatus takes the null title as the sign for that.
    /// </summary>
    private static (string? Title, int Target, InGameMoneyParam? Reward) Goal(this BattleMission self, BattleMissionType type) =>
        self.config is not { } row ? default : type switch
        {
            BattleMissionType.AllCommon => ("搜集普通精灵", KindsToCollect, row.normal_hero_reward),
            BattleMissionType.AllUncommon => ("搜集罕见精灵", KindsToCollect, row.rare_hero_reward),
            BattleMissionType.AllRare => ("搜集稀有精灵", KindsToCollect, row.hero_reward),
            BattleMissionType.LegendCount => ("搜集传说精灵", row.legend_count, row.legend_reward),
            BattleMissionType.CoinCount => ("收集幻晶球", row.coin_count, row.coin_reward),
            BattleMissionType.ChipCount => ("收集幽光石", row.chip_count, row.chip_reward),
            BattleMissionType.SummonBoss => ("狩猎成功", 1, row.summon_boss_reward),
            BattleMissionType.SellHero => ("售卖精灵", row.sell_hero_count, row.sell_reward),
            BattleMissionType.SummonRare => ("召唤稀有精灵", row.summon_rare_count, row.summon_rare_reward),
            BattleMissionType.SummonLegend => ("召唤传说精灵", row.summon_legend_count, row.summon_legend_reward),
            BattleMissionType.GambleCount => ("祈愿", row.gamble_count, row.gamble_reward),
            BattleMissionType.AnyGambleFail => ("祈愿失败", row.any_gamble_fail_count, row.any_gamble_fail_reward),
            BattleMissionType.LegendGambleSuccess => ("传说祈愿成功", row.legend_gamble_success_count, row.legend_gamble_success_reward),
            BattleMissionType.LegendGambleFail => ("传说祈愿失败", row.legend_gamble_fail_count, row.legend_gamble_fail_reward),
            BattleMissionType.MaxMonster => ("险遭失败", row.max_monster_count, row.max_monster_reward),
            _ => default((string?, int, InGameMoneyParam?)),
        };
}

public sealed class BattleMissionAwakeSystem : AwakeSystem<BattleMission>
{
    protected override void Awake(BattleMission self)
    {
        // The row is picked by the room's mission_id, so the players of a room share the same
        // targets.
        self.config = BattleMissionConfigCategory.Instance.Get(Room.Instance.mission_id);
        self.player = self.GetParent<Player>();
    }
}
