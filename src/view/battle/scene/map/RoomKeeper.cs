using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>Owns the battle's map, and is the parent of its room.</summary>
public sealed class RoomKeeper : SceneComponent<RoomKeeper>
{
    /// <summary>Null until the map is loaded.</summary>
    public MapDataEdit data;

    public async Task LoadData(string path) =>
        data = (await this.Instantiate(path, Global.root, ResGroupType.Map))?.GetBelow<MapDataEdit>()!;
}

public sealed class RoomKeeperAwakeSystem : AwakeSystem<RoomKeeper>
{
    protected override void Awake(RoomKeeper self) => self.data = null!;
}

public sealed class RoomKeeperDestorySystem : DestroySystem<RoomKeeper>
{
    protected override void Destroy(RoomKeeper self) => self.data = null!;
}
