/*
 * Fills the player's top bar and keeps it current. When it is built, its three counters are
 * created one after the other; before a showing, name, level and images are written from
 * SignedIn.user; after it, the counters are recounted, the one-second tick starts and the avatar
 * is registered as the destination for gained experience. Change events then rewrite just the part
 * they concern. The first counter can be swapped once for mythic stones, and later updates follow
 * the swap because they read the counter fields afresh.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The top bar of the main pages: avatar, name, level and three counters. It keeps itself up to date.</summary>
[UIAlias]
[ShowPower(typeof(UIUserTopInfoTplSystem), nameof(UIUserTopInfoTplSystem.OnPowerChange))]
[ShowMoneyUI(typeof(UIUserTopInfoTplSystem), nameof(UIUserTopInfoTplSystem.OnMoneyChange))]
public sealed class UIUserTopInfoTpl : Entity
{
    [Ref("Head_Btn"), Click] public Empty4Raycast head_btn;
    [Ref] public Image img_face_frame;
    [Ref] public Image img_head;
    [Ref] public Node currency_coin;
    [Ref] public Node currency_gold;
    [Ref] public Node currency_power;
    [Ref] public Node currency_stone;
    [Ref("Slider_exp")] public Slider slider_exp;
    [Ref("Text_exp")] public Text text_exp;
    [Ref("Text_Level")] public Text text_level;
    [Ref("Text_Name")] public Text text_name;

    /// <summary>The first counter: stamina, or mythic stones once they have replaced it.</summary>
    public UICurrencyTpl currency_power_tpl;
    public UICurrencyTpl currency_coin_tpl;
    public UICurrencyTpl currency_gold_tpl;

    /// <summary>
    /// Set before the swap's first wait, so true means that the swap has begun, not that the stones
    /// are already there.
    /// </summary>
    internal bool shows_stones;

    /// <summary>
    /// Built anew on each read, so after the swap it holds the stones' counter in place of the
    /// stamina one. The entries are unset until AwakeAfterBinding has run.
    /// </summary>
    internal UICurrencyTpl[] counters => [currency_power_tpl, currency_coin_tpl, currency_gold_tpl];
}

public static class UIUserTopInfoTplSystem
{
    private static PowerComponent Power => PowerComponent.Instance;

    /// <summary>The counters fill themselves when they are shown.</summary>
    public static Task ShowInfo(this UIUserTopInfoTpl self)
    {
        var user = SignedIn.user;
        self.UpdateName(user.name);
        self.UpdateExpAndLevel(user.level, user.exp);
        // Both images load side by side, once the texts are in place. An avatar from the web
        // doesn't hold this task up, as UpdateUserFace returns while it still downloads.
        return Task.WhenAll(
            UserFaceUtils.UpdateSelfFace(self.img_head, self.ui), UserFaceUtils.UpdateSelfFaceFrame(self.img_face_frame, self.ui));
    }

    public static void UpdateName(this UIUserTopInfoTpl self, string? name) =>
        self.text_name.Value = string.IsNullOrEmpty(name) ? LocalizeKey.OriginalName.Text() : name;

    /// <param name="exp">All that the account has ever earned.</param>
    public static void UpdateExpAndLevel(this UIUserTopInfoTpl self, int level, long exp)
    {
        var levels = LevelConfigCategory.Instance;
        self.text_level.Value = $"{level}";
        // The bar needs a next level to fill towards. At the last level, or at one without a row,
        // it is full and has no numbers.
        if (levels.Get(level + 1) == null || levels.Get(level) is not { exp: var need })
        {
            self.slider_exp.Value = 1;
            self.text_exp.Value = "";
            return;
        }
        // The cost of each finished level comes off the lifetime total. With costs of 100, 200 and
        // 300, level 3 and 450 earned, 450 - 100 - 200 leaves 150: the text is "150 / 300" and the
        // slider 0.5. Every lower level must have its row.
        for (var passed = 1; passed < level; passed++) exp -= levels.Get(passed)!.exp;
        self.slider_exp.Value = (float)exp / need;
        self.text_exp.Value = $"{exp} / {need}";
    }

    public static void Timer(this UIUserTopInfoTpl self) => self.ui.EverySecond(() =>
    {
        // Not waited for, so the next line writes what is known at this moment, and a later answer
        // shows at a following tick.
        Power.Refresh().ForgetLog("[UI]");
        self.UpdatePower();
    });

    /// <summary>Writes the time until the next point of stamina.</summary>
    public static void UpdatePower(this UIUserTopInfoTpl self)
    {
        var start = Power.Recover_Start_Time;
        var period = GlobalConfigCategory.Single.recover_one_power_time;
        // The remainder drops the periods already completed. With a period of 300 and 310 seconds
        // gone, 10 count and 290 are left, shown as 04:50. An exact multiple shows the full
        // period, and a start in the future counts as no time gone.
        var left = period - Math.Max(0, TimeUtil.Now() - start) % period;
        // A start below 1 means that no countdown runs, and the timer is blank.
        self.currency_power_tpl.UpdateTimer(start < 1 ? "" : $"{left / 60 % 60:00}:{left % 60:00}");
    }

    public static void OnPowerChange(this UIUserTopInfoTpl self)
    {
        self.currency_power_tpl.UpdateCount();
        self.UpdatePower();
    }

    public static void OnMoneyChange(this UIUserTopInfoTpl self, UserMoneyChange args)
    {
        // The type is tested before the id, because the stamina counter's id is no MoneyType and
        // could match a currency by its number alone.
        foreach (var counter in self.counters)
            if (counter.type == ThingType.Money && args.info.ContainsKey((MoneyType)counter.id))
                counter.UpdateCount();
    }

    /// <summary>Shows mythic stones in the place of stamina, and no plus signs. Calling it again changes nothing.</summary>
    public static async Task ReplacePowerByHeroDebris(this UIUserTopInfoTpl self)
    {
        if (self.shows_stones) return;
        self.shows_stones = true;
        // Keeps hold of the stamina counter, since the field is overwritten below and the old one
        // is hidden only at the end.
        var power = self.currency_power_tpl;
        var stones = new UICurrencyTpl.OpenParam(MoneyType.MythicStone);
        self.currency_power_tpl = await self.ui.AddTpl<UICurrencyTpl>(self.currency_stone, stones);
        // Must follow the assignment above, or the new stones' counter would keep its plus sign.
        foreach (var counter in self.counters) counter.SetShowBtnAdd(false);
        await UIComponent.Instance.Deactive(power.ui);
    }

    public static async Task OnClickHead_Btn(this UIUserTopInfoTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        if (await CheckUserComponent.Instance.OpenCheckUserDataDialog(SignedIn.user.uid) is { } data)
            await UIComponent.Instance.Open<UISetWindow>(new UISetWindow.OpenParam(data));
    }

    /// <summary>
    /// AfterShow and BeforeHide call this and its counterpart as a pair; both must name the same
    /// type, id and node.
    /// </summary>
    public static void RegisterThingGetEffectDestination(this UIUserTopInfoTpl self) =>
        UICommonThingGetEffectWidget.RegisterDestination(ThingType.Exp, 0, self.img_head.Node);

    public static void UnRegisterThingGetEffectDestination(this UIUserTopInfoTpl self) =>
        UICommonThingGetEffectWidget.UnRegisterDestination(ThingType.Exp, 0, self.img_head.Node);
}

public sealed partial class UIUserTopInfoTplLifeCycle : ATutorialLifeCycle<UIUserTopInfoTpl>
{
    public override async Task AwakeAfterBinding(UIUserTopInfoTpl self)
    {
        self.shows_stones = false;
        self.currency_power_tpl = await self.ui.AddTpl<UICurrencyTpl>(self.currency_power, new UICurrencyTpl.OpenParam(ThingType.Power, 0));
        self.currency_coin_tpl = await self.ui.AddTpl<UICurrencyTpl>(self.currency_coin, new UICurrencyTpl.OpenParam(MoneyType.Coin));
        self.currency_gold_tpl = await self.ui.AddTpl<UICurrencyTpl>(self.currency_gold, new UICurrencyTpl.OpenParam(MoneyType.Gold));
    }

    public override Task BeforeShow(UIUserTopInfoTpl self, IUIParam? param) => self.ShowInfo();

    public override Task AfterShow(UIUserTopInfoTpl self, IUIParam? param)
    {
        // Changes reach only a bar that is shown, and its page may have waited for the server since it was filled.
        foreach (var counter in self.counters) counter.UpdateCount();
        self.Timer();
        self.RegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }

    public override Task BeforeHide(UIUserTopInfoTpl self)
    {
        self.UnRegisterThingGetEffectDestination();
        return Task.CompletedTask;
    }
}

public sealed class UserNameChange_RefreshUserTopNameUI : AUIEvent<UIUserTopInfoTpl, UserNameChange>
{
    protected override Task Run(UIUserTopInfoTpl ui, UserNameChange args)
    {
        ui.UpdateName(args.name);
        return Task.CompletedTask;
    }
}

public sealed class UserWeixinHeadChange_RefreshUserTopFaceUI : AUIEvent<UIUserTopInfoTpl, UserHeadChange>
{
    /// <summary>
    /// Takes the face from SignedIn.user, not from the event, so the account must be updated before
    /// the event is sent.
    /// </summary>
    protected override Task Run(UIUserTopInfoTpl ui, UserHeadChange args) => UserFaceUtils.UpdateSelfFace(ui.img_head, ui.ui);
}

[EventOrder(10)]
public sealed class UIUserTopInfoTpl_RefreshUserTopFaceUI : AUIEvent<UIUserTopInfoTpl, UserFaceFrameChange>
{
    protected override Task Run(UIUserTopInfoTpl ui, UserFaceFrameChange args) =>
        UserFaceUtils.UpdateSelfFaceFrame(ui.img_face_frame, ui.ui);
}

public sealed class UserExpChange_RefreshUserTopUI : AUIEvent<UIUserTopInfoTpl, UserExpChange>
{
    protected override Task Run(UIUserTopInfoTpl ui, UserExpChange args)
    {
        // The event's own values aren't used: level and total are read together from the account,
        // which must already hold the new ones.
        ui.UpdateExpAndLevel(SignedIn.user.level, SignedIn.user.exp);
        return Task.CompletedTask;
    }
}
