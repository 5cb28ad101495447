/*
 * Keeps the latest state of each shop by type and lights one red dot per shop from it. Update
 * swaps in a whole new entry and sets that shop's dot at once, so map and dots stay in step.
 * UpdateResult raises the initialize flag and passes a reply's shops through Update, and Forget
 * undoes both. Requests go through ShopCommand, started by the login loader or by the day watch
 * that Awake sets up.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The shops that take the game's currencies.</summary>
[SceneComponent(34)]
public sealed class ShopComponent : SceneComponent<ShopComponent>, IAccountData
{
    public bool initialize;
    public readonly Dictionary<ShopType, MsgShop> shop_map = [];

    public void Forget()
    {
        // The dots live outside this component, so they must be put out before Clear removes the
        // keys that name them.
        foreach (var type in shop_map.Keys) RedDotManager.Set($"Shop{type}Free", false);
        shop_map.Clear();
        initialize = false;
    }
}

public static class ShopComponentSystem
{
    public static void UpdateResult(this ShopComponent self, MsgShopResult result)
    {
        self.initialize = true;
        // A shop that the reply leaves out keeps its earlier entry, because the map isn't cleared
        // first.
        result.shops.ForEach(self.Update);
    }

    /// <summary>Replaces one shop. Items that our tables lack are left out.</summary>
    public static void Update(this ShopComponent self, MsgShop msg)
    {
        var shop = self.shop_map[msg.shop_type] = new MsgShop
        {
            shop_type = msg.shop_type,
            next_refresh_time = msg.next_refresh_time,
            refresh_count = msg.refresh_count,
            ad_count = msg.ad_count,
            items = msg.items.FindAll(item => ShopItemConfigCategory.Instance.Get(item.cfg_id) != null),
        };
        // The dots are ShopDailyFree, ShopCoinFree and ShopMythicStoneFree.
        RedDotManager.Set($"Shop{shop.shop_type}Free", shop.items.Any(self._CheckReddot));
    }

    public static MsgShop? Get(this ShopComponent self, ShopType type) => self.shop_map.GetValueOrDefault(type);

    /// <summary>
    /// Without a StandaloneComponent the comparison is with null, which is false, so the shop
    /// counts as closed.
    /// </summary>
    public static bool IsOpen(this ShopComponent self) => StandaloneComponent.Instance?.cur_id >= GameConst.SHOP_UNLOCK;

    /// <summary>
    /// One lapsed shop is enough. An empty map gives false.
    /// </summary>
    internal static bool IsStale(this ShopComponent self) =>
        self.shop_map.Values.Any(shop => TimeUtil.HasLapsed(shop.next_refresh_time));

    /// <summary>A free take is left.</summary>
    public static bool _CheckReddot(this ShopComponent self, MsgShopItem item) =>
        item.free_count < ShopItemConfigCategory.Instance.Get(item.cfg_id)?.free_chance;
}

public sealed class ShopComponentAwakeSystem : AwakeSystem<ShopComponent>
{
    // The free items come back with the account's day, and the menu's red dot tells of them.
    protected override void Awake(ShopComponent self) => DayWatch.Start(self, UserComponentSystem.StartOfToday, () =>
    {
        // The new day triggers no request until a first full reply has been stored.
        if (self.initialize) ShopCommand.CheckInitialize().ForgetLog();
    });
}

[EventOrder(30)]
public sealed class LoginLoadData_ShopComponent() : AccountLoad(AtLogin.Start, ServerCommon.SERVER_API_SHOP_GET_ALL)
{
    public override Task Load() => ShopCommand.GetAll();

    protected override Task LoadAtLogin() => ShopCommand.CheckInitialize();
}
