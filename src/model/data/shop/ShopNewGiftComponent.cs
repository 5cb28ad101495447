/*
 * Holds the gifts for new players twice over, by id for lookup and by type for ordered lists.
 * Update is the only place that fills the two maps, and it rebuilds them together so that they
 * agree. Data comes from the login loader's request or from a server push, whose handler stores it
 * before it publishes the change.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The gifts for new players that are on sale.</summary>
[SceneComponent(44)]
public sealed class ShopNewGiftComponent : SceneComponent<ShopNewGiftComponent>, IAccountData
{
    public bool initialize;
    public readonly Dictionary<int, ShopNewGiftItem> item_map = [];

    /// <summary>Each list in the server's order.</summary>
    public readonly Dictionary<ShopNewGiftType, List<ShopNewGiftItem>> type_item_mmap = [];

    public ShopNewGiftItem? GetShopNewGiftItem(int id) => item_map.GetValueOrDefault(id);
    public List<ShopNewGiftItem>? GetShopNewGiftItems(ShopNewGiftType type) => type_item_mmap.GetValueOrDefault(type);

    public void Forget()
    {
        initialize = false;
        // An update with an empty message clears both maps in one go.
        this.Update(new MsgShopNewGift());
    }
}

public sealed class ShopNewGiftItem(MsgShopNewGiftItem msg, ShopNewGiftConfig config, IapProductConfig product)
{
    public readonly int gift_id = msg.gift_id;
    public int buy_count = msg.buy_count;
    public readonly ShopNewGiftConfig item_config = config;
    public readonly IapProductConfig item_iap_config = product;
}

public static class ShopNewGiftComponentSystem
{
    public static void UpdateResult(this ShopNewGiftComponent self, MsgShopNewGift result)
    {
        self.initialize = true;
        self.Update(result);
    }

    public static void Update(this ShopNewGiftComponent self, MsgShopNewGift msg)
    {
        self.item_map.Clear();
        self.type_item_mmap.Clear();
        foreach (var item in msg.items)
        {
            // A gift needs both a table row and a product to be stored in either map.
            if (ShopNewGiftConfigCategory.Instance.Get(item.gift_id) is not { iap_id_ref: { } product } row) continue;
            // A type gets its list with its first gift, so GetShopNewGiftItems returns null, not
            // an empty list, for a type without gifts.
            if (!self.type_item_mmap.TryGetValue(row.gift_type, out var list)) self.type_item_mmap[row.gift_type] = list = [];
            var gift = new ShopNewGiftItem(item, row, product);
            // Both maps share this one object, so a changed buy_count shows through either.
            self.item_map[row.gift_id] = gift;
            list.Add(gift);
        }
    }

    /// <summary>
    /// With a limit of 2, a gift bought twice is used up, and one such gift with purchases left
    /// makes the result false. An empty map gives true, so this also holds before anything is
    /// loaded.
    /// </summary>
    public static bool IsSoldOut(this ShopNewGiftComponent self) =>
        self.item_map.Values.All(item => item.buy_count >= item.item_config.limit_count);
}

[ProcHandler(ProcDefination.ShopNewGiftChange)]
public sealed class UserShopNewGiftChangeHandler : ProcHandlerBase<MsgShopNewGift>
{
    protected override Task Handle(MsgShopNewGift message)
    {
        var gifts = ShopNewGiftComponent.Instance;
        // Stored before the event goes out, so that its listeners read the new gifts.
        gifts.UpdateResult(message);
        return EventSystem.Instance.Publish(new ShopNewGiftChangeEvent());
    }
}

[EventOrder(32)]
public sealed class LoginLoadData_ShopNewGiftComponent() : AccountLoad(AtLogin.Start, ServerCommon.SERVER_API_SHOP_NEW_GIFT_GET_ALL)
{
    public override Task Load() => ShopNewGiftCommand.GetAll();

    protected override Task LoadAtLogin() => ShopNewGiftCommand.CheckInitialize();
}
