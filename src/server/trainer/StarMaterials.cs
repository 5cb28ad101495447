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

        foreach (var (id, item) in player.Get<TrainerSkinWardrobe>().items)
            if (TrainerSkinStarLevelConfigCategory.Instance.Get(id, Star) is { } row)
                Give(item, row.special_cost, row.common_cost);
        foreach (var (id, item) in player.Get<SpriteBallWardrobe>().items)
            if (SpriteBallStarLevelConfigCategory.Instance.Get(id, Star) is { } row)
                Give(item, row.special_cost, row.common_cost);

        void Give(Wearable item, ThingParam? price, ThingGoodsParam? material)
        {
            if (item.count > 0 && price != null && material != null)
                player.Give(new ThingGoodsParam(material.cfg_id, item.count * material.count / price.GetCount()));
        }
    }
}
