using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.View.Tests;

/// <summary>What happens while he plays: the clock jumps, the link breaks, the server goes down, and another player calls.</summary>
public abstract partial class RandomPlayer
{
    private ScriptedPlayer? _neighbour;

    /// <summary>The last battle that the neighbour has entered, and its address.</summary>
    private (string Address, ScriptedSeat Link)? _seat;

    /// <summary>The step at which a stopped server or a crawling network is well again.</summary>
    private int? _outage_end;

    private TimeSpan _usual_latency;

    /// <summary>The number of the request that is to get lost.</summary>
    private int _lost = int.MaxValue;

    /// <summary>The account is loaded again at every few steps, as after a lost answer.</summary>
    private bool _reloads;

    private ScriptedPlayer Neighbour => _neighbour ??= Server.SignInPartner();

    /// <summary>Random taps never win a chapter or afford its greater heroes, so luck helps out there.</summary>
    private static bool IsInChapter =>
        UI.IsOpening<UIBattlePage>() && !IsLesson && Battle is { is_over: false, level: BattleWaveLevel.Standalone };

    private void BeginOuting()
    {
        Network.Latency = _usual_latency = TimeSpan.FromMilliseconds(Any([0, 0, 0, 50, 300]));
        YooAssetComponent.Instance.delay_loads = Chance(0.5);
        _haste = Any([0.2, 0.2, 0.7]);
        _reloads = Chance(0.3);
        Note($"(latency {Network.Latency.TotalMilliseconds} ms, loads {(YooAssetComponent.Instance.delay_loads ? "late" : "at once")}"
            + $"{(_haste > 0.5 ? ", in haste" : "")}{(_reloads ? ", with reloads" : "")})");
        if (Chance(0.3) && UI.Peak() == nameof(UIHomePage) && !AdventureUtil.IsLocked(1)) BeginBattleForTwo();
    }

    /// <summary>His own taps never lead there while somebody else is waiting for a partner.</summary>
    private void BeginBattleForTwo()
    {
        Note("(he looks for a partner)");
        foreach (var player in new[] { Me, Neighbour }) player.Give(new ThingTicketParam(1, 1));
        Neighbour.Try(SERVER_API_MATCH_START, new { adventure_cfg_id = 1, client_version = $"{AppConfig.app_config.version}" });
        if (Finish(UI.Push<UIEndlessAdventurePage>()) is { } page) Hand.Click(page.btn_match.Node);
    }

    private void Happen()
    {
        if (_reloads && _step % 5 == 0 && !UI.IsOpening<UILoginPage>()) AccountReloadComponent.Instance?.Run().ForgetLog();
        if (_step >= _outage_end) Calm();
        if (_neighbour?.SeatAddress() is { Length: > 0 } seat && seat != _seat?.Address)
            _seat = (seat, _neighbour.TakeSeat().Ready());
        var is_out = _outage_end != null;
        var roll = _random.Next(1000);
        (string, Action)? happening = roll switch
        {
            < 2 => ("the client is killed", RestartClient),
            < 6 => ("he looks away", () => Pass(15)),
            < 27 when IsInChapter => ("the battle is won", () => Battle.stage = BattleWaveStage.Success),
            < 57 when IsInChapter => ("a windfall", () => SetMoney(coins: 3000, chips: 40)),
            < 90 when Room.Instance is { is_over: false, adapter: OnlineBattleAdapter } => ("the neighbour fights", NeighbourFights),
            < 127 when UI.IsOpening<UIBattlePage>() || UI.IsOpening<UIMatchWindow>() => ("he watches", () => Pass(12)),
            < 180 when is_out && IsInChapter => ("the battle is won", () => Battle.stage = BattleWaveStage.Success),
            < 220 when is_out => ("the client is killed", RestartClient),
            < 260 when is_out => ("the day turns", () => Server.Skip(days: 1)),
            _ when is_out => null,
            < 257 when UI.IsOpening<UIRoomWindow>() => ("the neighbour plays along", NeighbourPlays),
            < 957 => null,
            < 960 => ("a mail", () => Me.Edit(player => Mailbox.Send(player, "Hello", "A present", [Gold(10)]))),
            < 966 => ("the neighbour calls", NeighbourCalls),
            < 972 => ("the next reply is lost", () => LoseNext(only_reply: true)),
            < 978 => ("the next request is lost", () => LoseNext(only_reply: false)),
            < 981 => ("the network crawls", () => BeginOutage(latency: 2)),
            < 984 => ("the server stops", StopServer),
            < 990 => ("the link breaks", BreakLink),
            < 991 => ("days pass", () => Server.Skip(days: _random.Next(2, 9))),
            < 994 => ("the day turns", Server.SkipToNextDay),
            < 995 => ("the clock is set back", () => Server.Skip(hours: -_random.Next(1, 30))),
            _ => ("hours pass", () => Server.Skip(minutes: _random.Next(300))),
        };
        if (happening is not var (name, happen)) return;
        // The client looks at the date once a second, and nobody sets a clock twice in one.
        if (roll >= 990) Pass(2);
        Note($"({name})");
        // A window that is open may go on offering what has lapsed.
        _behind_until = Math.Max(_behind_until, Time.Real + (roll >= 990 ? 20 : 2));
        happen();
    }

    /// <summary>Whoever is just entering a battle can't, and is told so. What others do meanwhile is missed.</summary>
    private void BreakLink()
    {
        Network.DropLinks();
        if (Chance(0.5)) NeighbourCalls();
        _excused_until = Math.Max(_excused_until, Time.Real + 3);
    }

    private void StopServer()
    {
        Server.Stop();
        _neighbour = null;
        _seat = null;
        BeginOutage(latency: 0);
    }

    private void BeginOutage(int latency)
    {
        _outage_end = _step + _random.Next(8);
        _excused_until = double.PositiveInfinity;
        Network.Latency = TimeSpan.FromSeconds(latency);
    }

    private void Calm()
    {
        if (_outage_end == null) return;
        Note("(the outage is over)");
        Server.Start();
        _outage_end = null;
        _excused_until = Time.Real + 10;
        _behind_until = Time.Real + 10;
        Network.Latency = _usual_latency;
    }

    /// <summary>He has to find his own way through the title page.</summary>
    private void RestartClient()
    {
        Start();
        ForgetOldClient();
    }

    /// <summary>A killed program logs nothing, while here its tasks end in the ruins.</summary>
    private void ForgetOldClient()
    {
        Logged.Errors.Clear();
        if (_outage_end == null) _excused_until = 0;
        _behind_until = 0;
    }

    private void LoseNext(bool only_reply)
    {
        _lost = Network.Requests.Count;
        Network.LosesNextReply = only_reply;
        Network.LosesNextRequest = !only_reply;
    }

    private void NoteLoss()
    {
        if (Network.Requests.ElementAtOrDefault(_lost) is not { Path: { } path }) return;
        Note($"({path} was lost)");
        // The account is loaded again, which takes a moment.
        _lost = int.MaxValue;
        _excused_until = Math.Max(_excused_until, Time.Real + 3);
        _behind_until = Math.Max(_behind_until, Time.Real + 3);
    }

    /// <summary>Joins his room or starts his own, whichever the server allows, and sits through the battle.</summary>
    private void NeighbourPlays()
    {
        var room_id = string.Concat(UI.GetOne<UIRoomWindow>()!.room_id_text.PlainValue.Where(char.IsDigit));
        Neighbour.Try(SERVER_API_ROOM_JOIN, new { room_id });
        Neighbour.Try(SERVER_API_ROOM_PREPARE, new { room_id, value = true });
        Neighbour.Try(SERVER_API_ROOM_START, new { room_id });
    }

    private void NeighbourFights()
    {
        if (_seat is not var (_, link)) return;
        switch (_random.Next(4))
        {
            case 0:
                link.Send(new SpeedUpCommand { speed_up = Chance(0.5) });
                break;
            case 1:
                link.Chat(BattleChatConfigCategory.Instance.GetAll().Values.First().id);
                break;
            default:
                link.Send(new SummonCommand());
                break;
        }
    }

    private int? MakeRoom()
    {
        if (Neighbour.SeatAddress() != "") return null;
        Neighbour.Edit(player => player.Give(new ThingTicketParam(1, 1)));
        return Neighbour.CreateRoom();
    }

    /// <summary>The server may refuse him: they are friends already, he is blocked, or he is in a room.</summary>
    private void NeighbourCalls()
    {
        switch (_random.Next(8))
        {
            case 0:
                Neighbour.Try(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
                break;
            case 1:
                for (var lines = Any([1, 3, 25]); lines > 0; lines--)
                    Neighbour.Try(SERVER_API_CHAT_MESSAGE_SEND, new { type = "World", channel_id = "world", message = $"1Hi {lines}" });
                break;
            case 2:
                Neighbour.Try(SERVER_API_CHAT_MESSAGE_SEND, new { type = "P2P", channel_id = $"{Neighbour.Uid}|{Me.Uid}", message = "1Hi" });
                break;
            case 3:
                Neighbour.Try(LOBBY_SERVER_API__ONE_KEY_AGREE_TO_BE_FRIEND);
                break;
            case 4:
                Neighbour.Try(LOBBY_SERVER_API__ADD_TO_BLACKLIST, new { uid_blacklist = Me.Uid });
                break;
            case 5:
                Neighbour.Try(LOBBY_SERVER_API__RELEASE_FROM_BLACKLIST, new { uid_blacklist = Me.Uid });
                break;
            case 6 when MakeRoom() is { } room_id:
                Neighbour.Try(SERVER_API_ROOM_INVITE, new { room_id, target_uids = Me.Uid });
                break;
            case 7 when MakeRoom() is { } room_id:
                Neighbour.Try(SERVER_API_CHAT_MESSAGE_SEND, new
                {
                    type = ChatChannelType.Recruit,
                    channel_id = ChatUtil.Recruit,
                    message = $"{ChatContentType.RECRUIT:D}1|{room_id}|0",
                });
                break;
        }
    }
}
