using System.Collections;
using System.Reflection;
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
    private bool _is_stuck;

    /// <summary>How many of the client's requests have been looked at.</summary>
    private int _read_requests;

    /// <summary>Until this time, failures of the network are the outage's.</summary>
    private double _excused_until;

    /// <summary>Until this time the client may not have heard of what has just happened.</summary>
    private double _behind_until;

    private static List<UIBase> Windows =>
        [.. UI.uibases.Values.SelectMany(all => all.Values).Where(ui => ui is not UITemplate && ui.state != UILifeCycleState.Deactive)];

    /// <summary>Nothing has happened lately that the client could have missed.</summary>
    private bool IsCalm => _outage_end == null && Time.Real >= _behind_until && NotifyComponent.Instance?.IsConnected() == true;

    private static bool IsFreeAtHome =>
        Windows is [{ component_name: nameof(UIHomePage), is_active: true, ui_config.canvas_group.CatchesHits: true }]
        && !TutorialMain.is_running && NotifyComponent.Instance.IsConnected();

    [GeneratedRegex("close|back|return|exit|quit|_out|leave|Btn_Fight|extra_menu|Pause_Btn|Submit_Btn", RegexOptions.IgnoreCase)]
    private static partial Regex WayOut();

    [GeneratedRegex("Connection refused|slow request|^Failed UserLogin|^重新连接战斗服务器失败"
        + @"|^\[(NotifyComponent|BattleConnectionComponent|Login|UniTaskLock|BattleAdapterBase)\]")]
    private static partial Regex Outage();

    /// <summary>
    /// What the client leaves to the server: typed codes, the days of a first-charge gift, stars for outfits and balls, full skill slots,
    /// whether a free wave is still there whose answer was lost, whether the room that he has just started is in battle already, whether
    /// somebody has come into his room while he was choosing whom to invite, whether their level lets them in, and who has blocked him.
    /// Another server would make him another character, so his is the only one that lets him in.
    /// </summary>
    [GeneratedRegex("user/recruit, code=Reject|room_(unknown|in_battle|full|friend_level)|switch_server|_IN_BLACKLIST|"
        + @"gift_code_exchange|trainer_skill/dress|get_new_charge_reward|upgrade_star_level, code=\w+NotEnough")]
    private static partial Regex ServerDecides();

    /// <summary>The home page quotes the chat's channel that he has last looked into. At first it's the world's.</summary>
    [GeneratedRegex(@"ChatComponent\.(Current_Chanenl_Type|Show_Last)|Txt_(Channel|Message):")]
    private static partial Regex LastChannel();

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
        NoteLoss();
        // Only a push says what a payment has bought and what a purchase or an upgrade has cost. Until it comes the client offers what it did
        // before.
        if (Network.Requests.Skip(_read_requests).Any(request => request.Path
            is ServerCommon.SERVER_API_BUY_TEST or ServerCommon.SERVER_API_BUY_WITH_PAY_TICKET or ServerCommon.SERVER_API_SHOP_BUY
            or ServerCommon.SERVER_API_HERO_LEVEL_UP or ServerCommon.SERVER_API_HERO_STAR_UP
            or ServerCommon.SERVER_API_ARTIFACT_UPGRADE_LEVEL or ServerCommon.SERVER_API_USER_HATCH_COST_SCORE))
            _behind_until = Math.Max(_behind_until, Time.Real + 1 + 2 * Network.Latency.TotalSeconds);
        _read_requests = Network.Requests.Count;
        foreach (var error in Logged.Errors.Concat(Server.Errors))
            if (!IsExcused(error)) Fault(error);
        Logged.Errors.Clear();
        Logged.Others.Clear();
        Server.Errors.Clear();
    }

    /// <summary>The client logs every refusal. One is a fault where the client could have known better than to ask.</summary>
    private bool IsExcused(string error)
    {
        if (error.Contains("Connection reset")) return true;
        // He has tapped again before the window showed what he had bought, and nothing was bought twice.
        if (error.StartsWith("NewbieGift can not buy")) return true;
        // A lesson holds the battle, and with it a summon that he has just tapped.
        if (IsLesson && error.StartsWith("[UniTaskLock]")) return true;
        if (Time.Real < _excused_until && Outage().IsMatch(error)) return true;
        return error.StartsWith("[HttpComponent] Error!") && (!IsCalm || ServerDecides().IsMatch(error));
    }

    /// <summary>By taps alone, and with nothing left over the page.</summary>
    private bool FindHome()
    {
        Network.Latency = TimeSpan.Zero;
        _behind_until = Math.Max(_behind_until, Time.Real + 2);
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

    /// <summary>Goes on with the client that has signed in anew.</summary>
    private void CompareAccounts()
    {
        _lost = int.MaxValue;
        Network.LosesNextReply = false;
        Network.LosesNextRequest = false;
        // The idle rewards are fetched once a minute, and no point of stamina may become due until the new client asks.
        Pass(61);
        var power = PowerComponent.Instance;
        var period = GlobalConfigCategory.Single.recover_one_power_time;
        var left = period - (Server.Now - power.Recover_Start_Time) % period;
        if (power.Recover_Start_Time > 0 && left < 15) Pass(left + 2);
        if (!IsFreeAtHome && !FindHome()) return;
        // Until he has won the first lesson, a login leads back into it.
        if (StandaloneComponent.Instance.cur_id <= FirstChapter) return;
        // The server doesn't remember that he has been looking at a locked chapter.
        Finish(All<UIStandloneHomeTpl>().Single().SwitchToCurrent());
        // The login would lead back into a battle that he has left.
        Me.Edit(player => player.Call.Server.Area<Arena>().Close(player));
        Finish(All<UIHomePage>().Single().ShowLeftBattle());
        var lines = WorldLines();
        var differences = CompareWithFreshLogin().Where(difference => !LastChannel().IsMatch(difference)).ToList();
        if (differences.Count > 0) Fault(string.Join('\n', differences.Prepend("the client is out of step with the server")));
        if (WorldLines() is var newest && !lines.EndsWith(newest)) Fault($"the chat has\n{lines}\nand a fresh login\n{newest}");
        ForgetOldClient();
    }

    /// <summary>What the world's chat would show if it were opened now.</summary>
    private static string WorldLines()
    {
        var chat = ChatComponent.Instance;
        chat.SetCurrentChatType(ChatChannelType.World);
        Finish(chat.CheckChatMessags(ChatChannelType.World));
        return string.Join(", ", Finish(chat.GetCurrentChannelAllChatDatasList()).Select(line => $"{line.Idx} {line.Content}"));
    }

    /// <summary>What has just changed gets a moment to arrive, and what follows from it another.</summary>
    private void CompareSeats()
    {
        for (var fault = IsCalm ? SeatFault() : null; fault != null;)
        {
            Pass(8);
            var known = fault;
            fault = IsCalm ? SeatFault() : null;
            if (fault != known) continue;
            Fault(fault!);
            return;
        }
    }

    /// <summary>The room, the queue and the battle that the player sees are those that the server has him in.</summary>
    private string? SeatFault()
    {
        var (room, is_queued, has_seat, has_played) = Me.Read(Seat);
        var shown = UI.GetOne<UIRoomWindow>() is { } window
            ? Describe(int.Parse(window.room_id), window.members.Select(member => (member.Key, member.Value.prepared)))
            : null;
        if (shown != room) return $"he sees {shown ?? "no room"}, and the server has him in {room ?? "none"}";
        if (is_queued != (UI.GetOne<UIMatchWindow>() is { btn_cancel.Interactable: true }))
            return is_queued ? "he waits for a partner without knowing it" : "he waits for a partner, and the server doesn't look for one";
        // A question says that the link is lost, or the battle.
        if (UI.IsOpening<UIPopupWindow>() || UI.IsOpening<UIBattleStartPage>() || UI.IsOpening<UIBattleLoadingTop>()) return null;
        var is_playing = Room.Instance is { is_over: false, adapter: OnlineBattleAdapter };
        if (is_playing && !has_seat) return "he plays a battle that the server has ended";
        var knows_seat = is_playing || BattleConnectionComponent.Instance.seat != "";
        return has_seat && !has_played && !knows_seat ? "a battle has been made for him and never opens" : null;
    }

    private static (string? Room, bool IsQueued, bool HasSeat, bool HasPlayed) Seat(Zanpari.Server.Player player)
    {
        var server = player.Call.Server;
        var room = Get(server.Area<Rooms>(), "RoomOf", player.Uid);
        var seat = Get(server.Area<Arena>(), "OpenSeat", player.Uid);
        var queue = ((IEnumerable)Get(server.Area<Matching>(), "_queue")!).Cast<object>();
        return (room == null ? null : Describe((int)Get(room, "Id")!, Members(room)),
            queue.Any(entry => (string)Get(entry, "Uid")! == player.Uid), seat != null, seat != null && (long)Get(seat, "LastReady")! > 0);

        static IEnumerable<(string, bool)> Members(object room)
        {
            yield return ((string)Get(room, "Owner")!, false);
            if (Get(room, "Guest") is string guest) yield return (guest, (bool)Get(room, "IsPrepared")!);
        }

        // The server keeps all this to itself.
        static object? Get(object owner, string member, params object[] values) => owner.GetType().InvokeMember(
            member,
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
                | BindingFlags.GetField | BindingFlags.GetProperty | BindingFlags.InvokeMethod,
            null, owner, values);
    }

    private static string Describe(int room_id, IEnumerable<(string Uid, bool IsPrepared)> members) =>
        $"{room_id} with {string.Join(", ", members.Select(member => member.Uid + (member.IsPrepared ? " ready" : "")).Order())}";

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
