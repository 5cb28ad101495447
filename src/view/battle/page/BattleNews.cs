/*
 * Turns battle events into lines of the message feed. BattleNews works out chances, names and
 * amounts, and each handler below it takes one event and passes its text to UIBattleMessageTpl by
 * Show, or by Refuse where a summon or gamble was turned down. Summons, merges and won wishes are
 * told of either player, while sales and failures of a mirrored player are left out.
 */
using System.Globalization;
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The words of the feed's lines.</summary>
public static class BattleNews
{
    /// <summary>The chance of a rarity at the player's summon level, with his artifacts; null if no summon brings it.</summary>
    public static float? SummonChance(Player player, UnitRare rare)
    {
        // A level without weights gives null, as does a rarity that the level's weights don't
        // list.
        if (BattleSummonLevelConfigCategory.Instance.GetLevelConfigs(player.summon_level) is not { } weights) return null;
        // The cast comes before the division, which would otherwise be one of whole numbers. The
        // total contains the bonuses too, so the shares still add up to 1.
        return weights.ContainsKey(rare) ? (float)Weight(rare) / weights.Keys.Sum(Weight) : null;

        // The bonus is in thousandths of the weight: 100 with a bonus of 100 becomes 110. If the
        // other weights add up to 900, the chance is 110 / 1010, or 10.89%. Whole-number division
        // drops fractions, so a weight of 5 with the same bonus stays 5.
        int Weight(UnitRare of) => weights[of] + weights[of] * Bonus(of) / 1000;
        int Bonus(UnitRare of) => of switch
        {
            UnitRare.Rare => player.summon_rare,
            UnitRare.Legend => player.summon_legend,
            _ => 0,
        };
    }

    /// <summary>"12.50%" in every culture.</summary>
    public static string Percent(float share) => share.ToString("0.00%", CultureInfo.InvariantCulture);

    /// <summary>
    /// Null for no unit, for a unit that isn't a hero and for a hero without a config; the handlers
    /// use that to skip the line.
    /// </summary>
    internal static HeroConfig? HeroOf(Unit? unit) => unit?.hero == null ? null : HeroConfigCategory.Instance.Get(unit.config_id);

    // The rarities' colours are made for light paper. On the dark feed they need lifting.
    internal static string Name(HeroConfig hero) =>
        ColorUtils.GetColorContent(hero.name, Color.Mix(ColorUtils.GetColor(hero.rare), Color.White, 0.4f));

    internal static string Gain(float amount) =>
        ColorUtils.GetColorContent($"+{amount.ToString(CultureInfo.InvariantCulture)}", new(0, 1, 0));
}

public sealed class SummonHero_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, SummonHero>
{
    protected override void Show(UIBattleMessageTpl ui, SummonHero args)
    {
        // Rarities below Uncommon get no line, nor does a hero whose rarity the player's summon
        // level can't bring. The text's P2 format has no effect, because the chance is passed as a
        // finished string.
        if (BattleNews.HeroOf(args.unit) is { rare: >= UnitRare.Uncommon } hero
            && BattleNews.SummonChance(args.player, hero.rare) is { } chance)
            ui.Show(string.Format(
                "[{0}]通过{1:P2}概率召唤了[{2}]".Text(), args.player.info.name.Literal(), BattleNews.Percent(chance), BattleNews.Name(hero)));
    }
}

public sealed class MythicSpawn_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, MythicSpawn>
{
    protected override void Show(UIBattleMessageTpl ui, MythicSpawn args)
    {
        if (BattleNews.HeroOf(args.unit) is { } hero)
            ui.Show(string.Format("[{0}]合成了[{1}]".Text(), args.player.info.name.Literal(), BattleNews.Name(hero)));
    }
}

public sealed class SellHero_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, SellHero>
{
    protected override void Show(UIBattleMessageTpl ui, SellHero args)
    {
        if (args.player.is_mirror) return;
        // For Summon2Coin the gain is worked out here as a fifth of the player's summon price, cut
        // to a whole number; for other money it is the count in the event.
        var amount = args.cost.Type == InGameMoneyType.Summon2Coin ? (int)(args.player.GetSummonPrice() / 5) : args.cost.count;
        ui.Show(string.Format("出售精灵获得{0}{1}".Text(), BattleNews.Gain(amount), args.cost.Name));
    }
}

public sealed class GambleStatistic_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, GambleStatistic>
{
    protected override void Show(UIBattleMessageTpl ui, GambleStatistic args)
    {
        // A mirrored player's failure falls through to the second branch, which stays silent when
        // the event has no hero.
        if (!args.success && !args.player.is_mirror) ui.Show($"<color=red>{"news/wish_failed".Text()}</color>");
        else if (BattleNews.HeroOf(args.unit) is { } hero)
            ui.Show(string.Format("[{0}]祈愿成功获得了[{1}]".Text(), args.player.info.name.Literal(), BattleNews.Name(hero)));
    }
}

public sealed class GuGuDanLevelUpFailed_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, GuGuDanLevelUpFailed>
{
    protected override void Show(UIBattleMessageTpl ui, GuGuDanLevelUpFailed args)
    {
        // The lost hero is named from its config, which must exist for hero_id.
        if (!args.player.is_mirror)
            ui.Show($"<color=red>{string.Format("解咒失败，失去了[{0}]".Text(), HeroConfigCategory.Instance.Get(args.hero_id)!.name)}</color>");
    }
}

public sealed class SummonBossKill_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, SummonBossKill>
{
    protected override void Show(UIBattleMessageTpl ui, SummonBossKill args) =>
        ui.Show(string.Format("狩猎成功获得{0}幽光石".Text(), BattleNews.Gain(args.money.Count)));
}

public sealed class PopulationFull_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, PopulationFull>
{
    protected override void Show(UIBattleMessageTpl ui, PopulationFull args) => ui.Refuse("人口已满".Text());
}

public sealed class NoEmptySlot_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, NoEmptySlot>
{
    protected override void Show(UIBattleMessageTpl ui, NoEmptySlot args) => ui.Refuse("没有空位".Text());
}

public sealed class InGameMoneyNotEnough_SyncMessageUI : ABattleUIEvent<UIBattleMessageTpl, InGameMoneyNotEnough>
{
    protected override void Show(UIBattleMessageTpl ui, InGameMoneyNotEnough args)
    {
        // Money of other types is refused without a line.
        if (args.type == InGameMoneyType.Chip) ui.Refuse("幽光石不足".Text());
        if (args.type == InGameMoneyType.Coin) ui.Refuse("幻晶球不足".Text());
    }
}
