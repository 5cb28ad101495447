/*
 * Keeps two sets of server records, the missions with their claim state and the counters that
 * measure progress; a mission's row names its counter by condition and sub-condition. The Update
 * overloads store what arrives and publish MissionChangeEvent, and a stored mission also gets its
 * timer entry and red dot renewed. Nothing is removed when it lapses: GetState and
 * GetConditionValue check the refresh time and the group's window whenever they are asked. The
 * timer, a change of an enable group and CheckRedDots recompute the dots in between. Enable groups
 * have to be up to date before missions are stored, since those checks read them.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>
/// The missions of all groups, and the counters that they watch. A record that has lapsed, or is older than its enable group's window,
/// stays here and reads as empty.
/// </summary>
[SceneComponent(18)]
public sealed class MissionComponent : SceneComponent<MissionComponent>, IAccountData
{
    internal readonly Dictionary<int, MsgUserMission> mission_dic = [];
    /// <summary>
    /// By the pair, not by mission, so missions that watch the same thing share one counter.
    /// </summary>
    internal readonly Dictionary<(MissionCondition condition, int sub_condition), MsgUserMissionCondition> condition_dic = [];
    /// <summary>
    /// By mission id, although the time registered may be that of the mission's counter.
    /// </summary>
    internal UpdateOnTime<int> update_on_time;

    public void Forget()
    {
        // Without counters a mission with a target above zero is no longer reached, so the
        // recomputation turns its dot off. The missions must still be there at that point, as
        // CheckRedDots walks through them, and are cleared last.
        condition_dic.Clear();
        this.CheckRedDots();
        mission_dic.Clear();
    }
}

public static class MissionComponentSystem
{
    private static MissionConfigCategory Rows => MissionConfigCategory.Instance;

    public static Task LoadAll(this MissionComponent self) =>
        Post<MsgUserMissionAndCondition>(SERVER_API_MISSION_LOAD_ALL).Then(self.Update);

    public static Task Load(this MissionComponent self, MissionGroup show_group) =>
        Post<MsgUserMissionAndCondition>(SERVER_API_MISSION_LOAD, ("group", (int)show_group)).Then(self.Update);

    /// <summary>
    /// Brings a single counter, which is stored whether or not a mission watches it.
    /// </summary>
    public static Task Load(this MissionComponent self, MissionCondition condition, int sub_condition) =>
        Post<MsgUserMissionCondition>(SERVER_API_MISSION_LOAD_CONDITION, ("condition", (int)condition), ("sub_condition", sub_condition))
            .Then(self.Update);

    /// <summary>A refusal reloads the mission's group, since our records may be out of date.</summary>
    public static async Task<bool> GetAward(this MissionComponent self, int id)
    {
        if (await Post<MsgUserMission>(SERVER_API_MISSION_GET, ("id", id)).Then(self.Update).Succeeded()) return true;
        // The group comes from the mission's row, so an id without a row reloads nothing.
        if (Rows.Get(id) is { } row) await self.Load(row.group);
        return false;
    }

    public static async Task<bool> GetAwardGroup(this MissionComponent self, MissionGroup mission_group)
    {
        if (await Post<MsgUserMissionList>(SERVER_API_MISSION_GET_GROUP, ("group", (int)mission_group)).Then(self.Update).Succeeded())
            return true;
        await self.Load(mission_group);
        return false;
    }

    public static void Update(this MissionComponent self, MsgUserMissionAndCondition msg)
    {
        // The counters go first, because storing a mission reads its counter for both the timer
        // and the red dot. A message without missions still ends in one announcement, through the
        // list overload.
        foreach (var counter in msg.condition?.list ?? []) self.condition_dic[(counter.condition, counter.sub_condition)] = counter;
        self.Update(msg.mission);
    }

    public static void Update(this MissionComponent self, MsgUserMissionList? msg)
    {
        // The event waits until the whole list is stored, so listeners run once and see no
        // half-updated group.
        foreach (var mission in msg?.list ?? []) self._Update(mission);
        Announce();
    }

    public static void Update(this MissionComponent self, MsgUserMission msg)
    {
        self._Update(msg);
        Announce();
    }

    public static void Update(this MissionComponent self, MsgUserMissionCondition msg)
    {
        self.condition_dic[(msg.condition, msg.sub_condition)] = msg;
        // The mainline listens to this event and works out its own dots from the new value.
        Announce();
    }

    /// <summary>
    /// NONE stands for a mission without a row, without a record, or with one that no longer
    /// counts. A mission claimed at 900 whose group's window now starts at 1000 reads as NONE, so
    /// it is open again in the new window.
    /// </summary>
    public static MissionState GetState(this MissionComponent self, int mission_id)
    {
        if (Rows.Get(mission_id) is not { } row)
        {
            Log.Error($"MissionConfig == null, mission_id: {mission_id}");
            return MissionState.NONE;
        }
        return self.mission_dic.TryGetValue(mission_id, out var mission)
            && IsCurrent(mission.refresh_time, row.enable_group, mission.state_timestamp)
            ? mission.state
            : MissionState.NONE;
    }

    /// <summary>
    /// The group checked is that of the counter's own row, which can differ from the mission's.
    /// Progress and claim state can therefore lapse independently of each other.
    /// </summary>
    public static long GetConditionValue(this MissionComponent self, MissionCondition condition, int sub_condition) =>
        self.condition_dic.TryGetValue((condition, sub_condition), out var counter)
        && MissionConditionConfigCategory.Instance.Get(condition) is { } row
        && IsCurrent(counter.refresh_time, row.enable_group, counter.timestamp)
            ? counter.value
            : 0;

    /// <summary>
    /// The row's sub-condition has to be converted in the same way here and in _Update, or the two
    /// would look for different counters.
    /// </summary>
    public static long GetConditionValue(this MissionComponent self, MissionConfig config) =>
        self.GetConditionValue(config.condition, config.sub_condition.ToInt());

    public static long GetConditionValue(this MissionComponent self, MsgUserMission mission) =>
        Rows.Get(mission.mission_id) is { } row ? self.GetConditionValue(row) : 0;

    /// <summary>Whether the mission's counter has reached its target, claimed or not.</summary>
    public static bool IsReached(this MissionComponent self, MissionConfig config) =>
        self.GetConditionValue(config) >= config.target_condition_value;

    /// <summary>Whether the feature that the mission is about is open to the player.</summary>
    public static bool IfUnlock(this MissionComponent self, MissionConfig config) =>
        Counter(config) is { } counter && MissionConditionTypeConfigCategory.Instance.Get(counter.type) is { } category
        && category.unlock_rule.All(UnlockRuleComponent.Instance.Check);

    /// <summary>
    /// The group is tested twice in different ways: here it must be switched on at this moment,
    /// while GetState asks whether the record belongs to the current window. A null mission is
    /// never claimable, so a lookup that found nothing can be passed straight in.
    /// </summary>
    public static bool _CanGetAward(this MissionComponent self, MsgUserMission? mission) =>
        mission != null && Rows.Get(mission.mission_id) is { } row && EnableGroupComponent.Instance.IfEnable(row.enable_group)
        && self.GetState(row.id) != MissionState.AWARD_RECEIVED && self.IsReached(row) && self.IfUnlock(row);

    /// <summary>The group's missions; of a chain only the first that is unclaimed, or else its last. Dispose of the list.</summary>
    public static ListComponent<MissionConfig> GetShowConfigs(this MissionComponent self, MissionGroup show_group)
    {
        var shown = ListComponent<MissionConfig>.Create();
        // The rows come in lists by pre. Those under 0 stand alone and are all shown; any other
        // list is a chain. In a chain A, B, C with A claimed, B is the first with state NONE and
        // is shown; with all claimed, only C passes, as the last row.
        foreach (var (pre, rows) in Rows.Get(show_group) ?? [])
        {
            // A mission whose condition has no row is left out, since it has neither a counter to
            // show nor an unlock rule.
            var known = rows.Where(row => Counter(row) != null);
            shown.List.AddRange(
                pre == 0 ? known : known.Where(row => row == rows[^1] || self.GetState(row.id) == MissionState.NONE).Take(1));
        }
        return shown;
    }

    /// <summary>The same in display order: claimable, in progress, claimed, locked.</summary>
    public static ListComponent<MissionConfig> GetSortedShowConfigs(this MissionComponent self, MissionGroup show_group)
    {
        // The unsorted list is given back on return, while the sorted one is the caller's to
        // dispose of.
        using var shown = self.GetShowConfigs(show_group);
        var sorted = ListComponent<MissionConfig>.Create();
        sorted.List.AddRange(shown.List.OrderBy(Rank).ThenBy(row => row.id));
        return sorted;

        // The lock is tested first, so a locked mission goes to the end even if it is reached or
        // claimed. Claimed comes before reached, because a claimed mission has normally reached
        // its target as well. Equal ranks are ordered by id.
        int Rank(MissionConfig row) =>
            !self.IfUnlock(row) ? 2
            : self.GetState(row.id) == MissionState.AWARD_RECEIVED ? 1
            : self.IsReached(row) ? -1
            : 0;
    }

    /// <summary>Recomputes every mission's red dot, for when the data behind the unlock rules has arrived.</summary>
    public static void CheckRedDots(this MissionComponent self)
    {
        // Works through the stored records, so a mission that the server has sent no record for is
        // not touched.
        foreach (var mission in self.mission_dic.Values) self._CheckRedDot(mission);
    }

    public static void OnEnableGroupChange(this MissionComponent self, EnableGroup group)
    {
        // A mission is affected through its own group, which governs its claim state, or through
        // its counter's group, which governs its progress. The event is only published if one of
        // them is.
        var touched = self.mission_dic.Values
            .Where(mission => Rows.Get(mission.mission_id) is { } row && (row.enable_group == group || Counter(row)?.enable_group == group))
            .ToList();
        touched.ForEach(self._CheckRedDot);
        if (touched.Count > 0) Announce();
    }

    internal static Task _OnTime(this MissionComponent self, HashSet<int> mission_ids)
    {
        // An id that is no longer stored gives null, which _CheckRedDot passes over.
        foreach (var id in mission_ids) self._CheckRedDot(self.mission_dic.GetValueOrDefault(id));
        Announce();
        return Task.CompletedTask;
    }

    private static void _Update(this MissionComponent self, MsgUserMission mission)
    {
        self.mission_dic[mission.mission_id] = mission;
        // A mission without a row stays stored, but has no counter, timer entry or red dot.
        if (Rows.Get(mission.mission_id) is not { } row) return;
        var counter = self.condition_dic.GetValueOrDefault((row.condition, row.sub_condition.ToInt()));
        // The earlier of the two times counts, as either can change the dot. If the mission
        // refreshes at 5000 and its counter at 3000, the progress already reads as 0 from 3000, so
        // the dot has to be looked at then. A counter that isn't known sets no limit.
        self.update_on_time.Regist(row.id, Math.Min(mission.refresh_time, counter?.refresh_time ?? int.MaxValue));
        self._CheckRedDot(mission);
    }

    private static void _CheckRedDot(this MissionComponent self, MsgUserMission? mission)
    {
        // Needs both the mission's row and that of its group, which names the dot. The mission id
        // keeps the entries of one group apart.
        if (mission != null && Rows.Get(mission.mission_id) is { } row && MissionGroupConfigCategory.Instance.Get(row.group) is { } group)
            RedDotManager.Set(group.reddot, self._CanGetAward(mission), $"{row.id}", group.reddot_group ?? "");
    }

    /// <summary>
    /// Null for a condition without a row: such a mission is not shown and never counts as
    /// unlocked.
    /// </summary>
    private static MissionConditionConfig? Counter(MissionConfig row) => MissionConditionConfigCategory.Instance.Get(row.condition);

    /// <summary>
    /// The timestamp is when the record was made, not now: it must not lie before the start of the
    /// group's window. With the group None only the refresh time decides.
    /// </summary>
    private static bool IsCurrent(int refresh_time, EnableGroup group, int timestamp) =>
        !TimeUtil.HasLapsed(refresh_time) && EnableGroupComponent.Instance.IfEnable(group, timestamp);

    private static void Announce() => EventSystem.Instance.PublishSync(new MissionChangeEvent());
}

public sealed class MissionComponentAwakeSystem : AwakeSystem<MissionComponent>
{
    protected override void Awake(MissionComponent self) => self.update_on_time = new UpdateOnTime<int>(self._OnTime);
}

public sealed class MissionComponentDestroySystem : DestroySystem<MissionComponent>
{
    protected override void Destroy(MissionComponent self) => self.update_on_time.Destroy();
}

public sealed class GroupEnableChange_MissionComponentListener : AEvent<GroupEnableChangeEvent>
{
    protected override Task Run(GroupEnableChangeEvent args)
    {
        // The group records can change while there is no mission component yet, and then there are
        // no dots to renew.
        MissionComponent.Instance?.OnEnableGroupChange(args.group);
        return Task.CompletedTask;
    }
}

[ProcHandler(ProcDefination.MissionPush)]
public sealed class UserMissionPushHandler : ProcHandlerBase<MsgUserMissionAndCondition>
{
    protected override Task Handle(MsgUserMissionAndCondition message)
    {
        // The groups first: the missions' red dots depend on them.
        EnableGroupComponent.Instance.Update(message.group_enable);
        MissionComponent.Instance.Update(message);
        return Task.CompletedTask;
    }
}

/// <summary>
/// The order number 20 lies between that of the enable groups (10), whose windows decide which
/// records count, and that of the mainline (70), whose dots are worked out from these missions.
/// </summary>
[EventOrder(20)]
public sealed class LoginLoadData_MissionComponent()
    : AccountLoad(AtLogin.Wait, SERVER_API_MISSION_LOAD_ALL, SERVER_API_MISSION_LOAD, SERVER_API_MISSION_LOAD_CONDITION)
{
    public override async Task Load()
    {
        await MissionComponent.Instance.LoadAll();
        // No mission may be watching the number of battles, but the home page does.
        await MissionComponent.Instance.Load(MissionCondition.Battle_Main, 0);
    }
}
