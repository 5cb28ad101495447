/*
 * Fills three rows of gifts from ShopNewGiftComponent and shows or hides their masks, under a
 * title that stays as long as one row has gifts. AwakeAfterBinding has to come before Refresh,
 * since it records the full size of each mask and adds the templates. Refresh ends a running
 * animation, works out which rows are wanted, lets ShowRows arrange the masks and then fills the
 * rows that have gifts.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The gifts for new players in three rows under a title. A row without gifts goes, at once or by shrinking.</summary>
[UIAlias]
public sealed class UIShopNewGiftTpl : Entity
{
    [Ref] public Node title_mask;
    [Ref] public Node new_gift_mask;
    [Ref] public Node hero_mask;
    [Ref] public Node artifact_mask;
    [Ref] public Node new_gift_item;
    [Ref] public Node hero_node;
    [Ref] public Node artifact_node;

    public UIShopNewGiftItemTpl new_gift_tpl;
    public UIShopNewGiftContainerTpl hero_tpl, artifact_tpl;

    /// <summary>From the title down.</summary>
    public MaskedRow[] rows;

    public Sequence? sequence;

    /// <param name="size">The row's full size.</param>
    /// <param name="seconds">How long it takes to grow or shrink.</param>
    public readonly record struct MaskedRow(Node mask, Vector2 size, double seconds);
}

public static class UIShopNewGiftTplSystem
{
    public static Task Refresh(this UIShopNewGiftTpl self, bool need_anim)
    {
        self.Settle();
        var gifts = ShopNewGiftComponent.Instance;
        var newcomer = gifts.GetShopNewGiftItems(ShopNewGiftType.New)?.FirstOrDefault();
        var heroes = gifts.GetShopNewGiftItems(ShopNewGiftType.Hero) ?? [];
        var artifacts = gifts.GetShopNewGiftItems(ShopNewGiftType.Artifact) ?? [];
        bool[] filled = [newcomer != null, heroes.Count > 0, artifacts.Count > 0];
        // The flags match self.rows by position, with the title in front. If only heroes are on
        // offer, filled is [false, true, false] and the rows get [true, false, true, false].
        self.ShowRows([filled.Contains(true), .. filled], need_anim);

        // A row that goes keeps its last card while it shrinks.
        return Task.WhenAll(
            newcomer != null ? self.new_gift_tpl.Refresh(new UIShopNewGiftItemTpl.OpenParam(newcomer)) : Task.CompletedTask,
            heroes.Count > 0 ? self.hero_tpl.Refresh(heroes) : Task.CompletedTask,
            artifacts.Count > 0 ? self.artifact_tpl.Refresh(artifacts) : Task.CompletedTask);
    }

    /// <summary>Brings a running animation to its end.</summary>
    private static void Settle(this UIShopNewGiftTpl self)
    {
        // The old sequence has to end before ShowRows looks at the masks, because a row that is
        // still shrinking would count as being in view.
        self.sequence?.Kill(complete: true);
        self.sequence = null;
    }

    /// <summary>Rows go from the bottom up, then new ones come from the top down.</summary>
    private static void ShowRows(this UIShopNewGiftTpl self, bool[] wanted, bool need_anim)
    {
        // Only a row whose visibility changes is animated. Without need_anim both lists stay
        // empty, so the loop below puts the masks straight into their final state.
        var going = self.rows.Where((row, i) => need_anim && !wanted[i] && row.mask.ActiveInHierarchy).Reverse().ToList();
        var coming = self.rows.Where((row, i) => need_anim && wanted[i] && !row.mask.ActiveInHierarchy).ToList();
        foreach (var (row, is_wanted) in self.rows.Zip(wanted))
        {
            // A row that goes stays active until its shrinking is over, and one that comes starts
            // with no height.
            row.mask.Active = is_wanted || going.Contains(row);
            row.mask.SizeDelta = coming.Contains(row) ? row.size with { Y = 0 } : row.size;
        }
        if (going.Count + coming.Count == 0) return;

        var sequence = self.sequence = new Sequence();
        foreach (var row in going)
            sequence.Append(row.mask.SizeTo(row.size with { Y = 0 }, row.seconds)).AppendCall(() => row.mask.Active = false);
        foreach (var row in coming) sequence.Append(row.mask.SizeTo(row.size, row.seconds));
    }
}

public sealed partial class UIShopNewGiftTplLifeCycle : ATutorialLifeCycle<UIShopNewGiftTpl>
{
    public override async Task AwakeAfterBinding(UIShopNewGiftTpl self)
    {
        // The sizes are taken here, before an animation can change them. The order must stay that
        // of the flags in Refresh.
        self.rows = [Row(self.title_mask, 0.1), Row(self.new_gift_mask, 0.5), Row(self.hero_mask, 0.5), Row(self.artifact_mask, 0.5)];
        self.new_gift_tpl = await self.ui.AddTpl<UIShopNewGiftItemTpl>(self.new_gift_item);
        self.hero_tpl = await self.ui.AddTpl<UIShopNewGiftContainerTpl>(self.hero_node);
        self.artifact_tpl = await self.ui.AddTpl<UIShopNewGiftContainerTpl>(self.artifact_node);

        static UIShopNewGiftTpl.MaskedRow Row(Node mask, double seconds) => new(mask, mask.SizeDelta, seconds);
    }

    public override void Destroy(UIShopNewGiftTpl self)
    {
        self.sequence?.Kill();
        self.sequence = null;
    }
}
