/*
 * Holds a single panel of new-player gifts, which is created once and then shown, hidden and
 * refilled. UpdateShopNewGiftView does the drawing: the page calls it without animation when the
 * tab is opened, and the change event calls it with animation. BeforeShow only has the gift data
 * initialized.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The tab that holds the gifts for new players.</summary>
[UIAlias]
public sealed class UIChanceGiftTpl : Entity
{
    [Ref] public Node new_gift_node;

    public UIShopNewGiftTpl new_gift_tpl;
}

public static class UIChanceGiftTplSystem
{
    public static async Task UpdateShopNewGiftView(this UIChanceGiftTpl self, bool need_anim)
    {
        // The panel stays when its last gift has just gone, so that its rows can shrink away.
        var has_gifts = ShopNewGiftComponent.Instance.item_map.Count > 0;
        // With no gifts left, need_anim true still shows the panel and false hides it. During an
        // iOS review it is hidden in both cases, and a hidden panel isn't refilled.
        var is_shown = (need_anim || has_gifts) && !SignedIn.passport.IsIOSReview();
        await self.new_gift_tpl.SetShown(is_shown);
        if (is_shown) await self.new_gift_tpl.Refresh(need_anim);
    }
}

public sealed partial class UIChanceGiftTplLifeCycle : ATutorialLifeCycle<UIChanceGiftTpl>
{
    public override async Task AwakeAfterBinding(UIChanceGiftTpl self) =>
        self.new_gift_tpl = await self.ui.AddTpl<UIShopNewGiftTpl>(self.new_gift_node);

    public override Task BeforeShow(UIChanceGiftTpl self, IUIParam? param) => ShopNewGiftCommand.CheckInitialize();
}

public sealed class UIChanceGiftTpl_ShopNewGiftChange : AUIEvent<UIChanceGiftTpl, ShopNewGiftChangeEvent>
{
    protected override Task Run(UIChanceGiftTpl ui, ShopNewGiftChangeEvent args) => ui.UpdateShopNewGiftView(need_anim: true);
}
