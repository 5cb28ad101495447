using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

/// <summary>What must hold whatever he does. Each fault is reported once, with the moves that led to it.</summary>
public abstract partial class RandomPlayer
{
    private const int LongestWayHome = 800, FewestWindows = 25;

    /// <summary>The windows and pages that have been on the screen.</summary>
    private readonly SortedSet<string> _seen = [];

    private readonly List<string> _moves = [];
    private readonly Dictionary<string, string> _faults = [];
    private int _step;
    private bool _is_stuck, _server_has_stopped;

    /// <summary>Until this time, failures of the network are the outage's.</summary>
    private double _excused_until;

    /// <summary>Until this time the client may not have heard of what has just happened.</summary>
    private double _behind_until;

    private static List<UIBase> Windows =>
        [.. UI.uibases.Values.SelectMany(all => all.Values).Where(ui => ui is not UITemplate && ui.state != UILifeCycleState.Deactive)];

    private static bool IsFreeAtHome =>
        Windows is [{ component_name: nameof(UIHomePage), is_active: true, ui_config.canvas_group.CatchesHits: true }]
        && !TutorialMain.is_running && NotifyComponent.Instance.IsConnected();

    [GeneratedRegex("close|back|return|exit|quit|_out|leave|Btn_Fight|extra_menu|Pause_Btn|Submit_Btn", RegexOptions.IgnoreCase)]
    private static partial Regex WayOut();

    [GeneratedRegex(@"Connection refused|slow request|^\[(NotifyComponent|BattleConnectionComponent|Login|UniTaskLock|BattleAdapterBase)\]")]
    private static partial Regex Outage();

    /// <summary>What the client leaves to the server: typed codes, the days of a first-charge gift, stars for outfits and balls.</summary>
    [GeneratedRegex(@"gift_code_exchange|room_unknown|get_new_charge_reward|upgrade_star_level, code=\w+NotEnough")]
    private static partial Regex ServerDecides();

    private void Note(string move) => _moves.Add($"{_step} {move}");

    private void Fault(string text)
    {
        var lines = text.Split('\n').Where(line => !line.StartsWith("   at ") || line.Contains("/src/")).Take(14);
        text = string.Join('\n', lines);
        _faults.TryAdd(text, $"FAULT {text}\n  on {string.Join(' ', Windows.Select(ui => ui.component_name))}, after\n    "
            + string.Join("\n    ", _moves.TakeLast(25)));
    }

    private void Watch()
    {
        _seen.UnionWith(Windows.Select(ui => ui.component_name));
        if (Loop.IsQuitting) Fault("the game quits");
        ReadLogs();
    }

    /// <summary>Soon after they are written, since what excuses an error doesn't last.</summary>
    private void ReadLogs()
    {
        foreach (var error in Logged.Errors.Concat(Server.Errors))
            if (!IsExcused(error)) Fault(error);
        Logged.Errors.Clear();
        Logged.Others.Clear();
        Server.Errors.Clear();
    }

    /// <summary>The client logs every refusal. One is a fault where the client could have known better than to ask.</summary>
    private bool IsExcused(string error)
    {
        if (Time.Real < _excused_until && Outage().IsMatch(error)) return true;
        // A battle doesn't outlive the server, and its link may find that out much later.
        if (_server_has_stopped && error.Contains("no open seat")) return true;
        // Late loads take a frame each, and his frames are long.
        if (error.StartsWith("[UniTaskLock]") && YooAssetComponent.Instance.delay_loads) return true;
        if (error.StartsWith("[BattleAdapterBase]") && Time.Real < _behind_until + 3) return true;
        var is_behind = Network.Latency > TimeSpan.Zero || Time.Real < _behind_until || NotifyComponent.Instance?.IsConnected() != true;
        return error.StartsWith("[HttpComponent] Error!") && (is_behind || ServerDecides().IsMatch(error));
    }

    /// <summary>By taps alone, and with nothing left over the page.</summary>
    private bool FindHome()
    {
        (Network.Latency, _behind_until) = (TimeSpan.Zero, Math.Max(_behind_until, Time.Real + 2));
        Note("(homewards)");
        for (var steps = 0; steps < LongestWayHome; steps++)
        {
            // Alerts pass by themselves, and offers take a moment to come.
            if (UI.Peak() == nameof(UIHomePage) && !Windows.Exists(ui => ui.ui_config!.property.ui_layer == UILayer.Window)) Pass(4);
            if (IsFreeAtHome) return true;
            Step(homewards: true);
        }
        Fault("home can't be reached");
        _is_stuck = true;
        return false;
    }

    private void CompareAccounts()
    {
        Finish(Data<ArtifactComponent>().CheckData(true));
        Finish(TrainerSkinCommand.CheckInitialize());
        Finish(SpriteBallCommand.CheckInitialize());
        foreach (var thing in Things(0))
            Compare($"{thing.thing_type} {thing.GetThingId()}", ThingUtil.GetUserCount(thing.thing_type, thing.GetThingId()), Me.Count(thing));
        var (user, profile) = (Data<UserComponent>().user, Me.Read(player => player.Profile));
        Compare("name, level and experience", (user.name, user.level, (long)user.exp), (profile.name, profile.level, (long)profile.exp));
        foreach (var (id, hero) in Me.Get<HeroCollection>().heroes)
        {
            var own = Data<HeroComponent>().GetHero(id);
            Compare($"hero {id}", (own?.level, own?.star, own?.skin), (hero.level, hero.star, hero.skin));
        }
        var chapters = Me.Read(Chapters.Load).progress!;
        Compare("chapter", (StandaloneComponent.Instance.cur_id, StandaloneComponent.Instance.cur_wave), (chapters.current_id, chapters.current_wave));
        Watch();

        void Compare<T>(string what, T client, T server)
        {
            if (!Equals(client, server)) Fault($"{what}: the client has {client}, the server {server}");
        }
    }

    private void Report()
    {
        // Two runs of a seed that print the same checksum have made the same moves and requests.
        var course = string.Join('\n', _moves.Concat(Network.Requests.Select(request => request.Path)));
        var checksum = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(course)), 0, 4);
        TestContext.Current.TestOutputHelper!.WriteLine(
            $"game {checksum}, {_step} steps, {_taps.Count} controls, {_seen.Count} windows: {string.Join(' ', _seen)}");
        AssertNoFaults(_faults.Values);
        Assert.True(_seen.Count >= FewestWindows, "he has stayed in a corner of the game");
    }
}
