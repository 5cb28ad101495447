using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What the panels of avatars and of frames have in common: a preview with one thing to do, above a grid to choose from.</summary>
public abstract class AvatarPanel : Entity
{
    [Ref, Click] public Button btn_activate;
    [Ref, Click] public Button btn_dress;
    [Ref] public Button btn_dressed;
    [Ref] public ScrollView scroll;
    [Ref] public Node panel_item;
    [Ref] public Image img_face;
    [Ref] public Image img_face_frame;
    [Ref] public Text txt_condition;
    [Ref] public Text txt_cur_name;

    /// <summary>The one in the preview; 0 for none.</summary>
    public int selected_id;
    public Dictionary<int, AvatarCell> show_item_map = [];

    /// <summary>The one that the player wears; 0 if it isn't in the grid.</summary>
    public abstract int worn_id { get; }

    public AvatarCell? GetShowItem(int id) => show_item_map.GetValueOrDefault(id);
}

public static class AvatarPanelSystem
{
    internal static UserOwnCondition? Counter(int condition_id) =>
        UserOwnConditionComponent.Instance.GetCondition(condition_id);

    /// <summary>Selects what the player wears.</summary>
    internal static Task ShowWorn(this AvatarPanel self, string name)
    {
        self.selected_id = self.worn_id;
        self.txt_cur_name.Value = name;
        return Task.WhenAll(
            UserFaceUtils.UpdateSelfFace(self.img_face, self.ui), UserFaceUtils.UpdateSelfFaceFrame(self.img_face_frame, self.ui));
    }

    /// <summary>What is owned comes first, then what can be activated. The selection stays.</summary>
    internal static async Task Fill<TCell>(this AvatarPanel self, IEnumerable<AvatarChoice> choices) where TCell : AvatarCell
    {
        self.show_item_map = [];
        var sorted = choices.OrderBy(choice => (!choice.is_unlock, !choice.can_unlock, choice.id));
        var cells = await self.ui.ReplaceTpls<TCell>(self.panel_item, sorted, "item");
        self.show_item_map = cells.ToDictionary(cell => cell.choice.id, AvatarCell (cell) => cell);
        self._UpdateSelectDetail();
    }

    internal static void Select(this AvatarPanel self, int id, string name)
    {
        self.selected_id = id;
        self.txt_cur_name.Value = name;
        self._UpdateSelectDetail();
    }

    /// <summary>Moves both marks, and offers the one thing that can be done with the selection.</summary>
    public static void _UpdateSelectDetail(this AvatarPanel self)
    {
        foreach (var (id, cell) in self.show_item_map)
        {
            cell.img_select.Node.Active = id == self.selected_id;
            cell.img_now.Node.Active = id == self.worn_id;
        }

        var choice = self.GetShowItem(self.selected_id)?.choice;
        var is_worn = choice?.id == self.worn_id;
        self.btn_dressed.Node.Active = is_worn;
        self.btn_dressed.Interactable = false;
        self.btn_dress.Node.Active = !is_worn && choice is { is_unlock: true };
        self.btn_activate.Node.Active = !is_worn && choice is { can_unlock: true };
        self.txt_condition.Value = !is_worn && choice is { is_unlock: false, can_unlock: false }
            ? $"{choice.unlock_text} ({choice.own_cond!.own_count}/{choice.needed})"
            : "";
    }

    /// <summary>Brings the selected cell's row to the top, as far as the grid's end allows.</summary>
    public static void _JumpToSelect(this AvatarPanel self) => self.scroll.JumpTo(self.GetShowItem(self.selected_id)?.ui.gameobject);
}
