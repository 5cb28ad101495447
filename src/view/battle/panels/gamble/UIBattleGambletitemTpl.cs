/*
 * Runs the gamble for one rarity, from the tap to the end of the roulette. Both buttons lead to
 * _DoGamble, which checks the player and sends the request. The result comes back separately as a
 * GambleStart event, and the listener passes it to ShowGambleResult in the slot of the same
 * rarity. GambleDuring frames the two halves: true once the request is accepted, false when the
 * roulette is done. The roulette must exist before Refresh, which resets it.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The gamble for one rarity: its odds, its price and its roulette.</summary>
[UIAlias]
public sealed class UIBattleGambletitemTpl : Entity
{
    [Ref("Btn_cost"), Click] public Button btn_cost;
    [Ref, Click] public Empty4Raycast btn_click;
    [Ref("Txt_rate")] public Text txt_rate;
    [Ref("Txt_extra_rate")] public Text txt_extra_rate;
    [Ref("Text_buy_cost")] public Text text_buy_cost;
    [Ref("Ige_cost_Icon")] public Image ige_cost_icon;
    [Ref("Anim_Root")] public Node anim_root;
    [Ref] public ImageSwapper card;
    [Ref] public ImageSwapper tag;
    [Ref] public Text txt_rare;

    public GambleAnimControl roulette;
    public UnitRare Rare;

    public GambleConfigConfig config => GambleConfigConfigCategory.Instance.Get(Rare)!;
}

public static class UIBattleGambletitemTplSystem
{
    public static Task Refresh(this UIBattleGambletitemTpl self, UnitRare rare)
    {
        self.Rare = rare;
        self.txt_rare.Value = rare.LangRare();
        self.ClearAllEffect();
        // Uncommon takes picture 0, and the other rarities take their distance from it in the
        // enum.
        self.card.Swap(rare - UnitRare.Uncommon);
        self.tag.Swap(rare - UnitRare.Uncommon);
        // Rates are in per mille. With a config rate of 600 and a player's rate of 625 the texts
        // are 60% and +2.5%; without a gain the second stays empty.
        var extra = (PlayerCurrent.player.GetGambleRate(rare) - self.config.rate) / 10f;
        self.txt_rate.Value = $"{self.config.rate / 10}%";
        self.txt_extra_rate.Value = extra > 0 ? $"+{extra}%" : "";
        self.text_buy_cost.Value = $"{self.config.cost.Count}";
        self.RefreshMoney();
        return self.ige_cost_icon.ShowAsync(self, self.config.cost.IconPath);
    }

    public static void RefreshMoney(this UIBattleGambletitemTpl self)
    {
        var can_pay = PlayerCurrent.player.IsMoneyEnough(self.config.cost);
        self.text_buy_cost.Color = can_pay ? Color.White : new Color(1, 0, 0);
        self.btn_cost.ShowGrey(!can_pay);
    }

    public static void ClearAllEffect(this UIBattleGambletitemTpl self) => self.roulette.Init();

    public static Task OnClickBtn_cost(this UIBattleGambletitemTpl self) => self._DoGamble();

    public static Task OnClickbtn_click(this UIBattleGambletitemTpl self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self._DoGamble();
    }

    public static async Task ShowGambleResult(this UIBattleGambletitemTpl self, HeroInfo? info, bool artifact)
    {
        try
        {
            AudioComponent.Play(self.Rare switch
            {
                UnitRare.Uncommon => SoundType.ingame_gamble_roulette_rare,
                UnitRare.Rare => SoundType.ingame_gamble_roulette_hero,
                _ => SoundType.ingame_gamble_roulette_legend,
            });
            // No info, or an id of 0, means a lost gamble.
            await (info is { id: > 0 } ? self.roulette.PlaySuccess(self.Rare, info.id, artifact) : self.PlayFail());
        }
        finally
        {
            // In a finally, so that the window takes taps again even if a sound or the animation
            // throws.
            EventSystem.Instance.PublishSync(new GambleDuring(false));
        }
    }

    // The tutorial plays these two without a gamble.
    public static Task PlaySuccessAnimation(this UIBattleGambletitemTpl self, int hero_id) => self.roulette.PlaySuccess(self.Rare, hero_id);

    public static Task PlayFail(this UIBattleGambletitemTpl self) => self.roulette.PlayFail();

    /// <summary>
    /// The first check that fails publishes its own event and nothing is sent, so a player short of
    /// money hears of that even when the field is full too. The money has to be checked here
    /// because btn_click gets here without the price button that RefreshMoney greys.
    /// </summary>
    private static async Task _DoGamble(this UIBattleGambletitemTpl self)
    {
        var player = PlayerCurrent.player;
        var events = EventSystem.Instance;
        if (!player.IsMoneyEnough(self.config.cost)) events.PublishSync(new InGameMoneyNotEnough(self.config.cost.Type));
        else if (player.ReachMaxHeroCount()) events.PublishSync(new PopulationFull());
        else if (!player.HasEmptySlot()) events.PublishSync(new NoEmptySlot());
        else if (await player.Gamble_Send(self.Rare)) events.PublishSync(new GambleDuring(true));
    }
}

public sealed partial class UIBattleGambletitemTplLifeCycle : ATutorialLifeCycle<UIBattleGambletitemTpl>
{
    public override async Task AwakeAfterBinding(UIBattleGambletitemTpl self) =>
        self.roulette = await self.ui.AddTpl<GambleAnimControl>(self.anim_root);
}

[EventOrder(100)]
public sealed class GambleStart2Self_UIBattleGambletitemTplListener : AUIEvent<UIBattleGambletitemTpl, GambleStart>
{
    /// <summary>
    /// A GambleStart of another player or rarity is passed over, so one result turns one roulette.
    /// </summary>
    protected override Task Run(UIBattleGambletitemTpl ui, GambleStart args) =>
        args.rare == ui.Rare && args.player == PlayerCurrent.player ? ui.ShowGambleResult(args.info, args.artifact) : Task.CompletedTask;
}
