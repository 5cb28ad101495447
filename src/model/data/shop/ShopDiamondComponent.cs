/*
 * Holds the crystal packs of the latest message, each joined with its row in the tables and its
 * store product. Update rebuilds the map from nothing, and UpdateResult also marks the data as
 * loaded. Forget empties it again.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The packs of crystals that are on sale.</summary>
[SceneComponent(42)]
public sealed class ShopDiamondComponent : SceneComponent<ShopDiamondComponent>, IAccountData
{
    public bool initialize;
    public readonly Dictionary<int, ShopDiamondItem> item_map = [];

    public ShopDiamondItem? GetShopDiamondItem(int id) => item_map.GetValueOrDefault(id);

    public void Forget()
    {
        initialize = false;
        item_map.Clear();
    }
}

/// <summary>
/// Each update makes new objects, so a reference kept across one no longer follows the map.
/// </summary>
public sealed class ShopDiamondItem(MsgShopDiamondItem msg, ShopDiamondConfig config, IapProductConfig product)
{
    public readonly int id = msg.id;
    public int buy_count = msg.buy_count;
    public readonly ShopDiamondConfig item_config = config;
    public readonly IapProductConfig item_iap_config = product;
}

public static class ShopDiamondComponentSystem
{
    public static void UpdateResult(this ShopDiamondComponent self, MsgShopDiamond result)
    {
        self.initialize = true;
        self.Update(result);
    }

    public static void Update(this ShopDiamondComponent self, MsgShopDiamond msg)
    {
        // Cleared first, so that a pack missing from the message goes off sale here too.
        self.item_map.Clear();
        // A pack without a table row, or whose row has no product, is skipped. Both configs of a
        // stored item are therefore present.
        foreach (var item in msg.items)
            if (ShopDiamondConfigCategory.Instance.Get(item.id) is { iap_id_ref: { } product } row)
                self.item_map[row.id] = new ShopDiamondItem(item, row, product);
    }
}

[EventOrder(31)]
public sealed class LoginLoadData_ShopDiamondComponent() : AccountLoad(AtLogin.Start, ServerCommon.SERVER_API_SHOP_DIAMOND_GET_ALL)
{
    public override Task Load() => ShopDiamondCommand.GetAll();

    protected override Task LoadAtLogin() => ShopDiamondCommand.CheckInitialize();
}
