/*
 * Keeps the activity points of each type and the state of the award boxes, and sets one red dot
 * per box that can be claimed. Server records enter through the Update overloads, which store
 * them, register their refresh time, recompute the dots and then publish UserActiveChange. Lapsed
 * records are not removed: the getters compare the refresh time when asked, and the timer only has
 * the dots recomputed. A box also depends on the enable group of its type, so a change there leads
 * to the same recomputation.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The activity points that missions pay, and the boxes that they open.</summary>
[SceneComponent(17)]
public sealed class ActiveComponent : SceneComponent<ActiveComponent>, IAccountData
{
    /// <summary>The types whose boxes are known. Points alone, as a sync brings them, don't count.</summary>
    internal readonly HashSet<ActiveType> loaded = [];
    internal readonly Dictionary<ActiveType, MsgUserActive> dic = [];
    /// <summary>
    /// By box id, while the points are kept by type; TypeOf leads from the one to the other.
    /// </summary>
    internal readonly Dictionary<int, MsgUserActiveAward> award_dic = [];
    internal UpdateOnTime<ActiveType> update_on_time;

    public void Forget()
    {
        // Must come first: with no type loaded, _CanGetAward is false, so the loop below turns the
        // dots off. The loop still needs the keys of dic, which is therefore cleared after it.
        loaded.Clear();
        foreach (var type in dic.Keys) this.CheckRedDots(type);
        dic.Clear();
        award_dic.Clear();
    }
}

public static class ActiveComponentSystem
{
    /// <summary>Asks the server only until it has answered once.</summary>
    public static Task Load(this ActiveComponent self, ActiveType active_type) =>
        self.IsLoaded(active_type) ? Task.CompletedTask : ActiveCommand.Load(active_type);

    public static bool IsLoaded(this ActiveComponent self, ActiveType active_type) => self.loaded.Contains(active_type);

    public static void Update(this ActiveComponent self, MsgUserActivePack? msg)
    {
        // A pack without points stores nothing, not even its awards, but is still announced.
        if (msg?.active is { } active)
        {
            // CheckRedDots must come last of these steps. It needs the type marked as loaded, or
            // its boxes count as not claimable, and it needs the awards and points stored, since
            // GetState and GetActiveValue throw for a type without points.
            self.loaded.Add(active.active_type);
            foreach (var award in msg.award) self._Update(award);
            self._Update(active);
            self.CheckRedDots(active.active_type);
        }
        Announce();
    }

    /// <summary>
    /// Doesn't mark the type as loaded, so its dots stay off until a pack has brought the boxes.
    /// </summary>
    public static void Update(this ActiveComponent self, MsgUserActive msg)
    {
        self._Update(msg);
        self.CheckRedDots(msg.active_type);
        Announce();
    }

    public static void Update(this ActiveComponent self, MsgUserActiveAward msg)
    {
        self._Update(msg);
        self.CheckRedDots(TypeOf(msg.id));
        Announce();
    }

    public static int GetActiveValue(this ActiveComponent self, ActiveType active_type)
    {
        if (!self.dic.TryGetValue(active_type, out var active))
            throw new InvalidOperationException("[ActiveComponent] Need Load Before GetActiveValue");
        // Points of a past period read as 0 while the record itself stays unchanged until the
        // server sends a new one.
        return TimeUtil.HasLapsed(active.refresh_time) ? 0 : active.value;
    }

    /// <summary>Whether the box has been opened in this period.</summary>
    public static bool GetState(this ActiveComponent self, int id) =>
        !self.dic.ContainsKey(TypeOf(id))
            ? throw new InvalidOperationException("[ActiveComponent] Need Load Before GetState")
            : self.award_dic.GetValueOrDefault(id) is { state: true } award && !TimeUtil.HasLapsed(award.refresh_time);

    /// <summary>
    /// The order matters: the loaded test shields GetState and GetActiveValue, which throw for a
    /// type without points. A box with value 60 can be claimed at 75 points but not at 40, and no
    /// longer once its award record has state true in this period.
    /// </summary>
    public static bool _CanGetAward(this ActiveComponent self, int id) =>
        ActiveAwardConfigCategory.Instance.Get(id) is { } box && self.loaded.Contains(box.active_type) && !self.GetState(id)
        && EnableGroupComponent.Instance.IfEnable(_GetEnableGroup(box.active_type)) && self.GetActiveValue(box.active_type) >= box.value;

    public static void OnEnableGroupChange(this ActiveComponent self, EnableGroup group)
    {
        // Types that aren't loaded can be passed over, since none of their boxes counts as
        // claimable.
        var touched = self.loaded.Where(type => _GetEnableGroup(type) == group).ToHashSet();
        if (touched.Count > 0) self.OnTime(touched).ForgetLog();
    }

    internal static Task OnTime(this ActiveComponent self, HashSet<ActiveType> types)
    {
        foreach (var type in types) self.CheckRedDots(type);
        Announce();
        return Task.CompletedTask;
    }

    internal static void CheckRedDots(this ActiveComponent self, ActiveType type)
    {
        // A type without a row has no red dot to set. Otherwise the boxes share the dot of their
        // type, and the box id tells their entries apart.
        if (ActiveConfigCategory.Instance.Get(type) is not { } track) return;
        foreach (var box in ActiveAwardConfigCategory.Instance.Get(type)?.Values ?? [])
            RedDotManager.Set(track.reddot, self._CanGetAward(box.id), $"{box.id}");
    }

    private static void _Update(this ActiveComponent self, MsgUserActive active)
    {
        self.dic[active.active_type] = active;
        self.update_on_time.Regist(active.active_type, active.refresh_time);
    }

    private static void _Update(this ActiveComponent self, MsgUserActiveAward award)
    {
        self.award_dic[award.id] = award;
        // Registered under the type and not the box, so when the award lapses, OnTime rechecks all
        // boxes of that type.
        self.update_on_time.Regist(TypeOf(award.id), award.refresh_time);
    }

    private static ActiveType TypeOf(int id) => ActiveAwardConfigCategory.Instance.Get(id)?.active_type ?? ActiveType.None;

    private static EnableGroup _GetEnableGroup(ActiveType type) =>
        ActiveConfigCategory.Instance.Get(type)?.enable_group ?? EnableGroup.None;

    private static void Announce() => EventSystem.Instance.PublishSync(new UserActiveChange());
}

public sealed class ActiveComponentAwakeSystem : AwakeSystem<ActiveComponent>
{
    protected override void Awake(ActiveComponent self) => self.update_on_time = new UpdateOnTime<ActiveType>(self.OnTime);
}

public sealed class ActiveComponentDestroySystem : DestroySystem<ActiveComponent>
{
    protected override void Destroy(ActiveComponent self) => self.update_on_time.Destroy();
}

public sealed class GroupEnableChange_ActiveComponentListener : AEvent<GroupEnableChangeEvent>
{
    protected override Task Run(GroupEnableChangeEvent args)
    {
        ActiveComponent.Instance?.OnEnableGroupChange(args.group);
        return Task.CompletedTask;
    }
}

[EventOrder(40)]
public sealed class LoginLoadData_ActiveComponent() : AccountLoad(AtLogin.Wait, ServerCommon.SERVER_API_ACTIVE_LOAD)
{
    /// <summary>
    /// Goes to the server for both types at once, whether or not they are loaded, unlike the login
    /// variant below.
    /// </summary>
    public override Task Load() => Task.WhenAll(ActiveCommand.Load(ActiveType.Daily), ActiveCommand.Load(ActiveType.SevenDay));

    protected override async Task LoadAtLogin()
    {
        // Goes through the component's own Load, which skips a type that is already loaded, and
        // takes the types one after the other.
        var points = ActiveComponent.Instance;
        await points.Load(ActiveType.Daily);
        await points.Load(ActiveType.SevenDay);
    }
}
