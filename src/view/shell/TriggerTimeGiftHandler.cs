using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The server has opened gifts that can be bought for a limited time.</summary>
[ProcHandler(ProcDefination.TriggerTimeGift)]
public sealed class TriggerTimeGiftHandler : IProcHandler
{
    public Task Handle(NetData data)
    {
        if (SignedIn.passport.IsIOSReview()) return Task.CompletedTask;
        // TODO(ShopChaoZhiComponent): read the MsgShopChaoZhiGiftItemList, add the ids of both its lists to new_time_gift, and hand it to
        // UnpackTimeGiftByDispatch.
        // TODO(UIShopChaoZhiGiftWindow): if TutorialMain.NeedMainTutorial() is true, queue the window on AutoPopComponent for each gift of
        // pop_list, with the message's trigger_type, and await the queue's Check after the gifts are stored.
        RedDotManager.Set("NewTimeGift", true);
        return Task.CompletedTask;
    }
}
