using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

// TODO(UIBattleStartPage): the versus intro itself.
public sealed class UIBattleStartPage : Entity
{
    /// <summary>Opens the intro, and after it the battle page.</summary>
    /// <param name="player">The own side.</param>
    /// <param name="mirror">The partner; null for a battle alone.</param>
    /// <param name="room_cfg_id">The room's row.</param>
    /// <param name="server_room_id">Becomes the battle's id.</param>
    /// <param name="seed">Of the room's generator.</param>
    /// <param name="adapter">Online or offline.</param>
    /// <param name="type">The mode, as the statistics name it.</param>
    public sealed record OpenParam(
        PlayerInfo player, PlayerInfo? mirror, int room_cfg_id, string server_room_id, uint seed, IBattleAdapter adapter, string type)
        : IUIParam;
}
