/*
 * Mirrors the server's goods counts by item id. Initialize empties the bag and refills it without
 * events; SyncBagItem overwrites single entries and can publish a ThingChangeEvent for each.
 * UseItem only sends the request and leaves the count here alone, so a new count shows only after
 * a later sync.
 */
using Zanpari.EventType;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The account's goods. Every count comes from the server.</summary>
[SceneComponent(21)]
public sealed class BagComponent : SceneComponent<BagComponent>
{
    /// <summary>What is used up stays in it with count 0.</summary>
    public readonly Dictionary<int, BagItemData> Id_2_Bag_Data_Dic = [];
}

public sealed class BagItemData(MsgUserGoods msg)
{
    public int Item_Id { get; } = msg.cfg_id;
    public long Count { get; private set; } = msg.count;

    /// <summary>Null for goods that this client doesn't know.</summary>
    public CommonGoodsConfig? Config { get; } = GoodsConfigCategory.Instance.Get(msg.cfg_id);

    public void SetCount(long count) => Count = count;

    /// <summary>
    /// Without a Config the goods belong to ALL alone. Every page other than ALL and Box falls to
    /// the last arm and shows Cost goods.
    /// </summary>
    public bool IsBelongPage(BagPageType page_type) => page_type switch
    {
        BagPageType.ALL => true,
        BagPageType.Box => Config?.goods_type is GoodsType.Box or GoodsType.RandomBox,
        _ => Config?.goods_type == GoodsType.Cost,
    };

    public ThingGoods? GenerateThing(Entity parent) => ThingFactory.Make(parent, new ThingGoodsParam(Item_Id, Count)) as ThingGoods;
}

public static class BagComponentSystem
{
    /// <summary>Replaces the bag by that of a login reply.</summary>
    public static void Initialize(this BagComponent self, List<MsgUserGoods>? goods_list)
    {
        // Syncing only overwrites, so without this, goods missing from the reply would stay in the
        // bag. A null list leaves it empty.
        self.Clear();
        self.SyncBagItem(goods_list ?? [], false);
    }

    public static void SyncBagItem(this BagComponent self, List<MsgUserGoods> msg_list, bool notify_change)
    {
        // Goods without a table row are dropped here and never enter the bag.
        foreach (var msg in msg_list.Where(goods => GoodsConfigCategory.Instance.Get(goods.cfg_id) != null))
        {
            // The server's count is a total: 5 arriving over 3 gives 5, not 8.
            self.Id_2_Bag_Data_Dic[msg.cfg_id] = new BagItemData(msg);
            if (notify_change) self.NotifyChange(ThingType.Goods, msg.cfg_id);
        }
        // Set once after the loop, so listeners to the events above run before the dot is updated,
        // and before later items of the list are stored.
        RedDotManager.Set("BagCanUse", self.Id_2_Bag_Data_Dic.Values.Any(item => item.Count > 0 && item.IsBelongPage(BagPageType.Box)));
    }

    public static long GetCount(this BagComponent self, int item_id) => self.Id_2_Bag_Data_Dic.GetValueOrDefault(item_id)?.Count ?? 0;

    /// <summary>
    /// A missing price counts as one that can't be paid.
    /// </summary>
    public static bool IsEnough(this BagComponent self, ThingGoodsParam? thing_item) =>
        thing_item != null && self.IsEnough(thing_item.cfg_id, thing_item.count);

    /// <summary>
    /// Goods not in the bag count as 0, so a price of 0 is met even then.
    /// </summary>
    public static bool IsEnough(this BagComponent self, int item_id, long count) => self.GetCount(item_id) >= count;

    /// <summary>What the page shows: the most precious first, then by id.</summary>
    public static List<BagItemData> GetDisplayItemDatas(this BagComponent self, BagPageType page_type) =>
    [
        .. from item in self.Id_2_Bag_Data_Dic.Values
           where item.Count > 0 && item.IsBelongPage(page_type)
           orderby item.Config?.goods_param.quality descending, item.Item_Id
           select item,
    ];

    /// <param name="args">"index:count" for a choice box, "NONE" for a random one.</param>
    public static Task UseItem(this BagComponent self, int cfg_id, int count, string args) =>
        ServerApi.Send(ServerCommon.SERVER_API_GOODS_USE, ("cfg_id", cfg_id), ("count", count), ("args", args));

    public static void NotifyChange(this BagComponent self, ThingType thing_type, int thing_id) =>
        EventSystem.Instance.PublishSync(new ThingChangeEvent(thing_type, thing_id));

    public static void Clear(this BagComponent self) => self.Id_2_Bag_Data_Dic.Clear();
}

public sealed class BagComponentDestroySystem : DestroySystem<BagComponent>
{
    protected override void Destroy(BagComponent self) => self.Clear();
}
