namespace Zanpari.Framework;

/// <summary>The live entities that have systems of one per-frame kind, in the order in which they run.</summary>
internal sealed class UpdateQueue(SystemType kind, Type system_interface)
{
    private readonly Dictionary<Type, Action<Entity>[]> _systems = [];
    private readonly List<Entry> _entries = [];
    private int _passes;
    private int _left;

    public void Enter(Entity entity)
    {
        if ((entity.systemType & kind) != 0 && _systems.TryGetValue(entity.GetType(), out var systems))
            _entries.Add(new Entry(entity, entity.InstanceId, systems));
    }

    /// <summary>
    /// Some entity has left the registry; the next pass drops it. Where none comes for long, they must not pile up: a battle's units wait
    /// for the load of the next one.
    /// </summary>
    public void Leave()
    {
        _left++;
        if (_left > _entries.Count / 2 && _passes == 0) DropDead();
    }

    /// <summary>Runs every live entity once. One that enters during the pass runs in it too.</summary>
    public void Run()
    {
        if (_left > 0 && _passes == 0) DropDead();

        _passes++;
        var place = 0;
        var system = 0;
        while (place < _entries.Count)
        {
            // A guard around each single system would cost more than the system: this one goes on behind whatever failed.
            try
            {
                RunFrom(ref place, ref system);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
        _passes--;
    }

    /// <summary>Takes the systems of a new registration.</summary>
    public void Refresh(EventSystem.TypeSystems type_systems)
    {
        _systems.Clear();
        foreach (var type in type_systems.Types)
            if (type_systems.GetSystems(type, system_interface) is { } systems)
                _systems.Add(type, [.. systems.Select(system => ((ARunSystem)system).Run)]);

        for (var i = 0; i < _entries.Count; i++)
            _entries[i] = _entries[i] with { Systems = _systems.GetValueOrDefault(_entries[i].Entity.GetType(), []) };
    }

    private void DropDead()
    {
        _entries.RemoveAll(static entry => !entry.IsLive);
        _left = 0;
    }

    private void RunFrom(ref int place, ref int system)
    {
        for (; place < _entries.Count; place++)
        {
            var entry = _entries[place];
            if (_left > 0 && system == 0 && !entry.IsLive) continue;
            for (var i = system; i < entry.Systems.Length; i++)
            {
                system = i + 1;
                entry.Systems[i](entry.Entity);
            }
            system = 0;
        }
    }

    private readonly record struct Entry(Entity Entity, long InstanceId, Action<Entity>[] Systems)
    {
        public bool IsLive => Entity.RegisteredId == InstanceId;
    }
}
