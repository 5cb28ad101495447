using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>On the main scene while a battle of the server starts.</summary>
public sealed class BattleStartMark : Entity;

/// <summary>The way into every battle.</summary>
public static partial class UIUtils
{
    private static bool _battle_starting => Game.Scene.GetComponent<BattleStartMark>() != null;

    /// <summary>Starts or rejoins a battle of the server. Returns whether its first page has opened.</summary>
    public static async Task<bool> StartBattle(MsgBattleRejoin battle)
    {
        if (_battle_starting) return Refuse("战斗重复初始化1");
        EntityRef<BattleStartMark> mark = Game.Scene.AddComponent<BattleStartMark>();
        try
        {
            if (Room.Instance != null) return Refuse("战斗重复初始化2");
            if (UIComponent.Instance.IsOpening<UIBattlePage>()) return Refuse("战斗重复初始化3");
            if (UIComponent.Instance.IsOpening<UIBattleStartPage>()) return Refuse("战斗重复初始化4");

            var room = battle.room!;
            var uid = SignedIn.user.uid;
            var players = room.player_list.ConvertAll(entry => BattlePlayers.FromServer(entry, room.room_seed));
            var player = players.FindLast(info => info.uid == uid);
            var mirror = players.FindLast(info => info.uid != uid);
            if (player == null || mirror == null) return Refuse("初始化玩家战斗信息失败");

            var opened = await StartBattle(
                player, mirror, room.room_cfg_id, room.room_id, (uint)room.room_seed, OnlineBattleAdapter.Instance, room.type);
            if (opened && battle.frame?.valid_server_frame >= 2) await UIComponent.Instance.Open<UIBattleLoadingTop>();
            return opened;
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Error(e);
            return false;
        }
        finally
        {
            mark.UnWrap?.Dispose();
        }

        static bool Refuse(string reason)
        {
            Log.Error(reason);
            return false;
        }
    }

    /// <summary>Replaces all pages by the versus intro, or by the battle itself. False when the pages are changing already.</summary>
    public static async Task<bool> StartBattle(
        PlayerInfo player, PlayerInfo? mirror, int room_cfg_id, string server_room_id, uint seed, IBattleAdapter adapter, string type,
        bool direct_open = false)
    {
        await EventSystem.Instance.Publish(new RoomCreating());
        // The server doesn't choose the moment: the player may be on his way to another page.
        if (adapter is OnlineBattleAdapter) await Wait.Until(() => !UIComponent.Instance.IsChangingPages());
        var param = new UIBattleStartPage.OpenParam(player, mirror, room_cfg_id, server_room_id, seed, adapter, type);
        return await UIComponent.Instance.ResetStack(direct_open ? typeof(UIBattlePage) : typeof(UIBattleStartPage), param) != null;
    }
}
