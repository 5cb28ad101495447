using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Whether the player may set out on an adventure.</summary>
public static class AdventureUtil
{
    /// <summary>Returns whether the player has the tickets. If not, he is offered the first kind that he lacks.</summary>
    public static bool CostEnough(int adventure_cfg_id)
    {
        var tickets = Game.Scene.GetComponent<TicketComponent>();
        var lacking = AdventureConfigCategory.Instance.Get(adventure_cfg_id)!.cost.Cast<ThingTicketParam>()
            .FirstOrDefault(cost => (tickets.Get(cost.cfg_id)?.count ?? 0) < cost.count);
        // TODO(UITicketBuyWindow): if a ticket is lacking, open it with that ticket's TicketConfig, without waiting.
        return lacking == null;
    }

    public static bool IsLocked(int adventure_cfg_id) =>
        AdventureConfigCategory.Instance.Get(adventure_cfg_id) is not { } adventure || !UnlockRuleComponent.Instance.Check(adventure.unlock_rule);
}
