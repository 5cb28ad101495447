/*
 * Draws one avatar in the list of choices, with the frame that the player wears around it. It
 * mirrors the frame cell: here the face picture comes from the config row and the frame from the
 * player. Refresh must run before a tap, because the click handler uses the row and callback
 * stored there.
 */
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An avatar to choose, in the frame that the player wears.</summary>
[UIAlias]
public sealed class UIFaceItemTpl : AvatarCell
{
    public UserFaceConfig config;
    public Func<UserFaceConfig, Task> click_func;

    /// <summary>
    /// The avatar counts as unlocked if a record exists and its flag is set; null counts as locked.
    /// </summary>
    public sealed record OpenParam(
        UserFaceConfig config, UserFaceItem? face_item, UserOwnCondition? own_cond, Func<UserFaceConfig, Task> click_func)
        : AvatarChoice(
            config.face_id, config.name, config.show_unlock_text, config.condition_count, face_item is { is_unlock: true }, own_cond);
}

public static class UIFaceItemTplSystem
{
    public static Task Refresh(this UIFaceItemTpl self, UIFaceItemTpl.OpenParam param)
    {
        self.config = param.config;
        self.click_func = param.click_func;
        self.Show(param);
        return Task.WhenAll(self.img_face.ShowAsync(self, param.config.icon), UserFaceUtils.UpdateSelfFaceFrame(self.img_frame, self.ui));
    }

    public static Task OnClickHead_Btn(this UIFaceItemTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self.click_func(self.config);
    }
}

public sealed partial class UIFaceItemTplLifeCycle : ATutorialLifeCycle<UIFaceItemTpl, UIFaceItemTpl.OpenParam>
{
    public override Task BeforeShow(UIFaceItemTpl self, UIFaceItemTpl.OpenParam param) => self.Refresh(param);
}

/// <summary>
/// The face belongs to this cell's row and stays; a new worn frame touches img_frame alone.
/// </summary>
[EventOrder(40)]
public sealed class UIFaceItemTpl_UserFaceFrameChange : AUIEvent<UIFaceItemTpl, UserFaceFrameChange>
{
    protected override Task Run(UIFaceItemTpl ui, UserFaceFrameChange args) => UserFaceUtils.UpdateSelfFaceFrame(ui.img_frame, ui.ui);
}
