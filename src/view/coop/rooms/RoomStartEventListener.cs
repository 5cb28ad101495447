using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public sealed class RoomStartEventListener : AEvent<RoomStartEvent>
{
    private static BattleConnectionComponent Link => BattleConnectionComponent.Instance;

    /// <summary>
    /// The one way into a battle of the server, and back into it. Its start, a reload of the account and the player's own tap may all lead
    /// here at once. They share one entry, since a second link would end the first. Returns whether the player gets to see the battle; if
    /// not, he has been told and keeps his seat.
    /// </summary>
    public static Task<bool> Enter(string battle_node_host)
    {
        if (UIComponent.Instance.IsOpening<UIBattleStartPage>()) return Task.FromResult(true);
        if (Room.Instance is { } room)
        {
            var is_online = room.adapter is OnlineBattleAdapter;
            // Whoever plays alone finds the way into it at home.
            if (!is_online) Link.seat = battle_node_host;
            return Task.FromResult(is_online);
        }
        if (Link.entry is not { IsCompleted: false }) Link.entry = Open(battle_node_host);
        return Link.entry;
    }

    protected override Task Run(RoomStartEvent args) => Enter(args.battle_node_host).OrCancelled();

    private static async Task<bool> Open(string battle_node_host)
    {
        if (await BattleCommand.ReconnectIfNeed(battle_node_host) is { room: not null } battle)
        {
            // The player doesn't choose the moment: he may be in the chat, or on somebody's card.
            await UIComponent.Instance.CloseAll(UILayer.Window);
            if (await UIUtils.StartBattle(battle)) return true;
            Link.Destroy();
        }
        TellFailure();
        return false;
    }

    internal static void TellFailure() =>
        Model.UIUtils.Popup("进入战斗失败", "请稍后重试", enable_edge_hide: true).OrCancelled().ForgetLog(nameof(RoomStartEventListener));
}
