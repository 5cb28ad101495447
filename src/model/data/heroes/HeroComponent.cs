using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The player's heroes and their skins.</summary>
[SceneComponent(29)]
public sealed class HeroComponent : SceneComponent<HeroComponent>, IAccountData
{
    public readonly Dictionary<string, ThingUserHero> hid_dic = [];

    /// <summary>The same heroes by their table id.</summary>
    public readonly Dictionary<int, ThingUserHero> id_dic = [];
    public readonly HashSet<int> new_hero_ids = [];
    public readonly HashSet<int> hero_skin = [];

    /// <summary>Skins that the player hasn't looked at yet. They are kept on the device.</summary>
    public readonly HashSet<int> hero_skin_new = [];

    /// <summary>The critical damage that all heroes' stars add together, in thousandths.</summary>
    public int growth_add =>
        id_dic.Values.Sum(hero => HeroStarConfigCategory.Instance.Get(hero.config.rare, hero.star)?.critical_damage_addon ?? 0);

    public void Forget()
    {
        new_hero_ids.Clear();
        this.SetNewSkins([]);
    }
}

public static partial class HeroComponentSystem
{
    /// <summary>Who stands in where a mythic hero is shown and the player has none.</summary>
    private const int StandInHero = 1005;

    /// <summary>Replaces the whole collection.</summary>
    public static void InitHero(this HeroComponent self, List<MsgHero>? list)
    {
        // The dots go only now: a login stores its money first, which works them out again for the heroes of the account before.
        foreach (var hero in self.hid_dic.Values)
        {
            HeroLevelUpComponentSystem.SetDot(hero.id, false);
            HeroStarUpComponentSystem.SetDot(hero, false);
            hero.thing.Dispose();
        }
        self.hid_dic.Clear();
        self.id_dic.Clear();
        if (list == null) return;
        foreach (var msg in Known(list)) self.Store(msg);
        EventSystem.Instance.PublishSync(new UserHeroChange(self.hid_dic.Keys.ToDictionary(hid => hid, _ => HeroDataSyncType.Init)));
    }

    public static void UpdateHero(this HeroComponent self, MsgHero msg) =>
        EventSystem.Instance.PublishSync(new UserHeroChange(new() { [msg.hid] = self.Store(msg) }));

    public static void UpdateHero(this HeroComponent self, List<MsgHero>? list)
    {
        var info = new Dictionary<string, HeroDataSyncType>();
        foreach (var msg in Known(list ?? [])) info.TryAdd(msg.hid, self.Store(msg));
        EventSystem.Instance.PublishSync(new UserHeroChange(info));
        EventSystem.Instance.PublishSync(new HeroFetterAwardChangeEvent());
    }

    public static void ParseNewHero(this HeroComponent self, List<int>? ids) => self.new_hero_ids.UnionWith(ids ?? []);

    public static bool IsNewHero(this HeroComponent self, int cfg_id) => self.new_hero_ids.Contains(cfg_id);

    public static ThingUserHero? GetHero(this HeroComponent self, int cfg_id) => self.id_dic.GetValueOrDefault(cfg_id);

    public static ThingUserHero? GetHero(this HeroComponent self, string? hid) => self.hid_dic.GetValueOrDefault(hid ?? "");

    /// <summary>The owned heroes of a rarity, or all of them.</summary>
    public static List<ThingUserHero> GetHeros(this HeroComponent self, UnitRare rare = UnitRare.None) =>
        [.. self.hid_dic.Values.Where(hero => rare == UnitRare.None || hero.config.rare == rare)];

    public static HashSet<int> GetHeroCfgIds(this HeroComponent self, UnitRare rare = UnitRare.None) =>
        [.. self.GetHeros(rare).Select(hero => hero.id)];

    public static int GetCollectCount(this HeroComponent self) => self.hid_dic.Values.Count(hero => hero.collect);

    public static bool IsHeroCollect(this HeroComponent self, int cfg_id) => self.GetHero(cfg_id) is { collect: true };

    /// <summary>The heroes as a battle takes them, by their table id.</summary>
    public static Dictionary<int, HeroInfo> ToBattleDic(this HeroComponent self) =>
        self.id_dic.Values.ToDictionary(hero => hero.id, hero => new HeroInfo(hero.id, hero.star, hero.skin, hero.level, hero.no_tips));

    /// <summary>For analytics: "1001:2|1002:5|".</summary>
    public static string FormatHeroStarInfo(this HeroComponent self) =>
        string.Concat(self.hid_dic.Values.Select(hero => $"{hero.id}:{hero.star}|"));

    /// <summary>The sum of the mythic heroes' stars.</summary>
    public static int GetAllMythicHeroLevel(this HeroComponent self) => self.GetHeros(UnitRare.Mythic).Sum(hero => hero.star);

    public static int RandomOneMythicHero(this HeroComponent self) =>
        self.GetHeros(UnitRare.Mythic) is { Count: > 0 } mythic ? RandomHelper.RandomArray(mythic).id : StandInHero;

    /// <summary>A hero that our tables lack must not take the others along.</summary>
    private static IEnumerable<MsgHero> Known(List<MsgHero> list) =>
        list.Where(hero => HeroConfigCategory.Instance.Get(hero.config_id) != null);

    private static HeroDataSyncType Store(this HeroComponent self, MsgHero msg)
    {
        var known = self.GetHero(msg.hid);
        var hero = known ?? ThingFactory.Make(self, new ThingHeroParam(msg.config_id, msg.count))!.AddComponent<ThingUserHero>();
        hero.Init(msg.hid, msg.star, msg.collect, msg.skin, msg.level, msg.no_tips);
        hero.count = msg.count;
        if (known != null) return HeroDataSyncType.Update;
        self.hid_dic[hero.hid] = self.id_dic[hero.id] = hero;
        return HeroDataSyncType.Add;
    }
}

/// <summary>The heroes themselves come with the login's reply, and with every new link.</summary>
[EventOrder(150)]
public sealed class LoginLoadData_HeroComponent : AEvent<OnLoginSuccess>
{
    protected override Task Run(OnLoginSuccess args)
    {
        HeroComponent.Instance.Load();
        return Task.CompletedTask;
    }
}
