/*
 * Shows one fetter with its effects, its heroes, the progress of collecting them and the award.
 * BeforeShow runs InitShow, which builds the child items from the config and ends with UpdateShow.
 * When only the player's heroes or awards have changed, UpdateShow is enough, since it redraws the
 * veils, the progress and the state of the award. The award's item is made once in
 * AwakeAfterBinding, which must come first.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>A fetter in the book: what it does, which of its heroes the player has, and the award for having all.</summary>
[UIAlias]
public sealed class UIHeroFetterBookTpl : Entity
{
    [Ref] public Node group_com;
    [Ref] public Image img_icon;
    [Ref] public Image ige_progress;
    [Ref] public Node ui_award;
    [Ref] public Text text_progress;
    [Ref] public Text txt_des;
    [Ref] public Text txt_name;
    [Ref] public Node fetter_cont;

    public FetterBattleConfig? config;
    public UIHeroFetterNodeTpl[] list_fetter_node_tpls = [];
    public UIThingTpl award_thing_tpl;

    public sealed record OpenParam(FetterBattleConfig config) : IUIParam;
}

public static class UIHeroFetterBookTplSystem
{
    public static async Task InitShow(this UIHeroFetterBookTpl self, UIHeroFetterBookTpl.OpenParam param)
    {
        var config = self.config = param.config;
        self.txt_name.Value = config.name;
        self.txt_des.Value = config.desc;
        await self.img_icon.ShowAsync(self, config.icon);
        await self.ui.ReplaceTpls<UIHeroFetterTpl>(
            self.fetter_cont, config.effect_layers.Select(row => new UIHeroFetterTpl.OpenParam(row)));
        // Kept because UpdateShow goes through these nodes to renew their veils, and awaited so
        // that they exist by then.
        self.list_fetter_node_tpls = await self.ui.ReplaceTpls<UIHeroFetterNodeTpl>(
            self.group_com, config.hero_ids.Select(id => new UIHeroFetterNodeTpl.OpenParam(HeroConfigCategory.Instance.Get(id)!)));
        await self.award_thing_tpl.UpdateView(config.reward);
        self.UpdateShow();
    }

    public static void UpdateShow(this UIHeroFetterBookTpl self)
    {
        // Until InitShow has set a fetter there is nothing to draw.
        if (self.config is not { } config) return;
        foreach (var node in self.list_fetter_node_tpls) node.UpdateShow();
        // Counts the fetter's heroes that are among the player's own: with 2 of 4 the bar stands
        // at 0.5 and the text ends in 2/4.
        var count = config.hero_ids.Count(ShownHero.Heroes.id_dic.ContainsKey);
        var total = config.hero_ids.Length;
        self.ige_progress.FillAmount = (float)count / total;
        self.text_progress.Value = string.Format("收集进度：{0}/{1}".Text(), count, total);

        var award = self.award_thing_tpl;
        var is_received = HeroFetterAwardComponent.Instance.HeroFetterAwardIsGet(config.id);
        // With 4 of 4 heroes and the award not yet taken it can be claimed; with 3 of 4, or once
        // it is received, it can't.
        var can_claim = !is_received && count == total;
        award.SetImageMask(is_received);
        award.ShowRedDot(can_claim);
        award.fx_ui_icon_open.Active = can_claim;
        // The same award item stays through all updates, so an action set while the award could be
        // claimed has to be cleared afterwards.
        if (can_claim) award.SetThingAction((_, _) => HeroFetterAwardCommand.RequestHeroFetterAwardGetAward(config.id));
        else award.ClearAllThingAction();
    }
}

public sealed partial class UIHeroFetterBookTplLifeCycle : ATutorialLifeCycle<UIHeroFetterBookTpl, UIHeroFetterBookTpl.OpenParam>
{
    public override async Task AwakeAfterBinding(UIHeroFetterBookTpl self)
    {
        self.config = null;
        self.list_fetter_node_tpls = [];
        self.award_thing_tpl = await self.ui.AddTpl<UIThingTpl>(self.ui_award);
    }

    public override Task BeforeShow(UIHeroFetterBookTpl self, UIHeroFetterBookTpl.OpenParam param) => self.InitShow(param);
}
