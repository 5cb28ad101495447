namespace Zanpari.Framework;

/// <summary>The live entities that have systems of one per-frame kind, in the order in which they run.</summary>
internal sealed class UpdateQueue(SystemType kind, Type system_interface)
{
    private readonly List<Entry> _entries = [];
    private int _passes;

    /// <summary>Queues the entity when its class has systems of this kind.</summary>
    public void Enter(Entity entity, DicList<Type, object> systems)
    {
        if (systems[system_interface] is { } own)
            _entries.Add(new Entry(entity, entity.InstanceId, own));
    }

    /// <summary>Runs every live entity once. One that enters during the pass runs in it too.</summary>
    public void Run()
    {
        _passes++;
        var dropped = false;
        for (var i = 0; i < _entries.Count; i++)
        {
            var entry = _entries[i];
            if (!IsLive(entry))
            {
                dropped = true;
                continue;
            }
            foreach (var system in entry.Systems)
            {
                try
                {
                    ((IRunSystem)system).Run(entry.Entity);
                }
                catch (Exception e)
                {
                    Log.Error(e);
                }
            }
        }
        if (--_passes == 0 && dropped)
            _entries.RemoveAll(entry => !IsLive(entry));
    }

    /// <summary>Takes the systems of a new registration.</summary>
    public void Refresh(EventSystem.TypeSystems type_systems)
    {
        for (var i = 0; i < _entries.Count; i++)
        {
            var entry = _entries[i];
            _entries[i] = entry with { Systems = type_systems.GetSystems(entry.Entity.GetType(), system_interface) ?? [] };
        }
    }

    private bool IsLive(in Entry entry) =>
        entry.Entity.RegisteredId == entry.InstanceId && (entry.Entity.systemType & kind) != 0;

    private readonly record struct Entry(Entity Entity, long InstanceId, List<object> Systems);
}
