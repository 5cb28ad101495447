/*
 * Creates zone scenes and keeps track of which scene each zone has. CreateZoneScene builds the
 * scene and adds a flag component, whose awake system registers the scene with the manager;
 * destroying the flag removes the entry again. The manager therefore has to awake before the first
 * zone scene is created.
 */
using Zanpari.EventType;

namespace Zanpari.Framework;

public static class SceneFactory
{
    /// <summary>
    /// Gives 0 when the domain isn't a scene, so 0 alone doesn't prove that there is one.
    /// </summary>
    public static int DomainZone(this Entity entity) => entity.DomainScene()?.Zone ?? 0;

    public static Scene? DomainScene(this Entity entity) => entity.Domain as Scene;

    /// <summary>A scene of its own below the parent. It replaces the one that its zone had.</summary>
    public static async Task<Scene> CreateZoneScene(int zone, string name, Entity parent)
    {
        var scene = EntitySceneFactory.CreateScene(zone, "Zone", name, parent);
        scene.AddComponent<ZoneSceneFlagComponent>();
        // Published after the flag is added, so that handlers can already find the scene through
        // the manager.
        await EventSystem.Instance.Publish(new AfterCreateZoneScene(scene));
        return scene;
    }
}

/// <summary>Makes its scene the one of the zone.</summary>
public sealed class ZoneSceneFlagComponent : Entity;

/// <summary>Knows the live scene of every zone.</summary>
public sealed class ZoneSceneManagerComponent : Entity
{
    public readonly Dictionary<int, Scene> zone_scenes = [];

    public static ZoneSceneManagerComponent Instance { get; internal set; }

    public void Add(Scene zone_scene)
    {
        // Disposing before storing matters: for zone 2, the old flag's destroy system removes key
        // 2, which must not hit the new entry.
        Get(zone_scene.Zone)?.Dispose();
        zone_scenes[zone_scene.Zone] = zone_scene;
    }

    public Scene? Get(int zone) => zone_scenes.GetValueOrDefault(zone);
    public void Remove(int zone) => zone_scenes.Remove(zone);
}

public sealed class ZoneSceneFlagComponentAwakeSystem : AwakeSystem<ZoneSceneFlagComponent>
{
    protected override void Awake(ZoneSceneFlagComponent self) => ZoneSceneManagerComponent.Instance.Add(self.GetParent<Scene>());
}

public sealed class ZoneSceneFlagComponentDestroySystem : DestroySystem<ZoneSceneFlagComponent>
{
    protected override void Destroy(ZoneSceneFlagComponent self) => ZoneSceneManagerComponent.Instance.Remove(self.DomainZone());
}

public sealed class ZoneSceneManagerComponentAwakeSystem : AwakeSystem<ZoneSceneManagerComponent>
{
    protected override void Awake(ZoneSceneManagerComponent self) => ZoneSceneManagerComponent.Instance = self;
}

public sealed class ZoneSceneManagerComponentDestroySystem : DestroySystem<ZoneSceneManagerComponent>
{
    protected override void Destroy(ZoneSceneManagerComponent self) => self.zone_scenes.Clear();
}
