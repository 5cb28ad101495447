/*
 * Joins the server's stamina offers with their config rows and keeps them by id and by type.
 * Update rebuilds both maps from a message, and UpdateResult also marks the data as loaded, which
 * lets CheckData skip a fetch.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The ways to get more stamina, and how often each was used today.</summary>
[SceneComponent(39)]
public sealed class PowerBuyComponent : SceneComponent<PowerBuyComponent>, IAccountData
{
    public bool initialize;
    public int next_refresh_time;
    public readonly Dictionary<int, PowerBuyItem> item_map = [];
    /// <summary>
    /// Holds the same objects as item_map. If two rows share a type, the later one in the message
    /// wins.
    /// </summary>
    public readonly Dictionary<PowerBuyType, PowerBuyItem> type_item_map = [];

    public PowerBuyItem? GetPowerBuyItem(PowerBuyType type) => type_item_map.GetValueOrDefault(type);

    public void Forget()
    {
        initialize = false;
        // Not UpdateResult, which would set initialize to true again.
        this.Update(new MsgPowerBuy());
        // Update touches this dot only when it meets an AD item, so a blank message would leave it
        // lit.
        RedDotManager.Set("PowerBuyType_AD", false);
    }
}

public sealed record PowerBuyItem(MsgPowerBuyItem item_data, PowerBuyConfig item_config);

public static class PowerBuyComponentSystem
{
    /// <param name="check_initialize">Fetch only if that hasn't been done yet.</param>
    public static Task CheckData(this PowerBuyComponent self, bool check_initialize) =>
        check_initialize && self.initialize ? Task.CompletedTask : PowerBuyCommand.GetAll();

    public static void UpdateResult(this PowerBuyComponent self, MsgPowerBuy result)
    {
        self.initialize = true;
        self.Update(result);
    }

    public static void Update(this PowerBuyComponent self, MsgPowerBuy msg)
    {
        self.next_refresh_time = msg.next_refresh_time;
        self.item_map.Clear();
        self.type_item_map.Clear();
        foreach (var item in msg.items)
        {
            // Items without a config row are dropped, so a stored PowerBuyItem has both halves.
            if (PowerBuyConfigCategory.Instance.Get(item.id) is not { } row) continue;
            self.item_map[row.id] = self.type_item_map[row.buy_type] = new PowerBuyItem(item, row);
            // With a daily limit of 3 the dot is lit at counts 0 to 2 and goes out at 3.
            if (row.buy_type == PowerBuyType.AD) RedDotManager.Set("PowerBuyType_AD", item.buy_count < row.daily_limit_count);
        }
    }
}

[EventOrder(50)]
public sealed class LoginLoadData_PowerBuyComponent() : AccountLoad(AtLogin.Wait, ServerCommon.SERVER_API_POWER_BUY_GET_ALL)
{
    public override Task Load() => PowerBuyCommand.GetAll();
}
