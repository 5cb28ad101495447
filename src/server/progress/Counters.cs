/*
 * Holds the numbers that missions are measured by. OnDeed adds to the counters of a deed's type,
 * while MirrorStates copies values such as levels and hero counts; both write through Set, which
 * notes the change. BeforeSave then pushes what was noted. Expired counts aren't erased: Record
 * reads them as 0, and the next Set overwrites them.
 */
using System.Text.Json.Serialization;
using static Zanpari.Model.MissionConditionType;

namespace Zanpari.Server;

[Section("counters")]
public sealed class CounterState
{
    /// <summary>By the number of the condition, then by its sub key.</summary>
    public Dictionary<int, Dictionary<int, Count>> counts = [];

    /// <summary>What this turn has to push.</summary>
    [JsonIgnore] internal readonly HashSet<(MissionCondition Condition, int Sub)> changed = [];

    /// <param name="time">When it last changed. That tells whether it belongs to the present period.</param>
    public sealed record Count(long value, int time);
}

/// <summary>The counters that missions watch. Most add up the deeds that rules report; some mirror a state, such as the level.</summary>
public sealed class Counters : Area
{
    private static MissionConditionConfigCategory Rows => MissionConditionConfigCategory.Instance;

    public static long Value(Player player, MissionCondition condition, int sub_key = 0) => Record(player, condition, sub_key).value;

    public static void Set(Player player, MissionCondition condition, long value, int sub_key = 0)
    {
        // Compares with the value as it counts now. An unchanged one keeps its time and isn't
        // pushed.
        if (Value(player, condition, sub_key) == value) return;
        var state = player.Get<CounterState>();
        state.counts.TryAdd((int)condition, []);
        state.counts[(int)condition][sub_key] = new(value, player.Now);
        state.changed.Add((condition, sub_key));
    }

    [Endpoint(ServerCommon.SERVER_API_MISSION_LOAD_CONDITION)]
    public static MsgUserMissionCondition Record(Player player, MissionCondition condition, int sub_condition)
    {
        var row = Rows.Get(condition) ?? throw Refuse.Invalid();
        var record = new MsgUserMissionCondition
        {
            condition = condition,
            sub_condition = sub_condition,
            refresh_time = player.Clock.Next(row.refresh_time),
        };
        // A count from before the present period or the group's window is passed over, so value
        // and timestamp stay unset. If a daily counter stood at 7 yesterday, it reads 0 today, and
        // a deed of 1 stores 1, not 8.
        if (player.Get<CounterState>().counts.GetValueOrDefault((int)condition)?.GetValueOrDefault(sub_condition) is { } count
            && EnableGroups.Counts(player, count.time, row.refresh_time, row.enable_group))
            (record.value, record.timestamp) = count;
        return record;
    }

    public override void OnDeed(Player player, MissionConditionType deed, long amount, int sub_key)
    {
        // One deed can feed several counters, for instance of different periods. Those whose group
        // is closed miss it for good.
        foreach (var row in Rows.GetAll().Values)
            if (row.type == deed && EnableGroups.Of(player, row.enable_group).enable)
                Set(player, row.condition, Value(player, row.condition, sub_key) + amount, sub_key);
    }

    public override void BeforeSave(Player player)
    {
        // Comes first, because mirroring may itself change counters that the push below has to
        // include. The sections tested are those that State reads, so a new kind of state needs
        // its section added here.
        if (player.Changed<Profile>() || player.Changed<ChapterProgress>() || player.Changed<HeroCollection>()
            || player.Changed<ArtifactCollection>()) MirrorStates(player);
        if (!player.Changed<CounterState>() || player.Get<CounterState>().changed is not { Count: > 0 } changed) return;

        // With the missions that watch them: the client updates a red dot only for a mission that it is sent.
        var watchers = changed.SelectMany(key => MissionConfigCategory.Instance.Get(key.Condition, key.Sub) ?? []);
        player.Push(ProcDefination.MissionPush, Missions.Describe(player, watchers, changed));
    }

    private static void MirrorStates(Player player)
    {
        // Several missions may watch the same counter, hence Distinct. A state that no mission
        // watches isn't mirrored.
        foreach (var (condition, sub_key) in MissionConfigCategory.Instance.GetAll().Values.Select(Missions.CounterOf).Distinct())
            if (State(player, Rows.Get(condition)!.type, sub_key) is { } value) Set(player, condition, value, sub_key);
    }

    /// <summary>Null for the kinds that add up deeds.</summary>
    private static long? State(Player player, MissionConditionType type, int at_least)
    {
        // For the counts with a level or star, the sub key is the threshold: with heroes at levels
        // 5, 10 and 12, sub key 10 gives 2. PassStandalone gives the id of the last chapter
        // passed, or 0 if there is none.
        return type switch
        {
            Level => player.Profile.level,
            PassStandalone => player.Get<ChapterProgress>().Passed.LastOrDefault(),
            UnlockMythicHero => Heroes(hero => HeroConfigCategory.Instance.Get(hero.config_id)?.rare == UnitRare.Mythic),
            HeroCountWithLevel => Heroes(hero => hero.level >= at_least),
            HeroCountWithStar => Heroes(hero => hero.star >= at_least),
            ArtifactUnlock => Artifacts(_ => true),
            ArtifactCountWithLevel => Artifacts(artifact => artifact.level >= at_least),
            ArtifactCountWithStar => Artifacts(artifact => artifact.star_level >= at_least),
            _ => null,
        };

        int Heroes(Func<MsgHero, bool> counts) => player.Get<HeroCollection>().heroes.Values.Count(counts);
        int Artifacts(Func<MsgArtifactUnlock, bool> counts) => player.Get<ArtifactCollection>().artifacts.Values.Count(counts);
    }
}
