/*
 * Runs the window in which a player picks a first-charge gift, buys it and claims its daily
 * rewards. Refresh without an id fills the tabs and chooses a gift; Refresh with an id draws that
 * gift, and is also the callback of the tabs. What is bought or due is read from
 * NewChargeComponent at each redraw, while the window itself remembers only the chosen id. The
 * event classes at the end redraw just the buttons, or the whole gift, as a purchase proceeds or
 * the data changes.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The first-charge gifts, one at a time: each is bought once and then pays out on three days.</summary>
[UIAlias]
public sealed class UINewChargeWindow : Entity
{
    [Ref, Click] public Button btn_buy;
    [Ref("Btn_Close"), Click] public Empty4Raycast btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref, Click] public Button btn_get;
    [Ref] public Image img_banner;
    [Ref] public Node eft_banner;
    [Ref] public Node img_tomorrow;
    [Ref] public Node review_node;
    [Ref("Button_1")] public Node button_1;
    [Ref("Button_2")] public Node button_2;
    [Ref("Button_3")] public Node button_3;
    [Ref] public Node day1_node;
    [Ref] public Node day2_node;
    [Ref] public Node day3_node;
    [Ref] public Text text_price;
    [Ref] public Text txt_title;
    [Ref] public Text txt_desc;

    public readonly List<UINewChargeUITpl> tpis = [];
    public readonly List<UINewChargeBtnUITpl> btns = [];
    /// <summary>
    /// Set by Refresh with an id. The button clicks, RefreshButton and the change event act on this
    /// gift, so a Refresh has to come before them.
    /// </summary>
    public int current_cid;
}

public static class UINewChargeWindowSystem
{
    private static NewChargeComponent Charge => NewChargeComponent.Instance;

    /// <summary>Shows the gift that matters most: one with a day to claim, one with days to come, one to buy.</summary>
    public static Task Refresh(this UINewChargeWindow self)
    {
        // A gift beyond the last button couldn't be chosen again, so it is left out.
        var gifts = NewChargeConfigCategory.Instance.GetAll().Keys.Take(self.btns.Count).ToList();
        foreach (var (i, button) in self.btns.Index())
        {
            button.ui.gameobject.Active = i < gifts.Count;
            if (i < gifts.Count) button.Refresh(new UINewChargeBtnUITpl.OpenParam(gifts[i], self.Refresh));
        }
        // MinBy takes the first of equals, so the order of the gifts breaks ties: ranks 2, 1, 1
        // choose the second gift. It throws on an empty list of ints, so at least one gift and one
        // button are needed.
        return self.Refresh(gifts.MinBy(Rank));

        // The lowest rank wins. A reward to claim is asked for first and so beats the rest;
        // IsRewardOver only matters for a bought gift, which it splits into finished (3) and still
        // waiting (1).
        static int Rank(int cid) =>
            Charge.HasReward(cid) ? 0
            : !Charge.HasBought(cid) ? 2
            : Charge.IsRewardOver(cid) ? 3
            : 1;
    }

    public static Task Refresh(this UINewChargeWindow self, int cid)
    {
        self.current_cid = cid;
        foreach (var button in self.btns) button.RefreshEnable(cid);
        var config = NewChargeConfigCategory.Instance.Get(cid)!;
        self.txt_title.Value = config.title;
        self.txt_desc.Value = config.desc;
        if (config.iap_id_ref is { } product) self.text_price.Value = product.price_text;
        self.RefreshButton();

        var is_first = cid == NewChargeConfigCategory.Instance.first_cid;
        self.eft_banner.Active = is_first;
        self.img_banner.Node.Active = !is_first;
        if (!is_first) self.img_banner.Show(self, config.banner);
        // NewChargeComponent counts days from 0, the cells and the claim request from 1. So i = 2
        // is asked for as 2 but handed to the cell as day 3.
        return Task.WhenAll(Days(cid).Select((things, i) => self.tpis[i].Refresh(
            new UINewChargeUITpl.OpenParam(cid, things, Charge.IsReward(cid, i), i + 1, self.Claim, Charge.HasReward(cid, i)))));
    }

    public static void RefreshButton(this UINewChargeWindow self)
    {
        var cid = self.current_cid;
        self.btn_buy.Node.Active = !Charge.HasBought(cid);
        self.btn_buy.Interactable = Charge.CanBuy(cid);
        self.btn_get.Node.Active = Charge.HasReward(cid);
        // Shown for a bought gift that has days left but none due now, so it is never seen
        // together with btn_get. Once all is claimed, both are hidden.
        self.img_tomorrow.Active = Charge.HasBought(cid) && !Charge.HasReward(cid) && !Charge.IsRewardOver(cid);
    }

    /// <summary>
    /// The index counts from 0, so index 0 claims day 1. It is worked out before Claim checks
    /// HasReward, but Claim returns without using the day if nothing is due.
    /// </summary>
    public static Task OnClickbtn_get(this UINewChargeWindow self) =>
        self.Claim(self.current_cid, Charge.GetCanRewardFirstIndex(self.current_cid) + 1);

    public static Task OnClickbtn_buy(this UINewChargeWindow self)
    {
        // A gift without a product is passed over silently, while one that has a product but can't
        // be bought now is logged.
        if (NewChargeConfigCategory.Instance.Get(self.current_cid)?.iap_id_ref is not { } product) return Task.CompletedTask;
        if (Charge.CanBuy(self.current_cid)) return DulmoSDKManager.Buy(self.btn_buy, product.id, false, self.current_cid);
        Log.Error("NewbieGift can not buy");
        return Task.CompletedTask;
    }

    public static Task OnClickBtn_Close(this UINewChargeWindow self) => self.CloseWithClick();

    public static Task OnClickBtn_CloseLittle(this UINewChargeWindow self) => UIComponent.Instance.Close(self.ui);

    /// <summary>
    /// Day n stands at index n - 1. An id without a config gives an empty array, so no day cell is
    /// refreshed.
    /// </summary>
    private static IReadOnlyList<ThingParam>[] Days(int cid) =>
        NewChargeConfigCategory.Instance.Get(cid) is { } gift ? [gift.day1, gift.day2, gift.day3] : [];

    /// <param name="day">From 1. The server says whether this very day is due.</param>
    private static async Task Claim(this UINewChargeWindow self, int cid, int day)
    {
        // Taken before the request, so that the redraw is skipped if the window's token is
        // cancelled during the wait. The reward window is outside that check and opens all the
        // same.
        var token = self.ui.token;
        // HasReward is asked for the gift, not for the day: a click on a day that isn't due still
        // sends a request while another day is due. If none is, nothing is sent.
        if (!Charge.HasReward(cid) || !await NewChargeCommand.RequestGetReward(cid, day)) return;
        if (!token.IsCancellationRequested) await self.Refresh(cid);
        await ThingUtil.ShowReawrdWindow(Days(cid)[day - 1]);
    }
}

public sealed partial class UINewChargeWindowLifeCycle : ATutorialLifeCycle<UINewChargeWindow>
{
    public override async Task AwakeAfterBinding(UINewChargeWindow self)
    {
        self.tpis.Clear();
        // The order of the nodes matters: tpis[i] shows day i + 1, and btns[i] below belongs to
        // the gift at place i.
        foreach (var node in new[] { self.day1_node, self.day2_node, self.day3_node })
            self.tpis.Add(await self.ui.AddTpl<UINewChargeUITpl>(node));
        self.btns.Clear();
        foreach (var node in new[] { self.button_1, self.button_2, self.button_3 })
            self.btns.Add(await self.ui.AddTpl<UINewChargeBtnUITpl>(node));
        self.review_node.Active = !SignedIn.passport.IsReview();
    }

    public override Task BeforeShow(UINewChargeWindow self, IUIParam? param) => self.Refresh();
}

/// <summary>
/// The buttons are redrawn at once from the state at hand, then the fetch brings the new state.
/// After that the bought gift is shown, even if the player has meanwhile chosen another tab.
/// </summary>
public sealed class UINewChargeWindow_BuyNewChargeSuccess : AUIEvent<UINewChargeWindow, BuyNewChargeSuccess>
{
    protected override async Task Run(UINewChargeWindow ui, BuyNewChargeSuccess args)
    {
        var token = ui.ui.token;
        ui.RefreshButton();
        await NewChargeCommand.RequestFetchNewChargeInfo();
        if (!token.IsCancellationRequested) await ui.Refresh(args.cid);
    }
}

public sealed class UINewChargeWindow_NewChargeChange : AUIEvent<UINewChargeWindow, NewChargeChange>
{
    /// <summary>
    /// Redraws the gift on show instead of ranking the gifts again, so that an update doesn't move
    /// the player to another tab.
    /// </summary>
    protected override Task Run(UINewChargeWindow ui, NewChargeChange args) => ui.Refresh(ui.current_cid);
}

/// <summary>
/// Shared by the start and the failure of a purchase. RefreshButton asks CanBuy again, and the day
/// cells are left as they are.
/// </summary>
public abstract class ANewChargeButtonEvent<T> : AUIEvent<UINewChargeWindow, T> where T : struct
{
    protected override Task Run(UINewChargeWindow ui, T args)
    {
        ui.RefreshButton();
        return Task.CompletedTask;
    }
}

public sealed class UINewChargeWindow_BuyNewChargeStart : ANewChargeButtonEvent<BuyNewChargeStart>;

public sealed class UINewChargeWindow_BuyNewChargeFail : ANewChargeButtonEvent<BuyNewChargeFail>;
