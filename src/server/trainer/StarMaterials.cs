namespace Zanpari.Server;

[Section("old_copies")]
public sealed class OldCopies { public bool have_material; }

/// <summary>Eggs once brought copies without what their stars cost besides. An account from then gets it once, for all that it holds.</summary>
public sealed class StarMaterials : Area
{
    // The first star costs copies alone.
    private const int Star = 2;

    public override void OnLogin(Player player, string inviter)
    {
        var copies = player.Get<OldCopies>();
        if (copies.have_material) return;
        copies.have_material = true;

        foreach (var (id, outfit) in player.Get<TrainerSkinWardrobe>().items)
            if (TrainerSkinStarLevelConfigCategory.Instance.Get(id, Star) is { special_cost: { } price, common_cost: { } material })
                player.Give(Share(outfit, price, material));
        foreach (var (id, ball) in player.Get<SpriteBallWardrobe>().items)
            if (SpriteBallStarLevelConfigCategory.Instance.Get(id, Star) is { special_cost: { } price, common_cost: { } material })
                player.Give(Share(ball, price, material));
    }

    private static ThingGoodsParam Share(Wearable item, ThingParam price, ThingGoodsParam material) =>
        new(material.cfg_id, item.count * material.count / price.GetCount());
}
