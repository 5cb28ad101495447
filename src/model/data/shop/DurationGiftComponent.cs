/*
 * Tracks packs that are sold in a time window, with a purchase limit for each. Initialize fills
 * the windows, the purchase counts and the open flag from the login message; later a purchase
 * raises a count through BuySuccess, and the unlock push sets the flag. A pack is truly on offer
 * when three separate tests pass: the flag, CanBuy and IsOpen. GetLinkOpenParam combines them to
 * find a pack for a skin.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The packs that are on sale during a window of the player's own. All windows come with the login, future ones too.</summary>
[SceneComponent(55)]
public sealed class DurationGiftComponent : SceneComponent<DurationGiftComponent>
{
    /// <summary>How often each gift was bought.</summary>
    public readonly Dictionary<int, int> bought_map = [];
    /// <summary>
    /// Keyed by the window's id, which Get looks up as a gift id.
    /// </summary>
    public readonly Dictionary<int, MsgUserDurationGiftItem> item_info = [];
    public bool can_buy_flag = true;
    public bool initialize;
    public bool open;
}

public static class DurationGiftComponentSystem
{
    /// <summary>
    /// A null message is read as a blank one, so the component still counts as initialized.
    /// </summary>
    public static void Initialize(this DurationGiftComponent self, MsgUserDurationGift? msg) => self._UnpackUserInfo(msg ?? new());

    public static MsgUserDurationGiftItem? Get(this DurationGiftComponent self, int gift_id) => self.item_info.GetValueOrDefault(gift_id);

    /// <summary>A purchase is left. False for a gift that our table lacks.</summary>
    public static bool CanBuy(this DurationGiftComponent self, int gift_id) =>
        self.bought_map.GetValueOrDefault(gift_id) < DurationGiftConfigCategory.Instance.Get(gift_id)?.chance;

    /// <summary>
    /// Both ends belong to the window: one from 100 to 200 is open at 100 and at 200. A gift
    /// without a window is closed. Neither the open flag nor the purchases left are checked here.
    /// </summary>
    public static bool IsOpen(this DurationGiftComponent self, int gift_id) =>
        self.Get(gift_id) is { } window && window.start <= TimeUtil.Now() && TimeUtil.Now() <= window.end;

    /// <summary>The first gift on sale that holds this skin.</summary>
    public static MsgUserDurationGiftItem? GetLinkOpenParam(this DurationGiftComponent self, int skin_cid) => (
        from row in DurationGiftConfigCategory.Instance.GetAll().Values
        where self.open && self.CanBuy(row.gift_id) && self.IsOpen(row.gift_id)
        where row.rewards.OfType<ThingHeroSkinParam>().Any(skin => skin.cfg_id == skin_cid)
        select self.Get(row.gift_id)).FirstOrDefault();

    /// <summary>
    /// A gift not bought before starts from 0. With a chance of 2, CanBuy holds at counts 0 and 1
    /// and fails once this reaches 2.
    /// </summary>
    public static void BuySuccess(this DurationGiftComponent self, int gift_id) =>
        self.bought_map[gift_id] = self.bought_map.GetValueOrDefault(gift_id) + 1;

    public static void Destroy(this DurationGiftComponent self)
    {
        self.bought_map.Clear();
        self.item_info.Clear();
        self.can_buy_flag = true;
        self.initialize = false;
    }

    private static void _UnpackUserInfo(this DurationGiftComponent self, MsgUserDurationGift msg)
    {
        IdCounts.Read(msg.bought_info, self.bought_map);
        // Cleared first, so that windows missing from the new message don't linger.
        self.item_info.Clear();
        foreach (var window in msg.item_info) self.item_info[window.id] = window;
        self.open = msg.open;
        self.initialize = true;
    }
}

public sealed class DurationGiftComponentDestroySystem : DestroySystem<DurationGiftComponent>
{
    protected override void Destroy(DurationGiftComponent self) => self.Destroy();
}

[ProcHandler(ProcDefination.DurationGiftUnlock)]
public sealed class DurationGiftUnlockHandler : IProcHandler
{
    public Task Handle(NetData data)
    {
        // Set before publishing, so that listeners already see the sale as open. The push's data
        // isn't read.
        DurationGiftComponent.Instance.open = true;
        return EventSystem.Instance.Publish(new DurationGiftUnlock());
    }
}
