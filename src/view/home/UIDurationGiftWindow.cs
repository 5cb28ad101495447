/*
 * Sells a timed gift in a window whose inner view comes from the gift's own prefab. BeforeShow
 * stores the message, builds that prefab, looks in it for a DurationGiftProvider and lets Refresh
 * put the rewards under the node it names. The window closes by its button, at the end of the
 * countdown or after a purchase. A link handler opens it from elsewhere, and a sample supplies
 * parameters for opening it by itself.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>An offer for a limited time. Each gift brings its own view, which says where the rewards go.</summary>
[UIAlias]
public sealed class UIDurationGiftWindow : Entity
{
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref, Click] public Button btn_buy;
    [Ref] public Node create_node;
    [Ref("Text_price")] public Text text_price;
    [Ref("Text_time")] public Text text_time;

    public MsgUserDurationGiftItem msg;
    public DurationGiftProvider? provider;

    /// <summary>
    /// Valid only after msg has been set and while the table holds a row with its id; the mark at
    /// the end checks nothing at run time.
    /// </summary>
    public DurationGiftConfig config => DurationGiftConfigCategory.Instance.Get(msg.id)!;

    public sealed record OpenParam(MsgUserDurationGiftItem msg) : IUIParam;
}

public static class UIDurationGiftWindowSystem
{
    public static async Task Refresh(this UIDurationGiftWindow self)
    {
        self.text_price.Value = self.config.iap_id_ref?.price_text ?? "";
        // Without a prefab or a provider in it there is no place for the rewards, so only the
        // price is updated.
        if (self.provider?.reward_node is not { } parent) return;
        // Only the first reward, at index 0, goes without the plus.
        var nodes = self.config.rewards.Select((thing, i) => new UIDurationGiftNodeTpl.OpenParam(thing, first: i == 0));
        await self.ui.ReplaceTpls<UIDurationGiftNodeTpl>(parent, nodes, "thing_params");
    }

    public static Task OnClickBtn_Close(this UIDurationGiftWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickbtn_buy(this UIDurationGiftWindow self) =>
        DulmoSDKManager.Buy(self.btn_buy, self.config.iap_id, gift_id: self.config.gift_id);
}

public sealed partial class UIDurationGiftWindowLifeCycle : ATutorialLifeCycle<UIDurationGiftWindow, UIDurationGiftWindow.OpenParam>
{
    public override async Task BeforeShow(UIDurationGiftWindow self, UIDurationGiftWindow.OpenParam param)
    {
        // Has to come first: config looks its row up by msg.id, and the prefab and Refresh both go
        // through config.
        self.msg = param.msg;
        self.provider = (await self.Instantiate(self.config.prefab, self.create_node))?.GetBelow<DurationGiftProvider>();
        await self.Refresh();
        // Started after the view is complete, and closes the window when the time is up, just as
        // the close button does.
        self.ui.CountDown(self.text_time, () => self.msg.end, self.OnClickBtn_Close);
    }
}

/// <summary>
/// Closes on any gift purchase that succeeds, without comparing the gift in the event with the one
/// on show.
/// </summary>
public sealed class UIDurationGiftWindow_BuyDurationGiftSuccess : AUIEvent<UIDurationGiftWindow, BuyDurationGiftSuccess>
{
    protected override Task Run(UIDurationGiftWindow ui, BuyDurationGiftSuccess args) => UIComponent.Instance.Close(ui.ui);
}

[UILink(LinkType.SkinDurationGift)]
public sealed class UILink_SkinDurationGift_Handler : AUILinkHandler
{
    public override async Task Handle(LinkTypeParam? param)
    {
        if (param is not LinkTypeParam_DurationGift link) return;
        // The alert comes before any window is closed, so a link to a gift that isn't open leaves
        // the player where they are.
        if (DurationGiftComponent.Instance.GetLinkOpenParam(link.skin) is not { } gift)
        {
            UIUtils.AutoAlert(LocalizeKey.DurationGiftNotOpen);
            return;
        }
        // Windows are cleared and the stack is reset to the home page first, so the gift opens on
        // top of that page and closing it leads back there.
        await UIComponent.Instance.CloseAll(UILayer.Window);
        await UIComponent.Instance.ResetStack<UIHomePage>();
        // For such a passport the link ends on the home page and the offer isn't opened.
        if (SignedIn.passport.IsIOSReview()) return;
        await UIComponent.Instance.Open<UIDurationGiftWindow>(new UIDurationGiftWindow.OpenParam(gift));
    }
}

public sealed class UIDurationGiftWindowSample : AOpenSample<UIDurationGiftWindow>
{
    /// <summary>
    /// Takes the first gift in the table and lets it end one day from now, so the countdown has
    /// time to run.
    /// </summary>
    public override Task<IUIParam?> Prepare() => Task.FromResult<IUIParam?>(new UIDurationGiftWindow.OpenParam(
        new() { id = DurationGiftConfigCategory.Instance.GetAll().Keys.First(), end = TimeUtil.Now() + TimeUtil.DAY_SECONDS }));
}
