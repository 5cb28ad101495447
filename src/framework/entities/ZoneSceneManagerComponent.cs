/*
 * Maps each zone number to one scene; the awake system sets Instance, through which the flag
 * component's systems reach the map.
 */
using Zanpari.EventType;

namespace Zanpari.Framework;

/// <summary>Knows the live scene of every zone.</summary>
public sealed class ZoneSceneManagerComponent : Entity
{
    public readonly Dictionary<int, Scene> zone_scenes = [];

    public static ZoneSceneManagerComponent Instance { get; internal set; }

    public void Add(Scene zone_scene)
    {
        // The old scene goes first: if its end destroys its flag, that removes the zone's key, and
        // would take the new scene's entry with it.
        Get(zone_scene.Zone)?.Dispose();
        zone_scenes[zone_scene.Zone] = zone_scene;
    }

    public Scene? Get(int zone) => zone_scenes.GetValueOrDefault(zone);
    public void Remove(int zone) => zone_scenes.Remove(zone);
}

public sealed class ZoneSceneManagerComponentAwakeSystem : AwakeSystem<ZoneSceneManagerComponent>
{
    protected override void Awake(ZoneSceneManagerComponent self) => ZoneSceneManagerComponent.Instance = self;
}

public sealed class ZoneSceneManagerComponentDestroySystem : DestroySystem<ZoneSceneManagerComponent>
{
    protected override void Destroy(ZoneSceneManagerComponent self) => self.zone_scenes.Clear();
}
