/*
 * Lays the gifts out in a row and moves the row sideways so that the current one is in view.
 * Refresh takes a new list and finds the player's place in it, and the arrows change the index
 * through TurnTo. Both end in _updateForCurIndexChange, which brings id, arrows and position into
 * line with cur_gift_index and then publishes the change.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Gifts of one kind side by side, of which one is seen; arrows turn the pages and dots count them.</summary>
[UIAlias]
public sealed class UIShopNewGiftContainerTpl : Entity
{
    [Ref, Click] public Button btn_next;
    [Ref, Click] public Button btn_prev;
    [Ref] public Node item_panel;
    [Ref] public Node progress_panel;

    public List<ShopNewGiftItem> item_list = [];
    /// <summary>
    /// Carries the player's place from one list to the next, since an index would shift when a gift
    /// goes; 0 without gifts.
    /// </summary>
    public int cur_gift_id;

    /// <summary>-1 without gifts.</summary>
    public int cur_gift_index;

    public int gift_count => item_list.Count;
}

public static class UIShopNewGiftContainerTplSystem
{
    private const double TurnSeconds = 0.5;

    /// <summary>The player stays on his gift if it is still there.</summary>
    public static Task Refresh(this UIShopNewGiftContainerTpl self, List<ShopNewGiftItem> item_list)
    {
        self.item_list = item_list;
        // From gifts 5, 7, 9 with 9 in view at index 2: if 5 goes, 9 is found at index 1. If 9
        // itself goes, FindIndex gives -1 and the first gift is shown.
        self.cur_gift_index = item_list.Count == 0 ? -1 : Math.Max(0, item_list.FindIndex(gift => gift.gift_id == self.cur_gift_id));
        self._updateForCurIndexChange(need_anim: false);
        var cards = item_list.Select(gift => new UIShopNewGiftItemTpl.OpenParam(gift));
        var dots = item_list.Select(gift => new UIShopNewGiftProgressItemTpl.OpenParam(self, gift));
        return Task.WhenAll(
            self.ui.ReplaceTpls<UIShopNewGiftItemTpl>(self.item_panel, cards, "item"),
            self.ui.ReplaceTpls<UIShopNewGiftProgressItemTpl>(self.progress_panel, dots, "item_progress"));
    }

    public static void _updateForCurIndexChange(this UIShopNewGiftContainerTpl self, bool need_anim)
    {
        // Index -1 finds no element, which gives id 0.
        self.cur_gift_id = self.item_list.ElementAtOrDefault(self.cur_gift_index)?.gift_id ?? 0;
        self.btn_next.Interactable = self.cur_gift_index + 1 < self.gift_count;
        self.btn_prev.Interactable = self.cur_gift_index > 0;

        // With a width of 600, index 2 puts the row at -1200. Index -1 counts as 0 here.
        var x = -Math.Max(0, self.cur_gift_index) * self.ui.gameobject.Size.X;
        // A turn that is still running would go on moving the row away from the new position.
        Tweens.Kill(self.item_panel);
        if (need_anim) self.item_panel.MoveAnchoredXTo(x, TurnSeconds);
        else self.item_panel.AnchoredPosition = self.item_panel.AnchoredPosition with { X = x };
        // Comes last, so that listeners find the new index and id.
        Game.EventSystem.PublishSync(new ShopNewGiftContainerCurItemChangeEvent());
    }

    public static void OnClickbtn_next(this UIShopNewGiftContainerTpl self) => self.TurnTo(self.cur_gift_index + 1);

    public static void OnClickbtn_prev(this UIShopNewGiftContainerTpl self) => self.TurnTo(self.cur_gift_index - 1);

    private static void TurnTo(this UIShopNewGiftContainerTpl self, int index)
    {
        if (index < 0 || index >= self.gift_count) return;
        self.cur_gift_index = index;
        self._updateForCurIndexChange(need_anim: true);
    }
}

public sealed partial class UIShopNewGiftContainerTplLifeCycle : ATutorialLifeCycle<UIShopNewGiftContainerTpl>;
