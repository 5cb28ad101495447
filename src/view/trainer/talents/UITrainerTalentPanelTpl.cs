/*
 * Fills the talent list and the detail pane, and keeps both on the talent in cur_select_talent_id.
 * AwakeAfterBinding gives the scroll group GetParam and RefreshTpl, which has to be done before
 * AfterShow calls Refresh to fill the rows. A tapped row and a row redrawn for the chosen talent
 * both end in OnSelectTalent, which moves the mark and the id together. _UpdateDetialView draws
 * the pane from that choice, and runs again when money changes or the account is reloaded.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The talent tab: the chain of talents above the chosen one.</summary>
[UIAlias]
[ShowMoneyUI(typeof(UITrainerTalentPanelTplSystem), nameof(UITrainerTalentPanelTplSystem.OnMoneyChange))]
[AccountReloadedUI(typeof(UITrainerTalentPanelTplSystem), nameof(UITrainerTalentPanelTplSystem.ShowAgain))]
public sealed class UITrainerTalentPanelTpl : TalentBoard
{
    [Ref] public Node icon_node;
    [Ref] public Image img_active_reddot;
    [Ref] public Image img_talent_icon;
    [Ref] public Node talent_detail;
    [Ref] public Text txt_name;
    [Ref] public Text txt_state;

    /// <summary>It is on the screen and has drawn itself.</summary>
    public bool has_show;

    /// <summary>The row that got the selection mark last. It may show another talent by now.</summary>
    public UITrainerTalentNewItemTpl? current_select_item;
}

public static class UITrainerTalentPanelTplSystem
{
    private const float Big_Detail_Icon_Scale = 1.2f, SMALL_Detail_Icon_Scale = 1;

    public static async Task Refresh(this UITrainerTalentPanelTpl self)
    {
        // The count has to be set before ScrollToTarget, which fills the rows.
        self.scroll_group.totalCount = TalentBoard.Chain.Count;
        self.current_select_item = null;
        await self.ScrollToTarget();
        // Set after the scroll's task has ended, so a fill that throws leaves it false.
        self.has_show = true;
    }

    /// <summary>The player keeps his place and his choice.</summary>
    public static Task ShowAgain(this UITrainerTalentPanelTpl self)
    {
        // The pane is redrawn at once, and the rows follow in place. ScrollToTarget is left out
        // because it would replace the chosen id.
        self._UpdateDetialView();
        return LoopScrollComponentSystem.RefreshInPlace(self.scroll_group);
    }

    /// <summary>Chooses the next talent and shows it one row above the bottom.</summary>
    public static Task ScrollToTarget(this UITrainerTalentPanelTpl self)
    {
        var index = TalentBoard.NextIndex;
        // An index outside the chain, or an empty chain, gives no talent, and the id becomes 0.
        self.cur_select_talent_id = TalentBoard.Chain.ElementAtOrDefault(index)?.id ?? 0;
        self._UpdateDetialView();
        // With 10 talents, index 8 or more takes the plain Refresh, while index 7 refills from row
        // 6. Index 0 would give -1, so it is held at 0.
        return index > TalentBoard.Chain.Count - 3
            ? LoopScrollComponentSystem.Refresh(self.scroll_group)
            : self.scroll_group.RefillCellsFromEnd(Math.Max(0, index - 1));
    }

    /// <summary>
    /// A row without a talent gets null, which RefreshTpl ignores. The first flag asks for the
    /// talent's place in the chain, the second for the row's place in the list.
    /// </summary>
    public static IUIParam? GetParam(this UITrainerTalentPanelTpl self, int index) => TalentBoard.AtRow(index) is { } talent
        ? new UITrainerTalentNewItemTpl.OpenParam(talent, talent == TalentBoard.Chain[0], index == 0, self.OnSelectTalent)
        : null;

    public static Task RefreshTpl(this UITrainerTalentPanelTpl self, Entity node, IUIParam? param)
    {
        if (node is not UITrainerTalentNewItemTpl row || param is not UITrainerTalentNewItemTpl.OpenParam open) return Task.CompletedTask;
        var loading = row.Refresh(open);
        // OnSelectTalent turns away a row whose cfg is null, so the row's Refresh is started
        // first. The mark doesn't wait for the loading to end.
        if (open.cfg.id == self.cur_select_talent_id) self.OnSelectTalent(row);
        return loading;
    }

    public static void OnSelectTalent(this UITrainerTalentPanelTpl self, UITrainerTalentNewItemTpl node)
    {
        if (node.cfg == null) return;
        // The old mark goes before the new one comes. In the other order, choosing the same row
        // twice would leave it unmarked.
        self.current_select_item?.SetSelectState(false);
        node.SetSelectState(true);
        self.current_select_item = node;
        self.cur_select_talent_id = node.cfg.id;
        self._UpdateDetialView();
    }

    public static void OnMoneyChange(this UITrainerTalentPanelTpl self) => self._UpdateDetialView();

    /// <summary>
    /// The costs count from 0, the buttons from 1.
    /// </summary>
    public static Task OnClickbtn_cost1(this UITrainerTalentPanelTpl self) => self.OpenCost(0);
    public static Task OnClickbtn_cost2(this UITrainerTalentPanelTpl self) => self.OpenCost(1);
    public static Task OnClickBtn_Attr(this UITrainerTalentPanelTpl self) => UIComponent.Instance.Open<UITrainerTalentAttrWindow>();

    public static async Task OnClickbtn_activate(this UITrainerTalentPanelTpl self)
    {
        // The list moves on to the next talent after a successful activation; otherwise the choice
        // stays.
        if (await self.ActivateSelected()) await self.ScrollToTarget();
    }

    private static void _UpdateDetialView(this UITrainerTalentPanelTpl self)
    {
        self.talent_detail.Active = self.selected != null;
        if (self.selected is not { } talent) return;
        self.ShowOffer(talent);
        self.txt_name.Value = talent.name;
        self.icon_node.LocalScale = new Vector3(talent.big_icon ? Big_Detail_Icon_Scale : SMALL_Detail_Icon_Scale);
        self.img_talent_icon.Show(self, talent.icon);
        self.img_active_reddot.Node.Active = TrainerViews.Talents.CanActivate();
        // The text takes the opposite of the button's state at this moment, so a later change to
        // the button would show both or neither.
        self.txt_state.Node.Active = !self.btn_activate.Node.Active;
        self.txt_state.Value = TrainerViews.Talents.IfUnlockedTalent(talent.id) ? "这个天赋已经点亮".Text() : "先点亮它下面的天赋".Text();
    }
}

public sealed partial class UITrainerTalentPanelTplLifeCycle : ATutorialLifeCycle<UITrainerTalentPanelTpl>
{
    public override Task AwakeAfterBinding(UITrainerTalentPanelTpl self)
    {
        LoopScrollComponentSystem.Init(self.scroll_group, self.ui, self.GetParam, self.RefreshTpl, typeof(UITrainerTalentNewItemTpl));
        return Task.CompletedTask;
    }

    public override Task AfterShow(UITrainerTalentPanelTpl self, IUIParam? param) => self.Refresh();

    public override Task BeforeHide(UITrainerTalentPanelTpl self)
    {
        // Refresh sets it again at the next showing, once the rows are filled.
        self.has_show = false;
        return Task.CompletedTask;
    }
}
