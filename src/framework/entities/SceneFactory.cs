using Zanpari.EventType;

namespace Zanpari.Framework;

public static class SceneFactory
{
    public static int DomainZone(this Entity entity) => entity.DomainScene()?.Zone ?? 0;

    public static Scene? DomainScene(this Entity entity) => entity.Domain as Scene;

    /// <summary>A scene of its own below the parent. It replaces the one that its zone had.</summary>
    public static async Task<Scene> CreateZoneScene(int zone, string name, Entity parent)
    {
        var scene = EntitySceneFactory.CreateScene(zone, "Zone", name, parent);
        scene.AddComponent<ZoneSceneFlagComponent>();
        await EventSystem.Instance.Publish(new AfterCreateZoneScene(scene));
        return scene;
    }
}
