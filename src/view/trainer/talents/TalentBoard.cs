using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The list of talents and the price of the chosen one: what the talent tab and the tree page have in common.</summary>
public abstract class TalentBoard : Entity
{
    [Ref, Click] public Button btn_activate;
    [Ref("Btn_Attr"), Click] public Button btn_attr;
    [Ref, Click] public Button btn_cost1;
    [Ref, Click] public Button btn_cost2;
    [Ref] public Node obj_cost1;
    [Ref] public Node obj_cost2;
    [Ref] public LoopVerticalScrollRect scroll_group;
    [Ref] public Text txt_cost1;
    [Ref] public Text txt_cost2;
    [Ref] public Text txt_desc;

    /// <summary>The choice is a talent, not a row: the list reuses its rows for others.</summary>
    public int cur_select_talent_id;

    public TalentConfig? selected => TalentConfigCategory.Instance.Get(cur_select_talent_id);

    internal static IReadOnlyList<TalentConfig> Chain => TalentConfigCategory.Instance.All_Cfgs;

    /// <summary>The place in the chain of the next talent, or of the last once all are activated.</summary>
    internal static int NextIndex =>
        Math.Max(0, Math.Min(Chain.Count(row => TrainerViews.Talents.IfUnlockedTalent(row.id)), Chain.Count - 1));

    /// <summary>The list's top row shows the last talent.</summary>
    internal static TalentConfig? AtRow(int index) => Chain.ElementAtOrDefault(Chain.Count - 1 - index);

    /// <summary>Only the next talent has a price and a button.</summary>
    internal void ShowOffer(TalentConfig talent)
    {
        var is_next = TrainerViews.Talents.IfCanUnlockTalent(talent.id);
        var price = is_next ? talent.activate_consume : [];
        txt_desc.Value = talent.desc;
        btn_activate.Node.Active = is_next;
        btn_activate.ShowGrey(!price.All(ThingUtil.CheckThingEnough));
        ShowCost(obj_cost1, btn_cost1, txt_cost1, price.ElementAtOrDefault(0));
        ShowCost(obj_cost2, btn_cost2, txt_cost2, price.ElementAtOrDefault(1));
    }

    internal Task OpenCost(int index) => selected?.activate_consume.ElementAtOrDefault(index) is { } cost
        ? ThingUtil.OpenThingDetailWindow(this.ui, cost.thing_type, cost.GetThingId())
        : Task.CompletedTask;

    /// <summary>
    /// Pays for the chosen talent and celebrates it, or tells the player what is short. True if there is something to redraw.
    /// </summary>
    internal async Task<bool> ActivateSelected()
    {
        if (selected is not { } talent) return false;
        if (talent.activate_consume.FirstOrDefault(cost => !ThingUtil.CheckThingEnough(cost)) is { } lacking)
        {
            UIUtils.AutoAlert(new LocalizeKey("{0}：{1}").Format($"{LocalizeKey.thing_unenough}", lacking.GetName()));
            return false;
        }
        if (!await TrainerViews.Talents.ActivateTalent(talent.id)) return false;
        // Whoever is in haste closes it while it is still appearing.
        await UIComponent.Instance.Open<UITrainerTalentUpWindow>(new UITrainerTalentUpWindow.OpenParam(talent.id)).OrCancelled();
        return !IsDisposed;
    }

    private void ShowCost(Node group, Button icon, Text label, ThingParam? cost)
    {
        group.Active = cost != null;
        icon.Picture().Show(this, cost?.GetIcon());
        label.ShowOwned(cost);
    }
}
