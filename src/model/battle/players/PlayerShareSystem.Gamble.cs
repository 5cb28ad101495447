using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

public static partial class PlayerShareSystem
{
    /// <summary>From a gamble's draw to the arrival of its hero, while the window shows the outcome.</summary>
    public const int GambleFrames = 20;

    /// <summary>Per mille, with the side's artifacts.</summary>
    public static int GetGambleRate(this Player self, UnitRare rare) => self.gamble_rate.GetValueOrDefault(rare) + (int)(rare switch
    {
        UnitRare.Rare => self.GetArtifactKey(ArtifactStoredKeyType.GambleRare),
        UnitRare.Legend => self.GetArtifactKey(ArtifactStoredKeyType.GambleLegend),
        _ => 0,
    });

    public static bool Gamble_Enable(this Player self, UnitRare rare) => self.Gamble_Enable(rare, out _);

    /// <summary>Nobody may pay for a rarity of which they own no hero to win.</summary>
    public static bool Gamble_Enable(this Player self, UnitRare rare, out GambleConfigConfig? gamble_cfg)
    {
        gamble_cfg = GambleConfigConfigCategory.Instance.Get(rare);
        return gamble_cfg != null && self.hero_cfg_id_pool.ContainsKey(rare) && self.HasRoomForHero()
            && self.IsMoneyEnough(gamble_cfg.cost);
    }

    public static void Gamble(this Player self, UnitRare rare)
    {
        if (!self.Gamble_Enable(rare, out var config)) return;
        self.GetSellPrice(config!.cost, out var cost_type, out var cost);
        self.UpdateMoney(cost_type, DataSyncType.Reduce, cost, MoneyChangeReason.GambleCost);

        var success = Room.Instance.Random(1000, "Gamble") < self.GetGambleRate(rare);
        var info = success ? self._RandomHero(rare, "RandomHero") : self._RandomConsolation(rare);
        EventSystem.Instance.PublishSync(new GambleStart(self, rare, info, !success));
        LSTimer.Instance.AddTimer(GambleFrames, () =>
        {
            // The field may have filled up in the meantime. Who has won and gets nothing gets the stake back.
            var hero = info != null && self._CanPlace(info) ? self._PlaceHero(info) : null;
            if (success && hero == null) self.UpdateMoney(cost_type, DataSyncType.Add, cost, MoneyChangeReason.GambleRegret);
            EventSystem.Instance.PublishSync(new GambleFinish(self, hero));
            EventSystem.Instance.PublishSync(new GambleStatistic(self, success, rare, cost_type, cost, success ? hero : null));
        });
    }

    /// <summary>An artifact may turn a lost gamble into a hero one rarity lower.</summary>
    private static HeroInfo? _RandomConsolation(this Player self, UnitRare rare)
    {
        var chance = self.GetArtifactKey(ArtifactStoredKeyType.GambleBaodi);
        var lucky = chance >= 1 && rare >= UnitRare.Uncommon && Room.Instance.Random(1000, "GambleFail") < chance;
        return lucky ? self._RandomHero(rare - 1, "RandomHero") : null;
    }

    private static bool _CanPlace(this Player self, HeroInfo info)
    {
        Room.Instance.GetEnablePlacementCell(info.id, self.is_mirror, out var found);
        return found && !self.ReachMaxHeroCount();
    }
}
