/*
 * Shows one minimum level and reports a tap on it. RefreshInfo stores the level and the callback
 * and sets the look; the click handler then passes the level to that callback. The tap doesn't
 * move the mark itself: whoever holds the choice does so through RefreshSelect.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A level that the owner of a room can ask of his guest. Those above his own are locked.</summary>
[UIAlias]
public sealed class RoomConditionItemUITpl : Entity
{
    [Ref, Click] public Button select_btn;
    [Ref] public Node lock_img;
    [Ref] public Node select_img;
    [Ref("Text_level")] public Text text_level;

    public Func<int, Task>? on_select;
    public int Index_Level;
}

public static class RoomConditionItemUITplSystem
{
    public static void RefreshInfo(
        this RoomConditionItemUITpl self, int index_level, bool is_lock, bool is_select, Func<int, Task> on_select)
    {
        self.Index_Level = index_level;
        self.on_select = on_select;
        self.lock_img.Active = is_lock;
        // A locked level can't be pressed, so its callback isn't reached by a tap.
        self.select_btn.Interactable = !is_lock;
        self.text_level.Value = new LocalizeKey("{0}级以上").Format(index_level);
        self.RefreshSelect(is_select);
    }

    public static void RefreshSelect(this RoomConditionItemUITpl self, bool is_select) => self.select_img.Active = is_select;

    /// <summary>
    /// Before RefreshInfo has run there is no callback, and a tap does nothing.
    /// </summary>
    public static Task OnClickselect_btn(this RoomConditionItemUITpl self) =>
        self.on_select?.Invoke(self.Index_Level) ?? Task.CompletedTask;
}

public sealed partial class RoomConditionItemUITplLifeCycle : ATutorialLifeCycle<RoomConditionItemUITpl>;
