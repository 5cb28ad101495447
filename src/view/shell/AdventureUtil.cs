using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Whether the player may set out on an adventure.</summary>
public static class AdventureUtil
{
    /// <summary>Returns whether the player has the tickets. If not, he is offered the first kind that he lacks.</summary>
    public static bool CostEnough(int adventure_cfg_id)
    {
        var lacking = LackingTicket(adventure_cfg_id);
        if (lacking != null)
            UIComponent.Instance.Open<UITicketBuyWindow>(TicketConfigCategory.Instance.Get(lacking.cfg_id))
                .ForgetLog(nameof(AdventureUtil));
        return lacking == null;
    }

    /// <summary>The first kind of ticket of which the player has too few, or null.</summary>
    public static ThingTicketParam? LackingTicket(int adventure_cfg_id) =>
        AdventureConfigCategory.Instance.Get(adventure_cfg_id)!.cost.Cast<ThingTicketParam>()
            .FirstOrDefault(cost => (TicketComponent.Instance.Get(cost.cfg_id)?.count ?? 0) < cost.count);

    public static bool IsLocked(int adventure_cfg_id) =>
        AdventureConfigCategory.Instance.Get(adventure_cfg_id) is not { } adventure
            || !UnlockRuleComponent.Instance.Check(adventure.unlock_rule);

    /// <summary>An adventure with its room. A row that the tables lack is logged.</summary>
    public static (AdventureConfig config, RoomConfig room)? Find(int adventure_cfg_id)
    {
        if (AdventureConfigCategory.Instance.Get(adventure_cfg_id) is not { } config)
            Log.Error($"AdventureConfig is null, id: {adventure_cfg_id}");
        else if (RoomConfigCategory.Instance.Get(config.room_cfg_id) is not { } room)
            Log.Error($"RoomConfigis null, id: {config.room_cfg_id}");
        else return (config, room);
        return null;
    }

    /// <summary>Shows as much of the cost as there are places, each count in red if the player lacks it.</summary>
    public static async Task ShowCost(Entity owner, AdventureConfig? config, params (Node root, Image icon, Text count)[] places)
    {
        foreach (var (index, (root, icon, count)) in places.Index())
        {
            var cost = config?.cost.ElementAtOrDefault(index);
            root.Active = cost != null;
            if (cost == null) continue;
            count.ShowPrice($"×{cost.GetCount()}", ThingUtil.CheckThingEnough(cost));
            await icon.ShowAsync(owner, cost.GetIcon());
        }
    }
}
