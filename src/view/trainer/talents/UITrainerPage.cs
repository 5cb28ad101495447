/*
 * Runs the talent list as a full page and floats a tip with the price over it. BeforeShow awaits
 * the talent data, and UpdateView clears the choice and sets the row count; AfterShow then scrolls
 * to the next talent. The list gets its rows through GetParam and RefreshTpl. A tapped row
 * publishes TalentSelect, which SelectTalentEvent passes to OnSelectTalent to open the tip. The
 * choice is held twice: as a row for its highlight, and as a talent id for the price and the
 * activation.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The talents as a page of their own, with a tip at the tapped one. No entry leads here: players use the talent tab.</summary>
[UIAlias]
public sealed class UITrainerPage : TalentBoard
{
    [Ref] public Node obj_tip;
    [Ref, Click] public Empty4Raycast btn_closetips;
    [Ref] public Image tip_icon;
    [Ref] public Node tip_node;
    [Ref] public Node obj_tiparea;
    [Ref] public Node main_menu;
    [Ref] public Node top_ui;

    public UITrainerTalentItemTpl? current_select_item;
    public UIMainMenuTpl ui_menu;
}

public static class UITrainerPageSystem
{
    public static void UpdateView(this UITrainerPage self)
    {
        self._CloseTips();
        self.scroll_group.totalCount = TalentBoard.Chain.Count;
        self.current_select_item = null;
        self.cur_select_talent_id = 0;
    }

    /// <summary>
    /// With ten talents, row 0 asks for Chain[9] and is drawn as the last, row 9 asks for Chain[0]
    /// and is the first. An index outside the chain gives null, which RefreshTpl skips.
    /// </summary>
    public static IUIParam? GetParam(this UITrainerPage self, int index) =>
        TalentBoard.AtRow(index) is { } talent
            ? new UITrainerTalentItemTpl.OpenParam(talent, talent == TalentBoard.Chain[0], index == 0)
            : null;

    public static Task RefreshTpl(this UITrainerPage self, Entity node, IUIParam? param) =>
        node is UITrainerTalentItemTpl row && param is UITrainerTalentItemTpl.OpenParam open ? row.UpdateView(open) : Task.CompletedTask;

    /// <summary>Shows the next talent third from the bottom.</summary>
    public static Task ScrollToTarget(this UITrainerPage self)
    {
        // With ten talents and four activated the target is 4, and the offset from the end is 2,
        // so places 2 and 3 lie below it. From place 7 on the list is refreshed instead.
        var target_index = TalentBoard.NextIndex;
        return target_index >= TalentBoard.Chain.Count - 3
            ? LoopScrollComponentSystem.Refresh(self.scroll_group)
            : self.scroll_group.RefillCellsFromEnd(Math.Max(0, target_index - 2));
    }

    public static void OnSelectTalent(this UITrainerPage self, UITrainerTalentItemTpl row)
    {
        if (row.cfg is not { } talent) return;
        // The old row is cleared first, so that tapping the same row again still ends with it
        // marked.
        self.current_select_item?.SetSelectState(false);
        row.SetSelectState(true);
        self.current_select_item = row;
        self.cur_select_talent_id = talent.id;
        self.obj_tiparea.Active = true;
        // This comes before the tip is placed, because it fills in the texts and finishes the
        // layout, and the tip's height is read below.
        self._UpdateTipView(talent);

        // The closing area keeps the list still, so the tip needn't hang from the row, whose view would cut it off.
        self.obj_tip.Position = row.obj_tiproot.Position;
        // With the area's top at 600 and a tip 250 high, a tip that would stand at 420 is lowered
        // to 350, while one at 100 stays.
        var highest = self.obj_tiparea.Rect.Max.Y - self.obj_tip.Size.Y;
        self.obj_tip.LocalPosition = new Vector3(0, Math.Min(self.obj_tip.LocalPosition.Y, highest), 0);
    }

    public static void OnClickbtn_closetips(this UITrainerPage self)
    {
        AudioComponent.Play(SoundType.click_btn);
        self._CloseTips();
    }

    public static Task OnClickbtn_cost1(this UITrainerPage self) => self.OpenCost(0);
    public static Task OnClickbtn_cost2(this UITrainerPage self) => self.OpenCost(1);
    public static Task OnClickBtn_Attr(this UITrainerPage self) => UIComponent.Instance.Open<UITrainerTalentAttrWindow>();

    public static async Task OnClickbtn_activate(this UITrainerPage self)
    {
        // False covers a missing choice, a short or failed payment and a page disposed meanwhile;
        // the tip is then left alone.
        if (!await self.ActivateSelected()) return;
        self._CloseTips();
        await self.ScrollToTarget();
    }

    private static void _UpdateTipView(this UITrainerPage self, TalentConfig talent)
    {
        self.tip_node.LocalScale = talent.IconScale();
        self.tip_icon.Show(self, talent.icon);
        self.ShowOffer(talent);
        Layout.Finish();
    }

    private static void _CloseTips(this UITrainerPage self) => self.obj_tiparea.Active = false;
}

public sealed partial class UITrainerPageLifeCycle : ATutorialLifeCycle<UITrainerPage>
{
    public override async Task AwakeAfterBinding(UITrainerPage self)
    {
        await self.ui.AddTpl<UIUserTopInfoTpl>(self.top_ui);
        self.ui_menu = await self.ui.AddTpl<UIMainMenuTpl>(self.main_menu, new UIMainMenuTpl.OpenParam(MainMenuType.Trainer));
        LoopScrollComponentSystem.Init(self.scroll_group, self.ui, self.GetParam, self.RefreshTpl, typeof(UITrainerTalentItemTpl));
    }

    public override async Task BeforeShow(UITrainerPage self, IUIParam? param)
    {
        await TrainerViews.Talents.CheckData(false);
        self.UpdateView();
    }

    public override Task AfterShow(UITrainerPage self, IUIParam? param) => self.ScrollToTarget();
}

public sealed class SelectTalentEvent : AUIEvent<UITrainerPage, TalentSelect>
{
    protected override Task Run(UITrainerPage ui, TalentSelect args)
    {
        ui.OnSelectTalent(args.talent_item_tpl);
        return Task.CompletedTask;
    }
}
