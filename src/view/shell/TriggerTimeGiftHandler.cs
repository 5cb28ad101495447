using Zanpari.Engine;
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
        var gifts = ShopChaoZhiComponent.Instance;
        gifts.new_time_gift.UnionWith(msg.pop_list.Concat(msg.other_list).Select(gift => gift.gift_id));
        gifts.UnpackTimeGiftByDispatch(msg);
        RedDotManager.Set("NewTimeGift", true);

        // No offer gets in the way of the tour.
        if (!TutorialMain.NeedMainTutorial()) return Task.CompletedTask;

        var queue = AutoPopComponent.Instance;
        var trigger = (GiftTriggerType)msg.trigger_type;
        foreach (var gift in msg.pop_list)
            queue.Enqueue(new AutoPopItem(typeof(UIShopChaoZhiGiftWindow), new UIShopChaoZhiGiftWindow.OpenParam(gift), trigger));
        return queue.Check();
    }
}
