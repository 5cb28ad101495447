using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class PlayerShareSystem
{
    public static bool SummonHero_Enable(this Player self) => self.SummonHero_Enable(out _);

    public static bool SummonHero_Enable(this Player self, out float price)
    {
        price = 0;
        if (!self.HasRoomForHero()) return false;
        price = self.GetSummonPrice();
        return self.IsMoneyEnough(InGameMoneyType.Coin, price);
    }

    /// <summary>
    /// Summons the named hero if the side owns it, otherwise a random one. Unless the id is forced, a human's is replaced by the one
    /// that is scripted for new players. The draws come before the checks, so a refused summon uses them up too.
    /// </summary>
    public static Unit? SummonHero(this Player self, int id = 0, bool force_id = false)
    {
        if (id != 0 && !force_id && !self.info.is_ai)
            id =
                BattleNewbieSummonConfigCategory.Instance.GetHero(Room.Instance.room_id, self.info.battle_count + 1, self.summon_times + 1);
        if (id != 0 && self.owned_hero.TryGetValue(id, out var named)) return self.SummonHero(named);

        if (BattleSummonLevelConfigCategory.Instance.GetLevelConfigs(self.summon_level) is not { } weights) return null;
        return self._RandomHero(self._RandomByWeight(weights), "RandomHero") is { } drawn ? self.SummonHero(drawn) : null;
    }

    public static Unit? SummonHero(this Player self, HeroInfo info)
    {
        if (!self.SummonHero_Enable() || HeroConfigCategory.Instance.Get(info.id) is not { } config) return null;
        var hero = self._BuyHero(info);
        EventSystem.Instance.PublishSync(new SummonHero(self, hero!));
        EventSystem.Instance.PublishSync(new SummonStatistic(self, config.rare));
        return hero;
    }

    /// <summary>A tutorial's summon: no check, no draw and no announcement, and the hero needn't be owned.</summary>
    public static Unit? GuideSummonSpecificHero(this Player self, int hero_id) => self._BuyHero(new HeroInfo(hero_id, 1, 0, 1, false));

    public static bool EnhanceSummon_Enable(this Player self) => self.EnhanceSummon_Enable(out _, out _);

    public static bool EnhanceSummon_Enable(this Player self, out int next_level, out BattleSummonLevelConfig? config)
    {
        next_level = self.summon_level + 1;
        config = BattleSummonLevelConfigCategory.Instance.Get(next_level);
        return config != null && self.IsMoneyEnough(InGameMoneyType.Coin, config.level_up_cost);
    }

    public static bool EnhanceSummon(this Player self)
    {
        if (!self.EnhanceSummon_Enable(out var next_level, out var config)) return false;
        self.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Reduce, config!.level_up_cost, MoneyChangeReason.EnchanceCost);
        self.summon_level = next_level;
        EventSystem.Instance.PublishSync(new EnhanceSummonSuccess(self.is_mirror));
        return true;
    }

    private static Unit? _BuyHero(this Player self, HeroInfo info)
    {
        // The hero comes first: the payment may set off the trainer's ball, whose own summon would take the last place.
        var hero = self._PlaceHero(info);
        self.UpdateMoney(InGameMoneyType.Coin, DataSyncType.Reduce, self.GetSummonPrice(), MoneyChangeReason.SummonCost);
        self.summon_times++;
        return hero;
    }

    /// <summary>The first rarity wins one draw more than its weight, and the last one less.</summary>
    private static UnitRare _RandomByWeight(this Player self, OrderedDictionary<UnitRare, int> weights)
    {
        var total = 0;
        foreach (var (rare, weight) in weights) total += Counted(rare, weight);
        var draw = Room.Instance.Random(total, "RandomByWeight");
        var sum = 0;
        foreach (var (rare, weight) in weights)
        {
            sum += Counted(rare, weight);
            if (sum >= draw) return rare;
        }
        return UnitRare.None;

        int Counted(UnitRare rare, int weight) => weight + weight * Bonus(rare) / 1000;

        int Bonus(UnitRare rare) => rare switch
        {
            UnitRare.Rare => self.summon_rare,
            UnitRare.Legend => self.summon_legend,
            _ => 0,
        };
    }

    private static HeroInfo? _RandomHero(this Player self, UnitRare rare, string reason) =>
        self._CheckPool(rare) ? self.hero_cfg_id_pool[rare][Room.Instance.Random(self.hero_cfg_id_pool[rare].Count, reason)] : null;

    private static bool _CheckPool(this Player self, UnitRare rare)
    {
        if (self.hero_cfg_id_pool.ContainsKey(rare)) return true;
        Log.Error("Player owned hero error, no {0}", rare);
        return false;
    }
}
