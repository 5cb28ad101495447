/*
 * Shows one conversation's partner with name, level, head and frame, and reports taps to whoever
 * made the row. Refresh stores the channel info and the two callbacks before the row is shown; the
 * clicks and SetSelect rely on them. The row changes no chat state itself: UIChatPanelPrivateTpl
 * passes in what selecting and deleting do, and calls SetSelect when the choice changes.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The partner of one private conversation.</summary>
[UIAlias]
public sealed class UIChatPrivateHeadTpl : Entity
{
    [Ref("Head_Btn"), Click] public Button head_btn;
    [Ref("Button_delete"), Click] public Button button_delete;
    [Ref("Image_select")] public Node image_select;
    [Ref] public Image img_head;
    [Ref] public Image img_face_frame;
    [Ref("Text_Level")] public Text text_level;
    [Ref] public Text text_name;

    public MsgChatChannelInfo channel_info;
    /// <summary>
    /// Both receive this row's own channel_info, so the panel can give the same two functions to
    /// each row.
    /// </summary>
    public Func<MsgChatChannelInfo, Task> on_select, on_delete;

    public sealed record OpenParam(
        MsgChatChannelInfo channel_info, Func<MsgChatChannelInfo, Task> on_select, Func<MsgChatChannelInfo, Task> on_delete) : IUIParam;
}

public static class UIChatPrivateHeadTplSystem
{
    public static Task Refresh(this UIChatPrivateHeadTpl self, UIChatPrivateHeadTpl.OpenParam param)
    {
        (self.channel_info, self.on_select, self.on_delete) = param;
        var partner = param.channel_info;
        self.text_name.Value = partner.name.Literal();
        self.text_level.Value = $"{partner.level}";
        // The two pictures load side by side, and BeforeShow finishes only when both are done.
        return Task.WhenAll(
            UserFaceUtils.UpdateUserFace(self.img_head, self.ui, partner.icon),
            UserFaceUtils.UpdateUserFaceFrame(self.img_face_frame, self.ui, partner.face_frame_id));
    }

    /// <summary>
    /// Compares ids rather than objects, so another info object for the same conversation still
    /// marks the row. With null for no choice, the mark goes out.
    /// </summary>
    public static void SetSelect(this UIChatPrivateHeadTpl self, MsgChatChannelInfo? selected) =>
        self.image_select.Active = selected?.channel_id == self.channel_info.channel_id;

    public static Task OnClickHead_Btn(this UIChatPrivateHeadTpl self) => self.on_select(self.channel_info);
    public static Task OnClickButton_delete(this UIChatPrivateHeadTpl self) => self.on_delete(self.channel_info);
}

public sealed partial class UIChatPrivateHeadTplLifeCycle : ATutorialLifeCycle<UIChatPrivateHeadTpl, UIChatPrivateHeadTpl.OpenParam>
{
    public override Task BeforeShow(UIChatPrivateHeadTpl self, UIChatPrivateHeadTpl.OpenParam param) => self.Refresh(param);
}
