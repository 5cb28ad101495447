/*
 * Fills the battle page's counters and sets the look of its summon and mythic buttons.
 * ShowCounters runs the whole set once; the single methods can then be called as values change.
 * ShowInGameMoney and RefreshSummonTxt both end in RefreshSummonUI, which Update also calls in
 * every frame of an active page. That method compares coins and price with shown_summon and goes
 * on to the button when one of them has changed.
 */
using System.Numerics;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Money, heroes, the summon price and the mythic marks.</summary>
public static partial class UIBattlePageSystem
{
    private const int MaxSummonLevel = 10;

    public static Task ShowCounters(this UIBattlePage self)
    {
        self.ShowHeroCount();
        self.ShowInGameMoney();
        self.RefreshSummonTxt();
        return self.CheckMythicButton();
    }

    public static void RefreshSummonTxt(this UIBattlePage self)
    {
        var level = PlayerCurrent.player.summon_level;
        // Level 9 still shows its number; from 10 on MAX takes its place.
        self.summon_level_txt.Value = "召唤等级: Lv.".Text() + (level < MaxSummonLevel ? $"{level}" : "MAX");
        self.RefreshSummonUI();
    }

    public static void RefreshSummonUI(this UIBattlePage self)
    {
        var coins = PlayerCurrent.player.GetMoneyCount(InGameMoneyType.Coin);
        var price = PlayerCurrent.player.GetSummonPrice();
        // Polled every frame, so it leaves while the pair is the one shown last. If coins go from
        // 30 to 35 at a price of 40, the price text stays and just the button is redone.
        if (self.shown_summon == (coins, price)) return;
        if (self.shown_summon.price != price) self.text_summon_cost.Value = $"{(int)price}";
        self.shown_summon = (coins, price);
        self._CheckCostTextColor(coins, price);
    }

    public static void ShowInGameMoney(this UIBattlePage self)
    {
        if (PlayerCurrent.player is not { } player) return;
        self.text_chip.Value = $"{(long)player.GetMoneyCount(InGameMoneyType.Chip)}";
        self.text_coin.Value = $"{(long)player.GetMoneyCount(InGameMoneyType.Coin)}";
        self.RefreshSummonUI();
    }

    /// <summary>Lets coins that were won rise from their counter.</summary>
    public static void ShowMoneyHud(this UIBattlePage self, InGameMoneyType money_type, float count)
    {
        if (money_type != InGameMoneyType.Coin) return;
        var counter = self.text_coin.Node;
        // The counter belongs to the camera that Camera.For finds, while the number rises in the
        // scene, so the position is carried over to the main camera before it is lifted by 0.5.
        var position = PositionUtil.CalcPosition(counter.Position, Camera.For(counter)!, Global.main_camera);
        HudNumberComponent.Instance.AddHudNumber(position + new Vector3(0, 0.5f, 0), HudNumberType.InGameCoin, (long)count);
    }

    public static void ShowHeroCount(this UIBattlePage self)
    {
        var player = PlayerCurrent.player;
        self.text_hero_count.Value = $"{player.GetHeroCount()}/{player.hero_count_max}";
        self.flag_hero_full.Active = !player.HasRoomForHero();
    }

    public static Task CheckMythicButton(this UIBattlePage self)
    {
        // The room is tested first because IsTutorial reads a component from it.
        if (Room.Instance == null || IsTutorial) return Task.CompletedTask;
        // Counts complete recipes that QuickMerges drops as well, so the badge may read 5 beside
        // three buttons.
        var ready = PlayerCurrent.player.merge_progress.Count(recipe => recipe.Value >= MythicMerge.Complete);
        self.mythic_reddot.Active = ready > 0;
        self.mythic_reddot_count.Value = $"{ready}";
        var heroes = QuickMerges(PlayerCurrent.player);
        foreach (var (place, button) in self.quick_mythic_merge.Index()) button.ui.gameobject.Active = place < heroes.Count;
        // Zip stops at the shorter list: with two heroes a third button, hidden just above, gets
        // no Set.
        return Task.WhenAll(self.quick_mythic_merge.Zip(heroes, (button, hero_id) => button.Set(hero_id)));
    }

    /// <summary>The three mythic heroes at most that can be made with one tap, the player's favourites first.</summary>
    public static List<int> QuickMerges(Player player)
    {
        // The no_tips pattern also drops a hero that is not owned, since null does not match it.
        // The sort is stable, so within the favourites and within the rest the order of
        // merge_progress stays.
        var heroes = HeroComponent.Instance;
        return [.. player.merge_progress
            .Where(recipe => recipe.Value >= MythicMerge.Complete && player.owned_hero.GetValueOrDefault(recipe.Key) is { no_tips: false })
            .Select(recipe => recipe.Key)
            .OrderByDescending(heroes.IsHeroCollect)
            .Take(3)];
    }

    private static void _CheckCostTextColor(this UIBattlePage self, float owned, float cost)
    {
        // Owning 30 of 40 gives red text and a fill of 0.75; from 40 on the fill is 1.
        var can_pay = owned >= cost;
        var button = self.summon_btn.Node;
        self.text_summon_cost.Color = can_pay ? Color.White : new Color(1, 0, 0);
        button.Get<Image>()!.FillAmount = can_pay ? 1 : owned / cost;
        var animator = button.Parent!.Get<Animator>()!;
        var state = can_pay ? "Ready" : "Saving";
        // The fill follows every change of coins, but the animation and the grey words change just
        // when the state flips.
        if (animator.State == state) return;
        animator.Play(state);
        self.summon_btn.ShowGreyWords(!can_pay);
    }
}
