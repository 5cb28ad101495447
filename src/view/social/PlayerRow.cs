using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A chat line or list row that begins with a player's head and name.</summary>
public abstract class PlayerRow : Entity
{
    [Ref] public Node tpl_head;
    [Ref] public Text text_name;

    public UIHeadIconTpl head_tpl;
}

public static class PlayerRowSystem
{
    /// <param name="opens_card">A tap on the head opens the player's card.</param>
    public static Task ShowPlayer(this PlayerRow self, MsgFriendBaseModel? player, bool opens_card = true)
    {
        player ??= new();
        self.text_name.Value = player.name.Literal();
        Func<Task>? tap = opens_card ? () => UIPlayerDetailWindowHelper.ShowUIPlayerDetailWindow(player.uid) : null;
        return self.head_tpl.Refresh(new(player.face, player.face_frame_id, Math.Max(1, player.level), tap));
    }

    /// <summary>The player's own lines show him as he is now; those of others as they were sent.</summary>
    public static Task ShowSender(this PlayerRow self, ChannelChatData line, bool opens_card = true)
    {
        var me = SignedIn.user;
        MsgFriendBaseModel sender = line.IsSelf()
            ? new() { uid = me.uid, name = me.name, face = me.face, face_frame_id = me.face_frame_id, level = me.level }
            : new() { uid = line.Uid, name = line.Name, face = line.Face, face_frame_id = line.face_frame_id, level = line.Level };
        return self.ShowPlayer(sender, opens_card);
    }
}

public abstract class PlayerRowLifeCycle<T, P> : ATutorialLifeCycle<T, P> where T : PlayerRow where P : IUIParam
{
    public override async Task AwakeAfterBinding(T self) => self.head_tpl = await self.ui.AddTpl<UIHeadIconTpl>(self.tpl_head);
}
