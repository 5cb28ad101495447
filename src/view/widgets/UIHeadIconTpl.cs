/*
 * Shows a player's face, frame and level and runs a given action on a tap. Refresh takes all of it
 * from one parameter and calls the single updates, which can also be used alone. Each of them
 * stores its value in a field before it changes the display.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A player's avatar with frame and level. Its owner fills it with <c>Refresh</c>.</summary>
[UIAlias]
public sealed class UIHeadIconTpl : Entity
{
    [Ref("Head_Btn"), Click] public Empty4Raycast head_btn;
    [Ref] public Image img_face_frame;
    [Ref] public Image img_head;
    [Ref("Text_Level")] public Text text_level;

    public string face = "0";
    public int face_frame_id;
    public int level;
    public Func<Task>? head_func;

    /// <param name="head_func">What a tap does.</param>
    public sealed record OpenParam(string? face = "0", int face_frame_id = 0, int level = 0, Func<Task>? head_func = null) : IUIParam;
}

public static class UIHeadIconTplSystem
{
    public static Task Refresh(this UIHeadIconTpl self, UIHeadIconTpl.OpenParam? param)
    {
        // No parameter means face "0", frame 0, level 0 and no action.
        param ??= new();
        // Replaced on each refresh, so leaving the action out removes the earlier one.
        self.head_func = param.head_func;
        self.UpdateLevel(param.level);
        // The level is already written by now. Face and frame are started together, and the task
        // ends when both have. The record's default doesn't cover a face passed as null, hence the
        // "0" here.
        return Task.WhenAll(self.UpdateFace(param.face ?? "0"), self.UpdateFrame(param.face_frame_id));
    }

    public static Task UpdateFace(this UIHeadIconTpl self, string face)
    {
        self.face = face;
        return UserFaceUtils.UpdateUserFace(self.img_head, self.ui, face);
    }

    public static Task UpdateFrame(this UIHeadIconTpl self, int frame_id)
    {
        self.face_frame_id = frame_id;
        return UserFaceUtils.UpdateUserFaceFrame(self.img_face_frame, self.ui, frame_id);
    }

    public static void UpdateLevel(this UIHeadIconTpl self, int level)
    {
        self.level = level;
        self.text_level.Value = $"{level}";
    }

    public static Task OnClickHead_Btn(this UIHeadIconTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // The sound plays even when there is no action; the tap then ends at once.
        return self.head_func?.Invoke() ?? Task.CompletedTask;
    }
}

public sealed partial class UIHeadIconTplLifeCycle : ATutorialLifeCycle<UIHeadIconTpl>;
