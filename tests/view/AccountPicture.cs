using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View.Tests;

/// <summary>
/// All that the running client holds of its account, as texts by their place: the data of the main scene, the red dots that are on, and
/// what the home page shows. Zero, an empty text and a missing record are alike, so none of them is in the picture.
/// </summary>
public sealed partial class AccountPicture
{
    /// <summary>What belongs to one run of the game, or to a window that asks again whenever it opens.</summary>
    private static readonly HashSet<string> Left =
    [
        // Only a login's reply brings it.
        nameof(DurationGiftComponent), "home gift_menu",
        // What this run has seen, played or chosen.
        nameof(TutorialSoftComponent), "UserComponent.is_new", "UserComponent.today_first_login", "HeroComponent.new_hero_ids",
        "ShopChaoZhiComponent.new_time_gift", "dot NewTimeGift", "home Column/Menu_SpecialShop/RedDot/text",
        "NewChargeComponent.Is_Reddot_Showed", "AfkRewardComponent.random_hero_id",
        "home panel_sys", "home btn_notice", "PaySumComponent.last_tab", "PaySumComponent.last_day_tab",
        "ChatComponent.Current_Chanenl_Info", "ChatComponent.last_send_time",
        // What windows have looked up, and will look up again.
        nameof(PowerBuyComponent), nameof(CheckUserComponent), nameof(RankComponent), nameof(StandaloneRankComponent),
        nameof(SwitchServerComponent), "HeroSummonComponent.ThreePoolLastRefreshTime", "HeroSummonComponent.ThreePoolSummonList",
        "FriendComponent.Recommends", "ChatComponent.Type_2All_Chat_Datas_Dic", "ChatComponent.New_Datas_Count",
        "ChatComponent.missed_after", "ChatComponent.gaps", "ChatComponent.Current_World_Channel_Info", "AfkRewardComponent.Afk_Reward_List",
        // Nobody reads it.
        "UserComponent.user.login_days",
        // The same heroes again.
        "HeroComponent.id_dic",
        // Records that have lapsed stay here, so these are asked what they make of them.
        nameof(MissionComponent), nameof(ActiveComponent), nameof(TicketComponent),
    ];

    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);

    public AccountPicture(UIHomePage home)
    {
        foreach (var type in EventSystem.Instance.GetTypes(typeof(SceneComponentAttribute)))
            if (type.Assembly == typeof(Thing).Assembly) Add(type.Name, Game.Scene.GetComponent(type));
        AddFields("holiday", typeof(ActivityHolidayConfigManager), null);
        AddCounters();
        AddRedDots();
        AddHome(home);
    }

    /// <summary>Where the other picture differs, a line each.</summary>
    public IEnumerable<string> Differences(AccountPicture fresh) =>
        from place in _values.Keys.Union(fresh._values.Keys)
        let own = _values.GetValueOrDefault(place, "nothing")
        let other = fresh._values.GetValueOrDefault(place, "nothing")
        where own != other
        select $"{place}: the client has {own}, a fresh login {other}";

    [GeneratedRegex(@"\d:\d\d")]
    private static partial Regex Clock();

    [GeneratedRegex("<(.*)>k__BackingField")]
    private static partial Regex PropertyField();

    /// <summary>
    /// When a record lapses differs as long as nobody needs the next one. The chat's list of channels, and which friends are online, are
    /// fetched with each visit.
    /// </summary>
    [GeneratedRegex(@"refresh_time$|last_message$|^FriendComponent\..*\.(online|last_offline_time)$", RegexOptions.IgnoreCase)]
    private static partial Regex FetchedWhenNeeded();

    private void Add(string place, object? value)
    {
        if (Left.Contains(place) || FetchedWhenNeeded().IsMatch(place)) return;
        switch (value)
        {
            case null or Delegate or Task or IUpdateOnTime or CancellationTokenSource:
                break;
            case string or bool or IFormattable or ITuple:
                if (!value.Equals(value is string ? "" : Activator.CreateInstance(value.GetType()))) _values[place] = $"{value}";
                break;
            case IDictionary entries:
                foreach (DictionaryEntry entry in entries)
                    if (!IsPast(place, entry)) Add($"{place}[{entry.Key}]", entry.Value);
                break;
            case IList list:
                for (var i = 0; i < list.Count; i++) Add($"{place}[{i}]", list[i]);
                break;
            case IEnumerable set:
                foreach (var item in set) _values[$"{place}[{item}]"] = "an entry";
                break;
            default:
                AddFields(place, value);
                break;
        }
    }

    /// <summary>The client keeps the records of goods that are used up, and of holidays that are over.</summary>
    private static bool IsPast(string place, DictionaryEntry entry) => entry.Value is BagItemData { Count: 0 }
        || (place == "ActivityHolidayComponent._states"
            && !ActivityHolidayConfigManager.dic__global_id__global_config.ContainsKey((int)entry.Key));

    private void AddFields(string place, object value)
    {
        // A table's row is the same everywhere.
        if (value.GetType().Name.EndsWith("Config")) return;
        if (value is IThing thing) Add($"{place}.count", thing.count);
        for (var type = value.GetType(); type != typeof(Entity) && type != typeof(object); type = type.BaseType!)
            AddFields(place, type, value);
    }

    private void AddFields(string place, Type type, object? owner)
    {
        foreach (var field in type.GetFields(Own).Where(field => field.IsStatic == (owner == null)))
            Add($"{place}.{PropertyField().Replace(field.Name, "$1")}", field.GetValue(owner));
    }

    private void AddCounters()
    {
        var missions = MissionComponent.Instance;
        foreach (var mission in MissionConfigCategory.Instance.GetAll().Values)
            Add($"mission {mission.id}", (missions.GetState(mission.id), missions.GetConditionValue(mission)));
        Add("battles", missions.GetConditionValue(MissionCondition.Battle_Main, 0));
        var points = ActiveComponent.Instance;
        foreach (var type in Enum.GetValues<ActiveType>().Where(points.IsLoaded))
        {
            Add($"points {type}", points.GetActiveValue(type));
            foreach (var box in ActiveAwardConfigCategory.Instance.Get(type)!.Values) Add($"box {box.id}", points.GetState(box.id));
        }
        foreach (var id in TicketConfigCategory.Instance.GetAll().Keys)
            if (TicketComponent.Instance.Get(id) is { } ticket)
                Add($"ticket {id}", (ticket.count, ticket.buy_count, ticket.watch_ad_count));
    }

    private void AddRedDots()
    {
        var all = (DicDic<string, string, RedDotComponent.RedDot>)typeof(RedDotComponent)
            .GetField("_red_dot_dic", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(RedDotComponent.Instance)!;
        foreach (var dot in all.Values.SelectMany(dots => dots.Values).Where(dot => !Left.Contains($"dot {dot.type}")))
            foreach (var (group, sources) in dot.active_group)
                // The others only gather what is on below them.
                if (sources.Contains(dot)) _values[$"dot {dot.type} {dot.id} {group}"] = "on";
    }

    private void AddHome(UIHomePage home)
    {
        foreach (var field in typeof(UIHomePage).GetFields().Where(field => field.GetCustomAttribute<RefAttribute>() != null))
            Add($"home {field.Name}", (field.GetValue(home) as Node ?? (field.GetValue(home) as Component)?.Node)?.Active);
        foreach (var text in home.ui.gameobject.GetAllBelow<Text>(hidden: false))
        {
            var place = text.Node.Name;
            for (var node = text.Node.Parent; node != home.ui.gameobject; node = node!.Parent) place = $"{node!.Name}/{place}";
            if (!Clock().IsMatch(text.PlainValue) && text != home.text_afk_time
                && !place.Contains("gift_menu") && !place.StartsWith("Panel_sys"))
                Add($"home {place}", text.PlainValue);
        }
    }
}
