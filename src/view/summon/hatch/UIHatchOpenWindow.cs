/*
 * Plays the opening of eggs and then hands the result on. BeforeShow undoes the last showing, and
 * AfterShow starts PlayEggAnim, which plays the effect for the egg's quality and goes on to
 * _Refresh, where the reward cells are made. Each of these two phases gets its own cancellation
 * source from BeginPhase, kept in skip, which a tap on the background cancels. AfterHide runs the
 * caller's callback, announces the score and shows what was gained.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An egg hatches, then its rewards come one by one. A tap skips the egg, the next the rewards, the last closes.</summary>
[UIAlias]
public sealed class UIHatchOpenWindow : Entity
{
    [Ref] public Node keep_node;
    [Ref] public Node stop_node;
    [Ref("Bg_Btn"), Click] public Empty4Raycast bg_btn;
    [Ref, Click] public Button btn_click_disable;
    [Ref, Click] public Button btn_close;
    [Ref, Click] public Button btn_keep;
    [Ref, Click] public Button btn_stop;
    [Ref("Group_Item")] public Grid group_item;
    [Ref("Scroll_Item")] public ScrollView scroll_item;
    [Ref("fx_UI_Egg_Blue")] public Node fx_ui_egg_blue;
    [Ref("fx_UI_Egg_Gold")] public Node fx_ui_egg_gold;
    [Ref("fx_UI_Egg_Orange")] public Node fx_ui_egg_orange;
    [Ref("fx_UI_Egg_Purple")] public Node fx_ui_egg_purple;
    [Ref("fx_UI_Egg_White")] public Node fx_ui_egg_white;
    [Ref] public Node obj_root;

    public Dictionary<QualityType, Node> egg_anim;
    public OpenParam param;

    /// <summary>The list's height with one row.</summary>
    public float ori_height = -1;

    /// <summary>Skips the phase that is playing; null when the show is over.</summary>
    internal CancellationTokenSource? skip;

    /// <param name="callback">Runs when the window has hidden.</param>
    public sealed record OpenParam(int cid, long count, IReadOnlyCollection<ThingParam> things, Action callback) : IUIParam;
}

public static class UIHatchOpenWindowSystem
{
    public static Task OnClickbtn_close(this UIHatchOpenWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickbtn_stop(this UIHatchOpenWindow self) => UIComponent.Instance.Close(self.ui);

    /// <summary>It lies over the list, so that no cell is tapped and nothing dragged while the rewards appear.</summary>
    public static void OnClickbtn_click_disable(this UIHatchOpenWindow self) { }

    public static Task OnClickBg_Btn(this UIHatchOpenWindow self)
    {
        if (self.skip == null) return self.CloseWithClick();
        AudioComponent.Play(SoundType.click_btn);
        // Ends only the current phase; the show's own token is untouched, and the next phase gets
        // a fresh source. Another tap in the same phase changes nothing, as the source is already
        // cancelled.
        self.skip.Cancel();
        return Task.CompletedTask;
    }

    public static async Task OnClickbtn_keep(this UIHatchOpenWindow self)
    {
        // Read before the close, as param belongs to this showing. The new request goes through
        // the page's SingleRequest: it is dropped while another is running, and without a page
        // nothing is asked.
        var cid = self.param.cid;
        await UIComponent.Instance.Close(self.ui);
        UIComponent.Instance.GetOne<UIHatchPage>()?.request.Start(() => HatchCommand.RequestOpenEgg(cid));
    }

    public static void HideEggAnim(this UIHatchOpenWindow self)
    {
        foreach (var effect in self.egg_anim.Values) effect.Active = false;
    }

    /// <param name="token">Ends the whole show, where a skip only hurries it.</param>
    public static async Task PlayEggAnim(this UIHatchOpenWindow self, CancellationToken token)
    {
        // The egg's config must exist. A quality without an entry in egg_anim goes straight to the
        // rewards.
        if (self.egg_anim.GetValueOrDefault(HatchConfigCategory.Instance.Get(self.param.cid)!.quality) is { } effect)
        {
            effect.Active = true;
            // Both a skip and the end of the show cut this wait short. The check that follows
            // tells them apart: after a skip the rewards come, after the end it throws.
            await Wait.Seconds(effect.GetBelow<Animator>()!.Length, self.BeginPhase(token)).OrCancelled();
            token.ThrowIfCancellationRequested();
        }
        self.HideEggAnim();
        self.obj_root.Active = true;
        await self._Refresh(token);
    }

    public static async Task _Refresh(this UIHatchOpenWindow self, CancellationToken token)
    {
        // A new phase, so the tap that skipped the egg doesn't skip the rewards too.
        var skip = self.BeginPhase(token);
        var list = self.scroll_item;
        var columns = self.group_item.ConstraintCount;
        AudioComponent.Play(SoundType.outgame_get_reward);
        // Elastic movement is held off while MakeRoom shifts the grid, and comes back when the
        // rewards are out.
        list.Movement = MovementType.Unrestricted;
        self.btn_click_disable.Node.Active = true;
        foreach (var (i, thing) in self.param.things.Index())
        {
            // Room is made before the first cell of each further row. With 5 columns, cells 5 and
            // 10 begin rows 1 and 2, while row 0 fits already.
            if (i > 0 && i % columns == 0) await self.MakeRoom(i / columns, skip.IsCancellationRequested, token);
            var cell = await self.ui.CreateTpl<UIThingTpl>(self.group_item.Node, thing);
            token.ThrowIfCancellationRequested();
            // After a skip the remaining cells are still made, only without the pop and the pause.
            if (skip.IsCancellationRequested) continue;
            cell.ui.gameobject.Pop();
            await Wait.Seconds(HatchConstConfigCategory.Single.item_appear_interval, skip).OrCancelled();
            token.ThrowIfCancellationRequested();
        }

        // From here on a tap on the background closes the window, even during the scroll below.
        self.skip = null;
        self.btn_click_disable.Node.Active = false;
        // After a skip MakeRoom no longer moves the grid for rows beyond the limit, so the list is
        // scrolled once here instead.
        if (skip.IsCancellationRequested)
        {
            await Wait.NextFrame(token);
            await Played(list.ScrollTo(Vector2.Zero, 0.5), token);
        }
        list.Movement = MovementType.Elastic;
        // With fewer than MaxEggs left stop_node is shown, even if there are still some.
        var has_more = HatchComponent.Instance.GetNum(self.param.cid) >= HatchCommand.MaxEggs;
        (has_more ? self.keep_node : self.stop_node).Active = true;
    }

    /// <summary>The list grows by a row; once it is as high as it may be, it scrolls instead.</summary>
    private static async Task MakeRoom(this UIHatchOpenWindow self, int row, bool at_once, CancellationToken token)
    {
        var settings = HatchConstConfigCategory.Single;
        var view = self.scroll_item.Node;
        var grid = self.group_item;
        var step = grid.Cell.Y + grid.Gap.Y;
        // Rows count from 0. If max_row were 3, rows 1 and 2 would make the list one and two steps
        // higher than ori_height, and row 3 would move the grid by a step. The height is worked
        // out from ori_height, not from the present size, so errors can't add up.
        if (row < settings.max_row)
        {
            var size = view.SizeDelta with { Y = self.ori_height + step * row };
            if (at_once) view.SizeDelta = size;
            else await Played(view.SizeTo(size, settings.row_add_interval), token);
        }
        else if (!at_once)
            await Played(grid.Node.MoveAnchoredYTo(grid.Node.AnchoredPosition.Y + step, settings.row_move_interval), token);
    }

    private static async Task Played(Tween tween, CancellationToken token)
    {
        // The token is the show's, not the phase's, so a tween that has begun runs on after a
        // skip. The check afterwards stops the caller from going on when the show has ended.
        await tween.With(token).Task;
        token.ThrowIfCancellationRequested();
    }

    /// <summary>
    /// Linked one way: the end of the show cancels the phase, but cancelling the phase leaves the
    /// show running.
    /// </summary>
    private static CancellationToken BeginPhase(this UIHatchOpenWindow self, CancellationToken token) =>
        (self.skip = CancellationTokenSource.CreateLinkedTokenSource(token)).Token;
}

public sealed partial class UIHatchOpenWindowLifeCycle : ATutorialLifeCycle<UIHatchOpenWindow, UIHatchOpenWindow.OpenParam>
{
    public override Task AwakeAfterBinding(UIHatchOpenWindow self)
    {
        // Measured only while it is still negative, because MakeRoom changes the height later.
        if (self.ori_height < 0) self.ori_height = self.scroll_item.Node.SizeDelta.Y;
        // The nodes' colours don't match the qualities: Green plays the blue egg, Blue the purple
        // one and Purple the gold one.
        self.egg_anim = new()
        {
            [QualityType.Gray] = self.fx_ui_egg_white,
            [QualityType.Green] = self.fx_ui_egg_blue,
            [QualityType.Blue] = self.fx_ui_egg_purple,
            [QualityType.Purple] = self.fx_ui_egg_gold,
            [QualityType.Orange] = self.fx_ui_egg_orange,
        };
        return Task.CompletedTask;
    }

    public override Task BeforeShow(UIHatchOpenWindow self, UIHatchOpenWindow.OpenParam param)
    {
        self.param = param;
        self.obj_root.Active = self.keep_node.Active = self.stop_node.Active = false;
        self.HideEggAnim();
        // MakeRoom may have made the list higher and moved the grid during the last showing.
        self.scroll_item.Node.SetHeight(self.ori_height);
        self.group_item.Node.AnchoredPosition = Vector2.Zero;
        return self.ui.DestroyAllTpl();
    }

    public override Task AfterShow(UIHatchOpenWindow self, UIHatchOpenWindow.OpenParam param)
    {
        AudioComponent.Play(SoundType.hatch_open);
        // Not awaited, so AfterShow is done at once while the show runs on.
        self.ui.Latest("show", self.PlayEggAnim).ForgetLog("[UI]");
        return Task.CompletedTask;
    }

    public override Task AfterHide(UIHatchOpenWindow self)
    {
        // Called however the window was closed, also when the show was cut short, so the page's
        // score bar catches up.
        self.param.callback();
        // A missing config compares as false, so neither sound nor event follows.
        if (HatchConfigCategory.Instance.Get(self.param.cid)?.score > 0)
        {
            AudioComponent.Play(SoundType.hatch_point_fly);
            EventSystem.Instance.PublishSync(new HatchAddScore());
        }
        var gains = ThingParamUtil.Merge(self.param.things, force_merge_artifact: false);
        UICommonThingGetEffectWidget.CheckShowThingGetEffect(gains).ForgetLog("[UI]");
        return Task.CompletedTask;
    }
}

/// <summary>
/// Opens the window with the first egg in the config and 100 gold. The callback is empty but not
/// null, since AfterHide calls it unchecked.
/// </summary>
public sealed class UIHatchOpenWindowSample : AOpenSample<UIHatchOpenWindow>
{
    public override Task<IUIParam?> Prepare() => Task.FromResult<IUIParam?>(new UIHatchOpenWindow.OpenParam(
        HatchConfigCategory.Instance.GetAll().Keys.First(), 1, [new ThingMoneyParam(MoneyType.Gold, 100)], static () => { }));
}
