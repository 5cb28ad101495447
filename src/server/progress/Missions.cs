/*
 * Reports missions with their counters and pays their rewards. Claim and ClaimGroup both ask
 * Obstacle whether a mission is due, store the time of the claim and then grant. IsClaimed
 * compares that stored time with the mission's period, which is how an old claim lapses without
 * being deleted. Mainline uses the same test to see whether a step is complete, and Obstacle asks
 * Mainline in turn which group is current.
 */
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server;

[Section("missions")]
public sealed class MissionClaims
{
    /// <summary>By mission, when it was last claimed.</summary>
    public Dictionary<int, int> times = [];
}

/// <summary>Lists missions and pays for them. Nothing is ever reset: a claim or a count from an earlier period reads as none.</summary>
public sealed class Missions : Area
{
    private static MissionConfigCategory Rows => MissionConfigCategory.Instance;

    public override void OnDayCheck(Player player)
    {
        var all = LoadAll(player);
        // Describe leaves group_enable unset, so the push adds it here.
        all.group_enable = EnableGroups.LoadAll(player);
        player.Push(ProcDefination.MissionPush, all);
    }

    [Endpoint(SERVER_API_MISSION_LOAD_ALL)]
    public static MsgUserMissionAndCondition LoadAll(Player player) => Describe(player, Rows.GetAll().Values);

    [Endpoint(SERVER_API_MISSION_LOAD)]
    public static MsgUserMissionAndCondition Load(Player player, MissionGroup group) => Describe(player, Of(group));

    [Endpoint(SERVER_API_MISSION_GET)]
    public static MsgUserMission Claim(Player player, int id)
    {
        var row = Rows.Get(id) ?? throw Refuse.Invalid();
        if (Obstacle(player, row) is { } refusal) throw refusal;
        // Stored before Record runs, so that the answer already shows the mission as received.
        player.Get<MissionClaims>().times[id] = player.Now;
        player.Grant(ReasonId.MISSION, row.reward);
        return Record(player, row);
    }

    [Endpoint(SERVER_API_MISSION_GET_GROUP)]
    public static MsgUserMissionList ClaimGroup(Player player, MissionGroup group)
    {
        List<MissionConfig> claimed = [];
        // One by one, since a claim lets the next of its chain follow.
        foreach (var row in Of(group).Where(row => Obstacle(player, row) == null))
        {
            // The Where above is lazy, so the next row is tested only after this time is stored.
            // Turning it into a list first would stop a chain after one mission.
            player.Get<MissionClaims>().times[row.id] = player.Now;
            claimed.Add(row);
        }
        if (claimed.Count == 0) throw Refuse.NotDue();
        // One grant covers the rewards of the whole group.
        player.Grant(ReasonId.MISSION, claimed.SelectMany(row => row.reward));
        return new MsgUserMissionList { list = [.. claimed.Select(row => Record(player, row))] };
    }

    public static List<MissionConfig> Of(MissionGroup group) => Rows.Get(group)?.GetAll() ?? [];

    public static bool IsClaimed(Player player, MissionConfig row) =>
        player.Get<MissionClaims>().times.TryGetValue(row.id, out var time)
        && EnableGroups.Counts(player, time, row.refresh_time, row.enable_group);

    internal static (MissionCondition Condition, int Sub) CounterOf(MissionConfig row) => (row.condition, row.sub_condition.ToInt());

    /// <summary>The records of these missions, of their counters, and of any further counters.</summary>
    internal static MsgUserMissionAndCondition Describe(
        Player player, IEnumerable<MissionConfig> rows, params IEnumerable<(MissionCondition Condition, int Sub)> counters)
    {
        // Missions may share a counter; Union drops the duplicates, so it is reported once.
        var keys = rows.Select(CounterOf).Union(counters);
        return new MsgUserMissionAndCondition
        {
            mission = new() { list = [.. rows.Select(row => Record(player, row))] },
            condition = new() { list = [.. keys.Select(key => Counters.Record(player, key.Condition, key.Sub))] },
        };
    }

    private static MsgUserMission Record(Player player, MissionConfig row)
    {
        var record = new MsgUserMission { mission_id = row.id, refresh_time = player.Clock.Next(row.refresh_time) };
        // Only a claim sets the state. A mission that is merely reached looks like an unreached
        // one here, and the counters sent along tell them apart.
        if (IsClaimed(player, row))
        {
            record.state = MissionState.AWARD_RECEIVED;
            record.state_timestamp = player.Get<MissionClaims>().times[row.id];
        }
        return record;
    }

    /// <summary>Why the mission can't be claimed now; null if it can.</summary>
    private static ResultCodeException? Obstacle(Player player, MissionConfig row)
    {
        var kind = MissionConditionTypeConfigCategory.Instance.Get(MissionConditionConfigCategory.Instance.Get(row.condition)!.type)!;
        // Tested first, so a claimed mission is reported as claimed even if its group has since
        // closed.
        if (IsClaimed(player, row)) return Refuse.Claimed();
        if (!EnableGroups.Of(player, row.enable_group).enable || Mainline.IsOfAnotherStep(player, row.group)) return Refuse.Because();
        if (!kind.unlock_rule.All(player.HasUnlocked)) return Refuse.Because("server/locked");
        // Missions before this one in its chain must be claimed. In a chain A, B, C, mission C
        // needs A and B, while A has nothing before it and passes, as does a mission without a
        // chain.
        var is_next = (Rows.GetPre(row.pre) ?? []).TakeWhile(earlier => earlier != row).All(earlier => IsClaimed(player, earlier));
        // Reaching the target exactly is enough.
        var is_reached = Counters.Value(player, row.condition, row.sub_condition.ToInt()) >= row.target_condition_value;
        return is_next && is_reached ? null : Refuse.NotDue();
    }
}
