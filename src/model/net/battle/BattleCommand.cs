using Zanpari.Framework;
using static Zanpari.Model.BattleConnectionComponentSystem;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

/// <summary>The calls to the battle server. One that is refused, not answered in time or made without a link gives false or null.</summary>
public static class BattleCommand
{
    private static BattleConnectionComponent Link => BattleConnectionComponent.Instance;

    public static Task<bool> Connect(string host) => Link.Connect(UserComponent.Instance.user.uid, host, TimeoutMs);

    /// <param name="operator_uid">The player's own, or that of the computer's partner.</param>
    public static async Task<bool> SendOperation(string operator_uid, ICommand command, int idx)
    {
        var bytes = CommandComponent.Instance.Pack(command, idx);
        return await _Send(NotifyProc.BATTLE_INPUT, nameof(SendOperation), call =>
        {
            call.writeString(operator_uid);
            call.writeBytes(bytes);
        });
    }

    public static Task<bool> Ready() => _Send(NotifyProc.BATTLE_READY, nameof(Ready), call => call.writeBool(true));

    public static Task<MsgBattleFrameList?> ReloadFrame(int start, int end) =>
        _Send<MsgBattleFrameList>(NotifyProc.BATTLE_RELOAD, nameof(ReloadFrame), call =>
        {
            call.writeInt(start);
            call.writeInt(end);
        });

    /// <summary>Asks the game server whether the player still has a seat in a battle, and joins it.</summary>
    public static async Task<MsgBattleRejoin?> ReconnectIfNeed() => await ReconnectIfNeed(await FindSeat());

    /// <summary>
    /// The address of the player's open seat, or the empty text. Null is a failure. Not to be asked in a battle: one without a seat is then
    /// taken for lost, and its result no longer counts.
    /// </summary>
    public static async Task<string?> FindSeat()
    {
        if (!await UnsentResults.Send()) return null;
        using var form = ParamUtils.PackHttpParams();
        return (await HttpComponent.Post<string>(SERVER_API_BATTLE_RECONNECT, form, execute_error_handler: false)).data;
    }

    /// <summary>
    /// The address of a battle that goes on without the player, or the empty text. Only somebody who has left one needs to ask the server,
    /// which closes his seat after a while.
    /// </summary>
    public static async Task<string> FindLeftSeat()
    {
        if (Link.seat != "" && await FindSeat() is { } seat) Link.seat = seat;
        return Link.seat;
    }

    /// <summary>The address of an open seat that this client has never tried to enter, or null.</summary>
    public static async Task<string?> FindNewSeat() =>
        !Link.is_needed && await FindSeat() is { Length: > 0 } host && host != Link.host ? host : null;

    /// <summary>Entering a room gives up a battle that goes on without the player. Returns whether there is none, or he wants to.</summary>
    public static async Task<bool> MayLeaveSeat() =>
        Link.is_needed || await FindLeftSeat() == ""
            || await UIUtils.Popup("提示", "进入房间就会放弃还没打完的战斗，继续吗？", enable_edge_hide: true);

    /// <summary>Every entry into an online battle, the first one too. The caller starts the battle from the result.</summary>
    public static async Task<MsgBattleRejoin?> ReconnectIfNeed(string? host)
    {
        if (string.IsNullOrEmpty(host)) return null;
        Link.seat = host;
        MsgBattleRejoin? battle = null;
        try
        {
            if (await Connect(host))
                battle = await _Send<MsgBattleRejoin>(NotifyProc.BATTLE_REJOIN, nameof(ReconnectIfNeed), call => call.writeBool(true));
            // The address's path is the ticket to the seat, and stays out of the log.
            else Log.Error("重新连接战斗服务器失败, host: " + (Uri.TryCreate(host, UriKind.Absolute, out var address) ? address.Authority : ""));
            return battle;
        }
        finally
        {
            // Left open, the link would keep reconnecting, and its end would be taken for that of a later battle.
            if (battle?.room == null) Link.Destroy();
        }
    }

    /// <summary>Gives up the seat. Merely dropping the link keeps it.</summary>
    public static async Task<bool> Quit()
    {
        Link.seat = "";
        await ServerApi.Send(SERVER_API_BATTLE_CLOSE);
        return await _Send(NotifyProc.BATTLE_QUIT, nameof(Quit), call => call.writeBool(true));
    }

    /// <summary>The link itself says which battle is meant.</summary>
    public static Task<bool> SendChat(string battle_id, int content_id) =>
        _Send(NotifyProc.BATTLE_CHAT, nameof(SendChat), call => call.writeInt(content_id));

    private static async Task<bool> _Send(NotifyProc proc, string msg, Action<NetData> write) =>
        await Call(proc, write, "BattleCommand SendData Timeout, FunctionName: " + msg) != null;

    private static async Task<T?> _Send<T>(NotifyProc proc, string msg, Action<NetData> write) where T : class
    {
        if (await Call(proc, write, "BattleCommand SendData Timeout: " + msg) is not { } body) return null;
        try
        {
            return ProtobufHelper.FromBytes<T>(body);
        }
        catch (Exception e)
        {
            Log.Error($"BattleCommand can't read the reply to {msg}: {e.Message}");
            return null;
        }
    }

    /// <summary>Returns the reply's body.</summary>
    private static async Task<byte[]?> Call(NotifyProc proc, Action<NetData> write, string timeout_line)
    {
        if (!Link.connected) return null;
        var call = NetData.pop((int)proc);
        var body = new TaskCompletionSource<byte[]?>();
        write(call);
        Link.Send(call, reply => body.TrySetResult(reply?.readBytes()));
        if (await body.Task.Within(TimeoutMs)) return await body.Task;
        Log.Error(timeout_line);
        return null;
    }
}
