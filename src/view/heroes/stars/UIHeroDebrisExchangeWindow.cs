/*
 * Lets the player pick with a slider how many mythic stones to exchange for a hero's fragments,
 * then sends the request. BeforeShow stores the hero and its hid, and UpdateView derives the
 * counts, slider range and suggested amount from them. The slider, the plus and minus buttons and
 * UpdateView all go through Choose, which keeps number, text and buttons in step. The slider's
 * value is the only place where the chosen count is held.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Turns mythic stones into fragments of one hero, one for one.</summary>
[UIAlias]
[AccountReloadedUI(typeof(UIHeroDebrisExchangeWindowSystem), nameof(UIHeroDebrisExchangeWindowSystem.UpdateView))]
public sealed class UIHeroDebrisExchangeWindow : Entity
{
    [Ref("Btn_add"), Click] public Button btn_add;
    [Ref("Btn_reduce"), Click] public Button btn_reduce;
    [Ref("Btn_up"), Click] public Button btn_up;
    [Ref("Btn_Close"), Click] public Button btn_close;
    [Ref("Btn_CloseLittle"), Click] public Button btn_closelittle;
    [Ref] public Node ui_thing_1;
    [Ref] public Node ui_thing_2;
    [Ref("Slider_progress")] public Slider slider_progress;
    [Ref("Text_need_debris")] public Text text_need_debris;
    [Ref("Text_progress")] public Text text_progress;

    public UIThingTpl ui_thing_power_tpl;
    public UIThingTpl ui_thing_debris_tpl;
    public HeroConfig hero_config;
    /// <summary>
    /// Names the owned hero in the request, next to the id of its config.
    /// </summary>
    public string hid;

    public sealed record OpenParam(string hid, HeroConfig config) : IUIParam;
}

public static class UIHeroDebrisExchangeWindowSystem
{
    /// <summary>
    /// The window's attribute refers to this method by name, so it takes the window alone and reads
    /// the hero from its fields. Each run replaces the player's choice with the suggested amount.
    /// </summary>
    public static Task UpdateView(this UIHeroDebrisExchangeWindow self)
    {
        var hero = new ShownHero(self.hero_config);
        var stones = HeroViews.Held(MoneyType.MythicStone);
        var need = hero.star_row.starup_self;
        self.text_need_debris.Value =
            string.Format("拥有万能碎片<color=green>{0}</color>个，升星还需要<color=green>{1}</color>个碎片".Text(), stones, need);
        (self.slider_progress.Minimum, self.slider_progress.Maximum) = (1, stones);
        // Suggests just what the next star still lacks: with 50 needed and 30 held, 20. The range
        // has to be set first, since Choose compares the value with Maximum.
        self.Choose(need - hero.debris);
        return Task.WhenAll(
            self.ui_thing_power_tpl.UpdateView(new ThingMoneyParam(MoneyType.MythicStone, stones), enable_btn: false),
            self.ui_thing_debris_tpl.UpdateView(new ThingHeroDebrisParam(self.hero_config.id, hero.debris), enable_btn: false));
    }

    public static void OnClickBtn_add(this UIHeroDebrisExchangeWindow self) => self.Choose(self.slider_progress.Value + 1);
    public static void OnClickBtn_reduce(this UIHeroDebrisExchangeWindow self) => self.Choose(self.slider_progress.Value - 1);

    public static async Task OnClickBtn_up(this UIHeroDebrisExchangeWindow self)
    {
        var id = self.hero_config.id;
        var count = (long)self.slider_progress.Value;
        // On failure the window stays open with the choice intact. After success the reward is
        // shown from the local id and count, once this window has closed.
        if (await HeroDebrisCommand.RequestHeroDebrisExchange(id, self.hid, count) != ResultCode.Success) return;
        await UIComponent.Instance.Close(self.ui);
        await ThingUtil.ShowReawrdWindow([new ThingHeroDebrisParam(id, count)]);
    }

    public static Task OnClickBtn_Close(this UIHeroDebrisExchangeWindow self) => UIComponent.Instance.Close(self.ui);
    public static Task OnClickBtn_CloseLittle(this UIHeroDebrisExchangeWindow self) => self.OnClickBtn_Close();

    /// <summary>
    /// Drops fractions from a drag: 7.6 with 12 stones becomes 7, the text reads "7/12" and both
    /// buttons work. At 12 the plus button turns grey, at 1 the minus button. As a listener of the
    /// slider that also sets its value, it may be entered again, but flooring a whole number
    /// changes nothing, so that ends there.
    /// </summary>
    internal static void Choose(this UIHeroDebrisExchangeWindow self, float count)
    {
        var slider = self.slider_progress;
        slider.Value = MathF.Floor(count);
        self.text_progress.Value = $"{(long)slider.Value}/{(long)slider.Maximum}";
        Enable(self.btn_add, slider.Value < slider.Maximum);
        Enable(self.btn_reduce, slider.Value > 1);

        static void Enable(Button button, bool enabled)
        {
            button.Interactable = enabled;
            button.ShowGrey(!enabled);
        }
    }
}

public sealed partial class UIHeroDebrisExchangeWindowLifeCycle
    : ATutorialLifeCycle<UIHeroDebrisExchangeWindow, UIHeroDebrisExchangeWindow.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroDebrisExchangeWindow self)
    {
        self.ui_thing_power_tpl = await self.ui.AddTpl<UIThingTpl>(self.ui_thing_1);
        self.ui_thing_debris_tpl = await self.ui.AddTpl<UIThingTpl>(self.ui_thing_2);
        self.slider_progress.onValueChanged.Add(self.Choose);
    }

    public override Task BeforeShow(UIHeroDebrisExchangeWindow self, UIHeroDebrisExchangeWindow.OpenParam param)
    {
        self.hero_config = param.config;
        self.hid = param.hid;
        return self.UpdateView();
    }
}
