using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A player of a rank list: face, level and name, and on the podium his chapter. It takes no taps.</summary>
[UIAlias]
public sealed class UIRankHeadTpl : Entity
{
    [Ref] public Image img_face_frame;
    [Ref] public Image img_head;
    [Ref("Text_guan")] public Text text_guan;
    [Ref("Text_Level")] public Text text_level;
    [Ref("Text_Name")] public Text text_name;
}

public static class UIRankHeadTplSystem
{
    /// <param name="cfg_id">The room whose name is shown; 0 is none.</param>
    public static Task UpdateView(this UIRankHeadTpl self, MsgRankUser? user, int cfg_id)
    {
        self.text_guan.Node.Active = cfg_id != 0;
        self.text_guan.Value = RoomName(cfg_id);
        if (user?.info is not { } info) return Task.CompletedTask;
        // A list is kept for a minute, in which the player may have changed his looks.
        var me = SignedIn.user;
        if (user.uid == me.uid)
        {
            info.name = me.name;
            info.level = me.level;
            info.face = me.face;
            info.face_frame_id = me.face_frame_id;
        }
        return self.Show(info.name, info.level, info.face, info.face_frame_id);
    }

    public static Task UpdateView(this UIRankHeadTpl self, MsgUser? user)
    {
        self.text_guan.Node.Active = false;
        return user == null ? Task.CompletedTask : self.Show(user.name, user.level, user.face, user.face_frame_id);
    }

    internal static string RoomName(int cfg_id) => RoomConfigCategory.Instance.GetAll().GetValueOrDefault(cfg_id)?.desc ?? "";

    private static Task Show(this UIRankHeadTpl self, string name, int level, string face, int frame_id)
    {
        self.text_name.Value = name.Literal();
        self.text_level.Value = $"{Math.Max(1, level)}";
        return Task.WhenAll(
            UserFaceUtils.UpdateUserFace(self.img_head, self, face),
            UserFaceUtils.UpdateUserFaceFrame(self.img_face_frame, self, frame_id));
    }
}

public sealed partial class UIRankHeadTplLifeCycle : ATutorialLifeCycle<UIRankHeadTpl>;
