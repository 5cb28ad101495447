/*
 * Keeps a label and an icon in step with the owned amount of one item. BeforeShow takes type and
 * id from OpenParam and draws; later changes appear only when UpdateCount or UpdateView is called.
 * UpdateCount animates from shown to the new amount, and Write moves shown along, so an
 * interrupted count goes on from the figure last written. The icon is registered as a target for
 * flying rewards from AfterShow until BeforeHide.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A counter of one item with a plus that leads to more. Its owner updates it; rewards fly to it while it is shown.</summary>
[UIAlias]
public sealed class UICurrencyTpl : Entity
{
    [Ref("Btn_Add"), Click] public Empty4Raycast btn_add;
    [Ref("Ige_Icon")] public Image ige_icon;
    [Ref("Image_add")] public CanvasGroup image_add;
    [Ref("Text_Count")] public Text text_count;
    [Ref("Text_Timer")] public Text text_timer;

    public ThingType type;
    public int id;

    /// <summary>The amount on the label, which lags behind the owned one while it counts up.</summary>
    internal long shown;

    public sealed record OpenParam(ThingType type, int id) : IUIParam
    {
        /// <summary>
        /// Money ids are MoneyType values, so the currency alone names the item.
        /// </summary>
        public OpenParam(MoneyType money) : this(ThingType.Money, (int)money) { }
    }
}

public static class UICurrencyTplSystem
{
    /// <summary>
    /// Also the divisor in Rise: a higher number makes the count slower and its steps finer.
    /// </summary>
    private const int RiseFrames = 24;

    public static Task UpdateView(this UICurrencyTpl self)
    {
        self.UpdateCount();
        return self.ige_icon.ShowAsync(self, ThingUtil.GetIconPath(self.type, self.id));
    }

    /// <summary>A gain counts up before the player's eyes; anything else shows at once.</summary>
    public static void UpdateCount(this UICurrencyTpl self)
    {
        var (from, to) = (self.shown, ThingUtil.GetUserCount(self.type, self.id));
        // A Rise still running would write over the new figure, so it is ended first, also when
        // the amount is then written at once.
        self.ui.Stop(self.text_count);
        if (to <= from || !self.ui.is_active) self.Write(to);
        else self.ui.Latest(self.text_count, Rise).ForgetLog("[UI]");

        async Task Rise(CancellationToken token)
        {
            // Starting at 23 makes the first frame show progress already; ending at 0 makes the
            // last one write exactly the owned amount.
            for (var frames_left = RiseFrames - 1; frames_left >= 0; frames_left--)
            {
                // Multiplying first matters with whole numbers: from 100 to 148 the first write is
                // 148 - 48 * 23 / 24 = 102, then 104, and so on up to 148. Dividing first would
                // give 0 and the label would jump to the end.
                self.Write(to - (to - from) * frames_left / RiseFrames);
                await Wait.NextFrame(token);
            }
        }
    }

    public static void UpdateTimer(this UICurrencyTpl self, string text)
    {
        // Mythic stones take the place of stamina on the hero page, and they don't refill.
        if (self.id != (int)MoneyType.MythicStone) self.text_timer.Value = text;
    }

    /// <summary>Only the sign: the counter can still be tapped.</summary>
    public static void SetShowBtnAdd(this UICurrencyTpl self, bool show) => self.image_add.Alpha = show ? 1 : 0;

    /// <summary>
    /// Unlike SetShowBtnAdd alone, this also stops taps on the button.
    /// </summary>
    public static void SetBtnAddEnable(this UICurrencyTpl self, bool enable)
    {
        self.SetShowBtnAdd(enable);
        self.btn_add.CatchesHits = enable;
    }

    public static Task OnClickBtn_Add(this UICurrencyTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        // The coin arm must stand before the one for other money, which would take coins too.
        // Mythic stones match neither and get the tip.
        return (self.type, (MoneyType)self.id) switch
        {
            (ThingType.Money, MoneyType.Coin) => OpenShop(ShopLinkParamType.Coin),
            (ThingType.Money, not MoneyType.MythicStone) => OpenShop(ShopLinkParamType.Diamond),
            (ThingType.Goods or ThingType.Hero or ThingType.Artifact, _) => UILinkHelper.Open(LinkType.Shop),
            (ThingType.Power, _) => UILinkHelper.Open(LinkType.PowerBuy),
            _ => ThingUtil.OpenThingDetailDefault(self.ui, self.type, self.id),
        };

        static Task OpenShop(ShopLinkParamType section) => UILinkHelper.Open(LinkType.Shop, new LinkTypeParam_Shop(section, LinkType.Shop));
    }

    public static void RegisterThingGetEffectDestination(this UICurrencyTpl self) =>
        UICommonThingGetEffectWidget.RegisterDestination(self.type, self.id, self.ige_icon.Node);

    /// <summary>
    /// Needs the same type, id and node as the registration, so type and id must not change while
    /// the counter is shown.
    /// </summary>
    public static void UnRegisterThingGetEffectDestination(this UICurrencyTpl self) =>
        UICommonThingGetEffectWidget.UnRegisterDestination(self.type, self.id, self.ige_icon.Node);

    private static void Write(this UICurrencyTpl self, long count)
    {
        self.shown = count;
        var text = NewNumberFormatUtil.FromNumber(count, NumberFormatType.UNIT);
        // Only power has its maximum written behind it, read anew on each write.
        self.text_count.Value = self.type == ThingType.Power ? $"{text}/{PowerComponent.Instance.GetMaxPower()}" : text;
    }
}

public sealed partial class UICurrencyTplLifeCycle : ATutorialLifeCycle<UICurrencyTpl, UICurrencyTpl.OpenParam>
{
    public override Task BeforeShow(UICurrencyTpl self, UICurrencyTpl.OpenParam param)
    {
        self.btn_add.Node.Active = true;
        // Type and id must be set before UpdateView, which reads them for the amount and the icon.
        self.type = param.type;
        self.id = param.id;
        self.text_timer.Value = "";
        return self.UpdateView();
    }

    public override Task AfterShow(UICurrencyTpl self, UICurrencyTpl.OpenParam param)
    {
        self.RegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }

    public override Task BeforeHide(UICurrencyTpl self)
    {
        self.UnRegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }
}
