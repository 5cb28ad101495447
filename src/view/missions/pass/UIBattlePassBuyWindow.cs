/*
 * Previews a paid track: its price, what the levels already reached would pay, and all that the
 * track holds. BeforeShow fills it through UpdateView, and AfterShow rewinds both lists. The buy
 * button only publishes BuyBattlePass and closes the window; UIBattlePassPage listens for that
 * event and starts the purchase.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>What a track of the pass gives at once and in all. The page below it does the buying.</summary>
[UIAlias]
public sealed class UIBattlePassBuyWindow : Entity
{
    [Ref, Click] public Button btn_buy;
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref] public Node group_all_reward;
    [Ref] public Node group_buy_reward;
    [Ref] public ScrollView scroll_allreward;
    [Ref] public ScrollView scroll_buyreward;
    [Ref] public Text txt_price;
    [Ref("Txt_Title")] public Text txt_title;
    [Ref] public Image img_icon;
    [Ref] public Node txt_nothing_yet;

    /// <summary>
    /// Kept from UpdateView for the buy button, whose handler gets no parameter.
    /// </summary>
    public BattlePassType type;

    public sealed record OpenParam(BattlePassType type) : IUIParam;
}

public static class UIBattlePassBuyWindowSystem
{
    public static Task UpdateView(this UIBattlePassBuyWindow self, BattlePassType type)
    {
        self.type = type;
        // A type without a config row leaves the texts and lists as they are.
        if (BattlePassConfigCategory.Instance.Get(type) is not { } pass) return Task.CompletedTask;
        self.txt_title.Value = pass.name;
        self.txt_price.Value = type.PriceText();
        // Takes this track's reward from each level up to the player's and drops the empty ones:
        // at level 3, those of levels 1 to 3. Nothing is subtracted for claims, because the track
        // is not owned while it is on offer.
        var at_once = ThingParamUtil.Merge(BattlePassTrack.Reached().Select(BattlePassTrack.Of(type).reward).OfType<ThingParam>(), false);
        // A player whose reached levels hold no reward on this track sees the note instead of a
        // blank list.
        self.txt_nothing_yet.Active = at_once.Count == 0;
        return Task.WhenAll(
            self.img_icon.ShowAsync(self, pass.icon_path),
            self.ui.ReplaceTpls<UIThingTpl>(self.group_buy_reward, at_once),
            self.ui.ReplaceTpls<UIThingTpl>(self.group_all_reward, BattlePassLevelConfigCategory.Instance.Type_2_All_Rewards[type]));
    }

    public static Task OnClickbtn_buy(this UIBattlePassBuyWindow self)
    {
        EventSystem.Instance.PublishSync(new BuyBattlePass(self.type));
        return UIComponent.Instance.Close(self.ui);
    }

    public static Task OnClickBtn_Close(this UIBattlePassBuyWindow self) => UIComponent.Instance.Close(self.ui);

    public static Task OnClickBtn_CloseLittle(this UIBattlePassBuyWindow self) => UIComponent.Instance.Close(self.ui);
}

public sealed partial class UIBattlePassBuyWindowLifeCycle : ATutorialLifeCycle<UIBattlePassBuyWindow, UIBattlePassBuyWindow.OpenParam>
{
    public override Task BeforeShow(UIBattlePassBuyWindow self, UIBattlePassBuyWindow.OpenParam param) => self.UpdateView(param.type);

    public override Task AfterShow(UIBattlePassBuyWindow self, UIBattlePassBuyWindow.OpenParam param)
    {
        foreach (var scroll in new[] { self.scroll_allreward, self.scroll_buyreward })
        {
            // BeforeShow has just replaced the contents, so the layout is brought up to date
            // before the list is set to its start; the position is a share of the content's width.
            Layout.Rebuild(scroll.Content!);
            scroll.HorizontalNormalizedPosition = 0;
        }
        return Task.CompletedTask;
    }
}
