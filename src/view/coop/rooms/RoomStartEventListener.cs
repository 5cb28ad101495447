using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public sealed class RoomStartEventListener : AEvent<RoomStartEvent>
{
    /// <summary>Enters the battle of a room or a match, or tells the player that it failed. Returns whether it opened.</summary>
    public static async Task<bool> Enter(string battle_node_host)
    {
        if (Room.Instance != null) return false;
        if (await BattleCommand.ReconnectIfNeed(battle_node_host) is { room: not null } battle)
        {
            // The player doesn't choose the moment: he may be in the chat, or on somebody's card.
            await UIComponent.Instance.CloseAll(UILayer.Window);
            return await UIUtils.StartBattle(battle);
        }
        await Model.UIUtils.Popup("进入战斗失败", "请稍后重试", enable_edge_hide: true);
        return false;
    }

    protected override Task Run(RoomStartEvent args) => Enter(args.battle_node_host).OrCancelled();
}
