/*
 * Turns boxes from the bag into their contents, in one request. Use finds the kind of box by its
 * goods row, lets Choose or Draw name the contents, then pays with the boxes and grants what was
 * named.
 */
namespace Zanpari.Server;

/// <summary>Opens the boxes of the bag.</summary>
public static class Boxes
{
    /// <param name="args">For a box of choices "index:count".</param>
    [Endpoint(ServerCommon.SERVER_API_GOODS_USE)]
    public static void Use(Player player, int cfg_id, [Range(1, 100)] int count, string args = "")
    {
        var contents = GoodsConfigCategory.Instance.Get(cfg_id)?.goods_type switch
        {
            GoodsType.Box => Choose(GoodsBoxConfigCategory.Instance.Get(cfg_id)!, count, args),
            GoodsType.RandomBox => Draw(player.Call, GoodsRandomBoxConfigCategory.Instance.Get(cfg_id)!, count),
            null => throw Refuse.Invalid(),
            _ => throw Refuse.Because(),
        };
        // Paid only once Choose has accepted the arguments, so a malformed choice is refused
        // before any box is taken. With a count of 3, "1:3" picks the second entry of the list
        // three times, since the index starts at 0.
        player.Pay(new ThingGoodsParam(cfg_id, count));
        player.Grant(ReasonId.USE_GOODS, contents);
    }

    // One by one, because some things, such as skins, have no count.
    private static IEnumerable<ThingParam> Choose(GoodsBoxConfig box, int count, string args) =>
        args.Split(':') is [var place, var times] && uint.TryParse(place, out var index) && index < box.thing_list.Length
            && times == $"{count}"
            ? Enumerable.Repeat(box.thing_list[index].thing, count)
            : throw Refuse.Invalid();

    private static IEnumerable<ThingParam> Draw(Call call, GoodsRandomBoxConfig box, int count)
    {
        var pool = GoodsRandomBoxRewardConfigCategory.Instance.GetPoolRewardsCofigs(box.reward_pool_id);
        // Lazy: the draws happen when the result is enumerated, and a second pass would draw anew.
        return Enumerable.Range(0, count).SelectMany(_ => call.Draw(pool, row => row.weight).reward);
    }
}
