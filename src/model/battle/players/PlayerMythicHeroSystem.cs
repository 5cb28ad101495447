using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Tracks how close a side is to each mythic hero that it owns.</summary>
public static class PlayerMythicHeroSystem
{
    public static int GetMergeProgress(this Player self, int config_id) => self.merge_progress.GetValueOrDefault(config_id);

    /// <summary>The mythic heroes whose recipes are complete, by id, without those of the filter.</summary>
    public static List<int> GetMergeEnableTarget(this Player self, IReadOnlyList<int>? filter_ids = null)
    {
        var targets = new List<int>();
        foreach (var (target, progress) in self.merge_progress)
            if (progress >= 100 && filter_ids?.Contains(target) != true) targets.Add(target);
        return targets;
    }

    /// <summary>The owned mythic heroes whose recipes are complete with one more of this hero, in the order of the table.</summary>
    public static List<int> IfMythicEnableWhenAddHero(this Player self, int unit_config_id) =>
    [
        .. HeroConfigCategory.Instance.GetComposeTarget(unit_config_id)
            .Where(target => self.owned_hero.ContainsKey(target) && self.HasMaterials(target, unit_config_id)),
    ];

    internal static bool HasMaterials(this Player self, int target, int one_more_of = 0)
    {
        foreach (var (material, need) in HeroConfigCategory.Instance.GetComposeCost(target))
            if (self.CountOf(material) + (material == one_more_of ? 1 : 0) < need) return false;
        return true;
    }

    internal static void OnUnitChange(this Player self, bool is_remove, int unit_config_id)
    {
        var heroes = HeroConfigCategory.Instance;
        var count = self.CountOf(unit_config_id);
        foreach (var target in heroes.GetComposeTarget(unit_config_id))
        {
            // A spare copy coming or going changes nothing.
            var need = heroes.GetComposeCost(target)[unit_config_id];
            if (!self.owned_hero.ContainsKey(target) || need < count || (need == count && is_remove)) continue;

            var old = self.GetMergeProgress(target);
            var progress = self.merge_progress[target] = self._CaculateMergeProgress(target);
            if (!self.is_mirror && progress != old) EventSystem.Instance.PublishSync(new MythicHeroMerge(progress >= 100, target));
        }
    }

    /// <summary>In percent; a rarer material weighs more.</summary>
    private static int _CaculateMergeProgress(this Player self, int config_id)
    {
        var sum = 0;
        var total = 0;
        foreach (var (material, need) in HeroConfigCategory.Instance.GetComposeCost(config_id))
        {
            var weight = HeroRareConfigCategory.Instance.Get(HeroConfigCategory.Instance.Get(material)!.rare)!.merge_progress;
            sum += weight * Math.Min(need, self.CountOf(material));
            total += weight * need;
        }
        return 100 * sum / total;
    }

    private static int CountOf(this Player self, int hero_id) => UnitComponent.Instance.GetHeroCount(self.is_mirror, hero_id);
}

[EventOrder(20)]
public sealed class PlayerUnitChange_MythicHeroMerge : AEvent<PlayerHeroCountChange>
{
    protected override Task Run(PlayerHeroCountChange args)
    {
        args.player.OnUnitChange(args.is_remove, args.unit_config_id);
        return Task.CompletedTask;
    }
}
