/*
 * Sums the bonuses of a player's owned skins per hero when the component awakes, and adds a hero's
 * sum to each unit of that hero as it is created.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>What the skins that a player owns add to their heroes, worn or not.</summary>
public sealed class HeroSkinComponent : LSEntity
{
    internal readonly Dictionary<int, OrderedDictionary<NumericType, long>> hero_effect = [];
}

public sealed class HeroSkinComponentAwakeSystem : AwakeSystem<HeroSkinComponent>
{
    protected override void Awake(HeroSkinComponent self)
    {
        foreach (var id in self.GetParent<Player>().info.owned_heroskin)
        {
            // Skins without a battle row or a resolved reference add nothing.
            if (HeroSkinBattleConfigCategory.Instance.Get(id) is not { id_ref: { } skin } bonus) continue;
            // Two skins of one hero share an entry, so 5 and 7 on the same attribute become 12.
            self.hero_effect.TryAdd(skin.hero_cid, []);
            self.hero_effect[skin.hero_cid].Sum(bonus.type, bonus.value);
        }
    }
}

[EventOrder(50)]
public sealed class UnitCreate_AddHeroSkinKV : AEvent<UnitCreate>
{
    protected override Task Run(UnitCreate args)
    {
        if (args.unit.HeroInfo() is { } hero && args.unit.ToPlayer()?.GetComponent<HeroSkinComponent>() is { } skins
            && skins.hero_effect.TryGetValue(hero.id, out var bonus))
            args.unit.AddAttributes(bonus);
        return Task.CompletedTask;
    }
}
