/*
 * Ties a zone's entry in the manager to the life of a flag component: awaking registers the parent
 * scene, destroying removes the entry, so the manager has to awake before a flag is added.
 */
using Zanpari.EventType;

namespace Zanpari.Framework;

/// <summary>Makes its scene the one of the zone.</summary>
public sealed class ZoneSceneFlagComponent : Entity;

public sealed class ZoneSceneFlagComponentAwakeSystem : AwakeSystem<ZoneSceneFlagComponent>
{
    protected override void Awake(ZoneSceneFlagComponent self) => ZoneSceneManagerComponent.Instance.Add(self.GetParent<Scene>());
}

public sealed class ZoneSceneFlagComponentDestroySystem : DestroySystem<ZoneSceneFlagComponent>
{
    protected override void Destroy(ZoneSceneFlagComponent self) => ZoneSceneManagerComponent.Instance.Remove(self.DomainZone());
}
