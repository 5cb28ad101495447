using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("idle")]
public sealed class IdleState
{
    /// <summary>0 until the pile is first picked up.</summary>
    public int last_pick;
    public AdCounter sweeps = new();

    /// <summary>The levels whose reward has been received.</summary>
    public List<int> levels = [];
}

/// <summary>The pile that grows while the player is away. It isn't stored: it follows from the time and the current chapter.</summary>
public static class IdleRewards
{
    private const int SweepMinutes = 120;

    [Endpoint(SERVER_API_AFK_REWARD_REFRESH)]
    public static MsgAfkReward Load(Player player) => new()
    {
        last_pick_reward_time = LastPick(player),
        last_check_reward_time = player.Now,
        reward_already_get = ThingText.Join(Pile(player).Select(thing => thing.Times(AfkRewardComponent.CountScale))),
        today_advertisement_count = player.Get<IdleState>().sweeps.On(player.Clock.Today),
        get_level_reward = string.Join('|', player.Get<IdleState>().levels),
    };

    [Endpoint(SERVER_API_AFK_REWARD_GET)]
    public static MsgAfkReward Collect(Player player)
    {
        player.Require(UnlockRule.AfkReward);
        if (player.Grant(ReasonId.AFK_REWARD, Pile(player)).Count == 0) throw Refuse.NotDue();
        player.Get<IdleState>().last_pick = player.Now;
        return Load(player);
    }

    [Endpoint(SERVER_API_AFK_SWEEP_REWARD_GET)]
    public static MsgAfkReward Sweep(Player player)
    {
        player.Require(UnlockRule.AfkReward);
        var global = GlobalConfigCategory.Single;
        var sweeps = player.Get<IdleState>().sweeps;
        var today = player.Clock.Today;
        var free = global.max_afk_sweep_reward_free_count;
        if (MonthCards.IsActive(player, MonthCardType.WelfareCard)) sweeps.Add(today, int.MaxValue);
        else if (sweeps.On(today) < free) sweeps.Add(today, free);
        else sweeps.Watch(player, today, free + global.max_afk_sweep_reward_advertisement_count);
        player.Pay(new ThingPowerParam(global.afk_sweep_reward_need_power));
        player.Grant(
            ReasonId.AFK_SWEEP_REWARD_ADVERTISEMENT,
            Row(player).sweep_reward is { Length: > 0 } own ? own : Yield(player, 0, SweepMinutes));
        return Load(player);
    }

    /// <summary>A level is a number of stars, summed over the player's mythic heroes.</summary>
    [Endpoint(SERVER_API_AFK_LEVEL_REWARD_GET)]
    public static MsgAfkReward CollectLevel(Player player, int level)
    {
        var received = player.Get<IdleState>().levels;
        var stars = player.Get<HeroCollection>().heroes.Values
            .Where(hero => HeroConfigCategory.Instance.Get(hero.config_id)!.rare == UnitRare.Mythic).Sum(hero => hero.star);
        var rewards = MythicAfkRewardConfigCategory.Instance.Get(level)?.level_reward ?? [];
        if (rewards.Length == 0 || stars < level || received.Contains(level)) throw Refuse.NotDue();
        received.Add(level);
        player.Grant(ReasonId.AFK_LEVEL_REWARD, rewards);
        return Load(player);
    }

    /// <summary>No screen asks for it.</summary>
    [Endpoint(SERVER_API_AFK_REWARD_ADVERTISEMENT)]
    public static void Unused(Player player) => throw Refuse.NotDue();

    [DevCommand(GMCode.afk_reward_time)]
    public static void AddTime(Player player, int minutes) =>
        player.Get<IdleState>().last_pick = Math.Max(1, LastPick(player) - minutes * 60);

    private static int LastPick(Player player) => player.Get<IdleState>().last_pick is var time and > 0 ? time : player.Profile.create_time;

    private static MythicAfkRewardConfig Row(Player player) =>
        MythicAfkRewardConfigCategory.Instance.GetConfig(player.Get<ChapterProgress>().current_id)!;

    private static ThingParam[] Pile(Player player)
    {
        var now = player.Now / 60;
        return Yield(player, Math.Clamp(LastPick(player) / 60, now - AfkRewardComponent.MaxIdleSeconds / 60, now), now);
    }

    /// <summary>
    /// What falls due between two minutes. Each thing has its own moments, whenever the pile is picked up. Counted from the last pick, what
    /// comes once an hour would never come to a busy player.
    /// </summary>
    private static ThingParam[] Yield(Player player, int from, int to) =>
        [.. Row(player).reward.Select(hourly => hourly.Clone(hourly.GetCount() * to / 60 - hourly.GetCount() * from / 60))];
}
