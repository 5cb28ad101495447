using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Fragments, by hero. They unlock a hero and pay for the stars of mythic ones.</summary>
[SceneComponent(64)]
public sealed class HeroDebrisComponent : SceneComponent<HeroDebrisComponent>, IAccountData
{
    public readonly Dictionary<int, ThingHeroDebris> cfg_id_debris_dic = [];

    public void Forget()
    {
        foreach (var debris in cfg_id_debris_dic.Values) debris.Dispose();
        cfg_id_debris_dic.Clear();
    }
}

public static class HeroDebrisComponentSystem
{
    public static void InitHeroDebris(this HeroDebrisComponent self, MsgUserHeroDebrisList? msg)
    {
        if (msg is not { debris_list.Count: > 0 }) return;
        self.Forget();
        foreach (var record in msg.debris_list) self.Store(record);
        HeroStarUpComponentSystem.UpdateAll().ForgetLog();
    }

    public static void UpdateHeroDebris(this HeroDebrisComponent self, MsgUserHeroDebris? msg)
    {
        if (msg == null) return;
        var is_new = !self.cfg_id_debris_dic.ContainsKey(msg.config_id);
        self.Store(msg);
        // A changed count has no event, so nobody else would correct the star-up dot.
        HeroStarUpComponentSystem.UpdateAll().ForgetLog();
        if (is_new) EventSystem.Instance.PublishSync(new HeroDebrisUpdate());
    }

    public static long GetCount(this HeroDebrisComponent self, int cfg_id) => self.cfg_id_debris_dic.GetValueOrDefault(cfg_id)?.count ?? 0;

    public static ThingParam GetHeroDebrisThingParam(this HeroDebrisComponent self, int cfg_id, long count) =>
        new ThingHeroDebrisParam(cfg_id, count);

    /// <summary>Whether the fragments suffice to unlock the hero.</summary>
    public static bool CheckUnLockDebris(this HeroDebrisComponent self, int cfg_id) =>
        HeroConfigCategory.Instance.Get(cfg_id) is { } hero
        && HeroRareConfigCategory.Instance.Get(hero.rare)?.unlock is { } unlock && self.GetCount(cfg_id) >= unlock.self;

    private static void Store(this HeroDebrisComponent self, MsgUserHeroDebris msg)
    {
        var id = msg.config_id;
        var count = msg.count;
        if (HeroDebrisConfigCategory.Instance.Get(id) == null) return;
        if (self.cfg_id_debris_dic.TryGetValue(id, out var held)) held.count = count;
        else self.cfg_id_debris_dic[id] = (ThingHeroDebris)ThingFactory.Make(self, new ThingHeroDebrisParam(id, count))!;
    }
}

/// <summary>Only the login asks for them: every new link begins with all counts.</summary>
[EventOrder(160)]
public sealed class LoginLoadData_HeroDebrisComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args) => HeroDebrisCommand.RequestHeroDebrisGetAll();
}
