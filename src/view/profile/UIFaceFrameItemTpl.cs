/*
 * Draws one frame in the list of choices, with the player's own avatar inside it. OpenParam turns
 * a config row and the player's records into the general AvatarChoice that Show displays, and
 * Refresh keeps the row and the callback for the later tap. A change of avatar redraws the face
 * image alone.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A frame to choose, around the avatar that the player wears.</summary>
[UIAlias]
public sealed class UIFaceFrameItemTpl : AvatarCell
{
    public UserFaceFrameConfig config;
    public Func<UserFaceFrameConfig, Task> click_func;

    /// <summary>
    /// A null face_item fails the is_unlock pattern, so a frame without a record counts as locked,
    /// just like one whose flag is false.
    /// </summary>
    public sealed record OpenParam(
        UserFaceFrameConfig config, UserFaceFrameItem? face_item, UserOwnCondition? own_cond, Func<UserFaceFrameConfig, Task> click_func)
        : AvatarChoice(
            config.face_frame_id, config.name, config.show_unlock_text, config.condition_count, face_item is { is_unlock: true }, own_cond);
}

public static class UIFaceFrameItemTplSystem
{
    public static Task Refresh(this UIFaceFrameItemTpl self, UIFaceFrameItemTpl.OpenParam param)
    {
        self.config = param.config;
        self.click_func = param.click_func;
        self.Show(param);
        // Both pictures load side by side, and the task ends when the slower one is done.
        return Task.WhenAll(self.img_frame.ShowAsync(self, param.config.icon), UserFaceUtils.UpdateSelfFace(self.img_face, self.ui));
    }

    public static Task OnClickHead_Btn(this UIFaceFrameItemTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self.click_func(self.config);
    }
}

public sealed partial class UIFaceFrameItemTplLifeCycle : ATutorialLifeCycle<UIFaceFrameItemTpl, UIFaceFrameItemTpl.OpenParam>
{
    public override Task BeforeShow(UIFaceFrameItemTpl self, UIFaceFrameItemTpl.OpenParam param) => self.Refresh(param);
}

[EventOrder(30)]
public sealed class UIFaceFrameItemTpl_UserHeadChange : AUIEvent<UIFaceFrameItemTpl, UserHeadChange>
{
    protected override Task Run(UIFaceFrameItemTpl ui, UserHeadChange args) => UserFaceUtils.UpdateSelfFace(ui.img_face, ui.ui);
}
