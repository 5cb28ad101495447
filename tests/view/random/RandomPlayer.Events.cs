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

    /// <summary>The step at which a stopped server is started again.</summary>
    private int _outage_end;

    private ScriptedPlayer Neighbour => _neighbour ??= Server.SignInPartner();

    private void BeginOuting()
    {
        Network.Latency = TimeSpan.FromMilliseconds(Any([0, 0, 50, 300]));
        YooAssetComponent.Instance.delay_loads = Chance(0.5);
        Note($"(latency {Network.Latency.TotalMilliseconds} ms, loads {(YooAssetComponent.Instance.delay_loads ? "late" : "at once")})");
    }

    private void Happen()
    {
        if (!Server.IsRunning)
        {
            if (_step >= _outage_end) Calm();
            return;
        }
        (string, Action)? happening = _random.Next(1000) switch
        {
            < 6 => ("hours pass", () => Server.Skip(minutes: _random.Next(300))),
            < 9 => ("the day turns", Server.SkipToNextDay),
            < 10 => ("days pass", () => Server.Skip(days: _random.Next(2, 9))),
            < 18 => ("the link breaks", Network.DropLinks),
            < 21 => ("the server stops", StopServer),
            < 31 => ("he looks away", () => Pass(15)),
            < 46 => ("the neighbour calls", NeighbourCalls),
            < 49 => ("a mail", () => Me.Edit(player => Mailbox.Send(player, "Hello", "A present", [Gold(10)]))),
            < 70 when UI.IsOpening<UIBattlePage>() && !TutorialMain.is_running => ("the battle is won", WinBattle),
            _ => null,
        };
        if (happening is not var (name, happen)) return;
        Note($"({name})");
        happen();
    }

    private void StopServer()
    {
        Server.Stop();
        (_outage_end, _neighbour, _excused_until) = (_step + _random.Next(8), null, double.PositiveInfinity);
    }

    private void Calm()
    {
        if (Server.IsRunning) return;
        Note("(the server is back)");
        Server.Start();
        _excused_until = Time.Real + 5;
    }

    /// <summary>Random taps never win a chapter, and a new account would stay where it is.</summary>
    private static void WinBattle()
    {
        if (Battle is { is_over: false } && BattleStandloneConfigCategory.Instance.Get(Battle.room_id) != null)
            Battle.stage = BattleWaveStage.Success;
    }

    /// <summary>The server may refuse him: they are friends already, he is blocked, or he is in a room.</summary>
    private void NeighbourCalls()
    {
        switch (_random.Next(4))
        {
            case 0:
                Neighbour.Try(LOBBY_SERVER_API__REQUEST_TO_BE_FRIEND, new { uid_friend = Me.Uid });
                break;
            case 1:
                Neighbour.Try(SERVER_API_CHAT_MESSAGE_SEND, new { type = "World", channel_id = "world", message = "1Hello" });
                break;
            case 2:
                Neighbour.Try(SERVER_API_CHAT_MESSAGE_SEND, new { type = "P2P", channel_id = $"{Neighbour.Uid}|{Me.Uid}", message = "1Hi" });
                break;
            default:
                Neighbour.Try(SERVER_API_ROOM_INVITE, new { room_id = Neighbour.CreateRoom(), target_uids = Me.Uid });
                break;
        }
    }
}
