using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The server has opened gifts that can be bought for a limited time.</summary>
[ProcHandler(ProcDefination.TriggerTimeGift)]
public sealed class TriggerTimeGiftHandler : IProcHandler
{
    public Task Handle(NetData data)
    {
        if (SignedIn.passport.IsIOSReview()) return Task.CompletedTask;
        var msg = NetUtils.ReadMessage<MsgShopChaoZhiGiftItemList>(data);
        var gifts = Game.Scene.GetComponent<ShopChaoZhiComponent>();
        gifts.new_time_gift.UnionWith(msg.pop_list.Concat(msg.other_list).Select(gift => gift.gift_id));
        gifts.UnpackTimeGiftByDispatch(msg);
        // TODO(UIShopChaoZhiGiftWindow): if TutorialMain.NeedMainTutorial() is true, queue the window on AutoPopComponent for each gift of
        // pop_list, with the message's trigger_type, and await the queue's Check after the gifts are stored.
        RedDotManager.Set("NewTimeGift", true);
        return Task.CompletedTask;
    }
}
