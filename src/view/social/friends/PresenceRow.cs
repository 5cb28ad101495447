using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A player's row that also says whether he is online, or how long he has been away.</summary>
public abstract class PresenceRow : PlayerRow
{
    [Ref("Image_online")] public Node image_online;
    [Ref("Image_offline")] public Node image_offline;
    [Ref("Text_offline")] public Text text_offline;
}

public static class PresenceRowSystem
{
    public static void ShowPresence(this PresenceRow self, bool online, int last_offline_time)
    {
        self.image_online.Active = online;
        self.image_offline.Active = !online;
        if (!online) self.text_offline.Value = FriendComponent.Instance.GetBeforeText(TimeUtil.Now() - last_offline_time);
    }
}
