/*
 * Keeps the highest activated talent id and derives the rest from it: which talents count, what
 * they add and whether the next one can be bought. Replies from TrainerCommand enter through
 * Unpack, which stores the number and then refreshes the red dots. Since the next talent's price
 * depends on money, the listener for UserMoneyChange refreshes them too.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The trainer's talents: one chain, activated in the order of their ids.</summary>
[SceneComponent(45)]
public sealed class TrainerComponent : SceneComponent<TrainerComponent>, IAccountData
{
    /// <summary>
    /// Set by the first reply that Unpack accepts, be it to a fetch or to an activation.
    /// </summary>
    public bool initialize;
    /// <summary>
    /// 0 while none is activated, which makes talent 1 the first that can be unlocked.
    /// </summary>
    public int activated_max_talent;

    public void Forget()
    {
        initialize = false;
        activated_max_talent = 0;
    }
}

public static class TrainerComponentSystem
{
    /// <param name="check_initialize">Don't ask again if the talents have been fetched.</param>
    public static async Task CheckData(this TrainerComponent self, bool check_initialize)
    {
        if (check_initialize && self.initialize) return;
        // A failed request gives null, which Unpack ignores. If nothing was fetched before,
        // initialize stays false and the next checked call asks again.
        self.Unpack(await TrainerCommand.RequestGet());
    }

    public static async Task<bool> ActivateTalent(this TrainerComponent self, int talent_id)
    {
        var reply = await TrainerCommand.ActivateTalent(talent_id);
        self.Unpack(reply);
        // True means that a reply came; its new maximum and the red dots are already in place by
        // then.
        return reply != null;
    }

    public static void Unpack(this TrainerComponent self, MsgTrainerTalent? msg)
    {
        if (msg == null) return;
        self.initialize = true;
        self.activated_max_talent = msg.activated_max_talent;
        self.CheckActivateRedDot();
    }

    /// <summary>What the activated talents add to one line of the trainer's attributes.</summary>
    public static float GetValue(this TrainerComponent self, TalentViewType type) =>
        self.Activated().Where(talent => talent.value_type == type).Sum(talent => talent.value_add);

    /// <summary>
    /// Relies on ids rising along the chain: with a maximum of 5, talents 1 to 5 are activated and
    /// 6 isn't.
    /// </summary>
    public static bool IfUnlockedTalent(this TrainerComponent self, int talent_id) => self.activated_max_talent >= talent_id;

    /// <summary>It is the next one in the chain.</summary>
    public static bool IfCanUnlockTalent(this TrainerComponent self, int talent_id) =>
        talent_id == self.activated_max_talent + 1 && TalentConfigCategory.Instance.Get(talent_id) != null;

    /// <summary>There is a next talent and it can be paid.</summary>
    public static bool CanActivate(this TrainerComponent self) =>
        TalentConfigCategory.Instance.Get(self.activated_max_talent + 1) is { activate_consume: [_, ..] price }
        && price.All(MoneyComponent.Instance.IsEnough);

    public static void CheckActivateRedDot(this TrainerComponent self)
    {
        // False at the end of the chain, where no row follows the maximum, and also for a next
        // talent whose price list is empty.
        var can_activate = self.CanActivate();
        RedDotManager.Set("TalentActivate", can_activate);
        RedDotManager.Set("TrainerTalent", can_activate);
    }

    /// <summary>Adds what the talents do to a unit's attributes.</summary>
    public static void LoadAttribute(this TrainerComponent self, NumericComponent numeric)
    {
        // Talents without a battle row, or with another kind of param, add nothing here. Nothing
        // records that this has run, so a second call on the same unit passes each bonus to Add
        // again.
        foreach (var talent in self.Activated())
            if (TalentBattleConfigCategory.Instance.Get(talent.id)?.param is Talent_Numeric_Param bonus)
                numeric.Add(bonus.type, bonus.value, true);
    }

    /// <summary>
    /// Lazy: the table is scanned and the maximum read on each enumeration, not when the method is
    /// called.
    /// </summary>
    private static IEnumerable<TalentConfig> Activated(this TrainerComponent self) =>
        TalentConfigCategory.Instance.All_Cfgs.Where(talent => self.IfUnlockedTalent(talent.id));
}

[EventOrder(-50)]
public sealed class TrainerComponent_MoneyChangeListener : AEvent<UserMoneyChange>
{
    protected override Task Run(UserMoneyChange args)
    {
        // Money may change while the component doesn't exist, hence the null check.
        TrainerComponent.Instance?.CheckActivateRedDot();
        return Task.CompletedTask;
    }
}

public sealed class LoadData_TrainerComponent() : AccountLoad(AtLogin.Leave, ServerCommon.SERVER_API_TRAINER_GET)
{
    /// <summary>
    /// Passes false, so that a load asks the server even if talents were fetched before.
    /// </summary>
    public override Task Load() => TrainerComponent.Instance.CheckData(false);
}
