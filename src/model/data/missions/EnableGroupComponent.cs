/*
 * Keeps the server's record for each enable group and answers whether a group is on now, or
 * whether a moment falls in its current window. Records come from the login load, from pushes,
 * from a pull that only names the group to fetch, and with pushed missions. They all pass through
 * _DoUpdate, so GroupEnableChangeEvent goes out only when something has changed; missions and
 * activity boxes recompute their red dots on it. When a window ends, the timer loads that group
 * again.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The features that the server switches on and off, and their time windows. A group without a record is off.</summary>
[SceneComponent(16)]
public sealed class EnableGroupComponent : SceneComponent<EnableGroupComponent>, IAccountData
{
    internal readonly Dictionary<EnableGroup, MsgGroupEnable> dic = [];
    internal UpdateOnTime<EnableGroup> update_on_time;

    /// <summary>
    /// Publishes no event. From here on, IfEnable is false for any group but None until new records
    /// arrive.
    /// </summary>
    public void Forget() => dic.Clear();
}

public static class EnableGroupComponentSystem
{
    /// <summary>
    /// Unlike the list overload of Update, this announces a changed record before the next one is
    /// stored.
    /// </summary>
    public static Task LoadAll(this EnableGroupComponent self) =>
        Post<MsgGroupEnableList>(SERVER_API_ENABLE_GROUP_LOAD_ALL).Then(reply => reply.list.ForEach(self.Update));

    public static Task Load(this EnableGroupComponent self, EnableGroup group) =>
        Post<MsgGroupEnable>(SERVER_API_ENABLE_GROUP_LOAD_ONE, ("group", (int)group)).Then(self.Update);

    public static void Update(this EnableGroupComponent self, MsgGroupEnable msg)
    {
        if (self._DoUpdate(msg)) EventSystem.Instance.PublishSync(new GroupEnableChangeEvent(msg.group));
    }

    /// <summary>Stores all records before it announces any.</summary>
    public static void Update(this EnableGroupComponent self, MsgGroupEnableList? msg)
    {
        // ToHashSet runs the lazy query to its end, and with it the storing in _DoUpdate, before
        // the first event goes out. Without it, a listener could see new and old records mixed. It
        // also names a group only once if it is listed twice.
        var changed = (msg?.list ?? []).Where(self._DoUpdate).Select(record => record.group).ToHashSet();
        foreach (var group in changed) EventSystem.Instance.PublishSync(new GroupEnableChangeEvent(group));
    }

    /// <summary>Whether the group's rewards can be claimed now.</summary>
    public static bool IfEnable(this EnableGroupComponent self, EnableGroup group) =>
        group == EnableGroup.None || self.Unexpired(group) is { enable: true };

    /// <summary>Whether something recorded at that time belongs to the group's current window.</summary>
    public static bool IfEnable(this EnableGroupComponent self, EnableGroup group, int timestamp) =>
        group == EnableGroup.None || self.Unexpired(group)?.start_timestamp <= timestamp;

    internal static async Task _OnTime(this EnableGroupComponent self, HashSet<EnableGroup> groups)
    {
        foreach (var group in groups) await self.Load(group);
    }

    /// <summary>
    /// The end is inclusive: a record that ends at 1000 still counts at 1000 and no longer at 1001.
    /// A null result makes both forms of IfEnable false, since a comparison with null is false;
    /// only the group None gets past that.
    /// </summary>
    private static MsgGroupEnable? Unexpired(this EnableGroupComponent self, EnableGroup group) =>
        self.dic.TryGetValue(group, out var record) && record.end_timestamp >= TimeUtil.Now() ? record : null;

    private static bool _DoUpdate(this EnableGroupComponent self, MsgGroupEnable msg)
    {
        // Only the switch and the window are compared. If they are the same, the old record and
        // its timer entry stay and the caller announces nothing, so repeated loads remain silent.
        if (self.dic.TryGetValue(msg.group, out var old)
            && (old.enable, old.start_timestamp, old.end_timestamp) == (msg.enable, msg.start_timestamp, msg.end_timestamp)) return false;
        self.dic[msg.group] = msg;
        self.update_on_time.Regist(msg.group, msg.end_timestamp);
        return true;
    }
}

public sealed class EnableGroupComponentAwakeSystem : AwakeSystem<EnableGroupComponent>
{
    protected override void Awake(EnableGroupComponent self) => self.update_on_time = new UpdateOnTime<EnableGroup>(self._OnTime);
}

public sealed class EnableGroupComponentDestroySystem : DestroySystem<EnableGroupComponent>
{
    protected override void Destroy(EnableGroupComponent self) => self.update_on_time.Destroy();
}

[ProcHandler(ProcDefination.EnableGroupPush)]
public sealed class EnableGroupPushHandler : ProcHandlerBase<MsgGroupEnable>
{
    protected override Task Handle(MsgGroupEnable message)
    {
        EnableGroupComponent.Instance.Update(message);
        return Task.CompletedTask;
    }
}

[ProcHandler(ProcDefination.EnableGroupPull)]
public sealed class EnableGroupPullHandler : ProcHandlerBase<MsgGroupEnablePull>
{
    /// <summary>
    /// The message carries no record, only the group, so the record has to be fetched.
    /// </summary>
    protected override Task Handle(MsgGroupEnablePull message) => EnableGroupComponent.Instance.Load(message.group);
}

/// <summary>
/// The order number 10 is below those of the missions (20) and the activity points (40), whose red
/// dots read these groups.
/// </summary>
[EventOrder(10)]
public sealed class LoginLoadData_EnableGroupComponent()
    : AccountLoad(AtLogin.Wait, SERVER_API_ENABLE_GROUP_LOAD_ALL, SERVER_API_ENABLE_GROUP_LOAD_ONE)
{
    public override Task Load() => EnableGroupComponent.Instance.LoadAll();
}
